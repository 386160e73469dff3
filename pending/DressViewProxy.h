#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct DressPo;

struct DressVO {
  Row<DressPo> po;
};

class DressViewProxy : public ModelProxy {
 public:
  DressViewProxy() : ModelProxy("DressViewProxy") {}
  void Reset() override {}
  bool CheckIfCanChangeZoom() const { return true; }
  int getHorse() const { return 0; }
  Ptr<DressVO> getDressByID(int /*id*/) const { return {}; }

  bool isChooseOnHorse = false;
  bool m_isViewOpen = false;
  bool clickHorse = false;
};

}  // namespace G
