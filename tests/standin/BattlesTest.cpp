/*
 * Plays matches of several kinds against the server that the tests steer, and checks who is
 * matched, who is moved and when results or notices arrive. The WholeRoad tests run the client:
 * they call its proxies and wait for the state that these hold, with a bare second line where
 * another person is needed. The Matches tests talk to the server over such lines alone. There a
 * step is a command sent, then time let go by or an order given to the server, then a look at what
 * the line has received since it was last read.
 */
#include "config/define/RoleType.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityId.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "features/pvp/TigerDragonProxy.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Chat.h"
#include "net/messages/Items.h"
#include "net/messages/Pvp.h"
#include "net/messages/Session.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"
#include "ui/helpers/Localized.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

// From the queue through the ready check into one battle, and out of it.
TEST_F(WholeRoad, TwoPlayersFightOnOneBattlefield) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  const int body = other.Enter("燕十三");
  // Read anew at each call, because the current scene is replaced on the way; home keeps the id
  // from before the battle for comparison.
  const auto scene = [] { return SceneController::curScenePo->id; };
  const int home = scene();

  other.Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  YULActivityBattleProxy::RequestArenaBeginMatch();
  const auto battles = YULActivityBattleProxy::Instance();
  ASSERT_TRUE(player.Wait([&] { return battles->curTeamId > 0; }));
  // Only two have asked, yet six are listed: the server has to fill the other four places itself.
  EXPECT_EQ(battles->matchingTeamList.size(), 6U);

  // Whoever refuses has to ask again, the others needn't.
  const std::int64_t refused = other.Await(ProtocolOut::CMD_ARENA_START)->ReadLong();
  other.Send(ProtocolIn::CMD_ARENA_MATCH_CANCELL, refused);
  other.Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  // The refused id may still stand in curTeamId, so waiting for a value above zero, as before,
  // could end at once. Only a different id proves that the client was matched again without
  // asking.
  ASSERT_TRUE(player.Wait([&] { return battles->curTeamId != refused; }));
  // Each confirmation has to carry the id of the match it is for, so the other player reads the
  // second announcement here, not the one he refused.
  other.Send(ProtocolIn::CMD_ARENA_READY, other.Await(ProtocolOut::CMD_ARENA_START)->ReadLong());
  battles->RequestArenaReady();
  ASSERT_TRUE(player.Wait([&] { return scene() != home && battles->runningKind == YULActivityBattleProxy::kArena; }));
  // No client stands behind this line to load the map, so the test itself reports it as ready.
  // Only after that is his body expected in the player's scene.
  other.Await(ProtocolOut::CMD_MAP_TELEPORT);
  other.Send(ProtocolIn::CMD_MAP_READY);
  ASSERT_TRUE(player.Wait([&] { return bool(SceneController::Instance()->getCharacter(body)); }));

  // Ends the battle by its time limit, so nobody needs to win. The result has to list all six, and
  // the client has to be led home without asking.
  standIn.Order("expire");
  EXPECT_TRUE(player.Wait([&] { return battles->battle.arenaFinishInfo.has_value(); }));
  EXPECT_EQ(battles->battle.arenaFinishList.size(), 6U);
  EXPECT_TRUE(player.Wait([&] { return scene() == home; }));
}

TEST_F(WholeRoad, WhoeverLeavesABattleFindsFullSidesInTheNext) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  const auto battles = YULActivityBattleProxy::Instance();
  const int home = SceneController::curScenePo->id;
  for (int battle = 0; battle < 2; ++battle) {
    // Taken anew in each round: in the second one curTeamId may still hold the id of the battle
    // just left, and the wait below must not take that for a new match.
    const std::int64_t before = battles->curTeamId;
    YULActivityBattleProxy::RequestArenaBeginMatch();
    ASSERT_TRUE(player.Wait([&] { return battles->curTeamId != before; }));
    EXPECT_EQ(battles->matchingTeamList.size(), 6U);
    battles->RequestArenaReady();
    ASSERT_TRUE(player.Wait([&] { return battles->runningKind == YULActivityBattleProxy::kArena; }));
    // The battle is left before it is decided. The size check in the second round then shows that
    // this departure hasn't left the next match short of players.
    MainDungeonProxy::RequestLeave();
    ASSERT_TRUE(player.Wait([&] { return SceneController::curScenePo->id == home; }));
  }
}

