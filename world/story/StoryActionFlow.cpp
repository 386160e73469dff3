// The kinds of StoryAction that drive the camera, the screen and the course of a story.
#include "config/KLocalization.h"
#include "config/helpers/StringUtil.h"
#include "engine/canvas/Canvas.h"
#include "engine/core/Files.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/space/Camera.h"
#include "features/bosses/BossNotes.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleNotes.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/main/MainView.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/BaseUIView.h"
#include "ui/UIManager.h"
#include "ui/UiNotes.h"
#include "ui/effects/FadeInOut.h"
#include "util/Text.h"
#include "util/TweenUtil.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/camera/CameraMoveLook.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"
#include "world/story/StoryAction.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"

namespace G {

static Ref<SceneNode> StoryCamera() { return &Camera::Main()->Node(); }

// All four fades share one fader on the camera, so the colour is set anew each time, and the fader
// is enabled again in case it was switched off.
static Ref<FadeInOut> StoryFader(Color color) {
  const auto fader = StoryCamera()->GetOrAdd<FadeInOut>();
  fader->SetEnabled(true);
  fader->color = color;
  return fader;
}

void StoryAction::FadeIn() { StoryFader(Color::Black)->fadeIn(time); }
void StoryAction::FadeOut() { StoryFader(Color::Black)->fadeOut(time); }
void StoryAction::FadeInWhite() { StoryFader(Color::White)->fadeIn(time); }
void StoryAction::FadeOutWhite() { StoryFader(Color::White)->fadeOut(time); }

void StoryAction::Vibration() {
  constexpr float kStrength = 0.2f, kRandomness = 90;
  constexpr int kVibrations = 10;
  Tween::Shake(StoryCamera(), time, kStrength, kVibrations, kRandomness, false);
}

void StoryAction::CamCreate() {
  Transform& place = StoryCamera()->Transform();
  place.SetPosition(slot);
  place.SetEuler(angle);
}

void StoryAction::CamPosition() {
  // The angle is taken at once and only the place is tweened, so the camera doesn't turn on its
  // way.
  StoryCamera()->Transform().SetEuler(angle);
  TweenUtil::moveTo(StoryCamera(), slot, time, ease);
}

// Until it looks at that point.
void StoryAction::CamRotate() { TweenUtil::lookTo(StoryCamera(), slot, time, ease); }

void StoryAction::CamMoveLookPos() { StoryCamera()->Add<CameraMoveLook>()->moveTo(slot, angle, lookObj, time, ease); }

void StoryAction::CamView() { Camera::Main()->farPlane = static_cast<float>(text::Int(row.specialValue)); }

// Paths and motions tell their end only to a story that holds the lock.
void StoryAction::CamPath() {
  // The value is either a list of points or the name of a path in the scene, and points are tried
  // first. Only a named path that was found makes the story wait for a signal; a flight along
  // points goes by the row's time.
  if (const auto points = Places(row.specialValue); !points.empty()) return FlyAlong(points);
  if (player.playCameraPath(row.specialValue) && StoryMgr::isPlayingCG) next = Next::OnSignal;
}

// It looks along the path, unless the slot names a point.
void StoryAction::FlyAlong(const std::vector<Vector3>& points) const {
  // Zero stands for no aim, so the origin itself can't be aimed at.
  const bool aimed = slot != Vector3::Zero;
  StoryCamera()->Transform().SetEuler(angle);
  // Tweens run after the aim, so a look ahead would turn the camera away again.
  TweenUtil::movePath(StoryCamera(), points, time, TweenUtil::PathType::CatmullRom, ease, {}, aimed ? 0 : 1);
  // The aim lasts as long as the flight but runs evenly, whatever ease the flight has.
  if (aimed) StoryCamera()->Add<CameraMoveLook>()->moveTo({}, slot, lookObj, time, Ease::Linear);
}

// "object", or "actor|object" for one that waits for the actor's model.
void StoryAction::CamMotionPath() {
  // "501|CamA" plays CamA for actor 501, while plain "CamA" has no actor to wait for.
  const auto parts = StringUtil::Split(row.specialValue, '|');
  const bool waits = parts.size() >= 2;
  const std::string& object = waits ? parts.at(1) : row.specialValue;
  const auto actor = waits ? FindActor(parts.at(0)) : nullptr;
  if (waits && !(actor && actor->modelObj)) {
    // The motion is put aside with its time, and OnActorLoaded takes it up when the actor has its
    // model.
    player.currMotionPath = {text::Int(parts.at(0)), object, time};
  } else {
    player.playCameraMotionPath(object, time);
  }
  const auto motion = World::Find(object);
  // Only an object with an animator can lead to a signal. An actor that exists but still lacks its
  // model counts here, since its motion is yet to come; with no actor at all the step goes by
  // time.
  if (motion && motion->Get<Animator>() && (actor || !waits) && StoryMgr::isPlayingCG) next = Next::OnSignal;
}

void StoryAction::CamInitView() {
  const auto cameras = CameraController::instance;
  if (!cameras || !cameras->rotateCamera) return;
  // The text goes to init as it is, so it is checked first: "30|45" passes, "30" throws.
  if (text::Ints(row.specialValue, '|').size() < 2) throw Fault(Fault::Kind::Format, "a view needs two angles");
  cameras->rotateCamera->init(row.specialValue);
}

void StoryAction::Lock() {
  const std::string& way = row.specialValue;
  if (way == "2") {
    Facade::SendNotification(NotificationConstant::STORY_PLAY_START);
  } else if (way == "3") {
    Facade::SendNotification(NotificationConstant::CLOSE_STORY_VIEW);
    Facade::SendNotification(NotificationConstant::SHOW_BOSS_SHOW_VIEW);
  } else if (way == "4") {
    Facade::SendNotification(NotificationConstant::HIDE_STORY_BLACKCURTAIN);
  }
  // Every value ends in the lock, known or not; the ways above only choose which views hear of it
  // first. "1" alone passes false as the second argument.
  StoryMgr::cgLock(true, way != "1");
}

void StoryAction::Unlock() { StoryMgr::cgLock(false, true); }

void StoryAction::EnterScene() {
  if (!SceneController::CurrentHero()) return;
  const int sceneId = text::Int(row.specialValue);
  // The dark view goes up before the request and comes down in its last callback. The test for a
  // hero stands before it, so that a row which does nothing leaves no darkness behind.
  Facade::SendNotification(NotificationConstant::SHOW_DARKVIEW);
  Message::SceneMessage::RequestMapTeleport(
      sceneId, [] { Facade::SendNotification(NotificationConstant::SET_CAMPFIGHTINFOPANEL_VIS, false); },
      [] { Facade::SendNotification(NotificationConstant::CLOSE_DARKVIEW); });
}

// Without a dungeon it leaves the present one.
void StoryAction::EnterDungeon() {
  if (row.specialValue.empty()) {
    const auto main = UIManager::GetUI(Files::NameOf(MainView::kTemplate));
    if (const auto bar = main ? main->Find("BossInfoBar") : nullptr) bar->SetActive(false);
    // Leaving needs no hero, unlike entering, and goes ahead even when the main view or its boss
    // bar isn't there.
    MainDungeonProxy::RequestLeave();
  } else if (SceneController::CurrentHero()) {
    Facade::SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE,
                             New<DungeonInfoVO>(DungeonInfoVO{.dungeonID = text::Int(row.specialValue)}));
  }
}

