/*
 * Starts a walk for a window and then ends the active quest's automatic run, provided the walk has
 * changed the order number.
 */
#include "features/quests/WalkFromWindow.h"

#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "world/characters/AutoFindVo.h"
#include "world/scene/SceneController.h"

namespace G {

void WalkFromWindow(AutoFindVo way) {
  // Taken before the walk, since only a difference afterwards shows that it took effect.
  const int order = NewTaskFinishCondi::Order();
  SceneController::autoFindRoad(std::move(way));
  if (NewTaskFinishCondi::Order() != order) NewTaskProxy::ResetActiveCondiAutoExec();
}

}  // namespace G
