/*
 * Answers vip queries with level 0, count 0 and false. m_CurrentVip starts empty and Reset does
 * not touch it, so test it before calling GetLv.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct VipSVO {
  enum class Function { OneKeyStrength = 1, BagMaxCount = 14, ParcelExtra = 41 };
  int GetLv() const { return 0; }
};

class VipProxy : public ModelProxy {
 public:
  void RequestInfo() {}
  void OnResponseVipInfo(int /*exp*/) {}
  int GetCurVipFunctionCount(VipSVO::Function /*func*/) const { return 0; }
  // Leaves addNum as the caller passed it, so set it before the call if it is read afterwards.
  bool VipDetect(VipSVO::Function /*fun*/, int& /*addNum*/, bool /*alert*/) const { return false; }
  bool VipDetect(VipSVO::Function /*fun*/, bool /*alert*/) const { return false; }
  void Reset() override {}
  Ptr<VipSVO> m_CurrentVip;
};

}  // namespace G
