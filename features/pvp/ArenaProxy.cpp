/*
 * Keeps the player's arena record up to date from the server's messages and works out grades,
 * prices and the weekly break. Init registers the handlers, which store what they are told before
 * they send notes, because listeners may read the record. StartNext and EndNext arm and disarm the
 * automatic next match and restart its delay. The grade lookups read the ChallengePo table and
 * rely on its scores rising from row to row.
 */
#include "features/pvp/ArenaProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ChallengePo.h"
#include "config/records/SystemParamPo.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/arena/ArenaRankMediator.h"
#include "features/recharge/VipProxy.h"
#include "framework/FindMediator.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/dialogs/PopTips.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/combat/GameCDMgr.h"

namespace G {

// No award waits until the server says so.
static const msg::S2CChallengeInfo kUntoldArenaRecord{.yesterdayRankAwardStatus = true};

void ArenaProxy::Init() {
  DataModelManager::RegisterDataModel(this);
  On(&ArenaProxy::OnInfo);
  On(&ArenaProxy::OnBought);
  On(&ArenaProxy::OnRewardTaken);
  On(&ArenaProxy::OnMatched);
  On(&ArenaProxy::OnFightTime);
  On(&ArenaProxy::OnSettled);
  On(&ArenaProxy::OnRanking);
  On(&ArenaProxy::OnVipSwitched);
  record = kUntoldArenaRecord;
}

void ArenaProxy::Reset() {
  record = kUntoldArenaRecord;
  leftTime = 0;
  IsAutoBattle = true;
  IsInAutoBattle = false;
}

void ArenaProxy::StartNext() {
  // Armed only if the player's choice allows it. EndNext clears the armed state but leaves the
  // choice alone.
  IsInAutoBattle = IsAutoBattle;
  nextArenaTime = kNextMatchDelay;
}

void ArenaProxy::EndNext() {
  IsInAutoBattle = false;
  nextArenaTime = kNextMatchDelay;
}

void ArenaProxy::OpenWindow() {
  SendNotification(NotificationConstant::ARENA_PANEL_TAB_SHOW);
  EndNext();
}

// Walks up the grades and keeps the last one that the score reaches. With grades at 0, 100 and
// 200, a score of 150 passes the first two, stops at 200 and gives the grade at 100. A score equal
// to a grade's own counts as reached.
Row<ChallengePo> ArenaProxy::GetChallengePoByScore(int score) {
  Row<ChallengePo> reached;
  for (const auto grade : All<ChallengePo>()) {
    if (grade->score > score) break;
    reached = grade;
  }
  return reached;
}

int ArenaProxy::GetArenaLevelByScore(int score) {
  const auto reached = GetChallengePoByScore(score);
  // A score below the first grade has no row, so the first one stands in.
  return (reached ? reached : All<ChallengePo>().front())->id;
}

Row<ChallengePo> ArenaProxy::GetNextChallengePoByScore(int score) {
  const auto next = FirstWhere(All<ChallengePo>(), [score](Row<ChallengePo> grade) { return grade->score > score; });
  // At the top the last grade itself comes back, so its score is then not above the given one.
  return next ? next : All<ChallengePo>().back();
}

int ArenaProxy::getTotalBuyCount() {
  return VipProxy::Instance()->GetCurVipFunctionCount(VipProxy::Function::ChallengeBuyCount);
}

int ArenaProxy::getBuyMoney() const {
  constexpr int kPrices = 556;
  // Nothing is left to buy, so there is no price: 0.
  if (record.buyCount >= getTotalBuyCount()) return 0;
  const auto prices = text::Ints(Param(kPrices), '|');
  // Positions count from 1. With prices "10|20|30", no purchase so far gives position 1 and 10,
  // while five purchases ask for position 6, are held to 3 and give 30.
  return At1(prices, std::min(record.buyCount + 1, static_cast<int>(prices.size())));  // the last one holds on
}

// Has effects beyond its answer: during the break it hides the arena tab and shows a tip, so it
// suits an attempt to enter better than a mere query.
bool ArenaProxy::IsServerClose() {
  if (!IsInWeeklyBreak()) return false;
  Facade::SendNotification(NotificationConstant::ARENA_PANEL_TAB_HIDE);
  Tip(22200035);
  return true;
}

// The parameter reads "0 30 22 ? * WED": second, minute, hour, two unused fields and the day.
bool ArenaProxy::IsInWeeklyBreak() {
  constexpr int kBreakStart = 554, kMinutes = 15;
  constexpr std::array<std::string_view, 6> kBeforeSunday{"mon", "tue", "wed", "thu", "fri", "sat"};
  const auto fields = StringUtil::Split(Param(kBreakStart), ' ');
  // A parameter with too few fields means that there is no break.
  if (fields.size() < 6) return false;
  // "wed" is found at index 2 and becomes 3. Sunday is not in the list, so the search ends at
  // index 6 and gives 7, as would any unknown word.
  const auto day = std::ranges::find(kBeforeSunday, text::Lower(fields.at(5))) - kBeforeSunday.begin() + 1;
  const DateTime now = GameApp::getDateTime();
  const auto number = [&](int field) { return text::Int(fields.at(field), 0); };
  // Milliseconds since the start of the break. A start of 22:30:00 is 81,000 seconds into the day,
  // so at 22:40:00 this is 600,000.
  const std::int64_t since = now.OfDay() - ((number(2) * 60 + number(1)) * 60 + number(0)) * 1000LL;
  // Both ends count: the break still holds at exactly 15 minutes, or 900,000.
  return now.WeekDay() == day && since >= 0 && since <= kMinutes * 60'000;
}

void ArenaProxy::OnInfo(const msg::S2CChallengeInfo& info) {
  record = info;
  RedPointMgr::UpdatePoint(RedPointType::ARENA_AWARD);
  Facade::SendNotification(NotificationConstant::UPDATE_ARENACHALLENGE_VIEW);
  // The status is true once the award has been taken, so the button gets the opposite.
  Facade::SendNotification(NotificationConstant::UPDATE_ARENA_AWARD_GET_BTN, !info.yesterdayRankAwardStatus);
  Facade::SendNotification(NotificationConstant::UPDATE_ARENA_VIP_ONOFF, info.vipOpen == 1);
}

void ArenaProxy::OnBought(const msg::S2CChallengeBuyCount& counts) {
  // Only the two counts are replaced; the rest of the record stays as OnInfo left it.
  record.challengeCount = counts.challengeCount;
  record.buyCount = counts.buyCount;
  Facade::SendNotification(NotificationConstant::UPDATE_ARENACHALLENGE_VIEW);
}

void ArenaProxy::OnRewardTaken(const msg::S2CChallengeGetReward&) {
  // Marked here without waiting for a new record, and before the red point is updated.
  record.yesterdayRankAwardStatus = true;
  RedPointMgr::UpdatePoint(RedPointType::ARENA_AWARD);
  Facade::SendNotification(NotificationConstant::UPDATE_ARENA_AWARD_GET_BTN, false);
}

void ArenaProxy::OnMatched(const msg::S2CChallengeMatch& match) {
  opponent = match;
  Facade::SendNotification(NotificationConstant::MATCH_ARENACHALLENGE);
}

void ArenaProxy::OnFightTime(const msg::S2CChallengeTime& fight) {
  constexpr int kLeadIn = 8;
  // The timer runs 8 seconds longer than the time sent: 120 becomes 128.
  leftTime = fight.time + kLeadIn;
  GameCDMgr::getInstance().startCDTimer(GameCDMgr::ArenaLeftTime, static_cast<float>(leftTime));
}

void ArenaProxy::OnSettled(const msg::S2CChallengeBalance& result) {
  // Only the first award is shown, and an empty list counts as 0.
  const int award = result.awardMsg.empty() ? 0 : static_cast<int>(result.awardMsg.front().count);
  leftTime = 0;
  Facade::SendNotification(NotificationConstant::SHOW_ARENA_END,
                           New<IdNumberVo3>(result.isWin ? 1 : 0, result.score, award));
}

void ArenaProxy::OnRanking(const msg::S2CChallengeRank& ranking) {
  FindMediator<ArenaRankMediator>()->refreshRankScrollRect(ranking);
}

void ArenaProxy::OnVipSwitched(const msg::S2CChallengeVIPOpen& vip) {
  record.vipOpen = vip.vipOpen;
  Facade::SendNotification(NotificationConstant::UPDATE_ARENA_VIP_ONOFF, vip.vipOpen == 1);
}

}  // namespace G
