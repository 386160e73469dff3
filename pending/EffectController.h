/*
 * Offers effect playback behind an Instance() that returns an empty Ref, so callers must check it
 * before calling through it.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class EffectController : public Component {
 public:
  static Ref<EffectController> Instance() { return {}; }
  void playEffect(const Ref<SceneNode>& /*effect*/, bool /*isClearEffect*/, float /*speed*/,
                  std::function<void()> /*callback*/ = {}) {}
};

}  // namespace G
