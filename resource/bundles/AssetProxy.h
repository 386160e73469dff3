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

// Everything that a feature shows is loaded here: by kind and name, by resource id, or by path from the built-in
// resources. Every load calls back once, with none when it failed. Folders only serve the messages.
class AssetProxy : public GameProxy {
 public:
  using Loaded = std::function<void(const Ref<Object>& asset)>;

  int priority() const override { return std::numeric_limits<int>::max(); }
  void Init() override;

  static void LoadModelAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadEffectAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadSoundAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadAnimatorAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadDressAsync(std::string_view folder, std::string_view assetName, Loaded callback);
  static void LoadAtlasAsync(std::string_view assetName, Loaded callback);

  // None and a log line when the table lacks the id.
  static Row<ResourcePo> getResourcePo(int id);
  // At once for what was loaded since the last change of scenes.
  static void LoadAssetAsyncById(int resId, Loaded callback);
  static void UnloadAsset(int resId);

  // A table's text out of the configuration bundle, which the start has opened; else none.
  static Ref<engine::TextAsset> LoadConfigSync(std::string_view assetName);
  // None when there is no such picture.
  static Ref<engine::Sprite> loadSpriteSync(std::string_view assetName);
  // By its path below "Template/", through the framework's resource module.
  static void LoadTemplateAsync(std::string_view path, Loaded callback);

  // A built-in resource by path without extension.
  template <class T>
  static Ref<T> Load(std::string_view resPath) {
    const auto resource = engine::Assets::Load<T>(resPath);
    if (!resource) DebugUtil::log("----------ResourcesMgr ERROR!!!!!!!!!! " + std::string(resPath), DebugUtil::ERROR);
    return resource;
  }

  // At every change of scenes: forgets what was loaded and closes what nobody uses.
  static void UnloadCachedAssets();
  static void loadStoryModelToCache();

 private:
  static void LoadAssetAsync(std::string_view prefix, std::string_view folder, std::string_view assetName,
                             Loaded callback);
  static std::string BundleName(const ResourcePo& resource);

  static inline std::map<std::string, Ref<Object>, std::less<>> temporaryAssets;  // by bundle and asset name
  static inline std::map<std::string, Ref<engine::Sprite>, std::less<>> sprites;
};

// The older front.
class ResourcesMgr {
 public:
  template <class T>
  static Ref<T> Load(std::string_view resPath) {
    return AssetProxy::Load<T>(resPath);
  }
  static Ref<engine::Sprite> loadSpriteSync(std::string_view assetName) {
    return AssetProxy::loadSpriteSync(assetName);
  }
};

}  // namespace G
