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

  Ptr<RoleBaseInfoVO> roleBaseInfo = New<RoleBaseInfoVO>();
};

}  // namespace G
