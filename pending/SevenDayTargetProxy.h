/*
 * One shared instance holds the seven day target data. That pointer starts empty and the methods
 * here do not fill it, so readers must test it first.
 */
#pragma once

#include "net/messages/Welfare.h"
#include "util/Names.h"

namespace G {

class SevenDayTargetProxy {
 public:
  static SevenDayTargetProxy& Instance() {
    static SevenDayTargetProxy instance;
    return instance;
  }
  void RefreshTaskStatu(int /*taskId*/, int /*statu*/) {}
  void OnPackageRechargeCompletBack(int /*id*/) {}
  bool GetIsShowRedPoint() const { return false; }
  Ptr<msg::S2CFindSevenDayTarget> SevenDayTargetData;
};

}  // namespace G
