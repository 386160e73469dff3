#include "config/define/ChatType.h"
#include "features/activities/ActivityId.h"
#include "features/items/ResourcePointType.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/TigerDragonProxy.h"
#include "net/ErrorCode.h"
#include "net/messages/Chat.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Guild.h"
#include "net/messages/Items.h"
#include "net/messages/Pvp.h"
#include "net/messages/Session.h"
#include "standin/StandIn.h"
#include "tests/EngineTest.h"
#include "tests/standin/SecondPlayer.h"

namespace G::roadtest {

// The server has one rule for each question, at whatever door it is put: to a captain and a member, late, away, busy.
class Doors : public EngineTest {
 protected:
  Doors() { Pass(1); }  // what begins at noon has begun

  // One connection to the server. Join fills in the name and the id; a connection made directly,
  // as for somebody who comes back, has neither, so the id must be taken from the lost one.
  struct Somebody : SecondPlayer {
    using SecondPlayer::SecondPlayer;

    std::string name;
    std::int64_t id = 0;

    // Of what has come since it last listened.
    int Heard(auto wanted) {
      return static_cast<int>(std::ranges::count_if(Hear(), [&](const GamePacket& one) { return wanted(one); }));
    }
    // Looks for one command and drops everything else that has come, so two calls in a row can't
    // both judge the same packets. Packets with a command and those with a message are numbered
    // apart, which is why the command is checked before the id.
    bool Hears(int command) {
      return Heard([=](const GamePacket& one) { return one.command && one.id == command; }) > 0;
    }
    // Accepts an info that holds exactly one row, and compares that row's activity. The reads move
    // on through the packet, so they stand last, behind the checks that it is the right one.
    bool HearsOfDeed(int activity) {
      return Heard([=](const GamePacket& one) {
               return one.command && one.id == ProtocolOut::CMD_ACTIVITY_INFO && one.command->ReadShort() == 1 &&
                      one.command->ReadVarint32() == activity;
             }) > 0;
    }
  };

  std::unique_ptr<Somebody> Join(const std::string& name, bool veteran = true) {
    auto player = std::make_unique<Somebody>(Folder() + "/packed");
    player->SignIn(name);
    // Set just before he enters and cleared right after, so that it holds for this role and not
    // for whoever comes next.
    standIn.Set("veteran", veteran ? "1" : "");
    player->Enter(player->name = name);
    standIn.Set("veteran", "");
    // The role's id is learnt by letting him speak: the server sends his line back, with a string
    // first and then the speaker's id.
    player->Send(ProtocolIn::CMD_GM_MSG, ChatType::CHAT_TYPE_CHANNEL_CURRENT, std::int64_t{0}, "到了", 0);
    const auto line = player->Await(ProtocolOut::CMD_GM_MSG_CALLBACK);
    line->ReadString();
    player->id = line->ReadLong();
    return player;
  }
  int Found(Somebody& captain) {
    constexpr int kTarget = 1, kLowest = 1, kHighest = 90;
    // The answer carries the new team's number, which the other requests about the team need.
    captain.Send(ProtocolIn::CMD_ORGANIZE_CREATE, kTarget, kLowest, kHighest, 1);
    return captain.Await(ProtocolOut::CMD_ORGANIZE_CREATE)->ReadVarint32();
  }
  void TakeIn(Somebody& captain, int team, Somebody& other) {
    other.Send(ProtocolIn::CMD_ORGANIZE_APPLY, team);
    // The captain can admit nobody before the application has reached him, and the last wait makes
    // sure that the new member knows of his team before the test goes on.
    captain.Await(ProtocolOut::CMD_ORGANIZE_APPLY_LIST);
    Admit(captain, team, other);
    other.Await(ProtocolOut::CMD_ORGANIZE_INFO);
  }
  static void Admit(Somebody& captain, int team, const Somebody& other) {
    constexpr int kApplication = 1;
    // Waits for no answer, so a test can also use it where the captain is going to be refused.
    captain.Send(ProtocolIn::CMD_ORGANIZE_ACCEPT, team, other.id, kApplication, std::int64_t{0});
  }
  // As a team of two.
  void EnterTogether(Somebody& captain, Somebody& mate, int dungeon) {
    const int team = Found(captain);
    TakeIn(captain, team, mate);
    // The captain agrees by asking; the mate has to say that he is ready. The server leads them in
    // as time passes, and both must arrive before the dungeon counts on them.
    captain.Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, dungeon);
    mate.Await(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY);
    mate.Send(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, team, dungeon);
    mate.Hear();
    Pass(2);
    for (Somebody* one : {&captain, &mate}) one->Arrive();
  }
  // Into one arena.
  void EnterArena(const std::vector<Somebody*>& players) {
    // Everybody has to be searching before time passes, so that they are put together. The start
    // packet carries a number that goes back with the consent, and after that the arena opens.
    for (Somebody* one : players) one->Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
    Pass(5);
    for (Somebody* one : players) {
      one->Send(ProtocolIn::CMD_ARENA_READY, one->Await(ProtocolOut::CMD_ARENA_START)->ReadLong());
    }
    Pass(5);
    for (Somebody* one : players) one->Arrive();
  }
  // Into the final of the guild wars, and on to its field.
  void EnterFinal(const std::vector<Somebody*>& players) {
    constexpr int kPreparation = 31;
    // Players arrive twice: first in the camp where they wait, then, after the 31 seconds of
    // preparation, on the field.
    WaitForFinal(players);
    Pass(kPreparation);
    for (Somebody* one : players) one->Arrive();
  }
  void WaitForFinal(const std::vector<Somebody*>& players) {
    // The order to skip follows the setting that tells it which activity to go to. Afterwards the
    // players stand in the camp and the fight hasn't begun yet.
    standIn.Set("activity", std::to_string(ActivityId::kGangWarsFinal));
    standIn.Order("skip");
    Pass(2);
    for (Somebody* one : players) {
      one->Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER);
      one->Arrive();
    }
  }
  // For tiger or dragon.
  std::unique_ptr<Somebody> WinPoints() {
    auto player = Join("甲");
    player->Send(msg::C2SJoinCampBattle());
    player->Arrive();
    standIn.Order("rout");
    return player;
  }
  void Pass(int seconds) { standIn.Set("pass", std::to_string(seconds)); }

  // The second folder is the one that every Somebody is given too. As a member it is ready by the
  // time the constructor's body calls Pass.
  StandIn standIn{"build/packed", Folder() + "/packed"};
};

