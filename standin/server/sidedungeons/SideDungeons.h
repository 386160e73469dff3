#pragma once

#include "standin/server/People.h"

// The pieces of side dungeons that have files of their own.
void ServeStoneRooms(GameServer& server);
void ServeDragonGates(GameServer& server);
void ServeHiddenRealm(GameServer& server);
void ServeSchoolChallenge(GameServer& server);
void ServeTorvinBoss(GameServer& server);

int VisitsADay(const Role& role, int land);  // by the activity of a dreamland
int StepsThroughRooms(const Role& role);     // that are open on the path through them
bool HasDelved(const Role& role, int room);

// Tells of a fragment of a stone room that has come or gone by other ways than digging.
void TellFragment(Session& session, const Role& role, int fragment);
