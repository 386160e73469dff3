/*
 * Keeps the player's warrior souls by id and derives from them and the config tables what can be
 * activated, levelled or unlocked. Lists from the server arrive in GetWarriorSoulList, which
 * stores the souls, announces the change and refreshes the red point. The Send methods change
 * nothing here; a result shows once a new list comes. The checks rest on FindOwned, whose empty
 * result means that the soul is not owned.
 */
#include "features/pets/SoulProxy.h"

#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/SoulLevelPo.h"
#include "config/records/SoulPo.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/Costs.h"
#include "features/items/ItemProxy.h"
#include "features/pets/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Pets.h"
#include "util/Lists.h"

namespace G {

void SoulProxy::Init() {
  On(&SoulProxy::GetWarriorSoulList);
  DataModelManager::RegisterDataModel(this);
}

void SoulProxy::Reset() {
  dicSoulInfo.clear();
  // The next list then counts as the first: it reports no change and selects a soul anew.
  first = true;
  selectSoulId = 1;
}

void SoulProxy::SelectFirst() {
  if (const auto souls = SoulPos(); !souls.empty()) selectSoulId = souls.front()->id;
}

SoulProxy::Owned SoulProxy::FindOwned(int soulId) const { return ValueOr(dicSoulInfo, soulId); }

std::vector<Row<SoulPo>> SoulProxy::SoulPos() const {
  std::vector<Row<SoulPo>> souls;
  std::ranges::copy(All<SoulPo>(), std::back_inserter(souls));
  // The order of the enum decides: CanActive, then Active, then NotActive. SelectFirst therefore
  // prefers a soul that can be activated to one already owned.
  std::ranges::sort(souls, {}, [this](Row<SoulPo> po) { return std::pair(GetActivationState(po), po->id); });
  return souls;
}

SoulActivationState SoulProxy::GetActivationState(Row<SoulPo> po) const {
  if (FindOwned(po->id)) return SoulActivationState::Active;
  // An empty cell means that the soul waits for no other. Being unlocked is not enough, though:
  // without the cost in the bag the state is still NotActive.
  const bool unlocked = po->unLockSoul.Empty() || HasReached(ReadEntry<SoulLevelGate>(po->unLockSoul));
  return unlocked && IsInBag(ReadEntries<ConsumptionVo>(po->typeValue)) ? SoulActivationState::CanActive
                                                                        : SoulActivationState::NotActive;
}

bool SoulProxy::HasReached(SoulLevelGate soul) const {
  const auto owned = FindOwned(soul.id);
  return owned && owned->lv >= soul.level;
}

bool SoulProxy::isLevelUp(Row<SoulPo> po) const {
  const auto soul = FindOwned(po->id);
  if (!soul || NeedUnlockSkillId(po) > 0) return false;
  const auto next = Find<SoulLevelPo>(soul->lv + 1);
  // No row for the next level means that the highest is reached.
  if (!next) return false;
  // Adds what all the held items would give to the soul's own experience: 50 and three items worth
  // 100 each make 350. The sum is in 64 bits, as number times worth may exceed an int.
  std::int64_t experience = soul->exp;
  for (const int item : kExpItems) {
    experience += std::int64_t{ItemProxy::Instance()->GetParcelItemNumByID(item)} * Find<NewItemPo>(item)->useValue2;
  }
  return experience >= next->Exp;
}

bool SoulProxy::CanGrow(Row<SoulPo> po) const {
  return GetActivationState(po) == SoulActivationState::CanActive || isLevelUp(po) || IsCanUnlockSkill(po);
}

bool SoulProxy::IsRed() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_WUSOUL) &&
         std::ranges::any_of(All<SoulPo>(), [this](Row<SoulPo> po) { return CanGrow(po); });
}

std::vector<SoulLevelGate> SoulProxy::Skills(Row<SoulPo> po) { return ReadEntries<SoulLevelGate>(po->soulSkill); }

// idx must lie between 1 and the number of skills, or at throws; a 0 from NeedUnlockSkillId has to
// be caught before.
SoulLevelGate SoulProxy::GetSkillId(Row<SoulPo> po, int idx) { return Skills(po).at(idx - 1); }

std::vector<ConsumptionVo> SoulProxy::SkillCost(Row<SoulPo> po, int idx) {
  const Cell costs[] = {po->unLockSkill1, po->unLockSkill2, po->unLockSkill3, po->unLockSkill4};
  return ReadEntries<ConsumptionVo>(At1(costs, idx, Cell()));
}

