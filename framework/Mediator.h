#pragma once

#include <vector>

#include "framework/Manifest.h"
#include "framework/Note.h"

namespace G {

// When a handler runs: always, while the view exists, or while it is also switched on, be its host covered or not.
enum class When { Always, Live, Active };

// A window's controller: listens to notifications, decides, and tells its view what to show.
class Mediator : public Object, public NoteSender {
 public:
  explicit Mediator(std::string_view name = "Mediator") : name_(name) {}

  const std::string& MediatorName() const { return name_; }
  virtual void OnRegister() {}
  virtual void OnRemove() {}

 protected:
  // To be called in the constructor. The operation takes nothing, the body as its own type, or the `Note`.
  template <class C, class Result, class... Args>
  void On(std::string_view notification, Result (C::*operation)(Args...), When when = When::Always,
          std::source_location where = std::source_location::current()) {
    Manifest::AddInterest(notification, kBodyKind<std::remove_cvref_t<Args>...>, where);
    interests_.push_back({std::string(notification), Guarded(HandlerOf(static_cast<C*>(this), operation), when)});
  }
  // The root of the window or page; none while there is none.
  virtual Ref<SceneNode> ViewNode() const { return {}; }

 private:
  friend class Facade;
  struct Interest {
    std::string notification;
    NoteHandler handle;
  };

  NoteHandler Guarded(NoteHandler handle, When when);

  const std::string name_;
  std::vector<Interest> interests_;  // until they are registered
};

}  // namespace G
