/*
 * Runs a weekly knockout of 16 guilds, in which guests fill the places that guilds of this server
 * leave free. The bracket is not stored: Reached works it out anew from the sign-ups and results
 * in the realm's Cup. Enter joins the guild's running Clash or begins one, and the match hooks
 * then count kills, flags and points. Settle, or EndForsaken when nobody is left, has Decide write
 * the result, which moves StageNow on. Prizes go out by mail once the hours are over, or at the
 * turn of the week if that was missed. MindGate tells each client when the gate or its view of the
 * bracket changes.
 */
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/BattleParameterPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/ScenePo.h"
#include "features/guild/GangVO.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/Tables.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/guildbattles/GuildBattles.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/pvp/Pvp.h"
#include "util/DayWindows.h"
#include "util/Lists.h"
#include "world/scene/SceneType.h"

// The battle between the guilds of several servers: sign-up in the week, bracket and battles on its day.

namespace {

using engine::New;
using Rules = G::KuafuBattleProxy;
using namespace msg;

// One for the whole realm. The number of entries in a guild's results is the number of battles it
// has finished, and both Advances and StageNow count on that.
struct Cup {
  ThisWeek<std::vector<int>> signedUp;                // guilds
  ThisWeek<std::map<int, std::vector<int>>> results;  // by guild: 1 for each battle won, 0 for the lost one
  ThisWeek<bool> fought, settled;
  std::map<std::int64_t, int> kills, worships;  // by role; those of the last battles until the next ones

  void Fields(auto& f) {
    f("signedUp", signedUp, "results", results, "fought", fought, "settled", settled, "kills", kills);
    f("worships", worships);
  }
};

Cup& TheCup() { return Realm().Of<Cup>(); }

struct Worship {
  Today<int> made;

