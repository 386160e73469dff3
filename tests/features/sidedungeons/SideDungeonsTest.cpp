/*
 * Covers dreamlands with their prize chests, the hidden realm, the dragon gates, the school
 * challenges and the defence panel. A test feeds in server messages, lets time run and presses
 * what the views offer, then looks at the sent commands, tips and texts. Much of it concerns state
 * that outlives a single message: visits learned before or after a window opens, a draw that goes
 * on after its window is closed, a team call that ends when its captain leaves. Raw messages must
 * be written field by field with the exact types that the handlers read.
 */
#include "engine/widgets/LoopList.h"
#include "features/bag/BagNotes.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/sidedungeons/DragonProxy.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SchoolChallengeProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/dragongate/DragonGateMediator.h"
#include "features/sidedungeons/dreamland/DreamlandEndMediator.h"
#include "features/sidedungeons/dreamland/DreamlandFinishedMediator.h"
#include "features/sidedungeons/dreamland/DreamlandMediator.h"
#include "features/sidedungeons/dreamland/DreamlandStars.h"
#include "features/sidedungeons/hiddenrealm/EnemyCountMediator.h"
#include "features/sidedungeons/hiddenrealm/ShenYinMiJingEndMediator.h"
#include "features/sidedungeons/widgets/DefendFBView.h"
#include "features/sidedungeons/widgets/DreamlandEndReward.h"
#include "framework/FindMediator.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "resource/bundles/AssetProxy.h"
#include "tests/GiveItem.h"
#include "tests/features/dungeons/DungeonTest.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/MessageBoxView.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

namespace G::dungeontest {

// Adds shortcuts for the dreamland to DungeonTest. Dreamland visits are told as points of activity
// 5103, which most of these tests have to supply.
class SideDungeons : public DungeonTest {
 protected:
  static void Points(int activity, int points) {
    Receive(ProtocolOut::CMD_POINT_QUERY, Varint{activity}, Varint{points}, Varint{9});
  }
  // Looks up the view and cell anew on each call, so it stays valid after the dreamland is opened
  // again. The view must be open.
  static Ref<DreamlandLoopItem> Level(int cell) {
    return View<DreamlandView>()->list->Cells().at(cell)->Get<DreamlandLoopItem>();
  }
  static int Lit(const Ref<DreamlandStars>& stars) {
    return static_cast<int>(std::ranges::count_if(stars->lit, [](const auto& star) { return star->Active(); }));
  }
};

TEST_F(SideDungeons, TheDreamlandListsItsLevelsAndLetsTheCaptainOrALonerIn) {
  // A best time of 180 gives the first level two stars. The second has no record and stays masked.
  Receive(msg::S2CDungeonList{.dungeonId = {{4111, 180}}});
  Notify(N::UI_DREAMLAND_OPEN, 1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_POINT_QUERY, 5103));
  EXPECT_EQ(View<DreamlandView>()->txtTitle->GetText(), TextOf(24510007));
  EXPECT_EQ(Lit(Level(0)->stars), 2);
  EXPECT_TRUE(Level(1)->mask->Active());

  // Points of another activity must not end up in the display; the 2 of activity 5103 does.
  Points(5148, 7);
  Points(5103, 2);
  EXPECT_EQ(View<DreamlandView>()->txtPoints->GetText(), "2");
  Press(Level(0)->btnChallenge);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 4111));

  Run(1);
  // Another player leads the team now. The same button must answer with a tip, even though a loner
  // was let in.
  GiveTeam({.captain = kYi, .members = {yi, me}});
  Notify(N::UI_DREAMLAND_OPEN, 2);
  Points(5103, 0);
  Tips();
  Press(Level(0)->btnChallenge);
  EXPECT_EQ(Tips(), TextOf(21801908));
}

