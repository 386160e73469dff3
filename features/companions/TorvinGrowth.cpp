/*
 * Works out what a companion can do next, what that costs and what its figures come to, from its
 * TorvinVO, the config tables and the items in the parcel. The checks for red points build on the
 * step methods: NextRebirth and NextBreakthrough return the item, price and limit, or nothing when
 * no step is open, and the checks compare these with what is held. Feed alone changes the
 * companion it is given. TorvinFormulas turns aptitudes, growth and level into attribute values,
 * where growth and aptitude are thousandths.
 */
#include "features/companions/TorvinGrowth.h"

#include <numeric>

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/HeroBreakPo.h"
#include "config/records/HeroPo.h"
#include "config/records/HeroSkillPo.h"
#include "config/records/HeroTrainPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ItemProxy.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

static int TorvinItemsHeld(int itemId) { return ItemProxy::Instance()->GetParcelItemNumByID(itemId); }

static Row<HeroBreakPo> TorvinBreakRow(int level) {
  return FirstWhere(All<HeroBreakPo>(), [level](auto row) { return row->Break == level; });
}

static float TorvinShare(int thousandths) { return static_cast<float>(thousandths) / 1000; }

// Gives an empty list for a hero without a config row, so a caller that finds rows here may also
// rely on vo.Po().
std::vector<Row<HeroTrainPo>> TorvinGrowth::OfQuality(const TorvinVO& vo) {
  return Where(All<HeroTrainPo>(), [po = vo.Po()](auto row) { return po && row->Quality == po->quality; });
}

std::vector<Row<HeroTrainPo>> TorvinGrowth::OfTier(int rebirths) {
  return Where(All<HeroTrainPo>(), [rebirths](auto row) { return row->Reincarnation == rebirths; });
}

bool TorvinGrowth::getHeroHaveRedPoint(const TorvinVO& vo) {
  return !IsLevelFull(vo) &&
         std::ranges::any_of(text::Ints(Param(SystemParamType::Hero_Exp_Item), '|'), TorvinItemsHeld);
}

// A step may accept a second, common item in place of the first, and both stocks count together; a
// common id of 0 means there is none.
int TorvinGrowth::Step::Held() const { return TorvinItemsHeld(itemId) + (common != 0 ? TorvinItemsHeld(common) : 0); }

std::optional<TorvinGrowth::Rebirth> TorvinGrowth::NextRebirth(const TorvinVO& vo) {
  constexpr int kRebirthPill = 100032;
  const auto quality = OfQuality(vo), tier = OfTier(vo.rebirthCount), next = OfTier(vo.rebirthCount + 1);
  if (quality.empty() || tier.empty() || next.empty()) return {};
  // The quality's last row sets how many rebirths it allows.
  if (vo.rebirthCount >= quality.back()->Reincarnation) return {};
  const int cap = tier.front()->Mlv;
  const auto before = OfTier(vo.rebirthCount - 1);
  // The rebirth costs nothing when this tier spans as many levels as the next. With caps of 40, 80
  // and 120, a hero in the middle tier compares 80 - 40 with 120 - 80 and pays 0; with 130 as the
  // last cap it pays the tier's ReincarnationCost.
  const bool free = cap - (before.empty() ? 0 : before.back()->Mlv) == next.back()->Mlv - cap;
  return Rebirth{{kRebirthPill, free ? 0 : tier.front()->ReincarnationCost}, cap};
}

bool TorvinGrowth::getHeroRebirth(const TorvinVO& vo) {
  const auto next = NextRebirth(vo);
  return next && vo.lv >= next->level && next->Held() >= next->need;
}

// Asks for every aptitude to be at its maximum, and for a breakthrough count other than the limit,
// which rises with each rebirth: 2 rebirths and a Break of 3 make it 5.
bool TorvinGrowth::canBreach(const TorvinVO& vo) {
  const auto quality = OfQuality(vo);
  return vo.apCur == vo.apMax && !quality.empty() && vo.breaktrough != vo.rebirthCount + quality.front()->Break;
}