  void Fields(auto& f) { f("made", made); }
};

// A battle that goes on. Guild 1 is blue.
struct Clash {
  std::shared_ptr<Ground> ground;
  // In bracket order: the index is also the side in the match and the index into its points.
  std::array<KuafuMatchMsg, 2> guilds;
  std::map<int, int> points;  // by monster: how far it is taken, below 0 by the blue guild
  // Set by the first Decide, as Settle runs for each player but the result must be written once.
  bool settled = false;
};
// Finished ones stay until the next Enter erases them, so lookups by guild must pass over them.
// The pointers keep a Clash in its place when the vector grows.
std::vector<std::shared_ptr<Clash>> clashes;

int KillsOf(const Role& role) {
  constexpr int kLevels = 10;  // common people have fought before
  // A common role of level 57 starts with 5 kills on top of those it has made.
  return G::ValueOr(TheCup().kills, role.id) + (role.common ? role.level / kLevels : 0);
}

// The bracket.

constexpr int kField = 16, kFirstStage = 2, kLastStage = 5;  // of the evening

bool IsItsDay() {
  const auto day = std::to_string(G::GameApp::convertToDateTime(Now()).WeekDay());
  // The text lists the week days as digits, so finding the digit anywhere in it is enough.
  return G::Find<G::GameSystemPo>(Rules::kActivity)->weekDay.Text().find(day) != std::string_view::npos;
}

bool HasSignedUp(std::int64_t guild) { return std::ranges::count(*TheCup().signedUp, guild) > 0; }

// Into `stage`. Each guild of this server is through to the evening, and of two guests the stronger goes on.
bool Advances(const KuafuMatchMsg& guild, const KuafuMatchMsg& rival, int stage) {
  // Entering stage 2 takes no battle, and entering stage 4 takes two, the second of which must be
  // a 1. A battle not yet finished counts as not won.
  const auto won = [&](std::int64_t key) {
    const auto& results = (*TheCup().results)[static_cast<int>(key)];
    const int battles = stage - kFirstStage;
    return battles == 0 || (std::ssize(results) >= battles && results.at(battles - 1) == 1);
  };
  if (HasSignedUp(guild.guildKey)) return won(guild.guildKey);
  // A guest beside a guild of this server goes on just when that guild doesn't. Power decides
  // between two guests alone; that of a guild of this server is only shown.
  return HasSignedUp(rival.guildKey) ? !won(rival.guildKey) : guild.guildPower > rival.guildPower;
}

std::vector<KuafuMatchMsg> Field() {
  static constexpr const char* kGuests[] = {"沧浪会", "栖霞派", "断水盟", "凌云阁", "孤鸿门", "烈阳堂",
                                            "寒江社", "落枫庄", "望月楼", "青锋会", "玄霜谷", "惊涛帮",
                                            "伏虎寨", "流云观", "天机坊", "横刀营"};
  constexpr int kPower = 90'000, kStep = 6'500;
  std::vector<KuafuMatchMsg> field;
  int guest = 0;
  const auto addGuest = [&] {
    // As 7 and 16 share no divisor, all 16 guests differ in power and no pair can tie: the first
    // has 90000, the second 135500, the third 181000, the fourth 122500.
    field.push_back({1, 0, kGuests[guest], guest + 1, kPower + kStep * (guest * 7 % kField)});
    ++guest;
  };
  for (const int id : *TheCup().signedUp) {
    const auto guild = EachGuild().find(id);
    // Skips a guild that no longer exists. Each guild takes two places with its guest, so the
    // field fits eight of them and later sign-ups are left out.
    if (guild == EachGuild().end() || std::ssize(field) == kField) continue;
    std::int64_t power = 0;
    for (const auto& [member, rank] : guild->second.members) power += PowerOf(*Known(member));
    field.push_back({1, 0, guild->second.name, id, power});
    addGuest();  // its first rival
  }
  while (std::ssize(field) < kField) addGuest();
  // The place is given once, here, and later stages carry it along; Reached changes the period
  // alone.
  for (int i = 0; i < kField; ++i) field.at(i).pos = i + 1;
  return field;
}

// Those who have reached a stage, each beside its next rival.
std::vector<KuafuMatchMsg> Reached(int stage) {
  if (stage == 1) return Field();
  const auto before = Reached(stage - 1);
  std::vector<KuafuMatchMsg> winners;
  // Neighbours meet, and winners keep their order: whoever wins of places 0 and 1 stands next to
  // the winner of 2 and 3. Enter relies on this to find the rival.
  for (std::size_t i = 0; i + 1 < before.size(); i += 2) {
    winners.push_back(Advances(before[i], before[i + 1], stage) ? before[i] : before[i + 1]);
    winners.back().period = stage;
  }
  return winners;
}

// The window counts in minutes of the day, while SecondOfDay counts in seconds, hence the factors
// of 60. Only the first window of the day is used.
G::DayWindow Hours() { return G::DayWindows(G::Find<G::GameSystemPo>(Rules::kActivity)->openTime).front(); }
int SecondOfDay() { return static_cast<int>(G::GameApp::convertToDateTime(Now()).OfDay() / 1000); }
bool IsOver() { return IsItsDay() && SecondOfDay() >= Hours().end * 60; }

// As far as the guilds of this server have come. Once none of them is left the guests go on by the clock.
int StageNow() {
  if (IsOver()) return kLastStage;
  int stage = kFirstStage;
  for (const auto& [guild, results] : *TheCup().results) {
    // A guild with two results has brought the evening to stage 4.
    stage = std::max(stage, kFirstStage + static_cast<int>(results.size()));
  }
  // A guild plays on as long as its results hold no 0, even if it hasn't fought yet. While one
  // does, the clock doesn't move the stage.
  const bool plays = std::ranges::any_of(
      *TheCup().signedUp, [](int guild) { return std::ranges::count((*TheCup().results)[guild], 0) == 0; });
  if (plays || !IsUnderWay(Rules::kActivity)) return stage;
  const auto [start, end] = Hours();
  const int stages = kLastStage - kFirstStage;
  // The hours are split into three equal parts. In a window of 60 minutes, 25 minutes in give 1500
  // * 3 / 3600 = 1, so stage 3. The maximum keeps the stage from falling behind results already
  // written.
  return std::max(stage, kFirstStage + (SecondOfDay() - start * 60) * stages / ((end - start) * 60));
}

// Each half of the opening hours has a battle, which ends with it.
int SecondsLeft() {
  const int middle = Hours().StartsOfHalves()[1];
  // With hours from 20:00 to 21:00, 20:10 and 20:40 both leave 1200 seconds.
  return (SecondOfDay() < middle ? middle : Hours().end * 60) - SecondOfDay();
}

// The guild's battle that goes on, or null.
const Clash* ClashOf(std::int64_t guild) {
  const auto found = std::ranges::find_if(clashes, [=](const auto& one) {
    return !one->ground->run.over && std::ranges::count(one->guilds, guild, &KuafuMatchMsg::guildKey) > 0;
  });
  return found == clashes.end() ? nullptr : found->get();
}

bool MayEnter(const Role& role) {
  constexpr int kShortest = 180;  // seconds of a battle that is worth beginning
  const std::int64_t guild = GuildOf(role).id;
  const int stage = StageNow();
  // Too little time forbids only a new battle; one that goes on can still be joined. The last test
  // shuts out guilds that have been beaten.
  return HasSignedUp(guild) && stage < kLastStage && IsUnderWay(Rules::kActivity) &&
         (SecondsLeft() >= kShortest || ClashOf(guild)) &&
         std::ranges::count(Reached(stage), guild, &KuafuMatchMsg::guildKey) > 0;
}

S2CKuafuBattleMsg Bracket(const Role& role, const C2SKuafuBattleMsg&) {
  S2CKuafuBattleMsg bracket{.state = HasSignedUp(GuildOf(role).id), .isJoin = MayEnter(role)};
  // Lists the stages one after another, told apart by their period: at stage 3 that makes 16 + 8 +
  // 4 = 28 rows. On other days the list stays empty.
  for (int stage = 1; IsItsDay() && stage <= StageNow(); ++stage) {
    const auto reached = Reached(stage);
    bracket.kuafuMatchMsg.insert(bracket.kuafuMatchMsg.end(), reached.begin(), reached.end());
  }
  return bracket;
}

void SignUp(Session& session, Role& role, const C2SKuafuBattleSignUp&) {
  const Guild& guild = GuildOf(role);
  // The id is tested first, because members.at throws for a role that isn't in the guild. A
  // smaller rank number is a higher position.
  const bool leads = guild.id != 0 && guild.members.at(role.id).rank <= G::GangPosition::GANG_DEPUTY_LEADER;
  if (!leads || IsItsDay() || HasSignedUp(guild.id)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  TheCup().signedUp->push_back(guild.id);
  TellGuild(guild, S2CKuafuBattleSignUpRefresh{1});
}

// The battle.

Clash* ClashOn(const Ground& ground) {
  const auto found = std::ranges::find_if(clashes, [&](const auto& one) { return one->ground.get() == &ground; });
  return found == clashes.end() ? nullptr : found->get();
}

S2CKuafuBattleScore ScoresOf(const Clash& clash) {
  const auto [blue, red] = clash.ground->run.points;
  return {clash.guilds[0].guildKey, blue, clash.guilds[1].guildKey, red};
}

S2CKuafuBattleProgress ProgressOf(const Clash& clash, int monster, int taken) {
  // Above 0 the red guild is named, otherwise the blue one: -40 becomes blue with 40, and a flag
  // at 0 is shown as blue with 0.
  return {monster, clash.guilds.at(taken > 0).guildKey, std::abs(taken)};
}

void Describe(Session& session, Role& role) {
  const Clash* clash = ClashOn(*role.ground);
  if (!clash) return;
  const auto present = Present(*role.ground);
  // Camps are numbered 1 and 2, sides 0 and 1.
  const auto count = [&](int camp) { return static_cast<int>(std::ranges::count(present, camp, &Role::camp)); };
  const auto& [blue, red] = clash->guilds;
  const auto [first, second] = role.ground->run.points;
  session.Answer(S2CKuafuBattleEnter{blue.guildKey, blue.guildName, first, count(1), red.guildKey, red.guildName,
                                     second, count(2), clash->guilds.at(SideOf(role)).guildKey});
  session.Answer(ScoresOf(*clash));
  for (const auto& [monster, taken] : clash->points) session.Answer(ProgressOf(*clash, monster, taken));
}

void CountKill(Role& victor, Role&) {
  ++TheCup().kills[victor.id];
  if (const Clash* clash = ClashOn(*victor.ground)) ShowOn(*victor.ground, Packet(ScoresOf(*clash)));
}

// Whoever has more people beside a flag takes it, and each flag that is held yields points.
void MindFlags(Ground& ground) {
  constexpr int kHeld = 100, kEachSecond = 10, kYield = 5;
  constexpr float kBeside = 6;
  Clash* clash = ClashOn(ground);
  if (!clash) return;
  const auto present = Present(ground);
  for (const Placed& flag : PlacedIn(ground.scene)) {
    int& taken = clash->points[flag.row];
    // Each living person in reach pulls by one, blue down and red up. Only the sign counts, so
    // three against one take a flag no faster than one alone, and equal numbers leave it as it is.
    int pull = 0;
    for (const Role* one : present) {
      if (one->health > 0 && Distance(one->place, flag.place) < kBeside) pull += SideOf(*one) == 0 ? -1 : 1;
    }
    const int before = taken;
    // A neutral flag is held after 10 seconds, one that the other guild holds after 20.
    if (pull != 0) taken = std::clamp(taken + (pull > 0 ? kEachSecond : -kEachSecond), -kHeld, kHeld);
    if (taken != before) ShowOn(ground, Packet(ProgressOf(*clash, flag.row, taken)));
    // Yields 5 points a second, with or without anyone beside it, until a rival majority pulls it
    // below 100.
    if (std::abs(taken) == kHeld) ground.run.points.at(taken > 0) += kYield;
  }
  ShowOn(ground, Packet(ScoresOf(*clash)));
}

void HonourChampion(Session& session, Role& role);

// Writes a result only for guilds of this server, as guests have none. When two of them meet, both
// get their entry, a 1 and a 0.
void Decide(Clash& clash, int winner) {
  if (std::exchange(clash.settled, true)) return;
  for (int side = 0; side < 2; ++side) {
    const std::int64_t guild = clash.guilds.at(side).guildKey;
    if (HasSignedUp(guild)) (*TheCup().results)[static_cast<int>(guild)].push_back(side == winner);
  }
}

// One that all players have left is decided by its points, too.
void EndForsaken() {
  constexpr int kMoment = 2000;
  for (const auto& clash : clashes) {
    Run& run = clash->ground->run;
    // The two seconds let the match end by itself first, so that Settle can run for those present.
    if (run.over || Now() < run.ends + kMoment) continue;
    run.over = true;
    // Equal points go to side 0, as a draw does in Settle.
    Decide(*clash, run.points[1] > run.points[0]);
  }
}

void Settle(Session& session, Role& role, int won) {
  constexpr int kFirstRewards = 3;
  Clash* clash = ClashOn(*role.ground);
  if (!clash) return;
  const auto& [blue, red] = clash->guilds;
  const int winner = won < 0 ? 0 : won == 1 ? SideOf(role) : 1 - SideOf(role);  // a draw is the better placed one's
  Decide(*clash, winner);
  // The stage that the winner reaches, one above the period in which the pair met.
  const int stage = blue.period + 1, lost = SideOf(role) != winner;
  session.Answer(S2CKuafuResultMsg{clash->guilds.at(winner).guildKey, stage});
  // Each stage has a pair of settings, the winner's before the loser's. The first battle leads to
  // stage 3 and gives 3 + 2 * 1 = 5 for winning and 6 for losing; the last one gives 9 and 10.
  Give(session, role, Rules::Setting(kFirstRewards + 2 * (stage - 2) + lost).itemId);
  CountActivity(session, role, Rules::kActivity);
  if (lost == 0 && stage == kLastStage) HonourChampion(session, role);
}

// The client's count-down begins with the half, so whoever comes early waits the longest.
int SecondsToFirstBlow() {
  constexpr int kCountDown = 27;
  const auto [first, second] = Hours().StartsOfHalves();
  // Falls below 0 for whoever comes after the first blow; Enter then uses the shortest preparation
  // instead.
  return (SecondOfDay() < second ? first : second) + G::Find<G::LeagueBattlePo>(kCountDown)->value - SecondOfDay();
}

void Enter(Session& session, Role& role, const C2SEnterKuafuBattle&) {
  constexpr int kGoal = 11, kForKill = 50, kHired = 5;
  // Drops finished battles first, so that the list doesn't grow through the evening.
  std::erase_if(clashes, [](const auto& one) { return one->ground->run.over; });
  const std::int64_t guild = GuildOf(role).id;
  if (!MayEnter(role) || IsAside(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The first member to come begins the battle, and later ones of either guild join it on their
  // own side.
  if (const Clash* clash = ClashOf(guild)) return JoinMatch(role, clash->ground, clash->guilds[1].guildKey == guild);
  const auto reached = Reached(StageNow());
  const auto own = std::ranges::find(reached, guild, &KuafuMatchMsg::guildKey) - reached.begin();
  // Even places are blue. A guild at index 5 is on side 1, and its pair begins at 5 - 1 = 4.
  const int side = own % 2;
  const auto scene = G::FirstWhere(G::All<G::ScenePo>(), [](const auto& row) {
    return row->type == G::SceneType::CrossServer && row->subType == G::SceneSubType::CrossServerBattle;
  });
  const int wait = std::max(SecondsToFirstBlow(), kPrepare / 1000);
  // The wait is taken off the seconds, so that the battle still ends with its half.
  Match match{.scene = scene->id,
              .seconds = SecondsLeft() - wait,
              .ended = Settle,
              .wait = wait * 1000,
              .stay = 10'000,  // its result ends with the scene
              .goal = Rules::Setting(kGoal).value,
              .worth = kForKill,
              .awaits = true,
              .arrived = Describe,
              .felled = CountKill,
              .eachSecond = MindFlags};
  match.sides.at(side).push_back(&role);
  const auto hired = Opponents(role, kHired);
  // Hired people go in turn to the rival and to the own side, the rival first. Five of them make
  // three against three, the role included.
  for (std::size_t i = 0; i < hired.size(); ++i) match.sides.at(i % 2 == 0 ? 1 - side : side).push_back(hired[i]);
  // The week's first battle wipes the kills of the last ones; until then the old rankings remain
  // on show.
  if (!std::exchange(*TheCup().fought, true)) TheCup().kills.clear();
  clashes.push_back(std::make_shared<Clash>(Clash{.guilds = {reached.at(own - side), reached.at(own - side + 1)}}));
  // The ground is null up to here, and ClashOf and EndForsaken read through it, so neither may run
  // between these two lines.
  clashes.back()->ground = BeginMatch(std::move(match));
}

// Rankings and worship.

constexpr int kListed = 10, kLeaders = 4;

S2CKuafuPlayerKillRankMsg RankPlayers(const Role&, const C2SKuafuPlayerKillRankMsg&) {
  std::vector<const Role*> people;
  for (const auto& one : People()) {
    if (KillsOf(*one) > 0) people.push_back(one.get());
  }
  // Equal kills keep the order of People. Common people are ranked as well, and can fill places
  // that PostPrizes then pays to nobody.
  std::ranges::stable_sort(people, std::greater(), [](const Role* one) { return KillsOf(*one); });
  people.resize(std::min<std::size_t>(people.size(), kListed));
  S2CKuafuPlayerKillRankMsg ranking;
  for (int rank = 0; const Role* one : people) {
    ranking.kuafuPlayerKillRankMsg.push_back({++rank, one->id, one->name, KillsOf(*one)});
  }
  return ranking;
}

S2CKuafuGuildKillRankMsg RankGuilds(const Role&, const C2SKuafuGuildKillRankMsg&) {
  S2CKuafuGuildKillRankMsg ranking;
  auto& rows = ranking.kuafuGuildKillRankMsg;
  for (const auto& [id, guild] : EachGuild()) {
    int kills = 0;
    // Sums over the present members, so kills move with a member who changes guild.
    for (const auto& [member, rank] : guild.members) kills += KillsOf(*Known(member));
    if (kills > 0) rows.push_back({0, id, guild.name, kills});
  }
  std::ranges::stable_sort(rows, std::greater(), &KuafuGuildKillRankMsg::killCount);
  for (int rank = 0; auto& row : rows) row.rank = ++rank;
  return ranking;
}

void PostPrize(Role& role, const char* text, std::optional<int> prize) {
  // No prize for this rank means no mail.
  if (prize) Post(role, "跨服帮战奖励", text, std::string(Rules::Setting(*prize).itemId.Text()));
}

void HonourChampion(Session& session, Role& role) {
  constexpr int kChampion = 12, kTitle = 5;
  PostPrize(role, "你的帮会夺得魁首，特此奖励。", kChampion);
  // All winners of the final who are present get the mail, but only the leader the title. The role
  // must still be in its guild, or members.at throws.
  if (GuildOf(role).members.at(role.id).rank == G::GangPosition::GANG_LEADER) Honour(session, role, kTitle);
}

// To the members of all guilds that had signed up. Without a battle the kills are those of an earlier week.
void PostPrizes(const std::vector<int>& signedUp, bool fought) {
  // Both rankings ignore their role and request, so empty ones will do.
  const auto players = RankPlayers({}, {}).kuafuPlayerKillRankMsg;
  const auto guilds = RankGuilds({}, {}).kuafuGuildKillRankMsg;
  for (const auto& one : People()) {
    const int guild = GuildOf(*one).id;
    if (one->common || std::ranges::count(signedUp, guild) == 0) continue;
    const auto own = std::ranges::find(players, one->id, &KuafuPlayerKillRankMsg::roleId);
    const auto ours = std::ranges::find(guilds, guild, &KuafuGuildKillRankMsg::guildKey);
    if (fought && own != players.end()) {
      PostPrize(*one, "你在击败榜上榜上有名，特此奖励。", Rules::RewardsOfRank(own->rank, Rules::kPlayerRewards));
    }
    if (ours != guilds.end()) {
      PostPrize(*one, "你的帮会在击败榜上榜上有名，特此奖励。", Rules::RewardsOfRank(ours->rank, Rules::kGuildRewards));
    }
  }
}

// All three are read each second, so that none is left from an earlier week.
void EndHours() {
  const auto& signedUp = *TheCup().signedUp;
  const bool fought = *TheCup().fought;
  bool& settled = *TheCup().settled;
  // IsOver comes first, or the flag would be set before the end. Once set, it keeps the following
  // seconds from posting again.
  if (IsOver() && !std::exchange(settled, true)) PostPrizes(signedUp, fought);
}

// The server may not have lived to see their end.
void EndWeek() {
  Cup& cup = TheCup();
  // Takes the values of the week that has ended. If EndHours had already settled it, nothing is
  // posted twice.
  const auto signedUp = cup.signedUp.TakeLast();
  const auto fought = cup.fought.TakeLast(), settled = cup.settled.TakeLast();
  if (signedUp && !settled.value_or(false)) PostPrizes(*signedUp, fought.value_or(false));
}

std::vector<const Role*> Leaders() {
  std::vector<const Role*> leaders;
  for (const auto& [id, guild] : EachGuild()) {
    for (const auto& [member, record] : guild.members) {
      if (record.rank == G::GangPosition::GANG_LEADER) leaders.push_back(Known(member));
    }
  }
  std::ranges::sort(leaders, std::greater(), [](const Role* one) { return PowerOf(*one); });
  // Cuts the list to four and never fills it up, so Revere must check the rank against its real
  // length.
  leaders.resize(std::min<std::size_t>(leaders.size(), kLeaders));
  return leaders;
}

S2CKuafuMobaiRankMsg ShowLeaders(const Role&, const C2SKuafuMobaiRankMsg&) {
  S2CKuafuMobaiRankMsg list;
  for (const Role* leader : Leaders()) {
    const Clothes worn = ClothesOf(*leader);
    const KuafuGuildLeaderMsg looks{.leaderName = leader->name,
                                    .clan = leader->clan,
                                    .bodyDressId = worn.body,
                                    .bodyResourceId = worn.bodyDress,
                                    .wingDressId = worn.wings,
                                    .weaponDressId = worn.weapon};
    list.kuafuMobaiRankMsg.push_back({New<KuafuGuildLeaderMsg>(looks), G::ValueOr(TheCup().worships, leader->id)});
  }
  return list;
}

void Revere(Session& session, Role& role, const C2SKuafuMobai& asked) {
  constexpr const char* kBlessing = "100002|2000";
  auto& made = role.Of<Worship>().made;
  const auto leaders = Leaders();
  // A rank of 1 means the first of the list as it is ordered now. The range is tested before the
  // list is read.
  if (asked.rank < 1 || asked.rank > std::ssize(leaders) || *made >= Rules::MobaiLimit()) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // Counts for the leader in the realm, while `made` counts for the worshipper and his day.
  ++TheCup().worships[leaders.at(asked.rank - 1)->id];
  Give(session, role, kBlessing);
  session.Answer(S2CKuafuMobaiRefresh{++*made});
}

// What the client was last told.
struct Gate {
  // Empty at first, which differs from both true and false, so the first check after entry sends
  // the state in any case.
  std::optional<bool> open;
  std::tuple<bool, int, bool> bracket;
};

void MindGate(Session& session, Role& role) {
  Gate& told = role.Of<Gate>();
  const bool open = IsUnderWay(Rules::kActivity);
  if (std::exchange(told.open, open) != open) session.Answer(S2CKuafuBattleOpenClose{open});
  const std::tuple bracket{open, IsItsDay() ? StageNow() : 0, MayEnter(role)};
  // Stores the new state and compares the old one, so the whole bracket is sent only when the
  // gate, the stage or the right to enter has changed.
  if (std::exchange(told.bracket, bracket) != bracket) session.Answer(Bracket(role, {}));
}

}  // namespace

void ServeCrossServer(GameServer& server) {
  server.OnRole(Bracket);
  server.OnRole(Enter);
  server.OnRole(RankGuilds);
  server.OnRole(RankPlayers);
  server.OnRole(Revere);
  server.OnRole(ShowLeaders);
  server.OnRole(SignUp);
  server.Follow([](Session& session, Role& role) { session.Answer(S2CKuafuLoginMsg{*role.Of<Worship>().made}); });
  // Forgets what was told, since a client that enters anew knows nothing of it.
  server.OnEntry([](Session&, Role& role) { role.Of<Gate>() = {}; });
  server.Every(1000, MindGate);
  server.OnTurn(GameWeek, EndWeek);
  EachSecond(server, [] {
    EndForsaken();
    EndHours();
  });
}
