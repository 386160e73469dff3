#pragma once

#include "util/Names.h"
#include "util/RateGate.h"
#include "world/characters/ISynchrMachine.h"

namespace G {

class Character;

// Tells the server how the hero, or the mount under it, moves.
class PlayerSynchrMachine : public ISynchrMachine {
 public:
  explicit PlayerSynchrMachine(Character& me) : me_(me) {}

  void update() override;
  void synMove() override;  // too soon after the last one it is dropped, not put off
  void synMoveEnd() override;
  void synMovePos() override;
  void synJump() override;
  void synJumpDirection() override { synJump(); }
  void synJumpDown() override;
  void synJumpEnd() override;
  void synJumpPos() override;

 private:
  bool IsPlayer() const;  // and not its double in a story
  float Facing() const;
  void SendPlace(int command) const;
  void SendPose(int command) const;

  Character& me_;
  RateGate sysMovePosTime, limitSysTime;
};

}  // namespace G
