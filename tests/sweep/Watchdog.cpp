/*
 * A second thread looks about ten times a second at the processor time since the last Begin and at
 * the heap's growth since construction, and past either limit sends the walking thread SIGABRT,
 * whose handler prints that thread's stack and the trail and exits. When a sanitizer ends the
 * process, the death callback prints the trail. One global pointer leads both to the object, so
 * the newest Watchdog is the one reported.
 */
#include "tests/sweep/Watchdog.h"

#include <sanitizer/allocator_interface.h>
#include <sanitizer/common_interface_defs.h>

#include <csignal>

namespace G::sweep {

static const Watchdog* watching = nullptr;

static void PrintTrail() {
  if (watching) std::fprintf(stderr, "%s\n", watching->Trail().c_str());
}

Watchdog::Watchdog(std::string title)
    : title_(std::move(title)),
      memoryBefore_(__sanitizer_get_current_allocated_bytes()),
      watcher_([this](const std::stop_token& stop) { Watch(stop); }) {
  watching = this;
  __sanitizer_set_death_callback(PrintTrail);
  std::signal(SIGABRT, [](int) {
    __sanitizer_print_stack_trace();
    PrintTrail();
    std::_Exit(EXIT_FAILURE);
  });
}

Watchdog::~Watchdog() {
  std::signal(SIGABRT, SIG_DFL);
  // The death callback stays set, so the pointer has to be emptied for PrintTrail to skip a
  // destroyed object.
  watching = nullptr;
}

void Watchdog::Begin(std::string step) {
  constexpr std::size_t kKept = 12;
  began_ = std::clock();
  if (steps_.size() == kKept) steps_.pop_front();
  steps_.push_back(std::move(step));
}

std::string Watchdog::Trail() const {
  std::string trail = title_ + ", last steps:";
  for (const std::string& step : steps_) trail += "\n  " + step;
  return trail;
}

void Watchdog::Watch(const std::stop_token& stop) {
  constexpr std::clock_t kLongestStep = 20 * CLOCKS_PER_SEC;
  constexpr std::size_t kMostGrowth = 512 << 20;
  std::mutex lock;
  std::unique_lock held(lock);
  std::condition_variable_any stopped;
  while (!stopped.wait_for(held, stop, std::chrono::milliseconds(100), [&] { return stop.stop_requested(); })) {
    const bool endless = std::clock() - began_ > kLongestStep;
    if (!endless && __sanitizer_get_current_allocated_bytes() < memoryBefore_ + kMostGrowth) continue;
    std::fputs(endless ? "a step doesn't end:\n" : "memory grows without bound:\n", stderr);
    // The handler runs on the thread that takes the signal and prints its stack, so the signal
    // goes to the walker and not to the process.
    pthread_kill(walker_, SIGABRT);
    std::this_thread::sleep_for(std::chrono::seconds(30));  // the handler may wait for a lock that the walker held
    std::_Exit(EXIT_FAILURE);
  }
}

}  // namespace G::sweep
