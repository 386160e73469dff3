/*
 * Turns equipment of the bag into materials, either a whole quality at once or weak pieces shortly
 * after they arrive. Both ways end in BreakUnchanged, which drops pieces that have moved or are
 * already being broken, sends the slots of the rest and notes them in sent_ until OnBreakEquip
 * takes them out. New pieces gather in waiting_ and are judged again when a short timer fires. The
 * automatic switches are a bit mask: AutoValue is what the server last told, wanted_ holds the
 * masks asked for and not yet answered.
 */
#include "features/equipment/EquipmentDecomposeProxy1.h"

#include "config/Entries.h"
#include "config/KLocalization.h"
#include "config/define/CommonEnum.h"
#include "config/records/EquipEntryPo.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipPowerVO.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemProxy.h"
#include "net/Request.h"
#include "net/messages/Equipment.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/TipUtils.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

void EquipmentDecomposeProxy1::Init() {
  On(&EquipmentDecomposeProxy1::OnBreakEquip);
  DataModelManager::RegisterDataModel(this);
}

void EquipmentDecomposeProxy1::Reset() {
  DicEquipDecompose.clear();
  AutoValue = 0;
  if (!waiting_.empty()) TimerMgr::Instance()->RemoveTimer(TIMER_NAME_CHECK_LIST_INDEX);
  waiting_.clear();
}

void EquipmentDecomposeProxy1::OnBreakEquip(const msg::S2CBreakEquipMsg&) {
  sent_.Take();
  ShowState();
}

void EquipmentDecomposeProxy1::ShowState() { SendNotification(NotificationConstant::UPDATE_EQUIPMENT_DECOMPOSE_VIEW); }

// An entry that the table lacks adds no power, and must not make a piece look weak enough to be broken unasked.
bool EquipmentDecomposeProxy1::MayBeatWorn(const Ptr<ItemVO>& piece) {
  const auto isUnknown = [](const auto& entry) { return entry.attrKey != 0 && !Find<EquipEntryPo>(entry.attrKey); };
  if (std::ranges::any_of(piece->equipEntryList, isUnknown)) return true;
  return PowerProxy::getEquipmentPower(piece) > PowerProxy::getWornPower(piece->subType);
}

bool EquipmentDecomposeProxy1::HasYield(const ItemVO& piece) {
  return !Find<NewItemPo>(piece.itemId)->resolveAward.Empty();
}

void EquipmentDecomposeProxy1::AddYield(std::vector<IdNumberVo>& yield, int itemId, int times) {
  for (const auto& [id, count] : ReadEntries<IdNumberVo>(Find<NewItemPo>(itemId)->resolveAward)) {
    auto material = std::ranges::find(yield, id, &IdNumberVo::id);
    // A material seen for the first time starts at 0, so the next line serves both cases: with 3
    // of an id in the list, a yield of 2 taken 4 times makes 3 + 2 * 4 = 11.
    if (material == yield.end()) material = yield.insert(material, {id, 0});
    material->num += count * times;
  }
}

void EquipmentDecomposeProxy1::UpdateEquipDecompose() {
  for (const int quality : QualityTypes) {
    EquipDecompose tier;
    tier.ListEquipItem = Where(*ItemProxy::Instance()->getParcelEquip(), [=, this](const auto& piece) {
      // The bag can still hold pieces whose breaking has been asked for; they are left out, or
      // they would be offered a second time.
      return Find<NewItemPo>(piece->itemId)->quality == quality && HasYield(*piece) && !IsBeingBroken(*piece);
    });
    for (const auto& piece : tier.ListEquipItem) AddYield(tier.ListRewrad, piece->itemId, 1);
    DicEquipDecompose[quality] = std::move(tier);
  }
}

void EquipmentDecomposeProxy1::EquipDecomposeByQuality(int quality) {
  const auto tier = DicEquipDecompose.find(quality);
  if (tier == DicEquipDecompose.end() || tier->second.ListEquipItem.empty()) return;
  // Until the answer lists them anew, or a second touch would break what has come into their slots.
  const auto forget = [this, quality](const Pieces&) { DicEquipDecompose[quality].ListEquipItem.clear(); };
  AskAndBreak(tier->second.ListEquipItem, forget);
}

void EquipmentDecomposeProxy1::AskIfDear(const Pieces& pieces, const std::function<void()>& act) {
  if (std::ranges::none_of(pieces, MayBeatWorn)) return act();
  TipUtils::ShowDoubleSelectedBox(KLocalization::GetLocalString(40200004), act);
}

void EquipmentDecomposeProxy1::AskAndBreak(const Pieces& pieces, const std::function<void(const Pieces&)>& done) {
  // Captured by value, since the dialog can be answered after the caller's list has been cleared
  // or rebuilt. `done` is called even when nothing was sent, with an empty list.
  AskIfDear(pieces, [=] {
    const Pieces broken = BreakUnchanged(pieces);
    done(broken);
    if (broken.empty()) ShowState();  // no answer will
  });
}

