#pragma once

#include "framework/Facade.h"

// Listens to one notification as long as it lives: `Heard gained(NotificationConstant::GET_ITEM_NAD);`
class Heard : public G::Mediator {
 public:
  explicit Heard(std::string_view notification) : Mediator("Heard " + std::to_string(++made_)) {
    Listen(notification, &Heard::Hear);
    G::Facade::RegisterMediator(*this);
  }
  ~Heard() override { G::Facade::RemoveMediator(MediatorName()); }

  // The bodies since the last call, oldest first.
  template <class Body = engine::Any>
  std::vector<Body> Take() {
    std::vector<Body> bodies;
    for (engine::Any& body : std::exchange(bodies_, {})) bodies.push_back(G::NoteAs<Body>({.body = std::move(body)}));
    return bodies;
  }
  // How often it came since the last call.
  int Times() { return static_cast<int>(Take().size()); }

 private:
  void Hear(const engine::Any& body) { bodies_.push_back(body); }

  static inline int made_ = 0;
  std::vector<engine::Any> bodies_;
};
