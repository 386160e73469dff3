#pragma once

#include <functional>

#include "framework/Notification.h"

namespace G {

// What a handler gets of a notification. The name lasts as long as the call.
struct Note {
  std::string_view name;
  Any body;
  Str type;
};

using NoteHandler = std::function<void(const Note&)>;

// Base of all that sends notifications. Each reaches the bound command and all observers, in the order of registration,
// before it returns.
class NoteSender {
 public:
  template <class... Body>
  requires(... && (engine::IsHandle<Body> ||
                   std::same_as<Body, Any>)) static void SendNotification(const NoteName<Body...>& name) {
    SendAny(name);
  }
  // `type` tells the listeners apart that share a name.
  template <class Body, class Given>
  static void SendNotification(const NoteName<Body>& name, Given&& body, Str type = {}) {
    using Plain = std::decay_t<Given>;
    static_assert(Suits<Body, Plain>(), "the notification carries something else");
    if constexpr (std::is_arithmetic_v<Plain> || std::is_enum_v<Plain> || std::same_as<Plain, Body>) {
      SendAny(name, std::forward<Given>(body), std::move(type));
    } else {
      SendAny(name, Body(std::forward<Given>(body)), std::move(type));
    }
  }
  static void SendNotification(const NoteName<>& name, std::nullptr_t, Str type) { SendAny(name, {}, std::move(type)); }
  // For a name and a body out of tables: a listener that takes another type raises, naming both.
  static void SendAny(std::string_view name, Any body = {}, Str type = {});
};

template <class Arg>
decltype(auto) NoteAs(const Note& note) {
  using T = std::remove_cvref_t<Arg>;
  if constexpr (std::same_as<T, Note>) {
    return (note);
  } else if constexpr (std::same_as<T, Any>) {
    return (note.body);
  } else {
    return note.body.As<T>();
  }
}

// A handler out of an operation that takes nothing, the note, or its body as a type of its own, and then its type.
template <class C, class Result>
NoteHandler HandlerOf(C* object, Result (C::*operation)()) {
  return [object, operation](const Note&) { (object->*operation)(); };
}
template <class C, class Result, class Arg>
NoteHandler HandlerOf(C* object, Result (C::*operation)(Arg)) {
  return [object, operation](const Note& note) { (object->*operation)(NoteAs<Arg>(note)); };
}
template <class C, class Result, class Arg>
NoteHandler HandlerOf(C* object, Result (C::*operation)(Arg, const Str&)) {
  return [object, operation](const Note& note) { (object->*operation)(NoteAs<Arg>(note), note.type); };
}

}  // namespace G
