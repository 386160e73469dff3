/*
 * A test mediator writes down each notification it hears as one piece of text, and Take hands the
 * pieces over joined by spaces and starts afresh, so a single string comparison checks names,
 * bodies and order at once.
 */
#pragma once

#include "engine/scene/SceneNode.h"
#include "framework/Facade.h"
#include "framework/Mediator.h"
#include "util/Text.h"

// Listens to several notifications as long as it lives, for their order: "FIRST SECOND:5 THIRD:true".
class Overheard : public G::Mediator {
 public:
  // The first name goes into the mediator's own name, so the list must not be empty.
  explicit Overheard(std::initializer_list<std::string_view> notifications)
      : Mediator("Overheard " + std::string(*notifications.begin())) {
    for (const auto notification : notifications) Listen(notification, &Overheard::Hear);
    G::Facade::RegisterMediator(*this);
  }
  ~Overheard() override { G::Facade::RemoveMediator(MediatorName()); }

  std::string Take() { return G::text::Join(std::exchange(heard_, {}), " "); }

 private:
  void Hear(const G::Note& note) {
    std::string line(note.name);
    // A false body gives "NAME:false"; empty text or a null node leaves the bare name.
    if (const auto flag = note.body.Try<bool>()) line += *flag ? ":true" : ":false";
    if (const auto number = note.body.Try<int>()) line += ":" + std::to_string(*number);
    if (const auto text = note.body.Try<engine::Str>(); text && !text->None()) line += ":" + text->Text();
    if (const auto node = note.body.Try<engine::Ref<engine::SceneNode>>(); node && *node) line += ":" + (*node)->Name();
    heard_.push_back(line);
  }

  std::vector<std::string> heard_;
};
