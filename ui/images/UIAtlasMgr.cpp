/*
 * Both loaders skip an atlas that `Find` knows by the file name of its path; otherwise they load a
 * sprite there and hand on the texture behind it. `LoadUIAtlasComplete` stores that one under the
 * texture's own name, for `Find` to give out.
 */
#include "ui/images/UIAtlasMgr.h"

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/core/Files.h"
#include "resource/bundles/AssetProxy.h"

namespace G {

Ref<Texture> UIAtlasMgr::Find(std::string_view name) {
  const auto& known = Instance()->uiAtlasCache;
  const auto found = known.find(name);
  return found == known.end() ? nullptr : found->second;
}

void UIAtlasMgr::LoadUIAtlasAsync(std::string_view uiAtlasPath) {
  if (!Find(engine::Files::NameOf(uiAtlasPath))) Instance()->StartRoutine(Load(std::string(uiAtlasPath)));
}

// The path comes by value, since the routine goes on after the caller's view may be gone.
Routine UIAtlasMgr::Load(std::string path) {
  const auto request = engine::Assets::LoadAsync<Sprite>(path);
  co_await request;
  const auto sprite = request->Get<Sprite>();
  LoadUIAtlasComplete(sprite ? sprite->Source() : nullptr);
}

void UIAtlasMgr::LoadUIAtlasSync(std::string_view uiAtlasPath) {
  if (Find(engine::Files::NameOf(uiAtlasPath))) return;
  const auto sprite = ResourcesMgr::Load<Sprite>(uiAtlasPath);
  LoadUIAtlasComplete(sprite ? sprite->Source() : nullptr);
}

void UIAtlasMgr::LoadUIAtlasComplete(const Ref<Texture>& uiAtlas) {
  if (!uiAtlas) return DebugUtil::log("no such atlas", DebugUtil::INFO);
  DebugUtil::log(uiAtlas->name + " load complete.", DebugUtil::INFO);
  // Nothing marks a load under way, so two of one name can overlap: the first texture stays.
  Instance()->uiAtlasCache.try_emplace(uiAtlas->name, uiAtlas);
}

}  // namespace G
