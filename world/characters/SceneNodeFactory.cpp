/*
 * Builds the characters of the scene from their records. Begin makes an inactive node with the
 * components that its plan asks for, the caller fills in what is special to the kind, and Finish
 * places and wakes it. The hero and the mounts stay asleep until their model has arrived, when
 * FinishWith wakes them. Models go through AttachModel, which hands a copy to the character. A
 * registry shared by the patrol methods remembers which NPC walks for which task.
 */
#include "world/characters/SceneNodeFactory.h"

#include "boot/StartGame.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/CareerPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/RobotPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/core/Files.h"
#include "engine/motion/AudioSource.h"
#include "engine/space/Collider.h"
#include "engine/space/NavAgent.h"
#include "engine/space/Records.h"
#include "features/activities/ActivityNotes.h"
#include "features/pets/NewPet.h"
#include "resource/bundles/AssetProxy.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/characters/Knight.h"
#include "world/characters/Monster.h"
#include "world/characters/MovableComp.h"
#include "world/characters/PatrolNPC.h"
#include "world/characters/Robot.h"
#include "world/characters/WeddingCar.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneItemRootController.h"
#include "world/story/StoryController.h"

namespace G {

namespace {

// The steps that all kinds of characters are made by.
struct CharacterAssembly {
  using Root = SceneItemRootType;

  // What a kind asks for where it differs from the defaults: a collider and a mover are there
  // unless declined, an agent and a wrap only on demand. Without a root the node begins with no
  // parent.
  struct Plan {
    std::optional<Root> root;
    int layer = 0;
    bool collider = true, mover = true, agent = false, fights = false;
  };

  // Inactive, so that it wakes with everything in place.
  template <class Kind>
  static Ref<Kind> Begin(const Ptr<CharacterVo>& vo, std::string_view name, const Plan& plan) {
    const auto node = SceneNode::Make(name, plan.root ? SceneItemRootController::getRootByType(*plan.root) : nullptr);
    node->SetLayer(plan.layer);
    node->SetActive(false);
    const auto character = node->Add<Kind>();
    Equip(*character, vo, plan);
    return character;
  }

  static void Place(Character& character, Vector3 pos, Quaternion qua) {
    character.SetPosition(pos);
    character.Node().Transform().SetRotation(qua);
  }

  template <class Kind>
  static Ref<Kind> Finish(const Ref<Kind>& character, Vector3 pos, Quaternion qua) {
    // Waking comes last, so callers must set their own fields, such as monsterPo, between Begin
    // and Finish. ResetRealPoint follows the placing, since it is meant for the new position.
    Place(*character, pos, qua);
    character->ResetRealPoint();
    character->Node().SetActive(true);
    return character;
  }

  // For those that wait for their model before they wake. False when either is missing.
  static bool FinishWith(const Ref<Character>& character, const Ref<Object>& asset) {
    // The load may end after the character is gone, so both are checked. On false the node is left
    // inactive, and it is for the caller to dispose of it.
    if (!character || !asset) return false;
    character->ResetRealPoint();
    if (!SceneNodeFactory::AttachModel(character, asset)) return false;
    character->Node().SetActive(true);
    return true;
  }

  // Of NPCs, those that live can walk and are among the monsters.
  static Plan NpcPlan(int type) {
    if (type == RoleType::MONSTER || type == RoleType::NPC) return {Root::Monster, SceneLayer::Character};
    // Whatever else has an NPC record stays where it is put, so it gets no mover; createNpc adds
    // root and layer for some of these.
    return {.mover = false};
  }

  static void Dress(CharacterVo& vo) {
    // Turns the avatars of the record into those of the dresses worn, for players alone. It has to
    // run before anything loads by these ids.
    if (vo.type != RoleType::PLAYER) return;
    vo.modelAvatar = CharacterMgr::ParseAvatarAndDressId(vo.modelAvatar, vo.bodyDressId);
    vo.weaponAvatar = CharacterMgr::ParseAvatarAndDressId(vo.weaponAvatar, vo.weaponDressId);
    vo.wingAvatar = CharacterMgr::ParseAvatarAndDressId(vo.wingAvatar, vo.wingDressId);
    vo.horseResourceId = CharacterMgr::ParseAvatarAndDressId(vo.horseResourceId, vo.horseDressId);
  }

