/*
 * Takes the matchmaking of the trial from the queue through the ready check to the request to
 * enter, and through the ways it can break off. The helpers replay the server's messages in that
 * order, and the tests then look at the windows, the tips, the requests sent and the state in the
 * shared proxy. Reading requests or tips also uses them up, so several tests read once just to
 * clear what came before.
 */
#include "boot/BootNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/trial/DeathFightMatchMediator.h"
#include "features/pvp/trial/DeathFightReadyMediator.h"
#include "net/NetNotes.h"
#include "tests/features/pvp/PvpTest.h"
#include "world/scene/SceneController.h"

namespace G {

class TrialMatch : public PvpTest {
 protected:
  static constexpr int kBlue = 1, kRed = 2;

  static void Queue() { Receive(msg::S2CTrailMatchBegin{}); }
  static void Match() {
    Queue();
    Receive(msg::S2CTrailMatchOn{.camp = kRed});
  }
  // Three blue and two red players, who make three a side together with the player.
  static void ConfirmOthers() {
    for (const int camp : {kBlue, kRed, kBlue, kRed, kBlue}) Receive(msg::S2CTrailDeadyOn{camp, "侠", 1});
  }
  // Sent hands out one request per call, so counting also empties the queue and a second count
  // sees new requests only.
  static int EnterRequests() {
    int count = 0;
    while (Sent<msg::C2SEnterTrail>()) ++count;
    return count;
  }

