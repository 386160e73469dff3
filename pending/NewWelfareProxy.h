#pragma once

namespace G {

class NewWelfareProxy {
 public:
  static NewWelfareProxy& Instance() {
    static NewWelfareProxy instance;
    return instance;
  }
  void SendMoneyTree() {}
  bool firstShow = false;
};

}  // namespace G
