/*
 * Puts numbers together from digit pictures and recycles these through pools named after their
 * sprites. A picture goes from its pool into a number and, once `poolNumbetInList` takes the
 * number apart, back under the cache layer and into the pool. The node's name ties the two ends
 * together, so it must stay the sprite's name while the picture is in use.
 */
#include "world/combat/HurtNumberMgr.h"

#include "config/define/RoleType.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/images/ExtendImage.h"
#include "util/Lists.h"

namespace G {

std::string HurtNumberMgr::getTypeName(int type) {
  // In the order of the types. "minus" stands twice, so two types share their pictures and pools.
  static constexpr std::array names{"plus", "minus",    "minus_player", "minus", "crit",
                                    "wear", "wearCrit", "block",        "miss"};
  return At1(names, type + 1, "");
}

Ref<ExtendImage> HurtNumberMgr::getSpriteBitmap(const std::string& spriteName) {
  // The lookup also creates the pool on the first request, which `poolNumbetInList` relies on to
  // find it later.
  auto& idle = Instance()._dictBitmap[spriteName];
  while (!idle.empty()) {
    const auto image = idle.front();
    idle.pop_front();
    if (!image) continue;  // gone with the layer of its scene
    image->Node().SetActive(true);
    image->Node().Transform().SetLocalScale(Vector3::One);
    return image;
  }
  const auto image = SceneNode::Make(spriteName)->Add<ExtendImage>();
  image->catchesTouches = false;
  image->SetSprite("numberOld", spriteName, true);
  return image;
}

Ref<SceneNode> HurtNumberMgr::getNumberSprite(int type, int numeric, const Ref<SceneNode>& parent) {
  constexpr float kCritGap = 20, kShiftLeft = 0.1f;
  const auto number = SceneNode::Make("hpNumber", parent);
  const auto box = SceneNode::Make("numBox", number);
  float width = 0;
  for (const char digit : std::to_string(numeric)) {
    const auto image = getNumBitmap(type, digit);
    image->Node().SetParent(box, false);
    width = image->PreferredWidth();
  }
  // The last digit's width spaces them all. Three digits 30 wide start at 0, 30 and 60 and the box
  // shifts by -9; as a crit they start at 50, 80 and 110 and it shifts by -14.
  float x = type == RoleType::CRIT ? width + kCritGap : 0;
  for (int i = 0; i < box->ChildCount(); ++i, x += width) box->Child(i)->Transform().SetLocalPosition({x, 0, 0});
  box->Transform().SetLocalPosition({-x * kShiftLeft, 0, 0});
  return number;
}

void HurtNumberMgr::poolNumbetInList(const Ref<SceneNode>& hpNumber) {
  auto& pools = Instance()._dictBitmap;
  if (const auto cache = CacheLayer()) {
    for (const auto& image : hpNumber->AllBelow<ExtendImage>()) {
      const auto pool = pools.find(image->Node().Name());
      // Happens to a number that was still floating when `clearCache` emptied the pools, unless
      // its sprite has been asked for again. The picture then goes down with `hpNumber`.
      if (pool == pools.end()) {
        DebugUtil::log("----------对象名称找不到！" + image->Node().Name(), DebugUtil::ERROR);
        continue;
      }
      Tween::KillAll(image);  // or it would go on fading in its next number
      image->Node().SetActive(false);
      // It has to leave the number before that is destroyed below.
      image->Node().SetParent(cache, false);
      pool->second.push_back(image);
    }
  }
  Destroy(hpNumber);
}

void HurtNumberMgr::clearCache() {
  const auto cache = CacheLayer();
  // Pools that stay filled here do no harm to later numbers: `getSpriteBitmap` drops pictures that
  // have gone.
  if (!cache) return;
  Instance()._dictBitmap.clear();
  SceneNodeUtility::removeAllChild(cache);
}

Ref<SceneNode> HurtNumberMgr::CacheLayer() {
  const auto layer = CharacterInfoLayer::GetInfoLayer();
  return layer ? layer->cacheLayer : nullptr;
}

}  // namespace G
