/*
 * Fills a page that sits inside another panel with the recharge proxy's data. The show note adopts
 * the page node, prepares it and then fills the headings and both lists. The update note refills
 * only the lists, so the dates and day heads stay as they were at the last show. The box note
 * passes the pressed icon's record to the view.
 */
#include "features/recharge/newserver/NewServerRechargeMediator.h"

#include "config/helpers/GameDate.h"
#include "features/recharge/NewServerRechargeProxy.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

NewServerRechargeMediator::NewServerRechargeMediator() : WindowMediator("NewServerRechargeMediator") {
  On(NotificationConstant::SHOW_NEWSERVER_RECHARGE_VIEW, &NewServerRechargeMediator::ShowView);
  On(NotificationConstant::UPDATE_NEWSERVER_RECHARGE_INFO, &NewServerRechargeMediator::ShowLists, When::Live);
  On(NotificationConstant::SHOW_NEWSERVER_RECHARGE_BOX, &NewServerRechargeMediator::ShowBox, When::Live);
}

void NewServerRechargeMediator::ShowView(const Ref<SceneNode>& page) {
  view.Adopt(page);
  view->Prepare();
  ShowHeads();
  ShowLists();
}

void NewServerRechargeMediator::ShowHeads() {
  const auto& model = NewServerRechargeProxy::Instance();
  const auto dateOfDay = [&](int day) {
    // Counts whole days from the game's date, so day 1 lies nowDay - 1 days back. If nowDay is 3
    // and today is the 10th, day 1 is the 8th and day 7 is the 14th.
    const DateTime date = GameDate() + (day - model.nowDay) * DateTime::kDay;
    return Format(KLocalization::GetLocalString("{0}年{1}月{2}日"), date.Year(), date.Month(), date.Day());
  };
  view->texDay->SetText(Format(KLocalization::GetLocalString("活动时间：<color=#24ff00>{0}-{1}</color>"), dateOfDay(1),
                               dateOfDay(model.activityDay)));
  view->ShowDayHeads(model.dayList);
}

void NewServerRechargeMediator::ShowLists() {
  const auto& model = NewServerRechargeProxy::Instance();
  view->rechargeLoop->SetDataProvider(model.TiersInOrder());
  view->giftLoop->SetDataProvider(model.FirstBoxes());
}

void NewServerRechargeMediator::ShowBox(const Ref<RechargeBoxIcon>& box) {
  view->ShowBox(NewServerRechargeProxy::Instance(), box->po, NewServerRechargeProxy::SendGetTarget);
}

}  // namespace G
