/*
 * Instance returns null, so callers must test it before reading selectedPetIndex.
 */
#pragma once

namespace G {

class PetBattleMediator {
 public:
  static PetBattleMediator* Instance() { return nullptr; }
  int selectedPetIndex = -1;
};

}  // namespace G
