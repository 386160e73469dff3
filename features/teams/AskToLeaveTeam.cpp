#include "features/teams/AskToLeaveTeam.h"

#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"

namespace G {

void AskToLeaveTeam(std::function<void()> goOn) {
  const auto leave = [goOn = std::move(goOn)] {
    const auto teams = TeamProxy::Instance();
    if (teams->HasMyTeam()) teams->RequestLeaveTeam(teams->GetMyTeam()->ID, MyRole().roleid, true);
    goOn();
  };
  AskFirst(Localized(22500438), Localized(21801058), leave);
}

}  // namespace G
