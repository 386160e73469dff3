#pragma once

#include "engine/core/Math.h"
#include "util/Names.h"

namespace G {

// The camera of a rig. As it stands, it looks at a role from the front.
struct CameraSettingParams {
  static constexpr int kSolidColour = 2, kOrthographic = 2;

  float FieldOfView = 60;
  int ClearFlags = kSolidColour;
  float FarClipPlane = 100, NearClipPlane = 0.3f;
  int mode = 1;    // perspective, unless it is kOrthographic
  float size = 0;  // half the height seen, while orthographic
  Vector3 LocalPosition{0, 1, 2.2f}, LocalEulerAngles{0, 180, 0}, LocalScale{1, 1, 1};
};

// Where a model stands in its rig.
struct ModelObjectSettingParams {
  Vector3 LocalPosition, LocalEulerAngles, LocalScale{1, 1, 1};

  // Out of a table's texts, of three numbers each.
  static ModelObjectSettingParams Parse(std::string_view pos, std::string_view euler, std::string_view scale,
                                        char splitchar);
  void Place(SceneNode& node) const;
};

// A rig: a model far from the world, and a camera that draws nothing else into a texture.
class SceneNodeRenderTexture {
 public:
  // `number` gives it a place of its own below `parent`. Without a model it draws the layer of previews.
  SceneNodeRenderTexture(const Ref<SceneNode>& parent, int number, const Ref<SceneNode>& go, Vector2 size);

  Ref<Camera> m_Camera;
  Ref<SceneNode> m_GO;  // windows turn it under the player's finger
  Ref<RenderTexture> m_RT;
  Ref<SceneNode> m_Parent;
  int clearFlag = 0;      // the group that it is released with
  bool IsLoaded = false;  // fit to be shown

  void Adopt(const Ref<SceneNode>& go);
  void UpdateCameraSettingParams(const CameraSettingParams& settings);
  void UpdateModelObjectSettingParams(const ModelObjectSettingParams& settings);
  void Dispose();
};

}  // namespace G
