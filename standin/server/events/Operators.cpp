/*
 * Runs a fixed table of events, kEvents, in which a role either claims prizes for amounts paid or
 * spent, or trades goods for others. TellList sends the table itself and TellProgress what a role
 * has reached and taken. TakeReward and Trade check a request against both, note it in
 * OperatorsDeeds, give the prize and send the progress again. Collect gathers the prizes that a
 * veteran earned but did not claim; trades have no such leftovers.
 */
#include "config/Entries.h"
#include "features/events/OperateProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Listed.h"
#include "standin/server/events/Events.h"
#include "util/Lists.h"
#include "util/Text.h"

// The events that operators set up on the running server.

namespace {

using Model = G::OperateProxy;

// prize lists item|count pairs parted by commas, and the key of a trade has the same form.
struct Gear {
  std::string key;  // the amount to reach; of a trade, what it costs
  int times;
  const char *prize, *title;
};
struct Event {
  int id;
  const char* name;
  std::vector<Gear> gears;  // numbered from 1
};

// Taken counts are saved by amount, or for trades by position. Changing an amount or reordering
// the gears of a trade therefore detaches the saved counts from what they were for.
const std::vector<Event> kEvents{
    {Model::DYNOPERATING_ACTIVITY_RECHARGE_CUMULATE,
     "累计充值|已充值：|活动期间充值越多，奖励越丰厚",
     {{"60", 1, "101001|1", "累计充值60玉璧"}, {"300", 1, "101002|3,100003|30", "累计充值300玉璧"}}},
    {Model::DYNOPERATING_ACTIVITY_RECHARGE_CUMULATE_DAY,
     "每日累充|今日已充值：|每日凌晨重新累计",
     {{"60", 1, "101003|1", "今日充值60玉璧"}}},
    {Model::DYNOPERATING_ACTIVITY_CONSUME_CUMULATE,
     "累计消费|已消费：|活动期间消费玉璧可得返利",
     {{"100", 1, "101001|5", "累计消费100玉璧"}, {"1000", 1, "102003|2", "累计消费1000玉璧"}}},
    {Model::DYNOPERATING_ACTIVITY_QIANGGOU_NORESET,
     "限时抢购| |数量有限，先到先得",
     {{"100003|60", 3, "101002|6", "丹药礼包"}, {"100004|120", 1, "102003|20", "玄铁礼包"}}},
    {Model::DYNOPERATING_ACTIVITY_EXCHANGE,
     "物品兑换| |收集材料，换取珍宝",
     {{"101001|3,102001|1", 5, "102003|1", ""}, {"101003|2", 2, "101002|4", ""}}}};

struct OperatorsDeeds {
  ThisTime<std::map<int, std::map<int, int>>> taken;  // by event, then by key
  Today<std::map<int, int>> takenToday;

