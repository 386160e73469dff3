/*
 * Hosts the tabs of the appearance panel: growth, looks and handbook. Two tables with the same
 * order describe them, kTabs for titles, conditions and red points, kPages for templates and the
 * notes that start each page. ShowView settles the tab, remembers the item to preselect and opens
 * the window. Selecting in the strip then leads to ShowTabView, which hands over the item and lets
 * the tab host show the page.
 */
#include "features/appearance/looks/ApperancePanelMediator.h"

#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/OwnNotes.h"
#include "features/appearance/looks/ApperanceView.h"
#include "features/appearance/looks/HuaXingMediator.h"
#include "features/bag/BagNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabStrip.h"

namespace G {

// Both in the order of `ApperancePanelIndex`.
const std::array<ApperancePanelMediator::Tab, ApperancePanelMediator::kTabCount> ApperancePanelMediator::kTabs = [] {
  using F = OpenSystemType;
  using K = ApperanceKind;
  // Ids of texts. The first three are formats that take a subject; the last is the subject used
  // where no single kind is named.
  constexpr int kInfo = 22200040, kLooks = 22200041, kHandbook = 22200042, kAppearance = 12900017;
  // Each entry gives format, subject, kind, page name, the features it needs and its red point
  // test. The first two name no feature, so OpenSystem never offers them.
  return std::to_array<Tab>({
      {kInfo, kAppearance, &K::kFashion, "FashionView"},
      {kInfo, kAppearance, &K::kWeaponDecoration, "WeaponDecorationView"},
      {kInfo,
       kAppearance,
       &K::kDazzle,
       nullptr,
       {F::OPEN_SYSTEM_MODEL_WING, F::OPEN_SYSTEM_DAZZLE_DETAIL},
       [] { return DazzleProxy::Instance().IsRedPoint(); }},
      {kLooks,
       K::kFashion.nameId,
       &K::kFashion,
       "FashionHuaXingView",
       {F::OPEN_SYSTEM_FASHION_HUAXING},
       [] { return FashionProxy::Instance().huaXingRedPoint(); }},
      {kLooks,
       K::kWeaponDecoration.nameId,
       &K::kWeaponDecoration,
       "WeaponHuaXingView",
       {F::OPEN_SYSTEM_WEAPON_HUAXING},
       [] { return WeaponDecorationProxy::Instance().huaXingRedPoint(); }},
      {kLooks,
       K::kDazzle.nameId,
       &K::kDazzle,
       "DazzleHuaXingView",
       {F::OPEN_SYSTEM_DAZZLE_HUAXING},
       [] { return DazzleProxy::Instance().huaXingRedPoint(); }},
      {kHandbook,
       kAppearance,
       nullptr,
       nullptr,
       {F::OPEN_SYSTEM_MODEL_WING, F::OPEN_SYSTEM_DAZZLE_HANDBOOK},
       [] { return DazzleProxy::Instance().handBookRedPoint(); }},
  });
}();

// The tab numbers must match the places in kTabs, as both are looked up with the same index.
const std::array<TabPage, ApperancePanelMediator::kTabCount> ApperancePanelMediator::kPages{{
    {0, ApperanceView::kTemplate, NotificationConstant::SHOW_APPERANCE_VIEW},
    {1, ApperanceView::kOfWeapons, NotificationConstant::SHOW_APPERANCE_VIEW},
    {2, ApperanceView::kTemplate, NotificationConstant::SHOW_APPERANCE_VIEW},
    {3, ApperanceKind::kFashion.huaXingTemplate, NotificationConstant::SHOW_HUAXING_VIEW},
    {4, ApperanceKind::kWeaponDecoration.huaXingTemplate, NotificationConstant::SHOW_HUAXING_VIEW},
    {5, ApperanceKind::kDazzle.huaXingTemplate, NotificationConstant::SHOW_HUAXING_VIEW},
    {.tab = 6,
     .path = "Template/Handbook/HandbookView",
     .shown = {NotificationConstant::SHOW_HANDBOOK_VIEW,
               [](const auto& page) {
                 // This page belongs to no kind in kTabs, so the handbook's type travels with the
                 // page in one object.
                 return HandbookPage{page, ApperanceKind::kDazzle.handbookType};
               }}},
}};

ApperancePanelMediator::ApperancePanelMediator() : WindowMediator("APPERANCEPANEL_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::APPERANCE_TAB_SHOW, &ApperancePanelMediator::ShowView);
  On(N::APPERANCE_TAB_HIDE, &ApperancePanelMediator::HideView);
  On(N::UPDATE_APPERANCE_REDPOINT, &ApperancePanelMediator::showCwdRedPoint, When::Live);
  On(N::UPDATE_HANDBOOK_REDPOINT, &ApperancePanelMediator::showCwdRedPoint, When::Live);
}

void ApperancePanelMediator::ShowView(const std::optional<GlobalPanelEnum::ApperancePanelIndex>& page,
                                      const Str& item) {
  constexpr int kFirstInUse = static_cast<int>(GlobalPanelEnum::ApperancePanelIndex::DazzleView);
  // Nothing opens during camouflage or while an operation box is running.
  if (NewTaskProxy::Instance()->IsCamouflageState(true) || GeneralOperationBox::IsRunning) return;
  const int asked = page ? static_cast<int>(*page) : kFirstInUse;
  // Pages before the Dazzle one, or past the table, fall back to it. With 7 tabs and that page at
  // 2, a request for 0 or 9 gives 2, and one for 5 stays 5.
  const int tab = asked > kFirstInUse && asked < kTabCount ? asked : kFirstInUse;
  // An item counts only together with a page; without one, an earlier item is cleared too.
  unlockItemId = page ? item : Str();
  // Remembers whose look the item is. The handbook has no kind and leaves the former one in place.
  if (kTabs.at(tab).kind) itemKind_ = kTabs.at(tab).kind;
  view.Open({.path = ApperancePanelView::kTemplate, .history = true}, [this, tab](ApperancePanelView& v, bool fresh) {
    // Tabs and clicks are built once per new window. Which tabs are offered is worked out at every
    // opening, since features may have opened in between.
    if (fresh) CreateTab();
    OpenSystem();
    // Without this, a panel reopened on its last tab would be stopped by the check in ShowTabView,
    // and the new item would not be passed on.
    pages_.Deselect();
    TabStrip::SetSelectedByIndex(v.cwd, tab);
    showCwdRedPoint();
  });
}

void ApperancePanelMediator::CreateTab() {
  // The second function gives the kind's message, by which the controllers recognise their own
  // notes; the handbook gets an empty one.
  pages_ = TabHost(view, view->tabParent, kPages,
                   [](int tab) { return kTabs.at(tab).kind ? Str(kTabs.at(tab).kind->Message) : Str(); });
  pages_.WhenShown([this](int tab) {
    // Renames the shown page where the table has a name for it, since kinds can share one
    // template.
    if (kTabs.at(tab).page) pages_.Page(tab)->SetName(kTabs.at(tab).page);
  });
  std::vector<std::string> names;
  for (const Tab& tab : kTabs) names.push_back(Localized(tab.format, Localized(tab.subject)));
  view->BuildTabs(std::move(names), [this](int tab) { ShowTabView(tab); });
  Click(view->btnClose, [this] { HideView(); });
}

void ApperancePanelMediator::OpenSystem() {
  view->OfferTabs([](int tab) {
    const auto [first, second] = kTabs.at(tab).features;
    // Both features must be open where two are named; an entry without a first one is refused.
    return first && SystemOpenProxy::isSystemOpen(first) && (!second || SystemOpenProxy::isSystemOpen(second));
  });
}

void ApperancePanelMediator::ShowTabView(int index) {
  if (index == pages_.Current()) return;
  const Tab& tab = kTabs.at(index);
  Localize(view->txtTitle, tab.format, Localized(tab.subject));
  // Only a tab of the kind asked for receives the item. It is handed over before the page is
  // selected, so that the looks already know it when they are shown.
  if (tab.kind && tab.kind == itemKind_) HuaXingMediator::Of(*tab.kind)->UpdateViewSelectedId(unlockItemId);
  // The page of a kind's growth borrows that of its looks.
  if (const auto page = pages_.Page(index)) page->SetParent(view->tabParent, false);
  pages_.Select(index);
}

void ApperancePanelMediator::showCwdRedPoint() {
  for (int i = 0; i < kTabCount; ++i) {
    // Tabs without a test are left alone. The others are all asked again, whichever note came in.
    if (kTabs.at(i).isRed) TabStrip::ShowRedPoint(view->cwd, i, kTabs.at(i).isRed());
  }
}

}  // namespace G
