#pragma once

namespace G::NotificationConstant {

inline constexpr char BULLET_WORDS_VIEW_SHOW[] = "BULLET_WORDS_VIEW_SHOW";
inline constexpr char CHAT_CHAT_EXTENDED_SHOW[] = "CHAT_CHAT_EXTENDED_SHOW";
inline constexpr char CHAT_CHAT_EXTENDED_HIDDEN[] = "CHAT_CHAT_EXTENDED_HIDDEN";
inline constexpr char CHAT_CHAT_EXTEND_CLOSE[] = "CHAT_CHAT_EXTEND_CLOSE";
inline constexpr char EXTENDED_CHAT_PRIVATE_SET_INPUT_TEXT[] = "EXTENDED_CHAT_PRIVATE_SET_INPUT_TEXT";
inline constexpr char EXTENDED_CHAT_SEND_GIFT_INPUT_TEXT[] = "EXTENDED_CHAT_SEND_GIFT_INPUT_TEXT";
inline constexpr char CHAT_CHAT_HORN_SHOW[] = "CHAT_CHAT_HORN_SHOW";
inline constexpr char CHAT_ON_SCREEN_SHOW[] = "CHAT_ON_SCREEN_SHOW";
inline constexpr char HORN_UI_SHOW[] = "HORN_UI_SHOW";
inline constexpr char ADD_PRIVATE_CHAT_INFOR[] = "ADD_PRIVATE_CHAT_INFOR";
inline constexpr char CHAT_NEW_CHAT_RECEIVE[] = "CHAT_NEW_CHAT_RECEIVE";

}  // namespace G::NotificationConstant
