/*
 * Tests whether a window covers the main screen, and holds an action back by polling that test in
 * a routine until no window is open or loading.
 */
#include "ui/helpers/AtWindow.h"

#include "engine/canvas/Canvas.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/main/MainView.h"
#include "ui/UIManager.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/look/WindowFrame.h"

namespace G {

// Some windows leave the main screen in sight.
bool IsAtWindow() {
  const auto covers = [](const Ref<SceneNode>& window) { return window->Active() && window->Get<WindowFrame>(); };
  // A child of the Game layer counts only while active and carrying a WindowFrame.
  return !MainView::IsInFront() ||
         std::ranges::any_of(UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node().Children(), covers);
}

static Routine AwaitNoWindow(std::int64_t role, std::function<void()> act) {
  while (IsAtWindow() || UIManager::IsLoadingUI()) {
    co_await Seconds(0.5f);
    // A change of role during the wait drops the action.
    if (MyRole().roleid != role) co_return;
  }
  act();
}

void OnceAtNoWindow(std::function<void()> act) {
  RenderTextureKit::GetInstance()->StartRoutine(AwaitNoWindow(MyRole().roleid, std::move(act)));
}

}  // namespace G
