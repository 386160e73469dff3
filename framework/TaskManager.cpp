/*
 * Keeps tasks in one list sorted by priority and steps them through their life. Entering makes a
 * task Waiting by default, the next update starts and runs it, and an update that finds it ended
 * drops it. Cancelling leaves the task in the list until that update.
 */
#include "framework/TaskManager.h"

#include "framework/FrameworkLog.h"

namespace F {

static bool CancelRunningTask(TaskBase& task, const Str& reason) {
  if (task.status != TaskStatus::Waiting && task.status != TaskStatus::Running) return false;
  task.OnCancel(reason);
  return true;
}

void TaskManager::Enter(const Ptr<TaskBase>& task, int priority) {
  task->id = _serial++;
  task->priority = priority;
  task->OnGenerate();
  // Going in before the first lower priority keeps equals in order: with 5, 3, 1 a new 3 lands
  // before the 1.
  const auto place = std::ranges::find_if(_tasks, [&](const auto& other) { return other->priority < priority; });
  _tasks.insert(place, task);
}

bool TaskManager::CancelTask(int serialId, const Str& reason) {
  const auto found = std::ranges::find_if(_tasks, [&](const auto& task) { return task->id == serialId; });
  return found != _tasks.end() && CancelRunningTask(*Ptr<TaskBase>(*found), reason);
}

void TaskManager::CancelAllTasks(const Str& reason) {
  for (const auto& task : std::vector(_tasks)) CancelRunningTask(*task, reason);
}

void TaskManager::UpdateInternal(float delta) {
  for (const auto& task : std::vector(_tasks)) {  // tasks may make others
    if (task->status == TaskStatus::Waiting) task->OnStart();
    if (task->status == TaskStatus::Idle) throw FrameworkException("Task status is invalid.");
    // Tested after OnStart, so a task gets its first OnUpdate in the frame that starts it.
    if (task->status == TaskStatus::Running) {
      task->OnUpdate(delta);
    } else {
      std::erase(_tasks, task);
    }
  }
}

void TaskManager::Close() {
  CancelAllTasks();
  _tasks.clear();
}

}  // namespace F
