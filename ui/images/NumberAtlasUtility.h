#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

class ExtendImage;

// Numbers drawn with a picture for each digit, in a row that is as wide as they are. The caller places the row.
class NumberAtlasUtility {
 public:
  // Pictures named by the prefixes, then the digits: "power" and 7 is the sprite "power7". From 0 up.
  static Ref<SceneNode> GetAssembledNumberNew(std::string_view altasPath, const std::vector<std::string>& prefixs,
                                              std::string_view numberNamePrefix, std::int64_t number, float space = 0);
  static Ref<SceneNode> GetAssembledNumber(std::string_view altasPath, const std::vector<std::string>& prefixs,
                                           std::string_view numberNamePrefix, std::int64_t number, float space = 0) {
    return GetAssembledNumberNew(altasPath, prefixs, numberNamePrefix, number, space);
  }
  // "5/10"
  static Ref<SceneNode> GetNumberWithProgress(std::string_view altasPath, std::string_view numberNamePrefix,
                                              std::int64_t beforNumber, std::int64_t afterNumber, Vector2 pivot,
                                              float space = 0);
  static void SetImagWithNativeSize(const Ref<ExtendImage>& img, std::string_view atlasName, std::string_view sprName);

 private:
  static Ref<SceneNode> MakeRow(std::string_view name, float space);
  static void AddDigits(const Ref<SceneNode>& row, std::string_view altasPath, std::string_view numberNamePrefix,
                        std::int64_t number);
  static void AddPicture(const Ref<SceneNode>& row, std::string_view name, std::string_view altasPath,
                         std::string_view sprite, bool catchesTouches);
};

}  // namespace G
