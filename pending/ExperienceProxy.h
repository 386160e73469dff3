/*
 * Shared front for experience tasks, rewards and red points.
 */
#pragma once

namespace G {

class ExperienceProxy {
 public:
  static ExperienceProxy& Instance() {
    static ExperienceProxy instance;
    return instance;
  }
  void SyncListReward() {}
  void RefreshExperienceTab1RedPoint() {}
  void AddTaskCompleteList(int /*taskId*/) {}
  bool isExperienceEnd() const { return false; }
  // Leaves both references untouched, so callers must initialise cur and max before the call.
  void GetProgress(int& /*cur*/, int& /*max*/) const {}
  int experienceId = 0;
};

}  // namespace G
