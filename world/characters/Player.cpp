#include "world/characters/Player.h"

#include "world/states/CharacterFsm.h"

namespace G {

void Player::Created() {
  using Status = CharacterStatusType;
  Character::Created();
  for (const int status : {Status::JUMP_UP, Status::JUMP_DOWN, Status::JUMP_CUSION, Status::PLAY_ANIMATION}) {
    _fsm->RegistStatus(status);
  }
}

void Player::ShowOrHideWeapon(bool bol) {
  if (!bol || (visibel && !isRidingHorse)) HideWeapon(bol);
}

void Player::HideWeapon(bool bol) {
  if (goWeapon) goWeapon->SetActive(bol);
  if (goWeaponLeft) goWeaponLeft->SetActive(bol);
}

bool Player::IsJump() const {
  const int status = currentStatus();
  return status >= CharacterStatusType::JUMP_UP && status <= CharacterStatusType::JUMP_CUSION;
}

}  // namespace G
