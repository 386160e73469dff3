/*
 * Fills the manager's tables of assets and bundles from JSON lists and fetches bundles that are
 * absent or outdated. InitResources needs only the package's list. The updating way goes through
 * CheckVersionList, UpdateVersionList if needed, and CheckResources, which sorts the bundles into
 * usable and waiting ones. After UpdateResources, Update hands the waiting ones to the download
 * manager, whose events settle each as recorded, waiting again or failed. The manager is told to
 * drop the checker when nothing waits after the check or when the update has ended.
 */
#include "resource/framework/ResourceChecker.h"

#include <filesystem>

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/device/Web.h"
#include "framework/FrameworkLog.h"
#include "resource/framework/DownloadManager.h"
#include "util/OrderedMap.h"
#include "util/json/Path.h"
#include "util/json/Utils.h"

namespace F {

// Lists are named alike: the package's own, and the version list in the persistent folder. The other one there records
// which bundles were downloaded.
static constexpr char kResourceList[] = "res_list.json";
static constexpr char kReadWriteList[] = "res_info.json";

static std::string PersistentResource(std::string_view name) {
  return engine::Files::Inside(EmberResourceHelper::persistentPath(), name);
}

static Ptr<const JsonTable> ParseResourceList(std::string_view kind, std::string_view path,
                                              const engine::WebRequest& list) {
  const auto table = Utils::ToJsonTable(list.Error().empty() ? list.Bytes() : "");
  if (!table) {
    throw FrameworkException(G::Format("{0} list '{1}' is invalid, error message is '{2}'.", kind, path, list.Error()));
  }
  return table;
}

engine::Routine ResourceChecker::InitResources(Ptr<ResourceChecker> self, std::function<void()> callback) {
  const std::string path = Utils::Path::CombinePath(EmberResourceHelper::readOnlyPath(), kResourceList);
  const auto request = engine::Web::Get(path);
  co_await request;
  const auto list = ParseResourceList("Package", path, *request);
  ResourceManager& manager = self->manager_;
  manager.appVersion_ = std::string(Utils::GetString(list, "version").Text());
  manager.resVersion_ = Utils::GetInt(list, "version");
  // Rows stand for assets, so a bundle with two assets comes twice with the same fileName: it
  // yields two entries in assetInfos_ but one in bundleInfos_.
  for (const auto& [name, bundle] : ReadBundles(list.Get(), true)) manager.bundleInfos_.emplace(name, bundle);
  Utils::Resolve(Utils::GetList(list, "package"), [&](const auto* row) {
    AssetInfo asset{.bundleName = std::string(Utils::GetString(row, "fileName").Text())};
    if (const auto names = Utils::GetStringArray(row, "dependencies")) {
      for (const auto& name : names) asset.dependencyAssetNames.emplace_back(name.Text());
    }
    const std::string assetName(Utils::GetString(row, "assetName").Text());
    if (!manager.assetInfos_.emplace(assetName, std::move(asset)).second) {
      throw FrameworkException("Asset '" + assetName + "' is listed twice.");
    }
  });
  if (callback) callback();
}

// The first row of a bundle holds. Names are checked here, before anything is written, deleted or opened by them.
ResourceChecker::Bundles ResourceChecker::ReadBundles(const JsonTable* list, bool readOnly) {
  Bundles bundles;
  Utils::Resolve(Utils::GetList(list, "package"), [&](const auto* row) {
    const std::string name(Utils::GetString(row, "fileName").Text());
    // Called for its check alone; the path it returns is dropped.
    PersistentResource(name);
    bundles.push_back({name, {Utils::GetInt(row, "fileSize"), Utils::GetInt(row, "fileHash"), readOnly}});
  });
  return bundles;
}

CheckVersionListResult ResourceChecker::CheckVersionList(int latest) const {
  const auto bytes = engine::Files::Read(PersistentResource(kResourceList));
  const auto list = Utils::ToJsonTable(bytes.value_or(""));
  if (!list) {
    FrameworkLog::LogFormat("Latest internal resource version is '{0}', local resource version is {1}.", latest,
                            bytes ? "invalid" : "not exist");
    return CheckVersionListResult::NeedUpdate;
  }
  const auto appVersion = Utils::GetString(list, "app_version");
  const int resVersion = Utils::GetInt(list, "res_version");
  // Any difference counts, not just an older copy: with 12 as the latest, a local 13 needs an
  // update too. The application version is only logged.
  if (resVersion != latest) {
    FrameworkLog::LogFormat(
        "Applicable game version is '{0}', latest internal resource version is '{1}', local resource version is '{2}'.",
        appVersion, latest, resVersion);
    return CheckVersionListResult::NeedUpdate;
  }
  FrameworkLog::LogFormat(
      "Applicable game version is '{0}', latest internal resource version is '{1}', local resource version is "
      "up-to-date.",
      appVersion, latest);
  return CheckVersionListResult::Updated;
}

void ResourceChecker::SetDownloadManager(const Ref<DownloadManager>& downloadManager) {
  if (!downloadManager) return;
  downloadManager_ = downloadManager;
  downloadManager->DownloadStart.Add(this, &ResourceChecker::OnStart);
  downloadManager->DownloadUpdate.Add(this, &ResourceChecker::OnUpdate);
  downloadManager->DownloadSuccess.Add(this, &ResourceChecker::OnSuccess);
  downloadManager->DownloadFailure.Add(this, &ResourceChecker::OnFailure);
}

void ResourceChecker::Close() {
  waiting_.clear();
  updateStarted_ = false;
  if (!downloadManager_) return;
  downloadManager_->DownloadStart.Remove(this, &ResourceChecker::OnStart);
  downloadManager_->DownloadUpdate.Remove(this, &ResourceChecker::OnUpdate);
  downloadManager_->DownloadSuccess.Remove(this, &ResourceChecker::OnSuccess);
  downloadManager_->DownloadFailure.Remove(this, &ResourceChecker::OnFailure);
}

void ResourceChecker::UpdateVersionList(std::function<void(bool)> callback) {
  if (!downloadManager_) return;
  versionListCallback_ = std::move(callback);
  versionListDownload_ = downloadManager_->AddDownload(
      Utils::Path::GetRemotePath({manager_.updatePrefixUrl, kResourceList}), PersistentResource(kResourceList));
}

engine::Routine ResourceChecker::CheckResources(Ptr<ResourceChecker> self,
                                                std::function<void(int, std::int64_t)> callback) {
  // Compare appends to waiting_ without clearing it, so a second check would queue bundles twice.
  if (std::exchange(self->checkStarted_, true)) throw FrameworkException("Version list has been parsed.");
  const std::string versionPath = PersistentResource(kResourceList);
  const auto version = engine::Web::Get(versionPath);
  const auto readOnly = engine::Web::Get(Utils::Path::CombinePath(EmberResourceHelper::readOnlyPath(), kResourceList));
  const auto readWrite = engine::Web::Get(PersistentResource(kReadWriteList));
  co_await version;
  co_await readOnly;
  co_await readWrite;

  const auto versionList = ParseResourceList("Version", versionPath, *version);
  // Only the version list is indispensable. The other two may be absent, as the record of
  // downloads is before it has first been written.
  const auto readOnlyList = Utils::ToJsonTable(readOnly->Error().empty() ? readOnly->Bytes() : "");
  const auto readWriteList = Utils::ToJsonTable(readWrite->Error().empty() ? readWrite->Bytes() : "");
  ResourceManager& manager = self->manager_;
  manager.appVersion_ = std::string(Utils::GetString(versionList, "app_version").Text());
  manager.resVersion_ = Utils::GetInt(versionList, "res_version");
  self->Compare(ReadBundles(versionList.Get(), false), ReadBundles(readOnlyList.Get(), true),
                ReadBundles(readWriteList.Get(), false));

  std::int64_t size = 0;
  for (const UpdateInfo& update : self->waiting_) size += update.bundle.size;
  const int count = self->updateWaitingCount();
  self->checkCompleted_ = true;
  // Compare may have dropped recorded copies, so the record is written anew even when nothing is
  // to be downloaded. The versions set above go into it.
  self->GenerateReadWriteList();
  if (count == 0) manager.DropChecker();
  if (callback) callback(count, size);
}

// Decides for each name where the bundle will come from. Say the version list has size 120 and
// hash 9: a package copy with the same content is used; else a recorded download with the same
// content, if its file has 120 bytes; else the bundle waits for download. A name that the version
// list lacks gets none of these.
void ResourceChecker::Compare(const Bundles& remote, const Bundles& readOnly, const Bundles& readWrite) {
  struct Copies {
    std::optional<BundleInfo> remote, readOnly, readWrite;
  };
  G::OrderedMap<std::string, Copies> resources;
  const auto collect = [&](const Bundles& bundles, auto member) {
    for (const auto& [name, bundle] : bundles) {
      if (!resources.Find(name)) resources.Add(name, {});
      auto& copy = resources.At(name).*member;
      if (!copy) copy = bundle;
    }
  };
  collect(remote, &Copies::remote);
  collect(readOnly, &Copies::readOnly);
  collect(readWrite, &Copies::readWrite);

  for (const auto& [name, copies] : resources) {
    const std::string path = PersistentResource(name);
    std::error_code missing;
    const auto current = [&](const std::optional<BundleInfo>& copy) {
      return copies.remote && copy && copy->SameContent(*copies.remote);
    };
    const bool inReadOnly = current(copies.readOnly);
    // The record alone doesn't prove that the file is there and whole. For a missing file,
    // file_size sets the error code and returns the largest uintmax_t, which doesn't match.
    const bool inReadWrite =
        !inReadOnly && current(copies.readWrite) &&
        std::filesystem::file_size(path, missing) == static_cast<std::uintmax_t>(copies.remote->size);
    if (inReadOnly) {
      // The package's own record is stored, since its read-only flag leads the loader to the
      // package folder.
      manager_.bundleInfos_[name] = *copies.readOnly;
    } else if (inReadWrite) {
      manager_.bundleInfos_[name] = manager_.readWriteBundleInfos_[name] = *copies.readWrite;
    } else if (copies.remote) {
      waiting_.push_back({name, *copies.remote, Utils::Path::GetRemotePath({manager_.updatePrefixUrl, name}), path});
    }
    // A recorded download goes when the package has the current content, when the version list has
    // other content or none, or when the file's size is wrong. For a waiting bundle this clears
    // the place of the new file.
    if (copies.readWrite && !inReadWrite) std::filesystem::remove(path, missing);
  }
}

// Writes the whole record each time. The first row names the columns and each further one
// describes a bundle: fileName, fileSize, fileHash, then for instance a.bundle, 120, 9.
// ReadBundles looks the values up by these names, so both must agree.
void ResourceChecker::GenerateReadWriteList() const {
  engine::Json names = engine::Json::List(), rows = engine::Json::List();
  for (const char* name : {"fileName", "fileSize", "fileHash"}) names.Add(name);
  rows.Add(std::move(names));
  for (const auto& [name, bundle] : manager_.readWriteBundleInfos_) {
    engine::Json row = engine::Json::List();
    row.Add(name);
    row.Add(bundle.size);
    row.Add(bundle.hash);
    rows.Add(std::move(row));
  }
  engine::Json list;
  list.Set("app_version", manager_.appVersion_);
  list.Set("res_version", manager_.resVersion_);
  list.Set("package", std::move(rows));
  engine::Files::Write(PersistentResource(kReadWriteList), list.Write());
}

void ResourceChecker::UpdateResources(std::function<void(int)> callback) {
  updateCallback_ = std::move(callback);
  updateStarted_ = downloadManager_ && checkCompleted_;
}

void ResourceChecker::Update() {
  if (!updateStarted_) return;
  if (!waiting_.empty()) {
    // What waits stays here until a worker is idle, and one call starts one download at most.
    if (downloadManager_->idleWorkerCount() == 0) return;
    // Held by a shared pointer, as the events hand it back through userData after its place in
    // waiting_ is gone.
    const auto update = New<UpdateInfo>(std::move(waiting_.front()));
    waiting_.erase(waiting_.begin());
    ++updatingCount_;
    downloadManager_->AddDownload(update->url, update->path, 0, update);
  } else if (updatingCount_ == 0) {
    // Reached only when nothing waits and nothing is under way, because a failing download may
    // return to waiting_.
    Utils::Path::RemoveEmptyDirectory(EmberResourceHelper::persistentPath());
    // The callback and the count are taken out before DropChecker, which may end this object; no
    // member is touched after it.
    const auto callback = std::move(updateCallback_);
    const int failed = failedCount_;
    manager_.DropChecker();
    if (callback) callback(failed);
  }
}

void ResourceChecker::OnStart(const DownloadEventArgs& download) {
  const auto update = download.userData.Try<Ptr<UpdateInfo>>().value_or(nullptr);
  if (!update || TooLong(*update, download, "start")) return;
  manager_.ResourceUpdateStart.Raise(
      {update->bundleName, download.url, download.path, download.currentSize, update->bundle.size, update->retryCount});
}

void ResourceChecker::OnUpdate(const DownloadEventArgs& download) {
  const auto update = download.userData.Try<Ptr<UpdateInfo>>().value_or(nullptr);
  if (!update || TooLong(*update, download, "update")) return;
  manager_.ResourceUpdateChanged.Raise(
      {update->bundleName, download.url, download.path, download.currentSize, update->bundle.size, update->retryCount});
}

bool ResourceChecker::TooLong(const UpdateInfo& update, const DownloadEventArgs& download, std::string_view when) {
  // With 100 bytes expected, 100 pass and 101 do not.
  if (download.currentSize <= update.bundle.size) return false;
  // RemoveDownload raises no event and keeps the partial file. So Fail is called from here, and
  // the file is deleted, or the next attempt would go on from one that is already too long.
  downloadManager_->RemoveDownload(download.id);
  std::filesystem::remove(download.path + ".download");
  Fail(update, G::Format("When download {0}, downloaded length is larger than file length, need '{1}', current '{2}'.",
                         when, update.bundle.size, download.currentSize));
  return true;
}

void ResourceChecker::OnSuccess(const DownloadEventArgs& download) {
  if (download.id == versionListDownload_) {
    if (versionListCallback_) versionListCallback_(true);
    return;
  }
  const auto update = download.userData.Try<Ptr<UpdateInfo>>().value_or(nullptr);
  if (!update) return;
  const BundleInfo& bundle = update->bundle;
  const auto size = std::filesystem::file_size(download.path);
  // Left before the count goes down below, because Fail lowers it itself.
  if (size != static_cast<std::uintmax_t>(bundle.size)) {
    return Fail(*update, G::Format("File size error, need '{0}', downloaded '{1}'.", bundle.size, size));
  }
  --updatingCount_;
  manager_.bundleInfos_[update->bundleName] = manager_.readWriteBundleInfos_[update->bundleName] = bundle;
  // Written after each bundle, so that an interrupted update has to repeat only those not yet
  // recorded.
  GenerateReadWriteList();
  manager_.ResourceUpdateSuccess.Raise(
      {update->bundleName, download.url, download.path, download.currentSize, bundle.size, update->retryCount});
}

void ResourceChecker::OnFailure(const DownloadFailureEventArgs& download) {
  if (download.id == versionListDownload_) {
    if (versionListCallback_) versionListCallback_(false);
    return;
  }
  if (const auto update = download.userData.Try<Ptr<UpdateInfo>>().value_or(nullptr)) {
    Fail(*update, download.errorMessage);
  }
}

void ResourceChecker::Fail(const UpdateInfo& update, const std::string& errorMessage) {
  std::error_code missing;
  // A partial .download file isn't touched here, so a retry can go on from it.
  std::filesystem::remove(update.path, missing);
  --updatingCount_;
  // With a retryCount of 2, a bundle fails for good at its third attempt: its own count is 0, 1
  // and then 2. A retry goes to the end of the queue, behind what waits already.
  if (update.retryCount < retryCount) {
    waiting_.push_back(update);
    // Only the queued copy is raised, so the event below still reports the count of the attempt
    // that failed.
    ++waiting_.back().retryCount;
  } else {
    ++failedCount_;
  }
  manager_.ResourceUpdateFailure.Raise({update.bundleName, update.url, update.retryCount, retryCount, errorMessage});
}

}  // namespace F
