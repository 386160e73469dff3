/*
 * Works out what the appearances are worth, as attribute totals and as battle power, and when
 * their red points show. Totals and powers are computed anew on each call from the tables and the
 * state. The red points are stored instead: the Update methods recompute and announce them, and
 * IsRedPoint only reads the flags for level and fragments. A change of items, level or unlocked
 * looks must therefore be followed by the matching Update call, or the marks stay as they were.
 */
#include "config/Entries.h"
#include "config/records/DressPo.h"
#include "config/records/MountsStarPo.h"
#include "config/records/NewItemPo.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/bag/HandbookProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

Cell ApperanceProxy::AttributeOfStar(int id) const {
  const auto row = GetMountsStarPo(id, GetStar(id));
  return row ? row->attribute : Cell();
}

ApperanceProxy::Attributes ApperanceProxy::TotalOfLooks() {
  Attributes total;
  for (const ApperanceProxy* model : Kinds()) {
    for (const auto& entry : model->GetHuaXingList()) model->AddLookTo(total, *entry->dressPo);
  }
  return total;
}

// A locked look names its attributes too. A star's values go by place.
void ApperanceProxy::AddLookTo(Attributes& total, const DressPo& look) const {
  // At star 0 the list stays empty, so the look's own values stand alone.
  const auto ofStar = ReadEntries<IdNumberVo>(GetStar(look.id) > 0 ? AttributeOfStar(look.id) : Cell());
  const bool unlocked = state_.unLockSituation.contains(look.id);
  for (int place = 1; const auto& [id, value] : ReadEntries<IdNumberVo>(look.attribute)) {
    // The place pairs the values, not the attribute id: a look with "1|100,2|50" and a star with
    // "1|10,2|5" give 110 and 55. Where the star's list is shorter, 0 is added; places beyond the
    // look's own list are never read.
    const int given = value + At1(ofStar, place++, IdNumberVo()).num;
    LevelUpAttribute::LineOf(total, id).nowValue += unlocked ? given : 0;
  }
}

// An unused slot names the attributes of its first level.
ApperanceProxy::Attributes ApperanceProxy::TotalOfFragments() const {
  Attributes total;
  for (const int slot : FragmentIndex()) {
    const int level = ValueOr(state_.fragmentUseCount, slot);
    // Level 0 reads the row of level 1 just for its attribute ids, and the line below then adds 0
    // for each.
    for (const auto& [id, value] : ReadEntries<IdNumberVo>(AttributeOfFragment(slot, std::max(level, 1)))) {
      LevelUpAttribute::LineOf(total, id).nowValue += level > 0 ? value : 0;
    }
  }
  return total;
}

int ApperanceProxy::PowerOf(Cell attributes) { return RoleAttributeType::GetBattlePower(attributes, MyRole().clan); }

int ApperanceProxy::GetLvPower() const { return PowerOf(AttributeOfLevel(Level())); }

int ApperanceProxy::GetFragmentPower() const {
  int power = 0;
  for (const int slot : FragmentIndex()) {
    const int level = ValueOr(state_.fragmentUseCount, slot);
    // Level 0 must be skipped here, since no placeholder row is wanted for a sum of power.
    if (level > 0) power += PowerOf(AttributeOfFragment(slot, level));
  }
  return power;
}

// Adds the look's own power and that of its current star, whether or not it is unlocked; the
// callers decide that. An id outside the tables is worth 0.
int ApperanceProxy::PowerOfLook(int id) const {
  const auto* look = Tables().looks.Find(id);
  return look ? PowerOf((*look)->attribute) + PowerOf(AttributeOfStar(id)) : 0;
}

// Counts by what is unlocked, whereas GetBattlePower goes by whether the look has a star.
int ApperanceProxy::GetHuaXingPower() const {
  int power = 0;
  for (const int id : state_.unLockSituation) power += PowerOfLook(id);
  return power;
}

int ApperanceProxy::GetBattlePower(int id) const { return GetStar(id) > 0 ? PowerOfLook(id) : 0; }

int ApperanceProxy::getHandbookPowerNow() const { return HandbookProxy::Instance().PowerNow(kind.handbookType); }

// Only the wings have their level, fragments and handbook in use.
int ApperanceProxy::GetTotalBattlePower() {
  const auto& wings = DazzleProxy::Instance();
  int power = wings.GetLvPower() + wings.GetFragmentPower() + wings.getHandbookPowerNow();
  for (const ApperanceProxy* model : Kinds()) power += model->GetHuaXingPower();
  return power;
}

bool ApperanceProxy::IsRedPoint() const {
  return SystemOpenProxy::isSystemOpen(kind.feature) && (state_.levelUpRedPoint || state_.fragmentRedPoint);
}

bool ApperanceProxy::handBookRedPoint() const { return HandbookProxy::Instance().IsShowRed(kind.handbookType); }

void ApperanceProxy::UpdateRedPointByItem(int itemId) {
  // Item changes that come before the tables are read have nothing to be compared with.
  if (!tables_) return;
  // The three tests are independent, because one item may serve several purposes.
  if (tables_->upgradeItemIds.contains(itemId) || itemId == kind.ExpType) UpdateLevelUpRedPoint();
  if (isFragment(itemId)) UpdateFragmentRedPoint();
  if (isHuaXing(itemId) || tables_->starItemIds.contains(itemId)) UpdateHuaXingRedPoint();
}

void ApperanceProxy::UpdateLevelUpRedPoint() {
  // Adds the experience in hand to what all held upgrade items would give: 50 plus 3 items of 20
  // make 110, enough for a level that needs 100. The sum is 64 bits wide so that a large count
  // times its value can't overflow an int.
  std::int64_t reachable = Exp();
  for (const auto item : GetUpgradeItemInfo()) {
    if (item) reachable += std::int64_t{ItemCount(item->id)} * item->useValue2;
  }
  state_.levelUpRedPoint = !IsReachMaxLevel() && reachable >= LevelExp();
  Announce(NotificationConstant::UPDATE_APPERANCE_REDPOINT);
}

void ApperanceProxy::UpdateFragmentRedPoint() {
  state_.fragmentRedPoint =
      std::ranges::any_of(FragmentIndex(), [this](int slot) { return GetFragment(slot).CanUse(); });
  Announce(NotificationConstant::UPDATE_APPERANCE_REDPOINT);
}

void ApperanceProxy::UpdateHuaXingRedPoint() {
  // Built from nothing each time, so that a look drops out once its cost is no longer covered.
  state_.redLooks.clear();
  for (const auto& [id, look] : Tables().looks) {
    if (CanGrow(*look)) state_.redLooks.insert(id);
  }
  Announce(NotificationConstant::UPDATE_APPERANCE_REDPOINT);
}

// An unlocked look can grow if a next star exists and the current row's cost is held: at star 2,
// row 3 must exist and row 2 is paid. A locked look needs just one of its conditions, the level or
// the item count.
bool ApperanceProxy::CanGrow(const DressPo& look) const {
  if (state_.unLockSituation.contains(look.id)) {
    return GetMountsStarPo(look.id, GetStar(look.id) + 1) && CheckStarCost(look.id);
  }
  const auto level = GetUnlockCondition(look, UnLockCondition::kLevel);
  const auto item = GetUnlockCondition(look, UnLockCondition::kItem);
  return (level && Level() >= level->param1) || (item && ItemCount(item->param1) >= item->param2);
}

}  // namespace G
