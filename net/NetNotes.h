/*
 * Gives the notifications about the game connection their constants, each paired with a string of
 * the same spelling. As inline constants they can be included in many sources and still be one
 * object each.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> RESET_PROXYDATA_BY_RECONNECT{"RESET_PROXYDATA_BY_RECONNECT"};
inline constexpr Notification<> RECONECT{"RECONECT"};

// Nobody hears these yet.
inline constexpr Notification<> DISCONNECT{"DISCONNECT"};

// Nobody sends or hears these yet.
inline constexpr Notification<> SEND_CONNECT_SERVER_REQUEST{"SEND_CONNECT_SERVER_REQUEST"};
inline constexpr Notification<> CONNECT_SERVER_SUCCESS{"CONNECT_SERVER_SUCCESS"};
inline constexpr Notification<> CONNECT_SERVER_FAILED{"CONNECT_SERVER_FAILED"};
inline constexpr Notification<> SERVERREMOTING_GETSERVERLEVEL{"SERVERREMOTING_GETSERVERLEVEL"};

}  // namespace G::NotificationConstant
