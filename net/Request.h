#pragma once

#include "net/NetMgr.h"
#include "net/wire/MessageUtil.h"

namespace G {

// The arguments of a legacy command: each one's type is its width on the wire, lists lie flat without a count.
class RequestWriter {
 public:
  static void Put(ByteArray& command, std::uint8_t value) { command.WriteByte(value); }
  static void Put(ByteArray& command, std::int16_t value) { command.WriteShort(value); }
  static void Put(ByteArray& command, std::int32_t value) { command.WriteInt(value); }
  static void Put(ByteArray& command, std::int64_t value) { command.WriteLong(value); }
  static void Put(ByteArray& command, float value) { command.WriteFloat(value); }
  static void Put(ByteArray& command, double value) { command.WriteDouble(value); }
  static void Put(ByteArray& command, const Str& text) { command.WriteString(text); }
  static void Put(ByteArray& command, const std::string& text) { command.WriteString(text); }
  static void Put(ByteArray& command, const char* text) { command.WriteString(text); }
  static void Put(ByteArray& command, Varint number) {
    command.WriteRawVarint32(static_cast<std::uint32_t>(number.value));
  }
  static void Put(ByteArray& command, const ByteArray& written) { written.WriteTo(command.innerStream); }
  static void Put(ByteArray& command, bool) = delete;
  template <class T>
  static void Put(ByteArray& command, const std::vector<T>& items) {
    for (const T& item : items) Put(command, item);
  }
};

// Sends a legacy command, as `Request(ProtocolIn::CMD_LOGIN, roleId, token, account)`.
template <class... Args>
void Request(int command, const Args&... args) {
  const auto bytes = ByteArray::Create(std::int64_t{command});
  (RequestWriter::Put(*bytes, args), ...);
  NetMgr::SendRequest(bytes);
}

}  // namespace G
