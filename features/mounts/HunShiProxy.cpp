/*
 * Holds the player's soul stones and answers what they give, which may go where and which holes
 * deserve a hint. The source is allHunShiList, keyed by stone id: a list or removal message
 * changes it, then OnStonesChanged rebuilds the maps of holes and bag, sends the notifications and
 * refreshes the red points. Unlocked holes come by a message of their own. The Send methods only
 * pass requests on and change no local state.
 */
#include "features/mounts/HunShiProxy.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewStoneBasicPo.h"
#include "config/records/SystemParamPo.h"
#include "features/chat/ChatProxy.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Mounts.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

static void AddStoneAttributes(HunShiProxy::Attributes& sum, HunShiProxy::Kind po) {
  for (const auto& entry : StringUtil::BuildIdNumberVoList(po->attribute)) {
    // Entries with the same id merge, so 100 and 50 of one attribute become a single 150 at the
    // place where it first came.
    const auto known = std::ranges::find(sum, entry->id, &IdNumberVo::id);
    if (known == sum.end()) {
      sum.push_back(*entry);
    } else {
      known->num += entry->num;
    }
  }
}

void HunShiProxy::Init() {
  On(&HunShiProxy::OnSlots);
  On(&HunShiProxy::OnStones);
  On(&HunShiProxy::OnRemoved);
  DataModelManager::RegisterDataModel(this);
}

void HunShiProxy::Reset() {
  allHunShiList = {};
  equipHunShi = bagHunShi = {};
  soulList.clear();
  decomposeSelectList.clear();
  maxPowerStone = {};
  // The next list counts as the first again and is taken in without pop-ups.
  isFrist = true;
}

HunShiProxy::Kind HunShiProxy::KindOf(const Stone& stone) { return Find<NewStoneBasicPo>(stone->soulStoneId); }

std::vector<HunShiProxy::Kind> HunShiProxy::GetBasicPoList(Kind po) {
  auto chain =
      Where(All<NewStoneBasicPo>(), [po](Kind row) { return row->type == po->type && row->quality == po->quality; });
  std::ranges::stable_sort(chain, {}, [](Kind row) { return row->level; });
  return chain;
}

HunShiProxy::Kind HunShiProxy::GetNextSoulStoneBasicPo(Kind po) {
  const auto chain = GetBasicPoList(po);
  const auto own = std::ranges::find(chain, po);
  // The distance is 1 for the last of the chain and 0 for a row that isn't in it; both give null.
  return chain.end() - own > 1 ? own[1] : nullptr;
}

HunShiProxy::Attributes HunShiProxy::GetStoneAttr(Kind po) {
  Attributes own;
  AddStoneAttributes(own, po);
  return own;
}

int HunShiProxy::GetHunShiPower(const Attributes& attrItems) {
  ItemVO::Attributes attributes;
  for (const auto [id, amount] : attrItems) attributes.push_back({id, amount});
  return PowerProxy::getAttrPower(attributes, MyRole().clan);
}

// All levels of a chain share this value, so in Sort a high level can't outrank a stronger chain.
int HunShiProxy::BasePower(Kind po) { return GetHunShiPower(GetStoneAttr(GetBasicPoList(po).at(0))); }

HunShiProxy::Stones HunShiProxy::Sort(Stones stones) {
  std::map<int, std::array<int, 3>> ranks;  // the base power takes a walk through the table
  for (const auto& stone : stones) {
    const auto po = KindOf(stone);
    // Arrays compare from the left: {900, 5, 1} goes before {700, 6, 9}, and the level decides
    // only between equal power and quality.
    if (!ranks.contains(po->id)) ranks[po->id] = {BasePower(po), po->quality, po->level};
  }
  std::ranges::stable_sort(stones, std::greater(), [&](const Stone& stone) { return ranks.at(stone->soulStoneId); });
  return stones;
}

