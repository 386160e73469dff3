#pragma once

namespace G {

enum class BallisticMoveMode { none, followCaster, driveCaster, forward, forwardLock, path, pathLock, ctrlByServer };
enum class CollidType { Point, Cube, Cylinder, Fan, Ring, ActorCollid };
enum class BattleSyncMode { offline, localDrive, serverDrive, localTraceServer, max };

// How a ballistic chooses its target.
enum class SkillSelectAI {
  self,
  minDisTarget,
  maxDisTarget,
  minHPTarget,
  maxHPTarget,
  randomTarget,
  randomPos,
  coverMaxUnitsPos,
  healTarget,
  none,
  dead,
  faceDir,
  master = 13,
  max = 31,  // from a caller: the ballistic's own rule
};

// What a release depends on, as bits.
struct CastConditionType {
  static constexpr int cd = 1, range = 2, inAir = 4, inground = 8;
};

// What keeps a fighter from acting freely, as bits.
struct AbnormalType {
  static constexpr int none = 0, notMove = 1, notAttack = 2, notSpell = 4, slowDown = 8, confusionMove = 16;
  static constexpr int straight = 32, forceMove = 64;

  static constexpr int held = notMove | forceMove;  // it can't move by its own will
};

inline constexpr float kMillisecond = 0.001f;  // the unit of times in actions and attacks

}  // namespace G
