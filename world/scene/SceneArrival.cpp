// The part of SceneController that receives the hero in a scene and makes the scene playable.
#include "config/SceneDeployEntitiesPo.h"
#include "config/StaticGroup.h"
#include "config/define/TaskType.h"
#include "config/define/UIType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/core/Files.h"
#include "features/quests/NewTaskProxy.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "framework/NotificationConstant.h"
#include "pending/CharacterInfoBar.h"
#include "pending/StoryMgr.h"
#include "ui/UIManager.h"
#include "ui/helpers/SoundUtil.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "world/Ground.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/BuffMgr.h"
#include "world/scene/SceneFunction.h"
#include "world/scene/SceneType.h"

namespace G {

// An id that the scene doesn't know yet gets a new hero, while a known one only has its body moved
// to the new place. Either way the scene's own items and the transmit points follow. When the id
// is known but `hero` is none, nothing but those two steps happens.
void SceneController::onHeroEnter(const Ptr<CharacterVo>& characterVo, Vector3 position, Vector3 rotation) {
  Guard("hero's arrival", [&] {
    if (!getCharacter(characterVo->id)) {
      // The hero with the former id leaves first. delCharacter() doesn't clear `hero`, so
      // initHero() has to follow at once and replace the disposed one.
      if (hero) delCharacter(hero->characterVo->id);
      initHero(characterVo, position, rotation);
      addShadowProjector();
    } else if (hero) {
      const auto mover = hero->Mover();
      mover->RunStop(false);
      mover->SetPosition(position);
      mover->Node().Transform().SetEuler(rotation);
      mover->ResetRealPoint();
      DebugUtil::log(
          Format("SceneController.addcharacter:错误：重复添加角色 ID:{0}|{1}", characterVo->id, characterVo->name()),
          DebugUtil::INFO);
    }
    addSceneItemList();
    addTransmitList();
  });
}

// Needs `curScenePo`, which is read for the music without a check, and a free id, as
// addCharacter() leaves a taken one to its present character.
void SceneController::initHero(const Ptr<CharacterVo>& characterVo, Vector3 position, Vector3 rotation) {
  DebugUtil::log("初始化主角 name:" + characterVo->name(), DebugUtil::INFO);
  hero = SceneNodeFactory::createHero(characterVo, position, Quaternion::Euler(rotation), true);
  addCharacter(hero);
  BuffMgr::initBuffToPool();
  if (const auto cameras = CameraController::instance) {
    cameras->CheckIfShowDangerEffect();
    cameras->switchThirdPersonCamera();
  }
  SoundUtil::clearAllPlaySound();
  SoundUtil::playBGM(curScenePo->music);
}

// Collection points and false walls may be the client's own: the server doesn't announce them.
void SceneController::addSceneItemList() {
  // The id comes from the place in the list, skipped entries included: the entity at index 7
  // becomes 90007 even if those before it were passed over.
  constexpr int kFirstId = 90000;
  // The record doubles as the mark that this was done. It is stored before the checks below, so
  // while it is kept, a scene without preset monsters isn't loaded again either.
  if (!curScenePo || sceneDeployEntitiesPo) return;
  sceneDeployEntitiesPo = New<SceneDeployEntitiesPo>();
  sceneDeployEntitiesPo->LoadSceneEntity(curScenePo->id);
  const auto entities = sceneDeployEntitiesPo->sceneDeployEntityRecordPoList;
  if (!entities || curScenePo->isPresetMonster != 1) return;
  for (std::size_t index = 0; index < entities.size(); ++index) {
    const auto entity = entities.at(index);
    const auto row = Find<NewMonsterPo>(entity->monsterid);
    if (!row || (row->monsterType != RoleType::COLLECTION && row->monsterType != RoleType::AIRWALL_FAKE)) continue;
    const auto vo = New<CharacterVo>();
    vo->id = kFirstId + static_cast<int>(index);
    vo->type = row->monsterType;
    vo->pos = {entity->x, kSkyHeight, entity->z};
    vo->monsterTemplateId = row->id;
    vo->SetName(row->name().Text());
    vo->modelAvatar = row->model;
    vo->direct = entity->rotate;
    vo->interval = entity->interval;
    CharacterMgr::getInstance().addInScene(vo);
  }
}

static void ApplySceneRules(const ScenePo& scene) {
  constexpr int kAutoOn = 1, kAutoOff = 2;
  // A ban outranks the scene's default: with defaultAuto 1 and auto battle forbidden, the switch
  // is still sent with false. Values other than 1 and 2 reach the last branch.
  if (SceneForbids(SceneFunction::AutoBattle) || scene.defaultAuto == kAutoOff) {
    Facade::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  } else if (scene.defaultAuto == kAutoOn) {
    Facade::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE1);
  } else {
    Facade::SendNotification(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);
  }
  if (SceneForbids(SceneFunction::Map)) Facade::SendNotification(NotificationConstant::MAPVIEW_CLOSE);
}

