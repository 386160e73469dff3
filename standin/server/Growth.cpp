/*
 * Works out how strong a role or creature is, turns that into power, and handles experience,
 * levels and the features they open. A role's attributes are its level's base plus what the
 * registered sources give; other features join through AddStrength, and equipment is the first
 * source. GiveExperience raises levels, runs the level-up listeners and then calls SendStrength,
 * which sends attributes and power and runs the power listeners if the power differs from the last
 * one told. ServeGrowth registers the entry, order and promotion handlers.
 */
#include "standin/server/Growth.h"

#include "config/Entries.h"
#include "config/define/RoleType.h"
#include "config/records/AttributePo.h"
#include "config/records/EquipBasicPo.h"
#include "config/records/EquipEntryPo.h"
#include "config/records/EquipPowerPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/guild/GuildBuildingItem.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/StateLvProxy.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Items.h"
#include "standin/server/Belongings.h"
#include "standin/server/FeatureLevels.h"
#include "standin/server/Pay.h"
#include "standin/server/Revival.h"
#include "standin/server/Scenes.h"
#include "standin/server/Settings.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/role/Ranks.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace {

using G::Find;

constexpr int kExperience = G::ResourcePointType::EXPERIENCE;
constexpr int kWhole = 10'000;  // of shares in tables

int OfEquipment(const Role& role, int attribute) {
  using Po = G::EquipPowerPo;
  constexpr std::array kGains{&Po::awakeAtb1, &Po::awakeAtb2, &Po::awakeAtb3, &Po::awakeAtb4,
                              &Po::awakeAtb5, &Po::awakeAtb6, &Po::awakeAtb7, &Po::awakeAtb8};
  int sum = 0;
  // Three gains add up for each worn piece: its own, raised by its position's percentage, then the
  // position's awakening, then its entries. The latter two are not raised.
  for (const auto& [slot, stack] : role.items) {
    if (G::ItemProxy::ContainerOf(slot) != Container::Worn) continue;
    // A worn item needs a row whose subType is 1 to 8, as the lookups with at throw outside the
    // eight positions.
    const int position = Find<G::NewItemPo>(stack.item)->subType - 1;
    sum += Enhanced(role, position, OfPiece(stack, attribute)) +
           Part((*Find<Po>(role.positions.at(position))).*kGains.at(position), attribute);
    for (const auto& entry : EntriesOf(stack)) {
      sum += Find<G::EquipEntryPo>(entry.key)->attribute == attribute ? entry.value : 0;
    }
  }
  return sum;
}

struct Base {
  int attribute, first, each;  // and what each further level adds
};

// Level 1 gives just the first figure. Life, with 200 and 40, comes to 3760 at level 90, which is
// 200 + 40 * 89. An attribute without a base gives 0.
int OfLevel(std::span<const Base> bases, int attribute, int level) {
  const auto base = std::ranges::find(bases, attribute, &Base::attribute);
  return base == bases.end() ? 0 : base->first + base->each * (level - 1);
}

struct Spurt {
  std::int64_t until = 0;  // each beast brings twice its experience

  void Fields(auto& f) { f("until", until); }
};

struct ToldStrength {
  int power = 0;
};

// The day is taken when this is first made and kept with the realm, so the world's age counts from
// there.
struct Opening {
  int day = GameDay();

  void Fields(auto& f) { f("day", day); }
};
int FirstDay() { return Realm().Of<Opening>().day; }

struct Source {
  int (*part)(const Role& role, int attribute);
  int module;
  int (*skills)(const Role& role) = nullptr;
};

// Outer blows are like inner ones: a gain in either counts for both.
int OuterOf(int attribute) { return attribute == kAttack ? 7 : attribute == kDefence ? 8 : 0; }
// Undoes OuterOf: 7 becomes 9 and 8 becomes 10, while other ids stay as they are. Strength folds
// its attribute this way first, so 7 and 9 give the same result.
int InnerOf(int attribute) { return attribute == 7 ? kAttack : attribute == 8 ? kDefence : attribute; }

