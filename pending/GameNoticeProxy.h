#pragma once

#include "util/OrderedMap.h"

namespace G {

class GameNoticeProxy {
 public:
  static inline OrderedMap<int, int> m_MapNoticeDict;
};

}  // namespace G