TEST_F(Doors, WhoGoesIntoADungeon) {
  // A team of five in which each has another reason to go or stay: the mate can follow, the novice
  // is too low, one is busy in a dungeon of his own and one has lost his line.
  constexpr int kForSeveral = 4101, kForOne = 4130, kTower = 4311;
  const auto away = Join("戊"), captain = Join("甲"), mate = Join("乙"), novice = Join("丙", false), busy = Join("丁");
  const int team = Found(*captain);
  for (const auto& other : {mate.get(), novice.get(), busy.get(), away.get()}) TakeIn(*captain, team, *other);
  away->LoseLine();
  busy->Send(ProtocolIn::CMD_ENTER_RAID, kForOne);
  EXPECT_TRUE(busy->Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "a member fights alone where one does";
  Pass(1);
  // Who is expected to follow. The one without a line is left out, as he can't hear anything.
  const std::map<Somebody*, bool> goes{{mate.get(), true}, {novice.get(), false}, {busy.get(), false}};
  const auto expect = [&](int command, const char* when) {
    for (const auto& [one, may] : goes) EXPECT_EQ(one->Hears(command), may) << one->name << ", " << when;
  };

  // The first call is answered with an alert that names who is too low. The same call put once
  // more goes through without him.
  captain->Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, kForSeveral);
  for (const auto one : {captain.get(), novice.get()}) {
    EXPECT_TRUE(one->Hears(ProtocolOut::CMD_ALERT_MSG)) << one->name << " reads who is too low";
  }
  captain->Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, kForSeveral);
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY));
  expect(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, "called");
  Pass(2);
  EXPECT_FALSE(captain->Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "one isn't ready";
  mate->Send(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, team, kForSeveral);
  // Takes what is there before time passes, so that the check below sees what the two seconds
  // bring.
  mate->Hear();
  Pass(2);
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "nobody else is waited for";
  expect(ProtocolOut::CMD_MAP_TELEPORT, "led in");
  for (const auto& [one, may] : goes) {
    // Each asks where the captain is. A first number other than 0 is expected just for the one who
    // went in with him.
    one->Send(ProtocolIn::CMD_MAP_QUERY_POS, captain->id);
    EXPECT_EQ(one->Await(ProtocolOut::CMD_MAP_QUERY_POS)->ReadVarint32() != 0, may) << one->name << ", following";
  }

  for (const auto& one : {captain.get(), mate.get()}) {
    // They report their arrival in the dungeon before they ask to leave it.
    one->Send(ProtocolIn::CMD_MAP_READY);
    one->Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
    one->Hear();
  }
  // This time the captain uses the door for a single player to a dungeon for several, and his mate
  // is called after him. Once the captain has left again, the mate's consent comes too late and is
  // answered with a cancellation.
  captain->Send(ProtocolIn::CMD_ENTER_RAID, kForSeveral);
  captain->Await(ProtocolOut::CMD_MAP_TELEPORT);
  captain->Send(ProtocolIn::CMD_MAP_READY);
  EXPECT_TRUE(mate->Hears(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY)) << "the captain has gone ahead";
  captain->Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
  captain->Hear();
  mate->Send(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, team, kForSeveral);
  EXPECT_TRUE(mate->Hears(ProtocolOut::CMD_TEAM_ENTER_CANCEL)) << "too late";
  // With a role's id the captain sends that member away; with 0, as further down, the sender
  // leaves himself.
  captain->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, 0, 0, novice->id);
  captain->Send(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE);
  captain->Hear();
  // The team has been filled up with strangers, yet in a dungeon for one the damage list has a
  // single row, and the mate gets no call.
  captain->Send(ProtocolIn::CMD_ENTER_RAID, kForOne);
  captain->Arrive();
  Pass(2);
  EXPECT_EQ(captain->Await(ProtocolOut::CMD_RAID_DAMAGE_INFO)->ReadShort(), 1) << "strangers help where one is alone";
  EXPECT_FALSE(mate->Hears(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY));

  standIn.Set("time", "15:00");
  standIn.Order("skip");
  // Empties the queue first, as a teleport from before would look like entry to the tower.
  mate->Hear();
  mate->Send(msg::C2SJoinNineTower());
  mate->Send(ProtocolIn::CMD_ENTER_RAID, kTower);
  EXPECT_FALSE(mate->Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "out of its hours";
}

TEST_F(Doors, WhoeverHasWonADungeonOftenEnoughStaysAndBothReadWhy) {
  constexpr int kForSeveral = 4101, kADay = 3;
  const auto mate = Join("乙");
  // Three wins use up the day. Each round enters, wins by order, leaves and arrives outside again,
  // so that the next request comes from somebody who is free.
  for (int i = 0; i < kADay; ++i) {
    mate->Send(ProtocolIn::CMD_ENTER_RAID, kForSeveral);
    mate->Arrive();
    Pass(1);
    standIn.Order("rout");
    mate->Send(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0});
    mate->Arrive();
  }
  const auto captain = Join("甲");
  const int team = Found(*captain);
  TakeIn(*captain, team, *mate);
  // The refusal reaches the two by different commands: the captain who asked reads one kind of
  // message, the mate whom it is about another.
  captain->Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, kForSeveral);
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_MARQUEE_MSG));
  EXPECT_TRUE(mate->Hears(ProtocolOut::CMD_ALERT_MSG));
}

TEST_F(Doors, WhoWasCutOffAsHisTeamWonIsPaidOnceHeIsBack) {
  constexpr int kForSeveral = 4101;
  const auto mate = Join("乙"), captain = Join("甲");
  EnterTogether(*captain, *mate, kForSeveral);
  mate->LoseLine();
  Pass(1);
  standIn.Order("rout");
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_RAID_FINISH));
  // The same role comes back twice, each time on a new connection. The result that he missed is
  // handed over the first time and must be gone the second.
  for (const bool paid : {true, false}) {
    Somebody back(Folder() + "/packed");
    back.Send(msg::C2SReconnection{.roleId = mate->id});
    EXPECT_EQ(back.Hears(ProtocolOut::CMD_RAID_FINISH), paid);
  }
}

