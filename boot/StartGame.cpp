/*
 * Does the work behind the stages of the boot and reports the end of each by an event to GameFsm:
 * scene loaded, bundle manager ready, bundle loaded, protocol ready. Later loadScene brings in the
 * role's scene. Each such load carries a number, and its callbacks count only while that number is
 * the latest. The routines run on the GameFsm component, so it must exist before they are started.
 */
#include "boot/StartGame.h"

#include "boot/GameFsm.h"
#include "boot/Startup.h"
#include "config/helpers/GameApp.h"
#include "engine/assets/Font.h"
#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/device/App.h"
#include "engine/motion/AnimatorController.h"
#include "engine/scene/Scene.h"
#include "engine/space/Records.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/CommandManager.h"
#include "resource/bundles/AssetProxy.h"
#include "resource/bundles/SceneLoader.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/helpers/Localized.h"
#include "ui/images/SpriteManager.h"
#include "util/DebugUtil.h"
#include "util/MaskWord.h"
#include "util/host/TalkingDataUtil.h"
#include "world/camera/CameraController.h"
#include "world/scene/SceneController.h"

namespace G {

// To be called once: the handler is never removed, and a second one would send the event twice for
// each scene.
void StartGame::LoadLevel() {
  Startup::LoadLevel("mainScene");
  engine::DeviceUse::runInBackground = true;
  // After every scene; only the first one moves the boot on.
  engine::World::SceneLoaded().Add(
      [](const Ref<engine::Scene>&, engine::LoadSceneMode) { GameFsm::SendEvent({}, GameFsm::MANAGER_SCENE_LOADED); });
}

void StartGame::InitRequireTool() {
  AssetBundleManager::DisableLog();
  // GameApp::init below doesn't wait for the manager; only the callback tells that it is ready.
  AssetBundleManager::InitManager([] { GameFsm::SendEvent({}, GameFsm::ASSETBUNDLE_MANAGER_READY); });
  GameApp::init();
}

void StartGame::LoadAssetBundle() { GameFsm::Instance()->StartRoutine(AssetBundleLoad()); }
void StartGame::InitProtocol() { GameFsm::Instance()->StartRoutine(initProtocal()); }

// The event hangs on the second load alone and is sent even if that yields nothing. Neither the
// first load nor the list of words is waited for.
Routine StartGame::AssetBundleLoad() {
  co_await Seconds(0.1f);
  // It stays open for the whole run: each scene reads who stands in it.
  static constexpr char kDeployment[] = "config_bundle_scenedeploy", kFirst[] = "201001";
  AssetLoader::LoadAsync<engine::TextAsset>(kDeployment, kFirst, [](const auto& asset) {
    if (!asset) AssetBundleManager::LoadAssetSync(kDeployment, kFirst);  // the loader has given up its hold
  });
  // The tables are read from this bundle before the first change of scenes closes it.
  AssetLoader::LoadAsync<engine::TextAsset>("config_bundle_yul", "actheadtall",
                                            [](const auto&) { GameFsm::SendEvent({}, GameFsm::ASSETBUNDLE_LOADED); });
  co_await Seconds(0.1f);
  MaskWord::Instance().MaskWords("1");  // begins to load the list of words
}

// Spreads the preloading over time, so that no single frame bears it all. The ten pauses, four of
// them in the loop over the roles, make this stage last about a second at least.
Routine StartGame::initProtocal() {
  constexpr float kPause = 0.1f;
  static constexpr std::pair<const char*, const char*> sprites[] = {
      {"numberOld", "ability_nub00"},
      {"TitleIcon", "1"},
      {"CharacterInfo", "xiuwei_01"},
      {"ChatChannel", "chat_current"},
      {"chat_emotion", "bigbiaoqing_1001_001"},
      {"Icon2", "100040"},
      {"Cmd", "New"},
      {"PetQuality", "pet_touxiangkuang_pinzhi_SSS"},
      {"NewPetSkill", "200001"},
      {"ResourceIcon", "100001"},
      {"ItemIcon", "6004"},
      {"NewEquipIcon1", "401111"},
      {"BuffFloat", "chengmocg"},
      {"SystemOpenLoad", "cheicon_baoshingmocg"},
      {"CareerProfile", "clan_1"},
      {"Number", "0"},
      {"PetHead", "newpet_1"},
      {"DecoShow1", "171001"},
      {"Buff", "buff_chenmo"},
      {"QualityIcon", "quality_icon_1"},
      {"WuXueSkillIcon", "Hero_icon_413002"},
      {"BattlePower", "zongzhanli_huang_00"},
      {"StarQuality", "Star0"},
      {"OperationIcon", "cj_qtl"},
      {"WuXueIcon", "wuxue_icon_bg01"},
      {"WuZheJingJieS", "wjzz_lv2_01"},
  };
  co_await Seconds(kPause);
  CommandManager::init();
  co_await Seconds(kPause);
  // The results are dropped: the point is to have them loaded ahead of their first use. The stage
  // doesn't wait for them.
  for (const auto& [atlas, sprite] : sprites) SpriteManager::LoadSpriteAsync(atlas, sprite, [](const auto&) {});
  co_await Seconds(kPause);
  for (const char* role : {"10001", "10002", "10003", "10005"}) {
    // Role 10001 takes "Role_10001" from "player_animator_bundle_role_10001".
    AssetLoader::LoadAsync<engine::AnimatorOverrideController>(std::string("player_animator_bundle_role_") + role,
                                                               std::string("Role_") + role, [](const auto&) {});
    co_await Seconds(kPause);
  }
  ResourcesMgr::Load<engine::Font>("Font/FZZYJT");
  for (const char* part : {"UI/PropTip/Text", "UI/PropTip/Divider"}) ResourcesMgr::Load<SceneNode>(part);
  ResourcesMgr::Load<engine::Material>("SpriteDefaultGray");
  ResourcesMgr::Load<engine::Texture>("Image/DissolveTex");
  for (const char* part : {"UI/HeadInfoView/CharacterInfoBar", "UI/Buff/BuffItemTemplate", "Template/Common/ItemCell",
                           "Template/ShadowProjector"}) {
    ResourcesMgr::Load<SceneNode>(part);
  }
  co_await Seconds(kPause);
  TalkingDataUtil::AddBuriedEventID(7);
  co_await Seconds(kPause);
  RedPointMgr::Init();
  co_await Seconds(kPause);
  // Comes last, so whoever acts on it finds CommandManager and RedPointMgr set up.
  GameFsm::SendEvent({}, GameFsm::PROTOCOL_READY);
}

void StartGame::loadScene() {
  _isLoadFinished = false;
  // Raising the number makes older loads stale: once _loads goes from 1 to 2, whatever load 1
  // still reports is ignored.
  GameFsm::Instance()->StartRoutine(StartSceneLoaded(++_loads));
}

Routine StartGame::StartSceneLoaded(int load) {
  while (SceneLoader::isLoadingSene()) co_await NextFrame();
  // Much can change during the wait. This also makes sure of curScenePo, which the next line
  // reads: a mapScence of 1001 gives the scene "1001" in "scene_bundle_1001".
  if (!Instance().IsWanted(load)) co_return;
  const std::string name = std::to_string(SceneController::curScenePo->mapScence);
  SceneLoader::LoadAsync(
      "scene_bundle_" + name, name, engine::LoadSceneMode::Replace,
      [load](const std::string& sceneName) {
        if (Instance().IsWanted(load)) Instance().SceneLoadedCallback(sceneName);
      },
      [load] {
        if (!Instance().IsWanted(load)) return;
        AskAgain([] {
          // The scene may have arrived while the question stood open; then OK loads nothing.
          if (!Instance()._isLoadFinished) Instance().loadScene();
        });
      });
}

// Clearing curScenePo calls off a load as surely as starting a newer one.
bool StartGame::IsWanted(int load) const { return load == _loads && SceneController::curScenePo; }

// The loading screen covers everything: without a question the player could never leave it.
void StartGame::AskAgain(std::function<void()> load) {
  // There is no close button, so OK is the one answer offered; the load to repeat is kept in its
  // action until then.
  MessageBox::Show({.title = Localized(21800101),
                    .msg = Localized(70002284),
                    .okAction =
                        [load = std::move(load)] {
                          AssetBundleManager::ClearBundles();  // else what has failed isn't asked for again
                          load();
                        },
                    .layerOption = CanvasLayerOption::Quit,
                    .hideCloseBtn = true});
}

void StartGame::SceneLoadedCallback(const std::string& sceneName) {
  // Another scene is already in line, so this one isn't set up and _isLoadFinished stays as it is.
  if (SceneLoader::HasWaiting()) {
    DebugUtil::log("SceneLoadedCallback() 加载场景队列不为空", DebugUtil::INFO);
    return;
  }
  engine::World::SetActiveScene(engine::World::Loaded(sceneName));
  const std::string bundle = "scene_bundle_" + sceneName;
  // The scene is in memory by now and its bundle can go. The lookup wants the name with ".bundle",
  // the unloading the name without.
  if (AssetBundleManager::GetLoadedAssetBundle(bundle + ".bundle")) AssetBundleManager::UnloadAssetBundle(bundle);
  // Runs once for each loadScene, which lowers the flag. The old cache is emptied before the story
  // model goes in, or the model would be at risk of going with it.
  if (SceneController::Instance() && !_isLoadFinished) {
    _isLoadFinished = true;
    AssetProxy::UnloadCachedAssets();
    AssetProxy::loadStoryModelToCache();
    CameraController::EnableCamera(true);
    return;
  }
  // Reached without a SceneController, or when this load was finished before: the creatures are
  // then asked for directly.
  DebugUtil::log("加载场景异常，发送玩家传送地图消息刷出玩家", DebugUtil::INFO);
  SceneController::RequestCreatures();
}

}  // namespace G
