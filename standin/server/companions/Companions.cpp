/*
 * Keeps the companions of each player and answers the commands about them. A typical handler finds
 * its companion with Named, checks what the change needs, takes the price, changes the companion
 * and replies, and SendPower then tells the new power. A wash is kept apart from the companion
 * until SaveWash puts it in place, and GainTalents carries gains made in between over to it. Leave
 * takes a companion out and clears its place, its wash and its escort with it. OfLine and EscortOf
 * turn the companions into strength for their master and a fighter at his side.
 */
#include "standin/server/companions/Companions.h"

#include <numeric>

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/define/SystemParamType.h"
#include "config/records/HeroBreakPo.h"
#include "config/records/HeroPo.h"
#include "config/records/HeroSkillPo.h"
#include "config/records/HeroTrainPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/SystemParamPo.h"
#include "features/companions/TorvinGrowth.h"
#include "features/companions/TorvinProxy.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Scenes.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace {

using G::Find;
using Points = G::ResourcePointType;

// The results that replies begin with. What the others mean is each command's own.
constexpr std::uint8_t kDone = 1, kSecond = 2, kThird = 3, kFourth = 4;
// A plan must give out exactly this many or none. Plan checks that, since LevelUp adds the plan
// without counting.
constexpr int kPointsEachLevel = 5;
constexpr int kGrowthOfDevouring = 200;  // by each level

Dice dice(9);

// Of the two lists of skills, the passive one holds those that have an item. PercentOfSkills reads
// it and Study adds to it, while the first of the active ones is the skill that the escort uses.
struct Companion : G::TorvinVO {
  void Fields(auto& f) {
    f("id", id, "name", name, "kind", templateId, "level", lv, "exp", exp, "growth", growth, "free", point);
    f("plan", addPointway, "points", points, "most", apMax, "now", apCur, "resets", resetTimes, "locked", isLock);
    f("rebirths", rebirthCount, "devoured", devourLv, "devourExp", devourExp, "breaks", breaktrough);
    f("active", skillListZ, "passive", skillListB, "tags", sameTagList);
  }
};

// What a wash came to. Wash and GainTalents both keep each aptitude in now at or below the same
// one in most.
struct Talents {
  int growth = 0;
  G::TorvinTalents::Aptitudes most{}, now{};

  void Fields(auto& f) { f("growth", growth, "most", most, "now", now); }
};

// Heroes and washes share their ids. These start at 1, so 0 can mean nobody in fights and an empty
// place in line. The last id given is kept, so that a newcomer doesn't get the id of one who left.
struct Company {
  std::map<std::int64_t, Companion> heroes;
  std::map<std::int64_t, Talents> washes;  // not yet saved
  std::int64_t last = 0, fights = 0;
  std::array<std::int64_t, 3> line{};

  void Fields(auto& f) { f("heroes", heroes, "washes", washes, "last", last, "fights", fights, "line", line); }
};

std::vector<Varint> Numbers(const auto& values) { return {values.begin(), values.end()}; }

ByteArray Skills(const std::vector<int>& ids) { return Bytes(Byte(ids.size()), Numbers(ids)); }

// Percentages are added up and not multiplied: two skills that give 10 each make 20. One skill may
// list several passive effects, divided by bars.
int PercentOfSkills(const Companion& hero, int attribute) {
  int percent = 0;
  for (const int skill : hero.skillListB) {
    for (const int passive : G::text::Ints(Find<G::HeroSkillPo>(skill)->passiveSkillId, '|', G::text::Bad::Skip)) {
      percent += Part(Find<G::PassiveSkillPo>(passive)->effect, attribute);
    }
  }
  return percent;
}

// The attributes by number, from 1 on: five that points are given to, then what comes of them.
std::vector<int> AttributesOf(const Companion& hero) {
  using Formulas = G::TorvinFormulas;
  Formulas::Rates basic, each;
  Formulas::GetAttributeList(basic, hero.Po()->initAtb);
  Formulas::GetAttributeList(each, hero.Po()->lvUpAtb);
  std::vector<int> values(hero.points.begin(), hero.points.end());
  std::map<int, int> ofPoints;
  for (int id = 1; id <= std::ssize(hero.points); ++id) {
    Formulas::GetTwoAttributeDic(ofPoints, Formulas::RatesOfPoint(hero, id), {}, G::At1(hero.points, id), hero);
  }
  for (int id = kLife; id <= kDefence; ++id) {
    const int aptitude = Formulas::getZZById(id, hero);
    const int own =
        Formulas::GetAttribute1Value(id, basic, each, hero.lv, hero.growth, aptitude) + G::ValueOr(ofPoints, id);
    // Values are pushed in the order of their ids, and OfLine and EscortOf read them back by id,
    // so none can be left out here. The percentage is cut to a whole number: 33 with 10 percent
    // more gives 36.
    values.push_back(own + own * PercentOfSkills(hero, id) / 100);
  }
  return values;
}

