/*
 * Plays dungeons from entry to outcome and checks what the players get to see of it. The WholeRoad
 * tests drive one client through its proxies and wait until its state, such as isInDungeon or a
 * proxy's field, shows the answer. The Players tests send commands for one or more players and
 * check what each of them hears, with Pass between the steps. Both bring about the outcome through
 * standIn.Order, which must come after the entry it is meant for.
 */
#include "config/records/DragonCavePo.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "hud/revive/ReviveProxy.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Session.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G::roadtest {

// The tower is held by reference, so each round enters whatever floor is current by then. With 5
// floors cleared at the start, the rounds must leave 6, 6 and 7: running out of time adds nothing,
// and the next rout counts on from there.
TEST_F(WholeRoad, TheTowersFloorsFollowOneAnotherUntilTimeIsUp) {
  const auto& tower = DragonTowerProxy::Instance();
  const auto seesResult = [] { return TestPlayer::Sees("DragonTowerFinishedView"); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const int cleared = tower.NowFinishTower();
  for (const auto& [order, floor] : {std::pair{"rout", cleared + 1}, {"expire", cleared + 1}, {"rout", cleared + 2}}) {
    MainDungeonProxy::RequestEnter(tower.NowFloorPo()->dungeonId);
    // The result view of the round before may still be up. Without waiting for it to go, the wait
    // after the order would succeed at once on the old view.
    ASSERT_TRUE(player.Wait([&] { return SceneController::isInDungeon && TestPlayer::SeesGame() && !seesResult(); }));
    Message::SceneMessage::RequestJumpStickingPlace();  // it stays on its floor
    standIn.Order(order);
    ASSERT_TRUE(player.Wait(seesResult));
    EXPECT_EQ(tower.NowFinishTower(), floor);
  }
  // Whoever falls can get up where he lies, at first for nothing.
  const auto& revivals = *ReviveProxy::Instance();
  // Copied before the fall, because revivals refers to the live proxy and its number is expected
  // to drop by one.
  const int free = revivals.m_freeNum;
  EXPECT_GT(free, 0);
  MainDungeonProxy::RequestEnter(tower.NowFloorPo()->dungeonId);
  ASSERT_TRUE(player.Wait([&] { return TestPlayer::SeesGame() && !seesResult(); }));
  standIn.Order("fall");
  ASSERT_TRUE(player.Wait([&] { return revivals.m_roleDied; }));
  // Revival 2 keeps him in the dungeon and uses up a free one; the corridor test below sends 1 and
  // ends up outside.
  ReviveProxy::SendToRevive(2);
  EXPECT_TRUE(player.Wait([&] { return !revivals.m_roleDied && revivals.m_freeNum == free - 1; }));
  EXPECT_TRUE(SceneController::isInDungeon);
  MainDungeonProxy::RequestLeave();
  EXPECT_TRUE(player.Wait([] { return !SceneController::isInDungeon && TestPlayer::SeesGame(); }));
}

TEST_F(WholeRoad, TheTowerPaysItsClimberOnceADay) {
  constexpr int kCopper = ResourcePointType::COPPER;
  const auto copper = [] { return ResourcePointProxy::Instance()->getPoint(kCopper); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Wait([] { return DragonTowerProxy::Instance().isHaveReward; }));
  // Read only once the reward is known to be open, so that the later rise can be put down to the
  // claim. The flag must fall as well, or the tower would still be offering the day's pay.
  const auto before = copper();
  DragonTowerProxy::SendC2SDragonCave();
  EXPECT_TRUE(player.Wait([&] { return copper() > before && !DragonTowerProxy::Instance().isHaveReward; }));
}

TEST_F(WholeRoad, WhoeverBreaksOffTheCorridorHearsHowFarHeCame) {
  constexpr int kCorridor = 4121;
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  MainDungeonProxy::RequestEnter(kCorridor);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  standIn.Order("fall");
  ASSERT_TRUE(player.Wait([] { return ReviveProxy::Instance()->m_roleDied; }));
  ReviveProxy::SendToRevive(1);
  // Leaving the dungeon isn't enough: the corridor's view must be open too, since that is where he
  // learns how far he came.
  EXPECT_TRUE(player.Wait([] { return !SceneController::isInDungeon && TestPlayer::Sees("EndlessCorridor"); }));
}

TEST_F(WholeRoad, WhoeverLeavesTheTrialEarlyKeepsItsStars) {
  constexpr int kFirstFloor = 4281;
  const auto& trial = ExpTrialProxy::Instance();
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  MainDungeonProxy::RequestEnter(kFirstFloor);
  ASSERT_TRUE(player.Wait([&] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  // The order is part of the condition and so is given again each time the wait checks it, until a
  // star is counted. The info pointer is tested first because it may still be null at that point.
  ASSERT_TRUE(player.Wait([&] {
    standIn.Order("rout");  // the beasts come back
    return trial.expShilianCurInfo && trial.expShilianCurInfo->curStar > 0;
  }));
  // While the run lasts its stars stand in curStar alone. Leaving early must carry them over into
  // maxStar, which the last wait looks for.
  EXPECT_EQ(trial.expShilianCurInfo->maxStar, 0);
  MainDungeonProxy::RequestLeave();
  EXPECT_TRUE(player.Wait([&] { return !SceneController::isInDungeon && trial.expShilianCurInfo->maxStar > 0; }));
}

TEST_F(Players, AHastyPressCostsNoRunOfTheCorridor) {
  const auto player = Join("甲");
  // Three requests go out before he has arrived anywhere. If each of them cost a run, the request
  // after the exit could be refused, and he wouldn't hear the teleport.
  for (int press = 0; press < 3; ++press) player->Send(ProtocolIn::CMD_LIMITLESSTOWER_GATECOUNT);
  player->Arrive();
  player->Send(ProtocolIn::CMD_LIMITLESSTOWER_EXIT);
  player->Arrive();
  player->Send(ProtocolIn::CMD_LIMITLESSTOWER_GATECOUNT);
  EXPECT_TRUE(player->Hears(ProtocolOut::CMD_MAP_TELEPORT));
}

TEST_F(Players, WhoGoesIntoADungeon) {
  constexpr int kForSeveral = 4101, kForOne = 4130, kTower = 4311;
  const auto away = Join("戊"), captain = Join("甲"), mate = Join("乙"), novice = Join("丙", false), busy = Join("丁");
  const int team = Found(*captain);
  // All four are taken in before one loses his line and another goes off alone, so both are still
  // members when the captain calls.
  for (const auto& other : {mate.get(), novice.get(), busy.get(), away.get()}) TakeIn(*captain, team, *other);
  away->LoseLine();
  busy->Send(ProtocolIn::CMD_ENTER_RAID, kForOne);
  EXPECT_TRUE(busy->Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "a member fights alone where one does";
  Pass(1);
  // Who is expected to come along, asked again at each stage: called, led in, following. The
  // captain and the one without a line are left out and checked separately or not at all.
  const std::map<SecondPlayer*, bool> goes{{mate.get(), true}, {novice.get(), false}, {busy.get(), false}};
  const auto expect = [&](int command, const char* when) {
    for (const auto& [one, may] : goes) EXPECT_EQ(one->Hears(command), may) << one->name << ", " << when;
  };

  captain->Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, kForSeveral);
  for (const auto one : {captain.get(), novice.get()}) {
    EXPECT_TRUE(one->Hears(ProtocolOut::CMD_ALERT_MSG)) << one->name << " reads who is too low";
  }
  // The same request a second time. The first only told the captain and the novice who is too low;
  // this one goes through and passes the novice over.
  captain->Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, kForSeveral);
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY));
  expect(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, "called");
  Pass(2);
  EXPECT_FALSE(captain->Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "one isn't ready";
  mate->Send(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, team, kForSeveral);
  mate->Hear();
  Pass(2);
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "nobody else is waited for";
  expect(ProtocolOut::CMD_MAP_TELEPORT, "led in");
  for (const auto& [one, may] : goes) {
    // A zero in front of the answer means that the captain isn't found where the asker is, so only
    // the mate, who was led in, may read anything else.
    one->Send(ProtocolIn::CMD_MAP_QUERY_POS, captain->role);
    EXPECT_EQ(one->Await(ProtocolOut::CMD_MAP_QUERY_POS)->ReadVarint32() != 0, may) << one->name << ", following";
  }

  for (const auto& one : {captain.get(), mate.get()}) {
    one->Send(ProtocolIn::CMD_MAP_READY);
    one->Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
    one->Hear();
  }
  // This time the captain enters directly instead of applying for the team. The mate is called all
  // the same, but his consent comes after the captain has left again and is answered with a
  // cancel.
  captain->Send(ProtocolIn::CMD_ENTER_RAID, kForSeveral);
  captain->Await(ProtocolOut::CMD_MAP_TELEPORT);
  captain->Send(ProtocolIn::CMD_MAP_READY);
  EXPECT_TRUE(mate->Hears(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY)) << "the captain has gone ahead";
  captain->Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
  captain->Hear();
  mate->Send(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, team, kForSeveral);
  EXPECT_TRUE(mate->Hears(ProtocolOut::CMD_TEAM_ENTER_CANCEL)) << "too late";
  captain->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, 0, 0, novice->role);
  captain->Send(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE);
  captain->Hear();
  // Asked for through the team's command, a dungeon for one still takes in the captain alone: the
  // mate, though still a member, must not be called.
  captain->Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, kForOne);
  captain->Arrive();
  Pass(2);
  EXPECT_EQ(captain->Await(ProtocolOut::CMD_RAID_DAMAGE_INFO)->ReadShort(), 1) << "strangers help where one is alone";
  EXPECT_FALSE(mate->Hears(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY));

  SkipTo("15:00");
  // Empties what he has heard so far, so that the check below concerns only the two requests that
  // follow. Neither the join message nor the plain entry may let him in.
  mate->Hear();
  mate->Send(msg::C2SJoinNineTower());
  mate->Send(ProtocolIn::CMD_ENTER_RAID, kTower);
  EXPECT_FALSE(mate->Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "out of its hours";
}

