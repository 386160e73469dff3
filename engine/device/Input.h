#pragma once

#include "engine/core/Math.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct TouchPoint {
  int finger = 0;
  Vector2 position, delta;  // pixels from bottom left
  TouchPhase phase = TouchPhase::Stationary;
};

// What the player does, constant within a frame. Keys go by the code of their character.
class Input {
 public:
  static constexpr int kEscape = 27;                     // also the device's back key
  static constexpr int kUp = 0x110000, kDown = kUp + 1;  // arrows have no character
  static constexpr int kReturn = '\r', kKeypadEnter = kDown + 1;
  static constexpr int kF1 = kKeypadEnter + 1, kF12 = kF1 + 11;
  static constexpr int kLeft = kF12 + 1, kRight = kLeft + 1;
  static constexpr int kRightButton = 1;  // of the mouse

  // Later touches close up when an earlier one lifts.
  static const std::vector<TouchPoint>& Touches();
  static Vector2 Pointer();         // of the first touch, else of the mouse
  static bool KeyPressed(int key);  // in this frame
  static bool KeyHeld(int key);
  static bool KeyReleased(int key);  // in this frame
  static bool MousePressed(int button);
  static bool MouseHeld(int button);
  static bool MouseReleased(int button);
  static float Axis(std::string_view name);
  static float Wheel();
  static Vector3 Acceleration();

  // Simulated; they act in the next frame.
  static void Touch(int finger, TouchPhase phase, float x, float y);
  static void Key(int key, bool down);
  static void Mouse(int button, bool down, float x, float y);
  static void MoveMouse(float x, float y);
  static void Axis(std::string_view name, float value);
  static void Wheel(float turn);
  static void Accelerate(Vector3 value);

 private:
  friend class Engine;
  friend class EventSystem;
  static bool HasMouse();
  static void NextFrame();
  static void Clear();
};

}  // namespace engine
