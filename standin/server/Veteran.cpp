/*
 * Fills a role with fixed riches and tells its client a fixed story of progress, offers and
 * events. The order "promote" only changes the Role: it sets the veteran flag, the level, points,
 * items, pets and guild, and sends nothing itself. SendCareer does the telling: it runs a table of
 * senders, each of which answers on the session with made-up numbers. Deadlines are counted from
 * the moment of sending, so they lie ahead at each entry. Apart from the role's id in the titles,
 * the messages don't depend on what the role holds.
 */
#include "standin/server/Veteran.h"

#include <numeric>

#include "features/activities/ActivityId.h"
#include "features/bag/HandbookProxy.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/events/MergeServerProxy.h"
#include "features/events/RotateActivityProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/welfare/SprintProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Appearance.h"
#include "net/messages/Bag.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Events.h"
#include "net/messages/Games.h"
#include "net/messages/Martial.h"
#include "net/messages/Mounts.h"
#include "net/messages/Quests.h"
#include "net/messages/Recharge.h"
#include "net/messages/Role.h"
#include "net/messages/SideDungeons.h"
#include "net/messages/Welfare.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/GameServer.h"
#include "standin/server/Growth.h"
#include "standin/server/Role.h"

namespace {

using engine::New;
using G::ProtocolOut;
using G::Varint;
using namespace msg;

constexpr int kLevel = 80;
// Used both as a span, sent as it is, and as an offset to the present second in EndSecond.
constexpr int kDay = 86'400;  // seconds for which every event still runs
constexpr Varint kZero{0}, kFirst{1};
// Typed as int16 because the type of an argument matters to a packet as much as its value.
constexpr std::int16_t kOne = 1;  // a count

// Now() counts milliseconds, hence the division: 1,700,000,000,000 becomes second 1,700,000,000,
// and the result is 1,700,086,400.
int EndSecond() { return static_cast<int>(Now() / 1000) + kDay; }

// Opens each number between the two ends, whether or not it names a feature. A feature numbered
// outside this range stays closed until an end is moved.
void OpenAll(Session& session) {
  constexpr int kLowest = G::OpenSystemType::OPEN_SYSTEM_DRAGON_TOWER;
  // Both ends belong to the range, hence the one added: from 5 to 9 there are 5 numbers.
  constexpr int kCount = G::OpenSystemType::OPEN_SYSTEM_ROTATE_ACTIVITY_OPEN - kLowest + 1;
  std::vector<int> features(kCount);
  std::iota(features.begin(), features.end(), kLowest);
  session.Answer(S2CLeading{0});  // through with the guide
  // The count goes ahead of the numbers and must equal the size of the list, so both come from
  // kCount.
  session.Answer(ProtocolOut::CMD_OPENEDSYATEM_INFO, kCount, features);
}

// As far as entries and tabs depend on it.
void SendProgress(Session& session) {
  session.Answer(S2CDragonCave{.layer = 6});
  session.Answer(S2CStoneroomList{.stoneroomStatus = {{1}}, .stoneroomMsg = New<StoneroomMsg>(StoneroomMsg{1})});
  session.Answer(S2CStoneroomTaskInfo{.nodeId = 3});
  session.Answer(S2CWaitRedeemList{{{1, 104001, "路人甲"}}});
}

// The last two slots and one meridian are left for the player to fill.
void SendArts(Session& session) {
  // The slots and meridians hold their art through a pointer, while the bag below lists its arts
  // by value. That is why only the former need this helper.
  const auto art = [](std::int64_t id, int book, int study, int stars) {
    return New<MartialSkillMsg>(MartialSkillMsg{id, book, study, stars});
  };
  // The first number is the art's own id, the second its book. Ids 11 to 18 here and 1 to 5 for
  // the arts in use never meet, though a book may repeat: 282001 is in the bag twice and in a
  // meridian once.
  session.Answer(S2CMartialBagFrist{{{11, 281001, 0, 0},
                                     {12, 281002, 0, 0},
                                     {13, 281003, 2, 1},
                                     {14, 281011, 0, 0},
                                     {15, 281101, 3, 2},
                                     {16, 282001, 0, 0},
                                     {17, 282002, 1, 1},
                                     {18, 282001, 4, 2}}});
  session.Answer(S2CMartialPosition{
      {{1, 12, art(1, 281003, 1, 1)}, {2, 10, art(2, 281001, 3, 2)}, {3, 8, art(3, 281002, 2, 1)}, {4, 1}, {5, 1}}});
  session.Answer(
      S2CMeridianInfos{{{1, 1, 2, 0, art(4, 282001, 2, 1)}, {2, 1, 1, 1, art(5, 282002, 1, 1)}, {3, 1, 1, 0}}});
  session.Answer(S2CXiuWeiFrist{.levelId = 2, .nowPoint = 180});
  session.Answer(S2CMartialAchievement{.sumStar = 6, .sumXiuWei = 180});
  session.Answer(S2CAnger{.id = 6});
  // These values have no field names, so their order and types are all that gives them meaning.
  // One left out or given another type shifts those behind it.
  session.Answer(ProtocolOut::CMD_SCHOOL_PRE, kOne, Varint{1101}, Varint{2}, kZero, kZero, Varint{100}, Varint{11},
                 Varint{7}, Varint{8}, std::int16_t{0});
  session.Answer(ProtocolOut::CMD_TRAIN_PRE, Varint{9}, Varint{70}, Varint{4}, Varint{6}, kOne, Varint{1}, Varint{2},
                 std::int16_t{0});
  session.Answer(
      S2CWushuMsgs{{{1, 129014, 1, 2}, {2, 129024, 2, 1}, {3, 129104, 7, 1}, {4, 129013, 0, 1}, {5, 129034, 0, 3}}});
}

// Sends the recruiting messages. It isn't in SendCareer's table, but is called at the end of
// SendMountsAndStones.
void SendRecruiting(Session& session) {
  // Declared as int64 so that they go into the packet as such, unlike the Varints around them.
  constexpr std::int64_t kNever = -1, kRival = 2, kPoints = 90;
  // Turns a list of plain ints into Varints, so that a row of numbers can be written without
  // wrapping each one.
  const auto numbers = [](std::initializer_list<int> values) {
    return std::vector<Varint>(values.begin(), values.end());
  };
  session.Answer(ProtocolOut::CMD_HERO_RECRUIT_INFO, kFirst, kNever, kNever, kZero);
  session.Answer(ProtocolOut::CMD_TAIXUAN_INFO, numbers({1, 2, 50}));
  // EndSecond lies a day ahead, so taking two days off gives yesterday. With the present at second
  // 1,700,000,000 the three moments are 1,699,913,600, 1,700,086,400 and 1,700,172,800: begun a
  // day ago, with a day and two days to go.
  const auto times = numbers({1, EndSecond() - 2 * kDay, EndSecond(), EndSecond() + kDay, 1, 1, 3});
  session.Answer(ProtocolOut::CMD_LIMITRECRUIT_INFO, times, "招募得积分，上榜有奖励。", numbers({10, 1}), kRival,
                 "路人甲", kPoints, std::int64_t{0}, kZero);
}

// Of each kind some are owned, and one can be raised.
void SendHandbooks(Session& session) {
  using Kind = G::HandbookType;
  // Unscoped, so the values go into the message without a cast. Owned follows Raisable and is
  // therefore 2.
  enum : int { Raisable = 1, Owned };
  session.Answer(S2CIllustrationList{{{Kind::POE, 60, 1, {{101, 2, Owned}, {102, 1, Raisable}, {103, 1, Owned}}},
                                      {Kind::RIDE, 20, 0, {{201, 1, Owned}}},
                                      {Kind::CLOTH, 20, 0, {{301, 1, Owned}}},
                                      {Kind::WING, 0, 0, {{501, 0, Raisable}}}}});
}

void SendMountsAndStones(Session& session) {
  // Places from kFirstOfBag on are in the bag; lower ones are slots that hold a stone.
  constexpr int kForGood = 3, kFirstOfBag = 100;
  session.Answer(S2CDressList{.list = {{2011, 0, kForGood, 0, 2}, {301, 0, kForGood, 0, 1}, {401, 0, kForGood, 0, 1}}});
  // Slots 1 to 3 are listed, but the stones below take only 1 and 2, so the third is free to be
  // filled. The other two stones lie in the bag at 100 and 101.
  session.Answer(S2CSoulStoneSlotList{.idx = {1, 2, 3}});
  session.Answer(
      S2CSoulStoneList{.stone = {{1, 151, 1}, {2, 231, 2}, {3, 361, kFirstOfBag}, {4, 131, kFirstOfBag + 1}}});
  SendRecruiting(session);
}

void SendHonours(Session& session) {
  // Packs one title into bytes. The row serves for several of its fields and scales the last: row
  // 2 gives 300. Starting from an int64 keeps that product 64 bits wide.
  const auto title = [&](int row, std::string_view name) {
    return Bytes(Varint{row}, session.role->id, Varint{row}, Varint{row}, kZero, Now(), std::int64_t{0}, name,
                 std::int64_t{150} * row);
  };
  session.Answer(S2CRoleLv2Up{2});
  // The int16 is the number of titles that follow; adding a title means raising it too.
  session.Answer(ProtocolOut::CMD_TITLE_INFO, std::int16_t{2}, title(1, "初入江湖"), title(2, "行侠仗义"));
}

// Two kinds of time are mixed here: where kDay is passed, the client gets a span of 86,400
// seconds, while the retrieval message gets the moment from EndSecond.
void SendOffers(Session& session) {
  constexpr std::uint8_t kOffered = 1;
  const BlackironMsg pass{.period = 1, .blackironRewardMsg = New<BlackironRewardMsg>()};
  // Only day 2, the present day of this target, has tasks listed in sevenDayToDay.
  const SevenDayTarget week{.period = 1,
                            .nowDay = 2,
                            .sevenAwardStatus = {{0}, {1}, {2}, {3}, {4}, {5}},
                            .sevenDayToDay = {{2, {{1, "5591010|0"}, {2, "0"}}}}};
  session.Answer(S2CAwardRetrieveList{{{G::ActivityId::kSectQuests, 1}}});
  // Taken once, so both entries below end at the same second, and widened from EndSecond's int to
  // the int64 that goes into the packet.
  const std::int64_t deadline = EndSecond();
  // The first number counts the entries. Each then takes five values: 1, 2, the deadline, 0, 0 for
  // the first and 2, 4, the deadline, 1, 0 for the second.
  session.Answer(ProtocolOut::CMD_AWARDRETRIEVE_INFO, Varint{2}, Varint{1}, Varint{2}, deadline, kZero, kZero,
                 Varint{2}, Varint{4}, deadline, kFirst, kZero);
  session.Answer(S2CBlackironMsg{.endTime = kDay, .blackironMsg = New<BlackironMsg>(pass)});
  session.Answer(S2CCarnivalMsg{.endTime = kDay, .carnivalMsg = New<CarnivalMsg>(CarnivalMsg{1})});
  session.Answer(S2CClockIn{.day = 3, .everydayClockIn = {{1, 2}, {2, 2}, {3, 2}, {4, 1}}, .period = 1});
  session.Answer(S2CCumulativeCost{.period = 1, .periodAwards = "", .endDay = 7});
  session.Answer(S2CCumulativeRecharge{.period = 1, .periodAwards = "", .endDay = 7});
  session.Answer(S2CEverydayMsg{320, 2, 1, 0, 30, {{11, 1}}});
  session.Answer(S2CEverydayFirstRecharge{New<EverydayFirstRechargeMsg>(8, false),
                                          New<EverydayFirstRechargeMsg>(8, false),
                                          2,
                                          {{1, 6, true}, {2, 8, false}},
                                          1,
                                          {}});
  session.Answer(S2CFindSevenDayTarget{.sevenDayTarget = New<SevenDayTarget>(week)});
  session.Answer(S2CFreeBuyList{{{1, 0, 0, 50}, {2, 0, 0, 30}}});
  session.Answer(S2CLimitGiftList{kDay, {{1, 0}, {2, 1}, {3, 2}}});
  session.Answer(S2CLilianInfo{.experienceId = 2, .questIds = "5560110"});
  session.Answer(S2COpenServerAppraisal{{{1}}, kDay});
  session.Answer(S2CRefreshLuckyChance{.plusTime = kDay, .luckyChanceId = 1});
  session.Answer(S2CSevenDaySignInfo{.isReward = true, .daySign = {{1, 2}, {2, 1}, {3, 3}}});
  session.Answer(S2CTodayPayMsg{.todayPayMsg = New<TodayPayMsg>(1, 120)});
  session.Answer(S2CWuXueCollectFinishTask{{{5583201, {281001, 281002, 281003, 281011}}, {5583202, {282001, 282002}}}});
  session.Answer(S2CWuXueCollectPeriod{.period = 1, .plusTime = kDay});
  session.Answer(S2CZhaocaijinbao{{1}});
  session.Answer(S2CZhaocaijinbaoInfo{.id = 1, .luckId = 1, .endPlusTime = kDay});
  session.Answer(ProtocolOut::CMD_LUCKYWHEEL_INFO, kFirst, kZero, kZero, kZero);
  session.Answer(ProtocolOut::CMD_BOX_INFO_NEW, "1");
  session.Answer(ProtocolOut::CMD_ROLE_LIVENESS, Varint{45}, Varint{45});
  session.Answer(ProtocolOut::CMD_ONLINE_AWARD_INFO, kOffered, std::int64_t{0}, "");
  session.Answer(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, kFirst);
  session.Answer(ProtocolOut::CMD_ACTIVITY_OPEN, Varint{G::ActivityId::kExamination});
}

// A chapter of growth tasks with one to take, and one that is still closed.
void SendGrowthTasks(Session& session) {
  constexpr int kOpen = 1, kUnused = 0, kDone = 1;
  // Gives the fields of a task as plain ints in a fixed order. Task 101 is done and taken, 102 is
  // done but not taken, and 103 is not done.
  const auto task = [](int id, int done, int taken, int count) { return Bytes(id, done, taken, count); };
  // The 3 just before the tasks is their count and has to change with them.
  session.Answer(ProtocolOut::CMD_SUBSTASKS_INFO, 1, kOpen, kUnused, kUnused, 3, task(101, kDone, 1, 1),
                 task(102, kDone, 0, 3), task(103, 0, 0, 1));
  // For the closed chapter the message ends after its state; no count and no tasks follow.
  session.Answer(ProtocolOut::CMD_SUBSTASKS_INFO, 2, 0);
  session.Answer(ProtocolOut::CMD_REWADBOX_INFO, Varint{20}, kFirst, Varint{901}, Varint{kDay});
}

void SendRaces(Session& session) {
  constexpr int kServerRace = 1001;
  session.Answer(S2CSprintServerList{.type = kServerRace});
  session.Answer(S2CGetOneSprintServerType{.type = kServerRace, .endSec = EndSecond()});
  // The two races number their gears apart: 1 to 4 for the level, 11 to 14 for the power.
  for (const int race : {G::SprintProxy::SPRINT_LEVEL_TYPE, G::SprintProxy::SPRINT_POWER_TYPE}) {
    const int first = race == G::SprintProxy::SPRINT_LEVEL_TYPE ? 1 : 11;
    std::vector<KvIntInt> gears;
    // The second number falls from 2 and stops at 0, so the four gears get 2, 1, 0, 0. For the
    // level race that makes {1, 2}, {2, 1}, {3, 0}, {4, 0}.
    for (int gear = 0; gear < 4; ++gear) gears.push_back({first + gear, std::max(2 - gear, 0)});
    session.Answer(S2CGetOneSprintType{.type = race, .endSec = EndSecond(), .info = gears});
  }
}

// With something for each kind of exciting activity: the client reads what its kind has.
S2CActivityOpen ExcitingActivity() {
  // Rewards are written as text: commas divide the pairs, and a bar divides the two numbers of a
  // pair.
  constexpr const char *kJade = "100003|50", *kGoods = "101001|5,101003|2", *kRare = "102003|3,101002|4,105634|2";
  // The id is left unset here; SendEventFamilies sets it before each sending.
  S2CActivityOpen open{.startTime = Now(), .endTime = "2024-5-19"};
  // The 600 lies past the gears at 100 and 500 and short of those at 1000 and 3000, so the panel
  // has both reached and unreached gears. The 900 of the cost below does the same between 800 and
  // 2000.
  open.activityCumulativeRechargeMsg = New<ActivityCumulativeRechargeMsg>(600, "1");
  open.activityCumulativeRechargeBaseMsg = {{1, 100, kJade}, {2, 500, kGoods}, {3, 1000, kRare}, {4, 3000, kRare}};
  open.activityCumulativeCostMsg = New<ActivityCumulativeCostMsg>(900, "");
  open.activityCumulativeCostBaseMsg = {{1, 200, kJade}, {2, 800, kGoods}, {3, 2000, kRare}};
  open.activityThemeGiftMsg = {{1, 0}, {2, 0}, {3, 0}};
  open.activityThemeGiftBaseMsg = {{1, 1, 120, kRare}, {2, 2, 0, kGoods}, {3, 3, 3002, kRare}};
  open.activityServerRechargeMsg = New<ActivityServerRechargeMsg>(2, 80, "", std::vector<TargetMsgs>{{3, {{60, 2}}}});
  open.ActivityServerRechargeBaseMsg = {{1, 2, 60, 0, "", kJade},        {2, 2, 300, 0, "", kGoods},
                                        {3, 3, 60, 3, "box_1", kGoods},  {4, 3, 60, 5, "box_2", kRare},
                                        {5, 3, 300, 3, "box_2", kGoods}, {6, 3, 300, 5, "box_3", kRare}};
  const auto none = New<ActivitySelectGiftSingleMsg>();
  // One empty selection serves for all three packs, as nothing has been chosen in any of them.
  open.activitySelectGiftMsg = New<ActivitySelectGiftMsg>(none, none, none);
  for (int pack = 1; pack <= 3; ++pack) {
    open.activitySelectGiftBaseMsg.push_back({pack, 3000 + pack, 2, kGoods, kRare, kGoods, kRare});
  }
  open.activitySpecialTimeMsg = New<ActivitySpecialTimeMsg>(std::vector<ActivitySpecialTimeSingleMsg>{{1, 1}, {2, 0}});
  open.activitySpecialTimeBaseMsg = {{1, "12|13|14", kJade}, {2, "19|20|21", kGoods}};
  open.activitySevenLoginMsg = New<ActivitySevenLoginMsg>();
  for (int day = 1; day <= 7; ++day) {
    // Days 1 and 2 get 2 and 1, and every later day 0, since the difference is cut off at zero.
    open.activitySevenLoginMsg->activitySevenLoginDayMsg.push_back({day, std::max(3 - day, 0)});
    open.activitySevenLoginBaseMsg.push_back({day, day == 7 ? kRare : kGoods});
  }
  open.activityWabaoMsg = New<ActivityWabaoMsg>(kDay, 6, std::vector<ActivityWabaoRewardStateMsg>{{5, 0}});
  // The loop runs over the finds, so the place is counted by hand at the end of the body. The nine
  // finds take places 1 to 9.
  for (int place = 1; const auto* found : {"101001|5", "101003|2", "102003|3", "101002|4", "105634|2", "103001|1",
                                           "100003|50", "102001|9", "101007|1"}) {
    const bool stage = place <= 5;
    // Places 1 to 5 also carry a stage, at 5, 10, 15, 20 and 25. Places 6 to 9 pass an empty
    // reward and 0 instead.
    open.activityWabaoBaseMsg.push_back({place, found, 1, 0, stage ? kGoods : "", stage ? 5 * place : 0});
    ++place;
  }
  // The same 5200 and 300 stand in each row: above the 5000 and 200 of the first base row, below
  // the 20000 and 500 of the second.
  open.activityCostLeagueMsg = {{1, 5200, 300, false}, {2, 5200, 300, false}, {3, 5200, 300, false}};
  open.activityCostLeagueBaseMsg = {{1, 5000, 200, kJade}, {2, 20000, 500, kGoods}, {3, 80000, 1000, kRare}};
  return open;
}

// Each kind has a tab in its family's panel.
void SendEventFamilies(Session& session) {
  constexpr int kFirstRotation = 8;  // the server's day
  session.Answer(S2COpenDay{kFirstRotation, kFirstRotation});
  // These events count in milliseconds, unlike EndSecond. The product is worked out as an int:
  // 86,400,000 fits, but a kDay of 25 days or more would overflow before it is added to the start.
  const std::int64_t start = Now(), end = start + kDay * 1000;
  auto exciting = ExcitingActivity();
  // The same content goes out under each id and only the id changes. CostLeague is the upper
  // bound, so a kind numbered after it needs the bound moved.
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
  // Works like the loop above: one filled message, sent once for each id from 1 to Investment.
  for (merged.id = 1; merged.id <= static_cast<int>(G::MergeServerActivityType::Investment); ++merged.id) {
    session.Answer(merged);
  }
  // Sent apart from the loop below because this kind carries a message of its own. The others
  // leave that place empty and carry a power ranking instead, which repeats their kind.
  session.Answer(S2CRotateActivityOpen{G::RotateKind::TodayPay, start, end, New<RotateTodayPayMsg>()});
  for (int kind = G::RotateKind::Gem; kind <= G::RotateKind::Mount; ++kind) {
    session.Answer(S2CRotateActivityOpen{kind, start, end, {}, New<RotatePowerRankMsg>(RotatePowerRankMsg{kind})});
  }
}

void SendNewServerEvents(Session& session) {
  // Row and kind are different numbers: they agree for 1 to 5 and for 16 only, while row 12 is
  // kind 9. Both go into the packet, so neither can be worked out from the other.
  constexpr std::pair<int, int> kRowsAndKinds[] = {{1, 1},   {2, 2},   {3, 3},   {4, 4},   {5, 5},   {12, 9},  {13, 10},
                                                   {14, 7},  {15, 12}, {16, 16}, {17, 14}, {18, 15}, {19, 17}, {20, 18},
                                                   {21, 19}, {22, 20}, {23, 21}, {24, 22}, {25, 23}, {26, 24}};
  std::vector<G::ByteArray> events;
  for (const auto& [row, kind] : kRowsAndKinds) {
    // Each event is packed on its own: row, kind, a zero, its end, four more zeros and four empty
    // texts. Events without these trailing fields would put the next one out of step.
    events.push_back(
        Bytes(Varint{row}, Varint{kind}, kZero, Varint{EndSecond()}, std::vector(4, kZero), "", "", "", ""));
  }
  // The count is taken from the list itself, so a row added to the table needs no other change.
  session.Answer(ProtocolOut::CMD_OPERATING_ACTIVITY_INFO, static_cast<std::int16_t>(events.size()), events);
}

void SendOperatorsEvent(Session& session) {
  // Packed beforehand, because the list below takes the gear and the times as ready parts in the
  // midst of its own fields.
  const auto gear = Bytes(kFirst, "60", kFirst, kFirst, "101001|1", "累计充值60玉璧");
  const auto times = Bytes(kZero, Varint{EndSecond()}, Varint{EndSecond()});
  // The first kOne counts the events and the second, after the two texts, the gears. The first
  // text holds three parts divided by bars.
  session.Answer(ProtocolOut::CMD_DYNOPERATING_ACTIVITY_LIST, kOne, kFirst, times,
                 "累计充值|已充值：|活动期间充值越多，奖励越丰厚", "", kOne, gear);
}

}  // namespace

