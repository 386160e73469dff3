/*
 * GetRankVO returns an empty Ptr, so callers must test it before asking the record for its row.
 */
#pragma once

#include "config/records/SprintServerPo.h"

namespace G {

struct OpenServerRankVO {
  Row<SprintServerPo> GetPo() const { return {}; }
};

class OpenServerRankProxy {
 public:
  static OpenServerRankProxy& Instance() {
    static OpenServerRankProxy instance;
    return instance;
  }
  Ptr<OpenServerRankVO> GetRankVO() const { return {}; }
};

}  // namespace G
