/*
 * Restarts an effect by switching its node off and on; without one, nothing happens.
 */
#include "features/appearance/widgets/WingEffect.h"

#include "engine/scene/Binder.h"

namespace G {

void WingEffect::Fields(Binder& b) { b.Op("reset", &WingEffect::reset); }

void WingEffect::reset() {
  if (!effect) return;
  effect->SetActive(false);
  effect->SetActive(true);
}

}  // namespace G
