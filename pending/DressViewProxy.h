#pragma once

#include "framework/ModelProxy.h"

namespace G {

class DressViewProxy : public ModelProxy {
 public:
  DressViewProxy() : ModelProxy("DressViewProxy") {}
  void Reset() override {}
  bool CheckIfCanChangeZoom() const { return true; }

  bool m_isViewOpen = false;
  bool clickHorse = false;
};

}  // namespace G
