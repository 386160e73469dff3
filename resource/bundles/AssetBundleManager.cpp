/*
 * Opens bundles together with those they depend on, counts who holds them and hands them to the
 * loads that wait. An asynchronous load passes through Start, which holds the file and queues the
 * operation; Frame finishes requests and begins an operation once its bundle is settled. OpenNow
 * takes the short way and finishes requests within the call. Both ways share the bundles_ map,
 * where a failed entry stays, so that it is not requested again until ClearBundles erases it. A
 * load that succeeds leaves one user behind, which UnloadAssetBundle takes back.
 */
#include "resource/bundles/AssetBundleManager.h"

#include <filesystem>

#include "engine/assets/BundleCache.h"
#include "engine/device/App.h"
#include "engine/scene/Clock.h"
#include "resource/bundles/AssetBundleManagerSettings.h"
#include "resource/patch/ContentFiles.h"
#include "resource/patch/UpdateGame.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Text.h"
#include "util/host/TalkingDataUtil.h"

namespace G {

static std::string BundleFile(std::string_view bundleName) { return std::string(bundleName) + ".bundle"; }

// Bundles that were open before the load are not in bundles_ and carry no weight. With two bundles
// at 1 and 0.5 and the scene not begun, the sum is 1.5 of 3, so the result is 0.5. The 1 added for
// the scene also keeps the divisor above zero.
float AssetBundleLoadLevelOperation::Progress() const {
  float sum = request_ ? request_->Progress() : 0;
  for (const auto& bundle : bundles_) sum += bundle->Progress();
  return sum / static_cast<float>(bundles_.size() + 1);
}

void AssetBundleManager::InitManager(std::function<void()> ready) {
  Log("Mode: " + std::string(engine::EnumName(AssetBundleManagerSettings::GetSettings().LoadMode)));
  // Queued before the check starts, so that Ready finds it however soon the check ends.
  Instance()->whenReady_.push_back(std::move(ready));
  if (AssetBundleManagerSettings::GetSettings().LoadMode == AssetBundleLoadMode::SimulationMode) return;
  UpdateGame::checkUpdate([] {
    TalkingDataUtil::AddBuriedEventID(6);
    Instance()->StartRoutine(Instance()->Ready());
  });
}

engine::Routine AssetBundleManager::Ready() {
  co_await engine::NextFrame();
  // Empties the member before the calls: a callback may queue another without disturbing this
  // loop, and a second Ready finds nothing to run twice.
  const auto callbacks = std::exchange(whenReady_, {});
  for (const auto& ready : callbacks) ready();
}

// False for an unlisted file and for one on demand, even if it counts as packed; Request then goes
// through the download cache.
bool AssetBundleManager::IsLoadFromLocal(std::string_view file) {
  const AssetBundleInfo* listed = ContentFiles::Listed().Find(file);
  return listed && ContentFiles::IsPacked(*listed) && !ContentFiles::IsOnDemand(file);
}

static std::string BundlePath(const AssetBundleInfo& info) {
  return std::filesystem::path(ContentFiles::PackedFolder(info)) / info.name;
}

// Builds the path from the index alone. Whether the package really holds that version is for
// IsLoadFromLocal to say.
Str AssetBundleManager::GetFullPath(std::string_view file) {
  const AssetBundleInfo* listed = ContentFiles::Listed().Find(file);
  return listed ? Str(engine::App::Packed() + "/" + BundlePath(*listed)) : Str();
}

std::string AssetBundleManager::GetStreamingAssetsPath() { return "file://" + engine::App::Packed() + "/"; }
std::string AssetBundleManager::GetPersistentDataPath() { return "file://" + engine::App::Persistent() + "/"; }

bool AssetBundleManager::Start(const Ptr<AssetBundleLoadOperation>& operation, std::string_view bundleName,
                               std::string_view wanted) {
  operation->file_ = BundleFile(bundleName);
  if (!ContentFiles::FindOrInvent(operation->file_)) return false;
  Log(Format("Loading {0} from {1} bundle", wanted, operation->file_));
  Log("Loading Asset Bundle : " + operation->file_);
  // Has to happen before this returns, because LoadLevelAsync reads the entry with at.
  Instance()->Hold(operation->file_);
  Instance()->operations_.push_back(operation);
  return true;
}

Ptr<AssetBundleLoadLevelOperation> AssetBundleManager::LoadLevelAsync(std::string_view bundleName,
                                                                      std::string_view sceneName,
                                                                      engine::LoadSceneMode mode) {
  const auto operation = New<AssetBundleLoadLevelOperation>(sceneName, mode);
  if (!Start(operation, bundleName, Format("{0} scene", sceneName))) return {};
  const Bundles& bundles = Instance()->bundles_;
  // Start has just held the file, which made this entry and one for each dependency on its list,
  // so at finds them all. Those without a request are already open or failed and are left out of
  // the progress.
  const Held& scene = bundles.at(operation->file_);
  if (scene.request) operation->bundles_.push_back(scene.request);
  for (const std::string& needed : scene.dependencies) {
    if (const auto& request = bundles.at(needed).request) operation->bundles_.push_back(request);
  }
  return operation;
}

Ptr<engine::BundleRequest> AssetBundleManager::Request(const std::string& file) {
  const AssetBundleInfo& info = ContentFiles::Listed().At(file);
  if (IsLoadFromLocal(file)) return engine::Bundle::OpenAsync(BundlePath(info));
  // OpenNow asks the cache with this same address and crc; change the two together, or it will
  // miss files that were fetched here.
  return engine::BundleCache::Fetch(ContentFiles::AddressOf(info), info.crc, info.crc, info.size);
}

// Returns the entry without counting anyone, which is left to Hold. It requests the file if the
// entry is new or was unloaded. A failed entry has neither request nor bundle and is returned as
// it is.
AssetBundleManager::Held& AssetBundleManager::Open(const std::string& file) {
  const auto [place, fresh] = bundles_.try_emplace(file);
  if (fresh || place->second.unloaded) {
    place->second.unloaded = false;
    place->second.patience = {};
    place->second.startTime = engine::Clock::RealTime();
    place->second.request = Request(file);
  }
  if (fresh) {
    // What the index doesn't list can't be opened: nobody shall wait for it.
    for (const std::string& needed : ContentFiles::Listed().At(file).dependencies) {
      if (ContentFiles::Listed().Find(needed)) place->second.dependencies.push_back(needed);
    }
  }
  return place->second;
}

// One user of a bundle counts as one dependent on each bundle in its list: two users of A, which
// needs B, give B two dependents. The lists of those dependencies are not followed further. The
// reference stays valid while Open adds entries, since std::map does not move its elements.
AssetBundleManager::Held& AssetBundleManager::Hold(const std::string& file) {
  const bool fresh = !bundles_.contains(file);
  Held& held = Open(file);
  ++held.users;
  if (fresh && !held.dependencies.empty()) {
    Log(Format("[Dependency]{0} => {1}", file, text::Join(held.dependencies, "")));
  }
  for (const std::string& needed : held.dependencies) {
    if (!bundles_.contains(needed)) Log("[Loading Dependency] loading " + needed);
    ++Open(needed).dependents;
  }
  return held;
}

// Mirrors Hold step by step. A call too many changes nothing, which keeps the counts from falling
// below zero. Nothing is closed here, so an idle bundle stays open for the next load.
void AssetBundleManager::Release(Held& held) {
  if (held.users == 0) return;
  --held.users;
  for (const std::string& needed : held.dependencies) --bundles_.at(needed).dependents;
}

void AssetBundleManager::Close(const std::string& file, Held& held) {
  if (!held.bundle) return;
  // The mark set below makes Open request the file again and tells Frame that a waiting operation
  // has lost its hold.
  std::exchange(held.bundle, nullptr)->Close(false);
  held.unloaded = true;
  Log(file + " has been unloaded successfully");
}

void AssetBundleManager::UnloadAssetBundle(std::string_view bundleName, bool forceClear) {
  const auto manager = Instance();
  const auto found = manager->bundles_.find(BundleFile(bundleName));
  if (found == manager->bundles_.end()) return;
  auto& [file, held] = *found;
  if (held.request) return;  // its holds are those of loads that wait for it
  const auto logCount = [&](const char* when) {
    if (!logEnable) return;
    const auto open = std::ranges::count_if(manager->bundles_, [](const auto& one) { return bool(one.second.bundle); });
    Log(Format("{0} assetbundle(s) in memory {1} unloading {2}", open, when, found->first));
  };
  logCount("before");
  manager->Release(held);
  // Drains the users of all callers, so that the dependencies get back every hold taken through
  // this bundle. If A has three users and needs B, B loses three dependents; should C hold B once
  // as well, B keeps one and stays open.
  if (forceClear && held.bundle) {
    while (held.users > 0) manager->Release(held);
    Close(file, held);
    for (const std::string& needed : held.dependencies) {
      // The entry may be gone: a bundle without users of its own holds none of its dependencies,
      // so ClearBundles can have erased them.
      const auto other = manager->bundles_.find(needed);
      if (other != manager->bundles_.end() && other->second.Idle()) Close(needed, other->second);
    }
  }
  logCount("after");
}

// An idle entry gave back its holds on others along with its last user, so whole groups can go in
// one call. Entries with a request under way are not idle and stay.
void AssetBundleManager::ClearBundles() {
  Bundles& bundles = Instance()->bundles_;
  for (auto& [file, held] : bundles) {
    if (held.Idle()) Close(file, held);
  }
  std::erase_if(bundles, [](const auto& entry) { return entry.second.Idle(); });
}

void AssetBundleManager::Finish(const std::string& file, Held& held) {
  // The request is cleared whatever the result, because Settled and Idle take its presence to mean
  // that the file is still on its way.
  held.bundle = std::exchange(held.request, nullptr)->Result();
  if (held.bundle) {
    Log(Format("AssetBundle: {0} loaded in {1} seconds", file, engine::Clock::RealTime() - held.startTime));
  } else {
    Log(Format("{0} is not a valid asset bundle.", file), LogType::Error);
  }
}

// A failed dependency does not block, so a load goes on without it. Neither does one without an
// entry, which occurs when the bundle was opened just for others.
bool AssetBundleManager::Settled(const Held& held) const {
  return !held.request && std::ranges::none_of(held.dependencies, [this](const std::string& needed) {
    const auto other = bundles_.find(needed);
    return other != bundles_.end() && other->second.request;
  });
}

Ref<engine::Bundle> AssetBundleManager::GetLoadedAssetBundle(std::string_view file) {
  // Looks up the file name with ".bundle" at its end, unlike the methods that take a bundle name,
  // and adds no user.
  const auto& bundles = Instance()->bundles_;
  const auto held = bundles.find(file);
  return held != bundles.end() && Instance()->Settled(held->second) ? held->second.bundle : nullptr;
}

Ref<engine::Bundle> AssetBundleManager::OpenNow(std::string_view bundleName, std::string_view wanted) {
  const std::string file = BundleFile(bundleName);
  const AssetBundleInfo* info = ContentFiles::FindOrInvent(file);
  if (!info) return {};
  const auto manager = Instance();
  const auto known = manager->bundles_.find(file);
  const bool isOpen = known != manager->bundles_.end() && known->second.bundle;
  if (!isOpen && !IsLoadFromLocal(file) && !engine::BundleCache::Has(ContentFiles::AddressOf(*info), info->crc)) {
    DebugUtil::log("没有找到AssetBundle文件:" + ContentFiles::AddressOf(*info), DebugUtil::INFO);
    // The request left behind keeps the entry from being idle, so ClearBundles spares it until
    // Frame finishes it.
    if (ContentFiles::IsOnDemand(file)) manager->Release(manager->Hold(file));  // it is there the next time
    return {};
  }
  const auto finish = [&](const std::string& name, Held& held) {
    if (!held.request) return;
    // Called to push the request to its end; one that still isn't done afterwards keeps its
    // request, and Frame finishes it later.
    held.request->Result();
    if (held.request->Done()) manager->Finish(name, held);
  };
  Held& held = manager->Hold(file);
  // Dependencies come before the bundle itself, so that those at hand are open when the caller
  // reads an asset from it.
  for (const std::string& needed : held.dependencies) finish(needed, manager->bundles_.at(needed));
  finish(file, held);
  if (!held.bundle) {
    manager->Release(held);
    DebugUtil::log(Format("没有找到AssetBundle资源:{0}", wanted), DebugUtil::INFO);
  }
  return held.bundle;
}

// Requests are finished before the operations are looked at, so a bundle that arrives now is used
// in the same frame.
void AssetBundleManager::Frame() {
  for (auto& [file, held] : bundles_) {
    if (!held.request) continue;
    // When patience runs out, the request is finished with whatever Result gives, so the
    // operations don't wait on it forever.
    if (held.request->Done() || held.patience.Over(held.request->Received())) Finish(file, held);
  }
  // True takes the operation off the queue; false keeps it for the next frame.
  std::erase_if(operations_, [this](const auto& operation) {
    const auto found = bundles_.find(operation->file_);
    const bool closed = found == bundles_.end() || found->second.unloaded;  // released once too often, or by force
    // Holding anew restores the user that was lost, to match the caller's later release, and
    // requests the file again.
    Held& held = closed ? Hold(operation->file_) : found->second;
    if (!Settled(held)) return false;
    if (held.bundle) {
      // The user that Start added is kept and now belongs to the caller.
      operation->Begin(*held.bundle);
    } else {
      operation->failed_ = true;
      Release(held);  // who gets nothing releases nothing
    }
    return true;
  });
}

void AssetBundleManager::Log(const std::string& text, LogType type) {
  if (!logEnable || (logMode == LogMode::JustErrors && type != LogType::Error)) return;
  DebugUtil::log("[AssetBundleManager] " + text, DebugUtil::ERROR);
}

}  // namespace G
