/*
 * Shows the conversation with one contact as bubbles, with a clock, the friendliness and the
 * input. ResetView switches to a contact: it swaps the unsent drafts, clears the bubbles and adds
 * the lines given, each through AddNewTalkTemplate, which also serves lines that come later. New
 * bubbles scroll the talk to its end while it can be seen; otherwise Enabled does so for unread
 * lines when it shows again. A small panel tells the friendliness in detail.
 */
#include "features/friends/contacts/TalkListView.h"

#include "config/helpers/GameApp.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/input/PressEventTriggers.h"

namespace G {

void ShowFriendlyView::Fields(Binder& b) {
  b.Part(mask, "Bg/Mask");
  b.Part(name, "Name");
  b.Part(friendly, "Friendly");
  b.Part(canGet, "CanGet");
  b.Part(giftFriendly, "GiftFriendly");
  hearts.Fields(b, "HeartList/HeartFull");
}

void ShowFriendlyView::Show(const FriendVO& fv) {
  Node().SetActive(true);
  name->SetText(Localized(21801791) + fv.name + Localized(21801792));
  canGet->SetText(Localized(21801793) + "0/300");
  giftFriendly->SetText(Localized(21801794) + "500" + Localized(21801795));
  friendly->SetText(Degree(fv));
  hearts.Show(fv);
  Click(mask, [this] { Node().SetActive(false); });
}

// Shared by the panel and the head of the talk, so that both show the same text: the name of the
// degree, then the points in wide brackets.
std::string ShowFriendlyView::Degree(const FriendVO& fv) { return Format("{0}（{1}）", fv.M_FriendLy(), fv.friendly); }

void TalkListView::Fields(Binder& b) {
  b.Part(m_noMarryBg, "NoMarryBg");
  b.Part(m_marryBg, "MarryBg");
  b.Part(m_time, "Time");
  b.Part(m_textDegree, "FriendDegree/Degree");
  b.Part(m_mtcvParentNode, "Scroll View/Viewport/Content");
  b.Part(scroll_, "Scroll View");
  b.Part(m_buttonTrash, "ButtonSet/ButtonTrash");
  b.Part(m_btnShowKey, "ButtonSet/ButtonShowKey");
  b.Part(m_btnSpeek, "ButtonSet/ButtonSpeek");
  b.Part(m_btnShowSpeek, "ButtonSet/ButtonShowSpeek");
  b.Part(m_btnSend, "ButtonSet/ButtonSend");
  b.Part(m_btnFace, "ButtonSet/ButtonFace");
  b.Part(m_inputMsg, "ButtonSet/InputField");
  b.Part(leftTemplate, "LeftChatTemplate");
  b.Part(rightTemplate, "RightChatTemplate");
  b.Part(m_sfv, "ShowFriendlyView");
  b.Field(MaxInput, "MaxInput");
  b.Op("OnClickBtnShowDegree", &TalkListView::OnClickBtnShowDegree);
}

void TalkListView::Created() {
  // MaxInput may come from the template, as Fields binds it, so the limit is set here and not
  // where the field is declared.
  m_inputMsg->limit = MaxInput;
  OnClickBtnShowKey();
  Click(m_btnShowKey, [this] { OnClickBtnShowKey(); });
  Click(m_btnShowSpeek, [] { Tip(40200003); });
}

// What came while another window covered the talk has been seen now.
void TalkListView::Enabled() {
  // Without a contact nothing has been opened yet. Without an unread mark the talk stays where the
  // reader had scrolled it.
  if (!m_fv || !PrivateChatHistory::Unread().contains(m_fv->id)) return;
  PrivateChatHistory::MarkUnread(m_fv->id, false);
  ShowNewest();
}

void TalkListView::Frame() {
  const auto second = GameApp::getSreverSecond();
  // Runs each frame, but the text is made anew only when the second changes. shownSecond_ starts
  // at -1, so the first frame draws it.
  if (std::exchange(shownSecond_, second) == second) return;
  m_time->SetText(GameApp::getDateTime().Text("yyyy/M/d H:mm:ss"));
}

void TalkListView::ResetView(const Ptr<FriendVO>& contact, const List<Ptr<ChatVO>>& lines) {
  const auto former = m_fv;
  m_fv = contact;
  Node().SetActive(true);
  // Example: with "hi" typed for contact 7, a change to 9 stores "hi" under 7 and shows the draft
  // of 9, empty the first time; going back to 7 brings "hi" again. Opening the same contact anew
  // leaves the input as it is.
  if (former && former->id != contact->id) {
    drafts_[former->id] = m_inputMsg->GetText();
    m_inputMsg->SetText(drafts_[contact->id]);
  }
  // After m_fv is set, since Refresh ignores any contact but that one.
  Refresh(contact);
  m_marryBg->SetActive(false);
  m_noMarryBg->SetActive(true);
  SceneNodeUtility::removeAllChild(m_mtcvParentNode);
  if (!lines) return;
  for (const auto& line : lines) AddNewTalkTemplate(line);
}

void TalkListView::Refresh(const Ptr<FriendVO>& fv) {
  if (!m_fv || m_fv->id != fv->id) return;
  // The newer object replaces the old even if the degree is the same, because sending reads from
  // m_fv whether the contact is on line.
  m_fv = fv;
  m_textDegree->SetText(ShowFriendlyView::Degree(*fv));
}

void TalkListView::AddNewTalkTemplate(const Ptr<ChatVO>& line, bool marry) {
  // The sender decides the side: own lines use the right template at x 250, others the left one at
  // 60. The height comes from the template.
  const bool own = line->senderId == MyRole().roleid;
  const auto bubble = PlayerChatBubble::Create(own ? rightTemplate : leftTemplate, line, marry);
  bubble->Node().SetParent(m_mtcvParentNode, false);
  auto& root = bubble->Node().Find("Root")->Transform();
  root.SetLocalPosition({own ? 250.f : 60.f, root.LocalPosition().y, 0});
  if (Node().ActiveInScene()) ShowNewest();
}

// The layout needs a moment to make room for the bubble.
void TalkListView::ShowNewest() {
  After(RefTo(this), 0.1f, [this] {
    // Stopped first, or a list still gliding from a swipe would move away from the end again.
    scroll_->Stop();
    scroll_->SetVertical(0);
  });
}

void TalkListView::OnClickBtnShowKey() {
  ShowPart(m_inputMsg, true);
  ShowPart(m_btnSend, true);
  ShowPart(m_btnFace, true);
  HideParts(m_btnSpeek, m_btnShowKey, m_btnShowSpeek);
}

void TalkListView::OnClickBtnShowDegree() { m_sfv->Show(*m_fv); }

}  // namespace G
