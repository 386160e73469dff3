/*
 * Decodes the server's red packet commands and passes the results to RedEnvelopeProxy, which keeps
 * the state and tells the views. Each handler reads its fields one after another from the same
 * stream, so the order of the reads is the format itself. Packets go through ReadPacket, which
 * leaves the list of takers to ReadTakers. The answer to an attempt to take a packet also opens
 * the result window and may post the packet's password to the chat.
 */
#include "features/circle/RedEnvelopeMessage.h"

#include "config/define/ChatType.h"
#include "config/helpers/ShownName.h"
#include "config/helpers/StringUtil.h"
#include "features/chat/ChatProxy.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "net/wire/ByteArray.h"
#include "ui/dialogs/PopTips.h"
#include "util/Text.h"

namespace Message {

using G::ByteArray, G::RedEnvelopeProxy;

void RedEnvelopeMessage::delRedEnvelope(ByteArray& bytes) {
  RedEnvelopeProxy::Instance()->delRedEnvelope(bytes.ReadVarint32());
}

// A single packet is news about that one; any other number is the whole list.
void RedEnvelopeMessage::updateRedEnvelope(ByteArray& bytes) {
  // A count of 0 leaves this empty, and the proxy's list is then emptied too.
  RedEnvelopeProxy::Packets packets;
  for (int left = bytes.ReadShort(); left > 0; --left) packets.push_back(ReadPacket(bytes));
  if (packets.size() == 1) return RedEnvelopeProxy::Instance()->addRedEnvelop(packets.front());
  RedEnvelopeProxy::Instance()->updatelistRedEnvelope(std::move(packets));
}

// Of all that it says about a new packet only the sender matters.
void RedEnvelopeMessage::CMD_REDPACKET_ADD(ByteArray& bytes) {
  // Unused, but it has to be read to reach the sender's id behind it.
  bytes.ReadString();
  if (bytes.ReadLong() == G::MyRole().roleid) G::Tip(22000008);
}

// Needs the packet to be in the proxy's list, as its costItem, redType and key aren't part of the
// answer. For an unknown id nothing is shown or said.
void RedEnvelopeMessage::CMD_REDPACKET_ROB(ByteArray& bytes) {
  const int id = bytes.ReadVarint32();
  const bool world = G::RedEnvelopeSendType{bytes.ReadVarint32()} == G::RedEnvelopeSendType::WORLD;
  const G::RedEnvelopeType type{bytes.ReadVarint32()};
  const std::string take = bytes.ReadString(), sender = bytes.ReadString();
  const auto packet = RedEnvelopeProxy::Instance()->getRedEnvelop(id);
  if (!packet) return;
  // The amount is the second piece, so the string must hold at least two.
  const int value = G::text::Int(G::StringUtil::SplitOften1(take).at(1));
  G::NoteSender::SendNotification(
      G::NotificationConstant::RED_ENVELOPE_END_UI_OPEN,
      engine::New<G::RedEnvelopEndVO>(id, value, type, packet->costItem, G::ShownName(sender)));
  // Its sender chose the password. The chat also carries the operators' commands, which begin like this.
  constexpr char kCommand = '-';
  // Leading blanks are skipped before the test, so " -x" counts as a command just like "-x".
  const std::size_t first = packet->key.find_first_not_of(" \t\r\n");
  const bool command = first != std::string::npos && packet->key.at(first) == kCommand;
  if (packet->redType != G::RedEnvelopeType::KEY || command) return;
  // The channel follows the target named in the answer, not the one stored with the packet.
  const int channel = world ? G::ChatType::CHAT_TYPE_CHANNEL_WORLD : G::ChatType::CHAT_TYPE_CHANNEL_GUILD;
  G::ChatProxy::Instance()->sendChat(packet->key, channel, true, 0, true);
}

void RedEnvelopeMessage::CMD_ROLE_REDPACKET_INFO(ByteArray& bytes) {
  const int world = bytes.ReadVarint32(), guild = bytes.ReadVarint32();
  RedEnvelopeProxy::Instance()->setTakedNum(world, guild);
}

void RedEnvelopeMessage::CMD_ROLE_REDPACKETITEM_INFO(ByteArray& bytes) {
  const auto model = RedEnvelopeProxy::Instance();
  const int count = bytes.ReadShort();
  // Cleared first because addWelfareRed appends; otherwise each message would list the old grants
  // again.
  model->listRedEnvelopeWelfare.clear();
  for (int i = 0; i < count; ++i) {
    // The reads sit in separate statements to fix their order. The number comes last on the wire,
    // and as the sole read among the call's arguments it can't be reordered with another.
    const std::int64_t index = bytes.ReadLong();
    const int itemId = bytes.ReadVarint32();
    const std::int64_t createTime = bytes.ReadLong(), expireTime = bytes.ReadLong();
    model->addWelfareRed(index, bytes.ReadVarint32(), itemId, createTime, expireTime);
  }
}

// "name|copper,name|copper", where a name may hold either sign: an entry ends with its number.
std::vector<G::PersonMoney> RedEnvelopeMessage::ReadTakers(std::string_view takers) {
  // A piece that doesn't end in a number is kept as the start of a name. "a,b|5,c|7" splits into
  // "a", "b|5" and "c|7": "a," is held back, "b" joins it, and the results are "a,b" with 5 and
  // "c" with 7.
  std::vector<G::PersonMoney> list;
  std::string name;
  G::text::EachPiece(takers, ',', [&](std::string_view piece) {
    const std::size_t mark = piece.rfind('|');
    const auto money = mark == piece.npos ? std::nullopt : G::text::TryInt(piece.substr(mark + 1));
    name += money ? piece.substr(0, mark) : piece;
    if (money) {
      // The exchange empties the name for the next entry. Text left at the end without a number is
      // dropped.
      list.push_back({G::ShownName(std::exchange(name, {})), *money});
    } else {
      name += ',';
    }
  });
  return list;
}

engine::Ptr<G::RedEnvelopeVO> RedEnvelopeMessage::ReadPacket(ByteArray& bytes) {
  constexpr int kLongestWords = 20;
  const auto vo = engine::New<G::RedEnvelopeVO>();
  vo->sendType = G::RedEnvelopeSendType{bytes.ReadByte()};
  vo->redType = G::RedEnvelopeType{bytes.ReadByte()};
  vo->ownID = bytes.ReadLong();
  vo->ownName = G::ShownName(bytes.ReadString());
  vo->id = bytes.ReadVarint32();
  vo->costItem = bytes.ReadVarint32();
  vo->gold = bytes.ReadVarint32();
  // Has to follow the reads of ownName and gold, from which it is built.
  vo->owner = {vo->ownName, vo->gold};
  // Braces evaluate their elements from left to right, so the name is read before the number; the
  // arguments of an ordinary call would have no such order.
  vo->worst = {G::ShownName(bytes.ReadString()), bytes.ReadVarint32()};
  vo->best = {G::ShownName(bytes.ReadString()), bytes.ReadVarint32()};
  vo->key = G::ShownWords(bytes.ReadString(), kLongestWords);
  vo->content = G::WithoutBreaks(G::ShownWords(bytes.ReadString(), kLongestWords));
  vo->status = G::RedEnvelopeStateType{bytes.ReadVarint32()};
  vo->listPlayer = ReadTakers(bytes.ReadString());
  vo->createTime = bytes.ReadVarint32();
  vo->isGold = bytes.ReadVarint32();
  vo->expireTime = bytes.ReadLong();
  return vo;
}

}  // namespace Message
