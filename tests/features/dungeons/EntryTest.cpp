/*
 * Checks the way into a dungeon, from the scroll that describes it, through the team's ready
 * check, to the request that goes to the server. Notes and button presses stand for the player,
 * Receive stands for the server, and WasSent or SentCommand read what the client sent.
 * DungeonEntry starts from the scroll, ReadyCheck from the server's call to the team. Both lean on
 * the dungeon id that MainDungeonProxy remembers, and several cases make sure that looking at
 * another dungeon does not disturb it.
 */
#include "config/records/DungeonPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/canvas/FadeGroup.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/entry/MainDungeonPanelEnterChallengeMediator.h"
#include "features/dungeons/entry/MainDungeonPanelEnterReadyView.h"
#include "features/dungeons/entry/MainDungeonPanelEnterView.h"
#include "features/quests/QuestNotes.h"
#include "features/role/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/teams/platform/TeamPlatPanel.h"
#include "net/ReconnectProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/GiveTables.h"
#include "tests/features/dungeons/DungeonTest.h"
#include "ui/UIManager.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G::dungeontest {

class DungeonEntry : public DungeonTest {
 protected:
  using Entry = MainDungeonPanelEnterView;

  // Returns whatever scroll stands after the note, so an empty Ref means that the opening was
  // refused, as it is within ten seconds of an entry.
  static Ref<Entry> Open(int dungeon, int quest = 0) {
    Notify(N::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE, New<DungeonInfoVO>(dungeon, 0, quest));
    return View<Entry>();
  }
  // This scroll waits for the server: the note only sends the question, and the reply decides.
  // State 1 opens the scroll with 8800 as its experience, while 2, 3 and 4 leave the Ref empty.
  static Ref<Entry> AskTheStars(int state) {
    static const NewMonsterPo npc{.fuBenID = kStars};
    Notify(N::SEND_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP, Row<NewMonsterPo>(&npc));
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_TIANGANG_OPEN, kStars));
    Receive(ProtocolOut::CMD_TIANGANG_OPEN, static_cast<std::uint8_t>(state), 8800, Varint{3});
    return View<Entry>();
  }
};

TEST_F(DungeonEntry, TheScrollDescribesTheDungeonAndUnrolls) {
  Heard guide(N::START_DO_NOVICE);
  // The row is changed before the scroll opens, because the scroll reads it while it is being
  // filled; with 1 the group mark is expected to show.
  EditRow<DungeonPo>(kFort).recomGroup = 1;
  const auto entry = Open(kFort);
  EXPECT_EQ(entry->Text_Name->GetText(), "黑风寨");
  EXPECT_EQ(entry->s1_Text_Desc->GetText(), "山贼盘踞黑风寨已久。\n攻入寨中，擒下寨主。");
  EXPECT_EQ(entry->Text_Fight->GetText(), "3000");
  EXPECT_EQ(entry->alert->GetText(), "通关可得元宝");
  EXPECT_TRUE(entry->m_GoRecomGroup->Active() && entry->Button_Team->Node().Active());
  EXPECT_FALSE(entry->UI_Style_2->Active());
  // Half a second is enough for the scroll to fade in fully and for the guide to be told, once,
  // with 261.
  Run(0.5f);
  EXPECT_EQ(entry->groupFade->alpha, 1);
  EXPECT_EQ(guide.Take<int>(), std::vector{261});
  Press(entry->Button_Close);
  EXPECT_FALSE(entry);
  EXPECT_FALSE(Open(999));
}

// Coming back to the same scene after a broken connection keeps the scroll, while arriving in a
// different scene takes it down.
TEST_F(DungeonEntry, ItOutlastsALostLineButNoJourney) {
  EnterScene();
  const auto entry = Open(kFort);
  ASSERT_TRUE(ReturnToScene());
  EXPECT_TRUE(entry);
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(entry);
}

TEST_F(DungeonEntry, TheStarsAreNotAskedFromInsideAnotherDungeon) {
  static const NewMonsterPo npc{.fuBenID = kStars};
  Enter(kFort);
  // Drops what was sent on the way in, so that the check below sees the effect of the note alone.
  ForgetSent();
  Notify(N::SEND_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP, Row<NewMonsterPo>(&npc));
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_TIANGANG_OPEN, kStars));
  EXPECT_EQ(MainDungeonProxy::Instance()->GetDungeonID(), kFort);
}

