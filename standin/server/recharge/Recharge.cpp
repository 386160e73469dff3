/*
 * Runs the cards and offers that build on payments: month cards, weekend gifts, prizes for a day's
 * payments, refunded offers, limited gifts, the evening ranking and a role's first days. Payments
 * books a purchase first and then calls Paid, which opens what the product buys; the other pages
 * read the booked sums when they are shown or asked. A request is checked for its conditions, then
 * for room, then for the price, before anything is marked and given. Progress is kept in the role,
 * except for the day's ranking, which the realm holds for everybody.
 */
#include "net/messages/Recharge.h"

#include "config/Entries.h"
#include "config/define/RechargeKeyType.h"
#include "config/records/EverydayFirstRechargePo.h"
#include "config/records/EverydayrechargePo.h"
#include "config/records/FreeBuyPo.h"
#include "config/records/LimitGiftPo.h"
#include "config/records/MoonCardPo.h"
#include "config/records/NewServerRechargePo.h"
#include "config/records/RechargePo.h"
#include "config/records/TodayPayPeriodPo.h"
#include "config/records/TodayPayRankPo.h"
#include "config/records/TodayPayShopPo.h"
#include "config/records/WeekendgiftPo.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/events/Events.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/recharge/Payments.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Span.h"
#include "util/Text.h"

// Cards and offers.

namespace {

using engine::New;
using G::All;
using G::Find;
using Key = G::RechargeKeyType;
using Points = G::ResourcePointType;
using namespace msg;

enum State { kNotYet, kReady, kTaken };
// Taken outweighs reached. A gift whose condition has lapsed since, such as a weekend gift no
// longer owed, therefore still shows as taken.
State StateOf(bool reached, bool taken) { return taken ? kTaken : reached ? kReady : kNotYet; }

// Sends the refusal itself, so callers need only return. Joined to HasRoom by ||, it also keeps
// the room from being looked at when the condition has failed already.
bool Fails(Session& session, bool condition) {
  if (!condition) session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return !condition;
}

// Month cards

struct Card {
  int lastDay = 0;  // 0: for ever
  Today<bool> taken;

  void Fields(auto& f) { f("lastDay", lastDay, "taken", taken); }
};
struct Cards {
  std::map<int, Card> all;  // by type

  void Fields(auto& f) { f("all", all); }
};

// The last day itself still counts; a card is over when lastDay lies before today. A missing or
// lapsed card is answered with its type alone.
MonthCardMsg Describe(const Role& role, int type) {
  const auto& cards = role.Of<Cards>().all;
  const auto card = cards.find(type);
  if (card == cards.end() || (card->second.lastDay > 0 && card->second.lastDay < GameDay())) return {type};
  // On day 10 a card with lastDay 12 ends two full days after the coming change of day. The end is
  // in milliseconds, and a month of those exceeds an int, hence the 64 bits. For a card without
  // end the difference is negative, but it isn't used.
  const int days = card->second.lastDay - GameDay();  // after this one
  return {type, true, card->second.lastDay > 0 ? NextDay() + std::int64_t{1000} * G::span::kDay * days : 0,
          !*card->second.taken};
}

void SendCards(Session& session, Role& role) {
  S2CMonthCardMsg cards;
  for (const auto row : All<G::MoonCardPo>()) cards.monthCardMsg.push_back(Describe(role, row->id));
  session.Answer(cards);
}

// The missing days are added to those that a card still has.
void OpenCards(Role& role, const G::RechargePo& product) {
  constexpr int kMonth = 1, kForever = 3;
  for (const auto row : All<G::MoonCardPo>()) {
    // One product may open several cards: ALL_CARD each row, MONTH_QUARTER_CARD each but the one
    // for ever. The listed keys stand for a single card under another key than that of its row.
    const bool bundled =
        product.KeyID == Key::ALL_CARD || (product.KeyID == Key::MONTH_QUARTER_CARD && row->id != kForever);
    const bool listed = (product.KeyID == Key::LISTED_MONTH_CARD && row->id == kMonth) ||
                        (product.KeyID == Key::LISTED_FOREVER_CARD && row->id == kForever);
    if (!bundled && !listed && product.KeyID != row->KeyID) continue;
    // The access creates the entry, and its existence is what opens a card. One without Time keeps
    // lastDay 0 and so never ends.
    Card& card = role.Of<Cards>().all[row->id];
    // Counts from yesterday if the card is new or lapsed, so that today is its first day. With 30
    // days bought on day 10 it runs to day 39; if it still ran to day 15, it now runs to day 45.
    if (row->Time > 0) card.lastDay = std::max(card.lastDay, GameDay() - 1) + row->Time;
  }
}

void TakeCardReward(Session& session, Role& role, const C2SMonthCardReward& asked) {
  const auto row = Find<G::MoonCardPo>(asked.type);
  // Describe sets isGet for a card that is open and not yet used today. This also means that the
  // entry exists when it is marked as taken below.
  if (Fails(session, row && Describe(role, asked.type).isGet) || !HasRoom(session, role)) return;
  *role.Of<Cards>().all[asked.type].taken = true;
  Give(session, role, row->DayCash);
  session.Answer(S2CMonthCardRefresh{New<MonthCardMsg>(Describe(role, asked.type))});
}

// The gifts of the weekend

struct WeekendGifts {
  // Not bound to the week: a gift that was paid for waits here until it is fetched, while taken is
  // kept for the week.
  std::set<int> owed;  // for money, until they are fetched
  ThisWeek<std::set<int>> taken;

