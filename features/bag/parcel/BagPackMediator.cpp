/*
 * Opens a window with three tabs and routes notifications to the right one. Each way in ends in
 * showView, which opens the frame, builds the tabs once per fresh frame and selects a tab; the tab
 * strip then calls BagPackTabOnClick, which hands over to the TabHost. When the page is up,
 * OnPageShown runs the follow-up left in onceShown_. That field is the link between the request
 * and a page that may appear later.
 */
#include "features/bag/parcel/BagPackMediator.h"

#include "config/define/NoviceTrigger.h"
#include "features/bag/BagNotes.h"
#include "features/bag/ComposeProxy.h"
#include "features/bag/OwnNotes.h"
#include "features/bag/compose/ComposeMediator.h"
#include "features/bag/parcel/ParcelMediator.h"
#include "features/bag/warehouse/WarehouseView.h"
#include "features/items/ItemNotes.h"
#include "features/quests/QuestNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"
#include "ui/tabs/TabStrip.h"
#include "world/WorldNotes.h"

namespace G {

void BagPackView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(bg, "Bg");
  b.Part(titleText, "Bg/CommonTitle/img_paiziBg/txt_title");
  b.Part(tabParent, "TabMenu");
  b.Part(CloseBtn, "btn_close");
}

// The entries stand in the order of the Tab enum, and the labels and red points in createTab
// follow the same order. A new tab needs its place in all of them, since a tab is passed around as
// a plain index.
const std::array<TabPage, 3> BagPackMediator::kPages{{
    {.tab = Parcel,
     .path = ParcelView::kTemplate,
     .shown = NotificationConstant::PARCEL_OPEN,
     .first = {20, 0, 0},
     .later = {20, 0, 0},
     .activeFirst = true},
    {.tab = Warehouse,
     .path = WarehouseView::kTemplate,
     .shown = NotificationConstant::WAREHOUSE_OPEN,
     .activeFirst = true},
    {.tab = Compose,
     .path = ComposeView::kTemplate,
     .shown = NotificationConstant::SHOW_COMPOSE_VIEW,
     .activeFirst = true},
}};

BagPackMediator::BagPackMediator() : WindowMediator("BagPackMediator") {
  namespace N = NotificationConstant;
  using Me = BagPackMediator;
  On(N::BAGPACK_OPEN, &Me::OpenBag);
  On(N::BAGPACK_OPEN_AND_RESOLVE, &Me::OpenAndResolve);
  On(N::BAGPACK_CLOSE, &Me::CloseView);
  On(N::PARCEL_TAB_OPEN, &Me::OpenAtItem);
  On(N::USE_HMZQ, &Me::UseStoveItem);
  On(N::OPEN_NPCDIALOGPANEL_STATE, &Me::CloseView);
  On(N::SHOW_COMPOSE_VIEW_PARCEL, &Me::OpenCompose);
}

void BagPackMediator::showView(Tab tab, std::function<void()> then) {
  view.Open({.path = BagPackView::kTemplate, .history = true}, [=, this](BagPackView& frame, bool fresh) {
    // Comes first because createTab fills view->cwd, which the next line reads.
    if (fresh) createTab();
    ShowIfOpen(frame.cwd->M_TabObjList.at(Warehouse), {OpenSystemType::OPEN_SYSTEM_WAREHOUSE});
    RedPointMgr::UpdatePoint(RedPointType::COMPOSE);
    // A request for Compose skips this, so a selection made there beforehand is kept.
    if (tab == Parcel) ComposeProxy::Instance().ResetSelect();
    // Set before a tab is selected, as the selection may show the page at once and OnPageShown
    // would then find nothing to run. An empty follow-up also replaces one left over from an
    // earlier request.
    onceShown_ = then;
    pages_.Deselect();
    TabStrip::SetSelectedByIndex(frame.cwd, tab);
  });
}

void BagPackMediator::OpenAtItem(const Ptr<ItemVO>& item) {
  showView(Parcel, [item] { SendNotification(NotificationConstant::CHOOSE_PARCEL_TAB, item); });
}

void BagPackMediator::OpenAndResolve() { showView(Parcel, ParcelMediator::BtnSellOrDecomposeOnClick); }

// Below the required level the player gets a tip naming that level. Otherwise this switches an
// open bag to Compose; it does not open the window itself.
void BagPackMediator::UseStoveItem() {
  constexpr int kStove = OpenSystemType::OPEN_SYSTEM_STOVE;
  if (!SystemOpenProxy::HasLevelFor(kStove)) return Tip(21800778, SystemOpenProxy::OpenLevel(kStove));
  if (view) TabStrip::SetSelectedByIndex(view->cwd, Compose);
}

void BagPackMediator::createTab() {
  pages_ = TabHost(view, view->bg, kPages);
  pages_.WhenShown([this](int tab) { OnPageShown(tab); });
  view->cwd = SideTabs(view->tabParent, {Localized(19910017), Localized(19910018), "合成"},
                       [this](int tab) { BagPackTabOnClick(tab); }, {0, 0, RedPointType::COMPOSE});
  Click(view->CloseBtn, [this] { CloseView(); });
  HotKey::Add(view->CloseBtn, {'b'});  // which has opened it
}

void BagPackMediator::BagPackTabOnClick(int tab) {
  view->titleText->SetText(tab == Compose ? "合成" : Localized(22500473));
  pages_.Select(tab);
}

void BagPackMediator::OnPageShown(int tab) {
  constexpr std::array kBagGuides{NoviceTrigger::ClickButtonDisposeButton, NoviceTrigger::OnBagPackViewOpen1,
                                  NoviceTrigger::OnBagPackViewOpen2, NoviceTrigger::OnBagPackViewOpen3};
  // Taken out before the tab is checked, so a follow-up runs at most once and is dropped if
  // another page appears first. The local copy also lets it request the bag again without
  // overwriting itself while it runs.
  const auto then = std::exchange(onceShown_, {});
  if (tab != Parcel) return;
  for (const int guide : kBagGuides) SendNotification(NotificationConstant::START_DO_NOVICE, guide);
  if (then) then();
}

// What was opened over it would still be there the next time.
void BagPackMediator::CloseView() {
  view.Close(false);
  SendNotification(NotificationConstant::CLOSE_COMPOSE_VIEW);
  SendNotification(NotificationConstant::CLOSE_BATCH_USAGE_VIEW);
}

}  // namespace G
