/*
 * Gives out one shared instance, built at the first Instance call.
 */
#pragma once

namespace G {

class SelectNodeProxy {
 public:
  static SelectNodeProxy& Instance() {
    static SelectNodeProxy instance;
    return instance;
  }
  void GoToTask(int /*taskId*/) {}
};

}  // namespace G
