#pragma once

#include "util/Singleton.h"
#include "world/effects/IOwnedEffect.h"

namespace G {

class ActBatScriptlet : public ScriptletSingleton<ActBatScriptlet>, public IOwnedEffect {
 public:
  Ref<SceneNode> Transform() const override { return {}; }
  bool IsFollowPos() const override { return false; }
  bool IsFollowRot() const override { return false; }
  float PlaySpeed() const override { return 1; }
  bool Outdate() const override { return false; }
  bool ByLeader() const override { return false; }
  bool PlaySound() const override { return true; }
  bool IsRidingHorse() const override { return false; }

  static void HideAllEffect() {}
};

}  // namespace G
