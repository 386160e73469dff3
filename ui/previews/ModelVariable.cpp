/*
 * Takes a snapshot of the hero's avatars, clan, dresses and id for a preview.
 */
#include "ui/previews/ModelVariable.h"

#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

std::optional<ModelVariable> ModelVariable::OfHero() {
  const auto hero = SceneController::CurrentHero();
  if (!hero) return {};
  const CharacterVo& vo = *hero->characterVo;
  // Fields not named here keep their defaults: no shadows, no mirror, and a stage that faces the
  // scene's camera.
  return ModelVariable{.ModelAvatar = vo.modelAvatar,
                       .WeaponAvatar = vo.weaponAvatar,
                       .CareerId = vo.clanId,
                       .bodyDressId = vo.bodyDressId,
                       .faceDressId = vo.faceDressId,
                       .id = vo.id};
}

}  // namespace G
