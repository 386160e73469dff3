/*
 * Answers the questions common to all quests from the config row that a subclass supplies through
 * GetNewTaskPo, reading it anew at each call.
 */
#include "features/quests/ITriggerTask.h"

#include "config/define/SystemParamType.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"

namespace G {

int ITriggerTask::GetID() const { return GetNewTaskPo()->id; }

bool ITriggerTask::IsBelongToMode(TaskMode modecontainer) const {
  const int mode = GetNewTaskPo()->taskMode;
  // Each bit of the quest's mode must be in the container: mode 2 belongs to 6, mode 3 doesn't, as
  // 6 & 3 is 2. Mode 0 belongs to any.
  return (mode & static_cast<int>(modecontainer)) == mode;
}

TaskType ITriggerTask::GetTaskType() const { return TaskType{GetNewTaskPo()->taskType}; }

TaskFinishCondi ITriggerTask::GetCondition() const { return TaskFinishCondi{GetNewTaskPo()->taskCondition}; }

int ITriggerTask::GetPri() const { return GetNewTaskPo()->orderNum; }

std::string ITriggerTask::ProgressText(std::string_view format, int count) const {
  const auto row = GetNewTaskPo();
  // The conditions that show a count are listed in a system parameter, split at '|'; malformed
  // entries are skipped.
  const auto counted = text::Ints(Param(SystemParamType::TaskTrackUi_TaskCondition_List), '|', text::Bad::Skip);
  if (std::ranges::find(counted, row->taskCondition) == counted.end()) return {};
  return Format(format, count, row->taskCondtionNum);
}

}  // namespace G
