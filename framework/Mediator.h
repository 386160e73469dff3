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
  // To be called in the constructor. The operation takes nothing, or what the notification carries and perhaps its
  // type.
  template <class... Body, class C, class Result, class... Args>
  void On(const NoteName<Body...>& notification, Result (C::*operation)(Args...), When when = When::Always,
          std::source_location where = std::source_location::current()) {
    static_assert(Hears<Args...>(static_cast<NoteName<Body...>*>(nullptr)), "the notification carries something else");
    Listen(notification, operation, when, where);
  }
  // To any of several, of whatever kind.
  template <class C, class Result>
  void On(std::initializer_list<std::string_view> notifications, Result (C::*operation)(), When when = When::Always,
          std::source_location where = std::source_location::current()) {
    for (const auto notification : notifications) Listen(notification, operation, when, where);
  }
  // To a name out of a table.
  template <class C, class Result, class... Args>
  void Listen(std::string_view notification, Result (C::*operation)(Args...), When when = When::Always,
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

  template <class Arg = void, class Type = void, class... Body>
  static consteval bool Hears(NoteName<Body...>*) {
    using T = std::remove_cvref_t<Arg>;
    if constexpr (std::is_void_v<Arg> || std::same_as<T, Note>) {
      return true;
    } else {
      return (... && Suits<T, Body>()) && sizeof...(Body) == 1;
    }
  }

  NoteHandler Guarded(NoteHandler handle, When when);

  const std::string name_;
  std::vector<Interest> interests_;  // until they are registered
};

}  // namespace G