// Of the arena and of a dungeon, for whoever holds the errand that they stand before.
TEST_F(WholeRoad, BothPracticesLeadIntoAFightAndBack) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  const int home = SceneController::curScenePo->id, errand = ParamInt(180);
  const auto holds = [=] { return bool(NewTaskProxy::Instance()->GetITriggerTask(errand)); };
  // Ends one errand after another until the wanted one is held. The echo makes sure that the
  // client has heard of the change before holds() looks again; 30 is a limit, so the assertion
  // below tells finding it from giving up.
  for (int ended = 0; ended < 30 && !holds(); ++ended) {
    standIn.Order("errand");
    player.HearEcho();
  }
  ASSERT_TRUE(holds());
  for (const auto end : {&YULActivityBattleProxy::EndPractice, &MainDungeonProxy::EndPractice}) {
    end();
    ASSERT_TRUE(player.Wait([&] { return SceneController::curScenePo->id != home; }));
    // Each practice has to lead back home before the next begins, since both waits tell the two
    // scenes apart by comparing with home.
    standIn.Order("expire");
    ASSERT_TRUE(player.Wait([&] { return SceneController::curScenePo->id == home; }));
  }
}

TEST_F(WholeRoad, WhoeverLeavesAFoundMatchCanLookForTheNext) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  const auto battles = YULActivityBattleProxy::Instance();
  const std::pair<void (*)(), void (*)()> ways[] = {
      {&YULActivityBattleProxy::RequestArenaBeginMatch, &YULActivityBattleProxy::RequestArenaEndMatch},
      {&YULActivityBattleProxy::RequestMingGuangBeginMatch, &YULActivityBattleProxy::RequestMingGuangEndMatch}};
  // Each kind is taken twice in a row, so that a second search follows a found match that was
  // given up. The third round also changes from one kind to the other. If a match left this way
  // still held the player, the next wait would fail.
  for (const auto& [begin, end] : {ways[0], ways[0], ways[1], ways[1]}) {
    const std::int64_t before = battles->curTeamId;
    begin();
    ASSERT_TRUE(player.Wait([&] { return battles->curTeamId != before; }));
    end();
  }
}

TEST_F(WholeRoad, AllTreasuresOfTheRobbedGroveAreThere) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  ASSERT_TRUE(village.Promote());
  standIn.SkipTo(ActivityId::kPeachRobbery);
  Request(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  constexpr int kIsOpen = 21800281;
  // Signing up isn't enough: the request to go in is sent only after the client shows the message
  // that the grove is open. The text is compared in its localized form, so the check doesn't
  // depend on the language.
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Message() == Localized(kIsOpen); }));
  Request(ProtocolIn::CMD_TAOYUAN_JOIN_IN);
  // Counts what the client has really placed in its world, not what the server announced.
  const auto treasures = [] {
    const auto characters = engine::World::FindAll<Character>();
    return std::ranges::count(characters, RoleType::CHEST, [](const auto& one) { return one->characterVo->type; });
  };
  ASSERT_TRUE(player.Wait([&] { return treasures() > 0; }));
  EXPECT_EQ(treasures(), 3);
}

