#pragma once

#include "config/define/TaskType.h"
#include "ui/lists/IMultiSizeData.h"

namespace G {

struct NewTaskPo;

// Anything that the lists of quests show and a click can start.
class ITriggerTask : public IMultiSizeData {
 public:
  static constexpr int kOffered = 0, kRunning = 1, kFinished = 2;  // states

  virtual Row<NewTaskPo> GetNewTaskPo() const = 0;
  virtual int GetID() const;
  virtual int GetTriggerStatus() const { return kRunning; }
  virtual std::string GetConditionProcess() const { return {}; }  // goes behind the description
  virtual bool IsBelongToMode(TaskMode modecontainer) const;
  TaskType GetTaskType() const;
  TaskFinishCondi GetCondition() const;
  int GetPri() const;  // the lower comes first

  float TimeStamp = 0;   // real time of its arrival or last change
  int paramProcess = 0;  // how far its actions have come, as the server keeps it
  bool isResetTaskType = false;

 protected:
  // The count and its target in that format; empty for a condition that shows no count.
  std::string ProgressText(std::string_view format, int count) const;
};

using QuestList = std::vector<Ptr<ITriggerTask>>;

constexpr bool IsGangTask(TaskType type) { return type >= TaskType::GuildTask10 && type <= TaskType::GuildTask14; }

}  // namespace G
