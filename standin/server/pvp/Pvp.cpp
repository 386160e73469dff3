/*
 * Answers requests for rankings, runs arena fights against an opponent drawn by lot and lets two
 * players duel. Rankings are computed afresh for a request, while likes are kept for the realm. An
 * arena fight goes from FindOpponent, which notes the opponent, to EnterArena, which charges the
 * fight and begins the match, to SettleArena, which books score and rewards in the role's Arena;
 * NoteDawn and TurnSeason close its days and weeks. A duel goes from Challenge through
 * AnswerChallenge to Duel. ServePvp registers this together with other kinds of battle.
 */
#include "net/messages/Pvp.h"

#include "config/Entries.h"
#include "config/records/ChallengePo.h"
#include "config/records/ChallengeRewardPo.h"
#include "config/records/RankPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/VipPo.h"
#include "features/games/ImperialExaminationProxy.h"
#include "features/games/ParkourProxy.h"
#include "features/guild/GangVO.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/NewRankProxy.h"
#include "features/recharge/RechargeTodayRankProxy.h"
#include "features/recharge/VipSVO.h"
#include "net/messages/Role.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/Today.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/games/Games.h"
#include "standin/server/games/Quizzes.h"
#include "standin/server/guildbattles/GuildBattles.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/pvp/Pvp.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/recharge/Payments.h"
#include "standin/server/welfare/Welfare.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "world/scene/SceneType.h"

// Rankings, duels and arenas.

namespace {

using engine::New;
using namespace msg;

// Rankings.

struct Praise {
  std::map<std::int64_t, int> counts;

  void Fields(auto& f) { f("counts", counts); }
};

struct Praised {
  Today<std::vector<std::int64_t>> roles;

