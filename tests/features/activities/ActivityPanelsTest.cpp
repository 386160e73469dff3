/*
 * Plays scenes, server packets, notes and button presses at the small activity view and checks
 * which of its parts show and what they say. A test puts the player into a scene or dungeon, sends
 * the packet that fills a panel, and often leaves again to see the panel go. Where a panel counts
 * or ticks, the game's time is run forward before it is read again.
 */
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "features/activities/inside/MiniActivityView.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/widgets/BossRevivalTip.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/widgets/DragonTowerInfo.h"
#include "features/dungeons/widgets/ExpTrialInfo.h"
#include "features/dungeons/widgets/NineTowersInfo.h"
#include "features/games/GameNotes.h"
#include "features/games/ImperialExaminationProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/sidedungeons/widgets/DefendFBView.h"
#include "features/teams/OwnNotes.h"
#include "net/messages/Bosses.h"
#include "net/messages/Dungeons.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveTeam.h"
#include "tests/hud/entries/EntriesTest.h"
#include "world/WorldNotes.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

namespace G::entriestest {

class ActivityPanels : public EntriesTest {
 protected:
  static constexpr int kArena = 205006, kTowerScene = 204011, kTrialScene = 204281;

  // The scene comes first and the raid packet names the dungeon within it: 4311 and 4341 share one
  // scene but show different panels.
  static void EnterDungeon(int scene, int dungeon) {
    EnterScene({.id = scene});
    Receive(ProtocolOut::CMD_RAID_INFO, Varint{dungeon}, Varint{90'000}, Varint{1});
  }
  static bool Shown(const Ref<Component>& part) { return part->Node().ActiveInScene(); }
  // The texts that show.
  static std::string Read(std::initializer_list<Ref<Text>> labels) {
    std::vector<std::string> texts;
    // A hidden label is left out without a gap, so an expected string also tells which labels are
    // hidden.
    for (const auto& label : labels) {
      if (Shown(label)) texts.push_back(label->GetText());
    }
    return text::Join(texts, " ");
  }

  const Ref<MiniActivityView> view = View<MiniActivityView>();
};

TEST_F(ActivityPanels, TheTrialSellsInspiresUntilNoneIsLeft) {
  const auto report = [](int bought) {
    Receive(
        msg::S2CExpShilianCurInfo{.curFloor = 2, .curExpireNum = bought, .maxExpireNum = 4, .clientReceiveStatus = 3});
  };
  // With 1 of 4 bought this reads 8000, 3/4 and 5%: what is left is 4 - 1, and each purchase adds
  // 5%.
  const auto button = [&] { return Read({view->txtInspirePrice, view->txtInspiresLeft, view->txtInspireBonus}); };
  report(0);
  EXPECT_FALSE(Shown(view->expTrialInfo));
  EnterDungeon(kTrialScene, 4282);
  report(1);
  EXPECT_EQ(Read({view->expTrialInfo->TxtLevel}), "第2层");
  EXPECT_EQ(button(), "8000 3/4 5%");

  for (const auto& answer : {view->btnCancelInspire, view->btnCloseInspire, view->btnConfirmInspire}) {
    ForgetSent();
    Press(view->btnInspire);
    Press(answer);
    EXPECT_EQ(view->panelInspire->Active(), answer == view->btnConfirmInspire);
  }
  EXPECT_EQ(Sent<msg::C2SExpShilianCurInfo>()->clientReceiveStatus, 3);
  // The first lookup took the message, so an empty second one proves that a single request went
  // out.
  EXPECT_FALSE(Sent<msg::C2SExpShilianCurInfo>());
  // The count is still 1, so this packet is not the answer to the purchase and must not allow the
  // next one.
  report(1);  // as after each kill
  Press(view->btnConfirmInspire);
  EXPECT_FALSE(Sent<msg::C2SExpShilianCurInfo>()) << "the next one costs more than the panel says yet";

  report(3);
  EXPECT_EQ(Read({view->txtInspireCount, view->txtTotalPercentInspire}), "20 15%");
  Press(view->btnConfirmInspire);
  // At 4 of 4 the panel can no longer be opened, the price and the remainder vanish, and the bonus
  // of 4 x 5% stays.
  report(4);
  Press(view->btnInspire);
  EXPECT_FALSE(view->panelInspire->Active());
  EXPECT_EQ(button(), "20%");

  for (const bool shown : {false, true}) {
    ToggleCorner();
    EXPECT_EQ(Shown(view->btnInspire), shown);
  }
  EnterScene();
  EXPECT_FALSE(Shown(view->expTrialInfo));
}

TEST_F(ActivityPanels, TheTowersShowTheirsWhileThePlayerIsInside) {
  const auto towers = view->nineTowersInfo;
  EnterDungeon(kTowerScene, 4311);
  Receive(msg::S2CJoinNineTower{.layer = 2});
  Receive(msg::S2CNineTowerScore{.score = 7});
  EXPECT_EQ(Read({towers->txtLayer, towers->txtScore}), "第2层 7/20");
  EXPECT_TRUE(Shown(towers->btnQuit));
  ToggleCorner();
  EXPECT_FALSE(Shown(towers->btnQuit));
  Receive(msg::S2CNineTowerResult{.type = 1, .layer = 2});
  EXPECT_TRUE(towers->goResult->ActiveInScene());
  EnterScene();
  EXPECT_FALSE(Shown(towers));

  EnterDungeon(kTowerScene, 4341);
  Run(0.2f);
  EXPECT_EQ(Read({view->dragonTowerInfo->txtLayer}), TextOf(12720201));
  EnterScene();
  EXPECT_FALSE(Shown(view->dragonTowerInfo));
}

TEST_F(ActivityPanels, DefencesShowTheirWavesUntilTheyEnd) {
  const auto guard = view->DefendFBView;
  const auto inField = [] {
    Receive(ProtocolOut::CMD_RAID_GUARD_NEW_INFO, Varint{50}, Varint{2}, Varint{6}, Varint{9});
  };
  EnterDungeon(TestScene::kDungeon, 4141);
  Receive(ProtocolOut::CMD_RAID_GUARD_INFO, Varint{80}, Varint{2}, Varint{5}, Varint{7}, Varint{30});
  // Inside the dungeon the prompt stays hidden despite this packet. After leaving, the same packet
  // shows it, with its last number as the enemies left and 2/6 as the wave.
  inField();
  EXPECT_EQ(Read({guard->Text_Boss, guard->Text_Wave, view->defendFBNewView->Text_Prompt}), "80% 2/5");

  EnterScene();
  inField();
  EXPECT_EQ(Read({guard->Text_Boss, view->defendFBNewView->Text_Prompt}), "剩余敌人：9  波次：2/6");
  Notify(N::CMD_RAID_FINISH_OUT);
  EXPECT_FALSE(Shown(view->defendFBNewView));
}

TEST_F(ActivityPanels, AnArenaCountsInTheFightAndThenShowsItsTime) {
  EnterScene({.id = kArena});
  Heard attack(N::ROLE_CONTROL_START_AUTO_ATTACK);
  std::vector<std::string> pictures;
  // Collects each picture once, in order of appearance, until the first attack note ends the wait.
  // Earlier pictures are allowed; just the last three names are fixed.
  ASSERT_TRUE(Until([&] {
    for (const auto& picture : view->Find("ShareTimeView/Content")->Children()) {
      if (picture->ActiveInScene() && std::ranges::count(pictures, picture->Name()) == 0) {
        pictures.push_back(picture->Name());
      }
    }
    return attack.Times() > 0;
  }));
  EXPECT_TRUE(text::Join(pictures, " ").ends_with("Three Two One")) << text::Join(pictures, " ");
  EXPECT_FALSE(view->shareTimerShow->Active());

  GameCDMgr::getInstance().startCDTimer(GameCDMgr::ArenaLeftTime, 75);
  EXPECT_TRUE(Until([&] { return Read({view->txtArena}) == ShowTimeUtil::convertSecToStr(70, ""); }));
  ToggleCorner();
  EXPECT_FALSE(view->tranArena->Active());
  view->Node().SetActive(false);  // the fight goes on without it
  // Clears the notes counted so far, so that the ones below come from the time when the view was
  // inactive.
  attack.Take();
  Run(10);
  EXPECT_GE(attack.Times(), 1);
}

TEST_F(ActivityPanels, AnArenaThatIsLeftBeforeItsFightBeginsNoneElsewhere) {
  EnterScene({.id = kArena});
  EnterScene();
  Heard attack(N::ROLE_CONTROL_START_AUTO_ATTACK);
  // Leaving has to cancel the arena's countdown; 8 seconds give a leftover one time to fire.
  Run(8);
  EXPECT_EQ(attack.Times(), 0);
}

TEST_F(ActivityPanels, AnInvitationThatCameInAnArenaIsRaisedAfterIt) {
  Heard invited(N::SHOW_TEAMACCEPTINVITE_VIEW);
  EnterScene({.id = kArena});
  Receive(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, std::uint8_t{2}, Varint{41}, std::int16_t{1},
          PlayerRecord({.id = 8, .name = "乙"}), Varint{6});
  EXPECT_EQ(invited.Times(), 0);
  EnterScene();
  EXPECT_EQ(invited.Times(), 1);
}

TEST_F(ActivityPanels, OnlyTheFirstDuelExplainsItselfShortlyBeforeTheBattle) {
  Heard walkthrough(N::START_DO_NOVICE);
  // Scene, seconds to the battle, and how often walkthrough 344 is expected: 4 seconds in the
  // right scene are too few, and 7 in the wrong one do not count.
  const std::array<int, 3> kCases[] = {
      {TestScene::kCity, 7, 0}, {TestScene::kFlashback, 4, 0}, {TestScene::kFlashback, 7, 1}};
  for (const auto& [scene, seconds, times] : kCases) {
    if (scene != SceneController::curScenePo->id) EnterScene({.id = scene});
    Notify(N::UI_YULACTIVITY_PANEL_BATTLE_READY_TIME, seconds);
    Run(8);
    EXPECT_EQ(std::ranges::count(walkthrough.Take<int>(), 344), times) << scene << " " << seconds;
  }
}

TEST_F(ActivityPanels, TheBossReminderComesAndGoesWithTheMainScreen) {
  GiveLevel(45);
  Receive(msg::S2CBossCD{.id = 1203, .left = 30});
  EXPECT_TRUE(Shown(view->BossRevivalTip));
  for (const bool shown : {false, true}) {
    // The loop ends with the main screen shown, so the last check proves that the note hides the
    // tip, not the screen.
    MainMediator::Instance()->view.Node()->SetActive(shown);
    EXPECT_EQ(Shown(view->BossRevivalTip), shown);
  }
  Notify(N::OPEN_BOSS_TRIAL);
  EXPECT_FALSE(Shown(view->BossRevivalTip));
}

TEST_F(ActivityPanels, ARaceShowsItsTimeUntilItIsFinished) {
  const auto report = [](int status, int runner = 0) {
    // The start is set one hour back from the current server time, hence 60:00 at first; past the
    // hour the text gains an hours field, 01:00:01.
    const Varint start{static_cast<int>(GameApp::getSreverSecond()) - 3600};
    Receive(ProtocolOut::CMD_PARKOUR_INFO, std::int16_t{1}, Varint{1}, start, Varint{0}, Varint{runner}, Varint{status},
            "", Varint{0}, Varint{1}, Varint{0}, "");
  };
  // A report alone is not enough: the activity must be opened first, and the opening asks the
  // server for a report.
  report(1);
  EXPECT_FALSE(Shown(view->btnParkour));
  ForgetSent();
  Receive(ProtocolOut::CMD_ACTIVITY_OPEN, Varint{5115});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_PARKOUR_INFO));
  report(1);
  EXPECT_EQ(Read({view->txtParkourName, view->txtParkourCond}), TextOf(13600002) + " 60:00");
  Run(2.1f);
  EXPECT_EQ(Read({view->txtParkourCond}), "01:00:01");
  report(2, 99);  // past the last runner
  EXPECT_FALSE(Shown(view->btnParkour));

