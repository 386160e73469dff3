/*
 * Shows models in pictures through RenderTextureKit. A request builds a rig below the kit's node,
 * with the model and a camera that draws into a texture, and the picture stays hidden until the
 * model has loaded. Equal requests share a rig, and rigs are released by group or all together.
 * Since loading takes time, the tests also end requests halfway and then count what is left. Ids
 * such as the villager's must have rows in the game tables, while the unknown one must have none.
 */
#include "engine/assets/Texture.h"
#include "engine/canvas/UiRect.h"
#include "engine/motion/Animator.h"
#include "engine/space/Camera.h"
#include "engine/space/NavAgent.h"
#include "engine/widgets/TextureImage.h"
#include "login/LoginNotes.h"
#include "resource/bundles/AssetProxy.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "ui/images/RenderTextureKit.h"
#include "world/characters/Hero.h"

namespace G::modelpicturestest {

constexpr int kVillager = 70003, kCompanion = 70006, kUnknown = 987, kPreviewLayer = 12;
// The width has a fraction on purpose: the picture ends up 320 wide, with the rest cut off.
constexpr Vector2 kSize{320.7f, 200};

class ModelPictures : public GameTest {
 protected:
  static Ref<TextureImage> Picture() { return SceneNode::Make("Picture")->Add<TextureImage>(); }
  static bool Appears(const Ref<TextureImage>& picture) {
    return Until([&] { return picture->Node().Active(); }, 2);
  }
  // The node that holds the model and the camera of a picture.
  static Ref<SceneNode> RigOf(const Ref<TextureImage>& picture) {
    EXPECT_TRUE(Appears(picture));
    // A rig is recognised by its camera, whose target is the very texture the picture shows; the
    // camera's parent is the rig.
    for (const auto& camera : Camera::All()) {
      if (camera->target && camera->target.Get() == picture->GetTexture().Get()) return camera->Node().Parent();
    }
    return {};
  }
  // Counts animators in the whole world, so a model left outside the kit's node is noticed too.
  static std::size_t Models() { return World::FindAll<Animator>().size(); }
  void Dressed(int model, const Ref<TextureImage>& picture, int weapon = 1111) {
    kit->SetRoleRTWithDressAndWeapon(model, 101, weapon, 1, 1, kSize, {}, {.LocalEulerAngles = {5, 90, 0}}, picture);
  }

