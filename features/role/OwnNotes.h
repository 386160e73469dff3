#pragma once

namespace G::NotificationConstant {

inline constexpr char OPEN_LEVELUPSPANEL[] = "OPEN_LEVELUPSPANEL";
inline constexpr char UI_ACHIEVEMENTVIEW_OPEN[] = "UI_ACHIEVEMENTVIEW_OPEN";
inline constexpr char UI_HONORTITLEVIEW_OPEN[] = "UI_HONORTITLEVIEW_OPEN";
inline constexpr char TITLE_UPGRADE[] = "TITLE_UPGRADE";
inline constexpr char TORVINGAINPANEL_OPEN_STATE[] = "TORVINGAINPANEL_OPEN_STATEs";
inline constexpr char ROLE_ATTRIBUTE_TAB_HIDE[] = "ROLE_ATTRIBUTE_TAB_HIDE";
inline constexpr char ROLE_ATTRIBUTE_SHOW[] = "ROLE_ATTRIBUTE_SHOW";
inline constexpr char ROLE_ATTRIBUTE_HIDE[] = "ROLE_ATTRIBUTE_HIDE";
inline constexpr char SEND_USERID[] = "SEND_USERID";
inline constexpr char ROLE_EQUIPLIST_PANEL_SHOW[] = "ROLE_EQUIPLIST_PANEL_SHOW";
inline constexpr char ROLE_EQUIPLIST_PANEL_CLOSE[] = "ROLE_EQUIPLIST_PANEL_CLOSE";
inline constexpr char ROLE_CARREER_TALENT_OPEN[] = "ROLE_CARREER_TALENT_OPEN";
inline constexpr char ROLE_ATTRIBUTE_DETAIL_SHOW[] = "ROLE_ATTRIBUTE_DETAIL_SHOW";
inline constexpr char ROLE_ATTRIBUTE_DETAIL_CLOSE[] = "ROLE_ATTRIBUTE_DETAIL_CLOSE";
inline constexpr char ROLE_GET_NUM[] = "ROLE_GET_NUM";
inline constexpr char PLAYER_LEVEL_UP_UI_SHOW[] = "PLAYER_LEVEL_UP_UI_SHOW";
inline constexpr char ROLE_TITLE_SHOW[] = "ROLE_TITLE_SHOW";
inline constexpr char ROLE_TITLE_CHECK[] = "ROLE_TITLE_CHECK";
inline constexpr char EXP_ADDREDUCE_SERVERLV[] = "EXP_ADDREDUCE_SERVERLV";
inline constexpr char EXP_ADDREDUCE_TIP[] = "EXP_ADDREDUCE_TIP";
inline constexpr char ROLE_BUFF_ADD[] = "ROLE_BUFF_ADD";
inline constexpr char GROWSTRONGER_UPDATE_INFO[] = "GROWSTRONGER_UPDATE_INFO";
inline constexpr char ADVANCED_CMD_STAGE_ACTIVE[] = "ADVANCED_CMD_STAGE_ACTIVE";
inline constexpr char ADVANCED_CMD_STAGE_WASH[] = "ADVANCED_CMD_STAGE_WASH";
inline constexpr char ADVANCED_CMD_STAGE_WASH_SAVE[] = "ADVANCED_CMD_STAGE_WASH_SAVE";
inline constexpr char ADVANCED_CMD_STAGE_INFO[] = "ADVANCED_CMD_STAGE_INFO";
inline constexpr char SHOW_ROLE_ATTR_CHANGE[] = "SHOW_ROLE_ATTR_CHANGE";
inline constexpr char UPDATE_ROLE_ATTR_CHANGE[] = "UPDATE_ROLE_ATTR_CHANGE";
inline constexpr char BATTLE_POWER_CHANGE[] = "BATTLE_POWER_CHANGE";
inline constexpr char TOTAL_BATTLE_POWER_CHANGE_IN_CONDITION[] = "TOTAL_BATTLE_POWER_CHANGE_IN_CONDITION";
inline constexpr char OPEN_XINGGE_VIEW[] = "OPEN_XINGGE_VIEW";
inline constexpr char OPEN_XINGGE_BUFF_VIEW[] = "OPEN_XINGGE_BUFF_VIEW";
inline constexpr char OPEN_XINGGE_RESET_VIEW[] = "OPEN_XINGGE_RESET_VIEW";
inline constexpr char UPDATE_XINGGE_VALUE[] = "UPDATE_XINGGE_VALUE";
inline constexpr char CHANGE_XINGGE[] = "CHANGE_XINGE";
inline constexpr char UNLOCK_NEW_BUFF[] = "UNLOCK_NEW_BUFF";
inline constexpr char UPDATE_XINGGEBUFF[] = "UPDATE_XINGGEBUFF";
inline constexpr char UPDATE_XINGGEINFO[] = "UPDATE_XINGGEINFO";
inline constexpr char EXPANDRED[] = "EXPANDRED";
inline constexpr char BATTLE_POWER_ATTRIBUTE_UPDATE[] = "BATTLE_POWER_ATTRIBUTE_UPDATE";
inline constexpr char HIDE_STRONGER_VIEW[] = "HIDE_STRONGER_VIEW";
inline constexpr char STRONGER_VIEW_UPDATE[] = "STRONGER_VIEW_UPDATE";
inline constexpr char SHOW_STATE_LV_VIEW[] = "SHOW_STATE_LV_VIEW";
inline constexpr char SHOW_WORLD_LV_VIEW[] = "SHOW_WORLD_LV_VIEW";
inline constexpr char UPDATE_STATE_LV[] = "UPDATE_STATE_LV";
inline constexpr char UPDATE_STATE_RED_POINT[] = "UPDATE_STATE_RED_POINT";
inline constexpr char SHOW_CHECK_INFO[] = "SHOW_CHECK_INFO";
inline constexpr char HIDE_CHECK_INFO[] = "HIDE_CHECK_INFO";
inline constexpr char SET_TITLE_VIEW_BUTTON_CURRENT[] = "SET_TITLE_VIEW_BUTTON_CURRENT";

}  // namespace G::NotificationConstant
