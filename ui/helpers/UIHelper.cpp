/*
 * Decides whether a screen position lies on a window by asking the canvas raycasters for their
 * hits. The public checks differ in which positions and filter they pass on and in what they make
 * of the three-way answer. They share one cached list of raycasters, which is filled again only
 * once it has run empty.
 */
#include "ui/helpers/UIHelper.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Raycaster.h"
#include "engine/device/Input.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "ui/UIManager.h"
#include "world/camera/MutiTouch.h"

namespace G {

std::optional<bool> UIHelper::IsOnWindow(Vector2 position, const Ref<SceneNode>& filterTarget) {
  auto& raycasters = graphicRaycasterList;
  // Emptied references must go before the test below, or a list of dead raycasters would count as
  // filled and never be made anew.
  std::erase_if(raycasters, [](const Ref<Raycaster>& raycaster) { return !raycaster; });
  if (const auto root = UIManager::rootCanvas(); root && raycasters.empty()) {
    raycasters = root->Node().AllBelow<Raycaster>(true);
  }
  engine::PointerData pointer;
  pointer.position = pointer.pressPosition = position;
  std::optional<bool> found;
  for (const auto& raycaster : raycasters) {
    for (const auto& hit : raycaster->HitList(pointer)) {
      // One hit outside the filter target settles it. Hits only below the target end as false,
      // which isn't the same as none.
      if (!filterTarget || !hit->IsBelow(*filterTarget)) return true;
      found = false;  // a window may lie before it
    }
  }
  return found;
}

bool UIHelper::IsCovered(Vector2 position) {
  const auto names = CharacterInfoLayer::GetInfoLayer();
  return IsOnWindow(position, names ? &names->Node() : nullptr).value_or(false);
}

bool UIHelper::CheckRaycastGuiElements(const Ref<SceneNode>& filterTarget) {
  const auto& touches = Input::Touches();
  return !touches.empty() && IsOnWindow(touches.front().position, filterTarget).value_or(false);
}

std::vector<int> UIHelper::CheckRaycastGuiElementsList(const Ref<SceneNode>& filterTarget) {
  std::vector<int> found;
  const auto& touches = Input::Touches();
  for (int i = 0; i < static_cast<int>(touches.size()); ++i) {
    if (IsOnWindow(touches.at(i).position, filterTarget).value_or(false)) found.push_back(i);
  }
  return found;
}

void UIHelper::CheckRaycastGuiElementListMutiTouch(MutiTouch& mutiTouch, const Ref<SceneNode>& filterTarget) {
  if (!mutiTouch.isActive) {
    mutiTouch.isStartFormUI = false;
  } else if (const auto on = IsOnWindow(mutiTouch.position, filterTarget)) {
    // When nothing at all is hit, the flag keeps the value it had.
    mutiTouch.isStartFormUI = *on;
  }
}

}  // namespace G
