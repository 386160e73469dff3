/*
 * Opens a hub window with up to five event tabs and leaves the pages behind them to other
 * controllers. The show note opens the view, a fresh view is wired, and then the gates decide
 * which tabs appear. A toggle that is chosen goes to `tabs_`, which takes the tab's template path
 * and show note from `kPages`. Closing shuts the hub's own view first and then tells the pages by
 * their close notes.
 */
#include "features/games/collect/CollectMediator.h"

#include "features/events/CarnivalProxy.h"
#include "features/events/CumulativeProxy.h"
#include "features/events/EventNotes.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/games/WordCollectProxy.h"
#include "features/games/collect/WordCollectMediator.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueCollectProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabToggles.h"
#include "util/Lists.h"

namespace G {
namespace {
namespace CollectTabs {

namespace N = NotificationConstant;
using Index = GlobalPanelEnum::CollectIndex;

constexpr TabPage Page(Index tab, std::string_view path, const PageNote& shown) {
  return {.tab = static_cast<int>(tab), .path = path, .shown = shown, .layer = CanvasLayerOption::Game};
}

constexpr TabPage kPages[] = {
    Page(Index::WuXue, "Template/WuXueCollect/WuXueCollect", N::SHOW_WUXUECOLLECT_VIEW),
    Page(Index::Word, WordCollectView::kTemplate, N::SHOW_WORDCOLLECT_VIEW),
    Page(Index::Carnival, "Template/Collect/CarnivalView", N::SHOW_CARNIVAL_VIEW),
    Page(Index::CumulativeRecharge, "Template/CumulativeRecharge/CumulativeRechargeView",
         N::SHOW_CUMULATIVE_RECHARGE_VIEW),
    Page(Index::CumulativeCost, "Template/CumulativeCost/CumulativeCostView", N::SHOW_CUMULATIVE_COST_VIEW),
};

}  // namespace CollectTabs
}  // namespace

void CollectView::Fields(Binder& b) {
  // The order has to be that of `CollectIndex`, because a toggle's place in the array serves as
  // its tab number.
  static constexpr std::array kTabs{"TabMenu/WuXue", "TabMenu/Word", "TabMenu/Carnival", "TabMenu/CumulativeRecharge",
                                    "TabMenu/CumulativeCost"};
  BaseUIView::Fields(b);
  b.Part(btnClose, "BG/BtnClose");
  for (std::size_t i = 0; i < kTabs.size(); ++i) b.Part(toggles.at(i), kTabs.at(i));
  b.Part(tabParent, "TabParent");
}

CollectMediator::CollectMediator() : WindowMediator("CollectMediator") {
  On(NotificationConstant::SHOW_COLLECT_VIEW, &CollectMediator::ShowView);
}

// `At1` counts from one, hence the + 1: index 0 reads the first toggle, and an index past the end
// gives null and does nothing. A tab hidden by its gate is left alone.
void CollectMediator::RefreshTab(int index) {
  const auto toggle = At1(view->toggles, index + 1, nullptr);
  if (toggle && toggle->Node().Active()) toggle->SetOn(true);
}

void CollectMediator::ShowView() {
  view.Open({.path = CollectView::kTemplate, .history = true, .animation = true}, [this](CollectView& v, bool fresh) {
    // Wiring waits for a fresh view, while the gates are read at each opening, since events start
    // and end in between.
    if (fresh) Bind(v);
    OpenSystem();
  });
}

void CollectMediator::Bind(CollectView& v) {
  tabs_ = TabHost(view, v.tabParent, CollectTabs::kPages);
  Click(v.btnClose, [this] { HideView(); });
  WhenTabChosen(v.toggles, [this](int tab) { tabs_.Select(tab); });
}

// The list is in order of preference, not of the tabs: with recharge and word collection both
// running, recharge is chosen.
void CollectMediator::OpenSystem() {
  using CollectTabs::Index;
  // The window opens on the first of them that runs.
  const std::vector<TabGate> events = {
      {Index::CumulativeCost, CumulativeCostProxy::Instance().state.period >= 1},
      {Index::CumulativeRecharge, CumulativeRechargeProxy::Instance().state.period >= 1},
      {Index::WuXue, WuXueCollectProxy::Instance().IsOpen()},
      {Index::Word, WordCollectProxy::IsOpen()},
      {Index::Carnival, CarnivalProxy::Instance().IsOpen()},
  };
  ShowOpenTabs(view->toggles, events);
}

void CollectMediator::HideView() {
  namespace N = NotificationConstant;
  view.Close();
  // The pages have controllers of their own, so they are told of the closing one by one.
  for (const NoteName<>& page : {N::CLOSE_WUXUECOLLECT_VIEW, N::CLOSE_WORDCOLLECT_VIEW, N::CLOSE_CARNIVAL_VIEW,
                                 N::CLOSE_CUMULATIVE_RECHARGE_VIEW, N::CLOSE_CUMULATIVE_COST_VIEW}) {
    SendNotification(page);
  }
}

}  // namespace G
