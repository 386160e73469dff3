/*
 * Runs the activity hall window: its side tabs, the page behind each tab and their red points. The
 * open notifications lead to CreatRootActivity, which builds the tabs on a fresh window, hides
 * those not on offer and selects one. The selection calls ShowTabView, which has the page host
 * show that page. HighActivityId carries the activity to point out from here to the live-point
 * page, which clears it when it opens.
 */
#include "features/activities/hall/YULActivityUIMediator.h"

#include "features/activities/ActivityNotes.h"
#include "features/activities/ActivityQueries.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/hall/ActiveDegreeMediator.h"
#include "features/activities/hall/NewActivityMediator.h"
#include "features/pvp/CampProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/battlefield/YULActivityBattleMediator.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/Welfare_AwardFindProxy.h"
#include "framework/Facade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabStrip.h"
#include "util/Text.h"

namespace G {

namespace N = NotificationConstant;

constexpr int kLivePointsTab = static_cast<int>(GlobalPanelEnum::ActivityPanelIndex::DegreeView);
constexpr int kAwardFindTab = static_cast<int>(GlobalPanelEnum::ActivityPanelIndex::AwardFindView);

// The page of the live points fills itself only while it is shown.
constexpr TabPage kActivityHallPages[] = {
    {.tab = 0, .path = ActiveDegreeView::kTemplate, .shown = N::ACTIVE_DEGREE_VIEW_OPEN, .activeFirst = true},
    {.tab = 1, .path = NewActivityView::kTemplate, .shown = N::NEW_ACTIVITY_VIEW_OPEN, .type = "1"},
    {.tab = 2, .path = BlankHallPage::kCamp, .shown = N::UI_YULACTIVITY_PANEL_CAMP_SKIP_OPEN},
    {.tab = 3, .path = YULActivityBattleView::kTemplate, .shown = N::UI_YULACTIVITY_PANEL_BATTLE_CREATE},
    {.tab = 4, .path = "UI/Welfare/Welfare_AwardFindPanel", .shown = N::WELFARE_AWARDGTDATA},
};

void YULActivityUIView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btn_close, "CommonTitle/btn_close");
  b.Part(title, "CommonTitle/img_paiziBg/txt_title");
  b.Part(tabMenu, "TabMenu");
  b.Part(tabParent, "TabParent");
}

YULActivityUIMediator::YULActivityUIMediator() : WindowMediator("YULActivityUIMediator") {
  On(N::UI_ACTIVITYHALLVIEW_OPEN, &YULActivityUIMediator::Open);
  On(N::UI_ACTIVITYHALLVIEW_OPEN_BY_ID_N, &YULActivityUIMediator::OpenAt);
  On(N::UI_ACTIVITYHALLVIEW_CLOSE, &YULActivityUIMediator::Close);
  // Each of these can change what a tab's red point depends on, and the handler simply updates the
  // points of all five tabs.
  On({N::UI_YULACTIVITY_PANEL_BATTLE_BOX_INFO, N::LIVE_POINT_BOX_UPDATE, N::CAMP_RED_POINT_INFO_UPDATE,
      N::UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM, N::UI_YULACTIVITY_PANEL_BATTLE_TASK_REDPOING_INFO,
      N::UI_YULACTIVITY_PANEL_BOSSVIEW_REDPOINT},
     &YULActivityUIMediator::UpdateRedPoints, When::Live);
}

std::span<const YULActivityUIMediator::Tab> YULActivityUIMediator::Tabs() {
  // The position in this table is the tab number, and it has to match the tab numbers in
  // kActivityHallPages. A new tab needs a row at the same place in both.
  static constexpr Tab kTabs[] = {
      {20800011, OpenSystemType::OPEN_SYSTEM_ACTIVITY_MAIN, RedPointType::ACTIVITY_NORMAL},
      {20800012, OpenSystemType::OPEN_SYSTEM_LIMITED, RedPointType::ACTIVITY_LIMITTIME},
      {20800013, OpenSystemType::OPEN_SYSTEM_ACTIVITY_FACTION, RedPointType::ACTIVITY_CAMP},
      {20800014, OpenSystemType::OPEN_SYSTEM_ACTIVITY_BATTLE_FIELD, RedPointType::ACTIVITY_BATTLEVIEW},
      {19911189, OpenSystemType::OPEN_SYSTEM_AWARDFIND, RedPointType::ACTIVITY_AWARDFIND},
  };
  return kTabs;
}