// Matches of the server alone.
class Matches : public Players {
 protected:
  // Into one arena.
  void EnterArena(const std::vector<SecondPlayer*>& players) {
    // Each step is taken for every player before the clock moves on. If one of them asked and
    // waited alone, he could be matched without the others. All asks come first, then each
    // confirms with the id that he himself was sent, and then each arrives.
    for (SecondPlayer* one : players) one->Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
    Pass(5);
    for (SecondPlayer* one : players) {
      one->Send(ProtocolIn::CMD_ARENA_READY, one->Await(ProtocolOut::CMD_ARENA_START)->ReadLong());
    }
    Pass(5);
    for (SecondPlayer* one : players) one->Arrive();
  }
  // One whole challenge with a certain outcome: the hero is matched, goes in and is struck down by
  // the order. The second Arrive() is the way back, so the next challenge can begin from where
  // this one did.
  void LoseChallenge(SecondPlayer& hero) {
    hero.Send(msg::C2SChallengeMatch{});
    hero.Send(msg::C2SChallengeStart{});
    hero.Arrive();
    standIn.Order("fall");
    Pass(15);
    hero.Arrive();
  }
  // For tiger or dragon.
  std::unique_ptr<SecondPlayer> WinPoints() {
    // The player is still in the battle when this returns, with the line owned by the caller, who
    // can therefore let the battle close or cut the line.
    auto player = Join("甲");
    player->Send(msg::C2SJoinCampBattle());
    player->Arrive();
    standIn.Order("rout");
    return player;
  }
};

TEST_F(Matches, WhoWasCutOffAsABattleEndedHearsHowOnceHeIsBack) {
  constexpr int kForgotten = 25;  // nothing waits for him any more
  constexpr int kAllHaveGone = 15;
  const auto mate = Join("乙"), deserter = Join("丙"), other = Join("甲");
  EnterArena({mate.get(), deserter.get(), other.get()});
  // The role is logged off and deleted in the middle of the battle, so one place belongs to
  // somebody who can't come back.
  deserter->Send(ProtocolIn::CMD_ROLE_LOGOFF);
  deserter->Send(ProtocolIn::CMD_ROLE_REMOVE, deserter->role);
  deserter->Hear();
  Pass(kForgotten);
  // Cut just before the end, so that the result can't reach him when it is sent out. The other
  // player hears it at once, which proves that the battle did end in between.
  mate->LoseLine();
  Pass(1);
  standIn.Order("expire");
  Pass(1);
  EXPECT_TRUE(other->Hears(ProtocolOut::CMD_ARENA_FINISH));
  Pass(kAllHaveGone);
  // By now everybody has left the battle, so the result must have been kept for him apart from it.
  EXPECT_TRUE(ComeBack(*mate)->Hears(ProtocolOut::CMD_ARENA_FINISH));
}

TEST_F(Matches, AMatchBeginsWhileAnotherWaitsForItsPlayer) {
  const auto thinks = Join("乙"), ready = Join("甲");
  for (SecondPlayer* one : {thinks.get(), ready.get()}) {
    // The clock moves between the two requests, so the second player gets a match of his own
    // rather than a place in the first one's. Only the second confirms below, and he has to be led
    // in although the first match is still waiting.
    one->Send(ProtocolIn::CMD_MINGGUANG_BEGIN_MATCH);
    one->Hear();
    Pass(5);
  }
  Pass(5);
  ready->Send(ProtocolIn::CMD_MINGGUANG_READY);
  EXPECT_TRUE(ready->Hears(ProtocolOut::CMD_MAP_TELEPORT));
}

TEST_F(Matches, NobodyTakesTheOpponentsOfWhoeverHasYetToConfirm) {
  const auto thinks = Join("乙"), rides = Join("甲");
  thinks->Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  Pass(5);
  const std::int64_t match = thinks->Await(ProtocolOut::CMD_ARENA_START)->ReadLong();
  // The second battle gathers its riders while the first match is still unconfirmed, which is when
  // it could take people whom that match needs.
  rides->Send(ProtocolIn::CMD_BAIQI_MAP_ENTER);
  rides->Arrive();
  Pass(5);
  thinks->Send(ProtocolIn::CMD_ARENA_READY, match);
  thinks->Arrive();
  Pass(10);
  // An early result would mean that one side had nobody left to fight.
  EXPECT_FALSE(thinks->Hears(ProtocolOut::CMD_ARENA_FINISH));
}

