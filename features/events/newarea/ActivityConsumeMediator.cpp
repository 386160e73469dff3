/*
 * Lists the spending rewards of a new-area activity, with the total spent, the time left and a
 * button for recharging. The show note brings the page and its label row; Enter adopts the page,
 * keeps the row and lets InitInfo fill everything from it. Each list row then works out its own
 * claim state from NewAreaProxy as it renders.
 */
#include "features/events/newarea/ActivityConsumeMediator.h"

#include "config/records/StartSLabelPo.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OwnNotes.h"
#include "features/recharge/OpenRecharge.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void ActivityConsumeItem::Fields(Binder& b) {
  NewAreaRewardRow::Fields(b);
  b.Part(txtProgress, "Progress");
}

void ActivityConsumeItem::OnRenderer() {
  const auto area = NewAreaProxy::Instance();
  const auto row = GetData<Ptr<ItemDataPo>>();
  const Claim state = area->getActivityConsumeState(*row);
  ShowReward(*row, kActivity);
  OfferClaim(state == Claim::Ready, NewAreaActivityIds::ConsumeFund, row->par1);
  Localize(weiDaDao, 21801398);
  ShowPart(weiDaDao, state == Claim::Taken);
  ShowPart(txtProgress, state == Claim::NotYet);
  // Past this point the row is not yet earned, the one state in which the progress text is
  // visible.
  if (state != Claim::NotYet) return;
  txtProgress->SetText(NewAreaProgress(area->getTotalConsume(), row->par1));
}

void ActivityConsumePage::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<ActivityConsumeItem>(List, "List/Viewport/Content");
  b.Part(AccumulativeConsume, "AccumulativeConsume");
  b.Part(RechargeBtn, "RechargeBtn");
  b.Part(TimeTxt, "Time");
  b.Part(Desc, "Desc");
}

void ActivityConsumePage::Frame() {
  // The activity is unset until InitInfo has run, so the time waits for it.
  if (vo) TimeTxt->SetText(vo->GetActivityLastTime());
}

ActivityConsumeMediator::ActivityConsumeMediator() : WindowMediator("ActivityConsumeMediator") {
  On(NotificationConstant::SHOW_NEWAREAACTIVITYPAGE, &ActivityConsumeMediator::Enter);
  On(NotificationConstant::ONUPDATE_NEWAREAACTIVITIES, &ActivityConsumeMediator::InitInfo, When::Live);
}

void ActivityConsumeMediator::Enter(const Ptr<PageEnterData>& data) {
  view.Adopt(data->Page);
  // The functional and fund mediators listen to the same show note, so the view is tested before
  // the row is stored or anything is drawn.
  if (!view) return;
  po = data->Po;
  InitInfo();
  Click(view->RechargeBtn, OpenRecharge);
}

void ActivityConsumeMediator::InitInfo() {
  NewAreaRewardRow::Fill(*view->List, po);
  view->Desc->SetText(po->getTittleDes());
  view->vo = NewAreaProxy::Instance()->GetActivityByActivityId(po->activityId);
  view->AccumulativeConsume->SetText(std::to_string(view->vo->Param0));
}

}  // namespace G
