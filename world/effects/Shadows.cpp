/*
 * Produces shadows in three independent ways. ShadowProjector films characters from above a target
 * and projects the picture downwards. CreateDepthMap fits a light's camera around the main
 * camera's view with ShadowUtils and renders depths, which ShadowMap hands to the material of a
 * receiving surface; the two meet only through the camera's tag and its target texture.
 * DynamicShadows serves a model in a window, with a small camera whose picture becomes the texture
 * of a plane.
 */
#include "world/effects/Shadows.h"

#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/device/Screen.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "ui/images/SceneNodeRenderTexture.h"
#include "util/Lists.h"

namespace G {

void ShadowProjector::Fields(Binder& b) {
  b.Field(_lightCamera, "_lightCamera");
  b.Field(shadowReplaceShader, "shadowReplaceShader");
  b.Field(shadowfactor, "shadowfactor");
}

void ShadowProjector::Started() {
  _projector = Node().Get<Projector>();
  // A camera bound through Fields is used as it was set up, and the projector's material is then
  // left alone too.
  if (_lightCamera) return;
  _lightCamera = Node().Add<Camera>();
  _lightCamera->orthographic = true;
  _lightCamera->cullingMask = LayerMask({"Character"});
  _lightCamera->clearMode = CameraSettingParams::kSolidColour;
  _lightCamera->background = Color::Clear;
  _lightCamera->farPlane = 10;
  _lightCamera->occlusionCulling = false;
  _lightCamera->replacement = shadowReplaceShader;
  _lightCamera->target = RenderTexture::Take(1024, 512);
  _projector->material->Set("_ShadowTex", _lightCamera->target);
  _projector->material->Set("_shadowfactor", shadowfactor);
  // Keeps the projected picture off the characters themselves, and off effects, monsters and
  // buildings.
  _projector->ignoredLayers = LayerMask({"Character", "Effect", "Monster", "Building"});
}

void ShadowProjector::LateFrame() {
  constexpr float kAbove = 4;
  if (!_target) return;
  Node().Transform().SetPosition(_target->Transform().Position() + Vector3::Up * kAbove);
  // The projector copies the camera's shape in each late frame, so the picture is laid out over
  // the same area that was filmed.
  _projector->aspect = _lightCamera->Aspect();
  _projector->size = _lightCamera->size;
  _projector->nearPlane = _lightCamera->nearPlane;
  _projector->farPlane = _lightCamera->farPlane;
}

// Takes the eight corners of the main camera's view volume, four at the near plane and four at the
// far one, and fits the light's camera around them. Its rotation is kept; only position and lens
// change.
void ShadowUtils::SetLightCamera(const Camera& mainCamera, Camera& lightCamera) {
  const float slope = std::tan(mainCamera.fieldOfView * kRadians / 2);
  Corners corners;
  auto next = corners.begin();
  Vector3 sum;
  for (const float depth : {mainCamera.nearPlane, mainCamera.farPlane}) {
    // Half the height and width of the view at this depth. With a slope of 0.5 and an aspect of 2,
    // a depth of 10 gives y 5 and x 10.
    const float y = slope * depth, x = mainCamera.Aspect() * y;
    for (const Vector3 corner : {Vector3{-x, y, depth}, {x, y, depth}, {-x, -y, depth}, {x, -y, depth}}) {
      sum += * next++ = mainCamera.Node().Transform().ToWorld(corner);
    }
  }
  Transform& light = lightCamera.Node().Transform();
  // The light has to move to the middle of the corners first, as ToLocal in the next step measures
  // from its new position.
  light.SetPosition(sum / corners.size());
  for (Vector3& corner : corners) corner = light.ToLocal(corner);
  Enclose(corners, lightCamera);
}

// Does the same for a box in the world, whose eight corners combine the coordinates of its lowest
// and highest ones.
void ShadowUtils::SetLightCamera(const Bounds& bounds, Camera& lightCamera) {
  const Vector3 lo = bounds.Min(), hi = bounds.Max();
  Corners corners{{hi,
                   {hi.x, lo.y, hi.z},
                   {hi.x, hi.y, lo.z},
                   {lo.x, hi.y, hi.z},
                   lo,
                   {lo.x, hi.y, lo.z},
                   {lo.x, lo.y, hi.z},
                   {hi.x, lo.y, lo.z}}};
  Transform& light = lightCamera.Node().Transform();
  light.SetPosition(bounds.center);
  const Matrix toLight = light.WorldToLocal();
  for (Vector3& corner : corners) corner = toLight.Direction(corner);
  Enclose(corners, lightCamera);
}

// The order of the corners counts: one that is the deepest so far is never taken for the nearest.
void ShadowUtils::Enclose(const Corners& seen, Camera& lightCamera) {
  Vector2 half;
  float deepest = std::numeric_limits<float>::lowest(), nearest = std::numeric_limits<float>::max();
  for (const Vector3& corner : seen) {
    // An orthographic view is symmetric about its axis, so the farthest corner on either side
    // decides. Corners at x -6 and 4 need a half width of 6.
    half = Most(half, {std::abs(corner.x), std::abs(corner.y)});
    if (corner.z > deepest) {
      deepest = corner.z;
    } else {
      nearest = std::min(nearest, corner.z);
    }
  }
  // Only corners behind the light call for a step back. With the nearest at -2 and the deepest at
  // 5, the light retreats by 2 and the far plane lies at 7.
  const float back = std::max(-nearest, 0.0f);
  Transform& light = lightCamera.Node().Transform();
  light.SetPosition(light.Position() - light.Forward() * back);
  lightCamera.orthographic = true;
  // Size is half the height, so the aspect is what brings in the width: half extents of 6 and 3
  // give an aspect of 2 and a size of 3.
  lightCamera.aspect = half.x / half.y;
  lightCamera.size = half.y;
  lightCamera.nearPlane = 0;
  lightCamera.farPlane = std::abs(deepest + back);
}

void CreateDepthMap::Fields(Binder& b) {
  b.Part(_lightCamera, "");
  b.Field(depthMapShader, "depthMapShader");
}

void CreateDepthMap::Started() {
  _lightCamera->writesDepth = true;
  _lightCamera->clearMode = CameraSettingParams::kSolidColour;
  _lightCamera->background = Color::White;
  _lightCamera->replacement = depthMapShader;
  _lightCamera->target = RenderTexture::Take(Screen::Width(), Screen::Height());
  // Looked up once; without a main camera, LateFrame leaves the light's camera as it is.
  _mainCamera = Camera::Main();
}

void CreateDepthMap::LateFrame() {
  if (_mainCamera) ShadowUtils::SetLightCamera(*_mainCamera, *_lightCamera);
}

void ShadowMap::Started() {
  _mat = &Node().Get<Renderer>()->OwnMaterial();
  // The light's camera is recognised by its tag alone. If none carries it at this moment, WillDraw
  // does nothing.
  _lightCamera = FirstWhere(Camera::All(), [](const auto& camera) { return camera->Node().Tag() == "LightCamera"; });
}

void ShadowMap::WillDraw(const Ref<Camera>&) {
  if (!_mat || !_lightCamera) return;
  // The view has to stand on the right, as it is applied to a point before the projection. All
  // four values are passed anew before drawing because the light's camera is refitted as the main
  // one moves.
  _mat->Set("_ViewProjectionMat", _lightCamera->Projection() * _lightCamera->View());
  _mat->Set("_DepthMap", _lightCamera->target);
  _mat->Set("_NearClip", _lightCamera->nearPlane);
  _mat->Set("_FarClip", _lightCamera->farPlane);
}

void DynamicShadows::Fields(Binder& b) { b.Part(render, ""); }

void DynamicShadows::Started() {
  const auto place = [](SceneNode& node, Vector3 position, Vector3 angles, Vector3 scale) {
    node.Transform().SetLocalPosition(position);
    node.Transform().SetLocalEuler(angles);
    node.Transform().SetLocalScale(scale);
  };
  sCamera = Node().Parent()->Find("ShadowsCamera")->Get<Camera>();
  sCamera->target = texShadow = RenderTexture::Take(512, 512);
  sCamera->size = 2.15f;
  place(sCamera->Node(), {2.41f, 4.06f, 3.9f}, {31.7f, -151.8f, -16}, Vector3::One);
  place(Node(), {-0.04f, 0.009f, -1.45f}, {-90, 27.17f, 0}, {1.8f, 1.9f, 0.27f});
}

void DynamicShadows::Frame() {
  constexpr float angle = 135;  // however the model turns
  // The flag flips only once both camera and target are there, so the mask is set a single time,
  // and a later target does not change it. Layer 8 gives the mask 256.
  if (sCamera && target && !std::exchange(m_initCulling, true)) sCamera->cullingMask = 1 << target->Layer();
  render->OwnMaterial().Set("_MainTex", texShadow);
  Node().Parent()->Transform().SetEuler({0, angle, 0});
}

void DynamicShadows::dispose() { Destroy(Node().Parent()); }

}  // namespace G
