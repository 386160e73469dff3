#pragma once

#include <cstdint>

namespace G {

// A buff on the player's own hero, as the buff bar shows it. Its countdown is the cooldown of its id.
struct BufferVO {
  int id = 0;
  std::int64_t remainTime = 0;  // seconds, when the server last told
  int skillLv = 0;
  int overlayCount = 0;
  int param = 0;  // for its description
};

}  // namespace G
