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

  int id = 0;
  msg::Record data;  // none when the id has no record
  Ptr<ByteArray> command;
};

}  // namespace G
