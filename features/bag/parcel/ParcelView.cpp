/*
 * Ties the bag page's widgets to the nodes of its template and fits the shared slot cell to the
 * bag. A cell is filled by its base class, then named after the item it holds, and a click sends
 * that item on as UPDATE_BAGPROPINFO.
 */
#include "features/bag/parcel/ParcelView.h"

#include "engine/widgets/LoopList.h"
#include "features/bag/OwnNotes.h"
#include "features/bag/parcel/BagQuickUsePanel.h"
#include "features/bag/parcel/ParcelDetails.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"

namespace G {

void bagLoopItem::ScrollCellContent(const List<Any>& entry) {
  SlotCell::ScrollCellContent(entry);
  // A reused cell needs the fallback name too, or a free slot would keep the id of its former
  // item.
  Node().SetName(cell->itemVo ? std::to_string(cell->itemVo->itemId) : "bagLoopItem");  // guides find an item by it
  Node().Transform().SetLocalScale({0.93f, 0.93f, 0.93f});
}

bool bagLoopItem::IsLocked(int index) const {
  return SlotGrid::IsLockedInBag(index, ItemProxy::Instance()->BagTotalCount);
}

void bagLoopItem::ItemCellViewOnClick() {
  NoteSender::SendNotification(NotificationConstant::UPDATE_BAGPROPINFO, cell->itemVo);
}

void ParcelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  tabs.Fields(b, "TitleGroup");
  b.Part(ArrangementBtn, "ArrangementBtn");
  b.Part(SellOrDecomposeBtn, "SellOrDecomposeBtn");
  b.Part(ClearOutBtn, "ClearOutBtn");
  b.Rows<bagLoopItem>(loopScrollrect, "BagItemScroll View");
  b.Part(ParcelCount, "ParcelCapacity");
  b.Part(Explain, "Explain");
  b.Part(btnLeftTemplate, "BtnLeft");
  b.Part(quickUsePanel, "QuickUsePanel");
}

}  // namespace G
