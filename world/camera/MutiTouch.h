#pragma once

#include "engine/device/Input.h"
#include "util/Names.h"

namespace G {

class CircleImage;

// The device's touch of one index. When an earlier finger lifts, the later ones move down: follow one by its fingerId.
struct MutiTouch {
  int id = 0;
  bool lastActive = false, isActive = false;  // in the frame before, and now
  TouchPhase lastTouchPhase{}, touchPhase{};
  Vector2 position, deltaPosition, start;  // pixels
  int fingerId = 0;
  bool isStartFormUI = false;  // it began on a window

  void UpdateTouch();
  static int GetAxis(int code1, int code2);  // -1 while the first key is down, else 1 for the second, else 0
};

// The touches, with what the device doesn't keep: where each began.
class MutiTouchController {
 public:
  static constexpr int kSlots = 8;
  static inline std::array<MutiTouch, kSlots> touches;

  static void InitTouches();
  static void UpdateTouches();  // once a frame
  static const MutiTouch* GetTouchByTouchId(int fingerId);

 private:
  static inline bool isInit = false;
};

struct MutiTouchPoint : Component {
  Ref<CircleImage> img;
  void Fields(Binder& b) override;
};

// In a debug build, shows a circle under each finger.
class MutiTouchCanvas : public Component {
 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  std::vector<Ref<MutiTouchPoint>> mutiTouchPoints;
};

}  // namespace G
