#pragma once

#include "config/helpers/GameApp.h"

namespace G {

// When something ends by the server's clock. What is left until then is worked out whenever it is asked for.
class ServerMoment {
 public:
  ServerMoment() = default;  // has been
  explicit ServerMoment(std::int64_t second) : second_(second) {}

  int GetRemainSec() const { return second_ ? static_cast<int>(GameApp::SecondsUntil(*second_)) : 0; }
  bool IsOutdated() const { return GetRemainSec() <= 0; }

 private:
  std::optional<std::int64_t> second_;
};

}  // namespace G
