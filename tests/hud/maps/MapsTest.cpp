/*
 * Tests the map window and the small map in the corner: the projection between ground and picture,
 * opening and closing, walking by tap or by NPC list, travelling from the world page, and scenes
 * that answer the button differently. The fixture enters the village and keeps the hero and the
 * corner view, and Open presses the corner's button and returns the window. Simulated time has to
 * run between an input and its check, because windows, walks and travel take a while. The scene
 * row and the debug flag are static, so the tests that replace them put them back.
 */
#include "config/records/ScenePo.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "features/events/EventNotes.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/maps/MainUIMiniMapViewMediator.h"
#include "hud/maps/MapViewMediator.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveQuest.h"
#include "tests/hud/main/Overheard.h"
#include "ui/UIClean.h"
#include "ui/Widgets.h"
#include "util/BuildingConfig.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {
namespace maps_test {

namespace N = NotificationConstant;

class Maps : public GameTest {
 protected:
  Ref<MapView> Open() const {
    Press(corner->btnMap);
    Run(0.5f);
    return View<MapView>();
  }

  // Puts a finger down and lifts it at the same spot, with the given time after each phase, so it
  // also sets how long the finger stays down. The place is in world space and goes through the UI
  // camera, because touches are given in screen coordinates.
  static void Tap(Vector3 place, float seconds = 0.1f) {
    const Vector3 finger = UIManager::uiCamera()->WorldToScreen(place);
    for (const auto phase : {TouchPhase::Began, TouchPhase::Ended}) {
      Input::Touch(0, phase, finger.x, finger.y);
      Run(seconds);
    }
  }

