#pragma once

namespace G::NotificationConstant {

inline constexpr char UI_CHANGE_NEWTASKTOGGLEINDEX[] = "UI_CHANGE_NEWTASKTOGGLEINDEX";
inline constexpr char OPEN_TEAMPLATPANEL[] = "OPEN_TEAMPLATPANEL";
inline constexpr char CLOSE_TEAMTARGET_SELECTPANEL[] = "CLOSE_TEAMTARGET_SELECTPANEL";
inline constexpr char OPEN_TEAMAPPLYLISTPANEL[] = "OPEN_TEAMAPPLYLISTPANEL";
inline constexpr char OPEN_TEAMHELPPANEL[] = "OPEN_TEAMHELPPANEL";
inline constexpr char RESPONSE_GET_TEAMLIST[] = "RESPONSE_GET_TEAMLIST";
inline constexpr char RESPONSE_TEAM_APPLY_LIST[] = "RESPONSE_TEAM_APPLY_LIST";
inline constexpr char RESPONSE_LEAVE_TEAM[] = "RESPONSE_LEAVE_TEAM";
inline constexpr char UPDATE_APPLYLISTSTATE[] = "UPDATE_APPLYLISTSTATE";
inline constexpr char OnUpdateMyTeamSVO[] = "OnUpdateMyTeamSVO";
inline constexpr char CLOSE_TEAMPLAT_PANEL[] = "CLOSE_TEAMPLAT_PANEL";
inline constexpr char RESPONSE_GET_GROUPSLIST[] = "RESPONSE_GET_GROUPSLIST";
inline constexpr char UPDATE_GROUP_APPLYLISTSTATE[] = "UPDATE_GROUP_APPLYLISTSTATE";
inline constexpr char RESPONSE_GROUP_APPLY_LIST[] = "RESPONSE_GROUP_APPLY_LIST";
inline constexpr char RESPONSE_LEAVE_GROUP[] = "RESPONSE_LEAVE_GROUP";
inline constexpr char OnUpdateMyGroupSVO[] = "OnUpdateMyGroupSVO";
inline constexpr char TEAM_AUTO_MATCH[] = "TEAM_AUTO_MATCH";
inline constexpr char TEAMROLE_FOCUS[] = "TEAMROLE_FOCUS";

}  // namespace G::NotificationConstant
