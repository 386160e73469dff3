#pragma once

#include "world/characters/Character.h"

namespace G {

struct NewMonsterPo;

// Whoever and whatever stands in a scene and doesn't fight: people, chests, collection points, walls, loot.
class NPC : public Character {
 public:
  Row<NewMonsterPo> monsterPo;
  Ref<Character> master;                  // whom a follower follows
  bool m_show = false, m_airShow = true;  // of the few that wait for an event to come or to go
};

}  // namespace G
