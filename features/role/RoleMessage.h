#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells of the player's own role.
class RoleMessage {
 public:
  static void playerInfo(G::ByteArray& command);
  static void playerAttr(G::ByteArray& command);
  static void RoleLevelUpdated(G::ByteArray& command);
  static void RoleTotalPower(G::ByteArray& command);
  static void RoleNameChange(G::ByteArray& command);  // of any role
  static void legend(G::ByteArray& command);

  // The client has no use for these.
  static void SystemOptions(G::ByteArray& command);
  static void fetchActivityOpen(G::ByteArray&) {}
  static void RoleBattlePowerChangeInConditon(G::ByteArray& command);

 private:
  static void PlayLevelUpEffect();
  static void ReportLevelUp(int level);
};

}  // namespace Message
