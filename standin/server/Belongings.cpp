/*
 * Keeps what a role owns, points by id and items as stacks by slot, and builds the messages that
 * tell the client of it. Give sorts a gain by its item row: points go through ChangePoint, plain
 * items through PutItem, and experience, books and insights to modules of their own. Pay looks at
 * Held before it takes anything. The slots of all containers share role.items, so FirstSlot and
 * Cells say where each begins and how far it may be filled.
 */
#include "standin/server/Belongings.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/EquipBasicPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointType.h"
#include "net/messages/Items.h"
#include "standin/server/Growth.h"
#include "standin/server/cultivation/Insights.h"
#include "standin/server/equipment/Equipment.h"
#include "standin/server/martial/Martial.h"
#include "standin/server/mounts/SuitStones.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/recharge/Payments.h"
#include "util/Lists.h"

using G::Find;
using G::NewItemPo;
using G::Reward;
using Points = G::ResourcePointType;

namespace {

// Totals of points ever gained, which spending doesn't lower. Gained takes what is held when that
// is more, as for points that never went through ChangePoint.
struct Gains {
  std::map<int, std::int64_t> byPoint;  // as of the last change

  void Fields(auto& f) { f("byPoint", byPoint); }
};

void ChangePoint(Role& role, int point, int change) {
  // The total is read before the points move, since Gained also looks at what is held. With 50
  // held and none recorded, a gain of 20 records 70; read afterwards, it would come to 90. Paying
  // 30 then leaves 70 recorded and 40 held.
  role.Of<Gains>().byPoint[point] = Gained(role, point) + std::max(change, 0);
  role.points[point] += change;
}

bool IsInsight(const NewItemPo& item) {
  using Kind = G::CommonEnum::PropSubType;
  const Kind kind{item.subType};
  return kind == Kind::WuYi || kind == Kind::AoYi || kind == Kind::WuYiItem;
}

bool IsPoint(int item) {
  const auto row = Find<NewItemPo>(item);
  return row && row->type == G::CommonEnum::ItemType::Resource;
}

void SendPoint(Session& session, const Role& role, int point, int gain) {
  const int held = Held(role, point);
  // Experience reports the gain itself, other points the total ever gained.
  session.Answer(msg::S2CPointMsg{point, held, point == Points::EXPERIENCE ? gain : Gained(role, point), 0});
}

// A stack that has room, else a free slot; 0 when there is none.
int PlaceFor(const Role& role, int item, int most, Container container) {
  const int first = FirstSlot(container);
  const auto stack = std::ranges::find_if(role.items, [&](const auto& entry) {
    const auto& [slot, held] = entry;
    return slot >= first && slot < first + kSlots && held.item == item && held.count < most;
  });
  return stack != role.items.end() ? stack->first : FreeSlot(role, container);
}

void PutItem(Session& session, Role& role, int item, int count) {
  // At least 1 to a stack: with 0, nothing would be added and the loop would not end.
  const int most = std::max(Find<NewItemPo>(item)->max, 1), gained = count;
  int slot = 0;
  while (count > 0) {
    // The bag goes first, then the overflow; when neither has a place, the rest is dropped. With
    // 10 to a stack and empty slots, 25 become 10, 10 and 5.
    int next = PlaceFor(role, item, most, Container::Bag);
    if (next == 0) next = PlaceFor(role, item, most, Container::TempBag);
    if (next == 0) break;
    slot = next;
    Stack& into = role.items[slot];
    const int added = std::min(count, most - into.count);
    into = {item, into.count + added};
    const auto piece = Find<G::EquipBasicPo>(item);
    while (piece && std::ssize(into.entries) < piece->entryNum) into.entries.push_back(RollEntry(piece->lv));
    count -= added;
    SendSlots(session, role, {slot});
  }
  // Refused only when nothing at all was placed. After a partial fit the client hears the last
  // slot used and how many went in.
  if (slot == 0) return session.Refuse(ErrorCode::ERR_BAGFULL);
  session.Answer(ProtocolOut::CMD_ITEM_GET, Varint{slot}, Varint{gained - count});
  Advance(session, role);
}

}  // namespace

