/*
 * Runs a window whose tabs each bring up a page through a notification. Opening it wires a fresh
 * view in InitView, then shows the tabs that are open and refreshes the countdown and red point. A
 * chosen tab goes to Select, which records it in current_, sends the page's hide note if it has
 * one, and swaps the page in the tab host. ShowLeftTime reads current_ too, so the tab must be
 * recorded before the countdown is drawn.
 */
#include "features/welfare/sprint/SprintPanelMediator.h"

#include "features/recharge/RechargeNotes.h"
#include "features/recharge/RechargeTodayProxy.h"
#include "features/welfare/EveryDayGiftProxy.h"
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/SprintProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/sprint/OpenServerRankView.h"
#include "features/welfare/sprint/SprintRaceView.h"
#include "features/welfare/themedays/EveryDayGiftMediator.h"
#include "features/welfare/themedays/EveryDayTaskFinishRewardMediator.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabToggles.h"
#include "ui/widgets/DayClock.h"

namespace G {

void SprintPanelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/btn_close");
  // The order of the names matters: a toggle's index here is cast to a Tab in InitView, so a name
  // must stand at its tab's value.
  int tab = 0;
  for (const char* name : {"Server", "Level", "Power", "RechargeToday", "EveryDayGift", "EveryDayTaskFinishReward"}) {
    b.Part(toggles.at(tab++), Format("TabMenu/{0}Toggle", name));
  }
  b.Part(txtTimeLabel, "TimeLabel");
  b.Part(txtLeftTime, "LeftTimeText");
  b.Part(tabParent, "TabParent");
}

std::span<const TabPage> SprintPanelMediator::Pages() {
  namespace N = NotificationConstant;
  const auto page = [](Tab tab, std::string_view path, const PageNote& shown, bool activeFirst = false) {
    return TabPage{.tab = static_cast<int>(tab), .path = path, .shown = shown, .activeFirst = activeFirst};
  };
  // The caller gets a span that merely points at this table, so the table is static to outlive the
  // call.
  static const TabPage kPages[] = {
      page(Tab::SprintServerView, OpenServerRankView::kTemplate, N::SHOW_SPRINT_SERVER_VIEW),
      page(Tab::SprintLevelView, SprintLevelView::kTemplate, N::SHOW_SPRINT_LEVEL_VIEW),
      page(Tab::SprintPowerView, SprintPowerView::kTemplate, N::SHOW_SPRINT_POWER_VIEW),
      page(Tab::RechargeTodayView, "Template/RechargeToday/RechargeTodayView", N::SHOW_RECHARGE_TODAY_VIEW),
      page(Tab::EveryDayGift, EveryDayGiftView::kTemplate, N::SHOW_EVERY_DAY_GIFT_VIEW, true),
      page(Tab::EveryDayTaskFinishReward, EveryDayTaskFinishRewardView::kTemplate,
           N::SHOW_EVERY_DAY_TASK_FINISH_REWARD_VIEW, true),
  };
  return kPages;
}

NoteName<> SprintPanelMediator::HideNameOf(Tab tab) {
  switch (tab) {
    case Tab::RechargeTodayView:
      return NotificationConstant::HIDE_RECHARGE_TODAY_VIEW;
    case Tab::EveryDayGift:
      return NotificationConstant::HIDE_EVERY_DAY_GIFT_VIEW;
    case Tab::EveryDayTaskFinishReward:
      return NotificationConstant::HIDE_EVERY_DAY_TASK_FINISH_REWARD_VIEW;
    // The races end up here, and Select sends nothing for an empty name.
    default:
      return {};
  }
}

SprintPanelMediator::SprintPanelMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_SPRINT_PANEL_VIEW, &SprintPanelMediator::ShowView);
  On(NotificationConstant::HIDE_SPRINT_PANEL_VIEW, &SprintPanelMediator::HideView);
  On(NotificationConstant::UPDATE_SPRINT_VIEW, &SprintPanelMediator::Refresh, When::Live);
  On(NotificationConstant::OPEN_SERVER_RANK_UPDATE, &SprintPanelMediator::ShowLeftTime, When::Live);
}

