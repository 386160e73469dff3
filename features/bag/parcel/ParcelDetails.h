#pragma once

#include "features/items/widgets/ItemDetails.h"

namespace G {

// The pane that describes the item selected in the bag. Its buttons are bound by the bag's controller.
class ParcelDetails : public ItemDetails {
 public:
  Ref<Button> Btn_User, Btn_Equip;
  Ref<Text> Btn_UserText, Btn_EquipText;
  Ref<SceneNode> ListBtnParent;

  // False when there is nothing to show.
  bool updatePopInfo(const Ptr<ItemVO>& item);

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowButtons(const NewItemPo& po) const;
};

}  // namespace G
