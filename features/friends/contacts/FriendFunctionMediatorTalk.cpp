/*
 * Runs the private talk of the friends window, from opening it to sending, receiving, recording
 * and clearing lines. A typed line goes from SendLine to the server and gets its bubble only when
 * ReceiveLine is handed the echo. The two share unheard_, which holds lines sent but not yet
 * echoed, and the unread marks, which ReceiveLine sets and OpenTalk takes away. Whoever is shown
 * in view->talk->m_fv is the receiver of all that is sent.
 */
#include "config/define/ChatType.h"
#include "engine/device/Device.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/contacts/FriendFunctionMediator.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/input/HotKey.h"
#include "ui/input/PressEventTriggers.h"

namespace G {

void FriendFunctionMediator::BindTalk() {
  const auto talk = view->talk;
  Click(talk->m_btnFace,
        [] { SendNotification(NotificationConstant::CHAT_CHAT_EXTENDED_SHOW, ChatInputTargetUI::PRIVATE_CHAT_UI); });
  Click(talk->m_btnSend, [this] { SendLine(); });
  EnterSends(talk->m_inputMsg, talk->m_btnSend, engine::Device::Current().isDesktop);
  Click(talk->m_buttonTrash, [this] { AskToClearTalk(); });
  // Pressing starts a recording and leaving the button ends it; both go through Record, which
  // differs only in the flag.
  talk->m_btnSpeek->onStart.Add([this] { Record(false); });
  talk->m_btnSpeek->onLeave.Add([this] { Record(true); });
}

void FriendFunctionMediator::OpenTalk(const Ptr<FriendVO>& fv) {
  // The mark goes first, so that EndDotWhenRead no longer finds this contact among the unread.
  PrivateChatHistory::MarkUnread(fv->id, false);
  FriendFunctionProxy::EndDotWhenRead();
  view->noTalk->SetActive(false);
  view->talk->ResetView(fv, FriendFunctionProxy::GetChatList(fv->id));
  if (engine::Device::Current().isDesktop) view->talk->m_inputMsg->Focus();  // elsewhere a keyboard would cover it
}

// Its contact is no longer chosen, so that a touch opens the talk again.
void FriendFunctionMediator::EndTalk() const {
  // The emotion panel would go on writing into it.
  if (view->talk->Node().Active()) SendNotification(NotificationConstant::CHAT_CHAT_EXTEND_CLOSE);
  // Hidden only after the check above, which asks whether the talk is still showing.
  HideParts(view->talk);
  ShowPart(view->noTalk, true);
  view->lately->SelectNone();
  if (view->linkMan->members) view->linkMan->members->SelectNone();
}

// It gets its bubble when the server echoes it. To who is off line it may not go out, so until then it stays.
void FriendFunctionMediator::SendLine() {
  const auto talk = view->talk;
  if (talk->m_inputMsg->GetText().empty()) return Tip(21801797);
  const std::string words = talk->m_inputMsg->GetText();
  const bool sent = FriendFunctionProxy::SendNewChat(words, talk->m_fv->id);
  if (!sent || !talk->m_fv->M_IsOnLine()) return;
  unheard_.Add({talk->m_fv->id, words});
  talk->m_inputMsg->SetText("");
}

// Of a stranger nobody tells whether he is on line.
void FriendFunctionMediator::TakeBack(const Line& line) {
  // Words go back only into the talk they were typed in. If the window is closed or shows another
  // contact, nothing is put back, and below, an input that already holds new text is left alone.
  if (!view || !view->talk->m_fv || view->talk->m_fv->id != line.receiver) return;
  if (view->talk->m_inputMsg->GetText().empty()) view->talk->m_inputMsg->SetText(line.words);
}

void FriendFunctionMediator::AskToClearTalk() {
  // Held by the question, so that the answer deletes the talk it was asked about, even if m_fv has
  // changed by then.
  const auto fv = view->talk->m_fv;
  AskFirst(Localized(21801173), Localized(21801174, fv->name), [this, fv] {
    FriendFunctionProxy::DeleteChat(fv->id);
    // The window may have been closed before the answer. Given no lines, ResetView removes the
    // bubbles and adds none.
    if (view) view->talk->ResetView(fv, {});
  });
}

void FriendFunctionMediator::Record(bool stop) {
  ChatRecordVo press{.isStop = stop, .receiver = view->talk->m_fv->id, .channel = ChatType::CHAT_TYPE_CHANNEL_PRIVATE};
  stop ? ChatProxy::Instance()->stopRecord(press) : ChatProxy::Instance()->startRecord(press);
}

// Takes in lines of both sides. Example: a contact writes while another window covers his talk.
// Then talks is true and seen is false, so the bubble is added, but he is also marked unread and
// the red point lights up; TalkListView::Enabled takes the mark away once the talk shows again.
void FriendFunctionMediator::ReceiveLine(const Ptr<PrivateChatInfoVo>& body) {
  const auto friends = FriendFunctionProxy::Instance();
  const std::int64_t partner = body->Partner().roleId;
  const auto talk = view ? view->talk : nullptr;
  const bool talks = talk && talk->Node().Active() && talk->m_fv->id == partner;
  const bool seen = talks && talk->Node().ActiveInScene();  // a covered talk goes on, and isn't seen
  if (!seen && !body->IsMine()) PrivateChatHistory::MarkUnread(partner, true);
  const auto line = friends->ReceiveNewChat(body);
  if (talks) talk->AddNewTalkTemplate(line);
  // For a contact off line SendLine left the words in the input, and this echo proves that they
  // went out. For one on line it emptied the input at once, so what stands there now is newer and
  // must stay.
  if (talks && body->IsMine() && !talk->m_fv->M_IsOnLine()) talk->m_inputMsg->SetText("");
  if (body->IsMine()) unheard_.Take();
  if (!seen && !body->IsMine()) RedPointMgr::SetUpdate(RedPointType::FRIEND_CHAT, true);
}

void FriendFunctionMediator::HandleInput(const ChatInsertion& pick) {
  // The limit is the one that typing has, since TalkListView::Created gives the input the same
  // MaxInput.
  ChatInput::InsertIfFits(*view->talk->m_inputMsg, pick, view->talk->MaxInput);
}

}  // namespace G
