/*
 * Flies the bullets of skills from their start until they leave ActBatScriptlet's list.
 * BulletHelper creates and lists a bullet; Start picks its way of moving or ends it at once;
 * Update then waits out the delay, moves it, and ends it when it has arrived, is spent or has
 * outlived its life. A bullet with sub-bullets just starts and updates those, which aren't listed
 * themselves. Hits are looked for here only in debug mode. Ending a bullet may free it, so a
 * caller without a reference must not touch it afterwards.
 */
#include "world/combat/Bullet.h"

#include "engine/scene/Clock.h"
#include "engine/space/Nav.h"
#include "engine/space/Renderer.h"
#include "util/Numbers.h"
#include "util/Pools.h"
#include "world/Ground.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GeometryCheckHelper.h"
#include "world/combat/RemoteCtrl.h"
#include "world/combat/SkillHelper.h"
#include "world/effects/EffectHelper.h"
#include "world/scene/SceneController.h"

namespace G {

Bullet::Bullet(const Ptr<BallisticData>& ballistic, bool initSub)
    : _ballisticData(ballistic),
      _life(static_cast<float>(ballistic->life) * kMillisecond),
      _moveSpeed(FromHundredths(ballistic->moveSpeed)),
      _initPosOffset(ballistic->initPosOffset),
      _initAngle(ballistic->firstAngle) {
  // A box begins at the offset, and the bullet is its middle.
  if (ballistic->collisionType == CollidType::Cube) _initPosOffset.z += ballistic->collisionBound.z * kHundredth / 2;
  // The sub-bullets are made with initSub false, or they would spread without end.
  if (initSub && ballistic->subBallisticCount >= 2) Spread();
}

void Bullet::Spread() {
  const int count = Ballistic().subBallisticCount, total = Ballistic().subBallisticTotalAngle;
  // 5 bullets over 120 degrees are 30 apart, at 0, 30, 60, 90 and 120 from the first angle. 4 over
  // 360 are 90 apart; with count - 1 the last would fall on the first. The constructor asks for at
  // least 2, so the divisor isn't 0.
  const int step = Div(total, total < 360 ? count - 1 : count);  // a full circle ends where it began
  for (int i = 0; i < count; ++i) {
    const auto sub = subBullets.emplace_back(New<Bullet>(_ballisticData, false));
    sub->_initPosOffset = {};
    sub->_initAngle += static_cast<float>(step * i);
  }
}

void Bullet::Start(float startTime, const Ref<CharacterWrap>& caster, Vector3 pos, int target,
                   BattleSyncMode overrideSyncmode) {
  const BattleSyncMode syncMode = ActBatSysUtils::debugMode                 ? BattleSyncMode::localDrive
                                  : overrideSyncmode == BattleSyncMode::max ? BattleSyncMode::serverDrive
                                                                            : overrideSyncmode;
  if (!subBullets.empty()) {
    for (const auto& sub : subBullets) {
      sub->isBaseAttack = isBaseAttack;
      // With neither a point nor a target, FlyForward takes the direction from the sub-bullet's
      // own angle.
      sub->Start(startTime, caster, {}, BattleTarget::kNobody, syncMode);
    }
    enabled = true;
    return;
  }

  const BallisticData& data = Ballistic();
  // What is left of the delay: 500 ms and a startTime of 0.2 leave 0.3 s. A start later than the
  // delay leaves 0.
  _delayTime = std::max(0.0f, static_cast<float>(data.delay) * kMillisecond - startTime);
  _caster = caster;
  _destinationTarget = target;
  // FirstMode reads the caster and the target, so both are set before it. No mode means that the
  // bullet isn't flown here.
  const auto mode = FirstMode(syncMode);
  if (!mode) return DestroySelf();

  _updatePosMode = *mode;
  _curRot = LookRotation(StartDirection()).EulerAngles();
  // Speed 0 stands at the given point, other speeds begin at the caster. A speed below
  // kFollowsCaster also takes that beginning as its destination, so that Stand keeps it there.
  _curPos = data.moveSpeed == 0 ? pos : StartPoint();
  _destinationPos = data.moveSpeed < BallisticData::kFollowsCaster ? _curPos : pos;
  enabled = true;
  constexpr float kOwnedTime = 300;
  _effectCache = EffectHelper::GetEffectItem0(data.template_, RefTo(this), kOwnedTime, data.endTemplate,
                                              ActBatSysUtils::EffectLimit(caster));
}

// What stands at a point or flies freely, the server announces as an area or a bullet of its own.
std::optional<BallisticMoveMode> Bullet::FirstMode(BattleSyncMode syncMode) const {
  using enum BallisticMoveMode;
  const auto onlyIf = [](bool starts, BallisticMoveMode mode) { return starts ? std::optional(mode) : std::nullopt; };
  const BallisticData& data = Ballistic();
  const bool drivenHere = syncMode != BattleSyncMode::serverDrive;

  // Negative speeds are marks, not speeds, so they are sorted out before the rest. They start
  // whatever the sync mode is.
  if (data.moveSpeed < 0) return data.moveSpeed == BallisticData::kFollowsCaster ? followCaster : none;
  if (data.moveSpeed == 0) return onlyIf(drivenHere, none);
  if (!data.movePath.empty()) return onlyIf(drivenHere && ByLeader(), data.lockTarget ? pathLock : path);
  if (!data.lockTarget) return onlyIf(drivenHere && ByLeader(), forward);
  if (_destinationTarget == BattleTarget::kNobody) return forward;
  return onlyIf(bool(ActBatSysUtils::GetLivingEntity(_destinationTarget)), forwardLock);
}

// The offset is in the caster's own axes, so it turns with the caster. followCaster asks for it
// anew on each move.
Vector3 Bullet::StartPoint() const { return _caster->Place().ToWorld(_initPosOffset); }

Vector3 Bullet::StartDirection() const { return Quaternion::Euler(0, _initAngle, 0) * _caster->Place().Forward(); }

void Bullet::Update(float deltaTime) {
  if (!enabled) return;
  if (_delayTime > 0) {
    _delayTime -= deltaTime;
    return;
  }
  if (!(subBullets.empty() ? UpdateFlight(deltaTime) : UpdateSpread(deltaTime))) return DestroySelf();
  // Counted after the flight, which thus sees the time at which the frame began.
  _hasAliveTime += deltaTime;
}

bool Bullet::UpdateSpread(float deltaTime) {
  for (const auto& sub : subBullets) sub->Update(deltaTime);
  return std::ranges::any_of(subBullets, [](const auto& sub) { return sub->enabled; });
}

bool Bullet::UpdateFlight(float deltaTime) {
  if (Outdate()) return false;
  const BallisticData& data = Ballistic();
  if (!_hasReach) {
    if (!Move(deltaTime)) return false;
    // On the frame of arrival the caster is carried first and released below; the other way round,
    // the flag would be set again after its release.
    if (data.driveCaster) CarryCaster();
  }
  if (_hasReach) ReleaseCaster();
  if (ActBatSysUtils::debugMode) CheckHits(deltaTime);

  const bool arrived = _updatePosMode == BallisticMoveMode::forwardLock && _hasReach && _reachDestroySelf;
  const bool spent = _hasHitTotalCount >= data.hitMaxCount && !data.keepFullLife;
  return !arrived && !spent && _hasAliveTime < _life;
}

void Bullet::DestroySelf() {
  enabled = false;
  for (const auto& sub : subBullets) sub->DestroySelf();
  // An effect that has run out may be another's by now.
  if (_effectCache && _effectCache->owner.Get() == this) EffectHelper::Recycle0(_effectCache);
  // Follows the effect's return, as it forgets the effect. Recycling comes last, since it may drop
  // the last reference to this bullet.
  Reset();
  BulletHelper::RecycleBullet(*this);
}

void Bullet::Reset() {
  ReleaseCaster();
  _caster = nullptr;
  _effectCache = nullptr;
  _firstDir = {};
  _forceStopPos.reset();
  _hasAliveTime = 0;
  _hasReach = false;
  _curModifierIndex = 0;
  _lastCheckCount = _hasHitTotalCount = 0;
}

bool Bullet::Move(float deltaTime) {
  // The bullet stands still during the pause, yet its life runs on. The frame that applies a
  // modifier can still move, so the pause begins with the next one.
  if (_modifierDelay > 0) {
    _modifierDelay -= deltaTime;
    return true;
  }
  ApplyDueModifier();
  if (_hasReach) return true;

  switch (_updatePosMode) {
    case BallisticMoveMode::none:
      Stand();
      break;
    case BallisticMoveMode::followCaster:
      _curPos = StartPoint();
      _curRot = _caster->Place().LocalEuler();
      break;
    case BallisticMoveMode::forward:
      FlyForward(deltaTime);
      break;
    case BallisticMoveMode::forwardLock: {
      const auto target = ActBatSysUtils::GetLivingEntity(_destinationTarget);
      if (!target) return false;
      HomeOn(target->Position(), deltaTime);
      break;
    }
    default:
      break;
  }
  return true;
}

void Bullet::ApplyDueModifier() {
  constexpr int kLeader = 0;
  const auto& modifiers = Ballistic().modifiers;
  // Only the next change in line is looked at, and one at most is applied in a frame, so the list
  // has to be in the order of triggerTime. A change at 500 waits until more than 0.5 s have
  // passed.
  if (_curModifierIndex == modifiers.size()) return;
  const BallisticModifier& change = modifiers.at(_curModifierIndex);
  if (_hasAliveTime <= static_cast<float>(change.triggerTime) * kMillisecond) return;

  ++_curModifierIndex;
  _modifierDelay = static_cast<float>(change.delay) * kMillisecond;
  _moveSpeed = FromHundredths(change.moveSpeed);
  if (change.changeTarget == SkillSelectAI::max) {
    _firstDir = Quaternion::Euler(0, static_cast<float>(change.dir), 0) * _firstDir;
    _curRot = LookRotation(_firstDir).EulerAngles();
  } else {
    _updatePosMode = BallisticMoveMode::forwardLock;
    _reachDestroySelf = change.reachDestroy;
    if (change.changeTarget == SkillSelectAI::self) _destinationTarget = kLeader;
  }
  LookForWall();
}

void Bullet::LookForWall() {
  constexpr float kSight = 20, kTooNear = 1.5f;
  // Asked when the direction is set, not on each step, so a wall farther than 20 units from that
  // place isn't seen. A wall within 1.5 units ends the way at once.
  const auto wall = Ballistic().crossWall ? std::nullopt : Nav::Ray(_curPos, _curPos + _firstDir * kSight);
  if (!wall) return;
  _forceStopPos = wall;
  _hasReach = Distance(*wall, _curPos) <= kTooNear;
}

void Bullet::Stand() {
  if (const int steered = Ballistic().externalMoveSpeed; steered != 0) {
    _curPos += ActBatSysUtils::GetExternalInputDir() * (FromHundredths(steered) * Clock::SmoothDelta());
  } else {
    _curPos = _destinationPos;
    _hasReach = true;
  }
}

// The destination only gives the direction: it flies on beyond it.
void Bullet::FlyForward(float deltaTime) {
  // A zero direction means that none is chosen yet. With a destination, the direction is taken
  // from the caster's position, not from the bullet's. A zero destination counts as none, and the
  // start angle decides.
  if (_firstDir == Vector3::Zero) {
    const bool aimed = _destinationPos != Vector3::Zero;
    _firstDir = Normalized(aimed ? _destinationPos - _caster->Position() : StartDirection());
    if (aimed) _curRot = LookRotation(_firstDir).EulerAngles();
    LookForWall();
  }
  const Vector3 step = _firstDir * (_moveSpeed * deltaTime);
  // It stops short of the wall: with a step of 0.5 and the wall 0.4 away, it stays where it is.
  if (_forceStopPos && Distance(_curPos, *_forceStopPos) < Length(step)) _hasReach = true;
  if (!_hasReach) _curPos += step;
}

// At its first speed, or faster when the goal is beyond a whole flight.
void Bullet::HomeOn(Vector3 goal, float deltaTime) {
  constexpr float kReach = 0.5f;
  const Vector3 way = goal - _curPos;
  const float gap = Length(way), wholeFlight = FromHundredths(Ballistic().moveSpeed) * _life;
  // Speed 10 and life 2 make a whole flight of 20. A gap of 5 then needs 2 * 5 / 20 = 0.5 s, so a
  // frame of 0.05 s covers a tenth of it, 0.5 units. A gap of 40 is spread over RemainTime()
  // instead. A whole flight of 0 takes that branch too, which avoids dividing by it.
  const float needed = gap < wholeFlight ? _life * gap / wholeFlight : RemainTime();
  _curPos = needed > deltaTime ? _curPos + way * (deltaTime / needed) : goal;
  _curRot = LookRotation(way).EulerAngles() + Vector3::Up * (Ballistic().rotateSpeed * deltaTime);
  _hasReach = gap <= kReach || needed == 0;
}

void Bullet::CarryCaster() {
  engine::Transform& place = _caster->Place();
  place.SetPosition(_curPos);
  if (ByLeader()) _caster->SyncMove();
  const Vector3 angles = place.Euler();
  place.SetEuler({angles.x, _curRot.y, angles.z});
  if (const auto battle = _caster->BatCtrl()) battle->inFollowOtherMoving = true;
}

void Bullet::ReleaseCaster() {
  const auto battle = _caster && !_caster->IsDirty(false) ? _caster->BatCtrl() : nullptr;
  // The exchange lets the stop happen once, although this is called on each frame after arrival
  // and again at the end.
  if (!battle || !std::exchange(battle->inFollowOtherMoving, false)) return;
  if (_updatePosMode == BallisticMoveMode::forward || _updatePosMode == BallisticMoveMode::forwardLock) {
    _caster->MoveStop(true);
  }
}

// A long frame catches up on the checks that it has missed.
void Bullet::CheckHits(float deltaTime) {
  constexpr int kUsualInterval = 100;
  const BallisticData& data = Ballistic();
  const bool hitsOnArrival =
      data.hitMaxCount == 1 && data.lockTarget && _updatePosMode != BallisticMoveMode::followCaster;
  if (hitsOnArrival && !_hasReach) return;

  const float interval =
      static_cast<float>(data.checkHitInterval < 1 ? kUsualInterval : data.checkHitInterval) * kMillisecond;
  // Checks fall due at 0, 1, 2 intervals and so on. With 0.1 s and a first frame of 0.25 s three
  // are due, for 0, 0.1 and 0.2. Only a check that touches somebody counts towards hitMaxCount.
  while (_hasHitTotalCount < data.hitMaxCount &&
         static_cast<float>(_lastCheckCount) * interval < _hasAliveTime + deltaTime) {
    if (HitAround()) ++_hasHitTotalCount;
    ++_lastCheckCount;
  }
}

bool Bullet::HitAround() {
  using Pool = F::ListPool<CharacterWrap*>;
  constexpr float kSearchRange = 20;
  const BallisticData& data = Ballistic();
  const auto pose = data.attackeeHitEffect ? data.attackeeHitEffect->poseEffect : nullptr;
  auto found = Pool::Get();
  SceneController::Instance()->GetSearchTargetsList(*_caster, *found, data.onEffectTargetType, kSearchRange,
                                                    IdentityType::all);
  int hits = 0;
  for (CharacterWrap* target : *found) {
    if (!Touches(*target)) continue;
    if (pose && pose->id == -1) {
      // Written into the ballistic's own data, so later hits find it already changed.
      pose->id = 0;
      pose->actionId = ActionID::hit;
    }
    SkillHelper::ProcessAttackeeResponse(_caster, target, data);
    if (++hits >= data.attackeeCountLimit) break;
  }
  Pool::Release(std::move(found));
  return hits > 0;
}

bool Bullet::Touches(const CharacterWrap& target) const {
  using Check = GeometryCheckHelper;
  constexpr float kPointReach = 0.3f;
  const BallisticData& data = Ballistic();
  const Vector3 size = data.collisionBound * kHundredth, at = target.Position();
  const Vector3 bounds = target.Renderer() ? target.Renderer()->WorldBounds().Size() : Vector3::Zero;
  const float yaw = _curRot.y * kRadians;

  switch (data.collisionType) {
    case CollidType::Point:
      return Distance(_caster->Position(), at) < kPointReach;
    case CollidType::Cube:
    case CollidType::ActorCollid:
      return Check::CheckRectangleCollision(_curPos, yaw, data.collisionType == CollidType::Cube ? size : Vector3::Zero,
                                            at, target.Place().Euler().y * kRadians, bounds);
    case CollidType::Cylinder:
      return Check::CheckCylinderCollision(_curPos, size.x, size.y, at, bounds);
    case CollidType::Fan:
      // The third number of a fan goes on unscaled, unlike its first two.
      return Check::CheckFanCollision(_curPos, yaw, size.x, size.y, data.collisionBound.z, at, bounds);
    case CollidType::Ring:
      return Check::CheckRingCollision(_curPos, size.x, size.y, size.z, at, bounds);
  }
  return false;
}

float Bullet::PlaySpeed() const {
  const auto battle = _caster ? _caster->BatCtrl() : nullptr;
  // A caster under remote control lends its play speed; a local one, or none, gives 1.
  return battle && !battle->localCtrl && battle->remoteCtrl ? battle->remoteCtrl->CurPlaySpeed() : 1;
}

bool Bullet::Outdate() const { return !_caster || _caster->IsDirty(true); }

bool Bullet::ByLeader() const { return _caster && _caster->ByLeader(); }

Ptr<Bullet> BulletHelper::GetBullet(int skillId, int ballisticIndex) {
  return CreateBullet(SkillHelper::GetAttackData(skillId), ballisticIndex);
}

Ptr<Bullet> BulletHelper::CreateBullet(const Ptr<AttackData>& data, int bulletIndex) {
  const auto ballistic = data ? data->Ballistic(bulletIndex) : nullptr;
  if (!ballistic) return {};
  // Listed, but without a caster or a way of moving until Start is called.
  return ActBatScriptlet::Instance()->allBullets.emplace_back(New<Bullet>(ballistic, true));
}

void BulletHelper::RecycleBullet(const Bullet& b) {
  // A sub-bullet finds no match, as CreateBullet lists just the bullet it returns. The address is
  // taken beforehand, since the erased entry may be the last to hold b.
  std::erase_if(ActBatScriptlet::Instance()->allBullets,
                [leaving = &b](const auto& live) { return live.Get() == leaving; });
}

}  // namespace G