  const std::int64_t now = GameApp::getServerTime();
  // With the clock at 0 the button stays hidden. It appears once the clock is set, without another
  // report, so the one received here has to be kept.
  GameApp::SetCurrentTime(0);  // as at a login in the middle of a race
  report(1);
  EXPECT_FALSE(Shown(view->btnParkour));
  GameApp::SetCurrentTime(now);
  EXPECT_TRUE(Until([&] { return Shown(view->btnParkour); }));
}

TEST_F(ActivityPanels, TheRetrialLeadsToItsExaminer) {
  Heard walk(N::IMPERAIL_EXAM_MOVE_TO_NPC);
  // 7 h 10 min after noon is 19:10. The clock is set before stageTime, which is taken from it: 65
  // seconds back reads 00:01:05.
  GameApp::SetCurrentTime(kNow + (7 * 60 + 10) * 60'000);
  auto& retrial = ImperialExaminationProxy::Instance()->retrialData;
  retrial = {.length = 10, .npcId = 201001201, .stageTime = GameApp::getSreverSecond() - 65};
  Notify(N::IMPERAIL_EXAM_UPDATE_MAIN);
  EXPECT_EQ(Read({view->txtExamDes, view->txtExamCond}), "前往" + TextOf(10950007) + "答题 00:01:05");
  Press(view->btnExam);
  EXPECT_EQ(walk.Times(), 1);
  view->Node().SetActive(false);  // behind a window
  // The update reaches an inactive view; on its return the view has to show 65 + 60 = 125 seconds,
  // 00:02:05.
  retrial.stageTime -= 60;
  Notify(N::IMPERAIL_EXAM_UPDATE_MAIN);
  view->Node().SetActive(true);
  EXPECT_EQ(Read({view->txtExamCond}), "00:02:05");
  // No note follows: the view finds the end by itself within the 1.1 seconds.
  retrial.isEnd = true;
  Run(1.1f);
  EXPECT_FALSE(Shown(view->btnExam));
}

}  // namespace G::entriestest
