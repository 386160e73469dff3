#pragma once

#include "engine/assets/Bundle.h"
#include "engine/scene/Scene.h"
#include "util/Patience.h"
#include "util/Singleton.h"

namespace G {

// Waits until a bundle is open and then for what is read from it. A routine can wait for it.
class AssetBundleLoadOperation {
 public:
  virtual ~AssetBundleLoadOperation() = default;
  // Also when it failed.
  bool Done() const { return failed_ || Ended(); }
  // No bundle came.
  bool Failed() const { return failed_; }

 protected:
  virtual void Begin(engine::Bundle& bundle) = 0;
  virtual bool Ended() const = 0;

 private:
  friend class AssetBundleManager;
  std::string file_;
  bool failed_ = false;
};

class AssetBundleLoadAssetOperation : public AssetBundleLoadOperation {
 public:
  using Read = std::function<Ptr<engine::AssetRequest>(engine::Bundle&)>;
  explicit AssetBundleLoadAssetOperation(Read read) : read_(std::move(read)) {}

  Ref<Object> GetAsset() const { return request_ ? request_->Get() : nullptr; }

 private:
  void Begin(engine::Bundle& bundle) override { request_ = read_(bundle); }
  bool Ended() const override { return request_ && request_->Done(); }

  Read read_;
  Ptr<engine::AssetRequest> request_;
};

class AssetBundleLoadLevelOperation : public AssetBundleLoadOperation {
 public:
  AssetBundleLoadLevelOperation(std::string_view sceneName, engine::LoadSceneMode mode)
      : sceneName_(sceneName), mode_(mode) {}

  // From 0 to 1 over the bundles that it had to open and the scene itself.
  float Progress() const;

 private:
  friend class AssetBundleManager;
  void Begin(engine::Bundle&) override { request_ = engine::World::LoadScene(sceneName_, mode_); }
  bool Ended() const override { return request_ && request_->Done(); }

  std::string sceneName_;
  engine::LoadSceneMode mode_;
  std::vector<Ptr<engine::BundleRequest>> bundles_;
  Ptr<engine::SceneRequest> request_;
};

// Owns every open bundle. A bundle opens with those that it depends on: from the package when that holds the server's
// version, else from the download cache. It stays open until nobody holds it and `ClearBundles` comes.
// A bundle's name is that of its file without ".bundle".
class AssetBundleManager : public SingletonEmber<AssetBundleManager> {
 public:
  // Checks the content against the server first. `ready` runs once, in the frame after that.
  static void InitManager(std::function<void()> ready);

  // None when the content index lacks the bundle. Who gets an asset or a scene releases the bundle afterwards.
  template <class T = Object>
  static Ptr<AssetBundleLoadAssetOperation> LoadAssetAsync(std::string_view bundleName, std::string_view assetName) {
    const auto operation = New<AssetBundleLoadAssetOperation>(
        [asset = std::string(assetName)](engine::Bundle& bundle) { return bundle.AssetAsync<T>(asset); });
    return Start(operation, bundleName, assetName) ? operation : nullptr;
  }
  static Ptr<AssetBundleLoadLevelOperation> LoadLevelAsync(std::string_view bundleName, std::string_view sceneName,
                                                           engine::LoadSceneMode mode);
  // Opens the bundle within the call if it is packed or in the cache. Others that it needs and that have to be fetched
  // follow later, and so does one that was left out of the package.
  template <class T = Object>
  static Ref<T> LoadAssetSync(std::string_view bundleName, std::string_view assetName) {
    const auto bundle = OpenNow(bundleName, assetName);
    return bundle ? bundle->Asset<T>(assetName) : nullptr;
  }

  // None until it is open with all that it depends on, and when it failed.
  static Ref<engine::Bundle> GetLoadedAssetBundle(std::string_view file);
  // Forced, it closes at once whoever holds it, and so does what it alone needed. Loaded assets stay alive.
  static void UnloadAssetBundle(std::string_view bundleName, bool forceClear = false);
  // Closes what nobody holds, and forgets failures, so that the next request tries again. Loaded assets stay alive.
  static void ClearBundles();

  // Whether the package holds the version of the content index.
  static bool IsLoadFromLocal(std::string_view file);
  // In the packed folder; none when the content index lacks the bundle.
  static Str GetFullPath(std::string_view file);
  // Folders as the beginning of an address.
  static std::string GetStreamingAssetsPath();
  static std::string GetPersistentDataPath();

  enum class LogMode { All, JustErrors };
  enum class LogType { Info, Warning, Error };
  static inline LogMode logMode = LogMode::All;
  static void EnableLog() { logEnable = true; }
  static void DisableLog() { logEnable = false; }
  static void Log(const std::string& text, LogType type = LogType::Info);

 protected:
  void Frame() override;

 private:
  struct Held {
    Ptr<engine::BundleRequest> request;  // while it is on its way
    Ref<engine::Bundle> bundle;          // none when it failed
    bool unloaded = false;               // by force: the next request opens it anew
    Patience patience = {};
    float startTime = 0;
    int users = 0;       // who asked for it
    int dependents = 0;  // holds of other bundles that need it, one for each of their users
    std::vector<std::string> dependencies = {};

    bool Idle() const { return users + dependents == 0 && !request; }
  };
  using Bundles = std::map<std::string, Held, std::less<>>;

  // What is wanted of the bundle is for the log.
  static bool Start(const Ptr<AssetBundleLoadOperation>& operation, std::string_view bundleName,
                    std::string_view wanted);
  static Ref<engine::Bundle> OpenNow(std::string_view bundleName, std::string_view wanted);
  static Ptr<engine::BundleRequest> Request(const std::string& file);

  static void Close(const std::string& file, Held& held);

  Held& Open(const std::string& file);
  Held& Hold(const std::string& file);
  void Release(Held& held);
  void Finish(const std::string& file, Held& held);
  // Open or failed, and so is all that it depends on.
  bool Settled(const Held& held) const;
  engine::Routine Ready();

  static inline bool logEnable = true;

  Bundles bundles_;
  std::vector<Ptr<AssetBundleLoadOperation>> operations_;  // those that wait for a bundle
  std::vector<std::function<void()>> whenReady_;
};

}  // namespace G