  void Fields(auto& f) { f("owed", owed, "taken", taken); }
};

constexpr int kMoney = 1, kGold = 2;  // currencies of such a gift

// Serves both as the answer to the client's request and, called by Paid with an empty message, as
// news after a payment. Gifts for game currency are ready from the start, those for money once
// they are owed.
void SendWeekend(Session& session, Role& role, const S2CWeekendMsg&) {
  WeekendGifts& gifts = role.Of<WeekendGifts>();
  const auto state = [&](int id) {
    const auto row = Find<G::WeekendgiftPo>(id);
    return StateOf(row && (row->currency != kMoney || gifts.owed.contains(id)), gifts.taken->contains(id));
  };
  session.Answer(S2CWeekendMsg{1, state(1), 2, state(2), 3, state(3)});
}

void TakeWeekendGift(Session& session, Role& role, const C2SGetWeekendGift& asked) {
  WeekendGifts& gifts = role.Of<WeekendGifts>();
  const auto row = Find<G::WeekendgiftPo>(asked.giftType);
  // Free means paid for with money already. A money gift that isn't owed is refused in the next
  // check, so the choice of currency below has just gold and copper left.
  const bool free = row && gifts.owed.contains(row->id);
  if (Fails(session, row && !gifts.taken->contains(row->id) && (free || row->currency != kMoney))) return;
  if (!HasRoom(session, role)) return;
  if (!free && !Pay(session, role, row->currency == kGold ? Points::GOLDINGOT : Points::COPPER, row->price)) return;
  Claim(session, role, *gifts.taken, row->id, row->getNum);
  // The debt is cleared with the claim, or the same payment would yield the gift again the next
  // week. For gifts bought with game currency there is nothing to erase.
  gifts.owed.erase(row->id);
  session.Answer(S2CGetWeekendGift{row->id});
}

// What is paid on a day

struct DailyPrizes {
  // Tiers start anew each day, while the energy they yield and the prizes it opens stay with the
  // role.
  Today<std::set<int>> tiers;
  std::set<int> energyPrizes;
  int energy = 0;

