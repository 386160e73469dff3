#pragma once

namespace G::NotificationConstant {

inline constexpr char SOCIAL_CONNECTIONS_OPEN[] = "SOCIAL_CONNECTIONS_OPEN";
inline constexpr char SOCIAL_CONNECTIONS_CLOSE[] = "SOCIAL_CONNECTIONS_CLOSE";
inline constexpr char FRIEND_RECEIVE_NEW_APPLY[] = "FRIEND_RECEIVE_NEW_APPLY";
inline constexpr char FRIEND_CHECK_IF_SHOW_RED[] = "FRIEND_CHECK_IF_SHOW_RED";
inline constexpr char FRIEND_CLOSE_WISH_UI[] = "FRIEND_CLOSE_WISH_UI";
inline constexpr char REFRESH_SEND_GIFTS_VIEW[] = "REFRESH_SEND_GIFTS_VIEW";
inline constexpr char ROLE_OPERATION_VIEW_TIP_SHOW[] = "ROLE_OPERATION_VIEW_TIP_SHOW";
inline constexpr char ROLE_OPERATION_VIEW_SHOW[] = "ROLE_OPERATION_VIEW_SHOW";
inline constexpr char ROLE_OPERATION_VIEW_HIDE[] = "ROLE_OPERATION_VIEW_HIDE";
inline constexpr char ROLE_OPERATION_VIEW_OPEN_SEND_GIFTS_VIEW[] = "ROLE_OPERATION_VIEW_OPEN_SEND_GIFTS_VIEW";
inline constexpr char UI_OPEN_ANIMATION_ACTION[] = "UI_OPEN_ANIMATION_ACTION";

}  // namespace G::NotificationConstant
