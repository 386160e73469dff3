/*
 * Keeps the state of the collecting event: the current period, the seconds left, the tasks of the
 * period and the items that finished them. A period message from the server sets the first two,
 * starts the countdown and rebuilds the task list; a message about finished tasks adds to the
 * record. Both end with a check of the red point and a notification to the pages. Apart from that
 * state, static helpers look for arts that satisfy a task and tell whether a place is unlocked.
 */
#include "features/martial/WuXueCollectProxy.h"

#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/WuXueCollectPo.h"
#include "config/records/WuXueStudyPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Martial.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

void WuXueCollectProxy::Init() {
  On(&WuXueCollectProxy::GetWuXueCollectPeriod);
  On(&WuXueCollectProxy::GetWuXueCollectFinishTask);
  DataModelManager::RegisterDataModel(this);
}

void WuXueCollectProxy::Reset() {
  // With `endTimer` at zero `IsOpen()` is false at once. The timer has to go as well, because its
  // callback holds `this` and would write the old remaining seconds back into `endTimer`.
  period = endTimer = 0;
  wuxueCollectTasks.clear();
  wuxueFinishTaskMsg.clear();
  TimerMgr::Instance()->RemoveTimer(kTimer);
}

void WuXueCollectProxy::SetCollectTask() {
  // Rebuilt from the table on each call, so a quest's progress can change the order only at the
  // next call.
  wuxueCollectTasks.clear();
  for (const auto row : All<WuXueCollectPo>()) {
    // Rows whose quest is not in the quest table are dropped here, since the sort below reads that
    // quest row through `GetTaskState`.
    if (row->period == period && Find<NewTaskPo>(row->taskId)) wuxueCollectTasks.push_back(TaskOf(row->taskId));
  }
  // Sorts by state and then by id, and the order of the `TaskState` values decides: ready,
  // running, handed in. If task 9 is ready, 5 is running and 3 is handed in, the list reads 9, 5,
  // 3.
  std::ranges::sort(wuxueCollectTasks, {},
                    [](const Ptr<TaskVO>& task) { return std::pair(GetTaskState(task), task->GetID()); });
  RedPointMgr::CheckRefPoint(RedPointType::COLLECT);
}

bool WuXueCollectProxy::Uncollected() const {
  return std::ranges::any_of(wuxueCollectTasks, [](const Ptr<TaskVO>& task) {
    return task->status == TaskVO::kRunning && task->condition >= task->GetNewTaskPo()->taskCondtionNum;
  });
}

bool WuXueCollectProxy::IsOpen() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_WUXUECOLLECT) && endTimer > 0;
}

WuXueCollectProxy::TaskState WuXueCollectProxy::GetTaskState(const Ptr<TaskVO>& vo) {
  // The status must be tested first: `TaskOf` gives a finished task its full condition, which
  // would otherwise count as ready.
  if (vo->status == TaskVO::kFinished) return TaskState::HandedIn;
  return vo->condition == vo->GetNewTaskPo()->taskCondtionNum ? TaskState::Ready : TaskState::Running;
}

Row<WuXueCollectPo> WuXueCollectProxy::GetCollectPo(int taskId) {
  return FirstWhere(All<WuXueCollectPo>(), [taskId](const auto& row) { return row->taskId == taskId; });
}

// Beside the arts that are placed already.
bool WuXueCollectProxy::CanBePlaced(const WuXueVo& book) {
  // An inner art needs no matching school; it is refused only if the meridians report the same
  // base art. An outer art must also belong to the player's own school.
  if (book.wuXueType == CommonEnum::PropSubType::NeiGongWuXue) {
    return !JingMaiProxy::Instance().GetIsAssembleSameTypeWuxue(book.baseWuXueId);
  }
  return book.po->career == MyRole().clan &&
         !RoleWuXueSlotProxy::Instance().GetIsAssembleSameTypeWuxue(book.baseWuXueId, 0);
}

std::vector<WuXueData> WuXueCollectProxy::GetWuXueList(int type, int star, int proficiency) {
  const auto qualifies = [&](const Ptr<WuXueVo>& art) {
    // `proficiency` is compared with the `level` of the study row, not with the art's `studyLv`,
    // which only finds that row.
    return art->wuXueType == type && art->UnderstandLv >= star &&
           Find<WuXueStudyPo>(art->studyLv)->level >= proficiency;
  };
  // The art in the fixed slot is left out of the placed ones, as the player does not fill that
  // slot. If the slot is missing or empty, nothing is left out.
  const auto* fixed = RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot.Find(RoleWuXueSlotProxy::kFixedSlot);
  std::vector<WuXueData> found;
  for (const auto& art : Where(WuXueProxy::WornArts(), qualifies)) {
    if (!fixed || (*fixed)->WuXueVo != art) found.push_back({WuXueData::Type::Placed, art});
  }
  // The bag may still list worn arts; `CanBePlaced` is what keeps them from appearing a second
  // time as owned.
  for (const auto& book : Where(ValuesOf(WuXueProxy::Instance().dicWuXueVo), qualifies)) {
    if (CanBePlaced(*book)) found.push_back({WuXueData::Type::Owned, book});
  }
  return found;
}

bool WuXueCollectProxy::WuXueUnLock(int type, int key) {
  if (type == CommonEnum::PropSubType::NeiGongWuXue) {
    const auto* meridian = JingMaiProxy::Instance().dictJingMai.Find(key);
    return meridian && (*meridian)->IsOpen();
  }
  // `key` counts from 1 behind the fixed slot, so key 1 is position `kFixedSlot + 1`. A missing
  // slot or an item type other than the two arts gives false.
  const auto* slot = RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot.Find(RoleWuXueSlotProxy::kFixedSlot + key);
  return type == CommonEnum::PropSubType::WaiGongWuXue && slot && (*slot)->IsOpen();
}

void WuXueCollectProxy::GetWuXueCollectPeriod(const msg::S2CWuXueCollectPeriod& current) {
  // The order matters: `SetCollectTask` filters by `period`, and the red point it checks depends
  // on `endTimer` through `IsOpen()`. Both must be set before it runs.
  period = current.period;
  endTimer = current.plusTime;
  CountDown(kTimer, endTimer, [this](int left) {
    endTimer = left;
    return true;
  });
  SetCollectTask();
  SendNotification(NotificationConstant::UPDATE_WUXUECOLLECT_INFO);
}

void WuXueCollectProxy::GetWuXueCollectFinishTask(const msg::S2CWuXueCollectFinishTask& finished) {
  // Adds to the record or replaces the entry of the same task; entries of other tasks stay until
  // `Reset`.
  for (const auto& task : finished.infoMsg) wuxueFinishTaskMsg[task.taskId] = task.wuxueId;
  RedPointMgr::CheckRefPoint(RedPointType::COLLECT);
  SendNotification(NotificationConstant::UPDATE_WUXUECOLLECT_INFO);
}

// A quest that the server no longer lists has been handed in.
Ptr<TaskVO> WuXueCollectProxy::TaskOf(int id) {
  if (const auto task = NewTaskProxy::Instance()->GetTaskVO(id)) return task;
  const auto task = New<TaskVO>(id);
  task->condition = task->GetNewTaskPo()->taskCondtionNum;
  task->status = TaskVO::kFinished;
  return task;
}

}  // namespace G
