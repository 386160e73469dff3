#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class Material;

// What only the drawing would use. But for masks and outlines, all is stored as it was last set and asked for nothing
// else.

struct AudioListener : Component {};

struct DetailSwitcher : Component {
  int level = 0;
  void Fields(Binder& b) override;
};

struct Light : Component {
  Color color = Color::White;
  float intensity = 1, range = 10;
  bool directional = false;
  void Fields(Binder& b) override;
};

struct Mask : Widget {
  bool showsGraphic = true;
  void Fields(Binder& b) override;
};

struct Outline : Widget {
  Color color = Color::Black;
  Vector2 distance{1, -1};
  void Fields(Binder& b) override;
};

// A camera rig that runs along a path beside a player.
struct PathFollower : Component {
  Ref<SceneNode> player;
};

struct Projector : Component {
  Ref<Material> material;
  float nearPlane = 0.1f, farPlane = 100, size = 10, aspect = 1;
  bool orthographic = false;
  int ignoredLayers = 0;
  void Fields(Binder& b) override;
};

struct RigidBody : Component {
  bool kinematic = false, freezeRotation = false;
  void Fields(Binder& b) override;
};

struct SpringBone : Component {};

struct Trail : Component {
  float seconds = 1, width = 1;
  void Clear() {}
  void Fields(Binder& b) override;
};

struct Surroundings {
  enum class Ambient { Sky, Flat };
  static inline bool fog = true;
  static inline Ambient ambient = Ambient::Sky;
  static inline Color ambientColor = Color::White;
};

struct DeviceUse {
  static inline bool neverSleep = false, runInBackground = false;
};

// Lines for whoever builds the scenes.
inline void DrawDebugLine(const Vector3& /*from*/, const Vector3& /*to*/, const Color& = Color::White,
                          float /*seconds*/ = 0) {}
// Joins what never moves under a node, to be drawn at once.
inline void CombineStatic(const Ref<SceneNode>& /*root*/) {}

}  // namespace engine
