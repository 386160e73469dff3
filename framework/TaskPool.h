#pragma once

#include "util/Names.h"

namespace F {

// Runs one task at a time for a TaskPool. A task has an `id`, a `priority` and `isDone`.
template <class Task>
class ITaskWorker {
 public:
  virtual ~ITaskWorker() = default;
  virtual Ptr<Task> task() const = 0;  // none while idle
  virtual void Initialize() {}
  virtual void Update(float /*delta*/) {}
  virtual void Close() { Reset(); }
  virtual void Start(const Ptr<Task>& task) = 0;
  // Forgets the task and is ready for the next.
  virtual void Reset() = 0;
};

// Hands waiting tasks to idle workers, the highest priority first and equals in order of arrival.
template <class Task>
class TaskPool {
 public:
  using Worker = Ptr<ITaskWorker<Task>>;

  int idleWorkerCount() const { return static_cast<int>(idleWorkers_.size()); }
  int workingWorkerCount() const { return static_cast<int>(workingWorkers_.size()); }
  int totalWorkerCount() const { return idleWorkerCount() + workingWorkerCount(); }
  int waitingTaskCount() const { return static_cast<int>(waitingTasks_.size()); }

  void AddWorker(const Worker& worker) {
    if (!worker) return;
    worker->Initialize();
    idleWorkers_.push_back(worker);
  }

  void AddTask(const Ptr<Task>& task) {
    const auto place = std::find_if(waitingTasks_.begin(), waitingTasks_.end(),
                                    [&](const auto& other) { return other->priority < task->priority; });
    waitingTasks_.insert(place, task);
  }

  void Update(float delta) {
    for (const Worker& worker : std::vector(workingWorkers_)) {  // a copy: workers may end tasks of others
      if (!Works(worker)) continue;
      if (worker->task()->isDone) {
        Free(worker);
      } else {
        worker->Update(delta);
      }
    }
    while (!idleWorkers_.empty() && !waitingTasks_.empty()) {
      const Worker worker = idleWorkers_.back();
      idleWorkers_.pop_back();
      workingWorkers_.push_back(worker);
      const auto task = waitingTasks_.front();
      waitingTasks_.erase(waitingTasks_.begin());
      worker->Start(task);
      if (task->isDone && Works(worker)) Free(worker);
    }
  }

  // Waiting or running; none when no task has the id.
  Ptr<Task> RemoveTask(int serialId) {
    for (const auto& task : waitingTasks_) {
      if (task->id != serialId) continue;
      const auto removed = task;
      std::erase(waitingTasks_, removed);
      return removed;
    }
    for (const Worker& worker : workingWorkers_) {
      const auto task = worker->task();
      if (!task || task->id != serialId) continue;
      Free(Worker(worker));
      return task;
    }
    return {};
  }

  void RemoveAllTasks() {
    waitingTasks_.clear();
    while (!workingWorkers_.empty()) Free(Worker(workingWorkers_.front()));
  }

  void Close() {
    for (const Worker& worker : std::exchange(idleWorkers_, {})) worker->Close();
    for (const Worker& worker : std::exchange(workingWorkers_, {})) worker->Close();
    waitingTasks_.clear();
  }

 private:
  bool Works(const Worker& worker) const {
    return std::find(workingWorkers_.begin(), workingWorkers_.end(), worker) != workingWorkers_.end();
  }
  void Free(const Worker& worker) {
    worker->Reset();
    std::erase(workingWorkers_, worker);
    idleWorkers_.push_back(worker);
  }

  std::vector<Worker> idleWorkers_;  // the last made idle is the next used
  std::vector<Worker> workingWorkers_;
  std::vector<Ptr<Task>> waitingTasks_;
};

}  // namespace F
