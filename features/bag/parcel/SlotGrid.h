#pragma once

#include "config/define/CommonEnum.h"
#include "features/items/ItemVO.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ItemIconCell;

// What the grids of bag and warehouse have in common.
struct SlotGrid {
  static constexpr int kBagRow = 5;

  // The store's own list for that tab.
  static ItemList BagItems(CommonEnum::ParcelType tab);
  // With a locked row while one is for sale.
  static int BagCellCount();
  static std::string BagCounter();  // "37/60"
  // In place, into the order of display.
  static void SortItem(const ItemList& items);
  static void Show(LoopList& grid, int cells, const ItemList& items);
  // Of the cells in view.
  static void ShowSelection(const LoopList& grid);
  static void EmptySlot(const LoopList& grid, int slot);
};

// A cell of the bag's grid: an item, a free slot or a locked one.
class bagLoopItem : public LoopItem {
 public:
  Ref<ItemIconCell> cell;

  void ScrollCellContent(const List<Any>& entry) override;

 protected:
  void Fields(Binder& b) override;

 private:
  static void OnClick(const ItemIconCell& clicked);
};

}  // namespace G
