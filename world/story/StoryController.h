#pragma once

#include "engine/scene/Component.h"
#include "world/story/StoryTables.h"

namespace engine {
class CameraPath;
class Timeline;
}  // namespace engine

namespace G {

struct MsgArgs;

struct StoryEvent {
  StoryType type;
  int value;
};

// The story player of a scene, on its follow camera. It watches the scene's triggers, plays the group of one that
// fires step by step, and then gives the scene back to the player.
class StoryController : public Component {
 public:
  static constexpr char kRootName[] = "StoryRoot";

  static inline Ref<StoryController> instance;  // none in a scene without a story
  static inline Ref<SceneNode> storyRoot;       // of actors and effects

  int storyId = 0;
  int actionGroup = 0;                           // that plays or has played; of a boss show, the boss
  int storyActionId = 0;                         // of the row run last; 0 after the end
  int showBossId = 0;                            // the picture of a boss's name
  StoryTriggerPo currStoryTriggerPo;             // that fired last
  std::vector<StoryTriggerPo> storyTriggerList;  // that have yet to fire
  StorySteps storyActionList;                    // that have yet to play

  void loadSceneStoryTrigger(int story);
  void checkConditions(std::optional<StoryEvent> event = {});  // starts one story at most
  void update();

  // Both take the place of what plays. showUI: with curtains and a button to skip.
  void loadTriggerStoryAction(int group, bool showUI);
  void Play(int group, StorySteps steps, bool showUI);
  static void playBossShow(int bossId);

  void stopStory();   // skips to the last step
  void LeaveScene();  // ends what plays where it is, and the player with it

  bool playCameraPath(std::string_view name);  // false when the scene has none of that name

 protected:
  void Created() override { instance = this; }
  void Enabled() override { Listen(true); }
  void Started() override;
  void Disabled() override;

 private:
  friend class StoryAction;

  static constexpr int kBossShowStory = 10000;
  static constexpr float kCheckSeconds = 0.5f;

  enum class Phase { Fresh, Playing, Ended };

  // A motion of the camera that begins when an actor has its model.
  struct WaitingMotion {
    int actorId = 0;
    std::string object;
    float seconds = 0;
  };

  static bool Fires(const StoryTriggerPo& trigger, std::optional<StoryEvent> event);
  void ClearStage(bool showUI) const;
  void playStoryAction();
  bool PlayStep(const std::vector<StoryActionPo>& step);
  void Finish();
  void GiveSceneBack();
  static void GiveHeroBack();
  static void SayLastWord(int endedGroup);
  static void clearStoryRoot(const Ref<SceneNode>& obj);

  void StopCameraMoves();
  void ReleaseCamera();
  void UncoverScreen();
  void playCameraMotionPath(std::string_view objName, float time);
  void DetachCamera();
  void OnActorLoaded(int actorId);
  bool doPlayTimeline(const std::string& timelineName);
  void EndTimeline();
  Routine SlowDown(float delay, float seconds, float factor);
  void EndSlowMotion();
  static void EndQte();
  void AwaitTalk();
  void AwaitName();
  void ShowAlone(std::string_view name);

  void Listen(bool on);
  void OnNext(const Any& sender, const Ptr<MsgArgs>& args);
  void OnTalkFinished(const Any& sender, const Ptr<MsgArgs>& args);
  void OnQte(const Any& sender, const Ptr<MsgArgs>& args);
  void OnResume(const Any& sender, const Ptr<MsgArgs>& args);

  std::vector<StoryTriggerPo> triggerList;  // of all stories
  float checkTime = kCheckSeconds;
  Phase phase_ = Phase::Fresh;
  int turn_ = 0;        // counts the goings on: a row may cause one
  RoutineHandle wait_;  // of the step
  RoutineHandle slowMotion_;
  bool slowed_ = false;
  bool asksName_ = false;                      // in a window on the layers that the lock hides
  std::vector<Ref<SceneNode>> hiddenWindows_;  // for a talk or that window

  Ref<engine::CameraPath> cameraPath;
  Ref<SceneNode> cameraMotionPath;
  Ref<SceneNode> cameraHome_;  // its parent, while it hangs on a motion
  RoutineHandle motionEnd_;
  std::optional<WaitingMotion> currMotionPath;
  Ref<engine::Timeline> playableDirector;
};

}  // namespace G
