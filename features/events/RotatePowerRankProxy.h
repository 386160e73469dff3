#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/IdNumberVo.h"

namespace G {

struct RotateRankPo;

// What a range of ranks gets when the event ends.
struct RotatePowerRankListVo {
  int type = 0, id = 0, minRank = 0, maxRank = 0;
  List<Ptr<IdNumberVo>> award;
};

// What can be claimed from a power on.
struct RotatePowerRankRewardVo {
  int type = 0, id = 0, value = 0;
  List<Ptr<IdNumberVo>> award;
};

// The rewards of the seven rotating power rankings, each read from its table on first use. `type` is the kind of event.
class RotatePowerRankProxy : public GameProxy {
 public:
  static RotatePowerRankProxy& Instance() { return Module<RotatePowerRankProxy>(); }

  // Below the first place.
  const std::vector<Ptr<RotatePowerRankListVo>>& GetPowerRankListByType(int type) { return Of(type).tiers; }
  // In a table without a tier for the first place alone, its last tier.
  Ptr<RotatePowerRankListVo> GetPowerFristRankByType(int type);
  const std::vector<Ptr<RotatePowerRankRewardVo>>& GetPowerRankRewardByType(int type) { return Of(type).rewards; }

 private:
  struct Lists {
    Ptr<RotatePowerRankListVo> first;
    std::vector<Ptr<RotatePowerRankListVo>> tiers;
    std::vector<Ptr<RotatePowerRankRewardVo>> rewards;

    void Add(int type, const RotateRankPo& row);
  };
  template <class Po>
  static Lists Read(int type);
  const Lists& Of(int type);

  std::map<int, Lists> lists_;
};

}  // namespace G
