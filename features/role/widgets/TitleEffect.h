#pragma once

#include "ui/CanvasLayerOption.h"
#include "util/Names.h"

namespace G {

// The effect of a title, under `root`; an empty name takes it away. One that is there already goes on playing.
// `mask` is the rectangle that clips it, or none.
void SetTitleEffect(const Ref<SceneNode>& root, std::string_view name, const Ref<SceneNode>& mask = {},
                    CanvasLayerOption layer = CanvasLayerOption::Game);

}  // namespace G
