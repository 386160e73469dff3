/*
 * Two flags shared by the whole process, both false until a caller sets them.
 */
#pragma once

namespace G {

class YULActivityPanelBattleMatchingMediator {
 public:
  static inline bool s_IsShowSSDMatching = false;
  static inline bool s_IsShowHSZDMatching = false;
};

}  // namespace G
