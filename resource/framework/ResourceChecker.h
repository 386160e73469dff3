#pragma once

#include "engine/scene/Routine.h"
#include "resource/framework/ResourceManager.h"

namespace engine {
class WebRequest;
}

namespace F {

class JsonTable;
struct DownloadEventArgs;
struct DownloadFailureEventArgs;

// Reads the resource lists, compares what is on the device with the version list and downloads what differs.
class ResourceChecker : public Object {
 public:
  explicit ResourceChecker(ResourceManager& manager) : manager_(manager) {}

  // Each keeps the checker until it has ended.
  static engine::Routine InitResources(Ptr<ResourceChecker> self, std::function<void()> callback);
  static engine::Routine CheckResources(Ptr<ResourceChecker> self, std::function<void(int, std::int64_t)> callback);

  CheckVersionListResult CheckVersionList(int latestInternalResourceVersion) const;
  void UpdateVersionList(std::function<void(bool)> callback);
  void UpdateResources(std::function<void(int)> callback);
  void SetDownloadManager(const Ref<DownloadManager>& downloadManager);
  void Update();
  void Close();

  int updateWaitingCount() const { return static_cast<int>(waiting_.size()); }
  int updatingCount() const { return updatingCount_; }
  int retryCount = 2;

 private:
  struct UpdateInfo {
    std::string bundleName;
    BundleInfo bundle;
    std::string url, path;
    int retryCount = 0;
  };
  using Bundles = std::vector<std::pair<std::string, BundleInfo>>;

  static Bundles ReadBundles(const JsonTable* list, bool readOnly);
  void Compare(const Bundles& remote, const Bundles& readOnly, const Bundles& readWrite);
  void GenerateReadWriteList() const;

  void OnStart(const DownloadEventArgs& download);
  void OnUpdate(const DownloadEventArgs& download);
  void OnSuccess(const DownloadEventArgs& download);
  void OnFailure(const DownloadFailureEventArgs& download);
  // A download that brings more than the file holds is given up.
  bool TooLong(const UpdateInfo& update, const DownloadEventArgs& download, std::string_view when);
  void Fail(const UpdateInfo& update, const std::string& errorMessage);

  ResourceManager& manager_;
  Ref<DownloadManager> downloadManager_;
  std::vector<UpdateInfo> waiting_;  // the first goes first
  bool checkStarted_ = false, checkCompleted_ = false, updateStarted_ = false;
  int updatingCount_ = 0, failedCount_ = 0;
  int versionListDownload_ = -1;
  std::function<void(bool)> versionListCallback_;
  std::function<void(int)> updateCallback_;
};

}  // namespace F
