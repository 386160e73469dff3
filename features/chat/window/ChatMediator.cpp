/*
 * Runs the chat window, its tabs, its input box and its record button. Show opens the view and
 * chooses a tab, and ShowChatViewUI writes that tab and its channel into ChatProxy, where sending,
 * recording, auto play and the quiz read them again. New lines come in through OnLine and picked
 * text through Insert, while sendOnClick takes the box through its checks before anything is sent.
 * Two flags govern the focus: writes_ says whether a change of tab may give it to the box, and
 * focuses_ marks the moments when the code itself does so.
 */
#include "features/chat/window/ChatMediator.h"

#include "config/define/ChatType.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/OwnNotes.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/RedEnvelopeVO.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildAnswerVO.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/widgets/GuildAnswerView.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/EmberFacade.h"
#include "gm/GMProxy.h"
#include "hud/HudNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "ui/input/HotKey.h"
#include "ui/input/PointerClickListener.h"
#include "ui/input/PressEventTriggers.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G {

ChatMediator::ChatMediator() : WindowMediator("ChatMediator") {
  namespace N = NotificationConstant;
  On(N::MAIN_UI_CHAT_SHOW, &ChatMediator::Show);
  On(N::MAIN_UI_CHAT_HIDDEN, &ChatMediator::Hide);
  // Not bound to a live view, since a team line flies over the screen with the window closed too.
  // OnLine therefore tests the view itself.
  On(N::CHAT_NEW_CHAT_RECEIVE, &ChatMediator::OnLine);
  On(N::POINTER_ON_NONE_UI, &ChatMediator::PutBack, When::Live);
  On(N::CHAT_RESET_CHAT_VIEW_POSITION, &ChatMediator::PutBack, When::Live);
  On(N::CHAT_CHAT_EXTENDED_SHOW_OPENED, &ChatMediator::Raise, When::Live);
  On(N::CHAT_CHAT_EXTENDED_HIDDEN, &ChatMediator::PutBack, When::Live);
  On(N::EXTENDED_CHAT_SET_INPUT_TEXT, &ChatMediator::Insert, When::Live);
  On(N::GANG_VIEW_REFRESH_INFO, &ChatMediator::ShowBottom, When::Live);
  On(N::GANG_VIEW_CLOSE_GANG_UI, &ChatMediator::ShowBottom, When::Live);
  On(N::GUILD_ANSWER_UPDATE, &ChatMediator::ShowQuiz, When::Live);
  On(N::GUILD_ANSWER_END, &ChatMediator::ShowQuiz, When::Live);
}

void ChatMediator::Show(int tab) {
  if (SceneController::isArenaScene()) return Tip(22500022);
  // Zero stands for no choice and opens the world tab.
  if (tab == 0) tab = ChatType::CHAT_TAB_WORLD;
  const bool writes = HotKey::IsEnter() || engine::Device::Current().isDesktop;  // there letters would move the hero
  const auto fill = [this, tab, writes](ChatView& v, bool fresh) {
    // The toggles must have their handlers before SetListShowIdx turns one on, or the list would
    // stay empty.
    if (fresh) Bind();
    writes_ = writes;
    v.ListLines({});
    // Sets tab and channel even if no toggle belongs to the number.
    ShowChatViewUI(tab, ChatProxy::GetChannelMsgType(tab));
    const auto place = std::ranges::find(ChatView::kTabs, tab, &ChatView::Tab::number) - ChatView::kTabs.begin();
    // Places count from 0 and toggles from 1. A tab that kTabs lacks gives one more than its size,
    // which finds no toggle: the list then stays empty.
    SetListShowIdx(static_cast<int>(place) + 1);
    // A wish for a page of the side panel holds for one opening; -1 means none, and is put back at
    // once.
    const int page = std::exchange(ChatProxy::Instance()->extendIndex, -1);
    if (page >= 0) SendNotification(NotificationConstant::CHAT_CHAT_EXTENDED_SHOW_INDEX, ChatExtendScrollType{page});
    GMProxy::Instance()->initCommand();
  };
  view.Open({.path = ChatView::kTemplate, .history = true, .animation = true}, fill);
}

void ChatMediator::SetListShowIdx(int n) const {
  // Turning them off first makes the next step a real change, so SelectTab runs even for the tab
  // that was on before.
  view->ToggleGroupTab->SetAllOff();
  if (const auto toggle = At1(view->toggleList, n, Ref<Toggle>())) toggle->SetOn(true);
}

