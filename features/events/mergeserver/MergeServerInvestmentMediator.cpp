/*
 * Lists the rewards of the merged-server investment by day and sells the investment itself. The
 * base mediator's UpdateView writes the dates and calls Fill, which sorts the config rows, gives
 * one to each list entry and shows either the offer or the bought mark. Entries and page read the
 * same investment message in MergeServerProxy, while buying and claiming send requests through
 * that proxy's static calls.
 */
#include "features/events/mergeserver/MergeServerInvestmentMediator.h"

#include "config/StaticGroup.h"
#include "config/records/HefuInvestmentPo.h"
#include "config/records/SystemParamPo.h"
#include "features/events/OwnNotes.h"
#include "features/items/Costs.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/Window_ID.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"

namespace G {

void MergeServerInvestmentItem::Fields(Binder& b) {
  MergeServerClaimItem::Fields(b);
  b.Part(txtTitle, "TitleText");
  b.Parts(itemCells, "ItemCell{0}", 1, 1);
}

// Sets the parts itself instead of calling ShowState, because what shows also depends on whether
// the investment was bought. The day looks up the reward's state, but the claim request carries
// the row's id. SetGrey comes last, after the parts have been shown or hidden.
void MergeServerInvestmentItem::setData(Row<HefuInvestmentPo> po) const {
  const auto& model = MergeServerProxy::Instance();
  const int state = model.hefuInvestmentMsg.state;
  const bool taken = model.getInvestmentReward(po->day) == MergeServerProxy::kTaken;
  Localize(txtTitle, 19911342, po->day);
  ShowRewards(itemCells, ReadEntries<Reward>(po->reward));
  Click(btnAward, [po] { MergeServerProxy::C2SHefuInvestmentAward(po->id); });
  ShowPart(txtGoto, state == MergeServerProxy::kNotBought);
  ShowPart(btnAward, model.IsInvestmentReady(po->day));
  ShowPart(txtAward, taken && state == MergeServerProxy::kBought);
  SetGrey(RefTo(&Node()), taken);
}

void MergeServerInvestmentView::Fields(Binder& b) {
  MergeServerPageView::Fields(b);
  b.Part(investmentItem, "InvestmentItem");
  b.Part(btnBuy, "BuyButton");
  b.Part(txtBuy, "BuyText");
  b.Part(unit, "BuyUnit");
  b.Part(bought, "Bought");
}

MergeServerInvestmentMediator::MergeServerInvestmentMediator()
    : MergeServerPageMediator({.name = "MERGESERVER_INVESTMENT_MEDIATOR",
                               .show = NotificationConstant::SHOW_MERGESERVER_INVESTMENT_VIEW,
                               .hide = NotificationConstant::HIDE_MERGESERVER_INVESTMENT_VIEW,
                               .update = NotificationConstant::UPDATE_MERGESERVER_INVESTMENT_VIEW,
                               .activity = MergeServerActivityType::Investment}) {
  // Redraws the whole page when resource points change, in addition to the redraw on the page's
  // own update note.
  On(NotificationConstant::UPDATE_RESOURCE_POINT, &MergeServerInvestmentMediator::UpdateView, When::Live);
}

void MergeServerInvestmentMediator::InitView(bool) {
  Click(view->btnBuy, &OnBuy);
  UpdateView();
  MergeServerProxy::UpdateRed(RedPointType::MERGESERVER_INVESTMENT);
}

void MergeServerInvestmentMediator::Fill() {
  const auto table = All<HefuInvestmentPo>();
  std::vector days(table.begin(), table.end());
  // Sorts by reward state first and by day within a state, so days 3 and 1 in the same state come
  // out as 1, 3. The sort works on the copy made above, which leaves the config table's order
  // alone.
  std::ranges::sort(days, {}, [](const auto& po) { return std::pair(Model().getInvestmentReward(po->day), po->day); });
  view->ShowList(view->investmentItem, days);
  const auto [currency, price] = ReadEntry<Reward>(Param(kPriceParam));
  ShowPrice(view->txtBuy, currency, price);
  const bool offered = Model().hefuInvestmentMsg.state == MergeServerProxy::kNotBought;
  for (const auto& part : {RefTo(&view->btnBuy->Node()), RefTo(&view->txtBuy->Node()), view->unit}) {
    ShowPart(part, offered);
  }
  ShowPart(view->bought, !offered);
}

// Reads the price again at the click and compares it with the balance at that moment. An exact
// balance is enough: with a price of 100, 100 points send the purchase, while 99 show the tip and
// open the other window.
void MergeServerInvestmentMediator::OnBuy() {
  const auto [currency, price] = ReadEntry<Reward>(Param(kPriceParam));
  if (ResourcePointProxy::Instance()->getPoint(currency) >= price) return MergeServerProxy::C2SHefuInvestmentBuy();
  Tip(20800005);
  ElfProxy::OpenUIByID(Window_ID::COMMERCE_CHONGZHI);
}

}  // namespace G
