#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// On a pair of wings: starts their particles anew.
class WingEffect : public Component {
 public:
  Ref<SceneNode> effect;

  void startAnimation(float interval) { CallEvery("reset", 0, interval); }  // 0: once
  void reset();

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
