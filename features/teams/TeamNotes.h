/*
 * Declares the notifications by which the team features talk to each other without knowing the
 * receiver. The type argument is what a sender has to pass along, and `<>` means nothing is
 * passed, so receivers look up the current state themselves.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declared without their values, which is enough to name them as argument types and spares this
// header the panels' own. The underlying type is int, and the full definitions have to agree.
enum class TeamApplyListPlat;
enum class TeamPlat;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<int> UI_CHANGE_NEWTASKTOGGLEINDEX{"UI_CHANGE_NEWTASKTOGGLEINDEX"};
inline constexpr Notification<TeamPlat> OPEN_TEAMPLATPANEL{"OPEN_TEAMPLATPANEL"};
inline constexpr Notification<> CLOSE_TEAMTARGET_SELECTPANEL{"CLOSE_TEAMTARGET_SELECTPANEL"};
inline constexpr Notification<TeamApplyListPlat> OPEN_TEAMAPPLYLISTPANEL{"OPEN_TEAMAPPLYLISTPANEL"};
inline constexpr Notification<> OPEN_TEAMHELPPANEL{"OPEN_TEAMHELPPANEL"};
inline constexpr Notification<> RESPONSE_GET_TEAMLIST{"RESPONSE_GET_TEAMLIST"};
inline constexpr Notification<> RESPONSE_TEAM_APPLY_LIST{"RESPONSE_TEAM_APPLY_LIST"};
inline constexpr Notification<> RESPONSE_LEAVE_TEAM{"RESPONSE_LEAVE_TEAM"};
inline constexpr Notification<> UPDATE_APPLYLISTSTATE{"UPDATE_APPLYLISTSTATE"};
inline constexpr Notification<> OnUpdateMyTeamSVO{"OnUpdateMyTeamSVO"};
// RegisterTeams names this one as what closes the window of TeamPlatPanel.
inline constexpr Notification<> CLOSE_TEAMPLAT_PANEL{"CLOSE_TEAMPLAT_PANEL"};
inline constexpr Notification<> RESPONSE_GET_GROUPSLIST{"RESPONSE_GET_GROUPSLIST"};
inline constexpr Notification<> UPDATE_GROUP_APPLYLISTSTATE{"UPDATE_GROUP_APPLYLISTSTATE"};
inline constexpr Notification<> RESPONSE_GROUP_APPLY_LIST{"RESPONSE_GROUP_APPLY_LIST"};
inline constexpr Notification<> RESPONSE_LEAVE_GROUP{"RESPONSE_LEAVE_GROUP"};
inline constexpr Notification<> OnUpdateMyGroupSVO{"OnUpdateMyGroupSVO"};
inline constexpr Notification<> TEAM_AUTO_MATCH{"TEAM_AUTO_MATCH"};
inline constexpr Notification<> TEAMROLE_FOCUS{"TEAMROLE_FOCUS"};

}  // namespace G::NotificationConstant
