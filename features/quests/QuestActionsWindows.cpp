/*
 * Leads the player from a quest to the window or tab where its condition can be met. A step picks
 * its target from the quest's parameters, type or id, or has a fixed one. It then opens a window
 * by id through ElfProxy, sends a notification or hands over to another proxy; in one case it only
 * shows a tip. The helpers at the top hold the choices that several steps share: the kind of art,
 * the window for a para1 value, and the activity with its tab.
 */
#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewTaskPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/ActivityQueries.h"
#include "features/activities/YULActivityProxy.h"
#include "features/bosses/BossNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/friends/FocusParameter.h"
#include "features/friends/FriendNotes.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestActions.h"
#include "features/quests/SelectNodeProxy.h"
#include "features/role/RoleNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "framework/Note.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G::QuestActions {

namespace N = NotificationConstant;

namespace {

using ActivityTab = GlobalPanelEnum::ActivityPanelIndex;

// Looks only at the first number; an empty list counts as not inner instead of failing.
bool NamesInnerArt(const std::vector<int>& parameter) {
  constexpr int kInnerArt = 102;
  return !parameter.empty() && parameter.front() == kInnerArt;
}

// A list starting with 102 opens NEIGONG_WUXUE_STUDY; any other list, an empty one included, opens
// WAIGONGASSEMBLE.
void OpenArts(const std::vector<int>& parameter) {
  ElfProxy::OpenUIByID(NamesInnerArt(parameter) ? Window_ID::NEIGONG_WUXUE_STUDY : Window_ID::WAIGONGASSEMBLE);
}

// The first pair whose number equals para1 wins. Without a match nothing opens and nothing is
// reported, so a new para1 value needs an entry in the caller's list.
void OpenByPara1(const NewTaskFinishCondi& script, std::initializer_list<std::pair<int, Window_ID>> windows) {
  for (const auto& [para1, window] : windows) {
    if (para1 == script.m_Task->para1) return ElfProxy::OpenUIByID(window);
  }
}

// Sect and ring quests may name their type in place of their activity.
int ActivityOf(const NewTaskPo& quest) {
  // The type is tested before the number is taken as an activity id, so an activity whose id
  // equals one of these two type numbers cannot be named directly.
  if (TaskType{quest.para1} == TaskType::Shi) return ActivityId::kSectQuests;
  return TaskType{quest.para1} == TaskType::WuZhengRing ? ActivityId::kWuZhengRing : quest.para1;
}

ActivityTab TabOfActivity(int id) {
  constexpr int kBattlefields[] = {5123, 5124}, kDailyPage = 1;
  const auto activity = Find<GameSystemPo>(id);
  // This test comes first, so even 5123 gives DegreeView when its row is absent from the
  // configuration. With a row, 5123 and 5124 give BattleView whatever their pageType is.
  if (!activity) return ActivityTab::DegreeView;
  if (std::ranges::count(kBattlefields, id)) return ActivityTab::BattleView;
  return activity->pageType == kDailyPage ? ActivityTab::DegreeView : ActivityTab::LimitedView;
}

}  // namespace

void InSceneAction(NewTaskFinishCondi&) { Tip(21801059); }

void GotoActivityAction(NewTaskFinishCondi& script) { YULActivityProxy::GotoActivity(script.m_Task->para1); }

// Opens by id only for an id of at least 1 on the DegreeView tab; otherwise just the tab is
// opened. So 5123 with a row opens BattleView without naming the activity, and an id of 0 without
// a row opens DegreeView the same way. An unknown positive id is still sent on by id.
void OpenActivityPanel(NewTaskFinishCondi& script) {
  QueryDungeonPoints();
  const int id = ActivityOf(*script.m_Task);
  const ActivityTab tab = TabOfActivity(id);
  if (id < 1 || tab != ActivityTab::DegreeView)
    return NoteSender::SendNotification(N::UI_ACTIVITYHALLVIEW_OPEN, static_cast<int>(tab));
  NoteSender::SendNotification(N::UI_ACTIVITYHALLVIEW_OPEN_BY_ID_N, id);
}

// Only a para3 that reads as 1 leads to the separate view; 0 is the fallback and opens the
// activity hall without a tab.
void OpenActivityPanelAction(NewTaskFinishCondi& script) {
  if (text::Int(script.m_Task->para3, 0) == 1) return NoteSender::SendNotification(N::SHOW_WUZHESTATE_VIEW);
  NoteSender::SendNotification(N::UI_ACTIVITYHALLVIEW_OPEN);
}

// There is no entry for 2, so a quest with that para1 opens nothing.
void OpenAppearancePanel(NewTaskFinishCondi& script) {
  OpenByPara1(script, {{1, Window_ID::Fashion}, {3, Window_ID::Dazzle}, {4, Window_ID::WeaponDecoration}});
}

// OpenStoneRoomChallengeAction ends here as well once no quest of its room is open, so para1 must
// name the dungeon for those quests too.
void OpenDungeonInfoAction(NewTaskFinishCondi& script) {
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE,
                               New<DungeonInfoVO>(script.m_Task->para1, 0, script.GetTaskId()));
}

