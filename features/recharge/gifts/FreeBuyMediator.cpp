/*
 * Runs the window of offers whose price is paid back: a notification opens it, each running offer
 * gets a tab, and the chosen tab fills the panel. ShowTabs switches a tab on, the tab's callback
 * runs SetInfo, and SetInfo records selectId, which Renew and the minute timer read later. The
 * offers stay in FreeBuyProxy; of them this class keeps just the selected id.
 */
#include "features/recharge/gifts/FreeBuyMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/FreeBuyPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/recharge/FreeBuyProxy.h"
#include "features/recharge/RechargeNotes.h"
#include "features/shop/ShopNotes.h"
#include "net/messages/Recharge.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/EachMinute.h"
#include "ui/tabs/LabelledTab.h"
#include "util/DebugUtil.h"

namespace G {

FreeBuyMediator::FreeBuyMediator() : WindowMediator("FreeBuyMediator") {
  On(NotificationConstant::SHOW_FREEBUY_VIEW, &FreeBuyMediator::Show);
  On(NotificationConstant::RESOURCEPOINT_UPDATA, &FreeBuyMediator::ShowJade, When::Live);
  On(NotificationConstant::UPDATE_FREEBUY_INFO, &FreeBuyMediator::Renew, When::Live);
}

void FreeBuyMediator::Show(int id) {
  view.Open({.path = FreeBuyView::kTemplate, .history = true}, [=, this](FreeBuyView& v, bool) {
    Click(v.btnClose, [this] { view.Close(); });  // the preview releases its models as it goes
    ShowTabs(id);
    ShowJade();
    EachMinute(MediatorName(), view, [this] { ShowTimeLeft(); });
    UiEffect(v.effectModel, "zeroYuanGo_zhanshi");
  });
}

// Another day ends offers, and gives prices back; after the last of them nothing is left to show.
void FreeBuyMediator::Renew() {
  const auto& offers = FreeBuyProxy::Instance().freeBuyInfos;
  if (offers.empty()) return view.Close();
  // An offer that still runs stays selected; once it has gone, 0 falls back to the first tab.
  ShowTabs(offers.Find(selectId) ? selectId : 0);
}

void FreeBuyMediator::ShowTabs(int id) {
  std::vector<Row<FreeBuyPo>> offers;
  for (const auto& entry : FreeBuyProxy::Instance().freeBuyInfos) {
    // Offers without a config row are left out, so the tab index below counts this list and not
    // the proxy's map.
    if (const auto po = Find<FreeBuyPo>(entry.first)) offers.push_back(po);
  }
  const auto showTab = [&](SceneNode& node, int i) {
    const auto po = offers.at(i);
    const auto tab = node.Get<LabelledTab>();
    // The callback copies po because the offers list is gone by the time a tab is clicked.
    tab->Prepare(Localized(po->name), [po, this] { SetInfo(po->id); });
    ShowPart(tab->redPoint, FreeBuyProxy::Instance().HasReward(po->id));
    if (id == 0 ? i == 0 : id == po->id) tab->toggle->SetOn(true);
  };
  FillRows(view->activityTypeContent, RefTo(&view->activityTypeItem->Node()), static_cast<int>(offers.size()), showTab);
}

void FreeBuyMediator::ShowJade() {
  view->texJade->SetText(std::to_string(ResourcePointProxy::Instance()->getPoint(ResourcePointType::SILVERINGOT)));
}

void FreeBuyMediator::SetInfo(int id) {
  const auto* offer = FreeBuyProxy::Instance().freeBuyInfos.Find(id);
  // A tab can outlive its offer until the next Renew; the panel and selectId then stay as they
  // were.
  if (!offer) return DebugUtil::log(Format("===> 该0元购活动已结束，ID：{0}", id), DebugUtil::ERROR);
  selectId = id;
  const auto po = Find<FreeBuyPo>(id);
  Click(view->btnBuy, [po] { OnFreeBuyClick(*po); });
  Click(view->btnReceive, [id] { FreeBuyProxy::SendGetFreeBuyReward(id); });
  view->ShowOffer(*po, **offer);
  ShowTimeLeft();
}

void FreeBuyMediator::ShowTimeLeft() {
  const auto& model = FreeBuyProxy::Instance();
  // The minute timer may fire after the selected offer was dropped, so it is looked up again
  // before its hours are read.
  if (model.freeBuyInfos.Find(selectId)) view->ShowTimeLeft(model.HoursLeft(selectId));
}

void FreeBuyMediator::OnFreeBuyClick(const FreeBuyPo& po) {
  // The purchase is requested only when the purse covers the price; otherwise the player gets a
  // tip and the notice about lacking jade.
  if (CUtils::IsHaveResourcePointCount(ReadEntry<IdNumberVo>(po.price))) return FreeBuyProxy::SendRobFreeBuy(po.id);
  Tip(22500212);
  SendNotification(NotificationConstant::SHOW_INSUFFICIENT_JADE);
}

}  // namespace G
