#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/define/RoleType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/QuestionBankPo.h"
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
  static constexpr int kVillage = 201001;

  bool Begin() {
    if (!ReachLogin() || !Pass(road.IntoGame()) || !village.Promote()) return false;
    return player.Wait([] { return GangProxy::haveGuild(); });
  }
  void SkipTo(int activity) {
    standIn.Set("activity", std::to_string(activity));
    standIn.Order("skip");
  }
  bool IsIn(int scene) {
    return player.Wait([=] {
      return SceneController::curScenePo && SceneController::curScenePo->id == scene && TestPlayer::SeesGame();
    });
  }
};

TEST_F(GuildEvents, ASignedUpGuildFightsForItsBase) {
  ASSERT_TRUE(Begin());
  const auto& battle = NewGangBattleProxy::Instance();
  NewGangBattleProxy::SendC2SGuildBattleSignUp();
  ASSERT_TRUE(player.Wait([&] { return battle.IsSignUp && battle.IsTakePartInGangBattle(); }));
  SkipTo(5199);
  ASSERT_TRUE(player.Wait([&] { return battle.IsCanEnterGangBattle(); }));
  NewGangBattleProxy::SendC2SGuildBattleJoin();
  ASSERT_TRUE(player.Wait([&] { return battle.IsInGangBattle && battle.GetPlayerCount().red > 0; }));
  ASSERT_TRUE(player.Wait([&] { return battle.monsterMapInfo.size() == 4; }));
  standIn.Order("rout");
  EXPECT_TRUE(player.Wait([&] { return !battle.IsInGangBattle; }));
  EXPECT_GT(battle.blueGuildScore, battle.redGuildScore);
  EXPECT_TRUE(IsIn(kVillage));
  NewGangBattleProxy::SendC2SFightRecordMsg();
  constexpr int kWon = 1;
  EXPECT_TRUE(player.Wait([&] { return bool(battle.S2CFightRecordMsg); }));
  EXPECT_EQ(battle.S2CFightRecordMsg->fightRecordMsg.at(0).state, kWon);
}

TEST_F(GuildEvents, TheBonfireAsksAndTheWarsPairGuilds) {
  ASSERT_TRUE(Begin());
  const auto& fire = FactionBonfireProxy::Instance();
  SkipTo(5130);
  FactionBonfireProxy::SendToOpenBonFire();
  ASSERT_TRUE(player.Wait([&] { return fire.IsIng && fire.m_state == 0; }));
  FactionBonfireProxy::SendToDrink();
  EXPECT_TRUE(player.Wait([&] { return !fire.isCanDrink() && fire.m_expCount > 0; }));
  Message::SceneMessage::RequestMapTeleport(kVillage);
  ASSERT_TRUE(IsIn(kVillage)) << "whoever has enough of it goes home";
  FactionBonfireProxy::SendToOpenBonFire();
  ASSERT_TRUE(player.Wait([&] { return fire.IsIng; }));
  SkipTo(5139);
  const auto robber = Find<NewMonsterPo>(204011101)->name().Text();
  EXPECT_TRUE(player.Wait([&] { return bool(SceneController::Instance()->getCharacterByName(robber)); }));

  SkipTo(5129);
  ASSERT_TRUE(player.Wait([&] { return !fire.IsIng; }));
  const auto wars = GuildBattlePreProxy::Instance();
  GuildBattlePreProxy::sendFinalWaitEnter();
  ASSERT_TRUE(
      player.Wait([&] { return wars->guildBattleFinalInfoVo && wars->guildBattleFinalInfoVo->guildCountSelf == 1; }));
  ASSERT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleSceneEnterVo); }, 60));
  standIn.Order("expire");
  EXPECT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleWinResultVo); }));
  const auto final = YULActivityProxy::Instance()->getActivityVO(5129);
  EXPECT_EQ(final->num, 0) << "whoever leaves it is still called";
  EXPECT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleKillerRankVo); }));
  EXPECT_TRUE(IsIn(kVillage));
  EXPECT_TRUE(player.Wait([&] { return final->num == 1; }));

  wars->guildBattleFinalInfoVo = {};
  GuildBattlePreProxy::sendFinalWaitEnter();
  EXPECT_FALSE(player.Wait([&] { return bool(wars->guildBattleFinalInfoVo); }, 5)) << "there is one final a day";
}

TEST_F(GuildEvents, WhoeverHasUsedUpHisRelivesSharesInTheFinal) {
  ASSERT_TRUE(Begin());
  SkipTo(5129);
  const auto wars = GuildBattlePreProxy::Instance();
  GuildBattlePreProxy::sendFinalWaitEnter();
  ASSERT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleSceneEnterVo); }, 60));
  const int relives = wars->guildBattleFinalBattleSceneEnterVo->canReliveNum;
  for (int left = relives; left >= 0; --left) {
    constexpr int kInCamp = 4;
    ASSERT_TRUE(player.Wait([] { return SceneController::CurrentHero()->characterVo->batHp > 0; }));
    standIn.Order("fall");
    ASSERT_TRUE(player.Wait([] { return SceneController::CurrentHero()->characterVo->batHp <= 0; }));
    if (left > 0) ReviveProxy::SendToRevive(kInCamp);
  }
  constexpr int kCamp = 205012, kMinutes = 6;
  ASSERT_TRUE(IsIn(kCamp));
  standIn.Set("activity", "0");
  for (int i = 0; i < kMinutes; ++i) standIn.Order("skip");
  EXPECT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleWinResultVo); }));
  EXPECT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleKillerRankVo); }));
  EXPECT_TRUE(IsIn(kVillage));
}

