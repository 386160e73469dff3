#pragma once

#include "engine/canvas/Graphic.h"
#include "ui/BaseUIView.h"

namespace G {

// Covers its rectangle but for a hole over a widget, and lets the touches on that widget through.
class GuideHighlightMask : public Graphic {
 public:
  Ref<SceneNode> arrow;            // the widget; without one, the mask takes every touch
  Vector2 center, size{100, 100};  // of the hole

  void OnPopulateMesh(UiMesh& toFill) override;
  bool HitTest(Vector2 screen, const Camera* camera) const override;

 protected:
  void Frame() override;
};

// A ring on such a mask that closes in on a widget, after which the mask fades.
class NoviceFocusEffect : public Component {
 public:
  static constexpr float Diameter = 75, FocusTime = 0.5f;

  Ref<GuideHighlightMask> m_Mask;
  std::function<void()> m_done;

  void ResetValue(const SceneNode& target);

 protected:
  void Fields(Binder& b) override { b.Part(m_Mask, ""); }
  void Frame() override;

 private:
  void Shrink();
  void Fade();

  float m_current = 0, m_yVelocity = 0;
  bool m_doFocus = false, m_doAlpha = false;
};

// Keeps all touches away for a second.
class NoviceDelayMask : public BaseUIView {
 public:
  void SetEnable(bool value);

 protected:
  void Frame() override;

 private:
  float m_DelaySec = 0;
};

Rect WorldRectOf(const SceneNode& widget);

}  // namespace G
