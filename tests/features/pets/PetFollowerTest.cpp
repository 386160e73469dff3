/*
 * Checks the pet that follows its master through the scene, and the pictures of it on the role
 * panel and in the preview. Messages go in through the fixture, time runs on, and the result is
 * read from the character found under the master's negated id. The hero is in a scene before each
 * test body starts; tests that need a second player let one appear with a pet of its own.
 */
#include "config/records/ScenePo.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/Ui.h"
#include "features/pets/NewPet.h"
#include "features/pets/widgets/PetModelView.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/main/MainRoleInforView.h"
#include "tests/EnterScene.h"
#include "tests/features/pets/PetsTest.h"
#include "ui/images/ExtendImage.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/widgets/OpenSources.h"
#include "ui/widgets/Star.h"
#include "world/Ground.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterFsm.h"

namespace G::PetFollowerTests {

class PetsInScene : public PetsTest {
 protected:
  static constexpr int kHero = TestScene::kHeroUid, kOther = 57;

  // The member initializer of the hero enters the scene before this body runs. At quality 0 the
  // pets of other players would not be shown.
  PetsInScene() { SetQuality(1); }

  static void SetQuality(int quality) { EmberFacade::Proxy<SettingProxy>()->SettingModel->iQuality = quality; }
  // Followers share the table of characters with players, so the pet of player 57 is found under
  // -57.
  static Ref<Character> FollowerOf(int master) { return SceneController::Instance()->getCharacter(-master); }
  // Pet 0 sends the follower away, and an empty name means that nobody has named it.
  static Ref<Character> Lead(int master, int pet, const std::string& name = "", int star = 1) {
    Receive(msg::S2CPlayerPetRefresh{master, pet, name, star});
    Run(1);
    return FollowerOf(master);
  }
  static Ref<Character> AppearWith(int pet) { return Appear({.id = kOther, .kind = RoleType::PLAYER, .pet = pet}); }
  static auto StarsOver(const Ref<Character>& pet) {
    const auto stars = pet->characterInfoBar->stars->Node().AllBelow<ExtendImage>();
    return std::ranges::count_if(stars, [](const auto& star) { return star->Node().Active(); });
  }
  float Gap(const Ref<Character>& pet) const { return GroundDistance(pet->Position(), hero->Position()); }

