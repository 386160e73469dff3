/*
 * Opens the bar on a notification and sends what is typed there as chat on the current channel.
 * Bind ties the buttons to their actions when the window is new, and Enter takes the same way as
 * the send button. Text from the extended chat panel arrives as a notification and goes through
 * HandleInput into the field.
 */
#include "features/chat/horn/BulletWordsMediator.h"

#include "config/define/ChatType.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/input/HotKey.h"

namespace G {

void BulletWordsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_btnSend, "ButtonSet/ButtonSend");
  b.Part(m_btnFace, "ButtonSet/ButtonFace");
  b.Part(m_btnClose, "ButtonSet/ButtonClose");
  b.Part(m_input, "ButtonSet/InputField");
}

void BulletWordsView::ShowTyping(bool shown) const {
  ShowPart(m_input, shown);
  ShowPart(m_btnSend, shown);
  ShowPart(m_btnFace, shown);
}

BulletWordsMediator::BulletWordsMediator() : WindowMediator("BulletWordsMediator") {
  namespace N = NotificationConstant;
  On(N::BULLET_WORDS_VIEW_SHOW, &BulletWordsMediator::ShowBulletWordsView);
  On(N::BULLET_WORDS_VIEW_CLOSE, &BulletWordsMediator::Close);
  // HandleInput uses the view without a check, hence When::Live; the show handler needs no window,
  // as it opens one.
  On(N::EXTENDED_CHAT_MARRY_SET_INPUT_TEXT, &BulletWordsMediator::HandleInput, When::Live);
}

void BulletWordsMediator::ShowBulletWordsView() {
  view.Open({.path = BulletWordsView::kTemplate}, [this](BulletWordsView& v, bool fresh) {
    v.ShowKey();
    // A window that is merely shown again still has its handlers, and binding again could make one
    // click act twice.
    if (fresh) Bind();
  });
}

void BulletWordsMediator::Close() {
  SendNotification(NotificationConstant::CHAT_CHAT_EXTEND_CLOSE);
  view.Close(false);
}

void BulletWordsMediator::Bind() {
  Click(view->m_btnClose, [this] { Close(); });
  Click(view->m_btnFace,
        [] { SendNotification(NotificationConstant::CHAT_CHAT_EXTENDED_SHOW, ChatInputTargetUI::MARRY_UI); });
  Click(view->m_btnSend, [this] { Send(); });
  EnterPresses(view->m_input, view->m_btnSend);
}

void BulletWordsMediator::HandleInput(const ChatInsertion& insertion) {
  ChatInput::InsertIfFits(*view->m_input, insertion, view->m_input->limit, false);
}

// Plain chat for the players nearby.
void BulletWordsMediator::Send() {
  constexpr int kChannel = ChatType::CHAT_TYPE_CHANNEL_CURRENT;
  const auto input = view->m_input;
  if (input->GetText().empty()) return Tip(21800796);
  if (!ChatInput::MaySpeakOn(kChannel)) return;
  // The field is emptied only if sendChat accepts the line; after a refusal the text stays, and
  // the player can change it and try again.
  if (ChatProxy::Instance()->sendChat(input->GetText(), kChannel, true, 0, true)) input->SetText("");
}

}  // namespace G
