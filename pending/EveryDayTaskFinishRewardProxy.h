/*
 * Gives callers one shared receiver for the task list, built on first use.
 */
#pragma once

namespace G {

class EveryDayTaskFinishRewardProxy {
 public:
  static EveryDayTaskFinishRewardProxy& Instance() {
    static EveryDayTaskFinishRewardProxy instance;
    return instance;
  }
  void RecvTaskList() {}
};

}  // namespace G
