#pragma once

#include "util/Names.h"
#include "world/actions/ActionID.h"
#include "world/combat/BattleTypes.h"

namespace G {

// Where a forced move goes.
enum class LashMode {
  selfForward,
  selfBack,
  farawayTarget,
  closetoTarget,
  farawayHitPos,
  closetoHitPos,
  followTarget,
  max
};

// A forced change of pose and place. Times are milliseconds, lengths centimetres.
struct PoseEffect {
  int id = -1;
  ActionID actionId = ActionID::max;  // max keeps the present one
  int straightTime = 0;               // of stiffness
  int lashSpeed = 0;
  LashMode lashMode = LashMode::selfForward;
  int lashDelay = 0, lashTime = 0;
  int stopMode = 0;               // the distance at which it stops; 0: only when the time is up
  bool stopByExternalPos = true;  // a given position may shorten it
  bool canCrossDiffNav = false;   // and walls
  float stepHeight = 3;           // metres
  BattleSyncMode syncMode = BattleSyncMode::serverDrive;

  float LashLength() const;  // metres
  void Fields(JsonFields& f);

  // A forced move as the two numbers of a clip event. They hold the first four modes, 13 bits of speed, 12 of the stop
  // distance and 16 of each time.
  struct Lash {
    LashMode mode = LashMode::selfForward;
    int speed = 0, stopMode = 0, delay = 0, duration = 0;

    friend bool operator==(const Lash&, const Lash&) = default;
  };
  static std::pair<int, float> LashStructToNumParams(const Lash& lash);
  static Lash NumParamsToLashStruct(int move, float times);
};

}  // namespace G
