#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// How a bar gets to its new value: at once, by a share of the way each frame, or by so many levels a second.
enum class ValueChangeType { DirectSet, Lerp, Uniform };

// Shows progress across levels on the slider beside it. On its way to a higher level the bar fills up for each one.
class CommonProgressBar : public Component {
 public:
  void SetDest(int lv, float value);
  void SetChangeType(ValueChangeType type, float param);
  // A value set before the next frame is shown without a movement.
  void ResetValue();

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Frame() override;

 private:
  void Display(int lv, float value);
  float Moved(float from, float to) const;

  Ref<Slider> slider;
  int destLevel = -1;
  float destValue = -1;
  int displayLevel = -1;  // below 0: nothing was shown yet
  float displayValue = -1;
  bool isReset = false;
  ValueChangeType changeType = ValueChangeType::DirectSet;
  float param = 1;
};

}  // namespace G
