/*
 * Answers questions about the current dungeon and the player's team, and sends the requests to
 * enter and leave. The dungeon is kept as an id alone, and its row, type and name are looked up in
 * the config on each call. Team answers are read afresh from TeamProxy and pass through IsTeam()
 * first, since without a team there is nothing to ask. The static methods that need the current id
 * fetch it through Instance().
 */
#include "features/dungeons/MainDungeonProxy.h"

#include "config/StaticGroup.h"
#include "config/records/DungeonPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "features/bosses/MartialArtBossVo.h"
#include "features/dungeons/DungeonType.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/DragonProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "world/scene/SceneController.h"

namespace G {

Ref<MainDungeonProxy> MainDungeonProxy::Instance() { return Facade::Proxy<MainDungeonProxy>(); }

void MainDungeonProxy::Reset() {
  dungeonID = 0;
  dungeonInfo = {};
  dungeonDamageInfoDataList->clear();
}

void MainDungeonProxy::ChooseDungeon(int id) {
  if (!SceneController::isInDungeon) dungeonID = id;
}

Row<MartialArtBossPo> MainDungeonProxy::GetCurBossPo() const {
  // Without this test an id of 0, meaning no dungeon, would be compared with the boss rows too.
  // The search then takes the first row that matches.
  if (!GetCurDungeonPo()) return {};
  return FirstWhere(All<MartialArtBossPo>(), [this](const auto& boss) { return boss->dungeonId == dungeonID; });
}

void MainDungeonProxy::DropQuestStep() const {
  // A `taskID` of 0 means that no quest led here, so there is nothing to stop.
  if (dungeonInfo.taskID > 0) NewTaskProxy::RemoveTaskFinishCondiByTaskID(dungeonInfo.taskID);
}

Row<DungeonPo> MainDungeonProxy::GetDungeonPoByID(int id) { return Find<DungeonPo>(id); }

int MainDungeonProxy::GetDungeonTaskType(int id) {
  const auto dungeon = GetDungeonPoByID(id);
  // An unknown id becomes None, so callers can compare the type without testing for a row.
  return dungeon ? dungeon->type : DungeonType::None;
}

bool MainDungeonProxy::IsOfType(int type) { return GetDungeonTaskType(Instance()->dungeonID) == type; }

bool MainDungeonProxy::IsMainDungeon(int id) { return GetDungeonTaskType(id) == DungeonType::Main; }

std::string MainDungeonProxy::GetDungeonName(int id) {
  // The id of a gate is a scene id, not a dungeon id, so it must be sorted out before the dungeon
  // table is asked.
  if (DragonProxy::IsGateScene(id)) {
    const auto scene = Find<ScenePo>(id);
    return scene ? scene->name().Text() : "";
  }
  const auto dungeon = GetDungeonPoByID(id);
  return dungeon ? dungeon->name().Text() : "";
}

bool MainDungeonProxy::IsRankedBoss(const MartialArtBossPo& boss) {
  return BossType{boss.type} == BossType::ChuE || BossType{boss.type} == BossType::State;
}

// The team.

bool MainDungeonProxy::IsTeam() { return TeamProxy::Instance()->HasMyTeam(); }

// The order matters: GetTeamMemberInfoSelf() gives a null pointer without a team, and `&&` stops
// before it is followed.
bool MainDungeonProxy::IsTeamCaptain() { return IsTeam() && GetTeamMemberInfoSelf()->IsCaptain; }

int MainDungeonProxy::GetTeamPeopleNumber() { return static_cast<int>(GetTeamAllMemberInfo().size()); }

int MainDungeonProxy::GetTeamID() { return IsTeam() ? TeamProxy::Instance()->GetMyTeam()->ID : 0; }

TeamMembers MainDungeonProxy::GetTeamAllMemberInfo() {
  return IsTeam() ? TeamProxy::Instance()->GetMyTeam()->Members : TeamMembers();
}

std::vector<TeamMemberInfo> MainDungeonProxy::GetTeamMemberInfo() {
  std::vector<TeamMemberInfo> members;
  for (const auto& m : GetTeamAllMemberInfo()) {
    // The values are matched by position, so their order must follow that of TeamMemberInfo.
    members.push_back({m->GuildName, m->Name, m->RoleID, m->Lv, m->Clan, m->Camp, m->Gender, m->IsFollow});
  }
  return members;
}

std::optional<TeamMemberInfo> MainDungeonProxy::GetTeamMemberInfoByRoleID(std::int64_t roleId) {
  // Copies the whole member list for each lookup, so a caller with many ids does better to fetch
  // the list once.
  for (const auto& member : GetTeamMemberInfo()) {
    if (member.RoleID == roleId) return member;
  }
  return {};
}

Ptr<TeamMemberSVO> MainDungeonProxy::GetTeamMemberInfoSelf() {
  return IsTeam() ? TeamProxy::Instance()->GetMyTeam()->GetSelfMember() : Ptr<TeamMemberSVO>();
}

std::int64_t MainDungeonProxy::GetCaptainRoleID() {
  const auto captain = FirstWhere(GetTeamAllMemberInfo(), [](const auto& member) { return member->IsCaptain; });
  // 0 stands both for having no team and for a team in which nobody is marked as captain.
  return captain ? captain->RoleID : 0;
}

int MainDungeonProxy::GetTeamClanByRoleID(std::int64_t roleId) {
  const auto member = GetTeamMemberInfoByRoleID(roleId);
  // Without a team the list is empty, so the answer is -1 then as well, and not 0.
  return member ? member->Clan : -1;
}

int MainDungeonProxy::GetSingleClanByRoleID(std::int64_t) { return MyRole().clan; }

Ptr<RoleBaseInfoVO> MainDungeonProxy::GetRoleBaseInfo() { return RoleInfoProxy::Instance()->roleBaseInfo; }

void MainDungeonProxy::RequestEnter(int dungeonId) { Request(ProtocolIn::CMD_ENTER_RAID, dungeonId); }

// The type is part of the request: a plain 0 would be passed on as an `int`.
void MainDungeonProxy::RequestLeave() { Request(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0}); }

void MainDungeonProxy::EndPractice() { Request(ProtocolIn::CMD_RAID_FAKE); }

void MainDungeonProxy::TeamEnterRaidApply(int teamId, int dungeonId) {
  if (!IsTeam()) return;
  const auto watching = Where(GetTeamAllMemberInfo(), [](const auto& member) { return member->GuanZhan; });
  for (const auto& member : watching) Tip(21800432, member->Name);
  // One watcher holds back the whole team. With two of five members watching, two tips appear and
  // no request goes out.
  if (watching.empty()) Request(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, teamId, dungeonId);
}

// The first dungeon.

bool MainDungeonProxy::isInNewBieDungeon() {
  const auto& scene = SceneController::curScenePo;
  // The scene is tested first because there may be none yet.
  return scene && scene->id == ParamInt(kNewBieSceneParam);
}

// One system parameter holds both faked values: the level at index 0 and the power at index 1.
int MainDungeonProxy::getNewBieFakeLv() { return ParamInt(kNewBieLooksParam, 0); }

int MainDungeonProxy::getNewBieFakePower() { return ParamInt(kNewBieLooksParam, 1); }

}  // namespace G
