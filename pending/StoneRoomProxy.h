#pragma once

#include "util/Names.h"

namespace G {

struct StoneRoomVO;

class StoneRoomProxy {
 public:
  static StoneRoomProxy& Instance() {
    static StoneRoomProxy instance;
    return instance;
  }
  void RefreshStoneroomTaskStatus() {}
  Ptr<StoneRoomVO> GetNormalStoneRoomVo() const { return {}; }
};

}  // namespace G
