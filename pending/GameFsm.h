/*
 * Takes events as a sender, an id and optional data. Instance() returns an empty Ref, but
 * SendEvent is static and needs no instance.
 */
#pragma once

#include "engine/Component.h"
#include "util/Names.h"

namespace G {

class GameFsm : public Component {
 public:
  static Ref<GameFsm> Instance() { return {}; }
  static void SendEvent(const Any& /*sender*/, int /*eventId*/, const Any& /*data*/ = {}) {}
};

}  // namespace G
