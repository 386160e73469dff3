#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct RoleBaseInfoVO {
  std::int64_t roleid = 0;
  int level = 0;
};

class RoleInfoProxy : public ModelProxy {
 public:
  RoleInfoProxy() : ModelProxy("RoleInfoProxy") {}
  void Reset() override {}
  static std::string GetRankLevelStrByLv(int lv) { return std::to_string(lv); }
  static std::string GetRankLevelStrByLv2(int lv) { return std::to_string(lv); }

  Ptr<RoleBaseInfoVO> roleBaseInfo = New<RoleBaseInfoVO>();
};

}  // namespace G
