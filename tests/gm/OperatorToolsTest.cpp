/*
 * Works the operator's tools: the window that sends any request, the editor that places monsters
 * and writes them to a file, the logs drawn on the screen, and a stage with a dummy, a camera, a
 * stick, a recorder and robots. The fixtures open a window by its key or button and wait for it
 * before they keep it. What a tool writes to disk is read back from there, so these tests cover
 * the file and not just the tool's state.
 */
#include <filesystem>

#include "config/SceneDeployEntitiesPo.h"
#include "engine/canvas/Ui.h"
#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Device.h"
#include "engine/device/Gui.h"
#include "engine/device/Screen.h"
#include "engine/motion/Animator.h"
#include "engine/space/Camera.h"
#include "engine/widgets/DropDown.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/TextInput.h"
#include "gm/PerformanceControllerProxy.h"
#include "gm/SetMonsterProxy.h"
#include "gm/deploy/SetMonsterMediator.h"
#include "gm/logs/DebugLog.h"
#include "gm/logs/Logger.h"
#include "gm/panel/GMView.h"
#include "gm/requests/SendRequestViewMediator.h"
#include "gm/stage/AVRecorder.h"
#include "gm/stage/ActionTest.h"
#include "gm/stage/DummyHero.h"
#include "gm/stage/SimpleJoystick.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EnterScene.h"
#include "tests/gm/OperatorTest.h"
#include "ui/Widgets.h"
#include "world/characters/Hero.h"
#include "world/combat/BatController.h"
#include "world/scene/SceneItemRootController.h"

namespace G {

class RequestSender : public OperatorTest {
 protected:
  RequestSender() {
    Hit({Input::kReturn});
    Run(0.5f);
    Press(View<GMView>()->btnSendRequest);
    Run(0.5f);
    window = View<SendRequestView>();
  }

  // The type is an index into the row's drop-down list: 0 int, 1 string, 2 long, 3 double, 4
  // float, 5 byte and 6 short.
  void Fill(int row, int type, const char* value) {
    window->paramNumTypeList.at(row)->SetValue(type);
    Type(window->paramNumList.at(row), value);
  }

  Ref<SendRequestView> window;
};

TEST_F(RequestSender, SendsAListedCommandWithValuesOfEveryType) {
  const auto& cells = window->requestItemList->Cells();
  ASSERT_EQ(cells.size(), 3);
  EXPECT_EQ(cells.at(1)->Get<sendRequestItem>()->nameText->GetText(), "20100 进入副本 副本ID(int)");
  EXPECT_EQ(cells.at(2)->Get<sendRequestItem>()->nameText->GetText(), "20000 聊天 " + TextOf(21800496));
  Press(cells.at(1));
  for (int type = 0; const char* value : {"7", "abc", "5000000000", "0.1", "-2.5", "255", "-5"}) {
    // Types 0 and 1 go to rows 0 and 1, types 2 to 6 to rows 3 to 7. The empty row adds nothing to
    // the message.
    Fill(type + (type > 1), type, value);  // the third row stays empty
    ++type;
  }
  Press(window->sendBtn);
  // The C++ types count here as much as the values, since they decide how each value is laid out
  // in the message.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 7, "abc", std::int64_t{5'000'000'000}, 0.1, -2.5f, std::uint8_t{255},
                      std::int16_t{-5}));

  // With two rows shown, the values typed into the later ones are no longer sent.
  Type(window->paramNum, "2");
  Press(window->Find("ShowRows"));
  Press(window->sendBtn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 7, "abc"));
  Press(window->closeBtn);
  Run(0.5f);
  EXPECT_FALSE(window);
}

TEST_F(RequestSender, RefusesWhatIsNoNumber) {
  // 0 is refused as a command. 256 is a number but doesn't fit the byte chosen by type 5, so it
  // gets the same tip as an empty field.
  const std::array<std::string, 3> cases[] = {
      {"0", "1", TextOf(21800497)}, {"", "1", "请输入数字"}, {"70000", "256", "请输入数字"}, {"70000", "9", ""}};
  for (const auto& [number, byte, tip] : cases) {
    Type(window->requestInputField, number);
    Fill(0, 5, byte.c_str());
    Press(window->sendBtn);
    EXPECT_EQ(Tips(), tip);
  }
  // The command goes out as 16 bits: 70000 - 65536 = 4464.
  EXPECT_TRUE(WasSent(4464, std::uint8_t{9}));
}

