#pragma once

#include "features/role/RoleInfoProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

// A role with all that a veteran has, but to whom only that is open which its level opens.
class RisingRole : public WholeRoad {
 protected:
  bool BeginAt(int level) {
    standIn.Set("openByLevel", "1");
    standIn.Set("level", std::to_string(level));
    return ReachLogin() && Pass(road.IntoGame()) && village.Promote();
  }
  bool RiseTo(int level) {
    constexpr float kNews = 20;  // the new features are announced one after the other
    standIn.Set("level", std::to_string(level));
    standIn.Order("rise");
    if (!player.Wait([=] { return MyRole().level == level; })) return false;
    player.Wait([] { return false; }, 3);
    UIManager::CleanAllUIExcept();  // they wait behind what comes with them
    player.Wait([] { return false; }, kNews);
    return true;
  }
};

}  // namespace G::roadtest
