#pragma once

#include "config/define/TaskType.h"
#include "standin/server/People.h"

// The village's errands, one after the other as their table leads.
void ServeQuests(GameServer& server);

int CurrentQuest(const Role& role);  // 0 for none
bool Has(const Role& role, int quest);
bool IsAskedFor(const Role& role, G::TaskFinishCondi deed, int of);
bool IsDone(const Role& role, int quest);  // it is held, and all that is left is to hand it in
// The role has done something that its quest may ask for.
void Advance(Session& session, Role& role, G::TaskFinishCondi deed, int of);
// Its belongings have changed, of which some quests ask.
void Advance(Session& session, Role& role);

// Quests of the hero's growth, which the player hands in.
void HandOut(Session& session, Role& role, const std::vector<int>& quests);
void TakeBack(Session& session, Role& role, int quest);
// Their time is over. Answers what those that are done would have paid.
std::string EndErrands(Role& role, const std::vector<int>& quests);
void EndGuildErrands(Role& role);                                        // with the membership
void OnFinished(void (*tell)(Session& session, Role& role, int quest));  // any quest
void DoErrands(Session& session, Role& role);                            // all that he holds, but for handing them in
// For what counts deeds without a quest.
void OnDeed(void (*count)(Session& session, Role& role, G::TaskFinishCondi deed));
