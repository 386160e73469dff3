/*
 * Runs two wars of the same build, the preliminary and the final, out of one shared array.
 * Entering opens a camp for the day; Watch then looks at each war once a second and takes it from
 * waiting through pairing, fighting and settlement to the next match or the end. Kills come in
 * through Fell, Settle turns them into scores and prizes, and EndMatch clears the fields. A role's
 * ground pointer tells which camp or field it is in, and the camp's use count whether anybody is
 * left there. Deeds are kept by match in a Clash and by day in War.
 */
#include "config/helpers/BattleScenes.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityId.h"
#include "features/guild/GangVO.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Pay.h"
#include "standin/server/Revival.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/guildbattles/GuildBattles.h"
#include "util/Lists.h"

// The guild wars. All guilds gather in a camp, from which they are sent against each other: in the preliminary several
// times, in the final once.

namespace {

constexpr int kSecond = 1000, kPreparation = 10, kSettlement = 10;  // seconds before and after a match
// The fifth death leaves none but keeps him on the field; the sixth, being more than kRelives,
// takes him out.
constexpr int kRelives = 5;                                         // for each, in the final
constexpr int kMatches = 3;                                         // of the preliminary

enum Rule { kSecondsOfMatch = 5, kSecondsBetween, kBattleScene, kCampScene };
int Param(Rule field) {
  constexpr int kRules = 205;
  return G::ParamInt(kRules, field);
}

// Serves twice: in a Clash for one match, in War for the day. Earn carries over kills, honour,
// contribution and wins; deaths and streak count only within a match, praise only in the day's
// sum.
struct Deeds {
  int kills = 0, deaths = 0, streak = 0, honour = 0, contribution = 0, wins = 0;
  std::set<std::int64_t> praise;  // by whom
};

// A fighter's entry stays when he leaves the field, so in the final his deaths still count when he
// comes back.
struct Clash {
  Battlefield field;
  std::array<int, 2> kills{};              // by camp
  int ahead = 0;                           // the camp that had as many first
  std::map<std::int64_t, Deeds> fighters;  // in this match alone
};

// The camp is null before the first entry and after the end, while scores and deeds remain until
// SendToCamp sets up a new war. Empty clashes mean that no match is fought. The pairs stay during
// a match, so that the camp can still be told who meets whom.
struct War {
  bool final = false;
  std::shared_ptr<Ground> camp;
  int day = 0;             // on which it is fought
  bool ended = false;      // there is one a day
  std::size_t people = 0;  // in it, as all were told last
  int match = 1;           // the next, or the one that is fought
  std::int64_t begins = 0;
  bool paired = false;
  std::vector<std::array<int, 2>> pairs;  // of guilds
  std::vector<std::shared_ptr<Clash>> clashes;
  std::map<int, int> scores;                    // by guild
  std::map<std::int64_t, Deeds> deeds;          // of all matches
  std::map<std::int64_t, std::int64_t> banned;  // until when somebody was sent off
  std::set<std::int64_t> fought;                // also who left before the end
};

std::array<War, 2> wars;  // the preliminary and the final

int ActivityOf(const War& war) { return war.final ? G::ActivityId::kGangWarsFinal : G::ActivityId::kGangWarsPre; }
// Rounds down and stops at 0: 10,900 ms ahead gives 10, a time gone by gives 0.
int SecondsTo(std::int64_t time) { return static_cast<int>(std::max(time - Now(), std::int64_t{0}) / kSecond); }

War* WarAt(const Role& role) {
  // Without the test for a camp, a role with no ground would match a war that has none.
  const auto found = std::ranges::find_if(wars, [&](const War& war) { return war.camp && war.camp == role.ground; });
  return found == wars.end() ? nullptr : &*found;
}

struct Place {
  War* war = nullptr;
  Clash* clash = nullptr;
};
Place PlaceOf(const Role& role) {
  for (War& war : wars) {
    for (const auto& clash : war.clashes) {
      if (role.ground && clash->field.ground == role.ground) return {&war, clash.get()};
    }
  }
  return {};
}

// Those of a guild who wait in the camp.
std::vector<Role*> Waiting(const War& war, int guild) {
  return G::Where(Present(*war.camp), [=](const Role* one) { return GuildOf(*one).id == guild; });
}

std::set<int> GuildsAway(const War& war) {
  return GuildsWithout([&](const Role& one) { return one.ground == war.camp; });
}

int RivalIn(const War& war, int guild) {
  const auto pair =
      std::ranges::find_if(war.pairs, [=](const auto& both) { return std::ranges::count(both, guild) > 0; });
  // For a guild without a pair this is only a forecast, the strongest that is free now. A guild
  // that was paired with nobody gets 0 from its pair.
  if (pair == war.pairs.end()) return RivalOf(guild, GuildsAway(war));
  return pair->front() == guild ? pair->back() : pair->front();
}

// The camp.

// While a match is fought, they wait for the next one; in the last for its end.
void TellCamp(War& war, Session& session, Role& role) {
  // During match 1 of 3 the camp is told of match 2 and the time until it; during match 3 it is
  // told 3 and 0 seconds.
  const bool fights = !war.clashes.empty(), last = war.final || war.match >= kMatches;
  const int guild = GuildOf(role).id, rival = RivalIn(war, guild);
  const int seconds = fights && last ? 0 : SecondsTo(war.begins);
  if (!war.final) {
    return session.Answer(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_COUNT, Short(Present(*war.camp).size()),
                          Varint{war.scores[guild]}, Byte(war.match + int{fights && !last}), Varint{seconds});
  }
  session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_COUNT, Varint{seconds}, Byte(war.match), GuildOf(role).name,
                 Byte(Waiting(war, guild).size()), GuildNumbered(rival).name, Byte(Waiting(war, rival).size()));
}