void ChatMediator::Bind() {
  namespace N = NotificationConstant;
  for (std::size_t i = 0; i < ChatView::kTabs.size(); ++i) {
    // One index serves both lists, so the toggles have to stand in the order of kTabs.
    view->toggleList.at(i)->changed.Add([this, i](bool on) {
      if (on) SelectTab(ChatView::kTabs.at(i));
    });
  }
  Click(view->btnClose, [this] {
    PutBack();
    // Goes through the same notification that other senders use, and which Hide answers.
    SendNotification(N::MAIN_UI_CHAT_HIDDEN);
    SendNotification(N::CHAT_CHAT_EXTEND_CLOSE);
  });
  Click(view->btnSend, [this] {
    sendOnClick();
    SendNotification(N::CHAT_CHAT_EXTEND_CLOSE);
  });
  EnterSends(view->input, view->btnSend);
  Click(view->btnExtended, [] { SendNotification(N::CHAT_CHAT_EXTENDED_SHOW, ChatInputTargetUI::CHAT_UI); });
  Click(view->btnSetting, [] { SendNotification(N::CHAT_CHAT_SETTING_SHOW); });
  Click(view->btnRedEnvelope, [] { SendNotification(N::RED_ENVELOPE_UI_OPEN, RedEnvelopeSendType::WORLD); });
  Click(view->btnAutoPlayAudio, [this] { SetAutoPlay(!view->autoPlayMark->Active()); });
  Click(view->btnSpeaker, [] { Tip(40200003); });
  Click(view->btnHorn, ShowHorn);
  Click(view->btnJoinGuild, JoinGuild);
  view->record->onStart.Add(StartRecording);
  view->record->onLeave.Add([this] { StopRecording(); });
  view->input->selected.Add([this] { InputSelected(); });
  view->guildAnswerView->countTimeEnd = GangProxy::requestGuildAnswerInfo;
  view->ShowQuiz(false);
  view->onBGClick = [] { SendNotification(N::CHAT_CHAT_EXTEND_CLOSE); };
  view->onPlayerHeadClick = playerOnClick;
  view->onVoiceClick = PlayVoice;
}

void ChatMediator::SelectTab(const ChatView::Tab& tab) {
  // Picks from the lines that ChatProxy keeps, so those that came while another tab was open
  // appear here as well.
  view->ListLines(Where(ChatProxy::Instance()->chatPoList, [&](const auto& line) {
    return std::ranges::find(tab.channels, line->channelId) != tab.channels.end();
  }));
  // A tab can show several channels, but what is written goes to the first of them.
  ShowChatViewUI(tab.number, tab.channels.front());
  if (tab.number == ChatType::CHAT_TAB_GUILD) {
    GangProxy::requestGuildAnswerInfo();
  } else {
    view->ShowQuiz(false);
  }
  view->ColourTabs();
  // A player who has not written yet only gets the lines, without the box taking the focus.
  if (!writes_ || !view->input->Node().Active()) return;
  // Focus sets off InputSelected while it runs. The flag keeps that call from counting as a touch
  // by the player, which would set writes_ and could show the team notice.
  focuses_ = true;
  view->input->Focus();
  focuses_ = false;
}

void ChatMediator::ShowChatViewUI(int tab, int channel) {
  if (ChatProxy::Instance()->IsRecording()) ChatProxy::Instance()->dropRecord();  // it was meant for the tab before
  ChatProxy::Instance()->sendChannel = channel;
  ChatProxy::Instance()->currentTab = tab;
  // Follows currentTab, because AutoPlayKey builds on it; earlier, the setting of the previous tab
  // would be read and overwritten. Whatever is not AUTO_PLAY_OFF counts as on.
  SetAutoPlay(engine::Preferences::Int(AutoPlayKey()) != ChatType::AUTO_PLAY_OFF);
  ShowBottom();
}

// Who has no guild is offered one in place of the box.
void ChatMediator::ShowBottom() {
  const int tab = ChatProxy::Instance()->currentTab;
  view->setBottomContent(tab, MyRole().camp != 0, GangProxy::haveGuild());
  Localize(view->inputHolder, tab == ChatType::CHAT_TAB_WORLD ? 70003018 : 21801421, ChatProxy::getWorldChatCost());
}

const char* ChatMediator::AutoPlayKey() { return ChatType::getAudioSettingByTab(ChatProxy::Instance()->currentTab); }

// Keeps the stored setting and the mark in step, for the button as well as for a change of tab.
void ChatMediator::SetAutoPlay(bool on) {
  engine::Preferences::SetInt(AutoPlayKey(), on ? ChatType::AUTO_PLAY_ON : ChatType::AUTO_PLAY_OFF);
  view->autoPlayMark->SetActive(on);
}

void ChatMediator::OnLine(const Ptr<ChatVO>& vo) {
  // A line for another tab is not lost: SelectTab finds it in chatPoList.
  if (view && ChatProxy::channelBelongTab(vo->channelId) == ChatProxy::Instance()->currentTab) view->showNewChat(vo);
  if (vo->channelId == ChatType::CHAT_TYPE_CHANNEL_TEAM && TeamProxy::Instance()->HasMyTeam()) {
    SendNotification(NotificationConstant::CHAT_ON_SCREEN_SHOW, FlyingLine{vo->message});
  }
}

// A phrase is cut to what fits. What is left of an emotion or an item would be something else.
void ChatMediator::Insert(const ChatInsertion& insertion) {
  const auto input = view->input;
  const std::string added = ChatInput::Inserted(insertion);
  // Judged by the characters alone, so a phrase that contains # or [ takes this way too.
  if (added.find_first_of("#[") != added.npos) return ChatInput::InsertIfFits(*input, insertion, input->limit);
  input->SetText(input->GetText() + added);
  input->Focus();  // so that Enter sends it
}