  // Members are initialised in the order of their declaration, so the scene is entered before the
  // corner's view is looked up.
  const Ref<Hero> hero = EnterScene({.id = TestScene::kVillage});
  const Ref<MainUIMiniMapView> corner = View<MainUIMiniMapView>();
};

TEST_F(Maps, ThePictureShowsTheSceneTurnedAndTilted) {
  ScenePo scene{.miniMapBasePoint = "10|20",
                .lookDownAngle = 30,
                .mapSize = "300|100",
                .miniMapStaff = "30|5|70|0",
                .miniMapX = 900};
  const MapProjection map{Row(&scene)};
  // With dx and dz counted from the base point, picture x is 30 + 2(dx + dz) and y is 305 + dz -
  // dx. The far corner has dx 300 and dz 100, which gives 830 and 105. The 800 between the
  // outermost x values is the width of 900 less the 30 and 70 of the staff.
  const std::pair<Vector2, Vector2> corners[] = {
      {{10, 20}, {30, 305}}, {{310, 20}, {630, 5}}, {{10, 120}, {230, 405}}, {{310, 120}, {830, 105}}};
  for (const auto& [ground, picture] : corners) {
    EXPECT_NEAR(Distance(map.ToMap({ground.x, 0, ground.y}), picture), 0, 0.01);
    EXPECT_NEAR(Distance(map.ToGround(picture), ground), 0, 0.01);
  }
  // Height only lifts a point. The scale is 2.828, twice the root of two, and seen from 30 degrees
  // 10 units of height add 10 * 2.828 * cos 30 = 24.495 to 305.
  EXPECT_NEAR(Distance(map.ToMap({10, 10, 20}), {30, 329.495f}), 0, 0.01);
  for (const auto& [yaw, turn] : {std::pair{-45.f, 0.f}, {45, -90}, {135, 180}}) {
    // Only the size of the turn is compared, as 180 and -180 are the same direction.
    EXPECT_NEAR(std::abs(map.TurnOf(yaw)), std::abs(turn), 0.01) << yaw;
  }
  // The row is edited in place, and a staff with two of its four numbers has to be refused.
  scene.miniMapStaff = "30|5";
  EXPECT_ANY_THROW(MapProjection{Row(&scene)});
}

TEST_F(Maps, OneKeyOpensAndClosesIt) {
  // The third pass shows that a window closed by the key can be opened by it again.
  for (const bool opens : {true, false, true}) {
    for (const bool down : {true, false}) {
      Input::Key('m', down);
      Run(0.5f);
    }
    EXPECT_EQ(bool(View<MapView>()), opens);
  }
}

TEST_F(Maps, ATapWalksTheHeroThere) {
  EXPECT_EQ(corner->txtSceneName->GetText(), TextOf(10200001));
  const auto map = Open();
  const Vector3 goal{70, 0, 75};
  const Vector3 spot = MapProjection(SceneController::curScenePo).ToMap(goal);
  const Vector3 place = map->Grid_SecondaryMap->Node().Transform().ToWorld(spot);
  // This finger stays down for 0.3 seconds and must be ignored, while the next one takes the
  // default 0.1 and counts. The limit for a tap lies between the two.
  Tap(place, 0.3f);
  EXPECT_FALSE(map->Tran_Target->Active()) << "no tap takes as long";
  Tap(place);
  Run(0.2f);
  ASSERT_TRUE(map->Tran_Target->Active());
  EXPECT_NEAR(Distance(map->Tran_Target->Transform().LocalPosition(), spot), 0, 3);
  // Child 0 is the dot nearest to the goal, one mInterval away from it, so the dots are counted
  // from the goal and not from the hero.
  EXPECT_NEAR(Distance(map->points->Child(0)->Transform().LocalPosition(), spot), map->mInterval, 3);
  // The mark at the goal goes out on arrival, which makes it the sign to wait for before the
  // hero's position is compared.
  ASSERT_TRUE(Until([&] { return !map->Tran_Target->Active(); }, 20));
  EXPECT_NEAR(Distance(hero->Position(), goal), 0, 1.5);
  EXPECT_FALSE(map->points->Child(0)->Active());
}

TEST_F(Maps, TheAreaStaysWhenTheLineIsBackAndMakesWayForTheWorldAtEachEntry) {
  const auto map = Open();
  // The same window stays in hand through both steps. Returning leaves its page alone, while an
  // entry switches to the world page even when the scene's id has not changed.
  ReturnToScene();
  EXPECT_FALSE(map->Toggle_WorldMap->IsOn());
  EnterScene({.id = TestScene::kVillage});
  EXPECT_TRUE(map->Toggle_WorldMap->IsOn()) << "though he was there before";
}

TEST_F(Maps, APictureMovesOnlyAlongTheSideThatIsLargerThanTheScreen) {
  const auto map = Open();
  const auto place = [&] { return map->Grid_SecondaryMap->Node().Transform().LocalPosition(); };
  const Vector3 start = place();
  const Vector2 finger = Screen::Size() / 2;
  Input::Touch(0, TouchPhase::Began, finger.x, finger.y);
  for (int i = 1; i <= 3; ++i) {
    Run(0.1f);
    // The finger moves straight up by 10 at a time. Sideways the picture must not move at all, so
    // x is compared exactly, whereas y only has to grow.
    Input::Touch(0, TouchPhase::Moved, finger.x, finger.y + 10 * i);
    Run(0.1f);
    EXPECT_EQ(place().x, start.x);
    EXPECT_GT(place().y, start.y);
  }
  Input::Touch(0, TouchPhase::Ended, finger.x, finger.y);
}

TEST_F(Maps, TheCornerNamesASceneThatIsSwappedIn) {
  EXPECT_TRUE(corner->txtSceneTips->Node().Active());
  EnterScene({.id = TestScene::kFlashback});
  EXPECT_EQ(corner->txtSceneName->GetText(), TextOf(10200002));
  constexpr int kDragonGate = 204101;
  EnterScene({.id = kDragonGate});
  EXPECT_FALSE(corner->txtSceneTips->Node().Active()) << "a press opens nothing there";
}

// The first press may only close the map. The question about leaving appears when the key finds no
// window left to close.
TEST_F(Maps, TheBackKeyClosesTheWindowBeforeTheGame) {
  constexpr char kQuestion[] = "MessageBoxView-OK_CANCLE_SPECIAL_0";
  const auto pressBack = [] {
    for (const bool down : {true, false}) Input::Key(Input::kEscape, down);
    Run(0.5f);
  };
  Open();
  pressBack();
  EXPECT_FALSE(View<MapView>());
  EXPECT_FALSE(UIManager::HasView(kQuestion));
  Run(1);
  pressBack();
  EXPECT_TRUE(UIManager::HasView(kQuestion));
}

TEST_F(Maps, WhatShowsThroughAWindowThatTheBackKeyHasClosedCanBePressed) {
  // Asks which node a touch at the button's place would hit. Any node below the corner view
  // counts, since the hit may land on a child.
  const auto isReached = [this] {
    const auto touched = Ui::Touch(corner->btnMap->Node());
    return touched && touched->IsBelow(corner->Node());
  };
  Open();
  EXPECT_FALSE(isReached());
  // No time runs between closing and the next check, so the window must stop catching touches at
  // once, even if it is still to be seen.
  EXPECT_TRUE(UIClean::CloseFront());
  EXPECT_TRUE(isReached());
}

TEST_F(Maps, NpcsAreNamedAndCanBeWalkedTo) {
  const auto map = Open();
  const auto npcs = MapNpc::OfScene({}, {});
  ASSERT_FALSE(npcs.empty());
  EXPECT_EQ(map->Tran_Grid_Text->AllBelow<Text>().size(), npcs.size());
  const auto followErrand = [] { NewTaskFinishCondi::Get(TestQuest::kWolves)->UpdateAutoExec(true); };
  const auto follows = [] { return bool(NewTaskFinishCondi::GetCanAutoExecCondi()); };
  Press(map->Btn_Search);
  for (int i = 0; i < 2; ++i) {
    // Choosing an NPC is expected to end the errand, so it is taken up again before each press.
    followErrand();
    Press(map->Panel_NPC_Search->Grid->Child(0));
    Run(0.5f);
    EXPECT_FALSE(follows());
    EXPECT_TRUE(map->Tran_Target->Active());
    // Stops the walk, so that the second press on the same entry starts from a hero at rest.
    SceneController::Instance()->resetHeroMove();
  }
}

TEST_F(Maps, ASceneWithoutDeploymentIsNamedInTheLog) {
  SceneController::sceneDeployEntitiesPo = {};
  // Debug mode is on only while the log is gathered. The old value returns before the checks
  // below, since the static flag outlives this test.
  const bool wasDebug = std::exchange(BuildingConfig::isDebug, true);
  std::string log;
  const int listener = engine::Output::Listen([&](const engine::OutputLine& line) { log += line.text + "\n"; });
  const auto map = Open();
  Press(map->Btn_Search);
  // The listener writes to a local string by reference and must be gone before that string is.
  engine::Output::Unlisten(listener);
  BuildingConfig::isDebug = wasDebug;

  const std::string id = std::to_string(TestScene::kVillage);
  EXPECT_NE(log.find("请策划大爷确定是否有：" + id + "怪物配置\n"), std::string::npos) << log;
  EXPECT_NE(log.find("请策划检查：" + id + "的配置\n"), std::string::npos) << log;
  EXPECT_EQ(map->Panel_NPC_Search->Grid->ChildCount(), 0);
}

TEST_F(Maps, TheWorldPageTravelsWhereTheLevelAllows) {
  const auto map = Open();
  Press(map->Btn_World);
  // The first button leads back to the area page instead of travelling.
  Press(map->List_MapButton.at(0));
  EXPECT_TRUE(map->GO_SecondaryMap->Active());

  Press(map->Btn_World);
  // A required level of 2 is refused with a tip. Lowered to 1, with a limit of 0, the same button
  // travels.
  EditRow<ScenePo>(TestScene::kCity).mapLv = 2;
  Press(map->List_MapButton.at(1));
  EXPECT_EQ(Tips(), TextOf(21801497));
  EditRow<ScenePo>(TestScene::kCity).mapLv = 1;
  EditRow<ScenePo>(TestScene::kCity).mapLvLimit = 0;
  Overheard heard({N::INTERRUPT_TASK_AUTO_EXECUTION, N::HIDE_ACTIVITY_HUNDRED_CAMPINFO_1});
  Press(map->List_MapButton.at(1));
  Run(0.5f);
  // Other notes may come earlier, but these two must be the last and in this order.
  EXPECT_TRUE(heard.Take().ends_with("INTERRUPT_TASK_AUTO_EXECUTION:mapbtn_mapview HIDE_ACTIVITY_HUNDRED_CAMPINFO_1"));
  // The handle turns empty once its window is gone, which shows that travelling closed the map.
  EXPECT_FALSE(map);
}

TEST_F(Maps, SomeScenesHaveAMapOfTheirOwnOrNone) {
  const auto village = SceneController::curScenePo;
  Overheard heard({N::MAPVIEW_OPEN, N::OPEN_MGZD_MINI_MAP, N::GANG_WARS_FINAL_OPEN_MINI_MAP_UI});
  // Each case holds the scene's id, its closed functions and the note to be heard. The bit 0x100
  // shuts the map for scene 1, yet 205001 opens its own map despite that bit. MAPVIEW_OPEN is
  // listened for as well, so falling back to the ordinary window would fail.
  const std::tuple<int, int, std::string> cases[] = {{205001, 0x100, "GANG_WARS_FINAL_OPEN_MINI_MAP_UI:1"},
                                                     {204102, 0, ""},
                                                     {1, 0x100, ""},
                                                     {205002, 0, "OPEN_MGZD_MINI_MAP"}};
  for (const auto& [id, closed, opened] : cases) {
    const ScenePo scene{.id = id, .funtionClose = closed};
    SceneController::curScenePo = Row(&scene);
    Ui::Click(corner->btnMap);
    // The current row points at a local of this loop, so the village's row has to return before
    // that local goes.
    SceneController::curScenePo = village;
    EXPECT_EQ(heard.Take(), opened) << id;
  }
  EXPECT_EQ(Tips(), TextOf(22500316));
}

}  // namespace maps_test
}  // namespace G
