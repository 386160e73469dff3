/*
 * Checks what the camera does about buildings between it and its target, and how story shots move,
 * aim and zoom it. The rig puts the eye at z -10 and the target at the origin; walls are set along
 * that line, and moving the target 30 aside clears the view. Buildings are judged by shader name
 * and alpha, the shot components also by removing themselves when done.
 */
#include "engine/assets/Material.h"
#include "engine/space/Camera.h"
#include "engine/space/Collider.h"
#include "engine/space/Renderer.h"
#include "tests/WindowTest.h"
#include "world/camera/BuildingTransparent.h"
#include "world/camera/CameraDissolution.h"
#include "world/camera/CameraMoveLook.h"
#include "world/story/StoryMgr.h"

namespace G {

// A camera ten units in front of a target.
class CameraParts : public WindowTest {
 protected:
  CameraParts() : WindowTest({.invent = true}) {
    WriteFile("content/resources/Rig.json", R"({"Target": {}, "Eye": {"tag": "MainCamera", "pos": [0, 1, -10],
                                                "Camera": {}, "CameraDissolution": {"targetObject": "@Target"}}})");
    const auto rig = SceneNode::Copy(Assets::Load<SceneNode>("Rig"));
    eye = rig->Find("Eye");
    target = rig->Find("Target");
    // Kept off so that the fading tests see only BuildingTransparent at work; the dissolving test
    // switches it on.
    eye->Get<CameraDissolution>()->SetEnabled(false);
  }
  static Ref<Renderer> Wall(float z, std::initializer_list<const char*> shaders) {
    const auto wall = SceneNode::Make("Wall");
    wall->SetLayer("Building");
    wall->Transform().SetPosition({0, 1, z});
    wall->Add<BoxCollider>();
    // With two colliders on one node a building can be hit twice at once, and its renderer sits on
    // a child, not on the node that is hit.
    wall->Add<SphereCollider>();
    Renderer::MaterialList materials;
    for (const char* shader : shaders) materials.push_back(Material::Make(Shader::Find(shader)));
    const auto renderer = SceneNode::Make("Bricks", wall)->Add<Renderer>();
    renderer->SetMaterials(materials);
    return renderer;
  }
  static std::string ShaderOf(const Ref<Renderer>& wall, int i = 0) {
    return wall->SharedMaterials().at(i)->shader->name;
  }
  void StepAside() { target->Transform().SetPosition({30, 0, 0}); }

  Ref<SceneNode> eye, target;
};

TEST_F(CameraParts, BuildingsInTheWayFadeAndComeBack) {
  const auto wall = Wall(-5, {"0/normal_diffuse_mat", "Water"}), behind = Wall(5, {"0/normal_diffuse_mat"}),
             around = Wall(-10, {"0/normal_diffuse_mat"}), eaves = Wall(0, {"0/normal_diffuse_mat"});
  eye->Add<BuildingTransparent>()->targetObject = target;
  engine_.Run(0.6f);
  EXPECT_EQ(ShaderOf(wall), "0/normal_diffuse_mat_a");
  EXPECT_EQ(wall->OwnMaterial().Float("_AlphaValue"), 0.15f);
  EXPECT_EQ(ShaderOf(wall, 1), "Water");
  EXPECT_EQ(ShaderOf(behind), "0/normal_diffuse_mat");
  EXPECT_EQ(ShaderOf(around) + ShaderOf(eaves), "0/normal_diffuse_mat_a0/normal_diffuse_mat_a") << "from inside";

  StepAside();
  StoryMgr::isPlayingCG = true;
  // While a story film plays nothing comes back, though a second is more than the 0.4 seconds that
  // suffice below.
  engine_.Run(1);
  StoryMgr::isPlayingCG = false;
  EXPECT_EQ(ShaderOf(wall), "0/normal_diffuse_mat_a");
  engine_.Run(0.4f);
  EXPECT_EQ(ShaderOf(wall), "0/normal_diffuse_mat");
  EXPECT_EQ(wall->OwnMaterial().Float("_AlphaValue"), 1);
}

TEST_F(CameraParts, ABuildingHitAgainWhileItComesBackFadesAfresh) {
  const auto wall = Wall(-5, {"0/normal_diffuse_mat"}), plain = Wall(-3, {"Water"});
  eye->Add<BuildingTransparent>()->targetObject = target;
  engine_.Run(0.1f);
  StepAside();
  engine_.Run(0.1f);
  // It had nothing to fade; were it still remembered, it would be passed over.
  plain->OwnMaterial().shader = Shader::Find("0/normal_diffuse_mat");
  target->Transform().SetPosition({});
  engine_.Run(1);
  EXPECT_EQ(wall->OwnMaterial().Float("_AlphaValue"), 0.15f);
  EXPECT_EQ(plain->OwnMaterial().Float("_AlphaValue"), 0.15f);
  StepAside();
  // The wall must return to its first shader, not to the _a one it wore when it was hit again.
  engine_.Run(0.4f);
  EXPECT_EQ(ShaderOf(wall), "0/normal_diffuse_mat");
}

TEST_F(CameraParts, BuildingsDissolveForJustAsLongAsTheyAreInTheWay) {
  const auto first = Wall(-5, {"Stone"}), second = Wall(-3, {"Wood"});
  // Called only for its effect on the renderer. One wall has had its materials asked for
  // beforehand, the other has not, and both must get their shaders back.
  second->Materials();
  eye->Get<CameraDissolution>()->SetEnabled(true);
  engine_.Run(0.1f);
  EXPECT_EQ(ShaderOf(first), "Custom/OcclusionTransparent");
  EXPECT_EQ(ShaderOf(second), "Custom/OcclusionTransparent");
  StepAside();
  engine_.Step();
  EXPECT_EQ(ShaderOf(first), "Stone");
  EXPECT_EQ(ShaderOf(second), "Wood");
}

TEST_F(CameraParts, AShotMovesAndAimsOrOnlyAims) {
  // A zero position means no move. The second shot relies on where the first left the eye: from
  // there (-10, 0, 5) lies straight ahead, while the target at the origin lay to the right.
  for (const Vector3 pos : {Vector3{-10, 0, 0}, Vector3::Zero}) {
    const bool moves = pos != Vector3::Zero;
    const auto shot = eye->Add<CameraMoveLook>();
    shot->moveTo(pos, {-10, 0, 5}, moves ? target : nullptr, 2, Ease::OutQuad);
    engine_.Run(1.9f);
    EXPECT_TRUE(shot);
    engine_.Run(0.3f);
    EXPECT_FALSE(shot);
    EXPECT_EQ(eye->Transform().Position(), (Vector3{-10, 0, 0}));
    EXPECT_LT(Angle(eye->Transform().Forward(), moves ? Vector3::Right : Vector3::Forward), 1);
  }
}

TEST_F(CameraParts, TheFieldOfViewStepsToOrJustPastItsGoal) {
  struct Case {
    float from;
    int to;
    float end;
  };
  // Steps are one degree: 60 meets 45 exactly after 15 of them, while 60.5 passes 45.5 and stops
  // at 44.5, the first value beyond the goal.
  for (const Case& c : {Case{60, 45, 45}, {60.5f, 45, 44.5f}, {60, 70, 70}}) {
    Camera::Main()->fieldOfView = c.from;
    const auto change = eye->Add<CameraViewChange>();
    change->viewTo(c.to);
    ASSERT_TRUE(engine_.RunUntil([&] { return !change; }, 1));
    EXPECT_EQ(Camera::Main()->fieldOfView, c.end);
  }
}

}  // namespace G
