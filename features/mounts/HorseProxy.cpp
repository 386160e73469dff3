/*
 * Keeps the client's record of the player's mounts and sends the requests to ride them, activate
 * them and raise their stars. The collection is built once from the config tables, on the first
 * dress list or the first look-up by resource id, and later lists update its entries in place.
 * Activation and star requests change nothing locally; the new state arrives with a dress list,
 * which also tells the views and refreshes the red points. Reset empties the collection, so the
 * next use builds it again.
 */
#include "features/mounts/HorseProxy.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/define/DressType.h"
#include "config/records/DressPo.h"
#include "config/records/MountsStarPo.h"
#include "config/records/NewItemPo.h"
#include "features/appearance/DressViewProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/messages/Appearance.h"
#include "net/messages/Mounts.h"
#include "net/wire/ProtocolIn.h"
#include "ui/Widgets.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneFunction.h"

namespace G {

void HorseProxy::Init() {
  On(&HorseProxy::ResponseS2CDressList);
  On(&HorseProxy::ResponseS2CMountHorseManship);
  On(&HorseProxy::ResponseS2CMountHorsemanshipUp);
  On(&HorseProxy::ResponseS2CMountMaster);
  On(&HorseProxy::ResponseS2CMountMasterUp);
  On(&HorseProxy::ResponseS2CMountHorse);
  DataModelManager::RegisterDataModel(this);
}

void HorseProxy::Reset() {
  inHorseRoom = IsLastPageGrade = false;
  _lastHorseId = selectedHorse_ = selectedGrade_ = GradeExp = SelectCost = 0;
  // Grade levels count from 1, so this one is not zeroed with the others. The star index stays
  // too, as it comes from a config table and not from the player.
  HorseGradeLevel = 1;
  horses_.clear();
  grades_.clear();
  _horseSkill = {};
  _listMaster = FreshMasteries();
}

void HorseProxy::Refuse(const char* text) { PopTips::ShowPopTips(KLocalization::GetLocalString(text).Text()); }

// Without a hero the answer is no. isTip governs only the tip about a scene that forbids mounts,
// not the later checks for disguise and battle.
bool HorseProxy::IsHorse(bool isTip) {
  if (!SceneController::CurrentHero()) return false;
  if (SceneController::curScenePo && SceneForbids(SceneFunction::Mounts)) {
    if (isTip) Tip(21800133);
    return false;
  }
  return !NewTaskProxy::Instance()->IsCamouflageState(true) && !BattleProxy::inBattle();
}

void HorseProxy::RequestGetOn(int horseId) {
  if (IsHorse(true)) RequestGetOn1(horseId);
}

void HorseProxy::RequestGetOn1(int horseId) { Request(ProtocolIn::CMD_MAP_MOUNT, horseId); }

// A graded mount goes through the IsHorse check and may be refused with a tip, while a collected
// one is requested directly. An id that is neither does nothing.
void HorseProxy::OnUnlockNewHorse(int dressId) {
  if (FirstWhere(ListHorseGradeSelect(), [dressId](const auto& grade) { return grade->dressId == dressId; })) {
    RequestGetOn(dressId);
  } else if (GetHorseById(dressId)) {
    RequestGetOn1(dressId);
  }
}

void HorseProxy::InitHorse() {
  if (!horses_.empty()) return;
  for (const auto row : All<MountsStarPo>()) {
    const auto dress = Find<DressPo>(row->mountsId);
    const bool collectable = dress && dress->type == DressType::kMount && !dress->unlockCondition3.Empty();
    // The stars' table can hold several rows for one mount, one for each star level. The look-up
    // keeps the first, so three rows of a mount still give one entry.
    if (collectable && !GetHorseById(dress->id)) horses_.push_back(New<HorseVO>(dress->id));
  }
}

// Those that can be activated, the active ones, then the rest from the most ordinary on.
HorseProxy::Horses HorseProxy::GetListHorse() const {
  std::map<std::tuple<int, int, int>, Ptr<HorseVO>> sorted;
  for (const auto& horse : horses_) {
    const int group = horse->isActive ? 1 : horse->CanUnlock() ? 0 : 2, quality = horse->GetPo()->quality;
    // The map sorts by group, then quality, then id. Negating the quality puts the best first in
    // the first two groups: 4 becomes -4 and comes before -2, while in the last group 2 comes
    // before 4. The id breaks ties and keeps mounts of equal rank from overwriting each other.
    sorted[{group, group == 2 ? quality : -quality, horse->horseId}] = horse;
  }
  return ValuesOf(sorted);
}

Ptr<HorseVO> HorseProxy::GetHorseById(int horseId) const {
  return FirstWhere(horses_, [horseId](const auto& horse) { return horse->horseId == horseId; });
}

Ptr<HorseVO> HorseProxy::GetHorseByResourceId(int resourceId) {
  // Building the collection here lets the look-up work before the server has sent a list;
  // GetHorseById has no such step.
  InitHorse();
  return FirstWhere(horses_, [resourceId](const auto& horse) { return horse->GetPo()->resourceId == resourceId; });
}

Ptr<HorseVO> HorseProxy::GetMyHorse() {
  const auto hero = SceneController::CurrentHero();
  return hero ? GetHorseByResourceId(hero->characterVo->horseResourceId) : nullptr;
}

Ptr<HorseVO> HorseProxy::GetMyHorseSkin() {
  const auto hero = SceneController::CurrentHero();
  return hero ? GetHorseByResourceId(hero->characterVo->horseSkinResourcesId) : nullptr;
}

Ptr<HorseVO> HorseProxy::GetMyHorseOrSkin() {
  const auto hero = SceneController::CurrentHero();
  // A skin id below 1 means that no skin is worn. A skin that the collection lacks gives none and
  // does not fall back to the mount.
  return hero && hero->characterVo->horseSkinResourcesId >= 1 ? GetMyHorseSkin() : GetMyHorse();
}

void HorseProxy::SetDefaultSelect() { SetSelect(horses_.empty() ? 0 : GetListHorse().front()->horseId); }

void HorseProxy::SetActiveState(int id, int lockState) {
  if (const auto horse = GetHorseById(id)) horse->isActive = lockState > 0;
}

int HorseProxy::GetRankLimit() const { return SumOverActive(&DressPo::horsemanshipLimit); }

int HorseProxy::GetMasterLvLimit() const { return SumOverActive(&DressPo::mountMasterLimit); }

// The caller picks the column to add up. Active mounts with limits 10 and 20 give 30, and an
// inactive one with 50 adds nothing.
int HorseProxy::SumOverActive(int DressPo::*column) const {
  int sum = 0;
  for (const auto& horse : horses_) sum += horse->isActive ? *horse->GetPo().*column : 0;
  return sum;
}

void HorseProxy::GetHorseInfo() { Request(ProtocolIn::CMD_DRESS_CURRENT_INFO); }

void HorseProxy::RequestActivate(int horseId) const {
  constexpr int kCollectionTab = 1, kForGood = 3;
  const auto horse = GetHorseById(horseId);
  if (!horse) return DebugUtil::log("坐骑未找到", DebugUtil::ERROR);
  // A mount that is already active needs no request, so its page in the collection is opened
  // instead.
  if (horse->isActive) {
    return Facade::SendNotification(NotificationConstant::SHOW_HORSE_VIEW, kCollectionTab, std::to_string(horseId));
  }
  if (!horse->CanUnlock()) return Refuse("激活材料未满足");
  Request(ProtocolIn::CMD_DRESS_UNLOCK_ONE, horseId, kForGood);
}

void HorseProxy::RequestActivateByItemId(int itemId) const {
  for (const auto& horse : horses_) {
    // The loop goes on after a match, so each mount that costs this item gets its own try.
    if (horse->GetCost().id == itemId) RequestActivate(horse->horseId);
  }
}

void HorseProxy::FirstHorseCheck(int itemId) const {
  const auto item = Find<NewItemPo>(itemId);
  if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_HORSESELECT)) return;
  if (!item || item->subType != CommonEnum::PropSubType::FashionMaterial) return;
  // One active mount is enough to stop this, which limits the automatic request to a player who
  // has none.
  if (std::ranges::any_of(horses_, [](const auto& horse) { return horse->isActive; })) return;
  const auto wanting = Where(horses_, [itemId](const auto& horse) { return horse->GetCost().id == itemId; });
  // When several mounts cost this item, the last in table order is taken and a single request goes
  // out.
  if (!wanting.empty()) RequestActivate(wanting.back()->horseId);
}

