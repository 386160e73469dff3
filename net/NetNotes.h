#pragma once

namespace G::NotificationConstant {

inline constexpr char DISCONNECT[] = "DISCONNECT";
inline constexpr char RESET_PROXYDATA_BY_RECONNECT[] = "RESET_PROXYDATA_BY_RECONNECT";
inline constexpr char RECONECT[] = "RECONECT";

}  // namespace G::NotificationConstant