void ChatMediator::sendOnClick() {
  const int channel = ChatProxy::Instance()->sendChannel;
  // A line break would split the chat line. The box gets the changed text back, so the player sees
  // what is sent.
  const std::string line = text::Replaced(view->input->GetText(), "\n", " ");
  view->input->SetText(line);
  if (line.empty()) return Tip(21800809);
  if (ChatProxy::isInChatCD(channel)) return;
  if (!PassesChannel(channel)) return;
  // Comes before sendChat, so that a command is carried out and not shown to others. It starts no
  // cooldown.
  if (GMProxy::Instance()->RunShortcut(line) != GMProxy::Shortcut::None) return view->input->SetText("");
  // If sending fails, the text stays in the box and no cooldown starts, so the player can try
  // again.
  if (!ChatProxy::Instance()->sendChat(line, channel, true, 0, true)) return;
  ChatProxy::startChatCD(channel);
  view->input->SetText("");
}

bool ChatMediator::PassesChannel(int channel) {
  const bool world = channel == ChatType::CHAT_TYPE_CHANNEL_WORLD;
  // The VIP test concerns the world channel alone; MaySpeakOn below applies to every channel.
  if (world && !VipProxy::Instance()->VipDetect(VipSVO::Function::WorldChannelChat, true)) return false;
  return ChatInput::MaySpeakOn(channel);
}

bool ChatMediator::LacksTeam() {
  return ChatProxy::Instance()->sendChannel == ChatType::CHAT_TYPE_CHANNEL_TEAM && !TeamProxy::Instance()->GetMyTeam();
}

// Said once, until the player has been seen in a team again.
void ChatMediator::InputSelected() {
  const auto chat = ChatProxy::Instance();
  // Stands before the check of focuses_, so a mere change of tab also arms the notice again.
  if (TeamProxy::Instance()->GetMyTeam()) chat->isShowNotInTeamTips = true;
  if (focuses_) return;  // he only looks at the tab
  // From here on a change of tab gives the box the focus, until Show sets the flag anew.
  writes_ = true;
  // The flag is used up only if the team is really lacking, because the exchange does not run
  // otherwise. Touching the box on the world tab leaves the notice for later.
  if (LacksTeam() && std::exchange(chat->isShowNotInTeamTips, false)) chat->Refuse(chat->sendChannel, 21800345);
}

void ChatMediator::playerOnClick(const std::string&) { Tip(21800810); }

void ChatMediator::PlayVoice(const Ref<SceneNode>& row) {
  // The name of the row carries the number of its clip, so whoever places the row has to name it
  // so.
  SendNotification(NotificationConstant::CHAT_VOICE_PLAY, text::Int(row->Name()));
  row->Get<PlayerChatBubble>()->PulseHorn();
}

void ChatMediator::StartRecording() {
  const auto chat = ChatProxy::Instance();
  // Refused before anything starts, so the release that follows finds no recording and
  // StopRecording does nothing.
  if (LacksTeam()) return Tip(21800345);
  if (chat->sendChannel == ChatType::CHAT_TYPE_CHANNEL_TEAM) return chat->startTeamRecord();
  ChatRecordVo press{.channel = chat->sendChannel};
  chat->startRecord(press);
}

// Also when the team has ended during the press, or the game would stay silent.
void ChatMediator::StopRecording() {
  const auto chat = ChatProxy::Instance();
  if (!chat->IsRecording()) return;
  if (!view) return chat->dropRecord();  // who closes it has thought better of it
  // Has to take the same branch as StartRecording. It does, because ShowChatViewUI drops a running
  // recording before it changes sendChannel.
  if (chat->sendChannel == ChatType::CHAT_TYPE_CHANNEL_TEAM) return chat->stopTeamRecord();
  ChatRecordVo press{.channel = chat->sendChannel};
  chat->stopRecord(press);
}

void ChatMediator::ShowHorn() {
  ChatInput::TellHornCost();
  SendNotification(NotificationConstant::CHAT_CHAT_HORN_SHOW);
}

void ChatMediator::JoinGuild() {
  // While the guild system is still locked, a tip takes the place of the window.
  if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_GUILD_MAIN)) return Tip(22500474);
  SendNotification(NotificationConstant::GANG_VIEW_OPEN_CREATE_UI);
}

void ChatMediator::ShowQuiz() {
  // News of the quiz can come while another tab is open, and must not bring it up there.
  if (ChatProxy::Instance()->currentTab != ChatType::CHAT_TAB_GUILD) return;
  const auto quiz = GangProxy::Instance()->guildAnswerData;
  // No data and step 0 both mean that no quiz runs, which also keeps the last line from reading an
  // empty pointer.
  const bool running = quiz && quiz->step != 0;
  view->ShowQuiz(running);
  if (running) view->guildAnswerView->showView(*quiz);
}

}  // namespace G
