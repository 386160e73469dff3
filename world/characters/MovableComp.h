#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Moves its node in a straight line to a point. Switched off while it has nowhere to go.
class MovableComp : public Component {
 public:
  static constexpr float kAnyDirection = -1;

  bool isMove = false;
  float moveSpeed = 1;
  Vector3 targetPoint;

  // With isForward the node turns to the target within `duration`. On arrival it faces `endDirection`, in degrees.
  void moveTo(Vector3 target, float pmoveSpeed, float endDirection = kAnyDirection,
              std::function<void()> onMoveEndCallback = {}, bool isForward = false, float duration = 0);
  void stop();  // where it is; nobody is told

 protected:
  void Frame() override;

 private:
  void Arrive();

  std::function<void()> onMoveEnd;
  float endDirect = kAnyDirection;
  float totalTime = 0, time = 0, firstSpeed = 1;  // how long the move takes and has taken, at the speed it began with
  Vector3 direct;
};

}  // namespace G