int Gain(const Source& source, const Role& role, int attribute) {
  return source.part(role, attribute) + (OuterOf(attribute) != 0 ? source.part(role, OuterOf(attribute)) : 0);
}

// The power that a role's strength comes to, as the client counts it.
int Power(int clan, auto strength) {
  float power = 0;
  for (const auto row : G::All<G::AttributePo>()) {
    // Outer attributes are skipped because their gains are already within the inner ones, and
    // would count twice.
    if (InnerOf(row->id) == row->id) power += G::RoleAttributeType::GetRate(row->id, clan) * strength(row->id);
  }
  return G::ToInt(power);
}

int PowerOfSkills(const Source& source, const Role& role) { return source.skills ? source.skills(role) : 0; }

// AddStrength appends here, so it must not be called before this vector is constructed, as a
// static initializer in another source might do.
std::vector<Source> sources{{OfEquipment, G::PowerType::EQUIP_ALL}};
std::vector<GameServer::Act> levelUps, powerChanges;

int Gains(const Role& role, int attribute) {
  int sum = 0;
  for (const Source& source : sources) sum += Gain(source, role, attribute);
  return sum;
}

// What is gained of the base attributes serves as their tips say, whatever they are called here. Those that come with a
// level are in its others already, and power counts all of them by themselves.
int OfBase(const Role& role, int attribute) {
  using Type = G::RoleAttributeType;
  constexpr int kWorth = 10;
  // Divided after adding, so remainders are not lost one by one: gains of 6 and 7 give 1, where
  // each alone would give 0.
  const auto gained = [&](int one, int other) { return (Gains(role, one) + Gains(role, other)) / kWorth; };
  if (attribute == kLife) return Gains(role, Type::ATTRIBUTE_TYPE_GENGU);
  if (attribute == kAttack) return gained(Type::ATTRIBUTE_TYPE_BILI, Type::ATTRIBUTE_TYPE_SHENFA);
  return attribute == kDefence ? gained(Type::ATTRIBUTE_TYPE_WUXING, Type::ATTRIBUTE_TYPE_NEIXI) : 0;
}

// Leaves out OfBase, since power is counted from this and the base attributes have rates of their
// own there. Strength adds OfBase on top.
int OwnStrength(const Role& role, int attribute) {
  constexpr Base kBases[] = {{1, 10, 2}, {2, 10, 2},       {3, 10, 2},       {4, 10, 2},
                             {5, 10, 2}, {kLife, 200, 40}, {kAttack, 24, 6}, {kDefence, 4, 2}};
  return OfLevel(kBases, attribute, role.level) + Gains(role, attribute);
}

}  // namespace

void AddStrength(int (*part)(const Role& role, int attribute), int module, int (*skills)(const Role& role)) {
  sources.push_back({part, module, skills});
}

void OnLevelUp(GameServer::Act tell) { levelUps.push_back(tell); }
void OnPower(GameServer::Act tell) { powerChanges.push_back(tell); }

int Part(G::Cell attributes, int wanted) {
  int sum = 0;
  // An attribute listed twice adds up: "6|100,9|20,6|50" gives 150 for 6, and 0 for one that is
  // missing.
  for (const auto& [id, value] : G::ReadEntries<G::Reward>(attributes)) sum += id == wanted ? value : 0;
  return sum;
}

int Enhanced(const Role& role, int position, int own) {
  // The share is in ten-thousandths and rounds down: 200 at 1500 becomes 230. The position must
  // exist and its level have a row.
  return own + own * Find<G::EquipPowerPo>(role.positions.at(position))->percentAtb / kWhole;
}

int OfPiece(const Stack& piece, int attribute) {
  const auto row = Find<G::EquipBasicPo>(piece.item);
  const int stars = row ? G::At1(std::array{row->attribute1, row->attribute2, row->attribute3}, piece.star, 0) : 0;
  const auto inscription = Find<G::NewItemPo>(piece.inscription);
  const int written = inscription && inscription->useValue == attribute ? inscription->useValue2 : 0;
  // Stars raise only the item's own attribute: 100 with stars of 500 becomes 105. The inscription
  // is added after that, though OfEquipment later raises the sum of both by the position's
  // percentage.
  return Part(Find<G::NewItemPo>(piece.item)->atbExp, attribute) * (kWhole + stars) / kWhole + written;
}

