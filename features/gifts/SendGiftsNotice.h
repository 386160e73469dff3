#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

struct NewItemPo;

// Tells of a popularity gift that the player has received, then fades and destroys itself.
struct SendGiftsNotice : Component {
  static constexpr char kTemplate[] = "UI/SendGifts/SendGiftNotice";

  void Fields(Binder& b) override;
  void Show(Row<NewItemPo> item, int count, const std::string& sender);
  void FadeAway();

  Ref<Image> background, icon;
  Ref<SceneNode> numNode;
  Ref<Text> senderName, value;
};

}  // namespace G
