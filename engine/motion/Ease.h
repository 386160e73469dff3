#pragma once

namespace engine {

// How a motion spends its time. The numbers stand in data tables.
// clang-format off
enum class Ease {
  Unset, Linear,
  InSine, OutSine, InOutSine,
  InQuad, OutQuad, InOutQuad,
  InCubic, OutCubic, InOutCubic,
  InQuart, OutQuart, InOutQuart,
  InQuint, OutQuint, InOutQuint,
  InExpo, OutExpo, InOutExpo,
  InCirc, OutCirc, InOutCirc,
  InElastic, OutElastic, InOutElastic,
  InBack, OutBack, InOutBack,
  InBounce, OutBounce, InOutBounce,
  Flash, InFlash, OutFlash, InOutFlash,
};
// clang-format on

// The share of the way done after a share of the time, 0 to 1. Flashes go there and back.
float Eased(Ease ease, float time);

}  // namespace engine