void CountCamp(War& war) {
  const std::size_t people = Present(*war.camp).size();
  // The new number is stored and the old one handed back, so the camp is told only when the number
  // has changed.
  if (std::exchange(war.people, people) == people) return;
  TellEach(*war.camp, [&](Session& session, Role& role) { TellCamp(war, session, role); });
}

void SendToCamp(War& war, Role& role) {
  const bool forgotten = war.day != GameDay() && war.camp.use_count() == 1;
  if (!war.camp || forgotten) {
    // A fresh War drops scores, deeds and the match number. The flag final has to be carried over,
    // since it tells which war this is, and banned too, so that a pause outlasts the new camp.
    war = {.final = war.final, .camp = OpenGround(Param(kCampScene)), .day = GameDay(), .banned = war.banned};
    war.begins = Now() + Param(kSecondsBetween) * kSecond;
  }
  role.camp = 0;
  GoAlone(role, war.camp->scene, Arrival(war.camp->scene), war.camp);
}

// A fight that goes on takes in whoever comes late or comes back.
Clash* FightOf(const War& war, const Role& role) {
  for (const auto& clash : war.clashes) {
    // Whoever has no entry is taken as having no deaths, and asking does not create one. With 6
    // deaths in the final he is out, which also keeps SendToFight from sending him back.
    const bool out = war.final && G::ValueOr(clash->fighters, role.id).deaths > kRelives;
    if (clash->field.CampOf(role) != 0 && !clash->field.ground->run.over && !out) return clash.get();
  }
  return nullptr;
}

void Enter(War& war, Role& role) {
  Clash* clash = FightOf(war, role);
  if (!clash) return SendToCamp(war, role);
  // Naming the entry creates it, so he counts as a fighter even if he neither kills nor falls.
  clash->fighters[role.id];
  Enlist(role, clash->field);
}

// His guild has missed the last match, and there would be nothing to wait for.
bool IsTooLate(const War& war, const Role& role) {
  const auto fights = [&](const auto& clash) { return clash->field.CampOf(role) != 0; };
  const bool last = war.final || war.match >= kMatches;
  return last && !war.clashes.empty() && std::ranges::none_of(war.clashes, fights);
}

bool MayEnter(const War& war, const Role& role) {
  // An ended war shuts people out only for its own day; on another one SendToCamp sets it up anew.
  const bool over = war.ended && war.day == GameDay();
  return GuildOf(role).id != 0 && !IsAside(role) && IsUnderWay(ActivityOf(war)) && !over;
}

