/*
 * Answers what the player can do with a single pet and keeps the shared totals in PetProxy in step
 * with it. The status and the four flags change only through setters, which compare old with new
 * so that a total moves only on a real change.
 */
#include "features/pets/PlayerPet.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewLvConfigPo.h"
#include "features/pets/PetProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"

namespace G {

void PlayerPet::SetStatus(PetStatus status) {
  auto& model = PetProxy::Instance();
  // Asked before status_ is overwritten: only the step out of Lock counts, not one from Normal to
  // Leader.
  if (!IsOwned() && status != PetStatus::Lock) model.SetUnlockPlayerPetCount(model.unlockPlayerPetCount() + 1);
  status_ = status;
}

int PlayerPet::PositionInTeam() const {
  if (!IsInTeam()) return TeamPet::kNone;
  return PetProxy::Instance().FirstPosition([this](const TeamPet& slot) { return slot.petId() == pet->id; });
}

// From low to high: the leader 0, members by their slot, owned pets 10 if a star can be gained or
// else 15, locked ones 20 if they can be unlocked or else 100.
int PlayerPet::StatusValue() const {
  if (IsInTeam()) return BattleValue();
  if (IsOwned()) return canStarUp_ ? 10 : 15;
  return canUnlock_ ? 20 : 100;
}

int PlayerPet::BattleValue() const {
  if (status_ == PetStatus::Leader) return 0;
  return status_ == PetStatus::InBattle ? PositionInTeam() : 10;
}

void PlayerPet::SetCanUnlock(bool can) { SetFlag(canUnlock_, can, PetProxy::Instance().unlockRedCount); }

void PlayerPet::SetCanStarUp(bool can) { SetFlag(canStarUp_, can, PetProxy::Instance().starUpRedCount); }

void PlayerPet::SetCanLevelUp(bool can) { SetFlag(canLevelUp_, can, PetProxy::Instance().levelUpRedPoint); }

void PlayerPet::SetCanRankUp(bool can) { SetFlag(canRankUp_, can, PetProxy::Instance().rankUpRedPoint); }

void PlayerPet::SetFlag(bool& flag, bool value, int& count) {
  // Setting the same value twice must not count twice: false to true adds 1, true again adds
  // nothing, back to false takes 1 off.
  if (std::exchange(flag, value) == value) return;
  count += value ? 1 : -1;
  RedPointMgr::UpdatePoint(RedPointType::PET_ATTRBUTE);
}

bool PlayerPet::isReachMaxLv() const { return level >= PetProxy::Instance().maxLevel(); }

bool PlayerPet::isReachMaxRank() const { return rank >= PetProxy::Instance().maxRank(); }

// The limit is tested against the pet's own level, not lv.
int PlayerPet::GetLvExp(int lv) const { return isReachMaxLv() ? 0 : Find<NewLvConfigPo>(lv)->newPetLv; }

OrderedMap<int, int> PlayerPet::GetRankItem(int rank) {
  OrderedMap<int, int> counts;
  // The cost of a step stands in the row of the rank it leads to, so rank 0 reads row 1. Without a
  // list the result is empty.
  if (const auto cost = StringUtil::GetIdNumberVoList(Find<NewLvConfigPo>(rank + 1)->newPetAdvanced)) {
    for (const auto& item : cost) counts.Add(item->id, item->num);
  }
  return counts;
}

Ptr<PetStar> PlayerPet::GetPetStar(int star) const {
  const auto* found = pet->petStars.Find(star);
  return found ? *found : nullptr;
}

}  // namespace G