// Container 0 has slots 1 to 1000, container 1 has 1001 to 2000. No slot is 0, so 0 can mean none.
int FirstSlot(Container container) { return static_cast<int>(container) * kSlots + 1; }

int Cells(const Role& role, Container container) {
  constexpr int kBagParam = 608, kBagRow = 5, kStore = 12, kStoreRow = 4;
  const Cellar& bought = role.Of<Cellar>();
  if (container == Container::Warehouse) return kStore + bought.storeRows * kStoreRow;
  if (container != Container::Bag) return kSlots;
  return G::ParamInt(kBagParam) + bought.bagRows * kBagRow + VipAllowance(role, G::VipSVO::Function::ParcelExtra);
}

int FreeSlot(const Role& role, Container container) {
  const int first = FirstSlot(container);
  for (int slot = first; slot < first + Cells(role, container); ++slot) {
    if (!role.items.contains(slot)) return slot;
  }
  return 0;
}

msg::RoleItem ItemAt(const Role& role, int slot) {
  const Stack& stack = role.items.at(slot);
  msg::RoleItem item{.itemId = stack.item, .idx = slot, .num = stack.count};
  const auto row = G::Find<G::NewItemPo>(stack.item);
  using Type = G::CommonEnum::ItemType;
  if (row && row->type == Type::SoulStone) DescribeStone(stack, item);
  if (row && row->type == Type::Equipment) {
    item.star = stack.star;
    for (const auto& [attribute, value] : G::ReadEntries<Reward>(row->atbExp)) {
      item.attr.push_back({attribute, OfPiece(stack, attribute)});
    }
    item.curEntry = EntriesOf(stack);
    // The rolled entries stand in attr too, behind the values of the piece itself.
    item.attr.insert(item.attr.end(), item.curEntry.begin(), item.curEntry.end());
    item.tmpEntry = stack.washed;
  }
  return item;
}

void SendItems(Session& session, const Role& role) {
  msg::S2CItemList all{.isClear = true};
  for (const auto& [slot, stack] : role.items) all.item.push_back(ItemAt(role, slot));
  session.Answer(all);
}

void SendSlots(Session& session, const Role& role, std::initializer_list<int> slots) {
  msg::S2CItemList changed;
  msg::S2CItemRemove gone;
  for (const int slot : slots) {
    role.items.contains(slot) ? changed.item.push_back(ItemAt(role, slot)) : gone.idx.push_back(slot);
  }
  if (!gone.idx.empty()) session.Answer(gone);
  if (!changed.item.empty()) session.Answer(changed);
}

void TakeFrom(Session& session, Role& role, int slot, int count) {
  // The slot must hold something, as the iterator is used unchecked. A stack that comes to 0 is
  // erased, so that SendSlots tells it as removed.
  const auto found = role.items.find(slot);
  if ((found->second.count -= count) <= 0) role.items.erase(found);
  SendSlots(session, role, {slot});
}

int Held(const Role& role, int item) {
  if (const auto point = role.points.find(item); point != role.points.end()) return point->second;
  int count = 0;
  // Only slots up to 1000 count, the same that Pay takes from.
  for (const auto& [slot, stack] : role.items) count += slot <= kSlots && stack.item == item ? stack.count : 0;
  return count;
}

std::int64_t Gained(const Role& role, int point) {
  return std::max<std::int64_t>(G::ValueOr(role.Of<Gains>().byPoint, point), Held(role, point));
}

void Give(Session& session, Role& role, int item, int count) {
  // Without a row nothing is given; the lines below and PutItem use the row unchecked.
  if (count <= 0 || !Find<NewItemPo>(item)) return;
  if (item == Points::EXPERIENCE) return GiveExperience(session, role, count);
  if (Find<NewItemPo>(item)->type == G::CommonEnum::ItemType::WuXue) return GiveBooks(session, role, item, count);
  if (IsInsight(*Find<NewItemPo>(item))) return GiveInsights(session, role, item, count);
  if (!IsPoint(item)) return PutItem(session, role, item, count);
  ChangePoint(role, item, count);
  SendPoint(session, role, item, count);
}

void Give(Session& session, Role& role, G::Cell rewards) {
  for (const auto& [item, count] : G::ReadEntries<Reward>(rewards)) Give(session, role, item, count);
}

