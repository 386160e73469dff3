#pragma once

namespace G {

class SystemOpenProxy {
 public:
  static bool isSystemOpen(int /*openID*/) { return true; }
  static bool GetSystemOpenState(int /*id*/) { return true; }
};

}  // namespace G
