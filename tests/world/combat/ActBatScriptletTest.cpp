/*
 * Plays the server's part towards ActBatScriptlet and checks which effects show, where they stand
 * and how they turn. A bullet keeps one uid from Shoot through Move to Stop or Disappear, and
 * GiveBallistics has to come before Shoot, which picks a bullet from that list by index. The other
 * tests call the scriptlet directly for damage areas, warnings and hate lines, or shake the
 * camera. The boss is the sender throughout, and a bullet that drives him also changes his speed,
 * place and direction until it ends.
 */
#include "net/wire/ProtocolOut.h"
#include "tests/world/combat/YardFightTest.h"
#include "world/actions/ActController.h"
#include "world/camera/CameraController.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/story/StoryMgr.h"

namespace G {

class BattleRoot : public YardFightTest {
 protected:
  static constexpr int kBoss = 7, kShot = 90;
  static constexpr char kOrb[] = R"({"template": "skill/leap"})", kCharge[] = R"({"driveCaster": true})";

  // The direction of 30 and the speed of 10 come back in the checks on the orb and on the boss.
  static void Shoot(int uid, Vector3 at, int ballistic = 0) {
    Receive(ProtocolOut::CMD_CREATURE_MINI, std::int16_t{1},
            AppearRecord({.id = uid, .kind = RoleType::TRAJECTORY, .at = at, .direction = 30, .speed = 10}),
            Varint{kSkill}, Varint{kBoss}, Varint{ballistic}, Varint{0});
  }
  static void Move(int uid, Vector3 from, Vector3 to) {
    Receive(ProtocolOut::CMD_MAP_MOVE_START1, Varint{uid}, Hundredths(from), 0.f, Hundredths(to));
  }
  static void Stop(int uid, Vector3 at, float direction) {
    Receive(ProtocolOut::CMD_MAP_MOVE_END1, Varint{uid}, Hundredths(at), direction);
  }
  // The line is as long as its z scale, so the number can be compared with the distance from the
  // boss to his prey. The line must be playing when this is called.
  static float LineLength() { return Playing("boss_lianxian")->Transform().LocalScale().z; }