  void Fields(auto& f) { f("roles", roles); }
};

// The number of a list holds its group, its place there, and the filter; see the client's `NewRankProxy::RankType`.
G::Row<G::RankPo> ListOf(int rankType) {
  const int group = rankType / 10'000, place = rankType / 100 % 100;
  const auto lists = G::Where(G::All<G::RankPo>(), [=](const auto& row) { return row->type == group; });
  return place < 1 || place > std::ssize(lists) ? G::Row<G::RankPo>() : lists.at(place - 1);
}

// 0 stands for no restriction. If the list has a total, filter 0 means everybody and filter 2 clan
// 2; if not, the filters begin with the clans, so 0 means clan 1 and 2 means clan 3.
int ClanOf(int rankType) {
  const auto list = ListOf(rankType);
  const int filter = rankType % 100;
  if (!list || list->isCareer == 0) return 0;
  return list->total == 1 ? filter : filter + 1;
}

// What was reached today, for the lists that rank it.
constexpr int kNormalRace = 27, kMasterRace = 28, kRetrial = 29, kFinal = 30;

// No value means that the list doesn't rank a result of today, and ListedValue goes on to power.
// That differs from a result of 0, which Ranking leaves out.
std::optional<int> ResultOf(const Role& role, int rankId) {
  if (rankId == kNormalRace) return RaceTime(role, G::ParkourVO::kNormalRun);
  if (rankId == kMasterRace) return RaceTime(role, G::ParkourVO::kMasterRun);
  if (rankId == kRetrial) return ExamScore(role, G::EXAM_CONSTANT::EXAM_RETRIAL);
  if (rankId == kFinal) return ExamScore(role, G::EXAM_CONSTANT::EXAM_FINAL);
  return std::nullopt;
}

// Guilds are ranked by the summed power of their members, who must be Known roles, as the pointer
// is used at once. The list of battles ranks by battle score instead and leaves out guilds without
// one.
GuildRanks RankGuilds(int rankType) {
  const bool ofBattles = rankType == G::NewGangBattleProxy::kRankType;
  GuildRanks ranks;
  for (const auto& [id, guild] : EachGuild()) {
    GuildRank row{.guildName = guild.name, .guildLevel = guild.level, .guildId = id};
    for (const auto& [member, record] : guild.members) {
      const Role& one = *Known(member);
      row.power += PowerOf(one);
      if (record.rank == G::GangPosition::GANG_LEADER) {
        row.leaderRoleId = one.id;
        row.leaderName = one.name;
      }
    }
    row.value = ofBattles ? BattleScoreOf(id) : row.power;
    if (!ofBattles || row.value > 0) ranks.GuildRank.push_back(row);
  }
  std::ranges::stable_sort(ranks.GuildRank, std::greater(), &GuildRank::value);
  for (int rank = 0; auto& row : ranks.GuildRank) row.rank = ++rank;
  return ranks;
}

// People without a score in this span aren't listed; if he is one of them, selfRank keeps its
// default. He is recognised by address, so role must be the very object that People holds.
ArenaRanks RankTrial(const Role& role, TrialSpan span) {
  const auto score = [=](const Role* one) { return DeathFightScore(*one, span); };
  ArenaRanks ranks{.selfScore = score(&role)};
  std::vector<const Role*> people;
  for (const auto& one : People()) {
    if (score(one.get()) > 0) people.push_back(one.get());
  }
  std::ranges::stable_sort(people, std::greater(), score);
  for (int rank = 0; const Role* one : people) {
    ranks.ArenaRank.push_back({++rank, one->id, one->name, one->clan, score(one)});
    if (one == &role) ranks.selfRank = rank;
  }
  return ranks;
}

// Some lists rank one kind of power alone, as the races of a new server do.
int ListedValue(const Role& role, int rankType) {
  const auto row = ListOf(rankType);
  if (const auto result = ResultOf(role, row ? row->rankId : 0)) return *result;
  using Race = G::OpenServerRankType;
  const int list = rankType - rankType % 100;
  for (int race = static_cast<int>(Race::Total); race <= static_cast<int>(Race::Hunshi); ++race) {
    if (G::NewRankProxy::RankTypeOf(Race{race}) == list) return PowerIn(role, race);
  }
  return PowerOf(role);
}

// Fills all five kinds of ranks, whatever list was asked for. The clan filter and the removal of
// zeros shape the common and the level ranks, which share one vector; guilds, trial and payments
// are ranked on their own.
S2CFindRankList Ranking(const Role& role, const C2SFindRankList& asked) {
  const int clan = ClanOf(asked.rankType);
  std::vector<const Role*> listed;
  for (const auto& one : People()) {
    if (clan == 0 || one->clan == clan) listed.push_back(one.get());
  }
  CommonRanks powers;
  std::map<const Role*, int> values;  // each told once, as power takes long to count
  const auto value = [&](const Role* one) {
    const auto [known, isNew] = values.try_emplace(one);
    if (isNew) known->second = ListedValue(*one, asked.rankType);
    return known->second;
  };
  std::ranges::sort(listed, std::greater(), value);
  std::erase_if(listed, [&](const Role* one) { return value(one) == 0; });
  const auto list = ListOf(asked.rankType);
  // A race is ranked by time, where less is better, so the descending order is turned round. The
  // zeros are gone by now and can't come first.
  if (list && (list->rankId == kNormalRace || list->rankId == kMasterRace)) std::ranges::reverse(listed);
  for (int rank = 0; const Role* one : listed) {
    powers.commonRank.push_back({++rank, one->id, one->name, one->clan, GuildOf(*one).name, value(one),
                                 G::ValueOr(Realm().Of<Praise>().counts, one->id)});
    if (one == &role) powers.selfRank = rank;
  }
  // Told even if the clan filter has kept him off the list; selfRank then keeps its default.
  powers.selfValue = value(&role);
  LevelRanks levels;
  levels.selfLevel2 = StateLevel(role);
  // Sorts the same list again, so people of one level keep the order that their value gave them.
  std::ranges::stable_sort(listed, std::greater(), &Role::level);
  for (int rank = 0; const Role* one : listed) {
    levels.LevelRank.push_back(
        {++rank, one->id, one->name, one->clan, GuildOf(*one).name, one->level, StateLevel(*one)});
    if (one == &role) levels.selfRank = rank;
  }
  levels.selfLevel = role.level;
  const auto paid = asked.rankType == G::RechargeTodayRankProxy::kRankType ? PaidOnDate : PaidToday;
  return {.rankType = asked.rankType,
          .commonRanks = New<CommonRanks>(std::move(powers)),
          .levelRanks = New<LevelRanks>(std::move(levels)),
          .guildRanks = New<GuildRanks>(RankGuilds(asked.rankType)),
          .arenaRanks = New<ArenaRanks>(RankTrial(role, TrialSpan{asked.rankType % 100})),
          .everydayPayRanks = New<EverydayPayRanks>(PayRanks(role, paid))};
}

// A like counts if today's number isn't used up and the role is Known and not yet liked by him
// today. Otherwise nothing changes, but the list is still sent. The daily list belongs to the
// role, the running count to the realm.
void Like(Session& session, Role& role, const C2SRankLike& asked) {
  auto& liked = *role.Of<Praised>().roles;
  const bool any = std::ssize(liked) < G::NewRankProxy::MAX_LIKE_NUM;
  if (any && Known(asked.roleId) && std::ranges::count(liked, asked.roleId) == 0) {
    liked.push_back(asked.roleId);
    ++Realm().Of<Praise>().counts[asked.roleId];
  }
  session.Answer(S2CRankLikeCount{liked});
}

// The arena, where one of the common people is always ready.

struct ArenaSeason {
  int fights = 0, wins = 0, score = 50;

