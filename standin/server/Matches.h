#pragma once

#include "standin/server/Scenes.h"

constexpr int kPrepare = 6000;  // milliseconds before the first blow, where nothing else is said

// A fight of two sides in a scene of its own, for duels, arenas and battlefields. Players get there and back by it, and
// common people fight on whichever side they are put. The side wins whose last one stands, unless it has a goal.
struct Match {
  int scene = 0;
  int seconds = 180;
  std::array<std::vector<Role*>, 2> sides;
  // For each player who is still there: 1 or 0, and -1 for a draw.
  std::function<void(Session& session, Role& role, int won)> ended;

  int wait = kPrepare;    // until the first blow
  bool countedIn = true;  // clients count the wait down, and nobody strikes before
  int stay = 5000;        // after the last blow

  // With a goal the fallen get up again. The side wins that has reached it, or has more points when time is up.
  int goal = 0, worth = 1;  // in points; `worth` is that of a fallen foe
  bool awaits = false;      // its players, who may leave it and come back
  // May be left out: what a client is told once it has loaded the scene, who has felled whom, and each second.
  GameServer::Act arrived = nullptr;
  std::function<void(Role& victor, Role& fallen)> felled;
  std::function<void(Ground& ground)> eachSecond;
};

// What one has done in its last match.
struct Tally {
  int kills = 0, deaths = 0, streak = 0;
  int assists = 0;  // foes whom it has struck, too
};

std::shared_ptr<Ground> BeginMatch(Match match);
// One that goes on, on a side of it.
void JoinMatch(Role& role, const std::shared_ptr<Ground>& ground, int side);
int SideOf(const Role& role);  // 0 or 1, in a match
// Sends those home who still stand in matches that all players have left.
void CloseForsaken();
// Gives up: the rest of its side goes on.
void Yield(const Role& role);
// Out of all matches, before it is deleted.
void Withdraw(Role& role);
// All who fight there with the role, though their clients may still load, and what each has done.
std::vector<std::pair<const Role*, Tally>> Tallies(const Role& role);

// Of any battle between camps: common people turn to the nearest who stands against them, and at last all go home.
// Whoever has no line may stay, and reads there how it ended once he is back.
void Fight(const Ground& ground);
void Disperse(const Ground& ground, bool alsoAway = true);

// Common people who are on line and free, as near as can be to the role's level.
std::vector<Role*> Opponents(const Role& role, int count);
