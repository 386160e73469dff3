#pragma once

namespace engine {
class SceneNode;
}

namespace G {

// Enter, the space bar and Escape mean the window that was there when the player made up his mind. So one that has just
// come takes none of them for a moment, and after the key that closed a window so does what lies behind it.
class LateKeys {
 public:
  // Of any part of a window.
  static bool Refuses(const engine::SceneNode* part);
  // Escape closes window after window, and at once what the player has opened himself. None: the scene.
  static bool IsLateToLeave(const engine::SceneNode* part);
  // A key, just now.
  static void Took(const engine::SceneNode* part);
  static void Closed();  // by it
  static void Came(const engine::SceneNode& window);

 private:
  static bool IsLate(const engine::SceneNode* part);
};

}  // namespace G
