/*
 * Keeps the growth of the player's mount: horsemanship, grade levels and masteries. Server replies
 * overwrite the stored levels, then send a notification and refresh the red points; the
 * horsemanship and mastery requests check the top level and the cost before they send. The list of
 * grades is built from the stairs table on first use, and SetGrade brings its active flags in line
 * with HorseGradeLevel. A grade level doubles as a row id of that table, so its ids must run from
 * 1 without gaps.
 */
#include "config/StaticGroup.h"
#include "config/records/DressPo.h"
#include "config/records/MountMasterPo.h"
#include "config/records/MountsStairsPo.h"
#include "config/records/NewItemPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/OwnNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Mounts.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

static int HorseExpOf(int itemId) { return Find<NewItemPo>(itemId)->useValue2; }

// Rounds up, since part of an item can't be used: 250 experience at 100 each takes 3. An item that
// gives nothing yields 0, which also avoids a division by zero.
static int HorseItemsFor(int exp, int itemId) {
  const int each = HorseExpOf(itemId);
  return each < 1 ? 0 : ToInt(std::ceil(static_cast<double>(exp) / each));
}

// The point that counts a level's experience, and how much of it the level needs.
static IdNumberVo HorseLevelCost(int lv) {
  // The cell reads point|amount. A level past the last row is held to that row.
  const auto cost = text::Ints(Find<MountsStairsPo>(std::min(lv, HorseProxy::TopLevel()))->cost, '|');
  return {cost.at(0), cost.at(1)};
}

// One message tells both.
static void UpdateHorseGrowthPoints() {
  RedPointMgr::UpdatePoint(RedPointType::HORSE_SKILL);
  RedPointMgr::UpdatePoint(RedPointType::HORSE_LEVELUP);
}

void HorseProxy::RequestSkillInfo() { Send(msg::C2SMountHorsemanship::MessageType); }

void HorseProxy::RequestLvUp() const {
  if (_horseSkill.IsMaxLv()) return Refuse("骑术已达满级");
  if (!_horseSkill.IsCostEnough()) return Refuse("升级材料不足");
  Send(msg::C2SMountHorsemanshipUp{.up = kSkillUp});
}

bool HorseProxy::CanHorseLvUp() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_HORSECONTROL) && !_horseSkill.IsMaxLv() &&
         _horseSkill.IsCostEnough();
}

void HorseProxy::ResponseS2CMountHorseManship(const msg::S2CMountHorsemanship& state) {
  // SetGrade overwrites the level, so the old one is kept to tell whether the grade needs to be
  // shown anew.
  const int before = HorseGradeLevel;
  _horseSkill = {state.rank, state.starPoint};
  SetGrade(state.stairRank, state.stairPoint);
  Facade::SendNotification(NotificationConstant::HORSE_SKILL_UPDADTE);
  if (HorseGradeLevel != before) ShowNewGrade();  // it rose as the line fell
  UpdateHorseGrowthPoints();
}

void HorseProxy::ResponseS2CMountHorsemanshipUp(const msg::S2CMountHorsemanshipUp& risen) {
  if (risen.up == kSkillUp) {
    _horseSkill = {risen.rank, risen.starPoint};
    Facade::SendNotification(NotificationConstant::HORSE_SKILL_UPDADTE);
  } else {
    SetGrade(risen.stairRank, risen.stairPoint);
    ShowNewGrade();
  }
  UpdateHorseGrowthPoints();
}

void HorseProxy::ShowNewGrade() {
  SetDefaultSelectGrade();
  Facade::SendNotification(NotificationConstant::HORSE_GRADE_UPDATE);
}

void HorseProxy::SetGrade(int grade, int subLv) {
  const auto row =
      FirstWhere(All<MountsStairsPo>(), [=](auto po) { return po->rank == grade && po->levelPoint == subLv; });
  // A rank and step without a row count as the top level. The flags are recomputed afterwards
  // because they compare with the new level.
  HorseGradeLevel = row ? row->id : TopLevel();
  ResetGradeActiveState();
}