 private:
  static void Equip(Character& character, const Ptr<CharacterVo>& vo, const Plan& plan) {
    character.characterVo = vo;
    // AddAgent copies this speed, so it is set before the agent is made.
    character.moveSpeed = vo->moveSpeed;
    if (plan.collider) {
      const auto capsule = character.Node().Add<CapsuleCollider>();
      // The centre is half the height up, so the capsule stands on the node's origin: a height of
      // 2 puts it at 1, reaching from 0 to 2.
      capsule->center = {0, capsule->height / 2, 0};
      character.m_collider = capsule;
    }
    if (plan.mover) character.movableComp = character.Node().Add<MovableComp>();
    if (plan.agent) character.navMeshAgent = AddAgent(character);
    if (plan.fights) character.characterWrap = New<CharacterWrap>(RefTo(&character), -1);  // the acts of its model
  }

  static Ref<NavAgent> AddAgent(Character& character) {
    const auto agent = character.Node().Add<NavAgent>();
    agent->speed = character.moveSpeed;
    agent->angularSpeed = 1200;
    agent->acceleration = 80;
    agent->avoidance = false;
    // The agent is off at first, and whoever wants it has to enable it.
    agent->SetEnabled(false);
    return agent;
  }
};

// The patrols under way. addPatroling enters a pair, delPatroling takes it out when the NPC
// arrives, and the hero's model, once it is there, clears the whole list.
struct PatrolRegistry : Singleton<PatrolRegistry> {
  struct Entry {
    int npcId, taskId;
    // Two entries are equal only if both NPC and task are, which delPatroling relies on to remove
    // the right one.
    bool operator==(const Entry&) const = default;
  };
  std::vector<Entry> listPatrolingNPC;
};

}  // namespace

Ref<Player> SceneNodeFactory::createRole(const Vo& characterVo, Vector3 pos, Quaternion qua) {
  if (!characterVo) return {};
  CharacterAssembly::Dress(*characterVo);
  const auto player = CharacterAssembly::Begin<Player>(
      characterVo, characterVo->name(),
      {.root = SceneItemRootType::Player, .layer = SceneLayer::Character, .agent = true, .fights = true});
  return CharacterAssembly::Finish(player, pos, qua);
}

Ref<NPC> SceneNodeFactory::createNpc(const Vo& characterVo, Row<NewMonsterPo> monsterPo, Vector3 pos, Quaternion qua) {
  static constexpr std::array kThings = {RoleType::CHEST, RoleType::COLLECTION, RoleType::AIRWALL,
                                         RoleType::AIRWALL_FAKE};
  if (!monsterPo) return {};
  auto plan = CharacterAssembly::NpcPlan(characterVo->type);
  // Chests, collected things and air walls have a place and layer of their own, in place of those
  // from NpcPlan. They still get no mover.
  if (std::ranges::count(kThings, characterVo->type) > 0) {
    plan.root = SceneItemRootType::Item;
    plan.layer = SceneLayer::Monster;
  }
  // A record with a robotId, such as those from RobotRecord, belongs to an NPC that has to find
  // its way, so it needs an agent.
  plan.agent = characterVo->robotId != 0;
  const auto npc = CharacterAssembly::Begin<NPC>(characterVo, characterVo->name(), plan);
  npc->monsterPo = monsterPo;
  return CharacterAssembly::Finish(npc, pos, qua);
}

Ref<Monster> SceneNodeFactory::createMonster(const Vo& characterVo, Row<NewMonsterPo> monsterPo, Vector3 pos,
                                             Quaternion qua) {
  if (!monsterPo) return {};
  const auto monster = CharacterAssembly::Begin<Monster>(
      characterVo, monsterPo->name().Text(),
      {.root = SceneItemRootType::Monster, .layer = SceneLayer::Monster, .fights = true});
  monster->monsterPo = monsterPo;
  return CharacterAssembly::Finish(monster, pos, qua);
}

Ref<Knight> SceneNodeFactory::createKnight(const Vo& characterVo, Vector3 pos, Quaternion qua, float height) {
  if (!characterVo) return {};
  const auto knight = CharacterAssembly::Begin<Knight>(characterVo, characterVo->name(),
                                                       {.root = SceneItemRootType::Monster, .fights = true});
  knight->petHeight = height;
  return CharacterAssembly::Finish(knight, pos, qua);
}

Ref<Robot> SceneNodeFactory::createRobot(const Vo& characterVo, Row<RobotPo> robotPo, Vector3 pos, Quaternion qua) {
  if (!robotPo) return {};
  const auto robot = CharacterAssembly::Begin<Robot>(characterVo, robotPo->name().Text(),
                                                     {.root = SceneItemRootType::Monster, .fights = true});
  robot->robotPo = robotPo;
  return CharacterAssembly::Finish(robot, pos, qua);
}

Ref<WeddingCar> SceneNodeFactory::createWeddingCar(const Vo& characterVo, Row<NewMonsterPo> monsterPo, Vector3 pos,
                                                   Quaternion qua) {
  if (!monsterPo) return {};
  auto plan = CharacterAssembly::NpcPlan(characterVo->type);
  // A wedding car gets an agent whatever its type, unlike a plain NPC.
  plan.agent = true;
  const auto car = CharacterAssembly::Begin<WeddingCar>(characterVo, monsterPo->name().Text(), plan);
  car->monsterPo = monsterPo;
  return CharacterAssembly::Finish(car, pos, qua);
}

Ref<PatrolNPC> SceneNodeFactory::createPatrolNPC(const Vo& characterVo, Row<NewMonsterPo> monsterPo, Vector3 pos,
                                                 Quaternion qua) {
  if (!monsterPo) return {};
  const auto npc = CharacterAssembly::Begin<PatrolNPC>(
      characterVo, monsterPo->name().Text(),
      {.root = SceneItemRootType::Monster, .layer = SceneLayer::Character, .agent = true});
  npc->monsterPo = monsterPo;
  return CharacterAssembly::Finish(npc, pos, qua);
}

Ref<NewPet> SceneNodeFactory::createNewPet(const Vo& characterVo) {
  if (!characterVo) return {};
  const auto pet = CharacterAssembly::Begin<NewPet>(characterVo, characterVo->name(),
                                                    {.root = SceneItemRootType::Monster, .fights = true});
  // Replaces the speed that Begin took from the record.
  pet->moveSpeed = 10;
  pet->petId = characterVo->petId;
  pet->Node().SetActive(true);
  return pet;
}

// Who has a model that can't be had wears that of the school. Without any the game could never begin.
static void LoadHeroModel(const Ref<Hero>& hero, bool setCameraTarget) {
  // The id is kept because the record may change before the load ends, and the failure branch must
  // know which model was asked for.
  const int model = hero->characterVo->modelAvatar;
  DebugUtil::log(Format("开始加载主角模型 modelAvatar:{0}", model), DebugUtil::INFO);
  AssetProxy::LoadAssetAsyncById(model, [hero, model, setCameraTarget](const Ref<Object>& asset) {
    if (!asset && hero) {
      DebugUtil::log(Format("主角模型加载失败 modelAvatar:{0}", model), DebugUtil::INFO);
      const std::function<void()> again = [=] {
        if (hero) LoadHeroModel(hero, setCameraTarget);
      };
      const auto career = Find<CareerPo>(hero->characterVo->clanId);
      // Each failure has one way on: a model other than the school's is replaced by that one and
      // loaded at once. If the school's own fails, or there is no career row, the same load is
      // handed to StartGame::AskAgain.
      if (!career || model == career->defaultModel) return StartGame::AskAgain(again);
      hero->characterVo->modelAvatar = career->defaultModel;
      return again();
    }
    // A hero that has gone meanwhile ends here too. From this line on the hero is awake, which the
    // notifications below count on.
    if (!CharacterAssembly::FinishWith(hero, asset)) return;
    NoteSender::SendNotification(NotificationConstant::ROLE_LOGIN_GAME_SERVER_SUCCESS);
    PatrolRegistry::Instance().listPatrolingNPC.clear();
    // Attaching the model may already have brought the mount, so the camera follows Body and not
    // the hero itself.
    if (setCameraTarget && CameraController::instance) CameraController::instance->setTarget(&hero->Body()->Node());
    NoteSender::SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CLOSE);
  });
}

