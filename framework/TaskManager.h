#pragma once

#include "framework/FrameworkModule.h"
#include "util/Names.h"

namespace F {

enum class TaskStatus { Idle, Waiting, Running, Completed, Failed, Canceled };

// A task ends itself by setting its status to completed or failed.
class TaskBase {
 public:
  virtual ~TaskBase() = default;
  virtual void OnGenerate() { status = TaskStatus::Waiting; }
  virtual void OnStart() { status = TaskStatus::Running; }
  virtual void OnUpdate(float /*delta*/) {}
  virtual void OnCancel(const Str& /*reason*/) { status = TaskStatus::Canceled; }
  bool isDone() const { return status == TaskStatus::Completed; }

  int id = 0;
  int priority = 0;
  TaskStatus status = TaskStatus::Idle;
};

// Drives its tasks every frame, those of the highest priority first and equals in order of making.
class TaskManager : public FrameworkModule {
 public:
  int count() const { return static_cast<int>(_tasks.size()); }

  template <class Task>
  Ptr<Task> GenerateTask(int priority = 0) {
    const auto task = New<Task>();
    Enter(task, priority);
    return task;
  }
  // False when the task has ended or is unknown.
  bool CancelTask(int serialId, const Str& reason = {});
  bool CancelTask(const Ptr<TaskBase>& task, const Str& reason = {}) { return task && CancelTask(task->id, reason); }
  void CancelAllTasks(const Str& reason = {});

  void UpdateInternal(float delta) override;
  void Close() override;

 private:
  void Enter(const Ptr<TaskBase>& task, int priority);

  std::vector<Ptr<TaskBase>> _tasks;
  int _serial = 0;
};

}  // namespace F