void EnterPreliminary(Session& session, Role& role, ByteArray&) {
  enum { kEntered = 1, kClosed };
  const bool may = MayEnter(wars.front(), role) && !IsTooLate(wars.front(), role);
  session.Answer(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_ENTER, Byte(may ? kEntered : kClosed));
  if (may) Enter(wars.front(), role);
}

void RefuseSentOff(Session& session, Role& role) {
  constexpr std::uint8_t kSentOff = 9;
  const int seconds = SecondsTo(G::ValueOr(wars.back().banned, role.id));
  if (seconds > 0) session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_ENTER, kSentOff, Varint{seconds});
}

void EnterFinal(Session& session, Role& role, ByteArray&) {
  enum { kEntered = 1, kClosed, kBegun = 8 };
  War& war = wars.back();
  const int result = !MayEnter(war, role) ? kClosed : IsTooLate(war, role) ? kBegun : kEntered;
  if (result == kEntered && SecondsTo(G::ValueOr(war.banned, role.id)) > 0) return RefuseSentOff(session, role);
  session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_ENTER, Byte(result), Varint{0});
  if (result == kEntered) Enter(war, role);
}

std::vector<std::pair<int, int>> Ranking(const War& war) {  // score and guild, the best first
  std::vector<std::pair<int, int>> ranking;
  for (const auto& [guild, score] : war.scores) ranking.push_back({score, guild});
  std::ranges::sort(ranking, std::greater());
  return ranking;
}

int RankOf(const War& war, int guild) {
  const auto ranking = Ranking(war);
  // A guild without a score is not found and so ranks one behind the last: 4 where three have
  // scores.
  return static_cast<int>(std::ranges::find(ranking, guild, &std::pair<int, int>::second) - ranking.begin()) + 1;
}

void ListScores(Session& session, Role& role, ByteArray&) {
  War& war = wars.front();
  const int guild = GuildOf(role).id;
  std::vector<ByteArray> rows;
  for (const auto& [score, one] : Ranking(war)) rows.push_back(Bytes(GuildNumbered(one).name, Varint{score}));
  const Deeds& own = war.deeds[role.id];
  const int people = war.camp ? static_cast<int>(Present(*war.camp).size()) : 0;
  session.Answer(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEW, Byte(war.match), Varint{SecondsTo(war.begins)},
                 Byte(rows.size()), rows, Byte(RankOf(war, guild)), Varint{war.scores[guild]}, Short(people),
                 Varint{own.honour}, Varint{own.contribution});
}

void ListMembers(Session& session, Role& role, ByteArray&) {
  enum { kDone = 1, kNoGuild };
  std::vector<ByteArray> rows;
  for (const auto& [id, member] : GuildOf(role).members) {
    const Role* one = Known(id);
    if (!one) continue;
    const Deeds deeds = G::ValueOr(wars.front().deeds, id);
    rows.push_back(Bytes(one->name, Byte(one->clan), Byte(one->gender), std::int64_t{PowerOf(*one)},
                         Varint{deeds.honour}, Varint{deeds.contribution}));
  }
  session.Answer(ProtocolOut::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE, Byte(GuildOf(role).id == 0 ? kNoGuild : kDone),
                 Short(rows.size()), rows);
}

void ListLineUp(Session& session, Role& role, ByteArray&) {
  if (!wars.back().camp) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  std::vector<ByteArray> rows;
  for (const Role* one : Waiting(wars.back(), GuildOf(role).id)) {
    const int rank = GuildOf(*one).members.at(one->id).rank;
    rows.push_back(Bytes(Varint{one->body}, one->name, Byte(one->clan), std::int64_t{PowerOf(*one)}, Byte(rank),
                         Byte(rank != G::GangPosition::GANG_LEADER)));
  }
  session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_WAIT_VIEW, Byte(rows.size()), rows);
}

