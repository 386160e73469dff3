/*
 * Resets the stored team state, answers what the scene and the settings allow, and works out
 * whether the player is present. Presence runs through ReportPresence: it turns the flag
 * BlSelfOperateIn15sec into one entry per window in ListBlOperate, and GetCurrentLeaveStateSetting
 * judges those entries.
 */
#include "features/teams/TeamProxy.h"

#include "features/pvp/YULActivityBattleProxy.h"
#include "features/teams/OwnNotes.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "world/scene/SceneFunction.h"
#include "world/scene/SceneType.h"

namespace G {

Ref<TeamProxy> TeamProxy::Instance() { return Facade::Proxy<TeamProxy>(); }

bool TeamProxy::FollowsCaptain() {
  const auto teams = Instance();
  const auto team = teams ? teams->GetMyTeam() : nullptr;
  return team && std::ranges::any_of(team->Members, [](const auto& one) { return one->IsSelf && one->IsFollow; });
}

void TeamProxy::Reset() {
  team_ = Party(Party::kTeam);
  group_ = Party(Party::kGroup);
  m_FilterAllTeamSelectVO = {};
  m_DictAllTeam.clear();
  m_NearTeamList.clear();
  m_GroupsList.clear();
  m_NearPlayers.clear();
  m_ListFriends.clear();
  m_ListGuildMembers.clear();
  m_DictQueryTeamID.clear();
  calls_.clear();
  tempMems.clear();
  tempTeamID = 0;
  m_RoleAutoMatch = 0;
  follows_ = seeksTeam_ = false;
  m_TeamSupportSVO = {};
  nextRobotCall_ = 0;
  ForgetPresence();
  RedPointMgr::SetUpdate(RedPointType::TEAM_INVITE, false);
}

void TeamProxy::ForgetApplications() {
  team_.applied.clear();
  group_.applied.clear();
}

int TeamProxy::QueryRoleTeamID(std::int64_t roleID) const {
  const auto found = m_DictQueryTeamID.find(roleID);
  // A stored id below 1 gives the same -1 as a role that was never asked about, so callers need
  // only one test.
  return found == m_DictQueryTeamID.end() || found->second < 1 ? -1 : found->second;
}

bool TeamProxy::IsBattleMatching() { return YULActivityBattleProxy::IsInQueue(); }

bool TeamProxy::TeamOperationEnable() {
  const auto scene = SceneController::curScenePo;
  // A battle queue blocks changes in any scene; with no scene loaded, nothing else does.
  return !IsBattleMatching() && (!scene || scene->teamEnable != 0);
}

bool TeamProxy::TeamFollowEnable() { return !SceneForbids(SceneFunction::Following); }

bool TeamProxy::FilterTeamCampEnable() {
  const auto scene = SceneController::curScenePo;
  return scene && scene->type == SceneType::CampBattle;
}

bool TeamProxy::IsDamMuEnable() { return Facade::Proxy<SettingProxy>()->SettingModel->bBulletScreen_Team; }
// For this session only: what the settings say stays.
void TeamProxy::SetIsDamMuEnable(bool value) {
  Facade::Proxy<SettingProxy>()->SettingModel->bBulletScreen_Team = value;
}

void TeamProxy::SaveCallData(const Ptr<TeamCallData>& data) {
  // A repeated text keeps its old place in the list, but the notification goes out either way.
  if (std::ranges::count(calls_, data->m_CallValue, &TeamCallData::m_CallValue) == 0) calls_.push_back(data);
  SendNotification(NotificationConstant::ONSAVED_TEAMCALLDATA);
}

int TeamProxy::GetCurrentLeaveStateSetting() const {
  // Away needs four full windows without an action, 4 x 15 = 60 seconds. A shorter history counts
  // as active.
  const bool idle = ListBlOperate.size() == kIdleWindows && std::ranges::count(ListBlOperate, true) == 0;
  return idle ? kAway : kActive;
}

// Each second while the player acts, else at the end of a window.
void TeamProxy::ReportPresence() {
  if (!HasMyTeam()) return;
  // Calls 1 to 14 land here. Once the flag is set it stays set until the window closes, so an
  // action at second 3 is reported in every second up to the 14th; the 15th call closes the
  // window.
  if (++secTick < kWindowSeconds) {
    if (BlSelfOperateIn15sec) RequestTeamRoleLeaveStateSetting(kActive);
    return;
  }
  secTick = 0;
  // Dropping the oldest entry before adding the new one keeps the size at kIdleWindows, which the
  // size test for being away relies on.
  if (ListBlOperate.size() == kIdleWindows) ListBlOperate.pop_front();
  ListBlOperate.push_back(std::exchange(BlSelfOperateIn15sec, false));
  RequestTeamRoleLeaveStateSetting(GetCurrentLeaveStateSetting());
}

void TeamProxy::ForgetPresence() {
  // The first window after this counts as active, so the player can be away only once the fifth
  // window has closed.
  BlSelfOperateIn15sec = true;
  ListBlOperate.clear();
}

}  // namespace G
