#pragma once

#include <map>

#include "framework/GameFacade.h"

namespace msg {
struct S2CWuXueCollectFinishTask;
struct S2CWuXueCollectPeriod;
}  // namespace msg

namespace G {

class TaskVO;
struct WuXueCollectPo;
struct WuXueVo;

// An art that is good enough for a task.
struct WuXueData {
  enum class Type { Placed = 1, Owned = 2 };

  Type type = Type::Placed;
  Ptr<WuXueVo> vo;
};

// The event in whose periods the player collects arts of given stars and levels. Its tasks are ordinary quests.
class WuXueCollectProxy : public GameProxy, public IDataModel {
 public:
  enum class TaskState { Ready, Running, HandedIn };

  static WuXueCollectProxy& Instance() { return Module<WuXueCollectProxy>(); }
  void Init() override;
  void Reset() override;

  int period = 0, endTimer = 0;                        // seconds left
  std::vector<Ptr<TaskVO>> wuxueCollectTasks;          // as of the last `SetCollectTask`
  std::map<int, std::vector<int>> wuxueFinishTaskMsg;  // the items that finished each task

  void SetCollectTask();
  bool Uncollected() const;
  bool IsOpen() const;
  static TaskState GetTaskState(const Ptr<TaskVO>& vo);
  static Row<WuXueCollectPo> GetCollectPo(int taskId);

  // The type is an item's sub-type: outer or inner arts.
  static std::vector<WuXueData> GetWuXueList(int type, int star, int proficiency);  // the placed ones first
  static bool WuXueUnLock(int type, int key);  // of the places that the player fills, from 1

 private:
  static constexpr char kTimer[] = "WuXueCollectEndTimerData";

  void GetWuXueCollectPeriod(const msg::S2CWuXueCollectPeriod& current);
  void GetWuXueCollectFinishTask(const msg::S2CWuXueCollectFinishTask& finished);
  static bool CanBePlaced(const WuXueVo& book);
  static Ptr<TaskVO> TaskOf(int id);
};

}  // namespace G
