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
};

}  // namespace G
