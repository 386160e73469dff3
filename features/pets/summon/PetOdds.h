#pragma once

#include "features/pets/Pet.h"
#include "features/pets/PetSummon.h"

namespace G {

// The published chances of a summon; empty for a prize that has none.
struct PetOdds {
  static std::string_view OfPet(PetSummonType type, PetQuality quality);
  static std::string_view OfItem(PetSummonType type, int itemId);
};

}  // namespace G
