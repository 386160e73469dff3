/*
 * Opens the merged-server panel and switches between its six pages. A fresh view gets its tab host
 * and click handlers once, and each opening works out anew which tabs to show from the activities
 * in MergeServerProxy. When a tab is chosen, the TabHost selects the page, whose entry in Pages
 * names the template and the note tied to showing it. The toggles, the tab enum and the activity
 * array must agree on the tab numbers.
 */
#include "features/events/mergeserver/MergeServerPanelMediator.h"

#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/events/mergeserver/MergeServerActiveTaskMediator.h"
#include "features/events/mergeserver/MergeServerBuyMediator.h"
#include "features/events/mergeserver/MergeServerInvestmentMediator.h"
#include "features/events/mergeserver/MergeServerPowerMediator.h"
#include "features/events/mergeserver/MergeServerPowerRankMediator.h"
#include "features/events/mergeserver/MergeServerPowerUpMediator.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabToggles.h"

namespace G {

void MergeServerPanelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/btn_close");
  int tab = 0;
  // The position in this list becomes the toggle's index, so the order must match
  // MergeServerPanelIndex and kActivities in IsOpen. "Buy", for example, is third and lands in
  // toggles.at(2).
  for (const char* name : {"PowerRank", "Power", "Buy", "ActiveTask", "PowerUp", "Investment"}) {
    b.Part(toggles.at(tab++), Format("TabMenu/{0}Toggle", name));
  }
  b.Part(tabParent, "TabParent");
}

std::span<const TabPage> MergeServerPanelMediator::Pages() {
  namespace N = NotificationConstant;
  using Tab = GlobalPanelEnum::MergeServerPanelIndex;
  const auto page = [](Tab tab, std::string_view path, const PageNote& shown) {
    return TabPage{.tab = static_cast<int>(tab), .path = path, .shown = shown, .activeFirst = true};
  };
  // Static because the returned span only points at the array; a local array would be gone by the
  // time the caller reads it.
  static const TabPage kPages[] = {
      page(Tab::PowerRank, MergeServerPowerRankView::kTemplate, N::SHOW_MERGESERVER_POWER_RANK_VIEW),
      page(Tab::Power, MergeServerPowerView::kTemplate, N::SHOW_MERGESERVER_POWER_VIEW),
      page(Tab::Buy, MergeServerBuyView::kTemplate, N::SHOW_MERGESERVER_BUY_VIEW),
      page(Tab::ActiveTask, MergeServerActiveTaskView::kTemplate, N::SHOW_MERGESERVER_ACTIVE_TASK_VIEW),
      page(Tab::PowerUp, MergeServerPowerUpView::kTemplate, N::SHOW_MERGESERVER_POWER_UP_VIEW),
      page(Tab::Investment, MergeServerInvestmentView::kTemplate, N::SHOW_MERGESERVER_INVESTMENT_VIEW),
  };
  return kPages;
}

MergeServerPanelMediator::MergeServerPanelMediator() : WindowMediator("MERGESERVER_PANEL_MEDIATOR") {
  On(NotificationConstant::SHOW_MERGESERVER_PANEL_VIEW, &MergeServerPanelMediator::ShowView);
  On(NotificationConstant::HIDE_MERGESERVER_PANEL_VIEW, &MergeServerPanelMediator::HideView);
}

void MergeServerPanelMediator::ShowView() {
  view.Open({.path = MergeServerPanelView::kTemplate, .history = true, .animation = true},
            [this](MergeServerPanelView&, bool fresh) {
              // Handlers are bound for a fresh view only, while the open tabs are worked out each
              // time. InitView goes first, so the toggles already have their handler when
              // ShowOpenTabs runs.
              if (fresh) InitView();
              ShowOpenTabs(view->toggles, &IsOpen);
            });
}

void MergeServerPanelMediator::InitView() {
  // The host has to exist before a toggle can call Select on it.
  pages_ = TabHost(view, view->tabParent, Pages());
  Click(view->btnClose, [this] { HideView(); });
  WhenTabChosen(view->toggles, [this](int tab) { pages_.Select(tab); });
}

bool MergeServerPanelMediator::IsOpen(int tab) {
  using enum MergeServerActivityType;
  // The first three tabs share one activity and so open and close together: tab 2, the buy page,
  // looks up PowerRank. A new tab needs an entry here too, since at() throws for an index past the
  // end.
  static constexpr std::array kActivities{PowerRank, PowerRank, PowerRank, ActiveTask, PowerUp, Investment};  // by tab
  return MergeServerProxy::Instance().Activity(kActivities.at(tab)).isOpen;
}

}  // namespace G