TEST_F(Doors, WhoComesBackLongAfterHisTeamHasWonStillHasTimeToReadIt) {
  constexpr int kForSeveral = 4101, kClosed = 60, kMainScreenComes = 3;
  // There are two ways back, a full sign-in and a mere reconnection. Each round has its own pair
  // of roles, so nothing still owed from the first can show up in the second.
  for (const bool signsIn : {true, false}) {
    const auto mate = Join(signsIn ? "乙" : "丁"), captain = Join(signsIn ? "甲" : "丙");
    EnterTogether(*captain, *mate, kForSeveral);
    mate->LoseLine();
    Pass(1);
    standIn.Order("rout");
    // A minute after the win the dungeon has closed, so the result must have been kept apart from
    // it.
    Pass(kClosed);
    Somebody back(Folder() + "/packed");
    // Hearings at different moments are gathered here, because each one empties the queue. On the
    // way through the sign-in the first teleport is awaited separately and so doesn't count
    // against the check at the end.
    std::set<int> heard;
    const auto hear = [&] {
      for (const GamePacket& one : back.Hear()) {
        if (one.command) heard.insert(one.id);
      }
    };
    if (signsIn) {
      back.SignIn("乙");
      back.Send(ProtocolIn::CMD_LOGIN, mate->id);
      back.Await(ProtocolOut::CMD_MAP_TELEPORT);
      back.Send(ProtocolIn::CMD_MAP_READY);
      EXPECT_FALSE(back.Hears(ProtocolOut::CMD_RAID_FINISH)) << "the main screen would hide it";
    } else {
      back.Send(msg::C2SReconnection{.roleId = mate->id});
      hear();
    }
    Pass(kMainScreenComes);
    hear();
    EXPECT_TRUE(heard.contains(ProtocolOut::CMD_RAID_FINISH));
    EXPECT_FALSE(heard.contains(ProtocolOut::CMD_MAP_TELEPORT)) << signsIn;
  }
}

TEST_F(Doors, WhoWasCutOffOnHisWayIntoADungeonIsLedThereAgainBeforeHeHearsHowItEnded) {
  constexpr int kForOne = 4130, kMainScreenComes = 3;
  const auto player = Join("甲");
  player->Send(ProtocolIn::CMD_ENTER_RAID, kForOne);
  player->Await(ProtocolOut::CMD_MAP_TELEPORT);
  // The dungeon is won before he has reported his arrival, so the server owes him both the way in
  // and the result.
  standIn.Order("rout");
  player->LoseLine();
  Somebody back(Folder() + "/packed");
  back.Send(msg::C2SReconnection{.roleId = player->id});
  std::set<int> heard;
  // Both checks below use this one hearing, since a second one would find the packets gone. The
  // result may come only after he has reported his arrival and three more seconds have passed.
  for (const GamePacket& one : back.Hear()) {
    if (one.command) heard.insert(one.id);
  }
  EXPECT_TRUE(heard.contains(ProtocolOut::CMD_MAP_TELEPORT));
  EXPECT_FALSE(heard.contains(ProtocolOut::CMD_RAID_FINISH));
  back.Send(ProtocolIn::CMD_MAP_READY);
  back.Hear();
  Pass(kMainScreenComes);
  EXPECT_TRUE(back.Hears(ProtocolOut::CMD_RAID_FINISH));
}

TEST_F(Doors, WhoWasCutOffAtTheLastBoxesGetsOneAndNobodyTwo) {
  constexpr int kRealm = 2402, kWaves = 20, kWavesToBoxes = 5, kBreak = 11, kForBoxes = 17;
  const auto mate = Join("乙"), captain = Join("甲");
  EnterTogether(*captain, *mate, kRealm);
  // Plays 19 of the 20 waves. After waves 5, 10 and 15 the boxes take 17 seconds, otherwise the
  // break takes 11: 3 * 17 + 16 * 11 = 227 seconds in all. The last wave is won below, after the
  // mate has been cut off.
  for (int wave = 1; wave < kWaves; ++wave) {
    standIn.Order("rout");
    Pass(wave % kWavesToBoxes == 0 ? kForBoxes : kBreak);
  }
  mate->LoseLine();
  // Drops the messages about the earlier boxes, so that the counts begin with the last ones.
  captain->Hear();
  const auto boxes = [&] {
    return captain->Heard([](const GamePacket& one) { return one.id == ProtocolOut::CMD_MYSTERY_BOXMESSAGE; });
  };
  standIn.Order("rout");
  Pass(kForBoxes);
  EXPECT_EQ(boxes(), 1);
  Somebody back(Folder() + "/packed");
  back.Send(msg::C2SReconnection{.roleId = mate->id});
  back.Hear();
  Pass(kBreak);
  // The count starts anew with each call, so this is the second message in all: one while the mate
  // was away and one more after his return.
  EXPECT_EQ(boxes(), 1) << "his own";
}

TEST_F(Doors, WhoWasCutOffAsABattleEndedHearsHowOnceHeIsBack) {
  constexpr int kForgotten = 25;  // nothing waits for him any more
  const auto mate = Join("乙"), deserter = Join("丙"), other = Join("甲");
  EnterArena({mate.get(), deserter.get(), other.get()});
  // One of the three deletes his role in the middle of the battle. It must still come to its end,
  // and the mate who is merely cut off must still be told.
  deserter->Send(ProtocolIn::CMD_ROLE_LOGOFF);
  deserter->Send(ProtocolIn::CMD_ROLE_REMOVE, deserter->id);
  deserter->Hear();
  Pass(kForgotten);
  mate->LoseLine();
  Pass(1);
  // Ends the battle by running out its time, as nobody here wins it.
  standIn.Order("expire");
  Pass(1);
  EXPECT_TRUE(other->Hears(ProtocolOut::CMD_ARENA_FINISH));
  Somebody back(Folder() + "/packed");
  back.Send(msg::C2SReconnection{.roleId = mate->id});
  EXPECT_TRUE(back.Hears(ProtocolOut::CMD_ARENA_FINISH));
}

TEST_F(Doors, AMatchBeginsWhileAnotherWaitsForItsPlayer) {
  const auto thinks = Join("乙"), ready = Join("甲");
  // The five seconds after each search let the first be given a match before the second begins to
  // look. The first never says that he is ready, and that must not hold up the other.
  for (Somebody* one : {thinks.get(), ready.get()}) {
    one->Send(ProtocolIn::CMD_MINGGUANG_BEGIN_MATCH);
    one->Hear();
    Pass(5);
  }
  Pass(5);
  ready->Send(ProtocolIn::CMD_MINGGUANG_READY);
  EXPECT_TRUE(ready->Hears(ProtocolOut::CMD_MAP_TELEPORT));
}

