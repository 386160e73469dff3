/*
 * Reads the state of the fortune chain against the quest table, and takes over newer state.
 */
#include "features/quests/PersonLuckFortuneVO.h"

#include "config/StaticGroup.h"
#include "config/records/NewTaskPo.h"

namespace G {

std::string PersonLuckFortuneVO::GetConditionProcess() const {
  // With all steps done the index is 3, for which StepAt gives the last step's value.
  return ProgressText("{0}/{1}", GetValue(GetCurrentActiveIndex()));
}

int PersonLuckFortuneVO::GetCurrentActiveIndex() const {
  for (int index = 0; index < kSteps; ++index) {
    const auto row = GetTaskPo(index);
    // With needs of 1, 5 and 3 and values of 1, 2 and 3 this returns 1: an unfinished step hides
    // those after it.
    if (!row || GetValue(index) < row->taskCondtionNum) return index;
  }
  return kSteps;
}

Row<NewTaskPo> PersonLuckFortuneVO::GetTaskPo(int index) const { return Find<NewTaskPo>(GetTaskID(index)); }

Str PersonLuckFortuneVO::GetTaskName(int index) const { return GetTaskPo(index)->name(); }

Str PersonLuckFortuneVO::GetTaskDes(int index) const { return GetTaskPo(index)->taskDesc(); }

bool PersonLuckFortuneVO::CopyFrom(const PersonLuckFortuneVO& other) {
  // tie makes references, so one list of fields serves both to compare and to assign.
  const auto reported = [](auto& chain) { return std::tie(chain.steps, chain.FinishNum, chain.Status); };
  if (reported(*this) == reported(other)) return false;
  reported(*this) = reported(other);
  return true;
}

}  // namespace G
