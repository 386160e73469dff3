#pragma once

#include "features/events/Rank7SVO.h"
#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

// The activities of a new server, and the rankings of its first days.
class NewAreaProxy : public ModelProxy {
 public:
  using Ranking = List<Ptr<Rank7SVO>>;

  static Ref<NewAreaProxy> Instance() { return EmberFacade::Proxy<NewAreaProxy>(); }
  NewAreaProxy() : ModelProxy("NewAreaProxy") {}
  void Reset() override { isInSevenDay = false; }

  void RequestAllActivity();

  bool isInSevenDay = false;  // the last ranking had entries
  // The look of the first place in the last ranking.
  int Rank1ModelId = 0, Rank1WeaponId = 0, Rank1WingId = 0, Rank1DressId = 0;

  static void Request7RankInfo(int day);
  static void Request7RankReward(int day);
  void OnResponse7RankInfo(int day, const Ranking& svos, int model, int weapon, int wing, int dress);
  void ClearRankData() { m_DictRank7.clear(); }
  bool ContainRankDatas(int day) const { return m_DictRank7.contains(day); }
  // None where there is none.
  Ranking GetRankDatas(int day) const;
  Ptr<Rank7SVO> GetRank1ByDay(int day) const;
  int GetSelfRankRewardState(int day) const;

 private:
  std::map<int, Ranking> m_DictRank7;
};

}  // namespace G
