/*
 * Loads an effect by name, hangs it under the button and restarts its particles on demand. Play
 * without a loaded effect only starts the load.
 */
#include "hud/skillbar/ButtonEffect.h"

#include "engine/motion/Particles.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/effects/EffectController.h"

namespace G {

void ButtonEffect::Load() {
  SceneNodeFactory::createEffect(EffectController::EffectPathFolderUI, name_,
                                 [self = RefTo(this)](const Ref<SceneNode>& effect) {
                                   // Repeated calls of Play before the first arrival each ask for
                                   // an effect. The first to arrive is kept; later ones, or one
                                   // whose button is gone, are destroyed.
                                   if (!self || !self->parent || self->effect_) return Destroy(effect);
                                   self->Arrive(effect);
                                 });
}

void ButtonEffect::Arrive(const Ref<SceneNode>& effect) {
  effect_ = effect;
  effect->SetParent(parent);
  effect->Transform().SetLocalPosition({});
  if (effect->ChildCount() > 0) effect->Child(0)->Transform().SetLocalPosition({});
  SceneNodeExtension::SetLayerIncludeChildren(effect, "UI_Effect");
}

void ButtonEffect::Play() {
  if (!effect_) return Load();
  for (const auto& particles : effect_->AllBelow<Particles>()) particles->Play(false);
}

void ButtonEffect::Stop() const {
  if (!effect_) return;
  // The node ends up active again, so the next Play can use it.
  effect_->SetActive(false);
  effect_->SetActive(true);
}

}  // namespace G
