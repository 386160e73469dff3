#pragma once

#include "standin/server/Scenes.h"

namespace G {
struct DungeonPo;
}

// A dungeon is won when nobody in it is left, and lost by who falls or stays too long.
void ServeDungeons(GameServer& server);

// With the players and common people of the team that the role leads. Refused when its row forbids it.
void EnterDungeon(Session& session, Role& role, int id);
int HighestFloor(const Role& role);  // of the dragon's tower
// What a kind of dungeon does for each of its winners, after its award.
using Reward = void (*)(Session& session, Role& role, const G::DungeonPo& dungeon);
void OnVictory(int type, Reward reward);
void OnAnyVictory(Reward reward);  // in addition
