/*
 * Translates between GamePacket objects and the two layouts on the wire. Writing picks the layout
 * by the packet's id, reading by the first two bytes after the length. Exceptions end here: a
 * failed write is logged and returns false, a failed read returns no packet and leaves its text in
 * customErrorData.
 */
#include "net/transport/GameNetworkAdapter.h"

#include "net/messages/Session.h"
#include "net/transport/GamePacket.h"
#include "net/wire/MessageHelper.h"
#include "util/DebugUtil.h"
#include "util/io/Endian.h"

namespace G {

using F::IO::BigEndianBinaryReader;
using F::IO::BigEndianBinaryWriter;
using F::IO::LittleEndianBinaryReader;
using F::IO::LittleEndianBinaryWriter;

bool GameNetworkAdapter::SendPing() {
  // The heartbeat takes the connector's ordinary queue, behind whatever already waits there.
  if (connector_) connector_->Send(New<GamePacket>(msg::C2SHeartBeat::MessageType, msg::C2SHeartBeat()));
  return true;
}

bool GameNetworkAdapter::Serialize(const F::IPacket& packet, F::IO::ByteStream& destination) {
  try {
    const auto& game = dynamic_cast<const GamePacket&>(packet);
    // Appends, so several packets can share one stream.
    destination.SetPosition(destination.Length());
    if (game.id < 1) {
      BigEndianBinaryWriter::WriteInt32(destination, game.command->Length());
      game.command->WriteTo(destination);
      return true;
    }
    // Encoded before the first byte is written: if this throws, the stream still ends with the
    // packet before.
    const std::string_view body = encoder_.Encode(game.data);
    // The 4 stands for the magic code and the id; the length doesn't count itself. A body of 10
    // bytes gives a length of 14 and takes 18 bytes in all.
    BigEndianBinaryWriter::WriteInt32(destination, static_cast<int>(body.size()) + 4);
    LittleEndianBinaryWriter::WriteInt16(destination, MAGIC_CODE);
    LittleEndianBinaryWriter::WriteInt16(destination, static_cast<std::int16_t>(game.id));
    destination.Write(body);
    return true;
  } catch (const std::exception& error) {
    DebugUtil::log(error.what(), DebugUtil::INFO);
    return false;
  }
}

F::PacketHeader GameNetworkAdapter::DeserializePacketHeader(F::IO::ByteStream& source, Str& customErrorData) {
  customErrorData = {};
  if (source.Left() < 4) {
    customErrorData = "DeserializePacketHeader: magic code error";
    return {};
  }
  return {BigEndianBinaryReader::ReadInt32(source)};
}

Ptr<F::IPacket> GameNetworkAdapter::DeserializePacket(const F::PacketHeader&, F::IO::ByteStream& source,
                                                      Str& customErrorData) {
  customErrorData = {};
  if (source.Left() < 2) {
    customErrorData = "DeserializePacket: packet length is invalid.";
    return {};
  }
  try {
    // Taken before the magic code is read: in a legacy command these two bytes are part of the
    // command and must stay in it.
    const std::string_view whole = source.Rest();
    if (LittleEndianBinaryReader::ReadInt16(source) != MAGIC_CODE) {
      const auto packet = New<GamePacket>(ByteArray::Create(std::string(whole)));
      packet->memory = whole.size();
      return packet;
    }
    const std::int16_t id = LittleEndianBinaryReader::ReadInt16(source);
    const auto packet = New<GamePacket>(id);
    packet->data = MessageHelper::Deserialize(source.Rest(), static_cast<std::uint16_t>(id), &packet->memory);
    return packet;
  } catch (const std::exception& error) {
    customErrorData = error.what();
    return {};
  }
}

}  // namespace G
