#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class Toggle;
}

namespace G {

// Beside a toggle: one node while it is on, another while it is off.
class ExtendToggle : public Component {
 public:
  Ref<Toggle> toggle;
  Ref<SceneNode> background, selected;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void Changed(bool on);
};

}  // namespace G
