/*
 * Downloads files through a pool of workers, each with a helper of its own. A task's data is
 * appended to its path plus ".download" and renamed when complete, so a later attempt can go on
 * from the size of what was kept. The helper's events drive the worker, which passes on progress,
 * success and failure through the manager's events. UpdateInternal has to run regularly, for it
 * moves both the pool and the speed counter.
 */
#include "resource/framework/DownloadManager.h"

#include <filesystem>
#include <fstream>

#include "framework/FrameworkLog.h"
#include "resource/framework/DownloadHelper.h"

namespace F {

class DownloadManager::Worker : public ITaskWorker<DownloadTask>, public Object {
 public:
  Worker(DownloadManager& manager, Ref<IDownloadHelper> helper) : manager_(manager), helper_(std::move(helper)) {}

  Ptr<DownloadTask> task() const override { return task_; }

  void Initialize() override {
    helper_->DownloadTaskWorkerHelperUpdate.Add(this, &Worker::OnUpdate);
    helper_->DownloadTaskWorkerHelperCompleted.Add(this, &Worker::OnCompleted);
  }

  void Close() override {
    Reset();
    helper_->DownloadTaskWorkerHelperUpdate.Remove(this, &Worker::OnUpdate);
    helper_->DownloadTaskWorkerHelperCompleted.Remove(this, &Worker::OnCompleted);
  }

  void Reset() override {
    if (helper_) helper_->Reset();
    file_ = {};
    task_ = nullptr;
  }

  void Start(const Ptr<DownloadTask>& task) override {
    if (!task) throw FrameworkException("Task is invalid.");
    task_ = task;
    task->status = DownloadTaskStatus::Doing;
    waitTime_ = 0;
    startSize_ = downloadedSize_ = savedSize_ = waitFlushSize_ = 0;
    try {
      Open();
      manager_.DownloadStart.Raise(Report());
      if (task_ == task) helper_->Download(task->url, startSize_);  // a listener may have removed it
    } catch (const std::exception& error) {
      Fail(error.what());
    }
  }

  void Update(float delta) override {
    if (!Busy()) return;
    waitTime_ += delta;
    // Every update sets the wait back to 0, so this limits the silence between data and not the
    // length of the whole download.
    if (waitTime_ >= task_->timeout) Fail("Timeout");
  }

 private:
  // A finished task stays in `task_` until Reset, so late events and timeouts have to be turned
  // away by `isDone`.
  bool Busy() const { return task_ && !task_->isDone; }
  std::string Temporary() const { return task_->path + ".download"; }

  DownloadEventArgs Report() const {
    // The size counts the kept part too: 300 bytes kept and 200 received report 500.
    return {task_->id, task_->url, task_->path, startSize_ + downloadedSize_, task_->userData};
  }

  void Open() {
    const std::filesystem::path path = Temporary();
    if (std::filesystem::exists(path)) {
      startSize_ = static_cast<std::int64_t>(std::filesystem::file_size(path));
    } else if (path.has_parent_path()) {
      std::filesystem::create_directories(path.parent_path());
    }
    savedSize_ = startSize_;
    file_.open(path, std::ios::binary | std::ios::app);
    Check();
  }

  void Check() const {
    // File streams only set a flag when opening or writing fails; this turns it into an exception
    // that the callers catch.
    if (!file_) throw Fault("can't write " + Temporary());
  }

  // The data of this attempt may begin earlier in the file than asked for.
  void StartAt(std::int64_t position) {
    // With 500 bytes kept and data from 500 on there is nothing to do. If the server sends the
    // file from 0, the kept part is cut to 0 and both sizes follow, or else the whole file would
    // be appended to its own beginning.
    if (position >= startSize_) return;
    // Closing writes out what is still buffered, which must happen before the file is cut.
    file_.close();
    std::filesystem::resize_file(Temporary(), static_cast<std::uintmax_t>(position));
    file_.open(Temporary(), std::ios::binary | std::ios::app);
    startSize_ = savedSize_ = position;
  }

  void Save(std::string_view bytes) {
    const auto size = static_cast<std::int64_t>(bytes.size());
    file_.write(bytes.data(), size);
    savedSize_ += size;
    waitFlushSize_ += size;
    // With a flush size of 1000 and pieces of 400 bytes the third piece, at 1200, causes the
    // flush.
    if (waitFlushSize_ >= task_->flushSize) {
      file_.flush();
      waitFlushSize_ = 0;
    }
    Check();
  }

