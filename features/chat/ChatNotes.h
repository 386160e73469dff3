/*
 * Names the notifications by which the chat and its windows talk to each other, each with the type
 * of its payload. Payload types are mostly just declared, which keeps this header light; whoever
 * sends or reads one includes its full definition.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
struct ChatInsertion;
template <class...>
struct IdValueVO;
// Can be declared without its values because a scoped enum is an int unless it says otherwise.
enum class ChatInputTargetUI;
struct ChatVO;
struct PrivateChatInfoVo;

// A line that is to fly over the scene. The player may have switched off what is only talk.
struct FlyingLine {
  std::string text;
  // `ChatProxy` leaves this true for the lines it sends.
  bool isTalk = true;
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> BULLET_WORDS_VIEW_SHOW{"BULLET_WORDS_VIEW_SHOW"};
inline constexpr Notification<ChatInputTargetUI> CHAT_CHAT_EXTENDED_SHOW{"CHAT_CHAT_EXTENDED_SHOW"};
inline constexpr Notification<> CHAT_CHAT_EXTENDED_HIDDEN{"CHAT_CHAT_EXTENDED_HIDDEN"};
inline constexpr Notification<> CHAT_CHAT_EXTEND_CLOSE{"CHAT_CHAT_EXTEND_CLOSE"};
inline constexpr Notification<ChatInsertion> EXTENDED_CHAT_PRIVATE_SET_INPUT_TEXT{
    "EXTENDED_CHAT_PRIVATE_SET_INPUT_TEXT"};
inline constexpr Notification<ChatInsertion> EXTENDED_CHAT_SEND_GIFT_INPUT_TEXT{"EXTENDED_CHAT_SEND_GIFT_INPUT_TEXT"};
inline constexpr Notification<> CHAT_CHAT_HORN_SHOW{"CHAT_CHAT_HORN_SHOW"};
inline constexpr Notification<FlyingLine> CHAT_ON_SCREEN_SHOW{"CHAT_ON_SCREEN_SHOW"};
// `ChatProxy` fills it with the sender's name, the message and false.
inline constexpr Notification<Ptr<IdValueVO<std::string, std::string, bool>>> HORN_UI_SHOW{"HORN_UI_SHOW"};
inline constexpr Notification<Ptr<PrivateChatInfoVo>> ADD_PRIVATE_CHAT_INFOR{"ADD_PRIVATE_CHAT_INFOR"};
inline constexpr Notification<Ptr<ChatVO>> CHAT_NEW_CHAT_RECEIVE{"CHAT_NEW_CHAT_RECEIVE"};

}  // namespace G::NotificationConstant
