
/*
 * Answers a player's requests for practising in the island's rooms and for recruiting by lot.
 * Rooms and Recruiting live on the role and hold what lasts between requests; the handlers check,
 * take payment, change that state and answer with the new figures. Both halves meet in
 * StudyScripture, which asks for open rooms and for a grade that recruiting raises. The day's race
 * starts with the first TellRace, gains its score in Recruit, and pays out through TakeRacePrize
 * or, once the day has turned, EndRace.
 */
#include "config/Entries.h"
#include "config/records/HeroChouPo.h"
#include "config/records/HeroPo.h"
#include "config/records/KnightIslandPo.h"
#include "config/records/NewLVTXJPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TaixuanjingPo.h"
#include "features/companions/QTRecruitProxy.h"
#include "features/companions/TorvinDaoProxy.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Today.h"
#include "standin/server/companions/Companions.h"
#include "standin/server/mail/Mail.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace {

using G::Find;
using Points = G::ResourcePointType;

Dice dice(8);

// The island.

struct Rooms {
  // Indexed by room number less one, so the size is also the number of the last open room. A new
  // role has room 1 open at point 1.
  std::vector<int> points{1};  // reached in each that is open
  int practices = 0;           // since the last prize

  void Fields(auto& f) { f("points", points, "practices", practices); }
};

// The count that goes first is that of rooms, while the list holds two numbers for each: points
// {10, 7} go out as 2, then 1, 10, 2, 7.
void TellRooms(Session& session, const Role& role, bool isNew) {
  const Rooms& rooms = role.Of<Rooms>();
  std::vector<Varint> numbers;
  for (int room = 1; const int point : rooms.points) numbers.insert(numbers.end(), {{room++}, {point}});
  session.Answer(ProtocolOut::CMD_KNIGHT_ISLAND_PRE, Short(rooms.points.size()), numbers, Varint{rooms.practices},
                 Byte(isNew));
}

void TellIsland(Session& session, Role& role, ByteArray&) { TellRooms(session, role, false); }

void TellDoors(Session& session, Role& role, ByteArray&) {
  const int open = static_cast<int>(role.Of<Rooms>().points.size());
  session.Answer(ProtocolOut::CMD_KNIGHT_ISLAND_SEND_UNLOCKINFO, Varint{open}, Varint{open + 1});
}

