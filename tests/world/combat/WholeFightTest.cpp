/*
 * Feeds server packets for a fight into the running client, then checks where the effects stand,
 * how far a dart has flown, and that a death or a change of scene clears them away. The
 * constructor adds the ballistics of kSkill: the first entry is the leap that CircleOrb sends
 * round the wolf, the second the flame that CallRain drops. Effects are found by the end of their
 * path, so an empty name matches whichever is playing.
 */
#include "config/StaticGroup.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "tests/Heard.h"
#include "tests/world/combat/CastTest.h"
#include "world/combat/ActBatScriptlet.h"

namespace G {

// A fight as the server tells it: an archer and a wolf, and the hero beside them.
class WholeFight : public CastTest {
 protected:
  static constexpr int kDart = 302001, kStun = 4110071, kOrb = 90;

  WholeFight() {
    Facade::Proxy<SettingProxy>()->SettingModel->iQuality = 2;  // room for all the effects
    GiveBallistics(R"({"template": "skill/leap"},
                      {"template": "skill/flame", "moveSpeed": 0, "life": 900, "checkHitDelay": 2500,
                       "showWarning": true, "collisionType": 1, "collisionBound": {"x": 200, "z": 600}})");
  }

  static Ref<SceneNode> Effect(std::string_view name) { return YardFightTest::Playing(name); }
  // Needs the effect to be playing, since Playing gives an empty Ref when nothing matches.
  // ASSERT_TRUE(Shows(...)) ahead of it ends the test before that Ref is read.
  static Vector3 PlaceOf(std::string_view effect) { return Effect(effect)->Transform().Position(); }
  static bool Shows(std::string_view effect) {
    return Until([&] { return bool(Effect(effect)); }, 3);
  }

  // ServerCast takes the victim's spot before the caster's: the wolf stands at (0, 8), the archer
  // at (0, 1).
  void ShootDart() const { ServerCast(archer, kDart, wolf, Spot(0, 8), Spot(0, 1)); }
  void Stun() const {
    Receive(ProtocolOut::CMD_MAP_BUFF, Varint{Id(wolf)}, std::int16_t{1}, Varint{1}, Varint{kStun}, Varint{1},
            Varint{0}, Varint{4}, Varint{1});
  }
  void CallRain() const {
    Receive(ProtocolOut::CMD_MAP_BALLISTIC_INFO, Varint{Id(wolf)}, Varint{kSkill}, Varint{1}, Spot(3, 5));
  }
  void Hunt() const { Receive(ProtocolOut::CMD_MAP_HATRED_LINE, Varint{Id(wolf)}, Varint{kHero}); }
  // The orb has to appear before its rotation starts, because the second packet names it by kOrb.
  // Bearing 90 and radius 200, in hundredths, put it 2 to the side of the wolf: from (0, 8) to (2,
  // 8).
  void CircleOrb() const {
    Receive(ProtocolOut::CMD_CREATURE_MINI, std::int16_t{1},
            AppearRecord({.id = kOrb, .kind = RoleType::TRAJECTORY, .at = At(0, 8)}), Varint{kSkill}, Varint{Id(wolf)},
            Varint{0}, Varint{0});
    Receive(ProtocolOut::CMD_MAP_CREATURE_ROTATE_START, Varint{kOrb}, 90.f, Varint{200}, 0.5f);
  }

  void ChangeSceneInTheMidst(int scene) {
    CallRain();
    Hunt();
    CircleOrb();
    Stun();
    ServerCast(wolf, kQuake, hero, Spot(0, 0), Spot(0, 8));
    ShootDart();
    ASSERT_TRUE(Shows("dart"));
    // Listens from here on, so the bar of the wolf's own cast is not counted, but one shown during
    // or after the teleport is.
    Heard bars(NotificationConstant::SET_BOSS_SKILL_STATE);
    OrderTeleport({.id = scene});
    EXPECT_TRUE(ActBatScriptlet::Instance()->allBullets.empty());
    EXPECT_FALSE(ActBatScriptlet::Instance()->ServerBulletChangeSpeed(kOrb, 1));
    // Waits with the empty name, so an effect that comes late fails the test as well as one left
    // over.
    EXPECT_FALSE(Shows(""));
    EXPECT_EQ(bars.Times(), 0);
  }

  // Both fighters appear after the base constructors and before the body of WholeFight's own.
  const Ref<Character> archer = Fighter({.id = 7, .kind = RoleType::PLAYER, .at = At(0, 1), .clan = 2})->actor;
  const Ref<Character> wolf = Wolf(0, 8);
};

TEST_F(WholeFight, ADartFliesFromTheCastToItsVictimWhoseDeathEndsItsHunt) {
  Hunt();
  ShootDart();
  ASSERT_TRUE(Shows("dart"));
  EXPECT_LT(PlaceOf("dart").z, At(0, 4).z);
  // Asks for the dart again at each try, as it may be gone by then and PlaceOf would have nothing
  // to read.
  EXPECT_TRUE(Until([] { return Effect("dart") && PlaceOf("dart").z > At(0, 6).z; }, 1));
  EXPECT_TRUE(Near(PlaceOf("boss_lianxian"), wolf->Position()));

  const Varint victim{Id(wolf)}, shooter{Id(archer)};
  Receive(ProtocolOut::CMD_MAP_DAMAGE, victim, shooter, Varint{0}, Varint{100}, Varint{100}, Varint{0}, Varint{kDart});
  Receive(ProtocolOut::CMD_MAP_DIE, victim, shooter, "");
  EXPECT_TRUE(Effect("shoujitx_001"));
  EXPECT_FALSE(Effect("boss_lianxian"));
  EXPECT_TRUE(Until([] { return !Effect(""); }));
  EXPECT_TRUE(ActBatScriptlet::Instance()->allBullets.empty());
  EXPECT_EQ(Playing(archer), idle02);
}

TEST_F(WholeFight, DangersAreMarkedWhereTheyWillStrike) {
  ServerCast(wolf, kQuake, hero, Spot(0, 0), Spot(0, 8));
  ASSERT_TRUE(Shows("zhixiang_101"));
  EXPECT_TRUE(Near(PlaceOf("zhixiang_101"), At(0, 8)));
  EXPECT_EQ(Effect("zhixiang_101")->Transform().LocalScale(), Vector3::One * 5);

  CircleOrb();
  EXPECT_TRUE(Near(PlaceOf("leap"), At(2, 8), 0.01f));

  CallRain();
  EXPECT_TRUE(Near(PlaceOf("zhixiang_103"), At(3, 5)));
  // The marker comes first and the flame follows, held back by its checkHitDelay.
  EXPECT_FALSE(Effect("flame"));
  ASSERT_TRUE(Shows("flame"));
  EXPECT_TRUE(Near(PlaceOf("flame"), At(3, 5)));
}

TEST_F(WholeFight, NothingOutlastsALoad) { ChangeSceneInTheMidst(TestScene::kVillage); }

TEST_F(WholeFight, NothingOutlastsAChangeOfSceneOnTheSameMap) {
  // Put in place without a load, so that the teleport finds the village as the scene it leaves.
  SceneController::curScenePo = Find<ScenePo>(TestScene::kVillage);
  ChangeSceneInTheMidst(TestScene::kFlashback);
  EXPECT_TRUE(hero);
}

}  // namespace G
