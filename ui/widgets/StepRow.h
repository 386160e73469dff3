#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// "Name, now, next" of something that grows by steps.
struct StepRow : Component {
  Ref<Text> name, now, add;
  Ref<SceneNode> arrow;

  void Show(const std::string& label, const std::string& value, const Str& next);
  void ShowPower(int power, int nextPower);
  void Fields(Binder& b) override;
};

}  // namespace G
