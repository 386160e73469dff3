#pragma once

#include "config/define/TaskType.h"

class GameServer;
class Session;
struct Role;

// The village's errands, one after the other as their table leads.
void ServeQuests(GameServer& server);

void SendQuests(Session& session, const Role& role);
// The role has done something that its quest may ask for.
void Advance(Session& session, Role& role, G::TaskFinishCondi deed, int of);
// Its belongings have changed, of which some quests ask.
void Advance(Session& session, Role& role);
