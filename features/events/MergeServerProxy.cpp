/*
 * Keeps the player's records for the activities after a server merge and works out from them which
 * red points to light. Messages store their records through Keep, then tell the view and the red
 * points. The questions about rewards join these records with the config tables by baseId. Keep
 * drops a record without a config row, and the lookups elsewhere rely on this when they use the
 * row unchecked.
 */
#include "features/events/MergeServerProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/HefuActiveTaskPo.h"
#include "config/records/HefuInvestmentPo.h"
#include "config/records/HefuPowerTankRewardPo.h"
#include "config/records/HefuPowerUpPo.h"
#include "features/events/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"

namespace G {

static std::string MergeServerDate(std::int64_t time) {
  const DateTime date = GameApp::convertToDateTime(time);
  return Localized(22200015, date.Month(), date.Day());
}

std::string MergeServerActivityVo::StartTime() const { return MergeServerDate(startTime); }

// Takes a little off, so that an end exactly at midnight shows as the day before, the last day on
// which the activity runs.
std::string MergeServerActivityVo::EndTime() const { return MergeServerDate(endTime - 1000); }

void MergeServerProxy::Init() {
  On(&MergeServerProxy::OnS2CHefuActivityOpen);
  On(&MergeServerProxy::OnS2CHefuActivityClose);
  On(&MergeServerProxy::OnS2CHefuPowerAward);
  On(&MergeServerProxy::OnS2CHefuBuyAward);
  On(&MergeServerProxy::OnS2CHefuActiveTaskRefresh);
  On(&MergeServerProxy::OnS2CHefuPowerUpRefresh);
  On(&MergeServerProxy::OnS2CHefuInvestmentRefresh);
  On(&MergeServerProxy::OnS2CHefuPowerRank);
  DataModelManager::RegisterDataModel(this);
}

void MergeServerProxy::Reset() {
  dictActivity.clear();
  dictPower.clear();
  dictBuy.clear();
  dictActiveTask.clear();
  dictPowerUp.clear();
  hefuInvestmentMsg = {};
}

bool MergeServerProxy::isOpen() const {
  return std::ranges::any_of(std::views::values(dictActivity), &MergeServerActivityVo::isOpen);
}

// Returns a copy, and a default record for a type that hasn't been announced. Changes to the
// result don't reach the stored activity.
MergeServerActivityVo MergeServerProxy::Activity(MergeServerActivityType type) const {
  return ValueOr(dictActivity, static_cast<int>(type));
}

bool MergeServerProxy::HasDayCome(MergeServerActivityType type, int day) const {
  // The check for the type comes first, since a default record has no real start to count from.
  // Day 1 begins just after the start, and day 3 needs more than two full days since then.
  return dictActivity.contains(static_cast<int>(type)) &&
         GameApp::getServerTime() - Activity(type).startTime > (day - 1) * DateTime::kDay;
}

std::vector<msg::HefuActiveTaskMsg> MergeServerProxy::getActiveTaskByDay(int day) const {
  return Where(ValuesOf(dictActiveTask), [day](const auto& task) {
    const auto po = Find<HefuActiveTaskPo>(task.baseId);
    return po->mainType == kTask && po->day == day;
  });
}

std::vector<msg::HefuActiveTaskMsg> MergeServerProxy::getActiveTaskAward() const {
  return Where(ValuesOf(dictActiveTask),
               [](const auto& task) { return Find<HefuActiveTaskPo>(task.baseId)->mainType == kChest; });
}

// Chests don't count, as they are the reward for the tasks. With no tasks at all the answer is
// true.
bool MergeServerProxy::isCompleteAllPowerUp() const {
  return std::ranges::all_of(std::views::values(dictPowerUp), [](const auto& task) {
    const auto po = Find<HefuPowerUpPo>(task.baseId);
    return po->type != kTask || task.progress >= po->count;
  });
}

int MergeServerProxy::getInvestmentReward(int day) const {
  // Each day has one bit, with day 1 in the lowest. A reward of 5, binary 101, means that days 1
  // and 3 are taken and day 2 isn't. The mask keeps the shift between 0 and 31.
  return (hefuInvestmentMsg.reward >> ((day - 1) & 31) & 1) ? kTaken : kNotTaken;
}

bool MergeServerProxy::IsInvestmentReady(int day) const {
  // Needs the purchase, an unclaimed day and that the day has come.
  return hefuInvestmentMsg.state == kBought && getInvestmentReward(day) == kNotTaken &&
         HasDayCome(MergeServerActivityType::Investment, day);
}

bool MergeServerProxy::isRed() const {
  return isPowerRed() || isBuyRed() || isActiveTaskRed() || isPowerUpRed() || isInvestmentRed();
}

bool MergeServerProxy::isPowerRed() const {
  return std::ranges::any_of(std::views::values(dictPower), [](const auto& target) {
    return target.state == kNotTaken && MyRole().totalPower >= Find<HefuPowerTankRewardPo>(target.baseId)->value;
  });
}

bool MergeServerProxy::isBuyRed() const {
  // Offers share their table with the power targets. Here the value is the number of purchases
  // allowed, while isPowerRed reads it as the power to reach.
  return std::ranges::any_of(std::views::values(dictBuy), [](const auto& offer) {
    return offer.buyCount < Find<HefuPowerTankRewardPo>(offer.baseId)->value;
  });
}

// A task can be finished ahead of its day, but its reward isn't due before that day comes.
bool MergeServerProxy::IsDue(const msg::HefuActiveTaskMsg& task) const {
  const auto po = Find<HefuActiveTaskPo>(task.baseId);
  return task.state == kNotTaken && task.progress >= po->count &&
         HasDayCome(MergeServerActivityType::ActiveTask, po->day);
}

bool MergeServerProxy::isActiveTaskRed() const {
  return std::ranges::any_of(std::views::values(dictActiveTask), [this](const auto& task) { return IsDue(task); });
}

// Looks at the plain tasks of one day, whereas isActiveTaskRed counts the chests and every day.
bool MergeServerProxy::HasActiveTaskReward(int day) const {
  return std::ranges::any_of(getActiveTaskByDay(day), [this](const auto& task) { return IsDue(task); });
}

bool MergeServerProxy::isPowerUpRed() const {
  return std::ranges::any_of(std::views::values(dictPowerUp), [this](const auto& task) {
    if (task.state != kNotTaken) return false;
    const auto po = Find<HefuPowerUpPo>(task.baseId);
    // A chest waits for all the tasks and its own progress isn't read. A row that is neither chest
    // nor task lights nothing.
    return po->type == kChest ? isCompleteAllPowerUp() : po->type == kTask && task.progress >= po->count;
  });
}

bool MergeServerProxy::isInvestmentRed() const {
  // Goes through the configured days, because the player's record holds bits and no list of days.
  return std::ranges::any_of(All<HefuInvestmentPo>(), [this](const auto& po) { return IsInvestmentReady(po->day); });
}

void MergeServerProxy::UpdateRed(int point) {
  RedPointMgr::UpdatePoint(point);
  RedPointMgr::UpdatePoint(RedPointType::MERGESERVER);
}

static void UpdateAllRed() {
  // Counts through the points from first to last, so the constants of the parts must stay
  // consecutive. The point for the whole event follows after its parts.
  for (int point = RedPointType::MERGESERVER_POWER; point <= RedPointType::MERGESERVER_INVESTMENT; ++point) {
    RedPointMgr::UpdatePoint(point);
  }
  RedPointMgr::UpdatePoint(RedPointType::MERGESERVER);
}

// Any part may come with any activity. Records that it doesn't repeat stay.
void MergeServerProxy::OnS2CHefuActivityOpen(const msg::S2CHefuActivityOpen& open) {
  // A repeated opening replaces the times and marks the activity open again.
  dictActivity[open.id] = {.id = open.id, .startTime = open.startTime, .endTime = open.endTime, .isOpen = true};
  if (const auto& power = open.hefuPowerRankMsg) {
    for (const auto& target : power->hefuPowerMsg) Keep(target);
    for (const auto& offer : power->hefuBuyMsg) Keep(offer);
    rank = power->rank;
  }
  for (const auto& task : open.hefuActiveTaskMsg) Keep(task);
  for (const auto& task : open.hefuPowerUpMsg) Keep(task);
  if (open.hefuInvestmentMsg) hefuInvestmentMsg = *open.hefuInvestmentMsg;
  // Comes after every part is stored, because a point may depend on several of them, such as a
  // task and the start of its activity.
  UpdateAllRed();
  ++SystemOpenProxy::Instance()->StateChangeTime;
  // The answer to a purchase or a claim may have gone down with the line.
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_POWER_VIEW);
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_BUY_VIEW);
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_ACTIVE_TASK_VIEW);
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_POWER_UP_VIEW);
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_INVESTMENT_VIEW);
}

