/*
 * Builds the word sprites for buff results and reuses them through a first-in, first-out pool. A
 * hint is a node with a box that holds the picture, and the reuse relies on that shape.
 * initBuffToPool fills the pool for a scene; a user takes a hint with getBuffByPool, dresses it
 * with setBuffByPool, and gives it back with poolBuffInList.
 */
#include "world/combat/BuffMgr.h"

#include "config/records/BuffPo.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "ui/images/ExtendImage.h"
#include "ui/images/SpriteManager.h"
#include "util/Lists.h"

namespace G {

std::string BuffMgr::getBuffName(int id, int type) {
  // In the order of BuffHintType, which counts from 1: type 2, ownBad, picks badHint2. Both immune
  // types share one hint.
  static constexpr std::array hints{&BuffPo::fineHint2, &BuffPo::badHint2, &BuffPo::immuneHint,
                                    &BuffPo::fineHint1, &BuffPo::badHint1, &BuffPo::immuneHint};
  const auto buff = Find<BuffPo>(id);
  if (!buff || !BuffHintType::IsKnown(type)) return {};
  return std::string((*buff.*At1(hints, type)).Text());
}

Ref<ExtendImage> BuffMgr::getSpriteBitmap(const std::string& spriteName) {
  const auto picture = SceneNode::Make(spriteName)->Add<ExtendImage>();
  picture->SetSprite(kAtlas, spriteName, true);
  return picture;
}

Ref<SceneNode> BuffMgr::getBuffSprite(int id, const Ref<SceneNode>& parent, int type) {
  const auto hint = SceneNode::Make("Buff", parent);
  const auto picture = getBuffBitmap(id, type);
  picture->Node().SetParent(SceneNode::Make(kBox, hint), false);
  // Comes after the parenting, since it moves the picture's parent.
  ShiftBox(*picture);
  return hint;
}

void BuffMgr::initBuffToPool() {
  constexpr int kPrepared = 20, kPlaceholderBuff = 4110072;
  auto& pool = Instance().buffPool;
  std::erase_if(pool, std::logical_not());  // gone with the layer of their scene
  const auto layer = CharacterInfoLayer::GetInfoLayer();
  // The pool is filled only when no hint has survived; a part of the old stock isn't topped up.
  if (!layer || !pool.empty()) return;
  for (int i = 0; i < kPrepared; ++i) {
    poolBuffInList(getBuffSprite(kPlaceholderBuff, layer->buffLayer, BuffHintType::ownFine));
  }
}

Ref<SceneNode> BuffMgr::getBuffByPool() {
  auto& pool = Instance().buffPool;
  if (pool.empty()) return {};
  const auto hint = pool.front();
  pool.pop_front();
  if (hint) hint->SetActive(true);
  return hint;
}

void BuffMgr::setBuffByPool(int id, const Ref<SceneNode>& buffObj, int type) {
  const auto box = buffObj->Find(kBox);
  if (!box) return;
  const auto picture = box->Child(0)->Get<Image>();
  picture->Node().SetActive(true);
  // The placing waits for the callback, because it needs the width of the new sprite.
  ShowSprite(picture, kAtlas, getBuffName(id, type), true, [picture] {
    picture->Node().Transform().SetLocalPosition({picture->PreferredWidth(), 0, 0});
    ShiftBox(*picture);
  });
}

void BuffMgr::poolBuffInList(const Ref<SceneNode>& buffObj) {
  constexpr Vector3 kParked{1000, 1000, 0};
  Instance().buffPool.push_back(buffObj);
  // getBuffByPool doesn't undo this, so whoever takes the hint has to place it anew.
  buffObj->Transform().SetLocalPosition(kParked);
  buffObj->SetActive(false);
}

void BuffMgr::ShiftBox(const Image& picture) {
  constexpr float kShiftLeft = 0.1f;
  // A picture at 80 with a width of 80 ends at 160, so the box goes to -16.
  const float extent = picture.Node().Transform().LocalPosition().x + picture.PreferredWidth();
  picture.Node().Parent()->Transform().SetLocalPosition({-extent * kShiftLeft, 0, 0});
}

}  // namespace G
