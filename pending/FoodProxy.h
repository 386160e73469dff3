#pragma once

namespace G {

class FoodProxy {
 public:
  static inline bool isInDrawAnima = false;
};

}  // namespace G