TEST_F(Matches, WhoeverFindsHisOpponentsInAnotherTrialLooksForOthers) {
  const auto quick = Join("甲"), late = Join("乙");
  SkipTo(DeathFightProxy::kActivity);
  // Lets a match be found, confirms it and gives the server time to act on that. It doesn't ask
  // for a search itself, which matters when it is used again below.
  const auto match = [&](SecondPlayer& one) {
    Pass(5);
    one.Send(msg::C2STrailDeadyBegin{});
    Pass(5);
    one.Hear();
  };
  for (SecondPlayer* one : {quick.get(), late.get()}) {
    one->Send(msg::C2STrailMatchBegin{});
    match(*one);
  }
  // Whoever enters first gets the opponents. The late one is therefore not moved when he asks to
  // enter.
  quick->Send(msg::C2SEnterTrail{});
  quick->Arrive();
  late->Send(msg::C2SEnterTrail{});
  EXPECT_FALSE(late->Hears(ProtocolOut::CMD_MAP_TELEPORT));
  // No new search is requested here: the server has to find him other opponents by itself, and he
  // only confirms them.
  match(*late);
  late->Send(msg::C2SEnterTrail{});
  late->Arrive();
  Pass(5);
  // Heard() gives the number of packets that fit. Commands and typed messages are told apart by
  // whether command is set, so the id is compared only for the latter. None may arrive, as the new
  // trial has to go on with opponents in it.
  EXPECT_EQ(late->Heard([](const GamePacket& one) { return !one.command && one.id == msg::S2CTrailEnd::MessageType; }),
            0);
}

TEST_F(Matches, NoBeginnerIsFoundForTheArena) {
  const auto hero = Join("甲", false);
  standIn.Set("level", "18");
  standIn.Order("rise");
  int found = 0;
  // One search might miss the beginner by chance, so it is repeated twelve times.
  for (int i = 0; i < 12; ++i) {
    hero->Send(msg::C2SChallengeMatch{});
    for (const auto& one : hero->Hear()) {
      if (one.command || one.id != msg::S2CChallengeMatch::MessageType) continue;
      ++found;
      EXPECT_NE(one.data.As<msg::S2CChallengeMatch>()->name, "路人甲");
    }
  }
  // Without this count the test would also pass if no answer had come at all, since the name is
  // compared only inside the loop.
  EXPECT_EQ(found, 12);
}

TEST_F(Matches, WhoeverFightsForDoubleRewardsCanFightHisLastChallenge) {
  const auto hero = Join("甲");
  const auto left = [&] {
    hero->Send(msg::C2SChallengeInfo{});
    const auto heard = hero->Hear();
    return std::ranges::find(heard, msg::S2CChallengeInfo::MessageType, &GamePacket::id)
        ->data.As<msg::S2CChallengeInfo>()
        ->challengeCount;
  };
  // The first challenge is fought for single rewards and each later one for double, until none are
  // left.
  for (int doubled = 0, before = left(); before > 0; doubled = 1) {
    hero->Send(msg::C2SChallengeVIPOpen{.vipOpen = doubled});
    LoseChallenge(*hero);
    const int after = left();
    // A doubled challenge costs two, except that the last one may be fought for the one that
    // remains. Starting from 4, the first costs 1 and leaves 3, the next costs 2 and leaves 1, and
    // the last costs 1 and leaves 0.
    EXPECT_EQ(before - after, before > 1 ? 1 + doubled : 1);
    before = after;
  }
}

TEST_F(Matches, NoMainErrandAsksForAChallengeThatTodayHasNoMore) {
  constexpr int kADay = 10, kBefore = 5501080, kAsksForMore = 5501150, kMost = 60;
  const auto hero = Join("甲", false);
  standIn.Set("level", "18");
  standIn.Order("rise");
  // Uses up the day's challenges before the errand that asks for one is reached.
  for (int i = 0; i < kADay; ++i) LoseChallenge(*hero);
  const auto ended = [&] {
    int last = 0;
    // The predicate is used only to visit each packet, which is why it returns false. The last
    // errand reported as ended wins, and 0 means that none was.
    hero->Heard([&](const GamePacket& one) {
      if (one.command && one.id == ProtocolOut::CMD_TASK_DEL) last = one.command->ReadVarint32();
      return false;
    });
    return last;
  };
  // Stops as soon as the errand before the one in question has ended. That next errand gets no
  // order, so it has to end by itself in the time that passes below.
  for (int i = 0; i < kMost && ended() != kBefore; ++i) standIn.Order("errand");
  Pass(10);
  EXPECT_EQ(ended(), kAsksForMore);
}

