// The fate plates.
#include <numeric>

#include "config/KLocalization.h"
#include "config/helpers/StringUtil.h"
#include "config/records/MingPanLevelPo.h"
#include "features/equipment/EquipGroupVO.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/CheckInforProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Equipment.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

// The place of a tier among the four, from 1; 0 for what is none.
static int EquipGroupTierPlace(int attrType) { return attrType % 2 == 0 ? attrType / 2 : 0; }

static std::string EquipGroupText(int id) { return id == 0 ? "" : KLocalization::GetLocalString(id).Text(); }

// Replaces the three plates with new ones, so a pointer kept from before a reset no longer shows
// what the server reports afterwards.
void EquipProxy::ResetGroups() {
  _listEquipGroup.clear();
  for (const int group : {EquipGroupType::Di, EquipGroupType::Ren, EquipGroupType::Tian}) {
    _listEquipGroup.emplace_back(New<EquipGroupVO>(group))->IniPart();
  }
  _equipGroup = _part = 0;
}

Ptr<EquipGroupVO> EquipProxy::GetEquipGroupByType(int group) const {
  return FirstWhere(_listEquipGroup, [=](const auto& plate) { return plate->groupType == group; });
}

// A group without a plate is passed over, so the plates must have been built before a reply is
// stored.
void EquipProxy::SetPart(int group, int part, int lv) {
  if (const auto plate = GetEquipGroupByType(group)) plate->SetPart(group, part, lv);
}

// Relies on the table holding equally many levels for the three groups: 30 rows make 10 levels.
int EquipProxy::GetMaxMingPanLv() {
  constexpr int kGroups = 3;
  return static_cast<int>(All<MingPanLevelPo>().size()) / kGroups;
}

// Group 2 at level 3 is row (2 - 1) * 10 + 3 = 13. `lv` has to stay within 1 to 10, because level
// 11 of group 1 would land on row 11, which is level 1 of group 2.
Row<MingPanLevelPo> EquipProxy::GetMingPanLevelPo(int group, int lv) {
  constexpr int kIdsPerGroup = 10;
  return Find<MingPanLevelPo>((group - 1) * kIdsPerGroup + lv);
}

EquipProxy::Amounts EquipProxy::GetMingPanCost(int group, int part, int lv) {
  // Must come before the lookup: the level after the highest would give an id that belongs to the
  // next group or to none.
  if (lv >= GetMaxMingPanLv()) return {};
  // A row holds the price of reaching its own level, so part 3 of group 2 at level 4 pays `cost3`
  // of row 15.
  const auto row = GetMingPanLevelPo(group, lv + 1);
  const std::array costs{row->cost1, row->cost2, row->cost3, row->cost4,
                         row->cost5, row->cost6, row->cost7, row->cost8};
  return StringUtil::BuildIdNumberVoList(At1(costs, part, Cell()));
}

// `attrType` is the number of parts that the tier needs, so 6 is place 3 and reads
// `suitAttribute4`. Odd numbers and 0 have no place and give an empty list.
EquipProxy::Amounts EquipProxy::GetGroupAttr(int group, int attrType, int lv) {
  const auto row = GetMingPanLevelPo(group, lv);
  const std::array tiers{row->suitAttribute1, row->suitAttribute3, row->suitAttribute4, row->suitAttribute5};
  return StringUtil::BuildIdNumberVoList(At1(tiers, EquipGroupTierPlace(attrType), Cell()));
}

// Rounds down to a whole pair: 5 parts give tier 4, 1 part gives 0, and more than 8 count as 8.
int EquipProxy::GetAttrTypeByCount(int count) {
  constexpr int kHighestTier = 8;
  return std::clamp(count, 0, kHighestTier) / 2 * 2;
}

std::string EquipProxy::GetGroupNameByType(int group) {
  return EquipGroupText(At1(std::array{19911192, 19911191, 19911193}, group, 0));
}

// Parts outside 1 to 8 share a text of their own, while an unknown group or tier gets an empty
// string.
std::string EquipProxy::GetPartNameByType(int part) {
  static constexpr std::array kNames{19911194, 19911195, 19911196, 19911197, 19911198, 19911199, 19911200, 19911201};
  return EquipGroupText(At1(kNames, part, 19911202));
}