std::int64_t PowerOf(const Companion& hero) {
  const auto values = AttributesOf(hero);
  return std::accumulate(values.begin(), values.end(), 0);
}

// From 0 to 2, or -1 for one outside the line-up. An id of 0 would match an empty place, so this
// needs a real one.
int PlaceOf(const Company& company, std::int64_t id) {
  const auto place = std::ranges::find(company.line, id);
  return place == company.line.end() ? -1 : static_cast<int>(place - company.line.begin());
}

ByteArray Describe(const Company& company, const Companion& hero) {
  constexpr std::uint8_t kAlive = 0;
  const auto growth = Bytes(Varint{hero.exp}, Varint{hero.growth}, Varint{hero.point}, hero.addPointway,
                            Numbers(hero.points), Numbers(hero.apMax), Numbers(hero.apCur), Varint{hero.resetTimes});
  const auto state =
      Bytes(Byte(hero.isLock), Short(PlaceOf(company, hero.id)), Byte(company.fights == hero.id), kAlive,
            Byte(hero.rebirthCount), Byte(hero.devourLv), Varint{hero.devourExp}, Byte(hero.breaktrough));
  return Bytes(hero.id, hero.name, Varint{hero.templateId}, Short(hero.lv), growth, state, Skills(hero.skillListZ),
               Skills(hero.skillListB), Skills(hero.sameTagList), PowerOf(hero));
}

void TellAll(Session& session, Role& role, ByteArray&) {
  std::vector<ByteArray> heroes;
  for (const auto& [id, hero] : role.Of<Company>().heroes) heroes.push_back(Describe(role.Of<Company>(), hero));
  session.Answer(ProtocolOut::CMD_HERO_LIST, Short(heroes.size()), heroes);
}

// Those in the line-up lend their master a tenth of what they are.
int OfLine(const Role& role, int attribute) {
  constexpr int kShare = 10;
  // The points themselves aren't lent, only the attributes from life to defence.
  if (attribute < kLife || attribute > kDefence) return 0;
  const Company& company = role.Of<Company>();
  int sum = 0;
  // Empty places hold 0, which no companion has, so they are passed over. The tenth is cut to a
  // whole number for each one singly: three with 19 lend 1 each, which makes 3 and not 5.
  for (const std::int64_t id : company.line) {
    const auto hero = company.heroes.find(id);
    if (hero == company.heroes.end()) continue;
    const auto values = AttributesOf(hero->second);
    sum += G::At1(values, attribute) / kShare;
  }
  return sum;
}

// Belongs after a change to what AttributesOf reads. The master's own strength depends only on
// those in the line-up, so for others it isn't sent.
void SendPower(Session& session, const Role& role, const Companion& hero) {
  session.Answer(ProtocolOut::CMD_HERO_POWER, hero.id, PowerOf(hero));
  if (PlaceOf(role.Of<Company>(), hero.id) >= 0) SendStrength(session, role);
}

// The one that a command names, or none. The replies have a result for that.
Companion* Named(Role& role, ByteArray& command) {
  // This reads the id from the command, so it has to run before whatever follows the id is read.
  // The pointer stays good while others join or leave, as a map doesn't move its entries, but
  // Leave ends it for this one.
  auto& heroes = role.Of<Company>().heroes;
  const auto found = heroes.find(command.ReadLong());
  return found == heroes.end() ? nullptr : &found->second;
}

// The row for its number of rebirths sets the highest level that books can bring and the number of
// places for passive skills.
G::Row<G::HeroTrainPo> TierOf(const Companion& hero) {
  return G::FirstWhere(G::All<G::HeroTrainPo>(),
                       [&](const auto& row) { return row->Reincarnation == hero.rebirthCount; });
}

// The aptitude lists of a companion follow this order, and the kind in TakePill counts along it
// from 1, so 1 is attack and 4 is life.
G::TorvinTalents::Aptitudes LeastOf(const G::HeroPo& row) {
  return {row.attackAptitudeMin, row.defendAptitudeMin,  row.fireAptitudeMin,
          row.lifeAptitudeMin,   row.preciseAptitudeMin, row.tenacityAptitudeMin};
}

G::Row<G::HeroBreakPo> BreakRow(int level) {
  return G::FirstWhere(G::All<G::HeroBreakPo>(), [=](const auto& row) { return row->Break == level; });
}

