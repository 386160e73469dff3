#pragma once

#include <deque>

#include "util/Singleton.h"

namespace G {

class ExtendImage;

// Builds floating numbers out of digit pictures, which it keeps for the next ones. A type is one of
// `RoleType::PLUS` and those after it.
class HurtNumberMgr : public Singleton<HurtNumberMgr> {
 public:
  static std::string getTypeName(int type);
  static Ref<ExtendImage> getSpriteBitmap(const std::string& spriteName);
  static Ref<ExtendImage> getTypeBitmap(int type) { return getSpriteBitmap(getTypeName(type)); }
  static Ref<ExtendImage> getNumBitmap(int type, char digit) { return getSpriteBitmap(getTypeName(type) + digit); }
  static Ref<SceneNode> getNumberSprite(int type, int numeric, const Ref<SceneNode>& parent);
  // Takes the pictures back and destroys the rest.
  static void poolNumbetInList(const Ref<SceneNode>& hpNumber);
  static void clearCache();

 private:
  static Ref<SceneNode> CacheLayer();  // none between two scenes

  std::map<std::string, std::deque<Ref<ExtendImage>>> _dictBitmap;  // the idle ones, by sprite
};

}  // namespace G
