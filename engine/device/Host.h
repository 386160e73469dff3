#pragma once

#include "engine/core/Any.h"

namespace engine {

// The application that hosts the client, and the channel, analytics and cloud packages that come with it.
// Here nothing stands behind it: tests and stand-ins answer the calls.
class Host {
 public:
  using Answer = std::function<Any(std::span<const Any> args)>;

  // Gives a text or an int, as the function does. Raises when nothing answers it.
  template <class... Args>
  static Any Call(std::string_view function, Args&&... args) {
    return Ask(function, std::vector<Any>{Any(std::forward<Args>(args))...});
  }
  static void On(std::string_view function, Answer answer);

  // A message from the host, from any thread: in the next frame it calls the operation of the named node's components.
  static void Receive(std::string_view node, std::string_view operation, std::string_view text);

 private:
  static Any Ask(std::string_view function, std::span<const Any> args);
};

}  // namespace engine
