/*
 * Common read-only view of a task. The virtual destructor lets an implementation be deleted
 * through this interface.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct NewTaskPo;

struct ITriggerTask {
  virtual ~ITriggerTask() = default;
  virtual int GetID() const = 0;
  virtual int GetTaskType() const = 0;
  virtual Row<NewTaskPo> GetNewTaskPo() const = 0;
};

}  // namespace G