EquipmentDecomposeProxy1::Pieces EquipmentDecomposeProxy1::BreakUnchanged(const Pieces& pieces) {
  const Pieces present = Where(pieces, [](const auto& piece) {
    return ItemProxy::Instance()->Unmoved(piece) && !Instance().IsBeingBroken(*piece);
  });
  std::vector<int> slots;
  for (const auto& piece : present) slots.push_back(piece->index);
  // With nothing left, nothing is sent and nothing is added to sent_, as no answer would come to
  // take it out.
  if (slots.empty()) return present;
  ItemProxy::SendBreakItem(slots);
  Instance().sent_.Add(present);
  return present;
}

bool EquipmentDecomposeProxy1::IsBeingBroken(const ItemVO& piece) const {
  // The slot alone is not enough: once a piece has left it, a different one can move in while the
  // answer is still on its way.
  const auto isSame = [&](const auto& one) { return one->index == piece.index && ItemProxy::IsAlike(*one, piece); };
  return std::ranges::any_of(sent_.questions(), [&](const Pieces& sent) { return std::ranges::any_of(sent, isSame); });
}

int EquipmentDecomposeProxy1::GetEquipDecomposeAutoTypeByQuality(int quality) {
  constexpr int kWhite = 1;
  // Quality 3 gives 1 << 3 = 8. A quality outside 1 to 7 falls back to the white bit, 2, so a
  // caller that means no switch at all must rule it out first.
  return 1 << (quality >= kWhite && quality <= kHighestSwitch ? quality : kWhite);
}

void EquipmentDecomposeProxy1::S2CCmdItemAuto(int autoValue) {
  AutoValue = autoValue;
  wanted_.Take();
  ShowState();
}

bool EquipmentDecomposeProxy1::isEquipDecomposeAuto(int quality) const {
  // The newest unanswered request wins, so switches flipped in quick succession build on each
  // other and not on the server's older value.
  const int switches = wanted_ ? wanted_.questions().back() : AutoValue;
  return (switches & GetEquipDecomposeAutoTypeByQuality(quality)) != 0;
}

void EquipmentDecomposeProxy1::SetEquipDecomposeAuto(int quality, bool isAuto) {
  if (isEquipDecomposeAuto(quality) != isAuto) Request(ProtocolIn::CMD_ITEM_AUTO, WantAuto(quality, isAuto));
}

int EquipmentDecomposeProxy1::WantAuto(int quality, bool isAuto) {
  int switches = 0;
  for (const int tier : QualityTypes) {
    // The whole mask is sent, so the other switches are carried over: with 1 and 3 on (2 + 8 =
    // 10), switching 2 on gives 14. It must be finished before wanted_.Add, since
    // isEquipDecomposeAuto reads the newest entry there.
    if (tier == quality ? isAuto : isEquipDecomposeAuto(tier)) switches |= GetEquipDecomposeAutoTypeByQuality(tier);
  }
  wanted_.Add(switches);
  return switches;
}

bool EquipmentDecomposeProxy1::BreaksByItself(const Ptr<ItemVO>& item) const {
  using enum ItemProxy::Container;
  const auto container = ItemProxy::ContainerOf(item->index);
  if (container != Bag && container != TempBag) return false;
  if (item->type != CommonEnum::ItemType::Equipment || !IsEquipPosition(item->subType)) return false;
  // The finest qualities have no switch of their own, and must not fall under the white one.
  const int quality = Find<NewItemPo>(item->itemId)->quality;
  return quality <= kHighestSwitch && isEquipDecomposeAuto(quality) && HasYield(*item) && !MayBeatWorn(item);
}

void EquipmentDecomposeProxy1::GetNewEquip(const Pieces& listItemVo) {
  constexpr float kGathering = 0.3f;
  if (listItemVo.empty()) return;
  for (const auto& item : listItemVo) {
    if (!BreaksByItself(item)) continue;
    // A slot holds one piece, so a later arrival replaces the one that waited under the same slot.
    std::erase_if(waiting_, [&](const auto& earlier) { return earlier->index == item->index; });
    waiting_.push_back(item);
  }
  if (waiting_.empty()) return;
  // The short delay lets pieces that arrive in several calls go out in one request, and leaves
  // time for Spare to strike those that have only moved.
  TimerMgr::Instance()->CreateTimerByTime(
      TIMER_NAME_CHECK_LIST_INDEX, [this] { CheckListIndex(); }, kGathering, 1);
}

void EquipmentDecomposeProxy1::Spare(const ItemVO& departed) {
  const auto same =
      std::ranges::find_if(waiting_, [&](const auto& piece) { return ItemProxy::IsAlike(*piece, departed); });
  if (same != waiting_.end()) waiting_.erase(same);
}

// Judged again: a piece that is being taken off can reach the bag before it leaves its position.
void EquipmentDecomposeProxy1::CheckListIndex() {
  // waiting_ is emptied before anything is sent, so pieces that arrive later start a new batch.
  BreakUnchanged(Where(std::exchange(waiting_, {}), std::not_fn(MayBeatWorn)));
}

}  // namespace G
