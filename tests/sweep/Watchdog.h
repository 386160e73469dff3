#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace G::sweep {

// Keeps the last steps of a walk and prints them when the process dies. Ends it when a step doesn't end or memory grows
// without bound, with the stack of the place where it was.
class Watchdog {
 public:
  explicit Watchdog(std::string title);
  ~Watchdog();

  void Begin(std::string step);
  // The title and the last steps, a line each.
  std::string Trail() const;

 private:
  void Watch(const std::stop_token& stop);

  const std::string title_;
  std::deque<std::string> steps_;
  std::atomic<std::clock_t> began_ = std::clock();  // processor time, so that a busy machine fails nothing
  const std::size_t memoryBefore_;
  const pthread_t walker_ = pthread_self();
  std::jthread watcher_;
};

}  // namespace G::sweep
