/*
 * Runs a window with four tabs and two currency counters. ShowView checks an unlock and opens the
 * window; the callback binds the widgets of a fresh one, writes the counters and picks a tab. A
 * chosen toggle goes through pages_, which pairs each tab with a template and the notification of
 * the controller that fills it. BindEvent must run before RefreshTab, since it sets up pages_ and
 * the toggle handler that RefreshTab relies on.
 */
#include "features/mounts/stones/HunShiMediator.h"

#include "engine/widgets/Toggle.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/HunShiProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/stones/HunShiDecomposeMediator.h"
#include "features/mounts/stones/HunShiExchangeMediator.h"
#include "features/mounts/stones/HunShiInlayView.h"
#include "features/mounts/stones/HunShiSearchMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Mounts.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Notch.h"
#include "ui/tabs/TabToggles.h"

namespace G {

void HunShiView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/btn_close");
  b.Part(toggleTran, "TabMenu");
  // The names stand in the order of the tab enum, because RefreshTab and WhenTabChosen use the
  // position in toggles as the tab number.
  for (int i = 0; const char* name : {"Inlay", "Decompose", "Exchange", "Search"})
    b.Part(toggles.at(i++), Format("TabMenu/{0}Toggle", name));
  b.Part(tabParent, "TabParent");
  for (int i = 0; const char* name : {"Gold", "Gold1"}) {
    b.Part(counters.at(i).icon, Format("Top/{0}IngotBtn/Icon", name));
    b.Part(counters.at(i++).value, Format("Top/{0}IngotBtn/Value", name));
  }
}

void HunShiView::Created() { Notch::MovePast({toggleTran}); }

const std::array<TabPage, HunShiMediator::kTabs> HunShiMediator::kPages{{
    {kInlay, HunShiInlayView::kTemplate, NotificationConstant::SHOW_HUNSHI_INLAY},
    {kDecompose, HunShiDecomposeView::kTemplate, NotificationConstant::SHOW_HUNSHI_DECOMPOSE},
    {kExchange, HunShiExchangeView::kTemplate, NotificationConstant::SHOW_HUNSHI_EXCHANGE},
    {kSearch, HunShiSearchView::kTemplate, NotificationConstant::SHOW_HUNSHI_SEARCH},
}};

// Same order as the counters bound in Fields: SOUL_CRYSTAL goes to the Gold widgets, SILVERINGOT
// to the Gold1 widgets.
const std::array<int, 2> HunShiMediator::kPoints{ResourcePointType::SOUL_CRYSTAL, ResourcePointType::SILVERINGOT};

HunShiMediator::HunShiMediator() : WindowMediator("HunShiMediator") {
  On(NotificationConstant::SHOW_HUNSHI_VIEW, &HunShiMediator::ShowView);
  On(NotificationConstant::RESOURCEPOINT_UPDATA, &HunShiMediator::SetInfo, When::Live);
}

void HunShiMediator::GoDragonTower() { SendNotification(NotificationConstant::SHOW_DRAGON_TOWER_VIEW); }

void HunShiMediator::ShowView(int index) {
  if (!HunShiProxy::Unlock(1)) {
    return MessageBox::Show(
        {.title = "", .msg = Localized(70002047), .okAction = &GoDragonTower, .okTitle = Localized(21800927)});
  }
  view.Open({.path = HunShiView::kTemplate, .history = true, .animation = true},
            [this, index](HunShiView&, bool fresh) {
              if (fresh) BindEvent();
              SetInfo();
              RefreshTab(index);
            });
}

void HunShiMediator::BindEvent() {
  pages_ = TabHost(view, view->tabParent, kPages);
  Click(view->btnClose, [this] { view.Close(); });
  WhenTabChosen(view->toggles, [this](int tab) { pages_.Select(tab); });
  for (int i = 0; const int point : kPoints) CUtils::SetExtendImageIcon(view->counters.at(i++).icon, point, true, true);
}

// The tab that is asked for, or else the first that is open.
void HunShiMediator::RefreshTab(int index) {
  std::optional<int> chosen;
  for (int tab = 0; tab < kTabs; ++tab) {
    // Adding tab to the first id needs the four OpenSystemType values to be consecutive and in tab
    // order.
    const bool open = SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_HUNSHI_INLAY + tab);
    ShowPart(view->toggles.at(tab), open);
    // Switched off without an event, so that SetOn below is a real change and its handler selects
    // the page, even when the same tab was on before.
    view->toggles.at(tab)->SetQuietly(false);
    // With tabs 1 and 3 open, asking for 3 sets chosen to 1 and then to 3; asking for 2 leaves it
    // at 1. With none open no page is selected.
    if (open && (!chosen || tab == index)) chosen = tab;
  }
  pages_.Deselect();
  if (chosen) view->toggles.at(*chosen)->SetOn(true);
}

void HunShiMediator::SetInfo() {
  for (int i = 0; const int point : kPoints) {
    view->counters.at(i++).value->SetText(std::to_string(ResourcePointProxy::Instance()->getPoint(point)));
  }
}

}  // namespace G
