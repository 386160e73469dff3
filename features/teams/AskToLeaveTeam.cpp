/*
 * Puts a question before an action and hands the box a closure that leaves the team and then goes
 * on.
 */
#include "features/teams/AskToLeaveTeam.h"

#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"

namespace G {

void AskToLeaveTeam(std::function<void()> goOn) {
  const auto leave = [goOn = std::move(goOn)] {
    // The team is looked up on the yes, since it may have changed while the box stood open.
    if (const auto team = TeamProxy::Instance()->GetMyTeam()) {
      TeamProxy::Instance()->RequestLeaveTeam(team->ID, MyRole().roleid, true);
      if (!TeamProxy::TeamOperationEnable()) return;  // that has said why
    }
    goOn();
  };
  AskHere(OkCancelBox(Localized(22500438), Localized(21801058), leave));
}

}  // namespace G
