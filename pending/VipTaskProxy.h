/*
 * Hands out one shared instance, built at first use, whose task list command does nothing.
 */
#pragma once

namespace G {

class VipTaskProxy {
 public:
  static VipTaskProxy& Instance() {
    static VipTaskProxy instance;
    return instance;
  }
  void RecvCmdTaskList() {}
};

}  // namespace G
