/*
 * Keeps the list of benchmark groups, runs those that match the first argument and prints their
 * figures to stdout. Bench objects at namespace scope add themselves before main starts. The exit
 * code is 1 if no group matches.
 */
#include <malloc.h>

#include <cstdio>

#include "benches/Bench.h"
#include "engine/core/Output.h"
#include "engine/core/Stopwatch.h"

namespace {

std::vector<std::pair<std::string_view, void (*)()>>& BenchGroups() {
  // Made on first use, because the order in which static objects of different files are built
  // isn't fixed.
  static std::vector<std::pair<std::string_view, void (*)()>> groups;
  return groups;
}

}  // namespace

Bench::Bench(std::string_view name, void (*run)()) { BenchGroups().emplace_back(name, run); }

bool Bench::Run(std::string_view filter) {
  bool any = false;
  for (const auto& [name, run] : BenchGroups()) {
    // Any part of a name matches, and an empty filter matches every group.
    if (name.find(filter) == std::string_view::npos) continue;
    run();
    any = true;
  }
  return any;
}

void Figure(std::string_view name, double value, std::string_view unit) {
  // A string_view needn't end in a zero, so printf gets copies. Flushing keeps earlier figures if
  // a later group fails.
  std::printf("%s: %.4g%s%s\n", std::string(name).c_str(), value, unit.empty() ? "" : " ", std::string(unit).c_str());
  std::fflush(stdout);
}

double BestSeconds(int runs, const std::function<void()>& prepare, const std::function<void()>& run) {
  double best = std::numeric_limits<double>::infinity();
  for (int i = 0; i < runs; ++i) {
    prepare();
    const engine::Stopwatch one;
    run();
    best = std::min(best, one.Seconds());
  }
  return best;
}

double CpuTime() { return static_cast<double>(std::clock()) / CLOCKS_PER_SEC; }

double MemoryInUse() {
  const auto info = mallinfo2();
  // Large blocks that malloc maps on their own are missing from uordblks and are added from
  // hblkhd.
  return static_cast<double>(info.uordblks + info.hblkhd) / 1e6;
}

void RaiseCaught() {
  // Throws at the first line, so only that one is reported.
  for (const auto& line : engine::Output::Caught()) throw engine::Fault("caught: " + line.source + ": " + line.text);
}

int main(int argc, char** argv) {
  const std::string_view filter = argc > 1 ? argv[1] : "";
  if (Bench::Run(filter)) return 0;
  std::fprintf(stderr, "no benchmark matches '%s'\n", argc > 1 ? argv[1] : "");
  return 1;
}
