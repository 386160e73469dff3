/*
 * Checks the hero as the player knows him: walking and jumping along paths, small habits while
 * standing, and the parts that make up his looks. A test gives an order, waits for a status or a
 * stretch of time, and then reads the hero's state, the commands sent to the server or the nodes
 * hanging on him. Looks load over time, so those tests pause before they compare, and some give a
 * second order before the first has loaded.
 */
#include "hud/HudNotes.h"
#include "tests/world/control/SteeredHeroTest.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"

namespace G {

class HeroPaths : public SteeredHeroTest {};

TEST_F(HeroPaths, WalkIsReportedAtItsStartEverySecondAndAtItsEnd) {
  // A goal only 0.2 away is not worth a walk, so the counts below belong to the second path alone.
  hero->FindRoad(At(0.2f, 0));
  EXPECT_EQ(hero->currentStatus(), Status::IDLE);
  hero->FindRoad(At(13, 0));
  ASSERT_TRUE(Reaches(Status::IDLE));
  // Time after the arrival, which would show a position report that goes on while he stands.
  Run(2);
  EXPECT_EQ(TimesSent(ProtocolIn::CMD_MAP_MOVE_START1), 1);
  EXPECT_EQ(TimesSent(ProtocolIn::CMD_MAP_MOVE_POS), 3);
  EXPECT_TRUE(Near(ReadPlace(*SentCommand(ProtocolIn::CMD_MAP_MOVE_END1)), At(13, 0), 0.02f));
}

TEST_F(HeroPaths, AutomaticPathShowsItsBannerUnlessTheHeroIsDead) {
  Heard banner(NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW);
  // Of three paths only the second may show the banner: the first is not automatic, and at the
  // third the hero is dead.
  hero->FindRoad(At(0, 0));
  SceneController::autoFindVo = New<AutoFindVo>();
  hero->FindRoad(At(0, 0));
  hero->Die();
  hero->FindRoad(At(5, 0));
  EXPECT_EQ(banner.Times(), 1);
  EXPECT_EQ(hero->currentStatus(), Status::DIE);
}

TEST_F(HeroPaths, JumpPathWalksToTheEdgeAndJumpsOverTheGap) {
  // The second yard begins at z 22 and the first ends at 20, so a gap of 2 has to be jumped.
  Floor(At(0, 42), {40, 40})->Add<NavArea>()->size = {40, 40};
  hero->SetPosition(At(0, 15));
  hero->jumpFindRoad(At(0, 33));
  ASSERT_TRUE(Reaches(Status::JUMP_UP));
  EXPECT_TRUE(Near(hero->Position(), At(0, 19.1f), 0.3f));
  ASSERT_TRUE(Until([&] { return !hero->isJumpFindRoad; }));
  EXPECT_TRUE(Near(hero->Position(), At(0, 33), 2.5f));
  EXPECT_EQ(TimesSent(ProtocolIn::CMD_MAP_JUMP), 2);
}

TEST_F(HeroPaths, JumpPathThatLeadsNowhereEnds) {
  for (const bool hasGround : {false, true}) {
    // The second round adds a floor at the goal but no area to walk on, so there is still no path
    // to it. The jump path must end by itself both times.
    if (hasGround) Floor(At(0, 200), {10, 10});
    hero->SetPosition(At(0, 19.9f));
    hero->jumpFindRoad(At(0, 200));
    EXPECT_TRUE(Until([&] { return !hero->isJumpFindRoad; }, 30));
    EXPECT_FALSE(hero->IsJump());
  }
}

TEST_F(HeroPaths, DeathHoldsAJumpPath) {
  hero->jumpFindRoad(At(0, 15));
  Run(0.5f);
  hero->Die();
  // Gives the path time to act after the death; if it did, the status would change.
  Run(0.5f);
  EXPECT_EQ(hero->currentStatus(), Status::DIE);
}

TEST_F(HeroPaths, FollowsTheLatestNodeUntilThePlayerTakesOver) {
  const auto first = SceneNode::Make("First"), cart = SceneNode::Make("Cart");
  first->Transform().SetPosition(At(-9, 0));
  cart->Transform().SetPosition(At(4, 0));
  hero->moveToTransform(first);
  hero->moveToTransform(cart);
  Run(4);
  EXPECT_TRUE(Near(hero->Position(), At(4, 0)));
  // After this the cart may move, but the hero no longer goes after it.
  Notify(NotificationConstant::ROLE_CONTROL_PAUSE_AUTO_ATTACK);
  cart->Transform().SetPosition(At(9, 0));
  Run(3);
  EXPECT_TRUE(Near(hero->Position(), At(4, 0)));
}

TEST_F(HeroPaths, TeleportAsksForWholeUnits) {
  hero->teleport(0, 1, 2, 3);
  hero->teleport(5, 10.9f, 2.5f, -3.7f);
  Settle();
  // Fractions are cut toward zero: 10.9 becomes 10, and -3.7 becomes -3, not -4.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_SUPPER_TELEPORT1, 5, 10, 2, -3));
}

class HeroHabits : public SteeredHeroTest {};

TEST_F(HeroHabits, MeditatesForItsTime) {
  int finished = 0;
  hero->meditation([&](int, int) { ++finished; }, 2);
  // The meditation lasts 2 seconds, so 1.5 is in the middle of it and 3 is past its end.
  Run(1.5f);
  EXPECT_EQ(hero->animator->Int("MoveSubType"), CharacterAnimationSubType::Meditation);
  EXPECT_EQ(GeneralOperationBox::currType, OperationType::Work);
  Run(1.5f);
  EXPECT_EQ(hero->currentStatus(), Status::IDLE);
  EXPECT_EQ(finished, 1);
}

TEST_F(HeroHabits, FidgetsAfterALongRest) {
  const float rested = hero->idle2Time;
  EXPECT_TRUE(Until([&] { return hero->animator->State().name == NameHash("Idle2"); }, 30));
  // Only the difference counts, as the time need not start at zero.
  EXPECT_NEAR(hero->idle2Time - rested, 25, 1.1f);
}

TEST_F(HeroHabits, FacesTheWayOfTheScene) {
  Rules().playerDirection = 135;
  hero->AdjustRotationByConfig();
  Run(1.2f);
  EXPECT_NEAR(hero->Node().Transform().Euler().y, 135, 0.01f);
}

TEST_F(HeroHabits, AsksForAPotionWhileItLivesAndMayDrink) {
  Heard potion(NotificationConstant::USE_HP_BOTTLE);
  hero->checkHeroUseItem();
  EXPECT_EQ(potion.Times(), 1);
  GameCDMgr::getInstance().startCDTimer(GameCDMgr::HPBottleCD, 1);
  hero->checkHeroUseItem();
  // Lets the wait of 1 second run out, so that the last refusal is due to the empty health and
  // nothing else. Reading the count also resets it.
  Run(1.2f);
  hero->characterVo->batHp = 0;
  hero->checkHeroUseItem();
  EXPECT_EQ(potion.Times(), 0);
}

TEST_F(HeroHabits, TrailsShowFromTheJumpUntilAfterTheLanding) {
  hero->addJumpTrailEffect(150039, 2, "Bip001 L Hand");
  Run(0.5f);
  const auto trail = hero->handTrailEffectLeft.Get();
  EXPECT_EQ(trail->Parent()->Name(), "Bip001 L Hand");
  EXPECT_FALSE(trail->Active());
  Jump();
  ASSERT_TRUE(Reaches(Status::JUMP_CUSION));
  EXPECT_TRUE(trail->Active());
  // The trail outlasts the landing for a moment, so it is still on at the cushion and off 0.6
  // seconds later.
  Run(0.6f);
  EXPECT_FALSE(trail->Active());
}

class PlayerLooks : public SteeredHeroTest {
 protected:
  static constexpr int kBrocade = 70009, kSabres = 1111, kCloudWings = 1201, kFlameWings = 1202;
};

TEST_F(PlayerLooks, NewcomerIsArmedAndWalksOn) {
  const auto vo = Record(RoleType::PLAYER);
  vo->weaponAvatar = 1101;
  vo->wingAvatar = kCloudWings;
  vo->state = RoleType::STATE_MOVE;
  // The target hangs 9 above the floor, yet the player must arrive on the floor itself.
  vo->targetPos = At(6, 1) + Vector3::Up * 9;
  const auto player = Loaded(Add(vo))->As<Player>();
  Run(2);
  EXPECT_TRUE(player->modelObj->Active());
  EXPECT_TRUE(player->animator->controller);
  EXPECT_EQ(player->goWeapon->Parent()->Name(), "Bip001 R Hand");
  // Wings hang on the character's own node, while weapons hang on the bones of the hands.
  EXPECT_EQ(player->bodyEffect->Parent().Get(), &player->Node());
  // Layer 11 is for the hero's own wings, as the next test checks; other players' wings must stay
  // off it.
  EXPECT_NE(player->bodyEffect->Layer(), 11);
  EXPECT_TRUE(Near(player->Position(), At(6, 1)));
}

TEST_F(PlayerLooks, ZeroKeepsBodyAndWeaponButTakesTheWings) {
  hero->UpdateAvatar(kBrocade, kSabres, kCloudWings, false);
  Run(1);
  const auto body = hero->modelObj;
  EXPECT_TRUE(body->Name().starts_with("role_brocade"));
  EXPECT_EQ(hero->bodyEffect->Layer(), 11);
  hero->UpdateAvatar(0, 0, 0, false);
  Run(1);
  // The same object, not just the same look: a zero must not load the body anew.
  EXPECT_EQ(hero->modelObj, body);
  EXPECT_EQ(hero->goWeapon->Parent()->Name(), "Bip001 R Hand");
  EXPECT_EQ(hero->goWeaponLeft->Parent()->Name(), "Bip001 L Hand");
  EXPECT_FALSE(hero->bodyEffect);
}

TEST_F(PlayerLooks, TheWingsOfWhoIsHiddenAreHidden) {
  hero->UpdateAvatar(0, 0, kCloudWings, false);
  Run(1);
  hero->SetVisibel(false);
  EXPECT_FALSE(hero->bodyEffect->Active());
  hero->CheckWingPos();  // brings new ones
  Run(1);
  // The new wings arrive while he is hidden and must not show themselves.
  EXPECT_FALSE(hero->bodyEffect->Active());
  hero->SetVisibel(true);
  EXPECT_TRUE(hero->bodyEffect->Active());
}

TEST_F(PlayerLooks, LastOfQuickChangesHolds) {
  hero->UpdateAvatar(kBrocade, kSabres, kCloudWings, false);
  // Ordered before the first set has loaded. What arrives late from it must not replace the new
  // parts or stay behind, so there is one pair of wings and no left weapon.
  hero->UpdateAvatar(1001, 1102, kFlameWings, false);
  Run(1);
  EXPECT_TRUE(hero->modelObj->Name().starts_with("role_1"));
  EXPECT_TRUE(hero->goWeapon->Name().starts_with("weapon_2"));
  EXPECT_FALSE(hero->goWeaponLeft);
  EXPECT_EQ(std::ranges::count(hero->Node().Children(), "wing", [](const auto& child) { return child->Name(); }), 1);
}

TEST_F(PlayerLooks, PartWithoutItsBoneIsLeftOut) {
  // The right hand's bone goes before the weapons come; the left one must still get its part.
  Destroy(hero->modelObj->Find("Bip001/Bip001 R Hand"));
  hero->AddWeapon(kSabres);
  Run(1);
  EXPECT_FALSE(hero->goWeapon);
  EXPECT_TRUE(hero->goWeaponLeft);
}

TEST_F(PlayerLooks, DisguiseIgnoresTheDressAndRemembersTheFirstLook) {
  hero->characterVo->bodyDressId = 101;
  // Two disguises in a row: recovering must lead back to the look before the first, not to 70003.
  for (const int disguise : {70003, 1004}) {
    hero->SetCamouflageModel(disguise, 0, 0);
    Run(1);
    EXPECT_EQ(hero->characterVo->modelAvatar, disguise);
    EXPECT_FALSE(hero->goWeapon);
  }
  // Taken off first, so that the dress can't cover the recovered body.
  hero->characterVo->bodyDressId = 0;
  hero->RecoverModel();
  Run(1);
  EXPECT_TRUE(hero->modelObj->Name().starts_with("role_1"));
  EXPECT_TRUE(hero->goWeapon);
}

}  // namespace G
