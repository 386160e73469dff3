/*
 * Tries what the startup component does on the main scene: the back key, the older loading road,
 * the films' folder and the effect of the first dungeon. Most tests press the back key through
 * `PressBack` and then look which box is open, as the key may ask, close a box or be refused,
 * depending on what is shown and for how long. Statics such as the current scene and the channel
 * are put back by the tests that set them.
 */
#include "boot/BootNotes.h"
#include "boot/YULStartup.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Files.h"
#include "engine/device/Input.h"
#include "engine/scene/Layers.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "framework/Provide.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/SDKInterface.h"
#include "tests/GiveTables.h"
#include "tests/WindowTest.h"
#include "ui/dialogs/MessageBox.h"
#include "world/scene/SceneController.h"

namespace G::yulstartuptest {

// The question whether to quit. Its absence shows that the key was used for something else or
// ignored.
constexpr char kBox[] = "MessageBoxView-OK_CANCLE_SPECIAL_0";

class YULStartupTest : public WindowTest {
 protected:
  void PressBack() {
    engine::Input::Key(engine::Input::kEscape, true);
    engine::Input::Key(engine::Input::kEscape, false);
    engine_.Step();
    engine_.Step();
  }
  // Found after the base class has loaded the main scene and run a step, so the component is
  // there.
  const Ref<YULStartup> startup_ = engine::World::FindOne<YULStartup>();
};

TEST_F(YULStartupTest, TheBackKeyAsksBeforeItQuits) {
  PressBack();
  EXPECT_EQ(TextAt(kBox, "BG/Msg"), "是否确认退出游戏？");
  EXPECT_TRUE(Click(kBox, "BG/BtnCancle"));
  EXPECT_FALSE(UIManager::HasView(kBox));
  // Cancelling only closes the box, and the next press asks again.
  EXPECT_FALSE(engine_.Ended());
  PressBack();
  EXPECT_TRUE(Click(kBox, "BG/BtnOK"));
  EXPECT_TRUE(engine_.Ended());
}

TEST_F(YULStartupTest, TheBackKeyClosesWhatLiesOnTheMainScreenToo) {
  MessageBox::Show({.title = "", .msg = "an activity has begun", .layerOption = CanvasLayerOption::Main});
  engine_.Step();
  PressBack();
  // The key takes away the box on this layer and, having done that, doesn't ask about quitting.
  EXPECT_EQ(Shown(CanvasLayerOption::Main), "");
  EXPECT_FALSE(UIManager::HasView(kBox));
}

TEST_F(YULStartupTest, NobodyQuitsByAKeyThatWasMeantForSomethingElse) {
  const auto enter = [this] {
    for (const bool down : {true, false}) engine::Input::Key(engine::Input::kReturn, down);
    engine_.Run(0.2f);
  };
  PressBack();
  EXPECT_TRUE(UIManager::HasView(kBox));
  // Long enough for the box to accept keys, so it isn't its newness that keeps Return from
  // quitting.
  engine_.Run(0.6f);
  enter();
  EXPECT_FALSE(engine_.Ended());
  PressBack();
  EXPECT_FALSE(UIManager::HasView(kBox));
  PressBack();
  // The box closed a moment ago, and a further press so soon doesn't bring it back.
  EXPECT_FALSE(UIManager::HasView(kBox)) << "it was meant for the box";
}

TEST_F(YULStartupTest, TheBackKeyLeavesABoxThatHasToBeAnswered) {
  bool answered = false;
  MessageBox::Show({.title = "",
                    .msg = "the line is closed",
                    .okAction = [&] { answered = true; },
                    .layerOption = CanvasLayerOption::Quit,
                    .hideCloseBtn = true});
  engine_.Step();
  PressBack();
  // The key neither closes this box nor lays the question to quit over it; the click below still
  // finds its button.
  EXPECT_FALSE(UIManager::HasView(kBox));
  EXPECT_TRUE(Click("MessageBoxView-OK", "BG/Style01/BtnOK"));
  EXPECT_TRUE(answered);
}

TEST_F(YULStartupTest, AKeyThatWasRefusedClosesNothingYet) {
  for (const char* msg : {"first", "second"}) {
    MessageBox::Show({.title = "", .msg = msg, .stypeType = MessageBoxStyleType::OK_CANCLE});
    engine_.Run(0.1f);
    // Compared as a string, since two `const char*` would compare by address. The press comes 0.1
    // s after the first box appeared, which is too soon to count.
    if (msg == std::string("first")) PressBack();
  }
  PressBack();
  PressBack();
  EXPECT_TRUE(UIManager::HasView("MessageBoxView-OK_CANCLE")) << "nobody has read it";
  // The second box was as new as the first, so both presses were refused; after 0.6 s more, one
  // press closes it.
  engine_.Run(0.6f);
  PressBack();
  EXPECT_FALSE(UIManager::HasView("MessageBoxView-OK_CANCLE"));
}

TEST_F(YULStartupTest, AChannelAsksItself) {
  static int exits;
  struct Channel : SDKInterface {
    void exit() override { ++exits; }
  };
  exits = 0;
  HvsdkGameHandler::Sdk = New<Channel>();
  PressBack();
  // Taken back before the checks, so that the static doesn't keep a channel whose class belongs to
  // this test.
  HvsdkGameHandler::Sdk = {};
  EXPECT_EQ(exits, 1);
  EXPECT_FALSE(UIManager::HasView(kBox));
}

TEST_F(YULStartupTest, TheOlderRoadTellsItsProgress) {
  struct Listener : Mediator {
    std::string heard;
    Listener() { On(NotificationConstant::SHOW_LOADING_GAME_DATA, &Listener::Hear); }
    // Keeps what follows the bar. Without a bar, `npos + 1` is 0 and the whole body is kept.
    void Hear(const std::string& body) { heard += body.substr(body.find('|') + 1) + " "; }
  };
  Listener listener;
  EmberFacade::RegisterMediator(listener);
  startup_->AssetBundleManagerInitWorksDone();
  engine_.Run(0.5f);
  startup_->OnLocalizationTextLoadedCallback();
  // The space in front makes sure that it is the number 100 and not the end of a longer one.
  EXPECT_TRUE(engine_.RunUntil([&] { return listener.heard.ends_with(" 100 "); }, 5));
  // The progress passes 100 on its way: from 150 it climbs by 2 to 160, and only then is 100 told
  // as the end.
  EXPECT_EQ(listener.heard, "0 75 150 152 154 156 158 160 100 ");
}

TEST_F(YULStartupTest, ForgetsOldFilms) {
  const std::string folder = Folder() + "/persistent/Video";
  // The first call finds no folder and leaves an empty one behind.
  YULStartup::deleteVideo();
  EXPECT_TRUE(std::filesystem::is_directory(folder));
  WriteFile("persistent/Video/a.mp4", "a");
  WriteFile("persistent/Video/kept/b.mp4", "b");
  YULStartup::deleteVideo();
  EXPECT_FALSE(std::filesystem::exists(folder + "/a.mp4"));
  // Only files directly in the folder go; those in folders below it stay.
  EXPECT_TRUE(std::filesystem::exists(folder + "/kept/b.mp4"));
}

TEST_F(YULStartupTest, HidesTheScenesOfTheRoles) {
  WriteFile("content/scenes/2100.json", R"({"A": {}})");
  WriteFile("content/scenes/2103.json", R"({"B": {}})");
  // Added before the scenes load, or the handler would miss them.
  engine::World::SceneLoaded().Add(startup_.Get(), &YULStartup::SceneLoaded);
  YULStartup::loadScene("2100");
  YULStartup::loadScene("2103");
  engine_.Run(0.2f);
  EXPECT_TRUE(engine::World::Find("A"));
  EXPECT_TRUE(engine::World::Loaded("2103"));
  // The scene is loaded, yet its root can't be found, while that of 2100 can.
  EXPECT_FALSE(engine::World::Find("B"));
}

TEST_F(YULStartupTest, TheFirstDungeonOpensWithItsEffect) {
  MainDungeonProxy proxy;
  Facade::RegisterProxy(proxy);
  // The 7 names the scene that has the effect: town 8 leaves it hidden, dungeon 7 shows it.
  GiveTable<SystemParamPo>(R"([373, "", "7|1"])");
  static const ScenePo dungeon{.id = 7}, town{.id = 8};
  const auto effect = SceneNode::Make("Opening");
  effect->SetActive(false);
  startup_->Effect = effect;
  SceneController::curScenePo = Row<ScenePo>(&town);
  startup_->playNewEffect();
  EXPECT_FALSE(effect->Active());
  SceneController::curScenePo = Row<ScenePo>(&dungeon);
  startup_->playNewEffect();
  SceneController::curScenePo = {};
  // Besides becoming active, the effect has moved to the layer for effects and taken on the number
  // of the UI layer.
  EXPECT_EQ(Shown(CanvasLayerOption::UIEffect), "Opening");
  EXPECT_EQ(effect->Layer(), engine::LayerNumber("UI"));
  EXPECT_EQ(effect->Rect()->OffsetMax(), (engine::Vector2{1, 1}));
}

}  // namespace G::yulstartuptest
