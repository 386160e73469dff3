// What grows with the worn piece, not with its position: entries, stars, quality and tier.
#include "config/helpers/StringUtil.h"
#include "config/records/EquipBasicPo.h"
#include "config/records/EquipEntryPo.h"
#include "engine/scene/Clock.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipRefineVO.h"
#include "features/equipment/EquipUpVO.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

// `idx` counts from 0 and `At1` from 1, hence the step of one.
EquipmentAttributeVO EquipProxy::EntryAt(const ItemVO::Attributes& entries, int idx) {
  return At1(entries, idx + 1, EquipmentAttributeVO());
}

// Key 0 marks an empty place, which has no row to read and ranks as quality 0.
int EquipProxy::EntryQuality(const EquipmentAttributeVO& entry) {
  return entry.attrKey == 0 ? 0 : Find<EquipEntryPo>(entry.attrKey)->quality;
}

// True also means that something is worn, since an empty position has quality 0. Callers rely on
// this when they use the worn piece without a check of their own.
bool EquipProxy::CanGrowEntries(int type) {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ROLE_REFINE) &&
         GetEquipQualityInUse(type) > kBestCommonQuality;
}

int EquipProxy::GetRefineLvByType(int type) {
  const auto worn = GetEquipInUse(type);
  return worn ? worn->refineLv : 0;
}

int EquipProxy::GetOldEntryValue(int index, int idx) const {
  const auto old = oldItemVo.find(index);
  return old == oldItemVo.end() ? 0 : EntryAt(old->second->equipEntryList, idx).attrValue;
}

// `maxNum` lists the caps by tier, starting with tier 0: "10|20|30" gives 20 for tier 1. A tier
// beyond the list gives 0, which IsMaxLv takes as reached. The entry must not be an empty one,
// because its row is read.
int EquipProxy::EntryCap(const EquipmentAttributeVO& entry, int tier) {
  return At1(text::Ints(Find<EquipEntryPo>(entry.attrKey)->maxNum, '|', text::Bad::Zero), tier + 1, 0);
}

// Empty places count as full, so a piece without entries is at its maximum too. The caps follow
// the tier of the piece, and one entry below its cap is enough for false.
bool EquipProxy::IsMaxLv(const Ptr<ItemVO>& item) {
  return std::ranges::all_of(item->equipEntryList, [&](const EquipmentAttributeVO& entry) {
    return entry.attrKey == 0 || entry.attrValue >= EntryCap(entry, Find<EquipBasicPo>(item->itemId)->lv);
  });
}

EquipProxy::Amounts EquipProxy::GetRefineCost(int itemId) {
  return StringUtil::BuildIdNumberVoList(Find<EquipBasicPo>(itemId)->costItem2);
}

bool EquipProxy::RefineCostEnough(int itemId, bool isShowNeedTips) {
  return ResourcePointProxy::IsItemEnough(GetRefineCost(itemId), isShowNeedTips);
}

bool EquipProxy::CanEquipRefine(int type) const {
  if (!CanGrowEntries(type)) return false;
  const auto worn = GetEquipInUse(type);
  // A possible wash counts as well, so this can be true for a piece whose entries are all at their
  // caps.
  return CanEquipWash(type) || (!IsMaxLv(worn) && RefineCostEnough(worn->itemId, false));
}

bool EquipProxy::CheckRefine() const {
  if (!CheckEquipInUse(CurRefineType, true) || GetEquipQualityInUse(CurRefineType) <= kBestCommonQuality) return false;
  const auto worn = GetEquipInUse(CurRefineType);
  const bool atCap = IsMaxLv(worn);
  // The cost is looked at only below the cap, so a full piece brings no tip about missing
  // materials.
  if (!atCap && RefineCostEnough(worn->itemId, true)) return true;
  Tip(atCap ? 19911005 : 19911006);
  return false;
}

bool EquipProxy::RequestRefine() {
  constexpr float kPause = 0.2f;
  // Waiting for a reply or for the pause to end is no refusal, so a caller that repeats the
  // request isn't told to stop.
  if (refining || Clock::Time() < nextRefineTime_) return true;
  if (!CheckRefine()) return false;
  // Both locks are set before sending. A request at 10.0 seconds holds back the next until 10.2,
  // even if the reply comes sooner. CheckRefine has already made sure that a piece is worn.
  nextRefineTime_ = Clock::Time() + kPause;
  refining.Begin();
  ItemMessageProxy::SendEquipUp(GetEquipInUse(CurRefineType)->index, EquipUpType::Refine, 0);
  return true;
}

