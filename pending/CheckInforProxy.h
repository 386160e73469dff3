#pragma once

#include "util/Names.h"

namespace G {

struct EquipGroupVO;

struct CheckInforEntryVO {
  Ptr<EquipGroupVO> GetEquipGroupByType(int) const { return {}; }
};

class CheckInforProxy {
 public:
  static CheckInforProxy& Instance() {
    static CheckInforProxy instance;
    return instance;
  }
  int OpenFlag = 0;
  Ptr<G::CheckInforEntryVO> CheckInforEntryVO;
  bool IsCheckInfor() const { return false; }
};

}  // namespace G
