/*
 * Answers the back key and carries a chain of startup steps that report their progress. The chain
 * has two entries that are bound by name: one leads through the resource and configuration
 * messages, the other through the time step to network, interface and login. Both share the
 * percentage last shown, to which many steps add their part. Besides this, the class loads and
 * hides scenes, empties the video folder, restarts the application and shows the opening effect.
 */
#include "boot/YULStartup.h"

#include <filesystem>

#include "boot/BootNotes.h"
#include "config/helpers/GameApp.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/App.h"
#include "engine/device/Input.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/scene/Scene.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "framework/Facade.h"
#include "gm/console/Console.h"
#include "login/UserProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/SDKInterface.h"
#include "net/CommandManager.h"
#include "resource/bundles/AssetLoader.h"
#include "resource/bundles/SceneLoader.h"
#include "ui/UIClean.h"
#include "ui/UIManager.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/input/LateKeys.h"
#include "util/DebugUtil.h"
#include "util/host/JARUtility.h"
#include "util/host/TalkingDataUtil.h"
#include "world/effects/EffectController.h"

namespace G {

void YULStartup::Fields(Binder& b) {
  b.Field(Effect, "Effect");
  // These strings are what a scene's events refer to, so they must stay as they are even if the
  // methods are renamed.
  b.Op("AssetBundleManagerInitWorksDone", &YULStartup::AssetBundleManagerInitWorksDone);
  b.Op("OnLocalizationTextLoadedCallback", &YULStartup::OnLocalizationTextLoadedCallback);
}

void YULStartup::Frame() {
  if (!Input::KeyReleased(Input::kEscape) || Console::TakesEscape()) return;
  // Read before CloseFront runs, so that closing a window can't change the answer. A late press
  // still closes the window in front; it only never leads to quitting.
  const bool late = LateKeys::IsLateToLeave(nullptr);  // it was meant for what has gone, and nobody wants to quit
  if (UIClean::CloseFront() || late) return;
  // With an SDK present, its own exit takes the place of the confirmation below.
  if (HvsdkGameHandler::Sdk) return HvsdkGameHandler::Sdk->exit();
  SDKInterface::ConfirmExit(CloseGame, CanvasLayerOption::Quit);
}

void YULStartup::CloseGame() { engine::App::Quit(); }

void YULStartup::showLoadProcess(std::string_view tips, int process) {
  _process = process;
  // Text and percentage travel as one string with a bar between them, as in "正在登录|100".
  NoteSender::SendNotification(NotificationConstant::SHOW_LOADING_GAME_DATA,
                               std::string(tips) + "|" + std::to_string(process));
}

void YULStartup::AssetBundleManagerInitWorksDone() { StartRoutine(PreLoadAssetBundle()); }

Routine YULStartup::PreLoadAssetBundle() {
  showLoadProcess("正在准备资源", 0);
  // Lets a frame pass with the first message before the next step replaces it.
  co_await NextFrame();
  StartRoutine(LoadAllStaticData());
}

Routine YULStartup::LoadAllStaticData() {
  showLoadProcess("正在读取配置", _process + 75);
  co_await Seconds(0.1f);
  showLoadProcess("配置读取完成", _process + 75);
}

void YULStartup::OnLocalizationTextLoadedCallback() { StartRoutine(YULGameStartup()); }

Routine YULStartup::YULGameStartup() {
  co_await EndOfFrame();
  showLoadProcess("正在启动游戏", _process + 2);
  co_await Seconds(0.1f);
  showLoadProcess("正在校准时间", _process + 2);
  // Has returned before enterGame starts, so the network step comes after it.
  GameApp::init();
  co_await Seconds(0.1f);
  StartRoutine(enterGame());
}

Routine YULStartup::enterGame() {
  showLoadProcess("正在准备网络", _process + 2);
  CommandManager::init();
  co_await NextFrame();
  showLoadProcess("正在准备界面", _process + 2);
  co_await NextFrame();
  showLoadProcess("正在清理缓存", _process + 2);
  deleteVideo();
  co_await NextFrame();
  showLoadProcess("正在登录", 100);
  TalkingDataUtil::AddBuriedEventID(7);
  const auto user = Facade::Proxy<UserProxy>();
  // Without the proxy the chain ends here: no login is shown and the last message is not sent.
  if (!user) co_return;
  user->UserShowLogin(true);
  co_await Seconds(1);
  showLoadProcess("登录准备完成", _process + 2);
}

void YULStartup::SceneLoaded(const Ref<Scene>& scene, engine::LoadSceneMode) {
  static constexpr std::array<std::string_view, 4> kHidden{"2101", "2102", "2103", "2105"};
  if (std::ranges::find(kHidden, scene->Name()) == kHidden.end()) return;
  // The routine runs on the AssetLoader, so the wait for the scene isn't tied to this component.
  // Of the scenes that loadSceneAndRole asks for, 2100 and 9001 aren't in the list and stay as
  // they are.
  AssetLoader::Instance()->StartRoutine(SetSceneActive(scene, false));
}

// The scene is taken by value, because a coroutine goes on after its caller has returned and a
// reference could dangle by then.
Routine YULStartup::SetSceneActive(Ref<Scene> scene, bool active) {
  while (scene && !scene->IsLoaded()) co_await NextFrame();
  // The scene may have gone during the wait, which also ends the loop above, so it is tested
  // again.
  if (scene) SceneLoader::SceneActive(scene, active);
}

void YULStartup::loadSceneAndRole() {
  for (const char* scene : {"2100", "2101", "2102", "2103", "2105", "9001"}) loadScene(scene);
}

void YULStartup::loadScene(std::string_view sceneName) {
  // Add keeps the scenes that are already there, which lets several be loaded side by side.
  engine::World::LoadScene(sceneName, engine::LoadSceneMode::Add);
}

void YULStartup::deleteVideo() {
  const std::string folder = engine::App::Persistent() + "/Video";
  // create_directories gives true only when it has made something. False means that the folder was
  // there before and may hold files, so only then is it emptied.
  if (!std::filesystem::create_directories(folder)) deleteDirs(folder);
}

void YULStartup::deleteDirs(const std::string& dirs) {
  if (!std::filesystem::is_directory(dirs)) return;
  // The paths are gathered first, since it is unspecified whether a directory iterator notices
  // files removed while it runs.
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(dirs)) {
    if (!entry.is_directory()) files.push_back(entry.path());
  }
  for (const auto& file : files) {
    DebugUtil::log("删除文件:" + file.string() + "__over", DebugUtil::INFO);
    // This overload throws when a removal fails, which ends the loop and leaves the remaining
    // files.
    std::filesystem::remove(file);
  }
}

