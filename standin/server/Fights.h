#pragma once

#include "standin/server/Scenes.h"

namespace G {
struct NewMonsterPo;
}

// Blows, death, loot and revival. Beasts pursue whoever struck them, and some whoever comes near. Common people help
// the player whom they accompany, and strike back.
void ServeFights(GameServer& server);

// What a usual blow takes.
int Wound(int attack, int defence);
// Out of death, with a share of the health.
void Rise(Role& role, int percent);
void Rise(const Ground& ground, Creature& beast);  // at its place
void Heal(Role& role, int health);
// Whom one of the common people fights from now on; 0 for nobody.
void SetFoe(Role& common, std::int64_t foe);
// Passive skills that work in a fight: the rows that a feature has taught a role.
void AddPassives(std::vector<int> (*taught)(const Role& role));
// What a beast gives besides, to each player who shares it.
void OnKill(void (*act)(Session& session, Role& role, const G::NewMonsterPo& prey));