TEST_F(SideDungeons, OneChestIsDrawnAndTheRestIsOffered) {
  Notify(N::UI_DREAMLAND_END_CREATE);
  const auto draw = View<DreamlandEnd>();
  EXPECT_EQ(draw->txtTime->GetText(), "10" + TextOf(22500382));
  Press(draw->chests.at(2)->flower);
  // The second chest is pressed before the answer and must be ignored. Chests are counted from 1
  // on the wire, so index 2 is sent as 3.
  Press(draw->chests.at(0)->flower);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SHENBING_CHOUJIANG, 3));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_SHENBING_CHOUJIANG));
  // The first prize is the player's own and goes to the picked chest, the third; the other two
  // fill the remaining chests from the left.
  Receive(ProtocolOut::CMD_SHENBING_CHOUJIANG, Varint{3}, "100001|5", "100002|6", "100003|7");
  // Runs past the ten seconds, after which an unpicked draw would pick by itself. It must not do
  // so once a chest is drawn.
  Run(12);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_SHENBING_CHOUJIANG));
  Texts names;
  for (const auto& chest : draw->chests)
    names.push_back(chest->txtName->GetText() + (chest->selectMark->ActiveInScene() ? "*" : ""));
  EXPECT_EQ(names, (Texts{TextOf(10700002), TextOf(10700003), TextOf(10700001) + "*"}));

  Press(draw->btnAll);
  EXPECT_EQ(Tips(), TextOf(21800152));
  GivePoint(100004, 50);
  Press(draw->btnAll);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SHENBING_CHOUJIANG_GRAB_ALL));
  Run(3);
  // Three seconds later the order is still unanswered, so another press must not pay again.
  Press(draw->btnAll);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_SHENBING_CHOUJIANG_GRAB_ALL));
  // The same result arriving anew shows that the rest was not taken, and makes the button usable
  // again.
  Receive(ProtocolOut::CMD_SHENBING_CHOUJIANG, Varint{3}, "100001|5", "100002|6", "100003|7");  // after a lost line
  Press(draw->btnAll);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SHENBING_CHOUJIANG_GRAB_ALL));
}

TEST_F(SideDungeons, WithoutAPickTheMiddleChestIsDrawn) {
  Notify(N::UI_DREAMLAND_END_CREATE);
  // The ten seconds have just run out here and nothing may be sent yet; one second later the
  // middle chest, 2, is drawn.
  Run(10.5f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_SHENBING_CHOUJIANG));
  Run(1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SHENBING_CHOUJIANG, 2));
}

TEST_F(SideDungeons, ThePrizeOfADreamlandIsDrawnAlsoForWhoLooksAwayAndLeaves) {
  Enter(4111);
  Points(5103, 1);
  End(4111, 1, "");
  // Nobody presses the summary, so the draw has to open by itself within this time.
  Run(30.5f);
  ASSERT_TRUE(View<DreamlandEnd>());
  // Closing the window and leaving the scene must not lose the prize: the countdown goes on and
  // draws the middle chest.
  Press(View<DreamlandEnd>()->btnClose);
  SceneController::isInDungeon = false;
  EnterScene();
  Run(12);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SHENBING_CHOUJIANG, 2));
}

TEST_F(SideDungeons, AClearedDreamlandIsSummedUp) {
  Enter(4111);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_POINT_QUERY, 5103)) << "its end depends on the visits";
  // No visits have been reported at this point, so the button of the summary leaves the dungeon
  // directly.
  End(4111, 1, "101001|3");
  const auto summary = View<DreamlandFinishedView>();
  EXPECT_EQ(summary->txtTime->GetText(), "01:17");
  EXPECT_EQ(Lit(summary->stars), 3);
  EXPECT_EQ(summary->rewards.at(0)->txtItemCount->GetText(), "3");
  Press(summary->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{0}));

  // With one visit left the same button opens the draw, and the dungeon must not be left before
  // it.
  Points(5103, 1);
  End(4111, 1, "");
  Press(View<DreamlandFinishedView>()->btnOk);
  EXPECT_TRUE(View<DreamlandEnd>());
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LEAVE_RAID));

  constexpr int kOfGems = 4116, kNoVisits = 12905025;
  // Dungeon 4116 shows the notice of missing visits although activity 5103 has just reported one.
  End(kOfGems, 1, "");
  EXPECT_EQ(View<DreamlandFinishedView>()->txtNoReward->GetText(), TextOf(kNoVisits));
}

