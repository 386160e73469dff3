/*
 * Runs the boss trial from the way in to the spoils and the boss's return. Challenge checks and
 * charges a role, PutBoss sets up the ground, and TellFight reports the fight each second and
 * settles who owns the boss. When it ends, EndTrial lets Fell record the death in the shared map
 * of lairs, then gives the role its share and books the challenge in its Trials. AwaitBosses
 * watches the lairs and raises the boss when its time has come. Guild bosses take the same path,
 * but have no row in the trial's table and no share.
 */
#include "standin/server/bosses/Bosses.h"

#include "config/Entries.h"
#include "config/records/ChallengeBossPo.h"
#include "config/records/DungeonPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/dungeons/DungeonType.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Beasts.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Today.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/recharge/Payments.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "util/Text.h"

// The boss trial. Bosses of the own sect and of the privileged are fought alone; all others are there for everybody,
// and once beaten, they come back after a while.

namespace {

using engine::New;
using G::BossTrialPoxy;
using G::BossType;
using G::DungeonPo;
using G::MartialArtBossPo;
using namespace msg;

constexpr int kSecond = 1000;
constexpr int kGold = G::ResourcePointType::GOLDINGOT;

struct Lair {
  std::int64_t returns = 0;  // when its boss is back; 0 while it stands
  bool expected = false;     // those who follow it know that it comes
  std::int64_t owner = 0;    // whose boss it is, or was
  std::string killer;        // the last one
};

// Reading with brackets creates a missing lair with default values, which describe a boss that
// stands and has no owner. The lairs live in memory and have no Fields, unlike Trials.
std::map<int, Lair> lairs;  // by dungeon

// A returning time of 0 lies in the past, so a standing boss needs no test of its own.
bool IsDown(const DungeonPo& dungeon) { return Now() < lairs[dungeon.id].returns; }

struct Trials {
  Today<std::map<int, int>> won;    // by type
  Today<std::map<int, int>> tiers;  // bosses of the privileged, by the level that opens them
  Today<int> bought;                // challenges of villains
  std::set<int> known;              // bosses of the own sect that were beaten
  std::set<int> followed;
  bool doubles = false;  // a victory takes two challenges and yields twice

