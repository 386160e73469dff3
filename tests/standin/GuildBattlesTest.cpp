/*
 * Takes players through the events of guilds and checks who may enter, how each event ends, what
 * it pays and when it counts as done. GuildEvents drives the real proxies of one client and waits
 * for their state to change, with a SecondPlayer beside it where others are needed. GuildsAtWar
 * has only such second players, who send and read packets themselves, so there the order of reads
 * must follow the layout of each packet. Both move a shared clock with SkipTo, to an activity or
 * to a time of day, and an event is open only once the clock has reached it.
 */
#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/define/RoleType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/QuestionBankPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/chat/ChatProxy.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildAnswerVO.h"
#include "features/guild/NewGangProxy.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/guildbattles/FactionBonfireProxy.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "hud/revive/ReviveProxy.h"
#include "net/ErrorCode.h"
#include "net/messages/Guild.h"
#include "net/messages/GuildBattles.h"
#include "net/messages/Items.h"
#include "net/messages/Session.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"
#include "world/Ground.h"
#include "world/characters/CharacterVo.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G::roadtest {

// Each event of guilds from the way in to the way out, at its hour.
class GuildEvents : public WholeRoad {
 protected:
  // The scene in which the tests expect a player to be once an event has let him go.
  static constexpr int kVillage = 201001;

  // The steps stop at the first that fails. The guild is waited for last, because the requests of
  // the events that follow are made as one of its members.
  bool Begin() {
    if (!ReachLogin() || !Pass(road.IntoGame()) || !village.Promote()) return false;
    return player.Wait([] { return GangProxy::haveGuild(); });
  }
  bool IsIn(int scene) {
    return player.Wait([=] {
      // The current scene may be null, so it is checked before its id is read. The id alone is not
      // enough: the game must also be visible, or the next request would come during the change of
      // scenes.
      return SceneController::curScenePo && SceneController::curScenePo->id == scene && TestPlayer::SeesGame();
    });
  }
};

TEST_F(GuildEvents, ASignedUpGuildFightsForItsBase) {
  ASSERT_TRUE(Begin());
  const auto& battle = NewGangBattleProxy::Instance();
  NewGangBattleProxy::SendC2SGuildBattleSignUp();
  ASSERT_TRUE(player.Wait([&] { return battle.IsSignUp && battle.IsTakePartInGangBattle(); }));
  standIn.SkipTo(5199);
  ASSERT_TRUE(player.Wait([&] { return battle.IsCanEnterGangBattle(); }));
  NewGangBattleProxy::SendC2SGuildBattleJoin();
  ASSERT_TRUE(player.Wait([&] { return battle.IsInGangBattle && battle.GetPlayerCount().red > 0; }));
  // All four entries must be known before the rout is ordered, so that the fight is complete when
  // it is decided.
  ASSERT_TRUE(player.Wait([&] { return battle.monsterMapInfo.size() == 4; }));
  standIn.Order("rout");
  EXPECT_TRUE(player.Wait([&] { return !battle.IsInGangBattle; }));
  EXPECT_GT(battle.blueGuildScore, battle.redGuildScore);
  EXPECT_TRUE(IsIn(kVillage));
  NewGangBattleProxy::SendC2SFightRecordMsg();
  constexpr int kWon = 1;
  EXPECT_TRUE(player.Wait([&] { return bool(battle.S2CFightRecordMsg); }));
  // The record is null until the answer has come, and its entry 0 is taken for the match just
  // fought.
  EXPECT_EQ(battle.S2CFightRecordMsg->fightRecordMsg.at(0).state, kWon);
  const auto call = YULActivityProxy::Instance()->getActivityVO(5199);
  // One match does not make the event done. The count stays 0 after the first and becomes 1 only
  // when the clock has passed the second, at 20:41.
  EXPECT_EQ(call->num, 0) << "he is called to the second match";
  standIn.SkipTo("20:41");
  EXPECT_TRUE(player.Wait([&] { return call->num == 1; }));
}

