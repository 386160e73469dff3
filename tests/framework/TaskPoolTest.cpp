/*
 * Checks the order in which a pool gives tasks to two workers, and when a worker is free again.
 * Both workers write the ids they start to one string, so it shows the order across the pool. The
 * test ends a task by setting isDone, which the pool notices in its next Update.
 */
#include <gtest/gtest.h>

#include "framework/TaskPool.h"

namespace task_pool_test {
namespace {

struct Task {
  int id, priority;
  bool isDone = false;
};

struct Worker : F::ITaskWorker<Task> {
  explicit Worker(std::string& log) : log(log) {}
  F::Ptr<Task> task() const override { return current; }
  void Start(const F::Ptr<Task>& task) override {
    current = task;
    log += std::to_string(task->id) + " ";
  }
  void Reset() override { current = nullptr; }

  std::string& log;
  F::Ptr<Task> current;
};

TEST(TaskPoolTest, StartsByPriorityAndArrival) {
  std::string started;
  F::TaskPool<Task> pool;
  for (int i = 0; i < 2; ++i) pool.AddWorker(F::New<Worker>(started));
  std::vector<F::Ptr<Task>> tasks;
  // Ids are places in this list: 3 has priority 7 and starts first, then 0, which came before 2
  // with the same 5.
  for (const int priority : {5, 3, 5, 7, 0}) {
    tasks.push_back(F::New<Task>(static_cast<int>(tasks.size()), priority));
    pool.AddTask(tasks.back());
  }
  pool.Update(0);
  EXPECT_EQ(started, "3 0 ");
  tasks[3]->isDone = true;
  pool.Update(0);
  EXPECT_EQ(started, "3 0 2 ");

  EXPECT_TRUE(pool.RemoveTask(1) == tasks[1]) << "waiting";
  // Removing a running task frees its worker at once, without an Update.
  EXPECT_TRUE(pool.RemoveTask(2) == tasks[2]) << "running";
  EXPECT_FALSE(pool.RemoveTask(2));
  EXPECT_EQ(pool.idleWorkerCount(), 1);
  // It is still started, and its worker is idle again within the same Update.
  tasks[4]->isDone = true;  // before it starts
  pool.Update(0);
  EXPECT_EQ(started, "3 0 2 4 ");
  EXPECT_EQ(pool.idleWorkerCount(), 1);
  pool.RemoveAllTasks();
  EXPECT_EQ(pool.idleWorkerCount(), 2);
}

}  // namespace
}  // namespace task_pool_test
