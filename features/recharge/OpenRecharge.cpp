#include "features/recharge/OpenRecharge.h"

#include "framework/EmberFacade.h"
#include "framework/NotificationConstant.h"

namespace G {

void OpenRecharge() {
  constexpr int kRechargeTab = 2;
  EmberFacade::SendNotification(NotificationConstant::COMMERCETOTALVIEW_OPEN, kRechargeTab);
}

}  // namespace G
