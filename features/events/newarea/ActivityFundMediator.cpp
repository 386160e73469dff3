#include "features/events/newarea/ActivityFundMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "config/records/StartSLabelPo.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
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
  const Claim state = NewAreaProxy::Instance()->getActivityFundState(*row);
  const int level = text::Int(row->par1);
  const bool reached = MyRole().level >= level;
  ShowReward(*row, kDescribedBy, {.scale = 1, .qualityEffect = false});
  OfferClaim(state == Claim::Ready && reached, NewAreaActivityIds::InvestLevel, row->par1);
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
  b.Part(desText, "Desc");
}

ActivityFundMediator::ActivityFundMediator() : WindowMediator("ActivityFundMediator") {
  On(NotificationConstant::SHOW_NEWAREAACTIVITYPAGE, &ActivityFundMediator::Enter);
  On(NotificationConstant::ONUPDATE_NEWAREAACTIVITIES, &ActivityFundMediator::Update);
  On(NotificationConstant::ROLE_ATTRIBUTE_UPDATE_LEVEL, &ActivityFundMediator::Update);
}

void ActivityFundMediator::Enter(const Ptr<PageEnterData>& data) {
  view.Adopt(data->Page);
  if (!view) return;
  po = data->Po;
  InitInfo();
  Click(view->buyBtn, [this] { buyBtnOnClick(); });
}

void ActivityFundMediator::Update() {
  RedPointMgr::UpdatePoint(RedPointType::NEW_SERVER_FUND);
  if (view) InitInfo();
}

void ActivityFundMediator::InitInfo() {
  NewAreaRewardRow::Fill(*view->List, po);
  view->desText->SetText(po->getTittleDes());
  ShowPart(view->buyBtn, !NewAreaProxy::Instance()->isBuyInvestFund());
}

void ActivityFundMediator::buyBtnOnClick() {
  const auto cost = text::Ints(po->par3, '|');
  const int currency = cost.at(0), price = cost.at(1);
  if (ResourcePointProxy::Instance()->getPoint(currency) >= price) return NewAreaProxy::investfundBuy(po->activityId);
  PopTips::ShowPopTips(Format("{0}{1}", Find<NewItemPo>(currency)->name(), Localized(21800765)));
  SendNotification(NotificationConstant::SHOW_INSUFFICIENT_JADE);
}

}  // namespace G
