/*
 * Two ways to load end in one completion step, which fills the map that `Find` reads.
 */
#pragma once

#include "util/Singleton.h"

namespace engine {
class Texture;
}

namespace G {

// Textures of built-in atlases, by name.
class UIAtlasMgr : public SingletonEmber<UIAtlasMgr> {
 public:
  static void LoadUIAtlasAsync(std::string_view uiAtlasPath);
  static void LoadUIAtlasSync(std::string_view uiAtlasPath);
  static void LoadUIAtlasComplete(const Ref<Texture>& uiAtlas);
  static Ref<Texture> Find(std::string_view name);

 private:
  static Routine Load(std::string path);

  // The transparent comparison lets `Find` search by a view without building a string.
  std::map<std::string, Ref<Texture>, std::less<>> uiAtlasCache;
};

}  // namespace G
