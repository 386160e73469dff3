/*
 * Holds a role entry in one shared instance and passes questions about suit ranks on to
 * WuXueSuitProxy. Requests do nothing, and the equipment group is empty for every type.
 */
#pragma once

#include "features/martial/WuXueSuitProxy.h"
#include "util/Names.h"

namespace msg {
struct S2CFindRoleData;
}

namespace G {

struct EquipGroupVO;

struct CheckInforEntryVO {
  Ptr<msg::S2CFindRoleData> roleData;
  Ptr<EquipGroupVO> GetEquipGroupByType(int) const { return {}; }
};

class CheckInforProxy {
 public:
  static CheckInforProxy& Instance() {
    static CheckInforProxy instance;
    return instance;
  }
  void RequestEntryInfo(std::int64_t /*roleId*/) {}
  int OpenFlag = 0;
  // The field bears the name of its type, hence the G:: in front; inside the class the bare name
  // means the field.
  Ptr<G::CheckInforEntryVO> CheckInforEntryVO;
  int GetSuitRank(int type, int subType, int pos) const {
    return WuXueSuitProxy::Instance().getSuitRank(type, subType, pos);
  }
  bool IsCheckInfor() const { return false; }
};

}  // namespace G
