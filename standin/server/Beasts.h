#pragma once

#include "standin/server/Scenes.h"

namespace G {
struct NewMonsterPo;
}

// Beasts pursue whoever struck them, and some whoever comes near; in the open only who hunts. They leave loot, and some
// a riddle.
void ServeBeasts(GameServer& server);

constexpr int kTick = 250, kPause = 1600;  // milliseconds: between two looks around, and between two blows
constexpr float kReach = 2, kElbow = 1;    // how near one stands to strike

void Act(const Ground& ground, Creature& beast, const std::vector<Role*>& present);
// Whoever isn't played walks as far as it gets in one tick; the clients walk it there.
void Walk(const Ground& ground, int id, engine::Vector3& place, int speed, engine::Vector3 goal);
void Hunt(const Ground& ground, Creature& beast, const Role* prey);  // none: nobody any more
void Kill(Role& killer, Creature& prey);
void Rise(const Ground& ground, Creature& beast);  // at its place
// What a beast gives besides, to each player who shares it.
void OnKill(void (*act)(Session& session, Role& role, const G::NewMonsterPo& prey));