TEST_F(SideDungeons, TheHiddenRealmCountsWavesAndOpensItsBoxes) {
  // The map id is kept, and goes out again with the chosen box.
  Receive(ProtocolOut::CMD_MYSTERY_GET_MAPID, Varint{88});
  Receive(ProtocolOut::CMD_MYSTERYWAVE_START, Short{4});
  EXPECT_EQ(View<EnemyCountView>()->m_CountText->GetText(), "4/20");
  // The end of wave 3 gives just a tip; the end of wave 4 opens the boxes.
  Receive(ProtocolOut::CMD_MYSTERYWAVE_END, Short{3});
  EXPECT_EQ(Tips(), TextOf(21800226) + "5" + TextOf(21800227));
  Receive(ProtocolOut::CMD_MYSTERYWAVE_END, Short{4});
  Run(1);
  const auto boxes = View<GodHideLandEndView>();
  Press(boxes->slots.at(1)->flower);
  // Map, box and wave. Boxes are counted from 0 here, unlike the dreamland's chests.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MYSTERY_CHOSEBOX, 88, Short{1}, Short{4}));

  Receive(ProtocolOut::CMD_MYSTERY_BOXMESSAGE, "乙", Short{1}, "101001|1", 0);
  // The size claims a million entries but two follow, so reading has to stop where the data ends.
  // Box 9 has no slot and is skipped, while box 3 gets its mark.
  Receive(ProtocolOut::CMD_MYSTERY_LEFTBOX, 1'000'000, Short{9}, "", 1, Short{3}, "", -1);
  Run(1);
  EXPECT_EQ(boxes->slots.at(1)->txtName->GetText(), "乙");
  EXPECT_TRUE(boxes->poorMarks.at(3)->Active());
  EXPECT_FALSE(boxes->slots.at(0)->open->Active());
  Press(boxes->slots.at(1)->frame);
  EXPECT_TRUE(View<PropTip>()) << "also once the rest is revealed";
  // This box came with an empty prize, so there is no item to show, and the press must simply
  // pass.
  Press(boxes->slots.at(3)->frame);

  Heard settled(N::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE);
  // The account waits on a 20-second timer. The end of the choosing must bring it out at once,
  // with its time of 77 intact, since no time runs between here and the check.
  GameCDMgr::getInstance().startCDTimer(GameCDMgr::dungeonEndDelayCD, 20, 1,
                                        ListOf(New<DungeonAccountData>(kFort, 1, "", 77)));
  Receive(ProtocolOut::CMD_MYSTERY_CHOSEBOX_END);
  EXPECT_FALSE(View<GodHideLandEndView>());
  EXPECT_EQ(settled.Take<Ptr<DungeonAccountData>>().at(0)->time, 77);
}

TEST_F(SideDungeons, TheNextDragonGateIsTheOneThatNotAllHaveCleared) {
  // The gate to enter follows the lowest one cleared in the team: 4202 and 4201 give 4202, twice
  // 4202 gives 4203, and a member with none sends the team back to 4201.
  const struct { int mine, others, next; } cases[] = {{4202, 4201, 4202}, {4202, 4202, 4203}, {4202, 0, 4201}};
  for (const auto& [mine, others, next] : cases) {
    Receive(ProtocolOut::CMD_DRAGON_GETTEAMPROGRESS, std::uint8_t{2}, kMe, Varint{mine}, Varint{1}, kYi, Varint{others},
            Varint{2});
    DragonProxy::Instance()->RequestDragonSelectOne(3);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRAGON_SELECTONE, next, std::uint8_t{3}));
  }
  // Alert 6 puts the name before its text, alert 1 does without it, and the unknown 9 must give no
  // tip.
  Receive(ProtocolOut::CMD_DRAGON_ALERT, std::uint8_t{6}, "乙");
  Receive(ProtocolOut::CMD_DRAGON_ALERT, std::uint8_t{1}, "丙");
  Receive(ProtocolOut::CMD_DRAGON_ALERT, std::uint8_t{9}, "丁");
  EXPECT_EQ(Tips(), "乙" + TextOf(22500018) + "\n" + TextOf(22500021));

  InOneFrame([] {
    // 101 entries with ids 0 to 100 arrive in one frame. The front being 1 shows that the oldest
    // was dropped to keep a hundred.
    for (int i = 0; i < 101; ++i) Receive(ProtocolOut::CMD_DRAGON_BOSSHPINFO, Varint{i}, Short{50});
  });
  EXPECT_EQ(DragonProxy::Instance()->dragonBossHpInfoVOList.front().monsterId, 1);
}

TEST_F(SideDungeons, TheSchoolsChallengesAreRead) {
  const auto pass = [](int time, std::int64_t holder) {
    return Bytes(Varint{4102}, Varint{time}, holder, Varint{3}, "乙");
  };
  // The total counts 30 + 45 + 0 = 75, but just the first pass has both a time and a holder, so
  // the current pass is 1. The short before the last pass does not count passes: it is -1 here and
  // one pass still follows.
  Receive(ProtocolOut::CMD_MENPAI_RAID_INFO, Short{3}, pass(30, kYi), pass(45, 0), pass(0, kBing), Short{-1},
          pass(12, kMe));
  const auto school = SchoolChallengeProxy::Instance();
  EXPECT_EQ(school->m_schoolFirstChallengeVO.m_totalTime(), 75);
  EXPECT_EQ(school->m_schoolFirstChallengeVO.m_currentPass(), 1);
  EXPECT_EQ(school->m_schoolProfessionChallengeVO.m_totalTime(), 12);
}