Ref<Hero> SceneNodeFactory::createHero(const Vo& characterVo, Vector3 pos, Quaternion qua, bool setCameraTarget) {
  if (!characterVo) return {};
  CharacterAssembly::Dress(*characterVo);
  // Without a model the hero would never wake, and the game never begin.
  if (const auto career = Find<CareerPo>(characterVo->clanId);
      career && !AssetProxy::getResourcePo(characterVo->modelAvatar)) {
    // This catches an id without a resource record. One that has a record but fails to load is
    // caught in LoadHeroModel.
    characterVo->modelAvatar = career->defaultModel;
  }
  const auto hero = CharacterAssembly::Begin<Hero>(characterVo, characterVo->name(),
                                                   {.root = SceneItemRootType::Player,
                                                    .layer = SceneLayer::Character,
                                                    .collider = false,
                                                    .agent = true,
                                                    .fights = true});
  hero->audioSource = hero->Node().Add<AudioSource>();
  hero->audioSource->playOnStart = false;  // who comes back after a story would take a last step
  // Only placed, not finished: the hero is returned asleep, and LoadHeroModel wakes it when the
  // model is there. Callers can't count on an active node.
  CharacterAssembly::Place(*hero, pos, qua);

  LoadHeroModel(hero, setCameraTarget);
  return hero;
}

