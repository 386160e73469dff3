#pragma once

#include "resource/bundles/AssetBundleManager.h"

namespace G {

// Loads the scenes of bundles, one at a time. Of the requests that pile up during a load only the newest is carried
// out.
class SceneLoader : public SingletonEmber<SceneLoader> {
 public:
  using OnSceneLoadedCallbackDelegate = std::function<void(const std::string& sceneName)>;

  // `failed` runs when there is no such scene or its bundle didn't come, unless a newer request goes on.
  static void LoadAsync(std::string_view sceneBundleName, std::string_view sceneName, engine::LoadSceneMode mode,
                        OnSceneLoadedCallbackDelegate callback = {}, std::function<void()> failed = {});

  static bool isLoadingSene();
  static bool HasWaiting() { return !Instance()->queue_.empty(); }
  static float progess();

  // Shows or hides all that the scene holds.
  static void SceneActive(const Ref<engine::Scene>& scene, bool active);
  static void SceneActive(std::string_view sceneName, bool active) {
    SceneActive(engine::World::Loaded(sceneName), active);
  }

 protected:
  void Created() override;
  void Frame() override;
  void LateFrame() override;

 private:
  struct LoadSceneInfo {
    std::string sceneBundleName, sceneName;
    engine::LoadSceneMode mode = engine::LoadSceneMode::Replace;
    OnSceneLoadedCallbackDelegate callback = {};
    std::function<void()> failed = {};
  };
  struct FirstLoad {
    std::string bundleName;
    float startTime;
  };

  void OnSceneLoaded(const Ref<engine::Scene>& scene, engine::LoadSceneMode mode);
  void OnSceneUnloaded(const Ref<engine::Scene>& scene);
  engine::Routine Finish(std::string sceneName, OnSceneLoadedCallbackDelegate callback);
  void Fail();
  void End();

  std::vector<LoadSceneInfo> queue_;
  LoadSceneInfo current_;
  Ptr<AssetBundleLoadLevelOperation> operation_;  // until its scene is there
  std::map<std::string, FirstLoad, std::less<>> loaded_;
};

}  // namespace G
