/*
 * Ends dungeons in several ways and checks which settlement window opens, what it shows and which
 * command takes the player out. A won kRing or kRealm opens a board for the figures and a second
 * view for leaving, while a defeat opens either the lose window or the time-end window. Results
 * come as server messages, but several tests open the lose window straight by its note, after
 * setting the hero's health and the start time it depends on.
 */
#include "engine/canvas/Ui.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/inside/MainDungeonPanelInfoView.h"
#include "features/dungeons/settlement/MainDungeonPanelLoseAccountMediator.h"
#include "features/dungeons/settlement/MainDungeonPanelTimeEndAccountMediator.h"
#include "features/dungeons/settlement/MainDungeonTianGangDiShaExitButtonMediator.h"
#include "features/dungeons/settlement/MainDungeonWuZhengQinAccountView.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pets/PetNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleNotes.h"
#include "framework/FindMediator.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/OpenFeature.h"
#include "tests/features/dungeons/DungeonTest.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::dungeontest {

class DungeonSettlements : public DungeonTest {
 protected:
  using Board = MainDungeonWuZhengQinAccountView;
  using Leave = MainDungeonTianGangDiShaExitButtonView;
  // kRing and kRealm are dungeons given to Enter(); kRobbery is a scene for EnterScene(), which is
  // left by a different command.
  static constexpr int kRing = 4108, kRealm = 4103, kRobbery = 204301;

  // A hidden slot becomes "-" instead of being skipped, so each figure keeps its position in the
  // list.
  static Texts Figures() {
    const auto board = View<Board>();
    Texts figures;
    for (const auto& value : board->Text_Value)
      figures.push_back(value->Node().ActiveInScene() ? value->GetText() : "-");
    return figures;
  }
};

TEST_F(DungeonSettlements, TheWayOutCountsFromTheVictoryThoughTheSettlementComesLate) {
  Enter(kRing);
  End(kRing, 1, "");
  Notify(N::UI_MAIN_DUNGEON_TIANGANGDISHA_EXIT_BUTTON_DESTROY);
  // The way out counts 15 s from the victory: after 4.5 s there are 10.5 left, rounded up to 11.
  // Neither the destroyed view nor the repeated report may start the count anew.
  Run(4.5f);
  Report(kRing);  // after a lost line
  Notify(N::SHOW_ACTIVITY_PASS_LAYER_EXIT_VIEW);
  EXPECT_EQ(View<Leave>()->Text_time->GetText(), "11");
}

TEST_F(DungeonSettlements, ARingShowsTimeCountAndFiguresAndIsLeftByTheServer) {
  Enter(kRing);
  Receive(ProtocolOut::CMD_ACTIVITY_INFO, Short{1}, Varint{5102}, Varint{6}, std::uint8_t{1}, Varint{0}, Varint{0});
  Overheard parts({N::CHANGE_NEWTASKPANEL_SHOW_HIDE, N::SHOW_OR_HIDE_CHAT_UI});
  // Slots go by item id and not by the order in the award: 100001 fills the first and 100057 the
  // third, while 100002, absent here, belongs in the second.
  End(kRing, 1, "100057|9,100001|500");
  EXPECT_EQ(Figures(), (Texts{"500", "-", "9"}));
  EXPECT_EQ((Texts{View<Board>()->Text_Time->GetText(), View<Board>()->Text_Count->GetText()}),
            (Texts{"1分17秒", "6/20"}));
  EXPECT_FALSE(View<Leave>()->Button_Exit->Node().Active());
  EXPECT_EQ(View<Leave>()->texEnd->GetText(), "15秒后自动离开副本");
  EXPECT_EQ(parts.Take(), "CHANGE_NEWTASKPANEL_SHOW_HIDE:false SHOW_OR_HIDE_CHAT_UI:false");
  Notify(N::UI_MAIN_DUNGEON_OUT_SCENE);
  EXPECT_FALSE(View<Board>() || View<Leave>() || View<MainDungeonPanelInfoView>());
  EXPECT_EQ(parts.Take(), "CHANGE_NEWTASKPANEL_SHOW_HIDE:true SHOW_OR_HIDE_CHAT_UI:true");
  // Leaving a second time must not send the two show notes again, as they were already given back.
  Notify(N::UI_MAIN_DUNGEON_OUT_SCENE);
  EXPECT_EQ(parts.Take(), "");

  // An end that arrives after leaving fills no slot, though it names 100001 again.
  End(kRing, 1, "100001|500");
  EXPECT_EQ(Figures(), (Texts{"-", "-", "-"}));
}

