/*
 * Holds the client's picture of the limited activities and derives claim states and red points
 * from it. An opening message fills the records of a kind, replies and refreshes then patch them,
 * and the page is notified afterwards. All of that state sits in one plain base struct, so that it
 * can be reset in one go. Whether a kind is open is decided by dicActivity alone: records that are
 * still there don't prove it.
 */
#pragma once

#include "features/events/ExcitingActivityVo.h"
#include "features/recharge/RechargeDays.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
// Declarations are enough here, since the messages are only taken by reference; the sources that
// read them include net/messages/Events.h.
struct ActivityWabaoMsg;
struct ActivityWabaoRewardStateMsg;
struct S2CActivityBuyThemeGift;
struct S2CActivityClose;
struct S2CActivityCostLeagueAward;
struct S2CActivityCostLeagueRefresh;
struct S2CActivityCostLeagueScore;
struct S2CActivityCumulativeCostAward;
struct S2CActivityCumulativeRechargeAward;
struct S2CActivityGetEveryday;
struct S2CActivityGetTarget;
struct S2CActivityOpen;
struct S2CActivitySelectGift;
struct S2CActivitySevenLoginRefresh;
struct S2CActivitySpecialTimeRefresh;
struct S2CActivityWabao;
struct S2CActivityWabaoStageReward;
}  // namespace msg

namespace G {

// What a role knows of the exciting activities. A kind's records outlast its close, until it opens again.
struct ExcitingActivityData {
  std::map<ExcitingActivityType, Ptr<ExcitingActivityVo>> dicActivity;  // the open ones

  std::map<ExcitingActivityType, ExcitingTotalVo> totals;  // of the two cumulative kinds

  std::vector<Ptr<ExcitingThemeGiftBaseVo>> themeGiftBaseList;
  // Shares its gift objects with themeGiftBaseList. An offer whose gift isn't in that list is left
  // out.
  std::vector<Ptr<ExcitingThemeGiftBaseVo>> themeGiftList;  // on offer, by type
  // Set when OrderThemeGift places an order. Gifts paid with ingots don't look at it.
  int rechargeCD = 0;                                       // seconds until a gift can be ordered again

  RechargeDays serverRecharge;

  std::vector<Ptr<ExcitingSelectGiftBaseVo>> selectGiftBaseList;
  // By pack id. A pack for which the server sent no choices has no entry.
  std::map<int, ExcitingSelectGiftSingleVo> selectGiftSingleList;

  std::vector<ExcitingSevenLoginBaseVo> sevenLoginBaseList;
  // Holds only the days that the server gave a state for, so it can be empty while
  // sevenLoginBaseList is not.
  std::map<int, Claim> sevenLoginSingleList;  // by day
  std::vector<ExcitingSpecialTimeBaseVo> specialTimeBaseList;
  // By the id of the time slot.
  std::map<int, Claim> specialTimeSingleList;

  std::vector<ExcitingWabaoBaseVo> wabaoBaseList;
  // 0 is also the value before any record has come, so a free hunt has to be checked together with
  // the activity being open.
  int wabaoFreeTime = 0;  // seconds until the next free hunt
  // Kept after a close, so that FillHunt can tell whether hunts were made since the last known
  // count.
  int wabaoCount = 0;
  // Keyed by the id from wabaoBaseList, although the server names a stage by its stageRewardNeed;
  // SetHuntStage translates.
  std::map<int, Claim> wabaoTragetState;  // of the stages

  std::vector<ExcitingCostLeagueBaseVo> costLeagueBaseList;
  // By target id. A target without an entry counts as NotYet.
  std::map<int, ExcitingCostLeagueVo> costLeagueList;
};

// Up to nine limited events of one panel. The server opens and closes them and decides every reward.
class ExcitingActivityProxy : public GameProxy, public IDataModel, public ExcitingActivityData {
 public:
  using Type = ExcitingActivityType;
  // The item that RequireHuntItems counts in the parcel and that pays for a hunt.
  static constexpr int kHuntItem = 107131;

  static ExcitingActivityProxy& Instance() { return Module<ExcitingActivityProxy>(); }
  void Init() override;
  // Assigns only the data base, leaving the GameProxy part as it is. A new field that must be
  // cleared belongs in ExcitingActivityData, or it would survive a reset.
  void Reset() override { static_cast<ExcitingActivityData&>(*this) = {}; }

  Ptr<ExcitingActivityVo> Activity(Type kind) const;  // none while it is closed
  bool ShowExcitingActivity() const;

  // The two cumulative kinds.
  int Total(Type kind) const;
  Claim StepState(Type kind, const ExcitingStepVo& step) const;
  bool RechargeRedPoint() const { return StepWaits(Type::CumulativeRecharge); }
  bool CostRedPoint() const { return StepWaits(Type::CumulativeCost); }
  static void ReqC2SActivityCumulativeRechargeAward(int id);
  static void ReqC2SActivityCumulativeCostAward(int id);

