/*
 * One chat message with its sender and the way it is shown.
 */
#pragma once

#include <cstdint>
#include <string>

namespace G {

struct ChatVO {
  std::string message;
  std::int64_t senderId = 0;
  int chatShowType = 0;
};

}  // namespace G
