#pragma once

#include "util/Names.h"
#include "world/states/CharacterStatus.h"

namespace G {

class Character;
class Player;

// What rise and fall share. A player only flies on over ground, or across a gap whose other side it has seen.
class CharacterInAir : public ICharacterStatus {
 public:
  explicit CharacterInAir(Character& me);
  void Exit() override;
  // Where a player comes down over that ground: beside a house, not within, where nobody could walk on.
  static Vector3 Footing(Vector3 ground);

 protected:
  static std::optional<Vector3> GroundUnder(Vector3 point);
  void Climb(float speed);
  Vector3 NextStep(float speed) const;
  // Probes straight ahead for ground, and heads for the first. Answers how many probes missed before it.
  std::optional<int> LookAhead(int probes, float stride);
  // One frame of the way there. Near enough or too late, it is put there.
  void CrossGap(float speed, float nearEnough, bool inTime);

  Player& me_;
  float _vY = 0;

 private:
  Vector3 forwardPos;
};

// Each jump of a chain starts it anew.
class CharacterJumpUp : public CharacterInAir {
 public:
  using CharacterInAir::CharacterInAir;
  bool IsEnter(int param) override;
  void Enter() override;
  void Update() override;
  void Exit() override;

 private:
  int Jump() const;
  float TimeLeft() const;
  bool SeesOtherSide(Vector3 step, float speed);

  float jumpTime = 0, endTime = 0;  // its start and its length
};

class CharacterJumpDown : public CharacterInAir {
 public:
  using CharacterInAir::CharacterInAir;
  void Enter() override;
  void Update() override;

 private:
  bool IsDown() const;
  void Land();

  float prejudgeTime = 0, endTime = 0;  // when it began to cross a gap, and how long that may take
};

// The landing.
class CharacterJumpCusion : public ICharacterStatus {
 public:
  explicit CharacterJumpCusion(Character& me);
  void Enter() override;
  void Update() override;
  void Exit() override;

 private:
  void CheckJumpPath();

  Player& me_;
  float cusionTime = 0;
};

}  // namespace G
