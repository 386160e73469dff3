#include "config/records/StoneroomPo.h"
#include "engine/canvas/Ui.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityVO.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/quests/ITriggerTask.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/DragonProxy.h"
#include "features/sidedungeons/Dreamland.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SchoolChallengeProxy.h"
#include "features/sidedungeons/ShenYinMiJingProxy.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "features/sidedungeons/dreamland/DreamlandEndMediator.h"
#include "features/sidedungeons/dreamland/DreamlandFinishedMediator.h"
#include "features/sidedungeons/widgets/DreamlandEndReward.h"
#include "features/teams/TeamProxy.h"
#include "standin/server/Pay.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"
#include "tests/sweep/Hands.h"
#include "ui/Widgets.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

// Steps shared by the tests that play with a client. BeginAsVeteran has to come first, as the
// dungeons are entered from the game.
class SideDungeonRoad : public WholeRoad {
 protected:
  // Promotes only a player who has got in; a failed walk is answered as it is, so that its own
  // message reaches the test.
  testing::AssertionResult BeginAsVeteran() {
    if (!ReachLogin()) return testing::AssertionFailure() << "no login";
    const auto entered = Pass(road.IntoGame());
    return entered && !village.Promote() ? testing::AssertionFailure() << "no promotion" : entered;
  }
  // Answers true as soon as the rout is ordered, not when the foes have fallen, so callers still
  // have to wait for the view or number that tells of the victory.
  bool Win(int dungeon) {
    MainDungeonProxy::RequestEnter(dungeon);
    // Waits for both, since being in the dungeon doesn't yet mean that the game can be seen.
    if (!player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); })) return false;
    standIn.Order("rout");
    return true;
  }
  bool IsOut() {
    return player.Wait([] { return !SceneController::isInDungeon && TestPlayer::SeesGame(); });
  }
};

// Follows one room from the first dig to the delving, which unlocks the second room, and then wins
// the challenge that activates that one. Unlocked and active are two separate states here, checked
// one after the other.
TEST_F(SideDungeonRoad, AStoneRoomIsDugOutAndDelvedAndOpensTheNextToItsChallenge) {
  constexpr int kEnough = 60, kChallenge = 4110;
  auto& rooms = StoneRoomProxy::Instance();
  ASSERT_TRUE(BeginAsVeteran());
  ASSERT_TRUE(player.Wait([&] { return rooms.RoomCount() > 0; }));
  rooms.ShowStoneRoom(1);
  const auto room = rooms.Room(1);
  // Adds up the pieces of every fragment in the room, doubles included: counts of 2, 0 and 1 make
  // 3, and one more of the first kind makes 4. So each dig shows, even one that brings nothing
  // new.
  const auto found = [&] {
    int sum = 0;
    for (const int fragment : room->Po->ListFragment()) sum += room->CountOf(fragment);
    return sum;
  };
  // Ends when the room has its fragments together. How many digs that takes is open, so kEnough
  // keeps a room that never fills from digging on for ever.
  for (int digs = 0; room->FragmentsOwned() < room->FragmentsInAll(); ++digs) {
    ASSERT_LT(digs, kEnough);
    const int before = found();
    rooms.SendStoneroomRandom();
    ASSERT_TRUE(player.Wait([&] { return found() > before; }));
  }
  EXPECT_EQ(YULActivityProxy::Instance()->getActivityVO(ActivityId::kTrainingPath)->num, 1) << "of one that counts";
  EXPECT_TRUE(rooms.IsLocked(2));
  rooms.SendStoneroomDelve();
  ASSERT_TRUE(player.Wait([&] { return room->IsDelved() && !rooms.IsLocked(2); }));

  // Whom it leads to opens the way to it, or says what it takes.
  EXPECT_FALSE(rooms.Room(2)->IsActive());
  // Looks the task up anew at each call, because it may not be there yet when the panel closes.
  const auto challenge = [&] { return NewTaskProxy::Instance()->GetITriggerTask(rooms.Room(2)->Po->challengeTask); };
  NoteSender::SendNotification(NotificationConstant::CLOSE_STONEROOM_PANEL);
  // The view has to be gone first, or the check after the start of the task would be met by the
  // old one.
  ASSERT_TRUE(player.Wait([&] { return challenge() && !TestPlayer::Sees("StoneRoomView"); }));
  NewTaskProxy::StartTriggerTaskItemImpl(challenge());
  EXPECT_TRUE(player.Wait([] { return TestPlayer::Sees("StoneRoomView"); }));
  ASSERT_TRUE(Win(kChallenge));
  ASSERT_TRUE(player.Wait([&] { return rooms.Room(2)->IsActive() && TestPlayer::Sees("NewStoneRoomActivateView"); }));
  MainDungeonProxy::RequestLeave();
  ASSERT_TRUE(IsOut());

  // After a new login the rooms have to be as they were left, with the first delved and the second
  // active.
  ASSERT_TRUE(LogOut());
  ASSERT_TRUE(Pass(road.IntoGame()));
  EXPECT_TRUE(player.Wait([&] { return rooms.GetCurStoneroomMaxIntegrateId() == 1 && rooms.Room(2)->IsActive(); }));
}

