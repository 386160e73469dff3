/*
 * Brings characters into the scene from their records, loads their models one after another and
 * limits how many other people are seen. addInScene builds the character, puts it in the scene's
 * table and queues it; queueLoadCharacter starts the next load, and ModelLoaded attaches the
 * result and hides it if there is no room. The scene's table is the authority: a queued character
 * no longer found there is dropped. Later passes hide, show and count by the same rules on who
 * takes a place, using visibel and modelObj of the characters. The remaining methods search that
 * table or the queue.
 */
#include "world/characters/CharacterMgr.h"

#include "config/StaticGroup.h"
#include "config/records/DressPo.h"
#include "config/records/HeroPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/PetPo.h"
#include "config/records/ResourcePo.h"
#include "config/records/RobotPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "features/pets/NewPet.h"
#include "features/pets/NewPetController.h"
#include "features/sidedungeons/SchoolChallengeProxy.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/RateGate.h"
#include "world/Ground.h"
#include "world/characters/Hero.h"
#include "world/characters/Knight.h"
#include "world/characters/Monster.h"
#include "world/characters/Robot.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/characters/WeddingCar.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"
#include "world/story/StoryMgr.h"

namespace G {

namespace {

// From a record to its character, by kind. The rows of the tables complete the record on the way.
struct CharacterBirth {
  using Factory = SceneNodeFactory;
  using Vo = Ptr<CharacterVo>;

  // Yields nothing when a row the type needs is missing, and addInScene then adds nobody.
  static Ref<Character> Make(const Vo& vo) {
    // Static because the row given to createNpc for a treasure points at it and must not dangle
    // after the return.
    static const NewMonsterPo kNoMonster;
    switch (vo->type) {
      case RoleType::PLAYER:
      case RoleType::MIRROR:
      case RoleType::TYPE_CHALLENGE:
        return Factory::createRole(vo, vo->pos);
      case RoleType::KNIGHT:
        return MakeFollower(vo, Need<HeroPo>(vo->heroId, "HeroPo heroId"));
      case RoleType::PET:
        return MakeFollower(vo, Find<PetPo>(vo->petId));
      case RoleType::ROBOT:
        return MakeRobot(vo);
      case RoleType::NEW_PET_2:
        return Factory::createNewPet(vo);
      case RoleType::TREASURE:
        return Factory::createNpc(vo, Row(&kNoMonster), vo->pos);
      default:
        return MakeCreature(vo);
    }
  }

 private:
  template <class Po>
  static Row<Po> Need(int id, std::string_view what) {
    // Logs the missing id and still returns the empty row, so the caller has to test it.
    const auto row = Find<Po>(id);
    if (!row) DebugUtil::log(Format("未找到角色的{0}：{1}", what, id), DebugUtil::INFO);
    return row;
  }

  template <class Po>
  static Ref<Character> MakeFollower(const Vo& vo, Row<Po> row) {
    if (!row) return {};
    vo->modelAvatar = row->model;
    return Factory::createKnight(vo, vo->pos);
  }

  static Ref<Character> MakeRobot(const Vo& vo) {
    const auto row = Need<RobotPo>(vo->robotId, "RobotPo robotId");
    if (!row) return {};
    vo->modelAvatar = row->model;
    vo->weaponAvatar = row->weaponAvatar;
    vo->clanId = row->careerId;
    // Depends on the clanId set just above.
    vo->bodyDressId = Factory::getDefaultDressId(vo->clanId);
    return Factory::createRobot(vo, row, vo->pos);
  }