Companion NewCompanion(std::int64_t id, const G::HeroPo& row) {
  Companion hero;
  hero.id = id;
  hero.name = row.name().Text();
  hero.templateId = row.id;
  hero.lv = 1;
  hero.growth = row.growRateMin;
  hero.apCur = hero.apMax = LeastOf(row);
  // A new companion has room to grow: a least value of 1000 and an Up of 100 give 1000 out of
  // 1100.
  for (int& most : hero.apMax) most += BreakRow(0)->Up;
  for (const auto& skill : G::ReadEntries<G::Reward>(row.heroSkillList)) {
    const auto known = Find<G::HeroSkillPo>(skill.itemId);
    (known->itemId > 0 ? hero.skillListB : hero.skillListZ).push_back(known->id);
  }
  return hero;
}

// A letter of recommendation brings the companion whom it names.
bool Join(Session& session, Role& role, const G::NewItemPo& letter, int) {
  const auto row = G::FirstWhere(G::All<G::HeroPo>(), [&](const auto& hero) { return hero->itemId == letter.id; });
  Company& company = role.Of<Company>();
  if (!row || std::ssize(company.heroes) >= Find<G::NewLvConfigPo>(role.level)->usePet) {
    return session.Refuse(ErrorCode::ERR_ITEMUSE_CONDITION_LIMIT), false;
  }
  ++company.last;
  company.heroes[company.last] = NewCompanion(company.last, *row);
  session.Answer(ProtocolOut::CMD_HERO_CREATE);
  return true;
}

// The id is passed by value, because the companion and any pointer to it are gone after the erase.
// The strength is sent last, when OfLine no longer counts the one who left, and only if it stood
// in the line-up.
void Leave(Session& session, Role& role, std::int64_t id) {
  Company& company = role.Of<Company>();
  if (company.fights == id) {
    HideEscort(role);  // while it is still known
    company.fights = 0;
  }
  company.heroes.erase(id);
  company.washes.erase(id);
  if (PlaceOf(company, id) < 0) return;
  std::ranges::replace(company.line, id, 0);
  SendStrength(session, role);
}

// Levels and points.

void LevelUp(Companion& hero) {
  // Without a plan the points stay free for GivePoints. With 3|2|0|0|0, each level puts 3 on the
  // first and 2 on the second. Neither the highest level nor the experience is looked at here,
  // which is left to the caller.
  const auto plan = G::text::Ints(hero.addPointway, '|', G::text::Bad::Skip);
  if (plan.empty()) {
    hero.point += kPointsEachLevel;
  } else {
    for (std::size_t i = 0; i < plan.size(); ++i) hero.points.at(i) += plan.at(i);
  }
  ++hero.lv;
}

// One book, and more until that level is reached.
void Read(Session& session, Role& role, int command, Companion* hero, int book, int level) {
  // The results tell apart a missing companion, one at its highest level and a lack of books. No
  // book is spent before all three are ruled out.
  if (!hero) return session.Answer(command, kSecond);
  const int top = TierOf(*hero)->Mlv, before = hero->lv;
  if (before >= top) return session.Answer(command, kThird);
  if (Held(role, book) == 0) return session.Answer(command, kFourth);
  // One book is read in any case, so a level of 0 means exactly one. Whether another is held is
  // asked before each further turn, which is why the result of Pay isn't looked at.
  do {
    Pay(session, role, book, 1);
    hero->exp += Find<G::NewItemPo>(book)->useValue2;
    // One book may bring several levels, each with its own need. With 250 experience and needs of
    // 100 and then 120, it rises twice and has 30 left towards the next. At the highest level the
    // rest is kept.
    for (int need = Find<G::NewLvConfigPo>(hero->lv)->heroExp; hero->lv < top && hero->exp >= need;
         need = Find<G::NewLvConfigPo>(hero->lv)->heroExp) {
      hero->exp -= need;
      LevelUp(*hero);
    }
  } while (hero->lv < std::min(level, top) && Held(role, book) > 0);
  session.Answer(command, kDone, hero->id, Byte(hero->lv > before), Varint{hero->exp}, Varint{hero->lv},
                 Varint{hero->point}, Numbers(hero->points));
  SendPower(session, role, *hero);
}

void ReadBook(Session& session, Role& role, ByteArray& command) {
  // This stands in a statement of its own because the order in which arguments are evaluated isn't
  // fixed, and the id must be read before the book.
  Companion* hero = Named(role, command);
  Read(session, role, ProtocolOut::CMD_HERO_UPLV_USEITEM, hero, command.ReadInt(), 0);
}