void SceneNodeFactory::createHorse(const Vo& characterVo, int resourceId, Vector3 pos, Quaternion qua,
                                   const Ref<Player>& targetHero, std::function<void(const Ref<Horse>&)> callback) {
  // For an id of 0 the callback is not called at all, so a caller that waits for it must check
  // first.
  if (resourceId == 0) return;
  const auto horse = CharacterAssembly::Begin<Horse>(
      characterVo, std::to_string(resourceId),
      {.root = SceneItemRootType::Player, .layer = SceneLayer::Character, .agent = true});
  // Used unchecked, which holds as long as the plan above keeps its default collider.
  horse->Node().Get<CapsuleCollider>()->radius = 1;
  // Set before the load begins, because the arrival checks it to learn whether the rider still
  // exists.
  horse->targetHero = targetHero;
  CharacterAssembly::Place(*horse, pos, qua);
  AssetProxy::LoadAssetAsyncById(resourceId, [horse, callback = std::move(callback)](const Ref<Object>& asset) {
    if (!horse) return;
    // With no rider there is nobody to report to, so the mount goes without a call of the
    // callback.
    if (!horse->targetHero) {
      DebugUtil::log("---------- 坐骑的主人已经没了!销毁坐骑模型！", DebugUtil::ERROR);
      return horse->Dispose();
    }
    // The callback runs after a failure as well, since the rider has to be told in both cases.
    if (!CharacterAssembly::FinishWith(horse, asset)) horse->Dispose();
    callback(horse);
  });
}

Ref<Character> SceneNodeFactory::createStoryRole(int cgId, const Vo& characterVo, std::string_view modelId, Vector3 pos,
                                                 Quaternion qua, std::string_view otherValue,
                                                 std::function<void(int)> callback) {
  const std::string name = Format("stroyModel_{0}", cgId);
  const CharacterAssembly::Plan plan{.layer = SceneLayer::Character, .agent = true};
  // The scene with id 0 plays the hero; the other ids get a plain character.
  const Ref<Character> actor = cgId == 0 ? Ref<Character>(CharacterAssembly::Begin<Hero>(characterVo, name, plan))
                                         : CharacterAssembly::Begin<Character>(characterVo, name, plan);
  actor->Node().SetParent(StoryController::storyRoot);
  // Begin gave the record's speed to both character and agent, so both have to be changed
  // together.
  actor->navMeshAgent->speed = actor->moveSpeed = 5;
  characterVo->direct = qua.EulerAngles().y;
  // Set before the model is asked for, because Player::AddModelObj leaves the wrap of a story role
  // as it is.
  characterVo->type = RoleType::STORY_ROLE;
  CharacterAssembly::Place(*actor, pos, qua);
  // The actor is awake before it has a model, unlike the hero of the game, so the caller can use
  // it at once.
  actor->Node().SetActive(true);

  const bool ghost = otherValue == "addGhost";
  AssetProxy::LoadModelAsync("", Files::NameOf(modelId), [=](const Ref<Object>& asset) {
    // If the actor is gone or the asset is no model, the rest is left out, the callback included.
    if (!AttachModel(actor, asset, true)) return;
    // Placed a second time, so that it starts from its mark whatever happened while the model
    // loaded.
    CharacterAssembly::Place(*actor, pos, qua);
    if (const auto switcher = actor->Node().Below<DetailSwitcher>(true); switcher && cgId == 0) {
      switcher->SetEnabled(false);
    }
    if (!characterVo->otherValue.None()) actor->PlayAnimation(characterVo->otherValue.Text(), 0.1f);
    if (ghost) actor->AddGhost();
    if (callback) callback(cgId);
  });
  return actor;
}