  void Fields(auto& f) {
    f("won", won, "tiers", tiers, "bought", bought, "known", known, "followed", followed, "doubles", doubles);
  }
};

G::Row<MartialArtBossPo> TrialOf(const DungeonPo& dungeon) {
  return G::FirstWhere(G::All<MartialArtBossPo>(), [&](const auto& row) { return row->dungeonId == dungeon.id; });
}

// None in another scene, and once it is over.
G::Row<MartialArtBossPo> Fought(const Role& role) {
  // The scene is tested before the ground is looked into.
  const bool fights = role.there && role.ground->run.dungeon != 0 && !role.ground->run.over;
  return fights ? TrialOf(DungeonOf(role)) : G::Row<MartialArtBossPo>();
}

BossType TypeOf(const MartialArtBossPo& boss) { return BossType{boss.type}; }

// Bosses of these two types have no shared ground. Describe doesn't look for one, and Fell leaves
// their lair alone, so they are never down.
bool IsPrivate(const MartialArtBossPo& boss) {
  return TypeOf(boss) == BossType::NeiMen || TypeOf(boss) == BossType::TeQuan;
}

// Only its owner's team gets what it leaves.
bool IsContested(const MartialArtBossPo& boss) {
  return TypeOf(boss) == BossType::JiangHu || TypeOf(boss) == BossType::KuaFu;
}

int SecondsTo(std::int64_t time) {
  // Rounds up, so that the client doesn't reach 0 too early: 1500 ms become 2 seconds, and 1 ms
  // becomes 1. Times that have passed give 0.
  return static_cast<int>((std::max(time - Now(), std::int64_t{0}) + kSecond - 1) / kSecond);
}

// The challenges that are left.

int Used(const Role& role, BossType type) {
  const Trials& trials = role.Of<Trials>();
  // A bought challenge is taken off the used ones, so the result can be negative: 2 bought and
  // none won gives -2, which ChallengesLeft turns into 2 more than allowed.
  return G::ValueOr(*trials.won, static_cast<int>(type)) - (type == BossType::ChuE ? *trials.bought : 0);
}

int ChallengesLeft(const Role& role, const MartialArtBossPo& boss) {
  // These types don't run out. It is 2 rather than 1, as TakeShare yields twice only if more than
  // one challenge is left.
  constexpr int kUncounted = 2;
  if (TypeOf(boss) == BossType::NeiMen || TypeOf(boss) == BossType::World) return kUncounted;
  if (TypeOf(boss) != BossType::TeQuan) {
    return BossTrialPoxy::TimesAllowed(TypeOf(boss)).value_or(0) - Used(role, TypeOf(boss));
  }
  // Bosses of the privileged are counted by the level that opens them, so all bosses of one level
  // draw on the same allowance.
  return G::ValueOr(BossTrialPoxy::TierAllowances(), boss.vipLv) - G::ValueOr(*role.Of<Trials>().tiers, boss.vipLv);
}

void TellChallenges(Session& session, Role& role) {
  const Trials& trials = role.Of<Trials>();
  const int villains = Used(role, BossType::ChuE), realm = Used(role, BossType::State);
  // If nothing is used, there is nothing to wait for, and the client gets 0.
  const auto renewed = [](int used) { return used > 0 ? SecondsTo(NextDay()) : 0; };
  session.Answer(S2CChueTimes{villains, *trials.bought, renewed(villains), realm, renewed(realm)});
  session.Answer(S2CWantedTimes{Used(role, BossType::JiangHu)});
  session.Answer(S2CKuaFuTimes{Used(role, BossType::KuaFu)});
  S2CChallengeTimesVIP tiers;
  for (const auto& [tier, used] : *trials.tiers) tiers.times.push_back({tier, used});
  session.Answer(tiers);
}

void BuyChallenge(Session& session, Role& role, const C2SBuyCount& asked) {
  Trials& trials = role.Of<Trials>();
  // The price depends on how many were bought already. Without a price for the next one, nothing
  // more is for sale.
  const auto price = BossTrialPoxy::ChallengePrice(*trials.bought);
  if (!price || *trials.bought >= VipAllowance(role, G::VipSVO::Function::ChuETimes)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (!Pay(session, role, kGold, *price)) return;
  ++*trials.bought;
  session.Answer(S2CBuyCount{asked.id, *trials.bought});
  TellChallenges(session, role);
}

// How a boss is.

S2CBossCD Describe(const MartialArtBossPo& boss) {
  const Lair& lair = lairs[boss.dungeonId];
  // The boss counts as 1 of 1 health until a ground says otherwise, so one that nobody is fighting
  // looks unhurt.
  S2CBossCD report{
      .id = boss.id, .left = SecondsTo(lair.returns), .killer = lair.killer, .selfHp = 1, .selfMaxHp = 1, .owner = ""};
  if (const Role* owner = Known(lair.owner)) {
    report.ownerId = owner->id;
    report.owner = owner->name;
    report.ownerPower = PowerOf(*owner);
    report.clan = owner->clan;
    // Mind the names: hp and maxHp are those of the owner, while selfHp and selfMaxHp are those of
    // the boss.
    report.hp = owner->health;
    report.maxHp = Strength(*owner, kLife);
  }
  if (const auto ground = IsPrivate(boss) ? nullptr : CommonDungeon(boss.dungeonId)) {
    report.selfHp = ground->creatures.front().health;
    report.selfMaxHp = StrengthOf(ground->creatures.front(), kLife);
    report.playerNum = static_cast<int>(Present(*ground).size());
  }
  return report;
}

void TellState(Session& session, Role&, const C2SBossCD& asked) {
  for (const auto boss : G::All<MartialArtBossPo>()) {
    // An id of 0 asks for all bosses but those fought alone; these are described only if asked for
    // by id.
    if (asked.id == boss->id || (asked.id == 0 && !IsPrivate(*boss))) session.Answer(Describe(*boss));
  }
}

// Who can still fight it today.
void TellFollowers(const MartialArtBossPo& boss, const auto& news) {
  for (const SessionPtr& session : Playing()) {
    const Role& role = *session->role;
    if (role.Of<Trials>().followed.contains(boss.id) && ChallengesLeft(role, boss) > 0) session->Answer(news);
  }
}

void TellAll(const auto& news) {
  for (const SessionPtr& session : Playing()) session->Answer(news);
}

void Follow(Session& session, Role& role, const C2SGuanZhu& asked) {
  auto& followed = role.Of<Trials>().followed;
  for (const KvIntInt& entry : asked.checked) {
    // Values other than 0 and 1 change nothing, and unknown bosses can't be followed, though they
    // can be dropped.
    if (entry.value == 0) followed.erase(entry.key);
    if (entry.value == 1 && G::Find<MartialArtBossPo>(entry.key)) followed.insert(entry.key);
  }
  session.Answer(S2CGuanZhu{asked.checked, false});
}

// Takes each lair through its wait. If a boss returns at 100000 ms, its followers hear of it from
// 70000 on, and at 100000 the lair is cleared and the boss rises. Both steps change the lair
// before anyone is told, so a further run doesn't repeat them.
void AwaitBosses(Session&, Role&) {
  constexpr int kEarly = 30 * kSecond;
  for (const auto boss : G::All<MartialArtBossPo>()) {
    Lair& lair = lairs[boss->dungeonId];
    if (lair.returns == 0) {
      // While the ground exists, the owner keeps the claim. Once it is gone, the fight is off and
      // the boss belongs to nobody.
      if (!CommonDungeon(boss->dungeonId)) lair.owner = 0;
      continue;
    }
    if (!lair.expected && Now() >= lair.returns - kEarly) {
      lair.expected = true;
      TellFollowers(*boss, Describe(*boss));
    }
    if (Now() < lair.returns) continue;
    // Only the killer's name is kept. Owner, returning time and notice start afresh, which makes
    // the boss count as standing.
    lair = {.killer = lair.killer};
    const auto ground = CommonDungeon(boss->dungeonId);
    // The ground may have outlasted the fight, or been set up while the boss was away. Either way
    // a body without health waits there. This comes before the report below, which reads that
    // health.
    if (ground && ground->creatures.front().health == 0) Rise(*ground, ground->creatures.front());
    TellAll(Describe(*boss));
    TellFollowers(*boss, S2CBossRefresh{boss->id});
  }
}

// The way in.

bool IsFloor(const MartialArtBossPo& boss) { return TypeOf(boss) == BossType::KuaFu; }

// A floor without its boss still leads on.
int ClosedBecause(const DungeonPo& dungeon) {
  const auto boss = TrialOf(dungeon);
  return IsDown(dungeon) && !(boss && IsFloor(*boss)) ? ErrorCode::ERR_CHANGE_ENTER_ERROR : 0;
}

bool IsCommon(const DungeonPo& dungeon) {
  const auto boss = TrialOf(dungeon);
  // A dungeon without a row in the trial's table holds a guild boss, which is there for everybody.
  return !boss || !IsPrivate(*boss);
}

// The floors of the bosses of several servers lead on to one another.
void ClimbOn(Session& session, Role& role) {
  const auto floors = G::Where(G::All<MartialArtBossPo>(), [](const auto& row) { return IsFloor(*row); });
  const auto present =
      std::ranges::find(floors, role.ground->run.dungeon, [](const auto& row) { return row->dungeonId; });
  // After the last floor comes the first again. The present floor is found in the list, since
  // PutBoss sets this gate on floors alone.
  EnterDungeon(session, role, (present + 1 == floors.end() ? floors.front() : *(present + 1))->dungeonId);
}

void PutBoss(Ground& ground) {
  constexpr int kBody = 1000;
  const DungeonPo& dungeon = *G::Find<DungeonPo>(ground.run.dungeon);
  const auto trial = TrialOf(dungeon);
  constexpr engine::Vector3 kPlace{58, 0, 62};
  Creature boss{.id = kBody, .row = BossOf(dungeon), .home = kPlace, .place = kPlace, .turn = 180};
  // Floors can be entered while their boss is away. It then lies there without health until
  // AwaitBosses lets it rise.
  boss.health = IsDown(dungeon) ? 0 : StrengthOf(boss, kLife);
  // The boss has to be the first creature, as Describe, HealthOf and AwaitBosses take the front
  // one for it.
  ground.creatures = {boss};
  if (trial && IsFloor(*trial)) ground.gate = ClimbOn;
}

// Nobody pays for the way to a boss who is away.
int ObstacleFor(const Role& role, const MartialArtBossPo& boss) {
  if (TypeOf(boss) == BossType::State && StateLevel(role) < G::text::Int(boss.needLv, 0)) {
    return ErrorCode::ERR_CONDITION_FAIL;
  }
  if (VipLevel(role) < boss.vipLv) return ErrorCode::ERR_CONDITION_FAIL;
  // Contested bosses may be fought without challenges left, for instance to help a team. TakeShare
  // then gives nothing.
  if (!IsContested(boss) && ChallengesLeft(role, boss) < 1) return ErrorCode::ERR_ACTIVITY_MAX_TIMES;
  return !boss.needCost.Empty() && IsDown(*G::Find<DungeonPo>(boss.dungeonId)) ? ErrorCode::ERR_CHANGE_ENTER_ERROR : 0;
}

// Who goes straight to a higher floor pays for it.
void Challenge(Session& session, Role& role, const C2SChallenge& asked) {
  const auto boss = G::Find<MartialArtBossPo>(asked.id);
  const int obstacle = boss ? ObstacleFor(role, *boss) : ErrorCode::ERR_CONDITION_FAIL;
  if (obstacle != 0) return session.Refuse(obstacle);
  // Paying comes last, so a role that may not enter keeps its money.
  if (!MayEnter(session, role, boss->dungeonId) || !Pay(session, role, boss->needCost)) return;
  EnterDungeon(session, role, boss->dungeonId);
}

// The fight.

// Whoever struck first, until that one falls or leaves; then whoever has done the most.
void ChooseOwner(const Ground& ground, std::int64_t& owner) {
  const auto done = [&](const Role* one) {
    // The fallen count as having done nothing, which is what costs an owner the claim.
    return one->health > 0 ? G::ValueOr(ground.run.dealt, one->body) : std::int64_t{0};
  };
  const auto present = Present(ground);
  // An owner who is present, alive and has done damage stays, however much others do. If A holds
  // the boss with 100 damage and B has done 900, A keeps it; when A falls, B gets it.
  if (std::ranges::any_of(present, [&](const Role* one) { return one->id == owner && done(one) > 0; })) return;
  const auto best = std::ranges::max_element(present, {}, done);
  owner = best != present.end() && done(*best) > 0 ? (*best)->id : 0;
}

DamageInScene DeedsOf(const Ground& ground, const Role& role) {
  const auto of = [&](const auto& deeds) { return G::ValueOr(deeds, role.body); };
  return {role.id, role.name, of(ground.run.dealt), of(ground.run.suffered), of(ground.run.healed)};
}

void TellFight(Session& session, Role& role) {
  const auto boss = Fought(role);
  if (!boss || IsPrivate(*boss)) return;
  const Ground& ground = *role.ground;
  // The choice is made once a second, so if several strike first within the same second, the one
  // with the most damage becomes owner. It has to precede the report, which names the owner.
  ChooseOwner(ground, lairs[boss->dungeonId].owner);
  if (IsContested(*boss)) return session.Answer(Describe(*boss));
  S2CDamageListInScene ranking{.myDamage = New<DamageInScene>(DeedsOf(ground, role))};
  for (const Role* one : Present(ground)) ranking.damageList.push_back(DeedsOf(ground, *one));
  std::ranges::stable_sort(ranking.damageList, std::greater(), &DamageInScene::damage);
  session.Answer(ranking);
}

int Inspirations(const Role& role) {
  // The ground stores percent by body, and dividing gives the number of purchases, which sets the
  // next price and the limit.
  return G::ValueOr(role.ground->run.inspired, role.body) / BossTrialPoxy::kPercentPerInspiration;
}

void TellInspiration(Session& session, Role& role) {
  if (!Fought(role) || Inspirations(role) == 0) return;
  session.Answer(S2CInsp{.times = Inspirations(role), .left = SecondsTo(role.ground->run.ends)});
}

void Inspire(Session& session, Role& role, const C2SInsp&) {
  constexpr int kMost = 10;
  const auto boss = Fought(role);
  const auto price = boss ? BossTrialPoxy::InspirationPrice(*boss, Inspirations(role)) : std::nullopt;
  // The price is tested first. Outside a fight there is none, and the ground isn't looked at.
  if (!price || Inspirations(role) >= kMost) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, kGold, *price)) return;
  role.ground->run.inspired[role.body] += BossTrialPoxy::kPercentPerInspiration;
  // Attack and defence grow alike, but only the first is read back as the count.
  role.ground->run.guarded[role.body] += BossTrialPoxy::kPercentPerInspiration;
  TellInspiration(session, role);
}