class DeployEditor : public OperatorTest {
 protected:
  DeployEditor() {
    Hit({Input::kF12});
    window = View<SetMonsterView>();
    Tips();
  }

  static std::string Path() { return App::Data() + "/Korvath/Config/SceneDeploy/201003.xml"; }
  // Fills in just the named fields; the others keep what earlier calls typed. It presses the
  // button, waits, and gives the tips that came.
  std::string Add(std::initializer_list<std::pair<Ref<TextInput>, const char*>> typed) {
    for (const auto& [field, value] : typed) Type(field, value);
    Press(window->AddMonsterBtn);
    Run(0.5f);
    return Tips();
  }
  std::vector<Ptr<SceneDeployEntityRecordPo>> Export() {
    Press(window->ExportXMLBtn);
    // Reads from the disk with the client's own reader, so a file the client couldn't read would
    // show here.
    return *SceneDeployEntitiesPo::readXML(Files::Read(Path()).value());
  }

  // Set before the constructor's body runs, so the hero and the scene are there when F12 opens the
  // editor.
  const Ref<Hero> hero = EnterScene({.at = {50.25f, 0, 60}});
  const Ref<SceneNode> root = SceneItemRootController::getRootByType(SceneItemRootType::Monster);
  Ref<SetMonsterView> window;
};

TEST_F(DeployEditor, RefusesAFormThatWouldSpoilTheFile) {
  EXPECT_EQ(Add({}), TextOf(21800498));
  EXPECT_EQ(Add({{window->Monsterid, "5"}}), TextOf(21800499));
  EXPECT_EQ(Add({{window->Groupid, "a"}}), TextOf(21800500));
  EXPECT_EQ(Add({{window->Interval, "1"}, {window->MonsterNum, "2"}}), TextOf(21800501));
  EXPECT_EQ(Add({{window->MonsterNum, "-3"}}), TextOf(21800502));
  EXPECT_EQ(Add({{window->Rotate, "0"}}), TextOf(21800504));
  // The monster's id is good by now. What is refused is the group "a", still in its field from an
  // earlier call.
  EXPECT_EQ(Add({{window->Monsterid, "201001101"}}), "请输入数字");
  hero->Node().SetActive(false);
  // A monster is placed where the hero stands, so a hero far off the scene makes the place itself
  // wrong.
  hero->SetPosition({-500, 0, -500});
  EXPECT_EQ(Add({{window->Groupid, "1"}}), TextOf(21800503));
  // None of the refused forms has left a monster behind.
  EXPECT_TRUE(Export().empty());
}

TEST_F(DeployEditor, WritesWhatTheClientReads) {
  Add({{window->Monsterid, "201001101"},
       {window->Groupid, "2"},
       {window->Priority, "3"},
       {window->DalayEnter, "4"},
       {window->DirectTrigger, "5"},
       {window->Interval, "6"},
       {window->Tag, "7"},
       {window->Rotate, "359.9"}});
  // A child of the monsters' root that holds no placement is not exported, but it does take up a
  // number.
  SceneNode::Make("no placement", root);
  Add({{window->MonsterNum, "3"}, {window->MonsterRange, "5"}, {window->Tag, ""}});
  const auto records = Export();
  ASSERT_EQ(records.size(), 4);
  const auto& r = *records.front();
  // The id is the scene 201003 followed by the child's number, here 1. The angle 359.9 loses its
  // fraction.
  EXPECT_EQ(Format("{0} {1} {2} {3} {4} {5} {6} {7} {8} {9},{10},{11}", r.onlyId, r.monsterid, r.groupId, r.priority,
                   r.dalayEnter, r.directTrigger, r.interval, r.tag, r.rotate, r.x, r.y, r.z),
            "2010031 201001101 2 3 4 5 6 7 359 50.25,0,60");
  // Four records, yet the last is number 5, because the child without a placement was number 2.
  EXPECT_EQ(records.back()->onlyId, 2010035);
  EXPECT_EQ(records.back()->tag, 0);
  // Several monsters are spread around the hero within the range of 5, not put on one spot.
  EXPECT_NE(records.back()->x, records.at(1)->x);
  EXPECT_NEAR(records.back()->z, 60, 5);
}

