/*
 * Runs the window of the trail: it places the map at the current chapter, shows the total power
 * and the rewards for points, and has the stage panel shown on top. ShowView opens the window, and
 * each opening redraws the map and rewards before the panel is called for by notification. While
 * the window is open, other notifications redraw the part they concern. Chapter, points and
 * rewards come from ExperienceProxy, the power from TrailLooks.
 */
#include "features/welfare/trail/ExperienceMediator.h"

#include "engine/device/Screen.h"
#include "engine/widgets/ScrollView.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/trail/ExperienceMenuItem.h"
#include "features/welfare/trail/ExperienceRows.h"
#include "features/welfare/trail/ExperienceTaskView.h"
#include "features/welfare/trail/TrailLooks.h"
#include "ui/Widgets.h"
#include "ui/input/GoesByTap.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/Claim.h"
#include "util/DebugUtil.h"
#include "util/RateGate.h"

namespace G {

void ExperienceView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(scrollRect, "Scroll View");
  b.Part(content, "Scroll View/Viewport/Content");
  b.Part(menuItem, "MenuItem");
  b.Part(taskCanvas, "TaskCanvas");
  b.Part(stagePanel, "TaskCanvas/ExperienceTask");
  b.Part(txtPowerTotal, "PowerBg/PowerTotalText");
  b.Part(btnClose, "CloseButton");
  b.Part(btnRewards, "BtnRewards");
  b.Part(rewardsDot, "BtnRewards/RedPoint");
  b.Part(rewards, "Rewards");
  b.Part(txtPoints, "Rewards/Points");
  b.Part(btnTake, "Rewards/BtnTake");
  b.Rows<ExperienceAwardItem>(rewardList, "Rewards/List/Viewport/Content");
}

void ExperienceView::Created() {
  BaseUIView::Created();
  // Both start hidden. ShowView turns the task canvas on at each opening, while the rewards wait
  // for a click on their button.
  HideParts(taskCanvas, rewards);
}

void ExperienceView::Started() {
  BaseUIView::Started();
  taskCanvas->NeedRect().SetSizeDelta(engine::Screen::Size());
}

void ExperienceView::Frame() {
  constexpr int kFramesApart = 15;
  // The power is also redrawn on a frame count, about four times a second at 60 frames, so the
  // text follows a change that no notification announced.
  if (EveryNth(kFramesApart)) TrailLooks::ShowPower(txtPowerTotal);
}

ExperienceMediator::ExperienceMediator() : WindowMediator("EXPERIENCE_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_EXPERIENCE_VIEW, &ExperienceMediator::ShowView);
  On(N::CLOSE_EXPERIENCE_VIEW, &ExperienceMediator::CloseView, When::Live);
  On(N::SHOW_EXPERIENCE_OPEN_VIEW, &ExperienceMediator::UpdateView, When::Live);
  On(N::UPDATE_EXPERIENCE_VIEW, &ExperienceMediator::UpdateView, When::Live);
  On(N::UPDATE_MODULE_POWER, &ExperienceMediator::OnPower, When::Live);
  On(N::REFRESH_REDPOINT, &ExperienceMediator::ShowRewards, When::Live);  // comes whenever their states change
}

void ExperienceMediator::OnLiLianClick() {
  // A control of the template may call this at a time when there is no view, and the lines below
  // would use it unchecked.
  if (!view) return;
  view->taskCanvas->SetActive(false);
  UpdateView();
}

void ExperienceMediator::ScrollRectChange(Vector2 position) {
  DebugUtil::log(Format("T.x:{0}", position.x), DebugUtil::INFO);
}

void ExperienceMediator::ShowView() {
  view.Open({.path = ExperienceView::kTemplate, .history = true}, [this](ExperienceView& v, bool fresh) {
    // Handlers and the list's renderer are set up once for each new view. What follows the block
    // runs at every opening, so that a view that is reused shows current data.
    if (fresh) {
      Click(v.btnClose, [this] { CloseView(); });
      Click(v.btnRewards, [this] { view->rewards->SetActive(!view->rewards->Active()); });
      v.rewards->GetOrAdd<GoesByTap>();  // for the back key only: a tap beside the button would close it
      ClickEnabled(v.btnTake, &ExperienceProxy::C2SLilianExperienceAward);
      v.rewardList->InitRendererList();
    }
    UpdateView();
    ShowRewards();
    // The stage panel lies under this canvas, so the canvas is made active before the panel is
    // asked to show itself.
    v.taskCanvas->SetActive(true);
    SendNotification(NotificationConstant::SHOW_EXPERIENCE_TASK_VIEW,
                     New<ExperienceTaskShowVo>(ExperienceTaskShowVo{view, ExperienceProxy::Instance().contextId}));
  });
}

void ExperienceMediator::CloseView() {
  // The pop-ups are separate windows and would stay open if only this view were closed.
  SendNotification(NotificationConstant::CLOSE_EXPERIENCE_INFO_VIEW);
  SendNotification(NotificationConstant::CLOSE_EXPERIENCE_OPEN_VIEW);
  view.Close();
}

void ExperienceMediator::UpdateView() {
  constexpr float kChapterStep = -600.0f / 7;
  Vector3 position = view->content->Transform().LocalPosition();
  // Chapter 1 sits at 0 and each later one about 85.7 further left, so chapter 8 is at -600. Only
  // x changes; y and z keep the template's values.
  position.x = static_cast<float>(ExperienceProxy::Instance().contextId - 1) * kChapterStep;
  view->content->Transform().SetLocalPosition(position);
  // The text is first drawn with the power known now; OnPower draws it again when an update of a
  // power that matters here comes in.
  TrailLooks::RequestPower();
  TrailLooks::ShowPower(view->txtPowerTotal);
}

// The list is rebuilt from copies at each call, so its rows do not follow later changes in the
// proxy until this runs again.
void ExperienceMediator::ShowRewards() {
  const bool waits = ExperienceProxy::HasReward();
  std::vector<Ptr<ExperienceTaskRewardVo>> rows;
  for (const auto& reward : ExperienceProxy::AssignmentExperienceRewardList()) {
    rows.push_back(New<ExperienceTaskRewardVo>(reward));
  }
  view->rewardList->SetDataProvider(std::move(rows));
  Localize(view->txtPoints, 70002643, ExperienceProxy::GetExperiencePoint());
  // The button and the red dot take the same flag, so the dot is shown exactly when there is
  // something to take.
  EnableButton(view->btnTake, waits);
  ShowPart(view->rewardsDot, waits);
}

void ExperienceMediator::OnPower(int powerType) {
  // Notifications about powers that are not part of the trail leave the text alone.
  if (TrailLooks::ConcernsPower(powerType)) TrailLooks::ShowPower(view->txtPowerTotal);
}

}  // namespace G
