/*
 * Runs the stories of a scene from trigger to clean-up. checkConditions picks a trigger, Play
 * takes over the stage, and playStoryAction works through storyActionList until a step waits for
 * time or a signal. The timer, a bus message or the end of a timeline then calls it again, and an
 * empty list leads to Finish. Each call raises turn_, by which PlayStep and stopStory notice that
 * something they ran has already moved the story on. GiveSceneBack returns what a story took, both
 * after a normal end and when the scene is left.
 */
#include "world/story/StoryController.h"

#include "boot/MainLoop.h"
#include "config/define/MsgType.h"
#include "config/define/SystemParamType.h"
#include "config/records/SystemParamPo.h"
#include "engine/core/Output.h"
#include "engine/motion/Timeline.h"
#include "engine/scene/Clock.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/bosses/BossNotes.h"
#include "features/companions/CompanionNotes.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "hud/HudNotes.h"
#include "ui/UIManager.h"
#include "ui/helpers/SoundUtil.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryAction.h"
#include "world/story/StoryMgr.h"

namespace G {

void StoryController::Started() {
  if (!SceneController::isInDungeon) checkConditions();
  // A group set beforehand plays only if the check above has started nothing; otherwise it would
  // replace that story at once.
  if (actionGroup != 0 && phase_ == Phase::Fresh) StoryMgr::playStoryAction(actionGroup);
}

void StoryController::Disabled() {
  if (RefTo(this)) Listen(false);  // the bus forgets the destroyed by itself
}

void StoryController::update() {
  checkTime -= Clock::DeltaTime();
  if (checkTime <= 0) {
    // Set to the full half second rather than added to, so one long frame doesn't bring several
    // checks in a row.
    checkTime = kCheckSeconds;
    if (!StoryMgr::isPlayingCG) checkConditions();
  }
  if (playableDirector && playableDirector->Node().ActiveInScene() && !playableDirector->IsPlaying()) {
    // Ended before going on, since the next step may start a timeline of its own, which this call
    // would then stop.
    EndTimeline();
    playStoryAction();
  }
}

void StoryController::loadSceneStoryTrigger(int story) {
  if (triggerList.empty()) triggerList = StoryTables::LoadTriggers();
  storyId = story;
  // The full list is loaded once and kept. Triggers are used up from this copy, so loading the
  // story again brings them all back.
  storyTriggerList = Where(triggerList, [&](const StoryTriggerPo& trigger) { return trigger.storyId == story; });
}

bool StoryController::Fires(const StoryTriggerPo& trigger, std::optional<StoryEvent> event) {
  // The type held in conditions decides. A number needs an event of the same type and value, so
  // the regular checks, which bring no event, never match it. A place fires when the hero is
  // nearer than specialId: with 5, a distance of 4.9 fires and 5 does not. What is left fires only
  // as Init.
  if (const auto* value = std::get_if<int>(&trigger.conditions)) {
    return event && event->type == trigger.eventType && event->value == *value;
  }
  if (const auto* place = std::get_if<Vector3>(&trigger.conditions)) {
    const auto hero = SceneController::CurrentHero();
    return hero && GroundDistance(hero->Position(), *place) < static_cast<float>(trigger.specialId);
  }
  return trigger.eventType == StoryType::Init;
}

void StoryController::checkConditions(std::optional<StoryEvent> event) {
  // The first match in list order wins; others that would fire too stay for a later check.
  const auto fired = std::ranges::find_if(storyTriggerList, [&](const auto& trigger) { return Fires(trigger, event); });
  if (fired == storyTriggerList.end()) return;
  // Copied, because the erase below makes the iterator useless.
  currStoryTriggerPo = *fired;
  storyTriggerList.erase(fired);  // first: its story may end at once, with another check
  if (currStoryTriggerPo.eventType == StoryType::MovePostion) SceneController::CurrentHero()->Body()->RunStop(false);
  loadTriggerStoryAction(currStoryTriggerPo.actionGroup, true);
}

void StoryController::playBossShow(int bossId) {
  constexpr float kLongestAbsence = 30;
  if (!SceneController::isInDungeon || MainLoop::isPause || MainLoop::resumeTime >= kLongestAbsence) return;
  if (!instance) {
    StoryMgr::showStory(kBossShowStory, bossId);
  } else if (instance->storyActionList.empty()) {
    instance->loadTriggerStoryAction(bossId, false);
  } else {
    return;
  }
  // A show without steps is over by now, and nothing would close the view.
  if (instance && instance->phase_ != Phase::Ended) Facade::SendNotification(NotificationConstant::SHOW_BOSS_SHOW_VIEW);
}

void StoryController::loadTriggerStoryAction(int group, bool showUI) {
  Play(group, StoryTables::LoadSteps(group), showUI);
}

void StoryController::Play(int group, StorySteps steps, bool showUI) {
  actionGroup = group;
  storyActionList = std::move(steps);
  if (storyActionList.empty()) {
    engine::Output::Report("story", Fault(Fault::Kind::None, Format("action group {0} has no steps", group)));
    // With the list empty this goes straight to Finish, so even a group without steps gives scene
    // and hero back.
    return playStoryAction();
  }
  // Set before the first step, because a story without waits may run to its end inside this call,
  // and Ended must be the last word then.
  phase_ = Phase::Playing;
  EndTimeline();  // the end of what an earlier story waits for would move this one on
  ReleaseCamera();
  ClearStage(showUI);
  playStoryAction();
  Facade::SendNotification(NotificationConstant::CLOSE_RECPANEL);
  Facade::SendNotification(NotificationConstant::CLOSE_TAKE_PHTOTPANEL);
  Facade::SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "storycontroller451");
}

