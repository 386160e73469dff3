#pragma once

#include <functional>
#include <map>

#include "util/Singleton.h"

namespace G {

// Whether a red point should be lit: the tests of their rows (`AddRedPoint`).
class RedPointChecker : public Singleton<RedPointChecker> {
 public:
  // A check only reads. It replaces an earlier one of that point.
  static void Add(int id, std::function<bool()> check);
  static bool Has(int point) { return Instance().checks_.contains(point); }
  static bool CheckPoint(int point);  // false without a check
  static const std::map<int, std::function<bool()>>& All() { return Instance().checks_; }

 private:
  std::map<int, std::function<bool()>> checks_;
};

}  // namespace G