void StoryAction::Talk() {
  // Set first, so that without a hero the missing dialog doesn't hold up the story.
  next = Next::AtOnce;
  if (!SceneController::CurrentHero()) return;
  const List<int> talk{text::Int(row.specialValue), text::Int(row.otherValue)};
  // The listener must be in place before the dialog opens, or an end inside that call would go
  // unheard. Such an end moves the story on and raises turn_, so PlayStep drops the OnSignal set
  // below.
  player.AwaitTalk();
  Facade::SendNotification(NotificationConstant::CLOSE_STORY_VIEW);
  // Last, since a dialog without lines may be over inside the call.
  Facade::SendNotification(NotificationConstant::OPEN_NPCDIALGOPANEL_BY_SCENARIO, talk);
  next = Next::OnSignal;
}

void StoryAction::TextInput() {
  // The line doesn't hold up the story; how long it stays goes along in the message, as
  // milliseconds in text.
  next = Next::AtOnce;
  const auto hero = SceneController::CurrentHero();
  if (!hero) return;
  // The hero's name takes the place of the localized marker in the line.
  const std::string line =
      text::Replaced(row.specialValue, KLocalization::GetLocalString(21800010).Text(), hero->characterVo->name());
  Facade::SendNotification(NotificationConstant::STORY_PLAY_TALK,
                           List<std::string>{line, std::to_string(row.durationMs)});
}

void StoryAction::ShowLogo() {
  constexpr float kSeconds = 8;
  const auto view = World::Find("StoryView");
  // A missing view leaves the source null as well, so the one test below covers both. The logo
  // stays for a fixed 8 seconds, whatever the row's time.
  const auto source = view ? ResourcesMgr::Load<SceneNode>("UI/" + row.specialValue) : nullptr;
  if (!source) return;
  const auto logo = SceneNode::Copy(source, view);
  logo->Transform().SetLocalPosition(Vector3::Zero);
  logo->Transform().SetLocalRotation({});
  Destroy(logo, kSeconds);
}

// "delay|seconds|factor"
void StoryAction::SlowMotion() {
  // "1|2|0.5" waits for 1, then lets time run at half speed for 2. The three numbers are read as
  // one place.
  if (const auto values = PlaceIfAny(row.specialValue)) {
    const auto [delay, seconds, factor] = *values;
    // Tested before the running slow motion is ended, so a bad row leaves that one alone.
    if (factor <= 0) throw Fault(Fault::Kind::Range, "time would stand still for ever");
    // The earlier routine has to stop, or its end would set the scale back to 1 in the middle of
    // the new one.
    player.EndSlowMotion();
    player.slowMotion_ = player.StartRoutine(player.SlowDown(delay, seconds, factor));
  }
}

void StoryAction::ShowUI() {
  if (row.specialValue.empty()) return;
  // Only the lock hides the layer of this window, so without it no other windows need to make way.
  // OnNext later ends the wait.
  if (StoryMgr::isPlayingCG) player.AwaitName();
  Facade::SendNotification(NotificationConstant::CHANGENAME_SHOW, false);
  if (row.specialValue == NotificationConstant::CHANGENAME_SHOW.name) {
    UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node().SetActive(true);
  }
  next = Next::OnSignal;
}

void StoryAction::OpenAutoBattle() {
  Facade::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, text::Int(row.specialValue) == 1);
}

void StoryAction::ShowEvent() {
  if (row.specialValue == "ResetWeapon") {
    // Cleared before the hero binds a weapon, and also when there is no hero to bind one.
    StoryMgr::weaponResId = 0;
    if (const auto hero = SceneController::CurrentHero()) hero->bindWeapon();
  } else if (row.specialValue == "Task_Auto") {
    if (row.otherValue == "1") return Facade::SendNotification(NotificationConstant::RESUME_TASK_AUTOEXEC);
    Facade::SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "storycontroller1420");
  }
}

void StoryAction::Timeline() {
  // A timeline that started has no fixed length here: update watches the director and moves the
  // story on when it stops.
  if (player.doPlayTimeline(row.specialValue)) next = Next::OnSignal;
}

}  // namespace G
