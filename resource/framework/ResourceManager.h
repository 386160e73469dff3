#pragma once

#include "framework/FrameworkModule.h"
#include "util/Names.h"

namespace F {

class DownloadManager;
class ObjectPool;
class ResourceChecker;
class ResourceLoader;

struct AssetInfo {
  std::vector<std::string> dependencyAssetNames;
  std::string bundleName;
};

struct BundleInfo {
  int size = 0;  // in bytes
  int hash = 0;
  bool storageInReadOnly = false;  // else in the persistent folder

  bool SameContent(const BundleInfo& other) const { return size == other.size && hash == other.hash; }
};

enum class ResourceMode { None, Debug, Package, Updatable };
enum class CheckVersionListResult { Updated, NeedUpdate };

struct ResourceUpdateEventArgs {
  std::string name, url, path;
  std::int64_t currentSize;
  int fileSize;
  int retryCount;  // attempts that failed before
};

struct ResourceUpdateFailureEventArgs {
  std::string name, url;
  int retryCount, totalRetryCount;  // equal after the last attempt
  std::string errorMessage;
};

// Where the resources lie and how long idle ones are kept, in seconds.
class EmberResourceHelper : public engine::Component {
 public:
  static std::string readOnlyPath();
  static std::string persistentPath();
  static std::string temporaryPath();

  ResourceMode resourceMode = ResourceMode::Package;
  float assetAutoReleaseInterval = 1, assetExpireTime = 10;
  float bundleAutoReleaseInterval = 2, bundleExpireTime = 30;
  int maxLoadTaskCount = 2;
};

// Knows which bundle holds an asset and what the asset depends on, loads assets and scenes, and updates the bundles.
// Without its helper it does nothing.
class ResourceManager : public FrameworkModule {
 public:
  using LoadAssetCallback = std::function<void(const Ref<Object>& asset)>;  // none when it failed
  using SceneCallback = std::function<void(const Str& sceneAssetName)>;     // none when it failed

  ResourceManager();
  ~ResourceManager() override;

  int priority() const override { return 66; }
  void UpdateInternal(float delta) override;
  void Close() override;

  void SetResourceHelper(const Ref<EmberResourceHelper>& helper);
  void SetDownloadManager(const Ref<DownloadManager>& downloadManager);

  // Fills the tables from the list in the package.
  void InitResources(std::function<void()> callback);

  bool HasAsset(std::string_view assetName) const { return GetAssetInfo(assetName) != nullptr; }
  Ref<Object> LoadAsset(std::string_view assetName);
  // Calls back once, unless the name is empty.
  void LoadAssetAsync(std::string_view assetName, int priority, LoadAssetCallback callback);
  // To be called once for each load.
  void UnloadAsset(const Ref<Object>& asset);
  void LoadScene(std::string_view sceneAssetName, int priority, SceneCallback callback);
  void UnloadScene(std::string_view sceneAssetName, SceneCallback callback);
  // To set how many idle objects are kept and for how long.
  ObjectPool& assetPool();
  ObjectPool& bundlePool();

  // An update: fetch the version list if it is old, compare the resources with it, fetch those that differ.
  // The checker ends with the check that finds nothing or with the update; then nothing more happens here.
  CheckVersionListResult CheckVersionList(int latestInternalResourceVersion) const;
  void UpdateVersionList(std::function<void(bool success)> callback);
  void CheckResources(std::function<void(int updateCount, std::int64_t updateTotalFileSize)> callback);
  void UpdateResources(std::function<void(int failedCount)> callback);
  int updateRetryCount() const;
  void SetUpdateRetryCount(int count);
  int updateWaitingCount() const;
  int updatingCount() const;

  engine::Event<const ResourceUpdateEventArgs&> ResourceUpdateStart, ResourceUpdateChanged, ResourceUpdateSuccess;
  engine::Event<const ResourceUpdateFailureEventArgs&> ResourceUpdateFailure;
  std::string updatePrefixUrl;  // where the version list and the bundles are fetched from

  // Null when unknown.
  const AssetInfo* GetAssetInfo(std::string_view assetName) const;
  const BundleInfo* GetBundleInfo(std::string_view bundleName) const;
  const std::string& appVersion() const { return appVersion_; }
  int resVersion() const { return resVersion_; }
  ResourceMode resourceMode() const { return resourceMode_; }
  std::size_t assetCount() const { return assetInfos_.size(); }
  std::size_t bundleCount() const { return bundleInfos_.size(); }
  std::string currentVariant;

  // The names of bundles under a name. A group is ready when all of them are known.
  std::map<std::string, std::vector<std::string>, std::less<>> bundleGroups;
  std::size_t bundleGroupCount() const { return bundleGroups.size(); }
  bool GetBundleGroupReady(std::string_view name) const;

 private:
  friend class ResourceChecker;
  void DropChecker();

  ResourceMode resourceMode_ = ResourceMode::None;
  std::string appVersion_;
  int resVersion_ = 0;
  std::map<std::string, AssetInfo, std::less<>> assetInfos_;
  std::map<std::string, BundleInfo, std::less<>> bundleInfos_;
  std::map<std::string, BundleInfo, std::less<>> readWriteBundleInfos_;  // those in the persistent folder
  Ptr<ResourceChecker> checker_;
  std::unique_ptr<ResourceLoader> loader_;
};

}  // namespace F
