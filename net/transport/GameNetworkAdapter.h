#pragma once

#include "net/transport/Network.h"
#include "net/wire/Codec.h"

namespace G {

// How packets of the game connection stand on the wire:
//   marked  length (4 bytes, big-endian), 22222 and id (2 bytes each, little-endian), wire record
//   legacy  length, command
class GameNetworkAdapter : public F::INetworkAdapter {
 public:
  static constexpr std::int16_t MAGIC_CODE = 22222;

  int packetHeaderLength() const override { return 4; }
  void Initialize(F::IConnector& connector) override { connector_ = &connector; }
  void Close() override {}
  bool SendPing() override;
  bool Serialize(const F::IPacket& packet, F::IO::ByteStream& destination) override;
  F::PacketHeader DeserializePacketHeader(F::IO::ByteStream& source, Str& customErrorData) override;
  Ptr<F::IPacket> DeserializePacket(const F::PacketHeader& header, F::IO::ByteStream& source,
                                    Str& customErrorData) override;

 private:
  F::IConnector* connector_ = nullptr;
  msg::Encoder encoder_;
};

}  // namespace G
