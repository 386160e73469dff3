/*
 * Answers requests about mounts, companions and the island, largely with fixed figures. What a
 * role can change lies in its Company: who fights, who is locked, the line-up and the draws left
 * on the island. The handlers change it and answer with the new state, and the list of companions
 * is built from it on each request, so both agree. On entry a veteran role is also sent its
 * mounts, soul stones and the recruiting events.
 */
#include "net/messages/Mounts.h"

#include "features/items/ResourcePointType.h"
#include "net/ErrorCode.h"
#include "net/messages/Appearance.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"

// Mounts, soul stones and companions.

namespace {

using engine::New;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using namespace msg;
using Points = G::ResourcePointType;

constexpr std::uint8_t kDone = 1;
constexpr Varint kZero{0}, kFirst{1};

struct Company {
  std::int64_t fights = 1;  // 0 for none
  std::set<std::int64_t> locked;
  std::array<std::int64_t, 3> lineUp{};
  int islandDraws = 20;

  // Names each field for the visitor f, which doesn't see a field that is left out here.
  void Fields(auto& f) { f("fights", fights, "locked", locked, "lineUp", lineUp, "islandDraws", islandDraws); }
};

G::ByteArray Companion(const Role& role, std::int64_t id, const std::string& name, int kind, std::int16_t level) {
  constexpr std::uint8_t kNone = 0, kOne = 1;
  const auto numbers = [](std::initializer_list<int> values) {
    return std::vector<Varint>(values.begin(), values.end());
  };
  // Level 1 stands for an untouched companion: no growth yet and six equal talents of 500.
  const bool fresh = level == 1;  // another can absorb it
  const auto growth = Bytes(Varint{fresh ? 0 : 120}, Varint{1100}, Varint{5}, "2|0|1|0|2", numbers({12, 8, 9, 7, 10}));
  const auto talents = Bytes(numbers({900, 880, 860, 940, 820, 870}),
                             fresh ? std::vector(6, Varint{500}) : numbers({640, 610, 590, 700, 560, 600}));
  const auto place = std::ranges::find(role.Of<Company>().lineUp, id);
  // Place in the line-up from 0, or -1 outside it: with 3, 1, 0 lined up, companion 1 gets 1 and
  // companion 2 gets -1.
  const auto order = static_cast<std::int16_t>(
      place == role.Of<Company>().lineUp.end() ? -1 : place - role.Of<Company>().lineUp.begin());
  const std::uint8_t locked = role.Of<Company>().locked.contains(id), fights = role.Of<Company>().fights == id;
  const auto state = Bytes(Varint{0}, locked, order, fights, kNone, kNone, kNone, Varint{0}, kNone);
  const auto skills = Bytes(kOne, Varint{31}, kOne, Varint{41}, kNone);
  // The last number grows with the level: 4600 at level 12, 4050 at level 1.
  return Bytes(id, name, Varint{kind}, level, growth, talents, state, skills, std::int64_t{4000 + level * 50});
}

void Companions(Session& session, Role& role, G::ByteArray&) {
  const std::vector heroes{Companion(role, 1, "阿青", 2, 12), Companion(role, 2, "苦行僧", 3, 1),
                           Companion(role, 3, "苦行僧", 3, 5)};
  session.Answer(ProtocolOut::CMD_HERO_LIST, static_cast<std::int16_t>(heroes.size()), heroes);
}

void LineUp(Session& session, Role& role, G::ByteArray& command) {
  // Reads three ids in the order of the places and overwrites the whole line-up, so a request has
  // to carry all three.
  for (std::int64_t& place : role.Of<Company>().lineUp) place = command.ReadLong();
  session.Answer(ProtocolOut::CMD_HERO_LINEUP, kDone, role.Of<Company>().lineUp[0], role.Of<Company>().lineUp[1],
                 role.Of<Company>().lineUp[2]);
}

void LockCompanion(Session& session, Role& role, G::ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  // A switch: erase removes a lock that is there, and 0 erased means there was none, so one is
  // set.
  const std::uint8_t locked = role.Of<Company>().locked.erase(id) == 0;
  if (locked) role.Of<Company>().locked.insert(id);
  session.Answer(ProtocolOut::CMD_HERO_LOCK, kDone, id, locked);
}

void CallCompanion(Session& session, Role& role, G::ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  // Only one fights at a time. Calling the one who fights sends him away and leaves 0; calling
  // another puts him in the first one's place.
  const std::uint8_t fights = role.Of<Company>().fights != id;
  role.Of<Company>().fights = fights ? id : 0;
  session.Answer(ProtocolOut::CMD_HERO_SET_ISFIGHT, kDone, id, fights);
}

void CompanionsStrength(const SessionPtr& session, G::ByteArray&) {
  std::vector<Varint> values;
  for (const int value : {12, 8, 9, 7, 10, 2400, 160, 90, 180, 85}) values.push_back({value});
  // The count goes ahead in a single byte, so the list can't grow beyond 255 values.
  session->Answer(ProtocolOut::CMD_HERO_GETATTRIBUTE, static_cast<std::uint8_t>(values.size()), values);
}

void Island(Session& session, Role& role, G::ByteArray&) {
  constexpr std::uint8_t kNoNewRoom = 0;
  std::vector<Varint> fields;  // rooms and points, then the draws
  // Three pairs and one number: the 3 sent ahead counts the pairs, and the draws stand last,
  // outside that count.
  for (const int value : {1, 12, 2, 7, 3, 1, role.Of<Company>().islandDraws}) fields.push_back({value});
  session.Answer(ProtocolOut::CMD_KNIGHT_ISLAND_PRE, std::int16_t{3}, fields, kNoNewRoom);
}

void TakeIslandsPrize(Session& session, Role& role, G::ByteArray& command) {
  constexpr int kCopperPerDraw = 100;
  if (role.Of<Company>().islandDraws == 0) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  // The exchange takes the draws as it pays for them, so asking again is refused. The first 20
  // bring 2000 copper.
  Give(session, role, Points::COPPER, kCopperPerDraw * std::exchange(role.Of<Company>().islandDraws, 0));
  // Shows the draws at 0. Island takes the command for its signature alone and reads nothing from
  // it.
  Island(session, role, command);
}

void IslandsJackpot(const SessionPtr& session, G::ByteArray&) {
  session->Answer(ProtocolOut::CMD_KNIGHT_ISLAND_GOLDPOOL, std::int16_t{1}, "路人甲", Varint{800}, Varint{2}, Varint{0},
                  Varint{5200});
}

// These two return their answers instead of sending them through the session.
S2CMountHorsemanship Horsemanship(const Role&, const C2SMountHorsemanship&) { return {0, 4, 1, 2}; }
S2CMountMaster Mastery(const Role&, const C2SMountMaster&) { return {{{1, 3}, {2, 1}}}; }

void SendRecruiting(Session& session) {
  constexpr int kDay = 86'400;
  const int end = NowInSeconds() + kDay;
  constexpr std::int64_t kNever = -1, kRival = 2, kPoints = 90;
  const auto numbers = [](std::initializer_list<int> values) {
    return std::vector<Varint>(values.begin(), values.end());
  };
  session.Answer(ProtocolOut::CMD_HERO_RECRUIT_INFO, kFirst, kNever, kNever, kZero);
  session.Answer(ProtocolOut::CMD_TAIXUAN_INFO, numbers({1, 2, 50}));
  // Reckoned from the moment of entry, so the event is always under way: it puts one time a day
  // back, one a day ahead and one two days ahead. At second 1,000,000 these are 913,600, 1,086,400
  // and 1,172,800.
  const auto times = numbers({1, end - 2 * kDay, end, end + kDay, 1, 1, 3});
  session.Answer(ProtocolOut::CMD_LIMITRECRUIT_INFO, times, "招募得积分，上榜有奖励。", numbers({10, 1}), kRival,
                 "路人甲", kPoints, std::int64_t{0}, kZero);
}

void SendMountsAndStones(Session& session, Role& role) {
  if (!role.veteran) return;
  constexpr int kForGood = 3, kFirstOfBag = 100;
  session.Answer(S2CDressList{.list = {{2011, 0, kForGood, 0, 2}, {301, 0, kForGood, 0, 1}, {401, 0, kForGood, 0, 1}}});
  session.Answer(S2CSoulStoneSlotList{.idx = {1, 2, 3}});
  session.Answer(
      S2CSoulStoneList{.stone = {{1, 151, 1}, {2, 231, 2}, {3, 361, kFirstOfBag}, {4, 131, kFirstOfBag + 1}}});
  SendRecruiting(session);
}

}  // namespace

