/*
 * Moves a bullet's effect a frame at a time, either straight on or in a circle around its sender.
 * An init call must come first, as each motion does nothing until its flag is set.
 */
#include "world/combat/ServerBullet.h"

#include "engine/scene/Clock.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/CharacterWrap.h"
#include "world/effects/EffectNode.h"

namespace G {

void ServerBullet::initletBulletFly(Vector3 v) {
  startletBulletFlyPos = v;
  startletBulletFly = true;
}

void ServerBullet::initletBulletAround(float speed, float radius) {
  centre_ = ActBatSysUtils::GetEntityById(senderId);
  angleSpeed = speed;
  radius_ = radius;
  startletBulletAround = true;
}

void ServerBullet::letBulletFly() {
  if (!startletBulletFly || stop) return;
  curPos += startletBulletFlyPos * Clock::DeltaTime();
  PlaceEffect();
}

void ServerBullet::letBulletAround() {
  if (!startletBulletAround || stop) return;
  // Without a centre the place stays, but the angle below still advances.
  if (centre_ && centre_->Trans())
    curPos = centre_->Position() + Quaternion::Euler(curDir) * Vector3::Forward * radius_;
  PlaceEffect();
  // Turned after placing, so the first frame uses the starting angle.
  curDir.y += angleSpeed * Clock::DeltaTime();
}

void ServerBullet::PlaceEffect() const {
  if (effect) effect->Node().Transform().SetPosition(curPos);
}

}  // namespace G
