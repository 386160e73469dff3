/*
 * Loads assets and scenes out of bundles and shares them through two pools. An asynchronous
 * request passes Check, then AddTask queues tasks for its dependencies ahead of it; workers run
 * Load on them, and End passes the result to the task that needs it or to the caller. LoadAsset
 * does its work at once, without tasks. A pooled asset holds its bundle as long as it stays in
 * assetPool, and its dependencies once for each of its own holders.
 */
#include "resource/framework/ResourceLoader.h"

#include <ranges>

#include "engine/core/Files.h"
#include "engine/scene/Scene.h"
#include "framework/FrameworkLog.h"

namespace F {

using engine::Bundle;
using engine::World;

// A requested asset or scene, or an asset that another task needs.
struct ResourceLoader::Task {
  int id, priority;
  std::string assetName;
  bool isScene;
  Ptr<Task> mainTask;                       // the one that needs this asset
  std::function<void(const Target*)> done;  // null when it failed
  bool isDone = false;
  std::vector<Ref<Object>> dependencyAssets = {};  // those that have come
};

class ResourceLoader::Worker : public ITaskWorker<Task> {
 public:
  explicit Worker(ResourceLoader& loader) : loader_(loader) {}

  Ptr<Task> task() const override { return task_; }
  void Initialize() override {}
  void Update(float) override {}
  void Close() override { Reset(); }
  void Start(const Ptr<Task>& task) override {
    task_ = task;
    // The task may have ended before it got a worker, when one of its dependencies failed.
    if (!task->isDone) routine_ = loader_.manager_.StartRoutine(loader_.Load(task));
  }
  void Reset() override {
    loader_.manager_.StopRoutine(routine_);
    task_ = nullptr;
  }

 private:
  ResourceLoader& loader_;
  Ptr<Task> task_;
  engine::RoutineHandle routine_;
};

// Says that a worker is loading something, so that the others wait and share it.
class ResourceLoader::Loading {
 public:
  // Load tests the name and makes this guard with no wait between, so no two routines get past for
  // the same name. The destructor frees the name on an exception too.
  Loading(Names& names, std::string name) : names_(names), name_(names.insert(std::move(name)).first) {}
  Loading(const Loading&) = delete;
  ~Loading() { names_.erase(name_); }

 private:
  Names& names_;
  Names::iterator name_;
};

// Two counts protect a dependency. Say A needs B and A is requested twice: both have a spawnCount
// of 2, but dependencyCount_ for B is 1, for the one pooled A. When both holders have gone, the
// spawn counts are 0, yet no release pass takes B until A has left the pool.
struct ResourceLoader::AssetObject : ObjectBase {
  AssetObject(ResourceLoader& loader, std::string name, Target asset, std::vector<Ref<Object>> dependencyAssets,
              Target bundle)
      : ObjectBase(std::move(name), std::move(asset)),
        loader(loader),
        dependencyAssets(std::move(dependencyAssets)),
        bundle(std::move(bundle)) {
    for (const auto& needed : this->dependencyAssets) ++loader.dependencyCount_[needed];
  }

  bool customReleaseFlag() const override {
    const auto* asset = std::get_if<Ref<Object>>(&target);
    return !asset || !loader.dependencyCount_.contains(*asset);
  }
  void OnUnspawn() override {
    for (const auto& needed : dependencyAssets) loader.assetPool.Unspawn(needed);
  }
  void Release(bool) override {
    for (const auto& needed : dependencyAssets) {
      const auto count = loader.dependencyCount_.find(needed);
      if (--count->second == 0) loader.dependencyCount_.erase(count);
    }
    loader.bundlePool.Unspawn(bundle);
  }

  ResourceLoader& loader;
  const std::vector<Ref<Object>> dependencyAssets;
  const Target bundle;
};

struct ResourceLoader::BundleObject : ObjectBase {
  BundleObject(std::string name, const Ref<Bundle>& bundle) : ObjectBase(std::move(name), bundle), bundle(bundle) {}
  void Release(bool) override { bundle->Close(true); }

