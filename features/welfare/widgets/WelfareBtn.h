#pragma once

#include "engine/scene/Binder.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// A button of a list, which tells its owner which one was pressed.
struct WelfareBtn : Component {
  Ref<Text> title;
  Ref<Image> icon, readPoint;
  Ref<Button> button;
  int id = 0;
  std::function<void(int id)> VoidOnClick;

  void Fields(Binder& b) override;
  void Created() override;
};

}  // namespace G