TEST_F(Doors, WhoeverGoesWithHisGuildsCartHearsOnceThatItHasArrived) {
  constexpr int kGuild = 3131, kAccepted = 1, kRiver = 204002, kNearItsEnd = 130'00;
  // The members join as novices and are then taken into the leader's guild by application. One of
  // them goes offline before the cart starts, one during its journey, and one has his role
  // deleted.
  const auto away = Join("丁", false), mate = Join("乙", false), deserter = Join("丙", false), leader = Join("甲");
  for (const auto& one : {away.get(), mate.get(), deserter.get()}) {
    one->Send(msg::C2SGuildApplyJoin{{kGuild}});
    one->Hear();
    leader->Send(msg::C2SGuildApplyHandle{kAccepted, {one->id}});
    leader->Hear();
  }
  away->LoseLine();
  standIn.Set("activity", std::to_string(ActivityId::kCashCarrier));
  standIn.Order("skip");
  for (const auto& one : {mate.get(), deserter.get(), leader.get()}) {
    one->Send(ProtocolIn::CMD_MAP_TELEPORT, kRiver);
    one->Send(ProtocolIn::CMD_MAP_READY);
    one->Hear();
  }
  leader->Send(ProtocolIn::CMD_GUILDDART_DART_START);
  leader->Hear();
  Pass(2);
  // The role is deleted over another connection while its own is still open, so the cart's company
  // loses a member who has not left.
  Somebody elsewhere(Folder() + "/packed");
  elsewhere.SignIn("丙");
  elsewhere.Send(ProtocolIn::CMD_ROLE_REMOVE, deserter->id);
  elsewhere.Hear();

  int told = 0;
  // At most 30 rounds of two seconds each. The leader asks where the cart is and moves there, so
  // that he stays with it to its end; the loop stops as soon as the arrival has been told.
  for (int i = 0; i < 30 && told == 0; ++i) {
    Pass(2);
    leader->Send(ProtocolIn::CMD_GUILDDART_DART_TRACE);
    for (const GamePacket& one : leader->Hear()) {
      told += one.command && one.id == ProtocolOut::CMD_GUILDDART_DART_SUCCESS;
      if (!one.command || one.id != ProtocolOut::CMD_GUILDDART_DART_TRACE) continue;
      one.command->ReadVarint32();
      const auto place = text::Ints(one.command->ReadString(), ',');
      leader->Send(ProtocolIn::CMD_MAP_MOVE_POS, place.at(0), place.at(1), place.at(2));
      // Past 13,000 on the first axis the cart is nearly there, so the mate is cut off shortly
      // before the arrival and misses it.
      if (place.at(0) > kNearItsEnd) mate->LoseLine();
    }
  }
  EXPECT_EQ(told, 1) << "also by whoever asks where it is as it arrives";
  // The first return brings the news and the contribution once each; the second return brings
  // neither.
  for (const bool owed : {true, false}) {
    Somebody back(Folder() + "/packed");
    back.Send(msg::C2SReconnection{.roleId = mate->id});
    int heard = 0, paid = 0;
    for (const GamePacket& one : back.Hear()) {
      heard += one.command && one.id == ProtocolOut::CMD_GUILDDART_DART_SUCCESS;
      // The pay is no command but a message about points, so it is recognised by the kind of point
      // that it is about.
      paid += !one.command && one.id == msg::S2CPointMsg::MessageType &&
              one.data.As<msg::S2CPointMsg>()->pointId == ResourcePointType::GAMGCONTRIBUTION;
    }
    EXPECT_EQ(heard, owed);
    EXPECT_EQ(paid, owed);
  }

  Somebody late(Folder() + "/packed");
  for (const char* time : {"5:00", ""}) {  // on the next day
    standIn.Set("time", time);
    standIn.Order("skip");
  }
  leader->Send(ProtocolIn::CMD_GUILDDART_DART_START);
  // The silence checked next would mean nothing if no second cart had set out.
  ASSERT_EQ(leader->Await(ProtocolOut::CMD_GUILDDART_DART_START)->ReadShort(), 1);
  late.Send(msg::C2SReconnection{.roleId = away->id});
  EXPECT_FALSE(late.Hears(ProtocolOut::CMD_GUILDDART_DART_SUCCESS)) << "another one is on its way";
}

TEST_F(Doors, WhoComesBackDuringAGuildWarStillFindsItOpen) {
  const auto player = Join("甲");
  standIn.Set("activity", std::to_string(ActivityId::kGangWarsFinal));
  standIn.Order("skip");
  player->LoseLine();
  Pass(1);
  Somebody back(Folder() + "/packed");
  back.Send(msg::C2SReconnection{.roleId = player->id});
  std::set<int> ended;
  // Gathers all activities that are reported as closed. That one of them is found shows that the
  // reports have come, so the absence of the other can be relied on.
  for (const GamePacket& one : back.Hear()) {
    if (one.command && one.id == ProtocolOut::CMD_ACTIVITY_CLOSE) ended.insert(one.command->ReadVarint32());
  }
  EXPECT_TRUE(ended.contains(ActivityId::kPeachRobbery));
  EXPECT_FALSE(ended.contains(ActivityId::kGangBattle)) << "the client knows one state of both";
}

TEST_F(Doors, WhoRidesAmongTheHundred) {
  const auto captain = Join("甲"), mate = Join("乙");
  TakeIn(*captain, Found(*captain), *mate);
  // Fills the rest of the team with strangers. The mate asks first, so not only the captain's
  // request must find a match.
  captain->Send(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE);
  captain->Hear();
  for (const auto& one : {mate.get(), captain.get()}) {
    one->Send(ProtocolIn::CMD_BAIQI_MAP_ENTER);
    EXPECT_TRUE(one->Hears(ProtocolOut::CMD_BAIQI_RAID_MATCH)) << one->name << ", however few are free";
  }
}

TEST_F(Doors, WhoeverHasBeenInTheGroveWithHisTeamSignsUpForNoOtherThatDay) {
  const auto captain = Join("甲"), away = Join("丙"), mate = Join("乙");  // at noon, when it is open
  const int team = Found(*captain);
  for (const auto& other : {mate.get(), away.get()}) TakeIn(*captain, team, *other);
  away->LoseLine();
  // The mate agrees before the captain signs up, while the third can't answer because his line is
  // gone. The answer to the first request is dropped unchecked; the one two seconds later must be
  // a success.
  mate->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP_TEAM_VOTE, std::uint8_t{1});
  mate->Hear();
  captain->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  captain->Hear();
  Pass(2);
  captain->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  EXPECT_TRUE(captain->Hears(ProtocolOut::CMD_TAOYUAN_SIGNUP));
  Pass(6);
  // Tells whether he is led in, and brings him out again so that it can be asked a second time. He
  // reports two arrivals, one inside and one back outside.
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
  mate->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, 0, 0, std::int64_t{0});
  // He has left the team, but that gives him no fresh start: the new application gets no answer of
  // success, while the grove that he was in lets him in again.
  mate->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  EXPECT_FALSE(mate->Hears(ProtocolOut::CMD_TAOYUAN_SIGNUP));
  EXPECT_TRUE(enters()) << "the one that he knows is still open";
  standIn.Set("time", "13:00");
  standIn.Order("skip");
  Pass(2);
  EXPECT_TRUE(mate->HearsOfDeed(ActivityId::kPeachRobbery)) << "done only once it is over";
}