void SceneNodeFactory::loadModel(const Vo& characterVo, const Ref<Character>& character) {
  AssetProxy::LoadAssetAsyncById(characterVo->modelAvatar,
                                 [character](const Ref<Object>& asset) { AttachModel(character, asset); });
}

bool SceneNodeFactory::AttachModel(const Ref<Character>& character, const Ref<Object>& asset, bool isCamera) {
  // A failed load and an asset of another kind both give null here, so one check covers them.
  const Ref<SceneNode> source = dynamic_cast<SceneNode*>(asset.Get());
  if (!source || !character) return false;
  // The character gets a copy, since the loaded asset serves as the source for others too.
  character->AddModelObj(SceneNode::Copy(source, Vector3::Zero, Quaternion()), isCamera);
  return true;
}

Ref<PatrolNPC> SceneNodeFactory::addPatrolNPC(int npcId, int taskId) {
  const auto row = Find<NewMonsterPo>(npcId);
  const auto path = row ? StringUtil::parsePath(row->guidanceParm) : nullptr;
  // Either the row or its path is missing, and the log tells which. Past this point row is known
  // to be there, so createPatrolNPC returns an NPC and its result is used unchecked.
  if (!path) {
    DebugUtil::log(row ? "npc巡逻路劲配置错误" : "npcId错误", DebugUtil::ERROR);
    return {};
  }
  const auto vo = New<CharacterVo>();
  vo->type = row->npcType;
  // The table holds hundredths: 350 there is a speed of 3.5.
  vo->moveSpeed = static_cast<float>(row->speed) * kHundredth;
  vo->modelAvatar = row->model;
  // The NPC starts on the first point of its path.
  vo->origPos = vo->pos = path.at(0);
  vo->batHp = vo->batHpMax = 100;
  vo->SetName(row->name().Text());

  const auto npc = createPatrolNPC(vo, row, vo->pos);
  // Entered with the same pair that PatrolNPC::Arrive later passes to delPatroling; a different id
  // there would leave the entry behind.
  addPatroling(npcId, taskId);
  npc->taskID = taskId;
  // The NPC is awake by now, but Frame doesn't move it while the list is empty. The starting point
  // is part of the list, so the first leg is over almost at once and the second point is the first
  // real goal.
  npc->listPath = *path;
  loadModel(vo, npc);
  return npc;
}

bool SceneNodeFactory::getPatrolingState(int taskId) {
  // Asks by task alone, so an entry for another NPC of the same task counts as well.
  return std::ranges::count(PatrolRegistry::Instance().listPatrolingNPC, taskId, &PatrolRegistry::Entry::taskId) > 0;
}

void SceneNodeFactory::addPatroling(int npcId, int taskId) {
  // Duplicates are not looked for: a pair entered twice has to be removed twice.
  PatrolRegistry::Instance().listPatrolingNPC.push_back({npcId, taskId});
}

void SceneNodeFactory::delPatroling(int npcId, int taskId) {
  auto& patrols = PatrolRegistry::Instance().listPatrolingNPC;
  // Takes out the first match only, and a pair that isn't listed is ignored.
  const auto found = std::ranges::find(patrols, PatrolRegistry::Entry{npcId, taskId});
  if (found != patrols.end()) patrols.erase(found);
}

int SceneNodeFactory::getDefaultDressId(int clan) {
  constexpr int kDefaultDresses = 128;
  // The parameter has entries for the clans, parted by commas. Where an entry holds several ids
  // the first one counts, and what can't be read as a number gives 0.
  const std::string ofClan = At1(StringUtil::Split(Param(kDefaultDresses).Text(), ','), clan, "");
  return text::Int(StringUtil::SplitOften1(ofClan).front(), 0);
}

bool SceneNodeFactory::isWeddingNPC(int id) {
  // Both ends belong to the range, so the test depends on the order of these ids. isWeddingCar
  // begins at the same id and differs only in where it ends.
  return id >= RoleType::WEDDING_HORSE_LIN_XIAO && id <= RoleType::WEDDING_HORSE__SHA_HUA_NV_6;
}

bool SceneNodeFactory::isWeddingCar(int id) {
  return id >= RoleType::WEDDING_HORSE_LIN_XIAO && id <= RoleType::WEDDING_HORSE__WU_LIN;
}

}  // namespace G
