/*
 * Checks how characters cross the yard: players along paths around walls, monsters in a straight
 * glide, the hero under orders or stick, and the mover component by itself. A test typically gives
 * a goal or direction, lets time pass with Run, Until or Walk, and compares the place reached.
 * Expected times are distance over speed, with the base fixture giving 4 units a second to added
 * characters and 5 to the hero.
 */
#include "hud/HudNotes.h"
#include "tests/Heard.h"
#include "tests/world/characters/CharacterTest.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/ISynchrMachine.h"
#include "world/characters/MovableComp.h"

namespace G {

class CharacterMovement : public CharacterTest {
 protected:
  // Keeps the start and end of moves in one string, so a comparison checks their order and number
  // together.
  struct Reports : ISynchrMachine {
    std::string told;
    void synMove() override { told += "move "; }
    void synMoveEnd() override { told += "end "; }
    void update() override {}
    void synMovePos() override {}
    void synJump() override {}
    void synJumpDirection() override {}
    void synJumpDown() override {}
    void synJumpEnd() override {}
    void synJumpPos() override {}
  };

  // The seconds until it stands again. It must keep out of the walls on the way.
  static float Walk(const Ref<Character>& character) {
    const float start = Clock::Time();
    EXPECT_TRUE(Until([&] {
      // Checked at every poll, so a path that cuts through a wall fails even when it arrives.
      EXPECT_TRUE(Nav::Nearest(character->Position(), 0.05f));
      return character->currentStatus() == CharacterStatusType::IDLE;
    }));
    return Clock::Time() - start;
  }

