/*
 * Keeps a copy of what the server says about the rotating rankings: which kinds are open, how much
 * of each of today's goods was bought, and the player's standing in each power ranking. The Recv
 * methods write this state and then send a notification, so windows read it through the getters
 * after the note. Standings and purchase counts outlive the closing of their kind, which is why
 * the red point checks ask for an open kind as well. The reward thresholds come from
 * RotatePowerRankProxy and are compared here with the player's power.
 */
#include "features/events/RotateActivityProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/RotateActivityPlanPo.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/events/RotatePowerRankProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Events.h"
#include "net/messages/Pvp.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

// A reward that the server has not mentioned counts as state 0, the same as unclaimed.
int RotatePowerRankVo::StateOf(const RotatePowerRankRewardVo& reward) const { return ValueOr(dictReward, reward.id); }

// The threshold itself is enough: with a value of 5000, a power of 5000 can claim and 4999 can't.
bool RotatePowerRankVo::CanClaim(const RotatePowerRankRewardVo& reward) const {
  return StateOf(reward) == 0 && nowPower >= reward.value;
}

void RotateActivityProxy::Init() {
  // No message is named here: the parameter type of each method says which one it takes, so a new
  // message needs a handler of its type and a line in this list.
  On(&RotateActivityProxy::RecvS2CRotateActivityOpen);
  On(&RotateActivityProxy::RecvS2CRotateActivityClose);
  On(&RotateActivityProxy::RecvS2CRotateTodayPayBuy);
  On(&RotateActivityProxy::RecvS2CRotateTodayPayNowMsg);
  On(&RotateActivityProxy::RecvS2CFindRankList);
  On(&RotateActivityProxy::RecvS2CGetRotatePowerRankRewardMsg);
  On(&RotateActivityProxy::RecvS2CRotatePowerRankNowMsg);
  DataModelManager::RegisterDataModel(this);
}

void RotateActivityProxy::Reset() {
  _dictRotateActivityOpen.clear();
  _dictRotateTodayPay.clear();
  _dictPowerRank.clear();
}

// Tabs count from 0 and kinds from 1: index 0 gives TodayPay, index 7 gives Mount, and 8 or a
// negative index gives None. The order of the tabs is thus the order of RotateKind.
int RotateActivityProxy::GetRotateActivityTypeByIndex(int index) {
  return index >= 0 && index < RotateKind::Mount ? index + 1 : RotateKind::None;
}

std::int64_t RotateActivityProxy::PlusTime(int type) const {
  // Without this check at() would throw for a kind that isn't open.
  if (!IsRotateActivityOpen(type)) return 0;
  return GameApp::SecondsUntil(_dictRotateActivityOpen.at(type).endTime / 1000);
}

std::string RotateActivityProxy::EndTime(int type) const {
  if (!IsRotateActivityOpen(type)) return {};
  // The end counts as the moment after the last day, so a day is taken off first: an end at 00:00
  // on 8 May reads as 7 May.
  const DateTime last = GameApp::convertToDateTime(_dictRotateActivityOpen.at(type).endTime - DateTime::kDay);
  return Format("{0}{1}{2}{3}", last.Month(), Localized(21800383), last.Day(), Localized(21800050));
}

int RotateActivityProxy::GetCurrentRotate(int id) {
  constexpr int kFirstDay = 8, kRotations = 7;
  const auto plan = Find<RotateActivityPlanPo>(id);
  // The plan's startTime serves here as the length of one rotation in days. A missing plan gives
  // 0, and so does a length that isn't positive, which also keeps the division from getting a
  // zero.
  const int daysEach = plan ? plan->startTime : 0;
  // With 3 days each, day 8 gives 0 / 3 and so rotation 1, day 11 gives 3 / 3 and so 2, and day 29
  // gives 21 / 3 = 7, which wraps round to 1.
  return daysEach > 0 ? Div(GameApp::serverDayAt0 - kFirstDay, daysEach) % kRotations + 1 : 0;
}

int RotateActivityProxy::GetRotateTodayPayBuyCount(int id) const { return ValueOr(_dictRotateTodayPay, id); }

Ptr<RotatePowerRankVo> RotateActivityProxy::GetRotatePowerRankByType(int type) const {
  return ValueOr(_dictPowerRank, type);
}

// Goes through the standings, so a kind that is open but not yet described by the server adds
// nothing.
bool RotateActivityProxy::isRedAll() const {
  return std::ranges::any_of(_dictPowerRank, [this](const auto& entry) { return isRedByType(entry.first); });
}

bool RotateActivityProxy::isRedByType(int type) const {
  const auto standing = GetRotatePowerRankByType(type);
  // The standing is tested before the lambda uses it, and the kind must be open because a closed
  // one still has its standing in the map.
  return IsRotateActivityOpen(type) && standing &&
         std::ranges::any_of(RotatePowerRankProxy::Instance().GetPowerRankRewardByType(type),
                             [&](const auto& reward) { return standing->CanClaim(*reward); });
}

void RotateActivityProxy::UpdateRed(int type) {
  RedPointMgr::UpdatePoint(RedPointType::ROTATE_ACTIVITY_PLAN);
  if (type >= RotateKind::Gem && type <= RotateKind::Mount) {
    // Each power ranking has its own point at the plan's point plus its kind, from +2 for Gem to
    // +8 for Mount, so the values in RedPointType must stay in step with RotateKind. TodayPay has
    // just the common point.
    RedPointMgr::UpdatePoint(RedPointType::ROTATE_ACTIVITY_PLAN + type);
  }
}

