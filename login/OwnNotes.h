/*
 * Names the notifications by which the login classes reach each other without holding references.
 * The template argument is the type of the body, and a handler takes that type, or nothing where
 * the brackets are empty. Requests and their results are separate notes, so a screen can ask for
 * something and change only once the answer has come.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declarations are enough here, since the notes carry pointers; code that reads through such a
// pointer has to include the full type.
struct CreateRoleDataVO;
struct ServerInfoVO;
struct UserPo;

// Travels as the body of a note, so that the receiver can start either login without knowing the
// sender.
struct YsdkLogins {
  std::function<void()> wx, qq;
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> REQUEST_SERVERLIST{"REQUEST_SERVERLIST"};
inline constexpr Notification<> SELECT_NEW_SERVER{"SELECT_NEW_SERVER"};
// The server may be null, in which case the root login window opens without announcing a change of
// server.
inline constexpr Notification<Ptr<ServerInfoVO>> SHOW_LOGIN_VIEW{"SHOW_LOGIN_VIEW"};
inline constexpr Notification<YsdkLogins> SHOW_YSDK_LOGIN_VIEW{"SHOW_YSDK_LOGIN_VIEW"};
inline constexpr Notification<> HIDE_YSDK_LOGIN_VIEW{"HIDE_YSDK_LOGIN_VIEW"};
// Sent with the server after a choice, and without one when the server list is closed unchanged.
inline constexpr Notification<Ptr<ServerInfoVO>> SHOW_ENTER_GAME_UI{"SHOW_ENTER_GAME_UI"};
inline constexpr Notification<> HIDE_ENTER_GAME_UI{"HIDE_ENTER_GAME_UI"};
// The body is the position in the queue, or LoginQueueMediator::kLeft once a refusal has ended the
// wait.
inline constexpr Notification<int> SHOW_LOGIN_QUEUE{"SHOW_LOGIN_QUEUE"};
inline constexpr Notification<> USER_ENTER_GAME{"USER_ENTER_GAME"};
inline constexpr Notification<List<Ptr<ServerInfoVO>>> HTTP_RESPONSE_OF_REQUEST_SERVER_LIST{
    "HTTP_RESPONSE_OF_REQUEST_SERVER_LIST"};
inline constexpr Notification<Ptr<ServerInfoVO>> USER_CHANGE_SERVER{"USER_CHANGE_SERVER"};
// Closes the login windows, both after a sign-in and on the way back from a role to the choice of
// roles.
inline constexpr Notification<> ENTER_SELECT_OR_CREATE_ROLE_UI{"ENTER_SELECT_OR_CREATE_ROLE_UI"};
inline constexpr Notification<Ptr<UserPo>> USER_CREATE_OR_VERIFY_SUCCESS{"USER_CREATE_OR_VERIFY_SUCCESS"};
inline constexpr Notification<> USER_CANCLE_LOGIN{"USER_CANCLE_LOGIN"};
inline constexpr Notification<> CREATEROLEVIEW_OPEN{"CREATEROLEVIEW_OPEN"};
// Comes after the server has confirmed the deletion and carries the id of the role, whereas
// DELETE_ROLE is the request for it.
inline constexpr Notification<std::int64_t> SELECTROLEVIEW_DELETE{"SELECTROLEVIEW_DELETE"};
inline constexpr Notification<> CREATEROLEVIEW_BACK{"CREATEROLEVIEW_BACK"};
inline constexpr Notification<Ptr<CreateRoleDataVO>> CREATE_ROLE{"CREATE_ROLE"};
inline constexpr Notification<std::int64_t> DELETE_ROLE{"DELETE_ROLE"};

// Nobody hears these yet.
inline constexpr Notification<> onKeyDown{"onKeyDown"};

// Nobody sends these yet.
inline constexpr Notification<> SELECTROLEVIEW_BACK{"SELECTROLEVIEW_BACK"};

// Nobody sends or hears these yet.
inline constexpr Notification<> ROLE_LOGIN_GAME_SERVER_FAILED{"ROLE_LOGIN_GAME_SERVER_FAILED"};
inline constexpr Notification<> ROLE_LOGOUT{"ROLE_LOGOUT"};
inline constexpr Notification<> CREATEROLEVIEW_1_OPEN{"CREATEROLEVIEW_1_OPEN"};
inline constexpr Notification<> CREATEROLEVIEW_1_ANIMATION{"CREATEROLEVIEW_1_ANIMATION"};
inline constexpr Notification<> SELECTROLEVIEW_OPEN{"SELECTROLEVIEW_OPEN"};
inline constexpr Notification<> CREATEROLEVIEW_CREATEROLE{"CREATEROLEVIEW_CREATEROLE"};
inline constexpr Notification<> SELECTROLEVIEW_DELETEROLE{"SELECTROLEVIEW_DELETEROLE"};
inline constexpr Notification<> SELECTROLEVIEW_ENTERGAME{"SELECTROLEVIEW_ENTERGAME"};
inline constexpr Notification<> NOTICEVIEW_OPEN{"NOTICEVIEW_OPEN"};
inline constexpr Notification<> NOTICEVIEW_GETDATA{"NOTICEVIEW_GETDATA"};

}  // namespace G::NotificationConstant
