#pragma once

namespace G {

class YULActivityProxy {
 public:
  static bool IsActivityOpen(int /*activityID*/, bool /*isShowTip*/) { return false; }
  static bool isOpenGangWarsFinal() { return false; }
  static void GotoActivity(int /*activityID*/) {}
  static bool activityInOpenTime(int /*ActivityId*/) { return false; }
};

}  // namespace G
