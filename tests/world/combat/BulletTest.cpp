/*
 * Launches ballistics from the hero or the wolf and checks where they are after a known time, when
 * they end and what effects they leave. Some tests go through SkillHelper and let the game move
 * the bullet, others call Launch and step the bullet themselves with Fly. Data are in hundredths
 * of a metre and milliseconds, the world in metres and seconds: a moveSpeed of 1000 covers 1 m in
 * a tenth of a second. The sync mode passed to Start decides whether a bullet may move on its own.
 * Live bullets and their effects are looked up in the one ActBatScriptlet, so leftovers of an
 * earlier step would disturb a later check.
 */
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "world/actions/ActController.h"
#include "world/characters/Hero.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/Bullet.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/ServerBullet.h"
#include "world/combat/SkillHelper.h"
#include "world/effects/EffectNode.h"

namespace G {

// The hero stands at (50, 0, 50) and looks along +z, at a wolf ten metres away.
class Bullets : public GameTest {
 protected:
  static constexpr int kWolf = 7, kDart = 302001, kWave = 302011;
  static constexpr Vector3 kWolfAt{50, 0, 60};
  static constexpr char kFlight[] = "skill/leap";

  Bullets() {
    Run(1.5f);  // until the hero has made its turn on arrival
    hero->Place().SetEuler({});
  }

  // Gives the data a visible effect, keeps the bullet from ending early at a hit, and fills in 2 s
  // of life where the test names none.
  static Ptr<BallisticData> Ballistic(BallisticData data) {
    data.template_ = kFlight;
    data.keepFullLife = true;
    if (data.life == 0) data.life = 2000;
    return New<BallisticData>(std::move(data));
  }
  // The test moves it itself.
  Ptr<Bullet> Launch(const BallisticData& data, BattleSyncMode mode = BattleSyncMode::localDrive,
                     BattleTarget target = {kWolf, kWolfAt}, float fireTime = 0) const {
    const auto bullet = New<Bullet>(Ballistic(data), true);
    bullet->Start(fireTime, hero, target.pos, target.id, mode);
    return bullet;
  }
  // Moves in steps of a tenth because delays and modifiers take effect on whole steps; a single
  // long update could end elsewhere.
  static void Fly(const Ptr<Bullet>& bullet, int tenths) {
    for (int i = 0; i < tenths; ++i) bullet->Update(0.1f);
  }
  // Allows 5 cm of rounding. An empty position fails and is printed as zero.
  static testing::AssertionResult IsAt(std::optional<Vector3> at, Vector3 wanted) {
    if (at && Distance(*at, wanted) < 0.05f) return testing::AssertionSuccess();
    return testing::AssertionFailure() << testing::PrintToString(at.value_or(Vector3::Zero).Parts());
  }
  static Ref<EffectNode> Playing(std::string_view path) {
    for (const auto& effect : ActBatScriptlet::Instance()->Node().AllBelow<EffectNode>()) {
      if (effect->path == path) return effect;
    }
    return {};
  }
  static const auto& Live() { return ActBatScriptlet::Instance()->allBullets; }
  // Fire takes the target by reference and clears it, so a fresh one is made for each shot.
  void FireDart() const {
    BattleTarget target{kWolf, kWolfAt};
    SkillHelper::Fire(*SkillHelper::GetDefaultSkillItem(kDart), 0, hero, 0, target);
    EXPECT_FALSE(target.IsValid());
  }