  void Fields(auto& f) { f("tiers", tiers, "energyPrizes", energyPrizes, "energy", energy); }
};

// Tier rows compare their price with the jade paid today, the other rows with the energy gathered
// so far. Both prices are thresholds; nothing is deducted.
State StateOf(const Role& role, const G::EverydayrechargePo& row) {
  constexpr int kTier = 1;
  const DailyPrizes& prizes = role.Of<DailyPrizes>();
  if (row.type == kTier) return StateOf(*role.Of<Payments>().today >= row.price, (*prizes.tiers).contains(row.id));
  return StateOf(prizes.energy >= row.price, prizes.energyPrizes.contains(row.id));
}

void SendDaily(Session& session, Role& role) {
  // The page has three fixed tiers, so the table must hold rows with the ids 1, 2 and 3; the
  // result of Find is used unchecked.
  const auto tier = [&](int id) { return StateOf(role, *Find<G::EverydayrechargePo>(id)); };
  S2CEverydayMsg daily{*role.Of<Payments>().today, tier(1), tier(2), tier(3), role.Of<DailyPrizes>().energy};
  for (const auto row : All<G::EverydayrechargePo>()) {
    if (row->type == 2) daily.energyReward.push_back({row->id, StateOf(role, *row)});
  }
  session.Answer(daily);
}

void TakeDailyPrize(Session& session, Role& role, const C2SGetEverydayReward& asked) {
  const auto row = Find<G::EverydayrechargePo>(asked.id);
  if (Fails(session, row && row->type == asked.type && StateOf(role, *row) == kReady) || !HasRoom(session, role))
    return;
  DailyPrizes& prizes = role.Of<DailyPrizes>();
  (row->type == 1 ? *prizes.tiers : prizes.energyPrizes).insert(row->id);
  // A tier's energy may make further prizes ready, so it is added before SendDaily works out the
  // states.
  prizes.energy += row->energy;
  for (const auto& [item, count] : G::ReadEntries<G::Reward>(row->getNum)) Give(session, role, item, count);
  SendDaily(session, role);
}

// The first payment of a day, of six yuan and of thirty: for today, and for the number of such days.

struct DayPrizes {
  std::map<int, Today<bool>> today;   // by tier
  std::map<int, std::set<int>> days;  // by tier

  void Fields(auto& f) { f("today", today, "days", days); }
};

constexpr int kTiers[] = {1, 2};
// Tier 1 is 60 jade and tier 2 is 300. The tier becomes an index, so one that comes from a client
// or a table row must be checked before.
int AmountOf(int tier) { return kDailyAmounts[tier - 1]; }

void SendDays(Session& session, Role& role) {
  const Payments& paid = role.Of<Payments>();
  DayPrizes& prizes = role.Of<DayPrizes>();
  // The page speaks of yuan, while the sums are in jade: 60 are shown as 6. Asking for a tier also
  // creates its entry, which is why the prizes aren't const here.
  const auto today = [&](int tier) { return New<EverydayFirstRechargeMsg>(*paid.today / kJade, *prizes.today[tier]); };
  const auto daysOf = [&](int tier) { return G::ValueOr(paid.days, AmountOf(tier)); };
  const auto records = [&](int tier) {
    std::vector<FirstRechargeMsg> all;
    // One record for each day on which the amount was reached, numbered from 1. The days needn't
    // follow one another: three such days, however far apart, give the records 1, 2 and 3.
    for (int day = 1; day <= daysOf(tier); ++day) {
      all.push_back({day, AmountOf(tier) / kJade, prizes.days[tier].contains(day)});
    }
    return all;
  };
  session.Answer(S2CEverydayFirstRecharge{today(1), today(2), daysOf(1), records(1), daysOf(2), records(2)});
}

// The rows of a tier: 1 and 2 for today, 3 and 4 for the days.
void TakeTodaysPrize(Session& session, Role& role, const C2SGetType1Reward& asked) {
  // Must come before AmountOf, which the && skips for an unknown type. The map is touched only
  // after this check, so a wrong type leaves no entry behind.
  const bool known = std::ranges::count(kTiers, asked.type) > 0;
  if (Fails(session, known && *role.Of<Payments>().today >= AmountOf(asked.type))) return;
  bool& taken = *role.Of<DayPrizes>().today[asked.type];
  if (Fails(session, !taken) || !HasRoom(session, role)) return;
  taken = true;
  for (const auto row : All<G::EverydayFirstRechargePo>()) {
    if (row->type == asked.type) Give(session, role, row->reward);
  }
  SendDays(session, role);
}

void TakeDaysPrize(Session& session, Role& role, const C2SGetType2Reward& asked) {
  const auto row = G::FirstWhere(All<G::EverydayFirstRechargePo>(), [&](const auto& one) {
    // The client names the tier, while the rows for the days lie two types higher: tier 1 asks for
    // rows of type 3. The prize for day 3 then needs three days with 60 jade or more.
    return one->type == asked.type + std::ssize(kTiers) && one->day == asked.day;
  });
  if (Fails(session, row && asked.day <= G::ValueOr(role.Of<Payments>().days, AmountOf(asked.type)))) return;
  if (Claim(session, role, role.Of<DayPrizes>().days[asked.type], asked.day, row->reward)) SendDays(session, role);
}

// What costs nothing in the end, as its price comes back

struct FreeOffer {
  int bought = 0;  // the day
  bool taken = false, refunded = false;

