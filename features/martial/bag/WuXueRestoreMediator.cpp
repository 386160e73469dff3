/*
 * Shows a window that lists the books which can be restored and lets the player pick one. The
 * row's button sends the chosen book to the bag page by SELECT_WUXUE_RESTORE and then asks for
 * this window to be hidden, so nothing is restored here.
 */
#include "features/martial/bag/WuXueRestoreMediator.h"

#include "config/records/NewItemPo.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "framework/EmberFacade.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

void WuXueRestoreItem::Fields(Binder& b) {
  WuXueBookItem::Fields(b);
  b.Part(txtInfo, "InfoText");
  b.Part(btnSelect, "SelectButton");
}

void WuXueRestoreItem::OnRenderer() {
  WuXueBookItem::OnRenderer();
  txtInfo->SetText(vo->po->descrip().Text());
  // The book is copied into the handler, so a tap sends the one that was drawn with it. The bag
  // page listens for it only while it is live and thus has to stay open behind this window.
  Click(btnSelect, [book = vo] {
    EmberFacade::SendNotification(NotificationConstant::SELECT_WUXUE_RESTORE, book);
    EmberFacade::SendNotification(NotificationConstant::HIDE_WUXUERESTORE_VIEW);
  });
}

void WuXueRestoreView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mask, "Mask");
  b.Part(btnClose, "Title/CloseButton");
  b.Rows<WuXueRestoreItem>(dynList, "List/ListContainer/List");
}

WuXueRestoreMediator::WuXueRestoreMediator() : WindowMediator("WUXUERESTORE_MEDIATOR") {
  On(NotificationConstant::SHOW_WUXUERESTORE_VIEW, &WuXueRestoreMediator::Show);
  On(NotificationConstant::HIDE_WUXUERESTORE_VIEW, &WuXueRestoreMediator::Hide);
}

void WuXueRestoreMediator::Show() {
  // The flag for a fresh window is ignored: handlers and rows are set at each opening, which
  // brings the list up to date.
  view.Open({.path = WuXueRestoreView::kTemplate}, [this](WuXueRestoreView& window, bool) {
    Click(window.mask, [this] { Hide(); });
    Click(window.btnClose, [this] { Hide(); });
    window.dynList->InitRendererList();
    // Worn books are left out, since the bag page would refuse to restore them.
    window.dynList->SetDataProvider(
        Where(WuXueProxy::Instance().wuXueRestoreLis, [](const auto& book) { return !WuXueProxy::IsWorn(book->uId); }));
  });
}

}  // namespace G
