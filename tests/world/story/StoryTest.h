/*
 * Puts a hero into the village and gives story tests short ways to build, play and check steps.
 * The constructor keeps the camera and its parent as they are before a story plays. Rows made with
 * Act, Lock or Pause go to Play as steps, and ExpectSceneGivenBack then compares the scene with
 * what was kept.
 */
#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/scene/Clock.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "framework/MessagerMgr.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"
#include "world/story/StoryViewMediator.h"

namespace G {

// A hero of the fourth school in the village, whose story has not begun.
class StoryTest : public GameTest {
 protected:
  static constexpr int kGroup = 7;

  StoryTest() {
    GiveRole({.clan = 4});
    hero = EnterScene({.id = TestScene::kVillage});
    story = StoryController::instance;
    camera = &Camera::Main()->Node();
    cameraParent = camera->Parent();
  }

  // A step for each list of rows.
  void Play(StorySteps steps) const { story->Play(kGroup, std::move(steps), true); }
  // The row's funcType is the same for all kinds; only actType tells them apart. A row without ms
  // has a duration of 0.
  static StoryActionPo Act(std::string kind, std::string value = {}, int ms = 0, std::string other = {}) {
    return {.funcType = "cg_Defaut", .actType = kind, .specialValue = value, .otherValue = other, .durationMs = ms};
  }
  static StoryActionPo Lock() { return Act("cg_Lock"); }
  static StoryActionPo Pause() { return Act("cg_StoryPause"); }
  static void Signal(std::string_view message) { MessagerMgr::getInstance().sendMessage(message); }

  static bool Shown(CanvasLayerOption layer) { return UIManager::GetCanvasLayer(layer)->Node().Active(); }
  // Looks the actor up by its node's name, so storyRoot must be alive. Null when no such node is
  // there.
  static Ref<Character> Actor(int id) {
    const auto node = StoryController::storyRoot->Find(Format("stroyModel_{0}", id));
    return node ? node->Get<Character>() : nullptr;
  }
  static bool Near(Vector3 a, Vector3 b) { return Length(a - b) < 0.2f; }

  // Holds after a story has ended in whatever way: flags, time scale, canvas layers, camera, fog
  // and actors are all checked.
  void ExpectSceneGivenBack() const {
    using enum CanvasLayerOption;
    EXPECT_FALSE(StoryMgr::isPlayingCG);
    EXPECT_FALSE(StoryMgr::isPauseCG);
    EXPECT_EQ(Clock::TimeScale(), 1);
    for (const auto layer : {Dynamic, Main, Game, Window, System}) EXPECT_TRUE(Shown(layer)) << static_cast<int>(layer);
    EXPECT_TRUE(CameraController::instance->IsEnabled());
    // The next line reads through camera, so a lost camera ends the check here; the calling test
    // itself goes on.
    ASSERT_TRUE(camera);
    EXPECT_EQ(camera->Parent(), cameraParent);
    EXPECT_TRUE(engine::Surroundings::fog);
    EXPECT_FALSE(View<StoryView>());
    // A hero or story root that no longer exists counts as given back.
    EXPECT_TRUE(!hero || hero->visibel);
    EXPECT_TRUE(!StoryController::storyRoot || StoryController::storyRoot->ChildCount() == 0);
  }

  Ref<Hero> hero;
  Ref<StoryController> story;
  Ref<SceneNode> camera, cameraParent;
};

}  // namespace G
