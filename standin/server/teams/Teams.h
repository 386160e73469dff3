#pragma once

#include "standin/server/People.h"

// Teams of players and common people, until their last player leaves.
void ServeTeams(GameServer& server);

// The captain first; nobody without a team.
std::vector<Role*> TeamOf(const Role& role);
// In one team, and not on two sides of a fight: meanwhile neither sees the other in his team.
bool IsAlly(const Role& role, const Role& other);
std::vector<Role*> RaidOf(const Role& role);  // the same for a raid group
bool LeadsTeam(const Role& role);
void ShowTeamLooks(const Role& role);  // to its team, wherever that is
// The common people who go wherever this player goes: those of the first player in the team.
std::vector<Role*> FellowsOf(const Role& role);
// With a player in a fight of his own, out of which nobody else may call.
bool IsAwayWithPlayer(const Role& common);
