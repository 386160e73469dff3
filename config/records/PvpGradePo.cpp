/*
 * Picks the colour of a grade's quality and wraps a name in it.
 */
#include "config/records/PvpGradePo.h"

#include "config/helpers/ColorUtil.h"

namespace G {

std::string PvpGradePo::GetQualityColorName(int quality, std::string_view name, bool isColor) {
  // Quality 1 gets a darker colour here than GetGradeQualityColor gives it. Beyond 1 to 5 the
  // colour is empty, and so is the result, even when a name was passed.
  const std::string_view color = quality == 1 ? "#17334B" : GetGradeQualityColor(quality);
  if (color.empty() || isColor) return std::string(color);
  // ColorText gets the colour without its leading #, so quality 3 passes "399ef4".
  return ColorUtil::ColorText(color.substr(1), name);
}

std::string_view PvpGradePo::GetGradeQualityColor(int quality) {
  constexpr std::string_view colors[] = {"#6e7b83", "#01be01", "#399ef4", "#c042dc", "#ffba00"};
  // Quality counts from 1 and the array from 0, so 5 picks "#ffba00". The views point at string
  // literals and stay valid after the local array is gone.
  return quality >= 1 && quality <= 5 ? colors[quality - 1] : "";
}

}  // namespace G
