/*
 * Each guild beats the bosses of the table in turn, and its count of beaten ones points to the
 * next. Whoever joins first opens a ground, on which Fall and Watch are hung: Fall counts a beaten
 * boss and sets a clock, and Watch, once that has run out, brings the next boss or a round of
 * treasure. All of it shares the lairs map, where a lair's ground is null when no fight is open.
 * Timers end fights, close the activity for those who fought and lead the common members.
 */
#include "config/records/GuildBossPo.h"
#include "features/activities/ActivityId.h"
#include "standin/server/Beasts.h"
#include "standin/server/Belongings.h"
#include "standin/server/Fellows.h"
#include "standin/server/Matches.h"
#include "standin/server/Scenes.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "util/Text.h"

// The guild's bosses: all members fight them together, one after the other, and the last one leaves treasure.

namespace {

using engine::New;
using G::GuildBossPo;
using namespace msg;

constexpr int kSecond = 1000;

// A guild's fight. Its members come and go until its time is up.
struct Lair {
  std::shared_ptr<Ground> ground;
  int inspirations = 0;
  std::int64_t since = 0;  // the present boss is there
  std::int64_t next = 0;   // when the next boss or treasure comes; 0 for not at all
  int rounds = 0;          // of treasure
};

std::map<int, Lair> lairs;  // by guild

Lair* LairOf(const Role& role) {
  // The guild's number alone isn't enough: the role must stand on the very ground that the lair
  // has now.
  const auto found = lairs.find(role.ground ? role.ground->guild : 0);
  const bool there = found != lairs.end() && found->second.ground == role.ground;
  return there ? &found->second : nullptr;
}

// Ids have to run from 1 without gaps: after 2 beaten bosses the target is row 3. Past the last
// row it is null, which callers take for all being beaten.
G::Row<GuildBossPo> Target(const Guild& guild) { return G::Find<GuildBossPo>(*guild.bosses + 1); }

engine::Vector3 PlaceOf(const GuildBossPo& boss) {
  const auto part = G::text::Ints(boss.monsterPosition, '|');
  return engine::Vector3(part.at(0), part.at(1), part.at(2));
}

S2CGuildBossEndTime TellTreasure(const Lair& lair) {
  const auto ground = lair.ground;
  const int treasure = G::All<GuildBossPo>().back()->treasureId2;
  const auto seconds = [](std::int64_t until) {
    // Whole seconds left and not a clock time: 2,500 ms give 2, and what is past gives 0.
    return static_cast<int>(std::max(until - Now(), std::int64_t{0}) / kSecond);
  };
  return {.endTime = seconds(ground->run.ends),
          .treasureFreshNum = lair.rounds,
          .treasureNum = static_cast<int>(std::ranges::count(ground->creatures, treasure, &Creature::row)),
          .lastTreasureTime = seconds(lair.next)};
}

// Who has done how much.
void TellDamage(const Ground& ground) {
  std::vector<GuildBossDamage> ranking;
  for (const Role* one : Present(ground)) {
    const auto dealt = ground.run.dealt.find(one->body);
    ranking.push_back({0, dealt == ground.run.dealt.end() ? 0 : dealt->second, one->name});
  }
  // Equal damage keeps the order of Present and still gets different ranks: 500, 500 and 0 become
  // 1, 2 and 3.
  std::ranges::stable_sort(ranking, std::greater(), &GuildBossDamage::damage);
  for (int rank = 0; auto& row : ranking) row.rank = ++rank;
  for (const Role* one : Present(ground)) {
    const auto own = std::ranges::find(ranking, one->name, [](const auto& row) { return row.name.Text(); });
    Tell(one->id, S2CGuildBossDamageRank{ranking, New<GuildBossDamage>(*own)});
  }
}

// 0 for none. Worlds from before it was kept have the last time alone.
int QuickestOf(const Guild& guild, int boss) {
  const auto best = guild.bestRecords.find(boss);
  return best != guild.bestRecords.end() ? best->second : G::ValueOr(guild.records, boss);
}

void Fall(Role& killer, int row) {
  constexpr int kPause = 3 * kSecond, kOfBoss = 1;
  Guild* guild = MyGuild(killer);
  const auto boss = guild ? Target(*guild) : nullptr;
  // Anything killed that isn't the present target changes nothing. The target is read before the
  // count goes up, as Target gives the next boss afterwards.
  if (!boss || boss->monsterId != row) return;
  Lair& lair = lairs[guild->id];
  ++*guild->bosses;
  const int seconds = static_cast<int>((Now() - lair.since) / kSecond);
  // Read before records takes the new time: without a best time QuickestOf falls back on records
  // and would find this fight's own.
  const int quickest = QuickestOf(*guild, boss->id);
  // 0 stands for no time and mustn't reach min, where it would win: 95 comes first, then 80
  // replaces it, then 90 leaves 80.
  guild->bestRecords[boss->id] = quickest == 0 ? seconds : std::min(quickest, seconds);
  guild->records[boss->id] = seconds;
  lair.next = Now() + kPause;
  // The day is that of the kill. Whoever is paid only after it has ended gets the award, but no
  // count for the new day.
  const auto pay = [boss, day = GameDay()](Session& session, Role& role) {
    Give(session, role, boss->award);
    if (day == GameDay()) CountFight(session, role, G::ActivityId::kGuildLord, false);  // more come, and treasure
  };
  // The beaten boss must still be among the creatures here, since who struck it is read from it.
  const auto fallen = std::ranges::find(killer.ground->creatures, row, &Creature::row);
  for (const auto& one : People()) {
    const bool fought = one->there || fallen->struck.contains(one->body);  // and has lost his line
    if (one->ground == killer.ground && fought) TellOnceThere(*one, pay);
  }
  AddChest(*guild, kOfBoss, killer.name);
}

void BringNext(const Guild& guild, Lair& lair, Ground& ground) {
  // Cleared first, or Watch would bring the same again each time it runs. While a boss stands it
  // stays 0, until Fall sets it.
  lair.next = 0;
  if (const auto boss = Target(guild)) {
    lair.since = Now();
    AddCreature(ground, {.row = boss->monsterId, .place = PlaceOf(*boss)});
    return;
  }
  constexpr float kApart = 3;
  const auto last = G::All<GuildBossPo>().back();
  for (int i = 0; i < last->treasureNum; ++i) {
    // Treasure lies in rows of five, 3 apart, and each round begins two rows further on. With
    // rounds at 1, i = 7 gives row 1 + 2 = 3 in the middle, which is (0, 0, 9) from the boss's
    // place.
    const int row = i / 5 + lair.rounds * 2;
    const engine::Vector3 aside(static_cast<float>(i % 5 - 2) * kApart, 0, static_cast<float>(row) * kApart);
    AddCreature(ground, {.row = last->treasureId2, .place = PlaceOf(*last) + aside});
  }
  // With a treasureFreshNum of 3, the first two rounds set the clock again and the third leaves it
  // at 0, which IsCleared reads as nothing more to come.
  if (++lair.rounds < last->treasureFreshNum) lair.next = Now() + last->treasureInterval * kSecond;
}

void Watch(int id) {
  const auto guild = EachGuild().find(id);
  Lair& lair = lairs[id];
  const auto ground = lair.ground;
  if (guild == EachGuild().end() || !ground) return;
  if (lair.next != 0 && Now() >= lair.next) BringNext(guild->second, lair, *ground);
  TellDamage(*ground);
  if (lair.rounds == 0) return;
  for (const Role* one : Present(*ground)) Tell(one->id, TellTreasure(lair));
}

// Also when nobody is left there who plays.
void Close(Session&, Role&) {
  for (auto& [id, lair] : lairs) {
    // A fight also ends when its guild no longer exists. The entry stays and only loses its
    // ground, as erasing it would upset the loop.
    if (!lair.ground || (EachGuild().contains(id) && Now() < lair.ground->run.ends)) continue;
    Disperse(*lair.ground);
    lair.ground = nullptr;
  }
}

// Common members.

// When they can open the next chest.
struct Hands {
  std::int64_t busyUntil = 0;
};

// Each has one of its own. False when all that is left lies at the feet of those who play.
bool OpensChest(Ground& ground, Role& member, std::set<int>& taken) {
  constexpr float kBeside = 3;
  constexpr int kSpeed = 500, kOften = 5 * kSecond;
  const int treasure = G::All<GuildBossPo>().back()->treasureId2;
  const auto present = Present(ground);
  const Creature* nearest = nullptr;
  for (const Creature& one : ground.creatures) {
    const auto isHis = [&](const Role* role) { return !role->common && Distance(role->place, one.place) < kBeside; };
    if (one.row != treasure || taken.contains(one.id) || std::ranges::any_of(present, isHis)) continue;
    if (!nearest || Distance(member.place, one.place) < Distance(member.place, nearest->place)) nearest = &one;
  }
  if (!nearest) return false;
  taken.insert(nearest->id);
  std::int64_t& busyUntil = member.Of<Hands>().busyUntil;
  // He must stand exactly on the chest's place to open it, which takes a later call. Opening only
  // removes the chest. busyUntil starts at 0, so just the following ones have to wait.
  if (member.place != nearest->place) {
    Walk(ground, member.body, member.place, kSpeed, nearest->place);
  } else if (Now() >= busyUntil) {
    busyUntil = Now() + kOften;
    RemoveCreature(ground, nearest->id);
  }
  return true;
}

// They fight beside the first of those who play, as those do whom he leads himself.
void LeadMembers(Session&, Role& role) {
  if (!LairOf(role) || !role.there) return;
  const auto present = Present(*role.ground), led = FellowsOf(role);
  // Only the first player among those present goes on, or the members would be moved several times
  // in one tick.
  if (*std::ranges::find(present, false, &Role::common) != &role) return;
  std::set<int> taken;
  for (Role* one : present) {
    if (!one->common || one->health == 0 || std::ranges::count(led, one) > 0) continue;
    if (!OpensChest(*role.ground, *one, taken)) LeadFellow(role, *one);
  }
}

// All bosses are beaten, and their treasure is taken or gone.
bool IsCleared(const Guild& guild) {
  if (Target(guild)) return false;
  const auto lair = lairs.find(guild.id);  // none after the server's end
  const bool isOpen = lair != lairs.end() && lair->second.ground && Now() < lair->second.ground->run.ends;
  // Between two rounds nothing may lie there while next is still set, so both have to be looked
  // at.
  return !isOpen || (lair->second.next == 0 && TellTreasure(lair->second).treasureNum == 0);
}

void EndCall(Session& session, Role& role) {
  constexpr int kActivity = G::ActivityId::kGuildLord;
  if (DoneToday(role, kActivity) > 0 && IsCleared(GuildOf(role))) CountFight(session, role, kActivity, true);
}

std::shared_ptr<Ground> Open(const Guild& guild, const GuildBossPo& boss) {
  const auto ground = OpenGround(boss.sceneId);
  ground->guild = guild.id;
  const auto hours = OpeningNow(G::ActivityId::kGuildLord);
  // Counted from the activity's beginning and not from the first joining: with 1,800 seconds, a
  // fight of 20:00 that is opened at 20:10 ends at 20:30. The activity must be under way, as hours
  // is read unchecked.
  ground->run.ends = hours->begins + std::int64_t{kSecond} * boss.limitTime;
  ground->killed = Fall;
  ground->watch = [id = guild.id] { Watch(id); };
  // A new Lair sets inspirations and rounds back to 0, and next is already due, so the first Watch
  // brings the boss.
  lairs[guild.id] = {.ground = ground, .next = Now()};
  for (const auto& [id, member] : guild.members) {
    Role* one = Known(id);
    if (!one || !one->common || IsFighting(*one) || IsAwayWithPlayer(*one)) continue;
    Settle(*one, ground->scene, Arrival(ground->scene), ground);
  }
  return ground;
}

void Join(Session& session, Role& role, const C2SGuildBossJoinIn&) {
  const Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  const auto boss = Target(*guild);
  auto ground = lairs[guild->id].ground;
  if (ground && Now() >= ground->run.ends) ground = nullptr;
  const bool begins = boss && IsUnderWay(G::ActivityId::kGuildLord);
  // A running fight can be joined even when all bosses are beaten or the hours are over. Only a
  // new one needs both, so boss isn't null where Open is called.
  if (IsAside(role) || (!ground && !begins)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!ground) ground = Open(*guild, *boss);
  GoAside(role, ground->scene, Arrival(ground->scene), ground);
}

// Whoever fights there strikes harder by a hundredth for each time.
void TellInspired(Session& session, const Role& role, const Lair& lair, const std::string& by) {
  // Kept by body, so it is entered for each one there when somebody pays, and again for whoever
  // arrives later.
  lair.ground->run.inspired[role.body] = lair.inspirations;
  session.Answer(S2CGuildBossInspire{by, lair.inspirations});
}

void Inspire(Session& session, Role& role, const C2SGuildBossInspire&) {
  // Price and limit are those of the first boss, whichever is being fought, and the guild shares
  // the limit.
  const auto boss = G::All<GuildBossPo>().front();
  Lair* lair = LairOf(role);
  const bool mayHelp = lair && Target(GuildOf(role));  // treasure isn't fought
  if (!mayHelp || lair->inspirations >= boss->inspireLimit) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, boss->inspireCost)) return;
  ++lair->inspirations;
  TellEach(*role.ground, [&](Session& other, const Role& one) { TellInspired(other, one, *lair, role.name); });
}

