/*
 * Lets the player write a line, counts down the characters left and sends it on the horn channel.
 * The send button first asks HoldsHorn and then calls sendChat, which a notification can also
 * reach directly; sendChat checks the text and the right to speak, and closes the window on
 * success. Show clears the field and refreshes the item count at each opening, while InitUIEvent
 * runs just for a new window.
 */
#include "features/chat/horn/ChatHornMediator.h"

#include "config/define/ChatType.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/widgets/OpenSources.h"
#include "util/Utf16.h"
#include "world/WorldNotes.h"

namespace G {

void ChatHornView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(otherBtn, "BtnOther");
  b.Part(exitBtn, "Bg/CommonTitle/BtnClose/Close");
  b.Part(inputField, "Bg/InputField");
  b.Part(endNumberText, "Bg/EndNumberText");
  b.Part(hornCountText, "Bg/NumberImg/Text");
  b.Part(speakerLongPressEventTrigger, "Bg/BtnLoudSpeaker");
  b.Part(stallBtn, "Bg/BtnStall");
  b.Part(emotionBtn, "Bg/BtnEmotion");
  b.Part(sendBtn, "Bg/BtnSend");
}

ChatHornMediator::ChatHornMediator() : WindowMediator("ChatHornMediator") {
  namespace N = NotificationConstant;
  On(N::CHAT_CHAT_HORN_SHOW, &ChatHornMediator::Show);
  On(N::EXTENDED_CHAT_HORN_SET_INPUT_TEXT, &ChatHornMediator::Insert, When::Live);
  On(N::CHAT_CHAT_EXTENDED_SEND_HORN, &ChatHornMediator::sendChat, When::Live);
  // Keeps the shown count up to date when items change while the window is open.
  On(N::GET_ITEM_NAD, &ChatHornMediator::showHorn, When::Live);
  On(N::OPEN_NPCDIALOGPANEL_STATE, &ChatHornMediator::Close, When::Live);
}

void ChatHornMediator::Show() {
  view.Open({.path = ChatHornView::kTemplate, .animation = true}, [this](ChatHornView& v, bool fresh) {
    if (fresh) InitUIEvent();
    showHorn();
    v.inputField->SetText("");
    // Set after the field is cleared, because inputValueChangedEvent writes to this same text when
    // the field changes.
    Localize(v.endNumberText, 21800806);
  });
}

void ChatHornMediator::InitUIEvent() {
  Click(view->exitBtn, [this] { OnExitclick(); });
  Click(view->otherBtn, [this] { OnExitclick(); });
  Click(view->stallBtn, [] { OpenSources(ChatInput::HornItem()); });
  Click(view->emotionBtn,
        [] { SendNotification(NotificationConstant::CHAT_CHAT_EXTENDED_SHOW, ChatInputTargetUI::HORN_UI); });
  Click(view->sendBtn, [this] { sendOnClick(); });
  EnterPresses(view->inputField, view->sendBtn);
  view->inputField->changed.Add([this](const std::string& str) { inputValueChangedEvent(str); });
  view->speakerLongPressEventTrigger->onStart.Add([] { Tip(40200003); });
}

void ChatHornMediator::showHorn() {
  constexpr int kCountedItem = 104078;
  // This number is for display. Whether the button may send is decided by HoldsHorn, which asks
  // for ChatInput::HornItem().
  view->hornCountText->SetText(std::to_string(ItemProxy::Instance()->GetParcelItemNumByID(kCountedItem)));
}

bool ChatHornMediator::isMax(std::string_view str) {
  constexpr int kLongest = 60;
  // Counts UTF-16 units, not bytes: 60 still fit and 61 are too many. A character outside the
  // basic plane, such as many emoji, counts as two.
  return u16::Length(str) > kLongest;
}

void ChatHornMediator::inputValueChangedEvent(const std::string& str) {
  // Has to count in the same units as the field's limit. With a limit of 60 and 12 units typed it
  // shows 48.
  view->endNumberText->SetText(Localized(21800807) + std::to_string(view->inputField->limit - u16::Length(str)));
}

void ChatHornMediator::Insert(const ChatInsertion& insertion) {
  ChatInput::InsertIfFits(*view->inputField, insertion, view->inputField->limit, false);
}

bool ChatHornMediator::HoldsHorn() { return ItemProxy::Instance()->GetParcelItemNumByID(ChatInput::HornItem()) >= 1; }

void ChatHornMediator::sendOnClick() {
  if (!HoldsHorn()) return ChatInput::TellHornCost();
  sendChat();
  // Goes out after each click by a player who holds a horn, even if sendChat turned the line down.
  SendNotification(NotificationConstant::CHAT_HORN_UI_SEND_CLICK);
}

void ChatHornMediator::sendChat() {
  const auto input = view->inputField;
  if (input->GetText().empty()) return Tip(21800809);
  if (!ChatInput::MaySpeakOn(ChatType::CHAT_TYPE_CHANNEL_HORN)) return;
  // After a refusal the window stays open with its text. Once closed, the text is gone, as Show
  // clears it.
  if (ChatProxy::Instance()->sendChat(input->GetText(), ChatType::CHAT_TYPE_CHANNEL_HORN, true, 0, true)) Close();
}

void ChatHornMediator::speakerLongPressEventTriggerOnClick(bool isStop) {
  if (HoldsHorn()) {
    const auto chat = ChatProxy::Instance();
    // The recording goes to the channel chosen in the chat, not to the horn channel that typed
    // lines use.
    ChatRecordVo press{.isStop = isStop, .channel = chat->sendChannel};
    isStop ? chat->stopRecord(press) : chat->startRecord(press);
  } else if (!isStop) {
    // Told on the press and not on the release, so that holding the button once brings one
    // message.
    ChatInput::TellHornCost();
  }
}

void ChatHornMediator::OnExitclick() {
  SendNotification(NotificationConstant::CHAT_CHAT_EXTEND_CLOSE);
  view.Close(true, true);
}

}  // namespace G
