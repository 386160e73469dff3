/*
 * Holds the weekly sign-up of guilds and runs their matches, two guilds to a battle, in fixed
 * slots of one evening. Join opens a battle for the first to come and puts later members of either
 * guild into it. Kills reach Fell and fallen buildings reach Raze, and both add points through
 * Earn. A match ends when a base falls or when Watch finds its time up; End then books the result
 * and posts the prizes, and ten seconds later Watch clears the ground. The sign-ups, records and
 * total scores are in the realm's League, while the battles themselves live only in memory.
 */
#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/BattleParameterPo.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "net/messages/GuildBattles.h"
#include "net/messages/Pvp.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/guildbattles/GuildBattles.h"
#include "standin/server/mail/Mail.h"
#include "util/DayWindows.h"
#include "util/Format.h"
#include "util/Lists.h"

// The battle of the guilds that have signed up: every Saturday evening, in several matches.

namespace {

using engine::New;
using namespace msg;

constexpr int kScene = 205031, kSecond = 1000;

// Day 3 is a Sunday, so days 3 to 9 give week 0 and day 10 gives week 1. A sign-up thus stays
// valid through Saturday's battle.
int BattleWeek() {  // from Sunday on
  constexpr int kFirstSunday = 3;
  return (CalendarDay() - kFirstSunday) / 7;
}

struct League {
  Lately<std::map<int, std::set<std::int64_t>>, BattleWeek> signedUp;  // members, by guild
  Today<std::map<int, int>> fought;                                    // matches, by guild
  std::map<int, std::vector<FightRecordMsg>> records;                  // by guild, the newest first
  std::map<int, int> scores;                                           // by guild, ever

  void Fields(auto& f) { f("signedUp", signedUp, "fought", fought, "records", records, "scores", scores); }
};

League& TheLeague() { return Realm().Of<League>(); }

// The rewards taken are remembered by threshold and not by row, because the threshold is also what
// the client is sent.
struct Fighter {
  int score = 0, kills = 0;
  std::vector<int> taken;  // thresholds whose rewards it has

  // The rows of those that it has reached, the lowest first.
  std::vector<int> Untaken() const;
};

// Camps are 1 and 2, and camp 1 is the first of field.guilds. ScoreOf hides the shift by one, and
// throws for any other camp.
struct Battle {
  Battlefield field;
  std::array<int, 2> scores{};               // by camp
  std::map<std::int64_t, Fighter> fighters;  // by role