TEST_F(GuildEvents, WhoeverHasFoughtBothGuildBattlesHasDoneWithThem) {
  ASSERT_TRUE(Begin());
  const auto& battle = NewGangBattleProxy::Instance();
  NewGangBattleProxy::SendC2SGuildBattleSignUp();
  ASSERT_TRUE(player.Wait([&] { return battle.IsSignUp; }));
  // One whole match from the open door to the village. It ends only when the player is back there,
  // so it can be run again for the second match without meeting what is left of the first.
  const auto fight = [&] {
    if (!player.Wait([&] { return battle.IsCanEnterGangBattle(); })) return false;
    NewGangBattleProxy::SendC2SGuildBattleJoin();
    if (!player.Wait([&] { return battle.IsInGangBattle && battle.monsterMapInfo.size() == 4; })) return false;
    standIn.Order("rout");
    return player.Wait([&] { return !battle.IsInGangBattle; }) && IsIn(kVillage);
  };
  standIn.SkipTo(5199);
  ASSERT_TRUE(fight());
  standIn.SkipTo("20:21");
  ASSERT_TRUE(fight());
  const auto done = YULActivityProxy::Instance()->getActivityVO(5199);
  // Here the offer itself must change, after two matches really fought, while the test above only
  // lets the second one pass by.
  EXPECT_TRUE(player.Wait([&] { return done->Offer() == ActivityOffer::Done; })) << "he would be sent to a third";
}

TEST_F(GuildEvents, TheBonfireAsksAndTheWarsPairGuilds) {
  ASSERT_TRUE(Begin());
  const auto& fire = FactionBonfireProxy::Instance();
  standIn.SkipTo(5130);
  FactionBonfireProxy::SendToOpenBonFire();
  ASSERT_TRUE(player.Wait([&] { return fire.IsIng && fire.m_state == 0; }));
  FactionBonfireProxy::SendToDrink();
  EXPECT_TRUE(player.Wait([&] { return !fire.isCanDrink() && fire.m_expCount > 0; }));
  Message::SceneMessage::RequestMapTeleport(kVillage);
  ASSERT_TRUE(IsIn(kVillage)) << "whoever has enough of it goes home";
  // He goes back in, because the robbers are looked for in the scene he is in, and that must be
  // the fire when they come.
  FactionBonfireProxy::SendToOpenBonFire();
  ASSERT_TRUE(player.Wait([&] { return fire.IsIng; }));
  standIn.SkipTo(5139);
  // The characters of a scene are found by name, so the name is taken from the record of the
  // monster instead of being written out here.
  const auto robber = Find<NewMonsterPo>(204011101)->name().Text();
  EXPECT_TRUE(player.Wait([&] { return bool(SceneController::Instance()->getCharacterByName(robber)); }));
  const auto isCalled = [] {
    // The notices are fetched anew at each call, so the same check serves for the call that
    // appears and for the one that goes away.
    const auto calls = YULActivityProxy::Instance()->NoticesToShow();
    return std::ranges::any_of(*calls, [](const auto& call) { return call->id == ActivityId::kBonfireRobbers; });
  };
  EXPECT_TRUE(player.Wait(isCalled));
  standIn.Order("rout");
  EXPECT_TRUE(player.Wait([&] { return !isCalled(); })) << "to an empty fire";

  standIn.SkipTo(5129);
  ASSERT_TRUE(player.Wait([&] { return !fire.IsIng; }));
  const auto wars = GuildBattlePreProxy::Instance();
  GuildBattlePreProxy::sendFinalWaitEnter();
  ASSERT_TRUE(
      player.Wait([&] { return wars->guildBattleFinalInfoVo && wars->guildBattleFinalInfoVo->guildCountSelf == 1; }));
  // The camp holds the guilds for a while before the field opens, so this Wait is given 60
  // seconds.
  ASSERT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleSceneEnterVo); }, 60));
  standIn.Order("expire");
  EXPECT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleWinResultVo); }));
  const auto final = YULActivityProxy::Instance()->getActivityVO(5129);
  // The result is already there, but the player still stands in the field. Only after the return
  // to the village is the count expected to be 1.
  EXPECT_EQ(final->num, 0) << "whoever leaves it is still called";
  EXPECT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleKillerRankVo); }));
  EXPECT_TRUE(IsIn(kVillage));
  EXPECT_TRUE(player.Wait([&] { return final->num == 1; }));

  // The info of the first visit is cleared, since it would satisfy the Wait by itself. With it
  // gone, only a new answer could fill it, and none may come within 5 seconds.
  wars->guildBattleFinalInfoVo = {};
  GuildBattlePreProxy::sendFinalWaitEnter();
  EXPECT_FALSE(player.Wait([&] { return bool(wars->guildBattleFinalInfoVo); }, 5)) << "there is one final a day";
}

