/*
 * Holds one shared state, filled by Set, that tells what bundles exist, which of them the package
 * holds and which wait until they are opened. The other methods answer from it, so Set has to come
 * first.
 */
#include "resource/patch/ContentFiles.h"

#include "engine/Engine.h"
#include "resource/bundles/AssetBundleManagerSettings.h"

namespace G {

struct ContentState {
  ContentIndex listed, packed;
  ContentFiles::Names onDemand;
};

static engine::EngineStatic<ContentState> contentState;

void ContentFiles::Set(ContentIndex listed, ContentIndex packed, Names onDemand) {
  *contentState = {std::move(listed), std::move(packed), std::move(onDemand)};
}

const ContentIndex& ContentFiles::Listed() { return contentState->listed; }

const AssetBundleInfo* ContentFiles::FindOrInvent(const std::string& file) {
  const AssetBundleInfo* listed = contentState->listed.Find(file);
  if (listed || !engine::Engine::Current().options().invent) return listed;
  // Added to both indexes with checksum 0, so IsPacked holds for it and nothing is fetched.
  contentState->packed.Set(file, {.name = file});
  return &contentState->listed.Add(file, {.name = file});
}

bool ContentFiles::IsPacked(const AssetBundleInfo& info) {
  const AssetBundleInfo* packed = contentState->packed.Find(info.name);
  // The name alone isn't enough: a packed bundle with another checksum is a different version and
  // has to come from the server.
  return packed && packed->crc == info.crc;
}

std::string ContentFiles::PackedFolder(const AssetBundleInfo& info) {
  return IsPacked(info) ? contentState->packed.At(info.name).directory : info.directory;
}

bool ContentFiles::IsOnDemand(std::string_view file) { return contentState->onDemand.contains(file); }

std::string ContentFiles::AddressOf(const AssetBundleInfo& info) {
  return AssetBundleManagerSettings::GetSettings().GetPlatformAssetBundleUrlByName(info.name, info.directory);
}

}  // namespace G
