#pragma once

#include "world/states/AIStates.h"

namespace G {

// A pet waits for its master to walk off.
struct AINewPetIdle : AIState {
  using AIState::AIState;
  void Update() override;
};

// It walks after its master, and jumps when it is left far behind.
struct AINewPetFollow : AIState {
  using AIState::AIState;
  void Update() override;
};

}  // namespace G
