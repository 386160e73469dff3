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

// A category of that guide.
struct StrongBtnView : Component {
  Ref<Button> button;
  Ref<Image> border, icon;
  Ref<Text> txtName;
  Ref<SceneNode> arrow;

  void Fields(Binder& b) override;
};

// A stage of its points, with what it gives.
struct StrongJifenItem : Component {
  Ref<Image> background, icon;
  Ref<SceneNode> received;
  Ref<Button> btnStage, btnIcon;

  void Fields(Binder& b) override;
};

}  // namespace G
