#pragma once

#include "util/Names.h"

namespace G {

// The countdown to midnight. The two pages of a theme day share it: it writes to the one that was shown last.
struct ThemeDayClock {
  static void Start(const Ref<Text>& label);
  static void Stop();

 private:
  static constexpr char UPDATE_EVERY_SECOND_TIMER[] = "EveryDayTaskFinishReward.UpdateEverySecondTimer";
};

}  // namespace G
