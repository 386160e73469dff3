/*
 * Each Show empties the slot and creates a new shared cell, which the load callback watches only
 * weakly and fills when the effect arrives.
 */
#include "world/effects/EffectSlot.h"

#include "world/characters/SceneNodeFactory.h"

namespace G {

void EffectSlot::Show(int resId, const Ref<SceneNode>& owner, Vector3 offset, Ready ready) {
  Clear();
  if (resId == 0 || !owner) return;
  effect_ = std::make_shared<Ref<SceneNode>>();
  SceneNodeFactory::createEffect(
      resId, [call = std::weak_ptr(effect_), owner, offset, ready = std::move(ready)](const Ref<SceneNode>& effect) {
        const auto slot = call.lock();
        // A later Show or Clear has released the cell, so this effect is no longer wanted.
        if (!slot || !owner) return Destroy(effect);
        *slot = effect;
        effect->SetParent(owner, false);
        effect->Transform().SetLocalPosition(offset);
        effect->Transform().SetLocalRotation({});
        if (ready) ready(*effect);
      });
}

void EffectSlot::Clear() {
  Destroy(Get());
  effect_.reset();
}

}  // namespace G
