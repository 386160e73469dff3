/*
 * Declares one note about resource points, which carries no body.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> RESOURCEPOINT_ALL_UPDATA{"RESOURCEPOINT_ALL_UPDATA"};

}  // namespace G::NotificationConstant
