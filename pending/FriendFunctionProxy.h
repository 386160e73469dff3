/*
 * Shares one red-point flag, false until some caller sets it.
 */
#pragma once

namespace G {

class FriendFunctionProxy {
 public:
  static FriendFunctionProxy* Instance() {
    static FriendFunctionProxy instance;
    return &instance;
  }
  bool RedPoint = false;
};

}  // namespace G
