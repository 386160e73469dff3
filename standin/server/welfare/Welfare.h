#pragma once

#include "config/StaticGroup.h"
#include "standin/server/People.h"

// What the sources of welfare have in common.

// Of a prize, as the client counts.
enum PrizeState { kNotYet, kReady, kTaken };
constexpr PrizeState StateOf(bool reached, bool taken) { return taken ? kTaken : reached ? kReady : kNotYet; }

bool Fails(Session& session, bool condition);  // and is refused

// Of the events for newcomers, which begin at their tenth level: from 1 on, and 0 before.
int EventDay(const Role& role);

// An event has a row for each of its days. After the last it begins anew, so that all can be seen on any day.
template <class T>
auto RowOfDay(const Role& role, int daysAgo = 0) {
  const auto rows = G::All<T>();
  return rows.at((std::max(EventDay(role) - daysAgo, 1) - 1) % std::ssize(rows));
}

bool HasPassedTrail(const Role& role);
int StagesOfTrail(const Role& role);  // that are done

// Of the kind that a race of the new server ranks.
int PowerIn(const Role& role, int race);

void ServeTargets(GameServer& server);
void ServeRaces(GameServer& server);
