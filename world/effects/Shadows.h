#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
struct Projector;
}

namespace G {

// Follows a target from above, films the characters below and lays their shadows on the ground.
class ShadowProjector : public Component {
 public:
  Ref<SceneNode> _target;
  float shadowfactor = 0.45f;  // how dark

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void LateFrame() override;

 private:
  Ref<Projector> _projector;
  Ref<Camera> _lightCamera;
  Ref<Shader> shadowReplaceShader;
};

// Fits a light's camera, as it is turned, around what is to cast shadows.
struct ShadowUtils {
  static void SetLightCamera(const Camera& mainCamera, Camera& lightCamera);
  static void SetLightCamera(const Bounds& bounds, Camera& lightCamera);

 private:
  using Corners = std::array<Vector3, 8>;
  static void Enclose(const Corners& seen, Camera& lightCamera);
};

// On a light's camera: it films depths, of all that the main camera sees.
class CreateDepthMap : public Component {
 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void LateFrame() override;

 private:
  Ref<Shader> depthMapShader;
  Ref<Camera> _mainCamera, _lightCamera;
};

// On a surface that takes the shadows of that camera.
class ShadowMap : public Component {
 protected:
  void Started() override;
  void WillDraw(const Ref<Camera>& camera) override;

 private:
  Ref<Material> _mat;
  Ref<Camera> _lightCamera;
};

// The plane under a model in a window. It shows what the camera beside it sees of the model.
class DynamicShadows : public Component {
 public:
  Ref<SceneNode> target;

  void dispose();  // with its parent and the camera

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  Ref<Renderer> render;
  Ref<Camera> sCamera;
  Ref<RenderTexture> texShadow;
  bool m_initCulling = false;
};

}  // namespace G
