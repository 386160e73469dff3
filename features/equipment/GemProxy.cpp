/*
 * Keeps the gems inlaid in each equipment position, and judges from them and the bag which gems
 * fit, can be raised or can be composed. SetFillSlot and ClearFillSlot write to _listFill; the red
 * point tests for positions and slots read it through AnySlot and InlaidGem, where an unknown
 * position simply answers no. The requests send and return without touching the slots, so what is
 * shown changes when the slots are set or cleared.
 */
#include "features/equipment/GemProxy.h"

#include "config/define/CommonEnum.h"
#include "config/records/GemComposePo.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipPowerVO.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/GemComposeVO.h"
#include "features/equipment/GemFillVO.h"
#include "features/items/ItemProxy.h"
#include "framework/GameFacade.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/messages/Equipment.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

template <class T>
static void SendGemRequest(T record) {
  GameFacade::Send(T::MessageType, std::move(record));
}

GemProxy::GemProxy() : ModelProxy(NAME) { ResetSlots(); }

void GemProxy::Reset() {
  CurGemFill = nullptr;
  ResetSlots();
}

void GemProxy::ResetSlots() {
  _listFill.clear();
  // Position 1 comes first, as GetGemFillVO looks the fills up by counting from 1.
  for (int type = 1; type <= kEquipPositions; ++type) _listFill.emplace_back(New<GemFillVO>(type))->InitSlot();
}

Ptr<GemInfoVO> GemProxy::GetSelectGem() const { return FirstWhere(ListSelectGem, &GemInfoVO::isSelect); }

void GemProxy::UpdateCurrentFillVO() {
  // Looks the fill up again by its position, so the windows show the player's current record even
  // if they held a different object. Without one nothing happens.
  if (CurGemFill) CurGemFill = GetGemFillVO(CurGemFill->type);
}

Ptr<GemFillVO> GemProxy::GetGemFillVO(int type) const { return At1(_listFill, type, nullptr); }

void GemProxy::SetFillSlot(int type, int slot, int gemId) {
  if (const auto fill = GetGemFillVO(type)) fill->SetSlot(slot, gemId);
  UpdateCurrentFillVO();
}

void GemProxy::ClearFillSlot(int type, int slot) {
  if (const auto fill = GetGemFillVO(type)) fill->ClearSlot(slot);
  UpdateCurrentFillVO();
}

int GemProxy::allGemLevel() const {
  int levels = 0;
  for (const auto& fill : _listFill) {
    // FilledSlots passes over slots that aren't open, so their gems don't count.
    for (const auto& slot : fill->FilledSlots()) levels += slot->GemInfo->GetGemLv();
  }
  return levels;
}

std::vector<Ptr<GemSlotVO>> GemProxy::getFillInGemByType(int gemType) const {
  std::vector<Ptr<GemSlotVO>> slots;
  for (const auto& fill : _listFill) {
    for (const auto& slot : fill->FilledSlots()) {
      if (const auto gem = slot->GemInfo->GetGemPo(); gem && gem->gemType == gemType) slots.push_back(slot);
    }
  }
  return slots;
}

int GemProxy::GetGemType(int type) {
  using enum CommonEnum::GemType;
  // Read by position, counting from 1: 3 and 4 take yellow, 8 takes blue.
  static constexpr std::array kColours{Red, Blue, Yellow, Yellow, Green, Red, Green, Blue};
  return IsEquipPosition(type) ? static_cast<int>(At1(kColours, type)) : 0;
}

GemProxy::Gems GemProxy::GetGemInBag(int type) {
  Gems gems;
  if (!IsEquipPosition(type)) return gems;
  const ItemList stacks = ItemProxy::Instance()->getParcelCanUseGemstone(0);
  for (int i = 0; i < std::ssize(*stacks); ++i) {
    const int gemId = stacks.at(i)->itemId;
    // Two stacks of one gem are offered once. The index still counts stacks of other colours,
    // since an offered gem's id is its place in the whole list.
    const bool listed = std::ranges::count(gems, gemId, &GemInfoVO::gemId) > 0;
    if (!listed && Find<NewItemPo>(gemId)->gemType == GetGemType(type)) gems.push_back(New<GemInfoVO>(i, gemId));
  }
  // HaveGemSlotReplace relies on the highest level coming first; equal levels keep the order of
  // the bag.
  std::ranges::stable_sort(gems, std::greater(), &GemInfoVO::GetGemLv);
  return gems;
}

