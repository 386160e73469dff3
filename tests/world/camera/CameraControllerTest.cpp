/*
 * Drives the orbiting scene camera through simulated input, settings and scene changes, then
 * checks its angles, distance and notifications. The fixture enters a scene and fixes the view at
 * yaw 90 and pitch 20, with the camera 15 away, so the later numbers are measured from there.
 * Touches and mouse moves are fed one frame at a time, while zooms and turns need game time to
 * finish. Scene and battle state are static and reach beyond the fixture's own fields.
 */
#include "config/records/ScenePo.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/App.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/widgets/Image.h"
#include "gm/SettingProxy.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/Heard.h"
#include "ui/UIManager.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/camera/BulletTime.h"
#include "world/camera/CameraController.h"
#include "world/camera/MutiTouch.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"
#include "world/scene/SceneController.h"

namespace G {

class SceneCamera : public GameTest {
 protected:
  void SetUp() override {
    hero = EnterScene();
    camera = CameraController::instance;
    orbit = camera->rotateCamera;
    Facade::Proxy<SettingProxy>()->SettingModel->blViewSight = false;
    orbit->init("90|20");
    Settle();
  }
  static const Transform& Eye() { return Camera::Main()->Node().Transform(); }
  void Touch(int finger, TouchPhase phase, Vector2 at) {
    Input::Touch(finger, phase, at.x, at.y);
    engine_.Step();
  }
  // Answers by how much yaw and pitch have changed. The first of the two moves only chooses the finger.
  Vector2 Drag(Vector2 step) {
    const Vector2 before{orbit->x, orbit->y}, start{600, 500};
    Touch(3, TouchPhase::Began, start);
    Touch(3, TouchPhase::Moved, start + step);
    Touch(3, TouchPhase::Moved, start + step * 2);
    Touch(3, TouchPhase::Ended, start + step * 2);
    // One more frame lets the ended touch drop out of the touch list before another drag begins.
    engine_.Step();
    const Vector2 turned = Vector2{orbit->x, orbit->y} - before;
    return {std::round(turned.x * 100) / 100, std::round(turned.y * 100) / 100};
  }
  void Zoom(bool in) {
    orbit->zoomCamera(in);
    Run(1);
  }