// Wins one run, opens a chest, and checks that this costs a single visit and pays the experience
// due for the level.
TEST_F(SideDungeonRoad, AWonDreamlandEndsWithAChestThatTakesAVisit) {
  constexpr int kHighest = 4119;
  const auto lands = DreamlandProxy::Instance();
  ASSERT_TRUE(BeginAsVeteran());
  Dreamland::kWeapons.QueryVisits();
  ASSERT_TRUE(player.Wait([&] { return lands->m_dreamlandPoint > 0; }));
  // A copy, taken before the run, to measure the cost of the chest against.
  const int visits = lands->m_dreamlandPoint;
  const auto activity = YULActivityProxy::Instance()->getActivityVO(ActivityId::kShenBingDao);
  EXPECT_EQ(visits, activity->MaxNum1()) << "those of the VIP level count, too";
  ASSERT_TRUE(Win(kHighest));
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("DreamlandFinishedView"); }));
  const auto press = [](const auto& button) { return engine::Ui::Click(RefTo(&button->Node())); };
  press(engine::World::FindOne<DreamlandFinishedView>()->btnOk);
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("DreamlandEnd"); }));
  const auto draw = engine::World::FindOne<DreamlandEnd>();
  const auto experience = [] { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::EXPERIENCE); };
  // Read before the chest is pressed, since the difference is what the chest paid.
  const auto before = experience();
  press(draw->chests.at(1)->flower);
  EXPECT_TRUE(player.Wait([&] { return draw->buttonPanel->Active() && lands->m_dreamlandPoint == visits - 1; }));
  EXPECT_EQ(experience() - before, pay::ShareOfLevel(MyRole().level, pay::kRun));
  press(draw->btnQuit);
  EXPECT_TRUE(IsOut());
}

// The answer to the victory and then the answer to the chosen chest are lost; both times the
// return has to bring the client to where it would have been.
TEST_F(SideDungeonRoad, NeitherTheEndNorTheChestOfADreamlandIsLostWithTheLine) {
  constexpr int kHighest = 4119;
  const auto press = [](const auto& button) { return engine::Ui::Click(RefTo(&button->Node())); };
  // Acts while the server is "deaf" and gives it a second to take the act in. "deaf" is emptied
  // before the line is dropped, as the return needs its answers.
  const auto loseAnswer = [&](const std::function<void()>& act) {
    standIn.Set("deaf", "1");
    act();
    player.Wait([] { return false; }, 1);
    standIn.Set("deaf", "");
    sweep::Hands(player).LoseLine(standIn);
  };
  ASSERT_TRUE(BeginAsVeteran());
  MainDungeonProxy::RequestEnter(kHighest);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  loseAnswer([&] { standIn.Order("rout"); });
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("DreamlandFinishedView"); }));
  press(engine::World::FindOne<DreamlandFinishedView>()->btnOk);
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("DreamlandEnd"); }));
  const auto draw = engine::World::FindOne<DreamlandEnd>();
  loseAnswer([&] { press(draw->chests.at(0)->flower); });
  EXPECT_TRUE(player.Wait([&] { return draw->chests.at(0)->selectMark->ActiveInScene(); }));
  // The summary was already confirmed, so the second return must not open it again.
  EXPECT_FALSE(TestPlayer::Sees("DreamlandFinishedView"));
}

TEST_F(SideDungeonRoad, ADreamlandPaysAsLongAsVisitsAreLeft) {
  constexpr int kOfGems = 4116;
  const auto& teacher = SchoolChallengeProxy::Instance()->m_schoolTeacherChallengeVO;
  // A reference into the proxy, so each reading below gives the present number, while the loop's
  // own "before" is a copy.
  const int& visits = DreamlandProxy::Instance()->m_gemPoint;
  ASSERT_TRUE(BeginAsVeteran());
  EXPECT_EQ(teacher.m_currentPass(), 0);
  Dreamland::kGems.QueryVisits();
  ASSERT_TRUE(player.Wait([&] { return visits > 0; }));
  // Plays one run more than there are visits. With 2 visits the rounds begin at 2, 1 and 0: the
  // first two pay, the third shows the text for no reward, leaves the count at 0 and ends the
  // loop.
  for (bool paid = true; paid;) {
    const int before = visits;
    paid = before > 0;
    ASSERT_TRUE(Win(kOfGems));
    ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("DreamlandFinishedView"); }));
    const auto summary = engine::World::FindOne<DreamlandFinishedView>();
    EXPECT_EQ(summary->txtNoReward->Node().Active(), !paid) << before;
    engine::Ui::Click(RefTo(&summary->btnOk->Node()));
    ASSERT_TRUE(IsOut());
    Dreamland::kGems.QueryVisits();
    ASSERT_TRUE(player.Wait([&] { return visits == std::max(before - 1, 0); }));
  }
  const auto hall = YULActivityProxy::Instance()->getActivityVO(ActivityId::kBiLuoDao);
  EXPECT_TRUE(player.Wait([&] { return hall->num == hall->MaxNum1(); })) << hall->num;
  // It was 0 before the runs, so they have left their mark with the teacher.
  EXPECT_EQ(teacher.m_currentPass(), 1) << "nobody was faster";
}

