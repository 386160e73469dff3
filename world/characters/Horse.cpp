/*
 * The horse runs as a character of its own and passes the goal of a run to its rider; if the rider
 * is a Hero, it also updates a PlayerSynchrMachine while it moves.
 */
#include "world/characters/Horse.h"

#include "world/characters/Hero.h"
#include "world/control/PlayerSynchrMachine.h"
#include "world/states/MMOSetting.h"

namespace G {

void Horse::Created() {
  Character::Created();
  if (targetHero && targetHero->As<Hero>()) synchrMachine = New<PlayerSynchrMachine>(*this);
}

void Horse::Started() {
  Character::Started();
  AddDustEffect(MMOSetting::RESID_YANCHEN_HORSE);
  if (dustEffect && currentStatus() == CharacterStatusType::MOVE) dustEffect->SetActive(visibel);
}

void Horse::Frame() {
  Character::Frame();
  if (synchrMachine && isMove) synchrMachine->update();
}

void Horse::RunToPoint(Vector3 targetPos, bool isSyn, int type) {
  // Set before the run starts, so the rider already holds the new goal by then.
  if (targetHero) targetHero->targetPoint = targetPos;
  Character::RunToPoint(targetPos, isSyn, type);
}

}  // namespace G
