#pragma once

namespace G {

// Kinds of damage numbers.
enum class CharacterDamageType {
  Default = 0,
  Damage = 1,
  DamageCrit = 2,
  DamageThrough = 3,
  DamageBlock = 4,
  SelfDamage = 11,
  SelfDamageCrit = 12,
  SelfDamageThrough = 13,
  SelfDamageBlock = 14,
  Cure = 20,
};

}  // namespace G
