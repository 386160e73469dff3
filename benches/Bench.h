#pragma once

#include <string_view>

// A group of figures. `./bench NAME` runs the groups whose name matches:
//   static const Bench tables("tables", [] { Figure("json_ratio", ours / theirs); });
class Bench {
 public:
  Bench(std::string_view name, void (*run)());
  // Answers whether any group matched.
  static bool Run(std::string_view filter);
};

void Figure(std::string_view name, double value, std::string_view unit = {});

// The shortest of several runs in seconds; `prepare` is not counted.
double BestSeconds(int runs, const std::function<void()>& prepare, const std::function<void()>& run);

double CpuTime();      // of all threads, in seconds: other work on the machine doesn't count
double MemoryInUse();  // on the heap, in MB

// A client that ends its work in faults is quick and small, too.
void RaiseCaught();
