/*
 * Keeps the people of the scene in step with the quests. A new main line quest sets the follower
 * and the hero's disguise, and a new quest of whatever kind may hide listed NPCs and let lines be
 * spoken over heads. A completed quest hides those NPCs whom its successor does not name, and
 * notes them in the quest proxy's m_NeedDisableNpcs. Work that has to wait, for time or for a
 * hero, runs as a routine on RenderTextureKit and looks at the scene again after the wait, because
 * the scene may have gone or changed by then.
 */
#include "config/define/MsgType.h"
#include "config/define/SystemParamType.h"
#include "config/records/NewLinesPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "features/appearance/DressViewProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "hud/OwnNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/main/MainCenterMediator.h"
#include "ui/images/RenderTextureKit.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "world/camera/CameraController.h"
#include "world/camera/RotateCamera.h"
#include "world/characters/Hero.h"
#include "world/characters/NPC.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {

static std::vector<int> MainCenterNpcs(Cell list) { return text::Ints(list.Text(), '|', text::Bad::Skip); }

// The follower, the disguise and the rush panel come before the test for a scene, so they are
// dealt with even while there is none. Hiding NPCs and speaking lines need the scene and come
// after it.
void MainCenterMediator::OnQuestAdded(int taskId) {
  const auto quest = Find<NewTaskPo>(taskId);
  if (!quest) return;
  const auto type = static_cast<TaskType>(quest->taskType);
  if (type == TaskType::MainLine) {
    auto& bus = MessagerMgr::getInstance();
    // An empty field is an order too: it sends the follower of an earlier main line quest away.
    if (quest->followNpcId.Empty()) {
      bus.sendMessage(RefTo(this), MsgType::CLEAR_FOLLOW_NPC);
    } else {
      bus.sendMessage(RefTo(this), MsgType::NPC_FOLLOW_PLAYER, std::vector<Any>{Str(quest->followNpcId)});
    }
    SetComouflagState(quest);
  }
  if (type == TaskType::RushTask) SendNotification(NotificationConstant::OPEN_LEVELRUSHPANEL, quest);
  if (!SceneController::Instance()) return;
  HideListedNpcs(*quest);
  if (quest->popLineEvt != 0) RenderTextureKit::GetInstance()->StartRoutine(PlayPubbleEffect(quest));
}

// The caller must have made sure of a scene, as the instance is used here without a test. A piece
// that is no number is logged and skipped, and the rest still counts: "101|x|103" hides 101 and
// 103.
void MainCenterMediator::HideListedNpcs(const NewTaskPo& quest) {
  if (quest.npcHideList.Empty()) return;
  text::EachPiece(quest.npcHideList.Text(), '|', [](std::string_view piece) {
    if (const auto npc = text::TryInt(piece)) return SceneController::Instance()->setNpcVisiable(*npc, false);
    DebugUtil::log(Format("隐藏任务npc列表 解析出错 {0}", piece), DebugUtil::INFO);
  });
}

// Speaks the lines of one event in turn, each waiting out its own duringSec before the next. With
// lines of 3 and 2 seconds the second begins 3.5 seconds after the start, the first half second
// included. An event without lines is a fault in the tables and throws.
Routine MainCenterMediator::PlayPubbleEffect(Row<NewTaskPo> taskpo) {
  co_await Seconds(0.5f);
  const auto lines = Where(All<NewLinesPo>(), [&](auto line) { return line->eventId == taskpo->popLineEvt; });
  if (lines.empty()) throw Fault(Format("new lines evt null {0}", taskpo->popLineEvt));
  for (const auto line : lines) {
    // Fetched anew for each line, since the scene may have gone during the wait before it.
    const auto scene = SceneController::Instance();
    if (!scene) co_return;
    Ref<Character> speaker = scene->hero;
    if (line->npcIcon.Text() != "none") speaker = scene->GetChracter(text::Int(line->npcIcon, 0));
    // A speaker who is absent costs no time: the next line follows at once.
    if (!speaker || !speaker->characterInfoBar) continue;
    const auto seconds = static_cast<float>(line->duringSec);
    speaker->characterInfoBar->ShowChatMsg(line->lines().Text(), seconds, 0, line->voice);
    co_await Seconds(seconds);
  }
}