int LevelBook() { return G::ParamInt(G::SystemParamType::Hero_Exp_Item); }

void ReadToNext(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  Read(session, role, ProtocolOut::CMD_HERO_UPLV_ONE, hero, LevelBook(), hero ? hero->lv + 1 : 0);
}

void ReadToTop(Session& session, Role& role, ByteArray& command) {
  constexpr int kTop = 1000;
  Read(session, role, ProtocolOut::CMD_HERO_UPLV_HIGHEST, Named(role, command), LevelBook(), kTop);
}

// How the points of new levels are given out.
void Plan(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  G::TorvinVO::Points plan{};
  for (int& points : plan) points = command.ReadByte();
  // All zeros is a valid plan. It clears the old one, and the points of new levels stay free
  // again.
  const int given = std::accumulate(plan.begin(), plan.end(), 0);
  if (!hero || (given != 0 && given != kPointsEachLevel)) {
    return session.Answer(ProtocolOut::CMD_HERO_ADDPOINTWAY, kSecond);
  }
  hero->addPointway = given == 0 ? "" : G::Format("{0}|{1}|{2}|{3}|{4}", plan[0], plan[1], plan[2], plan[3], plan[4]);
  session.Answer(ProtocolOut::CMD_HERO_ADDPOINTWAY, kDone);
}

void GivePoints(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  G::TorvinVO::Points totals{};
  for (int& total : totals) total = command.ReadInt();
  int added = 0;
  bool falls = false;
  // The command brings new totals and not what is added: going from 10 and 5 to 12 and 5 spends 2.
  for (std::size_t i = 0; hero && i < totals.size(); ++i) {
    added += totals[i] - hero->points[i];
    falls |= totals[i] < hero->points[i];
  }
  // No total may fall, or points could be moved about for nothing: 10 and 5 turned into 5 and 10
  // add up to 0. Taking points back is left to TakePointsBack.
  if (!hero || falls || added > hero->point) return session.Answer(ProtocolOut::CMD_HERO_CONFIRMADDPOINT, kSecond);
  hero->points = totals;
  hero->point -= added;
  session.Answer(ProtocolOut::CMD_HERO_CONFIRMADDPOINT, kDone);
  SendPower(session, role, *hero);
}

// The first time is free.
void TakePointsBack(Session& session, Role& role, ByteArray& command) {
  constexpr int kPrice = 50, kReply = ProtocolOut::CMD_HERO_RESETADDPOINT;
  Companion* hero = Named(role, command);
  // A missing companion counts as one with no points, so both get the same result and neither is
  // charged.
  const int given = hero ? std::accumulate(hero->points.begin(), hero->points.end(), 0) : 0;
  if (given == 0) return session.Answer(kReply, kThird);
  if (hero->resetTimes > 0) {
    if (Held(role, Points::GOLDINGOT) < kPrice) return session.Answer(kReply, kSecond);
    Pay(session, role, Points::GOLDINGOT, kPrice);
  }
  hero->point += given;
  hero->points = {};
  ++hero->resetTimes;
  session.Answer(kReply, kDone, Varint{hero->point}, Numbers(hero->points), Varint{hero->resetTimes});
  SendPower(session, role, *hero);
}

// Aptitudes.

void TellWash(Session& session, int reply, const Companion& hero, const Talents& wash) {
  session.Answer(reply, kDone, hero.id, Varint{hero.templateId}, Varint{wash.growth}, Numbers(wash.most),
                 Numbers(wash.now), "");
}

void Wash(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  // An empty price marks a kind that can't be washed.
  if (!hero || hero->Po()->washCost.Empty()) return session.Answer(ProtocolOut::CMD_HERO_XILIAN, kSecond);
  const auto price = G::ReadEntry<G::Reward>(hero->Po()->washCost);
  if (Held(role, price.itemId) < price.itemNum) return session.Answer(ProtocolOut::CMD_HERO_XILIAN, kThird);
  Pay(session, role, price.itemId, price.itemNum);
  const auto row = hero->Po();
  const int growth = dice(row->growRateMin, std::max(row->growRateMin, row->growRateMax));
  // The growth is rolled anew, so what devouring brought is added again: a roll of 900 at
  // devouring level 3 becomes 1500.
  Talents wash{growth + hero->devourLv * kGrowthOfDevouring, hero->apMax, hero->apCur};
  for (std::size_t i = 0; i < wash.most.size(); ++i) {
    // The rolls start from the companion's own aptitudes and not from an earlier wash, so unsaved
    // tries don't build on each other. A most of 1000 lands between 900 and 1100, and a now of 950
    // is cut to 900 if that is what was rolled.
    wash.most[i] = wash.most[i] * dice(90, 110) / 100;
    wash.now[i] = std::min(wash.now[i], wash.most[i]);
  }
  role.Of<Company>().washes[hero->id] = wash;
  TellWash(session, ProtocolOut::CMD_HERO_XILIAN, *hero, wash);
}

