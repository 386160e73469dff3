/*
 * Builds a scene node that stands for a number and lays its children out in a row.
 */
#pragma once

#include "engine/LineLayout.h"
#include "engine/SceneNode.h"
#include "util/Names.h"

namespace G {

class NADUtils {
 public:
  static Ref<SceneNode> GetAssembledNumber(const std::vector<std::string>& /*prefixs*/,
                                           std::string_view /*numberNamePrefix*/, std::int64_t number,
                                           float /*space*/ = 0) {
    // Make receives the number as decimal text, sign included, so -42 is passed as "-42".
    const auto row = SceneNode::Make(std::to_string(number));
    row->Add<engine::RowLayout>();
    return row;
  }
};

}  // namespace G
