/*
 * Character that also carries a pet id, zero until assigned.
 */
#pragma once

#include "world/characters/Character.h"

namespace G {

class NewPet : public Character {
 public:
  int petId = 0;
};

}  // namespace G
