#include "features/circle/PersonalInfoVO.h"

#include "ui/helpers/Localized.h"
#include "util/Text.h"

namespace G {

std::vector<CircleTips> PersonalInfoVO::ParseTags() const {
  std::vector<CircleTips> tips;
  if (tags.empty()) return tips;
  // The last character belongs to the last tag, even if it is the separator.
  text::EachPiece(std::string_view(tags).substr(0, tags.size() - 1), '_',
                  [&tips](std::string_view tag) { tips.push_back({.tip = std::string(tag), .isChoose = true}); });
  tips.back().tip += tags.back();
  return tips;
}

std::string PersonalInfoVO::M_Sex() const {
  constexpr std::array kWords{21800638, 21800639, 21800640};
  if (gender < 0 || gender >= std::ssize(kWords)) throw Fault(Fault::Kind::Range, "Wrong type of sex ! (sex)");
  return Localized(kWords.at(gender));
}

}  // namespace G
