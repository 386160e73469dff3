#pragma once

#include "util/Singleton.h"

namespace engine {
class Image;
class Sprite;
class SpriteAtlas;
}  // namespace engine

namespace G {

// Hands out sprites by atlas and name. Atlases load one at a time; whoever asks meanwhile is served with them.
class SpriteManager : public ScriptletSingleton<SpriteManager> {
 public:
  using Loaded = std::function<void(const Ref<Sprite>& sprite)>;

  // Calls back once, at once when the atlas is there; with none when there is no such sprite.
  static void LoadSpriteAsync(std::string_view atlasName, std::string_view sprName, Loaded callBack);
  // Out of a loaded atlas, else none.
  static Ref<Sprite> GetSprite(std::string_view atlasName, std::string_view sprName);
  // Loaded atlases stay; one that failed may be tried again.
  static void UnloadAtlas();

 protected:
  void Frame() override;

 private:
  friend void ShowSprite(const Ref<Image>& image, std::string_view atlas, std::string_view sprite, bool native,
                         std::function<void()> done);
  struct SpriteLoadItem {
    std::string atlasName, sprName;
    Loaded callBack;
  };
  void Load(SpriteLoadItem item);
  void Arrived(const Ref<SpriteAtlas>& atlas);

  std::optional<SpriteLoadItem> loading_;
  std::vector<SpriteLoadItem> waiting_;
  std::map<std::string, Ref<SpriteAtlas>, std::less<>> atlases_;  // none: failed
  std::unordered_map<Ref<Image>, int> newest_;                    // request of each image that waits in ShowSprite
  int requests_ = 0;
};

// Shows a sprite on a plain image, which is hidden until it comes. The last request wins.
void ShowSprite(const Ref<Image>& image, std::string_view atlas, std::string_view sprite, bool native = false,
                std::function<void()> done = {});
// The head that stands for the players of a clan.
void SchoolHead(const Ref<Image>& image, int clan);

}  // namespace G
