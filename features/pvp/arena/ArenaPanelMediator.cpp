/*
 * Runs the arena window and its three tabs. A notification opens the window, the first opening
 * builds the tab strip and the page host, and a chosen tab reaches Select, which sets the title
 * and lets the host bring up the page. Each page is described by a table entry with its template
 * and the notification that goes with showing it, so the tab mediators stay separate from this
 * one.
 */
#include "features/pvp/arena/ArenaPanelMediator.h"

#include "features/pvp/ArenaProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/arena/ArenaAwardMediator.h"
#include "features/pvp/arena/ArenaChallengeMediator.h"
#include "features/pvp/arena/ArenaRankMediator.h"
#include "features/quests/NewTaskProxy.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/tabs/TabStrip.h"
#include "world/WorldNotes.h"

namespace G {

// In the order of `ArenaPanelIndex`.
const std::array<TabPage, 3> ArenaPanelMediator::kPages{{
    {.tab = kChallengeTab,
     .path = ArenaChallengeView::kTemplate,
     .shown = NotificationConstant::SHOW_ARENA_CHALLENGE_VIEW,
     .first = {10, 20, 0},
     .later = {10, 20, 0},
     .activeFirst = true},
    {.tab = 1,
     .path = ArenaAwardView::kTemplate,
     .shown = NotificationConstant::SHOW_ARENA_AWARD_VIEW,
     .layer = CanvasLayerOption::Game,
     .activeFirst = true},
    {.tab = 2,
     .path = ArenaRankView::kTemplate,
     .shown = NotificationConstant::SHOW_ARENA_RANK_VIEW,
     .layer = CanvasLayerOption::Game,
     .activeFirst = true},
}};

ArenaPanelMediator::ArenaPanelMediator() : WindowMediator("ARENAPANEL_MEDIATOR") {
  On(NotificationConstant::ARENA_PANEL_TAB_SHOW, &ArenaPanelMediator::ShowView);
  On(NotificationConstant::ARENA_PANEL_TAB_HIDE, &ArenaPanelMediator::HideView);
  On(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE, &ArenaPanelMediator::HideView);
}

void ArenaPanelMediator::ShowView(const std::optional<int>& tabIndex) {
  // A camouflaged player or a running operation box keeps the window shut, and so does a closed
  // server.
  if (NewTaskProxy::Instance()->IsCamouflageState(true) || GeneralOperationBox::IsRunning) return;
  if (ArenaProxy::IsServerClose()) return;
  // A note without an index leads to the challenge tab, index 0.
  const int tab = tabIndex.value_or(kChallengeTab);
  view.Open({.path = ArenaPanelView::kTemplate, .history = true}, [this, tab](ArenaPanelView& panel, bool fresh) {
    if (fresh) CreateTab();
    // The current page is forgotten first, because Select ignores the tab that is already current.
    // Without this, a window reopened on tab 0 after closing on tab 0 would not show its page
    // anew.
    pages_.Deselect();
    TabStrip::SetSelectedByIndex(panel.cwd, tab);
  });
}

void ArenaPanelMediator::CreateTab() {
  pages_ = TabHost(view, view->tabParent, kPages);
  view->BuildTabs({Localized(CHALLENGE_TITLE), Localized(REWARD_TITLE), Localized(RANK_TITLE)},
                  [this](int tab) { Select(tab); },
                  {RedPointType::ARENA_CHALLENGE, RedPointType::ARENA_AWARD, RedPointType::ARENA_RANK});
  Click(view->btnClose, [this] { HideView(); });
}

void ArenaPanelMediator::Select(int tab) {
  // The server is asked again here, since it may have closed after the window was opened. The
  // title changes only once both tests are passed.
  if (tab == pages_.Current() || ArenaProxy::IsServerClose()) return;
  view->txtTitle->SetText(view->cwd->M_NameList.at(tab));
  // Tabs 1 and 2 call EndNext before their page comes up; going to tab 0 leaves that state alone.
  if (tab != kChallengeTab) ArenaProxy::Instance().EndNext();
  pages_.Select(tab);
}

void ArenaPanelMediator::Closed() {
  // The window can be closed straight from the challenge tab, where Select had no occasion to call
  // EndNext.
  ArenaProxy::Instance().EndNext();
  SendNotification(NotificationConstant::HIDE_MASK_VIEW);
}

}  // namespace G