// Fostering and breaking through take turns: while aptitudes are below their maximum the fostering
// price decides, and once they are full the breakthrough does. At the breakthrough limit neither
// applies.
bool TorvinGrowth::getHeroCanCulture(const TorvinVO& vo) {
  if (!canBreach(vo)) return vo.apCur != vo.apMax && CanPayFostering(vo);
  const auto next = NextBreakthrough(vo);
  return next && next->Held() >= next->need;
}

std::optional<TorvinGrowth::Step> TorvinGrowth::NextBreakthrough(const TorvinVO& vo) {
  if (!canBreach(vo)) return {};
  const auto quality = OfQuality(vo).front();
  // The comparison adds 1 below the limit and 0 above it. At 4 of 5 the row for 5 gives the price.
  const auto next = TorvinBreakRow(vo.breaktrough + (vo.breaktrough < vo.rebirthCount + quality->Break));
  if (!next) return {};
  return Step{vo.Po()->Piece, next->Cost1, quality->Common};
}

List<Ptr<IdNumberVo>> TorvinGrowth::FosterCost(const TorvinVO& vo) {
  const auto row = TorvinBreakRow(vo.breaktrough);
  return row ? StringUtil::BuildIdNumberVoList(row->Cost2) : List<Ptr<IdNumberVo>>();
}

bool TorvinGrowth::CanPayFostering(const TorvinVO& vo) {
  const auto row = TorvinBreakRow(vo.breaktrough);
  if (!row) {
    DebugUtil::log(Format("id={0}的Torvin突破表数据不存在", vo.breaktrough), DebugUtil::ERROR);
    return false;
  }
  const auto cost = StringUtil::BuildIdNumberVoList(row->Cost2);
  const auto atHand = [](const auto& part) { return part->num > 0 && TorvinItemsHeld(part->id) >= part->num; };
  // all_of is true for an empty list, so the size test keeps a row without a price from counting
  // as payable.
  return cost.size() > 0 && std::ranges::all_of(cost, atHand);
}

// The minima are listed in the order of the aptitude slots in apCur; a changed order there has to
// be repeated here.
bool TorvinGrowth::IsUntouched(const TorvinVO& vo) {
  const auto po = vo.Po();
  return po && vo.lv == 1 && vo.exp == 0 && vo.devourLv == 0 && vo.devourExp == 0 &&
         vo.apCur == TorvinVO::Aptitudes{po->attackAptitudeMin, po->defendAptitudeMin,  po->fireAptitudeMin,
                                         po->lifeAptitudeMin,   po->preciseAptitudeMin, po->tenacityAptitudeMin};
}

TorvinProxy::Heroes TorvinGrowth::getCanDevourTorvin(const TorvinVO& vo) {
  auto prey = Where(TorvinProxy::Instance()->torvinVOList, [&](const auto& hero) {
    return hero->id != vo.id && !hero->isLock && !hero->isFight && hero->order < 0 && IsUntouched(*hero);
  });
  // Highest quality first, with equal ones left in list order. IsUntouched has already required a
  // config row, so Po() can be followed here.
  std::ranges::stable_sort(prey, std::greater(), [](const auto& hero) { return hero->Po()->quality; });
  return prey;
}

bool TorvinGrowth::getTorvinSkill(int quality) {
  return bool(FirstWhere(All<HeroSkillPo>(),
                         [quality](auto row) { return row->quality == quality && TorvinItemsHeld(row->itemId) > 0; }));
}

int TorvinGrowth::GetTorvinShouDongSkillId(const TorvinVO& vo) {
  constexpr int kManual = 3;
  for (const int id : vo.skillListZ) {
    if (const auto row = Find<HeroSkillPo>(id); row && row->type == kManual && row->skillId > 0) return row->skillId;
  }
  return 0;
}

// A lesser skill is refused once the hero knows a greater one with the same tag. The lambda
// follows skill unchecked, which works because the return tests skill before calling it.
bool TorvinGrowth::getSkillCanUse(const TorvinVO& vo, int skillId) {
  const auto skill = Find<HeroSkillPo>(skillId);
  const auto outdoes = [skill](int id) {
    const auto known = Find<HeroSkillPo>(id);
    return known && known->quality == kGreaterSkill && known->tag == skill->tag;
  };
  return skill && (skill->quality != kLesserSkill || std::ranges::none_of(vo.skillListB, outdoes));
}

