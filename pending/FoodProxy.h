/*
 * Keeps food state in static members, so callers need no instance.
 */
#pragma once

namespace G {

class FoodProxy {
 public:
  static inline bool isInDrawAnima = false;
  static bool isShowRedFood() { return false; }
};

}  // namespace G
