/*
 * Drives the tracker on the main screen, with its quest and team pages, and starts new quests that
 * run by themselves. Notifications redraw the list or switch pages, while a gained quest passes
 * the filters of GainOneNewTask and then gets two routines: ShowNew brings it into sight, and
 * StartWhenFree retries SetAutoTaskImpl until the matter is settled. Quests interrupted by a story
 * wait in a list shared through NewTaskProxy until ResumeAutoExec takes one up.
 */
#include "features/quests/tracker/NewTaskMiniMediator.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/records/NewTaskPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatVO.h"
#include "features/companions/TorvinDaoProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/SimulationTaskVO.h"
#include "features/quests/TrackerPage.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "hud/HudNotes.h"
#include "hud/main/MainView.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/lists/MultiSizeVerticalListRender.h"
#include "ui/widgets/ToggleContainer.h"
#include "util/DebugUtil.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"
#include "world/story/StoryMgr.h"

namespace G {

NewTaskMiniMediator::NewTaskMiniMediator() : WindowMediator("NewTaskMiniMediator") {
  namespace N = NotificationConstant;
  using Me = NewTaskMiniMediator;
  // These three are bound without When::Live because they have work to do before a panel exists,
  // and they test `view` themselves. Handlers such as ClearAllTaskInfos use it unchecked.
  On(N::UI_SHOW_NEWTASKMINIBOX, &Me::Show);
  On(N::ADD_ONE_NEWTASK, &Me::OnQuestAdded);
  On(N::RESUME_TASK_AUTOEXEC, &Me::ResumeAutoExec);
  On(N::UPDATA_NEWUNSUMBITEDTASKLISTS, &Me::UpdateTriggerTaskInfos, When::Live);
  On(N::ONRESPONSE_PERSONLUCK_FORTUNE, &Me::UpdateTriggerTaskInfos, When::Live);
  On(N::CLEAR_ALL_TASKS, &Me::ClearAllTaskInfos, When::Live);
  On(N::UI_CHANGE_NEWTASKTOGGLEINDEX, &Me::SelectPage, When::Live);
  On(N::CHANGE_NEWTASKPANEL_SHOW_HIDE, &Me::Fold, When::Live);
  On(N::HIDE_DECORATOR_NEWTASKMINI, &Me::HideView, When::Live);

  On({N::RESPONSE_GET_TEAMLIST, N::OnUpdateMyTeamSVO, N::RESPONSE_LEAVE_TEAM}, &Me::OnUpdateMyTeamState, When::Live);
  On({N::RESPONSE_GET_GROUPSLIST, N::OnUpdateMyGroupSVO, N::RESPONSE_LEAVE_GROUP}, &Me::OnUpdateMyGroupState,
     When::Live);
  On(N::UPDATE_APPLYLISTSTATE, &Me::OnTeamApplicants, When::Live);
  On(N::RESPONSE_TEAM_APPLY_LIST, &Me::OnTeamApplicants, When::Live);
  On(N::UPDATE_GROUP_APPLYLISTSTATE, &Me::OnUpdateGroupApplyListState, When::Live);
  On(N::RESPONSE_GROUP_APPLY_LIST, &Me::OnUpdateGroupApplyListState, When::Live);
  On(N::ROLE_FOCUS_ON_SELF, &Me::OnFocusOnSelf, When::Live);
  On(N::CHAT_NEW_CHAT_RECEIVE, &Me::OnChat, When::Live);
  On(N::SYSTEM_OPEN_TRIGGER, &Me::OnSystemOpen, When::Live);
}

void NewTaskMiniMediator::Show(const Ref<SceneNode>& panel) {
  // A repeated call keeps the bound panel and only undoes what HideView changed for a scene.
  if (view) {
    ShowTeamTools(true);
    return ReturnToPage();
  }
  if (!view.Adopt(panel)) return;
  // A page remembered for an earlier panel must not be returned to in this one.
  leftPage_ = {};
  view->m_ToggleContainer->OnClick = [this](const Ref<SceneNode>& tab) { OnTabClick(tab); };
  BindTeamButtons();
  BindModeTabs();
  RequestMessages();
  SetMainLineNewTaskEffect();
  OnUpdateMyTeamState();
}

void NewTaskMiniMediator::RequestMessages() {
  TeamProxy::RequestAllTeamList();
  TeamProxy::RequestAllGroupList();
  TorvinDaoProxy::RequestUnLockInfo();
  // The routine gets its own reference to the panel, since it runs on another object and has to
  // notice when this panel is gone.
  RenderTextureKit::GetInstance()->StartRoutine(AskWhileEmpty(view));
}

// Ends with the main screen, so that a new login doesn't double it.
Routine NewTaskMiniMediator::AskWhileEmpty(Ref<NewTaskMiniPanel> panel) {
  while (panel) {
    // The loop keeps running once quests have come, so a list that empties later is asked for
    // again within about two seconds.
    if (NewTaskProxy::Instance()->GetInteractiveTasks(TaskMode::All, false).empty()) NewTaskProxy::RequestTaskList();
    co_await Seconds(2);
  }
}

// A second click on a tab opens its window.
void NewTaskMiniMediator::OnTabClick(const Ref<SceneNode>& tab) {
  SoundUtil::PlayUIDefaultSound();
  const int page = view->m_ToggleContainer->GetToggleIndex(tab);
  if (page != TrackerPage::kQuests) UpdateTeamContentState();
  // This relies on the container still reporting the tab that was selected before the click. A
  // first click on another tab therefore stops here.
  if (page != view->m_ToggleContainer->GetSelectIndex()) return;
  if (page != TrackerPage::kQuests) return OpenTeamWindow();
  SendNotification(NotificationConstant::OPEN_TASKPANEL, 0);
}

void NewTaskMiniMediator::SelectPage(int index) {
  if (index != view->m_ToggleContainer->GetSelectIndex()) view->m_ToggleContainer->SetSelectIndex(index);
}

void NewTaskMiniMediator::Fold(bool shown) {
  DebugUtil::log(Format("设置任务导航页 {0}", shown ? "True" : "False"), DebugUtil::INFO);
  view->ChangeMiniPanelShowOrHide(shown);
}

// Where the scene has no use for the one that the player looks at.
void NewTaskMiniMediator::LeavePageFor(int other) {
  const int page = view->m_ToggleContainer->GetSelectIndex();
  // Only the first page left is remembered. If a scene forces several changes in a row, the player
  // still gets back the page he chose himself.
  if (page != other && !leftPage_) leftPage_ = page;
  SelectPage(other);
}

void NewTaskMiniMediator::ReturnToPage() {
  using Group = MainView::Group;
  // Quests need Group::Rewards to be shown, any other page needs Group::Quests. Until then
  // leftPage_ stays set, so that a later call can try again.
  if (!leftPage_ || !MainView::Shows(*leftPage_ == TrackerPage::kQuests ? Group::Rewards : Group::Quests)) return;
  // The exchange empties leftPage_, so one departure leads to one return.
  SelectPage(*std::exchange(leftPage_, {}));
}

// The scene has no use for that page.
void NewTaskMiniMediator::HideView(int idx) {
  if (idx == TrackerPage::kTeam) {
    LeavePageFor(TrackerPage::kQuests);
    ShowPart(view->m_ToggleContainer, false);
  } else if (idx == TrackerPage::kQuests) {
    const auto team = TeamProxy::Instance()->GetMyTeam();
    // A team of one counts as no team. With both pages useless the whole panel goes, and no page
    // change is remembered.
    if (!team || team->Members.size() <= 1) return view.Node()->SetActive(false);
    LeavePageFor(TrackerPage::kTeam);
    ShowTeamTools(false);
  }
}

void NewTaskMiniMediator::BindModeTabs() {
  for (const TaskMode mode : NewTaskMiniPanel::kModes) {
    view->GetToggleTabByTaskMode(mode)->changed.Add([this, mode](bool on) {
      // The tab that is switched off reports a change too, and must not set the mode.
      if (!on) return;
      // The mode has to be set first, because UpdateTriggerTaskInfos reads it to choose the
      // quests.
      view->m_TaskMode = mode;
      UpdateTriggerTaskInfos();
      view->UpdateTaskModeTabText();
    });
  }
  // Comes after the listeners are added, so that switching the first tab on can fill the list.
  view->m_Tog1->SetOn(true);
}

void NewTaskMiniMediator::UpdateTriggerTaskInfos() {
  constexpr int kHearsayFeature = 5312;
  std::vector<Ptr<IMultiSizeData>> entries;
  for (const auto& quest : NewTaskProxy::Instance()->GetInteractiveTasks(view->m_TaskMode, true)) {
    if (quest->GetNewTaskPo()->isShowTask > 0) entries.push_back(quest);
  }
  if (entries.empty() && view->m_TaskMode == TaskMode::Exploration && SystemOpenProxy::isSystemOpen(kHearsayFeature)) {
    if (!hearsay_) hearsay_ = New<SimulationTaskVO>();
    entries.push_back(hearsay_);
  }
  // Has to be decided before the next line moves the entries away.
  ShowPart(view->noQuests, entries.empty());
  view->m_MultiList->SetDataProvider(MultiSizeVerticalListRender::Datas(std::move(entries)));
}

void NewTaskMiniMediator::ClearAllTaskInfos() {
  view->m_MultiList->SetDataProvider(MultiSizeVerticalListRender::Datas(std::vector<Ptr<IMultiSizeData>>()));
}

void NewTaskMiniMediator::OnQuestAdded(int taskID) {
  auto& gained = NewTaskProxy::Instance()->QueueNewMainTaskGain;
  // Queued even without a panel, so that Show can still mark the quest through
  // SetMainLineNewTaskEffect. An id that is already waiting isn't added twice.
  if (std::ranges::count(gained, taskID) == 0) gained.push_back(taskID);
  if (view) GainOneNewTask(taskID);
}

void NewTaskMiniMediator::GainOneNewTask(int taskID) {
  constexpr int kSectAutoLevel = 463;
  const auto task = Find<NewTaskPo>(taskID);
  if (!task) throw Fault(Format("Task null{0}", taskID));
  const auto type = static_cast<TaskType>(task->taskType);
  if (type == TaskType::WuZhengRing) return;
  if (type == TaskType::Fortune && !BeginsStepOfFortune()) return;
  if (type == TaskType::XuanShang) Tip(21801049, task->name());
  if (type == TaskType::Shi) {
    const auto activity = YULActivityProxy::Instance()->getActivityVO(ActivityId::kSectQuests);
    // While the server has the activity open, a role below the level in the parameter gets neither
    // the display nor the start.
    if (activity && activity->openStateByServer && MyRole().level < ParamInt(kSectAutoLevel)) return;
  }
  // WantsToStart is asked last because it uses up the dialog flags. A quest refused by an earlier
  // test leaves them set.
  if (DeathFightProxy::Instance().IsExitingDeathFight || !WantsToStart(*task)) return;
  // The two routines are independent: the display runs to its end even if the player does
  // something else and the start is given up.
  NewTaskFinishCondi::ToItsEnd(ShowNew(task));
  NewTaskFinishCondi::UntilErrandIsLeft(StartWhenFree(taskID));
}

// Its chain is told anew with each deed, and when it is redrawn or given up.
bool NewTaskMiniMediator::BeginsStepOfFortune() {
  const auto chain = NewTaskProxy::Instance()->GetPersonLuckFortuneVO();
  // A value of 0 at the active index means that nothing is done yet in this step. At 1 the same
  // quest is being told again, and GainOneNewTask drops it.
  return chain->IsActive() && chain->GetValue(chain->GetCurrentActiveIndex()) == 0;
}

// The first quest of a round waits for the player, unless it was asked for in a dialog.
bool NewTaskMiniMediator::WantsToStart(const NewTaskPo& task) {
  const auto quests = NewTaskProxy::Instance();
  // From the second quest of a round on, the type no longer matters, only whether the player
  // follows another quest. An id without a TaskVO is treated like the first of a round.
  if (const auto held = quests->GetTaskVO(task.id); held && held->finishNum >= 1) {
    return !NewTaskFinishCondi::FollowsOther(held->GetTaskType());
  }
  switch (static_cast<TaskType>(task.taskType)) {
    case TaskType::Practice:
      return false;
    case TaskType::GuildDaily:
      // Reading the flag also clears it, so one request in a dialog starts one quest.
      return std::exchange(quests->IsOpenGuildDaily, false);
    case TaskType::Shi:
      return std::exchange(quests->IsOpenShiMenDialogue, false);
    default:
      return true;
  }
}

// Whatever the player does meanwhile.
Routine NewTaskMiniMediator::ShowNew(Row<NewTaskPo> task) {
  while (StoryMgr::isPlayingCG) co_await Seconds(0.1f);
  while (!SceneController::CurrentHero() || !SceneController::CurrentHero()->BattleFinish()) co_await Seconds(0.5f);
  co_await Seconds(0.1f);
  // Switching the tab rebuilds the list for the quest's mode, which LocateCurrentTask needs to
  // find it. The panel is tested again because it may have gone during the waits.
  if (view && task->isShowTask > 0) view->GetToggleTabByTaskMode(static_cast<TaskMode>(task->taskMode))->SetOn(true);
  co_await Seconds(0.4f);
  // Goes before the scrolling, since it can have the list rebuilt.
  SetMainLineNewTaskEffect();
  if (view) LocateCurrentTask(task->id);
}

// One thing at a time: first the story, the fight and the guide.
Routine NewTaskMiniMediator::StartWhenFree(int taskID) {
  auto& interrupted = NewTaskProxy::Instance()->StackNewTaskAutoExecInterruptByStory;
  while (StoryMgr::isPlayingCG) {
    const bool running =
        NewTaskFinishCondi::IsNewTaskCondiActive(taskID) && NewTaskFinishCondi::Get(taskID)->IsAutoExec();
    // Only a quest that was already running by itself is noted for ResumeAutoExec, and only once,
    // though this loop passes here every 0.1 seconds.
    if (running && std::ranges::count(interrupted, taskID) == 0) interrupted.push_back(taskID);
    co_await Seconds(0.1f);
  }
  co_await Seconds(0.5f);
  const auto scene = SceneController::curScenePo;
  const bool isMatch = scene && (scene->type == SceneType::ExpTrial || scene->type == SceneType::CrossServer);
  // In these scenes the start is given up, not put off.
  if (isMatch || SceneController::isArenaScene()) co_return;
  bool led = false;
  while (const auto quest = NewTaskProxy::Instance()->GetITriggerTask(taskID)) {
    // True means settled, whether the quest was started or not. False means that something is in
    // the way, and the loop asks again after half a second.
    if (SetAutoTaskImpl(taskID)) co_return;
    // Whoever goes into a tower meanwhile isn't led off behind it.
    const bool leads = NewTaskProxy::LeadsOnFromHere(*quest->GetNewTaskPo());
    // Stops when `leads` turns from true to false. A quest that has not led on from here so far
    // keeps being tried.
    if (std::exchange(led, leads) && !leads) co_return;
    co_await Seconds(0.5f);
  }
}

void NewTaskMiniMediator::ResumeAutoExec() {
  DebugUtil::log("TASK RESUME_TASK_AUTOEXEC", DebugUtil::INFO);
  auto& interrupted = NewTaskProxy::Instance()->StackNewTaskAutoExecInterruptByStory;
  // Without a panel the interrupted quests stay in the list for a later call.
  if (!view || interrupted.empty()) return;
  // Only the latest is resumed and the others are forgotten: of 101 and 205, 205 goes on. The id
  // is copied before the list is cleared.
  const int taskID = interrupted.back();
  interrupted.clear();
  // If it can't set out now, it waits like a newly gained quest.
  if (!SetAutoTaskImpl(taskID)) NewTaskFinishCondi::UntilErrandIsLeft(StartWhenFree(taskID));
  DebugUtil::log("!! <color=#00ff00>自动任务继续</color>", DebugUtil::INFO);
}

// One that doesn't start by itself leaves another one running. The last one's game may still tell how it ended.
bool NewTaskMiniMediator::SetAutoTaskImpl(int taskID) {
  const auto quest = NewTaskProxy::Instance()->GetITriggerTask(taskID);
  // A quest that is gone, or whose row doesn't ask for a start by itself, is settled, so the
  // caller stops retrying.
  if (!quest || quest->GetNewTaskPo()->isAutoExec != 1) return true;
  if (UIManager::HasView("SmallGameViewNew") || !NewTaskProxy::MaySetOut(*quest->GetNewTaskPo())) return false;
  // Asked only now: the blow that ended its last step may have led on what the player follows, too.
  if (quest->GetTaskType() == TaskType::Fortune && NewTaskFinishCondi::FollowsOther(TaskType::Fortune)) return true;
  const auto script = NewTaskFinishCondi::Get(taskID);
  if (script->GetIsNeedAutoFindRoad() && TeamProxy::FollowsCaptain()) return true;  // he stays beside him
  script->UpdateAutoExec(true);
  // Asked again after switching on, because a script can override IsAutoExec and refuse, as the
  // raid that needs a captain does. The switch is then taken back.
  if (script->IsAutoExec()) {
    NewTaskProxy::StartTriggerTaskItemImpl(quest);
  } else {
    script->UpdateAutoExec(false);
  }
  return true;
}

void NewTaskMiniMediator::SetMainLineNewTaskEffect() {
  const bool brandNew = MyRole().level == 1 && MyRole().exp == 0;
  // Returns before the queue is touched, so the waiting ids are kept.
  if (brandNew || MyRole().level > ParamInt(SystemParamType::Newbie_TaskTrackEff_Lv)) return;
  auto& gained = NewTaskProxy::Instance()->QueueNewMainTaskGain;
  // Takes ids off until the first main quest is found and drops the others on the way. From side
  // quest 7 and main quests 12 and 15, it marks 12 and leaves 15 for the next call.
  while (!gained.empty()) {
    const auto quest = NewTaskProxy::Instance()->GetITriggerTask(gained.front());
    gained.pop_front();
    if (!quest || quest->GetTaskType() != TaskType::MainLine) continue;
    // Set before the notification, because the redrawn entry reads this state to show its effects.
    NewTaskFinishCondi::Get(quest->GetID())->SetGainNewEffectState(true);
    return SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  }
}

void NewTaskMiniMediator::LocateCurrentTask(int taskID) {
  constexpr int kTypesLeftAlone = 382;
  const auto quest = NewTaskProxy::Instance()->GetITriggerTask(taskID);
  // A quest that the current list doesn't hold, for instance one of another mode, can't be
  // scrolled to.
  if (!quest || std::ranges::count(view->m_MultiList->GetDataProvider(), Ptr<IMultiSizeData>(quest)) == 0) return;
  // With "4|9" in the parameter, quests of types 4 and 9 don't move the list. Pieces that aren't
  // numbers are skipped.
  const auto leftAlone = text::Ints(Param(kTypesLeftAlone).Text(), '|', text::Bad::Skip);
  if (std::ranges::count(leftAlone, static_cast<int>(quest->GetTaskType())) == 0) view->m_MultiList->MoveToData(quest);
}

}  // namespace G