void ServeMounts(GameServer& server) {
  server.OnRole(Horsemanship);
  server.OnRole(Mastery);
  // These two answer everybody alike and so are registered without a role; the handlers in the
  // table below take one.
  server.On(ProtocolIn::CMD_HERO_GETATTRIBUTE, CompanionsStrength);
  server.On(ProtocolIn::CMD_KNIGHT_ISLAND_GOLDPOOL, IslandsJackpot);
  server.OnRole({{ProtocolIn::CMD_HERO_LINEUP, LineUp},
                 {ProtocolIn::CMD_HERO_LIST, Companions},
                 {ProtocolIn::CMD_HERO_LOCK, LockCompanion},
                 {ProtocolIn::CMD_HERO_SET_ISFIGHT, CallCompanion},
                 {ProtocolIn::CMD_KNIGHT_ISLAND_DRAW_AWARD, TakeIslandsPrize},
                 {ProtocolIn::CMD_KNIGHT_ISLAND_PRE, Island}});
  server.Hear({ProtocolIn::CMD_HERO_GETRELIVELIST, ProtocolIn::CMD_KNIGHT_ISLAND_SEND_UNLOCKINFO,
               ProtocolIn::CMD_VIEW_HERO_XILIAN});
  server.OnEntry(SendMountsAndStones);
}
