
/*
 * Nine kinds of offers that run while the events last, from payment and spending steps to gifts,
 * login days, hours and a treasure hunt. A request finds its row in a table here, works out
 * whether it is earned and leaves the giving or refusing to Award; the answer is then built from
 * the new state. What a role has taken stands in sets found by name, so a handler, the description
 * for the client and the collecting at the end must use the same name and the same ids. OpenAll
 * and TellNews send the tables together with the role's state. CollectAll asks the handlers'
 * conditions once more for what was earned and not fetched, and CollectPaidDay does so for the
 * tiers of a single day.
 */
#include "config/Entries.h"
#include "config/helpers/StringUtil.h"
#include "config/records/RechargePo.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/messages/Events.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Listed.h"
#include "standin/server/events/Events.h"
#include "util/Lists.h"
#include "util/Text.h"

// The exciting activities. No table knows of them: what they ask and give stands here.

namespace {

using engine::New;
using Kind = G::ExcitingActivityType;
using Gift = G::ExcitingThemeGiftBaseVo;
using Points = G::ResourcePointType;
using namespace msg;

// A prize is written as item and count, with commas between several: kGoods is five of 101001 and
// two of 101003. In the packs the same commas part the choices, of which the role gets one.
constexpr char kJadePrize[] = "100003|50", kDrugs[] = "101001|5", kIron[] = "102003|3", kGoods[] = "101001|5,101003|2",
               kRare[] = "102003|3,101002|4,105634|2";

// Steps by total, not by payment: whoever has paid 600 has earned steps 1 and 2 and fetches each
// by itself. The ids are what the taken set remembers, so renumbering them while the events run
// would mix up who has had what.
const std::vector<ActivityCumulativeRechargeBaseMsg> kRecharge{
    {1, 100, kJadePrize}, {2, 500, kGoods}, {3, 1000, kRare}, {4, 3000, kRare}};
const std::vector<ActivityCumulativeCostBaseMsg> kCost{{1, 200, kJadePrize}, {2, 800, kGoods}, {3, 2000, kRare}};
// Of each type the first that wasn't bought is on offer.
const std::vector<ActivityThemeGiftBaseMsg> kGifts{
    {1, Gift::kForGold, 120, kRare}, {2, Gift::kForSilver, 0, kGoods}, {4, Gift::kForMoney, 6002, kRare}};
// The two types of rows in kServer. A tier asks for an amount paid today, a box for a number of
// days on which its amount was reached. The tiers must stand before the boxes, because TakeTier
// searches by amount alone and takes the first row: 60 has to find row 1 and not box 3.
constexpr int kTier = 2, kBox = 3;
const std::vector<ActivityServerRechargeBaseMsg> kServer{
    {1, kTier, 60, 0, "", kJadePrize}, {2, kTier, 300, 0, "", kGoods},     {3, kBox, 60, 3, "box_1", kGoods},
    {4, kBox, 60, 5, "box_2", kRare},  {5, kBox, 300, 3, "box_2", kGoods}, {6, kBox, 300, 5, "box_3", kRare}};
// Each pack names the product that pays for it, how often it may be bought, and four lists of
// choices. Choose picks one entry from a list, and DeliverPaid hands out the four picks.
const std::vector<ActivitySelectGiftBaseMsg> kPacks{{1, 6003, 5, kGoods, kRare, kGoods, kRare},
                                                    {2, 6004, 5, kGoods, kRare, kGoods, kRare},
                                                    {3, 6005, 5, kGoods, kRare, kGoods, kRare}};
// IsTimeFor reads the first hour as the start and the last as the end, which no longer counts. A
// slot can't run past midnight, as its hours are compared as plain numbers.
const std::vector<ActivitySpecialTimeBaseMsg> kHours{{1, "12|13|14", kJadePrize}, {2, "19|20|21", kDrugs}};
// Two tables in one. Every row is a possible find, and the weights add up to 100, so a weight of
// 20 is one find in five. The first five rows also carry a prize for a number of hunts, 5 to 25; a
// need of 0 marks a row without one.
const std::vector<ActivityWabaoBaseMsg> kTreasures{
    {1, "101001|5", 20, 0, kGoods, 5}, {2, "101003|2", 20, 0, kGoods, 10}, {3, "102003|3", 5, 0, kGoods, 15},
    {4, "101002|4", 15, 0, kRare, 20}, {5, "105634|2", 10, 0, kRare, 25},  {6, "103001|1", 10, 0, "", 0},
    {7, "100003|50", 5, 0, "", 0},     {8, "102001|9", 14, 0, "", 0},      {9, "101007|1", 1, 0, "", 0}};
const std::vector<ActivityCostLeagueBaseMsg> kLeague{
    {1, 5000, 200, kJadePrize}, {2, 20000, 500, kGoods}, {3, 80000, 1000, kRare}};
// The last day has a prize of its own. LoginPrize answers for whatever day it is given, so the
// range has to be checked by whoever asks, as TakeLoginDay does.
constexpr int kLoginDays = 7;
G::Cell LoginPrize(int day) { return day == kLoginDays ? kIron : kDrugs; }

// These go to the client as the numbers 0, 1 and 2, so their order is part of the messages.
enum State { kNotYet, kReady, kTaken };
// Taken comes first: a prize that was fetched stays so even when its condition no longer holds, as
// with an hour that has passed.
State StateOf(bool earned, bool taken) { return taken ? kTaken : earned ? kReady : kNotYet; }

// By pack id, the four rewards chosen and how often the pack was bought. Both are bound to the
// number of the events, so choices and purchases don't carry over to the next ones.
struct Choices {
  ThisTime<std::map<int, ActivitySelectGiftSingleMsg>> packs;

