#pragma once

namespace G {

// Hears of every turn that a character's movement takes, and decides what the server is told.
class ISynchrMachine {
 public:
  virtual ~ISynchrMachine() = default;

  virtual void update() = 0;  // in every frame of a move
  virtual void synMove() = 0;
  virtual void synMoveEnd() = 0;
  virtual void synMovePos() = 0;
  virtual void synJump() = 0;
  virtual void synJumpDirection() = 0;
  virtual void synJumpDown() = 0;
  virtual void synJumpEnd() = 0;
  virtual void synJumpPos() = 0;
};

}  // namespace G
