#pragma once

#include "world/actions/AttackResponse.h"

namespace G {

// Lengths and speeds are in hundredths of a unit, times in milliseconds, angles in degrees.

struct PathPoint {
  float x = 0, y = 0, z = 0;
  float w = 0;  // the speed on its stretch

  void Fields(JsonFields& f);
};

// A change of course in flight.
struct BallisticModifier {
  int id = 0;
  int triggerTime = 0, delay = 0;  // when, and the pause that it makes
  int moveSpeed = 0;
  SkillSelectAI changeTarget = SkillSelectAI::max;  // max: turn by `dir`
  int onEffectTargetType = IdentityType::max;
  int dir = 0;
  bool reachDestroy = true;

  void Fields(JsonFields& f);
};

// One projectile or area that a skill releases.
struct BallisticData {
  static constexpr int kFollowsCaster = -1;  // as `moveSpeed`

  int id = 0;
  std::string name;
  std::string template_, endTemplate;  // effects of the flight and of its end
  int delay = 0;                       // from the cast

  // Its target.
  int castConditionType = 0;
  int reUseWhoTarget = -1;
  int onEffectTargetType = 0;  // bits of `IdentityType`
  SkillSelectAI selectTargetType = SkillSelectAI::self;
  bool lockTarget = false, move2TargetPos = false;

  // Its shape. Cube: width, height, length. Cylinder: radius, height. Fan: radius, height, opening.
  // Ring: inner radius, height, outer radius.
  CollidType collisionType = CollidType::Point;
  Vector3 collisionBound;
  Vector3 boundChangeSpeed;
  bool boundChangeAdd = true;

  // Its flight.
  Vector3 initPosOffset{0, 0, 1};  // in the caster's space, whole units
  std::int16_t firstAngle = 0, rotateSpeed = 0;
  int moveSpeed = kFollowsCaster;  // 0: it stands at the target; -2 and below: where it started
  int externalMoveSpeed = 0;       // under the stick
  int stopDistance = 0;
  float effcetFadeTime = 0;  // seconds
  bool driveCaster = false;  // carries the caster along
  bool crossWall = true, closeFloor = true, pathIsCurve = false;
  std::vector<PathPoint> movePath;
  std::vector<BallisticModifier> modifiers;
  int subBallisticCount = 1, subBallisticTotalAngle = 0;  // of a spread
  bool randomAngle = false;
  int life = 0;
  bool keepFullLife = false;  // even after its last hit
  BattleSyncMode syncMode = BattleSyncMode::serverDrive;

  // Its hits. Each response may be none.
  int checkHitDelay = 0, checkHitInterval = -1;
  bool showWarning = false;
  int hitMaxCount = 0, attackeeCountLimit = 0, oneTargetHitCount = 0;
  std::vector<OtherEffect> otherEffect;
  Ptr<AttackResponse> castEffect, attackerHitEffect, attackeeHitEffect;

  void Fields(JsonFields& f);
};

}  // namespace G