  Ref<ActBatScriptlet> root = ActBatScriptlet::Instance();
  Ref<CharacterWrap> boss = Fighter({.id = kBoss, .at = At(4, 0), .speed = 3});
};

TEST_F(BattleRoot, AServerBulletAppearsAtItsSendersHeightAndIsGoneWithItsMove) {
  GiveBallistics(kOrb);
  // The list holds one bullet, at index 0. Index 1 makes none, so there is nothing whose speed
  // could be changed.
  Shoot(kShot, At(4, 1), 1);
  EXPECT_FALSE(root->ServerBulletChangeSpeed(kShot, 1));
  Shoot(kShot, At(4, 1) + Vector3::Up * 5);
  const auto orb = Playing("leap");
  EXPECT_TRUE(Near(orb->Transform().Position(), At(4, 1)));
  EXPECT_NEAR(orb->Transform().Euler().y, 30, 0.01f);
  Move(kShot, At(4, 1), At(14, 1) + Vector3::Up * 3);
  EXPECT_TRUE(Near(orb->Transform().Forward(), Vector3::Right));  // along the floor
  Stop(kShot, At(14, 1), 90);
  EXPECT_FALSE(Playing("leap"));

  Shoot(kShot + 1, At(4, 1));
  // The first bullet has already ended with its Stop, so this late removal must not take away an
  // effect that has passed to the second.
  Disappear({kShot});
  EXPECT_EQ(Playing("leap"), orb);  // it has the effect of the first now
  Disappear({kShot + 1});
  EXPECT_FALSE(Playing("leap"));
}

TEST_F(BattleRoot, ADrivingBulletCarriesItsSenderAndGivesItsSpeedBack) {
  GiveBallistics(kCharge);
  Shoot(kShot, At(4, 0));
  EXPECT_EQ(boss->SrvDir(), 30);
  // Two units at a speed of 10 take 0.2 s, so the boss has arrived after 0.3 s.
  Move(kShot, At(4, 0), At(4, 2));
  Run(0.3f);
  EXPECT_TRUE(Near(boss->Position(), At(4, 2)));
  EXPECT_NEAR(boss->Place().Euler().y, 30, 0.01f);  // due north it doesn't turn
  Shoot(kShot, At(4, 2));                           // the first has flown on
  Move(kShot, At(4, 2), At(9, 2));
  EXPECT_EQ(boss->moveSpeed(), 10);
  // The speed travels in hundredths: 1200 makes 12.
  Receive(ProtocolOut::CMD_CREATURE_MOVESPEED, Varint{kShot}, Varint{1200});
  EXPECT_EQ(boss->moveSpeed(), 12);
  Run(0.6f);
  EXPECT_NEAR(boss->Place().Euler().y, 90, 0.01f);
  // Given one unit above the floor, yet the boss's place is kept on it. Stop also ends the
  // bullet's hold on his speed, which falls from 12 to his own 3.
  Stop(kShot, At(9, 0) + Vector3::Up, 45);
  EXPECT_EQ(boss->moveSpeed(), 3);
  EXPECT_TRUE(Near(boss->SrvPos(), At(9, 0)));
  EXPECT_EQ(boss->SrvDir(), 45);

  // A bullet can vanish without a Stop, before its flight or during it. Both ways have to give the
  // speed back.
  for (const bool moved : {false, true}) {
    Shoot(kShot, At(9, 0));
    if (moved) Move(kShot, At(9, 0), At(15, 0));
    Disappear({kShot});
    EXPECT_EQ(boss->moveSpeed(), 3) << moved;
  }
}

TEST_F(BattleRoot, ADamageAreaStrikesAfterItsDelayFacingAwayFromItsCaster) {
  GiveBallistics(R"({"template": "skill/puff", "moveSpeed": 0, "life": 900, "checkHitDelay": 500},
                    {"template": "skill/reveal", "moveSpeed": 100, "life": 900},
                    {"template": "skill/flying", "moveSpeed": 100, "syncMode": 1})");
  // Three bullets are given, so -1 and 3 lie outside the list and make nothing. The place is in
  // hundredths: 50100 and 50000 are At(1, 0).
  for (const int ballistic : {-1, 0, 2, 3}) root->CreateServerDamageArea(kBoss, kSkill, ballistic, 50100, 50000);
  // Nobody has the uid 404, but the area still appears at its place.
  root->CreateServerDamageArea(404, kSkill, 1, 50000, 50200);
  EXPECT_TRUE(Near(Playing("reveal")->Transform().Position(), At(0, 2)));
  Run(0.4f);
  EXPECT_FALSE(Playing("puff"));
  Run(0.2f);
  EXPECT_TRUE(Near(Playing("puff")->Transform().Position(), At(1, 0)));
  // The caster stands at At(4, 0) and the area at At(1, 0), so away from him is along -x, a yaw of
  // 270.
  EXPECT_NEAR(Playing("puff")->Transform().Euler().y, 270, 0.01f);
  EXPECT_FALSE(Playing("flying"));
}

TEST_F(BattleRoot, EachWarningHasItsEffect) {
  using enum WarningFrameType;
  for (const auto& [type, name] : {std::pair{circle, "_101"}, {rect, "_103"}, {fan, "_102"}}) {
    root->OpenWarningFrame(type, At(1, 2), 40, {2, 3, 4});
    Run(0.2f);
    const Transform& frame = Playing(name)->Transform();
    EXPECT_TRUE(Near(frame.Position(), At(1, 2)));
    EXPECT_EQ(frame.LocalScale(), (Vector3{2, 3, 4}));
    EXPECT_NEAR(frame.Euler().y, 40, 0.01f);
    // Clears the frame, so that the next round can't find the old effect.
    root->HideAllEffect();
  }
  root->OpenWarningFrame(WarningFrameType{3}, At(1, 2), 0, Vector3::One);
  EXPECT_FALSE(Playing(""));
}

TEST_F(BattleRoot, AHateLineStretchesAfterItsPreySnapsBackAndEndsWithIt) {
  root->ServerHateLine(kBoss, 404);
  Settle();
  EXPECT_FALSE(Playing("boss_lianxian"));
  root->ServerHateLine(kBoss, kHero);
  Run(1);
  EXPECT_NEAR(LineLength(), 4, 0.2f);
  hero->SetPosition(At(-3, 0));
  Run(0.3f);
  // The distance has grown from 4 to 7, but after 0.3 s the line is only about halfway there: it
  // follows gradually.
  EXPECT_NEAR(LineLength(), 5.5f, 0.3f);

  const auto prey = Fighter({.id = 8, .kind = RoleType::PLAYER, .at = At(4, 2)});
  root->ServerHateLine(kBoss, 8);
  Settle();
  // For a new prey the line has its full length of 2 at once.
  EXPECT_FLOAT_EQ(LineLength(), 2);
  EXPECT_TRUE(Near(Playing("boss_lianxian")->Transform().Forward(), Vector3::Forward));
  prey->actor->Die();
  Settle();
  EXPECT_FALSE(Playing("boss_lianxian"));
}

TEST_F(BattleRoot, AHateLineLastsAsLongAsTheHunt) {
  root->ServerHateLine(kBoss, kHero);
  Run(2);
  for (int tenth = 0; tenth < 230; ++tenth) {
    Run(0.1f);
    // Moments without a line are let pass, but one that grew anew from the boss would be caught as
    // too short.
    if (Playing("boss_lianxian")) ASSERT_GT(LineLength(), 3.5f) << tenth;
  }
  EXPECT_TRUE(Playing("boss_lianxian"));
}

TEST_F(BattleRoot, NothingFollowsTheHeroIntoTheNextScene) {
  GiveBallistics(R"({"template": "skill/leap", "endTemplate": "skill/burst", "checkHitDelay": 20000})");
  Shoot(kShot, At(4, 1));
  root->ServerHateLine(kBoss, kHero);
  root->CreateServerDamageArea(kBoss, kSkill, 0, 50100, 50000);
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(root->ServerBulletChangeSpeed(kShot, 1));
  // Watches for 21 s because the area would strike only after its delay of 20 s.
  EXPECT_FALSE(Until([] { return bool(Playing("")); }, 21));
}

TEST_F(BattleRoot, AShakeTakesTheCameraFromItsControllerExceptInAStory) {
  const auto cameras = CameraController::instance;
  hero->animator->Script(
      "atk01",
      {.length = 1,
       .events = {{0.1f, "actionEventHandler", static_cast<int>(ActionEventType::cameraShake), 0, "0.5|1|90|10"}}});
  hero->BatCtrl()->SetPoseAction(ActionID::atk01, true);
  Run(0.4f);
  EXPECT_FALSE(cameras->IsEnabled());
  // The first shake runs from 0.1 to 0.6 s, the second from 0.4 to 0.9 s. At 0.8 s the controller
  // must still be off although the first is over, and at 1 s it is back.
  ActBatSysUtils::ShakeCam(0.5f, 1, 10, 90, false);
  Run(0.4f);
  EXPECT_FALSE(cameras->IsEnabled());
  Run(0.2f);
  EXPECT_TRUE(cameras->IsEnabled());

  StoryMgr::isPlayingCG = true;
  ActBatSysUtils::ShakeCam(0.5f, 1, 10, 90, false);
  // The flag is shared by all tests, so it is reset before the check.
  StoryMgr::isPlayingCG = false;
  EXPECT_TRUE(cameras->IsEnabled());
}

}  // namespace G
