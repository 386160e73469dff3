/*
 * Tests moves that a fighter is put through by others. In a verified move the caller gives the end
 * point and a speed; in a locally driven one the way follows from the pose's lash mode, the impact
 * point and the attacker. Both hold the forceMove state until they end, which the tests poll
 * through Held().
 */
#include "tests/world/combat/YardFightTest.h"

namespace G {

// The wolf stands 4 east of the hero and looks north.
class ForcedMoves : public YardFightTest {
 protected:
  // Gives no end point and no speed of its own, so the pose has to supply the speed and the
  // direction.
  void Lash(PoseEffect pose, Vector3 impact = {}) const {
    pose.syncMode = BattleSyncMode::localDrive;
    battle->OnForcemove(pose, {}, impact, hero->characterWrap.Get(), BatController::kNoSpeed);
  }
  bool Held() const { return battle->CheckCurAbnormal(AbnormalType::forceMove); }
  bool Ends() const {
    // The limit of 3 seconds makes a move that does not end fail the test.
    return Until([this] { return !Held(); }, 3);
  }

  Ref<CharacterWrap> wolf = Fighter({.at = At(4, 0)});
  // Reads wolf, so it must be declared after it.
  Ptr<BatController> battle = wolf->BatCtrl();
};

TEST_F(ForcedMoves, AVerifiedMoveWaitsItsDelayAndEndsExactlyAtThePoint) {
  // Ten units at speed 10 take one second after a delay of 0.3. At 0.25 the wolf still stands, at
  // 0.8 it is halfway at 9, and at 1.4 it has arrived. The given speed goes before the pose's
  // lashSpeed.
  battle->OnForcemove({.lashSpeed = 100, .lashDelay = 300}, At(14, 0), {}, {}, 10);
  EXPECT_EQ(wolf->BaseState(), CharacterStatusType::Battle);
  EXPECT_TRUE(battle->MoveInAct(false));
  EXPECT_TRUE(wolf->CanInterruptAct());
  Run(0.25f);
  EXPECT_TRUE(Near(wolf->Position(), At(4, 0)));
  Run(0.55f);
  EXPECT_TRUE(Near(wolf->Position(), At(9, 0), 0.7f));
  EXPECT_TRUE(Held());
  Run(0.6f);
  EXPECT_FALSE(Held());
  EXPECT_TRUE(Near(wolf->Position(), At(14, 0)));
}

TEST_F(ForcedMoves, AVerifiedMoveThatCannotArriveIsPutThere) {
  for (const float speed : {0.f, BatController::kNoSpeed}) {
    // Without a speed from the call or the pose, the wolf is put there at once. The speed also
    // serves as the point's second coordinate.
    wolf->SetSrvPos(At(8, speed));
    battle->OnForcemove({}, At(8, speed), {}, {}, speed);
    EXPECT_FALSE(Held());
    EXPECT_TRUE(Near(wolf->Position(), At(8, speed)));
  }
  wolf->SetSrvPos(At(18, 0));
  battle->OnForcemove({.lashSpeed = 100}, At(18, 0), {}, {}, BatController::kNoSpeed);
  Run(0.2f);
  EXPECT_TRUE(Held());
  // The wolf is taken off its path, and the move ends by putting it at the server's point.
  wolf->actor->SetPosition(At(0, 5));
  Settle();
  EXPECT_FALSE(Held());
  EXPECT_TRUE(Near(wolf->Position(), At(18, 0)));
}

TEST_F(ForcedMoves, ALocalMoveGoesWhereItsModeSaysUntilItsTimeOrDistance) {
  using enum LashMode;
  struct Case {
    LashMode mode;
    int stopMode;
    Vector3 impact, end;
  };
  // lashSpeed 500 is 5 units a second, so 400 ms carry 2 units. A stopMode of 900 or 100 is a
  // distance of 9 or 1 from the hero and outlasts the time: 4 to 9 takes a full second. Without an
  // impact point the wolf stays where it is.
  const std::vector<Case> cases = {
      {selfForward, 0, {}, At(4, 2)},          {selfBack, 0, {}, At(4, -2)},
      {farawayTarget, 0, {}, At(6, 0)},        {closetoTarget, 0, {}, At(2, 0)},
      {farawayHitPos, 0, At(4, 9), At(4, -2)}, {closetoHitPos, 0, At(4, 9), At(4, 2)},
      {closetoHitPos, 0, {}, At(4, 0)},        {farawayTarget, 900, {}, At(9, 0)},
      {closetoTarget, 100, {}, At(1, 0)},      {selfForward, 900, {}, At(4, 2)},  // no distance can end it
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(&one - cases.data());
    wolf->actor->SetPosition(At(4, 0));
    // The delay of 5 seconds must not count in a local move, or Ends() would give up first.
    Lash({.lashSpeed = 500, .lashMode = one.mode, .lashDelay = 5000, .lashTime = 400, .stopMode = one.stopMode},
         one.impact);
    EXPECT_TRUE(Held());
    EXPECT_TRUE(Ends());
    EXPECT_TRUE(Near(wolf->Position(), one.end, 0.2f));
  }

  wolf->actor->SetPosition(At(4, 0));
  // With no mode given, the wolf goes all the 6 units to its own enemy's point, though 400 ms
  // would make 2.
  wolf->Targets().at(wolf->kEnemy).Set(At(4, 6));
  Lash({.lashSpeed = 500, .lashTime = 400});
  EXPECT_TRUE(Ends());
  EXPECT_TRUE(Near(wolf->Position(), At(4, 6), 0.2f));
}

TEST_F(ForcedMoves, NoneStartsWithoutASpeedOrAPoseOrWhereTheServerMoves) {
  Lash({.lashTime = 400});
  battle->OnForcemove({.lashSpeed = 500, .lashTime = 400}, {}, {}, {}, 5);
  // An empty pose starts nothing, but a pose whose id is 0 is a real one.
  battle->SetPoseEffect({}, At(9, 0), {}, {}, 5);
  EXPECT_FALSE(Held());
  battle->SetPoseEffect({.id = 0}, At(9, 0), {}, {}, 5);
  EXPECT_TRUE(Held());
}

TEST_F(ForcedMoves, AFollowerRidesAlongWhileABulletCarriesItsTarget) {
  hero->SetYaw(90);
  hero->BatCtrl()->inFollowOtherMoving = true;
  wolf->actor->SetPosition(At(0, 0.1f));
  Lash({.lashSpeed = 1, .lashMode = LashMode::followTarget});
  const float gap = wolf->Position().x - hero->Position().x;
  EXPECT_GT(gap, 0.5f);
  hero->SetPosition(At(5, 5));
  hero->SetYaw(0);
  Run(0.5f);
  EXPECT_TRUE(Held());
  // The gap was measured eastward, the way the hero looked. Now he looks north, so the wolf must
  // be ahead of him there.
  EXPECT_TRUE(Near(wolf->Position(), At(5, 5 + gap)));
  hero->BatCtrl()->inFollowOtherMoving = false;
  Settle();
  EXPECT_FALSE(Held());
}

TEST_F(ForcedMoves, ATargetThatLeavesHoldsNobody) {
  for (const LashMode mode : {LashMode::followTarget, LashMode::closetoTarget}) {
    const auto puller = Fighter({.id = 2, .at = At(15, 0)});
    puller->BatCtrl()->inFollowOtherMoving = true;
    // At speed 1 the puller is far out of reach within 0.2 seconds, so it is his leaving that ends
    // the move.
    battle->OnForcemove({.lashSpeed = 100, .lashMode = mode, .stopMode = 100, .syncMode = BattleSyncMode::localDrive},
                        {}, {}, puller, 1);
    Run(0.2f);
    EXPECT_TRUE(Held());
    Disappear({2});
    Settle();
    EXPECT_FALSE(Held());
  }
}

}  // namespace G
