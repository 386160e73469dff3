/*
 * Supplies the item lists, cell counts and cells of a slot grid. A list chosen by BagItems can be
 * put in order by SortItem and handed to Show, after which bagLoopItem draws a cell from its index
 * and item. ShowSelection and EmptySlot touch up the cells on hand without handing the rows over
 * again.
 */
#include "features/bag/parcel/SlotGrid.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"

namespace G {

ItemList SlotGrid::BagItems(CommonEnum::ParcelType tab) {
  const auto store = ItemProxy::Instance();
  const ItemList ofTab = store->GetparcelItemListByType(static_cast<int>(tab));
  return ofTab ? ofTab : store->GetParcelItemList();
}

int SlotGrid::BagCellCount() {
  const auto store = ItemProxy::Instance();
  // With 60 slots open this gives 65 while a further row can be unlocked, otherwise 60.
  return store->bagNum() + (store->getCanUnlockCell(false) ? kBagRow : 0);
}

std::string SlotGrid::BagCounter() {
  const auto store = ItemProxy::Instance();
  return Format("{0}/{1}", store->GetParcelItemList().size(), store->bagNum());
}

void SlotGrid::SortItem(const ItemList& items) {
  // Descending on the whole tuple: of two stacks alike in itemIndex and itemId, 99 pieces stand
  // before 20. Each itemId must have its NewItemPo.
  std::ranges::stable_sort(*items, std::greater(), [](const Ptr<ItemVO>& item) {
    return std::tuple(Find<NewItemPo>(item->itemId)->itemIndex, item->itemId, item->num, item->bind);
  });
}

void SlotGrid::Show(LoopList& grid, int cells, const ItemList& items) {
  grid.SetRows(cells, std::vector<Any>(items.begin(), items.end()));
  grid.RefreshCells();
}

void SlotGrid::ShowSelection(const LoopList& grid) {
  for (const auto& node : grid.Cells()) {
    const auto cell = node->Get<ItemIconCell>();
    cell->ShowSelect(cell->itemVo && cell->itemVo->select);
  }
}

void SlotGrid::EmptySlot(const LoopList& grid, int slot) {
  for (const auto& node : grid.Cells()) {
    const auto cell = node->Get<ItemIconCell>();
    if (cell->itemVo && cell->itemVo->index == slot) cell->EmptyItemCell();
  }
}

void bagLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(cell, "");
}

void bagLoopItem::ScrollCellContent(const List<Any>& entry) {
  const auto store = ItemProxy::Instance();
  // With a BagTotalCount of 65 and a row to unlock, indices 60 to 64 are locked, and their item
  // entry is not read.
  const bool locked =
      entry.at(0).As<int>() >= store->BagTotalCount - SlotGrid::kBagRow && store->getCanUnlockCell(false);
  const auto item = locked ? nullptr : entry.at(1).As<Ptr<ItemVO>>();
  cell->IsDisplayQEffect = false;
  cell->onClickAction = OnClick;
  if (item) {
    cell->UpdateItemByVo(item);
    cell->UpdateClan(item);
    cell->ShowSelect(item->select);
  } else {
    cell->EmptyItemCell();
    // Called for free slots as well, so that a reused cell loses its former lock.
    cell->ShowLock(locked);
  }
  Node().SetName(item ? std::to_string(item->itemId) : "bagLoopItem");  // guides find an item by it
  Node().Transform().SetLocalScale({0.93f, 0.93f, 0.93f});
}

void bagLoopItem::OnClick(const ItemIconCell& clicked) {
  if (clicked.itemVo) return NoteSender::SendNotification(NotificationConstant::UPDATE_BAGPROPINFO, clicked.itemVo);
  // A free slot has neither an item nor a visible lock, so its click does nothing.
  if (clicked.imgItemLock->Node().Active()) NoteSender::SendNotification(NotificationConstant::ITEM_CELL_UNLOCK);
}

}  // namespace G