const HorseProxy::Grades& HorseProxy::ListHorseGradeSelect() {
  if (!grades_.empty()) return grades_;
  for (const auto row : All<MountsStairsPo>()) {
    // Rows of one rank must lie together, as only the last entry is compared. With ids 1 to 10 in
    // rank 1 and 11 to 20 in rank 2, the list gets one entry from 1 to 10 and one from 11 to 20.
    if (grades_.empty() || grades_.back()->grade != row->rank) {
      grades_.push_back(New<HorseGradeSelectVO>(text::Int(row->dressId), row->rank, row->id));
    }
    grades_.back()->endLv = row->id;
  }
  return grades_;
}

Ptr<HorseGradeSelectVO> HorseProxy::GetCurActiveHorse() {
  // Entries follow the table, so with ranks rising there the last active one is the highest. None
  // active gives null.
  const auto owned = Where(ListHorseGradeSelect(), [](const auto& grade) { return grade->isActive; });
  return owned.empty() ? nullptr : owned.back();
}

int HorseProxy::GetActiveHorse() {
  const auto highest = GetCurActiveHorse();
  return highest ? highest->dressId : 0;
}

// Being const, it can't build the list, so it finds nothing until ListHorseGradeSelect has run.
Ptr<HorseGradeSelectVO> HorseProxy::GetSelectedGradedHorse() const {
  return FirstWhere(grades_, [this](const auto& entry) { return entry->grade == selectedGrade_; });
}

void HorseProxy::SetDefaultSelectGrade() {
  const auto highest = GetCurActiveHorse();
  selectedGrade_ = (highest ? highest : grades_.at(0))->grade;
}

void HorseProxy::ResetGradeActiveState() {
  // Owned grades pile up: at level 12, the entries that start at 1 and 11 are active, one that
  // starts at 21 isn't.
  for (const auto& entry : ListHorseGradeSelect()) entry->isActive = HorseGradeLevel >= entry->startLv;
}

void HorseProxy::SetHorseGradeActive(int grade) {
  // Switches off every other grade, lower ones too, until the next SetGrade recomputes the flags.
  for (const auto& entry : grades_) entry->isActive = entry->grade == grade;
}

void HorseProxy::SetGradeHorseActive(int dressId, int isActive) {
  const auto entry =
      FirstWhere(ListHorseGradeSelect(), [dressId](const auto& grade) { return grade->dressId == dressId; });
  if (entry) entry->isActive = isActive > 0;
}

int HorseProxy::TopLevel() { return static_cast<int>(All<MountsStairsPo>().size()); }

int HorseProxy::GetGradeExpByLv(int lv) { return HorseLevelCost(lv).num; }

int HorseProxy::GetCurExp() const {
  return IsGradeMaxLevel() ? 0 : ResourcePointProxy::Instance()->getPoint(HorseLevelCost(HorseGradeLevel).id);
}

int HorseProxy::MissingExp(int resourceType) const {
  return GetGradeExpByLv(HorseGradeLevel) - ResourcePointProxy::Instance()->getPoint(resourceType);
}

std::vector<IdNumberVo> HorseProxy::GetUpgradeOwn() const {
  std::vector<IdNumberVo> held;
  if (IsGradeMaxLevel()) return held;
  for (const int itemId : text::Ints(Find<MountsStairsPo>(HorseGradeLevel)->useItem, '|')) {
    held.push_back({itemId, ItemProxy::Instance()->GetParcelItemNumByID(itemId)});
  }
  return held;
}

int HorseProxy::GetRequestCost(int itemId, int resourceType) const {
  return HorseItemsFor(MissingExp(resourceType), itemId);
}

// Uses the items in the order given and stops once the need is covered; if all of them together
// fall short, the result is empty. Missing 250, with two items of 100 and five of 30: the first
// gives 2 and leaves 50, the second gives min(5, 2) = 2.
std::vector<IdNumberVo> HorseProxy::GetRequestCost(const std::vector<IdNumberVo>& held, int resourceType) const {
  std::vector<IdNumberVo> used;
  int missing = MissingExp(resourceType);
  for (const auto& [itemId, count] : held) {
    const int exp = count * HorseExpOf(itemId);
    if (exp < 1) continue;
    used.push_back({itemId, std::min(count, HorseItemsFor(missing, itemId))});
    if ((missing -= exp) <= 0) return used;
  }
  return {};
}

