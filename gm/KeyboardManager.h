#pragma once

#include "util/Names.h"

namespace G {

// Binds keys of a keyboard to handlers, each run in the frame in which its key goes down.
class KeyboardManager {
 public:
  using KeyHandler = std::function<void()>;

  // Raises when the key is bound already.
  static void registerKey(int key, KeyHandler handler);
  static void unregisterKey(int key);
  static void update();  // every frame; keys take turns as they were bound

 private:
  struct Binding {
    int key;
    KeyHandler handler;
  };

  static std::vector<Binding>& Bindings();
  static std::string NameOf(int key);
};

}  // namespace G
