#pragma once

#include "features/items/ItemProxy.h"
#include "net/ErrorCode.h"
#include "standin/server/People.h"
#include "util/Cell.h"

namespace G {
struct NewItemPo;
}

// What a role has. Points, such as copper, count as items, and the client is told of all that changes.

constexpr int kBrush = 103002;  // renames once

void SendBelongings(Session& session, const Role& role);
int Held(const Role& role, int item);
std::int64_t Gained(const Role& role, int point);  // ever

// What finds no room in the bag goes to the one for overflow.
void Give(Session& session, Role& role, int item, int count);
void Give(Session& session, Role& role, G::Cell rewards);  // "item|count,item|count"
// What a veteran has in its bag, which grows with it.
void Pack(Role& role, std::initializer_list<std::pair<int, int>> itemsAndCounts);
// False, and a refusal, when something is missing; then nothing is taken.
bool Pay(Session& session, Role& role, G::Cell price);
bool Pay(Session& session, Role& role, int item, int count);
// Jade is bound silver: it goes first, and silver makes up for what is missing.
bool PayWithJade(Session& session, Role& role, int count);
// A prize that can be had once: the second time, and without room for it, it is refused.
bool Claim(Session& session, Role& role, std::set<int>& taken, int id, G::Cell prize);
bool Fits(const Role& role, G::Cell gifts);        // copper and the like need no room
bool HasRoom(Session& session, const Role& role);  // or a refusal
bool HasRoom(Session& session, const Role& role, G::Cell gifts);
// One of what the role has of a feature, by its key. None, and a refusal, when it lacks that.
auto* Owned(Session& session, auto& all, const auto& key) {
  const auto found = all.find(key);
  if (found != all.end()) return &found->second;
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return decltype(&found->second)();
}

// What using an item does, where its row alone doesn't say it. False after a refusal: then none is taken.
using Effect = bool (*)(Session& session, Role& role, const G::NewItemPo& item, int count);
void OnUse(int item, Effect effect);
int HealthPool(const Role& role);  // what medicines have laid up for the wounds

// Slots, as the client files them.

using Container = G::ItemProxy::Container;

constexpr int kSlots = 1000;  // of each container
int FirstSlot(Container container);

// Cells that were bought in addition.
struct Cellar {
  int bagRows = 0, storeRows = 0;

  void Fields(auto& f) { f("bagRows", bagRows, "storeRows", storeRows); }
};
int Cells(const Role& role, Container container);
int FreeSlot(const Role& role, Container container);  // 0 when there is none

msg::RoleItem ItemAt(const Role& role, int slot);
void SendItems(Session& session, const Role& role);
// A slot that is empty now is told as removed.
void SendSlots(Session& session, const Role& role, std::initializer_list<int> slots);
void TakeFrom(Session& session, Role& role, int slot, int count);
