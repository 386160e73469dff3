/*
 * Runs the window around the plate page. The tab strip is built once for each fresh window, and
 * picking a tab lets TabHost bring up the page, which is tied to its own template and
 * SHOW_EQUIP_GROUP.
 */
#include "features/equipment/plates/EquipGroupEntryMediator.h"

#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/plates/EquipGroup.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/TabStrip.h"

namespace G {

void EquipGroupEntryView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  b.Part(tabMenu, "TabMenu");
  b.Part(tabParent, "Content");
  b.Part(txtTittle, "Bg/CommonTitle/img_paiziBg/txt_title");
}

EquipGroupEntryMediator::EquipGroupEntryMediator() : WindowMediator("EquipGroupEntryMediator") {
  On(NotificationConstant::SHOW_EQUIP_GROUP_ENTRY, &EquipGroupEntryMediator::Show);
  On(NotificationConstant::CLOSE_EQUIP_GROUP_ENTRY, &EquipGroupEntryMediator::Close);
}

void EquipGroupEntryMediator::Show(int tab) {
  view.Open({.path = EquipGroupEntryView::kTemplate, .history = true},
            [this, tab](EquipGroupEntryView& window, bool fresh) {
              if (fresh) Initialise();
              // Another index leaves the strip as it is.
              if (tab == kPlates) TabStrip::SetSelectedByIndex(window.cwd, tab);
            });
}

void EquipGroupEntryMediator::Initialise() {
  static const std::array kPages{TabPage{kPlates, EquipGroup::kTemplate, NotificationConstant::SHOW_EQUIP_GROUP}};
  const std::string title = Localized(12900156);
  // Set before the strip is made, since the strip's callback works through it.
  pages_ = TabHost(view, view->tabParent, kPages);
  view->txtTittle->SetText(title);
  view->cwd = SideTabs(view->tabMenu, {title}, [this](int tab) {
    pages_.Deselect();
    pages_.Select(tab);
  });
  // Read only when the window is built, so a system that opens later does not change the tab of a
  // window already up.
  TabStrip::SetOpenOrClose(view->cwd, kPlates, SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_FORGE_MAIN));
  Click(view->btnClose, [this] { Close(); });
}

// The page is told to close even if this window is not open. The red point is updated only if it
// is, so the test has to come before the view is closed.
void EquipGroupEntryMediator::Close() {
  SendNotification(NotificationConstant::CLOSE_EQUIP_GROUP);  // while the page is still there
  if (view) EquipProxy::UpdateGroupRedPoint();
  view.Close();
}

}  // namespace G
