/*
 * Runs jobs on a few threads and collects acts for the frame loop to fetch. Add queues a job, Work
 * takes it in order, and Hand stores what must go back. One mutex guards both queues and the count
 * of running jobs.
 */
#include "engine/core/Pool.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace engine {

class Pool::Threads {
 public:
  Threads() {
    // hardware_concurrency may give 0 when unknown, which becomes 2 threads; 16 becomes 8.
    const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 8u);
    for (unsigned i = 0; i < count; ++i) threads_.emplace_back([this](std::stop_token stop) { Work(stop); });
  }

  void Add(Job job) {
    {
      std::lock_guard lock(mutex_);
      jobs_.push_back(std::move(job));
    }
    changed_.notify_one();
  }

  void Hand(Job act) {
    std::lock_guard lock(mutex_);
    handed_.push_back(std::move(act));
  }

  std::vector<Job> TakeHanded() {
    std::lock_guard lock(mutex_);
    return std::exchange(handed_, {});
  }

  void CatchUp() {
    std::unique_lock lock(mutex_);
    idle_.wait(lock, [this] { return running_ == 0 && jobs_.empty(); });
  }

  void Clear() {
    std::deque<Job> jobs;  // they and the acts may own things that use the pool: freed without the lock
    std::vector<Job> handed;
    std::unique_lock lock(mutex_);
    jobs.swap(jobs_);
    idle_.wait(lock, [this] { return running_ == 0; });
    // Taken only after the running jobs have ended, so that what they handed over is dropped too.
    handed.swap(handed_);
    lock.unlock();
  }

 private:
  void Work(std::stop_token stop) {
    std::unique_lock lock(mutex_);
    // On a stop request the wait still gives true while jobs are queued, so the next line is
    // needed to leave them unrun.
    while (changed_.wait(lock, stop, [this] { return !jobs_.empty(); })) {
      if (stop.stop_requested()) return;
      Job job = std::move(jobs_.front());
      jobs_.pop_front();
      ++running_;
      lock.unlock();
      try {
        job();
      } catch (...) {
        Hand([error = std::current_exception()] { std::rethrow_exception(error); });
      }
      // Frees what the job captured without the lock, and before running_ falls, so CatchUp does
      // not return ahead of it.
      job = nullptr;
      lock.lock();
      if (--running_ == 0) idle_.notify_all();
    }
  }

  std::mutex mutex_;
  std::condition_variable_any changed_, idle_;
  std::deque<Job> jobs_;
  std::vector<Job> handed_;
  int running_ = 0;
  std::vector<std::jthread> threads_;  // last: they end before what they use
};

Pool::Threads& Pool::All() {
  static Threads threads;
  return threads;
}

void Pool::Run(Job job) { All().Add(std::move(job)); }
void Pool::Hand(Job act) { All().Hand(std::move(act)); }
std::vector<Pool::Job> Pool::TakeHanded() { return All().TakeHanded(); }
void Pool::CatchUp() { All().CatchUp(); }
void Pool::Clear() { All().Clear(); }

}  // namespace engine