std::vector<msg::KvIntInt> EntriesOf(const Stack& piece) {
  const auto row = Find<G::EquipBasicPo>(piece.item);
  // Entries stored on the piece are ignored if its row allows none. A piece without a row keeps
  // its own.
  return row && row->entryNum == 0 ? std::vector<msg::KvIntInt>() : piece.entries;
}

int Strength(const Role& role, int attribute) {
  attribute = InnerOf(attribute);
  const int own = OwnStrength(role, attribute) + OfBase(role, attribute);
  // Only life grows, and only in a fight on a ground: 5000 with a hardening of 20 becomes 6000.
  // Power is counted without it.
  if (attribute != kLife || !IsFighting(role) || !role.ground) return own;
  return own + own * G::ValueOr(role.ground->run.hardened, role.body) / 100;
}

int LevelOf(const Creature& creature) {
  return creature.level > 0 ? creature.level : Find<G::NewMonsterPo>(creature.row)->lv;
}

// What the main errands of a level have given. At the highest it is what a veteran has.
Hero HeroAt(int level) {
  constexpr auto kHeroes = std::to_array<Hero>({{1, 900, 700, 131, 19},
                                                {5, 2100, 1490, 240, 58},
                                                {10, 2950, 2120, 350, 101},
                                                {17, 4200, 3110, 440, 176},
                                                {20, 6050, 4520, 800, 241},
                                                {30, 7000, 5200, 950, 284},
                                                {45, 15100, 12000, 2130, 390},
                                                {60, 22000, 17500, 3180, 505},
                                                {75, 29000, 23150, 4290, 618},
                                                {80, 31600, 25100, 4800, 738}});
  // Keeps the search below within the table. A role of level 90 gets the figures of level 80, and
  // the level returned is 80 as well.
  level = std::clamp(level, kHeroes.front().level, kHeroes.back().level);
  // The first row is dropped so that the one before the match exists, even for level 1.
  const auto above =
      std::ranges::find_if(kHeroes | std::views::drop(1), [=](const Hero& one) { return one.level >= level; });
  const Hero& from = above[-1];
  const auto between = [&](int Hero::*figure) {
    // A straight line between two rows, rounded down. Level 25 lies halfway from 20 to 30, so
    // power is 6050 + 950 * 5 / 10 = 6525 and defence 241 + 43 * 5 / 10 = 262.
    return from.*figure + (*above.*figure - from.*figure) * (level - from.level) / (above->level - from.level);
  };
  return {level, between(&Hero::power), between(&Hero::life), between(&Hero::attack), between(&Hero::defence)};
}

// By how it stands up to a hero of its level: how many of his plain blows it takes, and how much of his life one of its
// own does.
int StrengthOf(const Creature& creature, int attribute) {
  struct Foe {
    int blows, permille;
  };
  // A team takes thrice as long, and whoever comes alone falls.
  constexpr Foe kCommon{5, 14}, kElite{14, 20}, kBoss{65, 28}, kOfMember{4 * kBoss.blows, 27};
  constexpr int kParried = 10;  // percent of his attack
  const auto row = Find<G::NewMonsterPo>(creature.row);
  if (row->npcType != G::RoleType::MONSTER && row->monsterType != G::RoleType::MONSTER) return 0;
  // A figure in the row wins over the computed one. A 0 there counts as absent.
  if (const int own = Part(row->batAttrExp, attribute)) return own;
  const bool isBoss = row->subType == G::RoleType::MONSTER_BOSS;
  const Foe foe = isBoss                                       ? creature.team > 1 ? kOfMember : kBoss
                  : row->subType == G::RoleType::MONSTER_ELITE ? kElite
                                                               : kCommon;
  // A common foe of level 20 meets a hero with attack 800, defence 241 and life 4520. It parries
  // 80, so it has 720 * 5 = 3600 life, and its attack is 241 + 63 = 304, which leaves 63 above his
  // defence.
  const Hero hero = HeroAt(LevelOf(creature));
  const int parried = hero.attack * kParried / 100;
  // The blows are for each member, so a boss's life grows with its team: at level 20, three
  // members face 720 * 260 * 3 = 561600. A boss needs a team of at least 1, or it has no life.
  if (attribute == kLife) return (hero.attack - parried) * foe.blows * (isBoss ? creature.team : 1);
  if (attribute == kAttack) return hero.defence + hero.life * foe.permille / 1000;
  return attribute == kDefence ? parried : 0;
}

