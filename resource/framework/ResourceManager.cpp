/*
 * Stands in front of a checker, which updates the bundles, and a loader, which opens assets and
 * scenes, and passes calls on to them. Both are made by SetResourceHelper; until then loads give
 * nothing, update calls are ignored, and UnloadScene and the pool getters raise. The tables of
 * assets and bundles kept here are what the lookups answer from. The checker can go while the
 * loader stays, so its calls test for it separately. Close takes everything down again.
 */
#include "resource/framework/ResourceManager.h"

#include "engine/device/App.h"
#include "framework/FrameworkLog.h"
#include "resource/framework/ResourceChecker.h"
#include "resource/framework/ResourceLoader.h"

namespace F {

std::string EmberResourceHelper::readOnlyPath() { return engine::App::Packed() + "/ab_res"; }
std::string EmberResourceHelper::persistentPath() { return engine::App::Persistent() + "/ab_res"; }
std::string EmberResourceHelper::temporaryPath() { return engine::App::Temporary() + "/ab_res"; }

ResourceManager::ResourceManager() = default;
ResourceManager::~ResourceManager() = default;

// A null helper changes nothing. A second call replaces both checker and loader, so references got
// from assetPool or bundlePool before it no longer hold.
void ResourceManager::SetResourceHelper(const Ref<EmberResourceHelper>& helper) {
  if (!helper) return;
  resourceMode_ = helper->resourceMode;
  checker_ = New<ResourceChecker>(*this);
  loader_ = std::make_unique<ResourceLoader>(*this, *helper);
}

void ResourceManager::SetDownloadManager(const Ref<DownloadManager>& downloadManager) {
  if (checker_) checker_->SetDownloadManager(downloadManager);
}

void ResourceManager::UpdateInternal(float delta) {
  // The local copy keeps the checker alive until its Update returns, even when DropChecker clears
  // the member meanwhile.
  if (const auto checker = checker_) checker->Update();  // which may drop itself
  if (loader_) loader_->Update(delta);
}

// The order matters: the routines stop before the loader goes, and the tables are cleared last
// because the loader holds a reference to this manager.
void ResourceManager::Close() {
  DropChecker();
  StopRoutines();
  if (loader_) loader_->Close();
  loader_ = nullptr;
  assetInfos_.clear();
  bundleInfos_.clear();
  readWriteBundleInfos_.clear();
  bundleGroups.clear();
}

void ResourceManager::DropChecker() {
  // The member is emptied before Close runs, so a nested call of DropChecker finds nothing and the
  // checker is closed once.
  if (const auto checker = std::exchange(checker_, nullptr)) checker->Close();
}

void ResourceManager::InitResources(std::function<void()> callback) {
  // Without a checker the callback is dropped uncalled, here and in the update calls below.
  if (checker_) StartRoutine(ResourceChecker::InitResources(checker_, std::move(callback)));
}

CheckVersionListResult ResourceManager::CheckVersionList(int latestInternalResourceVersion) const {
  return checker_ ? checker_->CheckVersionList(latestInternalResourceVersion) : CheckVersionListResult::Updated;
}

void ResourceManager::UpdateVersionList(std::function<void(bool)> callback) {
  if (checker_) checker_->UpdateVersionList(std::move(callback));
}

void ResourceManager::CheckResources(std::function<void(int, std::int64_t)> callback) {
  if (checker_) StartRoutine(ResourceChecker::CheckResources(checker_, std::move(callback)));
}

void ResourceManager::UpdateResources(std::function<void(int)> callback) {
  if (checker_) checker_->UpdateResources(std::move(callback));
}

int ResourceManager::updateRetryCount() const { return checker_ ? checker_->retryCount : 0; }
void ResourceManager::SetUpdateRetryCount(int count) {
  if (checker_) checker_->retryCount = count;
}
int ResourceManager::updateWaitingCount() const { return checker_ ? checker_->updateWaitingCount() : 0; }
int ResourceManager::updatingCount() const { return checker_ ? checker_->updatingCount() : 0; }

const AssetInfo* ResourceManager::GetAssetInfo(std::string_view assetName) const {
  const auto found = assetInfos_.find(assetName);
  // The pointer leads into the map: it survives later insertions, but not the removal of its entry
  // or Close.
  return found == assetInfos_.end() ? nullptr : &found->second;
}

const BundleInfo* ResourceManager::GetBundleInfo(std::string_view bundleName) const {
  const auto found = bundleInfos_.find(bundleName);
  return found == bundleInfos_.end() ? nullptr : &found->second;
}

bool ResourceManager::GetBundleGroupReady(std::string_view name) const {
  const auto group = bundleGroups.find(name);
  // An unknown group isn't ready, while a known group without bundles is, since all_of holds for
  // an empty list.
  return group != bundleGroups.end() && std::ranges::all_of(group->second, [this](const std::string& bundle) {
           return bundleInfos_.contains(bundle);
         });
}

Ref<Object> ResourceManager::LoadAsset(std::string_view assetName) {
  return loader_ && !assetName.empty() ? loader_->LoadAsset(assetName) : nullptr;
}

void ResourceManager::LoadAssetAsync(std::string_view assetName, int priority, LoadAssetCallback callback) {
  if (loader_ && !assetName.empty()) loader_->LoadAssetAsync(assetName, priority, std::move(callback));
}

void ResourceManager::UnloadAsset(const Ref<Object>& asset) {
  if (loader_) loader_->assetPool.Unspawn(asset);
}

void ResourceManager::LoadScene(std::string_view sceneAssetName, int priority, SceneCallback callback) {
  if (loader_ && !sceneAssetName.empty()) loader_->LoadScene(sceneAssetName, priority, std::move(callback));
}

void ResourceManager::UnloadScene(std::string_view sceneAssetName, SceneCallback callback) {
  // Raises where the loads stay silent. The name is copied into a string because the routine
  // outlives the caller's view.
  if (!loader_) throw FrameworkException("You must set resource helper first.");
  StartRoutine(loader_->UnloadScene(std::string(sceneAssetName), std::move(callback)));
}

ObjectPool& ResourceManager::assetPool() {
  // There is no empty pool to hand out, so this raises. The reference holds until Close or a new
  // helper.
  if (!loader_) engine::RaiseNone("resource helper");
  return loader_->assetPool;
}
ObjectPool& ResourceManager::bundlePool() {
  if (!loader_) engine::RaiseNone("resource helper");
  return loader_->bundlePool;
}

}  // namespace F
