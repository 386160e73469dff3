#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// A copy of `line` for each text, behind the first `skip` children.
void FillLines(const Ref<SceneNode>& parent, const Ref<Text>& line, const std::vector<std::string>& texts,
               int skip = 0);

}  // namespace G
