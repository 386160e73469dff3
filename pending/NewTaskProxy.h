/*
 * Keeps two public task fields beside lookups that find no task. The single-task lookups return an
 * empty Ptr and the list lookup an empty vector, so callers must test a pointer before using it.
 * Reset leaves both fields as they are.
 */
#pragma once

#include "framework/ModelProxy.h"
#include "pending/ITriggerTask.h"

namespace G {

class NewTaskProxy : public ModelProxy {
 public:
  NewTaskProxy() : ModelProxy("NewTaskProxy") {}
  void StartTriggerTaskItemImpl(const Ptr<ITriggerTask>& /*vo*/) {}
  void ResetActiveCondiAutoExec() {}
  bool IsCamouflageState(bool /*isShowTip*/) const { return false; }
  Ptr<ITriggerTask> GetITriggerTask(int /*id*/) const { return {}; }
  Ptr<ITriggerTask> GetITriggerTaskByEndNpcID(int /*endNpcID*/) const { return {}; }
  std::vector<Ptr<ITriggerTask>> GetITriggerTasksByTaskType(int /*taskType*/) const { return {}; }
  void Reset() override {}

  bool BlNeedAutoExecuteMainLineTask = false;
  std::vector<int> StackNewTaskAutoExecInterruptByStory;
};

}  // namespace G
