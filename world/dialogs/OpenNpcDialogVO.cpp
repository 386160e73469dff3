/*
 * Answers questions about an NPC's dialog from the configuration tables and checks whether the
 * player's team may enter an activity. The function, the quest state and the activity number are
 * all read through NpcPO, so each of them raises for a faulty row. The team checks stop at the
 * first rule that fails.
 */
#include "world/dialogs/OpenNpcDialogVO.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/teams/QuickTeamAction.h"
#include "features/teams/TeamProxy.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/PopTips.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G {

Row<NewMonsterPo> OpenNpcDialogVO::NpcPO() const {
  const auto npc = Find<NewMonsterPo>(NpcId);
  if (!npc) throw Fault(Format("NpcId 在配置表中不存在！策划检查 {0}", NpcId));
  // Both an empty text and "0" mean that no function is set. Callers can use the returned row
  // without testing it.
  if (npc->function.Empty() || npc->function.Text() == "0") {
    throw Fault(Format("Npc对话菜单有误！检查Npc {0} function {1}", NpcId, npc->function));
  }
  return npc;
}

OpenNpcDialogMenu OpenNpcDialogVO::Function() const {
  return static_cast<OpenNpcDialogMenu>(text::Int(NpcPO()->function));
}

int OpenNpcDialogVO::StateTaskID() const {
  const auto function = Function();
  if (function == OpenNpcDialogMenu::ExamRetrialMember) return kOpensRetrial;
  return function == OpenNpcDialogMenu::ShiMen ? kAsClicked : kOpensDialog;
}

int OpenNpcDialogVO::AID() const { return NpcPO()->gameSystemId; }

// An NPC without an activity lets everyone in. A lone player passes only where exactly one is
// needed. A team is checked for its captain, then its size, then absent members: two players where
// three are needed get the tip about size, even if one is offline.
bool OpenNpcDialogVO::IsFitTeamEnterCondition() const {
  if (AID() < 1) return true;
  const int needed = Find<GameSystemPo>(AID())->needPlayerNum;
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (!team) return needed == 1;
  if (!RequireCaptain(*team)) return false;
  if (std::ssize(team->Members) >= needed) return RequireAllOnLine(*team);
  Tip(21801907);
  return false;
}

void OpenNpcDialogVO::QuickTeamAction() const {
  const auto activity = Find<GameSystemPo>(AID());
  if (!activity) throw Fault("快速组队活动ID有误");
  // The prefix is needed, as the bare name would find this method itself.
  G::QuickTeamAction(activity->teamTarget);
}

void OpenNpcDialogVO::CloseNpcDialog() { NoteSender::SendNotification(NotificationConstant::CLOSE_NPCDIALOGPANEL); }

bool OpenNpcDialogVO::IsWuXianHuiLang() {
  constexpr int kFloorsParam = 302;
  const auto scene = SceneController::curScenePo;
  return scene && std::ranges::count(text::Ints(Param(kFloorsParam), '|', text::Bad::Skip), scene->id) > 0;
}

void OpenNpcDialogVO::ShowCorridorControls(bool show) {
  NoteSender::SendNotification(NotificationConstant::UI_TIMECOUNT_SHOW_OR_HIDE, show);
  NoteSender::SendNotification(NotificationConstant::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, show);
}

// Unlike IsFitTeamEnterCondition, this lets unknown activities pass, tells a lone player why not,
// and looks for absent members before it counts: the same two players would hear of the offline
// one first.
bool OpenNpcDialogVO::HasTeamFor(int activity) {
  const auto row = Find<GameSystemPo>(activity);
  if (activity <= 0 || !row || row->needPlayerNum <= 1) return true;
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (!team) {
    Tip(22500142);
    return false;
  }
  if (!RequireCaptain(*team) || !RequireAllOnLine(*team)) return false;
  if (std::ssize(team->Members) >= row->needPlayerNum) return true;
  Tip(22500144, row->needPlayerNum);
  return false;
}

bool OpenNpcDialogVO::RequireCaptain(const TeamSVO& team) {
  if (team.IsCaptainOfTeam()) return true;
  Tip(21800722);
  return false;
}

bool OpenNpcDialogVO::RequireAllOnLine(const TeamSVO& team) {
  const auto absent = team.GetOffLineMembers();
  if (absent.empty()) return true;
  // Names only the first of the absent members.
  PopTips::ShowPopTips(absent.front()->Name + KLocalization::GetLocalString(21800723).Text());
  return false;
}

}  // namespace G
