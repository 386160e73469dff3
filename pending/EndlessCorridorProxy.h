/*
 * Keeps one corridor time record by value, so it exists as long as the proxy and reads zero until
 * filled.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct EndlessRorridorVO {
  int m_remainTime = 0, m_totalTime = 0;
};

class EndlessCorridorProxy : public ModelProxy {
 public:
  EndlessCorridorProxy() : ModelProxy("EndlessCorridorProxy") {}
  void Reset() override {}
  EndlessRorridorVO record;
};

}  // namespace G
