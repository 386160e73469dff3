#include "hud/redpoints/RedPointChecker.h"

namespace G {

void RedPointChecker::Add(int id, std::function<bool()> check) { Instance().checks_[id] = std::move(check); }

bool RedPointChecker::CheckPoint(int point) {
  const auto& checks = Instance().checks_;
  const auto found = checks.find(point);
  return found != checks.end() && found->second();
}

}  // namespace G