  void Fields(auto& f) { f("bought", bought, "taken", taken, "refunded", refunded); }
};
struct FreeOffers {
  std::map<int, FreeOffer> all;
  // The day on which SendFreeOffers first ran for the role, 0 before. The rows' hours count from
  // it.
  int since = 0;

  void Fields(auto& f) { f("all", all, "since", since); }
};

FreeBuyInfoMsg Describe(const Role& role, const G::FreeBuyPo& row) {
  constexpr int kHours = 24;
  const FreeOffers& offers = role.Of<FreeOffers>();
  const FreeOffer offer = G::ValueOr(offers.all, row.id);
  // Whole days left, today included, counted from the role's own start. With a time of 72 hours,
  // since 10 and today 11, two days remain. If the day has 5 and a half hours to go, that makes 24
  // + 5 + 1 = 30 hours, as the begun hour counts in full.
  const int days = row.time / kHours - (GameDay() - offers.since);
  const int left = days > 0 ? (days - 1) * kHours + SecondsToNextDay() / G::span::kHour + 1 : 0;
  return {row.id, StateOf(offer.bought > 0, offer.taken), offer.taken && !offer.refunded, left,
          std::max(offer.bought + row.freeDay - GameDay(), 0)};
}

bool IsOffered(const Role& role, const G::FreeBuyPo& row) {
  if (row.career != 0 && row.career != role.clan) return false;
  const auto offer = Describe(role, row);
  // A refunded offer is finished and disappears. One that was bought stays visible after its time
  // has run out, so that its reward and its refund can still be had. Time 0 stands for an offer
  // without end.
  if (G::ValueOr(role.Of<FreeOffers>().all, row.id).refunded) return false;
  return offer.rewardState != kNotYet || row.time == 0 || offer.endPlusTime > 0;
}

void SendFreeOffers(Session& session, Role& role) {
  FreeOffers& offers = role.Of<FreeOffers>();
  // Must be set before the first Describe, which measures the remaining time from it.
  if (offers.since == 0) offers.since = GameDay();
  S2CFreeBuyList list;
  for (const auto row : All<G::FreeBuyPo>()) {
    FreeOffer& offer = offers.all[row->id];
    // Showing the list is also what pays back. The price returns only if the reward was taken, and
    // the flag keeps it from returning twice. As this comes before IsOffered, a refunded offer is
    // already gone from the list being sent.
    if (offer.taken && !offer.refunded && GameDay() >= offer.bought + row->freeDay) {
      offer.refunded = true;
      Give(session, role, row->freePrice);
    }
    if (IsOffered(role, *row)) list.freeBuyInfo.push_back(Describe(role, *row));
  }
  session.Answer(list);
}

void BuyFreeOffer(Session& session, Role& role, const C2SRobFreeBuy& asked) {
  const auto row = Find<G::FreeBuyPo>(asked.id);
  FreeOffer& offer = role.Of<FreeOffers>().all[asked.id];
  // The price is taken last, after the row, the single purchase and the offer's time were checked.
  // The day of purchase is entered only once Pay has succeeded.
  if (Fails(session, row && offer.bought == 0 && IsOffered(role, *row)) || !Pay(session, role, row->price)) return;
  offer.bought = GameDay();
  session.Answer(S2CRobFreeBuy{New<FreeBuyInfoMsg>(Describe(role, *row))});
}

void TakeFreeOffer(Session& session, Role& role, const C2SGetFreeBuyReward& asked) {
  const auto row = Find<G::FreeBuyPo>(asked.id);
  FreeOffer& offer = role.Of<FreeOffers>().all[asked.id];
  if (Fails(session, row && offer.bought > 0 && !offer.taken) || !HasRoom(session, role)) return;
  offer.taken = true;
  Give(session, role, row->reward);
  session.Answer(S2CGetFreeBuyReward{New<FreeBuyInfoMsg>(Describe(role, *row))});
}

// Gifts of which each day has a few

struct Bought {
  Today<std::map<int, int>> gifts;
  ThisDate<std::map<int, int>> goods;

