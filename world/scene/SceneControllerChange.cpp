// The part of SceneController that leaves one scene and loads the next.
#include "boot/GameFsm.h"
#include "boot/StartGame.h"
#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/define/MsgType.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/PropTip.h"
#include "features/pets/NewPetController.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "hud/HudNotes.h"
#include "net/ReconnectProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/UIManager.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/images/RenderTextureKit.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/TimerController.h"
#include "world/WorldNotes.h"
#include "world/camera/BulletTime.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"
#include "world/scene/SceneType.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"

namespace G {

// Their ids may be others' in the next scene.
static void ForgetScenePeople(SceneController& scene) {
  scene.folllowUid = scene.lastAttackUid = 0;
  scene.maxDamagePlayer.clear();
}

void SceneController::TeleportScene(const TeleportSceneVo& sceneVo) {
  const int sceneId = sceneVo.mapTemplateId;
  const auto scene = Find<ScenePo>(sceneId);
  if (!scene) return DebugUtil::log(Format("teleport to the unknown scene {0}", sceneId), DebugUtil::ERROR);
  if (isLoadingScene || isMapReady) {
    nextLoadingScene = sceneVo;
    return;
  }
  ReconnectProxy::Instance().MapTemplateId = sceneId;
  ReconnectProxy::Instance().Line = sceneVo.line;
  isLoadingScene = true;
  cameBack = cameBack && scene == curScenePo && !CurrentHero();  // else he has been back already, and goes on
  reloadScene = false;  // the client's own load of the scene before may still run
  targetTransmitPo = {};
  CallOffAim();
  NewOrder();
  if (const auto control = Facade::Proxy<RoleControlProxy>()) Routines::Stop(std::exchange(control->sceneBegins, {}));
  StoryMgr::isPlayingCG = false;

  const int oldType = curScenePo ? curScenePo->type : 0, oldState = sceneState;
  LeaveQuestions();
  LeaveScene(oldType);
  if (CanSwapTo(*scene)) {
    instance->SwapTo(scene);
  } else {
    ChangeSceneByType(curScenePo ? MapType::CHANGE_SCENE_CURSTATE_IN_GAME : MapType::CHANGE_SCENE_CURSTATE_LOGIN,
                      sceneId);
  }
  const bool leavesDungeon = oldType == SceneType::Dungeon || isInDungeon;
  if (leavesDungeon) sceneState = SceneState::OfScene();
  if (leavesDungeon || sceneState != oldState) {
    Facade::SendNotification(NotificationConstant::UI_MAIN_DUNGEON_OUT_SCENE);
    Facade::SendNotification(NotificationConstant::ACTIVITY_GOLDCOPY_CLOSE_UI);
    Facade::SendNotification(NotificationConstant::CLOSE_NEW_STONEROOM_OPEN_PANEL);
    Facade::SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING);
  }
  isInDungeon = false;
  Facade::SendNotification(NotificationConstant::ROLE_CHANGE_SCENE, sceneId);
  Facade::SendNotification(NotificationConstant::HIDE_NINETOWERS_INFO);
  if (const auto control = Facade::Proxy<RoleControlProxy>()) control->SetIsInArenaBattle(false);
  BossTrialPoxy::Instance().currBossType = 0;
}

void SceneController::LeaveScene(int sceneType) {
  switch (sceneType) {
    case SceneType::Arena:
      Facade::SendNotification(NotificationConstant::HIDE_ARENA_END);
      Facade::SendNotification(NotificationConstant::ARENA_PANEL_TAB_SHOW);
      return ArenaProxy::Instance().StartNext();
    case SceneType::ExpTrial:
      return Facade::SendNotification(NotificationConstant::OPEN_EXPTRIAL_VIEW);
    case SceneType::CrossServer:
      return Facade::SendNotification(NotificationConstant::HIDE_KUAFUBATTLE_INFO_VIEW);
    case SceneType::CompanionBoss:
      return Facade::SendNotification(NotificationConstant::HIDE_TORVINBOSS_BATTLE_VIEW);
  }
}

bool SceneController::CanSwapTo(const ScenePo& scene) {
  return instance && curScenePo && loadingFinished && scene.mapScence == curScenePo->mapScence &&
         (scene.isLoading == 1 || curScenePo->isLoading == 1);
}

// Another scene on the map that is loaded. The hero stays.
void SceneController::SwapTo(Row<ScenePo> scene) {
  constexpr int kNoviceScene = 213040, kNoviceTrigger = 101;
  curScenePo = scene;
  sceneState = SceneState::OfScene();
  sceneDeployEntitiesPo = {};
  CharacterMgr::getInstance().removeAllRoles(false);
  ForgetScenePeople(*this);
  ActBatScriptlet::Instance()->LeaveScene();
  const auto cameras = CameraController::instance;
  if (cameras) {
    RenderTextureKit::GetInstance()->DoDelayAction([] { SoundUtil::playUISound(SoundUtil::wave_Jinruzhandou); }, 1);
    ActBatScriptlet::Instance()->HideAllEffect();
  } else {
    AssetProxy::UnloadCachedAssets();
  }
  loadSceneFinished();
  ActivityIndicator::HideActivityIndicatorView();
  Facade::SendNotification(NotificationConstant::CLOSE_DARKVIEW);
  addSceneItemList();
  delayDoAction(bool(cameras));
  if (cameras) cameras->resetCameraAngle();
  SoundUtil::playBGM(scene->music);
  if (scene->type == SceneType::Field) HideOrShowSceneTransmit(true);
  if (scene->type == SceneType::Story) {
    HideOrShowSceneTransmit(false);
    if (scene->id == kNoviceScene) Facade::SendNotification(NotificationConstant::START_DO_NOVICE, kNoviceTrigger);
  }
  if (const auto story = StoryController::instance) {
    story->loadSceneStoryTrigger(scene->storyID);
  } else {
    StoryMgr::showStory(scene->storyID, 0);  // the scene before had none
  }
  Facade::SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING);
}