TEST_F(Doors, WhoeverFightsForTigerOrDragonIsCalledUntilTheyClose) {
  // The fight is won, but the deed isn't reported while the activity is still open. It comes after
  // the skip to one o'clock.
  const auto player = WinPoints();
  Pass(2);
  EXPECT_FALSE(player->HearsOfDeed(TigerDragonProxy::kActivity));
  standIn.Set("time", "13:00");
  standIn.Order("skip");
  Pass(2);
  EXPECT_TRUE(player->HearsOfDeed(TigerDragonProxy::kActivity));
}

TEST_F(Doors, WhoeverGoesDuringAFightOfManyIsStillCalledAndHasDoneItOnceItIsOver) {
  auto player = Join("甲");
  std::map<int, int> done;  // as he reads when he is back
  // Cuts the player off, optionally skips to a time, reconnects him and returns how often the
  // activity counts as done. The map is kept from call to call, and an activity that has not been
  // reported reads as 0.
  const auto doneAfterLoss = [&](int activity, const char* until) {
    const auto id = player->id;
    player->LoseLine();
    Pass(1);
    Somebody other(Folder() + "/packed");  // orders want somebody who is there
    other.Hear();
    standIn.Set("time", until);
    // Without a time nothing is skipped and only the seconds below pass, so the activity is still
    // running when he returns.
    if (*until) standIn.Order("skip");
    standIn.Set("time", "");
    Pass(15);
    player = std::make_unique<Somebody>(Folder() + "/packed");
    // The new connection knows no id, so the old one, copied before the loss, is both sent and
    // stored for the next call.
    player->Send(msg::C2SReconnection{.roleId = player->id = id});
    player->Hear();  // he is back before the time passes
    Pass(2);
    for (const GamePacket& one : player->Hear()) {
      // An info may hold several rows here, so all are read, unlike in HearsOfDeed, which wants
      // exactly one.
      if (!one.command || one.id != ProtocolOut::CMD_ACTIVITY_INFO) continue;
      for (const auto& [row, count] : SecondPlayer::ReadDeeds(*one.command)) done[row] = count;
    }
    return done[activity];
  };
  player->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  Pass(6);
  player->Send(ProtocolIn::CMD_TAOYUAN_JOIN_IN);
  player->Arrive();
  EXPECT_EQ(doneAfterLoss(ActivityId::kPeachRobbery, ""), 0);
  EXPECT_EQ(doneAfterLoss(ActivityId::kPeachRobbery, "14:01"), 1);

  EnterFinal({player.get()});
  EXPECT_EQ(doneAfterLoss(ActivityId::kGangWarsFinal, ""), 0);
  EXPECT_EQ(doneAfterLoss(ActivityId::kGangWarsFinal, "20:41"), 1);
}

TEST_F(Doors, WhoeverLeavesTheFinalOfTheGuildWarsHasDoneItOnceItIsOver) {
  constexpr int kMatch = 330;
  const auto player = Join("甲");
  EnterFinal({player.get()});
  // He leaves as soon as he is on the field. The 330 seconds then carry the match past its end,
  // and the deed is expected although he was not there for it.
  player->Send(ProtocolIn::CMD_GUILDBATTLEPRE_LEAVE);
  player->Arrive();
  Pass(kMatch);
  EXPECT_TRUE(player->HearsOfDeed(ActivityId::kGangWarsFinal));
}

TEST_F(Doors, WhoeverLeavesChestsOfABattleBehindFindsThemInTheNextOne) {
  const auto player = WinPoints();
  // This connection is opened before the player goes, so that somebody is there to give the orders
  // to skip. It takes over his role afterwards.
  Somebody back(Folder() + "/packed");
  back.Hear();
  player->LoseLine();
  // First to the next morning and then into the hours of the next fight, where what was left
  // behind is to be handed out.
  for (const char* time : {"6:00", "12:30"}) {
    standIn.Set("time", time);
    standIn.Order("skip");
  }
  back.Send(msg::C2SReconnection{.roleId = player->id});
  back.Hear();
  Pass(2);
  back.Send(msg::C2SMailList());
  int letters = 0;
  for (const GamePacket& one : back.Hear()) {
    if (one.command || one.id != msg::S2CMailList::MessageType) continue;
    // Letters are told by their title, "龙虎斗奖励", the reward for the fight. Exactly one is expected,
    // so the chests are neither lost nor sent twice.
    for (const auto& letter : one.data.As<msg::S2CMailList>()->mailPart) letters += letter.title.Text() == "龙虎斗奖励";
  }
  EXPECT_EQ(letters, 1);
}

TEST_F(Doors, WhoeverWaitsForOneMatchLooksForNoOther) {
  using In = ProtocolIn;
  using Out = ProtocolOut;
  const auto player = Join("甲");
  standIn.Set("activity", std::to_string(DeathFightProxy::kActivity));
  standIn.Order("skip");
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
  // Each search takes its turn as the first, with the other two begun on top of it. Only the first
  // may be confirmed, and it is ended so that the next round starts without one.
  for (const Search& first : searches) {
    first.begin();
    for (const Search& one : searches) {
      if (&one != &first) one.begin();
    }
    // A set, so that a confirmation counts once however often it comes.
    std::set<int> begun;
    for (const GamePacket& news : player->Hear()) {
      if (std::ranges::count(searches, news.id, &Search::answer) > 0) begun.insert(news.id);
    }
    EXPECT_EQ(begun, std::set{first.answer});
    first.end();
  }
}

