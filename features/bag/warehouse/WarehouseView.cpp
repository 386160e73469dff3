#include "features/bag/warehouse/WarehouseView.h"

#include "engine/widgets/LoopList.h"
#include "features/bag/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"

namespace G {

// Both taps must have met the same item: the grid closes up as soon as one has moved. The next one lies in its place
// then, so the move isn't sent by the press itself, after which that place would take no other tap for a while.
void TwoTapCell::ItemCellViewOnClick() {
  const auto first = std::exchange(tapped_, cell->itemVo);
  tappedAt_ = Clock::Time();
  if (!first || first->index != tapped_->index) return;
  moving_ = std::exchange(tapped_, {});
}

void TwoTapCell::Frame() {
  if (const auto item = ItemProxy::Instance()->Unmoved(std::exchange(moving_, {}))) {
    NoteSender::SendNotification(move_, item->index);
  }
  if (!tapped_ || Clock::Time() - tappedAt_ <= wait_) return;
  const auto item = ItemProxy::Instance()->Unmoved(std::exchange(tapped_, {}));
  if (item) NoteSender::SendNotification(show_, item);
}

parcelLoopItem::parcelLoopItem()
    : TwoTapCell(0.5f, NotificationConstant::SHOW_IN_WAREHOUSE, NotificationConstant::SEND_IN_WAREHOUSE) {}

void parcelLoopItem::ScrollCellContent(const List<Any>& entry) {
  SlotCell::ScrollCellContent(entry);
  Node().SetName(cell->itemVo ? std::to_string(cell->itemVo->itemId) : "parcelLoopItem");  // as in the bag
}

bool parcelLoopItem::IsLocked(int index) const {
  return SlotGrid::IsLockedInBag(index, ItemProxy::Instance()->parcelTotalCount);
}

warehouseLoopItem::warehouseLoopItem()
    : TwoTapCell(0.3f, NotificationConstant::SHOW_REMOVE_WAREHOUSE, NotificationConstant::SEND_REMOVE_WAREHOUSE) {}

bool warehouseLoopItem::IsLocked(int index) const {
  const auto store = ItemProxy::Instance();
  return index >= store->warehouseTotalCount - SlotGrid::kWarehouseRow && store->getCanUnlockWarehouseCell();
}

void warehouseLoopItem::LockedCellOnClick() const {
  NoteSender::SendNotification(NotificationConstant::WAREHOURSE_ITEM_CELL_UNLOCK);
}

void WarehouseTipButton::Fields(Binder& b) {
  b.Part(button, "Button");
  b.Part(label, "Button/Text");
}

void WarehouseView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  tabs.Fields(b, "ParcelModular/TitleGroup");
  b.Part(ArrangementBtn, "ParcelModular/ArrangementBtn");
  b.Rows<parcelLoopItem>(loopScrollrect, "ParcelModular/BagItemScroll View");
  b.Part(ParcelCount, "ParcelCapacity");
  b.Part(ArrangementBtn2, "WarehouseModular/ArrangementBtn");
  b.Rows<warehouseLoopItem>(loopScrollrect2, "WarehouseModular/WarehouseItemScroll View");
  b.Part(PropTipPosPreset, "WarehouseModular/PropTipPosPreset");
  b.Part(title, "WarehouseTitle");
  b.Part(info, "WarehouseInfo");
}

}  // namespace G
