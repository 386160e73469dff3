#pragma once

#include "standin/server/People.h"

// The role has done an activity of the hall once more. Done as often as recommended, it makes today livelier.
void CountActivity(Session& session, Role& role, int activity);
void OnActivity(GameServer::Act act);  // each time
bool IsUnderWay(int activity);
int DoneToday(const Role& role, int activity);
bool Runs(int activity);              // now
std::int64_t OpenedAt(int activity);  // the window that runs now; without one this moment
