/*
 * Shows the window on another player's role and lets its buttons open windows of other features
 * for that player. Show opens the view, binds the buttons once for a fresh window and hands over
 * the role each time. OpenForViewed sets OpenFlag in CheckInforProxy before it sends the opening
 * note, and Closed clears the flag again. RolePanelMediator clears it too, when it closes after
 * showing a viewed role.
 */
#include "features/role/others/CheckInforMediator.h"

#include "features/equipment/EquipmentNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/role/CheckInforProxy.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

namespace N = NotificationConstant;

CheckInforMediator::CheckInforMediator() : WindowMediator("CheckInforMediator") {
  On(N::SHOW_CHECK_INFO, &CheckInforMediator::Show);
  On(N::HIDE_CHECK_INFO, &CheckInforMediator::CloseView);
}

// The flag goes first, so that a receiver acting on the note at once finds it set. For
// ROLE_ATTRIBUTE_TAB_SHOW the type arrives in RolePanelMediator::Show as its condition, where "1"
// hides the tab menu.
static void OpenForViewed(const auto& notification, auto tab, const Str& type = "1") {
  CheckInforProxy::Instance().OpenFlag = 1;
  NoteSender::SendNotification(notification, tab, type);
}

void CheckInforMediator::Show(const Ptr<CheckInforEntryVO>& role) {
  view.Open({.path = CheckInforEntryView::kTemplate, .history = true},
            [this, role](CheckInforEntryView& window, bool fresh) {
              // A window that is still there keeps its handlers and just gets the new role.
              if (fresh) Bind();
              window.SetData(role);
            });
}

void CheckInforMediator::Bind() {
  using Panel = GlobalPanelEnum;
  Click(view->btnClose, [this] { CloseView(); });
  Click(view->btnSuit, [] { OpenForViewed(N::SHOW_EQUIP_VIEW, Panel::EquipMadeIndex::WuXueSuitView); });
  Click(view->btnShenGong, [] { OpenForViewed(N::ROLE_ATTRIBUTE_TAB_SHOW, Panel::RolePanelIndex::ShenGong); });
  ShowPart(view->btnMeridians, false);  // that page knows the player's own alone
  Click(view->btnFatePlate, [] {
    // The three red points go off before the window opens. This button passes an empty type in
    // place of the default "1".
    for (const int plate :
         {RedPointType::EQUIP_GROUP_REN, RedPointType::EQUIP_GROUP_DI, RedPointType::EQUIP_GROUP_TIAN})
      RedPointMgr::SetUpdate(plate, false);
    OpenForViewed(N::SHOW_EQUIP_GROUP_ENTRY, 0, {});
  });
}

void CheckInforMediator::Closed() { CheckInforProxy::Instance().OpenFlag = 0; }

}  // namespace G