std::string EquipProxy::GetAttrTypeName(int attrType) {
  return EquipGroupText(At1(std::array{19911206, 19911204, 19911205, 19911203}, EquipGroupTierPlace(attrType), 0));
}

void EquipProxy::RequestGroupInfo() { Send(msg::C2SMingPan{}); }

void EquipProxy::RequestPositions() {
  std::vector<int> positions(kEquipPositions);
  std::iota(positions.begin(), positions.end(), 1);
  Send(msg::C2SEquipSlot{.idx = std::move(positions)});
}

// The checks need a known part. Without one the request still goes out, and the reply decides the
// level.
void EquipProxy::RequestUpgradePart(int group, int part) const {
  const auto plate = GetEquipGroupByType(group);
  if (const auto record = plate ? plate->GetPart(part) : nullptr) {
    // The cap is tested first, so that a finished part gets its own tip and not the one about
    // materials.
    if (record->lv >= GetMaxMingPanLv()) return Tip(19911166);
    if (!ResourcePointProxy::IsItemEnough(record->GetCost(), false)) return Tip(21801237);
  }
  Send(msg::C2SMingPanUpLevel{.type = group, .pos = part});
}

void EquipProxy::RequestDetachPart(int group, int part) const {
  const auto plate = GetEquipGroupByType(group);
  if (plate && !plate->GetPart(part)) return Tip(21801399);
  Send(msg::C2SMingPanResolve{.type = group, .pos = part});
}

// Parts that the reply doesn't name keep their level. The red points are refreshed once, after all
// levels are in, because they compare the parts with one another.
void EquipProxy::ResponseGroupInfo(const msg::S2CMingPan& plates) {
  for (const auto& group : plates.mingPanMsgGroup) {
    for (const auto& part : group.mingPanMsg) SetPart(group.type, part.pos, part.level);
  }
  UpdateGroupRedPoint();
}

// The level is stored before the notification goes out, so that listeners already read the new
// one.
void EquipProxy::ResponseUpgradePart(const msg::S2CMingPanUpLevel& reply) {
  SetPart(reply.type, reply.pos, reply.level);
  UpdateGroupRedPoint();
  SendNotification(NotificationConstant::EQUIP_PART_UPGRADE);
}

// The level left after detaching is taken from the reply and not assumed to be 0.
void EquipProxy::ResponseDetachPart(const msg::S2CMingPanResolve& reply) {
  SetPart(reply.type, reply.pos, reply.level);
  UpdateGroupRedPoint();
  SendNotification(NotificationConstant::EQUIP_PART_DETACH);
}

// Lit only for steps that lead to a set: two parts of an even plate, or the one that joins an odd number.
bool EquipProxy::CanGroupPart(int group) const {
  if (CheckInforProxy::Instance().IsCheckInfor()) return false;  // another player's can only be read
  const auto plate = GetEquipGroupByType(group);
  if (!plate || !SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_EQUIPGROUP)) return false;
  // Counts the parts at a level whose next step can be paid. Each part is checked by itself, not
  // the sum of their costs.
  const auto affordableAt = [&](int lv) {
    return std::ranges::count_if(plate->GroupPartByLv(lv), [&](int part) {
      return ResourcePointProxy::IsItemEnough(plate->GetPart(part)->GetCost(), false);
    });
  };
  const auto counts = plate->GetSortedGroup();
  // While all parts share one level, a single step pairs with nothing, so two of them must be
  // affordable.
  if (counts.size() == 1) return affordableAt(counts.begin()->first) >= 2;
  // With five parts at level 3 and three at level 2, raising one from level 2 makes six at level
  // 3, so one affordable part is enough. Parts more than one level below don't count, since one
  // step wouldn't bring them there.
  return std::ranges::any_of(
      counts, [&](const auto& level) { return level.second % 2 == 1 && affordableAt(level.first - 1) > 0; });
}

void EquipProxy::UpdateGroupRedPoint() {
  using Red = RedPointType;
  for (const int id : {Red::EQUIP_GROUP_REN, Red::EQUIP_GROUP_DI, Red::EQUIP_GROUP_TIAN}) RedPointMgr::UpdatePoint(id);
}

}  // namespace G
