/*
 * Keeps the state of the level and power races by type and tells whether they are still on. Two
 * replies fill different parts of the same entry: the list brings the reward and closed flags, the
 * details bring the end time and the gears. A race runs only if it isn't closed and has time left,
 * so one known from the list alone, with its end still at 0, counts as over.
 */
#include "features/welfare/SprintProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/SprintPo.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "features/welfare/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Welfare.h"
#include "util/Lists.h"

namespace G {

void SprintProxy::Init() {
  On(&SprintProxy::OnS2CSprintList);
  On(&SprintProxy::OnS2CGetOneSprintType);
  DataModelManager::RegisterDataModel(this);
}

const SprintVo& SprintProxy::Race(int type) const {
  // Static, so the returned reference stays valid, and a lookup of an unknown race adds nothing to
  // the map.
  static const SprintVo kNone;
  return dictSprint.contains(type) ? dictSprint.at(type) : kNone;
}

int SprintProxy::GetTimer(int type) const {
  return static_cast<int>(std::max<std::int64_t>(GameApp::SecondsUntil(Race(type).plusTime), 0));
}

bool SprintProxy::IsSystemOpen(int systemId) const {
  if (!SystemOpenProxy::isSystemOpen(systemId)) return false;
  switch (systemId) {
    case OpenSystemType::OPEN_SYSTEM_LEVEL_SPRINT:
      return Runs(SPRINT_LEVEL_TYPE);
    case OpenSystemType::OPEN_SYSTEM_POWER_SPRINT:
      return Runs(SPRINT_POWER_TYPE);
    case OpenSystemType::OPEN_SYSTEM_OPENSERVER_SPRINT:
      return !OpenServerRankProxy::Instance().IsOutOfTime();
    // A system that is unlocked but none of these three races also gets false.
    default:
      return false;
  }
}

void SprintProxy::C2SGetOneSprintType(int sType) { Send(msg::C2SGetOneSprintType{.type = sType}); }

void SprintProxy::C2SGetOneSprintReward(int sType, int sId) {
  Send(msg::C2SGetOneSprintReward{.type = sType, .id = sId});
}

void SprintProxy::OnS2CSprintList(const msg::S2CSprintList& list) {
  for (const auto& entry : list.types) {
    // Creates the entry if it is new and otherwise leaves its end time and gears as they were.
    // Races that the list doesn't name keep their old flags.
    SprintVo& race = dictSprint[entry.type];
    race.haveReward = entry.haveReward;
    race.isClose = entry.isClose;
  }
  RedPointMgr::UpdatePoint(RedPointType::SPRINT_POWER);
  RedPointMgr::UpdatePoint(RedPointType::SPRINT_LEVEL);
}

void SprintProxy::OnS2CGetOneSprintType(const msg::S2CGetOneSprintType& details) {
  SprintVo& race = dictSprint[details.type];
  race.plusTime = details.endSec;
  race.list.clear();
  for (const auto& gear : details.info) {
    // A gear without a config row is dropped, as the sort below reads the row's condition.
    if (const auto po = Find<SprintPo>(gear.key)) race.list.push_back({po, static_cast<Claim>(gear.value)});
  }
  // The comparison gives a difference, not a bool: 10 against 30 is -20, which puts 10 first.
  StableSort(race.list, [](const auto& a, const auto& b) { return a.po->condition - b.po->condition; });
  SendNotification(NotificationConstant::UPDATE_SPRINT_VIEW, details.type);
}

}  // namespace G
