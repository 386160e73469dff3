/*
 * Opens a prompt on SHOW_INSUFFICIENT_JADE whose close and cancel buttons dismiss it and whose OK
 * button leads on to the recharge page.
 */
#include "features/shop/exchange/InsufficientJadeMediator.h"

#include "features/recharge/OpenRecharge.h"
#include "features/shop/ShopNotes.h"
#include "ui/Widgets.h"

namespace G {

void InsufficientJadeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(CloseBtn, "CloseBtn");
  b.Part(CancelBtn, "CancelBtn");
  b.Part(OkBtn, "OkBtn");
}

InsufficientJadeMediator::InsufficientJadeMediator() : WindowMediator("InsufficientJadeMediator") {
  On(NotificationConstant::SHOW_INSUFFICIENT_JADE, &InsufficientJadeMediator::ShowView);
}

void InsufficientJadeMediator::ShowView() {
  view.Open({.path = InsufficientJadeView::kTemplate, .history = true, .animation = true},
            [this](InsufficientJadeView& v, bool) {
              for (const auto& button : {v.CloseBtn, v.CancelBtn}) Click(button, [this] { view.Close(true, true); });
              // The prompt is closed before the recharge page is asked for, so the close call
              // applies to this window and not to what opens next.
              Click(v.OkBtn, [this] {
                view.Close();
                OpenRecharge();
              });
            });
}

}  // namespace G
