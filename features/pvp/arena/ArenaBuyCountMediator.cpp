/*
 * Shows the price and the number of purchases left, and sends the purchase once it can be paid.
 * The window closes right after the request, and buying_ stays set until
 * UPDATE_ARENACHALLENGE_VIEW arrives; until then showView refuses to open, since the price would
 * still be the old one.
 */
#include "features/pvp/arena/ArenaBuyCountMediator.h"

#include "features/items/ResourcePointType.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/shop/PayOrPrompt.h"
#include "ui/Widgets.h"
#include "ui/dialogs/PopTips.h"

namespace G {

void ArenaBuyCountView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Title/CloseButton");
  b.Part(btnBuy, "BuyButton");
  b.Part(txtLabel1, "Label1");
  b.Part(txtNum, "Label1/NumText");
  b.Part(txtCount, "Label2/CountText");
  b.Part(txtLabel4, "Label4");
}

ArenaBuyCountMediator::ArenaBuyCountMediator() : WindowMediator("ARENABUY_MEDIATOR") {
  On(NotificationConstant::SHOW_ARENA_BUYCOUNT_VIEW, &ArenaBuyCountMediator::showView);
  // Heard without When::Live, because the window is already closed when the counts come; missed,
  // buying_ would block the next opening.
  On(NotificationConstant::UPDATE_ARENACHALLENGE_VIEW, &ArenaBuyCountMediator::OnCounts);
  On(NotificationConstant::ARENA_PANEL_TAB_HIDE, &ArenaBuyCountMediator::Close);
}

void ArenaBuyCountMediator::showView() {
  if (buying_) return Tip(22500103);
  view.Open({.path = ArenaBuyCountView::kTemplate}, [this](ArenaBuyCountView&, bool) { InitView(); });
}

void ArenaBuyCountMediator::InitView() {
  const auto& arena = ArenaProxy::Instance();
  // With 5 in total and 3 bought, 2 are left and the price shows. At 0 or below, Label4 replaces
  // price and button.
  const int left = ArenaProxy::getTotalBuyCount() - arena.record.buyCount;
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnBuy, [this] { OnBuyClick(); });
  ShowPart(view->txtLabel1, left > 0);
  ShowPart(view->btnBuy, left > 0);
  ShowPart(view->txtLabel4, left <= 0);
  view->txtNum->SetText(std::to_string(arena.getBuyMoney()));
  view->txtCount->SetText(std::to_string(left));
}

void ArenaBuyCountMediator::OnBuyClick() {
  if (ArenaProxy::IsServerClose()) return;
  const auto buy = [this] {
    ArenaProxy::SendC2SChallengeBuyCount();
    buying_.Begin();
    Close();
  };
  if (PayOrPrompt(ResourcePointType::GOLDINGOT, ArenaProxy::Instance().getBuyMoney(), buy, {.whole = true})) buy();
}

}  // namespace G
