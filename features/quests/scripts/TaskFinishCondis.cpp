/*
 * Gives several kinds of quest their finishing behaviour, mostly as a list of actions to run in
 * order. TaskFinishCondi708 picks its list by the function of the quest's end NPC, and
 * DungeonInfoAction is the one entry that TaskFinishCondi739 answers differently.
 * TaskFinishCondi748 alternates walking and collecting, and its routine EndCollect reports each
 * piece and moves the script on. The others only decide when a quest may run by itself or be
 * clicked.
 */
#include "features/quests/scripts/TaskFinishCondis.h"

#include "config/StaticGroup.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/ScenePo.h"
#include "config/records/StoneroomPo.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestActions.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "features/teams/TeamProxy.h"
#include "util/Lists.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/scene/SceneController.h"

namespace G {

bool TaskFinishCondi708::IsInDungeonOf(const NewTaskPo& quest) {
  const auto dungeon = Find<DungeonPo>(quest.para1);
  if (!dungeon) throw Fault(Format("副本config{0}不存在", quest.para1));
  // Compares scenes, not dungeons, so two dungeons that share a scene can't be told apart here.
  return dungeon->sceneId == SceneController::curScenePo->id;
}

void TaskFinishCondi708::InitActions() {
  for (const QuestAction& action : Actions()) AddAction(action);
}

QuestAction TaskFinishCondi708::DungeonInfoAction() const { return QuestActions::OpenDungeonInfoAction; }

std::vector<QuestAction> TaskFinishCondi708::Actions() const {
  using namespace QuestActions;
  constexpr int kNoFunction = 0, kMainDungeonGate = 101, kWalkOnly = 1001;
  if (m_Task->endNpcId == 0) throw Fault(Format("Task ID{0} endNpcID = 0", m_Task->id));
  const auto npc = Find<NewMonsterPo>(m_Task->endNpcId);
  if (!npc) throw Fault(Format("Task end npc NULL{0}", m_Task->id));
  // kNoFunction is also the fallback for a function that can't be read as a number.
  switch (text::Int(npc->function, kNoFunction)) {
    case kNoFunction:
      return ActionsByWindow();
    case kMainDungeonGate:
      return {Run2NpcAction, EnterMainDungeonAction, StartAutoFightAction};
    case kWalkOnly:
      return {Run2NpcAction};
    default:
      return {Run2NpcAction, ShowDialogsByNpcAction, DoNothingAction};
  }
}

std::vector<QuestAction> TaskFinishCondi708::ActionsByWindow() const {
  using namespace QuestActions;
  constexpr QuestAction kByDefaultAuto[] = {StartAutoFightAction, StopAutoFightAction};
  const auto scene = Find<ScenePo>(Find<DungeonPo>(m_Task->para1)->sceneId);
  if (!scene) return {};
  // defaultAuto picks the last action from the array; a value outside it means that nothing is
  // done after entering.
  return {Run2NpcAction, DungeonInfoAction(), At1(kByDefaultAuto, scene->defaultAuto, DoNothingAction)};
}

void TaskFinishCondi739::DefaultClickDoing() {
  for (const auto room : All<StoneroomPo>()) {
    // The quest doesn't name its room, so the rooms are searched for the quest; without a match
    // the click does nothing.
    if (room->challengeTask == GetTaskId()) StoneRoomProxy::Instance().ShowStoneRoom(room->id);
  }
}

QuestAction TaskFinishCondi739::DungeonInfoAction() const { return QuestActions::OpenStoneRoomChallengeAction; }

bool TaskFinishCondi731::IsAutoExec() const {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // Being without a team counts like not being its captain: the quest waits for the player.
  return NewTaskFinishCondi::IsAutoExec() && team && team->IsCaptainOfTeam();
}

bool TaskFinishCondi745::GetClickDoingEnable() { return SceneNodeFactory::getPatrolingState(GetTaskId()); }

void TaskFinishCondi748::InitActions() {
  const std::string_view way = m_Task->para2.Text();
  if (way == kRepeated) {
    // A count of 3 adds three pairs of walking and collecting, six actions in all. A para2 that
    // matches none of the three ways adds nothing.
    for (int i = 0; i < m_Task->taskCondtionNum; ++i) AddCollecting();
  } else if (way == kAfterItem || way == kAfterCall) {
    AddAction(QuestActions::Run2CollectNpcAction);
    AddAction(way == kAfterItem ? QuestActions::OpenTaskQuickUseAction : QuestActions::ShowChatMsgAction);
    AddCollecting();
  }
}

void TaskFinishCondi748::AddCollecting() {
  AddAction(QuestActions::Run2CollectAction);
  AddOwnAction([this] {
    // At most one EndCollect may run for this script, or a piece could be reported twice.
    Routines::Stop(m_Cor);
    m_Cor = ToItsEnd(EndCollect(m_Task));
  });
}

// Some may have been collected before this script began. Whoever is off elsewhere by now isn't led to the next.
Routine TaskFinishCondi748::EndCollect(Row<NewTaskPo> quest) {
  // Looks the script up by quest id instead of holding on to it, as it may be gone by the time
  // this runs.
  const auto leadOn = SceneController::UntilNextOrder([quest] {
    if (IsNewTaskCondiActive(quest->id)) return Get(quest->id)->TriggerFunction();
    // A lost line has swallowed a report, so some are still missing.
    if (const auto held = NewTaskProxy::Instance()->GetTaskVO(quest->id)) NewTaskProxy::StartTriggerTaskItemImpl(held);
  });
  co_await NextFrame();
  const auto held = NewTaskProxy::Instance()->GetTaskVO(quest->id);
  // Read before the report goes out, so this piece is added by hand: with 3 needed, a condition of
  // 2 gives 2 + 1 >= 3 and is the last, while 1 gives 2 and is not.
  const bool isLast = held && held->condition + 1 >= quest->taskCondtionNum;
  NewTaskProxy::RequestTaskNotify(quest->taskCondition, quest->para1);
  co_await NextFrame();
  if (isLast) {
    NewTaskProxy::RemoveTaskFinishCondiByTaskID(quest->id);
  } else if (IsNewTaskCondiActive(quest->id)) {
    // The script must stand at its next trigger before leadOn fires it, or the same one would run
    // again.
    Get(quest->id)->Move2NextTrigger();
    leadOn();
  }
}

void TaskFinishCondi748::Destory(bool /*isStopAutoBattle*/) {
  Routines::Stop(std::exchange(m_Cor, {}));
  // The caller's choice is ignored; the base class is told true in every case.
  NewTaskFinishCondi::Destory(true);
}

}  // namespace G
