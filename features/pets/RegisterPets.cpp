#include "features/pets/PetProxy.h"
#include "features/pets/PetSummonProxy.h"
#include "features/pets/widgets/PetModelView.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"

namespace G {

void RegisterPets() {
  Provide<PetProxy>();
  Provide<PetSummonProxy>();

  Register<PetModelView>("PetModelView");

  RedPointChecker::Add(RedPointType::PET_ATTRBUTE, [] { return PetProxy::Instance().IsPetAttributeRed(); });
  RedPointChecker::Add(RedPointType::PET_BATTLE, [] { return PetProxy::Instance().IsPetBattleRed(); });
  RedPointChecker::Add(RedPointType::PET_SUMMON, PetProxy::IsPetSummonRed);
}

}  // namespace G
