#pragma once

#include "standin/server/Scenes.h"

namespace G {
struct DungeonPo;
}

// Of whoever stands in a dungeon of bosses: the creature's row, and its health. None of it is left while it is down.
int BossOf(const G::DungeonPo& dungeon);
std::int64_t HealthOf(const G::DungeonPo& dungeon);

// First kills, and the track of tasks.
void ServeBossPrizes(GameServer& server);
// The guilds' bosses, and the auctions of what they leave.
void ServeBossAuctions(GameServer& server);
void Auction(const G::DungeonPo& dungeon);
