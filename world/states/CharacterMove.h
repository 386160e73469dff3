#pragma once

#include "util/Names.h"
#include "world/states/CharacterStatus.h"

namespace G {

class Character;
class Hero;
class Timer;

// A character on its way: shows it, has it take its steps, and decides when it has arrived.
class CharacterMove : public Object, public ICharacterStatus {
 public:
  explicit CharacterMove(Character& me) : me_(me) {}

  bool IsEnter(int param) override;
  void Enter() override;
  void Update() override;
  void Exit() override;

 private:
  Ref<Hero> Steering() const;  // the hero, when this is the hero or its mount
  void Pose();
  bool HeroArrived(float range);
  void doFindRoadOver();
  bool MayMount();
  void StartMountTimer();
  void EndMountTimer();
  void onTimerComp();

  Character& me_;
  int moveType_ = CharacterMoveType::MOVE_DIRECT;
  Ptr<Timer> timer_;  // on a long way the hero calls its mount
};

}  // namespace G
