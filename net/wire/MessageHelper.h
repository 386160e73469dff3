#pragma once

#include <string_view>

#include "net/wire/Record.h"

namespace G {

// The messages by id and by name.
class MessageHelper {
 public:
  // Empty for an id without a message.
  static std::string_view GetMessageName(std::uint16_t type);
  // 0 for a name without a message.
  static std::uint16_t GetMessageType(std::string_view name);
  // A new record read from the bytes, none for an id without a message; and about how much memory it takes.
  static msg::Record Deserialize(std::string_view body, std::uint16_t type, std::size_t* memory = nullptr);
};

}  // namespace G
