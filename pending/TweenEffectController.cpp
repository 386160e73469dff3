#include "world/combat/TweenEffectController.h"

namespace G {

void TweenEffectController::addFlyIconList(int /*itemId*/) {}

}  // namespace G
