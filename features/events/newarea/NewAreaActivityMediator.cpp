/*
 * Opens the event panel, fills its menu with the activities on offer and shows one page at a time.
 * A choice runs from SetSelectPage, which marks the tab, to OpenPage, which records the activity
 * in shown_ and has the TabHost select the page. The notification in the page's table entry then
 * reaches the controller that fills it. For the panel's own pages its payload is built from
 * shown_, so shown_ has to be set before the page is selected.
 */
#include "features/events/newarea/NewAreaActivityMediator.h"

#include "config/records/StartSLabelPo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/rewards/BossFirstKillMediator.h"
#include "features/bosses/rewards/BossRewardMediator.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/events/newarea/ActivityConsumeMediator.h"
#include "features/events/newarea/ActivityFunctionalMediator.h"
#include "features/events/newarea/ActivityFundMediator.h"
#include "features/events/newarea/FundTrackMediator.h"
#include "features/events/newarea/NewAreaDrawMediator.h"
#include "features/events/newarea/NewAreaRechargePage.h"
#include "features/events/newarea/StartSLTabData.h"
#include "features/events/newarea/TotalRechargeGoldMediator.h"
#include "features/games/GameNotes.h"
#include "features/games/appraisal/AppraisalView.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/newserver/NewServerRechargeView.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/offers/OpenServerGiftMediator.h"
#include "features/welfare/offers/OpenServerOnlyBuyMediator.h"
#include "features/welfare/sprint/SprintRaceView.h"
#include "framework/FindMediator.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

// Ties an activity id to its page template and to the notification that announces the page. An
// activity without an entry gets a tip from OpenPage instead of a page. The table is static, so
// the returned span stays valid after the call.
std::span<const TabPage> NewAreaActivityMediator::Pages() {
  namespace N = NotificationConstant;
  using Kind = NewAreaActivityIds;
  const auto page = [](int kind, std::string_view path, const PageNote& shown) {
    return TabPage{.tab = kind, .path = path, .shown = shown, .activeFirst = true};
  };
  // These pages share one notification, so the payload has to tell the listeners which activity
  // and page are meant.
  const auto own = [&](int kind, std::string_view path) {
    return page(kind, path, {N::SHOW_NEWAREAACTIVITYPAGE, [](const auto& node) { return EnterDataOf(node); }});
  };
  static const TabPage kPages[] = {
      own(Kind::AccumulativeRecharge, AccumulativeRechargePage::kTemplate),
      own(Kind::DailyCumulativeRecharge, DailyCumulativeRechargePage::kTemplate),
      own(Kind::SingleOrderRecharge, SingleOrderRechargePage::kTemplate),
      own(Kind::DailyRecharge, DailyRechargePage::kTemplate),
      own(Kind::TotalRechargeGold, TotalRechargeGoldView::kTemplate),
      own(Kind::ConsumeFund, ActivityConsumePage::kTemplate),
      own(Kind::FunctionalReward, ActivityFunctionalPage::kTemplate),
      own(Kind::LuckDraw, NewAreaDrawPage::kTemplate),
      own(Kind::InvestLevel, ActivityFundPage::kTemplate),
      page(Kind::LoginReward, FundTrackPage::kLoginReward, N::SHOW_LOGIN_REWARD_VIEW),
      page(Kind::LevelFund, FundTrackPage::kLevelFund, N::SHOW_LEVEL_FUND_VIEW),
      page(Kind::NewServerRecharge, NewServerRechargeView::kTemplate, N::SHOW_NEWSERVER_RECHARGE_VIEW),
      page(Kind::JianBao, AppraisalView::kTemplate, N::OPEN_APPRAISAL_VIEW),
      page(Kind::BossReward, BossRewardView::kTemplate, N::SHOW_BOSSREWARD_VIEW),
      page(Kind::BossFirstKill, BossFirstKillView::kTemplate, N::SHOW_BOSS_FIRST_KILL_VIEW),
      page(Kind::LevelUpReward, SprintLevelView::kTemplate, N::SHOW_SPRINT_LEVEL_VIEW),
      page(Kind::PowerUpReward, SprintPowerView::kTemplate, N::SHOW_SPRINT_POWER_VIEW),
      page(Kind::OpenServerGift, OpenServerGiftView::kTemplate, N::SHOW_OPENSERVERGIFT_VIEW),
      page(Kind::OpenServerOnlyBuy, OpenServerOnlyBuyView::kTemplate, N::SHOW_OPENSERVERONLYBUY_VIEW),
  };
  return kPages;
}

