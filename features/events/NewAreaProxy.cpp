#include "features/events/NewAreaProxy.h"

#include "framework/NotificationConstant.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"

namespace G {

void NewAreaProxy::Request7RankInfo(int day) { Request(ProtocolIn::CMD_SEVEN_RANK_INFO, day); }

void NewAreaProxy::Request7RankReward(int day) { Request(ProtocolIn::CMD_SEVEN_RANK_REWARD, day); }

void NewAreaProxy::OnResponse7RankInfo(int day, const Ranking& svos, int model, int weapon, int wing, int dress) {
  m_DictRank7[day] = svos;
  Rank1ModelId = model;
  Rank1WeaponId = weapon;
  Rank1WingId = wing;
  Rank1DressId = dress;
  SendNotification(NotificationConstant::OnUpdate7RankInfo, svos);
}

NewAreaProxy::Ranking NewAreaProxy::GetRankDatas(int day) const { return ValueOr(m_DictRank7, day); }

Ptr<Rank7SVO> NewAreaProxy::GetRank1ByDay(int day) const {
  const Ranking ranking = GetRankDatas(day);
  return ranking && ranking.size() > 0 ? ranking.at(0) : Ptr<Rank7SVO>();
}

int NewAreaProxy::GetSelfRankRewardState(int day) const {
  if (!ContainRankDatas(day)) return Rank7SVO::kNoReward;
  const auto own = FirstWhere(GetRankDatas(day), [](const auto& place) { return place->IsSelf; });
  return own ? own->State : Rank7SVO::kNoReward;
}

}  // namespace G
