#pragma once

#include "util/Names.h"

namespace G {

struct FriendVO;

// Where the social window opens.
struct FocusParameter {
  static constexpr int kNone = -1;

  int m_view = 0;     // its tab
  int m_tab = kNone;  // of the friend page, to talk to one of these two:
  std::int64_t m_roleId = kNone;
  Ptr<FriendVO> m_fv;
};

}  // namespace G