// Only the first main line quest counts. Without one, the hero's looks stay as they are.
void MainCenterMediator::ShowDisguise() {
  const auto mainLine = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::MainLine);
  if (!mainLine.empty()) SetComouflagState(mainLine.front()->GetNewTaskPo());
}

// Decides both ways, so it can be called again at will: a quest that wants no disguise here has
// the old one removed. Without a current scene nothing is decided.
void MainCenterMediator::SetComouflagState(Row<NewTaskPo> taskpo) {
  if (!SceneController::curScenePo) return;
  if (NewTaskProxy::DisguisesHere(*taskpo)) {
    RenderTextureKit::GetInstance()->StartRoutine(_DelayUpdateComouflagState(taskpo));
  } else {
    SendNotification(NotificationConstant::REMOVE_ONE_COMOUFLAGEMAINLINETASK);
  }
}

Routine MainCenterMediator::_DelayUpdateComouflagState(Row<NewTaskPo> taskpo) {
  // Remembered to notice a change of scene while the loop below waits for a hero, looking every
  // tenth of a second.
  const auto scene = SceneController::curScenePo;
  while (!SceneController::CurrentHero()) {
    co_await Seconds(0.1f);
    if (SceneController::curScenePo != scene) co_return;  // the next hero may even be another role's
  }
  SceneController::CurrentHero()->SetCamouflageModel(text::Int(taskpo->changeResource), 0, 0);
}

void MainCenterMediator::RemoveDisguise() {
  if (const auto hero = SceneController::CurrentHero()) hero->RecoverModel();
}

void MainCenterMediator::UpdateNpcs() {
  const auto scene = SceneController::Instance();
  if (!scene) return;
  const auto dress = Facade::Proxy<DressViewProxy>();
  // Quest NPCs are off stage while a story plays or the dress view is open, and come back with the
  // next call after that.
  const bool onStage = !StoryMgr::isPlayingCG && !(dress && dress->m_isViewOpen);
  for (const auto& quest : NewTaskProxy::Instance()->GetInteractiveTasks(TaskMode::All, false)) {
    const auto row = quest->GetNewTaskPo();
    for (const int npc : MainCenterNpcs(row->showNpcList)) scene->setNpcVisiable(npc, onStage);

    const int id = quest->GetID();
    // The condition must be active before its progress is asked for. The escorted NPCs in para3
    // are hidden after showNpcList has been applied, so one who stands in both lists of a quest
    // ends up hidden.
    const bool escortHasLeft = quest->GetCondition() == TaskFinishCondi::Esort &&
                               NewTaskFinishCondi::IsNewTaskCondiActive(id) &&
                               NewTaskFinishCondi::Get(id)->GetActionProcess() >= 1;
    if (!escortHasLeft) continue;
    for (const int npc : MainCenterNpcs(row->para3)) scene->setNpcVisiable(npc, false);
  }
}

// Compares the NPCs of the finished quest with those of the next. If the first shows "11|12" and
// the next "12|13", 11 is hidden and noted while 12 stays; 13 is not shown here, which is left to
// UpdateNpcs.
void MainCenterMediator::OnQuestCompleted(int taskId) {
  constexpr int kCameraMap = 91007;
  const auto scene = SceneController::Instance();
  const auto quest = Find<NewTaskPo>(taskId);
  const auto next = quest ? Find<NewTaskPo>(text::Int(quest->activeTasks, 0)) : Row<NewTaskPo>();
  if (!scene || !next) return;  // also where the story branches

  const auto staying = MainCenterNpcs(next->showNpcList);
  auto& leaving = NewTaskProxy::Instance()->m_NeedDisableNpcs;
  for (const int npc : MainCenterNpcs(quest->showNpcList)) {
    if (std::ranges::count(staying, npc) > 0) continue;
    scene->setNpcVisiable(npc, false);
    // The list outlives this call, so an NPC is entered only if it is not there yet.
    if (std::ranges::count(leaving, npc) == 0) leaving.push_back(npc);
  }

  // The camera is set up again only on this one map and after the one quest that the parameter
  // names. The early return above means that this also needs a next quest.
  const auto place = SceneController::curScenePo;
  if (place && place->mapScence == kCameraMap && taskId == ParamInt(SystemParamType::Player_Restore_Camera) &&
      CameraController::instance) {
    CameraController::instance->rotateCamera->init(SceneController::GetCurCameraView());
  }
}

}  // namespace G
