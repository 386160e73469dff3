/*
 * Checks the growth entries in the lower right corner, which share their place with the skill
 * controls. The corner's switch exchanges the two, and so do a change of scene and the flight of a
 * newly opened feature's button. The fixture switches to the entries at once, so a test begins
 * with them out, and its first toggle leads back to the skills. Which side is showing can be read
 * from IsSkillControl on the main view and from rightBottomSystemOpening on the proxy.
 */
#include "config/StaticGroup.h"
#include "config/define/MainUIAddtionType.h"
#include "config/records/OpenSystemPo.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleNotes.h"
#include "hud/OwnNotes.h"
#include "hud/entries/MainGrowthEntryView.h"
#include "net/messages/SideDungeons.h"
#include "tests/hud/entries/EntriesTest.h"
#include "world/WorldNotes.h"
#include "world/combat/BattleProxy.h"

namespace G::entriestest {

class GrowthButtons : public EntriesTest {
 protected:
  GrowthButtons() { ToggleCorner(); }

  // Filled before the constructor's body runs, so the group is found while the skills still cover
  // the corner.
  const Ref<SceneNode> group = MainMediator::Instance()->view->Find("RightBottom/GrowthEntry/Group");
};

TEST_F(GrowthButtons, AppearByTheirRulesAndOpenTheirWindows) {
  const auto reachSecondRoom = [] {
    const auto room = New<msg::StoneroomMsg>(msg::StoneroomMsg{1});
    Receive(msg::S2CStoneroomList{.stoneroomStatus = {{1, false, false}}, .stoneroomMsg = room});
    Receive(msg::S2CStoneroomTaskInfo{.nodeId = 3});
  };
  DragonTowerProxy::Instance().SetNowFinishTower(100);  // it unlocks the first soul stone
  // The two rows that raise the level must stay in this order. The soul button comes at 55 and the
  // next one at 65, a level that the fixture has set; the other way round, the soul button would
  // already show when Check expects it hidden.
  Check(group, {
                   {"BtnRole", 5215, "RolePanelView"},
                   {"BtnSkill", 5216, "SkillPanel"},
                   {"BtnDazzle", 5262, "ApperancePanelView"},
                   {"BtnForge", 5218, "Equip"},
                   {"BtnGuild", 5202, "GangCreateView"},
                   {"BtnWuxue", 5336, "WuXuePanelView"},
                   {"BtnHorse", 5261, "HorseView"},
                   {"BtnEquipGroup", 5332, "EquipGroupEntry"},
                   {"BtnWuYi", 5445, "WuYiPanelView"},
                   {"BtnFood", 5341, "RolePanelView"},
                   {"BtnStudy", 5419, "StoneRoomView", reachSecondRoom},
                   {"BtnSoul", 5434, "SoulView", [] { GiveLevel(55); }},
                   {"BtnHunShi", 5437, "HunShi", [] { GiveLevel(65); }},
               });
}

TEST_F(GrowthButtons, SlideIntoColumnsOfSevenAndThenTellTheWalkthrough) {
  Heard walkthrough(N::START_DO_NOVICE), role(N::ROLE_ATTRIBUTE_TAB_SHOW);
  Rest();
  EXPECT_EQ(walkthrough.Times(), 0);  // nothing has moved

  // The features are opened while the entries are away, so the buttons have their whole slide
  // before them when the corner turns back. The press that follows falls into that slide and must
  // do nothing.
  ToggleCorner();
  OpenFeatures({5215, 5216, 5262, 5218, 5202, 5336, 5261, 5341});
  ToggleCorner();
  Press(group->Find("BtnRole"));
  EXPECT_EQ(role.Times(), 0);
  Rest();
  // A column starts at y 67 and goes down in steps of 66, so its seventh place is at 67 - 6 * 66 =
  // -329. The eighth button starts the next column, 60 to the left.
  EXPECT_EQ(Places(group),
            "BtnRole(-30,67) BtnSkill(-30,1) BtnWuxue(-30,-65) BtnForge(-30,-131) BtnHorse(-30,-197) "
            "BtnDazzle(-30,-263) BtnGuild(-30,-329) BtnFood(-90,67)");
  // The steps are compared in the order in which they were told, and this isn't a sorted list: 85
  // comes after 314.
  EXPECT_EQ(walkthrough.Take<int>(),
            (std::vector{9, 21, 46, 52, 62, 162, 172, 202, 212, 222, 232, 242, 302, 314, 85, 412, 442, 446}));
  EXPECT_EQ(MainUIAddtionType::mainUIRightBottomToggleState, MainUIRightBottomToggleState::IN_GROWTH);
  EXPECT_TRUE(SystemOpenProxy::Instance()->rightBottomSystemOpening);
}

TEST_F(GrowthButtons, OneFliesInAloneAndTheRestFollow) {
  GiveLevel(55);
  OpenFeatures({5216, 5218});
  Rest();
  const std::string all = Places(group);
  Notify(N::MAINUI_SYSTEM_OPEN_ANIM_START, 5203);  // the saddle's button stands elsewhere
  EXPECT_EQ(Places(group), all);
  ToggleCorner();  // the flight brings the entries back, but not into a fight
  BattleProxy::LeaderEnterBattle(true);
  Notify(N::MAINUI_SYSTEM_OPEN_ANIM_START, 5218);
  EXPECT_EQ(Places(group), "");
  BattleProxy::LeaderEnterBattle(false);
  Notify(N::MAINUI_SYSTEM_OPEN_ANIM_START, 5218);
  // During the flight the other entries are switched off and only the new one shows. After Rest
  // they are all back in the places they had before.
  EXPECT_FALSE(group->Find("BtnSkill")->Active());
  EXPECT_TRUE(group->Find("BtnForge")->ActiveInScene());
  Rest();
  EXPECT_EQ(Places(group), all);
  Press(group->Find("BtnForge"));
  EXPECT_TRUE(UIManager::GetUI("Equip"));
  const auto main = MainMediator::Instance()->view;
  // Six seconds with the window open must not turn the corner back to the skills. Once the window
  // is closed, one second is enough.
  Run(6);
  EXPECT_FALSE(main->IsSkillControl);  // it waits for him
  UIManager::CleanAllUIExcept();
  Run(1);
  EXPECT_TRUE(main->IsSkillControl && Places(group).empty());
}

TEST_F(GrowthButtons, OneOnItsWayTakesNoSkillsFromTheNextScene) {
  OpenFeature(5218);
  ToggleCorner();
  Notify(N::MAINUI_SYSTEM_OPEN_ANIM_START, 5218);
  // The scene changes 0.3 seconds into the flight. Whatever the flight still had to do must not
  // turn the corner over in the new scene, and the switch has to work as usual afterwards.
  Run(0.3f);
  EnterScene();
  Run(2);
  const auto main = MainMediator::Instance()->view;
  EXPECT_TRUE(main->IsSkillControl);
  EXPECT_TRUE(main->Find("RightBottom/SkillControl")->ActiveInScene());
  ToggleCorner();
  Run(1);
  EXPECT_FALSE(main->IsSkillControl);
  EXPECT_TRUE(group->Find("BtnForge")->ActiveInScene());
}

TEST_F(GrowthButtons, GiveWayToTheSkillsInAnotherScene) {
  const auto features = SystemOpenProxy::Instance();
  EXPECT_TRUE(features->rightBottomSystemOpening);
  Notify(N::ROLE_CHANGE_SCENE, TestScene::kFlashback);  // on the same map, so that no load follows
  EXPECT_TRUE(MainMediator::Instance()->view->IsSkillControl);
  EXPECT_FALSE(features->rightBottomSystemOpening);
}

TEST_F(GrowthButtons, TheSkillsDotCountsATabOnlyOnceItIsOpen) {
  const auto lit = [&] { return group->Find("BtnSkill/RedPoint")->Active(); };
  OpenFeature(5216);
  RoleWuXueSlotProxy::Instance().SetRedPoint(RoleWuXueSlotProxy::AngerRedPoint, true);
  // Asks for the dot to be worked out again, so that it is dark by the rule and not just because
  // nobody has looked.
  Notify(N::UPDATESOULSTONE_REDPOINT);
  EXPECT_FALSE(lit());
  OpenFeature(5433);
  // Set once more now that 5433 is open, and this time the button's dot has to light up.
  RoleWuXueSlotProxy::Instance().SetRedPoint(RoleWuXueSlotProxy::AngerRedPoint, true);
  EXPECT_TRUE(Until(lit));
}

TEST_F(GrowthButtons, AreWhereTheIconsOfNewFeaturesFlyTo) {
  for (const int feature : {5202, 5215, 5216, 5218, 5232, 5259}) {
    // The path is a text in the feature's record and is looked up below the main canvas layer. If
    // a node on the way is renamed or moved in the layout, the record has to follow, or the icon
    // has nowhere to fly.
    const auto path = Find<OpenSystemPo>(feature)->templateLocation.Text();
    EXPECT_TRUE(UIManager::GetCanvasLayer(CanvasLayerOption::Main)->Node().Find(path)) << path;
  }
}

}  // namespace G::entriestest
