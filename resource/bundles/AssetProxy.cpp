/*
 * Loads what the game shows out of asset bundles and hands it to callbacks. The loads by kind only
 * work out a bundle name and a folder and end in LoadAssetAsync; a load by resource id goes from
 * the table row to the cache and then to the loader. They share one record of cached assets,
 * sprites and repeated table ids. LoadCompleted must have run before getResourcePo can tell the
 * last row of a repeated id. UnloadCachedAssets empties the assets and sprites but keeps the ids,
 * which depend on the table and not on the scene.
 */
#include "resource/bundles/AssetProxy.h"

#include "config/records/ResourcePo.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "framework/KFramework.h"
#include "resource/bundles/AssetPath.h"
#include "resource/framework/ResourceManager.h"
#include "ui/images/SpriteManager.h"
#include "util/Format.h"
#include "util/Text.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/HurtNumberMgr.h"
#include "world/scene/SceneController.h"

namespace G {

struct LoadedResources {
  std::map<int, std::size_t> lastRows;  // of the resource ids that the table repeats
  // Keys are in lower case. Loads by id use "bundle/name" as the key.
  std::map<std::string, Ref<Object>, std::less<>> temporary;
  // The key is the bundle name, whose asset part is in lower case, so "Icon" and "icon" share one
  // sprite.
  std::map<std::string, Ref<engine::Sprite>, std::less<>> sprites;
};

static engine::EngineStatic<LoadedResources> loadedResources;

// Only the asset name is lowered and the prefix stays as it is: "P_" and "Wolf" give "P_wolf".
static std::string BundleOf(std::string_view prefix, std::string_view assetName) {
  return std::string(prefix) + text::Lower(assetName);
}

static std::string AssetFolder(std::string_view path, std::string_view folder) {
  return Format("{0}/{1}", path, folder);
}

// Plain assets and scene nodes keep their names in different places, so both casts are tried. An
// object of neither type keeps the name it had.
static void NameAsset(Object& asset, std::string_view name) {
  if (auto* plain = dynamic_cast<Asset*>(&asset)) plain->name = name;
  if (auto* node = dynamic_cast<SceneNode*>(&asset)) node->SetName(name);
}

void AssetProxy::Init() { KFramework::ResourceManager().InitResources({}); }

void AssetProxy::LoadCompleted() {
  const auto rows = All<ResourcePo>();
  for (std::size_t i = 0; i < rows.size(); ++i) {
    const auto row = rows.at(i);
    // A row that Find doesn't give back for its own id is a repetition. The rows are walked
    // upwards, so a later one overwrites an earlier one: with id 7 in rows 0, 2 and 5 and Find
    // giving row 0, the entry becomes 2 and then 5. Ids that occur once get no entry.
    if (row != Find<ResourcePo>(row->id)) loadedResources->lastRows[row->id] = i;
  }
}

void AssetProxy::LoadAssetAsync(std::string_view bundleName, std::string_view assetName, Loaded callback,
                                std::string_view folder) {
  // The names are copied into strings because the views may point to text that is gone by the time
  // the asset arrives.
  auto arrived = [bundle = std::string(bundleName), folder = std::string(folder), name = std::string(assetName),
                  callback = std::move(callback)](const Ref<Object>& asset) {
    if (!asset) {
      DebugUtil::log(Format("LoadAssetAsync:加载资源出错：{0} {1} {2}", bundle, folder, name), DebugUtil::ERROR);
      return callback(nullptr);
    }
    // Named before the callback runs, so that the callback already sees the name it asked for.
    NameAsset(*asset, name);
    engine::Guard("asset loaded", [&] { callback(asset); });
    // Released only after the callback, which can thus still copy or instantiate the asset while
    // the bundle is held.
    AssetBundleManager::UnloadAssetBundle(bundle);
  };
  AssetLoader::LoadAsync(bundleName, assetName, std::move(arrived));
}

void AssetProxy::LogMissing(std::string_view bundleName, std::string_view assetName) {
  DebugUtil::log(Format("LoadAsset:加载资源出错：{0} {1}", bundleName, assetName), DebugUtil::ERROR);
}

void AssetProxy::LoadModelAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync(BundleOf(AssetPath::BUNDLE_NAME_MODEL_PREFIX, assetName), assetName, std::move(callback),
                 AssetFolder(AssetPath::ASSET_PATH_MODEL, folder));
}
void AssetProxy::LoadEffectAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync(BundleOf(AssetPath::BUNDLE_NAME_EFFECT_PREFIX, assetName), assetName, std::move(callback),
                 AssetFolder(AssetPath::ASSET_PATH_EFFECT, folder));
}
void AssetProxy::LoadSoundAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync(BundleOf(AssetPath::BUNDLE_NAME_SOUND_PREFIX, assetName), assetName, std::move(callback),
                 AssetFolder(AssetPath::ASSET_PATH_SOUND, folder));
}
void AssetProxy::LoadAnimatorAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync(BundleOf(AssetPath::BUNDLE_NAME_PLAYER_ANIMATOR_PREFIX, assetName), assetName, std::move(callback),
                 AssetFolder(AssetPath::ASSET_PATH_ANIMATOR_ROLE, folder));
}
void AssetProxy::LoadDressAsync(std::string_view folder, std::string_view assetName, Loaded callback) {
  LoadAssetAsync(BundleOf(AssetPath::BUNDLE_NAME_DRESS_PREFIX, assetName), assetName, std::move(callback),
                 AssetFolder(AssetPath::ASSET_PATH_DRESS, folder));
}
// The number only goes into the folder, "a" and 3 giving "a_3". It therefore shows up in the error
// message but changes neither the bundle nor the asset that is loaded.
void AssetProxy::LoadDressAsync(std::string_view folder, std::string_view assetName, int number, Loaded callback) {
  LoadDressAsync(Format("{0}_{1}", folder, number), assetName, std::move(callback));
}
void AssetProxy::LoadAtlasAsync(std::string_view assetName, Loaded callback) {
  LoadAssetAsync(BundleOf(AssetPath::BUNDLE_NAME_ATLAS_PREFIX, assetName), assetName, std::move(callback),
                 AssetFolder(AssetPath::ASSET_PATH_ATLAS, ""));
}

