/*
 * Declares three notifications around the login; only GameNotice_OPEN carries a value, an optional
 * kind of notice.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> MAIN_SCENE_BACK_TO_LOGIN{"MAIN_SCENE_BACK_TO_LOGIN"};
inline constexpr Notification<> USER_CREATE_CLEARSCENE{"USER_CREATE_CLEARSCENE"};
inline constexpr Notification<std::optional<int>> GameNotice_OPEN{"GameNotice_OPEN"};

}  // namespace G::NotificationConstant
