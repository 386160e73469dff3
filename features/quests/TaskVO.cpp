/*
 * Models one quest of the player: its row from the table plus the numbers that the server reports.
 * From these it derives which entry shows the quest, whether its count is reached and how it is
 * ordered. The constructor refuses an id without a row, which lets the other methods use po_
 * without a check.
 */
#include "features/quests/TaskVO.h"

#include "config/StaticGroup.h"
#include "config/records/NewTaskPo.h"

namespace G {

TaskVO::TaskVO(int id) : po_(Find<NewTaskPo>(id)) {
  if (!po_) throw Fault(Format("@策划！！任务配置不存在 ID={0}", id));
}

CacheVars TaskVO::GetRenderCacheVars() const {
  using enum TaskType;
  using enum CacheVars;
  // Both ends of a range belong to it, and the first match wins. The ranges rest on the numeric
  // order of TaskType: a value inserted between GuildTask10 and GuildTask14 would take on their
  // entry.
  static constexpr struct {
    TaskType first, last;
    CacheVars entry;
  } kEntries[] = {
      {Branch, Branch, MultiNewTaskBranchItem},
      {Shi, Shi, MultiNewTaskShiMenItem},
      {XuanShang, XuanShang, MultiNewTaskRewardItem},
      {WuZhengRing, WuZhengRing, MultiNewTaskWuZhengRingItem},
      {ZhuRongZhenHuo, ZhuRongZhenHuo, MultiNewTaskZhuRongZhenHuoItem},
      {GuildDaily, GuildDaily, MultiNewTaskGuildDailyItem},
      {GuildTask10, GuildTask14, MultiNewTaskShiMenItem},
      {Promise, AFlash, MultiNewTaskMarryItem},
      {RushTask, RushTask, MultiNewTaskRushItem},
      {SevenKill, Rumor2, MultiNewTaskGuildTypeItem},
      {Practice, Practice, MultiNewTaskPracticeItem},
  };
  const TaskType type = GetTaskType();
  for (const auto& [first, last, entry] : kEntries) {
    if (type >= first && type <= last) return entry;
  }
  // A type in none of the ranges is shown as a main line quest.
  return MultiNewTaskMainLineItem;
}

// A guild's errands bear the guild entry's name, yet are shown by the sect's.
std::string TaskVO::GetRenderGoName() const {
  return std::string(EnumName(IsGangTask(GetTaskType()) ? CacheVars::MultiNewTaskGuildTypeItem : GetRenderCacheVars()));
}

// A count above the target also passes: 6 of 5 is as good as 5 of 5.
bool TaskVO::IsAtTarget() const { return condition >= po_->taskCondtionNum; }

// A finished quest 1234567 gives 4567, the last four digits; in other states the result is 0.
int TaskVO::OrderArg() const { return status == kFinished ? GetID() % 10'000 : 0; }

std::string TaskVO::ToString() const { return Format("【ID:{0} Name:{1}】 ", GetID(), po_->name()); }

bool TaskVO::CopyFrom(const TaskVO& other) {
  const auto reported = [](auto& quest) {
    // The tie holds references, so one list of fields serves to compare and, when assigned to, to
    // copy.
    return std::tie(quest.po_, quest.quality, quest.condition, quest.status, quest.finishNum);
  };
  if (reported(*this) == reported(other)) return false;
  reported(*this) = reported(other);
  return true;
}

}  // namespace G
