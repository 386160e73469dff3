/*
 * Tests the numbers, hints and item icons that float over the scene, from their making to their
 * return to a pool. HurtNumberMgr and BuffMgr hand out nodes, TweenEffectController moves them,
 * and the tests step the time and look at the layers of CharacterInfoLayer. A finished number is
 * destroyed while its digit images go to cacheLayer; hints are whole nodes that stay in buffLayer
 * and are switched on and off. The later tests start from a character or a server message instead
 * of calling the managers.
 */
#include "config/define/MainUIAddtionType.h"
#include "engine/assets/Sprite.h"
#include "engine/motion/Animator.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pets/PetProxy.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "ui/images/ExtendImage.h"
#include "world/characters/Character.h"
#include "world/combat/BuffMgr.h"
#include "world/combat/HurtNumberMgr.h"
#include "world/combat/TweenEffectController.h"

namespace G {

class Floating : public GameTest {
 protected:
  static constexpr Vector3 kStart{40, 20, 0}, kEnd{44, -70, 0};
  static constexpr int kSilence = 4110072;

  // The helpers below dereference the scene's info layer, so a scene is entered before any test
  // body runs.
  Floating() { EnterScene(); }

  static CharacterInfoLayer& Layer() { return *CharacterInfoLayer::GetInfoLayer(); }
  static Ref<SceneNode> Number(int type, int value) {
    return HurtNumberMgr::getNumberSprite(type, value, Layer().hurtNumberLayer);
  }
  static Ref<SceneNode> Float(int type, int value) {
    const auto number = Number(type, value);
    TweenEffectController::Instance()->doDisplayMove(number, kStart, kEnd, type, 1);
    return number;
  }
  // Every name is followed by a space, so an empty string means that no image is left.
  static std::string Sprites(const Ref<SceneNode>& display) {
    std::string names;
    for (const auto& image : display->AllBelow<Image>()) names += image->GetSprite()->name + " ";
    return names;
  }
  // Reads the first image alone, which stands for the whole number.
  static float Alpha(const Ref<SceneNode>& display) { return display->Below<Image>()->GetColor().a; }
};

TEST_F(Floating, ACriticalNumberIsLaidOutRisesFadesAndGivesItsDigitsToTheNext) {
  const auto number = Float(RoleType::CRIT, 120);
  const auto box = number->Find("numBox");
  const auto first = box->Child(0);
  EXPECT_EQ(Sprites(number), "crit1 crit2 crit0 ");
  constexpr float kWidth = 24, kGap = 20;  // of a critical digit, and before the first
  // The third digit lies at 3 * 24 + 20 = 92. The box is shifted left by a tenth of 4 * 24 + 20 =
  // 116, so by 11.6.
  EXPECT_FLOAT_EQ(box->Child(2)->Transform().LocalPosition().x, 3 * kWidth + kGap);
  EXPECT_FLOAT_EQ(box->Transform().LocalPosition().x, -(4 * kWidth + kGap) / 10);

  Run(0.9f);
  // The number rises to 240 above the y of kEnd while it takes over its x.
  EXPECT_LT(Distance(number->Transform().Position(), {44, 170, 0}), 3);
  EXPECT_FLOAT_EQ(number->Transform().LocalScale().x, 0.8f);
  EXPECT_LT(Alpha(number), 0.1f);
  Run(0.2f);
  // The node is gone after 1.1 seconds, and the reference to it reads as empty; its three digits
  // are in the pool.
  EXPECT_FALSE(number);
  EXPECT_EQ(Layer().cacheLayer->ChildCount(), 3);

  const auto next = Float(RoleType::CRIT, 1);
  Run(0.2f);
  // The new number takes the very image that had faded out, so its alpha must have been set back
  // to 1.
  EXPECT_EQ(next->Find("numBox")->Child(0), first);
  EXPECT_EQ(Alpha(next), 1);
}

TEST_F(Floating, EveryMotionEndsInThePool) {
  using enum CharacterDamageType;
  Float(RoleType::PLUS, 1);
  const auto wound = Float(RoleType::MINUS_PLAYER, 2);
  for (const auto kind : {DamageBlock, DamageCrit, SelfDamageCrit, Cure}) {
    // This second way in takes a kind of damage and no end point. With the two numbers above, six
    // single digits are in flight.
    TweenEffectController::doDisplayMove(Number(RoleType::MINUS, 3), kStart, kind);
  }
  Run(0.8f);
  EXPECT_EQ(Layer().hurtNumberLayer->ChildCount(), 6);
  EXPECT_GT(wound->Transform().Position().y, kStart.y + 80);
  Run(0.7f);
  EXPECT_EQ(Layer().hurtNumberLayer->ChildCount(), 0);
  EXPECT_EQ(Layer().cacheLayer->ChildCount(), 6);
}

TEST_F(Floating, NumbersOutliveTheirPoolAndTheirScene) {
  Float(RoleType::MINUS, 7);
  Run(1.1f);
  const auto flying = Float(RoleType::MINUS, 8);
  // The cache is cleared while the 8 still flies. Its digit must not turn up in the emptied pool
  // when the flight ends.
  HurtNumberMgr::clearCache();
  Run(1.1f);
  EXPECT_FALSE(flying);
  EXPECT_EQ(Layer().cacheLayer->ChildCount(), 0);

  Float(RoleType::MINUS, 7);
  Run(1.1f);
  Float(RoleType::PLUS, 9);
  // The scene changes with one digit in the pool and one in flight; the next number must not
  // depend on either.
  EnterScene({.id = TestScene::kVillage});
  EXPECT_EQ(Sprites(Float(RoleType::MINUS, 78)), "minus7 minus8 ");
}

TEST_F(Floating, AHintComesOutOfThePoolArcsAsideAndGoesBack) {
  std::string names;
  // Types 0 and 7 have no name, and 3 and 6 share one.
  for (int type = 0; type <= 7; ++type) names += BuffMgr::getBuffName(kSilence, type) + ",";
  EXPECT_EQ(names, ",chengmocg,chengmosb,mianyi,chengmo,chengmo_dikang,mianyi,,");
  EXPECT_EQ(Layer().buffLayer->ChildCount(), 20);

  const auto hint = BuffMgr::getBuffByPool();
  BuffMgr::setBuffByPool(kSilence, hint, BuffHintType::immune);
  TweenEffectController::doBuffMove(hint, kStart, kEnd, BuffHintType::immune);
  EXPECT_EQ(Sprites(hint), "mianyi ");
  Run(1);
  EXPECT_GT(hint->Transform().Position().y, 100);
  Vector3 last;
  EXPECT_TRUE(Until(
      [&] {
        // The place is noted while the hint is active, since the node may be moved once it is back
        // in the pool. It ends near (-106, 10), 150 left of kEnd and 80 above it.
        if (hint->Active()) last = hint->Transform().Position();
        return !hint->Active();
      },
      0.6f));
  EXPECT_LT(Distance(last, {44 - 150, 10, 0}), 15);

  // The returned hint comes after the 19 others, so it went to the end of the queue. With all 20
  // handed out, the pool gives null.
  for (int i = 1; i < 20; ++i) BuffMgr::getBuffByPool();
  EXPECT_EQ(BuffMgr::getBuffByPool(), hint);
  EXPECT_FALSE(BuffMgr::getBuffByPool());
}

TEST_F(Floating, ACharacterShowsLabelledNumbersAndOnlyKnownHints) {
  const auto wolf = Appear({});
  wolf->DoPopUpHp(RoleType::MINUS_PLAYER, 40, RoleType::BLOCK, 0);
  EXPECT_EQ(Sprites(Layer().hurtNumberLayer), "block minus_player4 minus_player0 ");
  // Type 0 has no name, so this call shows nothing; the one hint seen comes from the server's
  // message.
  wolf->DoPopUpBuff(kSilence, 0);
  Receive(ProtocolOut::CMD_BUFF_RESULT, Varint{TestScene::kHeroUid}, Varint{wolf->characterVo->id}, Varint{kSilence},
          Varint{0});
  EXPECT_EQ(Sprites(Layer().buffLayer), "chengmosb ");
  Run(1.6f);
  EXPECT_EQ(Sprites(Layer().hurtNumberLayer) + Sprites(Layer().buffLayer), "");
}

TEST_F(Floating, TheServersHitsFloatWhereTheHeroDealsOrTakesThem) {
  constexpr int kHero = TestScene::kHeroUid, kWolf = 1, kStranger = 2, kSlash = 301001;
  // Flags within the type field of the damage message; 0 is a plain hit.
  constexpr int kBlocked = 1 << 8, kCritical = 1 << 16;
  Appear({.id = kWolf});
  Appear({.id = kStranger, .kind = RoleType::PLAYER, .at = {50, 0, 53}, .roleId = 9});
  const struct {
    int target, caster, damage, type;
    const char* shown;
  } kCases[] = {
      {kWolf, kHero, 47, 0, "minus4 minus7 "},
      {kWolf, kHero, 120, kCritical, "crit1 crit2 crit0 "},
      {kHero, kWolf, 8, kBlocked, "block minus_player8 "},
      {kWolf, kStranger, 5, 0, ""},
  };
  for (const auto& hit : kCases) {
    Receive(ProtocolOut::CMD_MAP_DAMAGE, Varint{hit.target}, Varint{hit.caster}, Varint{600}, Varint{1000},
            Varint{hit.damage}, Varint{hit.type}, Varint{kSlash});
    EXPECT_EQ(Sprites(Layer().hurtNumberLayer), hit.shown);
    // Longer than a number flies, so each case starts with an empty layer.
    Run(1.6f);
  }
}

TEST_F(Floating, GainedItemsFlyToTheBagOneAfterAnother) {
  const auto effects = TweenEffectController::Instance();
  const auto flying = [] { return World::FindAll<ItemCell>(); };
  PetProxy::BeginDraw();
  // An item gained during a draw gets no icon, not even when the draw is over.
  effects->addFlyIconList(101001);
  PetProxy::EndDraw();
  EXPECT_TRUE(flying().empty());

  for (const int item : {101001, 102001, 103001}) effects->addFlyIconList(item);
  // The icons start one by one: one at once, two by 0.3 seconds, three by 0.9. By then the first
  // has reached the bag, but its cell still exists.
  ASSERT_EQ(flying().size(), 1u);
  const auto first = flying().front();
  Run(0.3f);
  EXPECT_EQ(flying().size(), 2u);
  Run(0.6f);
  EXPECT_EQ(flying().size(), 3u);
  const Vector2 bag = MainUIAddtionType::btnBackPackAnchor->Transform().Position();
  EXPECT_LT(Distance(Vector2(first->Node().Transform().Position()), bag), 0.1f);
  Run(0.8f);
  EXPECT_TRUE(flying().empty());
}

}  // namespace G
