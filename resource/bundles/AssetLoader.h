#pragma once

#include "resource/bundles/AssetBundleManager.h"

namespace G {

// Turns the loads of the bundle manager into callbacks, in the order of their requests. Lives as long as the client, so
// it also hosts routines that outlive a change of scenes.
class AssetLoader : public SingletonEmber<AssetLoader> {
 public:
  // Calls back with none when there is no such asset of that class: within the call when the content lacks the bundle.
  // Who gets an asset releases the bundle afterwards.
  template <class T = Object>
  static void LoadAsync(std::string_view bundleName, std::string_view assetName,
                        std::type_identity_t<std::function<void(const Ref<T>& asset)>> callback) {
    Add(bundleName, assetName, AssetBundleManager::LoadAssetAsync<T>(bundleName, assetName),
        [callback = std::move(callback)](const Ref<Object>& asset) {
          callback(Ref<T>(dynamic_cast<T*>(asset.Get())));
        });
  }
  template <class T = Object>
  static Ref<T> LoadSync(std::string_view bundleName, std::string_view assetName) {
    return AssetBundleManager::LoadAssetSync<T>(bundleName, assetName);
  }

  // From any thread: runs in the next frame.
  static void MainThreadExcute(std::function<void(const Any& param)> action, Any param = {});
  // The callback follows the routine's end; a stopped one has none.
  static RoutineHandle StartRoutineTask(Routine routine, std::function<void()> callback = {});
  static void StopRoutineTask(const RoutineHandle& routine) { Instance()->StopRoutine(routine); }
  static void StopAllRoutineTask() { Instance()->StopRoutines(); }

 protected:
  void Frame() override;

 private:
  using Callback = std::function<void(const Ref<Object>&)>;
  struct LoadAssetInfo {
    std::string bundleName, assetName;
    float start;
    Ptr<AssetBundleLoadAssetOperation> request;
    Callback callback;
  };
  static void Add(std::string_view bundleName, std::string_view assetName,
                  const Ptr<AssetBundleLoadAssetOperation>& request, Callback callback);
  static Routine RunTask(Routine routine, std::function<void()> callback);

  std::vector<LoadAssetInfo> pending_;
};

}  // namespace G