  // The row overrides level, name and model of the record before the type is looked at, so
  // MakeMonster can still replace the name and look up the model's height.
  static Ref<Character> MakeCreature(const Vo& vo) {
    const auto row = Need<NewMonsterPo>(vo->monsterTemplateId, "NewMonsterPo monsterTemplateId");
    if (!row) return {};
    vo->lv = row->lv;
    vo->SetName(row->name().Text());
    vo->modelAvatar = row->model;
    switch (vo->type) {
      case RoleType::MONSTER:
        return MakeMonster(vo, row);
      case RoleType::CHEST:
        // A chest the hero has gathered often enough is not created; otherwise it is built like
        // the types below.
        if (GatheredEnough(row->id)) return {};
        [[fallthrough]];
      case RoleType::NPC:
      case RoleType::COLLECTION:
      case RoleType::AIRWALL:
      case RoleType::AIRWALL_FAKE:
      case RoleType::BUFF_POINT:
        if (Factory::isWeddingNPC(row->id)) return Factory::createWeddingCar(vo, row, vo->pos);
        return Factory::createNpc(vo, row, vo->pos);
      // A type that reaches this point unnamed creates nothing, even though its row was found.
      default:
        return {};
    }
  }

  static Ref<Character> MakeMonster(const Vo& vo, Row<NewMonsterPo> row) {
    if (row->subType == RoleType::MONSTER_CLAN_BOSS) {
      const auto challenge = EmberFacade::Proxy<SchoolChallengeProxy>();
      if (challenge && !challenge->m_currentName.empty()) vo->SetName(challenge->m_currentName);
    }
    // A monster with a debut starts out unselectable.
    if (Monster::HasDebut(*row)) vo->isCanSelect = false;
    // The table holds tenths: 25 becomes 2.5. With 0 the record is left alone, and a damageHeight
    // of 0 makes DoPopUpHp use the model's height.
    if (const auto model = AssetProxy::getResourcePo(vo->modelAvatar); model && model->damageHeight != 0) {
      vo->damageHeight = static_cast<float>(model->damageHeight) * 0.1f;
    }
    return Factory::createMonster(vo, row, vo->pos);
  }

  // Reaching the cap is enough: with a cap of 3, a third gathering gives true. Without a hero, or
  // without the parameter, there is no limit.
  static bool GatheredEnough(int templateId) {
    constexpr int kGatherCap = 126;
    const auto hero = SceneController::CurrentHero();
    if (!hero || Param(kGatherCap).None()) return false;
    const auto& gathered = hero->characterVo->gatherDic;
    const auto count = gathered.find(templateId);
    return count != gathered.end() && count->second >= ParamInt(kGatherCap);
  }
};

// The characters of the scene, and what the player's settings allow of them.
struct CharacterCrowd {
  static Ref<Character> Of(int id) {
    const auto scene = SceneController::Instance();
    return scene ? scene->getCharacter(id) : nullptr;
  }

  // In the order of the table, which `act` must leave as it is.
  template <class Act>
  static void Each(Act act) {
    const auto scene = SceneController::Instance();
    if (!scene) return;
    for (const auto& [id, character] : scene->objDic) {
      if (character) act(*character, *character->characterVo);
    }
  }
  template <class Act>
  static void EachOther(Act act) {
    Each([&](Character& character, const CharacterVo& vo) {
      if (!character.IsLocal()) act(character, vo);
    });
  }

  // Of equally near ones, the last.
  template <class Test>
  static Ref<Character> Nearest(Vector3 point, float within, Test test) {
    Ref<Character> nearest;
    Each([&](Character& character, const CharacterVo&) {
      if (!test(character)) return;
      const float distance = GroundDistance(point, character.Position());
      if (distance > within) return;
      within = distance;
      nearest = &character;
    });
    return nearest;
  }

  static bool IsFollower(int type) {
    return type == RoleType::KNIGHT || type == RoleType::PET || type == RoleType::NEW_PET_2;
  }
  static bool IsOthersFollower(const CharacterVo& vo) {
    return IsFollower(vo.type) && vo.leaderId != SceneController::curUid;
  }

  // The player's own company never does.
  static bool TakesPlace(const CharacterVo& vo) {
    return CharacterMgr::isGetNumByType(vo.type) && !(IsFollower(vo.type) && vo.leaderId == SceneController::curUid);
  }

  // Leaves out those whose model has not arrived, as they fill no place on the screen yet.
  static int CountShown() {
    int count = 0;
    EachOther([&](Character& character, const CharacterVo& vo) {
      if (character.visibel && character.modelObj && TakesPlace(vo)) ++count;
    });
    return count;
  }

