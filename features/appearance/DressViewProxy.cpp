/*
 * Keeps the player's dresses in dataList, answers look-ups on them, sends requests and weighs
 * costs. Data comes in through putData and the worn flags through SetWorn; Wear then copies the
 * resource ids of worn dresses into dressNow, and checkUnlockInfo also writes dress ids to the
 * hero. The requests for dresses change nothing locally, so the list moves only when the server's
 * messages are handled. The cost checks parse their Cell anew on each call and keep no state.
 */
#include "features/appearance/DressViewProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/TreasurePointPo.h"
#include "features/appearance/OwnNotes.h"
#include "features/equipment/GemProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void DressViewProxy::Reset() {
  clickHorse = isChooseOnHorse = false;
  dataList.clear();
}

DressViewProxy::Dresses DressViewProxy::getDressList(int id) const {
  const auto dress = getDressByID(id);
  // The group comes from getDataByType, so a dress whose isOpen is 1 is absent even from its own
  // result.
  return dress && dress->po ? ValueOr(getDataByType(dress->po->type), dress->po->groupid) : Dresses();
}

std::map<int, DressViewProxy::Dresses> DressViewProxy::getDataByType(int type) const {
  std::map<int, Dresses> groups;
  for (const auto& dress : dataList) {
    // Rows with isOpen 1 are left out. Groups come in ascending groupid, and inside a group the
    // order of dataList holds.
    if (dress->po && dress->po->type == type && dress->po->isOpen != 1) groups[dress->po->groupid].push_back(dress);
  }
  return groups;
}

Ptr<DressVO> DressViewProxy::getDressByID(int id) const {
  return FirstWhere(dataList, [id](const auto& dress) { return dress->dressId == id; });
}

Ptr<DressVO> DressViewProxy::getDressVoByType(int type) const {
  return FirstWhere(
      dataList, [type](const auto& dress) { return dress->po && dress->po->type == type && dress->dressState > 0; });
}

Row<DressPo> DressViewProxy::getDressPoByResourceId(int resId) const {
  // Searches owned dresses only, unlike getHorseResourceId, which goes to the table.
  const auto found =
      FirstWhere(dataList, [=](const auto& dress) { return dress->po && dress->po->resourceId == resId; });
  return found ? found->po : nullptr;
}

bool DressViewProxy::checkOpenDress(int id) const {
  const auto dress = getDressByID(id);
  return dress && dress->dressLockState > 0;
}

int DressViewProxy::getHorse() {
  const auto hero = SceneController::CurrentHero();
  return hero ? hero->characterVo->horseDressId : 0;
}

int DressViewProxy::getHorseResourceId() {
  const auto dress = Find<DressPo>(getHorse());
  return dress ? dress->resourceId : 0;
}

void DressViewProxy::putData(const Dresses& dresses, bool isClear) {
  if (isClear) dataList.clear();
  for (const auto& dress : dresses) {
    dress->po = Find<DressPo>(dress->dressId);
    // An id already held is overwritten in place, so it keeps its position in the list and no id
    // appears twice. Of two entries with one id in the same batch, the later wins.
    if (const auto old = getDressByID(dress->dressId)) {
      *old = *dress;
    } else {
      dataList.push_back(dress);
    }
    if (!dress->po) continue;
    if (dress->dressState > 0) Wear(*dress->po);
    // Being unlocked is enough here, while checkUnlockInfo notes a mount only when it is worn.
    if (dress->dressLockState > 0 && dress->po->type == DressType::kMount) NoteMountOwned();
  }
}

void DressViewProxy::SetWorn(int id, bool worn) {
  // Stores 1 or 0, which suits the tests for dressState above 0.
  if (const auto dress = getDressByID(id)) dress->dressState = worn;
}

void DressViewProxy::dressOn(int idOn, int idOff) {
  SetWorn(idOn, true);
  SetWorn(idOff, false);
}

void DressViewProxy::checkUnlockInfo() {
  const auto hero = SceneController::CurrentHero();
  for (const auto& dress : dataList) {
    if (dress->dressState <= 0 || !dress->po) continue;
    Wear(*dress->po);
    const int type = dress->po->type;
    if (type == DressType::kMount) NoteMountOwned();
    // Without a hero, dressNow and the mount's unlocking are still brought up to date.
    if (!hero) continue;
    if (type == DressType::kFashion) hero->characterVo->bodyDressId = dress->dressId;
    if (type == DressType::kWings) hero->characterVo->wingDressId = dress->dressId;
    if (type == DressType::kWeapon) hero->characterVo->weaponDressId = dress->dressId;
  }
}

// One type sets one field and leaves the others alone; when two dresses of a type are worn, the
// last one passed in stays.
void DressViewProxy::Wear(const DressPo& dress) {
  if (dress.type == DressType::kFashion) dressNow.modelAvatar = dress.resourceId;
  if (dress.type == DressType::kMount) dressNow.horseId = dress.resourceId;
  if (dress.type == DressType::kWings) dressNow.wingAvatar = dress.resourceId;
  if (dress.type == DressType::kWeapon) dressNow.weaponAvatar = dress.resourceId;
}

