#pragma once

#include "util/DateTime.h"
#include "util/Names.h"

namespace G {

enum class NotifyMessageType { Activity = 1, Team = 2 };

// A notice on the main screen: an activity has begun, or somebody asks to join the player's team.
struct ActivityNotifyMessageVo {
  static constexpr int kTeamId = 10000, kTeamScore = 1000;

  int id = 0;           // of the activity
  DateTime notifyTime;  // by the device's clock
  NotifyMessageType notifyType = NotifyMessageType::Activity;
  std::function<void(int id)> action;  // a tap
  std::function<void()> closeAction;
  int sortScore = 0;
};

using ActivityNotices = List<Ptr<ActivityNotifyMessageVo>>;

}  // namespace G
