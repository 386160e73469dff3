#pragma once

namespace G {

class YULActivityProxy {
 public:
  static bool IsActivityOpen(int /*activityID*/, bool /*isShowTip*/) { return false; }
};

}  // namespace G
