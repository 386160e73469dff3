/*
 * Steps a node along a straight line until the counted time reaches totalTime, then Arrive puts it
 * exactly on the target, turns it and tells the caller. A new moveTo replaces the move under way,
 * whose callback is dropped untold.
 */
#include "world/characters/MovableComp.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"

namespace G {

void MovableComp::moveTo(Vector3 target, float pmoveSpeed, float endDirection, std::function<void()> onMoveEndCallback,
                         bool isForward, float duration) {
  auto& place = Node().Transform();
  const Vector3 from = place.Position();
  SetEnabled(true);
  isMove = true;
  moveSpeed = pmoveSpeed;
  endDirect = endDirection;
  targetPoint = target;
  onMoveEnd = std::move(onMoveEndCallback);
  direct = Normalized(target - from);
  totalTime = time = 0;
  firstSpeed = pmoveSpeed > 0 ? pmoveSpeed : 1;
  if (pmoveSpeed > 0) {
    totalTime = Distance(from, target) / pmoveSpeed;
    if (isForward) Tween::LookAt(&Node(), {target.x, from.y, target.z}, duration);
  } else {  // it would never arrive
    // totalTime stays 0, so the next Frame calls Arrive: the turn and the callback come then, not
    // inside moveTo.
    place.SetPosition(target);
  }
}

void MovableComp::stop() {
  isMove = false;
  moveSpeed = 1;
  endDirect = kAnyDirection;
  targetPoint = {};
  onMoveEnd = {};
  SetEnabled(false);
}

void MovableComp::Frame() {
  if (!isMove) return;
  const float step = std::max(moveSpeed, 0.f) * Clock::SmoothDelta();  // the speed may change on the way
  // Counts in seconds at the first speed: 10 units at 5 make totalTime 2, and if moveSpeed rises
  // to 10, each second counts as 2 and it arrives after 1.
  time += step / firstSpeed;
  if (time >= totalTime) return Arrive();
  auto& place = Node().Transform();
  place.SetPosition(place.Position() + direct * step);
}

void MovableComp::Arrive() {
  auto& place = Node().Transform();
  place.SetPosition(targetPoint);
  if (endDirect != kAnyDirection) {
    const Vector3 angles = place.Euler();
    place.SetEuler({angles.x, endDirect, angles.z});
  }
  // Taken out beforehand, because stop clears onMoveEnd.
  const auto tell = std::move(onMoveEnd);
  stop();  // first: whoever is told may order the next move
  if (tell) tell();
}

}  // namespace G
