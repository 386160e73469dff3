/*
 * Gives notifications about mounts and soul stones one typed constant each, where the template
 * argument is the payload that sender and listener must agree on, and empty brackets mean none.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> UPDATE_ROEL_SOULSTONE_ITEM{"UPDATE_ROEL_SOULSTONE_ITEM"};
inline constexpr Notification<> UPDATESOULSTONE_REDPOINT{"UPDATESOULSTONE_REDPOINT"};
inline constexpr Notification<int> OPEN_SOULSTONE_SOMEONE_TAB{"OPEN_SOULSTONE_SOMEONE_TAB"};
inline constexpr Notification<int> SHOW_HORSE_VIEW{"SHOW_HORSE_VIEW"};
inline constexpr Notification<> HORSE_SELECT_UPDATE{"HORSE_SELECT_UPDATE"};
inline constexpr Notification<int> SHOW_HUNSHI_VIEW{"SHOW_HUNSHI_VIEW"};

}  // namespace G::NotificationConstant