// What it leaves: the more material, the higher it is. Of the books, only those of the role's school.

std::map<int, int> Drops(const Role& role, const MartialArtBossPo& boss) {
  static Dice dice(28);
  constexpr int kOften = 3, kLevelsForEach = 5;
  // A level of 62 gives 12, and the lower bound keeps monsters below level 5 from giving nothing.
  const int material = std::max(G::Find<G::NewMonsterPo>(boss.bossId)->lv / kLevelsForEach, 1);
  std::map<int, int> drops;
  // An item that is listed twice adds up in the map instead of making a second entry.
  for (const int item : G::text::Ints(boss.itemAwardShow, '|', G::text::Bad::Skip)) drops[item] += material;
  const bool leavesMaterial = TypeOf(boss) == BossType::KuaFu;
  const auto rare = leavesMaterial ? boss.specItemAwardShow : boss.martialArtAwardShow;
  for (const int item : G::text::Ints(rare, '|', G::text::Bad::Skip)) {
    const int clan = G::Find<G::NewItemPo>(item)->career;
    // A career of 0 suits every role. Others have to match the role's clan, and only for fitting
    // items are the dice thrown.
    if ((clan == 0 || clan == role.clan) && dice(1, kOften) == 1) drops[item] += leavesMaterial ? material : 1;
  }
  return drops;
}

