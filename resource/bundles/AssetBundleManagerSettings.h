#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Json.h"
#include "util/Names.h"

namespace G {

enum class AssetBundleLoadMode { SimulationMode, StreamingAssets, Server };
constexpr auto EnumTable(AssetBundleLoadMode) {
  using enum AssetBundleLoadMode;
  return std::to_array<engine::EnumEntry<AssetBundleLoadMode>>(
      {{SimulationMode, "SimulationMode"}, {StreamingAssets, "StreamingAssets"}, {Server, "Server"}});
}

enum class ServerMode { Dev, Production };
constexpr auto EnumTable(ServerMode) {
  return std::to_array<engine::EnumEntry<ServerMode>>(
      {{ServerMode::Dev, "Dev"}, {ServerMode::Production, "Production"}});
}

enum class Protocol { HTTP, HTTPS };
constexpr auto EnumTable(Protocol) {
  return std::to_array<engine::EnumEntry<Protocol>>({{Protocol::HTTP, "HTTP"}, {Protocol::HTTPS, "HTTPS"}});
}

// The build's choice of where bundles come from, a built-in resource of this name.
class AssetBundleManagerSettings : public engine::Asset {
 public:
  // With the defaults when the build brings none.
  static AssetBundleManagerSettings& GetSettings();

  std::string GetProductionResourcesFullUrl() const;
  std::string GetDevResourcesFullUrl() const;
  // The content server's address without a slash at its end.
  std::string GetPlatformAssetBundlesUrl() const;
  std::string GetPlatformAssetBundleUrlByName(std::string_view bundleName, std::string_view directory) const;
  std::string GetPlatformVersionFileUrl() const { return GetPlatformAssetBundlesUrl() + "/index.txt"; }

  AssetBundleLoadMode LoadMode = AssetBundleLoadMode::StreamingAssets;
  ServerMode CurrentServerMode = ServerMode::Production;
  G::Protocol Protocol = G::Protocol::HTTP;
  // The patch check sets these three from the packed version file.
  std::string ProductResourcesServerIpOrDomain, ProductResourcesServerPort, ProductionResourcesRelativePath;
  std::string codeLibraryPublicKey;  // Ed25519 in Base64; without it no code library is taken
  int codeLibraryVersion = 0;        // of the code in this build: an older library is refused

  void Fields(engine::JsonFields& f);
};

}  // namespace G
