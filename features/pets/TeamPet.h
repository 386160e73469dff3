#pragma once

#include "util/Names.h"

namespace G {

class PlayerPet;

// A slot of the battle team. It keeps the counters of `PetProxy` up to date.
class TeamPet {
 public:
  static constexpr int kNone = -1;  // no pet, no position, or a need that hasn't been read

  // What unlocking asks: the role level or the meridians, and the price.
  struct Needs {
    int lv = kNone, jingMaiCount = kNone, jingMaiLv = kNone, resourceItemId = kNone, resourceNumber = kNone;
  };

  int petId() const { return petId_; }
  void SetPetId(int id);
  Ptr<PlayerPet> pet() const;  // none while it is empty

  bool isLock() const { return isLock_; }
  void SetIsLock(bool locked);
  bool UnlockRed() const { return unlockRed_; }
  void SetUnlockRed(bool red);

  Needs needs;  // the model fills them when the first one is asked for
  int NeedLv() const { return Need(&Needs::lv); }
  int NeedJingMaiCount() const { return Need(&Needs::jingMaiCount); }
  int NeedJingMaiLv() const { return Need(&Needs::jingMaiLv); }
  int NeedResourceItemId() const { return Need(&Needs::resourceItemId); }
  int NeedResourceNumber() const { return Need(&Needs::resourceNumber); }
  bool IsAcheiveCondition() const;
  bool CanUnlock() const;  // and can pay

 private:
  int Need(int Needs::*need) const;

  int petId_ = kNone;
  bool isLock_ = true, unlockRed_ = false;
};

}  // namespace G
