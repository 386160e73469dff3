/*
 * Shows the targets of the cost league, each with two scores: the server's and the player's own.
 * ExcitingActivityProxy holds the targets and the scores apart, and a row brings them together by
 * the target's id. ShowView prepares the list if a page was adopted, then leaves the filling to
 * UpdateView.
 */
#include "features/events/exciting/CostLeagueMediator.h"

#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

void CostLeagueItem::Fields(Binder& b) {
  PayTargetRow::Fields(b);
  b.Part(txtServerScore, "NameText1");
  b.Part(txtOwnScore, "NameText2");
}

void CostLeagueItem::OnRenderer() {
  const auto& model = ExcitingActivityProxy::Instance();
  const auto target = GetData<ExcitingCostLeagueBaseVo>();
  // The scores are looked up by id, as the target itself holds only what is needed.
  const auto scores = ValueOr(model.costLeagueList, target.id);
  txtServerScore->SetText(Progress(scores.nowServerScore, target.needServerScore));
  txtOwnScore->SetText(Progress(scores.nowScore, target.needScore));
  Show(model.CostLeagueState(target), target.reward,
       [id = target.id] { ExcitingActivityProxy::ReqC2SActivityCostLeagueAward(id); });
}

void CostLeagueView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<CostLeagueItem>(LoopScrollRect, "Loop Vertical Scroll Rect/List");
  b.Part(TxtCountDown, "TxtCountDown");
}

CostLeagueMediator::CostLeagueMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_COST_LEAGUE_VIEW, &CostLeagueMediator::ShowView);
  On(NotificationConstant::UPDATE_COST_LEAGUE_VIEW, &CostLeagueMediator::UpdateView);
  On(NotificationConstant::HIDE_COST_LEAGUE_VIEW, &CostLeagueMediator::CloseView);
}

void CostLeagueMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) view->LoopScrollRect->InitRendererList();
  UpdateView();
}

void CostLeagueMediator::UpdateView() {
  // Comes before the checks, because this handler also runs while the page is closed and the red
  // point has to follow the scores even then.
  RedPointMgr::UpdatePoint(RedPointType::EXCITING_COST_LEAGUE);
  const auto& model = ExcitingActivityProxy::Instance();
  const auto activity = model.Activity(ExcitingActivityType::CostLeague);
  // Without a page there is nothing to write to, and without the activity there is no period to
  // show.
  if (!view || !activity) return;
  view->TxtCountDown->SetText(activity->Period());
  view->LoopScrollRect->SetDataProvider(model.costLeagueBaseList);
}

}  // namespace G
