#pragma once

namespace G {

class BuffMgr {
 public:
  static void initBuffToPool() {}
};

}  // namespace G
