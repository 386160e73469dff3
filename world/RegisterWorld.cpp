/*
 * Registers a controller type and has combat state forgotten at reset.
 */
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/TweenEffectController.h"

namespace G {

void RegisterWorld() {
  engine::Register<TweenEffectController>();
  AtReset(&ActBatSysUtils::ForgetAll);
}

}  // namespace G