// Writes the form that Give reads: 2 of item 101 and 1 of item 205 become 101|2,205|1. No drops
// give an empty text.
std::string AsAward(const std::map<int, int>& drops) {
  std::vector<std::string> entries;
  for (const auto& [item, count] : drops) entries.push_back(std::to_string(item) + "|" + std::to_string(count));
  return G::text::Join(entries, ",");
}

void Sweep(Session& session, Role& role, const C2SSweep& asked) {
  const auto boss = G::Find<MartialArtBossPo>(asked.id);
  // Only TakeShare adds to the known bosses, and only those of the own sect, so no others can be
  // swept.
  if (!boss || !role.Of<Trials>().known.contains(asked.id)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Room is checked before paying, so a full bag costs nothing.
  if (!HasRoom(session, role) || !Pay(session, role, boss->needCost)) return;
  S2CSweep result{.id = boss->id};
  for (const auto& [item, count] : Drops(role, *boss)) {
    Give(session, role, item, count);
    result.drops.push_back({item, count});
  }
  session.Answer(result);
}

// Once for all who are there.
void Fell(const Ground& ground, const DungeonPo& dungeon) {
  constexpr int kGuildBossRests = 600;
  Lair& lair = lairs[dungeon.id];
  // EndTrial comes here for each role, but the first call sets the returning time. From then on
  // the boss is down, so the death is told and the lots are put up once.
  if (!IsCommon(dungeon) || IsDown(dungeon)) return;
  // A last choice, as the owner may have fallen or left since TellFight last ran. The killer is
  // read from it below.
  ChooseOwner(ground, lair.owner);
  const Role* killer = Known(lair.owner);
  const auto boss = TrialOf(dungeon);
  lair.killer = killer ? killer->name : "";
  // The table gives seconds and the clock runs in milliseconds, so 600 becomes 600000. The factor
  // is 64 bits wide to keep long times from overflowing.
  lair.returns = Now() + std::int64_t{kSecond} * (boss ? boss->reliveTime : kGuildBossRests);
  TellAll(S2CKill{lair.killer, std::to_string(G::Find<G::NewMonsterPo>(BossOf(dungeon))->nameId)});
  if (boss) TellAll(Describe(*boss));
  Auction(dungeon);
}

// The owner's whole team has won a contested boss.
bool IsOnOwnersSide(const Role& role, const MartialArtBossPo& boss) {
  // For bosses that aren't contested, everybody is on the right side. For the others it takes the
  // owner or a member of the owner's team.
  const std::int64_t owner = lairs[boss.dungeonId].owner;
  return !IsContested(boss) || owner == role.id || std::ranges::count(TeamOf(role), owner, &Role::id) > 0;
}

// What the role gets, and what that takes.
std::string TakeShare(Session& session, Role& role, const MartialArtBossPo& boss) {
  Trials& trials = role.Of<Trials>();
  const int left = ChallengesLeft(role, boss);
  if (left < 1) return "";
  // Doubling needs two challenges: with one left, the victory takes one and yields once. Bosses
  // fought alone are never doubled.
  const int times = trials.doubles && !IsPrivate(boss) && left > 1 ? 2 : 1;
  (TypeOf(boss) == BossType::TeQuan ? (*trials.tiers)[boss.vipLv] : (*trials.won)[boss.type]) += times;
  TellChallenges(session, role);
  // The insertion reports true only for a boss not known before, so the client hears once that it
  // can be swept.
  if (TypeOf(boss) == BossType::NeiMen && trials.known.insert(boss.id).second) session.Answer(S2CSweepInfo{boss.id, 1});
  auto drops = Drops(role, boss);
  for (auto& [item, count] : drops) count *= times;
  return AsAward(drops);
}

// Whoever has done nothing for it has won, too, but gets nothing. Only rivals have lost.
void EndTrial(Session& session, Role& role, bool won) {
  const DungeonPo& dungeon = DungeonOf(role);
  // This has to come first, as it settles the owner whom HasBeatenBoss and IsOnOwnersSide ask for
  // below.
  if (won) Fell(*role.ground, dungeon);
  const auto boss = TrialOf(dungeon);
  if (!won || !boss) return TellEnd(session, role, won);
  // Here are the rivals, told that they lost, and those on the winning side who did no damage,
  // told that they won with an empty award.
  if (!HasBeatenBoss(role)) return TellEnd(session, role, IsOnOwnersSide(role, *boss), "");
  const std::string award = TakeShare(session, role, *boss);
  Give(session, role, award);
  TellEnd(session, role, true, award);
}

void SendTrials(Session& session, Role& role) {
  const Trials& trials = role.Of<Trials>();
  S2CGuanZhu follows{.isClear = true};
  for (const int id : trials.followed) follows.checked.push_back({id, 1});
  session.Answer(follows);
  for (const int id : trials.known) session.Answer(S2CSweepInfo{id, 1});
  session.Answer(S2CChuEVipOpen{trials.doubles});
}

void SwitchDouble(Session& session, Role& role, const C2SChuEVipOpen& asked) {
  constexpr int kFromVip = 5;
  // Only switching on needs the level; switching off is open to all.
  if (asked.action == 1 && VipLevel(role) < kFromVip) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  role.Of<Trials>().doubles = asked.action == 1;
  session.Answer(S2CChuEVipOpen{asked.action});
}

}  // namespace