void SendOff(Session& session, Role& role, ByteArray& command) {
  constexpr int kPause = 60 * kSecond;
  War& war = wars.back();
  const Guild& guild = GuildOf(role);
  // The body is read and looked up only if the one who asks stands in the final's camp himself, so
  // nobody is sent off from outside or out of a running match.
  Role* other = war.camp && war.camp == role.ground ? WithBody(*war.camp, command.ReadInt()) : nullptr;
  const SessionPtr line = other ? Online(other->id) : nullptr;
  // The smaller rank number stands higher: a 2 may send off a 3, but neither another 2 nor
  // himself.
  if (!line || GuildOf(*other).id != guild.id || guild.members.at(role.id).rank >= guild.members.at(other->id).rank) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  war.banned[other->id] = Now() + kPause;
  GoBack(*other);
  TellOnceThere(*other, RefuseSentOff);
}

// The matches.

void TellPair(War& war, Session& session, Role& role) {
  const int own = GuildOf(role).id, rival = RivalIn(war, own);
  const auto side = [&](int guild) {
    std::vector<ByteArray> rows;
    for (const auto& [id, member] : GuildNumbered(guild).members) {
      const Role* one = Known(id);
      if (one && (one->common || one->ground == war.camp)) {
        rows.push_back(Bytes(Byte(one->clan), Byte(one->gender), one->name));
      }
    }
    return rows;
  };
  const auto ours = side(own), theirs = side(rival);
  if (!war.final) {
    return session.Answer(ProtocolOut::CMD_GUILDBATTLEPRE_PKINFO, Byte(war.match), GuildNumbered(own).name,
                          GuildNumbered(rival).name, Byte(ours.size()), ours, Byte(theirs.size()), theirs);
  }
  session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_PKINFO, Byte(SecondsTo(war.begins)), Byte(war.match), Byte(1),
                 GuildNumbered(own).name, LeaderOf(GuildNumbered(own)), Byte(ours.size()), GuildNumbered(rival).name,
                 LeaderOf(GuildNumbered(rival)), Byte(theirs.size()));
}

// Each guild in the camp gets a rival of its own, at last also those whose players have lost their line.
void FindRivals(War& war) {
  // Guilds that are away count as taken, so none of them is drawn as a rival. Pairs already made
  // stay as they are, so a second call only adds guilds that came late.
  std::set<int> paired = GuildsAway(war);
  for (const auto& pair : war.pairs) paired.insert(pair.begin(), pair.end());
  std::vector<Role*> people = Present(*war.camp);
  for (const auto& one : People()) {
    if (one->ground == war.camp && !one->there) people.push_back(one.get());
  }
  for (const Role* one : people) {
    const int guild = GuildOf(*one).id;
    if (guild == 0 || paired.contains(guild)) continue;
    // When no other guild is free the rival is 0, and this one meets an empty side.
    const auto& pair = war.pairs.emplace_back(std::array{guild, RivalOf(guild, paired)});
    paired.insert(pair.begin(), pair.end());
  }
}

void Pair(War& war) {
  war.paired = true;
  war.pairs.clear();
  FindRivals(war);
  TellEach(*war.camp, [&](Session& session, Role& role) { TellPair(war, session, role); });
}

void Fell(Role& killer, Role& fallen) {
  const auto [war, clash] = PlaceOf(killer);
  if (!clash) return;
  Deeds& winner = clash->fighters[killer.id];
  Deeds& loser = clash->fighters[fallen.id];
  ++winner.kills;
  ++winner.streak;
  ++loser.deaths;
  loser.streak = 0;
  const int kills = ++clash->kills.at(killer.camp - 1);
  // The own side is at camp - 1 and the other at 2 - camp, for camp 2 at 1 and 0. Only a real lead
  // changes ahead: at 1:0 camp 1 has it, at 1:1 it keeps it, at 1:2 camp 2 takes over.
  if (kills > clash->kills.at(2 - killer.camp)) clash->ahead = killer.camp;
  ShowOn(*killer.ground, Packet(ProtocolOut::CMD_GUILDBATTLEPRE_KILLINFO, Byte(killer.camp), Byte(kills),
                                Byte(winner.streak), killer.name, fallen.name, Byte(killer.clan), Byte(killer.gender),
                                Byte(fallen.clan), Byte(fallen.gender)));
  if (!war->final) return;
  // After 3 deaths 2 are left; the lower bound keeps the sixth from giving -1.
  Tell(fallen.id, ProtocolOut::CMD_GUILDBATTLEFINAL_RELIVENUM, Byte(std::max(kRelives - loser.deaths, 0)));
  const SessionPtr session = loser.deaths > kRelives ? Online(fallen.id) : nullptr;
  if (!session) return;
  session->After(kSecond, [war = war, ground = fallen.ground, session = session.get()] {  // out of it
    // Within that second he may have left or been moved, and must not be pulled from his new place
    // into the camp.
    if (session->role->ground != ground) return;
    Rise(*session->role, 50);
    SendToCamp(*war, *session->role);
  });
}

