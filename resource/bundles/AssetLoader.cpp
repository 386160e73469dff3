#include "resource/bundles/AssetLoader.h"

namespace G {

void AssetLoader::Add(std::string_view bundleName, const Ptr<AssetBundleLoadAssetOperation>& request,
                      Callback callback) {
  if (!request) return callback(nullptr);
  Instance()->pending_.push_back({std::string(bundleName), request, std::move(callback)});
}

void AssetLoader::Frame() {
  const auto waiting = std::stable_partition(pending_.begin(), pending_.end(),
                                             [](const LoadAssetInfo& info) { return info.request->Done(); });
  const std::vector<LoadAssetInfo> done(pending_.begin(), waiting);
  pending_.erase(pending_.begin(), waiting);
  for (const LoadAssetInfo& info : done) {
    const auto asset = info.request->GetAsset();
    if (!asset && !info.request->Failed()) AssetBundleManager::UnloadAssetBundle(info.bundleName);
    engine::Guard("asset loader", [&] { info.callback(asset); });
  }
}

}  // namespace G
