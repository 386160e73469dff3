#pragma once

namespace G::NotificationConstant {

inline constexpr char SEND_CONNECT_SERVER_REQUEST[] = "SEND_CONNECT_SERVER_REQUEST";
inline constexpr char CONNECT_SERVER_SUCCESS[] = "CONNECT_SERVER_SUCCESS";
inline constexpr char CONNECT_SERVER_FAILED[] = "CONNECT_SERVER_FAILED";
inline constexpr char SERVERREMOTING_GETSERVERLEVEL[] = "SERVERREMOTING_GETSERVERLEVEL";
inline constexpr char DISCONNECT[] = "DISCONNECT";
inline constexpr char RESET_PROXYDATA_BY_RECONNECT[] = "RESET_PROXYDATA_BY_RECONNECT";
inline constexpr char RECONECT[] = "RECONECT";

}  // namespace G::NotificationConstant
