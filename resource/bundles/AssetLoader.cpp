/*
 * Collects asset loads and calls back once they are done, and runs routines and actions for
 * callers. Add queues a load with its start time, and Frame takes out the finished ones and
 * reports them.
 */
#include "resource/bundles/AssetLoader.h"

#include "engine/scene/Clock.h"
#include "util/Format.h"
#include "util/Worker.h"

namespace G {

void AssetLoader::Add(std::string_view bundleName, std::string_view assetName,
                      const Ptr<AssetBundleLoadAssetOperation>& request, Callback callback) {
  if (!request) return callback(nullptr);
  Instance()->pending_.push_back(
      {std::string(bundleName), std::string(assetName), engine::Clock::RealTime(), request, std::move(callback)});
}

void AssetLoader::MainThreadExcute(std::function<void(const Any&)> action, Any param) {
  // Both are moved into the closure, so they live until the action runs.
  Worker::Excute([action = std::move(action), param = std::move(param)] { action(param); });
}

RoutineHandle AssetLoader::StartRoutineTask(Routine routine, std::function<void()> callback) {
  return Instance()->StartRoutine(RunTask(std::move(routine), std::move(callback)));
}

// Takes its arguments by value, since the coroutine outlives the call that made them.
Routine AssetLoader::RunTask(Routine routine, std::function<void()> callback) {
  co_await std::move(routine);
  if (callback && !engine::RoutineStopped()) callback();
}

void AssetLoader::Frame() {
  // Keeps the order within both groups: with A, B and C queued and A and C done, A and C are
  // called now and B waits.
  const auto waiting = std::stable_partition(pending_.begin(), pending_.end(),
                                             [](const LoadAssetInfo& info) { return info.request->Done(); });
  // Taken out before any callback runs, because a callback may queue a new load and so make
  // pending_ reallocate.
  const std::vector<LoadAssetInfo> done(pending_.begin(), waiting);
  pending_.erase(pending_.begin(), waiting);
  for (const LoadAssetInfo& info : done) {
    const auto asset = info.request->GetAsset();
    AssetBundleManager::Log(Format("{0} {1} loaded successfully in {2} seconds", info.assetName,
                                   asset ? "was" : "was not", engine::Clock::RealTime() - info.start));
    // The bundle opened but lacks the asset, so the hold is returned here for a caller who gets
    // nothing. After a failure the manager has already released it.
    if (!asset && !info.request->Failed()) AssetBundleManager::UnloadAssetBundle(info.bundleName);
    engine::Guard("asset loader", [&] { info.callback(asset); });
  }
}

}  // namespace G
