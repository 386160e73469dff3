#pragma once

#include "engine/assets/Bundle.h"
#include "engine/scene/Routine.h"
#include "framework/TaskPool.h"
#include "resource/framework/ObjectPool.h"
#include "resource/framework/ResourceManager.h"

namespace F {

// Loads assets and scenes with a few workers, what they depend on first. Loaded assets and their bundles are shared
// through two pools.
class ResourceLoader {
 public:
  ResourceLoader(ResourceManager& manager, const EmberResourceHelper& helper);
  ~ResourceLoader();

  void Update(float delta);
  void Close();

  Ref<Object> LoadAsset(std::string_view assetName);
  void LoadAssetAsync(std::string_view assetName, int priority, ResourceManager::LoadAssetCallback callback);
  void LoadScene(std::string_view sceneAssetName, int priority, ResourceManager::SceneCallback callback);
  engine::Routine UnloadScene(std::string sceneAssetName, ResourceManager::SceneCallback callback);

  ObjectPool assetPool{"Asset Pool", true}, bundlePool{"Bundle Pool", true};

 private:
  struct Task;
  class Worker;
  class Loading;
  struct AssetObject;
  struct BundleObject;
  using Target = ObjectBase::Target;
  using Names = std::set<std::string, std::less<>>;

  // Raises when the asset, or one that it needs, is unknown or needs itself.
  void Check(std::string_view assetName, bool isScene = false, std::vector<std::string_view> above = {}) const;
  void AddTask(std::string_view assetName, int priority, bool isScene, std::function<void(const Target*)> done);
  void AddTask(const Ptr<Task>& task);
  engine::Routine Load(Ptr<Task> task);
  void End(Task& task, const Ptr<ObjectBase>& asset);
  Ref<Object> LoadNow(const std::string& name);

  std::string BundlePath(const std::string& bundleName) const;
  Ptr<ObjectBase> ShareBundle(const std::string& name, const Ref<engine::Bundle>& bundle);
  Ptr<ObjectBase> ShareAsset(const std::string& name, Target asset, std::vector<Ref<Object>> dependencyAssets,
                             const Ptr<ObjectBase>& bundle);

  ResourceManager& manager_;
  TaskPool<Task> taskPool_;
  int serial_ = 0;
  std::map<Ref<Object>, int> dependencyCount_;  // how many pooled assets need an asset
  Names loadingAssetNames_, loadingBundleNames_;
};

}  // namespace F
