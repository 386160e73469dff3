#pragma once

#include "config/helpers/ShowTimeUtil.h"
#include "engine/scene/SceneNode.h"
#include "ui/helpers/CUtils.h"
#include "ui/images/NumberAtlasUtility.h"

namespace G {

// Numbers and times as windows show them, greying out, and scrolling to a row.
class NADUtils {
 public:
  // With the units ten thousand and hundred million, the second one also with thousand: "1.2万".
  static std::string NumToAdvancedChinese(std::int64_t num);
  static std::string NumToAdvancedChinese2(std::int64_t num);
  // With so many digits, but never less than the whole part.
  static std::string NumToAdvancedWordWithBit(std::int64_t num, int bit);
  static std::string NumToWithBit(std::int64_t num, int bit, int constant);
  static Str NumberToWord(int num);

  // Durations in seconds.
  static std::string TimeToWordString(int time);  // from the largest unit that is not 0
  static std::string TimeSpanToString(int time);  // all units
  static std::string convertSecToStr(int sec) { return ShowTimeUtil::convertSecToStr(sec); }

  static float GetProgressBarValue(std::int64_t curValue, std::int64_t maxValue);  // 0 to 1
  static std::string GetProgressValueToStr(std::int64_t curValue, std::int64_t maxValue);
  static bool CheckIsIntegers(float num);
  static bool IsWuXue(int subType) { return subType == 101 || subType == 102; }
  static void PopResourceNotEnough(int type);
  static Color StringToColor(std::string_view str);  // white when it is no colour

  // Active parts only. Grey buttons and pictures take no touches, unless that is left alone.
  static void SetUIGray(const Ref<SceneNode>& go, bool isGray = true);
  static void SetButtonGray(const Ref<Button>& btn, bool isGray, bool isRaycastTargetByGray = true);
  static void SetImageGray(const Ref<Image>& img, bool isGray, bool isRaycastTargetByGray = true);
  static void SetTextGray(const Ref<Text>& txt, bool isGray, bool isRaycastTargetByGray = true);

  // Nothing happens when there is no such text.
  static void SetText(const Ref<SceneNode>& node, std::string_view text);
  static void SetText(const Ref<SceneNode>& node, std::string_view findPath, std::string_view text);

  static bool ScrollRectisCanMove(const Ref<ScrollView>& scrollRect);
  static void ScroolRectJumpToIndex(const Ref<ScrollView>& scrollRect, int index);

  static void SetImagWithNativeSize(const Ref<ExtendImage>& img, std::string_view atlasName, std::string_view sprName) {
    NumberAtlasUtility::SetImagWithNativeSize(img, atlasName, sprName);
  }
  static void SetExtendImageIcon(const Ref<ExtendImage>& extendImage, int itemId, bool isSetNativeSize = false,
                                 bool isShowTip = true) {
    CUtils::SetExtendImageIcon(extendImage, itemId, isSetNativeSize, isShowTip);
  }
  static Ref<SceneNode> GetAssembledNumber(const std::vector<std::string>& prefixs, std::string_view numberNamePrefix,
                                           std::int64_t number, float space = 0) {
    return NumberAtlasUtility::GetAssembledNumberNew("Number", prefixs, numberNamePrefix, number, space);
  }
  static Ref<SceneNode> GetNumberWithProgress(std::string_view numberNamePrefix, std::int64_t beforNumber,
                                              std::int64_t afterNumber, Vector2 pivot, float space = 0) {
    return NumberAtlasUtility::GetNumberWithProgress("Number", numberNamePrefix, beforNumber, afterNumber, pivot,
                                                     space);
  }

 private:
  static std::string InUnits(std::int64_t num, std::int64_t unit, int unitText);
  static float Spacing(const SceneNode& content, bool vertical);
};

}  // namespace G
