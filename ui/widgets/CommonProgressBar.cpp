/*
 * Moves a slider towards a level and a value within it. SetDest only stores the goal, unless a
 * reset is pending, and Frame then goes there step by step. Level and value are added up to one
 * number for this, so 3.8 on its way to 4.2 fills level 3 and goes on in level 4.
 */
#include "ui/widgets/CommonProgressBar.h"

#include "engine/scene/Clock.h"
#include "engine/widgets/Slider.h"
#include "util/Numbers.h"

namespace G {

void CommonProgressBar::Fields(Binder& b) { b.Part(slider, ""); }

void CommonProgressBar::SetDest(int lv, float value) {
  destLevel = lv;
  destValue = value;
  if (!isReset) return;
  Display(lv, value);
  isReset = false;
}

void CommonProgressBar::SetChangeType(ValueChangeType type, float value) {
  changeType = type;
  param = value;
}

void CommonProgressBar::ResetValue() {
  displayLevel = -1;
  displayValue = -1;
  isReset = true;
}

void CommonProgressBar::Enabled() {
  Display(destLevel, destValue);
  // The first goal set after the bar is enabled is shown without a movement too.
  isReset = true;
}

void CommonProgressBar::Frame() {
  // An empty bar keeps waiting for its first value, which is then shown at once.
  if (static_cast<float>(displayLevel) == destValue && displayValue == destValue) return;
  if (displayLevel < 0 || isReset) {
    isReset = false;
    return Display(destLevel, destValue);
  }
  const float at = Moved(static_cast<float>(displayLevel) + displayValue, static_cast<float>(destLevel) + destValue);
  // A full bar at its goal stays full: level 3 with value 1 adds up to 4, and without the limit it
  // would show as level 4, empty.
  const int level = std::min(destLevel, ToInt(at));
  Display(level, at - static_cast<float>(level));
}

void CommonProgressBar::Display(int lv, float value) {
  displayLevel = lv;
  displayValue = value;
  slider->SetValue(std::max(value, 0.0f));
}

float CommonProgressBar::Moved(float from, float to) const {
  switch (changeType) {
    case ValueChangeType::DirectSet:
      return to;
    case ValueChangeType::Lerp: {
      const float at = engine::Lerp(from, to, param);
      // A share of the remaining way never quite arrives, so the last hundredth is skipped.
      return std::abs(at - to) < 0.01f ? to : at;
    }
    case ValueChangeType::Uniform: {
      // With param 2 and a frame of 0.1 seconds the bar moves by 0.2 levels, but not beyond its
      // goal.
      const float step = param * Clock::DeltaTime();
      return from < to ? std::min(from + step, to) : std::max(from - step, to);
    }
  }
  return from;
}

}  // namespace G
