#pragma once

#include "net/ErrorCode.h"
#include "net/Request.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"

// What answers are made of.

using G::ByteArray;
using G::ErrorCode;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

// The narrow fields of legacy commands.
constexpr std::uint8_t Byte(auto value) { return static_cast<std::uint8_t>(value); }
constexpr std::int16_t Short(auto value) { return static_cast<std::int16_t>(value); }

// A record inside a legacy command.
ByteArray Bytes(const auto&... fields) {
  ByteArray bytes;
  (G::RequestWriter::Put(bytes, fields), ...);
  return bytes;
}

// A legacy command. Each argument's type is its width.
G::GamePacket Packet(int command, const auto&... args) {
  const auto bytes = ByteArray::Create(std::int64_t{command});
  (G::RequestWriter::Put(*bytes, args), ...);
  return G::GamePacket(bytes);
}
template <class Record>
requires requires { Record::MessageType; }
G::GamePacket Packet(Record record) { return G::GamePacket(Record::MessageType, std::move(record)); }