std::vector<HunShiPictorialBook> HunShiProxy::PictorialBook() {
  std::vector<HunShiPictorialBook> groups;
  for (const auto row : All<NewStoneBasicPo>()) {
    if (row->plate == 0) continue;
    auto group = std::ranges::find(groups, row->type, &HunShiPictorialBook::type);
    // The place that insert returns is needed, as the old end iterator is no longer valid after
    // it.
    if (group == groups.end()) group = groups.insert(group, {.type = row->type});
    group->stoneBasicPos.push_back(row);
  }
  return groups;
}

std::optional<int> HunShiProxy::LayerOfHole(int index) {
  // Holes count from 1. The second field of the hole's entry is the floor; no value comes back if
  // it isn't a number.
  const auto condition =
      At1(StringUtil::SplitToList1(Param(SystemParamType::NewStone_Unlock)), index, std::vector<std::string>());
  return text::TryInt(At1(condition, 2, ""));
}

// Tells whether the condition is met, while IsUnlocked tells whether the hole is in the received
// list.
bool HunShiProxy::Unlock(int index) {
  const auto layer = LayerOfHole(index);
  return layer && DragonTowerProxy::Instance().NowFinishTower() >= *layer;
}

bool HunShiProxy::IsUnlocked(int index) const { return std::ranges::count(soulList, index) > 0; }

HunShiProxy::Stone HunShiProxy::Inlaid(int index) const { return ValueOr(equipHunShi, index); }

HunShiProxy::Stones HunShiProxy::Candidates(std::int64_t id) const {
  std::set<int> taken;
  for (const auto& [hole, stone] : equipHunShi) taken.insert(KindOf(stone)->type);
  // The kind of the replaced stone becomes free again, so another stone of that kind may take its
  // place. With id 0 nothing is freed.
  if (const auto replaced = allHunShiList.Find(id)) taken.erase(KindOf(*replaced)->type);
  return Where(ValuesOf(bagHunShi), [&](const Stone& stone) { return !taken.contains(KindOf(stone)->type); });
}

bool HunShiProxy::hasSoulStoneByType(int type, int quality) const {
  return std::ranges::any_of(allHunShiList, [=](const auto& entry) {
    const auto po = KindOf(entry.second);
    return po->type == type && po->quality >= quality;
  });
}

HunShiProxy::Attributes HunShiProxy::GetFightAttr() const {
  Attributes sum;
  for (const auto& [hole, stone] : equipHunShi) AddStoneAttributes(sum, KindOf(stone));
  return sum;
}

bool HunShiProxy::IsPicked(const Stone& stone) const { return std::ranges::count(decomposeSelectList, stone) > 0; }

int HunShiProxy::GetBreakDownNum() const {
  int crystals = 0;
  for (const auto& stone : decomposeSelectList) crystals += KindOf(stone)->breakDown;
  return crystals;
}

int HunShiProxy::GetSoulBagMaxCount() { return text::Int(Param(SystemParamType::NewStone_Bag), 0); }

bool HunShiProxy::IsCanAddInSoulStoneBag(int number) const {
  // With 98 stones and room for 100, 2 more fit and 3 don't.
  return std::ssize(bagHunShi) + number <= GetSoulBagMaxCount();
}

bool HunShiProxy::HoleEuqip(int index) const { return IsUnlocked(index) && !Inlaid(index) && !Candidates(0).empty(); }

bool HunShiProxy::HoleReplace(int index) const {
  const auto inlaid = Inlaid(index);
  // Only a higher quality counts; a higher level alone gives no hint.
  return IsUnlocked(index) && inlaid && std::ranges::any_of(Candidates(inlaid->id), [&](const Stone& stone) {
           return KindOf(stone)->quality > KindOf(inlaid)->quality;
         });
}

bool HunShiProxy::HoleLevelUp(int index) const {
  const auto inlaid = Inlaid(index);
  const auto next = IsUnlocked(index) && inlaid ? GetNextSoulStoneBasicPo(KindOf(inlaid)) : nullptr;
  // The price stands in the row of the level to be reached. An empty hole or a chain at its end
  // has no next row and gives no hint.
  return next && ResourcePointProxy::Instance()->getPoint(ResourcePointType::SOUL_CRYSTAL) >= next->upgrade;
}

