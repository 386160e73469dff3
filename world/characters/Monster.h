#pragma once

#include "world/characters/Character.h"

namespace G {

struct NewMonsterPo;

// A monster, a boss or an escort cart.
class Monster : public Character {
 public:
  static constexpr int kCart = 15;   // a sub type of its row
  static constexpr int HpUnder = 2;  // a moment for a word

  Row<NewMonsterPo> monsterPo;
  Ref<NavAgent> cashCarrierAgent;

  void CheckShowChat(int type, std::string_view value);
};

}  // namespace G