TEST_F(Doors, WhoeverSignsInElsewhereWaitsForNoMatchAnyMore) {
  const auto player = Join("甲");
  player->Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  // Makes sure that the search is running before the same role signs in over another connection.
  // If the server kept it, the new request below would go unanswered.
  player->Await(ProtocolOut::CMD_ARENA_BEGIN_MATCH);
  Somebody elsewhere(Folder() + "/packed");
  elsewhere.SignIn("甲");
  elsewhere.Send(ProtocolIn::CMD_LOGIN, player->id);
  elsewhere.Arrive();
  Pass(5);
  elsewhere.Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  EXPECT_TRUE(elsewhere.Hears(ProtocolOut::CMD_ARENA_BEGIN_MATCH));
}

TEST_F(Doors, WhoeverIsDeletedBeforeHisDuelBeginsIsLeftOutOfIt) {
  const auto player = Join("甲"), deserter = Join("乙");
  standIn.Set("activity", std::to_string(DeathFightProxy::kActivity));
  standIn.Order("skip");
  // Both search and both consent, so the duel is fixed when one of them deletes his role ten
  // seconds later, before it begins.
  for (const auto& one : {player.get(), deserter.get()}) one->Send(msg::C2STrailMatchBegin());
  Pass(5);
  for (const auto& one : {player.get(), deserter.get()}) one->Send(msg::C2STrailDeadyBegin());
  Pass(10);
  deserter->Send(ProtocolIn::CMD_ROLE_LOGOFF);
  deserter->Send(ProtocolIn::CMD_ROLE_REMOVE, deserter->id);
  deserter->Hear();
  Pass(25);
  player->Send(msg::C2SEnterTrail());
  player->Hear();
  // Being able to search again shows that the player isn't held by a duel whose opponent no longer
  // exists.
  player->Send(msg::C2STrailMatchBegin());
  EXPECT_TRUE(player->Heard(
      [](const GamePacket& one) { return !one.command && one.id == msg::S2CTrailMatchBegin::MessageType; }));
}

TEST_F(Doors, FriendsAndTeachersHearThatARoleIsDeleted) {
  constexpr std::uint8_t kYes = 1;
  const auto teacher = Join("甲"), student = Join("乙", false);
  standIn.Set("level", "20");
  standIn.Order("rise");
  TakeIn(*teacher, Found(*teacher), *student);
  // Friendship needs an application from both sides. The bond of teacher and student takes more
  // steps: the teacher opens it, the student agrees, and the teacher concludes it, each awaited by
  // the other before he goes on.
  teacher->Send(ProtocolIn::CMD_FRIEND_ADDAPPLY, student->id);
  teacher->Send(ProtocolIn::CMD_MENTOR_UI);
  student->Await(ProtocolOut::CMD_MENTOR_UI);
  student->Send(ProtocolIn::CMD_FRIEND_ADDAPPLY, teacher->id);
  student->Send(ProtocolIn::CMD_MENTOR_VOTE, kYes);
  teacher->Await(ProtocolOut::CMD_MENTOR_VOTE);
  teacher->Send(ProtocolIn::CMD_MENTOR_CREATE, student->id);
  teacher->Await(ProtocolOut::CMD_MENTOR_CREATE);
  student->Send(ProtocolIn::CMD_ROLE_LOGOFF);
  student->Send(ProtocolIn::CMD_ROLE_REMOVE, student->id);
  student->Hear();
  // Both kinds of notice are counted in one hearing, as separate calls would lose one of them. Two
  // means one for the friend and one for the teacher.
  EXPECT_EQ(teacher->Heard([](const GamePacket& one) {
    return one.command && (one.id == ProtocolOut::CMD_FRIEND_DEL || one.id == ProtocolOut::CMD_MENTOR_DISPOSE_ALERT);
  }),
            2);
}

TEST_F(Doors, WhoHearsWhom) {
  const auto speaker = Join("甲"), listener = Join("乙"), stranger = Join("丙");
  const int team = Found(*speaker);
  TakeIn(*speaker, team, *listener);
  TakeIn(*speaker, team, *stranger);
  // Both sit in the speaker's team and place and differ only in this blacklist, so the listener's
  // silence can come from nothing else.
  listener->Send(ProtocolIn::CMD_FRIEND_ADDBLACKLIST, speaker->id);
  listener->Hear();
  const auto hear = [&](Somebody& one) {
    // Chat comes as a command on the channels of this server and as a message between servers, so
    // the id to look for depends on the kind of packet.
    return one.Heard([](const GamePacket& packet) {
      return packet.id == (packet.command ? int{ProtocolOut::CMD_GM_MSG_CALLBACK} : msg::S2CKuafuChatMsg::MessageType);
    });
  };
  // Starts the stranger's count from nothing; the listener's queue has been emptied just above.
  hear(*stranger);
  const auto expect = [&](const std::string& where) {
    speaker->Hear();
    EXPECT_EQ(hear(*stranger), 1) << where;
    EXPECT_EQ(hear(*listener), 0) << where;
  };
  for (const int channel :
       {ChatType::CHAT_TYPE_CHANNEL_WORLD, ChatType::CHAT_TYPE_CHANNEL_TEAM, ChatType::CHAT_TYPE_CHANNEL_CURRENT}) {
    speaker->Send(ProtocolIn::CMD_GM_MSG, channel, std::int64_t{0}, "有人吗？", 0);
    expect("channel " + std::to_string(channel));
  }
  speaker->Send(msg::C2SKuafuChatMsg{"有人吗？"});
  expect("between servers");
}