bool YULActivityUIMediator::IsOffered(int tab) {
  if (!SystemOpenProxy::isSystemOpen(Tabs()[tab].feature)) return false;
  if (tab != kAwardFindTab) return true;
  // This tab also needs something to find: without its proxy, or with an empty list, it stays
  // hidden even if its feature is open.
  const auto missed = Facade::Proxy<Welfare_AwardFindProxy>();
  return missed && !missed->list.empty();
}

void YULActivityUIMediator::Open(const std::optional<int>& tab, const Str& detail) {
  // Without a tab the first one opens, and without a detail text the number is 0, which opens no
  // details. The last 0 says that no activity is to be pointed out.
  CreatRootActivity(tab.value_or(0), detail.Empty() ? 0 : text::Int(detail), 0);
}

// The given activity is pointed out in the live-point list; its details are not opened.
void YULActivityUIMediator::OpenAt(int activity) { CreatRootActivity(kLivePointsTab, 0, activity); }

void YULActivityUIMediator::CreatRootActivity(int tab, int detail, int highActivity) {
  CampProxy::RequestCounts();
  const auto ready = [=, this](YULActivityUIView& window, bool fresh) {
    const int tabs = static_cast<int>(Tabs().size());
    // This must come before the tab is selected, because the selection may open the live-point
    // page, which takes the id. An ordinary opening writes 0 and so drops an id that was left
    // unused.
    HighActivityId = highActivity;
    // A window that is opened again keeps its tabs and handlers. On a fresh one this has to run
    // first, since the lines below use the tab strip it makes.
    if (fresh) Build();
    // What is on offer is checked on each opening, as features may open and the list of missed
    // awards may change in between.
    for (int i = 0; i < tabs; ++i) TabStrip::SetOpenOrClose(window.cwd, i, IsOffered(i));
    // A number outside the table selects nothing here; with five tabs, 0 to 4 are accepted.
    if (tab >= 0 && tab < tabs) TabStrip::SetSelectedByIndex(window.cwd, tab);
    UpdateRedPoints();
    if (detail != 0) SendNotification(N::UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CREATE, detail);
  };
  view.Open({.path = YULActivityUIView::kTemplate, .history = true, .animation = true}, ready);
}

void YULActivityUIMediator::Build() {
  std::vector<std::string> names;
  std::vector<int> redPoints;
  for (const Tab& tab : Tabs()) {
    names.push_back(Localized(tab.name));
    redPoints.push_back(tab.redPoint);
  }
  // Names and red points were collected in table order, so the index passed to ShowTabView can be
  // used in Tabs() directly.
  view->cwd = SideTabs(
      view->tabMenu, names, [this](int tab) { ShowTabView(tab); }, redPoints);
  pages_ = TabHost(view, view->tabParent, kActivityHallPages);
  Click(view->btn_close, [] { SendNotification(N::UI_ACTIVITYHALLVIEW_CLOSE); });
}

void YULActivityUIMediator::ShowTabView(int tab) {
  // Tab names may hold line breaks, which are taken out for the title.
  view->title->SetText(text::Replaced(Localized(Tabs()[tab].name), "\n", ""));
  // The points are asked for only when the live-point tab is chosen, just before its page is
  // shown.
  if (tab == kLivePointsTab) QueryDungeonPoints();
  pages_.Deselect();  // every choice refreshes its page
  pages_.Select(tab);
}

void YULActivityUIMediator::UpdateRedPoints() {
  for (const Tab& tab : Tabs()) RedPointMgr::UpdatePoint(tab.redPoint);
}

}  // namespace G
