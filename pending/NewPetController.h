#pragma once

#include "util/Names.h"

namespace G {

class NewPetController {
 public:
  static void AddOrUpdateNewPet(int /*characterId*/, int /*petId*/, const std::string& /*name*/, int /*star*/) {}
  static void RemoveNewPet(int /*characterId*/) {}
  static void ClearPlayerPets(bool /*isRemoveSelfPet*/) {}
};

}  // namespace G