int SoulProxy::NeedUnlockSkillId(Row<SoulPo> po) const {
  const auto soul = FindOwned(po->id);
  if (!soul) return 0;
  int idx = 0;
  for (const auto& skill : Skills(po)) {
    ++idx;
    // Reached by the soul's level but not yet unlocked. With skills at 10, 20 and 30, a soul at
    // level 20 with skillLevel 10 gives 2.
    if (skill.level <= soul->lv && skill.level > soul->skillLevel) return idx;
  }
  return 0;
}

bool SoulProxy::SoulSkillIsLock(int soulId, int lv) const {
  const auto soul = FindOwned(soulId);
  return soul && soul->lv >= lv && soul->skillLevel >= lv;
}

bool SoulProxy::IsCanUnlockSkill(Row<SoulPo> po) const {
  const int waiting = NeedUnlockSkillId(po);
  return waiting > 0 && IsInBag(SkillCost(po, waiting));
}

Cell SoulProxy::GetBasicAttributeByQuality(int level, int quality) {
  const auto row = Find<SoulLevelPo>(level);
  if (!row) return {};
  const Cell columns[] = {row->basicAttribute1, row->basicAttribute2, row->basicAttribute3, row->basicAttribute4,
                          row->basicAttribute5, row->basicAttribute6, row->basicAttribute7};
  // The quality picks the column, counted from 1: quality 3 reads basicAttribute3.
  return At1(columns, quality, Cell());
}

ItemVO::Attributes SoulProxy::Attributes(int level, int quality) {
  return ReadEntries<EquipmentAttributeVO>(GetBasicAttributeByQuality(level, quality));
}

int SoulProxy::GetSoulPower(int soulId, int lv, int skillLv) {
  const auto po = Find<SoulPo>(soulId);
  if (!po) return 0;
  int power = PowerProxy::getAttrPower(Attributes(lv, po->quality), MyRole().clan);
  for (const auto& skill : Skills(po)) {
    // skillLv is a level, not an index: with skills at 10 and 20, a skillLv of 10 adds the first
    // alone.
    if (skill.level <= skillLv) power += Find<PassiveSkillPo>(skill.id)->power;
  }
  return power;
}

// The soul must not be empty, as it is read at once. Passing lv alone gives the power at that
// level with the soul's own skills.
int SoulProxy::GetSoulPower(const Owned& soul, int lv, int skillLv) {
  return GetSoulPower(soul->warriorSoulId, lv == kOwn ? soul->lv : lv, skillLv == kOwn ? soul->skillLevel : skillLv);
}

int SoulProxy::GetSoulTotalPower() const {
  int total = 0;
  for (const auto& soul : dicSoulInfo | std::views::values) total += GetSoulPower(soul);
  return total;
}

void SoulProxy::SendC2SWarriorSoulUp(int itemId, int itemCount) const {
  Send(msg::C2SWarriorSoulUp{.warriorSoulId = selectSoulId, .upByItemId = itemId, .upByItemCount = itemCount});
}

void SoulProxy::SendC2SWarriorSoulOpen() const { Send(msg::C2SWarriorSoulOpen{.warriorSoulId = selectSoulId}); }

void SoulProxy::SendC2SWarriorSoulSkillOpen(int soulId) const {
  if (!FindOwned(soulId)) return;
  const auto po = Find<SoulPo>(soulId);
  const int waiting = NeedUnlockSkillId(po);
  // With no skill waiting the request still goes out, with level 0, and GetSkillId is not called.
  Send(msg::C2SWarriorSoulSkillOpen{.warriorSoulId = soulId, .level = waiting > 0 ? GetSkillId(po, waiting).level : 0});
}

std::optional<SoulChange> SoulProxy::ChangeBy(const msg::RoleWarriorSoul& soul) const {
  const auto held = FindOwned(soul.warriorSoulId);
  if (!held) return SoulChange::Activated;
  // Tested before experience, so a soul that gained both reports Level. A new skillLevel alone
  // reports nothing.
  if (held->lv < soul.lv) return SoulChange::Level;
  if (held->exp < soul.exp) return SoulChange::Experience;
  return std::nullopt;
}

void SoulProxy::GetWarriorSoulList(const msg::S2CWarriorSoulList& list) {
  auto change = SoulChange::None;
  for (const auto& soul : list.warriorSoul) {
    // Must come before the new soul is stored, since ChangeBy compares with the old one. Of
    // several changed souls the last decides; an unchanged one keeps the earlier result.
    if (!first) change = ChangeBy(soul).value_or(change);
    dicSoulInfo[soul.warriorSoulId] = New<msg::RoleWarriorSoul>(soul);
  }
  // Runs after the loop, since the choice depends on which souls are owned.
  if (std::exchange(first, false)) SelectFirst();
  SendNotification(NotificationConstant::RESET_SOUL_INFO, change);
  RedPointMgr::UpdatePoint(RedPointType::SOUL);
}

}  // namespace G