  // Members are initialised in this order, and the scene must be entered before the wolf can
  // appear in it.
  const Ref<CharacterWrap> hero = EnterScene()->characterWrap.Get();
  const Ref<CharacterWrap> wolf = Appear({.id = kWolf, .at = kWolfAt, .camp = 2})->characterWrap.Get();
};

TEST_F(Bullets, ADartCarriesItsEffectToItsTargetAndEndsThere) {
  FireDart();
  Run(0.25f);
  const float z = Playing("skill/dart")->Node().Transform().Position().z;
  // After 0.25 s the dart must be on its way, about halfway; after 0.6 s it has reached the wolf
  // and both bullet and effect are gone.
  EXPECT_TRUE(z > 54 && z < 57) << z;
  Run(0.35f);
  EXPECT_TRUE(Live().empty());
  EXPECT_FALSE(Playing("skill/dart"));
}

TEST_F(Bullets, AFlightEndsWithItsTargetItsCasterOrItsScene) {
  const auto skill = SkillHelper::GetDefaultSkillItem(kDart);
  // No target, an index below the first ballistic and an index past the last one each start
  // nothing.
  for (auto [index, target] : {std::pair{0, BattleTarget{}}, {-1, {kWolf, kWolfAt}}, {1, {kWolf, kWolfAt}}}) {
    SkillHelper::Fire(*skill, 0, hero, index, target);
  }
  EXPECT_TRUE(Live().empty());

  BattleTarget atHero{TestScene::kHeroUid, hero->Position()};
  SkillHelper::Fire(*skill, 0, wolf, 0, atHero);
  FireDart();
  EXPECT_EQ(Live().size(), 2u);
  // The wolf is the caster of one bullet and the target of the other, so its leaving ends both.
  Disappear({kWolf});
  EXPECT_TRUE(Live().empty());

  // With 90 s of life this flight can't run out during the test, so its end comes from the change
  // of scene.
  BulletHelper::CreateBullet(New<AttackData>(AttackData{.ballistic = {Ballistic({.life = 90'000})}}), 0)
      ->Start(0, hero, {}, kWolf, BattleSyncMode::max);
  EXPECT_TRUE(Playing(kFlight));
  OrderTeleport({.id = TestScene::kVillage});
  EXPECT_TRUE(Live().empty());
  EXPECT_FALSE(Playing(kFlight));
}

TEST_F(Bullets, OnlyWhatTheServerDoesNotAnnounceIsStarted) {
  // In this mode a bullet starts by itself at speed -1 or -2, or when it locks on a target. A
  // locked one also starts with nobody as its target, but not with an id that isn't in the scene,
  // nor with a path of its own.
  const struct {
    BallisticData data;
    int target;
    bool starts;
  } cases[] = {
      {{.moveSpeed = -1}, kWolf, true},
      {{.moveSpeed = -2}, kWolf, true},
      {{.moveSpeed = 0}, kWolf, false},
      {{.moveSpeed = 500}, kWolf, false},
      {{.lockTarget = true, .moveSpeed = 500}, kWolf, true},
      {{.lockTarget = true, .moveSpeed = 500}, BattleTarget::kNobody, true},
      {{.lockTarget = true, .moveSpeed = 500}, 99, false},
      {{.lockTarget = true, .moveSpeed = 500, .movePath = {{}}}, kWolf, false},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(Launch(c.data, BattleSyncMode::max, {c.target, kWolfAt})->enabled, c.starts) << &c - cases;
  }
}

TEST_F(Bullets, EachModeMovesInItsOwnWay) {
  const auto follows = Launch({.collisionType = CollidType::Cube, .collisionBound = {100, 100, 400}, .moveSpeed = -1});
  const auto stays = Launch({.moveSpeed = -2}), stands = Launch({.moveSpeed = 0});
  const auto flies = Launch({.moveSpeed = 2000}), homes = Launch({.lockTarget = true, .moveSpeed = 1000});
  // The 0.25 s already passed leave 0.25 s of the delay. That takes three steps, and the other
  // three carry the bullet from 51 to 54.
  const auto waits = Launch({.delay = 500, .moveSpeed = 1000}, BattleSyncMode::localDrive, {kWolf, kWolfAt}, 0.25f);
  // Moving the caster after the launch tells the modes apart. The follower ends at 40 plus 1 m
  // ahead plus half of its 4 m cube, which is 43, while the others keep the start at 51 or the
  // target.
  hero->Place().SetPosition({50, 0, 40});
  for (const auto& bullet : {follows, stays, stands, flies, homes, waits}) Fly(bullet, 6);

  EXPECT_TRUE(IsAt(follows->GetPos(), {50, 0, 43}));
  EXPECT_TRUE(IsAt(stays->GetPos(), {50, 0, 51}));
  EXPECT_TRUE(IsAt(stands->GetPos(), kWolfAt));
  EXPECT_TRUE(IsAt(flies->GetPos(), {50, 0, 63}));
  EXPECT_TRUE(IsAt(homes->GetPos(), {50, 0, 57}));
  EXPECT_TRUE(IsAt(waits->GetPos(), {50, 0, 54}));
  // Four more metres would overshoot the 3 m that are left; the bullet stops exactly at the target
  // and ends before its life is over.
  Fly(homes, 4);
  EXPECT_FALSE(homes->enabled);
  EXPECT_TRUE(IsAt(homes->GetPos(), kWolfAt));
}

TEST_F(Bullets, ASpreadFansOutFromTheCasterAndLivesAsLongAsItsParts) {
  hero->Place().SetEuler({0, 90, 0});
  // The caster looks along +x at 90 degrees, so the three parts leave at 0, 90 and 180: the ends
  // of the arc are included and the step is 180 / 2.
  const auto fan =
      Launch({.firstAngle = -90, .moveSpeed = 1000, .subBallisticCount = 3, .subBallisticTotalAngle = 180});
  // A full circle is divided by 4 and not by 3, or the last part would fly on top of the first.
  // Part 3 leaves at 90 + 270, which is +z.
  const auto ring = Launch({.moveSpeed = 1000, .subBallisticCount = 4, .subBallisticTotalAngle = 360});
  Fly(fan, 2);
  Fly(ring, 2);
  EXPECT_TRUE(IsAt(fan->subBullets.at(0)->GetPos(), {50, 0, 52}));
  EXPECT_TRUE(IsAt(fan->subBullets.at(2)->GetPos(), {50, 0, 48}));
  EXPECT_TRUE(IsAt(ring->subBullets.at(3)->GetPos(), {50, 0, 52}));

  // 2.2 s in all exceeds the 2 s of life, so the parts have ended and the parent with them.
  Fly(fan, 20);
  EXPECT_FALSE(fan->enabled);
  ring->DestroySelf();
  EXPECT_FALSE(Playing(kFlight));
}

TEST_F(Bullets, ModifiersTurnItAndCallItBackInTheirOrder) {
  const auto bullet =
      Launch({.moveSpeed = 1000,
              .modifiers = {{.triggerTime = 150, .moveSpeed = 2000, .dir = 90},
                            {.triggerTime = 350, .changeTarget = SkillSelectAI::self, .reachDestroy = false}}});
  // Two steps along z lead from 51 to 53. The turn takes hold at 0.2 s, and two steps at double
  // speed add 4 m along x.
  Fly(bullet, 4);
  EXPECT_TRUE(IsAt(bullet->GetPos(), {54, 0, 53}));
  // The second modifier sends it to its caster, where reachDestroy keeps it alive.
  Fly(bullet, 10);
  EXPECT_TRUE(IsAt(bullet->GetPos(), hero->Position()));
  EXPECT_TRUE(bullet->enabled);
}

TEST_F(Bullets, AChargeCarriesItsCasterUpToAWall) {
  hero->Place().SetPosition({100, 0, 83.5f});
  const auto charge = Launch({.moveSpeed = 1000, .driveCaster = true, .crossWall = false}, BattleSyncMode::localDrive,
                             {0, {100, 0, 86}});
  Fly(charge, 2);
  EXPECT_TRUE(hero->BatCtrl()->inFollowOtherMoving);
  // Twelve steps would cover 12 m and the aim is at 86, but the hero passes that point and is held
  // at 89.5 by the wall. The follow flag must be cleared there, too.
  Fly(charge, 10);
  EXPECT_TRUE(IsAt(hero->Position(), {100, 0, 89.5f}));
  EXPECT_FALSE(hero->BatCtrl()->inFollowOtherMoving);
}

TEST_F(Bullets, InDebugModeItFindsItsOwnHits) {
  const struct {
    CollidType shape;
    Vector3 bound;
    bool hits;
  } cases[] = {
      {CollidType::Cylinder, {900, 200, 0}, true}, {CollidType::Cylinder, {800, 200, 0}, false},
      {CollidType::Cube, {100, 200, 900}, true},   {CollidType::Cube, {900, 200, 100}, false},
      {CollidType::Fan, {900, 200, 30}, true},     {CollidType::Ring, {500, 200, 1000}, true},
      {CollidType::Ring, {100, 200, 500}, false},  {CollidType::Point, {900, 900, 900}, false},
  };
  wolf->Init(false, true);  // which finds its renderer
  ActBatSysUtils::debugMode = true;
  for (const auto& c : cases) {
    const auto area = Ballistic({.onEffectTargetType = IdentityType::monster,
                                 .collisionType = c.shape,
                                 .collisionBound = c.bound,
                                 .hitMaxCount = 4});
    // Without the full life a bullet ends once it has used up its hits, which is how a hit shows
    // here.
    area->keepFullLife = false;
    const auto bullet = New<Bullet>(area, true);
    bullet->Start(0, hero, kWolfAt, kWolf, BattleSyncMode::max);
    bullet->Update(0.25f);  // three checks
    EXPECT_TRUE(bullet->enabled);
    // The fourth check brings the count to hitMaxCount, so a bullet that touches the wolf ends now
    // and not before.
    bullet->Update(0.1f);
    EXPECT_EQ(bullet->enabled, !c.hits) << &c - cases;
  }
}

TEST_F(Bullets, AWarningMarksWhereTheBallisticWillHit) {
  constexpr char kCircle[] = "other/zhixiang_101", kFan[] = "other/zhixiang_102", kRect[] = "other/zhixiang_103";
  constexpr Vector3 kAim{60, 0, 50}, kBound{200, 100, 600};
  const struct {
    int speed;
    CollidType shape;
    const char* effect;
    float x;
    Vector3 scale;
  } cases[] = {
      {-1, CollidType::Cube, kRect, 53, {2, 6, 6}},      {0, CollidType::Cube, kRect, 60, {2, 6, 6}},
      {0, CollidType::Cylinder, kCircle, 60, {2, 2, 2}}, {-2, CollidType::Fan, kFan, 50, {2, 2, 2}},
      {-1, CollidType::Ring, kCircle, 50, {1, 1, 1}},    {1000, CollidType::Fan, kRect, 57.5f, {4, 15, 15}},
  };
  for (const auto& c : cases) {
    SkillHelper::ShowWarningFrame(
        hero->Position(), kAim, 30,
        {.collisionType = c.shape, .collisionBound = kBound, .moveSpeed = c.speed, .life = 1500});
    const auto frame = Playing(c.effect);
    EXPECT_TRUE(IsAt(frame->Node().Transform().Position(), {c.x, 0, 50})) << &c - cases;
    EXPECT_TRUE(IsAt(frame->Node().Transform().LocalScale(), c.scale)) << &c - cases;
    // Several cases share an effect, so an open frame would be found again by the next one.
    frame->Close();
  }

  const auto wave = SkillHelper::GetDefaultSkillItem(kWave);
  SkillHelper::ShowWarningFrame(*wave, hero->Position(), kAim, 1);
  EXPECT_FALSE(Playing(kRect));
  // The raised aim must not lift the frame or tilt it; it lies on the ground and points along +x.
  SkillHelper::ShowWarningFrame(*wave, hero->Position(), kAim + Vector3::Up * 5, 0);
  EXPECT_TRUE(IsAt(Playing(kRect)->Node().Transform().Position(), {56, 0, 50}));
  EXPECT_NEAR(Playing(kRect)->Node().Transform().Euler().y, 90, 0.1f);
}

TEST_F(Bullets, AServerBulletFliesStraightOrCirclesItsSenderWhileThatIsThere) {
  constexpr float kFrame = 1.f / 30;
  ServerBullet shot;
  // Each call moves the bullet by one thirtieth of a second, here 1 m. The second call comes after
  // stop and adds nothing.
  shot.initletBulletFly({30, 0, 0});
  shot.letBulletFly();
  shot.stop = true;
  shot.letBulletFly();
  EXPECT_TRUE(IsAt(shot.curPos, {1, 0, 0}));

  ServerBullet orb;
  orb.senderId = kWolf;
  // 90 / kFrame is a quarter turn per call at a radius of 2: first +z of the wolf, then +x.
  // Without its sender the orb stays where it was.
  orb.initletBulletAround(90 / kFrame, 2);
  orb.letBulletAround();
  EXPECT_TRUE(IsAt(orb.curPos, {50, 0, 62}));
  orb.letBulletAround();
  EXPECT_TRUE(IsAt(orb.curPos, {52, 0, 60}));
  Disappear({kWolf});
  orb.letBulletAround();
  EXPECT_TRUE(IsAt(orb.curPos, {52, 0, 60}));
}

}  // namespace G