TEST_F(Matches, ATeamThatLooksForAMatchStandsOnOneSide) {
  const auto captain = Join("甲"), mate = Join("乙");
  TakeIn(*captain, Found(*captain), *mate);
  std::vector<std::unique_ptr<SecondPlayer>> strangers;
  for (const char* name : {"丙", "丁", "戊", "己"}) strangers.push_back(Join(name));
  for (const auto& one : strangers) {
    one->Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
    one->Hear();
  }
  // The team asks last, after four strangers, which makes six in all. If sides were filled in
  // turn, 丙, 戊 and 甲 would face 丁, 己 and 乙, and the two teammates would be parted.
  for (const auto& one : {captain.get(), mate.get()}) one->Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  Pass(5);
  const auto lineup = captain->Await(ProtocolOut::CMD_ARENA_START);
  lineup->ReadLong();
  std::map<std::int64_t, int> camps;
  // The fields have to be read in the order they were written, so those that aren't needed are
  // read and dropped; otherwise the camp would be taken from the wrong place. The match id before
  // the count is skipped for the same reason.
  for (int left = lineup->ReadShort(); left > 0; --left) {
    const std::int64_t id = lineup->ReadLong();
    lineup->ReadString();
    lineup->ReadVarint32();
    camps[id] = lineup->ReadVarint32();
    lineup->ReadVarint32();
  }
  EXPECT_EQ(camps[captain->role], camps[mate->role]);
  EXPECT_EQ(std::ranges::count_if(camps, [](const auto& one) { return one.second == 1; }), 3)
      << "and the sides are even";
}

TEST_F(Matches, WhoRidesAmongTheHundred) {
  const auto captain = Join("甲"), mate = Join("乙");
  TakeIn(*captain, Found(*captain), *mate);
  // Helpers taken into the team first are no longer free to fill the battle below.
  captain->Send(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE);
  captain->Hear();
  // The mate goes first, so his entry can't depend on the captain's.
  for (const auto& one : {mate.get(), captain.get()}) {
    one->Send(ProtocolIn::CMD_BAIQI_MAP_ENTER);
    EXPECT_TRUE(one->Hears(ProtocolOut::CMD_BAIQI_RAID_MATCH)) << one->name << ", however few are free";
  }
}

TEST_F(Matches, TheResultOfTheHundredIsThatOfOneMatch) {
  constexpr int kDraw = 30, kAllHaveGone = 15;
  const auto rider = Join("甲");
  for (const char* match : {"first", "second"}) {
    rider->Send(ProtocolIn::CMD_BAIQI_MAP_ENTER);
    rider->Arrive();
    standIn.Order("expire");
    Pass(1);
    const auto result = rider->Await(ProtocolOut::CMD_BAIQI_RANK_INFO);
    for (int camp = 0; camp < 2; ++camp) {
      const int total = result->ReadVarint32(), riders = result->ReadVarint32();
      // Every rider counts the same in a draw, so a side of 10 has to total 300. Points carried
      // over from the first match would make the second total too high.
      EXPECT_EQ(total, kDraw * riders) << match;
      for (int i = 0; i < riders; ++i) {
        result->ReadString();
        result->ReadVarint32();
      }
    }
    // The number after both camps is the rider's own, and it too has to start afresh with each
    // match.
    EXPECT_EQ(result->ReadVarint32(), kDraw) << match;
    // The finished match has to send its riders home before he can enter the second.
    Pass(kAllHaveGone);
    rider->Arrive();
  }
}

