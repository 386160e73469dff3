#pragma once

namespace G::NotificationConstant {

inline constexpr char SERVER_DAY_UPDATE[] = "SERVER_DAY_UPDATE";
inline constexpr char NOVICE_ROLE_LEVEL_UP[] = "NOVICE_ROLE_LEVEL_UP";
inline constexpr char ROLE_ATTRIBUTE_TAB_SHOW[] = "ROLE_ATTRIBUTE_TAB_SHOW";
inline constexpr char SET_ROLE_BTN_CLOSE_ACTIVE[] = "SET_ROLE_BTN_CLOSE_ACTIVE";
inline constexpr char ROLE_EQUIPLIST_PANEL_UPDATE[] = "ROLE_EQUIPLIST_PANEL_UPDATE";
inline constexpr char ROLE_BASE_INFO_UPDATE[] = "ROLE_BASE_INFO_UPDATE";
inline constexpr char ROLE_ATTRIBUTE_UPDATE[] = "ROLE_ATTRIBUTE_UPDATE";
inline constexpr char ROLE_ATTRIBUTE_UPDATE_LEVEL[] = "ROLE_ATTRIBUTE_UPDATE_LEVEL";
inline constexpr char PLAYER_LEVEL_UP_UI_HIDE[] = "PLAYER_LEVEL_UP_UI_HIDE";
inline constexpr char ROLE_TITLE_UPDATE[] = "ROLE_TITLE_UPDATE";
inline constexpr char CHANGEVIEWOPEN[] = "CHANGEVIEWOPEN";
inline constexpr char CHANGENAME_SHOW[] = "CHANGENAME_SHOW";
inline constexpr char CHANGENAME_HIDE[] = "CHANGENAME_HIDE";
inline constexpr char UPDATE_ROELEQUIPMENT_ITEM[] = "UPDATE_ROELEQUIPMENT_ITEM";
inline constexpr char GEM_SHOWREDPOINT[] = "GEM_SHOWREDPOINT";
inline constexpr char SHOW_CHANGENAME_VIEW[] = "SHOW_CHANGENAME_VIEW";
inline constexpr char SHOW_PET_CHANGENAME_VIEW[] = "SHOW_PET_CHANGENAME_VIEW";
inline constexpr char CLOSE_CHANGENAME_VIEW[] = "CLOSE_CHANGENAME_VIEW";
inline constexpr char GROWSTRONGER_OPEN[] = "GROWSTRONGER_OPEN";
inline constexpr char TOTAL_BATTLE_POWER_CHANGE[] = "TOTAL_BATTLE_POWER_CHANGE";
inline constexpr char ROLE_DECORATE_TAB_PAGE_SHOW[] = "ROLE_DECORATE_TAB_PAGE_SHOW";
inline constexpr char CHANGE_FOOD_REDPOINT[] = "CHANGE_FOOD_REDPOINT";
inline constexpr char SHOW_STRONGER_VIEW[] = "SHOW_STRONGER_VIEW";
inline constexpr char UPDATE_MODULE_POWER[] = "UPDATE_MODULE_POWER";
inline constexpr char UPDATE_STATE_EXP[] = "UPDATE_STATE_EXP";
inline constexpr char SHOW_WUZHESTATE_VIEW[] = "SHOW_WUZHESTATE_VIEW";
inline constexpr char SHOW_WUZHESTATE_FINISHED_VIEW[] = "SHOW_WUZHESTATE_FINISHED_VIEW";

}  // namespace G::NotificationConstant
