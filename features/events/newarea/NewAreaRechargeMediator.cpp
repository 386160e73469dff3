/*
 * Drives a page of recharge rewards for the one activity kind given at construction. Enter keeps
 * the activity's config row; Update joins its reward rows with the player's counters and fills one
 * list row for each.
 */
#include "features/events/newarea/NewAreaRechargeMediator.h"

#include "config/records/StartSLabelPo.h"
#include "features/events/OwnNotes.h"
#include "features/recharge/OpenRecharge.h"
#include "ui/Widgets.h"

namespace G {

NewAreaRechargeMediator::NewAreaRechargeMediator(std::string_view name, int kind) : WindowMediator(name), kind_(kind) {
  On(NotificationConstant::SHOW_NEWAREAACTIVITYPAGE, &NewAreaRechargeMediator::Enter);
  On(NotificationConstant::ONUPDATE_NEWAREAACTIVITY, &NewAreaRechargeMediator::Update, When::Live);
}

void NewAreaRechargeMediator::Enter(const Ptr<PageEnterData>& data) {
  // The controllers of all kinds hear this notification. For another kind an empty reference is
  // passed on, which leaves this one without a page and ends the call below.
  view.Adopt(data->Po->activityId == kind_ ? data->Page : Ref<BaseUIView>());
  if (!view) return;
  StartLPo = data->Po;
  view->Desc->SetText(StartLPo->getTittleDes());
  Click(view->RechargeBtn, OpenRecharge);
  Update();
}

void NewAreaRechargeMediator::Update() {
  // Also stored on the page, whose Frame reads the remaining time from it.
  const auto vo = view->vo = NewAreaProxy::Instance()->GetActivityByActivityId(kind_);
  view->AccumulativeMoney->SetText(std::to_string(vo->Param0));
  const auto rows = NewAreaProxy::analysisData(StartLPo);
  const auto counters = NewAreaProxy::analysisVO(vo, rows);
  const auto prototype = RefTo(&view->ItemTemplate->Node());
  FillRows(view->ItemParent, prototype, static_cast<int>(rows.size()), [&](SceneNode& node, int i) {
    // Counters are found by the reward row's par1, not by its position.
    const ItemDataPo& row = rows.at(i);
    node.Get<RechargeRewardItem>()->UpdateRechargeRewardItem(row, counters.at(row.par1), StartLPo, *vo);
  });
}

}  // namespace G
