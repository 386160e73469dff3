#include "features/events/exciting/ExcitingActivityMediator.h"

#include "config/define/UIType.h"
#include "features/events/ExcitingActivityProxy.h"
#include "framework/NotificationConstant.h"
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
      page(Tab::CumulativeRecharge, UIType::PATH_EXCITING_RECHARGE_VIEW, N::SHOW_EXCITING_RECHARGE_VIEW),
      page(Tab::CumulativeCost, UIType::PATH_EXCITING_COST_VIEW, N::SHOW_EXCITING_COST_VIEW),
      page(Tab::ThemeGift, UIType::PATH_EXCITING_THEMEGIFT_VIEW, N::SHOW_EXCITING_THEMEGIFT_VIEW),
      page(Tab::ServerRecharge, UIType::PATH_EXCITING_SERVER_RECHARGE_VIEW, N::SHOW_EXCITING_SERVER_RECHARGE_VIEW),
      page(Tab::OptionalGift, UIType::PATH_EXCITING_OPTIONAL_GIFT_VIEW, N::SHOW_OPTIONAL_GIFT_VIEW),
      page(Tab::SevenLogin, UIType::PATH_EXCITING_SEVEN_LOGIN_VIEW, N::SHOW_SEVEN_LOGIN_VIEW),
      page(Tab::SpecialTime, UIType::PATH_EXCITING_SPECIAL_TIME_VIEW, N::SHOW_SPECIAL_TIME_VIEW),
      page(Tab::HuntTreasure, UIType::PATH_EXCITING_HUNT_TREASURE_VIEW, N::SHOW_HUNT_TREASURE_VIEW),
      page(Tab::CostLeague, UIType::PATH_EXCITING_COST_LEAGUE_VIEW, N::SHOW_COST_LEAGUE_VIEW),
  };
  return kPages;
}

ExcitingActivityMediator::ExcitingActivityMediator() : WindowMediator("ExcitingActivityMediator") {
  On(NotificationConstant::SHOW_EXCITING_ACTIVITY_VIEW, &ExcitingActivityMediator::ShowView);
  On(NotificationConstant::UPDATE_EXCITING_ACTIVITY_VIEW, &ExcitingActivityMediator::ActivityClosed, When::Live);
}

void ExcitingActivityMediator::ShowView() {
  view.Open({.path = UIType::PATH_EXCITING_ACTIVITY_VIEW, .history = true, .animation = true},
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
