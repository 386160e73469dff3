#include "world/characters/Hero.h"

#include "world/characters/Horse.h"
#include "world/states/CharacterFsm.h"

namespace G {

void Hero::Created() {
  using Status = AIStatusType;
  Player::Created();
  aiFms = New<CharacterFsm>(*this);
  for (const int status :
       {Status::AI_NOTHING, Status::AI_PLAYER_IDLE, Status::AI_PLAYER_FOLLOW, Status::AI_PLAYER_AUTOBATTLE}) {
    aiFms->RegistStatus(status);
  }
  aiFms->ChangeStatus(Status::AI_PLAYER_IDLE);
}

Ref<Character> Hero::Mover() { return horse ? Ref<Character>(horse) : RefTo<Character>(this); }

}  // namespace G
