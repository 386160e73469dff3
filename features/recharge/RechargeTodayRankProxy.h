#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct EverydayPayRanks;
struct S2CFindRankList;
}  // namespace msg

namespace G {

// Who has recharged most today. A rank only counts with the amount that its band asks for.
class RechargeTodayRankProxy : public GameProxy {
 public:
  static constexpr int kRankType = 40100;

  static RechargeTodayRankProxy& Instance() { return Module<RechargeTodayRankProxy>(); }
  void Init() override;

  Ptr<msg::EverydayPayRanks> rank;  // none until the first list has come

  static int GetNeedNum(int period, int rank);  // the largest number outside of all bands
  int OwnRank() const;                          // 0 unless it counts

 private:
  void RecvS2CFindRankList(const msg::S2CFindRankList& list);
};

}  // namespace G