std::map<int, int> AttributesOf(const Role& role) {
  std::map<int, int> values;
  // Outer attributes are listed too, with the same value as their inner ones.
  for (const auto row : G::All<G::AttributePo>()) values[row->id] = Strength(role, row->id);
  return values;
}

// Common people have done the errands of their level, too.
int PowerOf(const Role& role) {
  // Needs no items or sources, just the level.
  if (role.common) return HeroAt(role.level).power;
  int power = Power(role.clan, [&](int attribute) { return OwnStrength(role, attribute); });
  for (const Source& source : sources) power += PowerOfSkills(source, role);
  return power;
}

// The hundreds hold all that is below them. Common people own nothing of it, but are rivals in the rankings: a part of
// their power counts as each kind.
int PowerOf(const Role& role, int module) {
  constexpr int kGroup = 100, kPercent = 3, kPercentOfForte = 13;
  if (role.common) {
    // At level 30 the power is 7000, so the forte's group counts 910 and the others 210.
    const bool isForte = module / kGroup == ForteOf(role) / kGroup;
    return PowerOf(role) * (isForte ? kPercentOfForte : kPercent) / 100;
  }
  int power = 0;
  for (const Source& source : sources) {
    // Asking for 300 gathers the modules 300 to 399, asking for 301 just that one. The test for 0
    // or more matters because -1 / 100 is 0 in C++, so sources without a module would otherwise
    // fall into group 0.
    const bool within = module % kGroup == 0 && source.module >= 0 && source.module / kGroup == module / kGroup;
    if (!within && source.module != module) continue;
    power +=
        Power(role.clan, [&](int attribute) { return Gain(source, role, attribute); }) + PowerOfSkills(source, role);
  }
  return power;
}

void SendStrength(Session& session, const Role& role) {
  std::vector<ByteArray> attributes;
  for (const auto& [id, value] : AttributesOf(role)) {
    attributes.push_back(Bytes(Byte(id), Varint{value}));
  }
  session.Answer(ProtocolOut::CMD_PLAYER_ATTR, Short(attributes.size()), attributes);
  const int power = PowerOf(role);
  session.Answer(ProtocolOut::CMD_ROLE_ALLPOWER, std::int64_t{power});
  // The new power is stored before the listeners run, so one that calls SendStrength again with
  // the power unchanged ends here instead of looping.
  if (std::exchange(session.role->Of<ToldStrength>().power, power) == power) return;
  for (const auto tell : powerChanges) tell(session, *session.role);
}

int ToldPower(const Role& role) { return role.Of<ToldStrength>().power; }

int WorldAge() {
  constexpr int kAtFirst = 8;
  // The day of opening counts as 8, so three days later it is 11 and OpenDay gives 10.
  return kAtFirst + GameDay() - FirstDay();
}

int OpenDay() { return WorldAge() - 1; }
// The difference between the two day counts is added: while the calendar is a day ahead of the
// game day, this is one more than OpenDay.
int OpenDate() { return OpenDay() + CalendarDay() - GameDay(); }

