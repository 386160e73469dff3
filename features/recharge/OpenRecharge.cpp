/*
 * Opens the commerce window by a notification that carries the tab to show, 2.
 */
#include "features/recharge/OpenRecharge.h"

#include "features/shop/ShopNotes.h"
#include "framework/EmberFacade.h"

namespace G {

void OpenRecharge() {
  constexpr int kRechargeTab = 2;
  EmberFacade::SendNotification(NotificationConstant::COMMERCETOTALVIEW_OPEN, kRechargeTab);
}

}  // namespace G
