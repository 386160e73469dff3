#include "resource/bundles/AssetProxy.h"

#include "config/records/ResourcePo.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "framework/KFramework.h"
#include "pending/ActBatScriptlet.h"
#include "pending/HurtNumberMgr.h"
#include "resource/framework/ResourceManager.h"
#include "ui/images/SpriteManager.h"
#include "util/Format.h"
#include "world/scene/SceneController.h"

namespace G {

static std::string BundleOf(std::string_view prefix, std::string_view assetName) {
  std::string name = std::string(prefix) + std::string(assetName);
  for (char& c : name) c = static_cast<char>(c >= 'A' && c <= 'Z' ? c + 'a' - 'A' : c);
  return name;
}

void AssetProxy::Init() {
  engine::AtReset([] {
    temporaryAssets.clear();
    sprites.clear();
  });
  KFramework::ResourceManager().InitResources({});
}

void AssetProxy::LoadAssetAsync(std::string_view prefix, std::string_view folder, std::string_view assetName,
                                Loaded callback) {
  const std::string bundle = BundleOf(prefix, assetName);
  AssetLoader::LoadAsync(bundle, assetName,
                         [bundle, folder = std::string(folder), name = std::string(assetName),
                          callback = std::move(callback)](const Ref<Object>& asset) {
                           if (!asset) {
                             DebugUtil::log(Format("LoadAssetAsync:加载资源出错：{0} {1} {2}", bundle, folder, name),
                                            DebugUtil::ERROR);
                             return callback(nullptr);
                           }
                           engine::Guard("asset loaded", [&] { callback(asset); });
                           AssetBundleManager::UnloadAssetBundle(bundle);
                         });
}

void AssetProxy::LoadModelAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync("mode_bundle_", folder, assetName, std::move(callback));
}
void AssetProxy::LoadEffectAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync("effect_bundle_", folder, assetName, std::move(callback));
}
void AssetProxy::LoadSoundAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync("audio_bundle_", folder, assetName, std::move(callback));
}
void AssetProxy::LoadAnimatorAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync("player_animator_bundle_", folder, assetName, std::move(callback));
}
void AssetProxy::LoadDressAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync("dress_texture_bundle_", folder, assetName, std::move(callback));
}
void AssetProxy::LoadAtlasAsync(std::string_view assetName, Loaded callback) {
  LoadAssetAsync("atlas_bundle_", "", assetName, std::move(callback));
}

Row<ResourcePo> AssetProxy::getResourcePo(int id) {
  const auto resource = Find<ResourcePo>(id);
  if (!resource) {
    DebugUtil::log(Format("ResourcesMgr.getResourcePo:资源未找到；资源ID：{0}", id), DebugUtil::INFO);
  }
  return resource;
}

// Other kinds lie in no bundle.
std::string AssetProxy::BundleName(const ResourcePo& resource) {
  switch (static_cast<ResourceType>(resource.type)) {
    using enum ResourceType;
    case WEAPON:
    case ROLE:
    case ITEM:
    case MONSTER:
    case NPC:
    case TORVIN:
    case COLLECTION:
    case HORSE:
    case HORSECAR:
    case AIRWALL:
    case FLAG:
    case NEW_PET:
    case SOUL:
      return BundleOf("mode_bundle_", resource.resName());
    case EFFECT:
      return BundleOf("effect_bundle_", resource.resName());
    case AUDIO:
      return BundleOf("audio_bundle_", resource.resName());
    case DRESS:
      return BundleOf("dress_texture_bundle_", resource.resName());
    case ANIMATOR_CONTROLLER:
      return BundleOf("player_animator_bundle_", resource.resName());
    default:
      return {};
  }
}

void AssetProxy::LoadAssetAsyncById(int resId, Loaded callback) {
  const auto resource = getResourcePo(resId);
  if (!resource) return callback(nullptr);
  const std::string bundle = BundleName(*resource), name(resource->resName());
  const std::string key = bundle + "/" + name;
  if (const auto cached = temporaryAssets.find(key); cached != temporaryAssets.end() && cached->second) {
    return callback(Ref<Object>(cached->second));
  }
  AssetLoader::LoadAsync(bundle, name, [resId, bundle, key, callback = std::move(callback)](const Ref<Object>& asset) {
    if (!asset) {
      DebugUtil::log(Format("LoadAssetAsyncById:加载资源出错 id：{0} 路径 {1}", resId, bundle), DebugUtil::ERROR);
      return callback(nullptr);
    }
    temporaryAssets[key] = asset;
    engine::Guard("asset loaded", [&] { callback(asset); });
    AssetBundleManager::UnloadAssetBundle(bundle);
  });
}

void AssetProxy::UnloadAsset(int resId) {
  if (const auto resource = getResourcePo(resId)) AssetBundleManager::UnloadAssetBundle(BundleName(*resource));
}

Ref<engine::TextAsset> AssetProxy::LoadConfigSync(std::string_view assetName) {
  constexpr char kBundle[] = "config_bundle_yul";
  const auto bundle = AssetBundleManager::GetLoadedAssetBundle(std::string(kBundle) + ".bundle");
  if (!bundle) return {};
  const auto text = bundle->Asset<engine::TextAsset>(assetName);
  AssetBundleManager::UnloadAssetBundle(kBundle);
  return text;
}

Ref<engine::Sprite> AssetProxy::loadSpriteSync(std::string_view assetName) {
  const std::string bundle = BundleOf("sprite_bundle_", assetName);
  auto& sprite = sprites[bundle];
  if (sprite) return sprite;
  if (const auto texture = AssetLoader::LoadSync<engine::Texture>(bundle, assetName)) {
    texture->name = assetName;
    sprite = engine::Sprite::Make(texture, {}, {0, 0});
  } else {
    DebugUtil::log("ResourcesMgr.loadResource:加载资源出错：" + bundle, DebugUtil::ERROR);
  }
  AssetBundleManager::UnloadAssetBundle(bundle);
  return sprite;
}

void AssetProxy::LoadTemplateAsync(std::string_view path, Loaded callback) {
  const std::string name = "Assets/YUL/Resources/Template/" + std::string(path);
  auto& resources = KFramework::ResourceManager();
  if (resources.HasAsset(name)) return resources.LoadAssetAsync(name, 0, std::move(callback));
  callback(Load<SceneNode>("Template/" + std::string(path)));  // the package has it among the built-in resources
}

void AssetProxy::UnloadCachedAssets() {
  DebugUtil::log("释放游戏内存", DebugUtil::INFO);
  temporaryAssets.clear();
  sprites.clear();
  SpriteManager::UnloadAtlas();
  AssetBundleManager::ClearBundles();
  ActBatScriptlet::HideAllEffect();
  HurtNumberMgr::clearCache();
  engine::Assets::UnloadUnused();
}

void AssetProxy::loadStoryModelToCache() { SceneController::loadSceneFinished(); }

}  // namespace G