TEST_F(SideDungeons, TheDefencePanelCountsDownToTheLastWave) {
  const auto panel = SceneNode::Copy(ResourcesMgr::Load<SceneNode>(DefendFBView::kTemplate), {})->Get<DefendFBView>();
  // This is the last wave, 5 of 5. After 1.5 of the 62 seconds the clock shows 01:01, and once
  // they are over a closing text takes its place.
  panel->UpdateUI({.NpcBlood = 80, .wave = 5, .groups = 5, .monsterCount = 7, .nextTime = 62});
  Run(1.5f);
  EXPECT_EQ(panel->Text_Boss->GetText() + " " + panel->Text_Time->GetText(), "80% 01:01");
  Run(61);
  EXPECT_EQ(panel->Text_Finish->GetText(), TextOf(21801479));
  EXPECT_FALSE(panel->Text_Time->Node().ActiveInScene());
}

TEST_F(SideDungeons, WithoutVisitsLeftTheCaptainIsAskedBeforeTheTeamIsCalled) {
  GiveTeam({.members = {me, yi}});
  Notify(N::UI_DREAMLAND_OPEN, 1);
  Points(5103, 0);
  Press(Level(0)->btnChallenge);
  // The call would draw in the whole team, so it waits until the captain has confirmed going
  // without a visit.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY));
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, kTeam, 4111));
  EXPECT_TRUE(Until([] { return !View<DreamlandView>(); }, 1));
}

TEST_F(SideDungeons, VisitsThatAreKnownLeadIntoADreamlandAtOnce) {
  // The visits arrive before the window is opened; it must use them and not wait for another
  // answer.
  Points(5103, 2);
  Notify(N::UI_DREAMLAND_OPEN, 1);
  Press(Level(0)->btnChallenge);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 4111));
}

TEST_F(SideDungeons, MoreVisitsComeFromATicketOrItsSources) {
  constexpr int kTicket = 104079;
  Heard sources(N::SHOW_GET_WAY_VIEW), bag(N::PARCEL_TAB_OPEN);
  Notify(N::UI_DREAMLAND_OPEN, 1);
  Press(View<DreamlandView>()->btnAddPoint);
  EXPECT_EQ(sources.Take<List<int>>().at(0).at(0), kTicket);
  Notify(N::HIDE_GET_WAY_VIEW);
  // Without a ticket the button showed where to get one; with a ticket in the bag it opens the bag
  // at that item.
  GiveItem(kTicket);
  Press(View<DreamlandView>()->btnAddPoint);
  EXPECT_EQ(bag.Take<Ptr<ItemVO>>().at(0)->itemId, kTicket);
}

TEST_F(SideDungeons, TheDragonGateAnswersAnEntryAndTellsItsRecords) {
  Heard asks(N::DRAGON_CAN_SHOW_MANY_PLAYER_CONFIRM_UI), cleared(N::DRAGON_OPEN_RESULT_UI);
  // Result 1 asks the player to come along, 2 opens the result window, and the unknown 99 gives a
  // tip. Gate ids 4201, 4202 and 4299 show which result led where.
  for (const std::uint8_t result : {1, 2, 99})
    Receive(ProtocolOut::CMD_DRAGON_ENTERGATE, result, Varint{4200 + result});
  EXPECT_EQ(asks.Take<int>(), std::vector{4201});
  EXPECT_EQ(cleared.Times(), 1);
  EXPECT_EQ(Tips(), TextOf(22500013));

  Receive(ProtocolOut::CMD_DRAGON_SELECTONE, kYi, Varint{4202}, std::uint8_t{3});
  Receive(ProtocolOut::CMD_DRAGON_GETLAST, Varint{88}, Varint{2}, Varint{4201}, Varint{4203});
  const auto& card = DragonProxy::Instance()->dragonSelectOneVO.value();
  const auto& last = DragonProxy::Instance()->dragonGetLastVO.value();
  EXPECT_EQ(std::tuple(card.roleId, card.raidId, card.index), std::tuple(kYi, 4202, 3));
  EXPECT_EQ(std::tuple(last.sceneId, last.count, last.todayMaxId, last.monthMaxId), std::tuple(88, 2, 4201, 4203));
}

