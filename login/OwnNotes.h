#pragma once

namespace G::NotificationConstant {

inline constexpr char REQUEST_SERVERLIST[] = "REQUEST_SERVERLIST";
inline constexpr char SELECT_NEW_SERVER[] = "SELECT_NEW_SERVER";
inline constexpr char SHOW_LOGIN_VIEW[] = "SHOW_LOGIN_VIEW";
inline constexpr char SHOW_YSDK_LOGIN_VIEW[] = "SHOW_YSDK_LOGIN_VIEW";
inline constexpr char HIDE_YSDK_LOGIN_VIEW[] = "HIDE_YSDK_LOGIN_VIEW";
inline constexpr char SHOW_ENTER_GAME_UI[] = "SHOW_ENTER_GAME_UI";
inline constexpr char HIDE_ENTER_GAME_UI[] = "HIDE_ENTER_GAME_UI";
inline constexpr char SHOW_LOGIN_QUEUE[] = "SHOW_LOGIN_QUEUE";
inline constexpr char USER_ENTER_GAME[] = "USER_ENTER_GAME";
inline constexpr char HTTP_RESPONSE_OF_REQUEST_SERVER_LIST[] = "HTTP_RESPONSE_OF_REQUEST_SERVER_LIST";
inline constexpr char USER_CHANGE_SERVER[] = "USER_CHANGE_SERVER";
inline constexpr char ENTER_SELECT_OR_CREATE_ROLE_UI[] = "ENTER_SELECT_OR_CREATE_ROLE_UI";
inline constexpr char USER_CREATE_OR_VERIFY_SUCCESS[] = "USER_CREATE_OR_VERIFY_SUCCESS";
inline constexpr char ROLE_LOGIN_GAME_SERVER_FAILED[] = "ROLE_LOGIN_GAME_SERVER_FAILED";
inline constexpr char USER_CANCLE_LOGIN[] = "USER_CANCLE_LOGIN";
inline constexpr char ROLE_LOGOUT[] = "ROLE_LOGOUT";
inline constexpr char onKeyDown[] = "onKeyDown";
inline constexpr char CREATEROLEVIEW_OPEN[] = "CREATEROLEVIEW_OPEN";
inline constexpr char CREATEROLEVIEW_1_OPEN[] = "CREATEROLEVIEW_1_OPEN";
inline constexpr char CREATEROLEVIEW_1_ANIMATION[] = "CREATEROLEVIEW_1_ANIMATION";
inline constexpr char SELECTROLEVIEW_OPEN[] = "SELECTROLEVIEW_OPEN";
inline constexpr char SELECTROLEVIEW_BACK[] = "SELECTROLEVIEW_BACK";
inline constexpr char SELECTROLEVIEW_DELETE[] = "SELECTROLEVIEW_DELETE";
inline constexpr char CREATEROLEVIEW_BACK[] = "CREATEROLEVIEW_BACK";
inline constexpr char CREATEROLEVIEW_CREATEROLE[] = "CREATEROLEVIEW_CREATEROLE";
inline constexpr char SELECTROLEVIEW_DELETEROLE[] = "SELECTROLEVIEW_DELETEROLE";
inline constexpr char SELECTROLEVIEW_ENTERGAME[] = "SELECTROLEVIEW_ENTERGAME";
inline constexpr char CREATE_ROLE[] = "CREATE_ROLE";
inline constexpr char DELETE_ROLE[] = "DELETE_ROLE";
inline constexpr char NOTICEVIEW_OPEN[] = "NOTICEVIEW_OPEN";
inline constexpr char NOTICEVIEW_GETDATA[] = "NOTICEVIEW_GETDATA";

}  // namespace G::NotificationConstant