// Also whoever had no line as his match began, or came only then.
void SendToFight(War& war) {
  for (Role* one : Present(*war.camp)) {
    if (!one->common && FightOf(war, *one)) Enter(war, *one);
  }
}

void Begin(War& war) {
  FindRivals(war);  // also for who came after the pairing
  // Already the start of the next match, since those in the camp are told the time until then.
  // Were the parameters 300 and 60, it would be 300 + 10 + 60 = 370 seconds away. EndMatch sets it
  // again.
  war.begins = Now() + (Param(kSecondsOfMatch) + kSettlement + Param(kSecondsBetween)) * kSecond;
  for (const auto& pair : war.pairs) {
    auto& clash = *war.clashes.emplace_back(std::make_shared<Clash>());
    clash.field = OpenBattlefield(war.final ? G::GuildFinalScene() : Param(kBattleScene), pair, Fell);
    Run& run = clash.field.ground->run;
    run.ends = Now() + std::int64_t{Param(kSecondsOfMatch)} * kSecond;
    // After its hours nobody who falls in the final is offered to get up again.
    const auto hours = war.final ? OpeningNow(ActivityOf(war)) : std::nullopt;
    if (hours) run.ends = std::min(run.ends, hours->ends);
    // Entries are made before the first blow: here for the common people on the field, below for
    // those who still wait in the camp and are moved later by SendToFight.
    for (const Role* one : Present(*clash.field.ground)) clash.fighters[one->id];
    for (const int guild : pair) {
      for (const Role* one : Waiting(war, guild)) clash.fighters[one->id];
    }
  }
}

void TellClash(const War& war, Clash& clash, Session& session, Role& role) {
  constexpr std::uint8_t kFighting = 1;
  const auto [first, second] = clash.field.guilds;
  const auto tellTime = [&] {
    session.Answer(ProtocolOut::CMD_GUILDBATTLEPRE_STATUS, kFighting, Varint{SecondsTo(role.ground->run.ends)},
                   Byte(war.final));
  };
  if (!war.final) {
    session.Answer(ProtocolOut::CMD_GUILDBATTLEPRE_ENTERINFO, GuildNumbered(first).name, GuildNumbered(second).name,
                   Byte(clash.kills.front()), Byte(clash.kills.back()));
    return tellTime();
  }
  constexpr Varint kNever{0};
  constexpr std::uint8_t kNone = 0;
  const auto people = [&](int camp) { return Byte(std::ranges::count(Present(*role.ground), camp, &Role::camp)); };
  session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_ENTER, GuildNumbered(first).name, people(1), kNone,
                 GuildNumbered(second).name, people(2), kNone, kNever, kNone, kNever,
                 Byte(std::max(kRelives - clash.fighters[role.id].deaths, 0)));
  tellTime();
  // The others had the full picture when they arrived and need only the new numbers.
  ShowOthers(role, Packet(ProtocolOut::CMD_GUILDBATTLEFINAL_PLAYERCOUNT, people(1), people(2)));
}

struct Prize {
  int contribution, gold, honour, score, experience;
};
constexpr int kGoldOfVictory = 500, kGoldOfDefeat = 200;  // for the guild

// Counts what he has earned.
Prize Earn(War& war, const Role& role, const Deeds& deeds, bool won) {
  // With 4 kills a victory brings 60 + 20 = 80 contribution and 20 + 4 = 24 honour, a defeat 50
  // and 14.
  const Prize prize{(won ? 60 : 30) + deeds.kills * 5, won ? kGoldOfVictory : kGoldOfDefeat,
                    (won ? 20 : 10) + deeds.kills, won ? 3 : 1, pay::ShareOfLevel(role.level, pay::kClash)};
  Deeds& all = war.deeds[role.id];
  all.kills += deeds.kills;
  all.honour += prize.honour;
  all.contribution += prize.contribution;
  all.wins += won;
  return prize;
}

