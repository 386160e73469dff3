/*
 * Answers the ranking lists and the likes, and runs arena fights and duels. A fight in the arena
 * goes from FindOpponent, which notes whom it has found, to EnterArena, which takes that note and
 * begins a match, and ends in SettleArena, which the match is given to call. A duel begins with
 * Challenge, goes on in AnswerChallenge once the other one agrees, and ends in TellResult. Likes
 * are counted for the whole realm in Praise, while Praised holds whom a role has liked.
 */
#include "net/messages/Pvp.h"

#include "config/Entries.h"
#include "config/records/ChallengePo.h"
#include "config/records/RankPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/CompeteProxy.h"
#include "net/ErrorCode.h"
#include "net/messages/Role.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Guild.h"
#include "standin/server/Looks.h"
#include "standin/server/Matches.h"
#include "standin/server/Payments.h"
#include "standin/server/Today.h"
#include "util/Lists.h"
#include "world/scene/SceneType.h"

// Rankings, duels and arenas.

namespace {

using engine::New;
using G::ErrorCode;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using namespace msg;

// Rankings.

struct Praise {
  // Likes received, by the id of who is liked. It belongs to the realm, so that Ranking reads the
  // same counts for whoever asks.
  std::map<std::int64_t, int> counts;

  void Fields(auto& f) { f("counts", counts); }
};

// Whom the role has liked today, by id. Like looks here to count nobody twice.
struct Praised {
  Today<std::vector<std::int64_t>> roles;

  void Fields(auto& f) { f("roles", roles); }
};

// The number of a list holds its group, its place there, and the filter; see the client's `NewRankProxy::RankType`.
int ClanOf(int rankType) {
  // 10203 is group 1, place 2, filter 3: 10203 / 10000 is 1, 10203 / 100 is 102, which leaves 2,
  // and the last two digits are 3.
  const int group = rankType / 10'000, place = rankType / 100 % 100, filter = rankType % 100;
  const auto lists = G::Where(G::All<G::RankPo>(), [=](const auto& row) { return row->type == group; });
  // Places count from one. A place outside the group, or a list without careers, gives 0, which
  // Ranking takes as everybody.
  if (place < 1 || place > std::ssize(lists) || lists.at(place - 1)->isCareer == 0) return 0;
  // With a total, filter 0 is everybody and filter 2 is clan 2. Without one, the filters begin at
  // the first clan, so filter 0 is clan 1 and filter 2 is clan 3.
  return lists.at(place - 1)->total == 1 ? filter : filter + 1;
}

// Picks the people of the clan once, then orders the same list twice, by power and by level, and
// fills one ranking from each order.
S2CFindRankList Ranking(const Role& role, const C2SFindRankList& asked) {
  const int clan = ClanOf(asked.rankType);
  std::vector<const Role*> listed;
  for (const auto& one : People()) {
    if (clan == 0 || one->clan == clan) listed.push_back(one.get());
  }
  CommonRanks powers;
  std::ranges::sort(listed, std::greater(), [](const Role* one) { return PowerOf(*one); });
  // Ranks begin at 1 and go up with each entry, so two roles of equal power still get different
  // ranks.
  for (int rank = 0; const Role* one : listed) {
    powers.commonRank.push_back({++rank, one->id, one->name, one->clan, GuildOf(*one).name, PowerOf(*one),
                                 G::ValueOr(Realm().Of<Praise>().counts, one->id)});
    // Set only if the role is in the list: whoever asks for another clan's ranking finds no rank
    // of his own here, but still his value.
    if (one == &role) powers.selfRank = rank;
  }
  powers.selfValue = PowerOf(role);
  LevelRanks levels;
  // Has to be stable: roles of the same level stay in the order of power that the sort before has
  // left.
  std::ranges::stable_sort(listed, std::greater(), &Role::level);
  for (int rank = 0; const Role* one : listed) {
    levels.LevelRank.push_back({++rank, one->id, one->name, one->clan, GuildOf(*one).name, one->level});
    if (one == &role) levels.selfRank = rank;
  }
  levels.selfLevel = role.level;
  return {.rankType = asked.rankType,
          .commonRanks = New<CommonRanks>(std::move(powers)),
          .levelRanks = New<LevelRanks>(std::move(levels)),
          .everydayPayRanks = New<EverydayPayRanks>(PayRanks(role))};
}

// Answers with the list of the liked in either case, so a second like of the same role changes
// nothing and still gets its reply.
void Like(Session& session, Role& role, const C2SRankLike& asked) {
  auto& liked = *role.Of<Praised>().roles;
  if (Known(asked.roleId) && std::ranges::count(liked, asked.roleId) == 0) {
    liked.push_back(asked.roleId);
    ++Realm().Of<Praise>().counts[asked.roleId];
  }
  session.Answer(S2CRankLikeCount{liked});
}

// The arena, where one of the common people is always ready.

struct Arena {
  int fights = 0, wins = 0, score = 50;
  Today<int> today;
  // The id of whom FindOpponent has found, 0 for nobody. Fields leaves it out.
  std::int64_t opponent = 0;