const GemProxy::Recipes& GemProxy::GetListGemComposePo() const {
  using enum CommonEnum::GemType;
  // The table is walked once for each colour to fill the list; later calls return what was kept.
  if (!_listGemComposePo.empty()) return _listGemComposePo;
  for (const auto colour : {Red, Blue, Yellow, Green}) {
    for (const auto row : All<GemComposePo>()) {
      if (row->type == static_cast<int>(colour)) _listGemComposePo.push_back(row);
    }
  }
  return _listGemComposePo;
}

GemProxy::Recipes GemProxy::GetListConditionByType(int gemType) const {
  return Where(GetListGemComposePo(), [=](const auto& row) { return row->type == gemType; });
}

std::vector<int> GemProxy::GetConditionNum(int gemType) const {
  std::vector<int> counts;
  for (const auto& row : GetListConditionByType(gemType)) counts.push_back(GemComposeVO{row->id}.GetCostGemNum());
  return counts;
}

IdNumberVo GemProxy::OldComposeCheck(int composeId, std::vector<IdNumberVo>& ret) const {
  const Recipes rows = GetListConditionByType(Find<GemComposePo>(composeId)->type);
  const int ownItems = rows.empty() ? 0 : GemComposeVO{rows.back()->id}.GetCostItemOwnNum();
  IdNumberVo material;
  int remain = ownItems, need = 1, lack = 0;
  for (auto row = rows.rbegin(); row != rows.rend(); ++row) {
    // Starts at the wanted recipe and walks down, so the rows of a colour must lie in rising
    // order, each taking what the one before it makes. Say the gem takes 3 of level 2, each of
    // those takes 3 of level 1, and the bag has 1 and 10: 3 - 1 = 2 are short, 2 * 3 = 6 of level
    // 1 are needed, and the 10 cover them. `ret` gets 1 of level 2 and 6 of level 1.
    if ((*row)->id > composeId) continue;
    const GemComposeVO recipe{(*row)->id};
    const int required = need * recipe.GetCostGemNum(), owned = recipe.GetCostGemOwnNum();
    need = required - owned;
    const int items = need * recipe.GetCostItemNum();
    lack += std::max(items - remain, 0);
    remain = std::max(remain - std::max(items, 0), 0);
    material.num += items;
    if (material.id == 0) material.id = recipe.GetCostItemId();
    if (need <= 0) {
      ret.push_back({recipe.GetCostGemId(), required});
      if (material.id != 0) ret.push_back({material.id, lack > 0 ? ownItems : material.num});
      return {lack > 0 ? GemShortage::Material : GemShortage::None, lack};
    }
    if (owned > 0) ret.push_back({recipe.GetCostGemId(), owned});
  }
  // The lowest recipe was reached with gems still missing. What was added to `ret` on the way
  // stays there, as a partial plan.
  return {lack > 0 ? GemShortage::Both : GemShortage::Gems, lack};
}

bool GemProxy::IsFeatureOpen() { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ROLE_GEM); }

bool GemProxy::AnySlot(int type, bool (GemSlotVO::*test)() const) const {
  const auto fill = GetGemFillVO(type);
  return fill && IsFeatureOpen() && std::ranges::any_of(ValuesOf(fill->slots), test);
}

// None, too, for a gem that the table lacks.
Ptr<GemInfoVO> GemProxy::InlaidGem(int type, int slot) const {
  const auto fill = GetGemFillVO(type);
  const auto record = fill ? fill->GetSlot(slot) : nullptr;
  return record && record->Gem() ? record->GemInfo : nullptr;
}

bool GemProxy::CanGemUnLock(int type) const { return AnySlot(type, &GemSlotVO::IsUnlock); }

bool GemProxy::CanGemEquip(int type) const { return AnySlot(type, &GemSlotVO::IsEmpty) && !GetGemInBag(type).empty(); }

