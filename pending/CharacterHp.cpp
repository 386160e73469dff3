/*
 * Stores new hit points in the character's data and pops up nothing for hits or buffs.
 */
#include "world/characters/Character.h"

namespace G {

// characterVo must be set by now; hp is stored as given.
void Character::ChangeHp(int hp, int, int, int) { characterVo->batHp = hp; }
void Character::DoPopUpHp(int, int, int, int) {}
void Character::DoPopUpBuff(int, int) {}

}  // namespace G