void StoryController::ClearStage(bool showUI) const {
  if (const auto hero = SceneController::CurrentHero()) {
    if (showUI && storyId != kBossShowStory) Facade::SendNotification(NotificationConstant::STORY_PLAY_START);
    SceneController::StopForStory();
    // The hero stays hidden until GiveHeroBack. In a chain of stories that is the end of the last
    // one.
    hero->SetVisibel(false);
    Facade::SendNotification(NotificationConstant::ROLE_CONTROL_STOP_AUTO_ATTACK, "StoryController 1");
    ActBatScriptlet::Instance()->recycleAllLines();
  }
  if (!storyRoot) storyRoot = World::Find(kRootName);
  // A root already in the scene is preferred; one is made only when none is found.
  if (!storyRoot) storyRoot = SceneNode::Make(kRootName);
  SoundUtil::stopAllNpcSpeek();
}

void StoryController::playStoryAction() {
  ++turn_;
  // A signal may come before the step's time is up. The old wait must go, or it would move the
  // story on a second time. The talk listener goes for the same reason.
  StopRoutine(wait_);
  MessagerMgr::getInstance().delMessageLister(this, MsgType::STORY_TALK_FINISHED,
                                              {this, &StoryController::OnTalkFinished});
  while (!storyActionList.empty()) {
    // Taken out of the list before it runs, since a row may start another story, which replaces
    // the list, or come back into this method.
    const auto step = std::move(storyActionList.front());
    storyActionList.pop_front();
    if (!PlayStep(step)) return;
  }
  Finish();
}

// True when the next step follows at once. The last row decides.
bool StoryController::PlayStep(const std::vector<StoryActionPo>& step) {
  using Next = StoryAction::Next;
  const int turn = turn_;
  auto next = Next::AfterWait;
  float wait = 0;
  for (const StoryActionPo& row : step) {
    next = StoryAction(*this, row).Run();
    // A row has moved the story on already. The rest of this step is dropped, and wait_ now
    // belongs to the newer turn.
    if (turn != turn_) return false;
    // A flight runs beside the rest of its step. As the last row, its time stands in for a signal that won't come.
    const bool flight = row.actType == "cam_Path" || row.actType == "cam_MotionPath";
    // The longest row sets the wait. Rows of 2 seconds, a cam_Path of 5 and 1 second wait for 2;
    // with the cam_Path last they wait for 5.
    if (!flight || &row == &step.back()) wait = std::max(wait, row.Seconds());
  }
  // Only AfterWait sets a timer. OnSignal leaves none, so the step stays until a message or the
  // end of a timeline.
  if (next == Next::AfterWait) wait_ = After(this, wait, [this] { playStoryAction(); });
  return next == Next::AtOnce;
}

