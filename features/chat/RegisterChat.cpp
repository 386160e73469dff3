/*
 * Hooks the chat into the rest of the game in one call. RegisterChat provides the proxies and
 * mediators, registers the views, rows and bubbles, binds server commands to their handlers in
 * ChatMessage, and adds a button to the HUD. It holds no chat logic of its own: what it sets up
 * here runs later, on a command, a press or a view's creation.
 */
#include "features/chat/ChannelMsgProxy.h"
#include "features/chat/ChatMessage.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/KuafuChatProxy.h"
#include "features/chat/VoiceProcess.h"
#include "features/chat/horn/BulletWordsMediator.h"
#include "features/chat/horn/ChatHornMediator.h"
#include "features/chat/horn/HornMediator.h"
#include "features/chat/onscreen/ChatOnScreenMediator.h"
#include "features/chat/voice/ChatVoiceMediator.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/chat/window/ChatExtendedMediator.h"
#include "features/chat/window/ChatMediator.h"
#include "features/chat/window/ChatSettingViewUIMediator.h"
#include "features/chat/window/ChatView.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"
#include "world/botting/BotProxy.h"

namespace G {

void RegisterChat() {
  Provide<BulletWordsMediator>();
  Provide<ChannelMsgProxy>();
  Provide<ChatExtendedMediator>();
  Provide<ChatHornMediator>();
  Provide<ChatMediator>();
  Provide<ChatOnScreenMediator>();
  Provide<ChatProxy>();
  Provide<ChatSettingViewUIMediator>();
  Provide<ChatVoiceMediator>();
  Provide<HornMediator>();
  Provide<KuafuChatProxy>();

  // Types that bring a template pass it along; the rows and bubbles are registered without one.
  Register<BulletWordsView>({BulletWordsView::kTemplate});
  Register<ChatBubbleFit>();
  Register<ChatExtendedView>({ChatExtendedView::kTemplate});
  Register<ChatHornView>({ChatHornView::kTemplate});
  Register<ChatOnScreenItemView>();
  RegisterWindow<ChatOnScreenView>(ChatOnScreenView::kTemplate, {.fixture = true});
  Register<ChatSettingViewUI>({ChatSettingViewUI::kTemplate});
  Register<ChatTextRow>();
  Register<ChatView>({ChatView::kTemplate});
  RegisterWindow<HornView>(HornView::kTemplate, {.fixture = true});
  Register<PlayerChatBubble>();
  Register<RedChatBubble>();

  engine::Register<ChatVoiceView>({ChatVoiceView::kTemplate});
  engine::Register<VoiceProcess>();

  using Message::ChatMessage;
  // Each of these six commands ends in a handler of its own. The channel of all servers isn't
  // among them, because KuafuChatProxy subscribes to its message in Init.
  CommandManager::Bind(ProtocolOut::CMD_GM_MSG_CALLBACK, &ChatMessage::gmChat);
  CommandManager::Bind(ProtocolOut::CMD_SEND_PRIVATE_MSG, &ChatMessage::receivePrivateChat);
  CommandManager::Bind(ProtocolOut::CMD_VISIT_HUNDRED_REFRESH, &ChatMessage::digTreasureBroadcast);
  CommandManager::Bind(ProtocolOut::CMD_SEND_MSG_PRESENT, &ChatMessage::receiveSystemMessage);
  CommandManager::Bind(ProtocolOut::CMD_TIANGANG_REFRESHBROAD, &ChatMessage::tianGangBroad);
  CommandManager::Bind(ProtocolOut::CMD_EQUIP_MAKE_BROAD, &ChatMessage::equipMakeBroad);

  namespace N = NotificationConstant;
  // The button is found by its path, so the spelling has to match the scene, "BottonBtns" and the
  // space in "Scroll View" included. The condition is a lambda, so it reads the state when it is
  // asked and not at registration: the entry shows while the bot runs or a battle is being
  // watched.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/ChatBar/Scroll View/BG/BottonBtns/BtnBulletScreen",
            .press = Sends(N::BULLET_WORDS_VIEW_SHOW),
            .shows = [] { return BotProxy::Instance()->InBot() || MainDungeonProxy::isWitnessABattle; }});
}

}  // namespace G
