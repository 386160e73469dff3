/*
 * Registers the proxy before the command, whose constructor looks it up.
 */
#include "framework/Provide.h"
#include "world/control/RoleCommand.h"
#include "world/control/RoleControlProxy.h"

namespace G {

void RegisterControl() {
  Provide<RoleControlProxy>();
  ProvideCommand<RoleCommand>();
}

}  // namespace G