void StoryController::stopStory() {
  StopRoutine(wait_);
  EndTimeline();
  EndQte();
  const int turn = turn_;
  // Of six steps left only the sixth runs, so what the others would have done must not be needed
  // by it. The list is emptied first, so that whatever goes on from here finds the end.
  if (const auto left = std::exchange(storyActionList, {}); !left.empty()) PlayStep(left.back());
  // An unchanged turn means that no row went on by itself. Otherwise Finish may have run already,
  // and a second call would end the story twice.
  if (turn == turn_) playStoryAction();  // without the wait of that step
}

void StoryController::Finish() {
  // Kept aside, because the check below may start a story that overwrites actionGroup.
  const int ended = actionGroup;
  DebugUtil::log(Format("剧情actionGroup:{0} 播放完毕", ended), DebugUtil::INFO);
  // Must come before the check of the triggers, or it would take the stage away from the story
  // which that check starts.
  GiveSceneBack();
  UncoverScreen();
  checkConditions(StoryEvent{StoryType::StoryPlayEnd, ended});
  if (phase_ != Phase::Playing) GiveHeroBack();  // else the end of that story does
  SayLastWord(ended);
}

void StoryController::LeaveScene() {
  // No trigger is checked and the hero isn't shown again, as Finish would do: the player goes away
  // with the scene.
  if (phase_ == Phase::Playing) {
    GiveSceneBack();
    UncoverScreen();
  }
  Facade::SendNotification(NotificationConstant::CLOSE_STORY_VIEW);
  Destroy(RefTo(this));
}

void StoryController::GiveSceneBack() {
  EndTimeline();
  EndQte();
  EndSlowMotion();
  phase_ = Phase::Ended;
  storyActionId = 0;
  asksName_ = false;
  ReleaseCamera();  // before the root is cleared: the camera may hang below it
  StoryMgr::cgLock(false, true);
  // A window may have been destroyed while it was hidden, hence the test. Emptying the list keeps
  // a later story from opening these windows again.
  for (const auto& window : std::exchange(hiddenWindows_, {})) {
    if (window) window->SetActive(true);
  }
  clearStoryRoot(storyRoot);
}

void StoryController::GiveHeroBack() {
  // Undoes ClearStage. Without a hero the views hear nothing either.
  const auto hero = SceneController::CurrentHero();
  if (!hero) return;
  hero->SetVisibel(true);
  Facade::SendNotification(NotificationConstant::STORY_PLAY_FINISHED);
  Facade::SendNotification(NotificationConstant::CLOSE_BOSS_SHOW_VIEW);
  Facade::SendNotification(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);
  SoundUtil::setBGMVolume();
}

void StoryController::SayLastWord(int endedGroup) {
  constexpr int kOpeningGroup = 1010003;
  if (endedGroup != kOpeningGroup || !SceneController::CurrentHero()) return;
  const int dialog = ParamInt(SystemParamType::FristStory_Line_Id);
  // A parameter of 0 means that no dialog follows the opening group.
  if (dialog != 0) Facade::SendNotification(NotificationConstant::OPEN_NPCMINIDIALOGPANEL, dialog);
}

void StoryController::clearStoryRoot(const Ref<SceneNode>& obj) {
  if (!obj) return;
  for (const auto& child : obj->Children()) {
    // Children tagged "Flag" outlive the story; actors, effects and objects still hidden below the
    // root do not.
    if (child->Tag() != "Flag") Destroy(child);
  }
}

