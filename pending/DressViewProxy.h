/*
 * Carries dress records together with the view's open and choosing flags. The lookup by id hands
 * back an empty pointer, so callers must test it before reading a DressVO.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

// A forward declaration is enough because DressVO holds just a Row to the record.
struct DressPo;

struct DressVO {
  Row<DressPo> po;
  int dressId = 0, dressState = 0, dressLockState = 0, deadLine = 0, star = 0;
};

class DressViewProxy : public ModelProxy {
 public:
  DressViewProxy() : ModelProxy("DressViewProxy") {}
  void Reset() override {}
  bool CheckIfCanChangeZoom() const { return true; }
  void putData(const std::vector<Ptr<DressVO>>& /*rides*/, bool /*isClear*/) {}
  int getHorse() const { return 0; }
  Ptr<DressVO> getDressByID(int /*id*/) const { return {}; }

  bool isChooseOnHorse = false;
  bool m_isViewOpen = false;
  bool clickHorse = false;
};

}  // namespace G
