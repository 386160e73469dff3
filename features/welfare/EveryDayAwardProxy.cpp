/*
 * Keeps the clock-in calendar: for each period the rewards by day, the state of each day's sign
 * and the cumulative awards. Calendar() builds all periods from the table on first use, and the
 * server's messages then lay their claim states over it. Each handler sets `period` before it
 * calls Calendar(), because that picks the entry by the current period. Changes that are applied
 * end in a notification and in ReportRedPoint, which works out the red point anew.
 */
#include "features/welfare/EveryDayAwardProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/ClockInPo.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "net/messages/Welfare.h"
#include "util/ChineseCalendar.h"
#include "util/Lists.h"

namespace G {

Reward EveryDayAwardProxy::CumulativeAwardItem::RewardOfRole() const {
  // The entry of the role's clan replaces the plain reward, and the last one wins if several name
  // it. With "2|500|1,3|501|1" a role of clan 3 gets one of item 501. Awards by clan are created
  // with an empty plain reward, so a clan without an entry gets no item.
  Reward given = reward;
  for (const auto& [clan, itemId, count] : Entries(careerCondition, 3)) {
    if (clan == MyRole().clan) given = {itemId, count};
  }
  return given;
}

void EveryDayAwardProxy::Init() {
  On(&EveryDayAwardProxy::ResponseS2CClockIn);
  On(&EveryDayAwardProxy::ResponseS2CSignClockIn);
  On(&EveryDayAwardProxy::ResponseS2CGetClockIn);
  DataModelManager::RegisterDataModel(this);
}

void EveryDayAwardProxy::Reset() {
  day = period = 0;
  // Drops the claim states along with the rows; the next Calendar() builds them again with nothing
  // claimed.
  periods_.clear();
}

void EveryDayAwardProxy::PromoteReached() {
  CumulativeAwardItem* reached = Calendar().cumulativeAwardItemDic.Find(day);
  // Only NotYet is lifted, so an award that was already taken does not become claimable again.
  if (reached && reached->status == Claim::NotYet) reached->status = Claim::Ready;
}

EveryDayAwardProxy::DateCard EveryDayAwardProxy::GetNongLiTime() {
  const DateTime now = GameApp::getDateTime();
  ChineseCalendar date(now);
  // The season comes from whole-number division of the lunar month: months 1 to 3 give 1, 4 to 6
  // give 2, and 10 to 12 give 4.
  DateCard card{.solarDate = now,
                .yi = date.GetHolidayStr(),
                .lunarDateStr = date.ChineseMonthString() + date.ChineseDayString(),
                .weekStr = date.WeekDayStr(),
                .season = (date.ChineseMonth() + 2) / 3};
  // The date moves on before it is asked, so the search starts with tomorrow and today's festival
  // stays in `yi` alone. A festival three days ahead ends the loop with nextHolidayDay at 3.
  while (card.nextHolidayStr.empty()) {
    date = date.NextDay();
    ++card.nextHolidayDay;
    card.nextHolidayStr = date.GetHolidayStr();
  }
  return card;
}

void EveryDayAwardProxy::SendC2SSignClcokIn(int day) { Send(msg::C2SSignClockIn{.day = day}); }

void EveryDayAwardProxy::SendC2SGetClockIn(int day) { Send(msg::C2SGetClockIn{.day = day}); }

EveryDayAwardProxy::EveryDayAwardItem EveryDayAwardProxy::DayOf(const ClockInPo& row) {
  constexpr float kScaleUnit = 10000;
  std::vector<float> size;
  text::EachPiece(row.size.Text(), ',', [&](std::string_view piece) { size.push_back(text::Float(piece, 0)); });
  // Missing pieces become 0 and surplus ones are dropped, so the three at() calls below stay in
  // range. A positive third piece is in ten-thousandths: 8000 gives a scale of 0.8.
  size.resize(3);
  return {.day = row.day,
          .reward = ReadEntry<Reward>(row.condition),
          .vipLv = row.vip,
          .vipBonus = row.vipCondition,
          .monthCondition = row.monthCondition,
          .offectX = size.at(0),
          .offectY = size.at(1),
          .scale = size.at(2) > 0 ? size.at(2) / kScaleUnit : size.at(2),
          .image = row.image};
}

// Empty for a period that the table lacks.
EveryDayAwardProxy::Period& EveryDayAwardProxy::Calendar() {
  if (periods_.empty()) createAwardDic();
  return periods_[period];
}

void EveryDayAwardProxy::createAwardDic() {
  for (const auto row : All<ClockInPo>()) {
    auto& [days, signs, cumulative] = periods_[row->period];
    // Several rows may share a day: the first fills its reward, and the first that has a condition
    // fills its cumulative award. Within a row, dayCondition goes before careerCondition.
    if (!days.Find(row->day)) days.Add(row->day, DayOf(*row));
    signs.Set(row->day, Claim::NotYet);
    if (cumulative.Find(row->day)) continue;
    if (!row->dayCondition.Empty()) {
      cumulative.Add(row->day, {.day = row->day, .reward = ReadEntry<Reward>(row->dayCondition)});
    } else if (!row->careerCondition.Empty()) {
      cumulative.Add(row->day, {.day = row->day, .careerCondition = row->careerCondition});
    }
  }
}

void EveryDayAwardProxy::ResponseS2CClockIn(const msg::S2CClockIn& state) {
  day = state.day;
  period = state.period;
  Period& current = Calendar();
  for (const auto& sign : state.everydayClockIn) current.everyDaySignDic.Set(sign.day, Claim{sign.status});
  for (const auto& special : state.clockInSpecial) {
    // Cumulative awards come from the table alone, so a day that has none there is skipped,
    // whereas a sign is stored for whatever day the server names.
    if (auto* award = current.cumulativeAwardItemDic.Find(special.day)) award->status = Claim{special.status};
  }
  SendNotification(NotificationConstant::UPDATE_EVERY_DAY_AWARD);
  ReportRedPoint();
}

void EveryDayAwardProxy::ResponseS2CSignClockIn(const msg::S2CSignClockIn& signedDay) {
  period = signedDay.period;
  Calendar().everyDaySignDic.Set(signedDay.day, Claim::Taken);
  SendNotification(NotificationConstant::UPDATE_EVERY_DAY_AWARD);
  ReportRedPoint();
}

void EveryDayAwardProxy::ResponseS2CGetClockIn(const msg::S2CGetClockIn& claimed) {
  period = claimed.period;
  auto* award = Calendar().cumulativeAwardItemDic.Find(claimed.day);
  if (!award) return;
  award->status = Claim::Taken;
  SendNotification(NotificationConstant::UPDATE_EVERY_DAY_CUMULATIVE_AWARD, claimed.day);
  ReportRedPoint();
}

void EveryDayAwardProxy::ReportRedPoint() {
  const auto& [days, signs, cumulative] = Calendar();
  // One ready item of either kind is enough. The result is kept for IsRedPoint() and also passed
  // to WelfareProxy.
  isRedPoint = std::ranges::any_of(cumulative, [](const auto& award) { return award.second.status == Claim::Ready; }) ||
               std::ranges::any_of(signs, [](const auto& sign) { return sign.second == Claim::Ready; });
  WelfareProxy::Instance()->SetRedPoint(WelfareType::EveryDayAward, isRedPoint);
}

}  // namespace G