TEST_F(Players, ASlowerClimbLeavesTheBetterTimeToTheTop) {
  constexpr int kTop = 3;
  const auto climber = Join("甲");
  const auto climb = [&](int rest) {
    climber->Send(msg::C2SJoinNineTower());
    climber->Arrive();
    Pass(rest);
    // The layer rises only when a teleport was heard, so a round without one gives the order
    // again. From 1 to 3 takes two teleports.
    for (int layer = 1; layer < kTop;) {
      standIn.Order("rout");
      Pass(12);  // the beasts come back
      if (!climber->Hears(ProtocolOut::CMD_MAP_TELEPORT)) continue;
      climber->Send(ProtocolIn::CMD_MAP_READY);
      ++layer;
    }
    climber->Hear();
    standIn.Order("expire");
    Pass(2);
    int took = 0;
    for (const GamePacket& one : climber->Hear()) {
      // Packets with command set number their ids separately, so an equal id there wouldn't be a
      // ranking. The rest are skipped unless they are the final list.
      if (one.command || one.id != msg::S2CNineTowerEndRank::MessageType) continue;
      for (const auto& entry : one.data.As<msg::S2CNineTowerEndRank>()->nineTowerEndRank) {
        if (entry.name == climber->name) took = entry.time;
      }
    }
    climber->Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
    climber->Arrive();
    return took;
  };
  const int first = climb(0);
  // climb returns 0 if his name is on no list. Without this check, two climbs that both found
  // nothing would count as equal.
  EXPECT_GT(first, 0);
  // The rest of 60 comes after joining and makes this climb the longer one. The list must
  // nevertheless show the time of the first.
  EXPECT_EQ(climb(60), first);
}

