#pragma once

#include "util/Names.h"

namespace G {

// A world boss of the activity hall.
struct BossVo {
  int id = 0, type = 0;
  Str name, tiaojian;  // the second tells its conditions
  int scene = 0, monsterId = 0;
  Str image;
  int miniLevel = 0, maxLevel = 0;
  Str showAward;

  // As the server reports them.
  int state = 0, time = 0;  // 1 while it lives; when it returns
  float HP = 0;             // 1 is full
  bool isAlive = false;

  void SetData(int newState, int newTime) {
    state = newState;
    time = newTime;
  }
};

}  // namespace G
