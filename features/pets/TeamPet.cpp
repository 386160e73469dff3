/*
 * Manages one place in the battle team: which pet stands in it, whether it is locked and whether
 * it can be opened. Its setters keep the totals in PetProxy in step.
 */
#include "features/pets/TeamPet.h"

#include "features/cultivation/JingMaiProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"

namespace G {

void TeamPet::SetPetId(int id) {
  auto& model = PetProxy::Instance();
  const bool filled = bool(model.FindPlayerPet(id));
  // pet() still reads the old petId_, so this has to come before the assignment. Replacing one pet
  // by another leaves the count as it is.
  if (filled != bool(pet())) model.SetEquipPosCount(model.equipPosCount() + (filled ? 1 : -1));
  petId_ = id;
}

Ptr<PlayerPet> TeamPet::pet() const { return PetProxy::Instance().FindPlayerPet(petId_); }

void TeamPet::SetIsLock(bool locked) {
  const bool wasLocked = std::exchange(isLock_, locked);
  // Runs on every call, so locking a locked place again rechecks its red point.
  SetUnlockRed(locked && CanUnlock());
  auto& model = PetProxy::Instance();
  if (wasLocked && !locked) model.SetUnlockPosCount(model.unlockPosCount() + 1);
}

void TeamPet::SetUnlockRed(bool red) {
  if (std::exchange(unlockRed_, red) == red) return;
  PetProxy::Instance().unlockPosRedCount += red ? 1 : -1;
  Facade::SendNotification(NotificationConstant::REFRESH_PET_BATTLE_RED_POINT);
}

bool TeamPet::IsAcheiveCondition() const {
  if (MyRole().level >= NeedLv()) return true;
  const auto isHighEnough = [grade = NeedJingMaiLv()](const auto& entry) { return entry.second->grade >= grade; };
  // Short of the role level, enough entries with a grade of at least NeedJingMaiLv will do
  // instead.
  return std::ranges::count_if(JingMaiProxy::Instance().dictJingMai, isHighEnough) >= NeedJingMaiCount();
}

bool TeamPet::CanUnlock() const {
  return IsAcheiveCondition() && ResourcePointProxy::Instance()->getPoint(NeedResourceItemId()) >= NeedResourceNumber();
}

int TeamPet::Need(int Needs::*need) const {
  // A negative value marks a need that is not filled in yet.
  if (needs.*need < 0) PetProxy::Instance().CreateTeamPetCondition();
  return needs.*need;
}

}  // namespace G
