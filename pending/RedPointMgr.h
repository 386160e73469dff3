#pragma once

namespace G {

class RedPointMgr {
 public:
  static void Init() {}
};

}  // namespace G
