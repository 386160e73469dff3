#pragma once

#include "world/actions/AttackConfig.h"
#include "world/effects/IOwnedEffect.h"

namespace G {

class CharacterWrap;
class EffectNode;

// One ballistic of a cast on its way: it carries the flight's effect, and at times the caster. Hits are the server's
// affair; it looks for them itself only in debug mode.
class Bullet final : public Object, public IOwnedEffect {
 public:
  Bullet(const Ptr<BallisticData>& ballistic, bool initSub);

  bool enabled = false;                 // started, and not over yet
  bool isBaseAttack = false;            // of a normal attack, not of a skill
  std::vector<Ptr<Bullet>> subBullets;  // of a spread, which has no flight of its own

  // `startTime` is how much of its delay has passed already. One that is not the client's to show ends at once.
  void Start(float startTime, const Ref<CharacterWrap>& caster, Vector3 pos, int target,
             BattleSyncMode overrideSyncmode);
  void Update(float deltaTime);
  void DestroySelf();
  float RemainTime() const { return std::max(0.0f, _life - _hasAliveTime); }
  const BallisticData& Ballistic() const { return *_ballisticData; }

  Ref<SceneNode> Transform() const override { return {}; }
  bool IsFollowPos() const override { return false; }
  bool IsFollowRot() const override { return false; }
  std::optional<Vector3> GetPos() const override { return UnlessZero(_curPos); }
  std::optional<Vector3> GetRot() const override { return UnlessZero(_curRot); }
  float PlaySpeed() const override;
  bool ByLeader() const override;
  bool PlaySound() const override { return ByLeader() || !isBaseAttack; }
  bool IsRidingHorse() const override { return false; }

 private:
  static std::optional<Vector3> UnlessZero(Vector3 v) { return v == Vector3::Zero ? std::nullopt : std::optional(v); }

  bool Outdate() const;  // its caster has gone or died
  void Spread();
  std::optional<BallisticMoveMode> FirstMode(BattleSyncMode syncMode) const;  // none: it doesn't start
  Vector3 StartPoint() const;
  Vector3 StartDirection() const;
  void Reset();

  // These three answer false when the bullet is over.
  bool UpdateSpread(float deltaTime);
  bool UpdateFlight(float deltaTime);
  bool Move(float deltaTime);

  void ApplyDueModifier();
  void LookForWall();
  void Stand();
  void FlyForward(float deltaTime);
  void HomeOn(Vector3 goal, float deltaTime);
  void CarryCaster();
  void ReleaseCaster();

  void CheckHits(float deltaTime);
  bool HitAround();
  bool Touches(const CharacterWrap& target) const;

  const Ptr<BallisticData> _ballisticData;
  const float _life;       // seconds, as all times
  float _moveSpeed;        // units a second
  Vector3 _initPosOffset;  // in the caster's space
  float _initAngle;        // from the caster's facing

  Ref<CharacterWrap> _caster;
  Vector3 _destinationPos;
  int _destinationTarget = 0;
  Ref<EffectNode> _effectCache;

  BallisticMoveMode _updatePosMode = BallisticMoveMode::none;
  Vector3 _curPos, _curRot;
  Vector3 _firstDir;                     // zero before the first step forward
  std::optional<Vector3> _forceStopPos;  // the wall ahead
  float _delayTime = 0, _modifierDelay = 0, _hasAliveTime = 0;
  std::size_t _curModifierIndex = 0;
  bool _hasReach = false;  // it moves no more
  bool _reachDestroySelf = true;
  int _lastCheckCount = 0, _hasHitTotalCount = 0;
};

// Keeps the list of the bullets that the battle's root updates.
class BulletHelper {
 public:
  // Each call makes a new one. None for a skill or a ballistic that doesn't exist.
  static Ptr<Bullet> GetBullet(int skillId, int ballisticIndex);
  static Ptr<Bullet> CreateBullet(const Ptr<AttackData>& data, int bulletIndex);
  static void RecycleBullet(const Bullet& b);  // may free it
};

}  // namespace G
