/*
 * Shows the server recharge page: the recharge tiers, and the boxes earned over several days. The
 * rows, the view and the mediator all read the same RechargeDays in ExcitingActivityProxy.
 * ShowView fills the whole page through SetInfo, while a later update goes through Refresh and
 * renews only the lists. A box comes back to this mediator as a note, which ShowBox answers.
 */
#include "features/events/exciting/ExcitingServerRechargeMediator.h"

#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

// Returns a reference into the proxy, so callers see the current state at each call and need not
// be handed a copy.
static const RechargeDays& ExcitingRechargeDays() { return ExcitingActivityProxy::Instance().serverRecharge; }

void ExcitingServerRechargeRechargeItem::OnRenderer() {
  Show(ExcitingRechargeDays(), ExcitingActivityProxy::ReqC2SActivityGetEveryday);
}

void ExcitingServerRechargeGiftItem::OnRenderer() {
  // The mediator below listens for this same note, and gets the icon with it.
  Show(ExcitingRechargeDays(), NotificationConstant::SHOW_EXCITING_SERVER_RECHARGE_BOX);
}

void ExcitingServerRechargeView::Fields(Binder& b) {
  RechargeDaysView::Fields(b);
  b.Rows<ExcitingServerRechargeGiftItem>(giftLoop, kGiftList);
  b.Rows<ExcitingServerRechargeRechargeItem>(rechargeLoop, kTierList);
}

ExcitingServerRechargeMediator::ExcitingServerRechargeMediator() : WindowMediator("ExcitingServerRechargeMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_EXCITING_SERVER_RECHARGE_VIEW, &ExcitingServerRechargeMediator::ShowView);
  On(N::UPDATE_EXCITING_SERVER_RECHARGE_VIEW, &ExcitingServerRechargeMediator::Refresh, When::Live);
  On(N::HIDE_EXCITING_SERVER_RECHARGE_VIEW, &ExcitingServerRechargeMediator::HideView, When::Live);
  On(N::SHOW_EXCITING_SERVER_RECHARGE_BOX, &ExcitingServerRechargeMediator::ShowBox, When::Live);
}

void ExcitingServerRechargeMediator::ShowView(const Ref<SceneNode>& page) {
  view.Adopt(page);
  view->Prepare();
  SetInfo();
}

void ExcitingServerRechargeMediator::HideView() {
  // The page is closed without being destroyed, and then let go, so that the view no longer counts
  // it as its own.
  view.Close(/*destroy=*/false);
  view.Adopt({});
}

void ExcitingServerRechargeMediator::SetInfo() {
  const auto activity = ExcitingActivityProxy::Instance().Activity(ExcitingActivityType::ServerRecharge);
  // If the activity is gone the page stays as it was, and the gift list may then have no data yet.
  if (!activity) return;
  view->texDay->SetText(Format("活动时间：<color=#24ff00>{0}</color>", activity->Period()));
  view->ShowDayHeads(ExcitingRechargeDays().dayList);
  ShowTiers();
  view->giftLoop->SetDataProvider(ExcitingRechargeDays().FirstBoxes());
}

void ExcitingServerRechargeMediator::ShowTiers() {
  view->rechargeLoop->SetDataProvider(ExcitingRechargeDays().TiersInOrder());
}

void ExcitingServerRechargeMediator::Refresh() {
  ShowTiers();
  // The boxes stay the same and only their state changes, so the rows are just drawn again. That
  // needs data from an earlier SetInfo, hence the test.
  if (view->giftLoop->GetDataProvider<ExcitingServerRechargeVo>()) view->giftLoop->RefreshDataProvider();
}

void ExcitingServerRechargeMediator::ShowBox(const Ref<ExcitingServerRechargeGiftIcon>& icon) {
  view->ShowBox(ExcitingRechargeDays(), icon->po, ExcitingActivityProxy::ReqC2SActivityGetTarget);
}

}  // namespace G
