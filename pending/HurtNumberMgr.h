#pragma once

namespace G {

class HurtNumberMgr {
 public:
  static void clearCache() {}
};

}  // namespace G