TEST_F(DeployEditor, AFileThatWasReadIsExportedUnchanged) {
  // Nothing has been placed yet, and reading must add nothing: the export below holds just the 20
  // added here.
  Press(window->ReadXMLBtn);
  Add({{window->Monsterid, "201001101"},
       {window->Groupid, "2"},
       {window->Priority, "3"},
       {window->Interval, "6"},
       {window->MonsterNum, "20"},
       {window->MonsterRange, "5"}});
  ASSERT_EQ(Export().size(), 20);
  const auto written = Files::Read(Path());
  // With the root emptied, the second export can hold only what the file brought back.
  for (const auto& child : root->Children()) Destroy(child);
  Press(window->ReadXMLBtn);
  Run(0.5f);
  Export();
  EXPECT_EQ(Files::Read(Path()), written);
}

class ScreenLogs : public EngineTest {
 protected:
  std::string Drawn() {
    // Steps once, so the calls are those of a fresh frame.
    engine_.Step();
    std::string all;
    for (const auto& call : Gui::Calls()) all += call.text + "|";
    return all;
  }

  const std::string file = Folder() + "/persistent/OpenCloseLog.txt";
};

TEST_F(ScreenLogs, ConsoleOpensAtAnErrorAndTheFileGetsEveryLine) {
  const auto console = SceneNode::Make("Log")->Add<Logger>();
  engine_.Step();
  Output::Write(OutputKind::Warning, "careful", "here");
  EXPECT_EQ(Drawn(), "Open/Close|");
  // Each entry is its text and its trace, each with a line break. The first entry is the file's
  // own path, which has no trace.
  EXPECT_EQ(Files::Read(file), file + "\n\ncareful\nhere\n");

  for (int i = 1; i <= 25; ++i) Output::Write(OutputKind::Info, std::to_string(i));
  // Goes neither between 25 and the error on the screen nor anywhere else in the part compared.
  Logger::Log("hidden", 1);
  Output::Write(OutputKind::Error, "broken");
  const std::string drawn = Drawn();
  EXPECT_TRUE(drawn.starts_with("Open/Close|<color=yellow>Log:7</color>|")) << drawn;
  EXPECT_TRUE(drawn.ends_with("Log:25</color>|<color=red>Error:broken</color>|"));
  Gui::Press("Open/Close");
  EXPECT_EQ(Drawn(), "Open/Close|");

  Destroy(console);
  engine_.Step();
  EXPECT_FALSE(std::filesystem::exists(file));
}

TEST_F(ScreenLogs, AFileThatCantBeWrittenCostsOnlyItsLines) {
  // A folder in the file's place makes writing fail. The lines of that time are lost, and writing
  // goes on once the folder is removed.
  std::filesystem::create_directory(file);
  SceneNode::Make("Log")->Add<Logger>();
  engine_.Run(0.1f);
  std::filesystem::remove(file);
  Output::Write(OutputKind::Info, "later");
  engine_.Step();
  EXPECT_EQ(Files::Read(file), "later\n\n");
}

TEST_F(ScreenLogs, OverlayGrowsWithThePhonesDensity) {
  Device::Current().system = "Android 9";
  Device::Current().dotsPerInch = 441;
  SceneNode::Make("Overlay")->Add<DebugLog>();
  // Long enough for a frame rate to be worked out. The memory in use, between the two parts
  // checked, is not compared.
  engine_.Run(0.6f);
  const std::string drawn = Drawn();
  EXPECT_TRUE(drawn.starts_with("系统显存:1024 系统内存:4096 核心数:4\n总内存:")) << drawn;
  EXPECT_TRUE(drawn.ends_with("\nFPS: 30.00\ndpi:441|"));
  EXPECT_EQ(Gui::Calls().at(0).fontSize, 20);
}