TEST_F(Matches, WhoeverRidesAmongTheHundredSeesTheLastOneFall) {
  constexpr int kUntilDecided = 120;
  const auto rider = Join("甲");
  rider->Send(ProtocolIn::CMD_BAIQI_MAP_ENTER);
  rider->Arrive();
  standIn.Order("fall");  // his fellows fight on
  Pass(kUntilDecided);
  // Starts at -1 so that the check fails if no count was ever heard. Each later packet overwrites
  // the values, so the last one decides.
  int foes = -1, friends = -1;
  for (const GamePacket& one : rider->Hear()) {
    if (!one.command || one.id != ProtocolOut::CMD_BAIQI_RAID_MONSTER_INFO) continue;
    for (int i = 0; i < 3; ++i) one.command->ReadVarint32();
    foes = one.command->ReadVarint32();
    one.command->ReadVarint32();
    friends = one.command->ReadVarint32();
  }
  // Either side may win; what matters is that the news goes on until one of them has nobody left,
  // though he himself fell long before.
  EXPECT_EQ(std::min(foes, friends), 0);
}

TEST_F(Matches, WhoeverHasBeenInTheGroveWithHisTeamSignsUpForNoOtherThatDay) {
  const auto captain = Join("甲"), away = Join("丙"), mate = Join("乙");  // at noon, when it is open
  const int team = Found(*captain);
  for (const auto& other : {mate.get(), away.get()}) TakeIn(*captain, team, *other);
  // The team thus has one member who can't answer and one who votes in favour.
  away->LoseLine();
  mate->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP_TEAM_VOTE, std::uint8_t{1});
  mate->Hear();
  captain->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  captain->Hear();
  Pass(2);
  captain->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_TAOYUAN_SIGNUP));
  Pass(6);
  // Goes in and straight out again, so that it can be called a second time. Whether he was led in
  // is noted first, because the way out may bring a teleport as well.
  const auto enters = [&] {
    mate->Send(ProtocolIn::CMD_TAOYUAN_JOIN_IN);
    const bool enters = mate->Hears(ProtocolOut::CMD_MAP_TELEPORT);
    mate->Send(ProtocolIn::CMD_MAP_READY);
    mate->Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
    mate->Hear();
    mate->Send(ProtocolIn::CMD_MAP_READY);
    mate->Hear();
    return enters;
  };
  EXPECT_TRUE(enters());
  // He leaves the team, so that the next sign-up would be his own. It has to stay unanswered,
  // while the grove he already belongs to still lets him in.
  mate->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, 0, 0, std::int64_t{0});
  mate->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  EXPECT_FALSE(mate->Hears(ProtocolOut::CMD_TAOYUAN_SIGNUP));
  EXPECT_TRUE(enters()) << "the one that he knows is still open";
  SkipTo("13:00");
  Pass(2);
  EXPECT_TRUE(mate->HearsOfDeed(ActivityId::kPeachRobbery)) << "done only once it is over";
}

TEST_F(Matches, WhoeverFightsForTigerOrDragonIsCalledUntilTheyClose) {
  const auto player = WinPoints();
  Pass(2);
  EXPECT_FALSE(player->HearsOfDeed(TigerDragonProxy::kActivity));
  // The points are won already; what is still missing is the close. The same question is therefore
  // asked on both sides of it.
  SkipTo("13:00");
  Pass(2);
  EXPECT_TRUE(player->HearsOfDeed(TigerDragonProxy::kActivity));
}

TEST_F(Matches, WhoeverLeavesChestsOfABattleBehindFindsThemInTheNextOne) {
  const auto player = WinPoints();
  const auto back = Connect();
  back->Hear();
  player->LoseLine();
  // The clock passes the close and the following morning before it reaches the next battle, all
  // while the player is away.
  for (const char* time : {"6:00", "12:30"}) SkipTo(time);
  back->Send(msg::C2SReconnection{.roleId = player->role});
  back->Hear();
  Pass(2);
  back->Send(msg::C2SMailList());
  int letters = 0;
  for (const GamePacket& one : back->Hear()) {
    if (one.command || one.id != msg::S2CMailList::MessageType) continue;
    for (const auto& letter : one.data.As<msg::S2CMailList>()->mailPart) letters += letter.title.Text() == "龙虎斗奖励";
  }
  // Exactly one letter: the reward is neither lost with the old line nor sent again.
  EXPECT_EQ(letters, 1);
}