  void Fields(auto& f) { f("fights", fights, "wins", wins, "score", score, "today", today); }
};

// FindOpponent refuses once this is reached, and ArenaRecord tells what is left of it.
constexpr int kFightsADay = 10;

// The list holds the role alone, in first place, with its own score.
S2CChallengeRank ArenaRanking(const Role& role, const C2SChallengeRank& asked) {
  const int score = role.Of<Arena>().score;
  const ChallengeRankMsg own{.rank = 1, .roleId = role.id, .name = role.name, .clan = role.clan, .score = score};
  return {asked.type, own.rank, own.score, {own}};
}

// The season's numbers are those of all time. After 3 fights today, challengeCount is 10 - 3 = 7.
S2CChallengeInfo ArenaRecord(const Role& role, const C2SChallengeInfo&) {
  const Arena& arena = role.Of<Arena>();
  return {.totalCount = arena.fights,
          .totalWinCount = arena.wins,
          .seasonTotalCount = arena.fights,
          .seasonTotalWinCount = arena.wins,
          .challengeCount = kFightsADay - *arena.today,
          .score = arena.score,
          .yesterdayRankAwardStatus = true};
}

// Keeps the id and not the pointer, so EnterArena looks the opponent up again. The daily limit is
// checked here alone; it holds for EnterArena too, since each entry uses up the opponent that was
// found.
void FindOpponent(Session& session, Role& role, const C2SChallengeMatch&) {
  Arena& arena = role.Of<Arena>();
  const auto ready = Opponents(role, 1);
  if (ready.empty() || *arena.today >= kFightsADay) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const Role& other = *ready.front();
  arena.opponent = other.id;
  session.Answer(S2CChallengeMatch{arena.fights, arena.wins, arena.score, other.name, other.Model(), other.clan});
}

// A draw comes with a number below zero and counts as a defeat here, as does all but 1.
void SettleArena(Session& session, Role& role, int won) {
  Arena& arena = role.Of<Arena>();
  // Read before the score changes, so that reward and gain are those of the grade in which the
  // fight took place.
  const auto grade = G::ArenaProxy::GetChallengePoByScore(arena.score);
  const bool wins = won == 1;
  const G::Cell reward = wins ? grade->winReward : grade->failReward;
  const int gain = wins ? grade->winScore : grade->failScore;
  arena.score += gain;
  arena.wins += wins;
  S2CChallengeBalance balance{.isWin = wins, .score = gain};
  // These entries only tell the client what it gets; Give is what hands it over.
  for (const auto& [item, count] : G::ReadEntries<G::Reward>(reward)) balance.awardMsg.push_back({item, count});
  Give(session, role, reward);
  session.Answer(balance);
}

void EnterArena(Session& session, Role& role, const C2SChallengeStart&) {
  constexpr int kSeconds = 120;
  Arena& arena = role.Of<Arena>();
  // Taken out before the checks, so even a refused start needs a new search, and a second start
  // can't use the same opponent.
  Role* other = Known(std::exchange(arena.opponent, 0));
  const auto scene =
      G::FirstWhere(G::All<G::ScenePo>(), [](const auto& row) { return row->type == G::SceneType::Arena; });
  if (!other || !scene || IsAside(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Counted at the start and not in SettleArena, so a fight uses up one of the day's however it
  // ends.
  ++arena.fights;
  ++*arena.today;
  BeginMatch({scene->id, kSeconds, {{{&role}, {other}}}, SettleArena});
  session.Answer(S2CChallengeTime{kSeconds});
}

void ArenaBoxes(Session& session, Role&, G::ByteArray&) {
  // Always the same three states, one for each box.
  constexpr int kTaken = 0, kReady = 1, kNotYet = 2;
  session.Answer(ProtocolOut::CMD_ARENA_BOXINFO, kTaken, kReady, kNotYet);
}

// Duels.

// Settings that the client keeps once it has heard them back.
void SetDuels(Session& session, Role&, G::ByteArray& command) {
  session.Answer(ProtocolOut::CMD_CHALLENGE_SET, Varint{command.ReadInt()});
}

// The stages of a duel, in this order. The seconds follow the first of them alone.
constexpr std::uint8_t kCountDown = 0, kFight = 1, kOver = 2;

void TellResult(Session& session, Role&, int won) {
  using Result = G::CompeteResultState;
  // Below zero is a draw, 1 a victory, and anything else, such as 0, a defeat.
  const Result result = won < 0 ? Result::DRAW : won == 1 ? Result::WIN : Result::LOSE;
  session.Answer(ProtocolOut::CMD_CHALLENGE_STATUS, kOver);
  session.Answer(ProtocolOut::CMD_CHALLENGE_RESULT, static_cast<std::uint8_t>(result));
}

// Begins the match at once, then tells both sides of the count before the first blow. Whoever is
// off line is passed over.
void Duel(Role& one, Role& other) {
  constexpr int kParam = 468, kSeconds = 5;  // scene and seconds; the count before the first blow
  BeginMatch({G::ParamInt(kParam), G::ParamInt(kParam, 1), {{{&one}, {&other}}}, TellResult});
  for (const Role* role : {&one, &other}) {
    const SessionPtr session = Online(role->id);
    if (!session) continue;
    // Holds the bare pointer and not the SessionPtr, so a waiting call doesn't keep the session
    // alive.
    session->After(1000, [session = session.get()] {
      session->Answer(ProtocolOut::CMD_CHALLENGE_STATUS, kCountDown, Varint{kSeconds});
    });
    // One second after the beginning the count of 5 starts, so the fight opens at 1000 + 5 * 1000
    // = 6000 milliseconds.
    session->After(1000 + kSeconds * 1000,
                   [session = session.get()] { session->Answer(ProtocolOut::CMD_CHALLENGE_STATUS, kFight); });
  }
}

// Only asks. Nothing starts until AnswerChallenge agrees, and both name Duel as what is agreed on.
void Challenge(Session& session, Role& role, G::ByteArray& command) {
  Role* other = Known(command.ReadLong());
  if (!other || !IsOnline(*other)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  if (other == &role || IsAside(role) || IsAside(*other)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Ask(role, *other, Packet(ProtocolOut::CMD_CHALLENGE_INVITE, role.id, role.name, role.level, role.clan), Duel);
}

void AnswerChallenge(Session& session, Role& role, G::ByteArray& command) {
  // The answer comes before the id in the command, so the two reads can't change places.
  const G::CompeteAcceptState answer{command.ReadInt()};
  Role* other = Known(command.ReadLong());
  if (!other || !IsOnline(*other)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  // A refusal goes to the challenger, with the name of who declined, and ends the matter here.
  if (answer != G::CompeteAcceptState::AGREE) return Tell(other->id, ProtocolOut::CMD_CHALLENGE_ACCEPT, role.name);
  // Either one may have gone aside since the question was asked, so both are looked at again.
  // Agree comes last and isn't called if one of them has.
  if (IsAside(role) || IsAside(*other) || !Agree(role, other->id, Duel)) {
    session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
}

}  // namespace

// Ties the handlers above to their messages and commands. Giving up a duel has no handler of its
// own and goes straight to Yield.
void ServePvp(GameServer& server) {
  server.OnRole(ArenaRanking);
  server.OnRole(ArenaRecord);
  OnLook([](const Role& role, S2CFindRoleData& looks) { looks.challengeScore = role.Of<Arena>().score; });
  server.OnRole(EnterArena);
  server.OnRole(FindOpponent);
  server.OnRole(Like);
  server.OnRole(Ranking);
  server.OnRole({{ProtocolIn::CMD_ARENA_BOXINFO, ArenaBoxes},
                 {ProtocolIn::CMD_CHALLENGE_ACCEPT, AnswerChallenge},
                 {ProtocolIn::CMD_CHALLENGE_GIVEUP, [](Session&, Role& role, auto&) { Yield(role); }},
                 {ProtocolIn::CMD_CHALLENGE_INVITE, Challenge},
                 {ProtocolIn::CMD_CHALLENGE_SET, SetDuels}});
  server.Hear({ProtocolIn::CMD_MINGGUANG_TASKLIST, ProtocolIn::CMD_RANKLIST});
}
