#pragma once

#include <cstddef>

namespace G {

// Tells when a transfer has been silent for so long that its line must be dead.
class Patience {
 public:
  Patience();
  // To be asked once a frame, with the number of bytes that have come so far.
  bool Over(std::size_t received);

 private:
  std::size_t received_ = 0;
  float asked_, silence_ = 0;
};

}  // namespace G
