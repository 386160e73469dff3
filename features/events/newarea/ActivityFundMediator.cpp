/*
 * Sells an investment fund and lists its rewards by player level. The label row carries the
 * activity id, which also serves as the fund's kind, and the cost in par3. InitInfo puts the kind
 * on the page, from where each row reads it to look up its claim state. Changes in the activities
 * or the player's level refresh the red point and an open page, while a change in resource points
 * redraws just the cost.
 */
#include "features/events/newarea/ActivityFundMediator.h"

#include "config/Entries.h"
#include "config/records/StartSLabelPo.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OwnNotes.h"
#include "features/items/Costs.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void ActivityFundItem::Fields(Binder& b) {
  NewAreaRewardRow::Fields(b);
  b.Part(AlreadyGet, "AlreadyGet");
  b.Part(txtProgress, "Progress");
}

void ActivityFundItem::OnRenderer() {
  constexpr int kDescribedBy = 14;
  const auto row = GetData<Ptr<ItemDataPo>>();
  const int kind = Node().Above<ActivityFundPage>()->kind;
  const Claim state = NewAreaProxy::Instance()->getActivityFundState(*row, kind);
  const int level = text::Int(row->par1);
  const bool reached = MyRole().level >= level;
  ShowReward(*row, kDescribedBy, {.scale = 1, .qualityEffect = false});
  // Ready alone isn't enough, since the level is checked here as well. If a row asks for level 30
  // and the player is at 28, a ready reward shows the progress text instead of an offer to claim.
  OfferClaim(state == Claim::Ready && reached, kind, row->par1);
  txtProgress->SetText(Format("<color=#2B9F1B>{0}</color>/{1}", RoleInfoProxy::Instance()->levelStr(),
                              RoleInfoProxy::GetRankLevelStrByLv(level)));
  Localize(weiDaDao, 21801399);
  ShowPart(txtProgress, state == Claim::Ready && !reached);
  ShowPart(weiDaDao, state == Claim::NotYet);
  ShowPart(AlreadyGet, state == Claim::Taken);
}

void ActivityFundPage::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<ActivityFundItem>(List, "List/Viewport/Content");
  b.Part(buyBtn, "BuyBtn");
  b.Part(offer, "Offer");
  b.Part(currency, "Offer/Icon");
  b.Part(price, "Offer/Price");
  b.Part(desText, "Desc");
}

ActivityFundMediator::ActivityFundMediator() : WindowMediator("ActivityFundMediator") {
  On(NotificationConstant::SHOW_NEWAREAACTIVITYPAGE, &ActivityFundMediator::Enter);
  // This note and the level note are registered without When::Live because Update also has to
  // refresh the red point while the page is closed.
  On(NotificationConstant::ONUPDATE_NEWAREAACTIVITIES, &ActivityFundMediator::Update);
  On(NotificationConstant::ROLE_ATTRIBUTE_UPDATE_LEVEL, &ActivityFundMediator::Update);
  On(NotificationConstant::UPDATE_RESOURCE_POINT, &ActivityFundMediator::ShowCost, When::Live);
}

void ActivityFundMediator::Enter(const Ptr<PageEnterData>& data) {
  view.Adopt(data->Page);
  if (!view) return;
  po = data->Po;
  InitInfo();
  // The handler keeps its own copy of the row, so it doesn't depend on the mediator's field.
  Click(view->buyBtn, [po = po] { Buy(po); });
}

void ActivityFundMediator::Update() {
  RedPointMgr::UpdatePoint(RedPointType::NEW_SERVER_FUND);
  // With no view there is nothing to draw, and the label row may not have been set yet.
  if (view) InitInfo();
}

void ActivityFundMediator::InitInfo() {
  // Must come before the list is filled, because rows read the kind from the page when they
  // render.
  view->kind = po->activityId;
  NewAreaRewardRow::Fill(*view->List, po);
  view->desText->SetText(po->getTittleDes());
  const bool bought = NewAreaProxy::Instance()->isBuyInvestFund(po->activityId);
  ShowPart(view->buyBtn, !bought);
  ShowPart(view->offer, !bought);
  ShowCost();
}

void ActivityFundMediator::ShowCost() {
  const auto cost = ReadEntry<IdNumberVo>(po->par3);
  ItemIcon(view->currency, cost.id);
  ShowPrice(view->price, cost.id, cost.num);
}

void ActivityFundMediator::Buy(Row<StartSLabelPo> po) {
  const auto cost = ReadEntry<IdNumberVo>(po->par3);
  // The cost is checked at the click, and the purchase goes out by activity id. Otherwise a tip
  // names the item that is short and a note asks for the matching view.
  if (CUtils::IsHaveResourcePointCount(cost)) return NewAreaProxy::investfundBuy(po->activityId);
  PopTips::ShowPopTips(CUtils::GetItemName(cost.id) + Localized(21800765));
  SendNotification(NotificationConstant::SHOW_INSUFFICIENT_JADE);
}

}  // namespace G