// For a token. The end of a room opens the next.
void Practise(Session& session, Role& role, ByteArray& command) {
  constexpr int kOfRoom = 10, kBetterToken = 103025;
  const int room = command.ReadInt(), token = command.ReadInt();
  Rooms& rooms = role.Of<Rooms>();
  const bool known = std::ranges::count(G::TorvinDaoPracticeProxy::kTokens, token) > 0;
  if (!known || room < 1 || room > std::ssize(rooms.points)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Space is checked before the token is taken, so a refusal for want of it costs nothing.
  if (!HasRoom(session, role) || !Pay(session, role, token, 1)) return;
  const auto row = Find<G::KnightIslandPo>(room);
  const bool better = token == kBetterToken;
  if (row) Give(session, role, better ? row->rareReward : row->ordinaryReward);
  int& point = G::At1(rooms.points, room);
  // An ordinary token moves one point and the better one two, up to the end of the room: 9 with
  // the better token gives 10, not 11. A finished room still gives rewards, and its point stays at
  // 10.
  point = std::min(point + 1 + better, kOfRoom);
  ++rooms.practices;
  session.Answer(ProtocolOut::CMD_KNIGHT_ISLAND_DRAW, Varint{room}, Varint{point});
  // The next room opens when the last open one is finished and the table has a row for it.
  // Repeating an earlier room stops here, so none is added twice.
  if (point < kOfRoom || room < std::ssize(rooms.points) || !Find<G::KnightIslandPo>(room + 1)) return;
  // This may move the vector's storage and leave `point` dangling, so the answer and the test
  // above have to come first.
  rooms.points.push_back(1);
  session.Answer(ProtocolOut::CMD_KNIGHT_ISLAND_SEND_UNLOCKED, Varint{room + 1});
  TellRooms(session, role, true);
}

void TakePrize(Session& session, Role& role, ByteArray&) {
  constexpr int kCopperEach = 100;
  int& practices = role.Of<Rooms>().practices;
  if (practices == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The count is emptied in the step that reads it, so 20 practices give 2000 copper once and a
  // second request is refused.
  Give(session, role, Points::COPPER, kCopperEach * std::exchange(practices, 0));
  TellRooms(session, role, false);
}

void TellJackpot(const SessionPtr& session, ByteArray&) {
  session->Answer(ProtocolOut::CMD_KNIGHT_ISLAND_GOLDPOOL, std::int16_t{1}, "路人甲", Varint{800}, Varint{2}, Varint{0},
                  Varint{5200});
}

// Recruiting.

// The event of a day: whoever recruits most has a prize when it is over.
struct Race {
  static constexpr int kLasts = 1200;

  // `start` is in seconds, and 0 means that TellRace hasn't begun the race yet.
  int start = 0, score = 0;
  bool rewarded = false;

  void Fields(auto& f) { f("start", start, "score", score, "rewarded", rewarded); }
};

struct Recruiting {
  Today<int> free;                               // common ones
  // -1 stands for never taken: TakeFree treats it as due at once, and Recruit as a sign that the
  // first companion is still owed.
  std::int64_t lastCommon = -1, lastSuper = -1;  // free ones, in seconds
  int scripture = 1, grade = 1, insight = 0;
  Today<Race> race;

  void Fields(auto& f) {
    f("free", free, "lastCommon", lastCommon, "lastSuper", lastSuper, "scripture", scripture, "grade", grade);
    f("insight", insight, "race", race);
  }
};

void TellFree(Session& session, const Role& role) {
  const Recruiting& state = role.Of<Recruiting>();
  session.Answer(ProtocolOut::CMD_HERO_RECRUIT_INFO, Varint{*state.free}, state.lastCommon, state.lastSuper, Varint{0});
}

void TellScripture(Session& session, const Role& role) {
  const Recruiting& state = role.Of<Recruiting>();
  session.Answer(ProtocolOut::CMD_TAIXUAN_INFO, Varint{state.scripture}, Varint{state.grade}, Varint{state.insight});
}

constexpr int kPrizeLetter = 107108, kPrizeLetters = 5;

// Who hasn't fetched the prize by then has it by letter.
void EndRace(Role& role, const Race& race) {
  if (race.score == 0 || race.rewarded) return;
  Post(role, "限时招募奖励", "本期限时招募已经结束，你的奖励随信奉上。",
       G::Format("{0}|{1}", kPrizeLetter, kPrizeLetters));
}

void TellRace(Session& session, Role& role) {
  constexpr int kYes = 1, kFirst = 1, kFeatured = 3;
  constexpr std::int64_t kRival = 2, kItsScore = 90;
  Race& race = *role.Of<Recruiting>().race;
  // Telling the race is what begins it. The start lies a second back, so it is already running
  // when told.
  if (race.start == 0) race.start = NowInSeconds() - 1;
  const std::int64_t own = race.score;
  std::vector ranks{Bytes(kRival, "路人甲", kItsScore)};
  // The role is listed once it has a score. More than 90 puts it first; exactly 90 leaves it
  // behind the rival.
  if (own > 0) ranks.insert(own > kItsScore ? ranks.begin() : ranks.end(), Bytes(role.id, role.name, own));
  session.Answer(ProtocolOut::CMD_LIMITRECRUIT_INFO, Varint{kYes}, Varint{race.start},
                 Varint{race.start + Race::kLasts}, Varint{static_cast<int>(NextDay() / 1000)}, Varint{kYes},
                 Varint{kFirst}, Varint{kFeatured}, "招募得积分，上榜有奖励。", Varint{kFirst},
                 Varint{static_cast<int>(ranks.size())}, ranks, own, Varint{race.rewarded});
}

void TakeRacePrize(Session& session, Role& role, ByteArray&) {
  Race& race = *role.Of<Recruiting>().race;
  const bool over = NowInSeconds() >= race.start + Race::kLasts;
  // The exchange has to come last: it marks the prize as taken, which must not happen while the
  // race runs or the score is 0. On a second request it returns true and leads to the refusal.
  if (!over || race.score == 0 || std::exchange(race.rewarded, true))
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Give(session, role, kPrizeLetter, kPrizeLetters);
  session.Answer(ProtocolOut::CMD_LIMITRECRUIT_GETAWARD);
}

// A free one, when it is due.
bool TakeFree(Recruiting& state, bool common) {
  constexpr int kFreeParam = 429, kCommonWaitParam = 430, kSuperWaitParam = 433;
  std::int64_t& last = common ? state.lastCommon : state.lastSuper;
  if (last >= 0 && last + G::ParamInt(common ? kCommonWaitParam : kSuperWaitParam) > NowInSeconds()) return false;
  // Counted first and taken back when over the limit: with a limit of 5, the sixth try makes 6,
  // fails and leaves 5.
  if (common && ++*state.free > G::ParamInt(kFreeParam)) return --*state.free, false;
  last = NowInSeconds();
  return true;
}

void GainInsight(Recruiting& state, bool common) {
  const auto grade = Find<G::NewLVTXJPo>(state.grade);
  state.insight += common ? grade->silverExp : grade->goldExp;
  // At the last grade insight goes on gathering. Otherwise the surplus is kept: 95 and a gain of
  // 10 against a need of 100 leave 5 in the next grade.
  if (state.insight < grade->exp || !Find<G::NewLVTXJPo>(state.grade + 1)) return;
  state.insight -= grade->exp;
  ++state.grade;
}

bool IsLetter(int item) {
  return std::ranges::any_of(G::All<G::HeroPo>(), [&](const auto& companion) { return companion->itemId == item; });
}

void Recruit(Session& session, Role& role, ByteArray& command) {
  using Recruits = G::QTRecruitProxy;
  constexpr int kTen = 10, kScoreEach = 10;
  const int kind = command.ReadInt(), count = command.ReadInt();
  const bool known = (kind == Recruits::kCommon || kind == Recruits::kSuper) && (count == 1 || count == kTen);
  if (!known) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!HasRoom(session, role)) return;
  Recruiting& state = role.Of<Recruiting>();
  // The first brings a companion: without one, nothing of theirs can be used.
  const bool isFirst = kind == Recruits::kSuper && count == 1 && state.lastSuper < 0;
  const auto [token, price] = Recruits::GetCfg(static_cast<Recruits::Kind>(kind), count);
  // Ten at once are paid for without a look at the free ones; a single one is paid for when
  // TakeFree declines. `isFirst` has to be settled before this, as TakeFree sets `lastSuper`.
  if ((count == kTen || !TakeFree(state, kind == Recruits::kCommon)) && !Pay(session, role, token, price)) return;
  std::vector<G::Row<G::HeroChouPo>> pool;
  std::vector<int> chances;
  for (const auto prize : G::All<G::HeroChouPo>()) {
    if (prize->Classify != kind || (isFirst && !IsLetter(prize->Item))) continue;
    pool.push_back(prize);
    chances.push_back(prize->ItemChance);
  }
  std::string gains;
  for (int i = 0; i < count; ++i) {
    const auto prize = pool.at(dice.ByWeight(chances));
    const int number = dice(prize->Min, prize->Max);
    // Builds pairs parted by commas, such as 5|1,8|3. The client is told this text, and Give works
    // from the same.
    gains += G::Format("{0}{1}|{2}", gains.empty() ? "" : ",", prize->Item, number);
  }
  // The kind's own number is a factor: ten of a kind numbered 2 would score 10 * 10 * 2 = 200.
  // Until TellRace has set a start, the test fails and nothing is scored.
  if (NowInSeconds() < state.race->start + Race::kLasts) state.race->score += kScoreEach * count * kind;
  for (int i = 0; i < count; ++i) GainInsight(state, kind == Recruits::kCommon);
  TellFree(session, role);
  TellScripture(session, role);
  TellRace(session, role);
  session.Answer(ProtocolOut::CMD_HERO_RECRUIT, gains);
  Give(session, role, G::Cell(gains));
}

// The next scripture, when power, rooms and grade suffice.
void StudyScripture(Session& session, Role& role, ByteArray&) {
  Recruiting& state = role.Of<Recruiting>();
  const auto next = Find<G::TaixuanjingPo>(state.scripture + 1);
  // `next` is tested first, so after the last scripture the request is refused without reading the
  // conditions of a missing row.
  const bool may = next && PowerOf(role) >= G::text::Int(next->condi1, 0) &&
                   std::ssize(role.Of<Rooms>().points) >= G::text::Int(next->condi2, 0) &&
                   state.grade >= G::text::Int(next->condi3, 0);
  if (!may) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, next->Material)) return;
  state.scripture = next->id;
  session.Answer(ProtocolOut::CMD_TAIXAUN_UP, Varint{next->id});
}

}  // namespace

