#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ItemIconCell;
struct ItemVO;

// What another player wears at one position.
struct EquipItemView : Component {
  Ref<Text> txtLv;
  Ref<Button> btnClick;
  Ref<ItemIconCell> itemCell;
  Ptr<ItemVO> data;

  void Fields(Binder& b) override;
  void Created() override;
  void SetData(const Ptr<ItemVO>& item);  // none, or item 0, hides the cell
};

}  // namespace G
