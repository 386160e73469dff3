/*
 * Carries match flags, scores and times as public fields for other code to read and write. Neither
 * the requests nor Reset touch them, so a value lasts until someone assigns another.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class YULActivityBattleProxy : public ModelProxy {
 public:
  YULActivityBattleProxy() : ModelProxy("YULActivityBattleProxy") {}
  void Reset() override {}

  void RequestArenaEndMatch() {}
  void RequestMingGuangEndMatch() {}
  int myHSZDCamp = 0;
  void RequestArenaBeginMatch() {}
  void RequestMingGuangBeginMatch() {}
  bool isGoOnMatchSSD = false, isGoOnMatchHSZD = false;
  int ssd_score = 0, ssd_show_score = 0;
  int reachRobberyJoinTime = 0;
  int reachRobberyStartTime = 0;
};

}  // namespace G
