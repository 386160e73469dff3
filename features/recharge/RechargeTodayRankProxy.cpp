/*
 * Stores the day's recharge ranking and decides whether the player's own rank counts. The rank
 * leads to its band within the ranking period of RechargeTodayProxy, and the player's value has to
 * reach that band's needNum.
 */
#include "features/recharge/RechargeTodayRankProxy.h"

#include "config/StaticGroup.h"
#include "config/records/TodayPayRankPo.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeTodayProxy.h"
#include "net/messages/Pvp.h"
#include "util/Text.h"

namespace G {

void RechargeTodayRankProxy::Init() { On(&RechargeTodayRankProxy::RecvS2CFindRankList); }

int RechargeTodayRankProxy::GetNeedNum(int period, int rank) {
  for (const auto band : All<TodayPayRankPo>()) {
    if (band->period != period) continue;
    const auto ranks = text::Ints(band->rank, '|', text::Bad::Skip);
    // Both ends belong to the band: "4|10" covers ranks 4 to 10. A text with fewer than two
    // numbers is passed over.
    if (ranks.size() >= 2 && ranks.at(0) <= rank && rank <= ranks.at(1)) return band->needNum;
  }
  return std::numeric_limits<int>::max();
}

int RechargeTodayRankProxy::OwnRank() const {
  // Before the first list, or with a rank below 1, there is nothing to compare.
  if (!rank || rank->selfRank < 1) return 0;
  return rank->selfValue >= GetNeedNum(RechargeTodayProxy::Instance().RankPeriod(), rank->selfRank) ? rank->selfRank
                                                                                                    : 0;
}

// All rankings come with this message.
void RechargeTodayRankProxy::RecvS2CFindRankList(const msg::S2CFindRankList& list) {
  if (list.rankType != kRankType) return;
  rank = list.everydayPayRanks;
  SendNotification(NotificationConstant::UPDATE_RECHARGE_TODAY_RANK_LIST);
  SendNotification(NotificationConstant::UPDATE_RECHARGE_TODAY_VIEW);
}

}  // namespace G