TEST_F(Doors, WhoJoinsATeam) {
  const auto first = Join("甲"), second = Join("乙"), guest = Join("丙");
  const int team = Found(*first);
  const auto alert = [](Somebody& one) { return int{one.Await(ProtocolOut::CMD_ORGANIZE_ALERT)->ReadByte()}; };
  const auto listed = [&](Somebody& one) {  // nearby, among those who can be asked
    one.Send(ProtocolIn::CMD_ORGANIZE_NEARBY_ROLE);
    const auto list = one.Await(ProtocolOut::CMD_ORGANIZE_ROLE_LIST);
    return list->ReadShort();
  };
  const auto leave = [](Somebody& one) {
    one.Send(ProtocolIn::CMD_ORGANIZE_LEAVE, 0, 0, std::int64_t{0});
    one.Hear();
  };
  // The codes that an alert carries. They tell the refusals apart, so a test sees that the request
  // failed for the right reason.
  enum { kFull = 6, kInvited = 9, kHasOne = 10, kDissolved = 13 };
  guest->Send(ProtocolIn::CMD_ORGANIZE_APPLY, team);
  first->Await(ProtocolOut::CMD_ORGANIZE_APPLY_LIST);
  // Between applying and being admitted the guest founds a team of his own, so the captain's
  // consent comes for somebody who is no longer free.
  Found(*guest);
  first->Hear();
  Admit(*first, team, *guest);
  EXPECT_EQ(alert(*first), kHasOne) << "he leads his own by now";
  first->Send(ProtocolIn::CMD_ORGANIZE_INVITE, team, guest->id);
  EXPECT_EQ(alert(*first), kHasOne);

  // The number nearby isn't known here, so only the change is checked: one fewer once the second
  // has joined.
  const int before = listed(*first);
  TakeIn(*first, team, *second);
  EXPECT_EQ(listed(*first), before - 1) << "who is in it isn't asked again";
  // With strangers in the remaining places the team is full, and both ways in, invitation and
  // application, must be refused with the same code.
  first->Send(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE);
  first->Hear();
  leave(*guest);
  first->Send(ProtocolIn::CMD_ORGANIZE_INVITE, team, guest->id);
  EXPECT_EQ(alert(*first), kFull);
  guest->Send(ProtocolIn::CMD_ORGANIZE_APPLY, team);
  EXPECT_EQ(alert(*guest), kFull);

  constexpr int kInvitation = 2;
  const int brief = Found(*guest);
  leave(*second);
  guest->Send(ProtocolIn::CMD_ORGANIZE_INVITE, brief, second->id);
  second->Await(ProtocolOut::CMD_ORGANIZE_APPLY_LIST);
  leave(*guest);
  // Unlike in Admit, the one who accepts is the one invited: he gives his own id, the kind 2 for
  // an invitation and the inviter's id. The team named has been dissolved by then, as its only
  // member has left.
  second->Send(ProtocolIn::CMD_ORGANIZE_ACCEPT, brief, second->id, kInvitation, guest->id);
  EXPECT_EQ(alert(*second), kDissolved) << "who invited has gone";
}

TEST_F(Doors, AStudentMayStillSayNoBeforeHeIsTaken) {
  constexpr std::uint8_t kNo = 0, kYes = 1;
  constexpr std::int64_t kOwnStudent = 9001;  // of every veteran
  const auto teacher = Join("甲");
  // Set after the teacher has joined, so it is the student who comes in with level 25.
  standIn.Set("level", "25");
  const auto student = Join("乙");
  // As a veteran he has a student himself, and he gives him up before he becomes one.
  student->Send(ProtocolIn::CMD_MENTOR_DISPOSE, kOwnStudent);
  TakeIn(*teacher, Found(*teacher), *student);
  teacher->Send(ProtocolIn::CMD_MENTOR_UI);
  student->Await(ProtocolOut::CMD_MENTOR_UI);
  // He agrees and then changes his mind. The teacher hears both answers, and the last one counts:
  // the bond that he asks for next must not be concluded.
  for (const std::uint8_t answer : {kYes, kNo}) {
    student->Send(ProtocolIn::CMD_MENTOR_VOTE, answer);
    EXPECT_EQ(teacher->Await(ProtocolOut::CMD_MENTOR_VOTE)->ReadByte(), answer);
  }
  teacher->Send(ProtocolIn::CMD_MENTOR_CREATE, student->id);
  EXPECT_FALSE(teacher->Hears(ProtocolOut::CMD_MENTOR_CREATE));

  teacher->Send(ProtocolIn::CMD_MENTOR_UI);
  student->Await(ProtocolOut::CMD_MENTOR_UI);
  // In a second round it is the teacher who withdraws, and the waiting student must hear of that.
  teacher->Send(ProtocolIn::CMD_MENTOR_VOTE, kNo);
  EXPECT_EQ(student->Await(ProtocolOut::CMD_MENTOR_VOTE)->ReadByte(), kNo) << "who waits is told";
}

TEST_F(Doors, CommonPeopleGoBackToTheirOwnTeam) {
  constexpr std::int64_t kAlone = 9008;  // leads a team of one
  const auto captain = Join("甲");
  // The five seconds give common people time to move before the teams are counted. The list's
  // answer begins with a byte, and the number of teams follows.
  const auto teams = [&] {
    Pass(5);
    captain->Hear();
    captain->Send(ProtocolIn::CMD_ORGANIZE_LIST, -1);
    const auto list = captain->Await(ProtocolOut::CMD_ORGANIZE_LIST);
    list->ReadByte();
    return int{list->ReadShort()};
  };
  const int before = teams();
  // One team is founded and one given up, so the count stays: 8 + 1 - 1 = 8, for example. When the
  // captain leaves, his team goes and the invited one leads his own again, which is 8 once more.
  captain->Send(ProtocolIn::CMD_ORGANIZE_INVITE, Found(*captain), kAlone);
  EXPECT_EQ(teams(), before) << "his has gone, the player's has come";
  captain->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, 0, 0, std::int64_t{0});
  EXPECT_EQ(teams(), before);
}

TEST_F(Doors, WhoWasCutOffAsHisTeamWentInIsCalledOnceHeIsBack) {
  constexpr int kForSeveral = 4101;
  // The first round removes the mate from the team while he is away, the second doesn't. Other
  // roles are used in each, so neither round is burdened with the other's team.
  for (const bool isSentAway : {true, false}) {
    const auto mate = Join(isSentAway ? "丙" : "乙"), captain = Join(isSentAway ? "丁" : "甲");
    const int team = Found(*captain);
    TakeIn(*captain, team, *mate);
    captain->Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, kForSeveral);
    mate->Await(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY);
    // He has heard the call but not answered it, and the captain is led in without him.
    mate->LoseLine();
    Pass(2);
    captain->Arrive();
    if (isSentAway) captain->Send(ProtocolIn::CMD_ORGANIZE_LEAVE, team, 0, mate->id);
    captain->Hear();
    Somebody back(Folder() + "/packed");
    back.Send(msg::C2SReconnection{.roleId = mate->id});
    EXPECT_EQ(back.Hears(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY), !isSentAway);
    // He sends his consent in either case. It may lead him in only if he still belongs to the
    // team.
    back.Send(ProtocolIn::CMD_TREAM_ENTER_RAID_READY, team, kForSeveral);
    EXPECT_EQ(back.Hears(ProtocolOut::CMD_MAP_TELEPORT), !isSentAway);
  }
}

