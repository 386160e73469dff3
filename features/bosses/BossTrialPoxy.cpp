/*
 * Answers what the boss trial offers: which bosses there are, which are unlocked, what they cost
 * and whether a red point is due. Usable rows are gathered once in _BossDic, on which the lists,
 * groups and red points draw. CanBattle decides what is unlocked by holding the player's level
 * against Requirement. Used challenges are fields that the message handlers fill, while allowances
 * and prices are read from the system params at each call. Sending a request changes no count
 * here; that waits for the server's answer.
 */
#include "features/bosses/BossTrialPoxy.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DungeonPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/StateLvProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/combat/GameCDMgr.h"

namespace G {

namespace {

// Pairs the param that holds a type's allowance with the field that counts its used challenges.
// The field is a pointer to member, so TimesUsed can read it from its own object.
struct BossCounter {
  int allowanceParam;
  int BossTrialPoxy::*used;
};

const BossCounter& BossCounterOf(BossType type) {
  static const std::map<BossType, BossCounter> kCounters{
      {BossType::ChuE, {501, &BossTrialPoxy::chuETimes}},
      {BossType::JiangHu, {506, &BossTrialPoxy::jiangHuTimes}},
      {BossType::KuaFu, {512, &BossTrialPoxy::kuaFuTimes}},
      {BossType::State, {611, &BossTrialPoxy::stateTimes}},
  };
  // Throws for a type without an entry, such as NeiMen or TeQuan, so TimesAllowed, TimesUsed and
  // IsUntried must not be asked about those.
  return kCounters.at(type);
}

}  // namespace

void BossTrialPoxy::Reset() {
  isTrialOpen = isAuto = false;
  findNextLevelId = 0;
  s2CSweepInfo.clear();
  MyDamage = 0;
  DamageList.clear();
  // These two run in GameCDMgr, not in this object, so clearing the fields wouldn't stop them.
  GameCDMgr::getInstance().removeCD(GameCDMgr::stateTime);
  GameCDMgr::getInstance().removeCD(GameCDMgr::buyTimesCD);
}

const BossTrialPoxy::Bosses& BossTrialPoxy::GetMartialArtBossPo(BossType type) const {
  // Static, so that the reference returned for a type without bosses stays valid.
  static const Bosses kNone;
  if (_BossDic.empty()) {
    for (const auto& boss : All<MartialArtBossPo>()) {
      // Requirement follows the dungeon's row without a check and NameOf the monster's, so a boss
      // that lacks either must not get into the lists.
      if (Find<NewMonsterPo>(boss->bossId) && Find<DungeonPo>(boss->dungeonId)) {
        _BossDic[BossType{boss->type}].push_back(boss);
      }
    }
  }
  const auto found = _BossDic.find(type);
  return found == _BossDic.end() ? kNone : found->second;
}

BossTrialPoxy::Bosses BossTrialPoxy::GetListByTab(BossType type, int tab) const {
  return UnlockedFirst(Where(GetMartialArtBossPo(type), [tab](const Boss& boss) { return boss->tabs == tab; }));
}

// At role level 50, bosses that need 30, 60, 45 and 70 come out as 45, 30, 60, 70: the unlocked
// ones from the hardest down, then the locked ones in the order given. Equal requirements keep
// their order too.
BossTrialPoxy::Bosses BossTrialPoxy::UnlockedFirst(const Bosses& bosses) {
  Bosses sorted = Where(bosses, CanBattle);
  StableSort(sorted, [](const Boss& a, const Boss& b) { return Requirement(b) - Requirement(a); });
  std::ranges::remove_copy_if(bosses, std::back_inserter(sorted), CanBattle);
  return sorted;
}

std::vector<int> BossTrialPoxy::GroupsOf(BossType type, int MartialArtBossPo::*column) const {
  std::vector<int> groups;
  for (const Boss& boss : GetMartialArtBossPo(type)) {
    const int group = (*boss).*column;
    // A column that reads 2, 0, 2, 1 gives the groups 2 and 1.
    if (group >= 1 && std::ranges::count(groups, group) == 0) groups.push_back(group);
  }
  return groups;
}

std::vector<int> BossTrialPoxy::ToggleTypeNeiMen() const { return GroupsOf(BossType::NeiMen, &MartialArtBossPo::tabs); }

BossTrialPoxy::Bosses BossTrialPoxy::OfOwnSchool() const {
  // Positions in the list of tabs, counted from 0, and not tab numbers: 2 picks the third distinct
  // tab that the table shows.
  static const std::map<int, std::size_t> kTabOfClan{
      {NewClanType::CLAN_TYPE_SHAOLIN, 1}, {NewClanType::CLAN_TYPE_EMEI, 2}, {NewClanType::CLAN_TYPE_WUDU, 3}};
  const auto tabs = ToggleTypeNeiMen();
  const std::size_t own = ValueOr(kTabOfClan, MyRole().clan);
  // With too few tabs there is no list for the school, and its red point stays off.
  return own < tabs.size() ? GetListByTab(BossType::NeiMen, tabs.at(own)) : Bosses();
}

// The list must not be empty, as at(0) would throw. At level 45, bosses that need 30, 40 and 60
// give the one with 40; on a tie the earlier stays.
BossTrialPoxy::Boss BossTrialPoxy::GetMaxBattlePo(const Bosses& bosses) {
  Boss choice = bosses.at(0);
  for (const Boss& boss : bosses) {
    if (Requirement(choice) < Requirement(boss) && CanBattle(boss)) choice = boss;
  }
  return choice;
}

// Realm bosses carry their level as text in their own row; the others take it from their dungeon.
int BossTrialPoxy::Requirement(const Boss& boss) {
  return BossType{boss->type} == BossType::State ? text::Int(boss->needLv) : Find<DungeonPo>(boss->dungeonId)->needLv;
}

bool BossTrialPoxy::CanBattle(const Boss& boss) {
  // Both sides must be of one kind: the state level against a realm boss, the role level against
  // the rest.
  return (BossType{boss->type} == BossType::State ? StateLvProxy::Instance().lv : MyRole().level) >= Requirement(boss);
}

void BossTrialPoxy::Challenge(const Boss& boss) {
  const bool isFloor = BossType{boss->type} == BossType::KuaFu;
  // The floor wanted is remembered while the challenge goes to the first one. For any other type
  // it is set to 0, so that no earlier floor is still sought.
  findNextLevelId = isFloor ? boss->id : 0;
  SendChallenge(isFloor ? GetMartialArtBossPo(BossType::KuaFu).at(0)->id : boss->id);
}

std::string BossTrialPoxy::NameOf(const Boss& boss) { return Find<NewMonsterPo>(boss->bossId)->name().Text(); }

Ptr<MartialArtBossVo> BossTrialPoxy::GetMartialArtBossVo(int id) const {
  const auto* state = martialArtBosses.Find(id);
  return state ? *state : Ptr<MartialArtBossVo>();
}

// Searches by the monster's id, whereas the states are keyed by the id of the trial row. States
// without a row are passed over.
Ptr<MartialArtBossVo> BossTrialPoxy::GetMartialArtBossVoByBossId(int monsterId) const {
  for (const auto& [id, state] : martialArtBosses) {
    if (state->configPo && state->configPo->bossId == monsterId) return state;
  }
  return {};
}

bool BossTrialPoxy::IsFollowed(int id) const { return std::ranges::count(guanZhuIds, id) > 0; }

std::optional<int> BossTrialPoxy::TimesAllowed(BossType type) {
  // None when the param isn't a number, which TimesLeft counts as 0 allowed.
  return text::TryInt(Param(BossCounterOf(type).allowanceParam));
}

int BossTrialPoxy::TimesUsed(BossType type) const { return this->*BossCounterOf(type).used; }

std::map<int, int> BossTrialPoxy::TierAllowances() {
  std::map<int, int> allowances;
  for (const auto& pair : StringUtil::SplitToList1(Param(SystemParamType::VipBossDailyNum).Text())) {
    // An entry that isn't a pair of tier and count is skipped; if a tier comes twice, the later
    // count holds.
    if (pair.size() == 2) allowances[text::Int(pair.at(0))] = text::Int(pair.at(1));
  }
  return allowances;
}

std::set<int> BossTrialPoxy::RedTiers() const {
  std::set<int> red;
  for (const auto& [tier, allowed] : TierAllowances()) {
    // At VIP level 3, tier 4 is passed over, and so is tier 2 if 2 of its 2 challenges are used.
    if (tier > VipProxy::Instance()->Level() || ValueOr(vipTimeDic, tier) >= allowed) continue;
    const auto isOfTier = [tier](const Boss& boss) { return boss->vipLv == tier; };
    if (std::ranges::any_of(Where(GetMartialArtBossPo(BossType::TeQuan), isOfTier), CanBattle)) red.insert(tier);
  }
  return red;
}

bool BossTrialPoxy::CanPay(const Boss& boss) {
  const auto price = StringUtil::SplitInt1(boss->needCost);
  // The price is an item and its amount; fewer than two numbers mean that the boss costs nothing.
  return price.size() < 2 || ResourcePointProxy::IsItemEnough(price.at(0), price.at(1), false);
}

bool BossTrialPoxy::HaveBossUnLock(const Bosses& bosses) {
  return std::ranges::any_of(bosses, [](const Boss& boss) { return CanBattle(boss) && CanPay(boss); });
}

// One used challenge ends it, even if more are left.
bool BossTrialPoxy::IsUntried(BossType type) const {
  return TimesUsed(type) == 0 && HaveBossUnLock(GetMartialArtBossPo(type));
}

bool BossTrialPoxy::ShowRedPointNeiMen() const { return HaveBossUnLock(OfOwnSchool()); }

bool BossTrialPoxy::ShowRedPointState() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_STATE_BOSS) && IsUntried(BossType::State);
}

