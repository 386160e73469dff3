/*
 * Shows the next lucky draw with its multiples and price, and sends the request for it. The
 * activity's Param0 counts the draws made and LuckDrawPo is looked up by draw number, so Param0
 * finds the last draw paid for and Param0 + 1 the next. Changes to activities or resources and the
 * result of a draw all end in Refresh, which reads the proxy anew.
 */
#include "features/events/newarea/NewAreaDrawMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/LuckDrawPo.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "features/shop/ShopNotes.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void NewAreaDrawPage::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(drawn, "Drawn");
  b.Part(offer, "Offer");
  // The node names count from 1, Multiple1 to Multiple8, while the vector counts from 0.
  b.Parts(multiples, "Offer/Multiple{0}", 1, kMultiples);
  b.Part(currency, "Offer/Currency");
  b.Part(price, "Offer/Price");
  b.Part(btnDraw, "Offer/BtnGo");
  b.Part(usedUp, "UsedUp");
}

void NewAreaDrawPage::ShowOffer(const LuckDrawPo& next, bool payable) const {
  const auto all = StringUtil::SplitOften1(next.multiple);
  FillCells(multiples, static_cast<int>(all.size()),
            [&](Text& label, int i) { label.SetText(Localized(70002680, all.at(i))); });
  ItemIcon(currency, ResourcePointType::SILVERINGOT);
  price->SetText(Format(payable ? "{0}" : "<color=#A3342C>{0}</color>", next.price));
}

NewAreaDrawMediator::NewAreaDrawMediator() : WindowMediator("NewAreaDrawMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_NEWAREAACTIVITYPAGE, &NewAreaDrawMediator::Enter);
  // Refresh and OnDrawn use the view without checking it, so they depend on When::Live; Enter does
  // its own check.
  On(N::ONUPDATE_NEWAREAACTIVITIES, &NewAreaDrawMediator::Refresh, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &NewAreaDrawMediator::Refresh, When::Live);
  On(N::ONRESPONSE_LUCKDRAW, &NewAreaDrawMediator::OnDrawn, When::Live);
}

void NewAreaDrawMediator::Enter(const Ptr<PageEnterData>& data) {
  view.Adopt(data->Page);
  if (!view) return;
  Click(view->btnDraw, [this] { Draw(); });
  Refresh();
}

void NewAreaDrawMediator::OnDrawn(int place) {
  gaveWay_.Note();
  const auto draw = NewAreaProxy::Instance()->GetActivityByActivityId(NewAreaActivityIds::LuckDraw);
  // Param0 is taken to include the draw just made: after the third it is 3, row 3 holds the
  // multiples that were played for, and Refresh goes on to offer row 4.
  const auto paid = draw ? Find<LuckDrawPo>(draw->Param0) : Row<LuckDrawPo>();
  // A missing activity or row, or a place outside the list, leaves the text empty, and no tip is
  // shown.
  const std::string multiple = paid ? At1(StringUtil::SplitOften1(paid->multiple), place, std::string()) : "";
  if (!multiple.empty()) Tip(70002697, Localized(70002680, multiple));
  Refresh();
}

void NewAreaDrawMediator::Refresh() {
  const auto draw = NewAreaProxy::Instance()->GetActivityByActivityId(NewAreaActivityIds::LuckDraw);
  if (!draw) return;
  // No row for the next number means that the draws are used up, which swaps the offer for the
  // other part.
  const auto next = Find<LuckDrawPo>(draw->Param0 + 1);
  Localize(view->drawn, 70002681, draw->Param0);
  ShowPart(view->offer, bool(next));
  ShowPart(view->usedUp, !next);
  if (next) view->ShowOffer(*next, NewAreaProxy::Instance()->CanDraw());
}

void NewAreaDrawMediator::Draw() {
  // Noted when the last result came in, so a tap still meant for that draw can be refused before
  // it buys the next, dearer one.
  if (gaveWay_.Refuses()) return;
  if (!NewAreaProxy::Instance()->CanDraw()) return SendNotification(NotificationConstant::SHOW_INSUFFICIENT_JADE);
  NewAreaProxy::RequestDraw();
}

}  // namespace G
