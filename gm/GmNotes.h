/*
 * Declares three notifications as typed constants, one of which carries an int that may be absent.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> UI_GMVIEW_OPEN{"UI_GMVIEW_OPEN"};
inline constexpr Notification<std::optional<int>> SETTINGUI_OPEN{"SETTINGUI_OPEN"};
inline constexpr Notification<> OPEN_CHANGENAMEVIEW{"OPEN_CHANGENAMEVIEW"};

}  // namespace G::NotificationConstant
