/*
 * Lets the player write a short call for members and posts it, with the team or raid group, to a
 * recruit channel or the guild. The mode set at opening decides the party, the captions, the
 * default text and the recruit channel. A call is saved before it is sent, and the history offers
 * saved calls to be put back into the input.
 */
#include "features/teams/joining/TeamCallMediator.h"

#include "config/define/ChatType.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamCallChatVO.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"
#include "util/MaskWord.h"
#include "util/Utf16.h"

namespace G {

void CallHistoryItem::Fields(Binder& b) { b.Part(m_Txt, "Text"); }

void CallHistoryItem::Created() {
  // The whole row is the button, so its own node takes the click.
  Click(RefTo(&Node()), [this] { Select(); });
}

void CallHistoryItem::OnRenderer() { m_Txt->SetText(GetData<Ptr<TeamCallData>>()->m_CallValue); }

void TeamCallPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_InputSpeak, "Input");
  b.Part(m_TxtLeftWords, "LeftWords");
  b.Part(m_TxtTarget, "Target");
  b.Part(m_TxtStatic, "Caption");
  b.Part(m_BtnClose, "BtnClose");
  b.Part(m_BtnHis, "BtnHistory");
  b.Part(m_BtnTeamChannel, "BtnRecruit");
  b.Part(channelLabel, "BtnRecruit/Text");
  b.Part(m_BtnBanghuiChannel, "BtnGuild");
  b.Part(m_GoHisListContainer, "History");
  b.Rows<CallHistoryItem>(m_DL, "History/Content");
}

TeamCallMediator::TeamCallMediator() : WindowMediator("TeamCallMediator") {
  On(NotificationConstant::OPEN_TEAMCALLPANEL, &TeamCallMediator::Open);
  On(NotificationConstant::ONSAVED_TEAMCALLDATA, &TeamCallMediator::ShowHistoryAndTarget, When::Live);
}

void TeamCallMediator::Open(TeamCallPanel::Plat plat) {
  view.Open({.path = TeamCallPanel::kTemplate, .animation = true}, [this, plat](TeamCallPanel& panel, bool fresh) {
    m_Plat = plat;
    // Bound once per panel, because handlers added to the input's changed event would pile up with
    // each opening.
    if (fresh) Bind();
    ShowHistoryAndTarget();
    // A reused panel may still hold text, so the count of what is left is worked out from the
    // input and not taken as full.
    Typed(panel.m_InputSpeak->GetText());
    Localize(panel.m_TxtStatic, OfTeam() ? 21801287 : 21801288);
    Localize(panel.channelLabel, OfTeam() ? 21801285 : 21801286);
  });
}

void TeamCallMediator::Bind() {
  view->m_InputSpeak->changed.Add([this](const std::string& text) { Typed(text); });
  Click(view->m_BtnClose, [this] { view.Close(true, true); });
  Click(view->m_BtnHis, [history = view->m_GoHisListContainer] { history->SetActive(!history->Active()); });
  Click(view->m_BtnBanghuiChannel, [this] { CallGuild(); });
  Click(view->m_BtnTeamChannel, [this] { CallRecruits(); });
  view->m_DL->InitRendererList([this](DynamicInfinityItem& row) {
    view->m_InputSpeak->SetText(row.GetData<Ptr<TeamCallData>>()->m_CallValue);
    view->m_GoHisListContainer->SetActive(false);
  });
}

void TeamCallMediator::ShowHistoryAndTarget() {
  view->m_DL->SetDataProvider(TeamProxy::Instance()->GetTeamCallHistorys());
  // Without a team or group the target text stays as it is.
  if (const auto party = TeamProxy::Instance()->Own(OfTeam()).mine)
    view->m_TxtTarget->SetText(party->GetTargetName(false));
}

void TeamCallMediator::Typed(const std::string& text) const {
  // Measured with u16, not by the bytes of the string. With a limit of 10, a text of length 7
  // leaves 3; one of length 12 is cut to its first 10 and leaves 0.
  const int length = u16::Length(text);
  // Set quietly, so that the cut does not call this method again through the changed event.
  if (length > m_IntMaxWordsCount) view->m_InputSpeak->SetQuietly(u16::Cut(text, 0, m_IntMaxWordsCount));
  Localize(view->m_TxtLeftWords, 22500331, std::max(m_IntMaxWordsCount - length, 0));
}

void TeamCallMediator::CallGuild() {
  // The window stays open with its text when there is no guild to call.
  if (MyRole().guildId == 0) return Tip(21800667);
  Send2Channel(ChatType::CHAT_TYPE_CHANNEL_GUILD);
  view.Close(true, true);
}

void TeamCallMediator::CallRecruits() {
  // Tested here so that the player gets a tip; Send2Channel would stop without one.
  if (!TeamProxy::Instance()->Own(OfTeam()).mine) return Tip(21801290);
  Send2Channel(OfTeam() ? ChatType::CHAT_TYPE_CHANNEL_RECRUIT : ChatType::CHAT_TYPE_CHANNEL_RAID_RECRUIT);
  view.Close(true, true);
}

void TeamCallMediator::Send2Channel(int channel) const {
  std::string call = view->m_InputSpeak->GetText();
  // A masked word ends the call before it is saved, so it can't come back through the history.
  if (MaskWord::Instance().BlMaskWords(call)) return Tip(21801289);
  // An empty input stands for the default text of the mode, which is then saved like a typed one.
  if (call.empty()) call = Localized(OfTeam() ? 22500747 : 22500748);
  // Saved ahead of the checks below, so a call held back by the cooldown or by the channel's rules
  // can be picked from the history later.
  TeamProxy::Instance()->SaveCallData(New<TeamCallData>(call));
  view->m_InputSpeak->SetText("");
  const auto party = TeamProxy::Instance()->Own(OfTeam()).mine;
  if (!party || ChatProxy::isInChatCD(channel) || !ChatInput::MaySpeakOn(channel)) return;
  ChatProxy::Instance()->sendInviteToTeam({party, call}, channel);
  // Starts only after a call has gone out, and for this channel alone.
  ChatProxy::startChatCD(channel);
}

}  // namespace G
