/*
 * Keeps one battle flag for the whole process, set on entering or leaving and cleared by a reset.
 */
#pragma once

namespace G {

class BattleProxy {
 public:
  static bool inBattle() { return _inBattle; }
  static void LeaderEnterBattle(bool enter) { _inBattle = enter; }
  static void ResetInBattle() { _inBattle = false; }

 private:
  static inline bool _inBattle = false;
};

}  // namespace G
