/*
 * Holds one static flag, false at start and shared by the whole program.
 */
#pragma once

namespace G {

class PlayerLevelUpUIView {
 public:
  static inline bool S_ISACTIVE = false;
};

}  // namespace G
