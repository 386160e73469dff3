/*
 * Follows the client from its start scene to the login, and tries the loading screen, the main
 * loop and the stored preferences. `Boot` runs an engine of its own from the start scene, and its
 * tests call `Walk` first to reach the login. `BootTest` begins in the main scene instead. Both
 * steer the client by notifications or events, then let the engine run and ask `Loading` anew for
 * the window, since it may have closed in between.
 */
#include "boot/BootNotes.h"
#include "boot/GameFsm.h"
#include "boot/LoadingSceneView.h"
#include "boot/MainLoop.h"
#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Sprite.h"
#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Preferences.h"
#include "engine/scene/Scene.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "framework/Facade.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/PMSDK.h"
#include "tests/WindowTest.h"
#include "world/scene/SceneController.h"

namespace G::boottest {

// Null when the window isn't open, so it also serves as the question whether it is.
Ref<LoadingSceneView> Loading() {
  return Ref<LoadingSceneView>(dynamic_cast<LoadingSceneView*>(UIManager::GetUI("LoadingSceneView").Get()));
}
void Send(std::string_view name, Any body = {}) { NoteSender::SendAny(name, std::move(body)); }

// The client with the content that it is shipped with.
class Boot : public testing::Test {
 protected:
  Boot() {
    RegisterAll();
    engine::World::LoadScene("startScene");
  }
  void TearDown() override {
    // Any output still caught fails the test, so a test that expects some has to forget it before
    // it ends.
    for (const auto& line : engine::Output::Caught()) ADD_FAILURE() << line.source << ": " << line.text;
  }
  bool Walk(std::vector<int>& events) {
    return client_.RunUntil(
        [&] {
          const int event = GameFsm::LastEvent();
          // Notes an event only when it differs from the last one noted, so an event that lasts
          // over many looks is listed once.
          if (event != 0 && (events.empty() || events.back() != event)) events.push_back(event);
          covered_ |= bool(Loading());
          return event == GameFsm::PROTOCOL_READY;
        },
        60);
  }