void TellKeptWash(Session& session, Role& role, ByteArray& command) {
  const Companion* hero = Named(role, command);
  const auto& washes = role.Of<Company>().washes;
  const auto wash = hero ? washes.find(hero->id) : washes.end();
  if (wash != washes.end()) TellWash(session, ProtocolOut::CMD_VIEW_HERO_XILIAN, *hero, wash->second);
}

void SaveWash(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  // The wash is taken out as it is read, so it can be saved only once. No companion has the id 0,
  // so a missing one finds no wash either, and after the next line hero isn't null.
  const auto wash = role.Of<Company>().washes.extract(hero ? hero->id : 0);
  if (!wash) return session.Answer(ProtocolOut::CMD_HERO_SAVEXILIAN, hero ? kThird : kSecond);
  hero->growth = wash.mapped().growth;
  hero->apMax = wash.mapped().most;
  hero->apCur = wash.mapped().now;
  session.Answer(ProtocolOut::CMD_HERO_SAVEXILIAN, kDone);
  SendPower(session, role, *hero);
}

// What is gained after a wash isn't lost when that is saved.
void GainTalents(Session& session, Role& role, const Companion& hero, const G::TorvinTalents& before) {
  // SaveWash overwrites the companion with the numbers of the wash, so the wash needs the same
  // gain. If growth went from 900 to 1100, the wash gets 200 more. Only the difference counts, so
  // callers must copy the talents before they change the companion.
  auto& washes = role.Of<Company>().washes;
  const auto wash = washes.find(hero.id);
  if (wash == washes.end()) return;
  Talents& kept = wash->second;
  kept.growth += hero.growth - before.growth;
  for (std::size_t i = 0; i < kept.most.size(); ++i) {
    kept.most[i] += hero.apMax[i] - before.apMax[i];
    // The limit is that of the wash, which may be lower than the companion's: 895 with 10 more
    // becomes 900 if that is its most.
    kept.now[i] = std::min(kept.now[i] + hero.apCur[i] - before.apCur[i], kept.most[i]);
  }
  TellWash(session, ProtocolOut::CMD_VIEW_HERO_XILIAN, hero, kept);
}

void TakePill(Session& session, Role& role, ByteArray& command) {
  constexpr int kGain = 10, kReply = ProtocolOut::CMD_HERO_ADDZIZHI;
  Companion* hero = Named(role, command);
  const int kind = command.ReadByte(), pill = command.ReadInt();
  // The kind is checked before At1 uses it to pick an aptitude.
  if (!hero || kind < 1 || kind > std::ssize(hero->apCur)) return session.Answer(kReply, kSecond);
  int& aptitude = G::At1(hero->apCur, kind);
  const int most = G::At1(hero->apMax, kind);
  if (aptitude >= most) return session.Answer(kReply, kThird);
  if (Held(role, pill) == 0) return session.Answer(kReply, kFourth);
  Pay(session, role, pill, 1);
  const G::TorvinTalents before = *hero;
  aptitude = std::min(aptitude + kGain, most);
  session.Answer(kReply, kDone, Byte(kind), Varint{aptitude});
  GainTalents(session, role, *hero, before);
  SendPower(session, role, *hero);
}

void Foster(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  // Refused only when all the aptitudes are full. One that is full stays as it is while the others
  // rise.
  if (!hero || hero->apCur == hero->apMax) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, BreakRow(hero->breaktrough)->Cost2)) return;
  const G::TorvinTalents before = *hero;
  for (std::size_t i = 0; i < hero->apCur.size(); ++i) {
    hero->apCur[i] = std::min(hero->apCur[i] + dice(10, 40), hero->apMax[i]);
  }
  session.Answer(ProtocolOut::CMD_HERO_FOSTER, hero->id, Numbers(hero->apCur));
  GainTalents(session, role, *hero, before);
  SendPower(session, role, *hero);
}

