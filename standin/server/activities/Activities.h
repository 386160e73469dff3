#pragma once

#include "standin/server/People.h"

// The role has done an activity of the hall once more. Done as often as recommended, it makes today livelier.
void CountActivity(Session& session, Role& role, int activity);
void OnActivity(GameServer::Act act);  // each time
bool IsUnderWay(int activity);
int DoneToday(const Role& role, int activity);

// Of its daily hours, those that run now.
struct Opening {
  std::int64_t begins = 0, ends = 0;
};
std::optional<Opening> OpeningNow(int activity);