// Doesn't look at the veteran flag, so the caller has to decide who gets this.
void SendCareer(Session& session) {
  // The order here is the order of the messages, so the features are opened before anything that
  // belongs to them is told. Each entry must have the same signature, or the list has no common
  // type.
  for (const auto send : {OpenAll, SendProgress, SendArts, SendHonours, SendHandbooks, SendMountsAndStones, SendOffers,
                          SendGrowthTasks, SendRaces, SendEventFamilies, SendNewServerEvents, SendOperatorsEvent}) {
    send(session);
  }
}

void ServeVeterans(GameServer& server) {
  // Items, pets, crafts and guild are assigned whole, so what the role had of them is lost, and
  // giving the order again restores this same state.
  server.OnOrder("promote", [](Session& session) {
    using Points = G::ResourcePointType;
    constexpr int kWealth = 100'000, kFirstOverflowSlot = 1001, kFirstWornSlot = 3001, kFirstWornStone = 5001;
    Role& role = *session.role;
    role.veteran = true;
    role.level = kLevel;
    // Covers each point type from COPPER to SEAL, both included. The special amounts are set after
    // the loop so that it can't put kWealth over them.
    for (int point = Points::COPPER; point <= Points::SEAL; ++point) {
      role.points[point] = kWealth;
    }
    role.points[Points::EXPERIENCE] = 256'000;
    role.points[Points::STATE_EXP] = 130;
    role.points[Points::ENERGY] = role.points[Points::NEILI] = 1200;
    // Replaces the entire map, so the single slots below have to be filled after it. Number 13 is
    // skipped here and follows with the stones.
    role.items = {{1, {101001, 20}}, {2, {101003, 5}},  {3, {102001, 99}},  {4, {102002, 40}}, {5, {102003, 12}},
                  {6, {103001, 8}},  {7, {104004, 1}},  {8, {104009, 1}},   {9, {105634, 30}}, {10, {105635, 9}},
                  {11, {105636, 6}}, {12, {106131, 3}}, {14, {165012, 30}}, {15, {165013, 8}}, {16, {120005, 12}},
                  {17, {120001, 9}}, {18, {109007, 5}}, {19, {106122, 1}}};
    // Puts the same item both into the bag and among the worn stones, as two separate entries.
    role.items[13] = role.items[kFirstWornStone] = {104101, 1};
    role.items[kFirstOverflowSlot] = {101001, 1};
    // Worn slots are offsets from 3001: this fills 3001, 3002, 3004 and 3006 and leaves 3003 and
    // 3005 empty.
    role.items[kFirstWornSlot] = {104001, 1};
    role.items[kFirstWornSlot + 1] = {104002, 1};
    role.items[kFirstWornSlot + 3] = {104015, 1};
    role.items[kFirstWornSlot + 5] = {104006, 1};
    // The third pet keeps its default values, so only the first two are given a position.
    role.pets = {{1, {.level = 12, .grade = 2, .star = 2, .position = 1}}, {2, {.level = 5, .position = 2}}, {3, {}}};
    role.leader = 1;
    role.crafts = {51};
    role.petPlaces = 3;
    role.guild = {errand::kGuild, errand::kGuildName, "招人", "今晚集合"};
    // Worked out from the role, so it comes last, when level, gear and pets are in place.
    role.health = Strength(role, kLife);
  });
}
