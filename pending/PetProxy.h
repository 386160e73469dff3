#pragma once

namespace G {

class PetProxy {
 public:
  static inline bool IsInDrawAnima = false;
};

}  // namespace G