void RotateActivityProxy::ReqC2SRotateTodayPayBuy(int id) { Send(msg::C2SRotateTodayPayBuy{.id = id}); }

void RotateActivityProxy::ReqC2SRotateTodayPayNowMsg() { Send(msg::C2SRotateTodayPayNowMsg{}); }

void RotateActivityProxy::ReqC2SGetRotatePowerRankRewardMsg(int type, int id) {
  Send(msg::C2SGetRotatePowerRankRewardMsg{.type = type, .id = id});
}

void RotateActivityProxy::ReqC2SRotatePowerRankNowMsg(int type) { Send(msg::C2SRotatePowerRankNowMsg{.type = type}); }

void RotateActivityProxy::RecvS2CRotateActivityOpen(const msg::S2CRotateActivityOpen& open) {
  // Stored before the details below are taken, because those refresh the red points and
  // isRedByType holds for open kinds alone. A second opening of the same kind replaces its times.
  _dictRotateActivityOpen[open.id] = {open.id, open.startTime, open.endTime};
  ++SystemOpenProxy::Instance()->StateChangeTime;
  if (open.rotateTodayPayMsg) TakeTodayPay(*open.rotateTodayPayMsg);
  if (open.rotatePowerRankMsg) TakePowerRank(*open.rotatePowerRankMsg);
}

void RotateActivityProxy::RecvS2CRotateActivityClose(const msg::S2CRotateActivityClose& close) {
  _dictRotateActivityOpen.erase(close.id);
  ++SystemOpenProxy::Instance()->StateChangeTime;
  // Comes after the erase, so that a check made from here on already finds the kind closed.
  UpdateRed(close.id);
}

void RotateActivityProxy::RecvS2CRotateTodayPayBuy(const msg::S2CRotateTodayPayBuy& bought) {
  // The server sends the total, which replaces the stored count instead of being added to it; the
  // same message twice changes nothing.
  _dictRotateTodayPay[bought.rotateTodayPayBuyMsg->id] = bought.rotateTodayPayBuyMsg->buyCount;
  SendNotification(NotificationConstant::UPDATE_ROTATE_TODAY_PAY_RANK_BUY);
}

void RotateActivityProxy::RecvS2CRotateTodayPayNowMsg(const msg::S2CRotateTodayPayNowMsg& now) {
  rotateTodayRank = now.rank;
  rotateTodayPay = now.pay;
  SendNotification(NotificationConstant::UPDATE_ROTATE_TODAY_PAY_RANK_VIEW);
}

void RotateActivityProxy::RecvS2CFindRankList(const msg::S2CFindRankList& list) {
  // The message carries other rankings too; without this test their lists would overwrite this
  // one.
  if (list.rankType != kRankType) return;
  rank = list.everydayPayRanks;
  SendNotification(NotificationConstant::UPDATE_ROTATE_TODAY_PAY_RANK_LIST);
}

void RotateActivityProxy::RecvS2CGetRotatePowerRankRewardMsg(const msg::S2CGetRotatePowerRankRewardMsg& claimed) {
  const auto standing = GetRotatePowerRankByType(claimed.type);
  // A claim for a kind that was not described yet is dropped, since there is no standing to hold
  // its state.
  if (!standing) return;
  // Changes the object that the map points to, so whoever got it from GetRotatePowerRankByType
  // sees the new state.
  standing->dictReward[claimed.rotatePowerRankRewardMsg->id] = claimed.rotatePowerRankRewardMsg->state;
  PowerRankChanged(claimed.type);
}

void RotateActivityProxy::RecvS2CRotatePowerRankNowMsg(const msg::S2CRotatePowerRankNowMsg& now) {
  const auto standing = GetRotatePowerRankByType(now.type);
  if (!standing) return;
  // The reward states stay as they are, yet a higher power can make further rewards claimable,
  // hence the refresh of the red points at the end.
  standing->nowPower = now.nowPower;
  standing->rank = now.rank;
  standing->firstMsg = now.rotatePowerFirstMsg;
  PowerRankChanged(now.type);
}

void RotateActivityProxy::TakeTodayPay(const msg::RotateTodayPayMsg& today) {
  rotateTodayRank = today.rank;
  rotateTodayPay = today.pay;
  // Merged by id: goods that the message leaves out keep the count they had.
  for (const auto& bought : today.rotateTodayPayBuyMsg) _dictRotateTodayPay[bought.id] = bought.buyCount;
  SendNotification(NotificationConstant::UPDATE_ROTATE_TODAY_PAY_RANK_VIEW);
  SendNotification(NotificationConstant::UPDATE_ROTATE_TODAY_PAY_RANK_BUY);
}

void RotateActivityProxy::TakePowerRank(const msg::RotatePowerRankMsg& power) {
  RotatePowerRankVo standing{
      .type = power.type, .nowPower = power.nowPower, .firstMsg = power.rotatePowerFirstMsg, .rank = power.rank};
  for (const auto& reward : power.rotatePowerRankRewardMsg) standing.dictReward[reward.id] = reward.state;
  // Puts a new object in place of the old one, unlike the later updates, which change it in place.
  // A pointer fetched before this keeps showing the old standing, so fetch it again after the
  // note.
  _dictPowerRank[power.type] = New<RotatePowerRankVo>(std::move(standing));
  PowerRankChanged(power.type);
}

void RotateActivityProxy::PowerRankChanged(int type) {
  SendNotification(NotificationConstant::UPDATE_ROTATE_POWER_RANK_VIEW);
  UpdateRed(type);
}

}  // namespace G