S2CGuildBossInfo ListBosses(const Role& role, const C2SGuildBossInfo&) {
  const Guild& guild = GuildOf(role);
  return {*guild.bosses + 1, guild.records.empty() ? 0 : guild.records.rbegin()->first};
}

S2CGuildBossSelect DescribeBoss(const Role& role, const C2SGuildBossSelect& asked) {
  S2CGuildBossSelect best{.topGuildName = ""};
  for (const auto& [id, guild] : EachGuild()) {
    if (id == GuildOf(role).id) best.lastTime = G::ValueOr(guild.records, asked.guildBossId);
    const int quickest = QuickestOf(guild, asked.guildBossId);
    // Otherwise the 0 of a guild without a time would pass for a quicker one and wipe out the best
    // so far.
    if (quickest == 0) continue;
    if (best.topTime == 0 || quickest < best.topTime) {
      best.topTime = quickest;
      best.topGuildName = guild.name;
    }
  }
  return best;
}

// What the guild has achieved, by activity.
void TellAchievements(Session& session, Role& role, ByteArray&) {
  session.Answer(ProtocolOut::CMD_GUILD_TASK_DIVIDEND_LIST, std::int16_t{1}, Varint{G::ActivityId::kGuildLord},
                 Varint{*GuildOf(role).bosses});
}

}  // namespace

void ServeGuildBoss(GameServer& server) {
  server.OnRole(DescribeBoss);
  server.OnRole(Inspire);
  server.OnRole(Join);
  server.OnRole(ListBosses);
  server.OnRole({{ProtocolIn::CMD_GUILD_TASK_DIVIDEND_LIST, TellAchievements}});
  server.Every(kSecond, Close);
  server.Every(kSecond, EndCall);
  server.Every(kTick, LeadMembers);
  server.OnArrival([](Session& session, Role& role) {
    if (const Lair* lair = LairOf(role)) TellInspired(session, role, *lair, role.name);
  });
}