  Ref<RenderTextureKit> kit = RenderTextureKit::GetInstance();
  Ref<TextureImage> image = Picture(), other = Picture();
};

TEST_F(ModelPictures, EqualRequestsShareOneRig) {
  kit->SetNpcRenderTexture(kVillager, kSize, {.FieldOfView = 35}, {.LocalPosition = {0, -1, 0}}, image);
  // Camera and placement differ from the first request, yet the rig is shared. The settings of
  // whoever asked first stay in force, as the 35 and the offset of -1 below show.
  kit->SetNpcRenderTexture(kVillager, kSize, {}, {}, other);
  EXPECT_FALSE(image->Node().Active());
  const auto rig = RigOf(image);
  Run(1);
  EXPECT_EQ(RigOf(other), rig);
  EXPECT_EQ(kit->Node().ChildCount(), 1);
  EXPECT_EQ(image->Node().Rect()->Size(), Vector2(320, 200));
  EXPECT_EQ(rig->Below<Camera>()->fieldOfView, 35);
  // The mask is a single bit, 1 << 12, so the camera draws the preview layer and nothing of the
  // scene.
  EXPECT_EQ(rig->Below<Camera>()->cullingMask, 1 << kPreviewLayer);
  EXPECT_EQ(rig->Find("villager(Clone)")->Transform().LocalPosition(), Vector3(0, -1, 0));

  kit->ClearAll();
  kit->SetNpcRenderTexture(kVillager, kSize, {}, {}, image);
  EXPECT_EQ(RigOf(image)->Transform().LocalPosition(), Vector3(-10, -190, -200));
}

TEST_F(ModelPictures, GroupsAreReleasedApart) {
  // The last argument puts the mount into group 3. The 5 and the 7 belong to its key, and the
  // lookup below has to repeat them.
  kit->SetHorseModelTexture(5, 7, "70021", kSize, {}, {}, image, 3);
  Dressed(1001, other);
  const auto mount = RigOf(image), role = RigOf(other);
  EXPECT_EQ(kit->GetRoleRenderObject(5, "70021", kSize, 7)->m_Parent, mount);
  kit->ClearAll(10);
  kit->ClearAllTeamModel();
  // A reference turns empty once its node is destroyed, so these checks tell which rig went.
  EXPECT_TRUE(mount);
  EXPECT_FALSE(role);
  kit->ClearAll(3);
  EXPECT_FALSE(mount);
  EXPECT_FALSE(kit->GetRoleRenderObject(5, "70021", kSize, 7));
}

TEST_F(ModelPictures, PreviewThatEndsWhileItLoadsLeavesNothingBehind) {
  // Three kinds of request meet three endings. The lambdas read the image member when they are
  // called, so each round works on its own new picture.
  const std::function<void(int model)> requests[] = {
      [&](int model) { kit->SetNpcRenderTexture(model, kSize, {}, {}, image); },
      [&](int model) { kit->SetRoleRenderTexture(model, 0, "70022", 1, 1, kSize, {}, {}, image, 0); },
      [&](int model) { Dressed(model, image); }};
  // The last ending keeps the picture but asks for a model that does not exist; the first request
  // must give way all the same.
  const std::function<void()> endings[] = {[&] { Destroy(RefTo(&image->Node())); }, [&] { kit->ClearAll(); },
                                           [&] { kit->SetNpcRenderTexture(kUnknown, kSize, {}, {}, image); }};
  Notify(NotificationConstant::USER_CREATE_CLEARSCENE);  // the effects of the career on the stage would count
  const auto before = Models();
  for (const auto& request : requests) {
    for (const auto& end : endings) {
      // A model from the cache could arrive too early. Emptying the cache makes each load take
      // time, so the ending falls in the middle of it.
      AssetProxy::UnloadCachedAssets();
      image = Picture();
      request(1002);
      end();
      Run(1);
      EXPECT_EQ(Models(), before);
      EXPECT_EQ(kit->Node().ChildCount(), 0);
      // One of the endings destroys the picture, so the reference is tested before the node is
      // touched.
      EXPECT_FALSE(image && image->Node().Active());
    }
  }
}

TEST_F(ModelPictures, ModelThatCannotBeLoadedLeavesNoRig) {
  Dressed(kUnknown, image);
  // Here the role exists and its mount does not: half a rider must not be left standing either.
  kit->SetRoleRenderTexture(1003, 0, "987", 1, 1, kSize, {}, {}, other, 0);
  kit->SetWeaponRenderTexture(kUnknown, Picture());
  Run(1);
  EXPECT_FALSE(image->Node().Active() || other->Node().Active());
  EXPECT_EQ(kit->Node().ChildCount(), 0);
}

TEST_F(ModelPictures, RiderSitsOnTheSpineOfTheMount) {
  // Each mount has a seat of its own. The rider hangs below the spine bone, so it follows the
  // mount's movement, and its local position is the seat.
  for (const auto& [mount, seat] : {std::pair{"70021", Vector3(-0.18f, -0.42f, 0)}, {"70022", {0.1f, -0.6f, 0.2f}}}) {
    kit->SetRoleRenderTexture(1003, 0, mount, 3, 1, kSize, {}, {}, image, 4);
    const auto rider = RigOf(image)->Find("horse_black(Clone)/Bip001/Bip001 Spine/role_3(Clone)");
    EXPECT_EQ(rider->Transform().LocalPosition(), seat);
    EXPECT_TRUE(rider->ActiveInScene() && rider->Get<Animator>()->Bool("RidingIdle"));
  }
}

TEST_F(ModelPictures, DressedRoleHoldsItsWeaponsAndOutlivesThePictureThatAskedFirst) {
  Dressed(1002, other);
  Dressed(1002, image);
  // The picture that caused the rig to be built goes away while the model loads. The second one
  // shares the rig and must still get it.
  Destroy(RefTo(&other->Node()));
  const auto role = RigOf(image)->Find("role_2(Clone)");
  Run(1);
  // The role ends up turned by 15 degrees, not by the 5 and 90 that the request passes.
  EXPECT_NEAR(Distance(role->Transform().LocalEuler(), {0, 15, 0}), 0, 0.01f);
  // The weapons are added to the hands and have to be moved to the preview layer, or the rig's
  // camera would leave them out.
  EXPECT_EQ(role->Find("Bip001/Bip001 R Hand/sabre_right(Clone)")->Layer(), kPreviewLayer);
  EXPECT_EQ(role->Find("Bip001/Bip001 L Hand/sabre_left(Clone)")->Layer(), kPreviewLayer);
}

TEST_F(ModelPictures, WeaponLiesInItsSlotsAsItsRowSays) {
  kit->SetWeaponRenderTexture(1121, image);
  kit->SetWeaponRenderTexture(1111, other);
  Run(1);
  // Weapon rigs are filed under "Role_Weapon" followed by the weapon id.
  const auto rig = kit->GetRoleRenderObjectByKey("Role_Weapon1121");
  EXPECT_TRUE(rig->m_Camera->orthographic);
  EXPECT_EQ(rig->m_Camera->Node().Transform().LocalPosition(), Vector3(0, 0, 2));
  EXPECT_EQ(rig->m_GO->Find("holder/weaponPos0/greatsword(Clone)")->Parent()->Transform().LocalPosition().z, -0.55f);
  EXPECT_TRUE(RigOf(other)->Find("Weapon/holder/weaponPos1/sabre_left(Clone)"));
  // Weapon rigs form group 2, so this call removes both.
  kit->ClearAll(2);
  EXPECT_EQ(kit->Node().ChildCount(), 0);
}

TEST_F(ModelPictures, CompanionAttacksOnceAndThenTells) {
  int told = 0;
  for (const auto& picture : {image, other}) {
    kit->SetQTRoleRenderTexture(kSize, kCompanion, {}, {}, picture, [&] { ++told; });
    // Both pictures ask for the same thing and share a rig, so the second round meets the same
    // animator.
    const auto animator = RigOf(picture)->Below<Animator>();
    Settle();
    EXPECT_TRUE(animator->Bool("atk01") && animator->State().name == "atk01");
  }
  EXPECT_EQ(told, 0);
  Run(3);
  // Both requests brought a callback that raises the counter, but the shared rig tells only once,
  // after the attack has ended.
  EXPECT_EQ(told, 1);

  const auto panel = SceneNode::Make("Panel");
  // This way needs no picture or camera: the model is put straight below the panel. It attacks
  // once as well, then falls back to "Idle" and tells.
  RenderTextureKit::CreateModelOnUI(panel, kCompanion, {1, 2, 3}, [&] { ++told; });
  Run(0.5f);
  EXPECT_TRUE(panel->Below<Animator>()->State().name == "atk01");
  Run(1);
  EXPECT_TRUE(panel->Below<Animator>()->State().name == "Idle");
  EXPECT_EQ(told, 2);
}

TEST_F(ModelPictures, LikenessOfTheHeroIsNoSecondHero) {
  // Without a hero in the scene there is nothing to copy, so no texture comes back.
  EXPECT_FALSE(kit->GetSelfRoleRenderTexture({200, 300, 0}, {}, {}));
  const auto hero = EnterScene();
  const auto texture = kit->GetSelfRoleRenderTexture({200, 300, 0}, {}, {});
  Run(1);
  EXPECT_EQ(kit->GetSelfRoleRenderTexture({200, 300, 0}, {}, {}), texture);
  // The copy keeps the hero's looks but loses the Hero and NavAgent components; otherwise a search
  // for the hero would find two, and the copy could try to walk.
  EXPECT_EQ(World::FindAll<Hero>(), std::vector{hero});
  EXPECT_TRUE(kit->Node().Below<Animator>());
  EXPECT_FALSE(kit->Node().Below<NavAgent>());
  const float sceneYaw = Camera::Main()->Node().Transform().Euler().y;
  // The copy is turned half round against the scene camera. The yaws may differ by 180 or by -180,
  // hence the absolute value.
  EXPECT_NEAR(std::abs(kit->Node().Child(0)->Transform().Euler().y - sceneYaw), 180, 0.01f);
}

}  // namespace G::modelpicturestest
