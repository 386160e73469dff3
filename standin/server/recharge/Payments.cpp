/*
 * Books what a role pays and turns it into lasting benefits. Payments come in as an order, through
 * the owed list, or at once by the "pay" order; both end in Deliver, which raises the sums in
 * Payments, gives the goods, sends the pages anew and then calls the listeners that other features
 * registered through OnPayment. VIP hangs on the same sums: paid jade gathers as progress, is
 * exchanged for experience, and VipLevel derives the level from that experience each time it is
 * asked. ServePayments ties the handlers to the server.
 */
#include "standin/server/recharge/Payments.h"

#include "config/Entries.h"
#include "config/helpers/GameApp.h"
#include "config/records/FirstChargeRewardPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/RechargePo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/VipPo.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/RechargeTodayProxy.h"
#include "features/recharge/VipTaskProxy.h"
#include "net/messages/Pvp.h"
#include "net/messages/Recharge.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/People.h"
#include "standin/server/Settings.h"
#include "standin/server/quests/Quests.h"
#include "util/Lists.h"
#include "util/Text.h"

// Payments, and what comes of them for good: the first rewards and VIP.

namespace {

using G::All;
using G::Find;
using Points = G::ResourcePointType;
using namespace msg;

// Being a static inside a function, the list exists from its first use on, so features may
// register in whatever order they start. Deliver calls the listeners in the order of their
// registration.
auto& Listeners() {
  static std::vector<void (*)(Session&, Role&, const G::RechargePo&)> all;
  return all;
}

// VIP

struct Vip {
  // In jade, as Deliver adds it. TurnIntoExperience takes whole portions from it and leaves the
  // remainder.
  int progress = 0;  // paid, and not yet turned into experience
  // Levels whose pack was bought, levels whose free pack was taken, and ids of finished level
  // quests.
  std::set<int> packs, gifts, quests;
  Today<bool> daily;
  Today<std::set<int>> dailyQuests;

