/*
 * Eases a gaze point toward a goal and hands it to the animator in the upper body's pass. The
 * start, resume and stop calls only set the state and the goal; LookAtPass does the moving.
 */
#include "world/characters/LookAtCameraIK.h"

#include "engine/motion/Animator.h"
#include "engine/scene/SceneNode.h"
#include "util/MapUtil.h"
#include "world/Ground.h"

namespace G {

void LookAtCameraIK::Started() { animator = Node().Get<Animator>(); }

void LookAtCameraIK::LookAtPass(int layer) {
  constexpr int kUpperBody = 1;
  constexpr float kShare = 0.1f;  // of the way, each frame
  if (layer != kUpperBody || lookState == State::Off || !animator) return;
  // Each pass closes a tenth of what is left: a gap of 1 becomes 0.9, then 0.81.
  startPos = Lerp(startPos, lookPos, kShare);
  animator->lookAt = {.position = startPos, .weight = 0.25f, .body = 0.1f, .head = 2.5f, .eyes = 1, .clamp = 0.5f};
}

void LookAtCameraIK::startLookAtIK(Vector3 point) {
  constexpr float kInFront = 2.3f;
  // Ahead is 2 units in front, and the point must lie within 2.3 of that spot. A refused point
  // sends a running look back to rest.
  if (GroundDistance(point, Ahead()) > kInFront) {
    if (lookState == State::Looking) resumeLookAtIK();
    return;
  }
  startPos = lookState == State::Off ? RestPoint() : lookPos;
  Aim(State::Looking, point);
}

void LookAtCameraIK::resumeLookAtIK() { Aim(State::Resting, RestPoint()); }

void LookAtCameraIK::stopLookAtIK() {
  lookState = State::Off;
  SetEnabled(false);
}

void LookAtCameraIK::Aim(State state, Vector3 point) {
  lookState = state;
  lookPos = point;
  SetEnabled(true);
}

Vector3 LookAtCameraIK::Ahead(float turn) const {
  constexpr float kReach = 2;
  const Transform& body = Node().Parent()->Transform();
  return MapUtil::getTargetVectorByAngle(body.Position(), body.Euler().y + turn, kReach);
}

Vector3 LookAtCameraIK::RestPoint() const { return Ahead(-24) + Vector3::Up * 0.85f; }

}  // namespace G