bool TorvinGrowth::getSkillisHave(const TorvinVO& vo, int skillId) {
  return std::ranges::count(vo.skillListB, skillId) > 0;
}

bool TorvinGrowth::CanLearn(const TorvinVO& vo) {
  return std::ranges::any_of(All<HeroSkillPo>(), [&vo](auto row) {
    return row->itemId > 0 && TorvinItemsHeld(row->itemId) > 0 && !getSkillisHave(vo, row->id) &&
           getSkillCanUse(vo, row->id);
  });
}

// A rebirth count without rows in the table counts as full, so no levelling is offered for it.
bool TorvinGrowth::IsLevelFull(const TorvinVO& vo) {
  const auto tier = OfTier(vo.rebirthCount);
  return tier.empty() || vo.lv >= tier.front()->Mlv;
}

bool TorvinGrowth::IsDevourFull(const TorvinVO& vo) { return vo.devourLv >= std::ssize(All<HeroTrainPo>()); }

// Surplus carries over, and one meal can raise several levels. From level 0 with prices of 100 and
// 150, 270 points leave 270 - 100 - 150 = 20 at level 2. Testing for the full level first keeps
// the row index inside the table; whatever is left at the top stays in devourExp.
void TorvinGrowth::Feed(TorvinVO& vo, int devoured) {
  vo.devourExp += devoured;
  while (!IsDevourFull(vo) && vo.devourExp >= All<HeroTrainPo>().at(vo.devourLv)->EatExp) {
    vo.devourExp -= All<HeroTrainPo>().at(vo.devourLv++)->EatExp;
  }
}

// The level within the current tier: level 55 after a tier that ended at 40 gives 15.
int TorvinGrowth::getTorvinLevel(const TorvinVO& vo) {
  const auto before = OfTier(vo.rebirthCount - 1);
  return vo.lv - (before.empty() ? 0 : before.front()->Mlv);
}

bool TorvinGrowth::AnyHero(Check check) {
  return std::ranges::any_of(TorvinProxy::Instance()->torvinVOList, [check](const auto& hero) { return check(*hero); });
}

bool TorvinGrowth::FightingHero(Check check) {
  const auto hero =
      FirstWhere(TorvinProxy::Instance()->torvinVOList, [](const auto& listed) { return listed->isFight; });
  return hero && check(*hero);
}

bool TorvinGrowth::GetTorvinRedPoint() {
  return getHeroRedPoint() || getHeroCanCultureRedPoint() || getCanDevourTorvinRedPoint() || getTorvinSkillRedPoint();
}

bool TorvinGrowth::getFightHeroCanDev() {
  return FightingHero([](const TorvinVO& vo) { return vo.rebirthCount > 0 && HasPrey(vo); });
}

// Adds one column over the first rows of the table. A count beyond the table's end just sums the
// whole column, and 0 or less gives 0.
int TorvinGrowth::SumOfFirst(int rows, int HeroTrainPo::*column) {
  int sum = 0;
  for (const auto row : All<HeroTrainPo>()) sum += rows-- > 0 ? *row.*column : 0;
  return sum;
}

int TorvinGrowth::GetTorvinDecomposeExp(const TorvinVO& vo) { return Find<NewLvConfigPo>(vo.lv)->heroExpBack + vo.exp; }

int TorvinGrowth::GetTorvinReincarnation(const TorvinVO& vo) {
  return SumOfFirst(vo.rebirthCount, &HeroTrainPo::ReincarnationCost);
}

int TorvinGrowth::GetTorvinTotalPhago(const TorvinVO& vo) {
  return vo.devourExp + SumOfFirst(vo.devourLv, &HeroTrainPo::EatExp);
}

int TorvinGrowth::GetTorvinBreak(const TorvinVO& vo) {
  constexpr int kPiecesForOneParam = 442;
  const auto rows = All<HeroBreakPo>();
  int pieces = 0;
  // Starts at index 1, so the first row's price is left out; 3 breakthroughs add up rows 1 to 3.
  for (int i = 1; i <= vo.breaktrough && i < std::ssize(rows); ++i) pieces += rows.at(i)->Cost1;
  const int forOne = ParamInt(kPiecesForOneParam);
  // Whole-number division drops the remainder: 130 pieces at 50 each add 2. A parameter of 0 adds
  // nothing instead of dividing by it.
  return OfQuality(vo).at(0)->BreakNumber + (forOne > 0 ? pieces / forOne : 0);
}