G::GamePacket ResultOf(const War& war, const Clash& clash, const Prize& prize, bool won) {
  if (war.final) {
    constexpr int kDrawn = 2;
    const bool drawn = clash.ahead == 0;
    const auto side = [&](int camp) {
      const Guild& guild = GuildNumbered(clash.field.guilds.at(camp - 1));
      const auto people = std::ranges::count(Present(*clash.field.ground), camp, &Role::camp);
      return Bytes(guild.name, Byte(people), LeaderOf(guild));
    };
    return Packet(ProtocolOut::CMD_GUILDBATTLEFINAL_WINRESULT, Byte(drawn ? kDrawn : int{won}), Byte(war.match),
                  Byte(won || drawn ? 1 : 2), Varint{prize.experience}, side(1), side(2));
  }
  std::array<std::vector<ByteArray>, 2> sides;  // the winners first
  for (const auto& [id, fighter] : clash.fighters) {
    const Role* one = Known(id);
    if (!one) continue;
    // The side is found by guild and not by the role's own camp, which changes when a fighter
    // leaves the field. If nobody was felled, ahead is 0 and both sides land in the second list.
    sides.at(clash.field.CampOf(*one) == clash.ahead ? 0 : 1)
        .push_back(Bytes(one->name, Short(one->level), Byte(one->clan), Byte(one->gender), Byte(fighter.kills),
                         Byte(fighter.deaths)));
  }
  return Packet(ProtocolOut::CMD_GUILDBATTLEPRE_THISTIME_RESULTINFO, Byte(won), Varint{prize.contribution},
                Varint{prize.gold}, Varint{prize.honour}, Varint{prize.score}, Varint{prize.experience},
                Byte(sides.front().size()), sides.front(), Byte(sides.back().size()), sides.back());
}

// The side with more kills wins; with as many, the one that had them first. Without any, nobody does.
void Settle(War& war, const std::shared_ptr<Clash>& clash) {
  const Battlefield& field = clash->field;
  Run& run = field.ground->run;
  // From here on further falls are not passed to Fell and FightOf lets nobody in, so the kills
  // stay as they are. The field's end now becomes the end of the time for reading the result.
  run.over = true;
  run.ends = Now() + kSettlement * kSecond;
  // This is 0 if nobody was felled; then both sides get 1 point and the gold of a defeat.
  const int winner = clash->ahead;
  for (int camp = 1; camp <= 2; ++camp) {
    const int guild = field.guilds.at(camp - 1);
    war.scores[guild] += camp == winner ? 3 : 1;
    if (KnownGuild(guild)) AddGold(*KnownGuild(guild), camp == winner ? kGoldOfVictory : kGoldOfDefeat);
  }
  for (const auto& [id, deeds] : clash->fighters) {
    Role* one = Known(id);
    const bool usedUp = one && one->ground == war.camp;  // his relives
    // Whoever has gone elsewhere gets no prize, though his kills still count for his side.
    if (!one || one->common || (!usedUp && one->ground != field.ground)) continue;
    const bool won = winner != 0 && field.CampOf(*one) == winner;
    const Prize prize = Earn(war, *one, deeds, won);
    // Also whoever is away, and comes back after all have gone.
    TellOnceThere(*one, [prize, result = ResultOf(war, *clash, prize, won)](Session& session, Role& role) {
      Give(session, role, G::ResourcePointType::GAMGCONTRIBUTION, prize.contribution);
      Give(session, role, G::ResourcePointType::EXPERIENCE, prize.experience);
      session.Send(result);
    });
  }
}