void MergeServerProxy::OnS2CHefuActivityClose(const msg::S2CHefuActivityClose& close) {
  // Indexing makes a record if the activity wasn't known, which is why the id is set too. A known
  // one keeps its times and is just marked closed.
  auto& activity = dictActivity[close.id];
  activity.id = close.id;
  activity.isOpen = false;
  UpdateAllRed();
  ++SystemOpenProxy::Instance()->StateChangeTime;
}

void MergeServerProxy::OnS2CHefuPowerRank(const msg::S2CHefuPowerRank& answer) {
  rank = answer.rank;
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_POWER_RANK_VIEW);
}

void MergeServerProxy::OnS2CHefuPowerAward(const msg::S2CHefuPowerAward& answer) {
  // Stored before the view and the red points are told, as both go by the kept records. The
  // handlers below keep the same order.
  Keep(*answer.hefuPowerMsg);
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_POWER_VIEW);
  UpdateRed(RedPointType::MERGESERVER_POWER);
}

void MergeServerProxy::OnS2CHefuBuyAward(const msg::S2CHefuBuyAward& answer) {
  Keep(*answer.hefuBuyMsg);
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_BUY_VIEW);
  UpdateRed(RedPointType::MERGESERVER_BUY);
}

void MergeServerProxy::OnS2CHefuActiveTaskRefresh(const msg::S2CHefuActiveTaskRefresh& refresh) {
  Keep(*refresh.hefuActiveTaskMsg);
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_ACTIVE_TASK_VIEW);
  UpdateRed(RedPointType::MERGESERVER_ACTIVETASK);
}

