#pragma once

#include <string>

namespace G {

struct ChatVO {
  std::string message;
  int chatShowType = 0;
};

}  // namespace G
