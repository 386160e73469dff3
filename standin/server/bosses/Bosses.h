#pragma once

#include "standin/server/Scenes.h"

namespace G {
struct DungeonPo;
}

// Of whoever stands in a dungeon of bosses: the creature's row, and its health. None of it is left while it is down.
int BossOf(const G::DungeonPo& dungeon);
std::int64_t HealthOf(const G::DungeonPo& dungeon);
// Once the boss of the role's dungeon is down: whether the role has a part in that. Others may have been quicker.
bool HasBeatenBoss(const Role& role);
std::string KillerIn(const G::DungeonPo& dungeon);  // the last one; nobody's name where the boss is fought alone

// First kills, and the track of tasks.
void ServeBossPrizes(GameServer& server);
// The guilds' bosses, and the auctions of what they leave.
void ServeBossAuctions(GameServer& server);
void Auction(const G::DungeonPo& dungeon);
