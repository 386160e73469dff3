#include "world/InField.h"

#include "ui/dialogs/PopTips.h"
#include "world/scene/SceneController.h"

namespace G {

bool InField() {
  if (SceneController::sceneState == 0) return true;
  PopTips::ShowPopTips(KLocalization::GetLocalString("请先离开当前副本"));
  return false;
}

}  // namespace G
