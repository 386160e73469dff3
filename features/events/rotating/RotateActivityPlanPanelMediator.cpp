/*
 * Runs the panel of the rotating rankings, where eight tabs share two pages: one for today's
 * payments and one for all rankings by power. The index of the chosen tab is the only state, and
 * Kind() translates it into the activity's kind for the page, the requests and the clock. Opening
 * clears the index, offers the tabs that are open and refreshes; choosing a tab goes through
 * Select(), which swaps the page and restarts the clock.
 */
#include "features/events/rotating/RotateActivityPlanPanelMediator.h"

#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/events/RotateActivityProxy.h"
#include "features/events/rotating/RotatePowerRankView.h"
#include "features/events/rotating/RotateTodayPayRankMediator.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabToggles.h"
#include "ui/widgets/DayClock.h"

namespace G {

void RotateActivityPlanPanelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/btn_close");
  int tab = 0;
  // The place in this list is the tab's index, which the proxy turns into a kind, so the order has
  // to agree with GetRotateActivityTypeByIndex().
  for (const char* name : {"TodayPay", "GemPower", "ChongWuPower", "HunShiPower", "WuHunPower", "WuXuePower",
                           "ZhuangBeiPower", "ZuoQiPower"}) {
    // "TodayPay" at 0 gives "TabMenu/RotateTodayPayRankToggle".
    b.Part(listToggle.at(tab++), Format("TabMenu/Rotate{0}RankToggle", name));
  }
  b.Part(txtLeftTime, "LeftTimeText");
  b.Part(tabParent, "TabParent");
}

RotateActivityPlanPanelMediator::RotateActivityPlanPanelMediator() : WindowMediator(NAME) {
  using Me = RotateActivityPlanPanelMediator;
  On(NotificationConstant::SHOW_ROTATEACTIVITYPLAN_PANEL_VIEW, &Me::ShowView);
  On(NotificationConstant::HIDE_ROTATEACTIVITYPLAN_PANEL_VIEW, &Me::HideView);
  On(NotificationConstant::UPDATE_ROTATEACTIVITYPLAN_PANEL_VIEW, &Me::Refresh, When::Live);
}

bool RotateActivityPlanPanelMediator::IsOpen(int tab) {
  return RotateActivityProxy::Instance().IsRotateActivityOpen(RotateActivityProxy::GetRotateActivityTypeByIndex(tab));
}

// The main screen's button names no tab, and shows while any kind is open.
void RotateActivityPlanPanelMediator::ShowView(const std::optional<int>& tab) {
  // A given tab has to be open itself; without one, any open kind will do.
  const bool open = tab ? IsOpen(*tab) : RotateActivityProxy::Instance().IsRotateActivityOpen();
  if (!open) return Tip(21800788);
  view.Open({.path = RotateActivityPlanPanelView::kTemplate, .history = true, .animation = true},
            [this](RotateActivityPlanPanelView&, bool fresh) {
              // No real tab has -1, so the next choice counts as new in Select(), even if it is
              // the tab of the last visit. Hence the reset before the toggles are touched.
              _curSelectIndex = -1;
              if (fresh) InitView();
              ShowOpenTabs(view->listToggle, &IsOpen);
              Refresh();
            });
}

void RotateActivityPlanPanelMediator::InitView() {
  static const TabPage kPages[] = {
      {kTodayPay, RotateTodayPayRankView::kTemplate, NotificationConstant::SHOW_ROTATE_TODAY_PAY_RANK_VIEW},
      {kPowerRank, RotatePowerRankView::kTemplate, NotificationConstant::SHOW_ROTATE_POWER_RANK_VIEW},
  };
  // The power page learns from this argument which ranking to show. It is read from Kind() when
  // called, so the index must be up to date before a page is selected.
  pages_ = TabHost(view, view->tabParent, kPages,
                   [this](int page) { return page == kPowerRank ? Str(std::to_string(Kind())) : Str(); });
  view->seen = [this] { AskStanding(); };
  Click(view->btnClose, [this] { HideView(); });
  WhenTabChosen(view->listToggle, [this](int tab) { Select(tab); });
}

void RotateActivityPlanPanelMediator::Select(int tab) {
  // Stores the new index and compares the old one in a single step: a repeated choice ends here,
  // and everything below already sees the new Kind().
  if (std::exchange(_curSelectIndex, tab) == tab) return;
  const bool todayPay = Kind() == RotateKind::TodayPay;
  SendNotification(todayPay ? NotificationConstant::HIDE_ROTATE_TODAY_PAY_RANK_VIEW
                            : NotificationConstant::HIDE_ROTATE_POWER_RANK_VIEW);
  // Going from one power tab to another asks for the same page again, so the host's choice is
  // cleared first and the page starts with the new kind.
  pages_.Deselect();
  pages_.Select(todayPay ? kTodayPay : kPowerRank);
  ShowLeftTime();
}

// Whoever comes back from another window may have paid there, or grown stronger.
void RotateActivityPlanPanelMediator::AskStanding() const {
  // The request for payments needs no kind, while the one for power has to say which of the
  // rankings is meant.
  Kind() == RotateKind::TodayPay ? RotateActivityProxy::ReqC2SRotateTodayPayNowMsg()
                                 : RotateActivityProxy::ReqC2SRotatePowerRankNowMsg(Kind());
}

// Serves both the opening and each update that arrives while the panel is live, so the clock and
// the main red point follow the server's data.
void RotateActivityPlanPanelMediator::Refresh() {
  ShowLeftTime();
  RedPointMgr::UpdatePoint(RedPointType::ROTATE_ACTIVITY_PLAN);
}

void RotateActivityPlanPanelMediator::ShowLeftTime() {
  // One second is taken off, and the clock below never starts under zero: a rest of 1 gives 0, and
  // a rest of 0 gives -1, which is raised to 0.
  const auto left = static_cast<int>(RotateActivityProxy::Instance().PlusTime(Kind()) - 1);
  StartDayClock("RotateActivityPanelEndTimer", view->txtLeftTime, std::max(left, 0));
}

int RotateActivityPlanPanelMediator::Kind() const {
  return RotateActivityProxy::GetRotateActivityTypeByIndex(_curSelectIndex);
}

}  // namespace G