// Carries a surplus over several levels: 30 stored plus 100, with needs of 50, 60 and 70, makes
// two levels and leaves 20. Active flags and notifications aren't touched here.
void HorseProxy::AddGradeExp(int exp) {
  GradeExp += std::max(exp, 0);
  while (exp > 0 && !IsGradeMaxLevel()) {
    const int need = GetGradeExpByLv(HorseGradeLevel);
    // A level without a cost stops the climb, or it would be passed for free.
    if (need < 1 || GradeExp < need) return;
    GradeExp -= need;
    ++HorseGradeLevel;
  }
}

void HorseProxy::RequestHorseUpgrade(const std::vector<IdNumberVo>& upgradeCost) {
  for (const auto& [itemId, count] : upgradeCost) {
    const auto stacks = ItemProxy::Instance()->GetParcelItemVOListByID(itemId);
    int left = stacks ? count : 0;
    // Takes from the stacks in turn, one message for each: a count of 7 from stacks of 5 and 4
    // sends 5, then 2. What the stacks can't cover isn't sent.
    for (int i = 0; left > 0 && i < std::ssize(stacks); ++i) {
      const int used = std::min(left, stacks.at(i)->num);
      ItemProxy::SendUseItem(UserItemVo{.itemID = itemId, .userCount = used, .index = stacks.at(i)->index});
      left -= used;
    }
  }
}

void HorseProxy::RequestHorseUpgrade() { Send(msg::C2SMountHorsemanshipUp{.up = kGradeUp}); }

bool HorseProxy::IsShowRedPointOfHorseGrade() const {
  // Adds up what the level would have if all held upgrade items were used, in 64 bits because
  // count times experience can exceed an int.
  std::int64_t exp = GetCurExp();
  for (const auto& [itemId, count] : GetUpgradeOwn()) exp += std::int64_t{count} * HorseExpOf(itemId);
  return !IsGradeMaxLevel() && exp >= GetGradeExpByLv(HorseGradeLevel);
}

HorseProxy::Masteries HorseProxy::FreshMasteries() {
  Masteries masteries;
  for (int pos = 0; auto& mastery : masteries) mastery.pos = ++pos;
  return masteries;
}

// Each mastery must have the same number of levels: 400 rows over 8 masteries make 50.
int HorseProxy::GetMaxMasterLv() { return static_cast<int>(All<MountMasterPo>().size()) / kMasteries; }

int HorseProxy::GetMasterPower() const {
  int power = 0;
  for (const auto& mastery : _listMaster) {
    if (const auto row = mastery.RowAt(mastery.lv))
      power += RoleAttributeType::GetBattlePower(row->attribute, MyRole().clan);
  }
  return power;
}

void HorseProxy::RequestMasterList() { Send(msg::C2SMountMaster::MessageType); }

void HorseProxy::RequestMaster(int pos) const {
  const auto& mastery = At1(_listMaster, pos);
  // The top level is checked first, since the cost check needs a next level to read its price
  // from.
  if (mastery.isMaxLv()) return Refuse("等级已达上限");
  if (!mastery.CanLvUp()) return Refuse("前置等级条件未达成");
  if (!mastery.HasFirstCost()) return Refuse("精炼材料不足");
  Send(msg::C2SMountMasterUp{.position = pos});
}

bool HorseProxy::CanHorseMaster() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_HORSEMASTER) &&
         std::ranges::any_of(_listMaster, &HorseMasterSelectVO::CanRise);
}

void HorseProxy::SetListMaster(int pos, int lv) {
  // Positions count from 1, and one outside the range is dropped.
  if (pos >= 1 && pos <= kMasteries) At1(_listMaster, pos).lv = lv;
}

static void UpdateHorseMasteryPoints() {
  RedPointMgr::UpdatePoint(RedPointType::HORSE_MASTER);
  RedPointMgr::UpdatePoint(RedPointType::HORSE_HANDBOOK);
}

void HorseProxy::ResponseS2CMountMaster(const msg::S2CMountMaster& levels) {
  for (const auto& mastery : levels.mountMasterMsg) SetListMaster(mastery.position, mastery.level);
  Facade::SendNotification(NotificationConstant::HORSE_MASTER_UPDATE);  // asked again after a lost line
  UpdateHorseMasteryPoints();
}

void HorseProxy::ResponseS2CMountMasterUp(const msg::S2CMountMasterUp& risen) {
  SetListMaster(risen.position, risen.level);
  Facade::SendNotification(NotificationConstant::HORSE_MASTER_UPDATE);
  UpdateHorseMasteryPoints();
}

}  // namespace G