TEST_F(Matches, WhoeverWaitsForOneMatchLooksForNoOther) {
  using In = ProtocolIn;
  using Out = ProtocolOut;
  const auto player = Join("甲");
  SkipTo(DeathFightProxy::kActivity);
  // Pairs each search with the id of the answer that tells it has begun, so that commands and
  // typed messages can be handled alike.
  struct Search {
    std::function<void()> begin, end;
    int answer;
  };
  const Search searches[] = {
      {[&] { player->Send(In::CMD_ARENA_BEGIN_MATCH); }, [&] { player->Send(In::CMD_ARENA_END_MATCH); },
       Out::CMD_ARENA_BEGIN_MATCH},
      {[&] { player->Send(In::CMD_MINGGUANG_BEGIN_MATCH); }, [&] { player->Send(In::CMD_MINGGUANG_END_MATCH); },
       Out::CMD_MINGGUANG_BEGIN_MATCH},
      {[&] { player->Send(msg::C2STrailMatchBegin()); }, [&] { player->Send(msg::C2STrailMatchCancel()); },
       msg::S2CTrailMatchBegin::MessageType},
  };
  // Each search takes its turn as the first, with the other two asked for while it waits. Only its
  // own answer may come back. The others never begin, so ending the first is enough to clear the
  // way for the next round.
  for (const Search& first : searches) {
    first.begin();
    for (const Search& one : searches) {
      if (&one != &first) one.begin();
    }
    std::set<int> begun;
    for (const GamePacket& news : player->Hear()) {
      if (std::ranges::count(searches, news.id, &Search::answer) > 0) begun.insert(news.id);
    }
    EXPECT_EQ(begun, std::set{first.answer});
    first.end();
  }
}

TEST_F(Matches, WhoeverSignsInElsewhereWaitsForNoMatchAnyMore) {
  const auto player = Join("甲");
  player->Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  // The search has surely begun before somebody else signs in.
  player->Await(ProtocolOut::CMD_ARENA_BEGIN_MATCH);
  const auto elsewhere = Connect();
  elsewhere->SignIn("甲");
  elsewhere->Send(ProtocolIn::CMD_LOGIN, player->role);
  elsewhere->Arrive();
  Pass(5);
  elsewhere->Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  // A search still held by the old line would count as waiting for a match, and this one would get
  // no answer.
  EXPECT_TRUE(elsewhere->Hears(ProtocolOut::CMD_ARENA_BEGIN_MATCH));
}

TEST_F(Matches, WhoeverIsDeletedBeforeHisDuelBeginsIsLeftOutOfIt) {
  const auto player = Join("甲"), deserter = Join("乙");
  SkipTo(DeathFightProxy::kActivity);
  for (const auto& one : {player.get(), deserter.get()}) one->Send(msg::C2STrailMatchBegin());
  Pass(5);
  for (const auto& one : {player.get(), deserter.get()}) one->Send(msg::C2STrailDeadyBegin());
  Pass(10);
  // Both have confirmed by now, so the duel is settled when one of its two roles disappears.
  deserter->Send(ProtocolIn::CMD_ROLE_LOGOFF);
  deserter->Send(ProtocolIn::CMD_ROLE_REMOVE, deserter->role);
  deserter->Hear();
  Pass(25);
  player->Send(msg::C2SEnterTrail());
  player->Hear();
  player->Send(msg::C2STrailMatchBegin());
  // An answer to a new search shows that the duel without an opponent no longer holds him.
  EXPECT_TRUE(player->Heard(
      [](const GamePacket& one) { return !one.command && one.id == msg::S2CTrailMatchBegin::MessageType; }));
}

