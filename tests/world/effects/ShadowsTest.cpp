/*
 * Checks the geometry and the wiring of the shadow components: where projectors and light cameras
 * are placed, how large a volume they enclose, and which textures and matrices reach the
 * materials. Components are set up first and read after Settle has let them run.
 */
#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "resource/bundles/AssetProxy.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "world/effects/Shadows.h"

namespace G {

class Shadows : public GameTest {
 protected:
  Shadows() { EnterScene(); }
};

TEST_F(Shadows, TheProjectorHangsOverItsTargetAndSeesWhatItsCameraSees) {
  const auto node = SceneNode::Copy(AssetProxy::Load<SceneNode>("Template/ShadowProjector"));
  // The target has to be set before the first frames run, as the projector takes its place from
  // it, 4 above: y = 2 becomes 6.
  const auto target = node->Get<ShadowProjector>()->_target = SceneNode::Make("Target");
  target->Transform().SetPosition({1, 2, 3});
  Settle();
  const auto projector = node->Get<Projector>();
  EXPECT_EQ(node->Transform().Position(), (Vector3{1, 6, 3}));
  EXPECT_EQ((std::array{projector->aspect, projector->farPlane, projector->material->Float("_shadowfactor")}),
            (std::array{2.0f, 10.0f, 0.45f}));
  EXPECT_EQ(projector->material->TextureOf("_ShadowTex"), node->Get<Camera>()->target);
}

TEST_F(Shadows, ALightEnclosesAViewOrABox) {
  const auto eye = SceneNode::Make("Eye")->Add<Camera>(), light = SceneNode::Make("Light")->Add<Camera>();
  const auto fit = [&] { return Vector3{light->aspect, light->size, light->farPlane}; };
  eye->fieldOfView = 90, eye->aspect = 2, eye->nearPlane = 1, eye->farPlane = 5;
  ShadowUtils::SetLightCamera(*eye, *light);
  EXPECT_EQ(light->Node().Transform().Position(), (Vector3{0, 0, 1}));
  // At a field of view of 90 degrees, half the height at the far plane equals its distance, 5. The
  // depth is 5 - 1 = 4, which is why the light stands on the near plane at z = 1.
  EXPECT_EQ(fit(), (Vector3{2, 5, 4}));
  // The box is given by its centre and half its size. It reaches from z = -4 to 4, so the light
  // stands at -4 with a depth of 8, and the aspect is 3 / 1.
  ShadowUtils::SetLightCamera(Bounds{{}, {3, 1, 4}}, *light);
  EXPECT_EQ(light->Node().Transform().Position(), (Vector3{0, 0, -4}));
  EXPECT_EQ(fit(), (Vector3{3, 1, 8}));
}

TEST_F(Shadows, ASurfaceGetsTheDepthsOfTheLight) {
  const auto light = SceneNode::Make("Light"), ground = Renderer::MakeShape("plane");
  // Nothing hands the light to the surface; this tag marks the camera whose depths it is to use.
  light->SetTag("LightCamera");
  light->Add<Camera>();
  light->Add<CreateDepthMap>();
  ground->Add<ShadowMap>();
  Settle();
  const auto camera = light->Get<Camera>();
  const Material& surface = ground->Get<Renderer>()->OwnMaterial();
  ASSERT_TRUE(camera->orthographic && camera->target);
  EXPECT_EQ(surface.TextureOf("_DepthMap"), camera->target);
  // The order counts: a point goes through the view first and then through the projection.
  EXPECT_EQ(surface.MatrixOf("_ViewProjectionMat"), camera->Projection() * camera->View());
}

TEST_F(Shadows, APreviewPlaneFilmsTheLayerThatItsModelHadFirst) {
  const auto holder = SceneNode::Make("Shadows"), model = SceneNode::Make("Model");
  const auto camera = SceneNode::Make("ShadowsCamera", holder)->Add<Camera>();
  const auto node = SceneNode::Make("ShadowsPlane", holder);
  const auto surface = node->Add<Renderer>();
  const auto plane = node->Add<DynamicShadows>();
  plane->target = model;
  // The mask is fixed by the layer found first. A later change of the model's layer to 12 leaves
  // it at 11.
  for (const int layer : {11, 12}) {
    model->SetLayer(layer);
    Settle();
    EXPECT_EQ(camera->cullingMask, 1 << 11);
  }
  EXPECT_EQ(surface->OwnMaterial().TextureOf("_MainTex"), camera->target);
  plane->dispose();
  // Disposing of the plane takes its parent along, and with it the camera.
  EXPECT_FALSE(holder);
}

}  // namespace G