class ActionStage : public OperatorTest {};

TEST_F(ActionStage, CameraCirclesTheDummyAndTheStickSteersIt) {
  const auto stage = SceneNode::Make("Stage")->Add<ActionTest>();
  const auto model = SceneNode::Make("Model");
  model->Add<Animator>();
  model->Transform().SetPosition({3, 7, 4});
  const auto dummy = stage->leader = ActionTest::createDummyHero(model, 1, true);
  stage->joystick = SceneNode::Make("Stick")->Add<SimpleJoystick>();
  const Transform& camera = stage->customCamera->Node().Transform();
  Settle();
  // The camera starts 5 behind the dummy and 1 above the ground. The model's height of 7 has no
  // effect on it.
  EXPECT_LT(Distance(camera.Position(), {3, 1, -1}), 0.01f);

  // Far more than the zoom allows, so the distance stops at 3.
  Input::Wheel(1000);
  Input::Mouse(1, true, 0, 0);
  // The axis is multiplied by 1.6, so this turns the camera by 90 degrees: from behind along z to
  // behind along x.
  Input::Axis("Mouse X", 90 / 1.6f);
  engine_.Step();
  Input::Mouse(1, false, 0, 0);
  Settle();
  EXPECT_LT(Distance(camera.Position(), {0, 1, 4}), 0.01f);

  stage->joystick->OnDragEvent({0, 1});
  // Up on the stick means away from the camera, which now looks along x, so the dummy heads from x
  // 3 to x 4 and turns to 90.
  EXPECT_LT(Distance(dummy->targetPoint, {4, 0, 4}), 0.01f);
  EXPECT_NEAR(dummy->Node().Transform().Euler().y, 90, 0.01f);
  EXPECT_EQ(dummy->BatCtrl()->battleMoveStatus(), BattleMoveStatus::run);
  stage->joystick->OnUpEvent();
  EXPECT_EQ(dummy->BatCtrl()->battleMoveStatus(), BattleMoveStatus::none);
}

TEST_F(ActionStage, TheStickTellsTheFingersDirectionAndItsRelease) {
  Hit({Input::kReturn});
  const auto pad = SceneNode::Make("Stick", &View<GMView>()->Node());
  pad->Add<Image>();
  const auto stick = pad->Add<SimpleJoystick>();
  Vector2 direction;
  bool released = false;
  stick->OnDragEvent = [&](Vector2 v) { direction = v; };
  stick->OnUpEvent = [&] { released = true; };
  ASSERT_TRUE(Ui::Drag(pad, {30, -40}));
  // The direction has length 1: (30, -40) is 50 long, which gives 0.6 and -0.8.
  EXPECT_NEAR(direction.x, 0.6f, 0.001f);
  EXPECT_NEAR(direction.y, -0.8f, 0.001f);
  EXPECT_TRUE(released);
}

TEST_F(ActionStage, RecordingGoesOnWithItsNumbersAfterAPause) {
  Screen::SetResolution(16, 9);
  SceneNode::Make("Recorder")->Add<AVRecorder>();
  // The presses of c turn recording on, off, on and off, with one frame for each press and
  // release. Numbers that began again at the second start would not get as far as 3 in so few
  // frames.
  for (const bool down : {true, false, true, false, true, false, true, false}) {
    Input::Key('c', down);
    engine_.Step();
  }
  const std::string folder = App::Persistent() + "/Screenshots/";
  EXPECT_TRUE(std::filesystem::exists(folder + "capture3.png"));
  EXPECT_FALSE(std::filesystem::exists(folder + "capture4.png"));
}

TEST_F(ActionStage, RobotsCrowdTheScene) {
  EnterScene();
  // Counted first because the scene has characters of its own; the 29 robots come on top, and the
  // run gives them time to appear.
  const auto before = World::FindAll<Character>().size();
  PerformanceControllerProxy::SendToCreateRobot();
  Run(3);
  EXPECT_EQ(World::FindAll<Character>().size(), before + 29);
}

}  // namespace G
