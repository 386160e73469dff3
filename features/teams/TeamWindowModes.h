#pragma once

namespace G {

// What the team windows are opened for: the bodies of their notifications.
enum class TeamPlat { Main, NearDW, NearWJ, Self, CorpsPlat, MyCorps };   // DW: teams, WJ: players
enum class TeamTargetMode { FromPlatMain, FromPlatSelf, FromPlatCorps };  // the list's filter, the team, the raid group
enum class TeamApplyListPlat { Team = 1, Group };
enum class TeamInvitePlat { Team, Group };
enum class TeamCallPlat { Team = 1, Corps };

}  // namespace G