Row<ResourcePo> AssetProxy::getResourcePo(int id) {
  const auto& lastRows = loadedResources->lastRows;
  // Repeated ids must be looked up here first, since Find would give another of their rows. The
  // entry is a position in the table, so it holds only while the rows keep their order.
  if (const auto last = lastRows.find(id); last != lastRows.end()) return All<ResourcePo>().at(last->second);
  const auto resource = Find<ResourcePo>(id);
  if (!resource) {
    DebugUtil::log(Format("ResourcesMgr.getResourcePo:资源未找到；资源ID：{0}", id), DebugUtil::INFO);
  }
  return resource;
}

// Other kinds lie in no bundle.
std::string_view AssetProxy::BundlePrefix(const ResourcePo& resource) {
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
      return AssetPath::BUNDLE_NAME_MODEL_PREFIX;
    case EFFECT:
      return AssetPath::BUNDLE_NAME_EFFECT_PREFIX;
    case AUDIO:
      return AssetPath::BUNDLE_NAME_SOUND_PREFIX;
    case DRESS:
      return AssetPath::BUNDLE_NAME_DRESS_PREFIX;
    case ANIMATOR_CONTROLLER:
      return AssetPath::BUNDLE_NAME_PLAYER_ANIMATOR_PREFIX;
    // IMAGE, WIDGET and UI end here, and so does a number without a name in the enum, such as 7.
    // The empty prefix is the sign by which BundleName and GetAssetInfo know that there is no
    // bundle.
    default:
      return {};
  }
}

std::string AssetProxy::BundleName(const ResourcePo& resource) {
  const std::string_view prefix = BundlePrefix(resource);
  return prefix.empty() ? "" : BundleOf(prefix, resource.resName());
}

// Unlike BundleName this keeps the case of the resource's name, so lower the path before comparing
// it with a real bundle name, as LoadAssetAsyncById does for its log line.
AssetProxy::AssetInfo AssetProxy::GetAssetInfo(const ResourcePo& resource) {
  const std::string prefix(BundlePrefix(resource)), bundle = prefix + std::string(resource.resName());
  const std::string path(resource.profab.Text());
  switch (static_cast<ResourceType>(resource.type)) {
    case ResourceType::AUDIO:
      return {bundle, AssetType::AudioClip};
    case ResourceType::ANIMATOR_CONTROLLER:
      return {bundle, AssetType::AnimatorOverrideController};
    case ResourceType::WIDGET:
      return {AssetPath::MODEL_WIDGET + path, AssetType::Template};
    case ResourceType::UI:
      return {AssetPath::MODEL_UI + path, AssetType::Template};
    // A MONSTER gets its prefix plus its name; an IMAGE, which has no prefix, gets the path from
    // its row.
    default:
      return {prefix.empty() ? path : bundle, AssetType::Template};
  }
}

// The result merely repeats `temporary` and tells whether the asset was taken. An entry of the
// same name is replaced.
bool AssetProxy::TryCachingAsset(std::string_view name, const Ref<Object>& asset, bool temporary) {
  if (temporary) loadedResources->temporary[text::Lower(name)] = asset;
  return temporary;
}

Ref<Object> AssetProxy::TryGetCachedAsset(std::string_view name) {
  const auto& kept = loadedResources->temporary;
  const auto cached = kept.find(text::Lower(name));
  return cached == kept.end() ? nullptr : cached->second;
}