TEST_F(DungeonEntry, ADungeonForOneIsEnteredAtOnceAndNotAgainForTenSeconds) {
  Heard handedOver(N::ON_START_ENTER_DUNGEON);
  const auto entry = Open(kSolo, 5500010);
  // Without a team button beside it, the challenge button moves to the middle, x = 0.
  EXPECT_FALSE(entry->Button_Team->Node().Active() || entry->gb_fightInfo->Active() || entry->m_GoTongGuan->Active());
  EXPECT_EQ(entry->Button_Challenge->Node().Transform().LocalPosition().x, 0);
  Press(entry->Button_Challenge);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, kSolo));
  // The quest that opened the scroll travels on with the entry, so whoever takes over still knows
  // it.
  EXPECT_EQ(handedOver.Take<Ptr<DungeonInfoVO>>().at(0)->taskID, 5500010);
  // The entry starts a hold of ten seconds. Until it ends no other scroll opens, and the
  // remembered id stays that of the dungeon being entered.
  EXPECT_FALSE(Open(kFort));
  EXPECT_EQ(MainDungeonProxy::Instance()->GetDungeonID(), kSolo);
  Run(10.2f);
  EXPECT_TRUE(Open(kFort));
}

// Both answers close the matter in one press: cancelling also takes the scroll away and sends
// nothing, agreeing enters the team dungeon alone.
TEST_F(DungeonEntry, ALonePlayerIsAskedBeforeADungeonForTeams) {
  Press(Open(kFort)->Button_Challenge);
  Press(View<MessageBoxView>()->btnCancle);
  EXPECT_FALSE(View<Entry>());
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
  Press(Open(kFort)->Button_Challenge);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, kFort));
}

TEST_F(DungeonEntry, TheTeamButtonLeadsToTheSearchForATeam) {
  Press(Open(kFort)->Button_Team);
  EXPECT_FALSE(View<Entry>() || SentCommand(ProtocolIn::CMD_ENTER_RAID));
  EXPECT_TRUE(View<TeamPlatPanel>());
}

// A captain's challenge asks for the whole team, with the team's id and the dungeon's. Once two
// members are reported as watching a fight, the same request is stopped and gives one tip line for
// each of them.
TEST_F(DungeonEntry, TheCaptainCallsTheTeamUnlessSomeoneWatchesAFight) {
  GiveTeam({.members = {me, yi, bing}});
  Press(Open(kFort)->Button_Challenge);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, kTeam, kFort));
  EXPECT_FALSE(View<Entry>());
  for (const auto member : {kYi, kBing}) Receive(ProtocolOut::CMD_ORGANIZE_GUANZHAN, std::uint8_t{1}, member);
  // Tips hands over the tips gathered so far and empties the list, so this call clears the ground
  // for the next reading.
  Tips();
  // The scroll closed with the first request, so the second one is made by the note directly.
  Notify(N::UI_MAIN_DUNGEON_REQUEST_ENTER_READY_CAPTAIN);
  EXPECT_EQ(Tips(), Format(TextOf(21800432), "乙") + "\n" + Format(TextOf(21800432), "丙"));
  // WasSent above has already taken the first request off the record; a hit here could only be a
  // second one.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY));
}

// The level asked for is 20. In the first team the player and 丙 stand at the default of 11 and are
// named one by one, while 乙 with 25 passes; in the second team the player has exactly 20, which is
// enough.
TEST_F(DungeonEntry, TheStarsWantACaptainWhoseWholeTeamHasTheLevel) {
  const auto entry = AskTheStars(1);
  EXPECT_EQ((Texts{entry->s2_Text_Level_Value->GetText(), entry->s2_Text_Exp_Value->GetText()}), (Texts{"20", "8800"}));
  EXPECT_FALSE(entry->UI_Style_1->Active());
  const auto challenge = [&] {
    Tips();
    Press(entry->Button_Challenge);
    return Tips();
  };
  // Without a team the challenge fails on the missing captaincy before levels matter.
  EXPECT_EQ(challenge(), TextOf(21801004));
  GiveTeam({.members = {me, yi, bing}});
  EXPECT_EQ(challenge(), "云中鹤" + TextOf(21801006) + "\n丙" + TextOf(21801006) + "\n" + TextOf(21801005));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY));
  GiveTeam({.members = {{.level = 20}, yi}});
  EXPECT_EQ(challenge(), "");
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, kTeam, kStars));
}