TEST_F(DungeonSettlements, TheOtherKindShowsFiveSlotsAndAButtonToLeave) {
  Enter(kRealm);
  // Six awards meet five cells, so 101005 is dropped. 100002 appears twice, as a figure on the
  // board and as the first cell.
  End(kRealm, 1, "100002|70,101001|2,101002|3,101003|4,101004|5,101005|6");
  const auto board = View<Board>();
  EXPECT_EQ(Figures(), (Texts{"-", "70", "-"}));
  Texts amounts;
  for (const auto& cell : board->AwardItem->AllBelow<ItemCell>()) amounts.push_back(cell->txtItemCount->GetText());
  EXPECT_EQ(amounts, (Texts{"70", "2", "3", "4", "5"}));
  EXPECT_TRUE(board->Text_TianGangDiSha->Active() && !board->TimeCount->Active());
  Press(View<Leave>()->Button_Exit);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{0}));
  EXPECT_FALSE(board);
}

TEST_F(DungeonSettlements, OnlyTheFallenAreOfferedRevivalAndOnlyBeforeTheRobberyStarts) {
  EnterScene({.id = kRobbery});
  // Only the first pair, no health and start 0, offers help. Without that button Quit moves from x
  // = -200 to 0.
  for (const auto& [health, start] : {std::pair{0, 0}, {0, 1700}, {50, 0}}) {
    SceneController::CurrentHero()->characterVo->batHp = health;
    Receive(ProtocolOut::CMD_TAOYUAN_START_TIME, start);
    Notify(N::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE);
    const auto lose = View<MainDungeonPanelLoseAccountView>();
    const bool offered = health == 0 && start == 0;
    EXPECT_EQ(lose->Button_WaitHelp->Node().Active(), offered);
    EXPECT_EQ(lose->Button_Quit->Node().Transform().LocalPosition().x, offered ? -200 : 0);
    Press(lose->Button_Quit);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_ACTIVITY_LEAVE_SCENE));
    Press(lose->Button_Close);
    EXPECT_FALSE(lose);
  }
}

TEST_F(DungeonSettlements, WhoHasLostABattleRevivesOrWaits) {
  EnterScene({.id = kRobbery});
  SceneController::CurrentHero()->characterVo->batHp = 0;
  Receive(ProtocolOut::CMD_TAOYUAN_START_TIME, 0);
  Heard revives(N::ROLE_REVIVE);
  for (const bool revive : {true, false}) {
    Notify(N::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE);
    const auto lose = View<MainDungeonPanelLoseAccountView>();
    Press(revive ? lose->Button_Resurgence : lose->Button_WaitHelp);
    EXPECT_FALSE(lose);
    // Times() has to start over at each reading, or the second pass would still find the 1 of the
    // first.
    EXPECT_EQ(revives.Times(), revive ? 1 : 0);
  }
}

TEST_F(DungeonSettlements, WhoHasLostIsShownWhereToGrow) {
  OpenAllFeatures();
  Overheard ways({N::SHOW_STRONGER_VIEW, N::SHOW_EQUIP_VIEW, N::PET_TAB_SHOW, N::SHOW_SKILLS_UI});
  Notify(N::UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE);
  const auto lose = View<MainDungeonPanelLoseAccountView>();
  // The notes follow the order of the advice buttons; what stands after a colon is the note's
  // argument, as the 4 for the equipment view.
  for (const auto& button : lose->advice) Ui::Click(&button->Node());
  EXPECT_EQ(ways.Take(), "SHOW_STRONGER_VIEW SHOW_EQUIP_VIEW:4 PET_TAB_SHOW SHOW_SKILLS_UI");
  FindMediator<MainDungeonPanelLoseAccountMediator>()->SetTextMaxValue("3");
  EXPECT_TRUE(lose->freeRevivals->Active());
}

TEST_F(DungeonSettlements, WhoStandsWhenTheDungeonIsLostLearnsWhy) {
  Enter(kFort);
  // The two reports differ only in their last number: 600 opens the time-end window, 77 the lose
  // window.
  Receive(ProtocolOut::CMD_RAID_FINISH, Varint{kFort}, Varint{0}, "", Varint{600});
  Press(View<MainDungeonPanelTimeEndAccountView>()->Button_Quit);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{0}));
  Receive(ProtocolOut::CMD_RAID_FINISH, Varint{kFort}, Varint{0}, "", Varint{77});
  Press(View<MainDungeonPanelLoseAccountView>()->Button_Quit);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{0}));
}

TEST_F(DungeonSettlements, ABattleForPointsIsNotCalledUnfinished) {
  constexpr int kTigerDragon = 60001;
  // Two entries in the set prove that the verdicts differ; which of the two dungeons shows
  // 21900227 is left open.
  std::set<std::string> verdicts;
  for (const int dungeon : {kFort, kTigerDragon}) {
    Enter(dungeon);
    Receive(ProtocolOut::CMD_RAID_FINISH, Varint{dungeon}, Varint{0}, "", Varint{1200});
    const auto window = View<MainDungeonPanelTimeEndAccountView>();
    verdicts.insert(window->verdict->GetText());
    Press(window->Button_Close);
  }
  EXPECT_EQ(verdicts.size(), 2);
  EXPECT_TRUE(verdicts.contains(TextOf(21900227)));
}

}  // namespace G::dungeontest