  void Fields(auto& f) { f("packs", packs); }
};
// The count belongs to the present events, but nextFree is a plain time: the wait for a free hunt
// goes on even if the events begin anew meanwhile.
struct Hunts {
  ThisTime<int> count;
  std::int64_t nextFree = 0;

  void Fields(auto& f) { f("count", count, "nextFree", nextFree); }
};

// The record of a table here that has this value.
const auto* Find(const auto& table, auto column, int value) {
  // The column is a pointer to a member, by which the rows are compared. The first match wins,
  // which matters where values repeat, as the amounts in kServer do. The pointer leads into a
  // constant table and stays valid; it is null for a value nobody has, so callers test it before
  // use.
  const auto found = std::ranges::find(table, value, column);
  return found == table.end() ? nullptr : &*found;
}

// The two totals

ActivityCumulativeRechargeMsg Recharged(Role& role) {
  return {SeasonOf(role).paid, Listed(Taken(role, "exciting recharge"), "|")};
}
ActivityCumulativeCostMsg Consumed(Role& role) { return {Spent(role), Listed(Taken(role, "exciting cost"), "|")}; }

// An unknown id gives no step, so nothing is earned and Award refuses; the empty prize merely
// fills the argument. Recharged is called after Award, so that the answer includes what has just
// been taken.
void TakeRecharged(Session& session, Role& role, const C2SActivityCumulativeRechargeAward& asked) {
  const auto* step = Find(kRecharge, &ActivityCumulativeRechargeBaseMsg::id, asked.id);
  const bool earned = step && SeasonOf(role).paid >= step->needScore;
  if (!Award(session, role, Taken(role, "exciting recharge"), asked.id, earned, step ? step->reward : "")) return;
  session.Answer(S2CActivityCumulativeRechargeAward{New<ActivityCumulativeRechargeMsg>(Recharged(role))});
}

void TakeConsumed(Session& session, Role& role, const C2SActivityCumulativeCostAward& asked) {
  const auto* step = Find(kCost, &ActivityCumulativeCostBaseMsg::id, asked.id);
  // Measured by jade spent, where the recharge steps go by what was paid.
  const bool earned = step && Spent(role) >= step->needScore;
  if (!Award(session, role, Taken(role, "exciting cost"), asked.id, earned, step ? step->reward : "")) return;
  session.Answer(S2CActivityCumulativeCostAward{New<ActivityCumulativeCostMsg>(Consumed(role))});
}

// Theme gifts

ActivityThemeGiftMsg OnOffer(Role& role, int type) {
  const auto& bought = Taken(role, "exciting gift");
  ActivityThemeGiftMsg offer;
  for (const auto& gift : kGifts) {
    // Skips gifts of other types, and the rest of the table once an unbought gift was found. While
    // the gifts seen so far are bought, the next one replaces them; if all are, the last stays on
    // show as bought. A type without gifts leaves the id at 0.
    if (gift.type != type || (offer.giftId != 0 && offer.giftState == 0)) continue;
    offer = {gift.id, bought.contains(gift.id)};
  }
  return offer;
}

// Though the bag be full: it is paid for.
void Deliver(Session& session, Role& role, const ActivityThemeGiftBaseMsg& gift) {
  // Marked as bought before OnOffer is asked, so that the answer already shows the next gift of
  // this type, or this one as bought.
  Taken(role, "exciting gift").insert(gift.id);
  Give(session, role, gift.itemId);
  session.Answer(S2CActivityBuyThemeGift{New<ActivityThemeGiftMsg>(OnOffer(role, gift.type))});
}

void BuyGift(Session& session, Role& role, const C2SActivityBuyThemeGift& asked) {
  const auto* gift = Find(kGifts, &ActivityThemeGiftBaseMsg::id, asked.giftId);
  const auto offer = OnOffer(role, gift ? gift->type : 0);
  // Gifts for money are refused here, as they come through DeliverPaid once the payment is made.
  // Comparing with the offer keeps a role from skipping ahead to a later gift of the type, and the
  // state keeps it from buying one twice.
  if (!gift || gift->type == Gift::kForMoney || offer.giftId != gift->id || offer.giftState != 0) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  const int currency = gift->type == Gift::kForGold ? Points::GOLDINGOT : Points::SILVERINGOT;
  // Room is checked before the price is taken, so a full bag costs nothing. Pay stands last
  // because it is the step that changes something.
  if (HasRoom(session, role) && Pay(session, role, currency, gift->price)) Deliver(session, role, *gift);
}

// The day's recharge, and the days on which it was reached

ActivityServerRechargeMsg ServerRecharge(Role& role) {
  // Groups the boxes by the days they need, in rising order: day 3 holds the amounts 60 and 300,
  // and so does day 5.
  std::map<int, TargetMsgs> boxes;
  for (const auto& box : kServer) {
    if (box.type != kBox) continue;
    // Days on which this amount was reached, in any order and with gaps between them. An amount
    // that was never reached counts as 0 days.
    const int days = G::ValueOr(SeasonOf(role).paidDays, box.needTarget);
    boxes[box.needDay].day = box.needDay;
    boxes[box.needDay].targetMsg.push_back(
        {box.needTarget, days, StateOf(days >= box.needDay, Taken(role, "exciting box").contains(box.id))});
  }
  const auto tiers = Listed(TakenToday(role, "exciting tier"));
  return {SeasonOf(role).logins, *role.Of<Payments>().today, tiers, G::ValuesOf(boxes)};
}

// Both the payments and the taken set are those of today, so a tier can be earned again tomorrow.
// The set holds the amount and not the row's id; CollectPaidDay must do the same.
void TakeTier(Session& session, Role& role, const C2SActivityGetEveryday& asked) {
  const auto* tier = Find(kServer, &ActivityServerRechargeBaseMsg::needTarget, asked.needTarget);
  const bool earned = tier && *role.Of<Payments>().today >= tier->needTarget;
  if (Award(session, role, TakenToday(role, "exciting tier"), asked.needTarget, earned, tier ? tier->itemId : "")) {
    session.Answer(S2CActivityGetEveryday{asked.needTarget});
  }
}

void TakeBox(Session& session, Role& role, const C2SActivityGetTarget& asked) {
  // An amount alone doesn't tell the boxes apart, nor does a day: day 3 with 60 is box 3, day 3
  // with 300 is box 5. Only the two together name one.
  const auto box = std::ranges::find_if(kServer, [&](const auto& one) {
    return one.type == kBox && one.needDay == asked.day && one.needTarget == asked.needTarget;
  });
  const bool known = box != kServer.end();
  // For box 3 the amount 60 must have been reached on at least 3 days. An unknown pair is never
  // earned, and the 0 passed for it below is no box's id.
  const bool earned = known && G::ValueOr(SeasonOf(role).paidDays, asked.needTarget) >= asked.day;
  if (Award(session, role, Taken(role, "exciting box"), known ? box->id : 0, earned, known ? box->itemId : "")) {
    session.Answer(S2CActivityGetTarget{asked.day, asked.needTarget});
  }
}

// Packs of one's own choice

void Choose(Session& session, Role& role, const C2SActivitySelectGift& asked) {
  const auto* pack = Find(kPacks, &ActivitySelectGiftBaseMsg::id, asked.type);
  auto& own = (*role.Of<Choices>().packs)[asked.type];
  // Pointers into the role's own record, so that writing through a slot changes what is kept.
  const std::array slots{&own.reward1, &own.reward2, &own.reward3, &own.reward4};
  // Positions count from 1, hence the minus 1 wherever one is used as an index. For anything out
  // of range the lists below stay empty, and the request is refused with no index used.
  const bool known = pack && asked.rewardPos >= 1 && asked.rewardPos <= std::ssize(slots);
  const auto offered =
      known ? std::array{pack->reward1, pack->reward2, pack->reward3, pack->reward4} : std::array<Str, 4>();
  const auto choices =
      known ? G::StringUtil::Split(offered.at(asked.rewardPos - 1).Text(), ',') : std::vector<std::string>();
  // The wish must match one of the offered entries to the letter: position 2 of pack 1 allows
  // "102003|3", "101002|4" or "105634|2". DeliverPaid later gives this text as it stands, so this
  // is the place where a made-up item or count is kept out.
  if (std::ranges::count(choices, asked.reward.Text()) == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  *slots.at(asked.rewardPos - 1) = asked.reward;
  session.Answer(S2CActivitySelectGift{asked.type, New<ActivitySelectGiftSingleMsg>(own)});
}

void DeliverPaid(Session& session, Role& role, const G::RechargePo& product) {
  // For gifts for money the price is the key of the product to be paid, such as 6002, and not an
  // amount. A product may belong to a gift, to a pack or to neither, so both tables are searched.
  const auto gift = std::ranges::find_if(
      kGifts, [&](const auto& one) { return one.type == Gift::kForMoney && one.price == product.KeyID; });
  if (gift != kGifts.end()) Deliver(session, role, *gift);
  const auto* pack = Find(kPacks, &ActivitySelectGiftBaseMsg::rechargeId, product.KeyID);
  if (!pack) return;
  auto& own = (*role.Of<Choices>().packs)[pack->id];
  const std::array chosen{own.reward1, own.reward2, own.reward3, own.reward4};
  if (own.buyLimitTime >= pack->limitTime || std::ranges::any_of(chosen, &Str::Empty)) return;
  ++own.buyLimitTime;
  for (const auto& reward : chosen) Give(session, role, reward);
  // The same message as after a choice, since it carries the whole record and with it the new
  // number of purchases.
  session.Answer(S2CActivitySelectGift{pack->id, New<ActivitySelectGiftSingleMsg>(own)});
}

// Days and hours

ActivitySevenLoginDayMsg LoginDay(Role& role, int day) {
  // Day 3 opens with the third day of logging in, whichever day that is: a day missed delays the
  // prizes and loses none by itself.
  return {day, StateOf(SeasonOf(role).logins >= day, Taken(role, "exciting login").contains(day))};
}

void TakeLoginDay(Session& session, Role& role, const C2SActivitySevenLoginGet& asked) {
  // The lower bound is needed because any count of logins would satisfy 0 or a negative day. The
  // upper one keeps out days beyond the seventh, for which LoginPrize would still name a prize.
  const bool earned = asked.day >= 1 && asked.day <= std::min(SeasonOf(role).logins, kLoginDays);
  if (!Award(session, role, Taken(role, "exciting login"), asked.day, earned, LoginPrize(asked.day))) return;
  session.Answer(S2CActivitySevenLoginRefresh{New<ActivitySevenLoginDayMsg>(LoginDay(role, asked.day))});
}

// With "12|13|14" it is time from 12:00 until just before 14:00. The hours must not be empty, as
// the first and the last are read unchecked.
bool IsTimeFor(const ActivitySpecialTimeBaseMsg& slot) {
  const auto hours = G::text::Ints(slot.time.Text(), '|');
  const int hour = G::GameApp::convertToDateTime(Now()).Hour();
  return hour >= hours.front() && hour < hours.back();
}

ActivitySpecialTimeSingleMsg Slot(Role& role, const ActivitySpecialTimeBaseMsg& slot) {
  // An hour that passes unused goes back to not yet, and is ready again the next day. CollectAll
  // leaves these prizes out, so they must be fetched in time.
  return {slot.id, StateOf(IsTimeFor(slot), TakenToday(role, "exciting hour").contains(slot.id))};
}

void TakeSlot(Session& session, Role& role, const C2SActivitySpecialTimeGet& asked) {
  const auto* slot = Find(kHours, &ActivitySpecialTimeBaseMsg::id, asked.id);
  const bool earned = slot && IsTimeFor(*slot);
  if (!Award(session, role, TakenToday(role, "exciting hour"), asked.id, earned, slot ? slot->reward : "")) return;
  // The slot can be read here without a test: Award has let it pass, and it is earned only if it
  // was found.
  session.Answer(S2CActivitySpecialTimeRefresh{New<ActivitySpecialTimeSingleMsg>(Slot(role, *slot))});
}

// The treasure hunt

constexpr int kFreeEach = 86'400'000;

ActivityWabaoMsg HuntsOf(Role& role) {
  const Hunts& hunts = role.Of<Hunts>();
  // The wait is sent in whole seconds, so 90,500 milliseconds become 90. A time already past gives
  // 0, which means that a hunt is free.
  ActivityWabaoMsg state{static_cast<int>(std::max<std::int64_t>(hunts.nextFree - Now(), 0) / 1000), *hunts.count};
  for (const auto& stage : kTreasures) {
    if (stage.stageRewardNeed == 0) continue;
    state.activityWabaoRewardStateMsg.push_back(
        {stage.stageRewardNeed, Taken(role, "exciting hunt").contains(stage.stageRewardNeed)});
  }
  return state;
}

ItemRewardMsg FindTreasure() {
  // One set of dice for all roles, kept between calls so that its sequence goes on instead of
  // starting over with each find.
  static Dice dice(7);
  std::vector<int> weights;
  // The weights are in the order of the table, because the index drawn from them is used to look
  // up the row.
  for (const auto& treasure : kTreasures) weights.push_back(treasure.weight);
  const auto [item, count] = G::ReadEntry<G::Reward>(kTreasures.at(dice.ByWeight(weights)).reward);
  return {item, count};
}

void Hunt(Session& session, Role& role, const C2SActivityWabao& asked) {
  using Model = G::ExcitingActivityProxy;
  Hunts& hunts = role.Of<Hunts>();
  // A free hunt is a single one. Ten at once are always paid, and they neither use up the free one
  // nor put it off.
  const bool free = asked.type == 1 && Now() >= hunts.nextFree;
  if (!HasEvents(role)) return session.Refuse(ErrorCode::ERR_ACTIVITY_NOT_OPEN);  // his last find is still on show
  // The type is also the number of finds, and both the cost and the loop below rely on it. So
  // anything but 1 and 10 has to be turned away before them.
  if (asked.type != 1 && asked.type != 10) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Room comes first, so that nothing is paid for finds that wouldn't fit. A free hunt doesn't
  // reach Pay at all.
  if (!HasRoom(session, role) || (!free && !Pay(session, role, Model::kHuntItem, Model::HuntCost(asked.type)))) return;
  if (free) hunts.nextFree = Now() + kFreeEach;
  *hunts.count += asked.type;
  S2CActivityWabao result{asked.type};
  for (int i = 0; i < asked.type; ++i) {
    result.rewardMsg.push_back(FindTreasure());
    Give(session, role, result.rewardMsg.back().itemId, result.rewardMsg.back().num);
  }
  // Built after the count has grown. Ten hunts can pass two stages at once, from 4 to 14 those of
  // 5 and 10, and TakeStage then fetches them one by one.
  result.activityWabaoMsg = New<ActivityWabaoMsg>(HuntsOf(role));
  session.Answer(result);
}

void TakeStage(Session& session, Role& role, const C2SActivityWabaoStageReward& asked) {
  const auto* stage = Find(kTreasures, &ActivityWabaoBaseMsg::stageRewardNeed, asked.stageRewardNeed);
  // A request for 0 does find a row, the first without a stage, and every count would reach its
  // need. The test for a need above 0 stops that.
  const bool earned = stage && stage->stageRewardNeed > 0 && *role.Of<Hunts>().count >= stage->stageRewardNeed;
  auto& taken = Taken(role, "exciting hunt");
  if (!Award(session, role, taken, asked.stageRewardNeed, earned, stage ? stage->stageReward : "")) return;
  session.Answer(S2CActivityWabaoStageReward{New<ActivityWabaoRewardStateMsg>(asked.stageRewardNeed, 1)});
}

// The league of all who spend

int SpentByAll() {
  constexpr int kByOthers = 5000;
  int spent = kByOthers;
  // Added up anew at each call, by going through all the people. Common roles add nothing of their
  // own; the fixed sum above stands for others.
  for (const auto& one : People()) spent += one->common ? 0 : Spent(*one);
  return spent;
}

ActivityCostLeagueMsg League(Role& role, int id) {
  return {id, SpentByAll(), Spent(role), Taken(role, "exciting league").contains(id)};
}

// Either way is enough: a role that has spent nothing shares in what all have reached, and one
// that spends much needn't wait for the rest.
bool HasReached(Role& role, const ActivityCostLeagueBaseMsg& target) {
  return SpentByAll() >= target.needServerScore || Spent(role) >= target.needScore;
}

void TakeLeaguePrize(Session& session, Role& role, const C2SActivityCostLeagueAward& asked) {
  const auto* target = Find(kLeague, &ActivityCostLeagueBaseMsg::id, asked.id);
  const bool earned = target && HasReached(role, *target);
  if (!Award(session, role, Taken(role, "exciting league"), asked.id, earned, target ? target->reward : "")) return;
  session.Answer(S2CActivityCostLeagueAward{New<ActivityCostLeagueMsg>(League(role, asked.id))});
}

// All of them

S2CActivityOpen Describe(Role& role, Kind kind) {
  // The end itself no longer belongs to the events. If it falls on midnight, the millisecond less
  // makes the text name the last day on which they run and not the day after.
  const G::DateTime last = G::GameApp::convertToDateTime(EventEnd() - 1);
  S2CActivityOpen open{static_cast<int>(kind), EventStart(), last.Text("yyyy-M-d")};
  // Fills the state and the table of the one kind asked for. The other fields stay as they were
  // made, so a new kind needs its own case here and a place in OpenAll or TellNews.
  switch (kind) {
    case Kind::CumulativeRecharge:
      open.activityCumulativeRechargeMsg = New<ActivityCumulativeRechargeMsg>(Recharged(role));
      open.activityCumulativeRechargeBaseMsg = kRecharge;
      break;
    case Kind::CumulativeCost:
      open.activityCumulativeCostMsg = New<ActivityCumulativeCostMsg>(Consumed(role));
      open.activityCumulativeCostBaseMsg = kCost;
      break;
    case Kind::ThemeGift:
      for (int type = Gift::kForGold; type <= Gift::kForMoney; ++type) {
        open.activityThemeGiftMsg.push_back(OnOffer(role, type));
      }
      open.activityThemeGiftBaseMsg = kGifts;
      break;
    case Kind::ServerRecharge:
      open.activityServerRechargeMsg = New<ActivityServerRechargeMsg>(ServerRecharge(role));
      open.ActivityServerRechargeBaseMsg = kServer;
      break;
    case Kind::OptionalGift: {
      auto& own = *role.Of<Choices>().packs;
      // Asking for a pack by its id makes an empty record if the role has none yet, so the client
      // gets all three. The ids are written out and must match kPacks.
      open.activitySelectGiftMsg =
          New<ActivitySelectGiftMsg>(New<ActivitySelectGiftSingleMsg>(own[1]), New<ActivitySelectGiftSingleMsg>(own[2]),
                                     New<ActivitySelectGiftSingleMsg>(own[3]));
      open.activitySelectGiftBaseMsg = kPacks;
      break;
    }
    case Kind::SevenLogin:
      open.activitySevenLoginMsg = New<ActivitySevenLoginMsg>();
      for (int day = 1; day <= kLoginDays; ++day) {
        open.activitySevenLoginMsg->activitySevenLoginDayMsg.push_back(LoginDay(role, day));
        open.activitySevenLoginBaseMsg.push_back({day, LoginPrize(day)});
      }
      break;
    case Kind::SpecialTime:
      open.activitySpecialTimeMsg = New<ActivitySpecialTimeMsg>();
      for (const auto& slot : kHours) {
        open.activitySpecialTimeMsg->activitySpecialTimeSingleMsg.push_back(Slot(role, slot));
      }
      open.activitySpecialTimeBaseMsg = kHours;
      break;
    case Kind::HuntTreasure:
      open.activityWabaoMsg = New<ActivityWabaoMsg>(HuntsOf(role));
      open.activityWabaoBaseMsg = kTreasures;
      break;
    case Kind::CostLeague:
      for (const auto& target : kLeague) open.activityCostLeagueMsg.push_back(League(role, target.id));
      open.activityCostLeagueBaseMsg = kLeague;
      break;
  }
  return open;
}

void OpenAll(Session& session, Role& role) {
  // These change when the role itself buys, chooses or hunts, and the handlers answer that at
  // once. So they are described once at the opening, and the others with the news.
  for (const Kind kind : {Kind::ThemeGift, Kind::OptionalGift, Kind::HuntTreasure}) {
    session.Answer(Describe(role, kind));
  }
}

// What payments, purchases and the clock change.
void TellNews(Session& session, Role& role) {
  for (const Kind kind : {Kind::CumulativeRecharge, Kind::CumulativeCost, Kind::ServerRecharge, Kind::SevenLogin,
                          Kind::SpecialTime, Kind::CostLeague}) {
    session.Answer(Describe(role, kind));
  }
}

// Conditions, set names and ids repeat those of the handlers. If one of them differed, a prize
// already fetched would come a second time by letter, or an earned one would be missing. Theme
// gifts and packs are absent, being handed over when bought.
void CollectAll(Role& role, Unclaimed& left) {
  for (const auto& step : kRecharge) {
    left.Add(Taken(role, "exciting recharge"), step.id, SeasonOf(role).paid >= step.needScore, step.reward);
  }
  for (const auto& step : kCost) {
    left.Add(Taken(role, "exciting cost"), step.id, Spent(role) >= step.needScore, step.reward);
  }
  for (const auto& box : kServer) {
    // The tiers stand in the same table but are earned by the day, so they are left to
    // CollectPaidDay.
    const bool earned = box.type == kBox && G::ValueOr(SeasonOf(role).paidDays, box.needTarget) >= box.needDay;
    left.Add(Taken(role, "exciting box"), box.id, earned, box.itemId);
  }
  for (int day = 1; day <= kLoginDays; ++day) {
    left.Add(Taken(role, "exciting login"), day, SeasonOf(role).logins >= day, LoginPrize(day));
  }
  for (const auto& stage : kTreasures) {
    const bool earned = stage.stageRewardNeed > 0 && *role.Of<Hunts>().count >= stage.stageRewardNeed;
    left.Add(Taken(role, "exciting hunt"), stage.stageRewardNeed, earned, stage.stageReward);
  }
  for (const auto& target : kLeague) {
    left.Add(Taken(role, "exciting league"), target.id, HasReached(role, target), target.reward);
  }
}

void CollectPaidDay(Role& role, Unclaimed& left) {
  for (const auto& tier : kServer) {
    // The type has to be tested, as boxes ask for the same amounts: without it 60 paid today would
    // also earn boxes 3 and 4. A role that is no veteran gets nothing by this way.
    const bool earned = role.veteran && tier.type == kTier && *role.Of<Payments>().today >= tier.needTarget;
    left.Add(TakenToday(role, "exciting tier"), tier.needTarget, earned, tier.itemId);
  }
}

void CloseAll(Session& session, Role&) {
  // Counts from 1 and takes CostLeague for the highest kind; one added behind it would not be
  // closed.
  for (int kind = 1; kind <= static_cast<int>(Kind::CostLeague); ++kind) session.Answer(S2CActivityClose{kind});
}

}  // namespace

void ServeExciting(GameServer& server) {
  server.OnRole(TakeRecharged);
  server.OnRole(TakeConsumed);
  server.OnRole(BuyGift);
  server.OnRole(TakeTier);
  server.OnRole(TakeBox);
  server.OnRole(Choose);
  server.OnRole(TakeLoginDay);
  server.OnRole(TakeSlot);
  server.OnRole(Hunt);
  server.OnRole(TakeStage);
  server.OnRole(TakeLeaguePrize);
  OnPayment(DeliverPaid);
  // There is nothing to settle when the events begin anew, hence the null.
  AddEvents({OpenAll, TellNews, CloseAll, nullptr, CollectAll});
  OnDayEnd(CollectPaidDay);
  // Puts a role in the midst of the events: the first recharge step and the first login day count
  // as fetched, and six hunts have opened the stage at 5 but not the one at 10. The assignments
  // replace the whole sets.
  server.OnPromotion([](Role& role) {
    Taken(role, "exciting recharge") = {1};
    Taken(role, "exciting login") = {1};
    *role.Of<Hunts>().count = 6;
  });
}