int BossOf(const DungeonPo& dungeon) {
  if (const auto boss = TrialOf(dungeon)) return boss->bossId;
  // A dungeon that isn't in the trial's table must be in this one, since the row found is used
  // without a test.
  return G::FirstWhere(G::All<G::ChallengeBossPo>(), [&](const auto& row) { return row->dungeonId == dungeon.id; })
      ->showNpcId;
}

bool HasBeatenBoss(const Role& role) {
  const auto boss = TrialOf(DungeonOf(role));
  // Guild bosses count as beaten for all. Otherwise it takes some damage of one's own as well as
  // the right side.
  return !boss || (IsOnOwnersSide(role, *boss) && G::ValueOr(role.ground->run.dealt, role.body) > 0);
}

std::string KillerIn(const DungeonPo& dungeon) { return lairs[dungeon.id].killer; }

std::int64_t HealthOf(const DungeonPo& dungeon) {
  if (IsDown(dungeon)) return 0;
  const auto ground = CommonDungeon(dungeon.id);
  // With nobody there, the boss is at full health, which is worked out as if it stood in that
  // dungeon.
  return ground ? ground->creatures.front().health
                : StrengthOf({.row = BossOf(dungeon), .team = TeamFor(dungeon)}, kLife);
}

void ServeBosses(GameServer& server) {
  AddKind(G::DungeonType::Boss, {.obstacle = ClosedBecause,
                                 .common = IsCommon,
                                 .prepare = PutBoss,
                                 .arrived = TellInspiration,
                                 .ended = EndTrial});
  server.OnRole(BuyChallenge);
  server.OnRole(Challenge);
  server.OnRole(Follow);
  server.OnRole(Inspire);
  server.OnRole(Sweep);
  server.OnRole(SwitchDouble);
  server.OnRole(TellState);
  server.OnDay(TellChallenges);
  server.OnEntry(SendTrials);
  server.Every(kSecond, AwaitBosses);
  server.Every(kSecond, TellFight);
  server.OnOrder("revive", [](Session&) {
    // Lairs at 0 stay there, and times nearer than 35 seconds aren't put off. The 35 seconds leave
    // room for the notice that goes out 30 seconds ahead.
    for (auto& [dungeon, lair] : lairs) lair.returns = std::min(lair.returns, Now() + 35 * kSecond);
  });
  server.OnPromotion([](Role& role) { Pack(role, {{105356, 10}}); });
  ServeBossPrizes(server);
  ServeBossAuctions(server);
}
