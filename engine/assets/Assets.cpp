/*
 * Finds built-in resources by path and keeps them for the next caller. Find sends templates to
 * TemplateFile and looks up the rest by path and type; on a miss Read parses the file, converts
 * between picture and sprite, tries other places and at last invents, if the options allow it.
 * AssetRequest wraps such a load for callers that poll, and Unload takes an asset out of the cache
 * before ending its life.
 */
#include "engine/assets/Assets.h"

#include "engine/Engine.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/Texture.h"
#include "engine/core/Files.h"
#include "engine/core/Lacks.h"
#include "engine/core/Output.h"
#include "engine/core/Pool.h"
#include "engine/scene/TemplateFile.h"

namespace engine {

// The type is part of the key because one path can be held both as a Texture and as a Sprite.
static EngineStatic<std::map<std::pair<std::string, const std::type_info*>, Ref<Object>>> loadedAssets;

Ptr<AssetRequest> AssetRequest::Start(std::function<Ref<Object>()> load) {
  const auto request = New<AssetRequest>();
  Pool::Hand([request, load = std::move(load)] {
    // A load that raises still ends as done, with an empty result, so nobody polls forever.
    Guard("asset", [&] { request->result_ = load(); });
    request->done_ = true;
  });
  return request;
}

static std::optional<std::string> ReadResourceFile(std::string_view path, const char* extension) {
  return Files::Read(Files::Inside(Engine::Current().options().content + "/resources", std::string(path) + extension));
}

std::optional<std::string> Assets::ResourceText(std::string_view path) { return ReadResourceFile(path, ".json"); }

Ref<Object> Assets::Find(std::string_view path, const std::type_info& type) {
  if (path.empty()) return nullptr;
  if (type == typeid(SceneNode)) {
    const auto prototype = TemplateFile::Prototype(path);
    if (!prototype) Lacks::Note("template " + std::string(path));
    return prototype;
  }
  // Read may load other assets and so add entries meanwhile; the reference survives, since a
  // std::map doesn't move its elements. A missing asset leaves an empty entry and is looked for
  // again next time.
  auto& loaded = (*loadedAssets)[{std::string(path), &type}];
  if (!loaded) loaded = Read(path, type);
  return loaded;
}

Ref<Object> Assets::Read(std::string_view path, const std::type_info& type) {
  const auto slash = path.rfind('/');
  // Without a slash npos + 1 wraps to 0, so the name is the whole path; "ui/star" gives "star".
  const std::string_view name = path.substr(slash + 1);
  Ref<Object> found;
  if (const auto text = ResourceText(path)) {
    Json record = Json::Parse(*text, path);
    // A file of JSON that is asked for as a text is that text.
    if (type == typeid(TextAsset) && record.kind() == Json::Kind::Object && !record.Find("bytes")) record = *text;
    found = AssetRecords::Build(record, name, path);
    // A picture serves as a whole sprite, and the other way round.
    if (type == typeid(Sprite) && dynamic_cast<Texture*>(found.Get())) {
      // Loading through the cache lets the sprite share its texture with those who ask for the
      // Texture itself.
      const auto sprite = Sprite::Make(Load<Texture>(path));
      sprite->name = name;
      found = sprite;
    } else if (auto* sprite = dynamic_cast<Sprite*>(found.Get()); sprite && type == typeid(Texture)) {
      found = sprite->Source();
    }
  } else if (type == typeid(Sprite) && slash != path.npos) {
    // Reached only when the sprite has no file of its own: "icons/star" is then "star" in the
    // atlas "icons".
    if (const auto atlas = Load<SpriteAtlas>(path.substr(0, slash))) found = atlas->Find(name);
  } else if (type == typeid(TextAsset)) {
    if (const auto xml = ReadResourceFile(path, ".xml")) found = AssetRecords::Build(*xml, name, path);
  } else if (type == typeid(Object)) {
    found = TemplateFile::Prototype(path);
  }
  if (!found && Engine::Current().options().invent) found = AssetRecords::Invent(type, name, {});
  return found;
}

void Assets::Unload(const Ref<Object>& asset) {
  auto* loaded = dynamic_cast<Asset*>(asset.Get());
  if (!loaded) return;
  const Ref<Object> kept = asset;  // the caller's may be the one that goes
  // The same asset may be held under several types, so all entries are searched.
  std::erase_if(*loadedAssets, [&](const auto& entry) { return entry.second == kept; });
  loaded->EndLife();
}

}  // namespace engine