TEST_F(GuildEvents, WhoeverHasUsedUpHisRelivesSharesInTheFinal) {
  ASSERT_TRUE(Begin());
  standIn.SkipTo(5129);
  const auto wars = GuildBattlePreProxy::Instance();
  GuildBattlePreProxy::sendFinalWaitEnter();
  ASSERT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleSceneEnterVo); }, 60));
  const int relives = wars->guildBattleFinalBattleSceneEnterVo->canReliveNum;
  // Runs once more than there are relives: with 3 he falls at 3, 2, 1 and 0, and gets up after the
  // first three. The fall at 0 is the one that sends him out of the field.
  for (int left = relives; left >= 0; --left) {
    constexpr int kInCamp = 4;
    // He must be seen alive before each fall, or the Wait after the order would be content with
    // the fall before.
    ASSERT_TRUE(player.Wait([] { return SceneController::CurrentHero()->characterVo->batHp > 0; }));
    standIn.Order("fall");
    ASSERT_TRUE(player.Wait([] { return SceneController::CurrentHero()->characterVo->batHp <= 0; }));
    if (left > 0) ReviveProxy::SendToRevive(kInCamp);
  }
  constexpr int kCamp = 205012, kMinutes = 6;
  // Out of relives he is back in the camp and not in the village, so the result has to reach him
  // there before he is let go.
  ASSERT_TRUE(IsIn(kCamp));
  standIn.Set("activity", "0");
  for (int i = 0; i < kMinutes; ++i) standIn.Order("skip");
  EXPECT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleWinResultVo); }));
  EXPECT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleKillerRankVo); }));
  EXPECT_TRUE(IsIn(kVillage));
}

TEST_F(GuildEvents, AGuildThatComesAfterThePairingFightsOneThatIsFree) {
  ASSERT_TRUE(Begin());
  standIn.SkipTo(5129);
  SecondPlayer late(Folder() + "/packed", &engine_);
  late.SignIn("late");
  late.Enter("燕十三");
  standIn.Order("promote");

  const auto wars = GuildBattlePreProxy::Instance();
  GuildBattlePreProxy::sendFinalWaitEnter();
  // The late guild asks only after this pairing is known; any earlier, it would simply be paired
  // with the others.
  ASSERT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalPKInfoVo); }, 60));
  late.Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER);
  late.Await(ProtocolOut::CMD_MAP_TELEPORT);
  late.Send(ProtocolIn::CMD_MAP_READY);
  late.Await(ProtocolOut::CMD_MAP_READY);  // the camp counts him only then
  ASSERT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleSceneEnterVo); }, 60));
  // The first teleport led to the camp, this one leads to the field, and each must be answered
  // with MAP_READY.
  late.Await(ProtocolOut::CMD_MAP_TELEPORT);
  late.Send(ProtocolIn::CMD_MAP_READY);
  const auto field = late.Await(ProtocolOut::CMD_GUILDBATTLEFINAL_ENTER);
  EXPECT_EQ(field->ReadString(), "燕十三阁");
  // The packet is read strictly from front to back, so the two bytes between the names of the
  // guilds are read although nothing here needs them.
  field->ReadByte();
  field->ReadByte();
  EXPECT_NE(field->ReadString(), "青云");
  EXPECT_GT(field->ReadByte(), 0) << "people of the other guild";

  constexpr int kBegun = 8;
  SecondPlayer tooLate(Folder() + "/packed", &engine_);
  tooLate.SignIn("too late");
  tooLate.Enter("路小佳");
  standIn.Order("promote");
  tooLate.Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER);
  // The command that lets people into the camp also carries the refusal: its first byte is 8 for
  // whoever asks once the match has begun.
  EXPECT_EQ(tooLate.Await(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_ENTER)->ReadByte(), kBegun);
}

