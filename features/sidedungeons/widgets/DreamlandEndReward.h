#pragma once

#include "ui/Window.h"

namespace G {

// A chest that the player may pick at a dungeon's end.
class DreamlandEndReward : public Component {
 public:
  static constexpr float kOpening = 0.2f;  // seconds

  Ref<SceneNode> closed, open, selectMark, unselectMark, lid;
  Ref<Button> flower;
  Ref<Image> frame, icon;
  Ref<Text> txtName;
  std::function<void()> m_takeReward;

  void Expand(bool selected);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

}  // namespace G
