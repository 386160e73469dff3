#pragma once

#include <functional>

#include "engine/core/Any.h"
#include "util/Names.h"

namespace G {

// What a handler gets of a notification. The name lasts as long as the call.
struct Note {
  std::string_view name;
  Any body;
  Str type;
};

using NoteHandler = std::function<void(const Note&)>;

// Base of all that sends notifications.
class NoteSender {
 public:
  // Reaches the bound command and all observers, in the order of registration, before it returns.
  static void SendNotification(std::string_view name, Any body = {}, Str type = {});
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

// A handler out of an operation that takes nothing, the note, or its body as a type of its own.
template <class C, class Result, class... Args>
NoteHandler HandlerOf(C* object, Result (C::*operation)(Args...)) {
  static_assert(sizeof...(Args) <= 1);
  return [object, operation](const Note& note) { (object->*operation)(NoteAs<Args>(note)...); };
}

}  // namespace G
