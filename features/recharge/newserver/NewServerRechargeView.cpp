#include "features/recharge/newserver/NewServerRechargeView.h"

#include "config/records/NewServerRechargePo.h"
#include "features/recharge/NewServerRechargeProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void NewServerRechargeRechargeItem::OnRenderer() {
  const auto& model = NewServerRechargeProxy::Instance();
  const auto po = GetData<Row<NewServerRechargePo>>();
  Show(model.EveryDayIsReceive(*po), model.money, po->needTarget, po->itemId,
       [po] { NewServerRechargeProxy::SendGetEveryday(po->needTarget); });
}

void NewServerRechargeGiftIcon::UpdateItem(Row<NewServerRechargePo> row) {
  po = row;
  const auto [days, state] = NewServerRechargeProxy::Instance().GetTargetMsgByNeedTarget(po->needDay, po->needTarget);
  Show(state, days, po->needDay, std::string(po->icon.Text()));
  Click(btnClick,
        [this] { NoteSender::SendNotification(NotificationConstant::SHOW_NEWSERVER_RECHARGE_BOX, RefTo(this)); });
}

void NewServerRechargeGiftItem::Fields(Binder& b) {
  RechargeBoxRow::Fields(b);
  b.EachChild(rewardIcons, "Group", 3);
}

void NewServerRechargeGiftItem::OnRenderer() {
  const int needTarget = GetData<Row<NewServerRechargePo>>()->needTarget;
  const auto boxes = NewServerRechargeProxy::Instance().GetRechargePosByNeedTarget(needTarget);
  ShowAmount(needTarget);
  FillCells(rewardIcons, static_cast<int>(boxes.size()),
            [&](NewServerRechargeGiftIcon& box, int i) { box.UpdateItem(boxes.at(i)); });
}

void NewServerRechargeView::Fields(Binder& b) {
  RechargeDaysView::Fields(b);
  b.Rows<NewServerRechargeGiftItem>(giftLoop, kGiftList);
  b.Rows<NewServerRechargeRechargeItem>(rechargeLoop, kTierList);
}

}  // namespace G
