#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class GuideHighlightMask;

// A ring on the guide's mask that closes in on a widget, after which the mask fades.
class NoviceFocusEffect : public Component {
 public:
  static constexpr float Diameter = 75, FocusTime = 0.5f;

  Ref<GuideHighlightMask> m_Mask;
  std::function<void()> m_done;

  void ResetValue(const SceneNode& target);
  Vector2 Aim(const SceneNode& target) const;  // for one that moves; answers its place on the canvas

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  void Shrink();
  void Fade();

  float m_current = 0, m_yVelocity = 0;
  bool m_doFocus = false, m_doAlpha = false;
};

}  // namespace G
