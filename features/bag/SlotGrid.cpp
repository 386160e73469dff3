/*
 * Does the work that the grids of bag and warehouse share. A page asks for the number of cells and
 * the items, passes both to Show, and each SlotCell then draws itself from its index and its item.
 * The selection is kept as a flag on the items, so a cell drawn later finds it there. Slots are
 * matched by the item's index, not by the cell's position.
 */
#include "features/bag/SlotGrid.h"

#include "config/define/CommonEnum.h"
#include "engine/widgets/LoopList.h"
#include "features/bag/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"

namespace G {

ItemList SlotGrid::BagItems(CommonEnum::ParcelType tab) {
  const auto store = ItemProxy::Instance();
  const ItemList ofTab = store->GetparcelItemListByType(static_cast<int>(tab));
  // A tab for which the store has no list shows the whole bag.
  return ofTab ? ofTab : store->GetParcelItemList();
}

int SlotGrid::BagCellCount() {
  const auto store = ItemProxy::Instance();
  return store->bagNum() + (store->getCanUnlockCell(false) ? kBagRow : 0);
}

int SlotGrid::WarehouseCellCount() {
  const auto store = ItemProxy::Instance();
  return store->storeBagNum + (store->getCanUnlockWarehouseCell() ? kWarehouseRow : 0);
}

bool SlotGrid::IsLockedInBag(int cell, int cells) {
  // Cells count from 0: with 60 open slots and a row for sale `cells` is 65, and 60 to 64 are
  // locked. `cells` has to include that row, as BagCellCount does. With nothing for sale the last
  // row is an ordinary one, hence the second test.
  return cell >= cells - kBagRow && ItemProxy::Instance()->getCanUnlockCell(false);
}

std::string SlotGrid::BagCounter() {
  const auto store = ItemProxy::Instance();
  return Format("{0}/{1}", store->GetParcelItemList().size(), store->bagNum());
}

bool SlotGrid::NeedsArrangement() {
  const auto& items = *ItemProxy::Instance()->GetParcelItemList();
  // Slots count from 1, so three items without gaps end in slot 3, while a last item in slot 5
  // means holes before it. This relies on the list being in slot order. An empty bag answers true.
  return items.empty() || items.back()->index != std::ssize(items);
}

void SlotGrid::Show(LoopList& grid, int cells, const ItemList& items) {
  grid.SetRows(cells, std::vector<Any>(items.begin(), items.end()));
  grid.RefreshCells();
}

void SlotGrid::Select(const LoopList& grid, const ItemList& items, const Ptr<ItemVO>& selected) {
  // The flags of all items are set before the cells are touched, since the cells only repeat them.
  for (const auto& item : items) item->select = selected && item->index == selected->index;
  for (const auto& node : grid.Cells()) {
    const auto cell = node->Get<ItemIconCell>();
    cell->ShowSelect(cell->itemVo && cell->itemVo->select);
  }
}

// Clears the picture only; the item stays in the store and in the list.
void SlotGrid::EmptySlot(const LoopList& grid, int slot) {
  for (const auto& node : grid.Cells()) {
    const auto cell = node->Get<ItemIconCell>();
    if (cell->itemVo && cell->itemVo->index == slot) cell->EmptyItemCell();
  }
}

Routine SlotPage::CallBackLater() {
  co_await EndOfFrame();
  if (OnEnableCallBack) OnEnableCallBack();
}

void SlotCell::Fields(Binder& b) {
  LoopItem::Fields(b);
  // The empty path stands for the row's own node.
  b.Part(cell, "");
}

void SlotCell::ScrollCellContent(const List<Any>& entry) {
  const bool locked = IsLocked(entry.at(0).As<int>());
  const auto item = locked ? nullptr : entry.at(1).As<Ptr<ItemVO>>();
  cell->IsDisplayQEffect = false;
  // The item is read at the click and not captured, because EmptySlot may have cleared the cell in
  // the meantime.
  cell->onClickAction = [this, locked](ItemIconCell&) {
    if (locked) return LockedCellOnClick();
    if (cell->itemVo) ItemCellViewOnClick();
  };
  if (item) {
    cell->UpdateItemByVo(item);
    cell->UpdateClan(item);
    cell->ShowSelect(item->select);
  } else {
    cell->EmptyItemCell();
    // Called for free slots too, as a reused cell may still show the lock of its former place.
    cell->ShowLock(locked);
  }
}

void SlotCell::LockedCellOnClick() const { NoteSender::SendNotification(NotificationConstant::ITEM_CELL_UNLOCK); }

}  // namespace G
