#pragma once

#include "world/states/CharacterStatus.h"

namespace G {

class Character;

// A state of a mind: it decides at each update, and does nothing on entry or exit.
class AIState : public ICharacterStatus {
 public:
  explicit AIState(Character& me) : _me(me) {}

 protected:
  static float FollowThreshold();  // a follower sets out beyond this distance
  float DistanceTo(const Character& other) const;
  bool IsBusy() const;
  void ChangeTo(int status) const;

  Character& _me;
};

// The player steers.
struct AINothing : AIState {
  using AIState::AIState;
};

// The hero waits for the one whom it follows to walk off, or asks where its captain is.
struct AIPlayerIdle : AIState {
  using AIState::AIState;
  void Update() override;
};

struct AIPlayerFollowCaptain : AIState {
  using AIState::AIState;
  void Update() override;
};

struct AIPlayerAutoBattle : AIState {
  using AIState::AIState;
  void Update() override;
};

// An NPC that follows its master.
struct AINpcIdle : AIState {
  using AIState::AIState;
  void Update() override;
};

struct AINpcFollow : AIState {
  using AIState::AIState;
  void Update() override;
};

}  // namespace G
