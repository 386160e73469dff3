/*
 * Answers yes-or-no questions about what the role could do now, mostly for red points. Nothing is
 * stored here: each call reads the proxies afresh, so an answer is only as current as they are.
 * The checks for equipment and tabs join the answers of other features, while those for ranks all
 * start from NextRank and compare its row with the role, the world level and the state level.
 */
#include "features/role/RoleChecks.h"

#include "config/records/NewLvConfigPo.h"
#include "config/records/WuzheStatePo.h"
#include "features/appearance/DecorateKindProxy.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/bag/FoodProxy.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/cultivation/TwelveMeridiansProxy.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/EquipPowerVO.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemProxy.h"
#include "features/martial/WuXueProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/StateLvProxy.h"
#include "features/role/TitleViewProxy.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/Lists.h"

namespace G {

bool RoleChecks::hasBetterEquip(int equipType) {
  return std::ranges::any_of(*ItemProxy::Instance()->getParcelEquip(), [equipType](const Ptr<ItemVO>& piece) {
    return piece->subType == equipType && PowerProxy::isEquipBetter(piece);
  });
}

// Covers all equipment positions at once, where hasBetterEquip asks about one. While the system is
// closed the bag isn't searched, and an empty bag gives false.
bool RoleChecks::isShowRedRoleAttribute() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ROLE_ATTRIBUTE) &&
         std::ranges::any_of(*ItemProxy::Instance()->getParcelEquip(), [](const Ptr<ItemVO>& piece) {
           return IsEquipPosition(piece->subType) && PowerProxy::isEquipBetter(piece);
         });
}

bool RoleChecks::isShowRedDecorate() {
  return DecorateOverProxy::Instance().IsRedPoint() || DecoratePhotoProxy::Instance().IsRedPoint() ||
         DecoratePopProxy::Instance().IsRedPoint();
}

bool RoleChecks::ShowAttributeRed() {
  return isShowRedRoleAttribute() || FoodProxy::isShowRedFood() || TitleViewProxy::isShowRedTitle() ||
         StateLvProxy::Instance().IsRedPoint() || ArtifactProxy::Instance().IsRed() ||
         ShenGongProxy::Instance().isShowRedShengong();
}

bool RoleChecks::CheckWuXueRedPoint() {
  return JingMaiProxy::Instance().IsShowJingMaiRedPoint() || JingMaiProxy::Instance().isShowRedXiuWei() ||
         WuXueProxy::Instance().WuXueStudyUnderstandAssemblyRed() || WuXueProxy::isShowRedWuXueBag() ||
         YunGongProxy::Instance().IsShowRedYunGong() || TwelveMeridiansProxy::Instance().IsTwelveMerdianLvUpRed();
}

// The table keeps rank and level as texts, hence the comparison with strings. None if the rank has
// no row for its level 1.
Row<NewLvConfigPo> RoleChecks::FirstLevelOf(int rank) {
  const std::string name = std::to_string(rank);
  return FirstWhere(All<NewLvConfigPo>(),
                    [&](auto row) { return row->stateName.Text() == name && row->stateLv.Text() == "1"; });
}

// Row ids are levels: if the next rank starts at row 41, a limit of 40 is too low and 41 is
// enough.
bool RoleChecks::isServerReachWuZheState() {
  const auto next = NextRank();
  const auto first = next ? FirstLevelOf(next->id) : nullptr;
  return first && StateLvProxy::limitLv() >= first->id;
}

// Experience may have led past a challenge: the errand for it, which the role then still has, tells so.
Row<WuzheStatePo> RoleChecks::NextRank() {
  const int rank = RoleInfoProxy::Instance()->rank();
  // A rank without levels of its own doesn't count as next, even if it has a row in the rank
  // table.
  const auto next = FirstLevelOf(rank + 1) ? Find<WuzheStatePo>(rank + 1) : nullptr;
  // A role of rank 4 that still has the errand of rank 3 gets rank 3 back, not 5. An errand shared
  // with the next rank is left out, since holding it says nothing about a missed challenge.
  const auto passed = FirstWhere(All<WuzheStatePo>(), [&](auto row) {
    return row->id <= rank && row->challengeTask != 0 && (!next || row->challengeTask != next->challengeTask) &&
           NewTaskProxy::Instance()->GetITriggerTask(row->challengeTask);
  });
  return passed ? passed : next;
}

// For a rank at level 30, level 31 passes whatever its experience; level 30 passes only with that
// level's full experience.
bool RoleChecks::HasLevelFor(const WuzheStatePo& rank) {
  const RoleBaseInfoVO& role = MyRole();
  return role.level > rank.level || (role.level == rank.level && role.exp >= RoleInfoProxy::getExpByLevel(role.level));
}

// NextRank may give none, so it is tested before its fields are read. Here reaching the level is
// enough, whereas HasLevelFor also wants it filled.
bool RoleChecks::CheckWuZheStateRedPoint() {
  const auto next = NextRank();
  return next && isServerReachWuZheState() && MyRole().level >= next->level &&
         StateLvProxy::Instance().lv >= next->stateLv && MeetsCondition(*next);
}

// The first two kinds are met on reaching the number, but power has to exceed it: with 1000 asked,
// 1000 fails and 1001 passes.
bool RoleChecks::MeetsCondition(const WuzheStatePo& rank) {
  switch (static_cast<RankCondition>(rank.conditionType)) {
    case RankCondition::Experience:
      return ExperienceProxy::Instance().experienceUnlockId >= rank.conditionNum;
    case RankCondition::StoneRoom:
      return StoneRoomTaskProxy::Instance().nowUnlockNodeId >= rank.conditionNum;
    case RankCondition::Power:
      return MyRole().totalPower > rank.conditionNum;
  }
  // A type outside the enum is never met, so such a rank never lights the red point.
  return false;
}

}  // namespace G
