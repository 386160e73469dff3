/*
 * Pairs a callback that must not be empty with a wait in seconds. Run() calls it at once, so
 * keeping the wait is up to the caller.
 */
#pragma once

#include <functional>

#include "util/Names.h"

namespace G {

// One step of a quest's list of actions.
class DoActionDeleVO {
 public:
  explicit DoActionDeleVO(std::function<void()> action) : Action(std::move(action)) {
    if (!Action) throw Fault("CallActionHandler is null");
  }
  DoActionDeleVO(std::function<void()> action, float asynWaitingSecond) : DoActionDeleVO(std::move(action)) {
    // Zero is accepted and counts as no wait.
    if (asynWaitingSecond < 0) throw Fault("Please Use DoActionDeleVO(CallActionHandler dele)");
    AsynWaitingSecond = asynWaitingSecond;
  }

  bool IsAsynWaiting() const { return AsynWaitingSecond > 0; }
  void Run() const { Action(); }

 private:
  std::function<void()> Action;
  float AsynWaitingSecond = 0;
};

}  // namespace G
