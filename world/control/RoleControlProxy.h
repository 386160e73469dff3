#pragma once

#include "engine/scene/Routine.h"
#include "framework/Facade.h"
#include "util/Names.h"
#include "util/RateGate.h"

namespace G {

// What the player's controls remember from one input to the next, and the choice of the fight mode.
class RoleControlProxy : public ModelProxy {
 public:
  static Ref<RoleControlProxy> Instance() { return Facade::Proxy<RoleControlProxy>(); }
  RoleControlProxy() : ModelProxy("RoleControlProxy") {}
  void Reset() override;

  bool isJoyStick = false;      // the stick is held
  Vector3 moveVec;              // where it leads
  double touchDegree = 0;       // its last bearing; 0 is none
  float _lastPositionTime = 0;  // when that was last reported
  RateGate _jumpTime;
  RoutineHandle beginsFight, endsFight;  // the auto battle's switch, a moment after its order
  RoutineHandle sceneBegins;             // the scene's own, which neither a step nor a jump calls off

  static void MarkSelfOperate();  // for the team, the player is not away
  void LeaveTheFight();           // the auto battle's, also one that is about to begin

  // The ring.
  bool GetIsInArenaBattle() const { return _isInArenaBattle; }
  void SetIsInArenaBattle(bool value);
  static bool IsInArena();
  static bool CheckArena();  // there it also readies the hero for the fight

  // Fight modes are those of `ePkModeType`.
  static void SetKillMode();  // only out of peace
  static void SendPkMode(int type, bool awaitsCooldown = true);

 private:
  bool _isInArenaBattle = false;
};

}  // namespace G
