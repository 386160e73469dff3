#pragma once

#include "net/transport/Network.h"
#include "net/wire/ByteArray.h"
#include "net/wire/Record.h"

namespace G {

// One message of the game connection: a wire record under its id, or a legacy command under the id 0.
class GamePacket : public F::IPacket {
 public:
  GamePacket() = default;
  explicit GamePacket(int id, msg::Record data = {}) : id(id), data(std::move(data)) {}
  explicit GamePacket(Ptr<ByteArray> command) : command(std::move(command)) {}

  // 0 for a message.
  int CommandId() const {
    if (id != 0 || !command || command->Length() < 2) return 0;
    const std::string& bytes = command->ToArray();
    return static_cast<unsigned char>(bytes[0]) | static_cast<unsigned char>(bytes[1]) << 8;
  }

  // The id of a message, and that of a command below 0: both have numbers of their own.
  int Kind() const { return id != 0 ? id : -CommandId(); }

  int id = 0;
  msg::Record data;  // none when the id has no record
  Ptr<ByteArray> command;
};

}  // namespace G
