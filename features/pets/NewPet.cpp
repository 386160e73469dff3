/*
 * Moves a pet on the client. Its start registers two states and begins with the idle one; their
 * updates then ask for the master and call back into the walk and the jump. Both moves are dropped
 * when no ground is found under the place they aim at.
 */
#include "features/pets/NewPet.h"

#include "features/pets/PetProxy.h"
#include "util/MapUtil.h"
#include "world/Ground.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterFsm.h"

namespace G {

Ref<Character> NewPet::master() {
  // While a master is held the scene isn't searched again, so the jump below happens once for each
  // master found.
  if (_master) return _master;
  if (const auto scene = SceneController::Instance()) _master = scene->getCharacter(masterId);
  if (_master) JumpTo(*_master);
  return _master;
}

void NewPet::JumpTo(const Character& target) {
  constexpr float kOnHeels = 1;
  if (const auto place = Grounded(MapUtil::getNearVector(Position(), target.Position(), kOnHeels))) SetPosition(*place);
}

void NewPet::WalkTo(const Character& target, float distance) {
  const Vector3 beside =
      MapUtil::getAnglePosByIndex(Position(), target.Position(), characterVo->treasureIndex, distance);
  if (const auto place = Grounded(beside)) FindRoad(*place);
}

std::optional<Vector3> NewPet::Grounded(Vector3 place) {
  const Vector3 ground = GetTargetPosByRay({place.x, kSkyHeight, place.z});
  // A zero vector is read as no ground hit.
  if (ground == Vector3::Zero) return {};
  return ground;
}

void NewPet::AddModelObj(const Ref<SceneNode>& model, bool) {
  petHeight = PetProxy::Instance().pets().At(petId)->listCameraPosition.sceneHeight;
  Character::AddModelObj(model, false);
}

void NewPet::Started() {
  Character::Started();
  InitData();
}

void NewPet::InitData() {
  masterId = characterVo->leaderId;
  // Pet 0 still learns its masterId but gets no states.
  if (petId == 0) return;
  aiFms = New<CharacterFsm>(*this);
  aiFms->RegistStatus(AIStatusType::AI_NEW_PET_IDLE);
  aiFms->RegistStatus(AIStatusType::AI_NEW_PET_FOLLOW);
  aiFms->ChangeStatus(AIStatusType::AI_NEW_PET_IDLE);
}

}  // namespace G
