#pragma once

#include "engine/scene/SceneNode.h"
#include "util/DateTime.h"
#include "util/Format.h"
#include "util/IdNumberVo.h"

namespace G {

class ExtendImage;
struct NewItemPo;
struct NewMonsterPo;

// What windows need again and again: items by id, nodes that show one of several states, colour tags, random picks.
class CUtils {
 public:
  static constexpr std::string_view MIN_AND_MAX_TXT = "({0}/{1})";
  static constexpr Color COLOR_NUM_YELLOW{1, 206 / 255.0f, 0, 1};
  static constexpr Color COLOR_NUM_RED{205 / 255.0f, 61 / 255.0f, 53 / 255.0f, 1};
  static constexpr Color COLOR_NUM_GREEN{43 / 255.0f, 159 / 255.0f, 27 / 255.0f, 1};

  // Items and monsters. An unknown id has no name, no picture and quality 0.
  static Row<NewItemPo> GetNewItemPo(int itemId);
  static Row<NewMonsterPo> GetNewMonsterPo(int monsterId);
  static std::string GetItemName(int itemId, bool qualityColor = false);
  static std::pair<Cell, Cell> GetItemAtlasAndIcon(int itemId);
  static int GetItemQuality(int itemId);
  // Shows the item. With a tip, a click leads to its sources.
  static void SetExtendImageIcon(const Ref<ExtendImage>& extendImage, int itemId, bool isSetNativeSize = false,
                                 bool isShowTip = true);
  static void SetExtendImageIconByMonsterId(const Ref<ExtendImage>& extendImage, int monsterId, bool isBig = false);

  // The children "State0", "State1" and so on, of which one is shown at a time.
  static std::vector<Ref<SceneNode>> GetGobjStates(const Ref<SceneNode>& gobj, int stateCount);
  static void SetGobjStates(const std::vector<Ref<SceneNode>>& gobjs, int state);
  static void SetGray(const Ref<SceneNode>& gobj, bool isGray);

  // Localized texts.
  static std::string GetWeekValue(int i);              // 1 to 7
  static Str GetChineseNumber(int number);             // 1 to 20, else none
  static DateTime GetDateTimeBySecond(double second);  // after midnight of an arbitrary day
  static std::string GetTimeDesBySecond(double second);
  template <class Min, class Max>
  static std::string GetDesByMinAndMax(const Min& min, const Max& max) {
    return Format(MIN_AND_MAX_TXT, min, max);
  }
  static std::string FormatMoneyChat(int currency, const FormatArg& obj);

  // Colours. Hexadecimal colours are "RRGGBBAA".
  static std::string GetColorText(std::string_view colorHtml, std::string_view text);
  static std::optional<Color> TryParseHtmlString(std::string_view htmlString);  // "#ff0000" or "red"
  static std::string ToHtmlStringRGBA(const Color& color);
  // Shows the value, or else the target, in a colour that tells whether the value reaches it.
  static std::string GetStringColorNum(std::int64_t value, std::int64_t target, const Color& colorTrue,
                                       const Color& colorFalse, bool useValue = true);
  static std::string GetStringColorNumGreenRed(std::int64_t value, std::int64_t target = 1, bool useValue = true) {
    return GetStringColorNum(value, target, COLOR_NUM_GREEN, COLOR_NUM_RED, useValue);
  }
  static std::string GetStringColorNumYellowRed(std::int64_t value, std::int64_t target = 1, bool useValue = true) {
    return GetStringColorNum(value, target, COLOR_NUM_YELLOW, COLOR_NUM_RED, useValue);
  }

  static std::string GetRoleName();
  static bool IsHaveResourcePointCount(int resourcePointId, int needNum);
  static bool IsHaveResourcePointCount(const IdNumberVo& need) { return IsHaveResourcePointCount(need.id, need.num); }
  static std::string GetInstantiateAfterName(std::string_view name) { return std::string(name) + "(Clone)"; }

  // Flags in a number; after 32 they start anew.
  static int SetPosStatus(int value, int index, bool status);
  static bool GetPosStatus(int value, int index) { return value >> (index & 31) & 1; }

  static std::string GetRamdomName();  // for the player's own gender
  static std::string GetRamdomName(int gender);

  static int NextInt(int min, int max);  // max is excluded
  static int NextInt(int max) { return NextInt(0, max); }
  static double NextDouble();
  static void EndRandom();  // the next series begins from a new seed

  // A field that is made on its first read; the update runs on every read.
  template <class T>
  static Ptr<T> GetObject(Ptr<T> obj, const std::type_identity_t<std::function<void(T&)>>& initAction = {},
                          const std::type_identity_t<std::function<void(T&)>>& updateAction = {}) {
    if (!obj) {
      obj = New<T>();
      if (initAction) initAction(*obj);
    }
    if (updateAction) updateAction(*obj);
    return obj;
  }

  // So many elements, each at most once, in random order.
  template <class T>
  static std::vector<T> NextTArray(const std::vector<T>& array, int num) {
    std::vector<T> rest = array, drawn;
    while (num-- > 0 && !rest.empty()) {
      const auto pick = rest.begin() + NextInt(static_cast<int>(rest.size()));
      drawn.push_back(std::move(*pick));
      rest.erase(pick);
    }
    return drawn;
  }
  // Shuffles so that every element leaves its place.
  template <class T>
  static std::vector<T>& NextTArray(std::vector<T>& array) {
    const int count = static_cast<int>(array.size());
    for (int i = 0; i + 1 < count; ++i) std::swap(array[i], array[NextInt(i + 1, count)]);
    return array;
  }
};

}  // namespace G
