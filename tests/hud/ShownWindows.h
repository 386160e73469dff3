#pragma once

#include "engine/canvas/Canvas.h"
#include "ui/UIManager.h"
#include "util/Text.h"

namespace G {

// The names of the windows that lie over the main screen: "RankView SoulView".
inline std::string ShownWindows() {
  std::vector<std::string> names;
  for (const auto layer : {CanvasLayerOption::Game, CanvasLayerOption::Window}) {
    for (const auto& window : UIManager::GetCanvasLayer(layer)->Node().Children()) {
      if (window->Active()) names.push_back(window->Name());
    }
  }
  return text::Join(names, " ");
}

}  // namespace G
