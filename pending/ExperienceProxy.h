#pragma once

namespace G {

class ExperienceProxy {
 public:
  static ExperienceProxy& Instance() {
    static ExperienceProxy instance;
    return instance;
  }
  void SyncListReward() {}
};

}  // namespace G