void SceneController::ChangeSceneByType(int curState, int sceneId) {
  curScenePo = Find<ScenePo>(sceneId);
  loadingFinished = false;
  if (curState == MapType::CHANGE_SCENE_CURSTATE_IN_GAME) {
    clearSceneAllRes();
    ActivityIndicator::HideActivityIndicatorView();
    Facade::SendNotification(NotificationConstant::CLOSE_STORY_VIEW);
    Facade::SendNotification(NotificationConstant::CLOSE_BOSS_SHOW_VIEW);
    Facade::SendNotification(NotificationConstant::HIDE_GET_WAY_VIEW);
    PropTip::Hide();
    // The boot state acts on one of the two.
    GameFsm::SendEvent({}, GameFsm::SCENE_LOAD_EVENT, curScenePo->name());
    GameFsm::SendEvent({}, GameFsm::LOAD_EVENT, curScenePo->name());
  } else if (curState == MapType::CHANGE_SCENE_CURSTATE_LOGIN) {
    UIManager::CleanAllUI();
    AssetProxy::UnloadCachedAssets();
    GameFsm::SendEvent({}, GameFsm::LOAD_EVENT, curScenePo->name());
  }
}

void SceneController::loadSceneFinished() {
  isLoadingScene = false;
  if (std::exchange(reloadScene, false)) {
    RequestCreatures();
    DebugUtil::log(Format("玩家传送地图消息 sceneId: {0}", curScenePo->id), DebugUtil::INFO);
  } else if (RunParkedTeleport()) {
    return;  // the end of its load does the rest
  } else if (!isMapReady) {
    Request(ProtocolIn::CMD_MAP_READY);
    isMapReady = true;
  }
  loadingFinished = true;
  StoryMgr::isPlayingCG = false;
  if (!SceneType::IsOpenWorld(curScenePo->type)) UIManager::CleanAllUIExcept({"NpcMiniDialogPanel"});
  if (instance) instance->preLoadUI();
}

bool SceneController::RunParkedTeleport() {
  if (!nextLoadingScene || isLoadingScene || isMapReady) return false;
  TeleportScene(*std::exchange(nextLoadingScene, {}));
  return true;
}

void SceneController::RequestCreatures() {
  if (curScenePo) Request(ProtocolIn::CMD_MAP_TELEPORT1, curScenePo->id);
}

void SceneController::clearSceneAllRes() {
  if (!instance) return;
  // A character may take others along.
  const std::vector characters(instance->objDic.begin(), instance->objDic.end());
  for (const auto& [id, character] : characters) {
    if (character) character->Dispose();
  }
  CharacterMgr::getInstance().clearQueueList();
  instance->objDic.clear();
  ActBatScriptlet::Instance()->LeaveScene();
  Destroy(instance->_shadowProjector);
  if (instance->bulletTime) instance->bulletTime->clear();
  TimerController::getInstance().clear();
  GeneralOperationBox::Close();
  if (StoryMgr::isPlayingCG) MessagerMgr::getInstance().sendMessage(instance, MsgType::STORY_SKIP);
  if (const auto story = StoryController::instance) story->LeaveScene();
  for (const auto& [place, marker] : instance->sceneTransmitSceneNodeDic) Destroy(marker);  // the map may stay
  instance->sceneTransmitSceneNodeDic.clear();
  instance->sceneTransmitList.clear();
  instance->hero = {};
  ForgetScenePeople(*instance);
  AssetProxy::UnloadCachedAssets();
  sceneDeployEntitiesPo = {};
  Facade::SendNotification(NotificationConstant::HIDE_BOSS_INFO_BAR, 0);
  NewPetController::ClearPlayerPets(true);
}

int SceneState::OfScene() {
  if (SceneController::isArenaScene()) return Arena;
  return SceneType::IsOpenWorld(SceneController::curScenePo->type) ? OpenWorld : Dungeon;
}

void BeginDungeon() {
  SceneController::isInDungeon = true;
  SceneController::sceneState = SceneState::Dungeon;
}

void SceneController::ForgetTeleports() {
  // Only the answer tells which character is the hero: without it there is no scene to go on in.
  if (isMapReady) loadingFinished = false;
  isLoadingScene = isMapReady = reloadScene = false;
  nextLoadingScene.reset();
  StartGame::Instance().AbandonScene();
}

void SceneController::ForgetScene() {
  ForgetTeleports();
  curScenePo = {};
  loadingFinished = false;
  autoFindVo = {};
  targetTransmitPo = {};
  StoryMgr::weaponResId = 0;
  if (!instance) return;
  instance->followRoleId = 0;
  instance->captainSceneId = -1;
  instance->m_triggerPosList = {};  // the next role has its lessons before it
}

void SceneController::ForgetAll() {
  curScenePo = {};
  nextLoadingScene.reset();
  autoFindVo = {};
  curUid = curMapUid = sceneState = 0;
  isLoadingScene = isMapReady = reloadScene = loadingFinished = cameBack = isInDungeon = false;
  sceneDeployEntitiesPo = {};
  targetTransmitPo = {};
  S_NpcVoiceTimeCache.clear();
}

}  // namespace G
