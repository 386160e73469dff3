#include "features/teams/AskToLeaveTeam.h"

#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"

namespace G {

void AskToLeaveTeam(std::function<void()> goOn) {
  const auto leave = [goOn = std::move(goOn)] {
    const auto teams = TeamProxy::Instance();
    if (teams->HasMyTeam()) teams->RequestLeaveTeam(teams->GetMyTeam()->ID, MyRole().roleid, true);
    goOn();
  };
  MessageBox::Show({.title = Localized(22500438),
                    .msg = Localized(21801058),
                    .okAction = leave,
                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                    .okTitle = Localized(21800089),
                    .cancleTitle = Localized(21800006)});
}

}  // namespace G
