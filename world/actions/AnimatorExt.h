#pragma once

#include "util/Names.h"

namespace G {

struct AnimatorExt {
  // Finishes a transition that is under way before it begins the new one. Without a start time, a state that plays
  // already goes on.
  static void ForceCrossFade(Animator& animator, std::string_view name, float transitionDuration, int layer = 0,
                             std::optional<float> normalizedTime = {});
};

}  // namespace G
