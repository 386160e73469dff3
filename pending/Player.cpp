/*
 * Defines Player's avatar, wing and jump methods, which return without touching the player.
 */
#include "world/characters/Player.h"

namespace G {

void Player::UpdateAvatar(int, int, int, int, bool) {}
void Player::AddBodyWing(int) {}
void Player::RemoveBodyWing() {}
void Player::CheckWingPos() {}
void Player::DoJump() {}

}  // namespace G
