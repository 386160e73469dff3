/*
 * Model proxy that gives its base no name; its request and Reset do nothing.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class YULActivitypanelBossViewProxy : public ModelProxy {
 public:
  void RequestWorldBossNianOpenState() {}
  void Reset() override {}
};

}  // namespace G