  // Members are made before the constructor's body runs, so `RegisterAll` and `LoadScene` already
  // find the engine.
  engine::Engine client_{{.persistent = testing::TempDir() + "boot-test", .invent = true}};
  bool covered_ = false;
};

TEST_F(Boot, WalksFromTheStartSceneToTheLogin) {
  std::vector<int> events;
  EXPECT_TRUE(Walk(events));
  EXPECT_EQ(events, (std::vector<int>{GameFsm::MANAGER_SCENE_LOADED, GameFsm::ASSETBUNDLE_MANAGER_READY,
                                      GameFsm::ASSETBUNDLE_LOADED, GameFsm::PROTOCOL_READY}));
  EXPECT_TRUE(covered_);
}

TEST_F(Boot, ALogoutDuringASceneLoadLeavesNothingBehind) {
  std::vector<int> events;
  ASSERT_TRUE(Walk(events));
  // Static, because `curScenePo` is given its address.
  static const ScenePo scene;
  SceneController::curScenePo = Row<ScenePo>(&scene);
  // Sends the events in order without a step between them, and tells whether the loading screen is
  // up 0.2 s later.
  const auto send = [&](std::initializer_list<int> events) {
    for (const int event : events) GameFsm::SendEvent({}, event);
    client_.Run(0.2f);
    return bool(Loading());
  };
  EXPECT_FALSE(send({GameFsm::SHOW_CREATE_ROLE, GameFsm::GET_LOAD_FINISH}));
  EXPECT_TRUE(send({GameFsm::SCENE_LOAD_EVENT})) << "a change of scenes is covered";
  EXPECT_TRUE(UIManager::HasView("MessageBoxView-OK")) << "a scene that can't be loaded may be tried again";
  EXPECT_FALSE(send({GameFsm::BACK_LOGIN, GameFsm::GET_LOAD_FINISH})) << "the next game has nothing to load";
  SceneController::curScenePo = {};
  // This one message is expected; without the `Forget` below, `TearDown` would report it as a
  // failure.
  EXPECT_EQ(engine::Output::Caught().size(), 1u) << "there is no scene 0";
  engine::Output::Forget();
}

class BootTest : public WindowTest {
 protected:
  BootTest() : WindowTest({.invent = true}) {}
};

TEST_F(BootTest, TheLoadingScreenFollowsWhatItIsTold) {
  // Without a number above 0 behind the bar, the note opens no window.
  for (std::string_view body : {"caption", "caption|", "caption|0", ""})
    Send(NotificationConstant::SHOW_LOADING_GAME_DATA, body);
  EXPECT_FALSE(Loading());
  Send(NotificationConstant::SHOW_LOADING_GAME_DATA, "caption 40%|40");
  engine_.Step();
  ASSERT_TRUE(Loading());
  EXPECT_EQ(Loading()->txtTips->GetText(), "caption 40%");
  // The number is a percentage: 40 fills 0.4 of the bar.
  EXPECT_FLOAT_EQ(Loading()->progressBar->FillAmount(), 0.4f);
  EXPECT_TRUE(Loading()->loadingBg->GetSprite());

  Send(NotificationConstant::SHOW_LOADING_ONE_FILE, true);
  Send(NotificationConstant::SHOW_LOADING_ONE_FILE_PROCESS, 0.5f);
  EXPECT_TRUE(Loading()->gb_hot_progressBar->Active());
  EXPECT_FLOAT_EQ(Loading()->hot_progressBar->FillAmount(), 0.5f);

  Send(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
  EXPECT_FALSE(Loading());
  // The window is already gone, so this close has nothing to find and must do no harm.
  Send(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
}

TEST_F(BootTest, TheLoginKeepsThePictureThatItSharesWithTheLoadingScreen) {
  const auto sdk = New<PMSDK>();
  sdk->setAuthChannel("pelmo2");
  // Set up before the channel is assigned, because a failed ASSERT leaves the test early and the
  // static `Sdk` would outlast it.
  engine::AtReset([] { HvsdkGameHandler::Sdk = {}; });
  HvsdkGameHandler::Sdk = sdk;
  Send(NotificationConstant::SHOW_LOADING_GAME_DATA, "caption|40");
  ASSERT_TRUE(Loading());
  const Ref<Sprite> picture = engine::Assets::Load<Sprite>(HvsdkGameHandler::EditionPicture());
  ASSERT_TRUE(picture && Loading()->loadingBg->GetSprite() == picture);
  Send(NotificationConstant::CLOSE_LOADING_SCENE_VIEW);
  EXPECT_FALSE(Loading());
  // `picture` is const and was true above, so only the end of the sprite itself could make it
  // false.
  EXPECT_TRUE(picture);
}

TEST_F(BootTest, TheMainLoopRunsItsTargetsFromTheLastToTheFirst) {
  // Static, since the methods of a local class can't use the test's ordinary variables.
  static std::string ran;
  struct Feature : Component {
    void A() { ran += "a"; }
    void B() {
      ran += "b";
      MainLoop::UnregisterLoopTarget({this, &Feature::B});
      throw Fault("costs only itself");
    }
  };
  ran.clear();
  const auto feature = SceneNode::Make("Feature")->Add<Feature>();
  MainLoop::RegisterLoopTarget({feature.Get(), &Feature::A});
  // Registering the same target twice counts once. The first step runs B, which drops out and
  // throws, and then A; the second runs A alone: "baa".
  MainLoop::RegisterLoopTarget({feature.Get(), &Feature::A});
  MainLoop::RegisterLoopTarget({feature.Get(), &Feature::B});
  engine_.Step();
  engine_.Step();
  EXPECT_EQ(ran, "baa");
  EXPECT_EQ(TakeCaught(), 1u);
}

TEST_F(BootTest, WhatIsStoredOutlastsAnEndWithoutNotice) {
  engine::Preferences::SetInt("touched", 1);
  engine_.Run(10);
  // The file is read while the engine still runs, so the value can't owe its place there to an
  // orderly end.
  const auto kept = engine::Files::Read(engine::App::Persistent() + "/preferences.json");
  EXPECT_TRUE(kept && kept->find("touched") != kept->npos);
}

}  // namespace G::boottest