// Its own pieces go first, then those that serve all.
void BreakThrough(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  const auto step = hero ? G::TorvinGrowth::NextBreakthrough(*hero) : std::nullopt;
  if (!step) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // With 30 needed and 20 of its own held, the other 10 come from the common pieces. Both are
  // known to be there before either is paid.
  const int own = std::min(step->need, Held(role, step->itemId));
  if (Held(role, step->common) < step->need - own) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
  Pay(session, role, step->itemId, own);
  Pay(session, role, step->common, step->need - own);
  const G::TorvinTalents before = *hero;
  ++hero->breaktrough;
  // Only the limits rise, by the Up of the new row. The aptitudes themselves are left to pills and
  // Foster.
  for (int& most : hero->apMax) most += BreakRow(hero->breaktrough)->Up;
  session.Answer(ProtocolOut::CMD_HERO_BREAKTROUGH, hero->id, Varint{hero->breaktrough}, Numbers(hero->apMax));
  GainTalents(session, role, *hero, before);
}

void BeReborn(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  const auto next = hero ? G::TorvinGrowth::NextRebirth(*hero) : std::nullopt;
  // The level is a condition and not a price. Level and experience stay, and the raised count
  // makes TierOf look for another row.
  if (!next || hero->lv < next->level) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, next->itemId, next->need)) return;
  ++hero->rebirthCount;
  session.Answer(ProtocolOut::CMD_HERO_ZHUANSHENG, hero->id, Varint{hero->rebirthCount}, Varint{hero->lv},
                 Varint{hero->exp});
}

void Devour(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  Company& company = role.Of<Company>();
  std::set<std::int64_t> prey;
  for (int left = command.ReadByte(); left > 0; --left) prey.insert(command.ReadLong());
  // One unfit among them refuses the whole meal before anything is eaten. Unfit are the eater
  // itself, the locked, those above level 1, the one who fights and those in the line-up. An id
  // sent twice counts once, thanks to the set.
  const bool may =
      hero && !prey.empty() && !G::TorvinGrowth::IsDevourFull(*hero) && std::ranges::all_of(prey, [&](std::int64_t id) {
        const auto one = company.heroes.find(id);
        return one != company.heroes.end() && id != hero->id && !one->second.isLock && one->second.lv == 1 &&
               company.fights != id && PlaceOf(company, id) < 0;
      });
  if (!may) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const G::TorvinTalents before = *hero;
  const int level = hero->devourLv;
  for (const std::int64_t id : prey) {
    // It feeds before it leaves, as Leave erases the one whose row is read here.
    G::TorvinGrowth::Feed(*hero, company.heroes.at(id).Po()->EatExp);
    Leave(session, role, id);
  }
  // Several levels may come at once: going from 2 to 4 brings 400.
  hero->growth += (hero->devourLv - level) * kGrowthOfDevouring;
  session.Answer(ProtocolOut::CMD_HERO_PHAGO, hero->id, Varint{hero->devourLv}, Varint{hero->devourExp},
                 Varint{hero->growth}, Skills(hero->skillListZ), Byte(prey.size()),
                 std::vector(prey.begin(), prey.end()));
  GainTalents(session, role, *hero, before);
  SendPower(session, role, *hero);
}

