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
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabToggles.h"

namespace G {

void ExcitingActivityView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BG/BtnClose");
  int tab = 0;
  for (const char* name : {"CumulativeRecharge", "CumulativeCost", "ThemeGift", "ServerRecharge", "OptionalGift",
                           "SevenLogin", "SpecialTime", "HuntTreasure", "CostLeague"}) {
    b.Part(toggles.at(tab++), Format("Scroll View/Viewport/TabMenu/{0}", name));
  }
  b.Part(tabParent, "TabParent");
}

std::span<const TabPage> ExcitingActivityMediator::Pages() {
  namespace N = NotificationConstant;
  using Tab = GlobalPanelEnum::ExcitingActivity;
  // Active first: greying passes over what is hidden.
  const auto page = [](Tab tab, std::string_view path, std::string_view showName) {
    return TabPage{.tab = static_cast<int>(tab),
                   .path = path,
                   .showName = showName,
                   .layer = CanvasLayerOption::Game,
                   .activeFirst = true};
  };
  static const TabPage kPages[] = {
      page(Tab::CumulativeRecharge, ExcitingRechargeView::kTemplate, N::SHOW_EXCITING_RECHARGE_VIEW),
      page(Tab::CumulativeCost, ExcitingCostView::kTemplate, N::SHOW_EXCITING_COST_VIEW),
      page(Tab::ThemeGift, ExcitingThemeGiftView::kTemplate, N::SHOW_EXCITING_THEMEGIFT_VIEW),
      page(Tab::ServerRecharge, ExcitingServerRechargeView::kTemplate, N::SHOW_EXCITING_SERVER_RECHARGE_VIEW),
      page(Tab::OptionalGift, OptionalGiftView::kTemplate, N::SHOW_OPTIONAL_GIFT_VIEW),
      page(Tab::SevenLogin, SevenLoginView::kTemplate, N::SHOW_SEVEN_LOGIN_VIEW),
      page(Tab::SpecialTime, SpecialTimeView::kTemplate, N::SHOW_SPECIAL_TIME_VIEW),
      page(Tab::HuntTreasure, HuntTreasureView::kTemplate, N::SHOW_HUNT_TREASURE_VIEW),
      page(Tab::CostLeague, CostLeagueView::kTemplate, N::SHOW_COST_LEAGUE_VIEW),
  };
  return kPages;
}

ExcitingActivityMediator::ExcitingActivityMediator() : WindowMediator("ExcitingActivityMediator") {
  On(NotificationConstant::SHOW_EXCITING_ACTIVITY_VIEW, &ExcitingActivityMediator::ShowView);
  On(NotificationConstant::UPDATE_EXCITING_ACTIVITY_VIEW, &ExcitingActivityMediator::ActivityClosed, When::Live);
}

void ExcitingActivityMediator::ShowView() {
  view.Open({.path = ExcitingActivityView::kTemplate, .history = true, .animation = true},
            [this](ExcitingActivityView&, bool fresh) {
              if (fresh) InitView();
              OpenSystem();
            });
}

void ExcitingActivityMediator::InitView() {
  pages_ = TabHost(view, view->tabParent, Pages());
  Click(view->btnClose, [this] { HideView(); });
  WhenTabChosen(view->toggles, [this](int tab) { pages_.Select(tab); });
}

void ExcitingActivityMediator::OpenSystem() {
  ShowOpenTabs(view->toggles, [](int tab) {
    return ExcitingActivityProxy::Instance().dicActivity.contains(static_cast<ExcitingActivityType>(tab + 1));
  });
}

void ExcitingActivityMediator::ActivityClosed() {
  ExcitingActivityProxy::Instance().dicActivity.empty() ? HideView() : OpenSystem();
}

void ExcitingActivityMediator::HideView() {
  namespace N = NotificationConstant;
  view.Close();
  for (const char* hideName :
       {N::HIDE_EXCITING_RECHARGE_VIEW, N::HIDE_EXCITING_COST_VIEW, N::HIDE_EXCITING_THEMEGIFT_VIEW,
        N::HIDE_EXCITING_SERVER_RECHARGE_VIEW, N::HIDE_OPTIONAL_GIFT_VIEW, N::HIDE_SEVEN_LOGIN_VIEW,
        N::HIDE_SPECIAL_TIME_VIEW, N::HIDE_HUNT_TREASURE_VIEW, N::HIDE_COST_LEAGUE_VIEW}) {
    SendNotification(hideName);
  }
}

}  // namespace G