TEST_F(Doors, WhoeverIsAwayFromTheEndOfAGuildWarIsPaidOnceHeIsBack) {
  constexpr int kMatch = 301, kClosed = 15, kMainScreenComes = 3, kReading = 10, kDrawn = 2;
  Join("甲")->LoseLine();  // the only one with a guild of common people, who would fight
  const auto player = Join("乙"), mate = Join("丙");
  EnterFinal({player.get(), mate.get()});
  // He is cut off five seconds before the match of 301 seconds is over, so he misses its result
  // but has taken part in it.
  Pass(kMatch - 5);
  mate->LoseLine();
  Pass(5);
  EXPECT_EQ(player->Await(ProtocolOut::CMD_GUILDBATTLEFINAL_WINRESULT)->ReadByte(), kDrawn);
  Pass(kClosed);
  using Ids = std::vector<int>;
  // Notes pay and news in the order in which they arrive, so the comparison below also covers
  // their sequence.
  const auto hear = [&](Somebody& one, int seconds) {
    Pass(seconds);
    Ids heard;
    for (const GamePacket& packet : one.Hear()) {
      const bool paid = !packet.command && packet.id == msg::S2CPointMsg::MessageType &&
                        packet.data.As<msg::S2CPointMsg>()->pointId == ResourcePointType::GAMGCONTRIBUTION;
      const bool told = packet.command && (packet.id == ProtocolOut::CMD_GUILDBATTLEFINAL_WINRESULT ||
                                           packet.id == ProtocolOut::CMD_GUILDBATTLEFINAL_KILLERRANK);
      if (paid || told) heard.push_back(packet.id);
    }
    return heard;
  };
  for (const bool owed : {true, false}) {
    Somebody back(Folder() + "/packed");
    back.Send(msg::C2SReconnection{.roleId = mate->id});
    if (owed) back.Arrive();
    const Ids match{msg::S2CPointMsg::MessageType, ProtocolOut::CMD_GUILDBATTLEFINAL_WINRESULT};
    // On the first return pay and result come within three seconds, and the ranking only during
    // the ten after that, when he has had time to read. The second return brings nothing.
    EXPECT_EQ(hear(back, kMainScreenComes), owed ? match : Ids());
    EXPECT_EQ(hear(back, kReading), owed ? Ids{ProtocolOut::CMD_GUILDBATTLEFINAL_KILLERRANK} : Ids());
  }
}

TEST_F(Doors, WhoeverIsAwayAsTheFinalBeginsFightsOnceHeIsBack) {
  constexpr int kBegun = 40, kMoment = 2;
  const auto player = Join("甲"), mate = Join("乙");
  WaitForFinal({player.get(), mate.get()});
  mate->LoseLine();
  // Forty seconds go beyond the 31 of preparation, so the fight has begun without him and he must
  // be led to the field on his return.
  Pass(kBegun);
  Somebody back(Folder() + "/packed");
  back.Send(msg::C2SReconnection{.roleId = mate->id});
  back.Hear();
  Pass(kMoment);
  EXPECT_TRUE(back.Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "he stays in the camp";
}

TEST_F(Doors, TheFinalEndsWithItsHours) {
  constexpr int kAlmostOver = 38 * 60, kPreparation = 31, kMatch = 300;
  const auto player = Join("甲");
  standIn.Set("activity", std::to_string(ActivityId::kGangWarsFinal));
  standIn.Order("skip");
  // 38 * 60 = 2280 seconds of the final have passed when he enters, and 2311 after the
  // preparation. A match that ran its full 300 seconds would go beyond the final's hours.
  Pass(kAlmostOver);
  player->Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER);
  player->Arrive();
  Pass(kPreparation);
  player->Await(ProtocolOut::CMD_MAP_TELEPORT);
  player->Send(ProtocolIn::CMD_MAP_READY);
  const auto status = player->Await(ProtocolOut::CMD_GUILDBATTLEPRE_STATUS);
  status->ReadByte();
  // Soon after the start a whole match would show nearly 300 seconds left; less than 150 means
  // that it has been cut short.
  EXPECT_LT(status->ReadVarint32(), kMatch / 2);
}

TEST_F(Doors, WhoeverIsSentOffFromTheFinalReadsForHowLong) {
  constexpr int kGuild = 3131, kAccepted = 1, kMainScreenComes = 3, kSentOff = 9;
  const auto leader = Join("甲"), member = Join("乙", false);
  member->Send(msg::C2SGuildApplyJoin{{kGuild}});
  member->Hear();
  leader->Send(msg::C2SGuildApplyHandle{kAccepted, {member->id}});
  leader->Hear();
  WaitForFinal({member.get(), leader.get()});
  leader->Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_VIEW);
  const auto lineUp = leader->Await(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_VIEW);
  std::map<std::string, int> bodies;
  // All fields of a row have to be read, even those not needed, or the next row would begin in the
  // wrong place.
  for (int left = lineUp->ReadByte(); left > 0; --left) {
    const int body = lineUp->ReadVarint32();
    bodies[lineUp->ReadString()] = body;
    lineUp->ReadByte();
    lineUp->ReadLong();
    lineUp->ReadByte();
    lineUp->ReadByte();
  }
  // The request names the member by the number he has in the line-up and not by his role's id,
  // hence the list above.
  leader->Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_KICKOUT, bodies.at(member->name));
  leader->Hear();
  member->Arrive();
  Pass(kMainScreenComes);
  // Three seconds after he has arrived outside he gets the answer to entering, now with the code
  // for somebody who was sent off.
  EXPECT_EQ(member->Await(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_ENTER)->ReadByte(), kSentOff);
}

TEST_F(Doors, WhoWasCutOffOnHisWayIntoADuelMayStillGiveUp) {
  constexpr std::int64_t kOpponent = 9002;
  const auto player = Join("甲");
  player->Send(ProtocolIn::CMD_CHALLENGE_INVITE, kOpponent);
  // The duel begins a few seconds after the invitation. He is cut off before he reports his
  // arrival, so he has not seen the count yet.
  Pass(3);
  player->Await(ProtocolOut::CMD_MAP_TELEPORT);
  player->LoseLine();
  for (const bool first : {true, false}) {
    Somebody back(Folder() + "/packed");
    back.Send(msg::C2SReconnection{.roleId = player->id});
    // The first return leads him in again, and the status that follows lets him give up. The line
    // is then lost once more, and the second return must bring no status.
    if (first) {
      back.Await(ProtocolOut::CMD_MAP_TELEPORT);
      back.Send(ProtocolIn::CMD_MAP_READY);
    }
    EXPECT_EQ(back.Hears(ProtocolOut::CMD_CHALLENGE_STATUS), first) << "the count is on his screen by then";
    back.LoseLine();
  }
}

}  // namespace G::roadtest
