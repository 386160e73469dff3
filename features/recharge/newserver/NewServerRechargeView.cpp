/*
 * Ties the shared recharge-days page and its rows to one event. Both rows draw from the same
 * proxy, but a tier is given a send function to claim with, while a box is given a note that the
 * mediator answers.
 */
#include "features/recharge/newserver/NewServerRechargeView.h"

#include "features/recharge/NewServerRechargeProxy.h"
#include "features/recharge/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void NewServerRechargeRechargeItem::OnRenderer() {
  Show(NewServerRechargeProxy::Instance(), NewServerRechargeProxy::SendGetEveryday);
}

void NewServerRechargeGiftItem::OnRenderer() {
  Show(NewServerRechargeProxy::Instance(), NotificationConstant::SHOW_NEWSERVER_RECHARGE_BOX);
}

void NewServerRechargeView::Fields(Binder& b) {
  RechargeDaysView::Fields(b);
  b.Rows<NewServerRechargeGiftItem>(giftLoop, kGiftList);
  b.Rows<NewServerRechargeRechargeItem>(rechargeLoop, kTierList);
}

}  // namespace G