bool GemProxy::CanGemLvUp(int type) const { return AnySlot(type, &GemSlotVO::IsLevelUp); }

bool GemProxy::CanGemSlotLvUp(int type, int slot) const {
  const auto gem = InlaidGem(type, slot);
  const auto recipe = gem && IsFeatureOpen() ? gem->GetComposePo() : nullptr;
  if (!recipe) return false;
  const auto target = Find<NewItemPo>(recipe->makeItem);
  const int inlaid = gem->GetGemPo()->useValue;
  // Counts in useValue: the inlaid gem brings its own, and stacks of the target's colour add
  // theirs unless one such gem is worth more than the inlaid one. With 9 inlaid and a target of
  // 27, one more 9 and ten of 1 make 9 + 9 + 10 = 28, which is enough. The sum has 64 bits so that
  // a large stack can't overflow it.
  std::int64_t have = inlaid;
  for (const auto& stack : ItemProxy::Instance()->getParcelCanUseGemstone(target->gemType)) {
    const std::int64_t worth = Find<NewItemPo>(stack->itemId)->useValue;
    if (worth > inlaid) continue;
    have += worth * stack->num;
    if (have >= target->useValue) return true;
  }
  return false;
}

bool GemProxy::HaveGemReplace(int type) const { return AnySlot(type, &GemSlotVO::IsReplace); }

bool GemProxy::HaveGemSlotReplace(int type, int slot) const {
  const auto gem = InlaidGem(type, slot);
  if (!gem || !IsFeatureOpen()) return false;
  const Gems offered = GetGemInBag(type);
  // An equal level is no reason to replace.
  return !offered.empty() && offered.front()->GetGemLv() > gem->GetGemLv();
}

bool GemProxy::TypeHaveRed(int type) const {
  return CanGemUnLock(type) || CanGemEquip(type) || CanGemLvUp(type) || HaveGemReplace(type);
}

bool GemProxy::CanGemCompose() const {
  return std::ranges::any_of(GetListGemComposePo(),
                             [](const auto& row) { return GemComposeVO{row->id}.IsCostEnoughNumber() >= 1; });
}

void GemProxy::InlayChosenGem(const GemSlotVO& slot) const {
  const auto gem = GetSelectGem();
  if (!gem) return Tip(40200010);
  // The old gem must be out before the new one can go in, so the unload is sent first; its answer
  // is not awaited.
  if (!slot.IsEmpty()) RequestGemUnFill(slot.type, slot.slotId);
  RequestGemFill(slot.type, slot.slotId, gem->gemId);
}

void GemProxy::RequestGemFill(int type, int slot, int gemId) {
  SendGemRequest(msg::C2SGemToSlot{.slotPos = type, .gemPos = slot, .gemItemId = gemId});
}

void GemProxy::RequestGemUnFill(int type, int slot) {
  SendGemRequest(msg::C2SGemUnload{.slotId = type, .gemPos = slot});
}

void GemProxy::RequestGemCompose(int type, int slot) {
  SendGemRequest(msg::C2SGemCompose{.slotPos = type, .gemPos = slot});
}

void GemProxy::SendComposeGem(const GemComposeVO& vo) {
  // Must come before the next test, which reads the recipe's row.
  if (!vo.GetComposePo()) return Tip(21800207);
  if (vo.IsCostEnoughNumber() < 1) return Tip(19911000);
  // Names the gem that is spent, not the one that is made. RequestGemCompose sends the same
  // message with a position and slot instead.
  SendGemRequest(msg::C2SGemCompose{.gemItemId = vo.GetCostGemId()});
}

void GemProxy::SendGemUnlock(int type, int slot) {
  Request(ProtocolIn::CMD_GEM_IDX_UNLOCK, static_cast<std::uint8_t>(type), static_cast<std::uint8_t>(slot));
}

void GemProxy::ResponseGemCompose(int result) {
  constexpr int kComposed = 1;
  // Other results are dropped without a tip.
  if (result != kComposed) return;
  Tip(19911001);
  SendNotification(NotificationConstant::SLOT_STATE_CHANGE);
}

}  // namespace G
