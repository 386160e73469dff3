/*
 * Runs the pages of two cumulative events, recharging and spending, with one shared mediator. The
 * derived mediators supply only their notes, their red point and, through Model, the proxy to
 * read. Show adopts the page, prepares the list and calls Update, which gives the list its steps;
 * the rows then draw themselves through ShowStep with the proxy and claim request of their own
 * event.
 */
#include "features/events/cumulative/CumulativeMediator.h"

#include "config/Entries.h"
#include "config/helpers/GameApp.h"
#include "features/events/CumulativeProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/helpers/EachMinute.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void CumulativeItemView::ShowStep(const CumulativeProxy& model, void (*claim)(int id)) const {
  const auto step = GetData<CumulativeStep>();
  ShowProgress(model.state.total, step.needScore);
  // The id is copied into the handler because the step is a local that is gone by the time of the
  // click.
  Show(model.StateOf(step), ReadEntries<IdNumberVo>(step.reward), [claim, id = step.id] { claim(id); });
}

CumulativeMediator::CumulativeMediator(const Page& page) : WindowMediator(page.name), redPoint_(page.redPoint) {
  On(page.show, &CumulativeMediator::Show);
  On(page.update, &CumulativeMediator::Update, When::Live);
  // Unlike the update, closing is not bound to a live view; Hide merely adopts an empty page.
  On(page.close, &CumulativeMediator::Hide);
}

void CumulativeMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  view->LoopScrollRect->InitRendererList();
  Update();
  // Update has already written the time once; this keeps it right while the page stays open, as
  // the text counts down to the minute.
  EachMinute(MediatorName(), view, [this] { view->txtLeftTime->SetText(LeftTime()); });
  RedPointMgr::UpdatePoint(redPoint_);
}

void CumulativeMediator::Update() {
  view->txtLeftTime->SetText(LeftTime());
  view->LoopScrollRect->SetDataProvider(Model().Steps());
}

// Period 0 gives a fixed text in place of a time. The hours and minutes run to midnight, without
// the minute that has begun: at 21:40 they are 2 and 19. The days are left out unless above 0.
std::string CumulativeMediator::LeftTime() const {
  if (Model().state.period == 0) return Localized(21702361);
  const int days = Model().state.endDay - Model().state.period + 1;
  const DateTime now = GameApp::getDateTime();
  const auto count = [](int number, int unit) { return std::to_string(number) + Localized(unit); };
  return (days > 0 ? count(days, 21800053) : "") + count(23 - now.Hour(), 21800052) +
         count(59 - now.Minute(), 21800051);
}

void CumulativeRechargeItemView::OnRenderer() {
  ShowStep(CumulativeRechargeProxy::Instance(), &CumulativeRechargeProxy::ReqC2SCumulativeRechargeAward);
}

void CumulativeRechargeView::Fields(Binder& b) {
  PayStepsView::Fields(b);
  // The row type is chosen here, and with it the proxy and the claim request that the list uses.
  b.Rows<CumulativeRechargeItemView>(LoopScrollRect, kList);
}

CumulativeRechargeMediator::CumulativeRechargeMediator()
    : CumulativeMediator({.name = "CumulativeRechargeMediator",
                          .show = NotificationConstant::SHOW_CUMULATIVE_RECHARGE_VIEW,
                          .update = NotificationConstant::UPDATE_CUMULATIVE_RECHARGE_VIEW,
                          .close = NotificationConstant::CLOSE_CUMULATIVE_RECHARGE_VIEW,
                          .redPoint = RedPointType::CUMULATIVE_RECHARGE}) {}

const CumulativeProxy& CumulativeRechargeMediator::Model() const { return CumulativeRechargeProxy::Instance(); }

void CumulativeCostItemView::OnRenderer() {
  ShowStep(CumulativeCostProxy::Instance(), &CumulativeCostProxy::ReqC2SCumulativeCostAward);
}

void CumulativeCostView::Fields(Binder& b) {
  PayStepsView::Fields(b);
  b.Rows<CumulativeCostItemView>(LoopScrollRect, kList);
}

CumulativeCostMediator::CumulativeCostMediator()
    : CumulativeMediator({.name = "CumulativeCostMediator",
                          .show = NotificationConstant::SHOW_CUMULATIVE_COST_VIEW,
                          .update = NotificationConstant::UPDATE_CUMULATIVE_COST_VIEW,
                          .close = NotificationConstant::CLOSE_CUMULATIVE_COST_VIEW,
                          .redPoint = RedPointType::CUMULATIVE_COST}) {}

const CumulativeProxy& CumulativeCostMediator::Model() const { return CumulativeCostProxy::Instance(); }

}  // namespace G