TEST_F(SideDungeons, TheNextDragonGateIsEnteredAndItsCardsArePicked) {
  Notify(N::DRAGON_OPEN_INFO_UI);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRAGON_GETLAST) && WasSent(ProtocolIn::CMD_DRAGON_GETTEAMPROGRESS));
  Receive(ProtocolOut::CMD_DRAGON_GETTEAMPROGRESS, std::uint8_t{1}, kMe, Varint{4201}, Varint{1});
  const auto window = View<BattleBoardView>();
  const auto rows = window->Node().AllBelow<BattleBoardRow>();
  EXPECT_FALSE(rows.at(0)->btnDeed->Node().Active());
  Press(rows.at(1)->btnDeed);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRAGON_ENTERGATE, 4202));
  // This answers the player's own entry, so there is nobody to ask, and no box may open.
  Receive(ProtocolOut::CMD_DRAGON_ENTERGATE, std::uint8_t{1}, Varint{4202});
  EXPECT_FALSE(View<MessageBoxView>());

  Press(rows.at(1)->btnDeed);
  // The refusal ends the pending entry. The next 1, under a foreign captain, is therefore a call
  // and brings up the box.
  Receive(ProtocolOut::CMD_DRAGON_ENTERGATE, std::uint8_t{99}, Varint{4202});
  GiveTeam({.captain = 8, .members = {{}, {.id = 8, .name = "乙"}}});
  Receive(ProtocolOut::CMD_DRAGON_ENTERGATE, std::uint8_t{1}, Varint{4202});
  Run(0.5f);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRAGON_ENTERGATE, 4202));

  Notify(N::DRAGON_OPEN_RESULT_UI);
  Press(window->deeds.at(2));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRAGON_SELECTONE, 4202, std::uint8_t{1}));
  Receive(ProtocolOut::CMD_DRAGON_SELECTONE, kMe, Varint{4202}, std::uint8_t{1});
  EXPECT_FALSE(window->deeds.at(0)->Node().Active());
  Receive(ProtocolOut::CMD_DRAGON_DROPINFO, kMe, "金创药×3");
  // The rows are collected again because the board now lists picks instead of gates. The ASSERT
  // guards the access to the first one.
  const auto picks = window->Node().AllBelow<BattleBoardRow>();
  ASSERT_EQ(picks.size(), 1u);
  EXPECT_EQ(picks.at(0)->cells.at(1)->GetText(), "金创药×3");
  Notify(N::DRAGON_CLOSE_RESULT_UI);
  EXPECT_FALSE(View<BattleBoardView>());
}

TEST_F(SideDungeons, ACallBehindADragonGateEndsAsTheCaptainComesOut) {
  GiveTeam({.captain = 8, .members = {{}, {.id = 8, .name = "乙"}}});
  Receive(ProtocolOut::CMD_DRAGON_ENTERGATE, std::uint8_t{1}, Varint{4202});
  // The captain being outside is no reason to end the call before the gate was entered. After
  // 204102, behind the gate, the same outside scene closes the box.
  for (const auto& [scene, calls] : {std::pair(201001, true), {204102, true}, {201001, false}}) {
    Receive(ProtocolOut::CMD_ORGANIZE_ROLE_ENTERSCENE, std::int64_t{8}, Varint{scene});
    Run(0.5f);
    EXPECT_EQ(bool(View<MessageBoxView>()), calls) << scene;
  }
}

TEST_F(SideDungeons, TheSchoolsPassesShowWhoHoldsThem) {
  const auto pass = [](int time, std::int64_t holder) {
    return Bytes(Varint{4102}, Varint{time}, holder, Varint{3}, "乙");
  };
  Notify(N::UI_ACTIVITY_SCHOOL_CHALLENGE_OPEN);
  // The first pass has a holder and 65 seconds, shown as 01:05. The second has neither and shows a
  // fixed text in place of a name.
  Receive(ProtocolOut::CMD_MENPAI_RAID_INFO, Short{1}, pass(65, kYi), Short{0}, pass(0, 0));
  const auto rows = View<BattleBoardView>()->Node().AllBelow<BattleBoardRow>();
  EXPECT_EQ((Texts{rows.at(0)->cells.at(2)->GetText(), rows.at(0)->cells.at(4)->GetText(),
                   rows.at(1)->cells.at(2)->GetText()}),
            (Texts{"乙", "01:05", TextOf(70002762)}));
}

}  // namespace G::dungeontest