void TellDay(War& war, Session& session, Role& role) {
  const int guild = GuildOf(role).id;
  const Deeds& own = war.deeds[role.id];
  std::vector<ByteArray> rows;
  if (!war.final) {
    for (const auto& [score, one] : Ranking(war))
      rows.push_back(Bytes(GuildNumbered(one).name, Byte(0), Varint{score}));
    return session.Answer(ProtocolOut::CMD_GUILDBATTLEPRE_DAY_RESULT, Byte(1), Byte(RankOf(war, guild)),
                          Varint{war.scores[guild]}, Varint{own.honour}, Varint{own.wins}, Varint{own.wins},
                          Varint{own.kills}, Varint{0}, Varint{own.contribution}, Byte(rows.size()), rows);
  }
  std::vector<std::pair<int, const Role*>> killers;
  for (const auto& [id, deeds] : war.deeds) {
    if (const Role* one = Known(id)) killers.push_back({deeds.kills, one});
  }
  std::ranges::stable_sort(killers, std::greater(), [](const auto& one) { return one.first; });
  for (const auto& [kills, one] : killers) {
    rows.push_back(Bytes(one->id, one->name, Byte(one->clan), Byte(one->gender), GuildOf(*one).name, Short(kills),
                         Short(war.deeds[one->id].praise.size())));
  }
  session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_KILLERRANK, Byte(own.wins > 0), Byte(war.match), Byte(1),
                 GuildOf(role).name, Byte(rows.size()), rows);
}

// Back to the camp, or home after the last match.
void EndMatch(War& war) {
  constexpr int kReading = 10 * kSecond;
  const bool last = war.final || war.match >= kMatches || !IsUnderWay(ActivityOf(war));
  for (const auto& clash : war.clashes) {
    for (const auto& [id, fighter] : clash->fighters) {
      war.fought.insert(id);
      // Settle adds the kills of players through Earn but passes over common people; theirs are
      // added here, so that they too appear among the killers of the final.
      if (Known(id) && Known(id)->common) war.deeds[id].kills += fighter.kills;
    }
  }
  // Gathered before anybody is moved and while the clashes are still listed, since PlaceOf finds
  // the fields through them. Later nothing would tell who was there at the end.
  std::vector<Role*> home;
  for (const auto& one : People()) {
    if (last && (one->ground == war.camp || PlaceOf(*one).war == &war)) home.push_back(one.get());
  }
  // The war's list is emptied before anybody is moved, so the old fights are no longer found,
  // while the loop itself still holds their grounds.
  for (const auto& clash : std::exchange(war.clashes, {})) {
    TellEach(*clash->field.ground, [&](Session&, Role& role) {
      if (role.health == 0) Rise(role, 50);
      last ? GoBack(role) : SendToCamp(war, role);
    });
    Disperse(*clash->field.ground);
  }
  ++war.match;
  war.paired = false;
  war.begins = Now() + Param(kSecondsBetween) * kSecond;
  if (!last) return;
  Disperse(*war.camp);
  war.camp = nullptr;  // the rest is still praised
  war.ended = true;
  for (Role* one : home) {
    // Whoever is away first reads how the match ended, once he is back.
    TellOnceThere(*one, [&war, day = war.day, wait = Online(one->id) ? 0 : kReading](Session& session, Role& role) {
      session.After(wait, [&, day] {
        // If a new war was set up in the meantime, its deeds are not the ones he fought for, so he
        // is told nothing.
        if (war.day == day) TellDay(war, session, role);
      });
    });
  }
}

// Ended matches are in fought, a running one is still in the clashes. The day has to be today's,
// because the last war stays in memory until the next is set up.
bool HasFought(const War& war, const Role& role) {
  const auto fights = [&](const auto& clash) { return clash->fighters.contains(role.id); };
  return war.day == GameDay() && (war.fought.contains(role.id) || std::ranges::any_of(war.clashes, fights));
}

// With true it runs as somebody departs and also counts a war that still goes on; with false it
// runs each second and waits until the war is over.
template <bool departs>
void CountWars(Session& session, Role& role) {
  for (const War& war : wars) {
    const int activity = ActivityOf(war);
    const bool over = war.ended || !IsUnderWay(activity);
    const bool fought = HasFought(war, role) || DoneToday(role, activity) > 0;  // before a match that ended without him
    if ((over || departs) && fought) CountFight(session, role, activity, over);
  }
}

