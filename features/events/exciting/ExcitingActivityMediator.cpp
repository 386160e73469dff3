/*
 * Opens the window of the exciting activities and switches between its tabs. One table ties a tab
 * to its toggle, its template and the notes that show and hide its page; the pages themselves
 * belong to other mediators, which are reached only through those notes. The proxy's activities
 * decide which tabs are open, both on opening and on each update. When no activity is left, the
 * window closes.
 */
#include "features/events/exciting/ExcitingActivityMediator.h"

#include "features/events/EventNotes.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "features/events/exciting/CostLeagueMediator.h"
#include "features/events/exciting/ExcitingServerRechargeMediator.h"
#include "features/events/exciting/ExcitingStepsMediator.h"
#include "features/events/exciting/ExcitingThemeGiftMediator.h"
#include "features/events/exciting/HuntTreasureView.h"
#include "features/events/exciting/SevenLoginMediator.h"
#include "features/events/exciting/SpecialTimeMediator.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/gifts/OptionalGiftMediator.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabToggles.h"

namespace G {

namespace {

// In the order of the kinds.
struct ExcitingPage {
  const char* toggle;
  std::string_view path;
  NoteName<Ref<SceneNode>> show;
  NoteName<> hide;
};

namespace N = NotificationConstant;

// The index in this table is the tab number used by the toggles, by Pages and by IsOpen, so a row
// can't be moved alone. It needs as many rows as the view has toggles, since Fields reads it by
// toggle without checking.
constexpr ExcitingPage kExcitingPages[] = {
    {"CumulativeRecharge", ExcitingRechargeView::kTemplate, N::SHOW_EXCITING_RECHARGE_VIEW,
     N::HIDE_EXCITING_RECHARGE_VIEW},
    {"CumulativeCost", ExcitingCostView::kTemplate, N::SHOW_EXCITING_COST_VIEW, N::HIDE_EXCITING_COST_VIEW},
    {"ThemeGift", ExcitingThemeGiftView::kTemplate, N::SHOW_EXCITING_THEMEGIFT_VIEW, N::HIDE_EXCITING_THEMEGIFT_VIEW},
    {"ServerRecharge", ExcitingServerRechargeView::kTemplate, N::SHOW_EXCITING_SERVER_RECHARGE_VIEW,
     N::HIDE_EXCITING_SERVER_RECHARGE_VIEW},
    {"OptionalGift", OptionalGiftView::kTemplate, N::SHOW_OPTIONAL_GIFT_VIEW, N::HIDE_OPTIONAL_GIFT_VIEW},
    {"SevenLogin", SevenLoginView::kTemplate, N::SHOW_SEVEN_LOGIN_VIEW, N::HIDE_SEVEN_LOGIN_VIEW},
    {"SpecialTime", SpecialTimeView::kTemplate, N::SHOW_SPECIAL_TIME_VIEW, N::HIDE_SPECIAL_TIME_VIEW},
    {"HuntTreasure", HuntTreasureView::kTemplate, N::SHOW_HUNT_TREASURE_VIEW, N::HIDE_HUNT_TREASURE_VIEW},
    {"CostLeague", CostLeagueView::kTemplate, N::SHOW_COST_LEAGUE_VIEW, N::HIDE_COST_LEAGUE_VIEW},
};

}  // namespace

void ExcitingActivityView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BG/BtnClose");
  for (std::size_t tab = 0; tab < toggles.size(); ++tab) {
    b.Part(toggles.at(tab), Format("Scroll View/Viewport/TabMenu/{0}", kExcitingPages[tab].toggle));
  }
  b.Part(tabParent, "TabParent");
}

std::span<const TabPage> ExcitingActivityMediator::Pages() {
  // Built once and kept static, because the span that is returned only points into it.
  static const auto kPages = [] {
    std::vector<TabPage> pages;
    for (const ExcitingPage& page : kExcitingPages) {
      // The size before the push is the index of the new page, so the tabs count 0, 1, 2 and so on
      // in table order.
      pages.push_back({.tab = static_cast<int>(pages.size()),
                       .path = page.path,
                       .shown = page.show,
                       .layer = CanvasLayerOption::Game,
                       .activeFirst = true});
    }
    return pages;
  }();
  return kPages;
}

ExcitingActivityMediator::ExcitingActivityMediator() : WindowMediator("ExcitingActivityMediator") {
  On(NotificationConstant::SHOW_EXCITING_ACTIVITY_VIEW, &ExcitingActivityMediator::ShowView);
  On(NotificationConstant::UPDATE_EXCITING_ACTIVITY_VIEW, &ExcitingActivityMediator::FollowActivities, When::Live);
}

void ExcitingActivityMediator::ShowView() {
  view.Open({.path = ExcitingActivityView::kTemplate, .history = true, .animation = true},
            [this](ExcitingActivityView&, bool fresh) {
              // Handlers and tab host are set up only for a newly made view, while the open tabs
              // are worked out every time, as activities may have come or gone since.
              if (fresh) InitView();
              ShowOpenTabs(view->toggles, &IsOpen);
            });
}

void ExcitingActivityMediator::InitView() {
  // The host has to exist before the toggles are wired, since choosing a tab calls Select on it.
  pages_ = TabHost(view, view->tabParent, Pages());
  Click(view->btnClose, [this] { HideView(); });
  WhenTabChosen(view->toggles, [this](int tab) { pages_.Select(tab); });
}

bool ExcitingActivityMediator::IsOpen(int tab) {
  // Tabs count from 0 but kinds from 1: tab 0 asks for kind 1, and tab 8 for kind 9.
  return ExcitingActivityProxy::Instance().dicActivity.contains(static_cast<ExcitingActivityType>(tab + 1));
}

void ExcitingActivityMediator::FollowActivities() {
  if (ExcitingActivityProxy::Instance().dicActivity.empty()) return HideView();
  ShowOpenTabs(view->toggles, &IsOpen);
}

void ExcitingActivityMediator::HideView() {
  // Each page is told to hide, whether it was shown or not, so the handlers of these notes must
  // bear being called without a page. It happens before closing, while the window's nodes are
  // still there.
  for (const ExcitingPage& page : kExcitingPages) SendNotification(page.hide);
  view.Close();
}

}  // namespace G
