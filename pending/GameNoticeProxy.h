#pragma once

#include "util/OrderedMap.h"

namespace G {

class GameNoticeProxy {
 public:
  static void UpdateMapNotice(int type, int count) { m_MapNoticeDict.Set(type, count); }
  static inline OrderedMap<int, int> m_MapNoticeDict;
};

}  // namespace G
