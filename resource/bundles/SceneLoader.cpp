/*
 * Loads scenes from bundles one after another. LoadAsync only queues a request; Frame starts it,
 * and either the world's event or Fail ends it. The loading flag stays set from the start until
 * End, which is what keeps a second load from beginning.
 */
#include "resource/bundles/SceneLoader.h"

#include "engine/scene/Clock.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

using engine::World;

// Also asked for where no loader has been made yet.
struct SceneLoadState {
  bool loading = false;
  float progress = 0;
};

static engine::EngineStatic<SceneLoadState> sceneLoad;

bool SceneLoader::isLoadingSene() { return sceneLoad->loading; }
float SceneLoader::progess() { return sceneLoad->progress; }

void SceneLoader::LoadAsync(std::string_view sceneBundleName, std::string_view sceneName, engine::LoadSceneMode mode,
                            OnSceneLoadedCallbackDelegate callback, std::function<void()> failed) {
  Instance()->queue_.push_back(
      {std::string(sceneBundleName), std::string(sceneName), mode, std::move(callback), std::move(failed)});
}

void SceneLoader::SceneActive(const Ref<engine::Scene>& scene, bool active) {
  if (!scene) return;
  for (const auto& root : scene->Roots()) root->SetActive(active);
}

void SceneLoader::Created() {
  World::SceneLoaded().Add(this, &SceneLoader::OnSceneLoaded);
  World::SceneUnloaded().Add(this, &SceneLoader::OnSceneUnloaded);
}

void SceneLoader::Frame() {
  if (operation_ && operation_->Done()) {  // and yet no scene has come
    if (!operation_->Failed()) AssetBundleManager::UnloadAssetBundle(current_.sceneBundleName);
    Fail();
  }
  if (sceneLoad->loading || queue_.empty()) return;
  current_ = std::move(queue_.front());
  queue_.erase(queue_.begin());
  sceneLoad->progress = 0;
  operation_ = AssetBundleManager::LoadLevelAsync(current_.sceneBundleName, current_.sceneName, current_.mode);
  if (!operation_) return Fail();
  sceneLoad->loading = true;
  // Marks the scene as this loader's own, which both scene events check. Entries are not removed,
  // and a scene loaded again keeps its first one.
  loaded_.try_emplace(current_.sceneName, current_.sceneBundleName, engine::Clock::RealTime());
}

void SceneLoader::Fail() {
  DebugUtil::log("no scene " + current_.sceneName + " in bundle " + current_.sceneBundleName, DebugUtil::ERROR);
  AssetBundleManager::ClearBundles();  // so that the next attempt fetches it anew
  End();
  // End has already run and the callback has left `current_`, so a request made from inside it
  // finds the loader idle.
  if (const auto failed = std::exchange(current_.failed, {}); failed && queue_.empty()) failed();
}

void SceneLoader::LateFrame() {
  if (operation_) sceneLoad->progress = operation_->Progress();
}

void SceneLoader::End() {
  operation_ = nullptr;
  sceneLoad->loading = false;
}

void SceneLoader::OnSceneLoaded(const Ref<engine::Scene>& scene, engine::LoadSceneMode) {
  const auto first = loaded_.find(scene->Name());
  if (first == loaded_.end()) return;  // somebody else's
  AssetBundleManager::UnloadAssetBundle(first->second.bundleName);
  sceneLoad->progress = 1;
  // Dropped here so that Frame doesn't take the finished operation for one that brought no scene.
  operation_ = nullptr;
  const auto callback = std::exchange(current_.callback, {});
  if (queue_.empty()) {
    StartRoutine(Finish(scene->Name(), callback));
    return;
  }
  // With A, B and C waiting only C stays; A and B are dropped without either of their callbacks.
  queue_.erase(queue_.begin(), queue_.end() - 1);
  End();
  if (callback) callback(scene->Name());
}

// Takes its arguments by value because the routine goes on after the caller's have gone.
engine::Routine SceneLoader::Finish(std::string sceneName, OnSceneLoadedCallbackDelegate callback) {
  co_await engine::NextFrame();
  if (callback) {
    engine::Guard("scene loaded", [&] { callback(sceneName); });
    AssetBundleManager::Log(Format("Scene [{0}] was loaded in {1} seconds", sceneName,
                                   engine::Clock::RealTime() - loaded_.at(sceneName).startTime));
  }
  // After the callback, so isLoadingSene() is still true inside it and a request made there waits
  // for a later Frame.
  End();
}

void SceneLoader::OnSceneUnloaded(const Ref<engine::Scene>& scene) {
  // Scenes loaded by others cause no clean-up here.
  if (loaded_.contains(scene->Name())) engine::Assets::UnloadUnused();
}

}  // namespace G
