/*
 * Opens a window with two tab pages and keeps strip, title and page in step. A choice on the strip
 * goes to SelectTab, which sets the title and then has the TabHost select the page. The tabs and
 * the close handler are set up for a fresh view, while the choice of the first tab is made at each
 * opening.
 */
#include "features/sidedungeons/companionboss/TorvinBossPanelMediator.h"

#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/companionboss/TorvinBossDropTabs.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

namespace G {

const std::array<TabPage, 2> TorvinBossPanelMediator::kPages{{
    {0, TorvinBossWaitRedeemView::kTemplate, NotificationConstant::SHOW_TORVINBOSS_WAITREDEEM_VIEW},
    {1, TorvinBossWaitGetView::kTemplate, NotificationConstant::SHOW_TORVINBOSS_WAITGET_VIEW},
}};

TorvinBossPanelMediator::TorvinBossPanelMediator() : WindowMediator("TORVINBOSS_PANEL_MEDIATOR") {
  On(NotificationConstant::SHOW_TORVINBOSS_PANEL_VIEW, &TorvinBossPanelMediator::Show);
  On(NotificationConstant::HIDE_TORVINBOSS_PANEL_VIEW, &TorvinBossPanelMediator::Close);
}

void TorvinBossPanelMediator::Show() {
  view.Open({.path = TorvinBossPanelView::kTemplate, .history = true}, [this](TorvinBossPanelView& v, bool fresh) {
    if (fresh) {
      pages_ = TabHost(view, v.tabParent, kPages);
      v.BuildTabs({Localized(70002014), Localized(70002015)}, [this](int tab) { SelectTab(tab); });
      Click(v.btnClose, [this] { Close(); });
    }
    // Drops the page chosen at an earlier opening before the strip goes back to index 0.
    pages_.Deselect();
    TabStrip::SetSelectedByIndex(v.cwd, 0);
  });
}

void TorvinBossPanelMediator::SelectTab(int tab) {
  view->ShowTitleOf(tab);
  pages_.Select(tab);
}

}  // namespace G
