/*
 * Holds the operators' activities and works out for each reward how often it can still be taken
 * and whether it can be taken now. Progress goes into tables by activity and key; Derive combines
 * them with the reward's limit and writes the result into the shared reward object. The rule
 * depends on the type: purchases and recharges use the available table, exchanges the bag, and
 * consumption the amount spent. After new progress or a new list, setActState must run to bring
 * the rewards up to date.
 */
#include "features/events/OperateProxy.h"

#include "config/Entries.h"
#include "features/events/OwnNotes.h"
#include "features/items/Costs.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"

namespace G {

bool OperateListRewardData::IsTrade() const {
  return activityType == OperateActivityType::LIMIT_TIME_BUY || activityType == OperateActivityType::EXCHANGE;
}

// The key under which progress is looked up. Trades go by the gear's number, as an exchange's
// aGearReward is a list of costs; elsewhere that text is the key itself, or 0 if it isn't a
// number.
int OperateListRewardData::Key() const { return IsTrade() ? gearId : text::Int(aGearReward, 0); }

void OperateProxy::Reset() {
  operateList.clear();
  LastStateTime = 0;
  dicParam0.clear();
  taken_.clear();
  available_.clear();
}

const std::map<int, OperateActivityType>& OperateProxy::Types() {
  static const std::map<int, Type> kTypes = {
      {DYNOPERATING_ACTIVITY_RECHARGE_CUMULATE, Type::NONE},
      {DYNOPERATING_ACTIVITY_RECHARGE_CUMULATE_DAY, Type::NONE},
      {DYNOPERATING_ACTIVITY_RECHARGE_DAY, Type::NONE},
      {DYNOPERATING_ACTIVITY_RECHARGE_PER, Type::NONE},
      {DYNOPERATING_ACTIVITY_CONSUME_CUMULATE, Type::CONSUME},
      {DYNOPERATING_ACTIVITY_CONSUME_DAY, Type::CONSUME},
      {DYNOPERATING_ACTIVITY_QIANGGOU_RESET, Type::LIMIT_TIME_BUY},
      {DYNOPERATING_ACTIVITY_QIANGGOU_NORESET, Type::LIMIT_TIME_BUY},
      {DYNOPERATING_ACTIVITY_EXCHANGE, Type::EXCHANGE},
      {DYNOPERATING_ACTIVITY_EXCHANGE_RESET, Type::EXCHANGE},
  };
  return kTypes;
}

OperateActivityType OperateProxy::getActivityType(int act) { return ValueOr(Types(), act); }

// The recharges stand in the table although their type is NONE, so that membership tells them from
// a number that isn't known.
bool OperateProxy::IsRechargeActivity(int act) { return Types().contains(act) && getActivityType(act) == Type::NONE; }

Ptr<OperateListData> OperateProxy::getOperateListData(int activityId) const {
  return FirstWhere(operateList, [=](const auto& activity) { return activity->activityId == activityId; });
}

int OperateProxy::getParam0(int activityId) const { return ValueOr(dicParam0, activityId); }

int OperateProxy::getOperateRewardTime(int activityId, int key) const {
  return Holds(taken_, activityId, key) ? taken_.at(activityId).at(key) : 0;
}

bool OperateProxy::haveRewardUnTaken(int activityId) const {
  const auto activity = getOperateListData(activityId);
  if (!activity) return false;
  for (const auto& gear : activity->rewardList) {
    // Derived anew on each call, since an exchange depends on the bag, which can change without a
    // message from the server. This writes to the reward, although the method is const.
    Derive(*gear);
    // Both tests are needed: the state of a consumption or recharge reward doesn't look at
    // leftTime.
    if (gear->leftTime > 0 && gear->state == State::MEET_CONDITION) return true;
  }
  return false;
}

bool OperateProxy::haveRewardUnTaken() const {
  return std::ranges::any_of(operateList,
                             [this](const auto& activity) { return haveRewardUnTaken(activity->activityId); });
}

void OperateProxy::setOperateInfoState(const std::vector<OperateInfoData>& operateInfos) {
  for (const OperateInfoData& info : operateInfos) {
    const int id = info.activityId;
    addDicParam(id, info.Param0);
    if (getActivityType(id) == Type::CONSUME) {
      // Consumption lists its taken keys in Params, and each counts as taken once. It gets no
      // available table, as its readiness comes from Param0.
      Fill(taken_[id], info.Params, 1);
    } else {
      Fill(taken_[id], info.Param3);
      Fill(available_[id], info.Param4);
    }
  }
}

void OperateProxy::setActState() const {
  for (const auto& activity : operateList) {
    for (const auto& gear : activity->rewardList) Derive(*gear);
  }
  SendNotification(NotificationConstant::OPERATE_VIEW_UPDATE);
}

void OperateProxy::requestReward(int activityId, int type, int count) {
  Request(ProtocolIn::CMD_DYNOPERATING_GET_AWARD, activityId, type, count);
}

void OperateProxy::requestLimitTimeBuyOrExchange(int activityId, int gearId) {
  Request(ProtocolIn::CMD_DYNOPERATING_QIANGGOUORDUIHUAN, activityId, gearId);
}

// Keys that a text leaves out stay; only an empty one clears them. `each` is the count of entries that have none.
void OperateProxy::Fill(Counts& counts, const std::string& entries, std::optional<int> each) {
  if (entries.empty()) counts.clear();
  // With key 5 held once, an entry of key 7 and count 2 adds 7 beside it, as 2 or, if each is 1,
  // as 1.
  for (const auto& [key, count] : ReadEntries<IdNumberVo>(entries)) counts[key] = each.value_or(count);
}

// Tests for presence, not for the count, so a key held with 0 still counts. It also guards the
// at() calls in getOperateRewardTime.
bool OperateProxy::Holds(const Tables& tables, int activityId, int key) {
  return tables.contains(activityId) && tables.at(activityId).contains(key);
}

void OperateProxy::Derive(OperateListRewardData& gear) const {
  // Must precede StateOf, which reads leftTime for trades. A limit of 3 with 1 taken leaves 2;
  // more taken than allowed goes below 0, hence the tests for less than 1.
  gear.leftTime = gear.times - getOperateRewardTime(gear.activityId, gear.Key());
  gear.state = StateOf(gear);
}

OperateActivityState OperateProxy::StateOf(const OperateListRewardData& gear) const {
  switch (gear.activityType) {
    case Type::LIMIT_TIME_BUY:
      return getLimitTimeBuyState(gear.activityId, gear.gearId, gear.leftTime);
    case Type::EXCHANGE:
      return getExchangeActState(gear);
    case Type::CONSUME:
      return getConsumeActivityState(gear.activityId, gear.Key());
    default:
      return getOperateInfoState(gear.activityId, gear.Key());
  }
}

OperateActivityState OperateProxy::getLimitTimeBuyState(int activityId, int gearId, int lefTime) const {
  // A used-up limit wins over availability, so a sold-out offer is finished even while the server
  // still lists it.
  if (lefTime < 1) return State::FINISHED;
  return Holds(available_, activityId, gearId) ? State::MEET_CONDITION : State::NONE;
}

OperateActivityState OperateProxy::getExchangeActState(const OperateListRewardData& gear) {
  if (gear.leftTime < 1) return State::FINISHED;
  // All that is asked is whether the bag covers the costs; the server's tables play no part beyond
  // leftTime.
  return IsInBag(ReadEntries<ConsumptionVo>(gear.aGearReward)) ? State::MEET_CONDITION : State::NONE;
}

OperateActivityState OperateProxy::getConsumeActivityState(int activityId, int key) const {
  if (Holds(taken_, activityId, key)) return State::FINISHED;
  // The key doubles as the amount to spend: with 500 spent, key 300 is met and key 800 isn't.
  return getParam0(activityId) >= key ? State::MEET_CONDITION : State::NONE;
}

OperateActivityState OperateProxy::getOperateInfoState(int activityId, int key) const {
  // One entry among the taken ones finishes the reward, whatever its limit and even if it is also
  // available.
  if (Holds(taken_, activityId, key)) return State::FINISHED;
  return Holds(available_, activityId, key) ? State::MEET_CONDITION : State::NONE;
}

}  // namespace G