// Nothing is sent to the client, and each pair takes a slot of its own. The bag needs a free cell
// to start with; then rows are added until ten cells lie beyond the slot just filled. With 50
// cells and slot 43, one row makes 55.
void Pack(Role& role, std::initializer_list<std::pair<int, int>> itemsAndCounts) {
  constexpr int kRoom = 10;  // for what it gets later
  for (const auto& [item, count] : itemsAndCounts) {
    const int slot = FreeSlot(role, Container::Bag);
    role.items[slot] = {item, count};
    while (slot + kRoom > Cells(role, Container::Bag)) ++role.Of<Cellar>().bagRows;
  }
}

bool Pay(Session& session, Role& role, G::Cell price) {
  const auto parts = G::ReadEntries<Reward>(price);
  // Each part is looked at before the first is taken, so a lack in the last costs nothing.
  for (const auto& [item, count] : parts) {
    if (Held(role, item) >= count) continue;
    session.Refuse(IsPoint(item) ? ErrorCode::ERR_CURRENCY_LACK : ErrorCode::ERR_ITEM_LACK);
    return false;
  }
  return std::ranges::all_of(parts, [&](const Reward& part) { return Pay(session, role, part.itemId, part.itemNum); });
}

bool Pay(Session& session, Role& role, int item, int count) {
  if (Held(role, item) < count) {
    session.Refuse(IsPoint(item) ? ErrorCode::ERR_CURRENCY_LACK : ErrorCode::ERR_ITEM_LACK);
    return false;
  }
  if (IsPoint(item)) {
    ChangePoint(role, item, -count);
    SendPoint(session, role, item, 0);
    return true;
  }
  // Held counted the same slots, so a stack is found as long as something is owed. To pay 7 from
  // stacks of 5 and 4, the first goes whole and the other keeps 2.
  while (count > 0) {
    const auto ofKind = [&](const auto& entry) { return entry.first <= kSlots && entry.second.item == item; };
    const auto stack = std::ranges::find_if(role.items, ofKind);
    const int taken = std::min(count, stack->second.count);
    count -= taken;
    TakeFrom(session, role, stack->first, taken);
  }
  return true;
}

bool HasRoom(Session& session, const Role& role) {
  if (FreeSlot(role, Container::Bag) != 0) return true;
  session.Refuse(ErrorCode::ERR_BAGFULL);
  return false;
}

// One free cell is enough for several gifts, as PutItem sends what is left to the overflow. Gifts
// that are points alone fit even a full bag.
bool Fits(const Role& role, G::Cell gifts) {
  const auto needsNone = [](const Reward& gift) { return IsPoint(gift.itemId); };
  return FreeSlot(role, Container::Bag) != 0 || std::ranges::all_of(G::ReadEntries<Reward>(gifts), needsNone);
}

// When Fits says no, the bag has no free cell, so the second call always refuses.
bool HasRoom(Session& session, const Role& role, G::Cell gifts) { return Fits(role, gifts) || HasRoom(session, role); }

bool PayWithJade(Session& session, Role& role, int count) {
  const int jade = std::min(Held(role, Points::JADE), count);
  // Silver goes first because only it can be missing: jade is capped at what is held. For 100 with
  // 30 jade, 70 silver is asked, and if that fails the jade is untouched.
  return Pay(session, role, Points::SILVERINGOT, count - jade) && Pay(session, role, Points::JADE, jade);
}

bool Claim(Session& session, Role& role, std::set<int>& taken, int id, G::Cell prize) {
  if (taken.contains(id)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL), false;
  // Room is checked before the id is noted, so whoever is refused here can claim again later.
  if (!HasRoom(session, role, prize)) return false;
  taken.insert(id);
  Give(session, role, prize);
  return true;
}

void SendBelongings(Session& session, const Role& role) {
  SendItems(session, role);
  std::vector<ByteArray> points;
  for (const auto& [id, held] : role.points) points.push_back(Bytes(Varint{id}, Varint{held}, Gained(role, id)));
  session.Answer(ProtocolOut::CMD_POINT_INFO, Short(points.size()), points);
}
