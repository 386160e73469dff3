#pragma once

#include "engine/core/Math.h"
#include "util/Cell.h"

namespace G {

// Colours of qualities, chat channels and states, and the tags that carry them in texts.
struct ColorUtil {
  static constexpr std::string_view COLOR_UI_GREEN = "00FF00";
  static constexpr std::string_view COLOR_UI_RED = "FF0000";
  static constexpr std::string_view COLOR_UI_GOLD = "edd3ba";
  static constexpr std::string_view COLOR_UI_YELLOW = "eff800";
  static constexpr Color TXT_Yellow{254 / 255.0f, 1, 172 / 255.0f, 1};

  // "<color=#ff0000>text</color>"
  static std::string ColorText(std::string_view color, std::string_view text);
  static std::string buildColor(std::string_view s, std::string_view color) { return ColorText(color, s); }
  // "[ff0000]text[-]"
  static std::string ColorByBoolean(bool conditon, std::string_view color1, std::string_view color2,
                                    std::string_view text);
  static std::string ColorByUiGreenAndRed(bool condition, std::string_view text) {
    return ColorByBoolean(condition, COLOR_UI_GREEN, COLOR_UI_RED, text);
  }

  // "[009a10]", the opening tag alone.
  static std::string_view ColorByQuality(int type);
  // "#108128"
  static std::string_view GetQualityColorInWhiteBG(int quality);
  static std::string_view GetQualityColorInBlackBG(int quality);
  static std::string GetColorStringByQuality(std::string_view resStr, int quality);
  static std::string GetColorStringByQualityWhite(std::string_view resStr, int quality) {
    return GetColorStringByQuality(resStr, quality);
  }
  static std::string GetColorStringByQualityBlack(std::string_view resStr, int quality);
  static Str GetQualityDescByItemQuality(int quality);

  // A chat line in the colour of its channel; none for a channel without lines.
  static Str buildMsgInColor(std::string_view c, int channnel);

  static constexpr Color getGold() { return {226 / 255.0f, 207 / 255.0f, 172 / 255.0f, 1}; }
  // Hexadecimal digits without '#'; anything else raises, none and empty are transparent.
  static Color StringToColor(Cell colorStr);
  static Color IntToColor(std::uint32_t colorInt);  // 0xRRGGBB
};

struct ColorTool {
  static std::string_view getColor(int quality);
};

}  // namespace G