TEST_F(DungeonEntry, TheStarsCanAlsoBeWatched) {
  const auto entry = AskTheStars(1);
  // Changes the scroll that is already open: the same view trades its challenge and team buttons
  // for the one that watches.
  entry->SetTianGangDiShaUIType(Entry::TianGanDiShaType::LookBattle);
  EXPECT_FALSE(entry->Button_Challenge->Node().Active() || entry->Button_Team->Node().Active());
  Tips();
  Press(entry->Button_LookBattle);
  EXPECT_EQ(Tips(), TextOf(21800999));
}

// The arguments are the note, its body and the delay in seconds. Nothing may come at 1.9 seconds,
// and by 4.9 exactly one note has; the timer object must be gone as well, or each delayed note
// would leave one in the scene.
TEST_F(DungeonEntry, ADelayedNotificationComesOnceAndLeavesNothingBehind) {
  Heard heard("LATER");
  MainDungeonUtil::DelaySendNotification("LATER", 7, 2);
  Run(1.9f);
  EXPECT_EQ(heard.Times(), 0);
  Run(3);
  EXPECT_EQ(heard.Take<int>(), std::vector{7});
  EXPECT_FALSE(World::FindOne<MainDungeonTimer>());
}

TEST_F(DungeonEntry, KnowsTheTeamByRoleAndTheStrengthThatANewcomerIsLent) {
  GiveTeam({.members = {me, yi, bing}});
  EXPECT_EQ(MainDungeonProxy::GetTeamMemberInfoByRoleID(kYi)->Name, "乙");
  EXPECT_EQ(MainDungeonProxy::GetTeamClanByRoleID(kYi), yi.clan);
  // A role outside the team has no clan to give and yields -1.
  EXPECT_EQ(MainDungeonProxy::GetTeamClanByRoleID(1), -1);
  // One parameter holds both numbers, parted by a bar: "30|12000" gives level 30 and strength
  // 12000.
  GiveTable<SystemParamPo>(R"([365, "", "30|12000"])");
  EXPECT_EQ(std::pair(MainDungeonProxy::getNewBieFakeLv(), MainDungeonProxy::getNewBieFakePower()),
            std::pair(30, 12000));
}

TEST_F(DungeonEntry, AMemberCannotChallenge) {
  GiveTeam({.captain = kYi, .members = {yi, me}});
  for (const int dungeon : {kFort, kSolo}) {
    Tips();
    Press(Open(dungeon)->Button_Challenge);
    EXPECT_EQ(Tips(), TextOf(21801003));
    EXPECT_TRUE(View<Entry>());
    // Waits as long as the hold after an entry lasts, so that a hold could not keep the second
    // scroll from opening.
    Run(10.2f);
  }
}

// The open view is used again rather than replaced, so a change made for one dungeon has to be
// undone for the next. Going to kSolo hides the team button and centres the other at x = 0; going
// back to kFort must restore both.
TEST_F(DungeonEntry, AnOpenScrollIsFilledForAnotherDungeon) {
  const auto entry = Open(kFort);
  const auto place = [&] { return entry->Button_Challenge->Node().Transform().LocalPosition().x; };
  const float besideTeam = place();
  for (const bool forOne : {true, false}) {
    EXPECT_EQ(Open(forOne ? kSolo : kFort), entry);
    EXPECT_EQ(std::pair(entry->Button_Team->Node().Active(), place()),
              forOne ? std::pair(false, 0.0f) : std::pair(true, besideTeam));
  }
}

TEST_F(DungeonEntry, TheStarsRefuseWithATip) {
  // The tips do not follow the order of the states: 3 belongs to 21800128 and 4 to 21800127.
  for (const auto& [state, tip] : {std::pair{2, 21800126}, {4, 21800127}, {3, 21800128}}) {
    EXPECT_FALSE(AskTheStars(state));
    EXPECT_EQ(Tips(), TextOf(tip));
  }
  const std::pair<std::uint8_t, std::string> codes[] = {
      {2, TextOf(21800168)}, {3, "甲" + TextOf(21800169) + "\n乙" + TextOf(21800169)}, {4, ""}, {5, TextOf(21800170)}};
  for (const auto& [code, tips] : codes) {
    // Each code arrives with the same two names, but only code 3 uses them, splitting at the comma
    // into one line per name. Code 4 is silent.
    Receive(ProtocolOut::CMD_TIANGANG_STATE, code, "甲,乙");
    EXPECT_EQ(Tips(), tips);
  }
}

