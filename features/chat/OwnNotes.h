/*
 * Names the notifications of the chat together with the type of what they carry. The template
 * argument is the payload, and an empty list means none, so a sender with the wrong payload type
 * fails at compile time. Being inline, each constant is one object in the whole program, however
 * many sources include it.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// A name is enough for the constants below. Whoever builds or reads an insertion needs the full
// definition.
struct ChatInsertion;
// Without a stated base the enum rests on int, so its definition elsewhere must not choose another
// one.
enum class ChatExtendScrollType;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<ChatExtendScrollType> CHAT_CHAT_EXTENDED_SHOW_INDEX{"CHAT_CHAT_EXTENDED_SHOW_INDEX"};
inline constexpr Notification<> CHAT_CHAT_EXTENDED_SHOW_OPENED{"CHAT_CHAT_EXTENDED_SHOW_OPENED"};
inline constexpr Notification<ChatInsertion> EXTENDED_CHAT_SET_INPUT_TEXT{"EXTENDED_CHAT_SET_INPUT_TEXT"};
inline constexpr Notification<ChatInsertion> EXTENDED_CHAT_HORN_SET_INPUT_TEXT{"EXTENDED_CHAT_HORN_SET_INPUT_TEXT"};
inline constexpr Notification<> CHAT_CHAT_SETTING_SHOW{"CHAT_CHAT_SETTING_SHOW"};
// ChatProxy sends true when a recording starts and false when it stops or is dropped while
// running.
inline constexpr Notification<bool> CHAT_VOICE_PRESSRECORD{"CHAT_VOICE_PRESSRECORD"};
inline constexpr Notification<int> CHAT_VOICE_PLAY{"CHAT_VOICE_PLAY"};
inline constexpr Notification<> CHAT_HORN_UI_SEND_CLICK{"CHAT_HORN_UI_SEND_CLICK"};
inline constexpr Notification<> CHAT_RESET_CHAT_VIEW_POSITION{"CHAT_RESET_CHAT_VIEW_POSITION"};
inline constexpr Notification<ChatInsertion> EXTENDED_CHAT_MARRY_SET_INPUT_TEXT{"EXTENDED_CHAT_MARRY_SET_INPUT_TEXT"};

// Nobody hears these yet.
inline constexpr Notification<ChatInsertion> EXTENDED_CHAT_KNIGHT_SET_INPUT_TEXT{"EXTENDED_CHAT_KNIGHT_SET_INPUT_TEXT"};
inline constexpr Notification<ChatInsertion> EXTENDED_CHAT_CIRCLE_SET_INPUT_TEXT{"EXTENDED_CHAT_CIRCLE_SET_INPUT_TEXT"};
inline constexpr Notification<ChatInsertion> EXTENDED_CHAT_EDITORCIRCLE_SET_INPUT_TEXT{
    "EXTENDED_CHAT_EDITORCIRCLE_SET_INPUT_TEXT"};
inline constexpr Notification<ChatInsertion> EXTENDED_CHAT_MYMESSAGEINFO_SET_INPUT_TEXT{
    "EXTENDED_CHAT_MYMESSAGEINFO_SET_INPUT_TEXT"};

// Nobody sends these yet.
inline constexpr Notification<> BULLET_WORDS_VIEW_CLOSE{"BULLET_WORDS_VIEW_CLOSE"};
inline constexpr Notification<> CHAT_CHAT_EXTENDED_SEND_HORN{"CHAT_CHAT_EXTENDED_SEND_HORN"};

// Nobody sends or hears these yet.
inline constexpr Notification<> CHAT_VOICE_RECORD_SHOW{"CHAT_VOICE_RECORD_SHOW"};
inline constexpr Notification<> CHAT_CHAT_EXTENDED_SEND_CHAT{"CHAT_CHAT_EXTENDED_SEND_CHAT"};
inline constexpr Notification<> CHAT_CHAT_HORN_HIDDEN{"CHAT_CHAT_HORN_HIDDEN"};
inline constexpr Notification<> CHAT_VOICE_READVOICE_CALLBACK{"CHAT_VOICE_READVOICE_CALLBACK"};
inline constexpr Notification<> CHAT_VOICE_VIEW_CLOSE{"CHAT_VOICE_VIEW_CLOSE"};
inline constexpr Notification<> CHAT_UI_POSITION_CHANGE{"CHAT_UI_POSITION_CHANGE"};
inline constexpr Notification<> CHAT_UI_SEND_CLICK{"CHAT_UI_SEND_CLICK"};

}  // namespace G::NotificationConstant
