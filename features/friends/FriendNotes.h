/*
 * Defines notes of the friend features as typed constants: a string name and, in angle brackets,
 * the payload that travels with it.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declarations are enough for Ptr payloads; code that looks inside one includes the full type
// itself.
struct CharacterVo;
struct FocusParameter;
struct FriendVO;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<Ptr<FocusParameter>> SOCIAL_CONNECTIONS_OPEN{"SOCIAL_CONNECTIONS_OPEN"};
inline constexpr Notification<> SOCIAL_CONNECTIONS_CLOSE{"SOCIAL_CONNECTIONS_CLOSE"};
inline constexpr Notification<> FRIEND_CHECK_IF_SHOW_RED{"FRIEND_CHECK_IF_SHOW_RED"};
// Sent when the last queued wish has been answered. Its counterparts for showing and refreshing
// are in OwnNotes.h, so the sender includes both headers.
inline constexpr Notification<> FRIEND_CLOSE_WISH_UI{"FRIEND_CLOSE_WISH_UI"};
inline constexpr Notification<> REFRESH_SEND_GIFTS_VIEW{"REFRESH_SEND_GIFTS_VIEW"};
inline constexpr Notification<List<Ptr<CharacterVo>>> ROLE_OPERATION_VIEW_TIP_SHOW{"ROLE_OPERATION_VIEW_TIP_SHOW"};
inline constexpr Notification<std::int64_t> ROLE_OPERATION_VIEW_SHOW{"ROLE_OPERATION_VIEW_SHOW"};
inline constexpr Notification<> ROLE_OPERATION_VIEW_HIDE{"ROLE_OPERATION_VIEW_HIDE"};
inline constexpr Notification<Ptr<FriendVO>> ROLE_OPERATION_VIEW_OPEN_SEND_GIFTS_VIEW{
    "ROLE_OPERATION_VIEW_OPEN_SEND_GIFTS_VIEW"};
inline constexpr Notification<> UI_OPEN_ANIMATION_ACTION{"UI_OPEN_ANIMATION_ACTION"};

// Nobody hears these yet.
inline constexpr Notification<> FRIEND_RECEIVE_NEW_APPLY{"FRIEND_RECEIVE_NEW_APPLY"};

}  // namespace G::NotificationConstant
