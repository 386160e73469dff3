#pragma once

#include "standin/server/Matches.h"

// The kinds of fights between players, a file for each.
void ServeDeathFight(GameServer& server);
void ServeActivityBattle(GameServer& server);
void ServeCampBattle(GameServer& server);
void ServeCrossServer(GameServer& server);
void ServeRobbery(GameServer& server);

constexpr int kHonour = 100007;  // what all of them pay in

// The filters of the trial's ranking, by their places.
enum class TrialSpan { Ever, Week, LastSeason, Season };
int DeathFightScore(const Role& role, TrialSpan span = TrialSpan::Season);

int ArenaFights(const Role& role);      // ever
int ArenaScore(const Role& role);       // of this season
int ArenaFightsLeft(const Role& role);  // today
