#pragma once

namespace G {

// Slots of the skill bar and other actions of the player.
struct BehaviorType {
  static constexpr int EMPTY = -1;
  static constexpr int ATTACK = 0;
  static constexpr int SKILL1 = 1;
  static constexpr int SKILL2 = 2;
  static constexpr int SKILL3 = 3;
  static constexpr int SKILL4 = 4;
  static constexpr int SKILL5 = 5;
  static constexpr int DODGE = 11;
  static constexpr int RAGE = 12;
};

}  // namespace G
