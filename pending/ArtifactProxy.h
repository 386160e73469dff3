/*
 * A game proxy whose one request sends nothing.
 */
#pragma once

#include "framework/GameProxy.h"

namespace G {

class ArtifactProxy : public GameProxy {
 public:
  void SendC2SFindRoleData() {}
};

}  // namespace G
