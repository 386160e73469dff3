#pragma once

#include "engine/motion/Tween.h"
#include "util/Names.h"

namespace G {

// Tints the whole screen: a pulse while the hero is low on health, and a short glow for a cure.
// It stands on the canvas of the topmost effects.
class HpDangerEffect : public Component {
 public:
  void StartDoEffect();
  void StopDoEffect() { Stop(danger_); }
  void StartDoCureEffect();
  void StopDoCureEffect() { Stop(cure_); }

 private:
  static constexpr float MinAlpha = 0.2f, MaxAlpha = 0.7f;

  struct Tint {
    Ref<Image> image;  // made on first use
    Tween tween;
    bool running = false;
  };

  SceneNode& Start(Tint& tint, std::string_view sprite, std::string_view name);
  static void Stop(Tint& tint);
  static void Swell(Tint& tint, float up, float down, std::function<void()> done);
  static Ref<SceneNode> MakeCover(std::string_view name, const Ref<SceneNode>& parent);
  void Pulse();

  Ref<SceneNode> m_imageNode;
  Tint danger_, cure_;
};

}  // namespace G
