#pragma once

#include <deque>

#include "util/Singleton.h"

namespace G {

class ExtendImage;

// How a buff has turned out on its target. "Own" ones are of buffs that the hero has cast.
struct BuffHintType {
  static constexpr int ownFine = 1, ownBad = 2, immune = 3, fine = 4, bad = 5, ownImmune = 6;

  static constexpr bool IsKnown(int type) { return type >= ownFine && type <= ownImmune; }
  static constexpr bool IsOwn(int type) { return type == ownFine || type == ownBad || type == ownImmune; }
};

// Builds the words that fly out of a fighter's head when a buff meets it, and keeps them for the next ones.
class BuffMgr : public Singleton<BuffMgr> {
 public:
  static std::string getBuffName(int id, int type);  // of the sprite; empty for an unknown buff or type
  static Ref<ExtendImage> getSpriteBitmap(const std::string& spriteName);
  static Ref<ExtendImage> getBuffBitmap(int id, int type) { return getSpriteBitmap(getBuffName(id, type)); }
  static Ref<SceneNode> getBuffSprite(int id, const Ref<SceneNode>& parent, int type);

  static void initBuffToPool();
  static Ref<SceneNode> getBuffByPool();  // may be none
  static void setBuffByPool(int id, const Ref<SceneNode>& buffObj, int type);
  static void poolBuffInList(const Ref<SceneNode>& buffObj);

 private:
  static constexpr char kAtlas[] = "BuffFloat", kBox[] = "buffBox";

  static void ShiftBox(const Image& picture);

  std::deque<Ref<SceneNode>> buffPool;
};

}  // namespace G