  const Ref<Bundle> bundle;
};

ResourceLoader::ResourceLoader(ResourceManager& manager, const EmberResourceHelper& helper) : manager_(manager) {
  assetPool.SetExpireTime(helper.assetExpireTime);
  assetPool.autoReleaseInterval = helper.assetAutoReleaseInterval;
  bundlePool.SetExpireTime(helper.bundleExpireTime);
  bundlePool.autoReleaseInterval = helper.bundleAutoReleaseInterval;
  for (int i = 0; i < helper.maxLoadTaskCount; ++i) taskPool_.AddWorker(New<Worker>(*this));
}

ResourceLoader::~ResourceLoader() = default;

void ResourceLoader::Update(float delta) {
  taskPool_.Update(delta);
  assetPool.Update(delta);
  bundlePool.Update(delta);
}

void ResourceLoader::Close() {
  // Loads stop before the pools close, and assets go before bundles, because releasing an asset
  // gives its bundle back to bundlePool.
  taskPool_.Close();
  assetPool.Close();
  bundlePool.Close();
}

// Both ways of loading rely on this having passed: they use the infos without a null test and
// would recurse without end on a circle. above is the path from the request down to here, copied
// for each branch, so A needing B and C that both need D is fine, while A needing B needing A
// throws.
void ResourceLoader::Check(std::string_view assetName, bool isScene, std::vector<std::string_view> above) const {
  const AssetInfo* asset = manager_.GetAssetInfo(assetName);
  const bool known = asset && manager_.GetBundleInfo(asset->bundleName);
  if (!known || std::ranges::find(above, assetName) != above.end()) {
    throw FrameworkException(
        above.empty()
            ? G::Format("Can not load {0} '{1}'.", isScene ? "scene" : "asset", assetName)
            : G::Format("Can not load dependency asset '{0}' when load asset '{1}'.", assetName, above.back()));
  }
  above.push_back(assetName);
  for (const std::string& needed : asset->dependencyAssetNames) Check(needed, false, above);
}

void ResourceLoader::AddTask(std::string_view assetName, int priority, bool isScene,
                             std::function<void(const Target*)> done) {
  try {
    Check(assetName, isScene);
  } catch (const std::exception& error) {
    FrameworkLog::LogError(error.what());
    return done(nullptr);
  }
  AddTask(New<Task>(Task{serial_++, priority, std::string(assetName), isScene, nullptr, std::move(done)}));
}

// What it needs is queued first. Each request has its own tasks for that: they hold the assets on its behalf.
void ResourceLoader::AddTask(const Ptr<Task>& task) {
  // When A needs B and B needs C, the order is C, B, A. They share the priority, since a task that
  // overtook its dependencies could fail in Load.
  for (const std::string& needed : manager_.GetAssetInfo(task->assetName)->dependencyAssetNames) {
    AddTask(New<Task>(Task{serial_++, task->priority, needed, false, task}));
  }
  taskPool_.AddTask(task);
}

void ResourceLoader::LoadAssetAsync(std::string_view assetName, int priority,
                                    ResourceManager::LoadAssetCallback callback) {
  AddTask(assetName, priority, false, [callback = std::move(callback)](const Target* asset) {
    if (callback) callback(asset ? std::get<Ref<Object>>(*asset) : nullptr);
  });
}

void ResourceLoader::LoadScene(std::string_view sceneAssetName, int priority, ResourceManager::SceneCallback callback) {
  AddTask(sceneAssetName, priority, true, [callback = std::move(callback)](const Target* scene) {
    if (callback) callback(scene ? Str(std::get<std::string>(*scene)) : Str());
  });
}

static std::string SceneOfAsset(std::string_view sceneAssetName) {
  const std::string name = std::string(engine::Files::NameOf(sceneAssetName));
  // town.json gives town, a name without the ending stays whole, and .json alone is kept, as
  // nothing would be left of it.
  const auto suffix = name.rfind(".json");
  return suffix == 0 ? name : name.substr(0, suffix);
}

engine::Routine ResourceLoader::Load(Ptr<Task> task) {
  const std::string& name = task->assetName;
  // A copy, which stays valid over the waits below, as does the name in the task that the routine
  // holds.
  const AssetInfo info = *manager_.GetAssetInfo(name);
  Ptr<ObjectBase> asset, bundle;
  try {
    while (loadingAssetNames_.contains(name)) co_await engine::NextFrame();
    if (!task->isScene) asset = assetPool.Spawn(name);
    if (!asset) {
      // Lives until the asset is in the pool, so those who wait find it there; after a failure the
      // next one tries for itself.
      const Loading loadingAsset(loadingAssetNames_, name);
      for (const std::string& needed : info.dependencyAssetNames) {
        while (loadingAssetNames_.contains(needed)) co_await engine::NextFrame();
        if (!assetPool.CanSpawn(needed)) {
          throw FrameworkException(G::Format("Can not find dependency asset object named '{0}'.", needed));
        }
      }

      while (loadingBundleNames_.contains(info.bundleName)) co_await engine::NextFrame();
      bundle = bundlePool.Spawn(info.bundleName);
      if (!bundle) {
        const Loading loadingBundle(loadingBundleNames_, info.bundleName);
        const auto request = Bundle::OpenAsync(BundlePath(info.bundleName));
        co_await request;
        bundle = ShareBundle(info.bundleName, request->Result());
      }

      if (task->isScene) {
        const std::string scene = SceneOfAsset(name);
        const auto request = World::LoadScene(scene, engine::LoadSceneMode::Add);
        co_await request;
        if (!World::Loaded(scene)) throw FrameworkException(G::Format("Can not load scene '{0}'.", name));
        asset = ShareAsset(name, name, task->dependencyAssets, bundle);
      } else {
        const auto request =
            static_cast<BundleObject&>(*bundle).bundle->AssetAsync(std::string(engine::Files::NameOf(name)));
        co_await request;
        asset = ShareAsset(name, request->Get(), task->dependencyAssets, bundle);
      }
    }
  } catch (const std::exception& error) {
    FrameworkLog::LogError(error.what());
    // Gives back the hold from Spawn or ShareBundle. It hasn't passed to an asset yet, as
    // ShareAsset is the last step that can throw.
    if (bundle) bundlePool.Unspawn(bundle->target);
  }
  End(*task, asset);
}

// The first ending of a task counts.
void ResourceLoader::End(Task& task, const Ptr<ObjectBase>& asset) {
  if (task.isDone) {
    if (asset) assetPool.Unspawn(asset->target);
    return;
  }
  task.isDone = true;
  if (!asset) {
    // No pooled asset has taken these holds over, so they are given back here.
    for (const auto& needed : task.dependencyAssets) assetPool.Unspawn(needed);
  }
  if (task.mainTask && !asset) {
    // The failure climbs to the request: with A needing B needing C, a failed C ends B and then A,
    // whose done gets null.
    End(*task.mainTask, nullptr);
  } else if (task.mainTask && task.mainTask->isDone) {
    // The task above has already failed and given back what it had, so it can't take this hold any
    // more.
    assetPool.Unspawn(asset->target);
  } else if (task.mainTask) {
    task.mainTask->dependencyAssets.push_back(std::get<Ref<Object>>(asset->target));
  }
  if (task.done) task.done(asset ? &asset->target : nullptr);
}

std::string ResourceLoader::BundlePath(const std::string& bundleName) const {
  const bool readOnly = manager_.GetBundleInfo(bundleName)->storageInReadOnly;
  return (readOnly ? EmberResourceHelper::readOnlyPath() : EmberResourceHelper::persistentPath()) + "/" + bundleName;
}

// Spawned for the caller. Somebody may have loaded the same meanwhile: then that one is shared.
Ptr<ObjectBase> ResourceLoader::ShareBundle(const std::string& name, const Ref<Bundle>& bundle) {
  if (!bundle) throw FrameworkException(G::Format("Can not load bundle '{0}'.", name));
  // LoadNow doesn't heed the loading names, so it can have opened the bundle while Load waited;
  // the second copy is closed.
  if (const auto known = bundlePool.Spawn(name)) {
    bundle->Close(true);
    return known;
  }
  const auto object = New<BundleObject>(name, bundle);
  // Registered as held, or the pass at the end of Register could release it at once. ShareAsset
  // does the same.
  bundlePool.Register(object, true);
  return object;
}

// The pooled asset takes over the caller's hold on the bundle.
Ptr<ObjectBase> ResourceLoader::ShareAsset(const std::string& name, Target asset,
                                           std::vector<Ref<Object>> dependencyAssets, const Ptr<ObjectBase>& bundle) {
  if (asset == Target()) throw FrameworkException(G::Format("Can not load asset '{0}'.", name));
  // Each pooled asset holds its bundle once, whatever its own spawnCount: three pooled assets from
  // one bundle make 3. A known asset has its hold already, so the caller's goes back.
  if (const auto known = assetPool.Spawn(name)) {
    bundlePool.Unspawn(bundle->target);
    return known;
  }
  const auto object = New<AssetObject>(*this, name, std::move(asset), std::move(dependencyAssets), bundle->target);
  assetPool.Register(object, true);
  return object;
}

Ref<Object> ResourceLoader::LoadAsset(std::string_view assetName) {
  try {
    Check(assetName);
    return LoadNow(std::string(assetName));
  } catch (const std::exception& error) {
    FrameworkLog::LogError(error.what());
    return {};
  }
}

Ref<Object> ResourceLoader::LoadNow(const std::string& name) {
  const AssetInfo& info = *manager_.GetAssetInfo(name);
  std::vector<Ref<Object>> dependencyAssets;
  Ptr<ObjectBase> bundle;
  try {
    // Dependencies are loaded even if the asset is pooled, since OnUnspawn will give each back
    // once for this hold too. They come last to first, but inserting in front keeps the listed
    // order: for B, C it loads C, then B, and ends with B, C.
    for (const std::string& needed : info.dependencyAssetNames | std::views::reverse) {
      dependencyAssets.insert(dependencyAssets.begin(), LoadNow(needed));
    }
    auto asset = assetPool.Spawn(name);
    if (!asset) {
      bundle = bundlePool.Spawn(info.bundleName);
      if (!bundle) bundle = ShareBundle(info.bundleName, Bundle::Open(BundlePath(info.bundleName)));
      asset =
          ShareAsset(name, static_cast<BundleObject&>(*bundle).bundle->Asset(std::string(engine::Files::NameOf(name))),
                     dependencyAssets, bundle);
    }
    return std::get<Ref<Object>>(asset->target);
  } catch (...) {
    // Each level gives back its own holds and throws on, up to LoadAsset, which logs the error
    // once.
    if (bundle) bundlePool.Unspawn(bundle->target);
    for (const auto& needed : dependencyAssets) assetPool.Unspawn(needed);
    throw;
  }
}

engine::Routine ResourceLoader::UnloadScene(std::string sceneAssetName, ResourceManager::SceneCallback callback) {
  // A scene's target is its name, so no object is needed to give it back.
  assetPool.Unspawn(sceneAssetName);
  const auto request = World::UnloadScene(SceneOfAsset(sceneAssetName));
  if (!request) co_return;
  co_await request;
  if (callback) callback(sceneAssetName);
}

}  // namespace F
