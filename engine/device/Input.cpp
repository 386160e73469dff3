/*
 * Queues touches, key and button changes and wheel turns as they come, and lets NextFrame turn
 * them into the state that the queries read. A finger, key or button gets one change a frame; what
 * is left over waits in its queue. Mouse moves, axes and acceleration skip the queues and are
 * written straight into the state.
 */
#include "engine/device/Input.h"

namespace engine {

// A key or a button of the mouse.
struct InputSwitch {
  int code;
  bool held = false, pressed = false, released = false;
  bool changed = false;  // had its turn in this frame
};

struct InputChange {
  int code;
  bool down;
  Vector2 at = {};  // of the mouse
};

struct InputSwitches {
  std::vector<InputSwitch> all;
  std::vector<InputChange> coming;

  const InputSwitch* Find(int code) const {
    const auto found = std::find_if(all.begin(), all.end(), [code](const auto& one) { return one.code == code; });
    return found == all.end() ? nullptr : &*found;
  }
  // One change of each in a frame: a short tap is seen going down and up.
  void NextFrame(Vector2* mouse = nullptr) {
    // Pressed and released last one frame; held stays until a change comes.
    for (InputSwitch& one : all) one.pressed = one.released = one.changed = false;
    std::erase_if(coming, [&](const InputChange& change) {
      auto* known = const_cast<InputSwitch*>(Find(change.code));
      // A code gets its entry with its first change; until then Find gives null and the queries
      // answer false.
      if (!known) known = &all.emplace_back(InputSwitch{change.code});
      // With down and up queued together, the down is applied and removed, while the up finds
      // changed set and stays. The next frame then reports the release.
      if (std::exchange(known->changed, true)) return false;
      // A second down of a held key changes nothing, so key repeat does not press again.
      known->pressed = change.down && !known->held;
      known->released = !change.down && known->held;
      known->held = change.down;
      // The pointer moves to where the button changed in the same frame that reports the change.
      if (mouse) *mouse = change.at;
      return true;
    });
  }
};

struct InputState {
  std::vector<TouchPoint> touches, coming;
  InputSwitches keys, buttons;
  std::map<std::string, float, std::less<>> axes;
  Vector2 mouse;
  float wheel = 0, comingWheel = 0;
  Vector3 acceleration;
  bool hasMouse = false;
};

static InputState inputState;

void Input::NextFrame() {
  auto& touches = inputState.touches;
  // A lifted finger was seen as Ended or Canceled for one frame and goes now, before new phases
  // are applied.
  std::erase_if(touches, [](const TouchPoint& touch) {
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled;
  });
  for (TouchPoint& touch : touches) {
    // Holds for fingers without news; those with a queued phase are overwritten below.
    touch.phase = TouchPhase::Stationary;
    touch.delta = {};
  }
  // One phase of each finger in a frame, as a device reports them.
  std::vector<int> done;
  std::erase_if(inputState.coming, [&](const TouchPoint& next) {
    // A finger's later phases keep their order: after Began and Ended in one go, Ended comes a
    // frame later.
    if (std::find(done.begin(), done.end(), next.finger) != done.end()) return false;
    done.push_back(next.finger);
    const auto known =
        std::find_if(touches.begin(), touches.end(), [&](const auto& touch) { return touch.finger == next.finger; });
    if (known != touches.end()) {
      *known = {next.finger, next.position, next.position - known->position, next.phase};
    } else if (next.phase == TouchPhase::Began) {
      touches.push_back(next);
    }
    // A Moved or Ended of an unknown finger is dropped here without adding a touch.
    return true;
  });
  inputState.keys.NextFrame();
  inputState.buttons.NextFrame(&inputState.mouse);
  // Turns add up between frames and are handed over as one sum, so 1 and 0.5 give 1.5, and 0
  // follows when nothing came.
  inputState.wheel = std::exchange(inputState.comingWheel, 0.0f);
}

// Empties the queues too, so nothing from before shows up in the next frame.
void Input::Clear() { inputState = {}; }

const std::vector<TouchPoint>& Input::Touches() { return inputState.touches; }
Vector2 Input::Pointer() { return inputState.touches.empty() ? inputState.mouse : inputState.touches.front().position; }
bool Input::HasMouse() { return inputState.hasMouse && inputState.touches.empty(); }

bool Input::KeyPressed(int key) {
  const auto* found = inputState.keys.Find(key);
  return found && found->pressed;
}
bool Input::KeyHeld(int key) {
  const auto* found = inputState.keys.Find(key);
  return found && found->held;
}
bool Input::KeyReleased(int key) {
  const auto* found = inputState.keys.Find(key);
  return found && found->released;
}
bool Input::MousePressed(int button) {
  const auto* found = inputState.buttons.Find(button);
  return found && found->pressed;
}
bool Input::MouseHeld(int button) {
  const auto* found = inputState.buttons.Find(button);
  return found && found->held;
}
bool Input::MouseReleased(int button) {
  const auto* found = inputState.buttons.Find(button);
  return found && found->released;
}
float Input::Axis(std::string_view name) {
  const auto found = inputState.axes.find(name);
  return found == inputState.axes.end() ? 0 : found->second;
}
float Input::Wheel() { return inputState.wheel; }
Vector3 Input::Acceleration() { return inputState.acceleration; }

void Input::Touch(int finger, TouchPhase phase, float x, float y) {
  inputState.coming.push_back({finger, {x, y}, {}, phase});
}
void Input::Key(int key, bool down) { inputState.keys.coming.push_back({key, down}); }
void Input::Mouse(int button, bool down, float x, float y) {
  inputState.hasMouse = true;
  inputState.buttons.coming.push_back({button, down, {x, y}});
}
void Input::MoveMouse(float x, float y) {
  inputState.hasMouse = true;
  inputState.mouse = {x, y};
}
void Input::Axis(std::string_view name, float value) { inputState.axes.insert_or_assign(std::string(name), value); }
void Input::Wheel(float turn) {
  inputState.hasMouse = true;
  inputState.comingWheel += turn;
}
void Input::Accelerate(Vector3 value) { inputState.acceleration = value; }

}  // namespace engine
