/*
 * Gives Hero's movement, team and material calls empty bodies; isCaptain answers false, so code
 * that asks takes its path for a non-captain.
 */
#include "world/characters/Hero.h"

namespace G {

void Hero::jumpFindRoad(Vector3) {}
void Hero::stopContinueMove() {}
void Hero::teleport(int, float, float, float) {}
bool Hero::isCaptain() const { return false; }
void Hero::checkFollowCaptain() {}
void Hero::checkHeroUseItem() {}
void Hero::resetHeroMaterial() {}
void Hero::showOrHideJumpTrailEffect(bool) {}
void Hero::setLookAtCameraIK(int) {}
void Hero::AdjustRotationByConfig() {}

}  // namespace G