// Current aptitudes weigh twice as much as their maxima. Sums of 4000 and 6000 give 1000 + 750,
// and a growth of 2000 doubles that to 3500.
int TorvinFormulas::GetPingFen(const TorvinVO& vo) {
  const auto sum = [](const TorvinVO::Aptitudes& all) {
    return static_cast<float>(std::reduce(all.begin(), all.end()));
  };
  return ToInt(TorvinShare(vo.growth) * (sum(vo.apCur) * 0.25f + sum(vo.apMax) * 0.125f));
}

void TorvinFormulas::GetAttributeList(Rates& attDic, Cell attribute) {
  if (attribute.Empty()) return;
  for (const auto& pair : StringUtil::SplitToList1(attribute)) {
    // Entries that don't split into exactly two parts are skipped, and emplace keeps the first
    // rate when an attribute is repeated.
    if (pair.size() == 2) attDic.emplace(text::Int(pair.at(0)), text::Float(pair.at(1)));
  }
}

int TorvinFormulas::getZZById(int id, const TorvinVO& vo) {
  using enum TorvinVO::Aptitude;
  constexpr int kFirst = 6;
  // Indexed by id - 6, so it covers ids 6 to 19: 6 is served by life, 7 by attack, 19 by defence.
  // Any other id yields 0, which makes the product in GetAttribute2Value 0 too.
  static constexpr std::array kServes{kLife,     kAttack,  kDefence,  kAttack,  kDefence,  kFire, kFire,
                                      kTenacity, kPrecise, kTenacity, kPrecise, kTenacity, kLife, kDefence};
  return id >= kFirst && id - kFirst < std::ssize(kServes) ? vo.apCur.at(kServes.at(id - kFirst)) : 0;
}

TorvinFormulas::Rates TorvinFormulas::RatesOfPoint(const TorvinVO& vo, int attribute) {
  Rates rates;
  const auto po = vo.Po();
  if (!po) return rates;
  const std::array effects{po->armEffect, po->savvyEffect, po->bodyEffect, po->breathingEffect, po->boneEffect};
  // The points count from 1, so 1 picks armEffect and 5 boneEffect; the order of the array above
  // is part of that rule.
  GetAttributeList(rates, At1(effects, attribute));
  return rates;
}

// Adds to attDic rather than replacing it, so calls for several points can share one map. Only
// attributes in conversionDic are visited; a growth rate for another attribute has no effect.
void TorvinFormulas::GetTwoAttributeDic(std::map<int, int>& attDic, const Rates& conversionDic,
                                        const Rates& growUpAttDic, int baseValue, const TorvinVO& vo) {
  for (const auto& [key, rate] : conversionDic) {
    attDic[key] += GetAttribute2Value(baseValue, rate, vo.growth, getZZById(key, vo));
    // The gain per level needs at least 1 base point, and each call that meets this adds it again
    // for the same attribute.
    if (baseValue >= 1) attDic[key] += ToInt(ValueOr(growUpAttDic, key) * static_cast<float>(vo.lv));
  }
}

// Only the part gained by level is scaled, not the base. Base 100, rate 10, level 20, growth 1500
// and zz 2000 give 100 + 2 * (1.5 * 200) = 700.
int TorvinFormulas::GetAttribute1Value(int type, const Rates& baseAttDic, const Rates& growUpAttDic, int level,
                                       int growth, int zz) {
  const float grown = static_cast<float>(level) * ValueOr(growUpAttDic, type);
  return ToInt(ValueOr(baseAttDic, type) + TorvinShare(zz) * (TorvinShare(growth) * grown));
}

// All factors multiply, so a zero in any of them gives 0. For example, 40 points at 2.5 with
// growth 1500 and zz 2000 make 100 * 1.5 * 2 = 300.
int TorvinFormulas::GetAttribute2Value(int att, float conversion, int growth, int zz) {
  return ToInt(static_cast<float>(att) * conversion * TorvinShare(growth) * TorvinShare(zz));
}

}  // namespace G
