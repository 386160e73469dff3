/*
 * Defines the visual effect methods of Character with empty bodies, so dust, shadow, ghost, shader
 * and dissolve calls change nothing on screen.
 */
#include "world/characters/Character.h"

namespace G {

void Character::AddDustEffect(int) {}
void Character::AddRoleShadow(bool) {}
void Character::AddGhost() {}
void Character::PlayDodgeGhost() {}
void Character::StopGhost() {}
void Character::DoChangeTrailEffect() {}
void Character::SetRoleShader(std::string_view) {}
void Character::SetAlphaEffect(bool) {}
void Character::PlayDissolveEffect() {}
void Character::SetSaiYanEffect(int) {}

}  // namespace G
