/*
 * Looks up colours by quality or chat channel and wraps texts in the tags that show them. The
 * tables hand out constant texts in three forms: digits in brackets, digits after '#', and bare
 * digits. ColorText adds the '#' itself, so its callers pass bare digits. In the other direction,
 * StringToColor reads hexadecimal digits and leaves it to IntToColor to split the number into
 * channels.
 */
#include "config/helpers/ColorUtil.h"

#include <charconv>

#include "config/KLocalization.h"
#include "util/Lists.h"

namespace G {

std::string ColorUtil::ColorText(std::string_view color, std::string_view text) {
  return std::string("<color=#").append(color).append(">").append(text).append("</color>");
}

std::string ColorUtil::ColorByBoolean(bool conditon, std::string_view color1, std::string_view color2,
                                      std::string_view text) {
  return std::string("[").append(conditon ? color1 : color2).append("]").append(text).append("[-]");
}

std::string_view ColorUtil::ColorByQuality(int type) {
  static constexpr std::string_view colors[] = {"[6e7b83]", "[009a10]", "[1f64f7]", "[712bca]", "[e09b01]", "[ffe800]"};
  return At1(colors, type, "[ffffff]");
}

std::string_view ColorUtil::GetQualityColorInWhiteBG(int quality) {
  static constexpr std::string_view colors[] = {"#474514", "#108128", "#2578ea", "#941ff7", "#ff7200",
                                                "#ea2b2b", "#fa1ca9", "#fa1ca9", "#fa1ca9"};
  return At1(colors, quality, "#ffffff");
}

std::string_view ColorUtil::GetQualityColorInBlackBG(int quality) {
  static constexpr std::string_view colors[] = {"#c4c4c4", "#01be01", "#399ef4", "#c042dc", "#ffba00",
                                                "#d01414", "#fa1ca9", "#fa1ca9", "#fa1ca9"};
  return At1(colors, quality, "#ffffff");
}

std::string ColorUtil::GetColorStringByQuality(std::string_view resStr, int quality) {
  // ColorText writes its own '#', so the one from the table is cut off: "#108128" becomes
  // "<color=#108128>". This relies on the table's entries and the fallback starting with '#'.
  return ColorText(GetQualityColorInWhiteBG(quality).substr(1), resStr);
}

std::string ColorUtil::GetColorStringByQualityBlack(std::string_view resStr, int quality) {
  return ColorText(GetQualityColorInBlackBG(quality).substr(1), resStr);
}

Str ColorUtil::GetQualityDescByItemQuality(int quality) {
  // Qualities 1 to 5 have consecutive text ids, 21800027 to 21800031. Higher ones are looked up by
  // name below, where 6 asks for position 1.
  if (quality >= 1 && quality <= 5) return KLocalization::GetLocalString(21800026 + quality);
  static const std::string names[] = {"红色", "彩色", "彩月", "彩日"};
  const std::string name = At1(names, quality - 5, "");
  // An empty name is returned as it is, without asking the language table.
  return name.empty() ? Str(name) : KLocalization::GetLocalString(name);
}

Str ColorUtil::buildMsgInColor(std::string_view c, int channnel) {
  switch (channnel) {
    case 1011:  // world
    case 1024:  // all servers
      return ColorText("fff3af", c);
    case 1012:  // team
    case 1021:  // raid
      return ColorText("fe628d", c);
    case 1015:  // scene
    case 1020:  // camp
      return ColorText("b7d1d9", c);
    case 1016:  // horn
      return ColorText("ffe000", c);
    case 1018:  // system
    case 1022:  // operator
      return ColorText("ff7800", c);
    case 1019:  // guild
      return ColorText("2cd3b2", c);
    case 1017:  // recruiting for a team
    case 1023:  // recruiting for a raid
      return c;
    default:
      return {};
  }
}

Color ColorUtil::StringToColor(Cell colorStr) {
  // An empty cell means transparent, so it must leave before the parsing, which would raise.
  if (colorStr.Empty()) return Color::Clear;
  const std::string_view digits = colorStr.Text();
  const char* end = digits.data() + digits.size();
  std::uint32_t value = 0;
  // On overflow from_chars still moves past the digits, so a pointer short of the end means a
  // wrong character and is tested first. The length test also refuses nine digits with leading
  // zeros, whose value would fit.
  const auto read = std::from_chars(digits.data(), end, value, 16);
  if (read.ptr != end) throw Fault(Fault::Kind::Format, "not a colour: '" + std::string(digits) + "'");
  if (read.ec != std::errc() || digits.size() > 8) {
    throw Fault(Fault::Kind::Range, "colour out of range: '" + std::string(digits) + "'");
  }
  return IntToColor(value);
}

Color ColorUtil::IntToColor(std::uint32_t colorInt) {
  // The shift binds tighter than '&'. For 0x1f64f7, part(8) takes 0x64 and gives 100 / 255. Bits
  // above the lowest 24 are ignored, and alpha is 1.
  const auto part = [&](int shift) { return static_cast<float>(colorInt >> shift & 255) / 255; };
  return {part(16), part(8), part(0), 1};
}

std::string_view ColorTool::getColor(int quality) {
  static constexpr std::string_view colors[] = {"6e7b83", "009a10", "1f64f6", "712bca", "e09b01"};
  return At1(colors, quality, "");
}

}  // namespace G