  static bool LowQuality() {
    const auto settings = EmberFacade::Proxy<SettingProxy>();
    return settings && settings->SettingModel->iQuality == 0;
  }
  static int MostShown() {
    const auto settings = EmberFacade::Proxy<SettingProxy>();
    // Without settings there is no limit.
    return settings ? settings->SettingModel->iPeopleNum : std::numeric_limits<int>::max();
  }
  static bool SparesFollowers() {
    const auto scene = SceneController::curScenePo;
    return LowQuality() || (scene && SceneType::BarsPets(scene->type));
  }
};

}  // namespace

// An id already in the scene is ignored, so a repeated record changes nothing.
void CharacterMgr::addInScene(const Ptr<CharacterVo>& characterVo, const PetCallBack& petCallBack) {
  constexpr std::size_t kCrowded = 120;
  const auto scene = SceneController::Instance();
  if (!scene || scene->getCharacter(characterVo->id)) return;
  const bool dispensable = characterVo->type == RoleType::PLAYER || CharacterCrowd::IsFollower(characterVo->type);
  // Players and followers are turned away once the table holds more than 120, so at 120 one more
  // still enters and at 121 none does. Monsters and NPCs are let in regardless.
  if (dispensable && scene->objDic.size() > kCrowded) return;

  Guard("new character", [&] {
    const auto character = CharacterBirth::Make(characterVo);
    if (!character) return;
    // The callback gets the pet before it is in the scene and before its model is loaded.
    if (const auto pet = character->As<NewPet>(); pet && petCallBack) petCallBack(pet);
    // Must precede the first look at the queue, which discards whoever the scene does not know.
    scene->addCharacter(character);
    // Such a follower is in the scene but not queued here, so this path loads no model for it.
    if (CharacterCrowd::IsOthersFollower(*characterVo) && CharacterCrowd::SparesFollowers()) return;
    const auto monster = character->As<Monster>();
    const bool urgent = monster && Monster::HasDebut(*monster->monsterPo);
    // The front place decides when there is no hero to measure from, or when two are equally near,
    // since the first of equals is taken.
    listCharacter.insert(urgent ? listCharacter.begin() : listCharacter.end(), character);
  });
}

void CharacterMgr::delSceneCharacter(int id) {
  if (const auto scene = SceneController::Instance()) scene->delCharacter(id);
}

void CharacterMgr::removeAllRoles(bool isRemoveSelf) {
  DebugUtil::log("移除场景所有角色", DebugUtil::INFO);
  // The ids are gathered first because the table must not change while Each walks through it.
  std::vector<int> leaving;
  CharacterCrowd::Each([&](Character& character, const CharacterVo& vo) {
    // The hero and the hero's NewPet stay unless isRemoveSelf is set. Collection objects stay in
    // both cases.
    const bool own = character.IsLocal() || (character.As<NewPet>() && vo.leaderId == SceneController::curUid);
    if (vo.type != RoleType::COLLECTION && (isRemoveSelf || !own)) leaving.push_back(vo.id);
  });
  for (const int id : leaving) delSceneCharacter(id);
  clearQueueList();
  NewPetController::ClearPlayerPets(isRemoveSelf);
}

void CharacterMgr::update() {
  if (EveryNth(4)) queueLoadCharacter();
}

// Starts at most one load, and none while another is under way.
void CharacterMgr::queueLoadCharacter() {
  if (isLoading) return;
  // Comparing the character itself, not just its id, also drops one that has been replaced by a
  // newcomer with the same id.
  std::erase_if(listCharacter, [](const Ref<Character>& waiting) {
    return !waiting || CharacterCrowd::Of(waiting->characterVo->id) != waiting;
  });
  if (listCharacter.empty()) return;
  auto next = listCharacter.begin();
  // The nearest is sought afresh for each load, as the hero moves meanwhile. Without a hero the
  // front of the queue goes first.
  if (const auto hero = CharacterCrowd::Of(SceneController::curUid)) {
    next = std::ranges::min_element(listCharacter, {}, [here = hero->Position()](const Ref<Character>& waiting) {
      return Distance(here, waiting->Position());
    });
  }
  // Copied before the erase, which makes the iterator invalid. The callback's copy keeps the
  // character alive during the load.
  const Ref<Character> character = *next;
  listCharacter.erase(next);
  // Set before the request: if the callback came at once, setting it afterwards would leave the
  // flag on and stall the queue.
  isLoading = true;
  AssetProxy::LoadAssetAsyncById(character->characterVo->modelAvatar, [character](const Ref<Object>& asset) {
    getInstance().ModelLoaded(character, asset);
  });
}

void CharacterMgr::ModelLoaded(const Ref<Character>& character, const Ref<Object>& asset) {
  // Cleared before anything can return, so a failed load does not block those waiting.
  isLoading = false;
  if (!SceneNodeFactory::AttachModel(character, asset) || character->IsLocal()) return;
  const CharacterVo& vo = *character->characterVo;
  const bool hidden = (StoryMgr::isPlayingCG || !isShowOtherRoles) && vo.type != RoleType::NPC;
  // The newcomer already has its model and is counted too, hence the strict comparison: with a
  // limit of 20 the twentieth is shown and the 21st hidden. The count includes hidden ones.
  const bool crowded = CharacterCrowd::TakesPlace(vo) && getCharacterNum() > CharacterCrowd::MostShown();
  if (hidden || crowded) character->SetVisibel(false);
}

void CharacterMgr::clearQueueList() {
  listCharacter.clear();
  treasureBoxs.clear();
  // Lets the queue start again without waiting for the load under way.
  isLoading = false;
}

// Finds those still waiting. One whose load has begun has left the list and gives an empty result.
Ptr<CharacterVo> CharacterMgr::checkListCharacter(int uid) const {
  for (const auto& waiting : listCharacter) {
    if (waiting && waiting->characterVo->id == uid) return waiting->characterVo;
  }
  return {};
}

// Hiding reaches everyone not exempted, while showing stops at the limit. Those already visible
// are in the count from the start and are not counted again.
void CharacterMgr::setRolesVisibel(bool visibel, int ignoreType) {
  const int most = CharacterCrowd::MostShown();
  const bool noPets = CharacterCrowd::LowQuality();
  int shown = CharacterCrowd::CountShown();
  CharacterCrowd::EachOther([&](Character& character, const CharacterVo& vo) {
    const auto npc = character.As<NPC>();
    if (vo.type == ignoreType || vo.isHide || (npc && npc->monsterPo && !npc->monsterPo->showNpc)) return;
    if (visibel && !character.visibel && CharacterCrowd::TakesPlace(vo)) {
      if (shown >= most) return;
      // Tested before the count goes up, so a pet held back by low quality uses no place.
      if (noPets && vo.type != RoleType::KNIGHT && CharacterCrowd::IsOthersFollower(vo)) return;
      ++shown;
    }
    character.SetVisibel(visibel);
  });
  // Remembered for models that arrive later and for checkPlayerNum.
  isShowOtherRoles = visibel;
}

// Shows the first showNum of a type in table order and hides the rest: with 5 of 7, the sixth and
// seventh go. Those marked isHide are neither counted nor changed, and the limit from the settings
// is not consulted.
void CharacterMgr::setRoleShowNum(int type, int showNum) {
  int counted = 0;
  CharacterCrowd::EachOther([&](Character& character, const CharacterVo& vo) {
    if (vo.type == type && !vo.isHide) character.SetVisibel(++counted <= showNum);
  });
}

// Switches the whole bar, the hero's included, and leaves the models as they are.
void CharacterMgr::setRolesNameVisibel(bool visibel) {
  CharacterCrowd::Each([&](Character& character, const CharacterVo&) {
    if (character.characterInfoBar) character.characterInfoBar->Node().SetActive(visibel);
  });
}

void CharacterMgr::resetRolesInfoBar() {
  CharacterCrowd::Each([](Character& character, const CharacterVo& vo) {
    const bool role = vo.type == RoleType::PLAYER || vo.type == RoleType::ROBOT;
    if (role && character.characterInfoBar) character.characterInfoBar->InitInfoBar();
  });
}

void CharacterMgr::checkPlayerNum() {
  constexpr int kInFull = 3;
  const int layer = LayerNumber("Character1");
  int counted = 0;
  CharacterCrowd::EachOther([&](Character& character, const CharacterVo& vo) {
    // The type is tested first, so the count rises for players alone. The first three in table
    // order keep their layer.
    if (vo.type != RoleType::PLAYER || ++counted <= kInFull) return;
    if (character.Node().Layer() != 0) SceneNodeUtil::SetSceneNodeChildLayer(character.modelObj, layer);
  });
  // While the others are switched off or a cutscene plays, they are hidden on purpose and must not
  // be brought back here.
  if (getInstance().isShowOtherRoles && !StoryMgr::isPlayingCG) ShareOutPlaces();
}

// Whoever has left makes room. Followers are seen while their owner is.
void CharacterMgr::ShareOutPlaces() {
  const int most = CharacterCrowd::MostShown();
  int shown = CharacterCrowd::CountShown();
  CharacterCrowd::EachOther([&](Character& character, const CharacterVo& vo) {
    if (vo.isHide || character.visibel || !character.modelObj || !CharacterCrowd::TakesPlace(vo)) return;
    if (CharacterCrowd::IsFollower(vo.type) || shown >= most) return;
    character.SetVisibel(true);
    ++shown;
  });
  const bool noPets = CharacterCrowd::LowQuality();
  CharacterCrowd::EachOther([&](Character& character, const CharacterVo& vo) {
    if (vo.type != RoleType::NEW_PET_2 || !character.modelObj) return;  // a `Knight` looks for its owner itself
    const auto owner = CharacterCrowd::Of(vo.leaderId);
    // Left as it is when the owner is gone or is the hero. Low quality stops a pet from being
    // shown with its owner, but it is still hidden with a hidden one.
    if (!owner || owner->IsLocal() || (owner->visibel && noPets)) return;
    character.SetVisibel(owner->visibel);
  });
}

bool CharacterMgr::isGetNumByType(int type) {
  return type == RoleType::PLAYER || type == RoleType::MIRROR || type == RoleType::ROBOT ||
         CharacterCrowd::IsFollower(type);
}

// Unlike CountShown, this counts hidden characters too, provided they have a model.
int CharacterMgr::getCharacterNum() {
  int count = 0;
  CharacterCrowd::EachOther([&](Character& character, const CharacterVo& vo) {
    if (CharacterCrowd::TakesPlace(vo) && character.modelObj) ++count;
  });
  return count;
}

int CharacterMgr::getRoleNumByType(int type) {
  int count = 0;
  CharacterCrowd::EachOther([&](Character& character, const CharacterVo& vo) {
    // Records that carry a robotId are left out, even if their type matches.
    if (vo.type == type && vo.robotId == 0 && character.modelObj) ++count;
  });
  return count;
}

// The hero is searched as well, so asking for the hero's own type can return the hero.
Ref<Character> CharacterMgr::getNearbyCharacter(Vector3 targetPos, int type, float dis) {
  return CharacterCrowd::Nearest(targetPos, dis,
                                 [type](const Character& one) { return one.characterVo->type == type; });
}

Vector3 CharacterMgr::getNearbyEnemy(Vector3 targetPos) {
  const auto enemy = CharacterCrowd::Nearest(targetPos, std::numeric_limits<float>::max(), [](const Character& one) {
    return one.characterWrap && SkillHelper::TargetTypeFilter(*one.characterWrap, IdentityType::allEnemy);
  });
  // Vector3::Zero stands for no enemy found.
  return enemy ? enemy->Position() : Vector3::Zero;
}

std::vector<Ref<Character>> CharacterMgr::getTreasureBoxMap() const {
  std::vector<Ref<Character>> boxes;
  for (const auto& [id, box] : treasureBoxs) boxes.push_back(box);
  return boxes;
}

// The dress replaces the avatar when both ids are set and the dress has a row. An avatar of 0
// stays 0 whatever the dress.
int CharacterMgr::ParseAvatarAndDressId(int avatar, int dressId) {
  const auto dress = avatar != 0 && dressId != 0 ? Find<DressPo>(dressId) : nullptr;
  return dress ? dress->resourceId : avatar;
}

}  // namespace G
