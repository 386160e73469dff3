#pragma once

#include "engine/assets/TextAsset.h"
#include "framework/GameProxy.h"
#include "resource/bundles/AssetLoader.h"
#include "util/DebugUtil.h"

namespace engine {
class Sprite;
}

namespace G {

struct ResourcePo;

enum class ResourceType {
  WEAPON = 1,
  ROLE = 2,
  EFFECT = 3,
  IMAGE = 4,
  WIDGET = 5,
  ITEM = 6,
  AUDIO = 8,
  MONSTER = 9,
  NPC = 10,
  TORVIN = 11,
  COLLECTION = 12,
  HORSE = 13,
  HORSECAR = 14,
  UI = 15,
  AIRWALL = 16,
  FLAG = 17,
  DRESS = 18,
  ANIMATOR_CONTROLLER = 19,
  NEW_PET = 20,
  SOUL = 21,
};

enum class AssetType {
  AnimationClip,
  AudioClip,
  AudioMixer,
  Font,
  GUISkin,
  Material,
  Mesh,
  Model,
  PhysicMaterial,
  Template,
  Scene,
  Script,
  TextAsset,
  Shader,
  Sprite,
  Texture,
  SpriteAtlas,
  AnimatorController,
  AnimatorOverrideController
};

// Everything that a feature shows is loaded here: by kind and name, by resource id, or by path from the built-in
// resources. Every load calls back once, with none when it failed. Folders only serve the messages.
class AssetProxy : public GameProxy {
 public:
  using Loaded = std::function<void(const Ref<Object>& asset)>;

  int priority() const override { return std::numeric_limits<int>::max(); }
  void Init() override;
  void LoadCompleted() override;

  // The asset comes under the name that was asked for.
  static void LoadAssetAsync(std::string_view bundleName, std::string_view assetName, Loaded callback,
                             std::string_view folder = {});
  // The caller releases the bundle.
  template <class T = Object>
  static Ref<T> LoadAsset(std::string_view bundleName, std::string_view assetName) {
    const auto asset = AssetLoader::LoadSync<T>(bundleName, assetName);
    if (!asset) LogMissing(bundleName, assetName);
    return asset;
  }

  static void LoadModelAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadEffectAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadSoundAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadAnimatorAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadDressAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadDressAsync(std::string_view folder, std::string_view assetName, int number, Loaded callback);
  static void LoadAtlasAsync(std::string_view assetName, Loaded callback);

  // The last row of the id. None and a log line when the table lacks it.
  static Row<ResourcePo> getResourcePo(int id);
  struct AssetInfo {
    std::string path;  // the name of its bundle, for the kinds that lie in one
    AssetType assetType;
  };
  static AssetInfo GetAssetInfo(const ResourcePo& resource);
  // At once for what was loaded since the last change of scenes.
  static void LoadAssetAsyncById(int resId, Loaded callback);
  static void UnloadAsset(int resId);

  // A table's text out of the configuration bundle, which the start has opened; else none.
  static Ref<engine::TextAsset> LoadConfigSync(std::string_view assetName);
  // None when there is no such picture.
  static Ref<engine::Sprite> loadSpriteSync(std::string_view assetName);
  // By its whole path, or by that below "Template/", through the framework's resource module.
  static void LoadAssetAsync(std::string_view assetPath, Loaded callback);
  static void LoadTemplateAsync(std::string_view path, Loaded callback);

  // A built-in resource by path without extension.
  template <class T>
  static Ref<T> Load(std::string_view resPath) {
    const auto resource = engine::Assets::Load<T>(resPath);
    if (!resource) DebugUtil::log("----------ResourcesMgr ERROR!!!!!!!!!! " + std::string(resPath), DebugUtil::ERROR);
    return resource;
  }

  // Kept until the next change of scenes, under a name whose case doesn't count. Only temporary ones are taken.
  static bool TryCachingAsset(std::string_view name, const Ref<Object>& asset, bool temporary);
  static Ref<Object> TryGetCachedAsset(std::string_view name);

  // At every change of scenes: forgets what was loaded and closes what nobody uses.
  static void UnloadCachedAssets();
  static void loadStoryModelToCache();

 private:
  static void LogMissing(std::string_view bundleName, std::string_view assetName);
  static std::string_view BundlePrefix(const ResourcePo& resource);
  static std::string BundleName(const ResourcePo& resource);
};

using ResourcesMgr = AssetProxy;  // its older name

}  // namespace G
