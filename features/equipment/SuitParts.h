#pragma once

#include <string>

namespace G {

// One part of a suit of soul stones.
struct SuitParts {
  int Id = 0;
  std::string SuitPartsName;  // "suit·part"
  bool haveSuitParts = false;
};

}  // namespace G
