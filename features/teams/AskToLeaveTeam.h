#pragma once

#include <functional>

namespace G {

// Before something that is entered alone. On a yes the player leaves the team, if still in one, and `goOn` runs.
void AskToLeaveTeam(std::function<void()> goOn);

}  // namespace G