void DoubleExperience(Role& role, int minutes) {
  constexpr int kMinute = 60'000;
  std::int64_t& until = role.Of<Spurt>().until;
  // Time still running is extended and time run out starts from now: 10 minutes left and 30 more
  // make 40. The product is 64 bits wide, as an int of milliseconds ends before 25 days.
  until = std::max(until, Now()) + std::int64_t{kMinute} * minutes;
  TellSpurt(role);
}

void TellSpurt(const Role& role) {
  constexpr int kBuff = 4000004;
  const int seconds = static_cast<int>((role.Of<Spurt>().until - Now()) / 1000);
  // Less than a whole second left counts as over, and the packet then carries a count of 0 with no
  // buff after it.
  if (seconds <= 0) return Tell(role.id, ProtocolOut::CMD_MAP_BUFF, Varint{role.body}, std::int16_t{0});
  Tell(role.id, ProtocolOut::CMD_MAP_BUFF, Varint{role.body}, std::int16_t{1}, Varint{kBuff}, Varint{kBuff}, Varint{1},
       Varint{0}, Varint{seconds}, Varint{1});
}

std::string WithShare(const Role& role, G::Cell award, int share) {
  std::string grown;
  for (const auto& [item, count] : G::ReadEntries<G::Reward>(award)) {
    // Experience is raised to the share but not cut: 300 against a share of 500 becomes 500, while
    // 800 stays. Other items have a floor of 0.
    const int least = item == kExperience ? pay::ShareOfLevel(role.level, share) : 0;
    grown += G::Format("{0}{1}|{2}", grown.empty() ? "" : ",", item, std::max(count, least));
  }
  return grown;
}

