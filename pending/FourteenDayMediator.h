/*
 * Shared holder for a view component; the reference starts empty, so callers check it before use.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class FourteenDayMediator {
 public:
  static FourteenDayMediator* Instance() {
    static FourteenDayMediator instance;
    return &instance;
  }
  Ref<Component> view;
};

}  // namespace G
