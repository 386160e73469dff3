#pragma once

#include "config/define/CommonEnum.h"
#include "features/items/ItemVO.h"
#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ItemIconCell;

// What the grids of bag and warehouse have in common.
struct SlotGrid {
  static constexpr int kBagRow = 5, kWarehouseRow = 4;

  // The store's own list for that tab.
  static ItemList BagItems(CommonEnum::ParcelType tab);
  // With a locked row while one is for sale.
  static int BagCellCount();
  static int WarehouseCellCount();
  static bool IsLockedInBag(int cell, int cells);
  static std::string BagCounter();  // "37/60"
  // Unless the bag's list ends with the slot of its own length.
  static bool NeedsArrangement();

  static void Show(LoopList& grid, int cells, const ItemList& items);
  // Marks the item in the slot of `selected` and no other.
  static void Select(const LoopList& grid, const ItemList& items, const Ptr<ItemVO>& selected);
  static void EmptySlot(const LoopList& grid, int slot);
};

// A page with such a grid, which it has drawn again when it comes back.
class SlotPage : public BaseUIView {
 public:
  std::function<void()> OnEnableCallBack;  // at the end of the frame

 protected:
  void Enabled() override { StartRoutine(CallBackLater()); }

 private:
  Routine CallBackLater();
};

// A cell of such a grid: an item, a free slot or a locked one.
class SlotCell : public LoopItem {
 public:
  void ScrollCellContent(const List<Any>& entry) override;

 protected:
  void Fields(Binder& b) override;
  virtual bool IsLocked(int index) const = 0;
  virtual void LockedCellOnClick() const;
  virtual void ItemCellViewOnClick() = 0;

  Ref<ItemIconCell> cell;
};

}  // namespace G
