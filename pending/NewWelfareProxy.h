/*
 * One shared instance, built at the first Instance call, holds public fields that callers read and
 * write directly.
 */
#pragma once

namespace G {

class NewWelfareProxy {
 public:
  static NewWelfareProxy& Instance() {
    static NewWelfareProxy instance;
    return instance;
  }
  void SendMoneyTree() {}
  void SendUseMoneyTree(int /*type*/) {}
  bool firstShow = false;
  bool isFree = false;
  long lastFreeRefreshTime = 0;
  int payNum = 0;
};

}  // namespace G
