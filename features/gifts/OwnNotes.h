#pragma once

namespace G::NotificationConstant {

inline constexpr char FRIEND_SEND_ITEM_PLUS[] = "FRIEND_SEND_ITEM_PLUS";
inline constexpr char FRIEND_RECEIVE_ITEM_PLUS[] = "FRIEND_RECEIVE_ITEM_PLUS";

}  // namespace G::NotificationConstant
