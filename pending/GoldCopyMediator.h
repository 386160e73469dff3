/*
 * Keeps one program-wide flag for the gold copy scene, false at start.
 */
#pragma once

namespace G {

class GoldCopyMediator {
 public:
  static inline bool s_IsGoldCopyScene = false;
};

}  // namespace G
