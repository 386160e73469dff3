#pragma once

#include "util/Names.h"
#include "world/combat/IdentityType.h"

namespace G {

class ActController;
class BatController;
class Character;

// To be an `IEntityChar`.
class CharacterWrap : public Object {
 public:
  CharacterWrap(const Ref<Character>& c, int /*cfgId*/) : actor(c) {}

  Ref<Character> actor;

  Ptr<ActController> ActCtrl() const { return {}; }
  Ptr<BatController> BatCtrl() const { return {}; }
  int type() const { return identity; }
  void SetType(int value) { identity = value; }
  bool isEnemy() const { return identity == IdentityType::enemyPlayer; }
  bool IsDirty(bool /*dieIsDirty*/) const { return !actor; }
  void RefreshIdentity() {}
  static void RefreshAllIdentityType() {}
  void ClearSrvActQueue() {}
  void SetBattleTarget(const Ref<Character>& /*ch*/, bool /*setLockedTarget*/) {}
  bool ShowFriendSelectFrame(int /*sourceUid*/, int /*sourceCareerClan*/) const { return false; }

 private:
  int identity = IdentityType::max;
};

}  // namespace G
