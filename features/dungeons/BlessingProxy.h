#pragma once

#include "framework/ModelProxy.h"

namespace G {

// A buff that the endless corridor offers for a price.
struct BlessingItemVO {
  std::string value;  // the id of the buff
  int id = 0;
  std::string cost;
  bool isShowLayer = false;
  int layerCount = 0;     // taken so far
  int maxLayerCount = 0;  // filled in by the row that shows it
};

class BlessingProxy : public ModelProxy {
 public:
  BlessingProxy() : ModelProxy("BlessingProxy") {}
  void Reset() override {}
};

}  // namespace G
