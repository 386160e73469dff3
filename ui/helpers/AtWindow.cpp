#include "ui/helpers/AtWindow.h"

#include "engine/canvas/Canvas.h"
#include "hud/main/MainView.h"
#include "ui/UIManager.h"
#include "ui/look/WindowFrame.h"

namespace G {

// Some windows leave the main screen in sight.
bool IsAtWindow() {
  const auto covers = [](const Ref<SceneNode>& window) { return window->Active() && window->Get<WindowFrame>(); };
  return !MainView::IsInFront() ||
         std::ranges::any_of(UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node().Children(), covers);
}

}  // namespace G
