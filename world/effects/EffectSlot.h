#pragma once

#include "util/Names.h"

namespace G {

// One loaded effect or model of an owner. A new one replaces the old; one that comes late, for a dead owner or an
// older call, never appears.
class EffectSlot {
 public:
  using Ready = std::function<void(SceneNode& effect)>;

  // Under the owner, unturned. Resource 0 only clears.
  void Show(int resId, const Ref<SceneNode>& owner, Vector3 offset = {}, Ready ready = {});
  void Clear();
  Ref<SceneNode> Get() const { return effect_ ? *effect_ : nullptr; }  // none while it loads

 private:
  std::shared_ptr<Ref<SceneNode>> effect_;  // one for each call, so that a load can tell whether it is still wanted
};

}  // namespace G
