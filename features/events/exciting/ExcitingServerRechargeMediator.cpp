#include "features/events/exciting/ExcitingServerRechargeMediator.h"

#include "features/events/ExcitingActivityProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void ExcitingServerRechargeRechargeItem::OnRenderer() {
  const auto& model = ExcitingActivityProxy::Instance();
  const auto tier = GetData<ExcitingServerRechargeVo>();
  Show(model.EveryDayIsReceive(tier), model.money, tier.needTarget, tier.itemId,
       [amount = tier.needTarget] { ExcitingActivityProxy::ReqC2SActivityGetEveryday(amount); });
}

void ExcitingServerRechargeGiftIcon::UpdateItem(const ExcitingServerRechargeVo& box) {
  po = box;
  const auto [days, state] = ExcitingActivityProxy::Instance().GetTargetMsgByNeedTarget(po.needDay, po.needTarget);
  Show(state, days, po.needDay, po.icon);
  Click(btnClick,
        [this] { NoteSender::SendNotification(NotificationConstant::SHOW_EXCITING_SERVER_RECHARGE_BOX, RefTo(this)); });
}

void ExcitingServerRechargeGiftItem::Fields(Binder& b) {
  RechargeBoxRow::Fields(b);
  b.EachChild(rewardIcons, "Group", 3);
}

void ExcitingServerRechargeGiftItem::OnRenderer() {
  const int needTarget = GetData<ExcitingServerRechargeVo>().needTarget;
  const auto boxes = ExcitingActivityProxy::Instance().GetRechargePosByNeedTarget(needTarget);
  ShowAmount(needTarget);
  FillCells(rewardIcons, static_cast<int>(boxes.size()), [&](auto& icon, int i) { icon.UpdateItem(boxes.at(i)); });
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

void ExcitingServerRechargeMediator::ShowView(const Any& page) {
  view.Adopt(page);
  view->Prepare();
  SetInfo();
}

void ExcitingServerRechargeMediator::HideView() {
  view.Close(/*destroy=*/false);
  view.Adopt({});
}

void ExcitingServerRechargeMediator::SetInfo() {
  const auto& model = ExcitingActivityProxy::Instance();
  const auto activity = model.Activity(ExcitingActivityType::ServerRecharge);
  if (!activity) return;
  view->texDay->SetText(Format("活动时间：<color=#24ff00>{0}</color>", activity->Period()));
  view->ShowDayHeads(model.dayList);
  ShowTiers();
  ExcitingActivityProxy::ServerRecharges firstBoxes;
  for (const auto& [amount, boxes] : model.giftList) firstBoxes.push_back(boxes.front());
  view->giftLoop->SetDataProvider(std::move(firstBoxes));
}

void ExcitingServerRechargeMediator::ShowTiers() {
  const auto& model = ExcitingActivityProxy::Instance();
  auto tiers = model.rechargeList;
  std::ranges::stable_sort(tiers, {}, [&](const auto& tier) {
    return RechargeTierRow::Rank(model.EveryDayIsReceive(tier), tier.needTarget);
  });
  view->rechargeLoop->SetDataProvider(std::move(tiers));
}

void ExcitingServerRechargeMediator::Refresh() {
  ShowTiers();
  if (view->giftLoop->GetDataProvider<ExcitingServerRechargeVo>()) view->giftLoop->RefreshDataProvider();
}

void ExcitingServerRechargeMediator::ShowBox(const Ref<ExcitingServerRechargeGiftIcon>& icon) {
  const int day = icon->po.needDay, amount = icon->po.needTarget;
  view->ShowBox(ExcitingActivityProxy::Instance().GetTargetMsgByNeedTarget(day, amount).state, icon->po.itemId,
                [=] { ExcitingActivityProxy::ReqC2SActivityGetTarget(day, amount); });
}

}  // namespace G
