#pragma once

#include "standin/server/Scenes.h"

// Who may be struck, what a blow takes, and what a fight leaves in whoever was in it.
void ServeBlows(GameServer& server);

// A blow takes the attack less the defence, more or less, and sometimes twice that.
struct Blow {
  int damage = 0, kind = 0;
};
constexpr int kCriticals = 10;  // of a hundred blows
Blow Strike(int attack, int defence, int criticals = kCriticals);
Blow Strike(const Role& role, int percent, int defence);  // of its attack, with all that makes its blows harder
int Wound(int attack, int defence);                       // what a usual one takes

// How an attack is seen.
G::GamePacket Attack(int by, engine::Vector3 from, int target, engine::Vector3 place, int skill);
void Hit(Role& victim, int by, Blow blow, int skill);
void Hit(Role& role, int by, Creature& prey, Blow blow, int skill);  // by the role itself, or in its name

// The one rule for all who strike: players, companions, common people and beasts.
bool MayStrike(const Role& role, const Role& other);
bool MayStrike(const Role& role, const Creature& creature);

bool InFight(const Role& role);
bool IsHunting(const Role& role);  // has struck a creature itself, not long ago
void Engage(Role& role);
void Disengage(Role& role);  // once the last blow is long past
void Evade(Role& role);      // no blow strikes him while he rolls aside

// Passive skills that work in a fight: the rows that a feature has taught a role.
void AddPassives(std::vector<int> (*taught)(const Role& role));
int HealedByPassives(const Role& role);  // percent of the life