void OpenEquipQualityUp(NewTaskFinishCondi&) { ElfProxy::OpenUIByID(Window_ID::EQUIP_UP); }

void OpenExperiencePanel(NewTaskFinishCondi&) {
  if (RequireOpen(OpenSystemType::OPEN_SYSTEM_EXPERIENCE)) NoteSender::SendNotification(N::SHOW_EXPERIENCE_VIEW);
}

void OpenFriendPanelAction(NewTaskFinishCondi&) {
  NoteSender::SendNotification(N::SOCIAL_CONNECTIONS_OPEN, New<FocusParameter>());
}

// Numbers are matched one by one, not by range: 600 to 603 have entries, while 604 opens nothing.
// Some share a window, as 2 and 3 do.
void OpenFunctionCombatEffectivenessPanel(NewTaskFinishCondi& script) {
  OpenByPara1(script, {{1, Window_ID::NEIGONG_WUXUE_STUDY},
                       {2, Window_ID::WAIGONGASSEMBLE},
                       {3, Window_ID::WAIGONGASSEMBLE},
                       {500, Window_ID::EQUIP_UPGRADE},
                       {501, Window_ID::GEM_UPGRADE},
                       {600, Window_ID::Fashion},
                       {601, Window_ID::Fashion},
                       {602, Window_ID::WeaponDecoration},
                       {603, Window_ID::Dazzle},
                       {700, Window_ID::Horse},
                       {1100, Window_ID::Gangs},
                       {1300, Window_ID::Pet},
                       {2100, Window_ID::SoulStone}});
}

void OpenGiveNameAction(NewTaskFinishCondi&) { NoteSender::SendNotification(N::CHANGENAME_SHOW, true); }

void OpenMutilSelect(NewTaskFinishCondi& script) { SelectNodeProxy::GoToTask(script.GetTaskId()); }

// The numbering differs from that of OpenAppearancePanel: 3 means Dazzle there but the fashion
// book here, so the two lists cannot be merged.
void OpenPictorialBookPanel(NewTaskFinishCondi& script) {
  OpenByPara1(script, {{1, Window_ID::PetPictorialBook},
                       {2, Window_ID::HorsePictorialBook},
                       {3, Window_ID::FashionPictorialBook},
                       {4, Window_ID::WeaponDecorationPictorialBook},
                       {5, Window_ID::DazzlePictorialBook}});
}

void OpenSkillLifeStrengthBodyAction(NewTaskFinishCondi&) {
  constexpr int kStrengthBodyPage = 10;
  NoteSender::SendNotification(N::SHOW_SKILLS_UI, List<int>{kStrengthBodyPage});
}

void OpenStoneroomPanel(NewTaskFinishCondi&) {
  if (RequireOpen(OpenSystemType::OPEN_SYSTEM_STONEROOM)) NoteSender::SendNotification(N::SHOW_EXPERIENCE_VIEW);
}

void OpenStorePanel(NewTaskFinishCondi& script) {
  NoteSender::SendNotification(N::SHOPVIEW_OPEN, script.m_Task->para1);
}

// Whatever is not MainLine goes on to OpenActivityPanel, which reads the same para1 again; a Shi
// number thus ends at the sect quests' activity.
void OpenTaskPanelByType(NewTaskFinishCondi& script) {
  if (TaskType{script.m_Task->para1} != TaskType::MainLine) return OpenActivityPanel(script);
  NoteSender::SendNotification(N::OPEN_TASKPANEL, 1);
}

void OpenVipChallengePanel(NewTaskFinishCondi& script) {
  NoteSender::SendNotification(N::OPEN_BOSS_TRIAL, List<int>{script.m_Task->para1, 0});
}

// Differs from OpenWuXueCollectPanel only in the column: the kind of art stands in para2 here and
// in para3 there.
void OpenWuXueAssemblePanel(NewTaskFinishCondi& script) { OpenArts(script.m_Task->ListPara2()); }

void OpenWuXueCollectPanel(NewTaskFinishCondi& script) { OpenArts(script.m_Task->ListPara3()); }

// Cannot use OpenArts, because arts that are not inner lead to their study window here and not to
// the assembly.
void OpenWuXueStudyPanel(NewTaskFinishCondi& script) {
  const bool inner = NamesInnerArt(script.m_Task->ListPara3());
  ElfProxy::OpenUIByID(inner ? Window_ID::NEIGONG_WUXUE_STUDY : Window_ID::WAIGONG_WUXUE_STUDY);
}

// Decided by the type of the quest itself, not by a parameter.
void UnlockJingMaiGoToPanel(NewTaskFinishCondi& script) {
  ElfProxy::OpenUIByID(script.GetTaskType() == TaskType::MainLine ? Window_ID::LI_LIAN : Window_ID::NEIGONGASSEMBLE);
}

}  // namespace G::QuestActions
