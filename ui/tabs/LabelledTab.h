#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// A tab that a window fills from its data. Its label is written twice: on its background and on its check mark.
class LabelledTab : public Component {
 public:
  Ref<Toggle> toggle;
  Ref<SceneNode> checkmark;
  Ref<Text> offLabel, onLabel;
  Ref<SceneNode> redPoint;  // not in every template

  // Leaves it switched off, in one group with its siblings. `select` replaces the earlier one.
  void Prepare(std::string_view label, std::function<void()> select);

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
