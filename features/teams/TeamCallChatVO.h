#pragma once

#include "util/Names.h"

namespace G {

struct TeamSVO;

// A call for more members, as it is posted in the chat.
struct TeamCallChatVO {
  Ptr<TeamSVO> TeamData;
  std::string ChatContent;

  std::string ToString() const;  // what readers see
};

}  // namespace G