TEST_F(DungeonEntry, InsideADungeonNothingTakesThePlaceOfItsId) {
  Enter(kSolo);
  // A team call that arrives inside a dungeon brings up no ready panel, though the query for
  // points still goes out.
  Receive(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, kYi, Varint{kDreamland});
  EXPECT_FALSE(View<MainDungeonPanelEnterReadyView>());
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_POINT_QUERY, 5103));
  Tips();
  // The scroll for another dungeon may be looked at from inside; it is the challenge that is
  // refused, and the id of the running dungeon survives both steps.
  Press(Open(kFort)->Button_Challenge);
  EXPECT_EQ(Tips(), TextOf(21801000));
  EXPECT_EQ(MainDungeonProxy::Instance()->GetDungeonID(), kSolo);
}

TEST_F(DungeonEntry, TheChallengePanelEntersAloneOrGoesAfterThirtySeconds) {
  using Panel = MainDungeonPanelEnterChallengeView;
  Open(kFort);
  Notify(N::UI_MAIN_DUNGEON_PANEL_CHALLENGE_CREATE);
  EXPECT_EQ(View<Panel>()->Text_time->GetText(), "30");
  Run(31.5f);
  EXPECT_FALSE(View<Panel>());
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
  // This note carries no dungeon. The id comes from the scroll opened at the start and must still
  // be there after the first panel has run out.
  Notify(N::UI_MAIN_DUNGEON_PANEL_CHALLENGE_CREATE);
  Press(View<Panel>()->Button_Single);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, kFort));
}

class ReadyCheck : public DungeonTest {
 protected:
  using Panel = MainDungeonPanelEnterReadyView;

  static Ref<Panel> Called(int dungeon) {
    Receive(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, kYi, Varint{dungeon});
    return View<Panel>();
  }
  // Name and level of each, with "+" for those who are ready.
  static Texts Members() {
    // Reading the rows also checks each one: the ready mark and the waiting circle must not show
    // together or both be missing.
    Texts members;
    for (const auto& item : View<Panel>()->Node().AllBelow<MainDungeonItemReadyView>()) {
      EXPECT_NE(item->Ready->Active(), item->Circle->Active());
      members.push_back(item->Text_Name->GetText() + item->Text_Level->GetText() + (item->Ready->Active() ? "+" : ""));
    }
    return members;
  }
};

// Follows one answer from start to end. The captain counts as ready from the beginning, a member
// has no close button, and both answer buttons go after the press. Until the server confirms the
// answer, a reconnect sends it again; after the confirmation it must stay quiet. The report of the
// dungeon closes the panel.
TEST_F(ReadyCheck, AMemberAnswersAndThePanelGoesWhenTheDungeonBegins) {
  GiveTeam({.captain = kYi, .members = {yi, me, bing}});
  const auto panel = Called(kFort);
  EXPECT_TRUE(panel->Text_Title->Node().ActiveInScene());
  EXPECT_EQ(panel->Text_Title->GetText(), "黑风寨");
  EXPECT_EQ(panel->Text_Tip->GetText(), TextOf(22000017));
  EXPECT_EQ(Members(), (Texts{"乙25+", "云中鹤11", "丙11"}));
  EXPECT_FALSE(panel->Button_Close->Node().Active());
  Press(panel->Button_Ready);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, kTeam, kFort));
  EXPECT_FALSE(panel->Button_Ready->Node().Active() || panel->Button_CloseReady->Node().Active());
  ReconnectProxy::Renew().Raise();  // the answer went down with the line
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, kTeam, kFort));
  Receive(ProtocolOut::CMD_TREAM_ENTER_RAID_READY, kMe, Varint{kFort});
  EXPECT_EQ(Members(), (Texts{"乙25+", "云中鹤11+", "丙11"}));
  ReconnectProxy::Renew().Raise();
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TREAM_ENTER_RAID_READY));
  Report(kFort);
  EXPECT_FALSE(panel);
}

TEST_F(ReadyCheck, AnAnswerGoesToTheDungeonThatWasCalledWhateverElseIsLookedAt) {
  GiveTeam({.captain = kYi, .members = {yi, me, bing}});
  for (const bool agrees : {true, false}) {
    const auto panel = Called(kFort);
    // Opening this scroll turns the player's attention to kSolo, but the answer has to name kFort,
    // the dungeon the team was called to.
    Notify(N::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE, New<DungeonInfoVO>(kSolo));
    Press(View<MainDungeonPanelEnterView>()->Button_Close);
    Press(agrees ? panel->Button_Ready : panel->Button_CloseReady);
    // Agreeing sends 20104 and declining 20105, with the same contents.
    EXPECT_TRUE(WasSent(agrees ? 20104 : 20105, kTeam, kFort));
  }
}

