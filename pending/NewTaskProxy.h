#pragma once

#include "framework/ModelProxy.h"
#include "pending/ITriggerTask.h"

namespace G {

class NewTaskProxy : public ModelProxy {
 public:
  NewTaskProxy() : ModelProxy("NewTaskProxy") {}
  void StartTriggerTaskItemImpl(const Ptr<ITriggerTask>& /*vo*/) {}
  bool IsCamouflageState(bool /*isShowTip*/) const { return false; }
  void Reset() override {}

  bool BlNeedAutoExecuteMainLineTask = false;
  std::vector<int> StackNewTaskAutoExecInterruptByStory;
};

}  // namespace G
