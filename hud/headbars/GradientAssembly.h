#pragma once

#include "util/Names.h"

namespace G {

enum class GradientAssemblyColor { Red, Green, Blue, Yellow };

// The hit points above a head: a fill that drops at once, and a trail behind it that catches up.
class GradientAssembly : public Component {
 public:
  Ref<Image> ChangeColorFast, ChangeColorSlow;

  // Only a loss with isSlow leaves a trail.
  void SetGradientChangeValue(float from, float to, bool isSlow);
  GradientAssemblyColor FastColor() const { return nowFastColor; }
  void SetFastImgColor(GradientAssemblyColor color);
  void setHpBarSize(float value) { Node().Transform().SetLocalScale({value, value, 1}); }

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static constexpr float kTrailSpeed = 0.2f;  // of the full bar, in a second

  bool startChange = false;  // the trail is on its way to the fill
  GradientAssemblyColor nowFastColor = GradientAssemblyColor::Green;
};

}  // namespace G
