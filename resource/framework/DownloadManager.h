#pragma once

#include "framework/FrameworkModule.h"
#include "framework/TaskPool.h"
#include "util/Names.h"

namespace F {

class IDownloadHelper;

struct DownloadEventArgs {
  int id;
  std::string url, path;
  std::int64_t currentSize;  // of the file so far
  engine::Any userData;
};

struct DownloadFailureEventArgs {
  int id;
  std::string url, path, errorMessage;
  engine::Any userData;
};

enum class DownloadTaskStatus { Ready, Doing, Done, Error };

struct DownloadTask {
  int id, priority;
  std::string url, path;
  int flushSize;  // bytes written between two flushes
  float timeout;  // seconds without data
  engine::Any userData;
  DownloadTaskStatus status = DownloadTaskStatus::Ready;
  bool isDone = false;
};

// Downloads files, those of the highest priority first, as many at once as there are helpers. A file grows beside its
// place, goes on from there after an interruption, and replaces the old one when it is whole.
class DownloadManager : public FrameworkModule {
 public:
  int priority() const override { return 60; }
  void UpdateInternal(float delta) override;
  void Close() override { taskPool_.Close(); }

  void AddDownloadWorkerHelper(const Ref<IDownloadHelper>& helper);
  int totalWorkerCount() const { return taskPool_.totalWorkerCount(); }
  int idleWorkerCount() const { return taskPool_.idleWorkerCount(); }
  int workingWorkerCount() const { return taskPool_.workingWorkerCount(); }
  int waitingTaskCount() const { return taskPool_.waitingTaskCount(); }

  // The task's id; -1 without an address, a path or a worker.
  int AddDownload(std::string_view url, std::string_view path, int priority = 0, engine::Any userData = {});
  // The same without asking for a worker. None without an address or a path.
  Ptr<DownloadTask> Download(std::string_view url, std::string_view path, int priority = 0, engine::Any userData = {});
  // Raises no event; what has come stays for the next attempt.
  bool RemoveDownload(int id) { return static_cast<bool>(taskPool_.RemoveTask(id)); }
  void RemoveAllDownload() { taskPool_.RemoveAllTasks(); }

  float currentSpeed() const { return counter_.currentSpeed; }  // bytes a second

  engine::Event<const DownloadEventArgs&> DownloadStart, DownloadUpdate, DownloadSuccess;
  engine::Event<const DownloadFailureEventArgs&> DownloadFailure;
  int flushSize = 1 << 20;
  float timeout = 30;

 private:
  class Worker;

  // The average speed over the last half minute.
  struct DownloadCounter {
    void Update(float delta);

    float currentSpeed = 0;
    std::int64_t bytes = 0;  // since the last interval
    float elapsed = 0, recorded = 0;
  };

  TaskPool<DownloadTask> taskPool_;
  DownloadCounter counter_;
};

}  // namespace F
