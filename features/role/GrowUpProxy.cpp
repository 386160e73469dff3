/*
 * Checks the skill seats from the lowest level up against the player's copper and experience, and
 * notes each payable seat's cost. The notes belong to the last check, which clears them first,
 * even if it then stops early.
 */
#include "features/role/GrowUpProxy.h"

#include "config/records/NewLvConfigPo.h"
#include "features/cultivation/SkillProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/Format.h"

namespace G {

void GrowUpProxy::Reset() {
  lvDic.clear();
  levelIdList.clear();
}

bool GrowUpProxy::CheckSkillRedPint() {
  Reset();
  const auto skills = SkillProxy::Instance();
  if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_SKILL) || !skills->IsSlotCanUpgrade()) return false;
  const auto points = ResourcePointProxy::Instance();
  // A copy is sorted, so the order of the seats in SkillProxy stays as it is.
  auto seats = skills->listSkills;
  std::ranges::stable_sort(seats, {}, &SkillSlotVo::lv);
  for (const auto& seat : seats) {
    const auto cost = Find<NewLvConfigPo>(seat.lv);
    // A level without a row has no price, so its seat is passed over.
    if (!cost) continue;
    // Each seat is compared with the full balance, and costs are not added up: with 100 copper,
    // two seats at 80 each both pass. The first that fails ends the check, leaving the notes of
    // those before it.
    if (points->getPoint(ResourcePointType::COPPER) < cost->skillUpCostSilver ||
        points->getPoint(ResourcePointType::EXPERIENC) < cost->skillUpCostExperience) {
      return false;
    }
    lvDic[seat.id] = Format("{0}|{1}", cost->skillUpCostSilver, cost->skillUpCostExperience);
    levelIdList.push_back(seat.lv);
  }
  MyRole().lastLevel = MyRole().level;
  // The sort puts the lowest noted level in front, so one look tells whether a seat is still below
  // the role's level.
  return !levelIdList.empty() && levelIdList.front() < MyRole().level;
}

}  // namespace G
