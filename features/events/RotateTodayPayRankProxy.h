#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace G {

struct RotateTodayPayRankPo;

// The rank rewards and goods of the rotating recharge ranking, by rotation.
class RotateTodayPayRankProxy : public GameProxy {
 public:
  static constexpr int kRankRewards = 1, kGoods = 2;  // award types

  static RotateTodayPayRankProxy& Instance() { return Module<RotateTodayPayRankProxy>(); }
  void LoadCompleted() override;

  std::vector<Row<RotateTodayPayRankPo>> GetListRotateTodayPayRankPo(int rotate, int awardType) const;

 private:
  std::map<std::pair<int, int>, std::vector<Row<RotateTodayPayRankPo>>> _dictRotateTodayPayRankPo;
};

}  // namespace G
