/*
 * Tests the current scene on behalf of other code and tells the player when it stands in the way.
 */
#include "world/InField.h"

#include "ui/dialogs/PopTips.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

bool InField() {
  if (SceneController::sceneState == SceneState::OpenWorld) return true;
  PopTips::ShowPopTips(KLocalization::GetLocalString("请先离开当前副本"));
  return false;
}

bool RefusedInArena(int tip) {
  const bool inArena = SceneController::isArenaScene();
  if (inArena) Tip(tip);
  return inArena;
}

}  // namespace G
