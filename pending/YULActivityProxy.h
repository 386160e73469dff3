/*
 * Answers questions about activities by id through static calls and keeps no state. The queries
 * say no, the two Goto calls do nothing, and getActivityVO returns an empty pointer, so callers
 * have to check it before reading a field.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct ActivityVO {
  bool openStateByServer = false;
  int num = 0;
  bool IsShiMen20RingStateFinish() const { return false; }
};

class YULActivityProxy {
 public:
  static bool IsActivityOpen(int /*activityID*/, bool /*isShowTip*/) { return false; }
  static bool isOpenGangWarsFinal() { return false; }
  static void GotoActivity(int /*activityID*/) {}
  static bool activityInOpenTime(int /*ActivityId*/) { return false; }
  static bool isOpenGangWarsPre() { return false; }
  static bool activityInLv(int /*id*/) { return false; }
  static Ptr<ActivityVO> getActivityVO(int /*id*/) { return {}; }
  static void GotoEnterActivity(int /*activityID*/) {}
};

}  // namespace G