  void OnUpdate(const DownloadHelperUpdateEventArgs& update) {
    if (!Busy()) return;
    waitTime_ = 0;
    try {
      StartAt(update.startPos);
      Save(update.bytes);
    } catch (const std::exception& error) {
      return Fail(error.what());
    }
    // `size` is the total of this attempt, so it replaces the old value and isn't added to it.
    downloadedSize_ = update.size;
    manager_.counter_.bytes += static_cast<std::int64_t>(update.bytes.size());
    manager_.DownloadUpdate.Raise(Report());
  }

  void OnCompleted(const DownloadHelperCompletedEventArgs& completed) {
    if (!Busy()) return;
    // No bytes is the sign of failure; the message may be empty as well, when the body was.
    if (completed.bytes.empty()) return Fail(completed.errorMessage);
    try {
      StartAt(completed.startPos);
      Save(completed.bytes);
      downloadedSize_ = static_cast<std::int64_t>(completed.bytes.size());
      // With 500 kept and 300 received the file must hold 800 bytes. Data saved twice in one
      // attempt would break the sum.
      if (startSize_ + downloadedSize_ != savedSize_) {
        StartAt(0);
        throw Fault("Internal download error.");
      }
      // Closing writes the last buffered bytes, and the check catches a failure there before the
      // file gets its final name.
      file_.close();
      Check();
      std::filesystem::rename(Temporary(), task_->path);
    } catch (const std::exception& error) {
      return Fail(error.what());
    }
    End(DownloadTaskStatus::Done);
    manager_.counter_.bytes += downloadedSize_;
    manager_.DownloadSuccess.Raise(Report());
  }

  // The temporary file is left in place, so a new task for the same path continues from it.
  void Fail(std::string_view message) {
    if (!Busy()) return;
    End(DownloadTaskStatus::Error);
    manager_.DownloadFailure.Raise({task_->id, task_->url, task_->path, std::string(message), task_->userData});
  }

  // Leaves `task_` set because the events raised afterwards still read from it.
  void End(DownloadTaskStatus status) {
    helper_->Reset();
    file_ = {};
    task_->status = status;
    task_->isDone = true;
  }

  DownloadManager& manager_;
  Ref<IDownloadHelper> helper_;
  Ptr<DownloadTask> task_;
  std::ofstream file_;
  float waitTime_ = 0;               // since the last data
  std::int64_t startSize_ = 0;       // in the file when the attempt began
  std::int64_t downloadedSize_ = 0;  // since then
  std::int64_t savedSize_ = 0;       // in the file now
  std::int64_t waitFlushSize_ = 0;
};

void DownloadManager::AddDownloadWorkerHelper(const Ref<IDownloadHelper>& helper) {
  taskPool_.AddWorker(New<Worker>(*this, helper));
}

int DownloadManager::AddDownload(std::string_view url, std::string_view path, int priority, engine::Any userData) {
  if (totalWorkerCount() == 0) return -1;
  const auto task = Download(url, path, priority, std::move(userData));
  // Ids start at 0, so -1 can't be mistaken for one. It stands for no worker, an empty address or
  // an empty path.
  return task ? task->id : -1;
}

Ptr<DownloadTask> DownloadManager::Download(std::string_view url, std::string_view path, int priority,
                                            engine::Any userData) {
  static int serial = 0;
  if (url.empty() || path.empty()) return {};
  // Flush size and timeout are copied, so changing them on the manager affects only tasks added
  // later.
  const auto task = New<DownloadTask>(DownloadTask{.id = serial++,
                                                   .priority = priority,
                                                   .url = std::string(url),
                                                   .path = std::string(path),
                                                   .flushSize = flushSize,
                                                   .timeout = timeout,
                                                   .userData = std::move(userData)});
  taskPool_.AddTask(task);
  return task;
}

void DownloadManager::UpdateInternal(float delta) {
  taskPool_.Update(delta);
  counter_.Update(delta);
}

void DownloadManager::DownloadCounter::Update(float delta) {
  constexpr float kUpdateInterval = 1, kRecordInterval = 30;
  elapsed += delta;
  if (elapsed < kUpdateInterval) return;
  recorded = std::min(recorded + elapsed, kRecordInterval);
  const float speed = static_cast<float>(std::exchange(bytes, 0)) / elapsed;
  // Each interval weighs as much as its share of the recorded time, which stops growing at 30
  // seconds. Starting from nothing, 100 bytes in the first second give 100; 200 in the next weigh
  // 1/2 and give 150. Later each second counts 1/30, so old speeds fade slowly.
  currentSpeed += (speed - currentSpeed) * std::min(std::exchange(elapsed, 0.0f) / recorded, 1.0f);
}

}  // namespace F
