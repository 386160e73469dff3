// The part of StoryController that lends the camera to paths, motions and timelines, and takes it back.
#include "engine/motion/Animator.h"
#include "engine/motion/CameraPath.h"
#include "engine/motion/Timeline.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/effects/FadeInOut.h"
#include "ui/helpers/SoundUtil.h"
#include "util/Lists.h"
#include "world/actions/CharacterEvent.h"
#include "world/camera/CameraMoveLook.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/story/QTEPlayableBehaviour.h"
#include "world/story/StoryController.h"

namespace G {

// Tweens on the camera node go first, then the aims that depended on them. The tweens belong to
// this node, so moves of other objects run on.
void StoryController::StopCameraMoves() {
  Tween::KillAll(&Node());
  for (const auto& aim : Node().GetAll<CameraMoveLook>()) aim->dispose();  // it would wait for its tween for ever
}

// Takes the camera back from whatever holds it. Dropping `currMotionPath` first keeps an actor
// that loads later from starting its motion in OnActorLoaded. The motion object is exchanged out,
// so a second call finds nothing to reset, and its animator returns to its idle state only once
// the camera has left it.
void StoryController::ReleaseCamera() {
  StopCameraMoves();
  currMotionPath.reset();
  if (cameraPath) cameraPath->Stop();
  DetachCamera();
  const auto motion = std::exchange(cameraMotionPath, {});
  if (const auto animator = motion ? motion->Get<Animator>() : nullptr) animator->Play("defult");
}

// Fades in only if the fader's direction is positive; with a direction of zero or below, or
// without a fader, nothing happens.
void StoryController::UncoverScreen() {
  constexpr float kSeconds = 0.5f;
  if (const auto fader = Node().Get<FadeInOut>(); fader && fader->fadeDir > 0) fader->fadeIn(kSeconds);
}

// Returns true only when a path has really started, so a caller can tell that something will
// arrive. An object without a CameraPath gives false just as a missing object does.
bool StoryController::playCameraPath(std::string_view name) {
  const auto object = World::Find(name);
  if (!object) DebugUtil::log("no camera path " + std::string(name), DebugUtil::WARNING);
  const auto path = object ? object->Get<engine::CameraPath>() : nullptr;
  if (!path) return false;
  cameraPath = path;
  const auto receiver = object->GetOrAdd<CharacterEvent>();
  // The receiver is kept on the object between plays. Removing it before adding it leaves one
  // registration, so playing the same path twice doesn't report each point twice.
  path->reached.Remove(receiver.Get(), &CharacterEvent::cameraPath);
  path->reached.Add(receiver.Get(), &CharacterEvent::cameraPath);
  path->flown = &Node();
  path->Play();
  return true;
}

void StoryController::playCameraMotionPath(std::string_view objName, float time) {
  const auto motion = World::Find(objName);
  if (!motion) return;
  // Must come before the parent is read below. If an earlier motion still carries the camera, this
  // puts it home and stops that motion's timer; otherwise `cameraHome_` would record the old
  // motion object as home.
  DetachCamera();
  cameraMotionPath = motion;
  if (const auto animator = motion->Get<Animator>()) animator->Play("donghua");
  cameraHome_ = Node().Parent();
  Node().SetParent(motion);
  Node().Transform().SetLocalPosition(Vector3::Zero);
  Node().Transform().SetLocalEuler({0, -180, 0});
  // The end of the time only detaches the camera. `cameraMotionPath` stays set, so that
  // ReleaseCamera can still reset the animator.
  motionEnd_ = After(this, time, [this] { DetachCamera(); });
}

// Back to where it came from, since anywhere else it would go with the map.
void StoryController::DetachCamera() {
  // Stops the pending timer, so that it can't cut short a motion started afterwards. The home is
  // taken out as it is used, which makes repeated calls harmless: the timer, EndTimeline and
  // ReleaseCamera may each come here.
  StopRoutine(motionEnd_);
  if (const auto home = std::exchange(cameraHome_, {})) Node().SetParent(home);
}

void StoryController::OnActorLoaded(int actorId) {
  if (!currMotionPath || currMotionPath->actorId != actorId) return;
  // Copied out and cleared before playing, so one waiting motion plays once even if the actor is
  // loaded again.
  const WaitingMotion motion = *std::exchange(currMotionPath, {});
  playCameraMotionPath(motion.object, motion.seconds);
}

// A timeline is authored with the first school's figure shown.
static void ShowHeroInTimeline(const SceneNode& timeline) {
  static constexpr std::array kFigures = {"modle/xuershanweiyi", "modle/tangmenweiyi", "modle/qingchengweiyi",
                                          "modle/shaolinweiyi",  "modle/emeiweiyi",    "modle/wuduweiyi"};
  const auto hero = SceneController::CurrentHero();
  const int clan = hero ? hero->characterVo->clanId : 0;
  if (const auto first = timeline.Find(kFigures.front())) first->SetActive(false);
  // Clans count from 1: clan 3 shows the third figure, and clan 1 shows again the one just hidden.
  // Without a hero the clan is 0, and the method leaves with the first figure hidden.
  if (clan < 1 || clan > std::ssize(kFigures)) return;
  if (const auto own = timeline.Find(At1(kFigures, clan))) own->SetActive(true);
}

// False when none plays afterwards.
bool StoryController::doPlayTimeline(const std::string& timelineName) {
  // A timeline that is still there wins: the new name is ignored and the answer is true, because
  // one does play.
  if (playableDirector) return true;
  const auto source = ResourcesMgr::Load<SceneNode>("Template/Timeline/" + timelineName);
  if (!source || !source->Get<engine::Timeline>()) {
    DebugUtil::log("未找到timelineName:" + timelineName, DebugUtil::WARNING);
    return false;
  }
  const auto timeline = SceneNode::Copy(source, nullptr);
  timeline->SetName(timelineName);
  timeline->GetOrAdd<QTEPlayableBehaviour>();
  ShowHeroInTimeline(*timeline);
  DebugUtil::log("播放过场动画 timelineName:" + timelineName, DebugUtil::INFO);
  playableDirector = timeline->Get<engine::Timeline>();
  // Muting is set on the copy, so the loaded source keeps its own settings for the next play.
  for (auto& track : playableDirector->tracks) {
    if (track.audio) track.muted = !SoundUtil::isOpenMusic(2);
  }
  playableDirector->SetEnabled(true);
  timeline->SetActive(true);
  playableDirector->Play();
  return true;
}

void StoryController::EndTimeline() {
  if (!playableDirector) return;
  // A camera riding on an object inside this timeline has to go home first, or it would be
  // destroyed along with the timeline's nodes. A camera on an object elsewhere stays where it is.
  if (cameraMotionPath && cameraMotionPath->Above<engine::Timeline>() == playableDirector) DetachCamera();
  Destroy(RefTo(&playableDirector->Node()));
}

}  // namespace G