TEST_F(GuildEvents, OnlyMembersSitAtTheFire) {
  ASSERT_TRUE(Begin());
  SecondPlayer stranger(Folder() + "/packed", &engine_);
  stranger.SignIn("stranger");
  // Meet gives 0 when the first client has not met him, and no team could be made with that id.
  const std::int64_t id = Meet(stranger.Enter("燕十三"));
  ASSERT_NE(id, 0);
  ASSERT_TRUE(TeamUp(stranger, id));

  const auto& fire = FactionBonfireProxy::Instance();
  standIn.SkipTo(5130);
  FactionBonfireProxy::SendToOpenBonFire();
  ASSERT_TRUE(player.Wait([&] { return fire.IsIng; }));
  // He tries to follow a member of his own team to the map of the fire. Even so he is refused,
  // because the team does not stand in for the guild.
  stranger.Send(ProtocolIn::CMD_MAP_SUPPER_TELEPORT, SceneController::curMapUid);
  EXPECT_EQ(stranger.Await(ProtocolOut::CMD_ALERT_MSG)->ReadVarint32(), ErrorCode::ERR_CONDITION_FAIL);
  // Belonging to the guild counts during the event too: whoever quits while he sits at the fire is
  // sent to the village.
  GangMessageProxy::SendC2SQuitGuild();
  EXPECT_TRUE(IsIn(kVillage));
}

TEST_F(GuildEvents, TheQuizHearsTheGuildsChat) {
  ASSERT_TRUE(Begin());
  standIn.SkipTo(5138);
  // A reference to the proxy's own pointer, so that the Wait sees it filled once the quiz begins.
  // An id above 0 means that a question has been asked.
  const auto& quiz = GangProxy::Instance()->guildAnswerData;
  ASSERT_TRUE(player.Wait([&] { return quiz && quiz->id > 0; }));
  const int before = ResourcePointProxy::Instance()->getPoint(ResourcePointType::GAMGCONTRIBUTION);
  // The answer goes out as an ordinary line in the guild's channel, taken from the question bank
  // by the id of the current question.
  ChatProxy::Instance()->sendChat(Find<QuestionBankPo>(quiz->id)->answer().Text(), ChatType::CHAT_TYPE_CHANNEL_GUILD,
                                  false, 0, false);
  EXPECT_TRUE(player.Wait(
      [&] { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::GAMGCONTRIBUTION) == before + 20; }));
}

TEST_F(GuildEvents, TheCartDrivesOnlyWithItsEscort) {
  ASSERT_TRUE(Begin());
  standIn.SkipTo(5144);
  const auto& carts = *CashCarrierProxy::Instance();
  CashCarrierProxy::TransferToFitCashCarrierMap();
  ASSERT_TRUE(IsIn(CashCarrierProxy::mapJiangBian));
  CashCarrierProxy::requestInitCashCarrier();
  // The six carts must be listed before one is asked to run.
  ASSERT_TRUE(player.Wait([&] { return carts.listCashCarrierVo().size() == 6; }));
  carts.requestRun(CashCarrierProxy::mapJiangBian);
  ASSERT_TRUE(player.Wait([&] { return carts.isRunning(); }));
  player.Wait([] { return false; }, 10);  // nobody takes it for an enemy
  standIn.Order("expire");
  EXPECT_TRUE(player.Wait([&] { return !carts.isRunning(); }));
}

TEST_F(GuildEvents, WhoeverBeatsTheLordsIsCalledUntilTheirTreasureIsTaken) {
  constexpr int kBosses = 2, kPause = 4, kAllTreasure = 70;
  ASSERT_TRUE(Begin());
  standIn.SkipTo(5141);
  NewGangProxy::SendC2SGuildBossJoinIn();
  ASSERT_TRUE(player.Wait([] { return NewGangProxy::InGuildBossScene() && TestPlayer::SeesGame(); }));
  const auto pass = [&](int seconds) { player.Wait([] { return false; }, seconds); };
  for (int i = 0; i < kBosses; ++i) {
    // The pause before each rout gives the next lord time to appear, so that the order finds
    // somebody to beat.
    pass(kPause);
    standIn.Order("rout");
  }
  pass(kAllTreasure);
  const auto call = YULActivityProxy::Instance()->getActivityVO(5141);
  // Beating the lords and waiting is not enough to have done it: the count rises only after the
  // chests below have been gathered from.
  EXPECT_EQ(call->num, 0);
  int chests = 0;
  for (const auto& [id, one] : SceneController::Instance()->objDic) {
    if (one->characterVo->type != RoleType::CHEST) continue;
    ++chests;
    // The player is moved to the chest before he gathers from it. Positions go out in hundredths,
    // so 1.5 is sent as 150.
    Request(ProtocolIn::CMD_MAP_MOVE_POS, ToHundredths(one->Position()));
    Request(ProtocolIn::CMD_GATHER, id);
  }
  EXPECT_GT(chests, 0);
  EXPECT_TRUE(player.Wait([&] { return call->num == 1; }));
}

