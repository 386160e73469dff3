#pragma once

namespace G {

class SevenDayTargetProxy {
 public:
  static SevenDayTargetProxy& Instance() {
    static SevenDayTargetProxy instance;
    return instance;
  }
  void RefreshTaskStatu(int /*taskId*/, int /*statu*/) {}
};

}  // namespace G
