#include "features/recharge/newserver/NewServerRechargeMediator.h"

#include "config/helpers/GameApp.h"
#include "config/records/NewServerRechargePo.h"
#include "features/items/widgets/RewardCells.h"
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
  CloseBox();
  Click(view->btnCloseBox, [this] { CloseBox(); });
  view->giftLoop->InitRendererList();
  view->rechargeLoop->InitRendererList();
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
  FillCells(view->dayHeads, static_cast<int>(model.dayList.size()), [&](Text& head, int i) {
    head.SetText(Format(KLocalization::GetLocalString("累充{0}天"), model.dayList.at(i)));
  });
}

// Tiers that wait come first, claimed ones last.
void NewServerRechargeMediator::ShowLists() {
  const auto& model = NewServerRechargeProxy::Instance();
  auto tiers = model.rechargeList;
  std::ranges::stable_sort(tiers, {}, [&](const auto& tier) {
    const Claim state = model.EveryDayIsReceive(*tier);
    return std::tuple(state != Claim::Ready, state == Claim::Taken, tier->needTarget);
  });
  view->rechargeLoop->SetDataProvider(std::move(tiers));
  NewServerRechargeProxy::Rewards firstBoxes;
  for (const auto& [tier, boxes] : model.giftList) firstBoxes.push_back(boxes.front());
  view->giftLoop->SetDataProvider(std::move(firstBoxes));
}

void NewServerRechargeMediator::ShowBox(const Ref<NewServerRechargeGiftIcon>& box) {
  using Page = NewServerRechargeView;
  const auto po = box->po;
  const Claim state = NewServerRechargeProxy::Instance().GetTargetMsgByNeedTarget(po->needDay, po->needTarget).state;
  view->boxPanel->SetActive(true);
  ShowRewards(view->itemList, ReadEntries<Reward>(po->itemId));
  EnableButton(view->btnReceive, state == Claim::Ready);
  ClickEnabled(view->btnReceive, [po, this] {
    NewServerRechargeProxy::SendGetTarget(po->needDay, po->needTarget);
    CloseBox();
  });
  view->texReceive->SetText(state == Claim::NotYet
                                ? Format(Page::kDimmed, Localized(Page::kNotYetText))
                                : Localized(state == Claim::Ready ? Page::kClaimText : Page::kClaimedText));
}

void NewServerRechargeMediator::CloseBox() { view->boxPanel->SetActive(false); }

}  // namespace G
