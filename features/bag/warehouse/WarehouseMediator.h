#pragma once

#include "features/bag/warehouse/WarehouseView.h"
#include "ui/Window.h"

namespace G {

// The page on which items move between the bag and the warehouse.
class WarehouseMediator : public WindowMediator<WarehouseView> {
 public:
  WarehouseMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void bindEvent();
  void OnTab(BagTabs::Tab tab);
  void updateParcelItem();
  void updateWarehouseItem();
  void OnBagItemRemoved();
  void OnBagCellsUnlocked();
  void OnWarehouseChanged();
  void OnWarehouseCellsUnlocked();

  void showInWarehouse(const Ptr<ItemVO>& item);
  void showRemoveWarehouse(const Ptr<ItemVO>& item);
  void ShowTip(const Ptr<ItemVO>& item, int textId, const NoteName<int>& request);

  Ptr<ItemVO> itemVo;  // whose tip was opened last, on either side
};

}  // namespace G
