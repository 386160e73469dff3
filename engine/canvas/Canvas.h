#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class Camera;

// Carries widgets. The topmost one covers the screen, or what its camera sees; one below it only orders what it holds.
class Canvas : public Widget {
 public:
  static Ref<Canvas> Of(const SceneNode& node);  // the nearest one, from the node up
  Ref<Canvas> Root() const;

  int sortingOrder = 0;  // higher is in front; 0 takes that of the canvas above
  int Order() const;     // the one that holds

  // A canvas without a camera lies on the screen itself.
  Ref<engine::Camera> Camera() const;
  void SetCamera(const Ref<engine::Camera>& camera);
  float ScaleFactor() const;  // pixels of the screen for one unit

 protected:
  void Fields(Binder& b) override;
  void Turned(bool on) override;

 private:
  friend class Layout;
  static constexpr float kFromCamera = 100;
  void Fit();  // to the screen

  Ref<engine::Camera> camera_;
};

}  // namespace engine