bool HunShiProxy::InlayIsRedPoint() const {
  return std::ranges::any_of(std::views::iota(1, kHoles + 1), [this](int hole) { return HasHint(hole); });
}

void HunShiProxy::SendSoulStoneSortBag() { Send(msg::C2SSoulStoneSortBag{}); }

void HunShiProxy::SendSoulStoneSlotUnlock(int index) { Send(msg::C2SSoulStoneSlotUnlock{.idx = index}); }

void HunShiProxy::SendSoulStoneUp(std::vector<std::int64_t> ids) { Send(msg::C2SSoulStoneUp{.id = std::move(ids)}); }

void HunShiProxy::SendSoulStoneBreakDown(std::vector<std::int64_t> ids) {
  Send(msg::C2SSoulStoneBreakDown{.id = std::move(ids)});
}

void HunShiProxy::SendSoulStoneEquip(std::int64_t id, int index) {
  Send(msg::C2SSoulStoneEquip{.id = id, .idx = index});
}

void HunShiProxy::SendSoulStoneBuy(int id, int num) { Send(msg::C2SSoulStoneBuy{.soulStoneId = id, .num = num}); }

void HunShiProxy::SendSoulStoneDrop(int num) { Send(msg::C2SSoulStoneDrop{.num = num}); }

void HunShiProxy::OnSlots(const msg::S2CSoulStoneSlotList& slots) {
  // Without isClear the holes are added to those already known, and the check below keeps out
  // duplicates.
  if (slots.isClear) soulList.clear();
  for (const int hole : slots.idx) {
    if (!IsUnlocked(hole)) soulList.push_back(hole);
  }
  SendNotification(NotificationConstant::UPDATE_HUNSHI_SLOT);
  UpdateRedPoints();
}

// Stones leave by their own message, or when a list brings all that there are.
void HunShiProxy::OnStones(const msg::S2CSoulStoneList& list) {
  // Keeps what was held before the list may be emptied; otherwise a full list would announce each
  // stone as new.
  const auto before = allHunShiList;
  // Both parts must be marked clear and the list must bring stones; otherwise its stones are added
  // or replaced by id.
  if (list.isClearEquip && list.isClearBag && !list.stone.empty()) allHunShiList = {};
  for (const auto& stone : list.stone) {
    const auto po = Find<NewStoneBasicPo>(stone.soulStoneId);
    // Each stone that is kept thus has a row, which the callers of KindOf rely on.
    if (!po) continue;
    if (!isFrist && !before.Find(stone.id)) {
      PopTips::ShowItems(po->itemId, 1);
      const auto item = New<ItemVO>();
      item->itemId = po->itemId;
      ChatProxy::Instance()->receiveGetItemChat(item, 1);
    }
    allHunShiList.Set(stone.id, New<msg::RoleSoulStone>(stone));
  }
  isFrist = false;
  OnStonesChanged();
}

void HunShiProxy::OnRemoved(const msg::S2CSoulStoneRemove& removed) {
  for (const auto id : removed.id) allHunShiList.Remove(id);
  OnStonesChanged();
}

void HunShiProxy::OnStonesChanged() {
  constexpr int kFirstOfBag = 100;
  equipHunShi = bagHunShi = {};
  // Index 3 is hole 3, and index 104 goes into the bag under the key 104. Both maps start empty,
  // so a moved stone doesn't stay at its old place.
  for (const auto& [id, stone] : allHunShiList)
    (stone->idx < kFirstOfBag ? equipHunShi : bagHunShi)[stone->idx] = stone;
  // Sent after the rebuild, so that listeners read the new maps.
  SendNotification(NotificationConstant::UPDATE_HUNSHI_LIST);
  SendNotification(NotificationConstant::UPDATE_HUNSHI_EXCHANGE);
  UpdateRedPoints();
}

void HunShiProxy::UpdateRedPoints() {
  RedPointMgr::UpdatePoint(RedPointType::HUNSHI);
  RedPointMgr::UpdatePoint(RedPointType::HUNSHI_INLAY);
}

}  // namespace G