TEST_F(ReadyCheck, WhoAnswersBeforeThePanelHasComeIsReadyInIt) {
  GiveTeam({.captain = kYi, .members = {yi, me, bing}});
  Receive(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, kYi, Varint{kFort});
  // The panel is not fetched between the two messages, so this answer can arrive before its rows
  // exist and has to be kept for them.
  Receive(ProtocolOut::CMD_TREAM_ENTER_RAID_READY, bing.id, Varint{kFort});
  EXPECT_TRUE(View<Panel>());
  EXPECT_EQ(Members(), (Texts{"乙25+", "云中鹤11", "丙11+"}));
}

TEST_F(ReadyCheck, EitherSideCallsItOff) {
  // With no captain named the player leads the team, which is why the close button can be pressed
  // here.
  GiveTeam({.members = {me, yi}});
  Press(Called(kFort)->Button_Close);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TEAM_ENTER_CANCEL, kTeam, kFort));
  EXPECT_FALSE(View<Panel>());
  Called(kFort);
  Tips();
  Receive(ProtocolOut::CMD_TEAM_ENTER_CANCEL, kYi, Varint{kFort});
  EXPECT_FALSE(View<Panel>());
  EXPECT_EQ(Tips(), TextOf(21800129));
}

// A call during a running one must replace it: after 20 seconds the count is back at 30, and there
// are two rows, not four. Running out gives a tip and closes the panel, but sends no cancellation.
TEST_F(ReadyCheck, ASecondCallStartsOverAndTimesOutWithoutARequest) {
  GiveTeam({.members = {me, yi}});
  Called(kFort);
  Run(20);
  const auto panel = Called(kDreamland);
  EXPECT_EQ(Members().size(), 2);
  EXPECT_EQ(panel->Text_Time_Captain->GetText(), "30");
  EXPECT_EQ(panel->Text_Tip->GetText(), TextOf(22000016));
  // The hint depends on the points, which arrive after the panel is up, so the text has to change
  // in place.
  Notify(N::ResponseDreamlandPoint, 1);
  EXPECT_EQ(panel->Text_Tip->GetText(), TextOf(22000015));
  Run(29);
  EXPECT_TRUE(panel);
  Tips();
  EXPECT_TRUE(Until([&] { return !panel; }, 2));
  EXPECT_EQ(Tips(), TextOf(21801008));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TEAM_ENTER_CANCEL));
}

TEST_F(ReadyCheck, AnAnswerAfterThePanelWasSweptAwayIsHarmless) {
  GiveTeam({.members = {me, yi}});
  Called(kFort);
  // Takes the panel away without its own closing steps; the late answer then has no rows to mark
  // and must not bring the panel back.
  UIManager::CleanAllUIExcept();
  Settle();
  Receive(ProtocolOut::CMD_TREAM_ENTER_RAID_READY, kYi, Varint{kFort});
  EXPECT_FALSE(View<Panel>());
}

TEST_F(ReadyCheck, TheRehearsalPutsThePlayerAmongRobotsAndThenAsksForTheArena) {
  const std::string first = TextOf(10950013) + "10+", second = TextOf(10950014) + "10+";
  // The parameter lists robots parted by bars, and an empty place stands for the player. "1||2|99"
  // therefore gives robot 1, the player at level 12, then robot 2, while 99 adds no row. "1|2" has
  // no empty place, so the player is not shown.
  const std::pair<const char*, Texts> cases[] = {{"1|2", {first, second}}, {"1||2|99", {first, "云中鹤12+", second}}};
  for (const auto& [robots, members] : cases) {
    GiveTable<SystemParamPo>(Format(R"([175, "", "{0}"])", robots));
    Notify(N::UI_MAIN_DUNGEON_JIA_READY_UI);
    EXPECT_EQ(Members(), members);
    Notify(N::UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY);
    // Closing the panel does not ask for the arena at once; the request follows within about five
    // seconds.
    EXPECT_FALSE(SentCommand(ProtocolIn::CMD_RAID_FAKE));
    Run(5.2f);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_RAID_FAKE));
  }
}

}  // namespace G::dungeontest
