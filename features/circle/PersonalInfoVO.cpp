#include "features/circle/PersonalInfoVO.h"

#include "features/friends/FriendVO.h"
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

std::string PersonalInfoVO::M_Sex() const { return FriendVO::SexName(gender); }

}  // namespace G