// In place of one that isn't kept, when all places are taken.
void Study(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  const auto skill = Find<G::HeroSkillPo>(command.ReadInt());
  std::set<int> kept;
  for (int left = command.ReadByte(); left > 0; --left) kept.insert(command.ReadInt());
  if (!hero || !skill || std::ranges::count(hero->skillListB, skill->id) > 0) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  int replaced = 0;
  // With all places taken, the first skill that isn't among the kept gives way: with 11, 12 and 13
  // known and 11 and 13 kept, 12 goes. If all are kept, 0 comes back and the command is refused
  // before the price is paid.
  if (std::ssize(hero->skillListB) >= TierOf(*hero)->SkillSlot) {
    replaced = G::FirstWhere(hero->skillListB, [&](int id) { return !kept.contains(id); });
    if (replaced == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (!Pay(session, role, skill->itemId, 1)) return;
  std::erase(hero->skillListB, replaced);
  hero->skillListB.push_back(skill->id);
  session.Answer(ProtocolOut::CMD_HERO_LEARNPASSIVESKILL, hero->id, Varint{skill->id}, Varint{replaced}, Varint{0});
  SendPower(session, role, *hero);
}

// Who stays, fights or goes.

void Rename(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  const std::string name = command.ReadString();
  if (!hero || name.empty()) return session.Answer(ProtocolOut::CMD_HERO_CHANGENAME, hero ? kThird : kSecond);
  hero->name = name;
  session.Answer(ProtocolOut::CMD_HERO_CHANGENAME, kDone, hero->id, name);
}

void Lock(Session& session, Role& role, ByteArray& command) {
  Companion* hero = Named(role, command);
  if (!hero) return session.Answer(ProtocolOut::CMD_HERO_LOCK, kSecond);
  // A locked companion can't be devoured, dissolved or sent home.
  hero->isLock = !hero->isLock;
  session.Answer(ProtocolOut::CMD_HERO_LOCK, kDone, hero->id, Byte(hero->isLock));
}

void TellFighting(Session& session, Role& role, ByteArray&) {
  constexpr std::uint8_t kAlive = 0;
  const Company& company = role.Of<Company>();
  const Escort seen = EscortOf(role);
  int levels = 0;
  // This adds up the whole company and not just the one who fights.
  for (const auto& [id, hero] : company.heroes) levels += hero.lv;
  const Companion hero = G::ValueOr(company.heroes, company.fights);
  session.Answer(ProtocolOut::CMD_HERO_ISFIGHT_INFO, Varint{seen.body}, hero.id, Varint{hero.templateId},
                 Varint{hero.lv}, seen.health, seen.health, kAlive, Skills(hero.skillListZ), Skills(hero.skillListB),
                 Skills(hero.sameTagList), Short(levels));
}

void Call(Session& session, Role& role, ByteArray& command) {
  const Companion* hero = Named(role, command);
  if (!hero) return session.Answer(ProtocolOut::CMD_HERO_SET_ISFIGHT, kSecond);
  std::int64_t& fights = role.Of<Company>().fights;
  // Hidden while fights still names the old one, and shown when it names the new. Calling the one
  // who already fights sends it back, and calling another swaps them.
  HideEscort(role);
  fights = fights == hero->id ? 0 : hero->id;
  ShowEscort(role);
  session.Answer(ProtocolOut::CMD_HERO_SET_ISFIGHT, kDone, hero->id, Byte(fights != 0));
  TellFighting(session, role, command);
}

void LineUp(Session& session, Role& role, ByteArray& command) {
  Company& company = role.Of<Company>();
  for (std::int64_t& place : company.line) {
    place = command.ReadLong();
    // An id that isn't in the company leaves its place empty.
    if (!company.heroes.contains(place)) place = 0;
  }
  session.Answer(ProtocolOut::CMD_HERO_LINEUP, kDone, company.line[0], company.line[1], company.line[2]);
  SendStrength(session, role);
}

void Dissolve(Session& session, Role& role, ByteArray& command) {
  constexpr int kRebirthPill = 100032;
  const Companion* hero = Named(role, command);
  if (!hero || hero->isLock) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Copied here because Leave erases the companion. For the same reason the gifts, which are
  // worked out from it, come before Leave.
  const std::int64_t id = hero->id;
  // Experience comes back in whole books: 2500 with books worth 1000 gives 2, and the rest is
  // lost. The worth counts as at least 1, so that nothing is divided by 0.
  Give(session, role, LevelBook(),
       G::TorvinGrowth::GetTorvinDecomposeExp(*hero) / std::max(Find<G::NewItemPo>(LevelBook())->useValue2, 1));
  Give(session, role, kRebirthPill, G::TorvinGrowth::GetTorvinReincarnation(*hero));
  Give(session, role, hero->Po()->Piece, G::TorvinGrowth::GetTorvinBreak(*hero));
  Leave(session, role, id);
  session.Answer(ProtocolOut::CMD_HERO_DECOMPOSE, id);
}

// It becomes a letter again.
void SendHome(Session& session, Role& role, ByteArray& command) {
  const Companion* hero = Named(role, command);
  if (!hero || hero->isLock) return session.Answer(ProtocolOut::CMD_HERO_RECYCLEITEM, hero ? kThird : kSecond);
  // Asked before Leave, or the companion would be gone with no room for its letter.
  if (!HasRoom(session, role)) return;
  const std::int64_t id = hero->id;
  const int letter = hero->Po()->itemId;
  Leave(session, role, id);
  session.Answer(ProtocolOut::CMD_HERO_RECYCLEITEM, kDone, id);
  Give(session, role, letter, 1);
}

void TellStrength(Session& session, Role& role, ByteArray& command) {
  const Companion* hero = Named(role, command);
  if (!hero) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const auto values = AttributesOf(*hero);
  session.Answer(ProtocolOut::CMD_HERO_GETATTRIBUTE, Byte(values.size()), Numbers(values));
}

void Revive(Session& session, Role&, ByteArray& command) {
  // Company keeps nothing about health or death, so the answer is the same for any id.
  constexpr std::uint8_t kAlive = 0;
  session.Answer(ProtocolOut::CMD_HERO_DEAD, command.ReadLong(), kAlive);
}

}  // namespace

Escort EscortOf(const Role& role) {
  constexpr int kFirstBody = 100'000, kOuterAttack = 7;
  const Company& company = role.Of<Company>();
  const auto fights = company.heroes.find(company.fights);
  // The escort is empty when nobody was called, and also on a ground that duels.
  if (fights == company.heroes.end() || (role.ground && role.ground->duels)) return {};
  const Companion& hero = fights->second;
  const auto values = AttributesOf(hero);
  const auto art = hero.skillListZ.empty() ? nullptr : Find<G::HeroSkillPo>(hero.skillListZ.front());
  // The body is the master's own number plus 100000, so 12 becomes 100012, and TellFighting tells
  // the same one. The attack is the higher of two attributes.
  return {.body = kFirstBody + role.body,
          .row = hero.templateId,
          .level = hero.lv,
          .health = G::At1(values, kLife),
          .attack = std::max(G::At1(values, kOuterAttack), G::At1(values, kAttack)),
          .skill = art ? art->skillId : 0,
          .name = hero.name};
}

void ServeCompanions(GameServer& server) {
  AddStrength(OfLine);
  server.OnRole({{ProtocolIn::CMD_HERO_ADDPOINTWAY, Plan},
                 {ProtocolIn::CMD_HERO_ADDZIZHI, TakePill},
                 {ProtocolIn::CMD_HERO_BREAKTROUGH, BreakThrough},
                 {ProtocolIn::CMD_HERO_CHANGENAME, Rename},
                 {ProtocolIn::CMD_HERO_CONFIRMADDPOINT, GivePoints},
                 {ProtocolIn::CMD_HERO_DECOMPOSE, Dissolve},
                 {ProtocolIn::CMD_HERO_FOSTER, Foster},
                 {ProtocolIn::CMD_HERO_GETATTRIBUTE, TellStrength},
                 {ProtocolIn::CMD_HERO_ISFIGHT_INFO, TellFighting},
                 {ProtocolIn::CMD_HERO_LEARNPASSIVESKILL, Study},
                 {ProtocolIn::CMD_HERO_LINEUP, LineUp},
                 {ProtocolIn::CMD_HERO_LIST, TellAll},
                 {ProtocolIn::CMD_HERO_LOCK, Lock},
                 {ProtocolIn::CMD_HERO_PHAGO, Devour},
                 {ProtocolIn::CMD_HERO_RECYCLEITEM, SendHome},
                 {ProtocolIn::CMD_HERO_RELIVE, Revive},
                 {ProtocolIn::CMD_HERO_RESETADDPOINT, TakePointsBack},
                 {ProtocolIn::CMD_HERO_SAVEXILIAN, SaveWash},
                 {ProtocolIn::CMD_HERO_SET_ISFIGHT, Call},
                 {ProtocolIn::CMD_HERO_UPLV_HIGHEST, ReadToTop},
                 {ProtocolIn::CMD_HERO_UPLV_ONE, ReadToNext},
                 {ProtocolIn::CMD_HERO_UPLV_USEITEM, ReadBook},
                 {ProtocolIn::CMD_HERO_XILIAN, Wash},
                 {ProtocolIn::CMD_HERO_ZHUANSHENG, BeReborn},
                 {ProtocolIn::CMD_VIEW_HERO_XILIAN, TellKeptWash}});
  // What no window asks for.
  server.Hear({ProtocolIn::CMD_HEROSKILL_LEARN, ProtocolIn::CMD_HEROSKILL_LOCK, ProtocolIn::CMD_HERO_GETRELIVELIST,
               ProtocolIn::CMD_HERO_SET_PRIORITY});
  // Join is handed only the letter, so it looks up again which companion belongs to it.
  for (const auto hero : G::All<G::HeroPo>()) OnUse(hero->itemId, Join);
  server.OnPromotion([](Role& role) {
    constexpr int kMaid = 2, kMonk = 3;
    constexpr int kBook = 107101, kPill = 107103, kPiece = 107104, kSkill = 107105, kRebirth = 100032;
    Pack(role, {{kBook, 40}, {kPill, 40}, {kPiece, 20}, {kSkill, 2}, {kRebirth, 5}});
    // This replaces the whole company, washes included. The last id has to match the three given
    // below, so that the next to join gets 4 and overwrites nobody.
    Company& company = role.Of<Company>() = {.last = 3, .fights = 1};
    // NewCompanion sets no plan, so the levels leave free points: seven of them make 35 for the
    // first, and four make 20 for the third.
    for (const auto& [id, kind, level] : {std::tuple{1, kMaid, 8}, {2, kMonk, 1}, {3, kMonk, 5}}) {
      Companion& hero = company.heroes[id] = NewCompanion(id, *Find<G::HeroPo>(kind));
      while (hero.lv < level) LevelUp(hero);
    }
  });
  ServeTorvinDao(server);
}
