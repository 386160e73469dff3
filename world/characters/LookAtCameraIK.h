#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Turns the head of the model that carries it toward a point.
class LookAtCameraIK : public Component {
 public:
  void startLookAtIK(Vector3 point);  // one that isn't in front of the model is refused
  void resumeLookAtIK();              // back to rest
  void stopLookAtIK();

 protected:
  void Started() override;
  void LookAtPass(int layer) override;

 private:
  enum class State { Off, Looking, Resting };

  Vector3 Ahead(float turn = 0) const;
  Vector3 RestPoint() const;
  void Aim(State state, Vector3 point);

  Ref<Animator> animator;
  State lookState = State::Off;
  Vector3 startPos, lookPos;  // where it looks now, and where it is to
};

}  // namespace G
