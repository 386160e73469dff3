/*
 * Keeps the followers of the scene in one static map, keyed by the master's id. Adding builds a vo
 * and hands it to CharacterMgr together with CallBackPlayerPets, and only that callback puts the
 * pet into the map. Changes of name or star look the follower up there and do without a new
 * character.
 */
#include "features/pets/NewPetController.h"

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/records/NewPetPo.h"
#include "config/records/ScenePo.h"
#include "features/pets/NewPet.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

void NewPetController::AddOrUpdateNewPet(int characterId, int petId, const std::string& name, int star) {
  // Pet 0 passes this test, so a follower can be taken away even where none may be shown.
  if (petId != 0 && !MayShowFor(characterId)) return;
  const auto row = Find<NewPetPo>(petId);
  if (const auto follower = FollowerOf(characterId)) {
    if (follower->petId == petId) {
      SetStar(*follower, star);
      return follower->Rename(NameOf(*row, name));
    }
    // The old follower must go before another is added, since both would have the same id: for
    // master 7 that is -7. Pet 0 and unknown pets also come through here and end at the next test.
    RemoveNewPet(characterId);
  }
  if (!row) return;
  CharacterMgr::getInstance().addInScene(buildPetCharacterVo(characterId, petId, name, star), CallBackPlayerPets);
}

void NewPetController::RemoveNewPet(int characterId) {
  CharacterMgr::delSceneCharacter(-characterId);
  playerPetDic.erase(characterId);
}

void NewPetController::ClearPlayerPets(bool isRemoveSelfPet) {
  // With hero 12 and false, every entry but 12 goes. Without a hero kept is 0, and the map is
  // emptied just as with true.
  const int kept = isRemoveSelfPet ? 0 : heroId();
  std::erase_if(playerPetDic, [kept](const auto& entry) { return kept == 0 || entry.first != kept; });
}

void NewPetController::SetHeroPetStar(int star) {
  if (const auto follower = FollowerOf(heroId())) SetStar(*follower, star);
}

void NewPetController::SetStar(NewPet& follower, int star) {
  // The star is stored before the bar is told, because the bar's SetStar gets no value.
  follower.characterVo->petStar = star;
  if (follower.characterInfoBar) follower.characterInfoBar->SetStar();
}

int NewPetController::heroId() {
  const auto hero = SceneController::CurrentHero();
  return hero && hero->characterVo ? hero->characterVo->id : 0;
}

Ref<NewPet> NewPetController::FollowerOf(int characterId) {
  const auto found = playerPetDic.find(characterId);
  return found == playerPetDic.end() ? nullptr : found->second;
}

bool NewPetController::MayShowFor(int characterId) {
  const auto scene = SceneController::curScenePo;
  if (!scene || SceneType::BarsPets(scene->type)) return false;
  return characterId == heroId() || EmberFacade::Proxy<SettingProxy>()->SettingModel->iQuality != 0;
}

// Most players leave their pet the name of its kind.
std::string NewPetController::NameOf(const NewPetPo& row, const std::string& given) {
  return given.empty() ? KLocalization::GetLocalString(row.nameId).Text() : given;
}

Ptr<CharacterVo> NewPetController::buildPetCharacterVo(int characterId, int petId, const std::string& name, int star) {
  const auto row = Find<NewPetPo>(petId);
  const auto vo = New<CharacterVo>();
  vo->type = RoleType::NEW_PET_2;
  vo->id = -characterId;
  vo->petId = petId;
  vo->modelAvatar = row->model;
  vo->SetName(NameOf(*row, name));
  vo->leaderId = characterId;
  vo->petStar = star;
  return vo;
}

void NewPetController::CallBackPlayerPets(const Ref<NewPet>& pet) { playerPetDic[pet->characterVo->leaderId] = pet; }

}  // namespace G
