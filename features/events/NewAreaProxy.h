#pragma once

#include <functional>

#include "features/events/NewAreaActivitySVO.h"
#include "features/events/Rank7SVO.h"
#include "features/items/ItemVO.h"
#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

struct GetRewardRequestVo {
  int activityId = 0;  // the kind
  int id = 0;          // of the activity's row
  int type = 0;        // the reward's key
  int count = 1;
};

// The activities of a new server, and the rankings of its first days.
class NewAreaProxy : public ModelProxy {
 public:
  using Activity = Ptr<NewAreaActivitySVO>;
  using Ranking = List<Ptr<Rank7SVO>>;

  static Ref<NewAreaProxy> Instance() { return EmberFacade::Proxy<NewAreaProxy>(); }
  NewAreaProxy() : ModelProxy("NewAreaProxy") {}
  void Reset() override;

  bool isInRechargeActivity = false;  // the last list had entries

  void RequestAllActivity() { RequestActivity(NewAreaActivityIds::None); }
  static void RequestActivity(int activityId);
  static void RequestDraw();
  static void SendGetReward(const GetRewardRequestVo& vo);
  static void investfundBuy(int activityId);
  void OnResponseAreaActivity(const Activity& svo);
  void OnResponseAreaActivitys();
  void OnResponseGetAward();
  void OnResponseLuckDraw(int usedCount, int type);

  Activity GetActivityByActivityId(int activityId) const;  // none where there is none
  bool ContainActivityByActivityId(int activityId) const { return m_DictNewAreaActivity.contains(activityId); }

  // The rewards of an activity.
  static std::vector<ItemDataPo> analysisData(Row<StartSLabelPo> StartLPo);
  // For the recharge rewards, by key: how often each was taken (`par1`) and earned (`par2`).
  static std::map<std::string, ItemDataVo> analysisVO(const Activity& vo, const std::vector<ItemDataPo>& listPo);

  // While an activity doesn't run, nothing of it is reached, spent or bought.
  Claim getActivityFundState(const ItemDataPo& row, int kind) const;  // of either fund
  Claim getActivityConsumeState(const ItemDataPo& row) const;
  Claim getActivityFunctionalState(const ItemDataPo& row) const;
  bool isGetAllActivityFund(Row<StartSLabelPo> po) const;
  bool isGetAllActivityConsume(Row<StartSLabelPo> po) const;
  bool isGetAllActivityFunctionReward(Row<StartSLabelPo> po) const;
  int getTotalConsume() const { return Running(NewAreaActivityIds::ConsumeFund).Param0; }
  bool isBuyInvestFund(int kind) const { return Running(kind).Param0 == 1; }
  int getTotalActiveFundLoginInDays() const;

  bool CanDraw() const;
  static bool getAccumulativeRechargeRedPoint(Row<StartSLabelPo> po, const Activity& vo);
  static bool getTotalRechargeGoldRedPoint(Row<StartSLabelPo> po, const Activity& vo);
  bool getFunctionalRewardRedPoint(Row<StartSLabelPo> po) const;
  bool getDailyFundRedPoint(Row<StartSLabelPo> po) const;
  bool IsRed(Row<StartSLabelPo> po) const;  // the one of these that goes with the row's kind
  bool showRedPoint() const;
  bool isRechargeActivityHaveRewardToTake() const;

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
  const NewAreaActivitySVO& Running(int kind) const;  // a blank one where there is none
  static bool AllTaken(Row<StartSLabelPo> po, const std::function<Claim(const ItemDataPo& row)>& state);

  std::map<int, Activity> m_DictNewAreaActivity;  // by kind
  std::map<int, Ranking> m_DictRank7;
};

}  // namespace G