Routine StoryController::SlowDown(float delay, float seconds, float factor) {
  co_await Seconds(delay);
  // True only while the scale is changed. Stopped during the delay, the routine has nothing to
  // undo; stopped later, EndSlowMotion sees the flag and sets the scale back to 1.
  slowed_ = true;
  Clock::SetTimeScale(factor);
  co_await Seconds(seconds);
  slowed_ = false;
  Clock::SetTimeScale(1);
}

void StoryController::EndSlowMotion() {
  StopRoutine(slowMotion_);
  if (std::exchange(slowed_, false)) Clock::SetTimeScale(1);
}

void StoryController::EndQte() {
  if (StoryMgr::isPauseCG) Facade::SendNotification(NotificationConstant::STORY_QTE_END);
}

void StoryController::AwaitTalk() {
  const MsgHandler finished{this, &StoryController::OnTalkFinished};
  // Removed before it is added, so that two talks in a row don't leave two listeners and move the
  // story on twice.
  MessagerMgr::getInstance().delMessageLister(this, MsgType::STORY_TALK_FINISHED, finished);
  MessagerMgr::getInstance().addMessageLister(this, MsgType::STORY_TALK_FINISHED, finished);
  ShowAlone("NpcDialogPanel");
}

void StoryController::AwaitName() {
  asksName_ = true;
  ShowAlone("ChangeNameTemplate");
}

// The layer of the windows comes back with nothing else on it.
void StoryController::ShowAlone(std::string_view name) {
  SceneNode& layer = UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node();
  for (const auto& window : layer.Children()) {
    const bool wanted = window->Name() == name;
    // Only windows that were open are noted, so GiveSceneBack doesn't open one that was closed
    // before the story.
    if (!wanted && window->Active()) hiddenWindows_.push_back(window);
    window->SetActive(wanted);
  }
  layer.SetActive(true);
}

// Nobody needs to hear of a failed quick-time event: the story goes on alike.
void StoryController::Listen(bool on) {
  using Handler = void (StoryController::*)(const Any&, const Ptr<MsgArgs>&);
  // One table serves both adding and removing, so the two can't drift apart. The end of a talk is
  // missing here because AwaitTalk listens for it only while a talk is open.
  static constexpr std::pair<const char*, Handler> kHandlers[] = {
      {MsgType::STORY_NEXT, &StoryController::OnNext},
      {MsgType::STORY_QTE, &StoryController::OnQte},
      {MsgType::STORY_RESUME, &StoryController::OnResume},
  };
  const auto change = on ? &MessagerMgr::addMessageLister : &MessagerMgr::delMessageLister;
  for (const auto& [message, handler] : kHandlers) (MessagerMgr::getInstance().*change)(this, message, {this, handler});
}

void StoryController::OnNext(const Any&, const Ptr<MsgArgs>&) {
  // The message can also come when no story plays; going on then would run Finish again.
  if (phase_ != Phase::Playing) return;
  // The layers are hidden again only if the window for the name had brought them back.
  if (std::exchange(asksName_, false)) UIManager::SetBaseLayerActive(false);
  playStoryAction();
}

void StoryController::OnTalkFinished(const Any&, const Ptr<MsgArgs>&) {
  // Needs no test of the phase: playStoryAction removes this listener on every call, so it hears
  // only the talk of the present step.
  UIManager::SetBaseLayerActive(false);
  playStoryAction();
}

void StoryController::OnQte(const Any&, const Ptr<MsgArgs>& args) {
  // Read before the pause, so a message without an id throws and leaves the story unpaused.
  const int qteId = args->paramList.at(0).As<int>();
  StoryMgr::setIsPauseCG(true);
  Facade::SendNotification(NotificationConstant::STORY_QTE_START, qteId);
}

void StoryController::OnResume(const Any&, const Ptr<MsgArgs>&) { StoryMgr::setIsPauseCG(false); }

}  // namespace G
