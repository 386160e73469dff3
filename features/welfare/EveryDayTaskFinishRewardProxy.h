#pragma once

#include "config/Entries.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CSevenDayTheme;
}

namespace G {

struct NewTaskPo;

// The quests of a theme day, and the reward for handing all of them in.
class EveryDayTaskFinishRewardProxy : public GameProxy, public IDataModel {
 public:
  enum class TaskState { Finished, InProgress, HandedIn };
  enum : int { kUnknown = -1, kNotTaken, kTaken };  // the reward's states

  static EveryDayTaskFinishRewardProxy& Instance() { return Module<EveryDayTaskFinishRewardProxy>(); }
  void Init() override;
  void Reset() override;

  int OpenDay = 0;  // of the server, as the event counts it
  int State = kUnknown;
  std::string StrFinishTaskReward;

  bool IsListenTask() const { return hasQuestList_ && hasTheme_; }
  bool IsOpen() const { return IsListenTask() && !_tasks.empty(); }
  bool IsRedPoint() const;
  bool IsCanGet() const;

  std::vector<Row<NewTaskPo>> Tasks() const;  // by state
  TaskState GetTaskState(int taskId) const;
  std::string TaskName(const NewTaskPo& task) const;  // with its progress

  std::vector<Reward> FinishTaskReward() const;

  void RecvTaskList() { hasQuestList_ = true; }
  void RecvSevenDayTheme() { hasTheme_ = true; }
  static void ReqC2SGetAllTaskAward();

 private:
  void RecvS2CSevenDayTheme(const msg::S2CSevenDayTheme& theme);
  void UpdateTask();
  bool AnyTaskIs(TaskState state) const;

  bool hasQuestList_ = false, hasTheme_ = false;
  std::vector<Row<NewTaskPo>> _tasks;
  std::vector<int> FinishedTaskIds;  // handed in
};

}  // namespace G
