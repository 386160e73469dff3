#pragma once

#include "util/Cell.h"

class GameServer;
class Session;
struct Role;

constexpr int kBrush = 103002;  // renames once

// What the bag holds: use, wear, enhance, sort, store, sell.
void ServeBag(GameServer& server);

// The client is told of all that changes. Points count as items.
void SendBelongings(Session& session, const Role& role);
int Held(const Role& role, int item);
void Give(Session& session, Role& role, int item, int count);
void Give(Session& session, Role& role, G::Cell rewards);  // "item|count,item|count"
// False, and a refusal, when something is missing; then nothing is taken.
bool Pay(Session& session, Role& role, G::Cell price);
bool Pay(Session& session, Role& role, int item, int count);
bool HasRoom(Session& session, const Role& role);  // or a refusal
