/*
 * Looks up the current hero's fighter and the settings proxy anew on each call and caches neither.
 */
#include "pending/ActBatSysUtils.h"

#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "pending/CharacterWrap.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

Ref<IEntityChar> ActBatSysUtils::Leader() {
  const auto hero = SceneController::CurrentHero();
  // Null while there is no current hero, so check the result before use.
  return hero ? hero->characterWrap.Get() : nullptr;
}

Ref<SettingProxy> ActBatSysUtils::Setting() { return EmberFacade::Proxy<SettingProxy>(); }

}  // namespace G
