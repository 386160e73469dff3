/*
 * Gives out one shared instance, built on first use. Its refresh calls return at once.
 */
#pragma once

namespace G {

class RoleWuXueSlotProxy {
 public:
  static RoleWuXueSlotProxy& Instance() {
    static RoleWuXueSlotProxy instance;
    return instance;
  }
  void RefreshRedPoint() {}
  void RefreshSkillTab1RedPoint() {}
  void RefreshSkillTab2RedPoint() {}
};

}  // namespace G