// Static, as the table's payload callback captures nothing; hence the lookup of the mediator to
// reach shown_.
Ptr<PageEnterData> NewAreaActivityMediator::EnterDataOf(const Ref<SceneNode>& page) {
  return New<PageEnterData>(PageEnterData{FindMediator<NewAreaActivityMediator>()->shown_, page->Get<BaseUIView>()});
}

NewAreaActivityMediator::NewAreaActivityMediator() : WindowMediator(NAME) {
  On(NotificationConstant::OPEN_NEWAREAACTIVITY, &NewAreaActivityMediator::OpenPanel);
  On(NotificationConstant::CLOSE_NEWAREAACTIVITY, &NewAreaActivityMediator::ClosePanel);
}

void NewAreaActivityMediator::OpenPanel(int kind) {
  view.Open({.path = NewAreaActivityPanel::kTemplate, .history = true, .animation = true},
            [this, kind](NewAreaActivityPanel& panel, bool fresh) {
              if (fresh) {
                pages_ = TabHost(view, panel.m_GoPageContainer, Pages());
                // A fresh panel has a new page container and no page in it. With the old shown_
                // left in place, OpenPage would take the same activity for one already on show and
                // return.
                shown_ = {};
                Click(panel.m_BtnClose, [this] { ClosePanel(); });
              }
              // Runs at every opening, so a panel that is not fresh also gets the current offer
              // and the requested tab.
              InitPageMenuList(kind);
            });
}

void NewAreaActivityMediator::ClosePanel() {
  if (!view) return view.Close();
  // Comes before the panel is destroyed, while its selected page can still be told to hide.
  HideCurSelectedPanel();
  view->DestoryUI();
}

void NewAreaActivityMediator::InitPageMenuList(int kind) {
  view->m_Dl->InitRendererList(
      [this](DynamicInfinityItem& item) { SetSelectPage(item.GetData<Ptr<StartSLTabData>>()->Po->activityId); });
  const auto tabs = StartSLTabData::Offered();
  view->m_Dl->SetDataProvider(tabs);
  // Any kind below 1 means the first tab: with tabs 12 and 15 on offer, 0 becomes 12. If nothing
  // is on offer the kind goes through unchanged, matches no tab and opens nothing.
  SetSelectPage(kind < 1 && tabs.size() > 0 ? tabs.at(0)->Po->activityId : kind);
}

// Sets the flag on the tabs' data, not on the rows, and refreshes the list afterwards so that the
// rows repaint from it. A page is opened just for a tab found in the list, so an activity that is
// not on offer opens none.
void NewAreaActivityMediator::SetSelectPage(int activityId) {
  for (const auto& tab : view->m_Dl->GetDataProvider<Ptr<StartSLTabData>>()) {
    tab->IsSelect = tab->Po->activityId == activityId;
    if (tab->IsSelect) OpenPage(tab->Po);
  }
  view->m_Dl->RefreshDataProvider();
}

void NewAreaActivityMediator::OpenPage(Row<StartSLabelPo> po) {
  // A second click on the current tab leaves its page as it is, with no new notification.
  if (shown_ && shown_->activityId == po->activityId) return;
  view->SetPagesEnable(false);
  // The two funds share their page.
  const int tab = po->activityId == NewAreaActivityIds::DailyFund ? NewAreaActivityIds::InvestLevel : po->activityId;
  if (std::ranges::count(Pages(), tab, &TabPage::tab) == 0) return PopTips::ShowPopTips("NULL");
  // The order matters: hiding the old page clears shown_, so the new row is stored after it, and
  // selecting the tab comes last because the payload reads shown_. For DailyFund the tab is
  // InvestLevel while shown_ still holds the DailyFund row, which is how the shared page can tell
  // the two apart.
  HideCurSelectedPanel();
  shown_ = po;
  pages_.Select(tab);
}

void NewAreaActivityMediator::HideCurSelectedPanel() {
  // Asked before Deselect, while the old tab is still the current one.
  if (pages_.Current() == NewAreaActivityIds::JianBao) SendNotification(NotificationConstant::HIDE_APPRAISAL_VIEW);
  pages_.Deselect();
  // Lets OpenPage show the same activity again later.
  shown_ = {};
}

}  // namespace G
