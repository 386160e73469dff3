#pragma once

namespace G::NotificationConstant {

inline constexpr char FACTION_GANG_TASK_VIEW_SHOW[] = "FACTION_GANG_TASK_VIEW_SHOW";
inline constexpr char START_DO_FOCUS_MONSTER_CONTINUE[] = "START_DO_FOCUS_MONSTER_CONTINUE";
inline constexpr char OPEN_TASKPANEL[] = "OPEN_TASKPANEL";
inline constexpr char OPEN_TASKFINISHPANEL[] = "OPEN_TASKFINISHPANEL";
inline constexpr char OPEN_SUBMITITEMPANEL[] = "OPEN_SUBMITITEMPANEL";
inline constexpr char OPEN_RUSHFINISHPANEL[] = "OPEN_RUSHFINISHPANEL";
inline constexpr char OPEN_TASKQUICKUSEPANEL[] = "OPEN_TASKQUICKUSEPANEL";
inline constexpr char OPEN_QUESTLOCALPANEL[] = "OPEN_QUESTLOCALPANEL";
inline constexpr char CHAPTER_FORCAST_LOADED[] = "CHAPTER_FORCAST_LOADED";
inline constexpr char ONRESPONSE_PERSONLUCK_FORTUNE[] = "ONRESPONSE_PERSONLUCK_FORTUNE";
inline constexpr char CLOSE_RUMORPANEL[] = "CLOSE_RUMORPANEL";
inline constexpr char OPEN_RUMORNEW[] = "OPEN_RUMORNEW";
inline constexpr char UPDATE_REFRESHTIME[] = "UPDATE_REFRESHTIME";
inline constexpr char UPDATE_RUMORLEFTCOUNT[] = "UPDATE_RUMORLEFTCOUNT";
inline constexpr char UPDATE_RUMORVENTUREINFO[] = "UPDATE_RUMORVENTUREINFO";
inline constexpr char OPEN_RUMORV2PANEL[] = "OPEN_RUMORV2PANEL";
inline constexpr char UPDATE_RUMORV2INFO[] = "UPDATE_RUMORV2INFO";
inline constexpr char UPDATE_ONERUMOR_ACTIVE[] = "UPDATE_ONERUMOR_ACTIVE";
inline constexpr char UPDATA_CAMPFIGHTINFO[] = "UPDATA_CAMPFIGHTINFO";
inline constexpr char ROLE_FOCUS_ON_SELF[] = "ROLE_FOCUS_ON_SELF";
inline constexpr char SHOW_NEW_GUIDE_VIEW[] = "SHOW_NEW_GUIDE_VIEW";
inline constexpr char CLOSE_NEW_GUIDE_BY_FINISH_BTN[] = "CLOSE_NEW_GUIDE_BY_FINISH_BTN";

}  // namespace G::NotificationConstant
