#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {

// Who takes part in the frame: only live components that override a hook, oldest first.
class FrameHooks {
 public:
  static void Join(Component& component);
  static void Leave(Component& component);

  static void Start();  // until nobody waits
  static void FixedFrame();
  static void Frame();
  static void Animate();  // then the look-at pass of those beside an animator
  static void LateFrame();
  static void Draw();  // nothing appears, but the hooks around it run
  static void Clear();

  // Runs a hook inside its border.
  template <class Act>
  static void Run(const Component& component, const char* hook, Act&& act) noexcept {
    try {
      act();
    } catch (...) {
      Report(component, hook);
    }
  }

 private:
  static void Report(const Component& component, const char* hook) noexcept;
};

// The place of a component for messages: "GoView on Canvas/Go".
std::string Describe(const Component& component);

}  // namespace engine
