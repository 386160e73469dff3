#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

class ItemCell : public Component {
 public:
  static Ref<ItemCell> Create(std::function<void()> /*onClickAction*/ = {}) {
    return SceneNode::Make("ItemCell")->Add<ItemCell>();
  }
  void SetItemCell(int /*itemId*/, int /*itemCount*/) {}
  void SetItemCell2(int /*itemId*/, int /*itemCount*/, bool /*cellLock*/) {}
  void UpdateItemCell(int /*itemId*/) {}
  void UpdateItemCell2(int /*itemId*/, int /*itemCount*/, int /*cellLock*/) {}
  void UpdateItemCell3(int /*itemId*/, int /*itemCount*/) {}
};

}  // namespace G