TEST_F(Matches, WhoWasCutOffAsTheServersBattleOpenedOrClosedLearnsOfIt) {
  auto player = Join("甲");
  for (const bool opens : {true, false}) {
    standIn.Set("deaf", "1");
    // The change happens before the line is cut, between the two settings of "deaf". He therefore
    // has to learn of it from what is sent after he comes back: state 1 when it has opened, 0 when
    // it has closed.
    opens ? SkipTo(KuafuBattleProxy::kActivity) : SkipTo("23:30");
    Pass(2);
    standIn.Set("deaf", "");
    player->LoseLine();
    player = ComeBack(*player);
    Pass(2);
    EXPECT_TRUE(player->Heard([=](const GamePacket& one) {
      return !one.command && one.id == msg::S2CKuafuBattleOpenClose::MessageType &&
             one.data.As<msg::S2CKuafuBattleOpenClose>()->state == int{opens};
    }));
  }
}

TEST_F(Matches, WhoWasCutOffAsHisTrialBeganIsLedThereAndBack) {
  const auto mate = Join("乙"), player = Join("甲");
  SkipTo(DeathFightProxy::kActivity);
  for (const auto& one : {player.get(), mate.get()}) one->Send(msg::C2STrailMatchBegin());
  Pass(5);
  for (const auto& one : {player.get(), mate.get()}) one->Send(msg::C2STrailDeadyBegin());
  Pass(5);
  // Cut after confirming but before asking to enter, so he never sends that request himself.
  mate->LoseLine();
  Pass(1);
  player->Send(msg::C2SEnterTrail());
  EXPECT_TRUE(player->Hears(ProtocolOut::CMD_MAP_TELEPORT));
  const auto back = ComeBack(*mate);
  // The first teleport leads him into the trial, although he hasn't asked again. He then reports
  // the map as ready and leaves, which has to bring a second teleport.
  EXPECT_TRUE(back->Hears(ProtocolOut::CMD_MAP_TELEPORT));
  back->Send(ProtocolIn::CMD_MAP_READY);
  back->Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
  EXPECT_TRUE(back->Hears(ProtocolOut::CMD_MAP_TELEPORT));
}

TEST_F(Matches, WhoWasCutOffOnHisWayIntoADuelMayStillGiveUp) {
  constexpr std::int64_t kOpponent = 9002;
  const auto player = Join("甲");
  player->Send(ProtocolIn::CMD_CHALLENGE_INVITE, kOpponent);
  Pass(3);
  player->Await(ProtocolOut::CMD_MAP_TELEPORT);
  player->LoseLine();
  // He comes back twice. The first time he is led in and reports ready, and the status has to
  // follow. The second time it must not be sent again.
  for (const bool first : {true, false}) {
    const auto back = ComeBack(*player);
    if (first) {
      back->Await(ProtocolOut::CMD_MAP_TELEPORT);
      back->Send(ProtocolIn::CMD_MAP_READY);
    }
    EXPECT_EQ(back->Hears(ProtocolOut::CMD_CHALLENGE_STATUS), first) << "the count is on his screen by then";
    back->LoseLine();
  }
}

TEST_F(Matches, LoseNobodyToWhoeverCallsForHelpOrChallengesHim) {
  constexpr int kBegun = 8, kFirstCommon = 9001, kLastCommon = 9008;
  const auto fighter = Join("甲"), other = Join("乙");
  // He enters alone, so the server fills the other places.
  EnterArena({fighter.get()});
  Found(*other);
  other->Send(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE);
  // Challenges everyone in the range, whoever of them may be fighting beside or against him. If
  // one were taken out of the arena, the battle could end early, which the last check would
  // notice.
  for (std::int64_t one = kFirstCommon; one <= kLastCommon; ++one) other->Send(ProtocolIn::CMD_CHALLENGE_INVITE, one);
  other->Hear();
  Pass(kBegun);
  EXPECT_FALSE(fighter->Hears(ProtocolOut::CMD_ARENA_FINISH));
}

}  // namespace G::roadtest