bool BossTrialPoxy::ShowRedPoint() const {
  return ShowRedPointNeiMen() || ShowRedPointChuE() || ShowRedPointJiangHu() || ShowRedPointTeQuan() ||
         ShowRedPointState();
}

std::optional<int> BossTrialPoxy::InspirationPrice(const MartialArtBossPo& boss, int bought) {
  static constexpr std::array kPricesOfType{517, 503, 518, 509, 519, 613};
  const int param = At1(kPricesOfType, boss.type, 0);
  const auto prices = param == 0 ? std::vector<int>() : StringUtil::SplitInt1(Param(param));
  if (prices.empty()) return {};
  // With prices 10, 20 and 30, the first purchase costs 10 and the third 30; every later one stays
  // at the last price.
  return At1(prices, bought + 1, prices.back());
}

std::optional<int> BossTrialPoxy::ChallengePrice(int bought) {
  const auto rule = StringUtil::SplitInt1(Param(SystemParamType::CEYSChallengeTimesPrice));
  if (rule.size() < 2) return {};
  // A base and a step: with 50 and 10, the price after 3 purchases is 80.
  return rule.at(0) + rule.at(1) * bought;
}

// guanZhuIds isn't touched here; it changes when S2CGuanZhu comes back.
void BossTrialPoxy::SendGuanZhu(int id, bool follow) {
  Send(msg::C2SGuanZhu{.checked = {{.key = id, .value = follow ? 1 : 0}}});
}

}  // namespace G
