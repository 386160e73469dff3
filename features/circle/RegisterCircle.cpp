/*
 * Wires the friends' circle and the red packets into the client. RegisterCircle calls one function
 * for each of the two; both provide their mediators and proxies first, then register the views
 * with their templates, then bind server commands to the handlers of a message class. After that
 * it adds two buttons: one sends the notification that opens the circle window, the other has the
 * red packet proxy take packets.
 */
#include "features/circle/CircleMessage.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/CircleProxy.h"
#include "features/circle/RedEnvelopeMessage.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "features/circle/card/PersonalInfoMediator.h"
#include "features/circle/feed/CircleMediator.h"
#include "features/circle/redpackets/RedEnvelopeBroadcastMediator.h"
#include "features/circle/redpackets/RedEnvelopeDetailMediator.h"
#include "features/circle/redpackets/RedEnvelopeEndMediator.h"
#include "features/circle/redpackets/RedEnvelopeMediator.h"
#include "features/circle/redpackets/RedEnvelopeSendMediator.h"
#include "features/circle/redpackets/RedEnvelopeTakeMediator.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

static void RegisterRedPackets() {
  Provide<RedEnvelopeBroadcastMediator>();
  Provide<RedEnvelopeDetailMediator>();
  Provide<RedEnvelopeEndMediator>();
  Provide<RedEnvelopeMediator>();
  Provide<RedEnvelopeProxy>();
  Provide<RedEnvelopeSendMediator>();
  Provide<RedEnvelopeTakeMediator>();

  Register<RedEnvelopeBroadcastView>({RedEnvelopeBroadcastView::kTemplate});
  Register<RedEnvelopeDetailItem>({RedEnvelopeDetailItem::kTemplate});
  Register<RedEnvelopeDetailView>({RedEnvelopeDetailView::kTemplate});
  RegisterWindow<RedEnvelopeEndView>(RedEnvelopeEndView::kTemplate, {.atOnce = true});
  Register<RedEnvelopeItemView>({RedEnvelopeItemView::kTemplate});
  Register<RedEnvelopeSendView>({RedEnvelopeSendView::kTemplate});
  Register<RedEnvelopeTakeView>({RedEnvelopeTakeView::kTemplate});
  Register<RedEnvelopeView>({RedEnvelopeView::kTemplate});
  Register<RedEnvelopeWelfareItemView>();

  using Message::RedEnvelopeMessage;
  // Two handlers don't carry the name of their command: CMD_REDPACKET_DEL goes to delRedEnvelope
  // and CMD_REDPACKET_INFO to updateRedEnvelope. Search by the command rather than by the handler.
  CommandManager::Bind(ProtocolOut::CMD_REDPACKET_DEL, &RedEnvelopeMessage::delRedEnvelope);
  CommandManager::Bind(ProtocolOut::CMD_REDPACKET_INFO, &RedEnvelopeMessage::updateRedEnvelope);
  CommandManager::Bind(ProtocolOut::CMD_REDPACKET_ADD, &RedEnvelopeMessage::CMD_REDPACKET_ADD);
  CommandManager::Bind(ProtocolOut::CMD_REDPACKET_ROB, &RedEnvelopeMessage::CMD_REDPACKET_ROB);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_REDPACKET_INFO, &RedEnvelopeMessage::CMD_ROLE_REDPACKET_INFO);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_REDPACKETITEM_INFO, &RedEnvelopeMessage::CMD_ROLE_REDPACKETITEM_INFO);

  // The point has no state of its own. `lit` asks the proxy anew at each call, so a change in the
  // packets shows once the point is evaluated again.
  AddRedPoint({.id = RedPointType::GANG_RED_PECKET, .parent = RedPointType::GANG_WELFARE, .lit = [] {
                 return RedEnvelopeProxy::Instance()->IsRedPointGuild();
               }});
}

static void RegisterFriendsCircle() {
  Provide<CircleMediator>();
  Provide<CircleProxy>();
  Provide<PersonalInfoMediator>();

  Register<CircleView>({CircleView::kTemplate});
  Register<PersonalInfoView>({PersonalInfoView::kTemplate});

  using Message::CircleMessage;
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_ZONE_QUREY_ONE, &CircleMessage::GetCircleData);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, &CircleMessage::getGiftInfo);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_ZONE_GET_RECEIVE_POP_ITEMS_INFO, &CircleMessage::GetReceiveGiftRecord);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_ZONE_NOTICE, &CircleMessage::CircleNew);
  // Both commands are bound above, so their answers have a handler by the time anything is asked.
  AskUntilAnswered({ProtocolOut::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, ProtocolOut::CMD_FRIEND_ZONE_QUREY_ONE});
}

void RegisterCircle() {
  RegisterFriendsCircle();
  RegisterRedPackets();

  namespace N = NotificationConstant;
  // `lit` reads a static flag, which CircleMediator::Select clears when the notices tab is chosen.
  // The button therefore stays marked until the notices are looked at, not just until the window
  // opens.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnSocial",
            .press = Sends(N::SHOW_MY_CIRCLE),
            .sound = "ui_baitan",
            .feature = OpenSystemType::OPEN_SYSTEM_FRIEND,
            .lit = [] { return CircleProxy::CircleNew; }});
  // The proxy is fetched at the press and not kept in the lambda, so nothing here depends on when
  // it is created.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/ChatBar/Scroll View/BG/BtnRedEnvelopeTip/Button",
            .press = [] { RedEnvelopeProxy::Instance()->quickTakeRedEnvelope(); }});
}

}  // namespace G
