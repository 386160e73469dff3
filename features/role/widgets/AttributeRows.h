#pragma once

#include "config/helpers/StringUtil.h"
#include "util/Names.h"

namespace G {

// A copy of `row` below `root` for each attribute, with the sign before its value.
void FillAttributeRows(const Ref<SceneNode>& root, const Ref<SceneNode>& row, const List<Ptr<IdNumberVo>>& attributes,
                       std::string_view nameLabel, std::string_view sign = "");

}  // namespace G
