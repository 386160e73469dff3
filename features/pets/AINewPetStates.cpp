/*
 * Two states hand a pet back and forth by its distance to the master: beyond 2 it follows, and at
 * 2 or less, or with no master, it waits.
 */
#include "features/pets/AINewPetStates.h"

#include "features/pets/NewPet.h"

namespace G {

constexpr float kPetFollowDistance = 2, kPetJumpDistance = 15;

void AINewPetIdle::Update() {
  const auto master = _me.As<NewPet>()->master();
  if (master && DistanceTo(*master) > kPetFollowDistance) ChangeTo(AIStatusType::AI_NEW_PET_FOLLOW);
}

void AINewPetFollow::Update() {
  const auto pet = _me.As<NewPet>();
  const auto master = pet->master();
  if (!master) return ChangeTo(AIStatusType::AI_NEW_PET_IDLE);
  pet->SetSpeed(master->moveSpeed);
  const float distance = DistanceTo(*master);
  if (distance <= kPetFollowDistance) return ChangeTo(AIStatusType::AI_NEW_PET_IDLE);
  // At distance 10 the pet walks; at 16 it stops running and jumps instead.
  if (distance <= kPetJumpDistance) return pet->WalkTo(*master, kPetFollowDistance);
  pet->RunStop(false);
  pet->JumpTo(*master);
}

}  // namespace G
