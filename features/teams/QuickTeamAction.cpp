/*
 * Takes the player from a row of the team table to the team window. Without a team, the window
 * opens on the main page, with the list filtered by the row's target. With one, it opens on the
 * player's own team, and a captain's target is replaced after a short delay. A disabled row ends
 * in a tip before any window opens.
 */
#include "features/teams/QuickTeamAction.h"

#include "config/StaticGroup.h"
#include "config/records/TeamPo.h"
#include "engine/core/Files.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "features/teams/TeamWindowModes.h"
#include "features/teams/platform/TeamPlatPanel.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

void QuickTeamAction(int teamTargetID) {
  if (teamTargetID == TeamTargetSelectVO::kAnyTarget) {
    throw Fault(
        Format("teamTargetID {0}！！策划检查组队目标 便捷组队提供快速设置目标，但是目标必须要存在", teamTargetID));
  }
  const TeamTargetVO target(Find<TeamPo>(teamTargetID));
  if (!target.GetEnable()) return Tip(21801871);
  const auto teams = TeamProxy::Instance();
  if (!teams->HasMyTeam()) {
    // The filter is in place before the window is told to open.
    teams->CreateFilterAllTeamSelectVO(teamTargetID, false);
    return NoteSender::SendNotification(NotificationConstant::OPEN_TEAMPLATPANEL, TeamPlat::Main);
  }
  NoteSender::SendNotification(NotificationConstant::OPEN_TEAMPLATPANEL, TeamPlat::Self);
  if (!teams->LeadsTeam()) return Tip(22500337);
  // The levels are copied into the action, because `target` is gone by the time it runs.
  RenderTextureKit::GetInstance()->DoDelayAction(
      [teamTargetID, min = target.GetShowMinLevel(), max = target.GetShowMaxLevel()] {
        // Whoever has closed the window again looks for nobody.
        if (!UIManager::GetUI(engine::Files::NameOf(TeamPlatPanel::kTemplate))) return;
        TeamProxy::Instance()->CreateMyTeamSelectVO(teamTargetID, min, max, true);
        TeamProxy::Instance()->ChangTeamTargetAutoStateFromRole(true);
      },
      1);
}

}  // namespace G
