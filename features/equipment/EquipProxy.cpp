/*
 * Keeps the enhancement level of each position and decides whether equipment can be enhanced or
 * built. The tables by level are read through LevelColumn, which picks a column by position.
 * FirstLacking compares a cost with the parcel and serves both the red points and the requests, so
 * the two agree on what is affordable. A request does not raise a level itself: that is left to
 * SetEquipPowerVO. Init subscribes to the replies and ends with Reset, which builds the list of
 * levels that the lookups need.
 */
#include "features/equipment/EquipProxy.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/EquipBuildPo.h"
#include "config/records/EquipPowerPo.h"
#include "config/records/NewItemPo.h"
#include "engine/scene/Clock.h"
#include "features/equipment/GemProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Equipment.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/PopTips.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"

namespace G {

void EquipProxy::Init() {
  On(&EquipProxy::OnGemToSlot);
  On(&EquipProxy::OnGemCompose);
  On(&EquipProxy::OnGemUnload);
  On(&EquipProxy::ResponseGroupInfo);
  On(&EquipProxy::ResponseUpgradePart);
  On(&EquipProxy::ResponseDetachPart);
  DataModelManager::RegisterDataModel(this);
  Reset();
}

void EquipProxy::Reset() {
  _listEquipPower.clear();
  // Added in order of position, because GetEquipPowerVO finds them by their place in the list. The
  // objects are new, so a pointer kept from before a reset no longer follows the levels.
  for (int type = 1; type <= kEquipPositions; ++type) _listEquipPower.push_back(New<EquipPowerVO>(type));
  tempEquipPower.clear();
  oldItemVo.clear();
  CurRefineType = 0;
  CurWashVO = nullptr;
  qualityUpIdx = levelUpIdx = kFirstShown;
  ResetGroups();
}

void EquipProxy::OnGemCompose(const msg::S2CGemCompose& reply) { GemProxy::ResponseGemCompose(reply.result); }

Ptr<ItemVO> EquipProxy::GetEquipInUse(int type) { return ItemProxy::Instance()->getRoleEquipByType(type); }

bool EquipProxy::CheckEquipInUse(int type, bool isShowPopTips) {
  if (GetEquipInUse(type)) return true;
  if (isShowPopTips) Tip(19911002);
  return false;
}

int EquipProxy::GetEquipQualityInUse(int type) {
  const auto worn = GetEquipInUse(type);
  const auto po = worn ? Find<NewItemPo>(worn->itemId) : nullptr;
  // 0 stands for an empty position as well as for an item without a record.
  return po ? po->quality : 0;
}

bool EquipProxy::IsMyEquip(const Ptr<ItemVO>& item) {
  const auto worn = GetEquipInUse(item->subType);
  // The index is compared and not the itemId, so another piece of the same kind is not taken for
  // the worn one.
  return worn && worn->index == item->index;
}

// Positions count from 1, and one outside the list gives null, which SetEquipPowerVO relies on to
// ignore it.
Ptr<EquipPowerVO> EquipProxy::GetEquipPowerVO(int type) const { return At1(_listEquipPower, type, nullptr); }

void EquipProxy::SetEquipPowerVO(int type, int lv) {
  if (const auto power = GetEquipPowerVO(type)) power->lv = lv;
}

Cell EquipProxy::LevelColumn(std::span<Cell EquipPowerPo::*const> columns, int type, int lv) {
  const auto row = Find<EquipPowerPo>(lv);
  // The columns are pointers to members, in order of position: for GetCost, type 3 and level 5
  // read costItem3 of row 5. A level without a row or an invalid position gives an empty cell.
  return row && IsEquipPosition(type) ? (*row).*At1(columns, type) : Cell("");
}

Cell EquipProxy::GetCost(int type, int lv) {
  using P = EquipPowerPo;
  static constexpr std::array kColumns{&P::costItem1, &P::costItem2, &P::costItem3, &P::costItem4,
                                       &P::costItem5, &P::costItem6, &P::costItem7, &P::costItem8};
  return LevelColumn(kColumns, type, lv);
}

Cell EquipProxy::GetAttr(int type, int lv) {
  using P = EquipPowerPo;
  static constexpr std::array kColumns{&P::awakeAtb1, &P::awakeAtb2, &P::awakeAtb3, &P::awakeAtb4,
                                       &P::awakeAtb5, &P::awakeAtb6, &P::awakeAtb7, &P::awakeAtb8};
  return LevelColumn(kColumns, type, lv);
}

Cell EquipProxy::GetExtra(int type, int lv) {
  using P = EquipPowerPo;
  static constexpr std::array kColumns{&P::attributeReward1, &P::attributeReward2, &P::attributeReward3,
                                       &P::attributeReward4, &P::attributeReward5, &P::attributeReward6,
                                       &P::attributeReward7, &P::attributeReward8};
  return LevelColumn(kColumns, type, lv);
}

bool EquipProxy::HaveExtra(int type) {
  using enum CommonEnum::EquipmentSubType;
  const auto position = static_cast<CommonEnum::EquipmentSubType>(type);
  return position == arms || position == Ring || position == Waist || position == Necklace;
}

void EquipProxy::SetStageList(int type, std::vector<EquipPowerVO>& list) {
  list.clear();
  if (!HaveExtra(type)) return;
  for (const auto row : All<EquipPowerPo>()) {
    const EquipPowerVO stage{type, row->id};
    // Keeps the levels at which the extra reward grows: rewards 0, 0, 5, 5 and 8 at levels 0 to 4
    // leave levels 2 and 4. The comparison with the last kept stage needs the rows in ascending
    // order of level.
    if (stage.GetExtra() > (list.empty() ? 0 : list.back().GetExtra())) list.push_back(stage);
  }
}

std::optional<int> EquipProxy::FirstLacking(Cell cost) {
  for (const auto& [id, count] : ReadEntries<IdNumberVo>(cost)) {
    // The order of the entries decides which shortage is reported. A cost without entries lacks
    // nothing, so callers have to test the highest level themselves.
    if (ItemProxy::Instance()->GetParcelItemNumByID(id) < count) return id;
  }
  return {};
}

bool EquipProxy::HaveEquipPower(int type) const {
  const auto power = GetEquipPowerVO(type);
  // The role's level caps enhancement too: at role level 40 with a table up to 100, a position
  // stops at 40. The null test comes first because the later ones read the level.
  return power && GetEquipInUse(type) && power->lv < std::min(MyRole().level, EquipPowerVO::GetMaxLv()) &&
         !FirstLacking(power->GetCostItem());
}

void EquipProxy::RequestPower(int type) const {
  if (!CheckEquipInUse(type, true)) return;
  const auto power = GetEquipPowerVO(type);
  // The role's level is tested before the table's end, so its tip wins when both limits are
  // reached.
  if (power->lv >= MyRole().level) return Tip(19911331);
  if (power->lv >= EquipPowerVO::GetMaxLv()) return Tip(19911330);
  const auto lacking = FirstLacking(power->GetCostItem());
  // Lacking copper opens a window, and any other item gives a tip. An empty result equals no item
  // id, so it passes both tests and the request is sent.
  if (lacking == ResourcePointType::COPPER) return SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW);
  if (lacking) return Tip(19911003);
  // Type 0 is the single request, while RequestAutoPower sends 1.
  Send(msg::C2SEquipSlotEnhance{.type = 0, .pos = type});
}