  void Fields(auto& f) { f("fights", fights, "wins", wins, "score", score); }
};

struct Arena {
  int fights = 0, wins = 0;  // ever
  ArenaSeason season, last;
  int dawnScore = 0;                 // with which the day has begun, and by which the one before is rewarded
  Today<int> today, bought, honour;  // fights, and what they have yielded
  Today<bool> rewarded;
  bool doubled = false;  // each fight costs and yields twice as much
  int stake = 1;         // what the last one has cost
  // Noted by FindOpponent for EnterArena. Fields names neither this nor stake, which EnterArena
  // sets for SettleArena.
  std::int64_t opponent = 0;

  void Fields(auto& f) {
    f("fights", fights, "wins", wins, "season", season, "last", last, "dawnScore", dawnScore, "doubled", doubled);
    f("today", today, "bought", bought, "honour", honour, "rewarded", rewarded);
  }
};

// Common people have fought as much as they have learnt.
Arena ArenaOf(const Role& role) {
  if (!role.common) return role.Of<Arena>();
  const ArenaSeason each{.fights = role.level, .wins = role.level * 3 / 5, .score = role.level * 8};
  return {.fights = each.fights, .wins = each.wins, .season = each, .last = each};
}

// Takes the best value among the VIP levels he has reached. An entry whose param0 is 0 still
// counts as 1, so that a right without a number differs from no right at all, which is 0.
int Privilege(const Role& role, G::VipSVO::Function function) {
  int count = 0;
  for (const auto level : G::All<G::VipPo>()) {
    const auto entry = G::VipSVO(level).GetKey(function);
    if (level->level <= VipLevel(role) && entry) count = std::max(entry->param0, 1);
  }
  return count;
}

// The count of today is of stakes, so a doubled fight uses up two: with 2 bought and 11 used, 10 +
// 2 - 11 = 1 is left.
int FightsLeft(const Role& role) {
  constexpr int kFightsADay = 10;
  const Arena& arena = role.Of<Arena>();
  return kFightsADay + *arena.bought - *arena.today;
}

// A dawnScore of 0 means no reward, which callers recognise by a count of 0. Otherwise the first
// entry of the grade's rankReward is taken, so the table must have one there.
G::Reward DailyReward(const Role& role) {
  const int score = role.Of<Arena>().dawnScore;
  if (score == 0) return {};
  return G::ReadEntries<G::Reward>(G::ArenaProxy::GetChallengePoByScore(score)->rankReward).front();
}

// Whoever hasn't fought yet keeps a dawnScore of 0 and gets no daily reward, although a season
// begins with a score of 50.
void NoteDawn(Role& role, const int&) {
  Arena& arena = role.Of<Arena>();
  if (arena.fights > 0) arena.dawnScore = arena.season.score;
}

// One pointer to member picks the season for him and for the others alike. Records without a fight
// are left out; if his is one, he still gets his score, while his rank keeps its default.
S2CChallengeRank ArenaRanking(const Role& role, const C2SChallengeRank& asked) {
  const auto season = asked.type == G::ArenaProxy::kThisSeason ? &Arena::season : &Arena::last;
  S2CChallengeRank ranking{.type = asked.type, .score = (role.Of<Arena>().*season).score};
  auto& rows = ranking.challengeRankMsg;
  for (const auto& one : People()) {
    const ArenaSeason record = ArenaOf(*one).*season;
    if (record.fights > 0) rows.push_back({0, one->id, one->name, 0, one->clan, record.score});
  }
  std::ranges::stable_sort(rows, std::greater(), &ChallengeRankMsg::score);
  for (int rank = 0; auto& row : rows) {
    row.rank = ++rank;
    if (row.roleId == role.id) ranking.rank = rank;
  }
  return ranking;
}

// A season is a week from Thursday on.
struct ArenaCalendar {
  int season = 0;  // 0 in a new world

