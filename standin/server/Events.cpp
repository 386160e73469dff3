/*
 * Fills the client's event panels when a veteran enters, and answers three questions about them
 * later. SendAll sends the families of events, then those of a new server, then the operators'
 * own, then three single messages. Within a family one message is filled with the data of all its
 * kinds and sent once for each id. Nothing is stored: contents are fixed in the code, apart from
 * times taken from the clock and a few values from the role or the question.
 */
#include "net/messages/Events.h"

#include "features/events/ExcitingActivityProxy.h"
#include "features/events/MergeServerProxy.h"
#include "features/events/RotateActivityProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/People.h"

// The operators' timed events.

namespace {

using engine::New;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using namespace msg;

constexpr int kDay = 86'400;  // seconds for which every event still runs
// Typed constants, because the type of a value decides how it is written: these as Varints, a
// count as 16 bits.
constexpr Varint kZero{0}, kFirst{1};
constexpr std::int16_t kOne = 1;  // a count

// Reckoned anew at each call, so an event sent later also ends later.
int EndSecond() { return NowInSeconds() + kDay; }

// With something for each kind of exciting activity: the client reads what its kind has.
S2CActivityOpen ExcitingActivity() {
  constexpr const char *kJade = "100003|50", *kGoods = "101001|5,101003|2", *kRare = "102003|3,101002|4,105634|2";
  // The id is left open here; SendEventFamilies sets it before each sending.
  S2CActivityOpen open{.startTime = Now(), .endTime = "2024-5-19"};
  open.activityCumulativeRechargeMsg = New<ActivityCumulativeRechargeMsg>(600, "1");
  open.activityCumulativeRechargeBaseMsg = {{1, 100, kJade}, {2, 500, kGoods}, {3, 1000, kRare}, {4, 3000, kRare}};
  open.activityCumulativeCostMsg = New<ActivityCumulativeCostMsg>(900, "");
  open.activityCumulativeCostBaseMsg = {{1, 200, kJade}, {2, 800, kGoods}, {3, 2000, kRare}};
  // The first numbers, 1 to 3, pair these with the rows of the next line, so both lists have to
  // grow together.
  open.activityThemeGiftMsg = {{1, 0}, {2, 0}, {3, 0}};
  open.activityThemeGiftBaseMsg = {{1, 1, 120, kRare}, {2, 2, 0, kGoods}, {3, 3, 3002, kRare}};
  open.activityServerRechargeMsg = New<ActivityServerRechargeMsg>(2, 80, "", std::vector<TargetMsgs>{{3, {{60, 2}}}});
  open.ActivityServerRechargeBaseMsg = {{1, 2, 60, 0, "", kJade},        {2, 2, 300, 0, "", kGoods},
                                        {3, 3, 60, 3, "box_1", kGoods},  {4, 3, 60, 5, "box_2", kRare},
                                        {5, 3, 300, 3, "box_2", kGoods}, {6, 3, 300, 5, "box_3", kRare}};
  // One empty gift fills all three places.
  const auto none = New<ActivitySelectGiftSingleMsg>();
  open.activitySelectGiftMsg = New<ActivitySelectGiftMsg>(none, none, none);
  for (int pack = 1; pack <= 3; ++pack) {
    open.activitySelectGiftBaseMsg.push_back({pack, 3000 + pack, 2, kGoods, kRare, kGoods, kRare});
  }
  open.activitySpecialTimeMsg = New<ActivitySpecialTimeMsg>(std::vector<ActivitySpecialTimeSingleMsg>{{1, 1}, {2, 0}});
  open.activitySpecialTimeBaseMsg = {{1, "12|13|14", kJade}, {2, "19|20|21", kGoods}};
  // Has to exist before the loop, which writes through it.
  open.activitySevenLoginMsg = New<ActivitySevenLoginMsg>();
  for (int day = 1; day <= 7; ++day) {
    // Day 1 gets 2, day 2 gets 1 and the rest 0, so that all three values occur within the week.
    open.activitySevenLoginMsg->activitySevenLoginDayMsg.push_back({day, std::max(3 - day, 0)});
    open.activitySevenLoginBaseMsg.push_back({day, day == 7 ? kRare : kGoods});
  }
  // The 5 in the last list is the first stage of the loop below.
  open.activityWabaoMsg = New<ActivityWabaoMsg>(kDay, 6, std::vector<ActivityWabaoRewardStateMsg>{{5, 0}});
  for (int place = 1; const auto* found : {"101001|5", "101003|2", "102003|3", "101002|4", "105634|2", "103001|1",
                                           "100003|50", "102001|9", "101007|1"}) {
    // The first five places also carry a stage, at 5, 10, 15, 20 and 25. Places 6 to 9 have an
    // empty reward and 0 instead.
    const bool stage = place <= 5;
    open.activityWabaoBaseMsg.push_back({place, found, 1, 0, stage ? kGoods : "", stage ? 5 * place : 0});
    ++place;
  }
  open.activityCostLeagueMsg = {{1, 5200, 300, false}, {2, 5200, 300, false}, {3, 5200, 300, false}};
  open.activityCostLeagueBaseMsg = {{1, 5000, 200, kJade}, {2, 20000, 500, kGoods}, {3, 80000, 1000, kRare}};
  return open;
}

// Each kind has a tab in its family's panel.
void SendEventFamilies(Session& session) {
  // Milliseconds here, unlike EndSecond. A day makes 86,400,000, which still fits an int. Both
  // times are read once, so the merged and the rotating events share them.
  const std::int64_t start = Now(), end = start + kDay * 1000;
  auto exciting = ExcitingActivity();
  // Counts through the ids from 1 up to CostLeague, which is included. A kind numbered after it
  // would not be sent until this bound is moved.
  for (exciting.id = 1; exciting.id <= static_cast<int>(G::ExcitingActivityType::CostLeague); ++exciting.id) {
    session.Answer(exciting);
  }
  S2CHefuActivityOpen merged{.startTime = start, .endTime = end};
  merged.hefuPowerRankMsg =
      New<HefuPowerRankMsg>(std::vector<HefuPowerMsg>{{11, 5000, 0}, {12, 5000, 0}, {13, 5000, 0}},
                            std::vector<HefuBuyMsg>{{21, 0}, {22, 1}}, 8);
  merged.hefuActiveTaskMsg = {{1, 101, 30, 0}, {2, 102, 30, 0},  {3, 103, 30, 0}, {4, 104, 30, 0}, {5, 105, 30, 0},
                              {11, 111, 1, 0}, {12, 112, 12, 0}, {21, 121, 0, 0}, {22, 122, 0, 0}};
  merged.hefuPowerUpMsg = {{1, 201, 0, 0}, {2, 202, 500, 0}, {3, 203, 700, 0}};
  // The same with the merged family: the data stays, the id changes, and Investment is the last.
  for (merged.id = 1; merged.id <= static_cast<int>(G::MergeServerActivityType::Investment); ++merged.id) {
    session.Answer(merged);
  }
  // Today's payment has a message of its own in the fourth field. The races leave that one empty
  // and fill the fifth, which repeats the kind.
  session.Answer(S2CRotateActivityOpen{G::RotateKind::TodayPay, start, end, New<RotateTodayPayMsg>()});
  // Relies on the kinds from Gem to Mount being numbered without a gap.
  for (int kind = G::RotateKind::Gem; kind <= G::RotateKind::Mount; ++kind) {
    session.Answer(S2CRotateActivityOpen{kind, start, end, {}, New<RotatePowerRankMsg>(RotatePowerRankMsg{kind})});
  }
}

void SendNewServerEvents(Session& session) {
  // Row and kind are alike up to 5 and then part: row 12 has kind 9. Rows 6 to 11 aren't sent.
  constexpr std::pair<int, int> kRowsAndKinds[] = {{1, 1},   {2, 2},   {3, 3},   {4, 4},   {5, 5},   {12, 9},  {13, 10},
                                                   {14, 7},  {15, 12}, {16, 16}, {17, 14}, {18, 15}, {19, 17}, {20, 18},
                                                   {21, 19}, {22, 20}, {23, 21}, {24, 22}, {25, 23}, {26, 24}};
  std::vector<G::ByteArray> events;
  for (const auto& [row, kind] : kRowsAndKinds) {
    // The client reads the fields in just this order, so the four zeros and four empty texts have
    // to be written even though they say nothing.
    events.push_back(
        Bytes(Varint{row}, Varint{kind}, kZero, Varint{EndSecond()}, std::vector(4, kZero), "", "", "", ""));
  }
  // The count goes ahead of the entries, so that the reader knows how many follow.
  session.Answer(ProtocolOut::CMD_OPERATING_ACTIVITY_INFO, static_cast<std::int16_t>(events.size()), events);
}

void SendOperatorsEvent(Session& session) {
  const auto gear = Bytes(kFirst, "60", kFirst, kFirst, "101001|1", "累计充值60玉璧");
  const auto times = Bytes(kZero, Varint{EndSecond()}, Varint{EndSecond()});
  // Each kOne is the count of what comes after it: one event, and at its end one gear. Another
  // gear needs a higher count as well.
  session.Answer(ProtocolOut::CMD_DYNOPERATING_ACTIVITY_LIST, kOne, kFirst, times,
                 "累计充值|已充值：|活动期间充值越多，奖励越丰厚", "", kOne, gear);
}

void SendAll(Session& session, Role& role) {
  // Roles that aren't veterans get none of these messages on entry.
  if (!role.veteran) return;
  SendEventFamilies(session);
  SendNewServerEvents(session);
  SendOperatorsEvent(session);
  session.Answer(S2CCarnivalMsg{.endTime = kDay, .carnivalMsg = New<CarnivalMsg>(CarnivalMsg{1})});
  session.Answer(S2CCumulativeCost{.period = 1, .periodAwards = "", .endDay = 7});
  session.Answer(S2CCumulativeRecharge{.period = 1, .periodAwards = "", .endDay = 7});
}

S2CHefuPowerRank MergedRanks(const Role&, const C2SHefuPowerRank&) { return {}; }
S2CRotateTodayPayNowMsg PaidToday(const Role&, const C2SRotateTodayPayNowMsg&) { return {}; }
// Sends the asked kind back with the same figures whichever it is; the clan is the asker's own.
S2CRotatePowerRankNowMsg Race(const Role& role, const C2SRotatePowerRankNowMsg& asked) {
  return {asked.type, 4, 2600, New<RotatePowerFirstMsg>("路人甲", role.clan, 9800)};
}

}  // namespace

void ServeEvents(GameServer& server) {
  server.OnRole(MergedRanks);
  server.OnRole(PaidToday);
  server.OnRole(Race);
  server.Hear({ProtocolIn::CMD_OPERATING_ACTIVITY_INFO});
  server.OnEntry(SendAll);
}