// Wins two gates in a row: in the first a card is chosen, from the second the player leaves
// without choosing.
TEST_F(SideDungeonRoad, ADragonGateGivesACardEvenToWhoTurnsNone) {
  constexpr int kNoCard = 9, kFirst = 4201, kSecond = 4202;
  const auto gates = DragonProxy::Instance();
  const auto teams = TeamProxy::Instance();
  ASSERT_TRUE(BeginAsVeteran());
  // Each mate has to be in the team before the next is invited.
  for (const std::int64_t mate : {9001, 9002}) {
    teams->RequestInvite(-1, mate);
    ASSERT_TRUE(player.Wait([&] { return teams->IsInMyTeam(mate); }));
  }
  // 0 stands for no card told of yet.
  const auto turned = [&] { return gates->dragonSelectOneVO ? gates->dragonSelectOneVO->index : 0; };
  // The request names no gate, so the wait checks that it led to the expected one: 4201 first, and
  // 4202 after that has been won.
  const auto win = [&](int gate) {
    DragonProxy::RequestDragonChallenge();
    if (!player.Wait([&] { return gates->curRaidId == gate && TestPlayer::SeesGame(); })) return false;
    standIn.Order("rout");
    return player.Wait([] { return TestPlayer::Sees("DragonView"); });
  };
  ASSERT_TRUE(win(kFirst));
  // The wrong number goes first on purpose. If it used up the choice, card 2 could no longer be
  // turned and the wait below would fail.
  gates->RequestDragonSelectOne(kNoCard);
  gates->RequestDragonSelectOne(2);
  ASSERT_TRUE(player.Wait([&] { return turned() == 2; })) << "a wrong number uses up nothing";
  DragonProxy::RequestDragonLeaveScene();
  ASSERT_TRUE(IsOut());

  ASSERT_TRUE(win(kSecond));
  DragonProxy::RequestDragonLeaveScene();
  // The card of the first gate may still be held here, with index 2, so both the index and the
  // gate are compared.
  EXPECT_TRUE(player.Wait([&] { return turned() == 1 && gates->dragonSelectOneVO->raidId == kSecond; }));
}

// Fights up to the boxes and then touches none.
TEST_F(SideDungeonRoad, TheHiddenRealmGivesABoxEvenToWhoOpensNone) {
  constexpr int kRealm = 2402, kWavesToBoxes = 5;
  ASSERT_TRUE(BeginAsVeteran());
  ASSERT_TRUE(Win(kRealm));
  const auto& realm = *ShenYinMiJingProxy::Instance();
  // Win has already ordered the rout of wave 1. The count is awaited before each further order, so
  // that it strikes the wave it is meant for; with waves 2 to 5 that makes five routs.
  for (int wave = 2; wave <= kWavesToBoxes; ++wave) {
    ASSERT_TRUE(player.Wait([&] { return realm.m_enemyCount == wave; })) << wave;
    standIn.Order("rout");
  }
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("GodHideLandEnd"); }));
  // The box is under the player's own name though nothing was pressed, and the next wave comes all
  // the same.
  EXPECT_TRUE(player.Wait([&] { return realm.m_shenYinMiJingVo.m_roleName == MyRole().name(); }));
  EXPECT_TRUE(player.Wait([&] { return realm.m_enemyCount == kWavesToBoxes + 1; }));
}

// Two players reach the last wave together, and one loses the line just before it is won.
TEST_F(Players, WhoWasCutOffAtTheLastBoxesGetsOneAndNobodyTwo) {
  constexpr int kRealm = 2402, kWaves = 20, kWavesToBoxes = 5, kBreak = 11, kForBoxes = 17;
  const auto mate = Join("乙"), captain = Join("甲");
  EnterTogether(*captain, *mate, kRealm);
  // Beats waves 1 to 19 and leaves the last for later. After waves 5, 10 and 15 the time passed is
  // 17 seconds instead of 11, as boxes come then.
  for (int wave = 1; wave < kWaves; ++wave) {
    standIn.Order("rout");
    Pass(wave % kWavesToBoxes == 0 ? kForBoxes : kBreak);
  }
  mate->LoseLine();
  // Takes in what was said so far, so that boxes of earlier waves aren't counted below.
  captain->Hear();
  // Listening uses up what it hears, so each call counts only the boxes since the last one; the
  // two checks of 1 mean two boxes in all.
  const auto boxes = [&] {
    return captain->Heard([](const GamePacket& one) { return one.id == ProtocolOut::CMD_MYSTERY_BOXMESSAGE; });
  };
  standIn.Order("rout");
  Pass(kForBoxes);
  EXPECT_EQ(boxes(), 1);
  const auto back = ComeBack(*mate);
  back->Hear();
  Pass(kBreak);
  EXPECT_EQ(boxes(), 1) << "his own";
}

}  // namespace G::roadtest
