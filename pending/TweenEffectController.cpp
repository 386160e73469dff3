/*
 * Defines the display move, buff move and fly icon calls, which return at once and leave the node
 * in place.
 */
#include "world/combat/TweenEffectController.h"

namespace G {

void TweenEffectController::doDisplayMove(const Ref<SceneNode>&, Vector3, Vector3, int, float) {}
void TweenEffectController::doBuffMove(const Ref<SceneNode>&, Vector3, Vector3, int) {}
void TweenEffectController::addFlyIconList(int /*itemId*/) {}

}  // namespace G
