#pragma once

#include "features/items/ItemVO.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemCell;

struct BagQuickUseItem : DynamicInfinityItem {
  Ref<ItemCell> itemCell;
  Ref<Text> txtName;
  Ref<Button> btnUse;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// Offers to use up the bag's resource items, a stack at a time or all at once.
class BagQuickUsePanel : public Component {
 public:
  Ref<Image> maskQuickUse;
  Ref<Button> btnQuickUseClose, btnAllUse;
  Ref<DynamicInfinityListRenderer> listRenderere;
  Ref<SceneNode> none;

  void SetData(const ItemList& list);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void HidePanel() { Node().SetActive(false); }
  void AllUseonClick();

  ItemList _list;
};

}  // namespace G
