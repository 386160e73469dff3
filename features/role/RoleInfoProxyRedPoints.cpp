/*
 * Decides whether the red points of the role's attribute, martial and rank pages should show. The
 * first two are plain "or" chains over other proxies, which stop at the first hit. The rank check
 * looks one rank ahead and needs the server's level limit, the role's level, its state level and
 * one special condition to be met together.
 */
#include "config/records/NewLvConfigPo.h"
#include "config/records/WuzheStatePo.h"
#include "features/bag/FoodProxy.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemProxy.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueSuitProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/StateLvProxy.h"
#include "features/role/TitleViewProxy.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/cultivation/TwelveMeridiansProxy.h"
#include "util/Lists.h"

namespace G {

bool RoleInfoProxy::hasBetterEquip(int equipType) {
  return std::ranges::any_of(*ItemProxy::Instance()->getParcelEquip(), [equipType](const Ptr<ItemVO>& piece) {
    return piece->subType == equipType && PowerProxy::isEquipBetter(piece);
  });
}

bool RoleInfoProxy::isShowRedRoleAttribute() {
  // The unlock test comes first, so the bag isn't searched while the system is closed. Positions
  // run from 1 to kEquipPositions inclusive.
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ROLE_ATTRIBUTE) &&
         std::ranges::any_of(std::views::iota(1, kEquipPositions + 1), hasBetterEquip);
}

bool RoleInfoProxy::ShowAttributeRed() {
  return isShowRedRoleAttribute() || FoodProxy::isShowRedFood() || TitleViewProxy::isShowRedTitle() ||
         StateLvProxy::Instance().IsRedPoint() || ArtifactProxy::Instance().IsRed() ||
         ShenGongProxy::Instance().isShowRedShengong();
}

bool RoleInfoProxy::CheckWuXueRedPoint() {
  return JingMaiProxy::Instance().IsShowJingMaiRedPoint() || JingMaiProxy::Instance().isShowRedXiuWei() ||
         WuXueProxy::Instance().WuXueStudyUnderstandAssemblyRed() || WuXueProxy::isShowRedWuXueBag() ||
         WuXueSuitProxy::Instance().isShowRed() || TwelveMeridiansProxy::Instance().IsTwelveMerdianLvUpRed();
}

// The next rank opens with the first level of its state. At rank 3 this finds the row with
// stateName "4" and stateLv "1"; if that row's id were 31, the server's limit would have to be at
// least 31. Without such a row the answer is false.
bool RoleInfoProxy::isServerReachWuZheState() const {
  const std::string next = std::to_string(rank() + 1);
  const auto first = FirstWhere(All<NewLvConfigPo>(),
                                [&](auto row) { return row->stateName.Text() == next && row->stateLv.Text() == "1"; });
  return first && StateLvProxy::limitLv() >= first->id;
}

bool RoleInfoProxy::CheckWuZheStateRedPoint() const {
  // At the top rank there is no next record, so the point stays off.
  const auto next = Find<WuzheStatePo>(rank() + 1);
  return next && isServerReachWuZheState() && roleBaseInfo->level >= next->level &&
         StateLvProxy::Instance().lv >= next->stateLv && MeetsCondition(*next);
}

// Power must exceed the number while the other two need only reach it: for 1000, a power of 1000
// fails and 1001 passes. An unknown condition type counts as unmet.
bool RoleInfoProxy::MeetsCondition(const WuzheStatePo& rank) const {
  switch (static_cast<RankCondition>(rank.conditionType)) {
    case RankCondition::Experience:
      return ExperienceProxy::Instance().experienceUnlockId >= rank.conditionNum;
    case RankCondition::StoneRoom:
      return StoneRoomTaskProxy::Instance().nowUnlockNodeId >= rank.conditionNum;
    case RankCondition::Power:
      return roleBaseInfo->totalPower > rank.conditionNum;
  }
  return false;
}

}  // namespace G
