#pragma once

namespace G {

class SystemOpenProxy {
 public:
  static bool GetSystemOpenState(int /*id*/) { return true; }
};

}  // namespace G