TEST_F(Players, WhoeverChoosesAPlaceOnTheMapLeavesHisDungeonForIt) {
  constexpr int kForSeveral = 4101, kBossOnAFloor = 281501;
  const auto player = Join("甲");
  // The city comes twice because the second time he enters from the city itself, so the goal is
  // the very place he came from. The last row leaves a different dungeon for the village.
  for (const auto& [dungeon, goal] : {std::pair(kForSeveral, errand::kVillage),
                                      {kForSeveral, errand::kCity},
                                      {kForSeveral, errand::kCity},
                                      {kBossOnAFloor, errand::kVillage}}) {
    player->Send(ProtocolIn::CMD_ENTER_RAID, dungeon);
    player->Arrive();
    player->Send(ProtocolIn::CMD_MAP_TELEPORT, goal);
    // The Arrive above has dealt with the teleport into the dungeon, so the one awaited here is
    // the answer to the choice on the map.
    EXPECT_EQ(player->Await(ProtocolOut::CMD_MAP_TELEPORT)->ReadVarint32(), goal);
    player->Send(ProtocolIn::CMD_MAP_READY);
    player->Hear();
  }
}

TEST_F(Players, WhoeverHasWonADungeonOftenEnoughStaysAndBothReadWhy) {
  constexpr int kForSeveral = 4101, kADay = 3;
  const auto mate = Join("乙");
  // Uses up the mate's three wins. The captain joins only afterwards and has none, so whatever
  // stops the two must be due to the mate, and each reads it in a message of a different kind.
  for (int i = 0; i < kADay; ++i) {
    mate->Send(ProtocolIn::CMD_ENTER_RAID, kForSeveral);
    mate->Arrive();
    Pass(1);
    standIn.Order("rout");
    mate->Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
    mate->Arrive();
  }
  const auto captain = Join("甲");
  CallTogether(*captain, *mate, kForSeveral);
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_MARQUEE_MSG));
  EXPECT_TRUE(mate->Hears(ProtocolOut::CMD_ALERT_MSG));
}

