#pragma once

#include "ui/helpers/Rows.h"
#include "ui/images/ExtendImage.h"

namespace G {

// The power as an item's tip draws it: a copy of `digit` below `group` for each of its digits.
inline void ShowPowerDigits(const Ref<SceneNode>& group, const Component& digit, std::int64_t power) {
  const std::string digits = std::to_string(power);
  FillRows(group, RefTo(&digit.Node()), static_cast<int>(digits.size()),
           [&](SceneNode& copy, int i) { copy.Get<ExtendImage>()->SetSprite("NewTips", digits.substr(i, 1)); });
}

}  // namespace G