// The same without a client.
class GuildsAtWar : public Players {
 protected:
  // Into the camp of the final, and on to its field.
  void WaitForFinal(const std::vector<SecondPlayer*>& players) {
    SkipTo(ActivityId::kGangWarsFinal);
    // The event gets a moment to open before anybody asks to be let in.
    Pass(2);
    for (SecondPlayer* one : players) {
      one->Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER);
      one->Arrive();
    }
  }
  void EnterFinal(const std::vector<SecondPlayer*>& players) {
    constexpr int kPreparation = 31;
    WaitForFinal(players);
    // The camp prepares for about 30 seconds; after 31 the players are on their way to the field
    // and have to arrive a second time.
    Pass(kPreparation);
    for (SecondPlayer* one : players) one->Arrive();
  }
  // In which scene the companion of a player, who may have gone, is once another one of their guild has begun what all
  // of it comes to.
  int SceneOfCompanion(int activity, const std::function<void(SecondPlayer& mate)>& begin, bool hasGone = false,
                       const std::vector<std::int64_t>& companions = {9002}) {
    constexpr int kForSeveral = 4101, kUntilGone = 65;
    auto leader = Join("甲");
    const auto mate = Join("乙", false);
    TakeIntoGuild(*leader, *mate);
    // The guild is signed up before the clock moves to the activity. The battle needs this, and
    // the tests of the fire pass through it as well.
    leader->Send(msg::C2SGuildBattleSignUp{});
    leader->Hear();
    SkipTo(activity);
    const int team = Found(*leader);
    for (const std::int64_t one : companions) leader->Send(ProtocolIn::CMD_ORGANIZE_INVITE, team, one);
    Pass(3);
    leader->Send(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, team, kForSeveral);
    Pass(5);
    leader->Arrive();
    if (hasGone) {
      leader->LoseLine();
      // The line stays lost for 65 seconds before the other member begins, long enough for the
      // leader to count as gone and not merely as interrupted.
      Pass(kUntilGone);
    }
    begin(*mate);
    // The leader comes back as a new connection, so the pointer is replaced and what follows
    // speaks through that one.
    if (hasGone) leader = ComeBack(*leader);
    leader->Hear();
    Pass(3);
    // The entry of the first companion is read: his id, three numbers that are passed over, and
    // then the scene he is in.
    const auto place = leader->Await(ProtocolOut::CMD_ORGANIZE_ROLE_POS);
    EXPECT_EQ(place->ReadLong(), companions.front());
    for (int i = 0; i < 3; ++i) place->ReadVarint32();
    return place->ReadVarint32();
  }
  static void Light(SecondPlayer& mate) {
    mate.Send(ProtocolIn::CMD_GUILDFIRE_ENTER_LAND);
    mate.Arrive();
  }
  static constexpr int kDungeonScene = 204011;
};

TEST_F(GuildsAtWar, NobodyIsCalledToTheFireOutOfAPlayersDungeon) {
  EXPECT_EQ(SceneOfCompanion(ActivityId::kGuildBonfire, Light), kDungeonScene);
}

TEST_F(GuildsAtWar, UnlessHeHasGone) {
  // The same course with the leader gone: the companion is then free and is no longer expected in
  // the dungeon.
  EXPECT_NE(SceneOfCompanion(ActivityId::kGuildBonfire, Light, true), kDungeonScene);
}

TEST_F(GuildsAtWar, NorToABattle) {
  const auto join = [](SecondPlayer& mate) {
    mate.Send(msg::C2SGuildBattleJoin{});
    mate.Arrive();
  };
  EXPECT_EQ(SceneOfCompanion(ActivityId::kGangBattle, join), kDungeonScene);
}

