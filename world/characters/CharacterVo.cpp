/*
 * Supplies the name to display and remembers the previous outfit: setCurrentDress must call
 * setLast before it overwrites the four dress ids, or the old ones would be lost.
 */
#include "world/characters/CharacterVo.h"

#include "config/KLocalization.h"

namespace G {

std::string CharacterVo::name() const {
  return name_.find('_') == std::string::npos ? name_ : KLocalization::GetLocalString(22500147).Text();
}

void CharacterVo::setCurrentDress(int body, int horse, int wing, int weapon) {
  setLast();
  bodyDressId = body;
  horseDressId = horse;
  wingDressId = wing;
  weaponDressId = weapon;
}

void CharacterVo::setLast() {
  lastBodyDressId = bodyDressId;
  lastHorseDressId = horseDressId;
  lastWingDressId = wingDressId;
  lastWeaponDressId = weaponDressId;
}

}  // namespace G
