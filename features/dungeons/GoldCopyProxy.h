#pragma once

#include "framework/Facade.h"
#include "framework/ModelProxy.h"

namespace G {

// The requests and reports of the gold tower, a team's climb. The server keeps all of its state.
class GoldCopyProxy : public ModelProxy {
 public:
  static Ref<GoldCopyProxy> Instance() { return Facade::Proxy<GoldCopyProxy>(); }
  GoldCopyProxy() : ModelProxy("GoldCopyProxy") {}
  void Reset() override { isClimbing = false; }

  bool isClimbing = false;  // the tower shows a won settlement first

  static void RequestEnterCopy();
  static void RequestDungeontExit();
  // The server counts floors from 0.
  static void ResponseTowerInfo(int floor);
  static void ResponseTowerFinish(int floor);
};

}  // namespace G
