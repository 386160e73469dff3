#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// An entry of the older guide, which reports its two buttons to its owner.
struct StrongItem : Component {
  int id = 0, TaskID = 0;
  Ref<Text> txtName;
  std::vector<Ref<Text>> txtLevels;
  Ref<Image> icon;
  Ref<SceneNode> rewards, tick;
  Ref<Button> btnGo, btnReceive;
  std::function<void(int)> onGo, onReceive;

  void Fields(Binder& b) override;
  void Created() override;
};

}  // namespace G
