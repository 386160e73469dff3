#pragma once

#include "features/quests/ITriggerTask.h"

namespace G {

// The chain of three fortune quests. As a quest it stands for its current step.
class PersonLuckFortuneVO : public ITriggerTask {
 public:
  static constexpr int kSteps = 3;

  struct Step {
    int QuestID = 0, Value = 0, FortuneID = 0;
    bool operator==(const Step&) const = default;
  };

  Row<NewTaskPo> GetNewTaskPo() const override { return GetTaskPo(GetCurrentActiveIndex()); }
  int GetID() const override { return GetTaskID(GetCurrentActiveIndex()); }
  std::string GetConditionProcess() const override;
  CacheVars GetRenderCacheVars() const override { return CacheVars::MultiNewTaskFortuneItem; }

  int GetCurrentActiveIndex() const;  // kSteps once all are done; a step that the table lacks is never done
  bool IsAllComplete3() const { return GetCurrentActiveIndex() == kSteps; }
  bool IsActive() const { return Status == kRunning && GetNewTaskPo(); }
  int GetFortuneID() const { return GetFortuneID(GetCurrentActiveIndex()); }

  // An index outside the chain means its last step.
  int GetTaskID(int index) const { return StepAt(index).QuestID; }
  int GetFortuneID(int index) const { return StepAt(index).FortuneID; }
  int GetValue(int index) const { return StepAt(index).Value; }
  Row<NewTaskPo> GetTaskPo(int index) const;
  Str GetTaskName(int index) const;
  Str GetTaskDes(int index) const;

  bool CopyFrom(const PersonLuckFortuneVO& other);  // what stands below; true when any of it differed

  std::array<Step, kSteps> steps;
  int FinishNum = 0;
  int Status = kOffered;

 private:
  const Step& StepAt(int index) const { return index >= 0 && index < kSteps ? steps.at(index) : steps.back(); }
};

}  // namespace G