// The order of the branches matters: a running match is finished even if the hours end meanwhile.
// After that a closed war gives up its camp, an empty camp puts off the start, and only then do
// beginning and pairing get their turn.
void Watch() {
  for (War& war : wars) {
    if (!war.camp) continue;
    CountCamp(war);
    if (!war.clashes.empty()) {
      bool over = true;
      for (const auto& clash : war.clashes) {
        // Being a reference, it shows the later end that Settle sets, so a match settled in this
        // second is not yet taken as over and its result can be read.
        const Run& run = clash->field.ground->run;
        if (!run.over && Now() >= run.ends) Settle(war, clash);
        Fight(*clash->field.ground);
        over &= run.over && Now() >= run.ends;
      }
      if (over) EndMatch(war);
    } else if (!IsUnderWay(ActivityOf(war))) {
      Disperse(*war.camp);
      war.camp = nullptr;
    } else if (war.camp.use_count() == 1) {  // all have left, and may come back
      // The start stays at least 10 seconds ahead while the camp is empty, so whoever returns does
      // not fall straight into a match.
      war.begins = std::max(war.begins, Now() + kPreparation * kSecond);
    } else if (Now() >= war.begins) {
      Begin(war);
    } else if (!war.paired && SecondsTo(war.begins) <= kPreparation) {
      Pair(war);
    }
    if (war.camp) SendToFight(war);
  }
}

// What else is asked for in the final.

void TellMap(Session& session, Role& role, ByteArray&) {
  constexpr Varint kNever{0};
  constexpr std::uint8_t kNone = 0;
  if (!PlaceOf(role).clash) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  std::vector<ByteArray> rows;
  for (const Role* one : Present(*role.ground)) {
    // Only the places of his own side are sent, so the map does not show where the rivals stand.
    if (one->camp == role.camp) rows.push_back(Hundredths(one->place));
  }
  session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_GETSMALLMAP, Byte(rows.size()), rows, kNever, kNone, kNever, kNone,
                 kNever, kNever, kNever);
}

void Praise(Session& session, Role& role, ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  const auto deeds = wars.back().deeds.find(id);
  // A second praise from the same role is not inserted and is refused, so each role counts once
  // for a fighter. The deeds outlive the camp, so praise is still taken after the end, until a new
  // war is set up.
  if (deeds == wars.back().deeds.end() || !deeds->second.praise.insert(role.id).second) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_PRAISE, id, Short(deeds->second.praise.size()));
}

// They get up where their side stands.
void RefuseRelivePoint(Session& session, Role&, ByteArray&) {
  constexpr std::uint8_t kNoChoice = 2;
  session.Answer(ProtocolOut::CMD_GUILDBATTLEFINAL_GETRELIVEPOINT, kNoChoice);
}

void Leave(Session& session, Role& role, ByteArray&) {
  // Serves camp and field alike. In the field his entry as a fighter stays, so leaving does not
  // give back used relives, and Settle passes over him unless he has returned.
  if (!WarAt(role) && !PlaceOf(role).clash) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (role.health == 0) Rise(role, 50);
  GoBack(role);
}

}  // namespace

void ServeGuildWars(GameServer& server) {
  // Both wars start out as preliminary ones, so this has to be set before any command is served;
  // SendToCamp carries it over to each new war.
  wars.back().final = true;
  server.OnRole({{ProtocolIn::CMD_GUILDBATTLEFINAL_GETRELIVEPOINT, RefuseRelivePoint},
                 {ProtocolIn::CMD_GUILDBATTLEFINAL_GETSMALLMAP, TellMap},
                 {ProtocolIn::CMD_GUILDBATTLEFINAL_PRAISE, Praise},
                 {ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER, EnterFinal},
                 {ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_KICKOUT, SendOff},
                 {ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_VIEW, ListLineUp},
                 {ProtocolIn::CMD_GUILDBATTLEPRE_LEAVE, Leave},
                 {ProtocolIn::CMD_GUILDBATTLEPRE_LEAVEWAITMAP, Leave},
                 {ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_ENTER, EnterPreliminary},
                 {ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_VIEW, ListScores},
                 {ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE, ListMembers}});
  server.OnArrival([](Session& session, Role& role) {
    if (War* war = WarAt(role)) return TellCamp(*war, session, role);
    if (const auto [war, clash] = PlaceOf(role); clash) TellClash(*war, *clash, session, role);
  });
  EachSecond(server, Watch);
  server.Every(kSecond, CountWars<false>);
  server.OnDeparture(CountWars<true>);
}