  Ref<Hero> hero = EnterScene();
};

TEST_F(PetsInScene, AFollowerWaitsWalksAndJumpsAfterItsMaster) {
  const auto pet = Lead(kHero, kCrane);
  ASSERT_TRUE(pet && pet->modelObj && pet->characterInfoBar);
  EXPECT_EQ(pet->characterVo->name(), "仙鹤");
  EXPECT_FLOAT_EQ(pet->modelObj->Transform().LocalPosition().y, 0.8f);
  EXPECT_NEAR(Gap(pet), 1, 0.01);

  const Vector3 start = pet->Position();
  // A master 1.9 away is still near enough, so the pet keeps idling.
  hero->SetPosition(start + Vector3{1.9f, 0, 0});
  Run(1.2f);
  EXPECT_EQ(pet->aiFms->currentStatus, AIStatusType::AI_NEW_PET_IDLE);

  // From 14 away the pet has to walk: after 1.2 it is still on its way, and later it halts about 2
  // from the hero.
  hero->SetPosition(start + Vector3{14, 0, 0});
  Run(1.2f);
  EXPECT_TRUE(Gap(pet) > 5 && Gap(pet) < 14) << Gap(pet);
  EXPECT_EQ(pet->moveSpeed, hero->moveSpeed);
  Run(4);
  EXPECT_NEAR(Gap(pet), 2, 0.35);

  // The pet stands about 12 along x by now, so the hero is some 32 away. It is put beside him at
  // distance 1 instead of walking.
  hero->SetPosition(start + Vector3{0, 0, 30});
  Run(1.2f);
  EXPECT_NEAR(Gap(pet), 1, 0.01);
}

// Negating 0 gives 0 again, so this player and a follower of his would share one id.
TEST_F(PetsInScene, APlayerWithoutAnIdLeavesLikeAnyOther) {
  ASSERT_TRUE(Appear({.id = 0, .kind = RoleType::PLAYER}));
  SceneController::Instance()->delCharacter(0);
  EXPECT_FALSE(SceneController::Instance()->getCharacter(0));
}

TEST_F(PetsInScene, AFollowerIsRenamedStarredReplacedAndDismissed) {
  GivePets({{kFox, kLeader, 1}});
  const auto fox = Lead(kHero, kFox, "小七");
  EXPECT_EQ(Lead(kHero, kFox, "阿狸"), fox);
  EXPECT_EQ(fox->characterVo->name(), "阿狸");
  EXPECT_EQ(StarsOver(fox), 1);
  Refresh({.status = kLeader, .position = 1, .star = 2});
  EXPECT_EQ(fox->characterVo->petStar, 2);
  EXPECT_EQ(StarsOver(fox), 2);

  EXPECT_EQ(Lead(kHero, kFox, "", 3), fox);
  EXPECT_EQ(fox->characterVo->name(), "灵狐") << "what its kind is called, as nobody has named it";
  EXPECT_EQ(StarsOver(fox), 3);

  // Another kind needs another character, whereas a new name or star kept the old one.
  const auto tiger = Lead(kHero, kTiger, "", 3);
  EXPECT_FALSE(fox);
  EXPECT_EQ((std::vector{tiger->characterVo->petId, tiger->characterVo->petStar}), (std::vector{kTiger, 3}));
  // The left side runs first, so the tiger is looked at after its dismissal.
  EXPECT_FALSE(Lead(kHero, 0) || tiger);
}

TEST_F(PetsInScene, OthersBringTheirsUnlessItIsUnknownOrThePictureIsPoor) {
  for (const auto& [pet, quality, shown] : {std::tuple{kFox, 1, true}, {99, 1, false}, {kFox, 0, false}}) {
    SetQuality(quality);
    EXPECT_TRUE(AppearWith(pet));
    EXPECT_EQ(bool(FollowerOf(kOther)), shown) << pet << " " << quality;
    Disappear({kOther});
    EXPECT_FALSE(FollowerOf(kOther));
  }
  // The last case has left the quality at 0, which does not hide the hero's own pet.
  EXPECT_TRUE(Lead(kHero, kFox));
}

TEST_F(PetsInScene, AFollowerIsSeenWhileItsMasterIs) {
  const auto settings = EmberFacade::Proxy<SettingProxy>();
  ASSERT_TRUE(AppearWith(kFox));
  Run(1);
  for (const int most : {0, 9}) {
    settings->SetPeopleNum(most);
    CharacterMgr::checkPlayerNum();
    EXPECT_EQ(FollowerOf(kOther)->visibel, most > 0) << most;
  }
}

TEST_F(PetsInScene, SomeScenesBarEvenTheHerosPet) {
  const auto city = SceneController::curScenePo;
  ScenePo barred = *city;
  // The scene now points at a local copy, which keeps the table's row unchanged. The real row must
  // be put back before the copy goes out of scope.
  SceneController::curScenePo = Row<ScenePo>(&barred);
  for (const int type : {10, 15}) {
    barred.type = type;
    EXPECT_FALSE(Lead(kHero, kFox)) << type;
  }
  SceneController::curScenePo = city;
}

TEST_F(PetsInScene, TheHerosFollowerStaysOnTheSameMapAndIsMadeAnewOnAnother) {
  const auto first = Lead(kHero, kFox);
  hero = EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(first);
  const auto second = Lead(kHero, kFox);
  ASSERT_TRUE(second);
  EXPECT_NEAR(Gap(second), 1, 0.01);

  AppearWith(kTiger);
  // The hero's follower survives this teleport as the same object, while the other player's is
  // gone.
  OrderTeleport({.id = TestScene::kFlashback});
  ASSERT_TRUE(AwaitMapReady());
  EXPECT_FALSE(FollowerOf(kOther));
  EXPECT_EQ(Lead(kHero, kFox, "小七"), second);
  EXPECT_EQ(second->characterVo->name(), "小七");
}

TEST_F(PetsInScene, TheRolePanelShowsTheHeadOfTheLeader) {
  const auto head = [] {
    Run(1);
    return View<MainRoleInforView>()->imgPet->GetSprite()->name;
  };
  EXPECT_EQ(head(), "noPet");
  Refresh({kCrane, kLeader, 2});
  Refresh({kFox, kMember, 1});
  EXPECT_EQ(head(), "pet_crane");
  Refresh({kCrane});
  EXPECT_EQ(head(), "noPet");
}

TEST_F(PetsInScene, APreviewIsLoweredTurnedAndPutBack) {
  const auto rig = [] {
    return RenderTextureKit::GetInstance()->GetRoleRenderObject(kHero, "70007", {400, 400}, kFox);
  };
  const auto yaw = [&] { return rig()->m_GO->Transform().LocalEuler().y; };
  OpenSources(kFoxToken);
  ASSERT_TRUE(Until([] { return bool(View<PetModelView>()); }));
  const auto preview = View<PetModelView>();
  const auto height = [&] { return preview->Node().Transform().LocalPosition().y; };
  EXPECT_FLOAT_EQ(height(), -40);

  ASSERT_TRUE(Ui::Drag(&preview->Node(), {30, 0}));
  preview->SetPetView(99, 10, false);
  // The drag by 30 has taken 30 from a yaw of 25, which gives -5, read as 355. The unknown pet 99
  // leaves that turn alone, and the fox sets it back to 25.
  EXPECT_NEAR(yaw(), 355, 0.01);
  preview->SetPetView(kFox, 10, false);
  EXPECT_NEAR(yaw(), 25, 0.01);
  EXPECT_FLOAT_EQ(height(), 0);
}

}  // namespace G::PetFollowerTests