  DeathFightProxy& trial = DeathFightProxy::Instance();
};

TEST_F(TrialMatch, LeadsFromTheQueueThroughTheReadyCheckIntoTheTrial) {
  Queue();
  SetTime(12, 1, 5);
  Settle();
  EXPECT_EQ(View<DeathFightMatchView>()->txtMatchTime->GetText(), "01:05");
  SetTime(12, 2, 0);
  Settle();
  EXPECT_EQ(View<DeathFightMatchView>()->txtMatchTime->GetText(), "01:05");

  Receive(msg::S2CTrailMatchOn{.camp = kRed});
  EXPECT_FALSE(View<DeathFightMatchView>());
  // The client has confirmed by itself here, without a press on any button.
  EXPECT_TRUE(Sent<msg::C2STrailDeadyBegin>());
  const auto ready = View<DeathFightReadyView>();
  EXPECT_EQ(Line({ready->txtReadyTime, ready->txtError}), "15 -");

  Receive(msg::S2CTrailDeadyOn{kBlue, "甲", 4});
  Receive(msg::S2CTrailDeadyOn{kRed, "乙", 5});
  const auto &ours = ready->teammates, &theirs = ready->enemys;
  // The player holds the first slot of the own camp, so the first red message fills the second
  // one.
  EXPECT_EQ(Line({ours[0]->txtName, ours[1]->txtName, ours[2]->txtName, theirs[0]->txtName}), "云中鹤 乙 - 甲");
  // The job pictures go by side and not by camp: a teammate gets the b picture although the
  // player's camp is red.
  EXPECT_EQ(SpriteOf(ours[1]->imgJob) + SpriteOf(theirs[0]->imgJob) + SpriteOf(theirs[0]->imgFace), "b5r4img4");
  EXPECT_TRUE(Shown(ours[2]->noPlayer));

  for (int i = 0; i < 3; ++i) Receive(msg::S2CTrailDeadyOn{kBlue, "丙", 1});  // one more than there are slots
  EXPECT_EQ(Tips(), "");
  Receive(msg::S2CTrailDeadyBegin{});
  EXPECT_FALSE(Shown(ready->goOtherReady));
  // The request waits for a moment after the server's go-ahead, so none is out yet and exactly one
  // is after 1.2 seconds. The window stays up after that until the loading screen is announced.
  EXPECT_EQ(EnterRequests(), 0);
  Run(1.2f);
  EXPECT_EQ(Tips(), "匹配准备成功");
  EXPECT_EQ(EnterRequests(), 1);
  EXPECT_EQ(trial.matchState, MatchState::NotMatch);
  Notify(NotificationConstant::SHOW_LOADING_SCENE_VIEW);
  EXPECT_FALSE(ready);
}

TEST_F(TrialMatch, IsConfirmedOrRefusedByHandUntilThePlayerIsReady) {
  Match();
  // Takes the automatic confirmation away, so that the next one can come from the button alone.
  EXPECT_TRUE(Sent<msg::C2STrailDeadyBegin>());
  const auto ready = View<DeathFightReadyView>();
  EXPECT_FALSE(Shown(ready->btnConfirm) || Shown(ready->btnCancel) || Shown(ready->goSelfReady));
  ready->ShowReady(false);
  EXPECT_EQ(ready->txtCancel->GetText(), "取消：15");
  Press(ready->btnConfirm);
  EXPECT_TRUE(Sent<msg::C2STrailDeadyBegin>());
  Press(ready->btnCancel);
  EXPECT_TRUE(Sent<msg::C2STrailDeadyCancel>());
}

TEST_F(TrialMatch, EndsAsTheServerSaysEvenBeforeItsWindowHasCome) {
  // Each row begins a queue or a ready check, ends it with one message and names the tip and the
  // state expected. A player who failed to confirm sends the others back to the queue, hence the
  // different state in the last row.
  const struct {
    std::function<void()> begin, end;
    std::string tip;
    MatchState state = MatchState::NotMatch;
  } cases[] = {
      {Queue, [] { Receive(msg::S2CTrailMatchCancel{}); }, "生死试练匹配已被取消"},
      {Queue, [] { Receive(msg::S2CTrailMatchFailOn{}); }, "生死试练匹配失败"},
      {Match, [] { Receive(msg::S2CTrailDeadyCancel{}); }, "匹配已被取消"},
      {Match, [] { Receive(msg::S2CTrailDeadyStop{}); }, "匹配准备失败"},
      {Match, [] { Receive(msg::S2CTrailDeadyFail{}); }, "有玩家未确认，重新匹配", MatchState::Match},
  };
  for (const bool atOnce : {true, false}) {
    for (const auto& c : cases) {
      SCOPED_TRACE(c.tip);
      const auto both = [&] { c.begin(), c.end(); };
      // With atOnce both messages arrive in one frame, before the window of the first is up. The
      // window must then not open late. The wording of the tip is compared in the slower pass
      // only.
      atOnce ? InOneFrame(both) : both();
      EXPECT_FALSE(View<DeathFightReadyView>());
      EXPECT_EQ(bool(View<DeathFightMatchView>()), c.state == MatchState::Match);
      EXPECT_EQ(trial.matchState, c.state);
      const std::string tips = Tips();
      EXPECT_TRUE(atOnce || tips == c.tip) << tips;
    }
  }
}

TEST_F(TrialMatch, ShowsTheQueueAgainEvenIfTheReadyCheckHasBeenSweptAway) {
  Match();
  UIManager::CleanAllUIExcept();  // as at the hero's death
  Settle();
  // The message has to open the queue window anew, as there is no ready window left to start from.
  Receive(msg::S2CTrailDeadyFail{});
  EXPECT_TRUE(View<DeathFightMatchView>());
}

TEST_F(TrialMatch, IsLeftOnRequestAndForAnythingElseThatBegins) {
  namespace N = NotificationConstant;
  const std::function<void()> ways[] = {
      [] { Notify(N::UI_MAIN_DUNGEON_IN_SCENE); },
      [] { Notify(N::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, 3); },
      [] { UIManager::CleanAllUIExcept(), Settle(); },
  };
  for (const auto& way : ways) {
    // The first call runs without a queue and must send no cancellation; the second runs with one
    // and must.
    way();
    EXPECT_FALSE(Sent<msg::C2STrailMatchCancel>());
    Queue();
    way();
    EXPECT_TRUE(Sent<msg::C2STrailMatchCancel>());
    // Drops earlier tips, so that the next reading holds the server's answer alone.
    Tips();
    Receive(msg::S2CTrailMatchCancel{});
    EXPECT_EQ(Tips(), "生死试练匹配已被取消") << "also when its window has gone";
  }
  for (const bool tooLate : {false, true}) {
    Queue();
    Press(View<DeathFightMatchView>()->matching);
    // The match ends while the question is still open. Saying yes then sends nothing and gives a
    // tip instead.
    if (tooLate) Receive(msg::S2CTrailMatchFailOn{});
    Tips();
    Press(View<MessageBoxView>()->btnOk);
    EXPECT_EQ(bool(Sent<msg::C2STrailMatchCancel>()), !tooLate);
    EXPECT_EQ(Tips(), tooLate ? "匹配已结束" : "");
  }
}

TEST_F(TrialMatch, KeepsAskingOnceTheReadyTimeIsOverButNotForEver) {
  Match();
  // One second past the 15 that the ready check allows. Three requests follow within 2.5 seconds,
  // the error text is up after 3.5, and after 30.5 the window is gone.
  SetTime(12, 0, 16);
  Run(2.5f);
  EXPECT_EQ(EnterRequests(), 3);
  EXPECT_FALSE(Shown(View<DeathFightReadyView>()->txtError));
  Run(1);
  EXPECT_TRUE(Shown(View<DeathFightReadyView>()->txtError));
  Run(27);
  EXPECT_FALSE(View<DeathFightReadyView>());
}

TEST_F(TrialMatch, LeavesNothingBehindWithTheLineOrTheSession) {
  const std::pair<std::function<void()>, const char*> ends[] = {
      {[] { Notify(NotificationConstant::RECONECT); }, "断线后匹配已取消"}, {LogOut, ""}};
  for (const auto& [end, tip] : ends) {
    Match();
    ConfirmOthers();
    Receive(msg::S2CTrailDeadyBegin{});
    // Listening starts after the go-ahead and before the end, while the delayed result is still
    // pending. Two seconds outlast that delay, so a count of zero shows that the result was
    // dropped.
    Heard results(NotificationConstant::UPDATE_DEATH_FIGHT_MATCH_READY_RESULIT);
    Tips();
    end();
    EXPECT_EQ(Tips(), tip);
    Run(2);
    EXPECT_EQ(results.Times(), 0);
    EXPECT_EQ(trial.matchState, MatchState::NotMatch);
    EXPECT_FALSE(View<DeathFightReadyView>());
  }
}

TEST_F(TrialMatch, AnswersTheServersCallOnceNoSceneIsLoading) {
  Receive(msg::S2CKFState{msg::KFType::EMPTY});
  EXPECT_EQ(EnterRequests(), 0);
  // While a scene loads, the call sets the flag and sends nothing. The second call, with loading
  // over, sends one request and must leave the flag down, so the order of the two rounds matters.
  for (const bool loading : {true, false}) {
    SceneController::isLoadingScene = loading;
    Receive(msg::S2CKFState{msg::KFType::TRAIL});
    EXPECT_EQ(EnterRequests(), loading ? 0 : 1);
    EXPECT_EQ(trial.IsInDeathFight, loading);
  }
}

}  // namespace G