void SprintPanelMediator::ShowView() {
  view.Open({.path = SprintPanelView::kTemplate, .history = true, .animation = true},
            [this](SprintPanelView&, bool fresh) {
              // The wiring belongs to the view's parts, so a view that is opened again without
              // being fresh keeps what it has. InitView goes first, so that the tab listener is in
              // place when OpenSystem changes the toggles.
              if (fresh) InitView();
              OpenSystem();
              Refresh();
            });
}

void SprintPanelMediator::InitView() {
  // Forgets the tab of an earlier view. Otherwise choosing that same tab in the new one would stop
  // at the first check in Select and leave the page empty.
  current_.reset();
  pages_ = TabHost(view, view->tabParent, Pages());
  Click(view->btnClose, [this] { HideView(); });
  WhenTabChosen(view->toggles, [this](int tab) { Select(static_cast<Tab>(tab)); });
}

void SprintPanelMediator::OpenSystem() {
  // Each gate names its own tab, so this list needn't follow the order of the toggles, and
  // doesn't.
  const std::vector<TabGate> gates = {
      {Tab::EveryDayGift, EveryDayGiftProxy::Instance().IsOpen()},
      {Tab::EveryDayTaskFinishReward, EveryDayTaskFinishRewardProxy::Instance().IsOpen()},
      {Tab::SprintServerView, SprintProxy::Instance().IsSystemOpen(OpenSystemType::OPEN_SYSTEM_OPENSERVER_SPRINT)},
      {Tab::RechargeTodayView, RechargeTodayProxy::Instance().IsOpen()},
      {Tab::SprintLevelView, SprintProxy::Instance().IsSystemOpen(OpenSystemType::OPEN_SYSTEM_LEVEL_SPRINT)},
      {Tab::SprintPowerView, SprintProxy::Instance().IsSystemOpen(OpenSystemType::OPEN_SYSTEM_POWER_SPRINT)},
  };
  ShowOpenTabs(view->toggles, gates);
}

void SprintPanelMediator::Select(Tab tab) {
  // Records the new tab and compares the old one in a single step. A repeated choice ends here;
  // the first choice passes, as an empty current_ equals no tab.
  if (std::exchange(current_, tab) == tab) return;
  if (const auto hide = HideNameOf(tab); hide.name) SendNotification(hide);  // so that its controller binds it afresh
  ShowLeftTime();
  // Once the server race is out of time, its page isn't selected. The tab is already recorded by
  // then and the countdown updated.
  if (tab == Tab::SprintServerView && OpenServerRankProxy::Instance().IsOutOfTime()) return;
  pages_.Deselect();
  pages_.Select(static_cast<int>(tab));
}

void SprintPanelMediator::Refresh() {
  ShowLeftTime();
  RedPointMgr::UpdatePoint(RedPointType::SPRINT_OPEN_SERVER);
}

// What isn't a race has a countdown of its own.
void SprintPanelMediator::ShowLeftTime() {
  const auto& races = SprintProxy::Instance();
  // Empty means that the tab has no race countdown, which hides both texts. Zero seconds is still
  // a value and keeps them shown. Before a tab is chosen, current_ matches none of the races, so
  // the texts are hidden as well.
  std::optional<int> seconds;
  if (current_ == Tab::SprintServerView) seconds = OpenServerRankProxy::Instance().ServerEndTimer();
  if (current_ == Tab::SprintLevelView) seconds = races.GetTimer(SprintProxy::SPRINT_LEVEL_TYPE);
  if (current_ == Tab::SprintPowerView) seconds = races.GetTimer(SprintProxy::SPRINT_POWER_TYPE);
  ShowPart(view->txtTimeLabel, seconds.has_value());
  ShowPart(view->txtLeftTime, seconds.has_value());
  if (seconds) StartDayClock("SprintPanelEndTimer", view->txtLeftTime, *seconds);
}

}  // namespace G
