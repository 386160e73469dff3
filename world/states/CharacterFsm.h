#pragma once

#include "util/Names.h"
#include "world/states/CharacterStatus.h"

namespace G {

class Character;

// The states of a character's body, or of its mind, by status id. A state may ask for the next one from inside.
class CharacterFsm {
 public:
  explicit CharacterFsm(Character& character) : me_(character) {}

  void RegistStatus(int type);
  // Nothing happens when the state isn't registered or refuses, nor for the current one unless it is to start again.
  void ChangeStatus(int type, bool isReset = false, int param = 0);
  void Update();
  Ptr<ICharacterStatus> GetStatus(int stc) const;  // or none
  void Destory() { states_.clear(); }

  int currentStatus = CharacterStatusType::IDLE;

 private:
  Character& me_;
  std::map<int, Ptr<ICharacterStatus>> states_;  // shared, so that a running state outlives its character's disposal
};

}  // namespace G
