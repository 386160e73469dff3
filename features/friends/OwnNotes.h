#pragma once

namespace G::NotificationConstant {

inline constexpr char OPEN_ADD_FRIEND_VIEW[] = "OPEN_ADD_FRIEND_VIEW";
inline constexpr char OPEN_ADD_FRIEND_VIEW_TWO[] = "OPEN_ADD_FRIEND_VIEW_TWO";
inline constexpr char UN_LOCK_SOCIALCONNECTION[] = "UN_LOCK_SOCIALCONNECTION";
inline constexpr char FRIEND_FUNCTION_OPEN[] = "FRIEND_FUNCTION_OPEN";
inline constexpr char FRIEND_FUNCTION_CLOSE[] = "FRIEND_FUNCTION_CLOSE";
inline constexpr char FRIEND_FUNCTION_ADD[] = "FRIEND_FUNCTION_ADD";
inline constexpr char FRIEND_FUNCTION_DEL[] = "FRIEND_FUNCTION_DEL";
inline constexpr char FRIEND_ADD_CHANGE[] = "FRIEND_ADD_CHANGE";
inline constexpr char FRIEND_GROUP_REMOVE_ROLE[] = "FRIEND_GROUP_REMOVE_ROLE";
inline constexpr char FRIEND_SHOW_CHANGE_GROUP[] = "FRIEND_SHOW_CHANGE_GROUP";
inline constexpr char FRIEND_ADD_BLACKLIST[] = "FRIEND_ADD_BLACKLIST";
inline constexpr char FRIEND_REFRESH_ALL_DATA[] = "FRIEND_REFRESH_ALL_DATA";
inline constexpr char FRIEND_HANDLE_RECEIVE_NEW_APPLY[] = "FRIEND_HANDLE_RECEIVE_NEW_APPLY";
inline constexpr char FRIEND_SEND_TO_SHOW_VIEW[] = "FRIEND_SEND_TO_SHOW_VIEW";
inline constexpr char FRIEND_REFRESH_DATA[] = "FRIEND_REFRESH_DATA";
inline constexpr char FRIEND_INSERT_ONE_LATELY_LINKMAN[] = "FRIEND_INSERT_ONE_LATELY_LINKMAN";
inline constexpr char FRIEND_RESET_TAB[] = "FRIEND_RESET_TAB";
inline constexpr char FRIEND_SHOW_WISH_UI[] = "FRIEND_SHOW_WISH_UI";
inline constexpr char FRIEND_REFRESH_WISH_UI[] = "FRIEND_REFRESH_WISH_UI";
inline constexpr char FRIEND_PLAY_WISH_TEXIAO[] = "FRIEND_PLAY_WISH_TEXIAO";
inline constexpr char MARRY_VIEW_OPEN[] = "MARRY_VIEW_OPEN";
inline constexpr char MARRY_VIEW_CLOSE[] = "MARRY_VIEW_CLOSE";
inline constexpr char ROLE_OPERATION_VIEW_RECEIVE_PLAYER_INFO[] = "ROLE_OPERATION_VIEW_RECEIVE_PLAYER_INFO";
inline constexpr char ROLE_OPERATION_VIEW_ROLE_HAS_DELETED[] = "ROLE_OPERATION_VIEW_ROLE_HAS_DELETED";
inline constexpr char SEE_PLAYER_EQUIPMENT_SHOW[] = "SEE_PLAYER_EQUIPMENT_SHOW";
inline constexpr char UI_CLOSE_ANIMATION_ACTION[] = "UI_CLOSE_ANIMATION_ACTION";
inline constexpr char PLAY_ANIMATION[] = "PLAY_ANIMATION";
inline constexpr char PANEL_SWORN_OPEN[] = "PANEL_SWORN_OPEN";
inline constexpr char PANEL_SWORN_CLOSE[] = "PANEL_SWORN_CLOSE";
inline constexpr char MASTER_SHOW_ENTRY[] = "MASTER_SHOW_ENTRY";
inline constexpr char MASTER_HIDE_ENTRY[] = "MASTER_HIDE_ENTRY";
inline constexpr char TS_SHOW_SETTING[] = "TS_SHOW_SETTING";
inline constexpr char TS_SHOW_ACCEPT_STUDENT[] = "TS_SHOW_ACCEPT_STUDENT";
inline constexpr char TS_CLOSE_ACCEPT_STUDENT[] = "TS_CLOSE_ACCEPT_STUDENT";
inline constexpr char TS_SHOW_GIVE_POWER[] = "TS_SHOW_GIVE_POWER";
inline constexpr char TS_LIST_SETTING_UPDATE[] = "TS_LIST_SETTING_UPDATE";
inline constexpr char TS_LIST_RECOMMEND_UPDATE[] = "TS_LIST_RECOMMEND_UPDATE";
inline constexpr char TS_TEACHER_STUDENT_INFO_UPDATE[] = "TS_TEACHER_STUDENT_INFO_UPDATE";
inline constexpr char TS_TEACHER_STUDENT_CONFIG_UPDATE[] = "TS_TEACHER_STUDENT_CONFIG_UPDATE";
inline constexpr char MY_ADDRESS_UPDATE[] = "MY_ADDRESS_UPDATE";

}  // namespace G::NotificationConstant