TEST_F(GuildsAtWar, SoTheirGuildIsNobodysRival) {
  constexpr int kGuild = 3121;
  // Stays 0 when no message of the battle comes, so the check at the end fails for a missing rival
  // as well as for the player's own guild.
  std::int64_t rival = 0;
  const auto join = [&](SecondPlayer& mate) {
    mate.Send(msg::C2SGuildBattleJoin{});
    for (const GamePacket& one : mate.Arrive()) {
      // Packets are of two kinds, those with a command and those with a typed message. The kind is
      // checked first, so that a command's id is never taken for a MessageType.
      if (one.command || one.id != msg::S2CGuildBattleMsg::MessageType) continue;
      rival = one.data.As<msg::S2CGuildBattleMsg>()->redGuildId;
    }
  };
  SceneOfCompanion(ActivityId::kGangBattle, join, false, {9003, 9007});
  EXPECT_TRUE(rival != 0 && rival != kGuild) << rival;
}

TEST_F(GuildsAtWar, EachMatchOfTheEveningIsCalledOut) {
  const auto player = Join("甲");
  const auto calls = [&] {
    Pass(2);
    // Counts only what has come since the last look, which is why the second match must again give
    // 1 and not 2.
    return player->Heard([](const GamePacket& one) {
      return one.command && one.id == ProtocolOut::CMD_ACTIVITY_OPEN &&
             one.command->ReadVarint32() == ActivityId::kGangBattle;
    });
  };
  SkipTo(ActivityId::kGangBattle);
  EXPECT_EQ(calls(), 1);
  SkipTo("20:20");
  EXPECT_EQ(calls(), 1);
}

