#pragma once

#include "util/Names.h"
#include "world/states/CharacterStatus.h"

namespace G {

class Character;
class Hero;
class Horse;

// Has a mount and its rider stand or run together.
void PoseMount(Horse& mount, bool running);
void EndJumpPose(Animator& animator);

class CharacterIdle : public ICharacterStatus {
 public:
  explicit CharacterIdle(Character& me) : me_(me) {}
  void Enter() override;
  void Update() override;

 private:
  void Pose();
  static void Rest(Hero& hero);

  Character& me_;
};

// A gesture or some work, until another status is asked for.
class CharacterPlayAnimation : public ICharacterStatus {
 public:
  explicit CharacterPlayAnimation(Character& me) : me_(me) {}
  int SubType() const { return animationSubType; }

  bool IsEnter(int param) override;
  void Enter() override;
  void Exit() override { Show(false); }

 private:
  void Show(bool playing);

  Character& me_;
  int animationSubType = CharacterAnimationSubType::NULL_;
  int asked_ = CharacterAnimationSubType::NULL_;  // when one follows another, the old one is left in between
};

// The action controller has the body.
class CharacterBattle : public ICharacterStatus {
 public:
  explicit CharacterBattle(Character& me) : me_(me) {}
  void Enter() override;
  void Update() override;
  void Exit() override;

 private:
  Character& me_;
};

class CharacterDie : public ICharacterStatus {
 public:
  explicit CharacterDie(Character& me) : me_(me) {}
  void Enter() override;

 private:
  Character& me_;
};

}  // namespace G
