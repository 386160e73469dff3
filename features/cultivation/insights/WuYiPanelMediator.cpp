/*
 * Opens the window that holds the wearing page and the composing page, and switches between them.
 * The first opening builds the page host and the tabs; after that a selected tab sets the title
 * and brings up its page through the host.
 */
#include "features/cultivation/insights/WuYiPanelMediator.h"

#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/insights/WuYiComposeView.h"
#include "features/cultivation/insights/WuYiViewMediator.h"
#include "features/role/CheckInforProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

namespace G {

// The place in this table is the tab number that ShowView accepts, and the captions in InitView
// follow the same order.
const std::array<TabPage, 2> WuYiPanelMediator::kPages{{
    {0, WuYiView::kTemplate, NotificationConstant::SHOW_WUYI_VIEW},
    {1, WuYiComposeView::kTemplate, NotificationConstant::SHOW_WUYI_COMPOSE_VIEW},
}};

WuYiPanelMediator::WuYiPanelMediator() : WindowMediator("WUYI_PANEL_MEDIATOR") {
  On(NotificationConstant::SHOW_WUYI_PANEL_VIEW, &WuYiPanelMediator::ShowView);
  On(NotificationConstant::HIDE_WUYI_PANEL_VIEW, &WuYiPanelMediator::HideView);
}

// A tab outside 0 and 1 still opens the window but selects no tab.
void WuYiPanelMediator::ShowView(int tab) {
  const bool known = tab >= 0 && tab < std::ssize(kPages);
  if (known && CheckInforProxy::Instance().OpenFlag == 0 && !RequireOpen(OpenSystemType::OPEN_SYSTEM_WUYI)) return;
  view.Open({.path = WuYiPanelView::kTemplate, .history = true, .animation = true},
            [this, tab, known](WuYiPanelView&, bool fresh) {
              if (fresh) InitView();
              // Has to come after InitView, which builds the tabs on a fresh view.
              if (known) TabStrip::SetSelectedByIndex(view->cwd, tab);
            });
}

void WuYiPanelMediator::InitView() {
  // Set before the tabs are built, because their callback selects pages through it.
  pages_ = TabHost(view, view->tabParent, kPages);
  view->BuildTabs({Localized(22200057), Localized(22200058)}, [this](int tab) {
    view->ShowTitleOf(tab);
    pages_.Select(tab);
  });
  Click(view->btnClose, [this] { HideView(); });
  view->OfferTabs([](int) { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_WUYI); });
}

}  // namespace G