  void Fields(auto& f) {
    f("progress", progress, "packs", packs, "gifts", gifts, "daily", daily);
    f("quests", quests, "dailyQuests", dailyQuests);
  }
};

// Sends the whole state rather than a change, so it can follow whatever touched it. The daily
// reward stays an empty list at level 0 or once it was taken today.
void SendVip(Session& session, Role& role) {
  const Vip& vip = role.Of<Vip>();
  const auto list = [](const std::set<int>& levels) { return std::vector<int>(levels.begin(), levels.end()); };
  session.Answer(S2CVipLvUp{VipLevel(role)});
  session.Answer(S2CVipLvPackageList{.lv = list(vip.packs), .lvFree = list(vip.gifts), .isClear = true});
  session.Answer(S2CVipProgress{vip.progress});
  S2CVipDailyReward daily;
  if (VipLevel(role) > 0 && !*vip.daily) daily.reward.push_back({VipLevel(role), 1});
  session.Answer(daily);
}

G::Row<G::VipPo> LevelRow(int level) {
  return G::FirstWhere(All<G::VipPo>(), [=](const auto& row) { return row->level == level; });
}

// Hands out what the level offers, less what is finished for good or for today. It is called again
// after each change of level or finished VIP quest, so it must filter by the two sets, or finished
// quests would come back.
void GiveQuests(Session& session, Role& role) {
  const Vip& vip = role.Of<Vip>();
  std::vector<int> quests = G::VipTaskProxy::TaskIds(VipLevel(role));
  std::erase_if(quests, [&](int quest) { return vip.quests.contains(quest) || (*vip.dailyQuests).contains(quest); });
  HandOut(session, role, quests);
  Advance(session, role, G::TaskFinishCondi::VIP, 0);  // some ask for no more than to be here
  Advance(session, role);
}

// Hears of any finished quest, hence the test of the type. The quest must be entered in its set
// before GiveQuests runs, which would otherwise hand out the same one again.
void FinishQuest(Session& session, Role& role, int quest) {
  const G::TaskType type{Find<G::NewTaskPo>(quest)->taskType};
  const bool daily = type == G::TaskType::VIP_EVERY_DAY_TASK;
  if (!daily && type != G::TaskType::VIP_LEVEL_TASK) return;
  Vip& vip = role.Of<Vip>();
  (daily ? *vip.dailyQuests : vip.quests).insert(quest);
  GiveQuests(session, role);
}

// An entry of a level's careerCondition: TakePack gives the item to roles whose clan equals
// career.
struct CareerItem {
  int career, item, count;
};

// Exchanges whole portions: if one point costs 10 and the progress is 25, the role gets 2 points
// and keeps 5. Less than one portion is refused, so no exchange for zero points happens. The level
// may have risen by it, which is why the quests are looked through again.
void TurnIntoExperience(Session& session, Role& role, const C2SVipProgressChange&) {
  constexpr int kWorth = 606;
  const int worth = G::ParamInt(kWorth);
  int& progress = role.Of<Vip>().progress;
  if (progress < worth) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Give(session, role, Points::VIP_EXP, progress / worth);
  progress %= worth;
  SendVip(session, role);
  GiveQuests(session, role);
}

void TakePack(Session& session, Role& role, const C2SVipLvPackageBuy& asked) {
  Vip& vip = role.Of<Vip>();
  // The level stands in one of the two fields, depending on whether the bought or the free pack is
  // meant. If neither holds one, the result is below 1 and the request is refused.
  const int level = std::max(asked.lv, asked.lvFree);
  const auto row = LevelRow(level);
  if (!row || level < 1 || level > VipLevel(role) || (asked.lv > 0 ? vip.packs : vip.gifts).contains(level)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // Room is checked before the silver is taken, so that nobody pays for a pack that has no place.
  // If the payment fails, nothing is claimed and just the unchanged state is sent.
  if (!HasRoom(session, role)) return;
  if (asked.lvFree > 0) {
    Claim(session, role, vip.gifts, level, row->levFreePackage);
  } else if (Pay(session, role, Points::SILVERINGOT, row->markPrice)) {
    Claim(session, role, vip.packs, level, row->present);
    for (const auto& extra : G::ReadEntries<CareerItem>(row->careerCondition)) {
      if (extra.career == role.clan) Give(session, role, extra.item, extra.count);
    }
  }
  SendVip(session, role);
}

void TakeDaily(Session& session, Role& role, const C2SVipDailyRewardFetch&) {
  // A reference into the role's own record, so setting it below marks the day as taken. VipLevel
  // answers 0 or a level that has a row, and 0 is refused, so the row used further down exists.
  bool& taken = *role.Of<Vip>().daily;
  if (taken || VipLevel(role) == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!HasRoom(session, role)) return;
  taken = true;
  Give(session, role, LevelRow(VipLevel(role))->dailyPackageDrop);
  SendVip(session, role);
}

// The rewards of the first payments

struct FirstRewards {
  std::set<int> taken;
  std::int64_t offerEnds = 0;  // 0 until it was made

  void Fields(auto& f) { f("taken", taken, "offerEnds", offerEnds); }
};

// For a while, and once. Whoever is new shall see the village first.
int SecondsOfOffer(const Role& role, FirstRewards& rewards) {
  // The duration is in milliseconds: half an hour. The first call that passes the conditions
  // starts the clock, and offerEnds then stays, so a lapsed offer isn't made twice. With 90,500 ms
  // left the answer is 90 seconds.
  constexpr int kLasts = 1'800'000, kFromLevel = 10;
  if (role.Of<Payments>().total > 0 || VipLevel(role) > 0 || role.level < kFromLevel) return 0;
  if (rewards.offerEnds == 0) rewards.offerEnds = Now() + kLasts;
  return static_cast<int>(std::max(rewards.offerEnds - Now(), std::int64_t{0}) / 1000);
}

// The rewards of the first three days come one a day.
bool IsReached(const Role& role, const G::FirstChargeRewardPo& row) {
  // Rows with firstCharge 0 ask for a sum in yuan: a capital of 6 needs 60 jade in total. The
  // others count days with the first payment as day 1: paid on day 100, the row for day 3 opens on
  // day 102. A firstDay of 0 means that nothing was paid yet.
  const Payments& paid = role.Of<Payments>();
  if (row.firstCharge == 0) return paid.total >= row.capital * kJade;
  return paid.firstDay > 0 && GameDay() - paid.firstDay + 1 >= row.firstCharge;
}

void SendFirstRewards(Session& session, Role& role) {
  enum { kNotYet = -1, kReady, kTaken };
  FirstRewards& rewards = role.Of<FirstRewards>();
  std::vector<ByteArray> states;
  for (const auto row : All<G::FirstChargeRewardPo>()) {
    const int state = rewards.taken.contains(row->id) ? kTaken : IsReached(role, *row) ? kReady : kNotYet;
    states.push_back(Bytes(Varint{row->id}, state));
  }
  session.Answer(ProtocolOut::CMD_PAYAWARD_AWARDSTALL, role.Of<Payments>().total / kJade, SecondsOfOffer(role, rewards),
                 Short(states.size()), states);
}

void TakeFirstReward(Session& session, Role& role, ByteArray& command) {
  const int id = command.ReadInt();
  const auto row = Find<G::FirstChargeRewardPo>(id);
  // The row is tested first, as an unknown id finds none. Career 0 fits every clan. Whether the
  // reward was taken already isn't asked here; Claim is handed the set of taken ids for that, and
  // if it declines, this method answers nothing more.
  const bool fits = row && (row->Career == 0 || row->Career == role.clan) && IsReached(role, *row);
  if (!fits) return session.Answer(ProtocolOut::CMD_PAYAWARD_AWARDTYPE, 0);
  if (!Claim(session, role, role.Of<FirstRewards>().taken, id, row->reward)) return;
  session.Answer(ProtocolOut::CMD_PAYAWARD_AWARDTYPE, 1);
  SendFirstRewards(session, role);
}

// Payment

void SendProducts(Session& session, Role& role) {
  std::vector<Varint> keys;
  for (const int key : role.Of<Payments>().products) keys.push_back({key});
  session.Answer(ProtocolOut::CMD_RECHARGED_TEMIDS, Short(keys.size()), keys);
}

// The sums are raised before anything is sent or a listener called, because the pages and
// listeners read them from the role. The price is in yuan and is booked in jade: 6 yuan are 60.
void Deliver(Session& session, Role& role, const G::RechargePo& product) {
  Payments& paid = role.Of<Payments>();
  const int jade = G::text::Int(product.price) * kJade;
  // True just for the first purchase of this key, which earns firstReward in place of reward.
  const bool first = paid.products.insert(product.KeyID).second;
  if (paid.firstDay == 0) paid.firstDay = GameDay();
  const int before = *paid.today;
  *paid.today += jade;
  // Once the date's ranking has ended, a payment still counts for the day and the total but no
  // longer for the rank.
  if (LastPayDay() < CalendarDay()) *paid.ranked += jade;
  paid.total += jade;
  role.Of<Vip>().progress += jade;
  // Counts a day when this payment crosses the amount, thus once a day for each amount. With 60
  // jade paid before and 300 now, today stands at 360: the 300 is crossed and counted, the 60 was
  // reached earlier, and 980 isn't reached.
  for (const int amount : kDailyAmounts) paid.days[amount] += before < amount && *paid.today >= amount;
  session.Answer(ProtocolOut::CMD_ORDER_NOTIFY, Varint{product.id}, std::uint8_t{first});
  Give(session, role, product.getMoneyNum);
  Give(session, role, first ? product.firstReward : product.reward);
  SendProducts(session, role);
  SendFirstRewards(session, role);
  SendVip(session, role);
  for (const auto listener : Listeners()) listener(session, role, product);
}

void DeliverOwed(Session& session, Role& role) {
  // The list is emptied before the first delivery. Both the timer of an order and the entry of a
  // role call this, and whichever comes second finds nothing left, so an order isn't delivered
  // twice.
  for (const int id : std::exchange(role.Of<Payments>().owed, {})) Deliver(session, role, *Find<G::RechargePo>(id));
}

// The channel takes the money, and says so. Whoever has lost his line by then has it when he is back.
void Order(Session& session, Role& role, ByteArray& command) {
  constexpr int kMoment = 1000;
  const auto product = Find<G::RechargePo>(command.ReadInt());
  if (!product) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  session.Answer(ProtocolOut::CMD_ORDER_CREATE, "order" + std::to_string(Now()), Varint{product->id}, "");
  role.Of<Payments>().owed.push_back(product->id);
  session.After(kMoment, [&session, &role] { DeliverOwed(session, role); });
}

// A client without a channel has no way to pay. Buys the product whose key the setting "product" names, else the
// cheapest that the role hasn't bought, those of the recharge page before the packs of other pages.
void PayNext(Session& session, Role& role) {
  const int wanted = Settings::Number("product");
  auto products = G::Where(All<G::RechargePo>(), [&](const auto& row) {
    return wanted != 0 ? row->KeyID == wanted : !role.Of<Payments>().products.contains(row->KeyID);
  });
  // False sorts before true, so products with isShow set come first, and among those the lowest
  // price as a number. Equal ones keep the order of the table.
  std::ranges::stable_sort(products, {},
                           [](const auto& row) { return std::pair(row->isShow == 0, G::text::Int(row->price)); });
  if (!products.empty()) Deliver(session, role, *products.front());
}

}  // namespace

// A row's exp is what it takes to leave its level: who has the exp of row 2 is at level 3. The
// next level must have a row of its own, so the last row can't lift a role beyond the table.
int VipLevel(const Role& role) {
  int level = 0;
  for (const auto row : All<G::VipPo>()) {
    if (Held(role, Points::VIP_EXP) >= row->exp && LevelRow(row->level + 1)) level = row->level + 1;
  }
  return level;
}

int VipAllowance(const Role& role, G::VipSVO::Function function) {
  int times = 0;
  // The last row up to the role's level that names the function decides. Rows without an entry for
  // it leave the earlier value standing, and without any entry the answer is 0.
  for (const auto row : All<G::VipPo>()) {
    const auto entry = row->level <= VipLevel(role) ? G::VipSVO(row).GetKey(function) : std::nullopt;
    if (entry) times = entry->param0;
  }
  return times;
}

int PaidToday(const Role& role) { return *role.Of<Payments>().today; }
int PaidOnDate(const Role& role) { return *role.Of<Payments>().ranked; }

int LastPayDay() {
  // Until the closing hour the last ended ranking is yesterday's, from then on today's. Hence
  // LastPayDay() < CalendarDay() means that today's ranking is still open.
  const bool over = G::GameApp::convertToDateTime(Now()).Hour() >= G::RechargeTodayProxy::TIME_END_HOUR;
  return CalendarDay() - !over;
}

EverydayPayRanks PayRanks(const Role& role, int (*paid)(const Role& role)) {
  // Whoever has paid nothing isn't listed. The sort is stable, so equal sums keep the order of
  // People(), and ranks run from 1 without shared places. The role's own rank is set just when it
  // is in the list, its own sum always.
  auto payers = G::Where(People(), [&](const auto& one) { return paid(*one) > 0; });
  std::ranges::stable_sort(payers, std::greater(), [&](const auto& one) { return paid(*one); });
  EverydayPayRanks ranks;
  for (int rank = 0; const auto& one : payers) {
    ranks.everydayPayRank.push_back({++rank, one->id, one->name, one->clan, paid(*one)});
    if (one.get() == &role) ranks.selfRank = rank;
  }
  ranks.selfValue = paid(role);
  return ranks;
}

void OnPayment(void (*act)(Session&, Role&, const G::RechargePo&)) { Listeners().push_back(act); }

void ServePayments(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_ORDER_CREATE, Order}, {ProtocolIn::CMD_PAYAWARD_AWARDTYPE, TakeFirstReward}});
  server.OnRole(TurnIntoExperience);
  server.OnRole(TakePack);
  server.OnRole(TakeDaily);
  for (const auto tell : {SendProducts, SendVip}) server.Follow(tell);
  for (const auto tell : {SendFirstRewards, GiveQuests}) server.OnDay(tell);
  server.OnEntry(DeliverOwed);
  OnLevelUp(SendFirstRewards);
  OnFinished(FinishQuest);
  server.OnPromotion([](Role& role) { role.points[Points::VIP_EXP] = LevelRow(2)->exp; });
  server.OnOrder("pay", PayNext);
}
