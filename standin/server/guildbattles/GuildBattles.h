#pragma once

#include "standin/server/Matches.h"
#include "standin/server/guild/Guild.h"

// Battles and events of guilds, a file for each.
void ServeGuildBattle(GameServer& server);
void ServeGuildWars(GameServer& server);
void ServeBonfire(GameServer& server);
void ServeCashCarrier(GameServer& server);

const Guild& GuildNumbered(int id);  // the empty one when it has ended
std::string LeaderOf(const Guild& guild);
int BattleScoreOf(int guild);  // of all battles that it has signed up for

// Again and again, also while nobody plays.
void EachSecond(GameServer& server, void (*act)());

// Two guilds on a ground of their own, where the fallen get up again on their side. A camp is 1 or 2.
struct Battlefield {
  std::shared_ptr<Ground> ground;
  std::array<int, 2> guilds{};  // by camp

  int CampOf(const Role& role) const;  // 0 for whoever belongs to neither
};
using Felled = void (*)(Role& killer, Role& fallen);
// Common people of both guilds are there from the beginning.
Battlefield OpenBattlefield(int scene, std::array<int, 2> guilds, Felled felled);
void Enlist(Role& role, const Battlefield& field);
// Of other guilds that are free the strongest, and rather one whose members play.
int RivalOf(int guild, const std::set<int>& busy);
// Those that would leave their side of the field empty. Common people come unless they are away with a player.
std::set<int> GuildsWithout(const std::function<bool(const Role& player)>& comes);
