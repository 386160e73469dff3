/*
 * Supplies the settings that decide where bundles come from and builds content addresses from
 * them. GetSettings loads the record once and keeps it; Fields maps its JSON keys to the members.
 * The address methods read the members at each call, so a change to the server parts shows in the
 * next address built.
 */
#include "resource/bundles/AssetBundleManagerSettings.h"

#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/device/Device.h"

namespace G {

AssetBundleManagerSettings& AssetBundleManagerSettings::GetSettings() {
  static engine::EngineStatic<Ref<AssetBundleManagerSettings>> kept;
  auto& settings = *kept;
  // Runs again if the kept reference is empty. A default object takes the place of a missing
  // record, so the dereference below has a target.
  if (!settings) {
    constexpr char kName[] = "AssetBundleManagerSettings";
    engine::Assets::Record<AssetBundleManagerSettings>(kName);
    settings = engine::Assets::Load<AssetBundleManagerSettings>(kName);
    if (!settings) settings = new AssetBundleManagerSettings;
  }
  return *settings;
}

void AssetBundleManagerSettings::Fields(engine::JsonFields& f) {
  // Passes an enum through f as its name and turns the name back into a value. An unknown name
  // throws before the assignment, so that member keeps its old value.
  const auto named = [&f](std::string_view key, auto& value) {
    std::string name(engine::EnumName(value));
    f(key, name);
    const auto known = engine::EnumValue<std::remove_reference_t<decltype(value)>>(name);
    if (!known) throw Fault(Fault::Kind::Format, std::string(key) + " can't be " + name);
    value = *known;
  };
  named("m_LoadMode", LoadMode);
  named("m_ServerMode", CurrentServerMode);
  named("m_Protocol", Protocol);
  f("m_ProductResourcesServerIpOrDomain", ProductResourcesServerIpOrDomain);
  f("m_ProductResourcesServerPort", ProductResourcesServerPort);
  f("m_ProductResourcesRelativePath", ProductionResourcesRelativePath);
  f("codeLibraryPublicKey", codeLibraryPublicKey);
  f("codeLibraryVersion", codeLibraryVersion);
}

std::string AssetBundleManagerSettings::GetProductionResourcesFullUrl() const {
  std::string url = Protocol == G::Protocol::HTTPS ? "https://" : "http://";
  url += ProductResourcesServerIpOrDomain;
  if (!ProductResourcesServerPort.empty()) url += ":" + ProductResourcesServerPort;
  if (!ProductionResourcesRelativePath.empty()) url += "/" + ProductionResourcesRelativePath;
  return url;
}

// The last of this device's own IPv4 addresses.
std::string AssetBundleManagerSettings::GetDevResourcesFullUrl() const {
  constexpr char kDevServerPort[] = "7888";
  std::string own;
  for (const std::string& address : engine::Device::Current().addresses) {
    // IPv6 addresses contain colons and IPv4 ones don't; later matches overwrite earlier ones.
    if (address.find(':') == address.npos) own = address;
  }
  return "http://" + own + ":" + kDevServerPort;
}

std::string AssetBundleManagerSettings::GetPlatformAssetBundlesUrl() const {
  return CurrentServerMode == ServerMode::Production ? GetProductionResourcesFullUrl() : GetDevResourcesFullUrl();
}

std::string AssetBundleManagerSettings::GetPlatformAssetBundleUrlByName(std::string_view bundleName,
                                                                        std::string_view directory) const {
  // The name goes in as given, without ".bundle" being added.
  return GetPlatformAssetBundlesUrl() + "/" + std::string(directory) + "/" + std::string(bundleName);
}

}  // namespace G
