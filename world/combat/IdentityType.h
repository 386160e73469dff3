#pragma once

namespace G {

// What a character is to the local player, as bits.
struct IdentityType {
  static constexpr int self = 1, selfPet = 2;
  static constexpr int friendPlayer = 4, friendPlayerPet = 8;
  static constexpr int enemyPlayer = 16, enemyPlayerPet = 32, monster = 64, boss = 128;
  static constexpr int ignore = 256;
  static constexpr int max = 1024;  // neutral, or not known yet

  static constexpr int allPlayer = friendPlayer | enemyPlayer;
  static constexpr int allEnemy = enemyPlayer | enemyPlayerPet | monster | boss;
  static constexpr int all = 255, allnoSelf = all & ~self;
};

}  // namespace G
