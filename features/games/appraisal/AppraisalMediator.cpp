/*
 * Connects the appraisal page with AppraisalProxy: taps become requests, and notifications fill
 * the page. A draw takes two requests. OnAppraisalClick puts up the mask and sends the first;
 * SetDraw then starts the run round the ring, whose end calls onDrawShown and so sends the second;
 * OnGranted lets the mask follow IsDrawing again and shows the prizes of a multiple draw. A run
 * that was cut short is started again by ResumeDraw, as long as rewardReadyList is not empty.
 */
#include "features/games/appraisal/AppraisalMediator.h"

#include "boot/BootNotes.h"
#include "features/games/AppraisalProxy.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemVO.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"
#include "ui/input/GoesByTap.h"
#include "ui/widgets/OpenSources.h"
#include "util/TimerMgr.h"

namespace G {

AppraisalMediator::AppraisalMediator() : WindowMediator("AppraisalMediator") {
  namespace N = NotificationConstant;
  On(N::OPEN_APPRAISAL_VIEW, &AppraisalMediator::Open);
  On(N::SHOW_APPRAISAL_VIEW, &AppraisalMediator::ShowVIew, When::Live);
  On(N::HIDE_APPRAISAL_VIEW, &AppraisalMediator::HideView, When::Live);
  // SetDraw and OnItems go without When::Live, since both have work to do while no page is up;
  // ShowVIew, SetButtonState and OnGranted use view unchecked and rely on it.
  On(N::APPRAISAL_DRAW_READY, &AppraisalMediator::SetDraw);
  On(N::APPRAISAL_DRAW, &AppraisalMediator::OnGranted, When::Live);
  On(N::APPRAISAL_TAKE_REWARD, &AppraisalMediator::Unblock, When::Live);
  On(N::GET_ITEM_NAD, &AppraisalMediator::OnItems);
  On(N::RESOURCEPOINT_UPDATA, &AppraisalMediator::SetButtonState, When::Live);
  On(N::CLOSE_LOADING_SCENE_VIEW, &AppraisalMediator::ResumeDraw, When::Live);
  ReconnectProxy::Renew().Add(this, &AppraisalMediator::AskAnew);
}

// A draw's answer may have gone down with the line. One whose prizes are known goes on, and tells by itself.
void AppraisalMediator::AskAnew() {
  if (view && AppraisalProxy::Instance().rewardReadyList.empty()) Ask();
}

void AppraisalMediator::Ask() {
  const auto& open = AppraisalProxy::Instance().openAppraisalIds;
  if (!open.empty()) AppraisalProxy::SendGetOpenServerAppraisal(open.front());
}

void AppraisalMediator::Open(const Ref<SceneNode>& page) {
  const bool fresh = view.Adopt(page);
  if (!view) return;
  // Once per page: a page handed over again still has its handlers.
  if (fresh) BindEvent();
  HideParts(view->sweepPanel);
  ShowVIew();
  if (fresh) ResumeDraw();  // the page came up before anyone could hear it
  Ask();
}

// Comes with news, too, and the player may be reading what he has won, or wait for it.
void AppraisalMediator::ShowVIew() {
  constexpr int kDay = 24;
  // Follows IsDrawing, so that news in the middle of a draw does not lift it.
  ShowPart(view->mask, AppraisalProxy::Instance().IsDrawing());
  view->texContinueNum->SetText(Format("再抽{0}次", AppraisalView::kManyDraws));
  view->Init();
  const int hours = AppraisalVO::GetLeftTime();
  // 53 hours read as 2 days and 5 hours.
  view->texPlusTime->SetText(hours < kDay ? Localized(24300009, hours)
                                          : Localized(24300008, hours / kDay, hours % kDay));
  SetData();
}

void AppraisalMediator::HideView() {
  TimerMgr::Instance()->RemoveTimer(AppraisalView::kFreeTimer);
  view.Close();
}

void AppraisalMediator::BindEvent() {
  view->onRewardPressed = [](int reward) { AppraisalProxy::Instance().SendGetReward(reward); };
  // Called when the highlight has finished; only now is the draw asked to be granted.
  view->onDrawShown = [](int prizes) { AppraisalProxy::Instance().SendDoAppraisal(prizes); };
  Click(view->btnOneAppraisal, [this] { OnAppraisalClick(Draws::One); });
  // Same request as btnOneAppraisal: freeTime, not the button, decides whether the draw is free.
  Click(view->btnFreeAppraisal, [this] { OnAppraisalClick(Draws::One); });
  Click(view->btnAutoAppraisal, [this] { OnAppraisalClick(Draws::Many); });
  view->sweepPanel->GetOrAdd<GoesByTap>();  // for the back key only: a hasty tap on the draw would close it unseen
  Click(view->closeSweep, [this] { HideParts(view->sweepPanel); });
  Click(view->btnContinue, [this] {
    HideParts(view->sweepPanel);
    OnAppraisalClick(Draws::Many);
  });
}

// Whoever has left the page meanwhile gets what he has paid for at once.
void AppraisalMediator::SetDraw() {
  auto& model = AppraisalProxy::Instance();
  const auto page = engine::World::FindOne<AppraisalView>();  // a new one tells of itself before it is known here
  if (!page) return model.SendDoAppraisal(static_cast<int>(model.rewardReadyList.size()));
  // The page exists but has not been adopted yet; Open will catch up through ResumeDraw.
  if (!view) return;
  view->StartAnim();
  SetData();
}

void AppraisalMediator::ResumeDraw() {
  if (!AppraisalProxy::Instance().rewardReadyList.empty()) SetDraw();
}

void AppraisalMediator::SetData() {
  const auto appraisal = AppraisalProxy::Instance().GetAppraisalVO();
  if (!appraisal) return;
  view->SetData(*appraisal);
  SetButtonState();
}

void AppraisalMediator::SetButtonState() {
  const auto& model = AppraisalProxy::Instance();
  const auto appraisal = model.GetAppraisalVO();
  if (!appraisal) return;
  ShowPart(view->btnOneAppraisal, model.freeTime > 0);
  ShowPart(view->btnFreeAppraisal, model.freeTime == 0);
  view->SetOwn2(appraisal->GetOwn2Num());
  view->SetDrawLabels(*appraisal);
}

void AppraisalMediator::OnAppraisalClick(Draws draws) {
  auto& model = AppraisalProxy::Instance();
  const auto appraisal = model.GetAppraisalVO();
  if (!appraisal) return;
  const bool one = draws == Draws::One;
  const bool free = one && model.freeTime == 0;
  // Ten draws cost nine tokens, so with 4 in hand the quick purchase is opened for the missing 5.
  if (!free && !appraisal->IsEnoughByOwn1(one ? 1 : AppraisalView::kManyDrawsCost))
    return OpenQuickBuy(model.GetNowItemId(), one ? 1 : AppraisalView::kManyDrawsCost - appraisal->GetOwn1Num());
  // OnGranted notes when the free button makes way for the paid one, so that a second tap aimed at
  // the free draw does not spend a token.
  if (!free && gaveWay_.Refuses()) return;
  // Up before the request leaves, so that a second tap does not start another draw.
  ShowPart(view->mask, true);
  model.SendDoAppraisalReady(one ? 1 : AppraisalView::kManyDraws);
}

void AppraisalMediator::OnGranted() {
  // Has to come before Unblock, which swaps the buttons: until then the free one still shows,
  // though freeTime is already running.
  if (view->btnFreeAppraisal->Node().Active() && AppraisalProxy::Instance().freeTime > 0) gaveWay_.Note();
  Unblock();
  if (AppraisalProxy::Instance().rewardReadyList.size() > 1) view->ShowSweepPanel();
}

void AppraisalMediator::Unblock() {
  ShowPart(view->mask, AppraisalProxy::Instance().IsDrawing());
  SetData();
}

void AppraisalMediator::OnItems(const ItemList& gained) {
  const auto appraisal = AppraisalProxy::Instance().GetAppraisalVO();
  if (!appraisal) return;
  for (const auto& item : gained) {
    if (item->itemId == appraisal->Token().itemId) RedPointMgr::UpdatePoint(RedPointType::APPRAISAL);
  }
  // The red point above is kept up without a page; the rest needs one.
  if (!view) return;
  view->SetOrder(*appraisal);
  view->SetOwn2(appraisal->GetOwn2Num());
  view->SetDrawLabels(*appraisal);
}

}  // namespace G