// The mount must be in the collection, because its cost is read straight from the entry.
void HorseProxy::RequestHorseStar(int dress) const {
  if (!ResourcePointProxy::IsItemEnough(GetHorseById(dress)->GetStarCost(), false)) {
    return PopTips::ShowPopTips("材料不足");
  }
  Send(msg::C2SDressUpStar{.dressId = dress});
}

void HorseProxy::ResponseS2CDressList(const msg::S2CDressList& dresses) {
  // The entries must exist before the loop below, which only updates mounts it can find and adds
  // none.
  InitHorse();
  std::vector<Ptr<DressVO>> rides;
  for (const auto& dress : dresses.list) {
    const auto row = Find<DressPo>(dress.dressId);
    if (!row || row->type != DressType::kMount) continue;
    rides.push_back(New<DressVO>(dress.dressId, dress.onState, dress.lockState, dress.endSec, dress.star));
    // Assigning into the object rather than replacing it lets holders of the same pointer see the
    // new state. Mounts that the list leaves out keep theirs.
    if (const auto horse = GetHorseById(row->id)) *horse = {row->id, dress.lockState > 0, dress.star};
  }
  if (const auto owned = Facade::Proxy<DressViewProxy>()) owned->putData(rides, dresses.isClear);
  Facade::SendNotification(NotificationConstant::HORSE_SELECT_UPDATE);
  UpdateRedPoint();
}

void HorseProxy::ResponseS2CMountHorse(const msg::S2CMountHorse& last) {
  _lastHorseId = last.horseId;
  UpdateRedPoint();
}

bool HorseProxy::CanHorseActive() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_HORSESELECT) &&
         std::ranges::any_of(horses_, [](const auto& horse) { return !horse->isActive && horse->CanUnlock(); });
}

void HorseProxy::UpdateRedPoint() {
  using P = RedPointType;
  for (const int point : {P::HORSE_LEVELUP, P::HORSE_SELECT, P::HORSE_SKILL, P::HORSE_MASTER, P::HORSE_HANDBOOK}) {
    RedPointMgr::UpdatePoint(point);
  }
}

// Refreshes the points only for items of the four kinds listed, which spares the work for the
// rest. An unknown item id is ignored.
void HorseProxy::UpdateRedPoint(int itemId) {
  using enum CommonEnum::PropSubType;
  constexpr std::array kConsumed{FashionMaterial, Consumables, Horse, HorseUp};
  const auto item = Find<NewItemPo>(itemId);
  if (item && std::ranges::count(kConsumed, static_cast<CommonEnum::PropSubType>(item->subType)) > 0) UpdateRedPoint();
}

}  // namespace G
