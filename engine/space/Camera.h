#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class RenderTexture;
class Shader;

struct Ray {
  Vector3 from, direction;
};

// Looks along its node's forward axis. Screen points are pixels from bottom left, with the depth as z.
class Camera : public Component {
 public:
  static Ref<Camera> Main();  // the one tagged "MainCamera"
  static std::vector<Ref<Camera>> All();

  bool orthographic = false;
  float size = 5;    // half the height seen, while orthographic
  float aspect = 0;  // width by height; 0: that of its picture
  float fieldOfView = 60;
  float nearPlane = 0.3f, farPlane = 1000;
  float depth = 0;
  int cullingMask = -1, clearMode = 0;
  Color background;
  Ref<RenderTexture> target;
  Ref<Shader> replacement;  // in place of those of the materials
  bool writesDepth = false, occlusionCulling = true;

  float Aspect() const;
  Vector3 WorldToViewport(Vector3 world) const;  // 0 to 1
  Vector3 ViewportToWorld(Vector3 point) const;
  Vector3 WorldToScreen(Vector3 world) const;
  Vector3 ScreenToWorld(Vector3 point) const;
  engine::Ray ScreenRay(Vector2 screen) const;
  bool Sees(const Bounds& bounds) const;
  Matrix View() const;
  Matrix Projection() const;
  // Draws what it sees into its target; without one nothing of it stays.
  void Render();

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;

 private:
  Vector2 HalfExtent(float distance) const;  // of the seen area at a distance
};

}  // namespace engine
