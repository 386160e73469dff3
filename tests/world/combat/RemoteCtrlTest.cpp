/*
 * Plays a server's casts, turns and pose changes to a wolf and checks the pose, heading, speed and
 * place that come of them. Orders go into its battle and remote controllers and play out over
 * frames, so most tests let time pass with Run, Until or Settle before they read the outcome.
 * Tests that need special timing edit the bite's action data before the cast that uses it.
 */
#include "tests/world/combat/CastTest.h"
#include "world/combat/RemoteCtrl.h"
#include "world/combat/ServerCmds.h"

namespace G {

class Replay : public CastTest {
 protected:
  void Bite() { ServerCast(wolf, kBite, hero, Spot(0, 0), Spot(2, 0)); }
  ActionData& BiteData() { return *Skill(wolf, kBite)->actData; }

  Ref<Character> wolf = Wolf(5, 0);
  // Must stay below wolf, which its initializer reads.
  Ptr<RemoteCtrl> remote = wolf->BatCtrl()->remoteCtrl;
};

TEST_F(Replay, ACastFacesItsTargetAndThoseBehindItSpeedItUp) {
  BiteData().autoLinkActionID = jineng01;  // leaving the battle would drop them
  Bite();
  EXPECT_EQ(Playing(wolf), atk01);
  EXPECT_EQ(wolf->BatCtrl()->skillTargetsDic.at(Skill(wolf, kBite)->key).at(0).id, Id(hero));
  Run(0.1f);
  EXPECT_NEAR(Yaw(wolf), 270, 0.1);

  // The bite is still playing, so these casts wait behind it and hurry it: one waiting gives speed
  // 4, two give 7.
  for (const float speed : {4, 7}) {
    InOneFrame([&] { ServerCast(wolf, kQuake, hero, Spot(0, 0)); });
    EXPECT_EQ(wolf->animator->speed, speed);
  }
  EXPECT_EQ(Playing(wolf), atk01);
  ASSERT_TRUE(Until([&] { return Playing(wolf) == jineng01; }, 0.3f));
  EXPECT_EQ(remote->CurPlaySpeed(), 1);
}

TEST_F(Replay, CastsOfUnknownSkillsOrCastersDoNothing) {
  ServerCast(wolf, kWave, hero, Spot(0, 0));
  ServerCast(wolf, 7, hero, Spot(0, 0));
  ServerCast(hero, kWave, wolf, Spot(5, 0));  // the echo of its own
  Receive(ProtocolOut::CMD_MAP_ATK, Varint{77}, std::int16_t{0}, Varint{kBite}, Spot(0, 0));
  EXPECT_EQ(std::pair(Playing(wolf), Playing(hero)), std::pair(max, max));

  Receive(ProtocolOut::CMD_MAP_ATK, Varint{Id(wolf)}, std::int16_t{0}, Varint{kBite}, Spot(0, 0));
  EXPECT_EQ(Playing(wolf), atk01);
}

TEST_F(Replay, ALashCarriesTheCasterToItsNewPlace) {
  // 200 ms of waiting and 300 of lash fill the half second below exactly; the cast itself names
  // (2, 0) as the place to end at.
  BiteData().poseEventDatas = {{.lashDelay = 200, .lashTime = 300}};
  Bite();
  EXPECT_TRUE(Near(wolf->Position(), At(5, 0)));
  Run(0.5f);
  EXPECT_TRUE(Near(wolf->Position(), At(2, 0)));
  EXPECT_NEAR(Yaw(wolf), 270, 0.1);
}

TEST_F(Replay, ARunCutsACastAndAStopEndsItAtTheServersPlace) {
  Bite();
  wolf->RunToPoint(At(5, 8));
  Run(0.5f);
  EXPECT_EQ(Playing(wolf), actrun);
  EXPECT_EQ(wolf->animator->Int("MoveSubType"), CharacterAnimationSubType::RUN);
  EXPECT_TRUE(Near(wolf->Position(), At(5, 2), 0.2f));

  // The place has to be set before RunStop, which then brings the wolf there from about (5, 2),
  // where the run had got to.
  wolf->characterVo->pos = At(7, 2);
  wolf->RunStop(false);
  Run(1);
  EXPECT_TRUE(Near(wolf->Position(), At(7, 2)));
  EXPECT_EQ(wolf->BatCtrl()->battleMoveStatus(), BattleMoveStatus::none);
}

TEST_F(Replay, WhoCannotMoveStillCasts) {
  Bite();
  wolf->RunToPoint(At(5, 8));
  Run(0.2f);
  // At speed 0 the run to (5, 8) can never arrive, so a cast that waited for its end would never
  // play.
  wolf->SetSpeed(0);
  Bite();
  Run(0.2f);
  EXPECT_EQ(Playing(wolf), atk01);
}

TEST_F(Replay, AMovingCastTakesItsMovesAlong) {
  BiteData().velocity = 300;
  Bite();
  wolf->RunToPoint(At(5, 1));
  Run(0.4f);
  EXPECT_EQ(Playing(wolf), atk01);
  EXPECT_TRUE(Near(wolf->Position(), At(5, 1)));
}

TEST_F(Replay, AnotherPlayersCastPlaysTheSkillThatWasNamedAndTakesHisWayAlong) {
  constexpr int kOutburst = 301032;  // the second of its act
  const auto mate = Fighter({.id = 9, .kind = RoleType::PLAYER, .at = At(5, 0)})->actor;
  ServerCast(mate, kOutburst, wolf, Spot(5, 5), Spot(5, 0));
  for (int step = 1; step <= 5; ++step) {
    mate->RunToPoint(At(5 + 0.5f * static_cast<float>(step), 0));
    Run(0.2f);
    ASSERT_EQ(Playing(mate), jineng05) << step;
  }
  // The pose belongs to more than one skill and cannot tell which was cast; the bound attack id
  // can.
  EXPECT_EQ(mate->ActCtrl()->curAction->curBindAttackId, kOutburst);
  EXPECT_TRUE(Near(mate->Position(), At(7.5f, 0)));
}

TEST_F(Replay, AFighterOnGuardGoesIdleInTheEnd) {
  wolf->BatCtrl()->SetPoseAction(idle02, true);
  wolf->animator->Script("Idle", {.length = 1, .loop = true});
  Run(9.5f);
  EXPECT_EQ(wolf->currentStatus(), CharacterStatusType::Battle);
  Run(1);
  EXPECT_EQ(wolf->currentStatus(), CharacterStatusType::IDLE);
}

TEST_F(Replay, TurnsFollowTheServer) {
  struct Case {
    float speed, halfWay, end;
  };
  // A turn lasts the angle divided by the speed, here 60 / 60 = 1 second, whatever the sign: at
  // -60 it runs from 100 down to 40 and not to 160. At speed 0 the final heading is taken at once.
  for (const auto [speed, halfWay, end] : {Case{60, 130, 160}, Case{-60, 70, 40}, Case{0, 160, 160}}) {
    InOneFrame(
        [&] { Receive(ProtocolOut::CMD_MAP_DIR_START, Varint{Id(wolf)}, 100.f, 160.f, speed, std::uint8_t{1}); });
    Run(0.5f);
    EXPECT_NEAR(Yaw(wolf), halfWay, 3) << speed;
    Run(0.6f);
    EXPECT_NEAR(wolf->characterVo->direct, end, 0.1) << speed;
  }
  Receive(ProtocolOut::CMD_MAP_DIR_START, Varint{Id(wolf)}, 0.f, 90.f, 90.f, std::uint8_t{1});
  // The wolf is stopped in the middle of its turn, the hero without having begun one; both take
  // the heading of the message.
  for (const Ref<Character>& fighter : {wolf, Ref<Character>(hero)}) {
    Receive(ProtocolOut::CMD_MAP_DIR_END, Varint{Id(fighter)}, 20.f);
    Run(1);
    EXPECT_NEAR(Yaw(fighter), 20, 0.1);
    EXPECT_EQ(fighter->characterVo->direct, 20);
  }
}

TEST_F(Replay, APoseChangeTakesOverAndHoldsTheFighterUntilItLands) {
  Bite();
  // From (5, 0) to (9, 0) at speed 8 takes half a second, so forceMove holds at 0.1 seconds and is
  // gone at 0.6.
  const RemoteCtrl::PoseChangeItem::Push push{
      .pose = {.actionId = jineng01}, .verifyPos = At(9, 0), .externalSpeed = 8};
  remote->cmdEnqueue(New<RemoteCtrl::PoseChangeItem>(*remote, push));
  Run(0.1f);
  EXPECT_TRUE(wolf->BatCtrl()->CheckCurAbnormal(AbnormalType::forceMove));
  Run(0.5f);
  EXPECT_FALSE(wolf->BatCtrl()->CheckCurAbnormal(AbnormalType::forceMove));
  EXPECT_TRUE(Near(wolf->Position(), At(9, 0)));

  remote->cmdEnqueue(New<RemoteCtrl::NoneItem>(*remote, hit, true));
  Settle();
  EXPECT_EQ(Playing(wolf), hit);
}

TEST_F(Replay, AFollowersCastIsOnlyRequested) {
  int asked = 0;
  EXPECT_FALSE(wolf->BatCtrl()->TryRequestCastSkill(kWave, true, [&] { ++asked; }));
  const int prey = Id(Wolf(3, 1));
  wolf->characterWrap->Targets().at(CharacterWrap::kEnemy) = {prey};
  EXPECT_TRUE(wolf->BatCtrl()->TryRequestCastSkill(kBite, true, [&] { ++asked; }));
  Settle();
  // Each coordinate goes out times 100 on top of 50000: the prey at (3, 1) becomes 50300 and
  // 50100.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_HERO_ATK, prey, kBite, 50300, 50100, 0, 0));
  EXPECT_EQ(std::pair(Playing(wolf), asked), std::pair(max, 1));
}

TEST_F(Replay, WhoLeavesInTheMiddleLeavesNothingRunning) {
  BiteData().poseEventDatas = {{.lashTime = 900}};
  Bite();
  Bite();
  Receive(ProtocolOut::CMD_MAP_DIR_START, Varint{Id(wolf)}, 0.f, 90.f, 10.f, std::uint8_t{1});
  // A lash, a second cast and a turn of nine seconds are pending now. The fixture gives up its own
  // share of the controller, so that only something left running could keep it alive.
  const Ref<RemoteCtrl> watched = std::exchange(remote, {}).Get();
  Disappear({Id(wolf)});
  Run(3);
  EXPECT_FALSE(watched);
}

}  // namespace G
