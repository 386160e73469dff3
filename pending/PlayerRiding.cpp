/*
 * Defines Player's mount and dismount methods, which return without touching the player.
 */
#include "world/characters/Player.h"

namespace G {

void Player::AddHorse() {}
void Player::RemoveHorse() {}
void Player::UpOrDownHorse(bool) {}
void Player::RequestMountMyHorse() {}
void Player::RequestDisMountMyHorse() {}

}  // namespace G