  void Fields(auto& f) { f("gifts", gifts, "goods", goods); }
};

void SendLimitGifts(Session& session, Role& role) {
  S2CLimitGiftList list{.plusTime = SecondsToNextDay()};
  for (const auto row : All<G::LimitGiftPo>()) {
    list.infoMsg.push_back({row->id, G::ValueOr(*role.Of<Bought>().gifts, row->id)});
  }
  session.Answer(list);
}

void BuyLimitGift(Session& session, Role& role, const C2SBuyLimitGift& asked) {
  const auto row = Find<G::LimitGiftPo>(asked.id);
  int& bought = (*role.Of<Bought>().gifts)[asked.id];
  // Compares with what is left of the day's limit: with a limit of 5 and 3 bought, 2 pass and 3
  // are refused. The count must be positive, since it multiplies the price and the goods.
  if (Fails(session, row && asked.count > 0 && asked.count <= row->count - bought) || !HasRoom(session, role)) return;
  if (!Pay(session, role, row->currencyType, row->price * asked.count)) return;
  bought += asked.count;
  for (const auto& [item, count] : G::ReadEntries<G::Reward>(row->itemID)) {
    Give(session, role, item, count * asked.count);
  }
  session.Answer(S2CBuyLimitGift{New<LimitGiftInfoMsg>(asked.id, bought)});
}

// The shop and the ranking of who has paid today

G::Row<G::TodayPayPeriodPo> PayPeriod(int day = CalendarDay()) {
  const auto periods = All<G::TodayPayPeriodPo>();
  return periods.at(day % std::ssize(periods));
}

// One record for the whole realm. A day of 0 means that nobody has paid since the last settlement;
// settling it then posts nothing.
struct PayDay {
  int day = 0;
  std::map<std::int64_t, int> paid;  // by role

  void Fields(auto& f) { f("day", day, "paid", paid); }
};

// Whoever paid most has a prize in the evening, if it was enough.
void SettlePayDay() {
  // The day's ranking is still open. After it has closed, or when the record is from an earlier
  // date, settlement goes on.
  if (Realm().Of<PayDay>().day > LastPayDay()) return;
  // Takes the record out before any letter is posted. This runs every second and at the turn of
  // the ranking, and a record left in place would be rewarded again each time.
  const PayDay last = std::exchange(Realm().Of<PayDay>(), {});
  const auto paid = [&](const auto& one) { return G::ValueOr(last.paid, one->id); };
  auto payers = G::Where(People(), [&](const auto& one) { return paid(one) > 0; });
  std::ranges::stable_sort(payers, std::greater(), paid);  // as the page lists them
  for (int rank = 0; const auto& payer : payers) {
    // The rank counts each payer, including those below a row's needNum. Whoever misses the
    // required sum therefore gets nothing, and nobody behind moves up.
    ++rank;
    for (const auto row : All<G::TodayPayRankPo>()) {
      const auto [first, lowest] = G::ReadEntry<std::pair<int, int>>(row->rank);
      // The period is that of the record's own day, not today's, since settlement may come on a
      // later date. A row with the ranks 2 and 3 fits both places, ends included.
      const bool fits = row->period == PayPeriod(last.day)->rankPeriod && paid(payer) >= row->needNum;
      if (!fits || rank < first || rank > lowest) continue;
      Post(*payer, "今日充值排行", G::Format("你名列第{0}，特此奖励。", rank), std::string(row->reward.Text()));
    }
  }
}

void SendPayDay(Session& session, Role& role) {
  TodayPayMsg today{PayPeriod()->id, PaidOnDate(role)};
  for (const auto& [id, count] : *role.Of<Bought>().goods) today.todayPayBuy.push_back({id, count});
  session.Answer(S2CTodayPayMsg{.todayPayMsg = New<TodayPayMsg>(today)});
}

void BuyOnPayDay(Session& session, Role& role, const C2STodayPayBuy& asked) {
  const auto row = Find<G::TodayPayShopPo>(asked.shopId);
  int& bought = (*role.Of<Bought>().goods)[asked.shopId];
  // The goods must belong to today's period, so an id kept from another day's page is refused. The
  // count goes up only after the room and the payment were found in order.
  if (Fails(session, row && row->period == PayPeriod()->shopPeriod && bought < row->maxNum)) return;
  if (!HasRoom(session, role) || !Pay(session, role, row->price2)) return;
  ++bought;
  Give(session, role, row->itemId);
  session.Answer(S2CTodayPayBuy{New<TodayPayBuy>(asked.shopId, bought)});
}

// A new server's first days; here they are a role's

struct NewServer {
  int since = 0;
  Today<std::set<int>> tiers;
  std::set<int> boxes;  // by row

