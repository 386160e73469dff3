// The part of ActBatScriptlet that moves bullets, and the casters that some of them carry along.
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "util/Lists.h"
#include "world/Ground.h"
#include "world/characters/Character.h"
#include "world/characters/MovableComp.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/Bullet.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/ServerBullet.h"
#include "world/combat/SkillHelper.h"
#include "world/effects/EffectHelper.h"

namespace G {

void ActBatScriptlet::updateServerBullets() {
  // Walked from the back, since a bullet may take itself out of the list during its own update.
  WalkBack(allBullets, [](const Ptr<Bullet>& bullet) { bullet->Update(Clock::DeltaTime()); });
  for (const auto& [uid, bullet] : serverBullets) {
    bullet->letBulletFly();
    bullet->letBulletAround();
  }
}

void ActBatScriptlet::CreateServerBullet(const Ptr<CharacterVo>& vo, int skillId, int roleId, int subId, int speed,
                                         int rotate, float dir, float rotSpeed, float radius) {
  constexpr float kSeconds = 10;
  const auto data = SkillHelper::GetBallistic(skillId, subId);
  if (!data) return;
  // An id that is used again first gives up its old bullet, with its effect and the speed lent to
  // its caster; merely replacing the entry would leave both behind. An unknown ballistic returns
  // earlier and leaves the old bullet in place.
  RemoveServerBullet(vo->id);
  const auto bullet = serverBullets.Add(vo->id, New<ServerBullet>());
  bullet->data = data;
  bullet->senderId = roleId;
  bullet->moveSpeed = FromHundredths(speed);
  bullet->curPos = vo->origPos;
  bullet->curDir = {0, vo->direct, 0};
  const auto sender = ActBatSysUtils::GetEntityById(roleId);
  if (sender && !sender->IsDirty(false)) bullet->curPos.y = sender->Position().y;
  // After its life the pool gives the effect to others.
  bullet->effect = EffectHelper::GetEffectItem0(data->template_, this, kSeconds, data->endTemplate,
                                                ActBatSysUtils::EffectLimit(sender), [bullet] { bullet->effect = {}; });
  PlaceEffect(bullet->effect, bullet->curPos, bullet->curDir.y);
  PullSender(*bullet);
  // This comes last because BroadCastOnRotate looks the bullet up by id and does nothing until it
  // has an effect.
  if (rotate != 0) BroadCastOnRotate(vo->id, dir, radius, rotSpeed);
}

void ActBatScriptlet::PullSender(ServerBullet& bullet) {
  const auto sender = DrivenSender(bullet);
  if (!sender || sender->ByLeader() || !sender->BatCtrl()) return;
  // A yaw of 0 counts as not given, so the caster's present facing is used instead.
  if (bullet.curDir.y == 0) bullet.curDir.y = sender->Place().LocalEuler().y;
  sender->SetSrvPos(bullet.curPos);
  sender->SetSrvDir(bullet.curDir.y);
  // Running tweens have to end first, or they could go on changing the transform that is set here.
  Tween::KillAll(sender->Trans());
  sender->Place().SetEuler(bullet.curDir);
  sender->BatCtrl()->MoveToPoint(bullet.curPos, true);
}

bool ActBatScriptlet::ServerBulletStartMove(int uid, Vector3 start, Vector3 target) {
  constexpr float kTurnSeconds = 0.1f;
  const auto bullet = FindBullet(uid);
  if (!bullet) return false;
  target = OnFloor(*bullet->data, start, target);
  // The course starts at the bullet's own position, while start serves only for the floor test.
  // Normalized and multiplied by the speed it is the velocity: a target 10 away along x at speed 6
  // gives (6, 0, 0).
  const Vector3 course = Normalized(target - bullet->curPos);
  bullet->curDir = LookRotation(course).EulerAngles();
  if (bullet->effect) bullet->effect->Node().Transform().LookAt(target);
  bullet->stop = false;
  bullet->initletBulletFly(course * bullet->moveSpeed);

  const auto sender = DrivenSender(*bullet);
  if (!sender || !sender->BatCtrl()) return true;
  LendSpeed(*bullet, *sender);
  const bool turns = bullet->curDir.y != 0;
  // The flag is taken before curDir.y is overwritten, since kAnyDirection would hide that the yaw
  // was 0.
  if (!turns) bullet->curDir.y = MovableComp::kAnyDirection;
  if (const auto mover = sender->actor->movableComp) {
    mover->moveTo(target, bullet->moveSpeed, bullet->curDir.y, {}, turns, kTurnSeconds);
  }
  return true;
}

bool ActBatScriptlet::ServerBulletChangeSpeed(int uid, float speed) {
  const auto bullet = FindBullet(uid);
  if (!bullet) return false;
  bullet->moveSpeed = speed;
  if (const auto sender = DrivenSender(*bullet); sender && !sender->ByLeader()) LendSpeed(*bullet, *sender);
  return true;
}

bool ActBatScriptlet::ServerBulletOnmoveEnd(int uid, Vector3 end, float direct) {
  const auto bullet = FindBullet(uid);
  if (!bullet) return false;
  bullet->curPos = end;
  bullet->curDir.y = direct;
  bullet->stop = true;
  if (bullet->startletBulletFly || bullet->startletBulletAround) {
    bullet->startletBulletFly = bullet->startletBulletAround = false;
    // The exchange empties the handle, so the two later tests for an effect skip one that is
    // already back in the pool.
    EffectHelper::Recycle0(std::exchange(bullet->effect, {}));
  }
  if (bullet->effect) bullet->effect->Node().Transform().SetEuler(bullet->curDir);
  if (const auto sender = DrivenSender(*bullet)) {
    if (bullet->effect) bullet->effect->Node().Transform().SetPosition(end);
    bullet->curPos = OnFloor(*bullet->data, sender->SrvPos(), end);
    sender->SetSrvPos(bullet->curPos);
    sender->SetSrvDir(direct);
  }
  RestoreSpeed(*bullet);
  // Cleared only now, because DrivenSender and RestoreSpeed find the caster through this id. The
  // bullet itself stays listed until RemoveServerBullet.
  bullet->senderId = BattleTarget::kNobody;
  return true;
}

void ActBatScriptlet::BroadCastOnRotate(int bulletUid, float startAngle, float radius, float speed) {
  const auto bullet = FindBullet(bulletUid);
  if (!bullet || !bullet->effect) return;
  bullet->curDir = {0, startAngle, 0};
  bullet->effect->Node().Transform().SetEuler(bullet->curDir);
  bullet->stop = false;
  bullet->initletBulletAround(speed, radius);
}

void ActBatScriptlet::RemoveServerBullet(int uid) {
  const auto bullet = FindBullet(uid);
  if (!bullet) return;
  // The local Ptr keeps the bullet alive after it has left the map, so speed and effect can still
  // be given back.
  serverBullets.Remove(uid);
  RestoreSpeed(*bullet);
  EffectHelper::Recycle0(bullet->effect);
}

Ptr<ServerBullet> ActBatScriptlet::FindBullet(int uid) const {
  const auto* found = serverBullets.Find(uid);
  return found ? *found : nullptr;
}

Ref<CharacterWrap> ActBatScriptlet::DrivenSender(const ServerBullet& bullet) {
  return bullet.data->driveCaster ? ActBatSysUtils::GetLivingEntity(bullet.senderId) : nullptr;
}

void ActBatScriptlet::LendSpeed(ServerBullet& bullet, CharacterWrap& sender) {
  // Only the first loan notes the caster's own speed. If he runs at 5 and the bullet lends 12 and
  // later 8, the note stays 5, and RestoreSpeed returns him to 5.
  if (!bullet.senderOrigMoveSpeed) bullet.senderOrigMoveSpeed = sender.moveSpeed();
  sender.SetMoveSpeed(bullet.moveSpeed);
}

// Also to one who died on the way: players rise again.
void ActBatScriptlet::RestoreSpeed(ServerBullet& bullet) {
  // The note is emptied as it is read, so a removal after ServerBulletOnmoveEnd doesn't set the
  // speed a second time.
  const auto speed = std::exchange(bullet.senderOrigMoveSpeed, {});
  const auto sender = ActBatSysUtils::GetEntityById(bullet.senderId);
  if (speed && sender) sender->SetMoveSpeed(*speed);
}

// The floor at the target, if the ballistic keeps to it and nothing stands in the way.
Vector3 ActBatScriptlet::OnFloor(const BallisticData& data, Vector3 start, Vector3 target) {
  constexpr float kAbove = 10;
  const auto floor = data.closeFloor ? GroundBelow(target, kAbove, 2 * kAbove) : std::nullopt;
  if (!floor) return target;
  NavPath path;
  // For a driven caster without a walkable path of at least two corners, the floor is taken
  // without the ray test below.
  if (data.driveCaster && (!Nav::Path(start, target, path) || path.corners.size() < 2)) return *floor;
  return Nav::Ray(start, *floor) ? target : *floor;
}

}  // namespace G