  Ref<Hero> hero;
  Ref<CameraController> camera;
  Ref<RotateCamera> orbit;
};

TEST_F(SceneCamera, FollowsTheHeroUnlessLocked) {
  // The point 15 units ahead of the eye, seen from the hero. It lies 0.9 above his position while
  // the camera follows, and falls back by 3 when he walks 3 away from a locked one.
  const auto offset = [&] { return Eye().Position() + Eye().Forward() * 15 - hero->Position(); };
  hero->SetPosition(hero->Position() + Vector3{3, 0, 2});
  Settle();
  EXPECT_LT(Distance(offset(), {0, 0.9f, 0}), 0.001f);
  EXPECT_LT(Distance(Eye().Euler(), {20, 90, 0}), 0.01f);
  EXPECT_NEAR(CameraController::cameraDegree, 270, 0.01);

  camera->setCameraLockStat(true);
  hero->SetPosition(hero->Position() + Vector3{3, 0, 0});
  Settle();
  EXPECT_NEAR(offset().x, -3, 0.001f);
}

TEST_F(SceneCamera, AViewNeedsTwoWholeNumbers) {
  // The first view takes the angles from 90|20 to 10|30, its third part being ignored; none of the
  // others moves them from there.
  for (const char* view : {"10|30|x", "", "15", "15|x", "1.5|2"}) {
    orbit->init(view);
    EXPECT_EQ((Vector2{orbit->x, orbit->y}), (Vector2{10, 30})) << view;
  }
}

TEST_F(SceneCamera, TheClassicViewIsAnotherOne) {
  const auto viewOf = [this](bool classic) {
    Facade::Proxy<SettingProxy>()->SetCameraView(classic);
    return Vector2{orbit->x, orbit->y};
  };
  EXPECT_NE(viewOf(true), viewOf(false));
}

TEST_F(SceneCamera, AFingerTurnsTheYawAndCloseUpThePitchToo) {
  // Only the second move of a drag counts, so 40 pixels make 7.5 degrees, 0.1875 each. The pixels
  // along y change nothing, as the pitch is fixed outside close-up.
  EXPECT_EQ(Drag({40, -20}), (Vector2{7.5f, 0}));
  EXPECT_EQ(Drag({1, -100}), Vector2{});
  Zoom(true);
  EXPECT_EQ(Drag({0, -100}), (Vector2{0, 9}));
  // Pitch goes 0.09 a pixel the other way, so 1000 pixels would take off 90. It stood at 9 after
  // the drag before and stops at -30, which is 39 less.
  EXPECT_EQ(Drag({0, 1000}), (Vector2{0, -39}));
}

TEST_F(SceneCamera, TheMousesRightButtonTurnsToo) {
  // Measures from the 90 of the set-up, not from the last pull: a second pull that turned the
  // camera would answer 15.
  const auto pull = [&](float x) {
    Input::Mouse(Input::kRightButton, true, x, 500);
    engine_.Step();
    Input::MoveMouse(x + 40, 500);
    engine_.Step();
    Input::Mouse(Input::kRightButton, false, x + 40, 500);
    engine_.Step();
    return std::round((orbit->x - 90) * 10) / 10;
  };
  EXPECT_EQ(pull(600), 7.5f);
  const auto window = SceneNode::Make("Window", &UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node());
  window->Add<Image>();
  window->Rect()->SetSize({400, 400});
  Settle();
  EXPECT_EQ(pull(600), 7.5f) << "on a window it leaves the camera alone";
}

TEST_F(SceneCamera, InBattleAFingerTurnsOnlyByTheSetting) {
  BattleProxy::LeaderEnterBattle(true);
  for (const bool allowed : {false, true}) {
    Facade::Proxy<SettingProxy>()->SetHorizontal(allowed);
    EXPECT_EQ(Drag({40, 0}).x, allowed ? 7.5f : 0);
  }
  BattleProxy::ResetInBattle();
}

TEST_F(SceneCamera, AFingerThatBeganOnAWindowNeverTurns) {
  const auto button = SceneNode::Make("Button", &UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node());
  button->Add<Image>();
  Settle();
  Touch(5, TouchPhase::Began, {640, 360});
  for (const float x : {700.0f, 800.0f, 900.0f}) Touch(5, TouchPhase::Moved, {x, 360});
  EXPECT_EQ(orbit->x, 90);
  EXPECT_EQ(Drag({40, 0}).x, 7.5f);

  Touch(7, TouchPhase::Began, {600, 500});
  Touch(5, TouchPhase::Ended, {900, 360});
  engine_.Step();
  EXPECT_FALSE(MutiTouchController::GetTouchByTouchId(5));
  // Finger 7 moves up to place 0 once finger 5 has gone. What was remembered of place 0, that it
  // began on a window, must not stick to it.
  EXPECT_EQ(MutiTouchController::GetTouchByTouchId(7)->id, 0);
  const float before = orbit->x;
  for (const float x : {640.0f, 680.0f}) Touch(7, TouchPhase::Moved, {x, 500});
  EXPECT_GT(orbit->x, before) << "it has the first finger's place, not its beginning";
}

TEST_F(SceneCamera, ZoomsStraightInAndStepByStepOut) {
  Heard arrived(NotificationConstant::ON_ZOOMIN_CAMERA), changed(NotificationConstant::CAMREA_DISTANCE_CHANGE);
  const SceneNode& names = UIManager::GetCanvasLayer(CanvasLayerOption::Dynamic)->Node();
  hero->SetYaw(200);
  orbit->zoomCamera(true);
  Zoom(false);  // ignored: the first still runs
  EXPECT_EQ(orbit->distance, 2);
  // Close-up looks the hero in the face: his yaw 200 less 180 makes 20, with the pitch level.
  EXPECT_LT(Distance(Eye().Euler(), {0, 20, 0}), 0.01f);
  EXPECT_FALSE(names.Active());

  Input::MoveMouse(600, 500);
  Input::Wheel(-1);
  Run(1);
  EXPECT_EQ(orbit->distance, 4);
  Zoom(false);
  EXPECT_EQ(orbit->distance, 15);
  EXPECT_LT(Distance(Eye().Euler(), {20, 90, 0}), 0.01f);
  EXPECT_TRUE(names.Active());
  EXPECT_EQ(arrived.Times(), 1);
  // One for each zoom that ran, to 2, 4 and 15; the ignored call adds none.
  EXPECT_EQ(changed.Times(), 3);

  orbit->zoomCamera(true);
  camera->setCameraDistance(17);
  Run(1);
  EXPECT_EQ(orbit->distance, 17);
  EXPECT_TRUE(names.Active());
}

TEST_F(SceneCamera, TheWheelComesCloserInStepsAmongWhichOneCanFight) {
  const SceneNode& names = UIManager::GetCanvasLayer(CanvasLayerOption::Dynamic)->Node();
  const auto turnWheel = [&](float way) {
    Input::MoveMouse(600, 500);
    Input::Wheel(way);
    Run(1);
    return orbit->distance;
  };
  for (const float distance : {12, 9, 6}) EXPECT_EQ(turnWheel(1), distance);
  EXPECT_EQ(orbit->x, 90);
  EXPECT_TRUE(names.Active());
  EXPECT_EQ(turnWheel(-1), 9);
  turnWheel(1);
  // From 6 the next notch goes to close-up at 2, not to 3, and hides the names.
  EXPECT_EQ(turnWheel(1), 2);
  EXPECT_FALSE(names.Active());
}

TEST_F(SceneCamera, ANewMapIsSeenFromAfar) {
  const SceneNode& names = UIManager::GetCanvasLayer(CanvasLayerOption::Dynamic)->Node();
  orbit->zoomCamera(true);
  Run(0.2f);
  EnterScene({.id = TestScene::kVillage});
  Run(1);
  EXPECT_EQ(std::pair(orbit->distance, orbit->getDistanceState()), std::pair(15.f, CameraDistanceType::far));
  EXPECT_TRUE(names.Active());
}

TEST_F(SceneCamera, ASceneMayForbidZoomingAndTurning) {
  // The flags are set on a copy, so the shared table row stays as it is. The pointer swapped in
  // refers to this local and must be put back before the test returns.
  ScenePo scene = *SceneController::curScenePo;
  const auto own = std::exchange(SceneController::curScenePo, Row<ScenePo>(&scene));
  scene.funtionClose = 0x40;
  Zoom(true);
  EXPECT_EQ(orbit->distance, 15);
  EXPECT_EQ(Drag({40, 0}).x, 7.5f);
  scene.funtionClose = 0x80;
  EXPECT_EQ(Drag({40, 0}).x, 0);
  SceneController::curScenePo = own;
}

TEST_F(SceneCamera, TurnsTheShorterWay) {
  orbit->init("355|20");
  orbit->setCameraAngleX({0, 5, 0}, 30);
  // At 30 degrees a second, 0.2 seconds make 6, so 355 has passed zero and stands near 1. All 10
  // degrees are done within 0.34 seconds; the long way round, 350, would take almost 12.
  Run(0.2f);
  EXPECT_NEAR(AngleBetween(0, orbit->x), 1, 1.1f);
  Run(0.2f);
  EXPECT_EQ(orbit->x, 5);
  EXPECT_FALSE(orbit->isResetCameraAngle);
}

TEST_F(SceneCamera, TurnsBackToItsViewThoughTheHeroSetsOutMeanwhile) {
  Zoom(true);
  orbit->zoomCamera(false);
  Run(1);
  orbit->zoomCamera(false);
  Run(0.05f);
  // Started while the zoom out is still bringing the view back. Stopping it leaves the yaw where
  // it is, but the pitch still gets back to 20.
  orbit->setCameraAngleX({-10, 60, 0}, 75);
  orbit->stopCameraAngle();
  const float stopped = orbit->x;
  Run(1);
  EXPECT_EQ((Vector2{orbit->x, orbit->y}), (Vector2{stopped, 20})) << "only the turn after his path ends";

  orbit->resetCameraAngle();
  // Stopping does not touch the turn back to the view, so it still ends at 90.
  orbit->stopCameraAngle();
  Run(1);
  EXPECT_EQ((Vector2{orbit->x, orbit->y}), (Vector2{90, 20}));
  orbit->setCameraAngle({0, 200, 0});
  // A fresh view does cancel a running turn, else the yaw would go on toward 200.
  orbit->init("90|20");
  Run(0.2f);
  EXPECT_EQ((Vector2{orbit->x, orbit->y}), (Vector2{90, 20})) << "a new scene's view";
}

TEST_F(SceneCamera, InADungeonALowCameraTurnsAfterThePathEveryThreeSeconds) {
  SceneController::isInDungeon = true;
  // Equal steps in x and z point to yaw 45; the later nextPos, along x alone, points to 90.
  hero->nextPos = hero->Position() + Vector3{5, 0, 5};
  // 31 is just too steep for the turn, 30 just low enough.
  orbit->y = 31;
  Run(1);
  EXPECT_EQ(orbit->x, 90);
  orbit->y = 30;
  Run(1);
  EXPECT_NEAR(orbit->x, 45, 0.01f);
  hero->nextPos = hero->Position() + Vector3{5, 0, 0};
  // About 2.8 seconds after the pitch came down the three have not yet passed; one more second
  // makes 3.8.
  Run(1.8f);
  EXPECT_NEAR(orbit->x, 45, 0.01f);
  Run(1);
  EXPECT_NEAR(orbit->x, 90, 0.01f);
}

TEST_F(SceneCamera, BulletTimePullsInAndGivesAllBack) {
  const auto slow = SceneController::Instance()->bulletTime;
  slow->clear();
  EXPECT_EQ(camera->getDistance(), 15);

  slow->play(1, 0.5f, 30);
  // Ignored while the first runs, or the time scale below would be 0.1.
  slow->play(9, 0.1f, 30);
  for (int frame = 0; frame < 20; ++frame) engine_.Step();
  EXPECT_EQ(Clock::TimeScale(), 0.5f);
  EXPECT_NEAR(orbit->distance, 5.5f, 0.51f);
  ASSERT_TRUE(Until([&] { return !slow->isPlaying; }, 2));
  EXPECT_EQ(Clock::TimeScale(), 1);
  EXPECT_EQ(orbit->distance, 10);
}

TEST_F(SceneCamera, APathRigTakesOverTheView) {
  camera->switchThirdPersonCamera();
  EXPECT_EQ(camera->cameraType, CameraCtrlType::rotate);
  const auto rig = SceneNode::Make("Camera Controller")->Add<PathFollower>();
  camera->switchThirdPersonCamera();
  Settle();
  EXPECT_EQ(rig->player.Get(), &hero->Node());
  EXPECT_NEAR(CameraController::cameraDegree, 170, 0.01);
}

TEST_F(SceneCamera, AScreenshotIsNamedByTheLocalTime) {
  // 65042 milliseconds are 1 minute, 5 seconds and 42 thousandths, and the name writes them
  // without leading zeros: 12_1_5_42.
  Clock::SetUtc(kNow + 65'042);
  camera->captureCamera();
  EXPECT_EQ(Tips(), TextOf(21800) + "2024_5_15_12_1_5_42.png");
  EXPECT_TRUE(std::filesystem::exists(App::Persistent() + "/2024_5_15_12_1_5_42.png"));
}

}  // namespace G