void SceneController::delayDoAction(bool watered) {
  DebugUtil::log("SceneController.delayDoAction() 延时执行动作", DebugUtil::INFO);
  const auto scene = curScenePo;
  if (!scene || !loadingFinished) return;  // the player has logged out meanwhile, or is on the way again
  if (!hero) {
    DebugUtil::log("玩家异常为空，发送玩家传送地图消息刷出玩家", DebugUtil::INFO);
    // Without a hero none of the steps below can run, so this call ends with the request to have
    // everybody announced again.
    return RequestCreatures();
  }
  DebugUtil::log("SceneController.delayDoAction() 发送关闭加载场景界面", DebugUtil::INFO);
  ApplySceneRules(*scene);
  if (!watered) Facade::SendNotification(NotificationConstant::ON_SCENE_LOADED, scene);
  // A story under way ends the call here: the scene's rules are applied, but the path, the map's
  // name, the hero's bar and the main quest are left out.
  if (StoryMgr::isPlayingCG) return;
  ResumePath();
  Facade::SendNotification(NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW, scene->name(), "ChangeMapTips");
  if (const auto top = UIManager::getPeekView(); top && top == UIManager::GetUI(Files::NameOf(UIType::MAIN_VIEW))) {
    Facade::SendNotification(NotificationConstant::MAIN_UI_MOVE_UP, false);
  }
  // Tested again because `hero` is a shared field and the notifications above run code that may
  // change it.
  if (hero) SettleHero();
  CheckMainQuest();
  if (scene->type == SceneType::CompanionBoss) {
    Facade::SendNotification(NotificationConstant::SHOW_TORVINBOSS_BATTLE_VIEW);
  }
  if (isKuafuBattle()) Facade::SendNotification(NotificationConstant::SHOW_KUAFUBATTLE_INFO_VIEW);
}

void SceneController::SettleHero() {
  if (const auto bar = hero->characterInfoBar) {
    bar->UpdateBarPos();
    bar->InitHeroBarPos();
  }
  // A path under way takes precedence over following the captain.
  if (!autoFindVo) hero->checkFollowCaptain();
  if (_haloFlare) return;
  // As long as the reference holds, later calls return above, so the flare is switched on here
  // only when it has just been found.
  _haloFlare = Node().Parent()->Find("HaloFlare");
  if (!_haloFlare) return;
  _haloFlare->SetActive(true);
  PlaceHaloFlare();
}

void SceneController::CheckMainQuest() {
  constexpr int kFirstQuest = 5500010;
  const auto tasks = Facade::Proxy<NewTaskProxy>();
  if (!tasks) return;
  const auto quests = tasks->GetITriggerTasksByTaskType(TaskType::MainLine);
  if (quests.empty()) return;
  // Only the first main quest counts, both for the follower and for the opening view.
  const auto& quest = quests.front();
  if (const auto row = quest->GetNewTaskPo(); row && !row->followNpcId.Empty()) {
    MessagerMgr::getInstance().sendMessage(RefTo(this), "NPC_FOLLOW_PLAYER", std::vector<Any>{Str(row->followNpcId)});
  }
  if (quest->GetID() == kFirstQuest) Facade::SendNotification(NotificationConstant::SHOW_FRIST_VIEW, quest);
}

}  // namespace G
