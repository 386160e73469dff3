#pragma once

namespace G::NotificationConstant {

inline constexpr char GANG_VIEW_REFRESH_INFO_BASE[] = "GANG_VIEW_REFRESH_INFO_BASE";
inline constexpr char GUILD_ANSWER_UPDATE[] = "GUILD_ANSWER_UPDATE";
inline constexpr char GUILD_ANSWER_START[] = "GUILD_ANSWER_START";
inline constexpr char GUILD_ANSWER_END[] = "GUILD_ANSWER_END";
inline constexpr char GANG_INSPIRE_REFRESH[] = "GANG_INSPIRE_REFRESH";
inline constexpr char GANG_LINGZHU_BOSS_POPUP[] = "GANGLINGZHUBOSSPOPUP";
inline constexpr char GANG_VIEW_OPEN_CREATE_UI[] = "GANG_VIEW_OPEN_CREATE_UI";
inline constexpr char GANG_VIEW_OPEN_GANG_UI[] = "GANG_VIEW_OPEN_GANG_UI";
inline constexpr char GANG_VIEW_REFRESH_APPLY_LIST_DATA[] = "GANG_VIEW_REFRESH_APPLY_LIST_DATA";
inline constexpr char GANG_VIEW_REFRESH_INFO[] = "GANG_VIEW_REFRESH_INFO";
inline constexpr char GANG_VIEW_CLOSE_GANG_UI[] = "GANG_VIEW_CLOSE_GANG_UI";
inline constexpr char GANG_VIEW_REFRESH_RED_POINT_DATA[] = "GANG_VIEW_REFRESH_RED_POINT_DATA";
inline constexpr char GANG_VIEW_CHANGE_POSITION[] = "GANG_VIEW_CHANGE_POSITION";
inline constexpr char GANG_VIEW_ON_CLICK_QUIT[] = "GANG_VIEW_ON_CLICK_QUIT";
inline constexpr char SHOW_GUILD_TREASURE[] = "SHOW_GUILD_TREASURE";
inline constexpr char SHOW_GUILD_SKILL[] = "SHOW_GUILD_SKILL";
inline constexpr char REFRESH_GUILD_BUILDING_LV[] = "REFRESH_GUILD_BUILDING_LV";
inline constexpr char REFRESH_GUILD_BUILDING_RED_POINT[] = "REFRESH_GUILD_BUILDING_RED_POINT";
inline constexpr char GET_INERNAL_FORCEINFO[] = "GET_INERNAL_FORCEINFO";
inline constexpr char SHOW_NEW_GANG_TASK_VIEW[] = "SHOW_NEW_GANG_TASK_VIEW";

}  // namespace G::NotificationConstant