void MergeServerProxy::OnS2CHefuPowerUpRefresh(const msg::S2CHefuPowerUpRefresh& refresh) {
  Keep(*refresh.hefuPowerUpMsg);
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_POWER_UP_VIEW);
  UpdateRed(RedPointType::MERGESERVER_POWERUP);
}

void MergeServerProxy::OnS2CHefuInvestmentRefresh(const msg::S2CHefuInvestmentRefresh& refresh) {
  // The investment is a single record without a baseId, so it is replaced whole and not passed
  // through Keep.
  hefuInvestmentMsg = *refresh.hefuInvestmentMsg;
  SendNotification(NotificationConstant::UPDATE_MERGESERVER_INVESTMENT_VIEW);
  UpdateRed(RedPointType::MERGESERVER_INVESTMENT);
}

// The baseId is the key, so a newer record takes the place of the older one. One without a config
// row is ignored, which lets isPowerRed use the row directly.
void MergeServerProxy::Keep(const msg::HefuPowerMsg& target) {
  if (Find<HefuPowerTankRewardPo>(target.baseId)) dictPower.Set(target.baseId, target);
}

void MergeServerProxy::Keep(const msg::HefuBuyMsg& offer) {
  if (Find<HefuPowerTankRewardPo>(offer.baseId)) dictBuy.Set(offer.baseId, offer);
}

void MergeServerProxy::Keep(const msg::HefuActiveTaskMsg& task) {
  if (Find<HefuActiveTaskPo>(task.baseId)) dictActiveTask.Set(task.baseId, task);
}

void MergeServerProxy::Keep(const msg::HefuPowerUpMsg& task) {
  if (Find<HefuPowerUpPo>(task.baseId)) dictPowerUp.Set(task.baseId, task);
}

}  // namespace G
