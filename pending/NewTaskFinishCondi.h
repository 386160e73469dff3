/*
 * Get makes a new object on each call, whatever the task id, so callers share no state.
 */
#pragma once

#include "util/Names.h"

namespace G {

class NewTaskFinishCondi {
 public:
  static Ptr<NewTaskFinishCondi> Get(int /*taskId*/) { return New<NewTaskFinishCondi>(); }
  bool GetIsNeedAutoFindRoad() const { return false; }
};

}  // namespace G