  void Fields(auto& f) { f("season", season); }
};

// Called over and over from ServePvp, but does its work once when the week changes: on GameDay 20
// the season is 2, on 21 it is 3. The exchange stores the new number at once, so the next call
// ends early.
void TurnSeason() {
  constexpr int kDays = 7;
  const int season = GameDay() / kDays;
  const int before = std::exchange(Realm().Of<ArenaCalendar>().season, season);
  if (before == season || before == 0) return;
  for (const auto& one : People()) {
    if (one->common || one->Of<Arena>().season.fights == 0) continue;
    // The finished season is still stored as the current one at this point, hence kThisSeason.
    const int rank = ArenaRanking(*one, {G::ArenaProxy::kThisSeason}).rank;
    // A max of 0 leaves the range open: with min 51 and max 0, rank 57 fits. The rows must cover
    // every rank, since the result is used without a test.
    const auto reward = G::FirstWhere(G::All<G::ChallengeRewardPo>(), [=](const auto& row) {
      return rank >= row->min && (rank <= row->max || row->max == 0);
    });
    Post(*one, "竞技赛季奖励", G::Format("上赛季你在竞技中排名第{0}，特此奖励。", rank),
         std::string(reward->seasonReward.Text()));
  }
  // A loop of its own, because the ranks above are computed from everybody's season: resetting one
  // role before the next is ranked would move the others up.
  for (const auto& one : People()) {
    if (!one->common) one->Of<Arena>().last = std::exchange(one->Of<Arena>().season, {});
  }
}

S2CChallengeInfo ArenaRecord(const Role& role, const C2SChallengeInfo&) {
  const Arena& arena = role.Of<Arena>();
  const int reward = DailyReward(role).itemNum;
  return {.totalCount = arena.fights,
          .totalWinCount = arena.wins,
          .seasonTotalCount = arena.season.fights,
          .seasonTotalWinCount = arena.season.wins,
          .challengeCount = FightsLeft(role),
          .score = arena.season.score,
          .buyCount = *arena.bought,
          .yesterdayHonor = reward,
          .yesterdayRankAwardStatus = reward == 0 || *arena.rewarded,
          .todayHonor = *arena.honour,
          .vipOpen = arena.doubled};
}

void BuyFight(Session& session, Role& role, const C2SChallengeBuyCount&) {
  constexpr int kPrices = 556;
  Arena& arena = role.Of<Arena>();
  if (*arena.bought >= Privilege(role, G::VipSVO::Function::ChallengeBuyCount)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // The number already bought is the index of the price, so the first purchase costs entry 0 and
  // the third entry 2. Nothing is booked unless Pay succeeds.
  if (!Pay(session, role, G::ResourcePointType::GOLDINGOT, G::ParamInt(kPrices, *arena.bought))) return;
  ++*arena.bought;
  session.Answer(S2CChallengeBuyCount{FightsLeft(role), *arena.bought});
}

void TakeDailyReward(Session& session, Role& role, const C2SChallengeGetReward&) {
  const auto [item, count] = DailyReward(role);
  // With a count of 0 the exchange isn't reached, so the day isn't marked as rewarded. Otherwise
  // it tests and marks in one step, before anything is given.
  if (count == 0 || std::exchange(*role.Of<Arena>().rewarded, true)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Give(session, role, item, count);
  session.Answer(S2CChallengeGetReward{{{item, count}}});
}

// The right is needed for switching off as well as on, and a vipOpen other than 1 switches off.
void SetDouble(Session& session, Role& role, const C2SChallengeVIPOpen& asked) {
  const bool allowed = Privilege(role, G::VipSVO::Function::ChallengeDouble) > 0;
  if (!allowed) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  role.Of<Arena>().doubled = asked.vipOpen == 1;
  session.Answer(S2CChallengeVIPOpen{asked.vipOpen});
}

void FindOpponent(Session& session, Role& role, const C2SChallengeMatch&) {
  constexpr int kNear = 4;
  static Dice dice(31);
  Arena& arena = role.Of<Arena>();
  const auto ready = Opponents(role, kNear);
  // Tested before the dice are thrown, since an empty list would give the range 0 to -1. No fight
  // is charged yet; EnterArena does that.
  if (ready.empty() || FightsLeft(role) == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const Role& other = *ready.at(dice(0, static_cast<int>(ready.size()) - 1));
  const Arena his = ArenaOf(other);
  arena.opponent = other.id;
  session.Answer(
      S2CChallengeMatch{his.fights, his.wins, his.season.score, other.name, ClothesOf(other).body, other.clan});
}

// A draw counts as a defeat, as won is then negative. The fight itself was counted by EnterArena.
void SettleArena(Session& session, Role& role, int won) {
  Arena& arena = role.Of<Arena>();
  // Read before the score changes, so a win that lifts him into a higher grade is still paid by
  // the old one. The title below is judged by the new score.
  const auto grade = G::ArenaProxy::GetChallengePoByScore(arena.season.score);
  const bool wins = won == 1;
  const G::Cell reward = wins ? grade->winReward : grade->failReward;
  const int gain = wins ? grade->winScore : grade->failScore;
  arena.season.score += gain;
  arena.season.wins += wins;
  arena.wins += wins;
  S2CChallengeBalance balance{.isWin = wins, .score = gain};
  for (const auto& [item, count] : G::ReadEntries<G::Reward>(reward)) {
    // The stake multiplies the items but not the score: at a stake of 2, a count of 30 yields 60,
    // while gain stays as it is.
    const int yield = count * arena.stake;
    balance.awardMsg.push_back({item, yield});
    *arena.honour += yield;
    Give(session, role, item, yield);
  }
  session.Answer(balance);
  constexpr int kTitle = 6;
  if (G::ArenaProxy::GetChallengePoByScore(arena.season.score) == G::All<G::ChallengePo>().back())
    Honour(session, role, kTitle);
  Advance(session, role, G::TaskFinishCondi::ArenaNum, 0);
  Advance(session, role);  // it may have been the last one of today
}

void TellTime(Session& session, Role& role) {
  constexpr int kLeadIn = 8;  // which a client adds
  // Whole seconds, rounded down: with 120 left, 112 are sent and the client comes back to 120.
  const auto left = static_cast<int>((role.ground->run.ends - Now()) / 1000);
  if (!role.ground->run.over) session.Answer(S2CChallengeTime{left - kLeadIn});
}

void EnterArena(Session& session, Role& role, const C2SChallengeStart&) {
  constexpr int kSeconds = 120;
  Arena& arena = role.Of<Arena>();
  // Read and cleared in one step, so that one search doesn't serve for two fights.
  Role* other = Known(std::exchange(arena.opponent, 0));
  if (other && other->camp != 0) {  // somebody else has taken him into a fight meanwhile
    const auto ready = Opponents(role, 1);
    other = ready.empty() ? nullptr : ready.front();
  }
  const auto scene =
      G::FirstWhere(G::All<G::ScenePo>(), [](const auto& row) { return row->type == G::SceneType::Arena; });
  if (!other || !scene || IsAside(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Counted after the last refusal and before the match, so a fight that has begun is charged
  // however it ends.
  ++arena.fights;
  ++arena.season.fights;
  // FightsLeft must be read before today grows. With doubling on and 1 left, min(2, 1) gives a
  // stake of 1, and SettleArena pays by the same number.
  arena.stake = std::min(arena.doubled ? 2 : 1, FightsLeft(role));  // the last one is a single one
  *arena.today += arena.stake;
  BeginMatch({.scene = scene->id,
              .seconds = kSeconds,
              .sides = {{{&role}, {other}}},
              .ended = SettleArena,
              .arrived = TellTime});
}

// Duels.

struct DuelSetting {
  bool refuses = false;

  void Fields(auto& f) { f("refuses", refuses); }
};

// The client keeps it, too, once it has heard it back.
void SetDuels(Session& session, Role& role, ByteArray& command) {
  const int state = command.ReadInt();
  // A state other than ON counts as refusing, while the number goes back to the client as it came.
  role.Of<DuelSetting>().refuses = G::CompeteState{state} != G::CompeteState::ON;
  session.Answer(ProtocolOut::CMD_CHALLENGE_SET, Varint{state});
}

constexpr std::uint8_t kCountDown = 0, kFight = 1, kOver = 2;

void TellResult(Session& session, Role&, int won) {
  using Result = G::CompeteResultState;
  const Result result = won < 0 ? Result::DRAW : won == 1 ? Result::WIN : Result::LOSE;
  session.Answer(ProtocolOut::CMD_CHALLENGE_STATUS, kOver);
  session.Answer(ProtocolOut::CMD_CHALLENGE_RESULT, Byte(result));
}

// With the count comes the way to give up. It goes on without the line.
struct CountedIn {
  std::weak_ptr<Ground> ground;
};

void CountIn(Session& session, Role& role) {
  constexpr int kSeconds = 5;  // before the first blow
  auto& told = role.Of<CountedIn>().ground;
  if (role.ground->run.over || told.lock() == role.ground) return;
  told = role.ground;
  session.Answer(ProtocolOut::CMD_CHALLENGE_STATUS, kCountDown, Varint{kSeconds});
  session.After(kSeconds * 1000, [&session] { session.Answer(ProtocolOut::CMD_CHALLENGE_STATUS, kFight); });
}

// Passed to Ask with the invitation and to Agree with the answer, which ties the two together.
void Duel(Role& one, Role& other) {
  constexpr int kParam = 468;  // scene and seconds
  BeginMatch({.scene = G::ParamInt(kParam),
              .seconds = G::ParamInt(kParam, 1),
              .sides = {{{&one}, {&other}}},
              .ended = TellResult,
              .arrived = CountIn});
}

void Challenge(Session& session, Role& role, ByteArray& command) {
  Role* other = Known(command.ReadLong());
  if (!other || !IsOnline(*other)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  if (other == &role || IsAside(role) || IsAside(*other) || IsFighting(*other)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // The challenger gets the same message as after a refusal in AnswerChallenge, and the other
  // isn't asked.
  if (other->Of<DuelSetting>().refuses) return session.Answer(ProtocolOut::CMD_CHALLENGE_ACCEPT, other->name);
  if (!other->common && !G::CompeteProxy::isInCompeteArea(other->scene, other->place)) {  // he couldn't even refuse
    return session.Answer(ProtocolOut::CMD_MARQUEE_MSG, other->name + "不在擂台广场，无法应战");
  }
  Ask(role, *other, Packet(ProtocolOut::CMD_CHALLENGE_INVITE, role.id, role.name, role.level, role.clan), Duel);
}

void AnswerChallenge(Session& session, Role& role, ByteArray& command) {
  const G::CompeteAcceptState answer{command.ReadInt()};
  Role* other = Known(command.ReadLong());
  if (!other || !IsOnline(*other)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  if (answer != G::CompeteAcceptState::AGREE) return Tell(other->id, ProtocolOut::CMD_CHALLENGE_ACCEPT, role.name);
  // Checked anew, as either may have gone elsewhere since the invitation. Agree stands last, so it
  // isn't called while one of them is aside.
  if (IsAside(role) || IsAside(*other) || !Agree(role, other->id, Duel)) {
    session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
}

}  // namespace

// Through ArenaOf, this and the score have numbers for common people, too.
int ArenaFights(const Role& role) { return ArenaOf(role).fights; }
int ArenaScore(const Role& role) { return ArenaOf(role).season.score; }
int ArenaFightsLeft(const Role& role) { return FightsLeft(role); }

void ServePvp(GameServer& server) {
  server.OnRole(ArenaRanking);
  server.OnRole(ArenaRecord);
  OnLook([](const Role& role, S2CFindRoleData& looks) { looks.challengeScore = role.Of<Arena>().season.score; });
  server.OnRole(BuyFight);
  server.OnRole(EnterArena);
  server.OnRole(FindOpponent);
  server.OnRole(Like);
  server.OnRole(Ranking);
  server.OnRole(SetDouble);
  server.OnRole(TakeDailyReward);
  server.OnRole({{ProtocolIn::CMD_CHALLENGE_ACCEPT, AnswerChallenge},
                 {ProtocolIn::CMD_CHALLENGE_GIVEUP, [](Session&, Role& role, auto&) { Yield(role); }},
                 {ProtocolIn::CMD_CHALLENGE_INVITE, Challenge},
                 {ProtocolIn::CMD_CHALLENGE_SET, SetDuels}});
  OnTurn(server, &Arena::today, NoteDawn);
  server.Follow([](Session& session, Role& role) {
    session.Answer(ArenaRecord(role, {}));
    session.Answer(S2CRankLikeCount{*role.Of<Praised>().roles});
  });
  server.Every(1000, [](Session&, Role&) {
    TurnSeason();
    CloseForsaken();
  });
  server.OnRemoval(Withdraw);
  server.Hear({ProtocolIn::CMD_RANKLIST});
  server.OnPromotion([](Role& role) {
    Arena& arena = role.Of<Arena>();
    // Replaces the whole record. Without the dawnScore there would be no daily reward until
    // NoteDawn has run.
    arena = {.fights = 12, .wins = 7, .season = {12, 7, 340}, .dawnScore = 340};
  });
  ServeActivityBattle(server);
  ServeCampBattle(server);
  ServeCrossServer(server);
  ServeRobbery(server);
  ServeDeathFight(server);
}
