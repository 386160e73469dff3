/*
 * Names the two notifications without payload that ask for and report a friend's gift limits.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> FRIEND_SEND_ITEM_PLUS{"FRIEND_SEND_ITEM_PLUS"};
inline constexpr Notification<> FRIEND_RECEIVE_ITEM_PLUS{"FRIEND_RECEIVE_ITEM_PLUS"};

}  // namespace G::NotificationConstant
