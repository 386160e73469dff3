/*
 * Runs two pages of steps, one for recharging and one for spending, told apart by the activity
 * kind. Show adopts the page, prepares the list and calls Refresh, which takes the period and the
 * steps for its kind from ExcitingActivityProxy. The rows then compare their step with the total
 * of the same kind, so a row and its mediator must name the same one.
 */
#include "features/events/exciting/ExcitingStepsMediator.h"

#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

void ExcitingStepRow::ShowStep(ExcitingActivityType kind, void (*claim)(int id)) const {
  const auto& model = ExcitingActivityProxy::Instance();
  const auto step = GetData<ExcitingStepVo>();
  ShowProgress(model.Total(kind), step.needScore);
  // Only the id goes into the handler, by copy, since the step is a local that ends with this
  // call.
  Show(model.StepState(kind, step), step.rewards, [claim, id = step.id] { claim(id); });
}

void ExcitingRechargeItemView::OnRenderer() {
  ShowStep(ExcitingActivityType::CumulativeRecharge, &ExcitingActivityProxy::ReqC2SActivityCumulativeRechargeAward);
}

void ExcitingCostItemView::OnRenderer() {
  ShowStep(ExcitingActivityType::CumulativeCost, &ExcitingActivityProxy::ReqC2SActivityCumulativeCostAward);
}

void ExcitingRechargeView::Fields(Binder& b) {
  PayStepsView::Fields(b);
  b.Rows<ExcitingRechargeItemView>(LoopScrollRect, kList);
}

void ExcitingCostView::Fields(Binder& b) {
  PayStepsView::Fields(b);
  b.Rows<ExcitingCostItemView>(LoopScrollRect, kList);
}

ExcitingStepsMediator::ExcitingStepsMediator(ExcitingActivityType kind, const Names& names)
    : WindowMediator(names.mediator), kind_(kind) {
  On(names.show, &ExcitingStepsMediator::Show);
  On(names.update, &ExcitingStepsMediator::Refresh, When::Live);
  // Bound without asking for a live view, because the activity window sends the hide note to pages
  // that were never shown too.
  On(names.hide, &ExcitingStepsMediator::Hide);
}

void ExcitingStepsMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  // The list is prepared before Refresh gives it data.
  view->LoopScrollRect->InitRendererList();
  Refresh();
}

void ExcitingStepsMediator::Refresh() {
  const auto& model = ExcitingActivityProxy::Instance();
  const auto activity = model.Activity(kind_);
  // With the activity gone, the time and the steps last shown are left standing.
  if (!activity) return;
  view->txtLeftTime->SetText(activity->Period());
  // The steps are read anew by kind each time, so the page follows whatever the proxy now holds.
  view->LoopScrollRect->SetDataProvider(ValueOr(model.totals, kind_).steps);
}

ExcitingRechargeMediator::ExcitingRechargeMediator()
    : ExcitingStepsMediator(ExcitingActivityType::CumulativeRecharge,
                            {.mediator = "ExcitingRechargeMediator",
                             .show = NotificationConstant::SHOW_EXCITING_RECHARGE_VIEW,
                             .update = NotificationConstant::UPDATE_EXCITING_RECHARGE_VIEW,
                             .hide = NotificationConstant::HIDE_EXCITING_RECHARGE_VIEW}) {}

ExcitingCostMediator::ExcitingCostMediator()
    : ExcitingStepsMediator(ExcitingActivityType::CumulativeCost,
                            {.mediator = "ExcitingCostMediator",
                             .show = NotificationConstant::SHOW_EXCITING_COST_VIEW,
                             .update = NotificationConstant::UPDATE_EXCITING_COST_VIEW,
                             .hide = NotificationConstant::HIDE_EXCITING_COST_VIEW}) {}

}  // namespace G
