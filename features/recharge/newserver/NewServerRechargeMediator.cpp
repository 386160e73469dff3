#include "features/recharge/newserver/NewServerRechargeMediator.h"

#include "config/helpers/GameApp.h"
#include "config/records/NewServerRechargePo.h"
#include "features/recharge/NewServerRechargeProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

NewServerRechargeMediator::NewServerRechargeMediator() : WindowMediator("NewServerRechargeMediator") {
  On(NotificationConstant::SHOW_NEWSERVER_RECHARGE_VIEW, &NewServerRechargeMediator::ShowView);
  On(NotificationConstant::UPDATE_NEWSERVER_RECHARGE_INFO, &NewServerRechargeMediator::ShowLists, When::Live);
  On(NotificationConstant::SHOW_NEWSERVER_RECHARGE_BOX, &NewServerRechargeMediator::ShowBox, When::Live);
}

void NewServerRechargeMediator::ShowView(const Any& page) {
  view.Adopt(page);
  view->Prepare();
  ShowHeads();
  ShowLists();
}

void NewServerRechargeMediator::ShowHeads() {
  const auto& model = NewServerRechargeProxy::Instance();
  const auto dateOfDay = [&](int day) {
    const DateTime date = GameApp::getDateTime() + (day - model.nowDay) * DateTime::kDay;
    return Format(KLocalization::GetLocalString("{0}年{1}月{2}日"), date.Year(), date.Month(), date.Day());
  };
  view->texDay->SetText(Format(KLocalization::GetLocalString("活动时间：<color=#24ff00>{0}-{1}</color>"), dateOfDay(1),
                               dateOfDay(model.activityDay)));
  view->ShowDayHeads(model.dayList);
}

void NewServerRechargeMediator::ShowLists() {
  const auto& model = NewServerRechargeProxy::Instance();
  auto tiers = model.rechargeList;
  std::ranges::stable_sort(tiers, {}, [&](const auto& tier) {
    return RechargeTierRow::Rank(model.EveryDayIsReceive(*tier), tier->needTarget);
  });
  view->rechargeLoop->SetDataProvider(std::move(tiers));
  NewServerRechargeProxy::Rewards firstBoxes;
  for (const auto& [tier, boxes] : model.giftList) firstBoxes.push_back(boxes.front());
  view->giftLoop->SetDataProvider(std::move(firstBoxes));
}

void NewServerRechargeMediator::ShowBox(const Ref<NewServerRechargeGiftIcon>& box) {
  const auto po = box->po;
  const Claim state = NewServerRechargeProxy::Instance().GetTargetMsgByNeedTarget(po->needDay, po->needTarget).state;
  view->ShowBox(state, po->itemId, [po] { NewServerRechargeProxy::SendGetTarget(po->needDay, po->needTarget); });
}

}  // namespace G
