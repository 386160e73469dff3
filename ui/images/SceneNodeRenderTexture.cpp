/*
 * Builds a small stage below a parent node, with a model and a camera that draws into a texture
 * taken for it. The constructor can do without a model; Adopt then brings one later, on the layer
 * that the camera was given. Settings may change at any time until Dispose takes the stage down.
 */
#include "ui/images/SceneNodeRenderTexture.h"

#include "engine/assets/Texture.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/RenderTextureKit.h"
#include "util/Numbers.h"

namespace G {

ModelObjectSettingParams ModelObjectSettingParams::Parse(std::string_view pos, std::string_view euler,
                                                         std::string_view scale, char splitchar) {
  return {KitLite::ParseVector3(pos, splitchar), KitLite::ParseVector3(euler, splitchar),
          KitLite::ParseVector3(scale, splitchar)};
}

void ModelObjectSettingParams::Place(SceneNode& node) const {
  node.Transform().SetLocalPosition(LocalPosition);
  node.Transform().SetLocalEuler(LocalEulerAngles);
  node.Transform().SetLocalScale(LocalScale);
}

SceneNodeRenderTexture::SceneNodeRenderTexture(const Ref<SceneNode>& parent, int number, const Ref<SceneNode>& go,
                                               Vector2 size) {
  constexpr Vector3 basePos{0, -200, -200}, kStep{-10, 10, 0};
  constexpr int kLayers = 32;
  const std::string name = go ? go->Name() : "";
  m_Parent = SceneNode::Make("GORT_" + name, parent);
  // Rigs stand apart by their number: number 3 gives (0, -200, -200) + (-30, 30, 0) = (-30, -170,
  // -200).
  m_Parent->Transform().SetLocalPosition(basePos + kStep * static_cast<float>(number));
  if (go) Adopt(go);
  m_Camera = SceneNode::Make("Camera_" + name, m_Parent)->Add<Camera>();
  // A model on layer 5 gives the mask 1 << 5 = 32. Just the root's layer counts, so children on
  // other layers stay undrawn.
  m_Camera->cullingMask = go ? 1 << (go->Layer() & (kLayers - 1)) : LayerMask({RenderTextureKit::kLayer});
  m_Camera->target = m_RT = RenderTexture::Take(ToInt(size.x), ToInt(size.y));
  UpdateCameraSettingParams({});
}

void SceneNodeRenderTexture::Adopt(const Ref<SceneNode>& go) {
  m_GO = go;
  go->SetParent(m_Parent);
  // This overwrites the placement that the model came with, so a caller's own settings must follow
  // Adopt.
  UpdateModelObjectSettingParams({});
}

void SceneNodeRenderTexture::UpdateCameraSettingParams(const CameraSettingParams& settings) {
  Camera& camera = *m_Camera;
  camera.clearMode = settings.ClearFlags;
  camera.fieldOfView = settings.FieldOfView;
  camera.orthographic = settings.mode == CameraSettingParams::kOrthographic;
  camera.size = settings.size;
  camera.farPlane = settings.FarClipPlane;
  camera.nearPlane = settings.NearClipPlane;
  camera.occlusionCulling = false;
  ModelObjectSettingParams{settings.LocalPosition, settings.LocalEulerAngles, settings.LocalScale}.Place(camera.Node());
}

void SceneNodeRenderTexture::UpdateModelObjectSettingParams(const ModelObjectSettingParams& settings) {
  if (m_GO) settings.Place(*m_GO);
}

void SceneNodeRenderTexture::Dispose() {
  // Model and camera hang below this node and go with it. Emptying m_RT keeps the rig from
  // offering a texture already given back.
  Destroy(m_Parent);
  RenderTexture::GiveBack(std::exchange(m_RT, {}));
}

}  // namespace G
