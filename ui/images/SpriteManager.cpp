/*
 * Hands out sprites by atlas and name, loading one atlas at a time. Requests for a known atlas are
 * answered at once; others start a load or wait in a queue, from which Frame takes the next when
 * nothing is loading. Arrived stores the atlas and answers all requests that wait for it.
 * ShowSprite builds on this and lets the latest request for an image win.
 */
#include "ui/images/SpriteManager.h"

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/images/ExtendImage.h"
#include "ui/look/Icons.h"

namespace G {

void SpriteManager::LoadSpriteAsync(std::string_view atlasName, std::string_view sprName, Loaded callBack) {
  const auto manager = Instance();
  if (!manager) return;
  if (manager->atlases_.contains(atlasName)) return callBack(GetSprite(atlasName, sprName));
  SpriteLoadItem item{std::string(atlasName), std::string(sprName), std::move(callBack)};
  if (manager->loading_) {
    manager->waiting_.push_back(std::move(item));
  } else {
    manager->Load(std::move(item));
  }
}

void SpriteManager::Load(SpriteLoadItem item) {
  // Stored before the load starts, since Arrived reads it and the callback might come at once.
  loading_ = std::move(item);
  AssetProxy::LoadAtlasAsync(loading_->atlasName, [manager = RefTo(this)](const Ref<Object>& atlas) {
    if (manager) manager->Arrived(Ref<SpriteAtlas>(dynamic_cast<SpriteAtlas*>(atlas.Get())));
  });
}

void SpriteManager::Arrived(const Ref<SpriteAtlas>& atlas) {
  const std::string name = loading_->atlasName;
  std::vector<SpriteLoadItem> served;
  // The slot is freed and the atlas stored before the callbacks run, so these can ask for more
  // sprites. A failed load is stored as an empty atlas and isn't repeated until UnloadAtlas.
  served.push_back(*std::exchange(loading_, {}));
  atlases_[name] = atlas;
  const auto others = std::stable_partition(waiting_.begin(), waiting_.end(),
                                            [&](const SpriteLoadItem& item) { return item.atlasName != name; });
  // The running request is served first, then the waiting ones from last to first: with A1, B1, A2
  // waiting for atlases A and B, A2 comes before A1 and B1 stays queued.
  std::move(std::make_reverse_iterator(waiting_.end()), std::make_reverse_iterator(others), std::back_inserter(served));
  waiting_.erase(others, waiting_.end());
  for (const auto& item : served) {
    engine::Guard("sprite loaded", [&] { item.callBack(GetSprite(name, item.sprName)); });
  }
}

void SpriteManager::Frame() {
  if (loading_ || waiting_.empty()) return;
  auto next = std::move(waiting_.front());
  waiting_.erase(waiting_.begin());
  Load(std::move(next));
}

// Where parts are as large as their pictures, one that is made up must have the size of what it stands for.
static Vector2 SpriteSizeOf(std::string_view name) {
  constexpr Vector2 kDigit{14, 26};
  constexpr std::pair<std::string_view, Vector2> kSizes[] = {
      {"left_tab_dot", {10, 10}}, {"tab_dividing_line", {60, 2}}, {"tab_bg", {90, 440}}};
  const auto* known = std::ranges::find(kSizes, name, &std::pair<std::string_view, Vector2>::first);
  if (known != std::end(kSizes)) return known->second;
  // A name with three digits gives 42 by 26. One without digits gives width 0, which InItsSize
  // takes as a sign to leave the sprite alone.
  return {kDigit.x * static_cast<float>(Icons::DigitsOf(name).size()), kDigit.y};
}

static Ref<Sprite> InItsSize(SpriteAtlas& atlas, const Ref<Sprite>& sprite) {
  constexpr Vector2 kMadeUp{64, 64};
  if (sprite->Size() != kMadeUp || !sprite->Source()->Pixels().empty()) return sprite;
  const Vector2 size = SpriteSizeOf(sprite->name);
  if (size.x == 0) return sprite;
  const auto sized = Sprite::Make(Texture::Make(static_cast<int>(size.x), static_cast<int>(size.y)));
  sized->name = sprite->name;
  atlas.Add(sized);
  return sized;
}

Ref<Sprite> SpriteManager::GetSprite(std::string_view atlasName, std::string_view sprName) {
  const auto manager = Instance();
  if (!manager) return {};
  const auto atlas = manager->atlases_.find(atlasName);
  if (atlas == manager->atlases_.end() || !atlas->second) {
    DebugUtil::log("图集为空！ atlasName:" + std::string(atlasName), DebugUtil::ERROR);
    return {};
  }
  const auto sprite = atlas->second->Find(sprName);
  return sprite ? InItsSize(*atlas->second, sprite) : sprite;
}

void SpriteManager::UnloadAtlas() {
  const auto manager = engine::World::FindOne<SpriteManager>();
  // Only entries whose load failed are erased, so the next request tries them again; loaded
  // atlases stay.
  if (manager) std::erase_if(manager->atlases_, [](const auto& atlas) { return !atlas.second; });
}

void ShowSprite(const Ref<Image>& image, std::string_view atlas, std::string_view sprite, bool native,
                std::function<void()> done) {
  const auto manager = SpriteManager::Instance();
  if (!image || !manager) return;
  const int request = ++manager->requests_;
  manager->newest_[image] = request;
  image->SetEnabled(false);
  SpriteManager::LoadSpriteAsync(atlas, sprite, [=, done = std::move(done)](const Ref<Sprite>& loaded) {
    const auto newest = manager->newest_.find(image);
    // If requests 4 and 5 concern one image, 4 finds 5 recorded and gives up, whichever arrives
    // first. The number is recorded before the load because a known atlas calls back at once.
    if (newest == manager->newest_.end() || newest->second != request) return;
    manager->newest_.erase(newest);
    if (!image) return;
    image->SetSprite(loaded);
    image->SetEnabled(true);
    // Filled while hidden, it would switch itself off when it is first shown.
    if (auto* extended = dynamic_cast<ExtendImage*>(image.Get())) extended->IsNeedDisable = false;
    if (native) image->NativeSize();
    if (done) done();
  });
}

void SchoolHead(const Ref<Image>& image, int clan) {
  ShowSprite(image, "CareerProfile", "clan_" + std::to_string(clan));
}

}  // namespace G