  void Steer(Vector3 direction, float seconds) {
    hero->moveDirect = Normalized(direction);
    hero->ChangeMoveStatus();
    Run(seconds);
  }
};

TEST_F(CharacterMovement, PlayerWalksRoundAWallAndTurnsAsItsRecordSays) {
  Wall(At(4, 0), {2, 8});
  const auto player = Loaded(Add(RoleType::PLAYER, 0, At(0, 0)));
  player->characterVo->direct = 200;
  player->RunToPoint(At(8, 0));
  EXPECT_EQ(player->animator->Int("MoveSubType"), CharacterAnimationSubType::RUN);
  // The wall reaches from x 3 to 5 and from z -4 to 4. The way is 5 to the corner (3, 4), 2 along
  // the side and 5 to the goal: 12 units, 3 seconds.
  EXPECT_NEAR(Walk(player), (5 + 2 + 5) / 4.f, 0.2f);
  EXPECT_TRUE(Near(player->Position(), At(8, 0)));
  EXPECT_NEAR(player->Node().Transform().Euler().y, 200, 0.01f);
  EXPECT_EQ(player->animator->Int("MoveSubType"), 0);
}

TEST_F(CharacterMovement, MonsterGlidesStraightEvenWhenOrderedBeforeItsFirstFrame) {
  const auto wolf = Add(RoleType::MONSTER, kWolf, At(0, 2));
  wolf->RunToPoint(At(8, 2));
  Run(1);
  EXPECT_TRUE(Near(wolf->Position(), At(4, 2), 0.2f));
  EXPECT_TRUE(Near(wolf->Node().Transform().Forward(), Vector3::Right));
  EXPECT_NEAR(Walk(wolf), 1, 0.15f);
  EXPECT_TRUE(Near(wolf->Position(), At(8, 2), 0.1f));
}

TEST_F(CharacterMovement, MoverLandsExactlyTurnsAndTellsOnce) {
  // The goal is 10 away, hence 2 seconds at speed 5. Speed 0 must arrive at once instead of never.
  for (const auto& [speed, seconds] : {std::pair{5.f, 2.f}, {0.f, 0.f}}) {
    const auto node = SceneNode::Make("Bullet");
    const auto mover = node->Add<MovableComp>();
    const float start = Clock::Time();
    std::vector<float> arrivals;
    mover->moveTo({6, 0, 8}, speed, 270, [&] { arrivals.push_back(Clock::Time() - start); });
    Run(3);
    ASSERT_EQ(arrivals.size(), 1u);
    EXPECT_NEAR(arrivals.front(), seconds, 0.1f);
    EXPECT_TRUE(Near(node->Transform().Position(), {6, 0, 8}, 0));
    EXPECT_NEAR(node->Transform().Euler().y, 270, 0.01f);
  }
}

TEST_F(CharacterMovement, AGliderWhoseSpeedChangesOnTheWayStillComesToItsGoal) {
  const auto mover = SceneNode::Make("Mover")->Add<MovableComp>();
  const auto way = [&] { return mover->Node().Transform().Position().x; };
  mover->moveTo({8, 0, 0}, 4);
  Run(0.5f);
  // Speed 0 during a move holds the mover in place but keeps its goal, unlike a move ordered with
  // speed 0.
  mover->moveSpeed = 0;
  const float rooted = way();
  Run(3);
  EXPECT_EQ(way(), rooted);
  mover->moveSpeed = 2;
  Run(2);
  EXPECT_NEAR(way(), rooted + 4, 0.2f);
  mover->moveSpeed = 8;
  float farthest = 0;
  EXPECT_TRUE(Until(
      [&] {
        // The maximum over the polls shows an overshoot that a final snap back to 8 would hide.
        farthest = std::max(farthest, way());
        return !mover->isMove;
      },
      0.5f));
  EXPECT_EQ(farthest, 8);
}

TEST_F(CharacterMovement, OnlyTheHerosOwnOrdersAndRealStopsAreReported) {
  const auto reports = New<Reports>();
  const auto other = Add(RoleType::PLAYER);
  other->synchrMachine = hero->synchrMachine = reports;
  Heard resumed(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);
  // None of these may report: a stop without a walk, another player's order, and the hero's own
  // order with false.
  hero->RunStop(true);
  other->RunToPoint(At(3, 3), true);
  hero->RunToPoint(At(-9, 0), false);
  EXPECT_EQ(reports->told, "");

  hero->RunToPoint(At(5, 0), true);
  Walk(hero);
  EXPECT_EQ(reports->told, "move end ");
  EXPECT_EQ(resumed.Times(), 2);
  EXPECT_NEAR(hero->characterVo->direct, 90, 0.5f);
}

TEST_F(CharacterMovement, AutomaticPathEndsALittleBeforeItsGoal) {
  Heard closed(NotificationConstant::SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW);
  // With this set the walk counts as automatic and stops about 1.4 short of 10.
  SceneController::autoFindVo = New<AutoFindVo>();
  hero->RunToPoint(At(0, 10), true);
  Walk(hero);
  EXPECT_TRUE(Near(hero->Position(), At(0, 8.6f), 0.15f));
  EXPECT_GE(closed.Times(), 1);
}

TEST_F(CharacterMovement, GoalOutOfReachIsWalkedTowardUnlessTheHeroIsInABlockedArea) {
  hero->RunToPoint(At(30, 0));
  Walk(hero);
  EXPECT_TRUE(Near(hero->Position(), At(20, 0)));

  // The blocked patch covers x 18 to 22, where the hero now stands. From here a goal off the yard
  // is refused, while one on it is still accepted.
  Floor(At(20, 0) + Vector3::Up, {4, 4}, SceneLayer::Blocked);
  hero->RunToPoint(At(-30, 0));
  EXPECT_EQ(hero->currentStatus(), CharacterStatusType::IDLE);
  hero->RunToPoint(At(-10, 0));
  EXPECT_EQ(hero->currentStatus(), CharacterStatusType::MOVE);
}

TEST_F(CharacterMovement, StickTakesOverFromAPathAndAnimatesBySpeed) {
  hero->RunToPoint(At(15, 0));
  hero->ChangeMoveStatus();
  const Vector3 start = hero->Position();
  Steer(Vector3::Forward, 1);
  EXPECT_TRUE(Near(hero->Position(), start + Vector3{0, 0, 5}, 0.2f));
  // Playback fits speed over 5: 2.5 gives 0.5, but 15 is held at 2 instead of 3.
  for (const auto& [speed, animated] : {std::pair{2.5f, 0.5f}, {15.f, 2.f}}) {
    hero->SetSpeed(speed);
    Settle();
    EXPECT_FLOAT_EQ(hero->animator->speed, animated);
  }
}

TEST_F(CharacterMovement, StickSlidesAlongAWallAndStopsInACornerAtAnySpeed) {
  Wall(At(2.25f, 0), {0.5f, 40});
  for (const float speed : {5.f, 15.f, 40.f}) {
    SCOPED_TRACE(speed);
    hero->SetPosition(At(0, 0));
    hero->SetSpeed(speed);
    // Every speed gets time for 5 units of travel, about 3.5 of them along each axis, enough to
    // meet the wall's face at x 2.
    Steer({1, 0, 1}, 5 / speed);
    EXPECT_NEAR(hero->Position().x, At(1.9f, 0).x, 0.1f);
    EXPECT_GT(hero->Position().z, At(0, 3).z);
    // The direction stays set, so he slides on until the yard ends at z 20.
    Run(6);
    EXPECT_TRUE(Near(hero->Position(), At(1.9f, 19.9f), 0.15f));
  }
}

TEST_F(CharacterMovement, ServersPositionsLieOnTheLowestFloor) {
  Floor(At(0, 0) + Vector3::Up * 5, {40, 40});
  const auto wolf = Add(RoleType::MONSTER, kWolf);
  // The numbers are hundredths: 51050 is 510.5, or 10.5 in the yard. The height of 9900 has no
  // effect; the floor at 2 wins over the one at 7.
  wolf->SetTargetPosByRay(51050, 9900, 49770);
  EXPECT_TRUE(Near(wolf->characterVo->pos, At(10.5f, -2.3f)));
  EXPECT_TRUE(Near(wolf->Position(), At(1, 1)));
  wolf->SetTargetPosByRay(60000, 9900, 50000);
  EXPECT_TRUE(Near(wolf->characterVo->pos, At(100, 0)));

  const Vector3 upstairs = At(1, 1) + Vector3::Up * 5;
  EXPECT_TRUE(Near(Add(RoleType::PLAYER, 0, upstairs)->Position(), upstairs));
}

TEST_F(CharacterMovement, PlayerWithoutGroundIsPutAtItsNextGoal) {
  const auto player = Add(RoleType::PLAYER, 0, At(100, 0));
  // The yard ends at x 20, so the player at 100 has no way to walk and is set down at the goal.
  // The next order is walked normally.
  player->RunToPoint(At(5, 5));
  EXPECT_TRUE(Near(player->Position(), At(5, 5)));
  player->RunToPoint(At(9, 5));
  EXPECT_NEAR(Walk(player), 1, 0.15f);
}

}  // namespace G