TEST_F(Players, HearHowTheirTeamsDungeonEndedWheneverTheyAreBack) {
  constexpr int kForSeveral = 4101, kClosed = 60, kMainScreenComes = 3;
  // Once he returns by signing in afresh, once by coming back on his old session. Each round takes
  // other names, so nothing of the first can be heard in the second.
  for (const bool signsIn : {true, false}) {
    const auto mate = Join(signsIn ? "乙" : "丁"), captain = Join(signsIn ? "甲" : "丙");
    EnterTogether(*captain, *mate, kForSeveral);
    mate->LoseLine();
    Pass(1);
    standIn.Order("rout");
    Pass(kClosed);
    auto back = signsIn ? Connect() : ComeBack(*mate);
    if (signsIn) {
      back->SignIn(mate->name);
      back->Send(ProtocolIn::CMD_LOGIN, back->role);
      back->Await(ProtocolOut::CMD_MAP_TELEPORT);
      back->Send(ProtocolIn::CMD_MAP_READY);
      EXPECT_FALSE(back->Hears(ProtocolOut::CMD_RAID_FINISH)) << "the main screen would hide it";
    }
    // A multiset, since the result must come exactly once and a set would hide a repeat.
    std::multiset<int> heard;
    // Listens at once and again after the main screen has had time to come, because the result may
    // arrive at either moment, depending on how he returned.
    for (int i = 0; i < 2; ++i, Pass(kMainScreenComes)) {
      for (const GamePacket& one : back->Hear()) {
        if (one.command) heard.insert(one.id);
      }
    }
    EXPECT_EQ(heard.count(ProtocolOut::CMD_RAID_FINISH), 1);
    EXPECT_FALSE(heard.contains(ProtocolOut::CMD_MAP_TELEPORT)) << "he has time to read it";
    EXPECT_FALSE(ComeBack(*mate)->Hears(ProtocolOut::CMD_RAID_FINISH)) << "once";
  }
}

TEST_F(Players, WhoWasCutOffOnHisWayIntoADungeonIsLedThereAgainBeforeHeHearsHowItEnded) {
  constexpr int kForOne = 4130, kMainScreenComes = 3;
  const auto player = Join("甲");
  player->Send(ProtocolIn::CMD_ENTER_RAID, kForOne);
  player->Await(ProtocolOut::CMD_MAP_TELEPORT);
  // He has been sent the teleport but hasn't answered that the map is ready, so the dungeon is won
  // while he is still on his way.
  standIn.Order("rout");
  player->LoseLine();
  const auto back = ComeBack(*player);
  std::set<int> heard;
  for (const GamePacket& one : back->Hear()) {
    if (one.command) heard.insert(one.id);
  }
  EXPECT_TRUE(heard.contains(ProtocolOut::CMD_MAP_TELEPORT));
  EXPECT_FALSE(heard.contains(ProtocolOut::CMD_RAID_FINISH));
  // Only after this answer may the result reach him, and then with the delay of the main screen.
  // Before it he hears just the teleport again.
  back->Send(ProtocolIn::CMD_MAP_READY);
  back->Hear();
  Pass(kMainScreenComes);
  EXPECT_TRUE(back->Hears(ProtocolOut::CMD_RAID_FINISH));
}