  void Fields(auto& f) { f("taken", taken, "takenToday", takenToday); }
};

bool IsDaily(const Event& event) { return event.id == Model::DYNOPERATING_ACTIVITY_RECHARGE_CUMULATE_DAY; }

// The daily map has no level for the event, which works because IsDaily holds for a single id. A
// second daily event would share its counts.
std::map<int, int>& TakenOf(Role& role, const Event& event) {
  OperatorsDeeds& deeds = role.Of<OperatorsDeeds>();
  return IsDaily(event) ? *deeds.takenToday : (*deeds.taken)[event.id];
}

bool IsTrade(const Event& event) {
  return Model::isLimitTimeBuyActivity(event.id) || Model::isExchangeActivity(event.id);
}

// Means nothing for trades, which would fall through to the sum paid; callers rule them out first.
int Amount(Role& role, const Event& event) {
  if (event.id == Model::DYNOPERATING_ACTIVITY_CONSUME_CUMULATE) return Spent(role);
  return IsDaily(event) ? *role.Of<Payments>().today : SeasonOf(role).paid;
}

void TellProgress(Session& session, Role& role) {
  constexpr Varint kZero{0};
  const Varint start{static_cast<int>(EventStart() / 1000)}, end{static_cast<int>(EventEnd() / 1000)};
  std::vector<ByteArray> all;
  for (const Event& event : kEvents) {
    std::set<int> keys;
    std::string taken, offered;
    for (const auto& [key, count] : TakenOf(role, event)) {
      keys.insert(key);
      taken += (taken.empty() ? "" : ",") + std::to_string(key) + "|" + std::to_string(count);
    }
    for (int number = 0; const Gear& gear : event.gears) {
      // Trades go by position from 1, the rest by amount. With 100 paid, the gears 60 and 300 give
      // the offer 60|1 alone. It stays in the offer after it was taken, and the taken list tells
      // the two apart.
      const int key = IsTrade(event) ? ++number : G::text::Int(gear.key);
      const bool earned = !IsTrade(event) && Amount(role, event) >= key;
      if (earned) offered += (offered.empty() ? "" : ",") + std::to_string(key) + "|1";
    }
    all.push_back(Bytes(Varint{event.id}, start, end, end, Varint{IsTrade(event) ? 0 : Amount(role, event)}, kZero,
                        kZero, Listed(keys), taken, offered, ""));
  }
  session.Answer(ProtocolOut::CMD_DYNOPERATING_ACTIVITY_INFO, Short(all.size()), all);
}

void TellList(Session& session, Role&) {
  const Varint start{static_cast<int>(EventStart() / 1000)}, end{static_cast<int>(EventEnd() / 1000)};
  std::vector<ByteArray> all;
  for (const Event& event : kEvents) {
    std::vector<ByteArray> gears;
    for (const Gear& gear : event.gears) {
      const Varint number{static_cast<int>(gears.size()) + 1};
      gears.push_back(Bytes(number, gear.key, number, Varint{gear.times}, gear.prize, gear.title));
    }
    all.push_back(Bytes(Varint{event.id}, start, end, end, event.name, "", Short(gears.size()), gears));
  }
  session.Answer(ProtocolOut::CMD_DYNOPERATING_ACTIVITY_LIST, Short(all.size()), all);
}

void TakeReward(Session& session, Role& role, ByteArray& command) {
  const auto event = std::ranges::find(kEvents, command.ReadInt(), &Event::id);
  const int key = command.ReadInt();
  // Testing for the end first keeps an unknown id from being dereferenced. Such an id, or a trade,
  // leaves gears empty, so the search below fails and the request is refused.
  const bool known = event != kEvents.end() && !IsTrade(*event);
  const auto gears = known ? event->gears : std::vector<Gear>();
  // Keys are compared as text, so an amount in the table must be written as plain digits: 60
  // matches "60" but not "060".
  const auto gear = std::ranges::find(gears, std::to_string(key), &Gear::key);
  // ValueOr reads without entering the key. That matters because Collect takes the mere presence
  // of a key as taken, whatever its count.
  if (gear == gears.end() || Amount(role, *event) < key || G::ValueOr(TakenOf(role, *event), key) >= gear->times) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (!HasRoom(session, role)) return;
  ++TakenOf(role, *event)[key];
  Give(session, role, gear->prize);
  session.Answer(ProtocolOut::CMD_DYNOPERATING_GET_AWARD, Varint{event->id}, Varint{key}, Varint{1});
  TellProgress(session, role);
}

void Trade(Session& session, Role& role, ByteArray& command) {
  const auto event = std::ranges::find(kEvents, command.ReadInt(), &Event::id);
  const int number = command.ReadInt();
  // The bounds make at(number - 1) valid: with two gears, 1 and 2 pass, 0 and 3 do not.
  const bool known = event != kEvents.end() && IsTrade(*event) && number >= 1 && number <= std::ssize(event->gears);
  if (!known || G::ValueOr(TakenOf(role, *event), number) >= event->gears.at(number - 1).times) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  const Gear& gear = event->gears.at(number - 1);
  // Room comes first, so that nothing is paid for goods that could not be taken in.
  if (!HasRoom(session, role) || !Pay(session, role, gear.key)) return;
  ++TakenOf(role, *event)[number];
  Give(session, role, gear.prize);
  TellProgress(session, role);
}

template <bool kDaily>
void Collect(Role& role, Unclaimed& left) {
  for (const Event& event : kEvents) {
    if (IsTrade(event) || IsDaily(event) != kDaily || !role.veteran) continue;
    std::set<int> taken;
    // Add works with a set of keys, so the counts are dropped. That fits gears that can be had
    // once, as those outside trades are in the table.
    for (const auto& [key, count] : TakenOf(role, event)) taken.insert(key);
    for (const Gear& gear : event.gears) {
      const int key = G::text::Int(gear.key);
      left.Add(taken, key, Amount(role, event) >= key, gear.prize);
    }
  }
}

}  // namespace

void ServeOperators(GameServer& server) {
  server.OnRole(
      {{ProtocolIn::CMD_DYNOPERATING_GET_AWARD, TakeReward}, {ProtocolIn::CMD_DYNOPERATING_QIANGGOUORDUIHUAN, Trade}});
  AddEvents(
      {TellList, TellProgress,
       [](Session& session, Role&) { session.Answer(ProtocolOut::CMD_DYNOPERATING_ACTIVITY_LIST, std::int16_t{0}); },
       nullptr, Collect<false>});
  // The daily event is collected as the day ends, while its amount still is that of the day; the
  // others go through AddEvents.
  OnDayEnd(Collect<true>);
}
