/*
 * Declares the notification that asks for the mail window to open.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> MAIL_VIEW_OPEN{"MAIL_VIEW_OPEN"};

}  // namespace G::NotificationConstant