TEST_F(Players, WhoWasCutOffAsHisTeamWentInIsCalledOnceHeIsBack) {
  constexpr int kForSeveral = 4101;
  for (const bool isSentAway : {true, false}) {
    const auto mate = Join(isSentAway ? "丙" : "乙"), captain = Join(isSentAway ? "丁" : "甲");
    const int team = CallTogether(*captain, *mate, kForSeveral);
    mate->Await(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY);
    mate->LoseLine();
    Pass(2);
    captain->Arrive();
    // Removes the mate while he has no line. He then must not be called on his return, and
    // declaring himself ready must not take him in either.
    if (isSentAway) captain->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, team, 0, mate->role);
    captain->Hear();
    const auto back = ComeBack(*mate);
    EXPECT_EQ(back->Hears(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY), !isSentAway);
    back->Send(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, team, kForSeveral);
    EXPECT_EQ(back->Hears(ProtocolOut::CMD_MAP_TELEPORT), !isSentAway);
  }
}

TEST_F(Players, WhoHandTheirTeamOverDoNotGoAheadAlone) {
  constexpr int kForSeveral = 4101;
  const auto captain = Join("甲"), mate = Join("乙");
  CallTogether(*captain, *mate, kForSeveral);
  // The leader changes while the call is still open. That must end it for both: the old captain
  // isn't teleported, and the mate hears a cancel.
  captain->Send(ProtocolIn::CMD_ORGANIZE_TRANSFER_LEADER, mate->role);
  captain->Hear();
  Pass(2);
  EXPECT_FALSE(captain->Hears(ProtocolOut::CMD_MAP_TELEPORT));
  EXPECT_TRUE(mate->Hears(ProtocolOut::CMD_TEAM_ENTER_CANCEL));
}

TEST_F(Players, WhoLeavesTheTeamThatIsAboutToGoInWaitsNoLonger) {
  constexpr int kForSeveral = 4101;
  const auto captain = Join("甲"), mate = Join("乙");
  for (const auto& leaves : {captain.get(), mate.get()}) {
    const int team = CallTogether(*captain, *mate, kForSeveral);
    mate->Await(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY);
    leaves->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, team, 0, leaves->role);
    leaves->Hear();
    Pass(2);
    EXPECT_TRUE(mate->Hears(ProtocolOut::CMD_TEAM_ENTER_CANCEL)) << leaves->name;
    // In the second round the one who leaves is the mate, whom the line above has already asked,
    // so this only tests the captain.
    EXPECT_TRUE(leaves->Hears(ProtocolOut::CMD_TEAM_ENTER_CANCEL) || leaves == mate.get());
    // After the captain's round the mate is still in the team. He leaves it too, so that the next
    // call starts with a new one.
    mate->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, team, 0, mate->role);
    mate->Hear();
  }
}

TEST_F(Players, NorDoesWhoLeavesOneThatHasGoneAhead) {
  constexpr int kForSeveral = 4101;
  const auto captain = Join("甲"), mate = Join("乙");
  const int team = Found(*captain);
  TakeIn(*captain, team, *mate);
  captain->Send(ProtocolIn::CMD_ENTER_RAID, kForSeveral);
  // The call must have reached him before he leaves, otherwise there would be nothing to cancel.
  // Here it stems from the captain's own entry, not from an application.
  mate->Await(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY);
  mate->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, team, 0, mate->role);
  mate->Hear();
  Pass(2);
  EXPECT_TRUE(mate->Hears(ProtocolOut::CMD_TEAM_ENTER_CANCEL));
}

}  // namespace G::roadtest