void EquipProxy::RequestAutoPower(int type) {
  constexpr float kPause = 3;
  const auto vip = VipProxy::Instance();
  if (!vip || !vip->VipDetect(VipSVO::Function::OneKeyStrength, true)) return;
  // After a request at second 10, a click at 13 is still refused, as 3 <= 3, and a later one goes
  // through. A refused click does not prolong the wait, because the time is noted after sending.
  if (Clock::Time() - click1KeyTime <= kPause) return Tip(21800119);
  Send(msg::C2SEquipSlotEnhance{.type = 1, .pos = type});
  click1KeyTime = Clock::Time();
}

std::vector<Row<EquipBuildPo>> EquipProxy::GetBuildPos() {
  std::vector<Row<EquipBuildPo>> recipes;
  for (const auto row : All<EquipBuildPo>()) {
    // Career 0 marks a recipe for every clan.
    if (row->career == 0 || row->career == MyRole().clan) recipes.push_back(row);
  }
  // Ordered by position and then by level, so GetBuildPosByType gets its recipes with rising
  // levels. Rows equal in both keep their order in the table.
  std::ranges::stable_sort(recipes, {}, [](const auto& row) { return std::pair(row->equipType, row->lv); });
  return recipes;
}

std::vector<Row<EquipBuildPo>> EquipProxy::GetBuildPosByType(int type) {
  return Where(GetBuildPos(), [=](const auto& row) { return row->equipType == type; });
}

bool EquipProxy::CanEquipMade(Row<EquipBuildPo> recipe) {
  // A worn piece above the common qualities rules the recipe out, even when the materials are
  // there.
  return GetEquipQualityInUse(recipe->equipType) <= kBestCommonQuality && !FirstLacking(recipe->costItem);
}

bool EquipProxy::CanEquipMade() {
  return std::ranges::any_of(GetBuildPos(), [](const auto& recipe) { return CanEquipMade(recipe); });
}

void EquipProxy::UpdateRedPoint() {
  using Red = RedPointType;
  // Refreshes the marks of all these pages without asking what has changed. The overload with an
  // item id filters first, to spare this work for items that are no material here.
  RedPointMgr::CheckRefPoint(Red::EQUIP_POWER);
  RedPointMgr::UpdatePoint(Red::EQUIP_MADE);
  for (const int parent :
       {Red::EQUIP_REFINE, Red::EQUIP_WASH, Red::EQUIP_GEM, Red::EQUIP_QUALITYUP, Red::EQUIP_LEVELUP}) {
    RedPointMgr::CheckRefPoint(parent);
  }
  RedPointMgr::UpdatePoint(Red::EQUIP_WUXUESUIT);
  UpdateGroupRedPoint();
}

void EquipProxy::UpdateRedPoint(int itemId) {
  using enum CommonEnum::PropSubType;
  static constexpr std::array kMaterials{
      StrengtheningStone, Randomstrengtheningstone, Resources, Consumables, gemstone, Make, Other, Universalbag,
      GemMeterial};
  const auto po = Find<NewItemPo>(itemId);
  // An item without a record refreshes nothing.
  if (po && std::ranges::count(kMaterials, static_cast<CommonEnum::PropSubType>(po->subType)) > 0) UpdateRedPoint();
}

}  // namespace G
