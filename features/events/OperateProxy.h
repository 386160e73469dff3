#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

enum class OperateActivityType {
  NONE,
  LIMIT_TIME_BUY,
  EXCHANGE,
  CONSUME
};  // NONE: those of recharging, and unknown ones
enum class OperateActivityState { NONE, MEET_CONDITION, FINISHED };

// A gear: one thing to claim, buy or exchange.
struct OperateListRewardData {
  int activityId = 0;
  OperateActivityType activityType = {};
  int gearId = 0;
  std::string aGearReward;  // the amount to reach; of a trade, what it costs: "id|count,id|count"
  int aGearOrder = 0;
  int times = 0;     // how often it can be had
  std::string item;  // what it gives: "id|count,id|count"
  std::string desc;
  OperateActivityState state = {};  // both follow from the progress
  int leftTime = 0;

  bool IsTrade() const;  // bought or exchanged, not claimed
  int Key() const;       // by which the server knows it
};

struct OperateListData {
  int activityId = 0;
  int startTime = 0, endTime = 0, closeTime = 0;  // seconds on the server's clock
  std::string name;                               // "title|first line|second line"
  std::string aGearBanner;                        // the address of its picture
  OperateActivityType activityType = {};
  std::vector<Ptr<OperateListRewardData>> rewardList;
  bool IsSelect = false;
};

// The player's progress in an activity.
struct OperateInfoData {
  int activityId = 0, startTime = 0, endTime = 0, closeTime = 0;
  int Param0 = 0;  // the amount so far
  int Param1 = 0, Param2 = 0;
  std::string Params;  // the gears taken for spending: "key,key"
  std::string Param3;  // those taken elsewhere: "key|count,key|count"
  std::string Param4;  // those on offer, in the same form
  std::string Param5;
};

// The activities that operators set up on the running server. No table knows of them.
class OperateProxy : public ModelProxy {
 public:
  enum : int {
    DYNOPERATING_ACTIVITY_RECHARGE_CUMULATE = 1,
    DYNOPERATING_ACTIVITY_RECHARGE_PER,
    DYNOPERATING_ACTIVITY_CONSUME_CUMULATE,
    DYNOPERATING_ACTIVITY_QIANGGOU_RESET,
    DYNOPERATING_ACTIVITY_QIANGGOU_NORESET,
    DYNOPERATING_ACTIVITY_RECHARGE_CUMULATE_DAY,
    DYNOPERATING_ACTIVITY_CONSUME_DAY,
    DYNOPERATING_ACTIVITY_RECHARGE_DAY,
    DYNOPERATING_ACTIVITY_EXCHANGE,
    DYNOPERATING_ACTIVITY_EXCHANGE_RESET,
  };
  using Type = OperateActivityType;
  using State = OperateActivityState;
  using Activities = std::vector<Ptr<OperateListData>>;

  OperateProxy() : ModelProxy("OperateProxy") {}
  static Ref<OperateProxy> Instance() { return EmberFacade::Proxy<OperateProxy>(); }
  void Reset() override;

  Activities operateList;
  float LastStateTime = 0;  // changes with each progress and award

  static Type getActivityType(int act);
  static bool isLimitTimeBuyActivity(int act) { return getActivityType(act) == Type::LIMIT_TIME_BUY; }
  static bool isExchangeActivity(int act) { return getActivityType(act) == Type::EXCHANGE; }
  static bool IsRechargeActivity(int act);

  bool isInOperateActivity() const { return !operateList.empty(); }
  Ptr<OperateListData> getOperateListData(int activityId) const;
  int getParam0(int activityId) const;
  int getOperateRewardTime(int activityId, int key) const;  // how often that gear was taken
  // Both bring the gears up to date as far as they look: an exchange depends on the bag.
  bool haveRewardUnTaken(int activityId) const;
  bool haveRewardUnTaken() const;

  void addDicParam(int activityId, int value) { dicParam0[activityId] = value; }
  void setOperateInfoState(const std::vector<OperateInfoData>& operateInfos);
  void setActState() const;

  static void requestReward(int activityId, int type, int count);
  static void requestLimitTimeBuyOrExchange(int activityId, int gearId);

 private:
  using Counts = std::map<int, int>;     // by gear key
  using Tables = std::map<int, Counts>;  // by activity

  static const std::map<int, Type>& Types();
  static void Fill(Counts& counts, const std::string& entries, std::optional<int> each = {});
  static bool Holds(const Tables& tables, int activityId, int key);
  void Derive(OperateListRewardData& gear) const;
  State StateOf(const OperateListRewardData& gear) const;
  State getLimitTimeBuyState(int activityId, int gearId, int lefTime) const;
  static State getExchangeActState(const OperateListRewardData& gear);
  State getConsumeActivityState(int activityId, int key) const;
  State getOperateInfoState(int activityId, int key) const;

  std::map<int, int> dicParam0;
  Tables taken_, available_;
};

}  // namespace G
