/*
 * Wires the buttons of the team and raid group tabs and holds the checks that run before a request
 * goes out. The handlers read the player's team or group from TeamProxy at the moment of the
 * click, so they follow a party that forms or breaks up after binding. A check that refuses shows
 * its own tip, and the caller then just returns. Matching has two forms: a player without a team
 * is queued alone, while the leader of a team looks for members.
 */
#include "config/StaticGroup.h"
#include "config/define/TaskType.h"
#include "config/records/DungeonPo.h"
#include "config/records/TeamPo.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/DungeonType.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "features/teams/platform/TeamPlatMediator.h"
#include "features/teams/platform/TeamPlatTabs.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneFunction.h"
#include "world/scene/SceneType.h"

namespace G {

void TeamPlatMediator::BindTeamButtons(const TeamMatchTab& tab, TeamTargetMode mode) {
  const auto model = TeamProxy::Instance();
  // Makes a click handler for one request type, 1 to follow and 0 to cancel. The team is fetched
  // inside the inner lambda, so a click without a team does nothing.
  const auto follow = [model](int type) {
    return [model, type] {
      if (const auto team = model->GetMyTeam()) TeamProxy::RequestTeamAcceptFollow(type, team->ID);
    };
  };
  Click(tab.m_BtnFollow, follow(1));
  Click(tab.m_BtnFollowCancel, follow(0));
  Click(tab.m_BtnSelect, [model, mode] { PickTarget(model->GetMyTeam(), mode); });
  Click(tab.m_BtnApply, [model] { ShowApplicants(model->GetApplyPlayers(), TeamApplyListPlat::Team); });
  Click(tab.m_BtnLeave, [model] {
    if (const auto team = model->GetMyTeam()) model->RequestLeaveTeam(team->ID, team->GetSelfMember()->RoleID, false);
  });
  Click(tab.m_BtnCall, [model] {
    // A call for members needs a definite target: an ID of 0 or less ends here with a tip, while 1
    // and above opens the panel.
    if (model->Team().Filter()->TargetID < 1) return Tip(22500339);
    SendNotification(NotificationConstant::OPEN_TEAMCALLPANEL, TeamCallPlat::Team);
  });
}

void TeamPlatMediator::BindGroupButtons(const TeamPartyTab& tab) {
  const auto model = TeamProxy::Instance();
  Click(tab.m_BtnApply, [model] { ShowApplicants(model->Group().Applicants(), TeamApplyListPlat::Group); });
  Click(tab.m_BtnLeave, [model] {
    if (const auto group = model->GetMyGroup()) model->Group().AskAndLeave(group->ID, group->GetSelfMember()->RoleID);
  });
  Click(tab.m_BtnCall, [] { SendNotification(NotificationConstant::OPEN_TEAMCALLPANEL, TeamCallPlat::Corps); });
}

// True means that the caller must stop, the reverse of the two checks below. Any match state other
// than NotMatch counts as matching.
bool TeamPlatMediator::IsTrialMatching() {
  if (DeathFightProxy::Instance().matchState == MatchState::NotMatch) return false;
  PopTips::ShowPopTips("正在进行生死试练，无法创建队伍");
  return true;
}

bool TeamPlatMediator::MayCreateTeam() {
  if (IsTrialMatching()) return false;
  if (!TeamProxy::Instance()->HasMyTeam()) return true;
  PopTips::ShowPopTips("Team is existed");
  return false;
}

bool TeamPlatMediator::MayMatchHere() {
  constexpr int kSceneWithoutMatching = 500001;
  const auto scene = SceneController::curScenePo;
  // Without a current scene matching is allowed; the one scene named here refuses it.
  if (!scene || scene->id != kSceneWithoutMatching) return true;
  Tip(50000017);
  return false;
}

// The new team has the target that the list of teams is filtered by.
void TeamPlatMediator::CreateTeam() {
  if (!MayCreateTeam()) return;
  const auto target = TeamProxy::Instance()->GetFilterAllTeamSelectVO()->PO();
  // The local filter and the request below take the same target and level range from one record,
  // so the two agree.
  TeamProxy::Instance()->CreateMyTeamSelectVO(target->id, target->showMinLv, target->showMaxLv, false);
  TeamProxy::RequestCreateATeam(target->id, target->showMinLv, target->showMaxLv, 1);
}

// Whoever has a team looks for members.
void TeamPlatMediator::RoleMatchTeamAuto(bool on) {
  if (TeamProxy::Instance()->HasMyTeam()) return MatchPlayers(on);
  if (on && !MayMatchHere()) return;
  // A target picked in the tree becomes the filter before matching starts. If the role's level
  // does not suit it, SetTeamTarget() has shown a tip and nothing starts; with no pick, matching
  // goes on with the filter as it is. Switching off skips this check and the scene check, so
  // neither can keep a player in the queue.
  if (on && view->m_PlatContent->m_ListPlatCata->SelectedTarget() && !SetTeamTarget()) return;
  TeamProxy::Instance()->ChangeTeamTargetAutoState(on);
  lastIsAuto = true;
}

// Scene and target are checked only when switching on, leadership both ways. So a leader can
// switch off even in the scene that forbids matching, while a member who tries gets tip 22500337.
// The leadership check must stay ahead of the request, which dereferences the player's team.
void TeamPlatMediator::MatchPlayers(bool on) {
  const auto model = TeamProxy::Instance();
  if (on && !MayMatchHere()) return;
  if (!model->LeadsTeam()) return Tip(22500337);
  if (on && model->Team().Filter()->TargetID == TeamTargetSelectVO::kAnyTarget) return Tip(21801295);
  TeamProxy::RequestTeamAutoMatchPlayer(model->GetMyTeam()->ID, on);
  if (on) lastIsAuto = true;
}

// One that a team can enter from anywhere.
static Row<DungeonPo> DungeonOf(int target) {
  // Several dungeons may share a target, so the type is compared too and the first main one wins.
  // The caller tests the result, as a target need not have a dungeon.
  return FirstWhere(All<DungeonPo>(), [=](const auto& dungeon) {
    return dungeon->teamTarget == target && dungeon->type == DungeonType::Main;
  });
}

void TeamPlatMediator::GoToTarget(bool closing) {
  constexpr int kRingTarget = 1;
  if (!TeamProxy::Instance()->LeadsTeam()) return Tip(21800629);
  if (const auto scene = SceneController::curScenePo; scene && scene->type == SceneType::Story) return Tip(21801297);
  const auto filter = TeamProxy::Instance()->Team().Filter();
  // This target is reached through a quest, and the first one found is followed. With no such
  // quest the code goes on to the NPC and dungeon steps like any other target.
  if (filter->TargetID == kRingTarget) {
    const auto quests = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::WuZhengRing);
    if (!quests.empty()) return NewTaskFinishCondi::LeadTo(quests.front()->GetID());
  }
  // Closing waits until the leader and scene checks have passed, so a refusal leaves the window
  // open with its tip.
  if (closing) CloseTeamPanel();
  // An NPC takes precedence: the dungeon is looked up only if the target has no record or its
  // npcId is 0 or less. If neither is found, nothing is sent.
  if (const auto target = filter->PO(); target && target->npcId > 0) {
    SendNotification(NotificationConstant::START_RUN2NPC_AND_DOING_ACITVITY, New<OpenNpcDialogVO>(target->npcId, 0));
  } else if (const auto dungeon = DungeonOf(filter->TargetID)) {
    SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE, New<DungeonInfoVO>(dungeon->id));
  }
}

void TeamPlatMediator::CallRobot() {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (!team) return;
  if (team->IsFullTeam()) return Tip(21800599);
  if (SceneForbids(SceneFunction::Robots)) return Tip(21801296);
  // The target tested is the one the team itself carries, not the one in the filter. A target that
  // takes no robots ends the click without a tip.
  if (TeamProxy::CanCallRobotTeamTarget(team->TargetID)) TeamProxy::Instance()->RequestCallRobot();
}

void TeamPlatMediator::PickTarget(const Ptr<TeamSVO>& party, TeamTargetMode mode) {
  // A player without a party may pick a target; within a party only the captain may.
  if (party && !party->IsCaptainOfTeam()) return Tip(22500337);
  SendNotification(NotificationConstant::OPEN_TEAMTARGET_SELECTPANEL, mode);
}

void TeamPlatMediator::ShowApplicants(const TeamMembers& applicants, TeamApplyListPlat plat) {
  // The applicants serve only for this test. The panel is told which list to show, not given its
  // entries.
  if (applicants.empty()) return Tip(22500338);
  SendNotification(NotificationConstant::OPEN_TEAMAPPLYLISTPANEL, plat);
}

}  // namespace G
