/*
 * Lets a role and its fellows ride against opponents in a short match, and keeps the scores of the
 * day. Enter draws up two even sides, notes each rider's camp for today and begins the match.
 * While it lasts, Report tells a role how many still stand; when it is over, Settle scores it,
 * pays the prize and shows the ranking. The day's ranking is shared by all roles and held by the
 * realm, while Ride belongs to a single role.
 */
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "standin/server/Belongings.h"
#include "standin/server/Matches.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"

// The hundred riders: two camps meet on a field of their own, until nobody of one still stands.

namespace {

constexpr int kField = 206002, kSeconds = 180, kRiders = 3;  // of a camp, at most
constexpr char kWon[] = "100003|40,101003|2", kLost[] = "101003|1";
constexpr Varint kFirst{1};

// A rider's camp is set by Enter and the score is added by AddToTheDay, so the two are filled at
// different times. In the scores of a single match both are set together.
struct Rider {
  int camp = 0, score = 0;
};
using Scores = std::map<std::int64_t, Rider>;  // by role
// What Report told last, kept so that it speaks up only when something has changed.
struct Ride {
  int each = kRiders;         // of a camp
  int friends = 0, foes = 0;  // who stood at the last report
  bool rides = false;
};
// In which camp everybody rode today, and the scores.
struct Riders {
  Today<Scores> all;
};

std::vector<ByteArray> Ranking(const Scores& riders, int camp, int& total) {
  std::vector<std::pair<int, std::string>> ranked;
  for (const auto& [id, rider] : riders) {
    // A rider who is no longer known has no name to show, and is left out of both the rows and the
    // total.
    const Role* role = Known(id);
    if (rider.camp == camp && role) ranked.emplace_back(rider.score, role->name);
  }
  // The highest score comes first; among equals the names decide, also in falling order.
  std::ranges::sort(ranked, std::greater());
  std::vector<ByteArray> rows;
  total = 0;
  for (const auto& [score, name] : ranked) {
    total += score;
    rows.push_back(Bytes(name, Varint{score}));
  }
  return rows;
}

void TellRanking(Session& session, const Role& role, const Scores& riders, const char* award, bool result) {
  int shadow = 0, windy = 0;
  // Ranking also fills the totals, so both calls must be done before the answer reads them.
  const auto first = Ranking(riders, 1, shadow), second = Ranking(riders, 2, windy);
  // A role that hasn't ridden has no entry and is shown with 0.
  const int own = G::ValueOr(riders, role.id).score;
  session.Answer(ProtocolOut::CMD_BAIQI_RANK_INFO, Varint{shadow}, Varint{static_cast<int>(first.size())}, first,
                 Varint{windy}, Varint{static_cast<int>(second.size())}, second, Varint{own}, award, Varint{result});
}

// Of a match that went so for the role.
Scores ScoresOf(const Role& role, int won) {
  constexpr int kVictory = 100, kDefeat = 30;
  Scores scores;
  for (const Role* one : Present(*role.ground)) {
    // Here won is 1 for a victory of the role's camp, 0 for a defeat and negative if nobody won.
    // With 0 the foes get 100 and the role's own camp 30; with a negative value everybody gets 30.
    const bool wins = won >= 0 && (one->camp == role.camp) == (won == 1);
    scores[one->id] = {one->camp, wins ? kVictory : kDefeat};
  }
  return scores;
}

// Common riders count with the first player who is there, as nobody settles for them.
void AddToTheDay(const Role& role, const Scores& scores) {
  // Settle runs for each player, and each adds its own score. Were the common riders added every
  // time, one of them would count twice in a match of two players.
  const auto players = PlayersOn(*role.ground);
  const bool first = !players.empty() && players.front()->role.get() == &role;
  for (const Role* one : Present(*role.ground)) {
    // The scores were made from those present just before, in the same Settle, so at finds
    // everyone who is met here.
    if (one == &role || (first && one->common)) (*Realm().Of<Riders>().all)[one->id].score += scores.at(one->id).score;
  }
}

void Settle(Session& session, Role& role, int won) {
  const Scores scores = ScoresOf(role, won);
  AddToTheDay(role, scores);
  const int paid = G::Find<G::GameSystemPo>(G::ActivityId::kHundredRiders)->recommendTimes;
  // Read before CountActivity adds this match. With two paid matches a day, the first sees 0 and
  // the second 1, and both pay; the third sees 2 and doesn't.
  const bool pays = DoneToday(role, G::ActivityId::kHundredRiders) < paid;
  // A match that nobody won pays as a lost one.
  const char* award = !pays ? "" : won == 1 ? kWon : kLost;
  Give(session, role, award);
  CountActivity(session, role, G::ActivityId::kHundredRiders);
  TellRanking(session, role, scores, award, true);
}

ByteArray Names(const std::vector<Role*>& riders) {
  std::vector<ByteArray> rows;
  for (const Role* one : riders) rows.push_back(Bytes(Varint{one->clan}, one->name));
  return Bytes(Varint{static_cast<int>(rows.size())}, rows);
}

void Enter(Session& session, Role& role, ByteArray&) {
  const int level = G::Find<G::GameSystemPo>(G::ActivityId::kHundredRiders)->openLv;
  if (role.level < level || IsAside(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  std::vector<Role*> friends = FellowsOf(role);  // ride along
  friends.insert(friends.begin(), &role);
  // Five are enough even for a role without fellows: two to ride with it and three to ride against
  // it.
  const std::vector<Role*> others = Opponents(role, 2 * kRiders - 1);
  // With few people about, fewer ride.
  const std::size_t each = std::min({std::size_t{kRiders}, others.size(), (friends.size() + others.size()) / 2});
  // Without a single opponent there is no match, however many fellows there are.
  if (each == 0) return session.Answer(ProtocolOut::CMD_BAIQI_RAID_EMPTY);
  // Fellows beyond the size of a side stay behind. The role stands first in the list and so always
  // rides.
  friends.resize(std::min(friends.size(), each));
  friends.insert(friends.end(), others.begin(), others.end());
  // The camp follows from the role's id, 1 for even and 2 for odd ones, so it is the same in every
  // match it enters itself.
  const int camp = static_cast<int>(role.id % 2) + 1;
  std::array<std::vector<Role*>, 2> sides;
  // The first half of the list rides with the role, the second against it. A role with one fellow
  // and four opponents gets sides of three: the first opponent fills up its own side, the other
  // three are the foes. The size was chosen so that the list always holds enough for both.
  for (std::size_t i = 0; i < 2 * each; ++i) {
    const int side = i < each ? camp : 3 - camp;
    sides.at(side - 1).push_back(friends.at(i));
    (*Realm().Of<Riders>().all)[friends.at(i)->id].camp = side;
  }
  // A new Ride also clears the numbers last reported, so the first count of this match is sent.
  role.Of<Ride>() = {.each = static_cast<int>(each)};
  BeginMatch({.scene = kField,
              .seconds = kSeconds,
              .sides = sides,
              .ended = Settle,
              .countedIn = false,
              .stay = 10'000});  // its result ends with the scene
  session.Answer(ProtocolOut::CMD_BAIQI_RAID_CAMP, Varint{camp});
  session.Answer(ProtocolOut::CMD_BAIQI_RAID_MATCH, Names(sides.at(0)), Names(sides.at(1)), kFirst, kFirst);
}

// Who still stands, whenever somebody has fallen.
void Report(Session& session, Role& role) {
  Ride& ride = role.Of<Ride>();
  const bool there = role.scene == kField && role.ground;
  // True just once, at the first call after the role has left the field.
  if (std::exchange(ride.rides, there) && !there) session.Answer(ProtocolOut::CMD_BAIQI_LEAVE_CAMP);
  if (!there || !role.there) return;
  int friends = 0, foes = 0;
  for (const Role* one : Present(*role.ground)) {
    if (one->health > 0) ++(one->camp == role.camp ? friends : foes);
  }
  // If the friends differ, the second exchange isn't reached. That is why the foes are stored
  // again below; otherwise an old number would stay and cause a needless report.
  if (std::exchange(ride.friends, friends) == friends && std::exchange(ride.foes, foes) == foes) return;
  ride.foes = foes;
  const int left = static_cast<int>((role.ground->run.ends - Now()) / 1000);
  session.Answer(ProtocolOut::CMD_BAIQI_RAID_MONSTER_INFO, Varint{left}, kFirst, kFirst, Varint{foes},
                 Varint{ride.each}, Varint{friends}, Varint{ride.each});
}

}  // namespace

void ServeHundredRiders(GameServer& server) {
  constexpr int kSecond = 1000;
  server.OnRole({{ProtocolIn::CMD_BAIQI_MAP_ENTER, Enter},
                 {ProtocolIn::CMD_BAIQI_RANK_INFO, [](Session& session, Role& role, ByteArray&) {
                    // The scores of the whole day, with no prize and not marked as a result, where
                    // Settle sends those of a single match.
                    TellRanking(session, role, *Realm().Of<Riders>().all, "", false);
                  }}});
  // Several who fall within the same second are told in one report.
  server.Every(kSecond, Report);
}
