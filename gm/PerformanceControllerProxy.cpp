/*
 * Has RobotController add 29 robots for the current hero, and does nothing while the scene has no
 * hero.
 */
#include "gm/PerformanceControllerProxy.h"

#include "config/define/RoleType.h"
#include "world/characters/Hero.h"
#include "world/characters/RobotController.h"
#include "world/scene/SceneController.h"

namespace G {

void PerformanceControllerProxy::SendToCreateRobot() {
  constexpr int kRobots = 29;
  if (const auto hero = SceneController::CurrentHero()) RobotController::AddRobot(*hero, kRobots, RoleType::ROBOT);
}

}  // namespace G