void DressViewProxy::NoteMountOwned() {
  SystemOpenProxy::Instance()->saveSystemOpenStateByType(SystemOpenTriggerType::GET_HORSE);
}

void DressViewProxy::LevelUpTreasurePoint() {
  Request(ProtocolIn::CMD_DRESS_TREASURE_POINT_LEVEL_UP);
  // The request has gone out already, even at the top level. Below it, the local level rises
  // without waiting for the reply, and updateTreasurePoint later overwrites it with the server's
  // number.
  if (!Find<TreasurePointPo>(treasurePoint.level + 1)) return;
  ++treasurePoint.level;
  SendNotification(NotificationConstant::TREASURE_POINT_LEVEL_UP);
}

void DressViewProxy::unlockDress(int dressId, int term) { Request(ProtocolIn::CMD_DRESS_UNLOCK_ONE, dressId, term); }

void DressViewProxy::reFeeDress(int dressId, int term) { Request(ProtocolIn::CMD_DRESS_DRESS_REFEE, dressId, term); }

void DressViewProxy::DressOn(int dressId) { Request(ProtocolIn::CMD_DRESS_DRESS_CURRENT, dressId); }

void DressViewProxy::UnDress(int dressId) { Request(ProtocolIn::CMD_DRESS_DRESS_DOWN, dressId); }

void DressViewProxy::GetCurrentDressInfo() { Request(ProtocolIn::CMD_DRESS_CURRENT_INFO); }

bool DressViewProxy::CheckDressIfCanLevelUp() const {
  const auto level = Find<TreasurePointPo>(treasurePoint.level);
  // The order matters: the row of the present level must be found before its id, nextLevelNeed and
  // cost are read. At the top level there is no next row, so the answer is false.
  return level && Find<TreasurePointPo>(level->id + 1) && treasurePoint.pointNum >= level->nextLevelNeed &&
         ResourcePointProxy::IsItemEnough(StringUtil::BuildIdNumberVoList(level->cost), false);
}

Ptr<IdNumberVo2> DressViewProxy::FirstCost(Cell cost, bool ofCopper) {
  const auto entries = StringUtil::GetIdNumberVo2List(cost);
  if (!entries) return {};
  // Copper is written as an entry of kind 1 too, told apart by its id. With C for that id,
  // "1|C|500,1|3001|2" gives the 500 entry for ofCopper and the 3001 entry otherwise.
  return FirstWhere(entries, [ofCopper](const auto& entry) {
    return entry->int1 == kItemCost && (entry->int2 == ResourcePointType::COPPER) == ofCopper;
  });
}

bool DressViewProxy::checkContainItem(Cell cost) {
  const auto item = FirstCost(cost, false);
  // Later items in the cost are not looked at, and a cost without an item gives false.
  return item && getItemCount(item->int2) >= item->int3;
}

bool DressViewProxy::checkOnlyItem(Cell cost) {
  const auto entries = StringUtil::createIntArrays(cost);
  // The test for empty is needed because all_of is true for an empty list. Copper passes here,
  // being of kind 1.
  return !entries.empty() && std::ranges::all_of(entries, [](const auto& entry) { return entry.at(0) == kItemCost; });
}

bool DressViewProxy::checkOnlyItemEnough(Cell cost) {
  if (!checkOnlyItem(cost)) return false;
  // Copied, since the list is a temporary; checkOnlyItem has already ruled out an empty one.
  const auto first = StringUtil::createIntArrays(cost).front();
  // For "1|3001|5", holding 3 gives true and holding 5 gives false.
  return getItemCount(first.at(1)) < first.at(2);
}

std::string DressViewProxy::getItemId(Cell cost) {
  const auto item = FirstCost(cost, false);
  return item ? std::to_string(item->int2) : "";
}

int DressViewProxy::getMoneyCount(Cell cost) {
  const auto copper = FirstCost(cost, true);
  return copper ? copper->int3 : 0;
}

bool DressViewProxy::getMoneyEnough(Cell cost) {
  // A cost without copper counts as 0.
  return ResourcePointProxy::Instance()->getPoint(ResourcePointType::COPPER) >= getMoneyCount(cost);
}

int DressViewProxy::getItemCount(int itemId) { return ItemProxy::Instance()->GetParcelItemNumByID(itemId); }

int DressViewProxy::getGemAllLevel() { return GemProxy::Instance()->allGemLevel(); }

// Each worn piece is judged, whatever its slot. For "4|30|3" a piece counts from level 30 and
// quality 3 upwards, so level 29 with quality 5 does not. The first number isn't read, but the
// condition needs three.
int DressViewProxy::getConditionWeaponCount(Cell condition) {
  const auto least = StringUtil::SplitInt1(condition);
  return static_cast<int>(std::ranges::count_if(ItemProxy::Instance()->getRoleEquip(), [&](const auto& worn) {
    const auto item = Find<NewItemPo>(worn->itemId);
    return item && item->lv >= least.at(1) && item->quality >= least.at(2);
  }));
}

}  // namespace G