TEST_F(GuildsAtWar, WhoeverGoesDuringAFightOfManyIsStillCalledAndHasDoneItOnceItIsOver) {
  auto player = Join("甲");
  // A later packet overwrites the count of an earlier one. An activity that was never reported
  // reads as 0, just like one that is not yet done.
  std::map<int, int> done;  // as he reads when he is back
  const auto doneAfterLoss = [&](int activity, const char* until) {
    player->LoseLine();
    Pass(1);
    const auto other = Connect();  // orders want somebody who is there
    other->Hear();
    if (*until) SkipTo(until);
    Pass(15);
    player = ComeBack(*player);
    // Two rounds with a pause between them, because the counts may reach him a little after he is
    // back.
    for (int i = 0; i < 2; ++i, Pass(2)) {
      for (const GamePacket& one : player->Hear()) {
        if (!one.command || one.id != ProtocolOut::CMD_ACTIVITY_INFO) continue;
        for (const auto& [row, count] : SecondPlayer::ReadDeeds(*one.command)) done[row] = count;
      }
    }
    return done[activity];
  };
  player->Send(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  Pass(6);
  player->Send(ProtocolIn::CMD_TAOYUAN_JOIN_IN);
  player->Arrive();
  EXPECT_EQ(doneAfterLoss(ActivityId::kPeachRobbery, ""), 0);
  // The player has lost his line twice by now. The first absence leaves the count at 0, the second
  // lasts past 14:01 and brings it to 1.
  EXPECT_EQ(doneAfterLoss(ActivityId::kPeachRobbery, "14:01"), 1);

  // The player was replaced by each return, so the pointer is taken anew here.
  EnterFinal({player.get()});
  EXPECT_EQ(doneAfterLoss(ActivityId::kGangWarsFinal, ""), 0);
  EXPECT_EQ(doneAfterLoss(ActivityId::kGangWarsFinal, "20:41"), 1);
}

TEST_F(GuildsAtWar, WhoeverGoesWithHisGuildsCartHearsOnceThatItHasArrived) {
  constexpr int kRiver = 204002, kNearItsEnd = 130'00;
  const auto away = Join("丁", false), mate = Join("乙", false), deserter = Join("丙", false), leader = Join("甲");
  for (const auto& one : {away.get(), mate.get(), deserter.get()}) TakeIntoGuild(*leader, *one);
  away->LoseLine();
  SkipTo(ActivityId::kCashCarrier);
  for (const auto& one : {mate.get(), deserter.get(), leader.get()}) {
    one->Send(ProtocolIn::CMD_MAP_TELEPORT, kRiver);
    one->Send(ProtocolIn::CMD_MAP_READY);
    one->Hear();
  }
  leader->Send(ProtocolIn::CMD_GUILDDART_DART_START);
  leader->Hear();
  Pass(2);
  const auto elsewhere = Connect();
  elsewhere->SignIn("丙");
  // A second connection under the same name removes the role while the cart is driving with it, so
  // the arrival has to cope with an escort who no longer exists.
  elsewhere->Send(ProtocolIn::CMD_ROLE_REMOVE, deserter->role);
  elsewhere->Hear();

  int told = 0;
  for (int i = 0; i < 30 && told == 0; ++i) {
    Pass(2);
    leader->Send(ProtocolIn::CMD_GUILDDART_DART_TRACE);
    for (const GamePacket& one : leader->Hear()) {
      // The news is counted before other packets are skipped. Several in one batch all count, so
      // being told twice would show as 2.
      told += one.command && one.id == ProtocolOut::CMD_GUILDDART_DART_SUCCESS;
      if (!one.command || one.id != ProtocolOut::CMD_GUILDDART_DART_TRACE) continue;
      one.command->ReadVarint32();
      const auto place = text::Ints(one.command->ReadString(), ',');
      // The place comes as a text of three numbers with commas. The leader moves there each time,
      // since the cart drives only with its escort.
      leader->Send(ProtocolIn::CMD_MAP_MOVE_POS, place.at(0), place.at(1), place.at(2));
      // Places are in hundredths, so 13000 means 130.00. Beyond that the mate drops out, shortly
      // before the arrival that he is to hear of later.
      if (place.at(0) > kNearItsEnd) mate->LoseLine();
    }
  }
  EXPECT_EQ(told, 1) << "also by whoever asks where it is as it arrives";
  // The first return brings the news and the pay that he missed, the second brings neither, so
  // what is owed is handed out only once.
  for (const bool owed : {true, false}) {
    const auto back = ComeBack(*mate);
    int heard = 0, paid = 0;
    for (const GamePacket& one : back->Hear()) {
      heard += one.command && one.id == ProtocolOut::CMD_GUILDDART_DART_SUCCESS;
      paid += !one.command && one.id == msg::S2CPointMsg::MessageType &&
              one.data.As<msg::S2CPointMsg>()->pointId == ResourcePointType::GAMGCONTRIBUTION;
    }
    EXPECT_EQ(heard, owed);
    EXPECT_EQ(paid, owed);
  }

  const auto late = Connect();
  for (const char* time : {"5:00", ""}) {  // on the next day
    SkipTo(time);
  }
  leader->Send(ProtocolIn::CMD_GUILDDART_DART_START);
  ASSERT_EQ(leader->Await(ProtocolOut::CMD_GUILDDART_DART_START)->ReadShort(), 1);
  // This player was away before the first cart set out. He returns while the next one drives and
  // must not hear of an arrival.
  late->Send(msg::C2SReconnection{.roleId = away->role});
  EXPECT_FALSE(late->Hears(ProtocolOut::CMD_GUILDDART_DART_SUCCESS)) << "another one is on its way";
}

TEST_F(GuildsAtWar, WhoeverLeavesTheFinalOfTheGuildWarsHasDoneItOnceItIsOver) {
  constexpr int kMatch = 330;
  const auto player = Join("甲");
  EnterFinal({player.get()});
  player->Send(ProtocolIn::CMD_GUILDBATTLEPRE_LEAVE);
  player->Arrive();
  // 330 seconds outlast the match of 300, so the deed is counted for him although he left at its
  // beginning.
  Pass(kMatch);
  EXPECT_TRUE(player->HearsOfDeed(ActivityId::kGangWarsFinal));
}

TEST_F(GuildsAtWar, WhoeverIsAwayFromTheEndOfAGuildWarIsPaidOnceHeIsBack) {
  constexpr int kMatch = 301, kClosed = 15, kMainScreenComes = 3, kReading = 10, kDrawn = 2;
  Join("甲")->LoseLine();  // the only one with a guild of common people, who would fight
  const auto player = Join("乙"), mate = Join("丙");
  EnterFinal({player.get(), mate.get()});
  // The match has run 296 seconds when the mate drops out, and the 5 that follow carry it past its
  // end at 300.
  Pass(kMatch - 5);
  mate->LoseLine();
  Pass(5);
  EXPECT_EQ(player->Await(ProtocolOut::CMD_GUILDBATTLEFINAL_WINRESULT)->ReadByte(), kDrawn);
  Pass(kClosed);
  using Ids = std::vector<int>;
  // Gives the ids in the order in which they came, so the comparisons below check the order too:
  // first the pay, then the result.
  const auto hear = [&](SecondPlayer& one, int seconds) {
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
    const auto back = ComeBack(*mate);
    if (owed) back->Arrive();
    const Ids match{msg::S2CPointMsg::MessageType, ProtocolOut::CMD_GUILDBATTLEFINAL_WINRESULT};
    EXPECT_EQ(hear(*back, kMainScreenComes), owed ? match : Ids());
    // The ranking of the killers must not come together with the result; it follows only within
    // the next 10 seconds.
    EXPECT_EQ(hear(*back, kReading), owed ? Ids{ProtocolOut::CMD_GUILDBATTLEFINAL_KILLERRANK} : Ids());
  }
}

TEST_F(GuildsAtWar, WhoeverIsAwayAsTheFinalBeginsFightsOnceHeIsBack) {
  constexpr int kBegun = 40, kMoment = 2;
  const auto player = Join("甲"), mate = Join("乙");
  WaitForFinal({player.get(), mate.get()});
  mate->LoseLine();
  // 40 seconds are more than the 31 of the preparation, so the match begins without him.
  Pass(kBegun);
  const auto back = ComeBack(*mate);
  // What waits for him on his return is read away first, so that only a teleport sent afterwards
  // can satisfy the check.
  back->Hear();
  Pass(kMoment);
  EXPECT_TRUE(back->Hears(ProtocolOut::CMD_MAP_TELEPORT)) << "he stays in the camp";
}

TEST_F(GuildsAtWar, TheFinalEndsWithItsHours) {
  constexpr int kAlmostOver = 38 * 60, kPreparation = 31, kMatch = 300;
  const auto player = Join("甲");
  SkipTo(ActivityId::kGangWarsFinal);
  // He enters 2280 seconds into the event, and the match begins at about 2311. It then has to show
  // less than 150 seconds, half of a full one, because the event ends before a full match could.
  Pass(kAlmostOver);
  player->Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER);
  player->Arrive();
  Pass(kPreparation);
  player->Await(ProtocolOut::CMD_MAP_TELEPORT);
  player->Send(ProtocolIn::CMD_MAP_READY);
  const auto status = player->Await(ProtocolOut::CMD_GUILDBATTLEPRE_STATUS);
  status->ReadByte();
  EXPECT_LT(status->ReadVarint32(), kMatch / 2);
}

