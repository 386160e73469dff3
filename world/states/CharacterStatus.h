#pragma once

namespace G {

// What a character's body is doing.
struct CharacterStatusType {
  static constexpr int IDLE = 0, MOVE = 1;
  static constexpr int JUMP_UP = 2, JUMP_DOWN = 3, JUMP_CUSION = 4;
  static constexpr int DIE = 5, PLAY_ANIMATION = 6, Battle = 7;
};

// What a character that decides for itself is up to.
struct AIStatusType {
  static constexpr int AI_NOTHING = 100, AI_PLAYER_IDLE = 101, AI_PLAYER_FOLLOW = 102, AI_PLAYER_AUTOBATTLE = 103;
  static constexpr int AI_NPC_IDLE = 200, AI_NPC_FOLLOW = 201;
  static constexpr int AI_NEW_PET_IDLE = 300, AI_NEW_PET_FOLLOW = 301;
};

// The parameter of MOVE.
struct CharacterMoveType {
  static constexpr int MOVE_DIRECT = 0;  // where the player steers
  static constexpr int MOVE_TO = 1;      // straight to the target point
  static constexpr int FIND_TO = 2;      // along a path to it
};

// The parameter of PLAY_ANIMATION, and the animator's "MoveSubType".
struct CharacterAnimationSubType {
  static constexpr int NULL_ = 0, WALK = 1, RUN = 2, Collection = 4, Meditation = 5, ZUOYI = 6, GTKL = 7, HUISHOU = 8;
  static constexpr int Collection2 = 9, Dancing = 10, PassOn = 11, ZuoGuYouPan = 12, MarryDancing = 20;
};

// One state of a character's machine.
class ICharacterStatus {
 public:
  virtual ~ICharacterStatus() = default;

  // Whether it may be entered now. A state that needs the parameter keeps it here.
  virtual bool IsEnter(int /*param*/) { return true; }
  virtual void Enter() {}
  virtual void Update() {}
  virtual void Exit() {}
};

}  // namespace G