  void Fields(auto& f) { f("since", since, "tiers", tiers, "boxes", boxes); }
};

enum { kLength = 1, kTier, kBox };  // types of its rows

// Payments counts days just for the amounts in kDailyAmounts. A box with another needTarget finds
// 0 days, so its target must be one of those.
State StateOfBox(const Role& role, const G::NewServerRechargePo& row) {
  return StateOf(G::ValueOr(role.Of<Payments>().days, row.needTarget) >= row.needDay,
                 role.Of<NewServer>().boxes.contains(row.id));
}

bool HasEnded(const NewServer& server) {
  const auto length =
      G::FirstWhere(All<G::NewServerRechargePo>(), [](const auto& row) { return row->type == kLength; });
  // The first day counts as day 1: with a length of 7 and since 10, day 16 is the last and day 17
  // is over. The table must hold a row of type kLength, whose needTarget is the number of days.
  return GameDay() - server.since + 1 > length->needTarget;
}

void SendNewServer(Session& session, Role& role) {
  NewServer& server = role.Of<NewServer>();
  if (server.since == 0) server.since = GameDay();
  ServerRechargeMsg state{.nowDay = GameDay() - server.since + 1, .money = *role.Of<Payments>().today};
  // Gathers the boxes by the days they need. The map also puts them in rising order for the page,
  // whatever the order of the table.
  std::map<int, TargetMsgs> boxes;
  for (const auto row : All<G::NewServerRechargePo>()) {
    if (row->type != kBox) continue;
    boxes[row->needDay].day = row->needDay;
    const int days = G::ValueOr(role.Of<Payments>().days, row->needTarget);
    boxes[row->needDay].targetMsg.push_back({row->needTarget, days, StateOfBox(role, *row)});
  }
  std::vector<std::string> taken;
  for (const int tier : *server.tiers) taken.push_back(std::to_string(tier));
  state.everyday = G::text::Join(taken, ",");
  for (const auto& [day, box] : boxes) state.targetMsgs.push_back(box);
  session.Answer(S2CServerRecharge{HasEnded(server), New<ServerRechargeMsg>(state)});
}

// Answers an empty row if nothing matches, so callers test it before use: target and day come from
// the client.
G::Row<G::NewServerRechargePo> NewServerRow(int type, int target, int day) {
  return G::FirstWhere(All<G::NewServerRechargePo>(), [=](const auto& row) {
    return row->type == type && row->needTarget == target && row->needDay == day;
  });
}

void TakeTier(Session& session, Role& role, const C2SGetEveryday& asked) {
  // Tiers are looked up with day 1, as in CollectPaidDay; a tier row with another needDay is
  // passed over by both.
  const auto row = NewServerRow(kTier, asked.needTarget, 1);
  const bool lasts = !HasEnded(role.Of<NewServer>());
  if (Fails(session, row && lasts && *role.Of<Payments>().today >= asked.needTarget)) return;
  if (!Claim(session, role, *role.Of<NewServer>().tiers, asked.needTarget, row->itemId)) return;
  session.Answer(S2CGetEveryday{asked.needTarget});
}

void TakeBox(Session& session, Role& role, const C2SGetTarget& asked) {
  const auto row = NewServerRow(kBox, asked.needTarget, asked.day);
  // The end of the first days needs no check here. PostBoxes marks each box as taken then, so none
  // is ready any more.
  if (Fails(session, row && StateOfBox(role, *row) == kReady)) return;
  if (!Claim(session, role, role.Of<NewServer>().boxes, row->id, row->itemId)) return;
  session.Answer(S2CGetTarget{asked.day, asked.needTarget});
}

// With the first days the boxes end, too. What was reached of them and not fetched comes by letter.
void PostBoxes(Session&, Role& role) {
  NewServer& server = role.Of<NewServer>();
  if (!HasEnded(server)) return;
  Unclaimed left;
  for (const auto row : All<G::NewServerRechargePo>()) {
    if (row->type != kBox) continue;
    // The state has to be read before the box is marked, because taken outweighs reached. Boxes
    // that weren't reached are marked as well: later payments can't open them, and the next run
    // finds nothing more to post.
    left.Add(server.boxes, row->id, StateOfBox(role, *row) == kReady, row->itemId);
    server.boxes.insert(row->id);
  }
  left.PostTo(role, "开服充值奖励", "开服充值活动已经结束，你尚未领取的宝箱随信奉上。");
}

// Of the pages above that give something for the day's payments.
void CollectPaidDay(Role& role, Unclaimed& left) {
  constexpr int kDaily = 1;
  const int paid = *role.Of<Payments>().today;
  for (const auto row : All<G::EverydayrechargePo>()) {
    if (row->type != kDaily || StateOf(role, *row) != kReady) continue;
    for (const auto& [item, count] : G::ReadEntries<G::Reward>(row->getNum)) left.Add(item, count);
    role.Of<DailyPrizes>().energy += row->energy;
  }
  for (const auto row : All<G::EverydayFirstRechargePo>()) {
    const bool ofToday = std::ranges::count(kTiers, row->type) > 0;
    // The type is checked first, since AmountOf knows just the two tiers; rows for the number of
    // days have higher types and stay open for later. The mark for today is part of this
    // condition, so the call below passes an empty set.
    const bool earned = ofToday && paid >= AmountOf(row->type) && !*role.Of<DayPrizes>().today[row->type];
    left.Add({}, row->id, earned, row->reward);
  }
  NewServer& server = role.Of<NewServer>();
  const bool lasts = !HasEnded(server);
  for (const auto row : All<G::NewServerRechargePo>()) {
    const bool earned = lasts && row->type == kTier && row->needDay == 1 && paid >= row->needTarget;
    left.Add(*server.tiers, row->needTarget, earned, row->itemId);
  }
}

void Paid(Session& session, Role& role, const G::RechargePo& product) {
  // Once the ranking has closed, a payment leaves the realm's record alone, just as Deliver leaves
  // the role's ranked sum.
  if (LastPayDay() < CalendarDay()) {
    Realm().Of<PayDay>().day = CalendarDay();
    // Sets the sum instead of adding to it: Deliver has booked this payment before calling the
    // listeners, so PaidOnDate includes it. The map isn't cleared here when the day changes;
    // SettlePayDay has to have emptied it before.
    Realm().Of<PayDay>().paid[role.id] = PaidOnDate(role);
  }
  for (const auto row : All<G::WeekendgiftPo>()) {
    // For a money gift the price column holds the key of the product that buys it, not an amount.
    if (row->currency == kMoney && row->price == product.KeyID) role.Of<WeekendGifts>().owed.insert(row->id);
  }
  OpenCards(role, product);
  SendWeekend(session, role, {});
}

}  // namespace

void ServeRecharge(GameServer& server) {
  ServePayments(server);
  OnPayment(Paid);
  server.OnRole(TakeCardReward);
  server.OnRole(SendWeekend);
  server.OnRole(TakeWeekendGift);
  server.OnRole(TakeDailyPrize);
  server.OnRole(TakeTodaysPrize);
  server.OnRole(TakeDaysPrize);
  server.OnRole(BuyFreeOffer);
  server.OnRole(TakeFreeOffer);
  server.OnRole(BuyLimitGift);
  server.OnRole(BuyOnPayDay);
  server.OnRole(TakeTier);
  server.OnRole(TakeBox);
  for (const auto tell : {SendCards, SendDaily, SendDays, SendPayDay, SendNewServer}) server.Follow(tell);
  for (const auto tell : {SendFreeOffers, SendLimitGifts, PostBoxes}) server.OnDay(tell);
  OnDayEnd(CollectPaidDay);
  // SettlePayDay may be called this often because it returns at once while the ranking is open and
  // empties the record when it settles.
  server.OnTurn(LastPayDay, SettlePayDay);
  server.Every(1000, [](Session&, Role&) { SettlePayDay(); });
}
