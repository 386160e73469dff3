#pragma once

namespace G {

// Opens the team window for a row of the table "Team": on its teams, or to make it the target of the player's own.
void QuickTeamAction(int teamTargetID);

}  // namespace G
