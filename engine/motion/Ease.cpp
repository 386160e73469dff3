#include "engine/motion/Ease.h"

#include "engine/core/Math.h"

namespace engine {

// The beginning of each family; its end and its middle form are mirrored from it.
static float EaseIn(int family, float t) {
  switch (family) {
    case 0:
      return 1 - std::cos(t * kPi / 2);
    case 1:
      return t * t;
    case 2:
      return t * t * t;
    case 3:
      return t * t * t * t;
    case 4:
      return t * t * t * t * t;
    case 5:
      return std::exp2(10 * (t - 1));
    case 6:
      return 1 - std::sqrt(1 - t * t);
    case 7:
      return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * kPi / 0.3f);
    case 8:
      return t * t * (2.70158f * t - 1.70158f);
    default: {
      // Four hops of a ball, each twice as long as the one before; the last ends at its top.
      float from = 0, hop = 1 / 11.0f;
      while (t > from + hop) {
        from += hop;
        hop *= 2;
      }
      const float x = (t - from) / hop, height = hop * 11 / 8;
      return 4 * x * (1 - x) * height * height;
    }
  }
}

float Eased(Ease ease, float time) {
  const int number = static_cast<int>(ease);
  const float there = 1 - std::abs(2 * time - 1);
  switch (ease) {
    case Ease::Flash:
      return there;
    case Ease::InFlash:
      return there * time;
    case Ease::OutFlash:
      return there * (1 - time);
    case Ease::InOutFlash:
      return there * there;
    default:
      break;
  }
  if (time <= 0) return 0;
  if (time >= 1) return 1;
  if (number < 2 || number > 31) return time;
  const int family = (number - 2) / 3;
  switch ((number - 2) % 3) {
    case 0:
      return EaseIn(family, time);
    case 1:
      return 1 - EaseIn(family, 1 - time);
    default:
      return time < 0.5f ? EaseIn(family, 2 * time) / 2 : 1 - EaseIn(family, 2 - 2 * time) / 2;
  }
}

}  // namespace engine
