/*
 * Holds parkour flags and a parkourVO pointer that starts empty. Reset clears none of them, so
 * their values outlive it. The lookups return an empty pointer, row or string, which callers must
 * check before use.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct NewMonsterPo;

struct ParkourVO {
  int type = 0;
};

struct ParkourInfoVO {
  int startSec = 0, endSec = 0, status = 0;
};

class ParkourProxy : public ModelProxy {
 public:
  ParkourProxy() : ModelProxy("ParkourProxy") {}
  void Reset() override {}

  bool isParkourAutoFind = false;
  bool isOpen = false, isParkourReward = false;
  Ptr<ParkourVO> parkourVO;
  Ptr<ParkourInfoVO> GetParkourInfoVO(int /*type*/) const { return {}; }
  Row<NewMonsterPo> GetParkourNpcInfo() const { return {}; }
  std::string GetHistory() const { return {}; }
  void RequestParkourStart(int /*type*/) {}
  void RequestParkourNext(int /*npcId*/) {}
};

}  // namespace G
