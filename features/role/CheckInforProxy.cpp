/*
 * Fetches another player's role and keeps it for the windows that show it. RequestEntryInfo notes
 * whose answer is awaited, and OnRoleData takes only that one, wraps it in an entry and announces
 * it. The entry reads most of its answers straight from the message, but builds the equipment
 * groups once, in its constructor. GetSuitRank on the proxy switches between the viewed role and
 * the player's own by IsCheckInfor.
 */
#include "features/role/CheckInforProxy.h"

#include "features/equipment/EquipGroupVO.h"
#include "features/items/ItemMessageProxy.h"
#include "features/martial/WuXueSuitProxy.h"
#include "features/role/OwnNotes.h"
#include "net/messages/Role.h"
#include "util/Lists.h"

namespace G {

CheckInforEntryVO::CheckInforEntryVO(const Ptr<msg::S2CFindRoleData>& data) : roleData(data) {
  // The groups must exist before the plates are read, since GetEquipGroupByType searches this
  // list; a plate of another type finds none and is skipped.
  for (const int type : {EquipGroupType::Di, EquipGroupType::Ren, EquipGroupType::Tian}) {
    _listEquipGroup.push_back(New<EquipGroupVO>(EquipGroupVO{.groupType = type}));
    _listEquipGroup.back()->IniPart();
  }
  for (const auto& plate : data->mingPanMsgGroup) {
    const auto group = GetEquipGroupByType(plate.type);
    if (!group) continue;
    for (const auto& part : plate.mingPanMsg) group->SetPart(plate.type, part.pos, part.level);
  }
}

int CheckInforEntryVO::GetAttributeValueByType(int type) const {
  return FirstWhere(roleData->attMsg, [type](const auto& attribute) { return attribute.attId == type; }).attValue;
}

std::vector<Ptr<ItemVO>> CheckInforEntryVO::GetlistEquip() const {
  std::vector<Ptr<ItemVO>> pieces;
  for (const auto& slot : roleData->equipBaseMsg) {
    if (const auto piece = ItemMessageProxy::buildEquipedData(slot)) pieces.push_back(piece);
  }
  return pieces;
}

std::vector<Ptr<CheckInforItem>> CheckInforEntryVO::GetList(CheckInforItem::Kind kind) const {
  using enum CheckInforItem::Kind;
  std::vector<Ptr<CheckInforItem>> items;
  // The defaults let the kinds that are bare ids pass `add` straight to for_each, which hands it
  // one argument.
  const auto add = [&](int id, int level = 0, int stars = 0, int place = 0) {
    items.push_back(New<CheckInforItem>(kind, id, level, stars, place));
  };
  const msg::S2CFindRoleData& role = *roleData;
  switch (kind) {
    case OuterArt:  // the first position is the plain attack's
      for (const auto& position : role.martialSkillPositionMsg | std::views::drop(1)) {
        const auto& art = position.martialSkillMsg;
        // A position may have no art, or one with id 0; both are left out.
        if (art && art->martialId != 0) add(art->martialId, art->level, art->starLevelId);
      }
      break;
    case InnerArt:
      for (const auto& meridian : role.meridianInfo) {
        if (const auto& art = meridian.martialSkillMsg) add(art->martialId, art->level, art->starLevelId);
      }
      break;
    case Pet:
      // The place is the pet's position in the message, so the order sent by the server matters.
      for (int place = 1; const auto& pet : role.petInfoMsg) add(pet.petId, 0, pet.star, place++);
      break;
    case Mount:
      for (const auto& mount : role.mountInfoMsg) add(mount.mountId, 0, mount.star);
      break;
    case Fashion:
      std::ranges::for_each(role.appearanceClothId, add);
      break;
    case WeaponLook:
      std::ranges::for_each(role.appearanceWeaponId, add);
      break;
    case WingLook:
      std::ranges::for_each(role.appearanceWingId, add);
      break;
  }
  return items;
}

Ptr<EquipGroupVO> CheckInforEntryVO::GetEquipGroupByType(int groupType) const {
  return FirstWhere(_listEquipGroup, [groupType](const auto& group) { return group->groupType == groupType; });
}

int CheckInforEntryVO::GetSuitRank(int type, int subType, int pos) const {
  const auto suit = FirstWhere(roleData->wuxueSuitMsg,
                               [=](const auto& each) { return each.type == type && each.subType == subType; });
  // Positions count from 1: 2 gives pos2Rank, and one outside 1 to 4 gives 0.
  return At1(std::array{suit.pos1Rank, suit.pos2Rank, suit.pos3Rank, suit.pos4Rank}, pos, 0);
}

int CheckInforEntryVO::rideHorse() const {
  // A skin, when its id is above 0, takes precedence over the mount.
  return roleData->dressIdMountSkin > 0 ? roleData->dressIdMountSkin : roleData->mountPos;
}

void CheckInforProxy::Init() {
  On(&CheckInforProxy::OnRoleData);
  DataModelManager::RegisterDataModel(this);
}

void CheckInforProxy::Reset() {
  CheckInforEntryVO = nullptr;
  OpenFlag = 0;
  // With nobody awaited, an answer that arrives after the reset is ignored.
  awaitedRole_.reset();
}

void CheckInforProxy::RequestEntryInfo(std::int64_t roleId) {
  static constexpr std::pair<int, int> kWantedTags[] = {{1, 28}, {30, 33}, {38, 41}};  // of the answer's fields
  msg::C2SFindRoleData request{.roleId = roleId};
  for (const auto& [first, last] : kWantedTags) {
    // Each wanted tag goes in as a key with the value 1; the three ranges, both ends included,
    // make 28 + 4 + 4 = 36 entries.
    for (int tag = first; tag <= last; ++tag) request.fieldMap.push_back({tag, 1});
  }
  Send(std::move(request));
  // A newer request replaces the awaited id, so the answer for an earlier, different role is then
  // dropped.
  awaitedRole_ = roleId;
}

int CheckInforProxy::GetSuitRank(int type, int subType, int pos) const {
  return IsCheckInfor() ? CheckInforEntryVO->GetSuitRank(type, subType, pos)
                        : WuXueSuitProxy::Instance().getSuitRank(type, subType, pos);
}

// Other models ask about roles with the same message, but for other fields.
void CheckInforProxy::OnRoleData(const Ptr<msg::S2CFindRoleData>& data) {
  // Tag 15 lies in the first range of kWantedTags, so its presence tells this model's answer from
  // one with fewer fields. It must stay among the wanted tags.
  constexpr int kName = 15;
  const bool tellsAll = std::ranges::count(data->fieldMap, kName, &msg::KvIntInt::key) > 0;
  if (!tellsAll || awaitedRole_ != data->roleId) return;
  awaitedRole_.reset();
  // The member has the name of its class and hides it here, hence the `G::`.
  CheckInforEntryVO = New<G::CheckInforEntryVO>(data);
  // A new entry starts with the flag down, so IsCheckInfor stays false until the flag is set to 1.
  // Both are settled before the notification goes out.
  OpenFlag = 0;
  SendNotification(NotificationConstant::SHOW_CHECK_INFO, CheckInforEntryVO);
}

}  // namespace G
