/*
 * IsSystemOpen asks SystemOpenProxy about OPEN_SYSTEM_NEW_PET. leaderPet returns an empty Ptr, to
 * be tested before its pet is read.
 */
#pragma once

#include "hud/unlock/SystemOpenProxy.h"

namespace G {

struct PlayerPet {
  std::string icon;
};

struct TeamPet {
  Ptr<PlayerPet> pet;
};

class PetProxy {
 public:
  static bool IsSystemOpen() { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEW_PET); }
  static Ptr<TeamPet> leaderPet() { return {}; }
  static inline bool IsInDrawAnima = false;
};

}  // namespace G