// With an unknown id or a cached asset the callback runs before this returns, otherwise when the
// loader is done, so callers can't rely on either order. Two requests for one id that overlap both
// go to the loader, and the later arrival replaces the cache entry.
void AssetProxy::LoadAssetAsyncById(int resId, Loaded callback) {
  const auto resource = getResourcePo(resId);
  if (!resource) return callback(nullptr);
  const std::string bundle = BundleName(*resource), name(resource->resName());
  const std::string key = bundle + "/" + name;  // kinds may share a name
  if (const auto cached = TryGetCachedAsset(key)) return callback(cached);
  AssetLoader::LoadAsync(bundle, name,
                         [resource, bundle, key, callback = std::move(callback)](const Ref<Object>& asset) {
                           if (!asset) {
                             DebugUtil::log(Format("LoadAssetAsyncById:加载资源出错 id：{0} 路径 {1}", resource->id,
                                                   text::Lower(GetAssetInfo(*resource).path)),
                                            DebugUtil::ERROR);
                             return callback(nullptr);
                           }
                           // Cached before the callback, so that a callback asking for the same id
                           // again is served at once.
                           TryCachingAsset(key, asset, true);
                           engine::Guard("asset loaded", [&] { callback(asset); });
                           // Matches the load above. A cache hit started no load and so releases
                           // nothing.
                           AssetBundleManager::UnloadAssetBundle(bundle);
                         });
}

// Gives back the bundle only. An asset that LoadAssetAsyncById has cached stays available until
// UnloadCachedAssets.
void AssetProxy::UnloadAsset(int resId) {
  if (const auto resource = getResourcePo(resId)) AssetBundleManager::UnloadAssetBundle(BundleName(*resource));
}

Ref<engine::TextAsset> AssetProxy::LoadConfigSync(std::string_view assetName) {
  constexpr char kBundle[] = "config_bundle_yul";
  // The bundle is only looked up, not loaded: when it isn't open the result is empty.
  const auto bundle = AssetBundleManager::GetLoadedAssetBundle(std::string(kBundle) + ".bundle");
  if (!bundle) return {};
  // Taken out before the release below, after which the bundle may be closed.
  const auto text = bundle->Asset<engine::TextAsset>(assetName);
  AssetBundleManager::UnloadAssetBundle(kBundle);
  return text;
}

Ref<engine::Sprite> AssetProxy::loadSpriteSync(std::string_view assetName) {
  const std::string bundle = BundleOf(AssetPath::SPRITE_BUNDLE_NAME_SUFFIX, assetName);
  // This creates an empty entry at the first request. A failed load leaves it empty, so the next
  // call tries again instead of remembering the failure. The reference stays valid when other
  // entries are added to the map.
  auto& sprite = loadedResources->sprites[bundle];
  if (sprite) return sprite;
  if (const auto texture = AssetLoader::LoadSync<engine::Texture>(bundle, assetName)) {
    texture->name = assetName;
    sprite = engine::Sprite::Make(texture, {}, {0, 0});
    sprite->name = assetName;  // tells what it looks like
  } else {
    DebugUtil::log("ResourcesMgr.loadResource:加载资源出错：" + bundle, DebugUtil::ERROR);
  }
  AssetBundleManager::UnloadAssetBundle(bundle);
  return sprite;
}

void AssetProxy::LoadAssetAsync(std::string_view assetPath, Loaded callback) {
  // Without a callback nobody could receive the asset, so nothing is loaded.
  if (callback) KFramework::ResourceManager().LoadAssetAsync(assetPath, 0, std::move(callback));
}

// For "a/b" the resource module is asked for "Assets/YUL/Resources/Template/a/b" first; only if it
// has no such asset is the built-in "Template/a/b" loaded. The built-in way is synchronous, needs
// a callback that is set, and runs it before this returns.
void AssetProxy::LoadTemplateAsync(std::string_view path, Loaded callback) {
  const std::string name = "Assets/YUL/Resources/Template/" + std::string(path);
  if (KFramework::ResourceManager().HasAsset(name)) return LoadAssetAsync(name, std::move(callback));
  callback(Load<SceneNode>("Template/" + std::string(path)));  // the package has it among the built-in resources
}

void AssetProxy::UnloadCachedAssets() {
  DebugUtil::log("释放游戏内存", DebugUtil::INFO);
  loadedResources->temporary.clear();
  loadedResources->sprites.clear();
  SpriteManager::UnloadAtlas();
  AssetBundleManager::ClearBundles();
  ActBatScriptlet::Instance()->HideAllEffect();
  HurtNumberMgr::clearCache();
  // Comes last: the caches above must have let go of their assets before the engine can find them
  // unused.
  engine::Assets::UnloadUnused();
}

// Puts nothing into the cache of this class; the call just goes on to the scene controller.
void AssetProxy::loadStoryModelToCache() { SceneController::loadSceneFinished(); }

}  // namespace G
