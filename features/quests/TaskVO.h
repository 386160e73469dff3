#pragma once

#include "features/quests/ITriggerTask.h"

namespace G {

// One quest of the player, as the server reports it.
class TaskVO : public ITriggerTask {
 public:
  explicit TaskVO(int id);  // raises when the table has no such quest

  Row<NewTaskPo> GetNewTaskPo() const override { return po_; }
  int GetTriggerStatus() const override { return status; }
  std::string GetConditionProcess() const override { return ProgressText("：{0}/{1}", condition); }
  CacheVars GetRenderCacheVars() const override;
  std::string GetRenderGoName() const override;

  bool IsAtTarget() const;  // which doesn't end it where it is handed in
  int OrderArg() const;
  std::string ToString() const;
  bool CopyFrom(const TaskVO& other);  // the row and the four numbers below; true when any differed

  int quality = 0;
  int condition = 0;  // the count so far
  int status = kOffered;
  int finishNum = 0;

 private:
  Row<NewTaskPo> po_;
};

}  // namespace G