  Ptr<ExcitingThemeGiftBaseVo> GetThemeGiftVO(int giftId) const;
  std::optional<ExcitingThemeGiftOffer> GetThemeGiftMsg(int giftId) const;
  int ThemeGiftState(int giftId) const;
  bool ThemeGiftIsFree(int giftId) const;
  // Not const, unlike the getters around it: with isTip it hands out a callback that can go on to
  // buy the gift.
  bool ThemeGiftIsCanBuy(int giftId, bool isTip);
  bool ThemeGiftRedPoint() const;
  void ReqC2SActivityBuyThemeGift(int giftId);  // or tells what stands in the way

  bool ServerRechargeRedPoint() const { return serverRecharge.TierOrBoxWaits(); }
  static void ReqC2SActivityGetEveryday(int needTarget);
  static void ReqC2SActivityGetTarget(int day, int needTarget);

  bool OptionalGiftRedPoint() const;
  static void ReqC2SActivitySelectGift(int type, int rewardPos, const std::string& reward);

  bool SevenLoginRedPoint() const;
  static void ReqC2SActivitySevenLoginGet(int day);
  bool SpecialTimeRedPoint() const;
  static void ReqC2SActivitySpecialTimeGet(int id);

  // There are just two prices: HuntCost(1) is 1, and HuntCost(10) is 9, as for any other num from
  // 2 up.
  static constexpr int HuntCost(int num) { return num < 2 ? 1 : 9; }
  static bool RequireHuntItems(int num);  // or offers those that are missing
  static void GoActivityWabao(int num);
  // The countdown has run out at 0, so wabaoFreeTime 1 still means waiting.
  bool HasFreeHunt() const { return wabaoFreeTime < 1; }
  Claim WabaoTargetState(const ExcitingWabaoBaseVo& stage, int rewardState) const;
  bool HuntTreasureRedPoint() const;
  static void ReqC2SActivityWabao(int num);
  static void ReqC2SActivityWabaoStageReward(int stageRewardNeed);

  Claim CostLeagueState(const ExcitingCostLeagueBaseVo& target) const;
  bool CostLeagueRedPoint() const;
  static void ReqC2SActivityCostLeagueAward(int id);

 private:
  bool StepWaits(Type kind) const;
  void OrderThemeGift(int productKey);
  static void UpdatePoint();
  static void TellPage(Type kind);
  // Static, as are the two it calls, so the timer callback in SetHunt can use it without capturing
  // the proxy.
  static void Changed(Type kind);
  Ptr<ExcitingActivityVo> ActivityForReply(Type kind, std::string_view name) const;

  void AddActivityOpen(const msg::S2CActivityOpen& open);
  void RemoveActivityOpen(const msg::S2CActivityClose& close);
  // Runs while the activity is not in dicActivity, so a filler must use the reference it is given:
  // Activity would return null for this kind.
  void Fill(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open);

  void SetTotal(Type kind, int total, Cell periodAwards);
  void ReceiveRechargeAward(const msg::S2CActivityCumulativeRechargeAward& reply);
  void ReceiveCostAward(const msg::S2CActivityCumulativeCostAward& reply);

  void FillThemeGifts(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open);
  // Gets the activity as a parameter because FillThemeGifts calls it before the activity can be
  // looked up.
  void ListThemeGifts(const ExcitingActivityVo& activity);
  void ActivityBuyThemeGift(const msg::S2CActivityBuyThemeGift& reply);

  void FillServerRecharge(const msg::S2CActivityOpen& open);
  void ActivityGetEveryday(const msg::S2CActivityGetEveryday& reply);
  void ActivityGetTarget(const msg::S2CActivityGetTarget& reply);

  void FillSelectGifts(const msg::S2CActivityOpen& open);
  void ActivitySelectGift(const msg::S2CActivitySelectGift& reply);

  void FillSevenLogin(const msg::S2CActivityOpen& open);
  void FillSpecialTime(const msg::S2CActivityOpen& open);
  void ActivitySevenLoginRefresh(const msg::S2CActivitySevenLoginRefresh& refresh);
  void ActivitySpecialTimeRefresh(const msg::S2CActivitySpecialTimeRefresh& refresh);

  void FillHunt(const msg::S2CActivityOpen& open);
  void SetHunt(const msg::ActivityWabaoMsg& hunt);
  void SetHuntStage(const msg::ActivityWabaoRewardStateMsg& state);
  void ActivityWabao(const msg::S2CActivityWabao& reply);
  void ActivityWabaoStageReward(const msg::S2CActivityWabaoStageReward& reply);

  void FillCostLeague(const msg::S2CActivityOpen& open);
  void ActivityCostLeagueAward(const msg::S2CActivityCostLeagueAward& reply);
  void ActivityCostLeagueRefresh(const msg::S2CActivityCostLeagueRefresh& refresh);
  void ActivityCostLeagueScore(const msg::S2CActivityCostLeagueScore& score);
};

}  // namespace G
