#pragma once

#include "standin/server/GameServer.h"
#include "standin/server/Role.h"

namespace G {
struct NewTaskPo;
}

void GiveBooks(Session& session, Role& role, int item, int count);
// What the player has made or asked back: it stays, though what he finds is resolved by itself.
void GiveForGood(Session& session, Role& role, int item, int count);
// How far the placed arts have come together, after one of them has changed.
void SendMasters(Session& session, Role& role);
// How many of the placed arts a collection counts.
int CountCollected(const Role& role, const G::NewTaskPo& collection);