int ExperienceOfPrey(const Role& role, const Creature& prey) {
  using Building = G::GuildBuildingItem;
  const auto row = Find<G::NewMonsterPo>(prey.row);
  // Culprits come back soon, but only some are sought each day.
  const auto hunt = Find<G::GameSystemPo>(row->gameSystemId);
  const bool isSought = hunt && DoneToday(role, hunt->id) < hunt->recommendTimes;
  const int each = pay::OfPrey(*row, row->lv, role.level, isSought);
  const int bonus = G::StateLvProxy::BonusOf(role.level, WorldAge());
  // The bonus is a percentage of the doubled amount: 1000 with a spurt and a bonus of 120 makes
  // 2400.
  const int gain = each * (role.Of<Spurt>().until > Now() ? 2 : 1) * bonus / 100;
  const int ofGuild = G::At1(Building(Building::kMainHall).EffectParam(), GuildOf(role).level, 0);
  // The guild's share is in ten-thousandths of that gain: 500 adds 120 to 2400. The product is
  // widened because it can exceed an int.
  return gain + static_cast<int>(std::int64_t{gain} * ofGuild / 10'000);
}

void GiveExperience(Session& session, Role& role, int gain) {
  int& held = role.points[kExperience];
  held += gain;
  const int before = role.level;
  // One large gain can bring several levels, and what is left over stays held. At the highest
  // level the loop stops and experience just piles up.
  while (role.level < kHighestLevel && held >= ExperienceToLeave(role)) {
    // The increment comes after the lookup, so the price is that of the level being left.
    held -= Find<G::NewLvConfigPo>(role.level++)->exp;
  }
  session.Answer(msg::S2CPointMsg{kExperience, held, gain, 0});
  if (role.level == before) return;
  // First the level: what its errand pays can be worn at it.
  session.Answer(ProtocolOut::CMD_PLAYER_LEVEL, Varint{role.body}, Varint{role.level});
  // The listeners run before SendStrength, so what they change is in the strength sent, and before
  // Heal, which takes the new life.
  for (const auto tell : levelUps) tell(session, role);
  ShowOthers(role, Packet(ProtocolOut::CMD_CREATURE_LEVEL, Varint{role.body}, Varint{role.level}));
  SendStrength(session, role);
  Heal(role, Strength(role, kLife));
  constexpr int kOpen = 1;
  // Covers levels that were skipped: a rise from 9 to 12 opens what belongs to 10, 11 and 12.
  for (const int id : features::OpenAt([&](int level) { return level > before && level <= role.level; })) {
    session.Answer(ProtocolOut::CMD_OPENEDSYATEM_SET, id, kOpen);
  }
}

// To a veteran everything, unless he shall see the game as it grows.
static bool IsOpenAt(const Role& role, int level) {
  // Tested first, so that not even a veteran gets a feature that is closed for good.
  if (level == features::kNever) return false;
  return role.level >= level || (role.veteran && Settings::Number("openByLevel") == 0);
}

bool IsOpen(const Role& role, int feature) { return IsOpenAt(role, features::LevelOf(feature)); }

static void SendFeatures(Session& session, const Role& role) {
  const auto features = features::OpenAt([&](int level) { return IsOpenAt(role, level); });
  session.Answer(ProtocolOut::CMD_OPENEDSYATEM_INFO, static_cast<int>(features.size()), features);
}

// By experience, to the level that is set, else to the next. From a higher one he first falls below it.
static void RiseByOrder(Session& session, Role& role) {
  const int wanted = std::min(Settings::Number("level", role.level + 1), kHighestLevel);
  // From 50 to a wanted 20 he is put at 19, so that at least one real rise follows, with its
  // messages and listeners.
  if (role.level > wanted) role.level = wanted - 1;
  while (role.level < wanted) {
    // Gives just what is missing. If he already holds enough the gain is 0, and GiveExperience
    // still raises him.
    GiveExperience(session, role, std::max(ExperienceToLeave(role) - role.points[kExperience], 0));
  }
}

void ServeGrowth(GameServer& server) {
  server.Hear({ProtocolIn::CMD_OPENEDSYATEM_SET});
  server.OnOrder("rise", RiseByOrder);
  server.OnEntry([](Session& s, Role& role) {
    SendFeatures(s, role);
    SendBelongings(s, role);
  });
  server.OnPromotion([](Role& role) {
    using Points = G::ResourcePointType;
    constexpr int kWealth = 100'000;
    // Set directly, so no level-up listeners run here. The level must have a row, as its
    // experience is read below.
    role.level = Settings::Number("level", kHighestLevel);
    role.health = 0;  // whole again as it enters
    for (int point = Points::COPPER; point <= Points::SEAL; ++point) role.points[point] = kWealth;
    // Comes after the loop, so that this and the points below keep their own figures even if the
    // range covers them.
    role.points[Points::EXPERIENCE] = std::min(512'000, Find<G::NewLvConfigPo>(role.level)->exp);
    role.points[Points::STATE_EXP] = 900;
    role.points[Points::ENERGY] = role.points[Points::NEILI] = 1200;
    // Replaces all belongings, so the pieces in other containers must be added after it. Slot 13
    // is left out here and filled below.
    role.items = {{1, {101001, 20}},  {2, {101003, 5}},  {3, {102001, 99}},  {4, {102002, 40}},  {5, {102003, 12}},
                  {6, {103001, 8}},   {7, {104004, 1}},  {8, {104009, 1}},   {9, {105634, 30}},  {10, {105635, 9}},
                  {11, {105636, 6}},  {12, {106131, 3}}, {14, {165012, 30}}, {15, {165013, 8}},  {16, {120005, 12}},
                  {17, {120001, 9}},  {18, {109007, 5}}, {19, {106122, 1}},  {20, {104011, 20}}, {21, {104013, 3}},
                  {22, {104021, 20}}, {23, {104022, 3}}, {24, {120002, 4}},  {25, {120103, 6}},  {26, {120011, 20}},
                  {27, {120013, 9}},  {28, {109008, 2}}};
    const int worn = FirstSlot(Container::Worn);
    role.items[13] = role.items[FirstSlot(Container::SoulStones)] = {104101, 1};
    role.items[FirstSlot(Container::TempBag)] = {101001, 1};
    role.items[worn] = {104001, 1};
    role.items[worn + 1] = {104002, 1};
    role.items[worn + 3] = {104015, 1};
    role.items[worn + 5] = {104006, 1};
  });
}