  int& ScoreOf(int camp) { return scores.at(camp - 1); }
};

// Each battle is allocated on its own, so the pointers and references that BattleOf and Begin hand
// out survive the growth of the vector.
std::vector<std::unique_ptr<Battle>> battles;

Battle* BattleOf(const Role& role) {
  const auto found =
      std::ranges::find_if(battles, [&](const auto& one) { return role.ground && one->field.ground == role.ground; });
  return found == battles.end() ? nullptr : found->get();
}

// This also finds a battle that is over but not yet cleared away, so its guilds aren't free during
// those last seconds.
Battle* BattleOf(int guild) {
  const auto found =
      std::ranges::find_if(battles, [&](const auto& one) { return std::ranges::count(one->field.guilds, guild) > 0; });
  return found == battles.end() ? nullptr : found->get();
}

const G::LeagueBattlePo& Setting(int id) { return *G::Find<G::LeagueBattlePo>(id); }

// With thresholds 50, 100 and 200, a score of 120 and the 50 taken, this leaves just the row for
// 100.
std::vector<int> Fighter::Untaken() const {
  return G::Where(std::vector{18, 19, 20, 21}, [this](int row) {
    const int threshold = Setting(row).value;
    return score >= threshold && std::ranges::count(taken, threshold) == 0;
  });
}

// The schedule.

const G::GameSystemPo& Schedule() { return *G::Find<G::GameSystemPo>(G::ActivityId::kGangBattle); }
int SecondsOfMatch() {
  constexpr int kRow = 24;
  return Setting(kRow).value;
}
// The evening is cut into equal slots: 3,600 seconds and 3 matches make one every 1,200. A match
// must fit into its slot, and the rest of it is a pause.
int SecondsBetweenMatches() { return Schedule().lastTime / Schedule().maxTimes; }

// The window's start is in minutes of the day, hence the 60. Before the start the result is
// negative.
int SecondsSinceStart() {
  const int start = G::DayWindows(Schedule().openTime).front().start;
  return static_cast<int>(G::GameApp::convertToDateTime(Now()).OfDay() / kSecond) - start * 60;
}

// Those of today that a guild can't enter any more.
int MatchesOver(int guild) {
  const int late = SecondsSinceStart() - SecondsOfMatch();
  // With slots of 1,200 and matches of 900 seconds, second 1,000 gives 100 / 1,200 + 1 = 1, and
  // second 2,100 gives 2. A negative value needs its own case, since the division would round it
  // to 0 and the first match would count as over from the start.
  const int passed = late < 0 ? 0 : late / SecondsBetweenMatches() + 1;
  // A match that a fallen base has ended early is in fought at once, before the clock would count
  // it.
  return std::min(std::max(passed, G::ValueOr(*TheLeague().fought, guild)), Schedule().maxTimes);
}

bool IsMatchOn(int guild) {
  const int since = SecondsSinceStart();
  // The current slot must be the first that isn't over. In the example above second 800 fits, as 0
  // equals 0; second 1,000 falls into the pause, as 0 is not 1; and second 1,200 opens the next
  // match.
  return IsUnderWay(G::ActivityId::kGangBattle) && since / SecondsBetweenMatches() == MatchesOver(guild);
}

// The sign-up.

// Whoever has left the guild since has left its list, too.
std::vector<const Role*> SignedUpOf(int guild) {
  std::vector<const Role*> members;
  for (const std::int64_t id : G::ValueOr(*TheLeague().signedUp, guild)) {
    if (const Role* one = Known(id); one && GuildOf(*one).id == guild) members.push_back(one);
  }
  return members;
}

std::int64_t PowerOfSignedUp(int guild) {
  std::int64_t power = 0;
  for (const Role* one : SignedUpOf(guild)) power += PowerOf(*one);
  return power;
}

S2CGuildBattleInfo Describe(const Role& role, const C2SGuildBattleInfo&) {
  const int guild = GuildOf(role).id;
  const auto& signedUp = *TheLeague().signedUp;
  // A rank is one more than the number of guilds with a higher value, so equals share it: 500, 300
  // and 300 give 1, 2 and 2. A guild that hasn't signed up, or has no score yet, gets 0.
  const auto rank = [&](const auto& all, const auto& value) {
    return 1 + static_cast<int>(
                   std::ranges::count_if(all, [&](const auto& one) { return value(one.first) > value(guild); }));
  };
  return {.isSignUp = G::ValueOr(signedUp, guild).contains(role.id),
          .signUpRank = signedUp.contains(guild) ? rank(signedUp, PowerOfSignedUp) : 0,
          .signUpPower = PowerOfSignedUp(guild),
          .guildFightRank = BattleScoreOf(guild) > 0 ? rank(EachGuild(), BattleScoreOf) : 0,
          .guildBattleCount = IsUnderWay(G::ActivityId::kGangBattle) ? MatchesOver(guild) : 0};
}

S2CSignUpMsg ListSignedUp(const Role& role, const C2SSignUpMsg&) {
  S2CSignUpMsg list;
  for (const Role* one : SignedUpOf(GuildOf(role).id)) list.signUpMsg.push_back({one->name, PowerOf(*one)});
  return list;
}

// Common people follow whoever signs up.
void SignUp(Session& session, Role& role, const C2SGuildBattleSignUp&) {
  constexpr int kDone = 1;
  const Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  // The lists are closed while the battles are on, so no guild can reach the needed number halfway
  // through.
  if (IsUnderWay(G::ActivityId::kGangBattle)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  auto& members = (*TheLeague().signedUp)[guild->id];
  // The members form a set, so signing up twice changes nothing.
  members.insert(role.id);
  for (const auto& [id, member] : guild->members) {
    if (Known(id) && Known(id)->common) members.insert(id);
  }
  session.Answer(S2CGuildBattleSignUp{kDone});
  for (const auto& [id, member] : guild->members) {
    if (id != role.id && Known(id)) Tell(id, Describe(*Known(id), {}));  // the guild's figures have changed
  }
}

S2CFightRecordMsg ListRecords(const Role& role, const C2SFightRecordMsg&) {
  return {G::ValueOr(TheLeague().records, GuildOf(role).id)};
}

// The fight.

void TellAll(const Battle& battle, const auto& news) {
  // Reaches both sides, as it goes by who is present on the ground.
  for (const Role* one : Present(*battle.field.ground)) Tell(one->id, news);
}

// Points count for the fighter and for his side alike. The role must have camp 1 or 2 by now, as
// it picks both the score and the guild.
void Earn(Battle& battle, const Role& role, int points) {
  Fighter& fighter = battle.fighters[role.id];
  fighter.score += points;
  battle.ScoreOf(role.camp) += points;
  TellAll(battle, S2CRefreshPlayerScore{role.body, fighter.score});
  TellAll(battle, S2CRefreshGuildScore{battle.field.guilds.at(role.camp - 1), battle.ScoreOf(role.camp)});
}

// Handed to OpenBattlefield, which knows nothing of battles, so the battle is found again through
// the killer's ground.
void Fell(Role& killer, Role& fallen) {
  constexpr int kPoints = 50;
  Battle* battle = BattleOf(killer);
  if (!battle) return;
  TellAll(*battle, S2CKillPlayerCount{killer.body, ++battle->fighters[killer.id].kills});
  const auto describe = [](const Role& role) {
    return New<KillMsg>(KillMsg{role.body, role.name, role.clan, role.gender});
  };
  TellAll(*battle, S2CKillMsg{describe(killer), describe(fallen)});
  Earn(*battle, killer, kPoints);
}

GuildBattleScoreMsg Describe(Battle& battle, const Role& role) {
  const Fighter& fighter = battle.fighters[role.id];
  return {GuildOf(role).id, role.body, role.id, role.clan, role.name, fighter.score, fighter.kills};
}

// Rows, by how a match ended.
constexpr int kWin = 10, kLoss = 11, kDraw = 12;

// A letter for all of it.
void Reward(Role& role, const Battle& battle, int result, int place) {
  constexpr int kTakingPart = 7, kBest = 8, kFirstPlace = 13, kTenth = 10;
  // Place 1 gives row 13, place 2 row 14 and place 3 row 15; places 4 to 10 share row 16, and all
  // below get row 17.
  std::vector<int> rows{kTakingPart, result, kFirstPlace + (place <= 3 ? place - 1 : place <= kTenth ? 3 : 4)};
  if (place == 1) rows.push_back(kBest);
  // Rewards for thresholds that were reached but not collected go into the letter, so they aren't
  // lost with the battle.
  std::ranges::copy(battle.fighters.at(role.id).Untaken(), std::back_inserter(rows));
  std::map<int, int> prizes;
  for (const int row : rows) {
    // Equal items from several rows are added up, so 1 and 2 of item 5 become a single entry,
    // "5|3".
    for (const auto& [item, count] : G::ReadEntries<G::Reward>(Setting(row).itemId)) prizes[item] += count;
  }
  std::string gifts;
  for (const auto& [item, count] : prizes) gifts += G::Format("{0}{1}|{2}", gifts.empty() ? "" : ",", item, count);
  const std::string text = G::Format("{0}，你的积分名列第{1}，击败{2}人。",
                                     result == kWin    ? "本帮获胜"
                                     : result == kLoss ? "本帮落败"
                                                       : "双方战平",
                                     place, battle.fighters.at(role.id).kills);
  Post(role, "帮会战奖励", text, gifts);
}

void End(Battle& battle, int winner) {  // a camp, or 0 for a draw
  constexpr int kLeaving = 10;
  enum { kLost, kWon, kDrawn };
  Run& run = battle.field.ground->run;
  // A match is settled once, even if a second cause to end it comes up. From here on the run's end
  // means the time to leave, and Watch relies on that.
  if (std::exchange(run.over, true)) return;
  run.ends = Now() + kLeaving * kSecond;
  for (int side = 0; side < 2; ++side) {
    const int guild = battle.field.guilds.at(side), other = battle.field.guilds.at(1 - side);
    const int state = winner == 0 ? kDrawn : winner == side + 1 ? kWon : kLost;
    auto& records = TheLeague().records[guild];
    // The newest record goes in front, as the list is sent in this order.
    records.insert(records.begin(), {GuildNumbered(other).name, state});
    TheLeague().scores[guild] += battle.scores.at(side);
    (*TheLeague().fought)[guild] = SecondsSinceStart() / SecondsBetweenMatches() + 1;
  }
  // Must follow the loop above, which has just added this match to fought; otherwise the last
  // match of the evening wouldn't be seen as such.
  const bool last = MatchesOver(battle.field.guilds.front()) >= Schedule().maxTimes;
  std::vector<Role*> ranking;
  for (const auto& [id, fighter] : battle.fighters) {
    if (Role* one = Known(id)) ranking.push_back(one);
  }
  // Both sides are ranked together. Equal scores stay in the order of the role ids.
  std::ranges::stable_sort(ranking, std::greater(), [&](const Role* one) { return battle.fighters.at(one->id).score; });
  for (int place = 0; Role * one : ranking) {
    ++place;
    // Common people keep their place in the ranking, so a player behind two of them is third, but
    // they get no letter.
    if (one->common) continue;
    Reward(*one, battle, winner == 0 ? kDraw : winner == battle.field.CampOf(*one) ? kWin : kLoss, place);
    TellOnceThere(*one, [last, day = GameDay()](Session& session, Role& role) {
      constexpr int kActivity = G::ActivityId::kGangBattle;
      if (day != GameDay()) return;
      // Read before CountFight, so that it speaks of earlier matches and not of this one.
      const bool again = DoneToday(role, kActivity) > 0;
      CountFight(session, role, kActivity, last);
      if (again) CountActivity(session, role, kActivity);  // it is done with all of its matches
    });
  }
  TellAll(battle, S2CGuildBattleEnd());
}

// With its base a side loses the match.
void Raze(Role& killer, int row) {
  constexpr int kTower = 200, kBase = 500;
  constexpr std::array kBases{900002002, 900002004};
  Battle* battle = BattleOf(killer);
  // Once the result is booked, a building that falls while people are leaving must not add points
  // or end the match again.
  if (!battle || battle->field.ground->run.over) return;
  const bool base = std::ranges::count(kBases, row) > 0;
  TellAll(*battle, S2CKillMonster{0, row, killer.body});
  // The points come before End, which copies the scores into the league and the letters. A razed
  // base decides the match even if the razing side is behind in points.
  Earn(*battle, killer, base ? kBase : kTower);
  if (base) End(*battle, killer.camp);
}

void TellPlaces(const Battle& battle) {
  const auto hundredth = [](float part) { return Hundredth(part).value; };
  S2CMiniMap map;
  for (const Role* one : Present(*battle.field.ground)) {
    // The dead are left out, so they vanish from the map until they are back.
    if (one->health > 0) map.miniMapPlayer.push_back({one->body, hundredth(one->place.x), hundredth(one->place.z)});
  }
  for (const Creature& one : battle.field.ground->creatures) {
    if (one.health > 0) {
      map.miniMapMonster.push_back({one.row, one.health, hundredth(one.place.x), hundredth(one.place.z)});
    }
  }
  TellAll(battle, map);
}

void Watch() {
  // The predicate does the whole tick as well as the choice of what to erase, so nothing called
  // from it may add or remove battles.
  std::erase_if(battles, [](const auto& battle) {
    const Run& run = battle->field.ground->run;
    // The first time that runs out ends the match and sets a new time; the second clears the
    // ground. As run is a reference, the checks below see at once what End has changed.
    if (!run.over && Now() >= run.ends) {
      const auto [first, second] = battle->scores;
      End(*battle, first == second ? 0 : first > second ? 1 : 2);
    } else if (run.over && Now() >= run.ends) {
      Disperse(*battle->field.ground);
      return true;
    }
    Fight(*battle->field.ground);
    if (!run.over) TellPlaces(*battle);
    return false;
  });
}

bool HasEnough(int guild) {
  constexpr int kFewestRow = 22;
  return std::ssize(SignedUpOf(guild)) >= Setting(kFewestRow).value;
}

// Players who haven't signed up have no way in.
std::set<int> GuildsNotFree() {
  // A guild is a possible rival only if somebody online belongs to it and enough have signed up,
  // and if it isn't in a battle already.
  std::set<int> others = GuildsWithout([](const Role& one) { return IsOnline(one) && HasEnough(GuildOf(one).id); });
  for (const auto& [id, guild] : EachGuild()) {
    if (BattleOf(id)) others.insert(id);
  }
  return others;
}

Battle& Begin(int guild) {
  // Buildings of the second camp come first in the tables.
  constexpr int kFirstOfFirstCamp = 900002003;
  const Battlefield field = OpenBattlefield(kScene, {guild, RivalOf(guild, GuildsNotFree())}, Fell);
  // The copy shares its ground with the local field, so the settings made below through either
  // reach the battle.
  Battle& battle = *battles.emplace_back(std::make_unique<Battle>(Battle{field}));
  for (Creature& one : field.ground->creatures) one.camp = one.row >= kFirstOfFirstCamp ? 1 : 2;
  // Whoever is there from the start gets an entry with no points, so he is listed and ranked even
  // if he never scores.
  for (const Role* one : Present(*field.ground)) battle.fighters[one->id];
  const int since = SecondsSinceStart() % SecondsBetweenMatches();
  // The end depends on the slot and not on when the first member comes: joining 300 seconds into a
  // match of 900 leaves 600. The wider type keeps the milliseconds from being multiplied as int.
  field.ground->run.ends = Now() + std::int64_t{kSecond} * (SecondsOfMatch() - since);
  field.ground->killed = Raze;
  return battle;
}

void Join(Session& session, Role& role, const C2SGuildBattleJoin&) {
  const Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  if (IsAside(role) || !HasEnough(guild->id) || !IsMatchOn(guild->id)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // The guild may already have a battle that its rival has opened, and then its members join that
  // one.
  Battle* battle = BattleOf(guild->id);
  Enlist(role, (battle ? *battle : Begin(guild->id)).field);
}

void Arrive(Session& session, Role& role) {
  Battle* battle = BattleOf(role);
  if (!battle || battle->field.ground->run.over) return;
  // Indexing adds the newcomer to the fighters, and it comes first so that the list below includes
  // him.
  const Fighter& own = battle->fighters[role.id];
  const auto [first, second] = battle->field.guilds;
  S2CGuildBattleMsg all{.blueGuildId = first,
                        .blueGuildName = GuildNumbered(first).name,
                        .blueGuildScore = battle->ScoreOf(1),
                        .redGuildId = second,
                        .redGuildName = GuildNumbered(second).name,
                        .redGuildScore = battle->ScoreOf(2),
                        .selfScore = own.score,
                        .scoreReward = own.taken,
                        .camp = role.camp};
  for (const auto& [id, fighter] : battle->fighters) {
    if (const Role* one = Known(id)) all.guildBattleScoreMsg.push_back(Describe(*battle, *one));
  }
  session.Answer(all);
  // The others already have the full list, so they are sent just the row of the newcomer.
  const S2CGuildBattleJoin joined{New<GuildBattleScoreMsg>(Describe(*battle, role))};
  for (const Role* one : Present(*role.ground)) {
    if (one != &role) Tell(one->id, joined);
  }
}

// The lowest that is reached and not taken.
void TakeReward(Session& session, Role& role, const C2SGuildBattleScoreReward&) {
  Battle* battle = BattleOf(role);
  if (!battle) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Fighter& fighter = battle->fighters[role.id];
  const auto untaken = fighter.Untaken();
  if (untaken.empty()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // One step is given per request, so a fighter who has passed two thresholds has to ask twice.
  const auto& step = Setting(untaken.front());
  fighter.taken.push_back(step.value);
  Give(session, role, step.itemId);
  session.Answer(S2CGuildBattleScoreReward{step.value});
}

}  // namespace

// Sums up the points of all finished matches; one still being fought is not in it. A guild that
// has never fought has 0.
int BattleScoreOf(int guild) { return G::ValueOr(TheLeague().scores, guild); }

void ServeGuildBattle(GameServer& server) {
  server.OnRole(Describe);
  server.OnRole(Join);
  server.OnRole(ListRecords);
  server.OnRole(ListSignedUp);
  server.OnRole(SignUp);
  server.OnRole(TakeReward);
  server.OnArrival(Arrive);
  EachSecond(server, Watch);
}