Routine YULStartup::restartApplication() {
  co_await Seconds(1);
  DebugUtil::log("----------重启", DebugUtil::INFO);
  JARUtility::restartApplication();
}

void YULStartup::playNewEffect() {
  const auto dungeon = Facade::Proxy<MainDungeonProxy>();
  if (!Effect || !dungeon || !dungeon->isInNewBieDungeon()) return;
  Effect->SetActive(true);
  // The parent comes first, because the anchors and offsets below are relative to its rectangle.
  Effect->SetParent(Ref<SceneNode>(&UIManager::GetCanvasLayer(CanvasLayerOption::UIEffect)->Node()));
  auto& rect = Effect->NeedRect();
  // Anchors in opposite corners stretch the effect with its parent, and the offsets add one unit
  // on each side: over a parent of 1334 by 750 it measures 1336 by 752.
  rect.SetAnchors({0, 0}, {1, 1});
  rect.SetOffsetMin({-1, -1});
  rect.SetOffsetMax({1, 1});
  // Set after the change of parent, so that no scale left over from it remains.
  Effect->Transform().SetLocalScale({1, 1, 1});
  SceneNodeExtension::SetLayerIncludeChildren(Effect, "UI");
  if (const auto effects = EffectController::Instance()) effects->playEffect(Effect, false, 1);
}

Routine YULStartup::PlayOver(Ref<ClipPlayer> ani) {
  for (;;) {
    // A missing player counts as finished. The answer is taken once per round, so the round that
    // hides the effect is also the one that leaves the loop, after the end of that frame.
    const bool playing = ani && ani->IsPlaying("zimu 3");
    if (!playing && Effect) Effect->SetActive(false);
    co_await EndOfFrame();
    if (!playing) break;
  }
  Destroy(Effect);
}

}  // namespace G
