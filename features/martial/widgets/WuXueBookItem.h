#pragma once

#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class WuXueIcon;
struct WuXueVo;

// A row that tells a book's name and study level.
struct WuXueBookItem : DynamicInfinityItem {
  Ref<WuXueIcon> wuXueIcon;
  Ref<Text> txtName, txtValue;
  Ptr<WuXueVo> vo;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

}  // namespace G
