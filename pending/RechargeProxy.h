#pragma once

#include "framework/ModelProxy.h"

namespace G {

class RechargeProxy : public ModelProxy {
 public:
  RechargeProxy() : ModelProxy("RechargeProxy") {}
  void Reset() override {}
  void GetOrder(int /*tempId*/, const std::string& /*code*/, int /*num*/, const std::string& /*addr*/) {}
};

}  // namespace G
