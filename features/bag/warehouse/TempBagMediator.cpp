/*
 * Shows the temporary bag in a fixed set of cells and requests that its content be moved to the
 * bag. ItemProxy owns the items; the window keeps no copy and redraws from the proxy at opening
 * and when a note reports a change. It closes once such a change leaves the list empty.
 */
#include "features/bag/warehouse/TempBagMediator.h"

#include "features/bag/BagNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"

namespace G {

void TempBagView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(titleName, "Bg/TitleName");
  b.Part(cellCount, "Bg/CellCount");
  b.Part(CloseBtn, "Bg/Title/CloseButton");
  b.EachChild(cells, "Bg/Scroll View/Viewport/Content", kCells);
  b.Part(removeTemBagBtn, "Bg/Button");
  b.Part(removeTemBagBtnName, "Bg/Button/Text");
}

TempBagMediator::TempBagMediator() : WindowMediator("TempBagMediator") {
  On(NotificationConstant::TEMP_OPEN, &TempBagMediator::showView);
  On({NotificationConstant::UPDATE_TEMP_ITEM, NotificationConstant::DELETE_TEMPBAG_ITEM_SUC},
     &TempBagMediator::OnItemsChanged, When::Live);
}

void TempBagMediator::showView() {
  view.Open({.path = TempBagView::kTemplate, .animation = true}, [this](TempBagView& bag, bool) {
    Click(bag.CloseBtn, [this] { CloseView(); });
    Click(bag.removeTemBagBtn, GetAll);
    LocalizationView();
  });
}

void TempBagMediator::LocalizationView() {
  const ItemList& items = ItemProxy::Instance()->getTempBagitemList();
  Localize(view->titleName, 22500177);
  Localize(view->removeTemBagBtnName, 22500178);
  view->cellCount->SetText(Format("({0}/{1})", items.size(), TempBagView::kCells));
  // The index advances only while items remain. With 5 items, cells 0 to 4 are filled, it stays at
  // 5, and the other 7 cells are emptied, which also wipes items drawn earlier.
  for (std::size_t i = 0; const auto& cell : view->cells) {
    i < items.size() ? cell->UpdateItemCell(items.at(i++)) : cell->EmptyItemCell();
  }
}

void TempBagMediator::OnItemsChanged() {
  LocalizationView();
  if (ItemProxy::Instance()->getTempBagitemList()->empty()) CloseView();
}

// Only sends the request, and only if the bag can take items. The cells change later, through
// OnItemsChanged.
void TempBagMediator::GetAll() {
  if (ItemProxy::Instance()->canPutinBackpack(true)) SendNotification(NotificationConstant::SEND_BAGPACK_GETALL);
}

}  // namespace G