TEST_F(GuildsAtWar, WhoeverIsSentOffFromTheFinalReadsForHowLong) {
  constexpr int kMainScreenComes = 3, kSentOff = 9;
  const auto leader = Join("甲"), member = Join("乙", false);
  TakeIntoGuild(*leader, *member);
  WaitForFinal({member.get(), leader.get()});
  leader->Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_VIEW);
  const auto lineUp = leader->Await(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_VIEW);
  std::map<std::string, int> bodies;
  // Each entry is number, name and four more fields. All are read, or the next entry would begin
  // in the middle of this one.
  for (int left = lineUp->ReadByte(); left > 0; --left) {
    const int body = lineUp->ReadVarint32();
    bodies[lineUp->ReadString()] = body;
    lineUp->ReadByte();
    lineUp->ReadLong();
    lineUp->ReadByte();
    lineUp->ReadByte();
  }
  // People are sent off by their number in the line-up and not by the id of their role, so the
  // line-up has to be read first.
  leader->Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_KICKOUT, bodies.at(member->name));
  leader->Hear();
  member->Arrive();
  Pass(kMainScreenComes);
  // The same command that answers a request to enter tells him this, here with 9 as its first
  // byte, and only after he has arrived outside.
  EXPECT_EQ(member->Await(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_ENTER)->ReadByte(), kSentOff);
}

}  // namespace G::roadtest
