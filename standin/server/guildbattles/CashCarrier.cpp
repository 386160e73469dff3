/*
 * Runs the escort cart that a guild's leaders can send once a day along a fixed way. Offer,
 * Upgrade and SendOff all ask GuildToSend first, so one rule decides who may act and whether a
 * cart is left. SendOff puts a creature on the leader's ground and records it in runs; from then
 * on Watch calls DriveOn every second, which steers it from point to point, halts it when no
 * member is near, and calls End on arrival or when time is up. The grades and the carts already
 * sent are kept for the day in the realm's CartYard, whereas runs and newest live only in memory.
 */
#include <deque>

#include "config/records/GuildDartsPo.h"
#include "config/records/ScenePo.h"
#include "features/activities/ActivityId.h"
#include "features/guild/GangVO.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/guildbattles/GuildBattles.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

// The guild's escort cart. It drives on while a member is near it.

namespace {

using Carts = G::CashCarrierProxy;

constexpr std::int16_t kDone = 1;

// A guild enters sent when its cart's run ends, not when it starts. While it is on the road, runs
// is what tells that the cart is taken.
struct CartYard {
  Today<std::map<int, int>> grades;  // above the first, by guild
  Today<std::set<int>> sent;

  void Fields(auto& f) { f("grades", grades, "sent", sent); }
};

// Only the creature's id is kept, and CartOf looks it up anew each time, so no pointer into the
// ground's creatures is held between ticks.
struct Escorted {
  std::shared_ptr<Ground> ground;
  int cart = 0, quality = 1;                     // the creature's id
  std::deque<engine::Vector3> way;               // that is ahead
  std::map<std::int64_t, std::int64_t> escorts;  // when each was last on the road
};

std::map<int, Escorted> runs;  // by guild
std::map<int, int> newest;     // the last cart of each, the only one that its members' clients still follow

// Grades count the upgrades bought today, so a guild without an entry has quality 1, and one with
// two upgrades has 3.
int QualityOf(int guild) { return 1 + G::ValueOr(*Realm().Of<CartYard>().grades, guild); }
int CarrierOf(const Role& role) { return Carts::getCarrierId(role.scene, QualityOf(GuildOf(role).id), role.camp); }

// Of a leader, where there are carts, and while it has one left. None for all others.
Guild* GuildToSend(const Role& role) {
  Guild* guild = MyGuild(role);
  // A lower rank number stands higher, so this lets through the deputy and those above.
  const bool leads = guild && guild->members.at(role.id).rank <= G::GangPosition::GANG_DEPUTY_LEADER;
  const bool left = leads && !runs.contains(guild->id) && !Realm().Of<CartYard>().sent->contains(guild->id);
  // A scene without a row in the table has no way for a cart, so nothing can be sent from there.
  return left && G::Find<G::GuildDartsPo>(role.scene) && IsUnderWay(G::ActivityId::kCashCarrier) ? guild : nullptr;
}

Creature* CartOf(const Escorted& run) {
  const auto found = std::ranges::find(run.ground->creatures, run.cart, &Creature::id);
  return found == run.ground->creatures.end() ? nullptr : &*found;
}

void Offer(Session& session, Role& role, ByteArray&) {
  constexpr Varint kOffered{1}, kRefused{0};
  const Guild* guild = GuildToSend(role);
  if (!guild) return session.Answer(ProtocolOut::CMD_GUILDDART_APPLY_DART, kRefused);
  session.Answer(ProtocolOut::CMD_GUILDDART_APPLY_DART, kOffered, Varint{CarrierOf(role)}, guild->gold);
}

void Upgrade(Session& session, Role& role, ByteArray& command) {
  const int carrier = command.ReadInt(), payment = command.ReadInt();
  Guild* guild = GuildToSend(role);
  const bool inGold = payment == Carts::kPayGold;
  const auto cost = inGold ? Carts::getUpgradeGoldCost(role.scene, carrier + 1)
                           : Carts::getUpgradeGuildMoneyCost(role.scene, carrier + 1);
  // The client names the carrier that it wants to improve, and it must be the present one. A
  // repeated request thus fails once the first has gone through, instead of paying for another
  // step. No cost means that there is no next carrier.
  if (!guild || carrier != CarrierOf(role) || !cost || (!inGold && guild->gold < *cost)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // The grade rises only after the payment. Gold comes from the leader's own purse and may still
  // fail here; guild money was checked above.
  if (inGold && !Pay(session, role, G::ResourcePointType::GOLDINGOT, *cost)) return;
  if (!inGold) AddGold(*guild, -*cost);
  ++(*Realm().Of<CartYard>().grades)[guild->id];
  session.Answer(ProtocolOut::CMD_GUILDDART_UPGRADE_DART, Varint{CarrierOf(role)}, guild->gold);
}

// Reads pairs that are split by commas, each as x|z with height 0: "10|20,30|40" becomes (10, 0,
// 20) and (30, 0, 40).
std::deque<engine::Vector3> ReadWay(G::Cell points) {
  std::deque<engine::Vector3> way;
  G::text::EachPiece(points.Text(), ',', [&](std::string_view point) {
    const auto part = G::text::Ints(point, '|');
    way.emplace_back(part.at(0), 0, part.at(1));
  });
  return way;
}

void SendOff(Session& session, Role& role, ByteArray&) {
  constexpr std::int16_t kRefused = 0;
  constexpr int kMinutes = 10;
  Guild* guild = GuildToSend(role);
  const auto cost = Carts::getRunCost(role.scene, CarrierOf(role));
  // The guild's money is checked before anything changes, so a refusal leaves no cart and costs
  // nothing.
  if (!guild || !cost || guild->gold < *cost) {
    return session.Answer(ProtocolOut::CMD_GUILDDART_DART_START, kRefused);
  }
  AddGold(*guild, -*cost);
  const auto way = ReadWay(G::Find<G::GuildDartsPo>(role.scene)->bluePath);
  Creature& cart = AddCreature(*role.ground, {.row = CarrierOf(role), .place = way.front(), .safe = true});
  // The way keeps its first point although the cart already stands there; DriveOn drops it at the
  // first tick.
  runs[guild->id] = {role.ground, cart.id, QualityOf(guild->id), way, {}};
  // Overwritten by the guild's next cart and never removed, so End can tell whether its news is
  // still about the cart that the clients follow.
  newest[guild->id] = cart.id;
  role.ground->run.ends = Now() + kMinutes * 60'000;
  ShowOn(*role.ground, Packet(ProtocolOut::CMD_GUILDDART_DART_CHANGE_NAME, Varint{cart.id}, guild->name));
  TellGuild(*guild, ProtocolOut::CMD_GUILDDART_DART_START, kDone, Varint{cart.id}, Varint{role.scene});
  for (const SessionPtr& other : Playing()) {
    other->Answer(ProtocolOut::CMD_GUILDDART_DART_BROADCAST, Varint{role.camp}, guild->name, Varint{cart.row},
                  Varint{role.scene});
  }
}

void Trace(Session& session, Role& role, ByteArray&) {
  const int guild = GuildOf(role).id;
  const auto run = runs.find(guild);
  const Creature* cart = run == runs.end() ? nullptr : CartOf(run->second);
  // Whoever has left the guild follows no more. All others hear of its end.
  if (guild == 0) return session.Answer(ProtocolOut::CMD_GUILDDART_DART_SUCCESS, Varint{0});
  // Without a cart the request gets no reply.
  if (!cart) return;
  const auto hundredth = [](float part) { return Hundredth(part).value; };
  const std::string place =
      G::Format("{0},{1},{2}", hundredth(cart->place.x), hundredth(cart->place.y), hundredth(cart->place.z));
  session.Answer(ProtocolOut::CMD_GUILDDART_DART_TRACE, Varint{cart->id}, place);
}

// A cart bears the name of the guild whose it is.
void Name(Session& session, Role&, ByteArray& command) {
  const int cart = command.ReadInt();
  for (const auto& [id, run] : runs) {
    // The message brings just the creature's id, so the runs are searched for it. An unknown id
    // gets no reply.
    if (run.cart != cart) continue;
    session.Answer(ProtocolOut::CMD_GUILDDART_DART_CHANGE_NAME, Varint{cart}, GuildNumbered(id).name);
  }
}

// Takes the second number of each entry and picks by position, not by the first number: quality 2
// of "1|100,2|150" gives 150. The entries must therefore stand in the order of quality.
int ValueOf(G::Cell column, int quality) {
  std::vector<int> values;
  G::text::EachPiece(column.Text(), ',',
                     [&](std::string_view entry) { values.push_back(G::text::Ints(entry, '|').at(1)); });
  return values.at(quality - 1);
}

void Reward(Session& session, Role& role, const G::GuildDartsPo& row, int quality) {
  Give(session, role, G::ResourcePointType::EXPERIENCE, ValueOf(row.rewardExp, quality));
  Give(session, role, G::ResourcePointType::GAMGCONTRIBUTION, ValueOf(row.rewardContribute, quality));
}

// Members on the road share the reward.
void End(int id, const Escorted& run, bool arrived) {
  constexpr int kPatience = 30'000;
  RemoveCreature(*run.ground, run.cart);
  // Marked even when the guild no longer exists or the cart came too late, so a failed run uses up
  // the day's cart too.
  Realm().Of<CartYard>().sent->insert(id);  // one that the server's end has stopped can be sent again
  Guild* guild = KnownGuild(id);
  if (!guild) return;
  const auto row = G::Find<G::GuildDartsPo>(run.ground->scene);
  if (arrived) AddGold(*guild, ValueOf(row->rewardCoin, run.quality));
  for (const auto& [member, rank] : guild->members) {
    Role& role = *Known(member);
    // Somebody last seen on the road up to 30 seconds ago still shares in it, if his ground is
    // still the same. A member never seen there counts as time 0, which is far too long ago.
    const bool escorts = role.ground == run.ground && Now() - G::ValueOr(run.escorts, member) <= kPatience;
    // Everything is captured by value, as the run is erased right after this and the call may come
    // later. All members hear how it ended, but just the escorts of a cart that arrived are paid.
    TellOnceThere(role, [=, quality = run.quality, cart = run.cart, day = GameDay()](Session& session, Role& escort) {
      if (newest[id] == cart) session.Answer(ProtocolOut::CMD_GUILDDART_DART_SUCCESS, Varint{arrived});
      if (!arrived || !escorts) return;
      Reward(session, escort, *row, quality);
      if (day == GameDay()) CountActivity(session, escort, G::ActivityId::kCashCarrier);
    });
  }
}

// False once it has ended.
bool DriveOn(int guild, Escorted& run) {
  constexpr float kNear = 15;
  Creature& cart = *CartOf(run);
  for (const Role* one : Present(*run.ground)) {
    // Being anywhere on the ground is enough for the reward. Common members aren't noted, so they
    // earn nothing.
    if (!one->common && GuildOf(*one).id == guild) run.escorts[one->id] = Now();
  }
  // The comparison is exact, so the cart has to come to stand on the very point that it was given
  // as home.
  if (cart.place == run.way.front()) run.way.pop_front();
  const bool late = Now() >= run.ground->run.ends;
  if (late || run.way.empty()) {
    // If the last point and the time limit fall into the same tick, the limit wins and the cart
    // counts as lost.
    End(guild, run, !late);
    return false;
  }
  // Common members do count here, so one of them nearby is enough to keep the cart moving.
  const bool escorted = std::ranges::any_of(Present(*run.ground), [&](const Role* one) {
    return GuildOf(*one).id == guild && Distance(one->place, cart.place) < kNear;
  });
  // Setting its home to where it stands halts the cart until the next tick finds somebody within
  // 15.
  cart.home = escorted ? run.way.front() : cart.place;
  return true;
}

void Watch() {
  for (auto run = runs.begin(); run != runs.end();) {
    // Erasing gives the next iterator, so the loop can go on. DriveOn must not erase the run
    // itself, as its reference is in use until it returns.
    run = DriveOn(run->first, run->second) ? std::next(run) : runs.erase(run);
  }
}

}  // namespace

void ServeCashCarrier(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_GUILDDART_APPLY_DART, Offer},
                 {ProtocolIn::CMD_GUILDDART_DART_CHANGE_NAME, Name},
                 {ProtocolIn::CMD_GUILDDART_DART_START, SendOff},
                 {ProtocolIn::CMD_GUILDDART_DART_TRACE, Trace},
                 {ProtocolIn::CMD_GUILDDART_UPGRADE_DART, Upgrade}});
  // A member who logs in during the run has missed its start, so it is told again.
  server.OnEntry([](Session& session, Role& role) {
    const auto found = runs.find(GuildOf(role).id);
    if (found == runs.end()) return;
    const Escorted& run = found->second;
    session.Answer(ProtocolOut::CMD_GUILDDART_DART_START, kDone, Varint{run.cart}, Varint{run.ground->scene});
  });
  server.OnArrival([](Session& session, Role& role) {
    for (const auto& [id, run] : runs) {
      if (run.ground != role.ground) continue;
      session.Answer(ProtocolOut::CMD_GUILDDART_DART_CHANGE_NAME, Varint{run.cart}, GuildNumbered(id).name);
    }
  });
  EachSecond(server, Watch);
}
