#pragma once

#include "config/define/TaskType.h"
#include "config/records/NewTaskPo.h"
#include "standin/server/People.h"

// The chain of three fortune quests, and the hearsay of the people.
void ServeFortunes(GameServer& server);

G::Row<G::NewTaskPo> FortuneQuest(const Role& role);  // the step under way; none without one
void AdvanceFortune(Session& session, Role& role, G::TaskFinishCondi deed, int of);
