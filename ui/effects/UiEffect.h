#pragma once

#include "ui/CanvasLayerOption.h"
#include "util/Names.h"

namespace G {

// Plays an effect of the folder "ui". Uncleared it stays and is replayed whatever name is asked: one root per effect.
// `done` follows as long as the root is there, also when the effect is missing.
void UiEffect(const Ref<SceneNode>& root, std::string_view name, std::function<void()> done = {}, bool clear = false,
              CanvasLayerOption layer = CanvasLayerOption::Game);

}  // namespace G