void ServeTorvinDao(GameServer& server) {
  server.On(ProtocolIn::CMD_KNIGHT_ISLAND_GOLDPOOL, TellJackpot);
  server.OnRole({{ProtocolIn::CMD_HERO_RECRUIT, Recruit},
                 {ProtocolIn::CMD_KNIGHT_ISLAND_DRAW, Practise},
                 {ProtocolIn::CMD_KNIGHT_ISLAND_DRAW_AWARD, TakePrize},
                 {ProtocolIn::CMD_KNIGHT_ISLAND_PRE, TellIsland},
                 {ProtocolIn::CMD_KNIGHT_ISLAND_SEND_UNLOCKINFO, TellDoors},
                 {ProtocolIn::CMD_LIMITRECRUIT_GETAWARD, TakeRacePrize},
                 {ProtocolIn::CMD_TAIXAUN_UP, StudyScripture}});
  OnTurn(server, &Recruiting::race, EndRace);
  server.OnDay([](Session& session, Role& role) {
    TellFree(session, role);
    TellScripture(session, role);
    TellRace(session, role);
  });
  server.OnPromotion([](Role& role) {
    constexpr int kCommon = 107107, kSuper = 107108, kToken = 103020, kBetterToken = 103025;
    Pack(role, {{kCommon, 20}, {kSuper, 12}, {kToken, 9}, {kBetterToken, 3}});
    // The first room is finished, and 20 practices wait for TakePrize. In Recruiting the fields
    // left out take their defaults, so the first single super recruit still brings a companion.
    role.Of<Rooms>() = {.points = {10, 7}, .practices = 20};
    role.Of<Recruiting>() = {.grade = 2, .insight = 50};
  });
}