// Reads the whole table on the first call and keeps the result; 0 stands for not yet read.
int EquipProxy::MaxQuality() const {
  if (maxQuality != 0) return maxQuality;
  for (const auto row : All<EquipEntryPo>()) maxQuality = std::max(maxQuality, row->quality);
  return maxQuality;
}

int EquipProxy::IsUpForTempEntryQuality(const EquipWashVO& wash, int idx) {
  const auto washed = EntryAt(wash.itemVo->equipEntryTempList, idx);
  if (washed.attrKey == 0) return -1;
  // Only the direction counts: quality 5 over 3 gives 1, not 2. An empty place ranks as 0, so a
  // washed entry of any positive quality beats it.
  return std::clamp(EntryQuality(washed) - EntryQuality(EntryAt(wash.itemVo->equipEntryList, idx)), -1, 1);
}

std::optional<ItemVO::Attributes> EquipProxy::GetListWash(int type) {
  const auto worn = GetEquipInUse(type);
  if (!worn) return {};
  return worn->equipmentClearAttrList;
}

EquipProxy::Amounts EquipProxy::GetWashCost(int itemId) {
  return StringUtil::BuildIdNumberVoList(Find<EquipBasicPo>(itemId)->costItem1);
}

bool EquipProxy::WashCostEnough(int itemId, bool isShowNeedTips) {
  return ResourcePointProxy::IsItemEnough(GetWashCost(itemId), isShowNeedTips);
}

bool EquipProxy::CanEntryWash(int type, const EquipmentAttributeVO& entry) const {
  // CanGrowEntries has to stay first, because the cost check reads the worn piece. An entry of the
  // highest quality has nothing to gain from washing.
  return CanGrowEntries(type) && entry.attrKey != 0 && EntryQuality(entry) < MaxQuality() &&
         WashCostEnough(GetEquipInUse(type)->itemId, false);
}

bool EquipProxy::CanEquipWash(int type) const {
  const auto worn = GetEquipInUse(type);
  return worn &&
         std::ranges::any_of(worn->equipEntryList, [&](const auto& entry) { return CanEntryWash(type, entry); });
}

EquipProxy::Amounts EquipProxy::GetQualityUpCostItem(const Ptr<ItemVO>& item) {
  if (!item) return std::vector<Ptr<IdNumberVo>>();
  const auto row = Find<EquipBasicPo>(item->itemId);
  // A piece with 0 stars pays `ascent1` and one with 2 pays `ascent3`. At 3 stars the step raises
  // the quality and costs `upCost1`.
  const std::array byStar{row->ascent1, row->ascent2, row->ascent3, row->upCost1};
  return StringUtil::BuildIdNumberVoList(At1(byStar, item->star + 1, Cell()));
}

bool EquipProxy::QualityUpCostEnough(const Ptr<ItemVO>& item) {
  return ResourcePointProxy::IsItemEnough(GetQualityUpCostItem(item), false);
}

bool EquipProxy::CanQualityUp(int type) {
  const EquipUpVO step{EquipUpVO::kQuality, type, GetEquipInUse(type)};
  // IsMax is true without a piece, so an empty cost list isn't mistaken for a step that can be
  // paid.
  return !step.IsMax() && QualityUpCostEnough(step.itemVo);
}

EquipProxy::Amounts EquipProxy::GetLevelUpCostItem(const Ptr<ItemVO>& item) {
  return StringUtil::BuildIdNumberVoList(item ? Find<EquipBasicPo>(item->itemId)->upCost2 : Cell());
}

bool EquipProxy::LevelUpCostEnough(const Ptr<ItemVO>& item) {
  return ResourcePointProxy::IsItemEnough(GetLevelUpCostItem(item), false);
}

bool EquipProxy::CanLevelUp(int type) {
  const EquipUpVO step{EquipUpVO::kLevel, type, GetEquipInUse(type)};
  // The order matters: CanWearNew reads the row of the next piece, which exists only when IsMax is
  // false.
  return !step.IsMax() && step.CanWearNew() && LevelUpCostEnough(step.itemVo);
}

}  // namespace G
