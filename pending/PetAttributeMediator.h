/*
 * Instance returns null, so callers must test the pointer before they touch a field.
 */
#pragma once

namespace G {

class PetAttributeMediator {
 public:
  static PetAttributeMediator* Instance() { return nullptr; }
  int selectedPetIndex = -1;
  int selectedFunctionIndex = 0;
  bool isJump = false;
};

}  // namespace G
