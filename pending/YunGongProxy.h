#pragma once

namespace G {

class YunGongProxy {
 public:
  static YunGongProxy& Instance() {
    static YunGongProxy instance;
    return instance;
  }
  bool GetIsOpen() const { return false; }
  void GetOffLineYunGongFrist() {}
};

}  // namespace G