TEST_F(GuildEvents, AGuildThatComesAfterThePairingFightsOneThatIsFree) {
  ASSERT_TRUE(Begin());
  SkipTo(5129);
  SecondPlayer late(Folder() + "/packed", &engine_);
  late.SignIn("late");
  late.Enter("燕十三");
  standIn.Order("promote");

  const auto wars = GuildBattlePreProxy::Instance();
  GuildBattlePreProxy::sendFinalWaitEnter();
  ASSERT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalPKInfoVo); }, 60));
  late.Send(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER);
  late.Await(ProtocolOut::CMD_MAP_TELEPORT);
  late.Send(ProtocolIn::CMD_MAP_READY);
  late.Await(ProtocolOut::CMD_MAP_READY);  // the camp counts him only then
  ASSERT_TRUE(player.Wait([&] { return bool(wars->guildBattleFinalBattleSceneEnterVo); }, 60));
  late.Await(ProtocolOut::CMD_MAP_TELEPORT);
  late.Send(ProtocolIn::CMD_MAP_READY);
  const auto field = late.Await(ProtocolOut::CMD_GUILDBATTLEFINAL_ENTER);
  EXPECT_EQ(field->ReadString(), "燕十三阁");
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
  EXPECT_EQ(tooLate.Await(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_ENTER)->ReadByte(), kBegun);
}

TEST_F(GuildEvents, OnlyMembersSitAtTheFire) {
  ASSERT_TRUE(Begin());
  SecondPlayer stranger(Folder() + "/packed", &engine_);
  stranger.SignIn("stranger");
  const std::int64_t id = Meet(stranger.Enter("燕十三"));
  ASSERT_NE(id, 0);
  ASSERT_TRUE(TeamUp(stranger, id));

  const auto& fire = FactionBonfireProxy::Instance();
  SkipTo(5130);
  FactionBonfireProxy::SendToOpenBonFire();
  ASSERT_TRUE(player.Wait([&] { return fire.IsIng; }));
  stranger.Send(ProtocolIn::CMD_MAP_SUPPER_TELEPORT, SceneController::curMapUid);
  EXPECT_EQ(stranger.Await(ProtocolOut::CMD_ALERT_MSG)->ReadVarint32(), ErrorCode::ERR_CONDITION_FAIL);
  GangMessageProxy::SendC2SQuitGuild();
  EXPECT_TRUE(IsIn(kVillage));
}

TEST_F(GuildEvents, TheQuizHearsTheGuildsChat) {
  ASSERT_TRUE(Begin());
  SkipTo(5138);
  const auto& quiz = GangProxy::Instance()->guildAnswerData;
  ASSERT_TRUE(player.Wait([&] { return quiz && quiz->id > 0; }));
  const int before = ResourcePointProxy::Instance()->getPoint(ResourcePointType::GAMGCONTRIBUTION);
  ChatProxy::Instance()->sendChat(Find<QuestionBankPo>(quiz->id)->answer().Text(), ChatType::CHAT_TYPE_CHANNEL_GUILD,
                                  false, 0, false);
  EXPECT_TRUE(player.Wait(
      [&] { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::GAMGCONTRIBUTION) == before + 20; }));
}

TEST_F(GuildEvents, TheCartDrivesOnlyWithItsEscort) {
  ASSERT_TRUE(Begin());
  SkipTo(5144);
  const auto& carts = *CashCarrierProxy::Instance();
  CashCarrierProxy::TransferToFitCashCarrierMap();
  ASSERT_TRUE(IsIn(CashCarrierProxy::mapJiangBian));
  CashCarrierProxy::requestInitCashCarrier();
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
  SkipTo(5141);
  NewGangProxy::SendC2SGuildBossJoinIn();
  ASSERT_TRUE(player.Wait([] { return NewGangProxy::InGuildBossScene() && TestPlayer::SeesGame(); }));
  const auto pass = [&](int seconds) { player.Wait([] { return false; }, seconds); };
  for (int i = 0; i < kBosses; ++i) {
    pass(kPause);
    standIn.Order("rout");
  }
  pass(kAllTreasure);
  const auto call = YULActivityProxy::Instance()->getActivityVO(5141);
  EXPECT_EQ(call->num, 0);
  int chests = 0;
  for (const auto& [id, one] : SceneController::Instance()->objDic) {
    if (one->characterVo->type != RoleType::CHEST) continue;
    ++chests;
    Request(ProtocolIn::CMD_MAP_MOVE_POS, ToHundredths(one->Position()));
    Request(ProtocolIn::CMD_GATHER, id);
  }
  EXPECT_GT(chests, 0);
  EXPECT_TRUE(player.Wait([&] { return call->num == 1; }));
}

}  // namespace G::roadtest
