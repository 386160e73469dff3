#pragma once

namespace G::NotificationConstant {

inline constexpr char FACTION_BONFIRE_START[] = "FACTION_BONFIRE_START";
inline constexpr char GANGLINGZHUVIEW_OPEN[] = "GANGLINGZHUVIEW_OPEN";
inline constexpr char GANG_BOSS_RECORD[] = "GANG_BOSS_RECORD";
inline constexpr char GANG_VIEWREFRESH[] = "GANG_VIEWREFRESH";
inline constexpr char GANG_BOSS_RANK_UPDATE[] = "GANG_BOSS_RANK_UPDATE";
inline constexpr char GANG_BOXNUM_UPFATE[] = "GANG_BOXNUM_UPFATE";
inline constexpr char GANG_BOXVIEWHIDE[] = "GANG_BOXVIEWHIDE";
inline constexpr char GANGLINGZHU_PLANVIEW_HIDE[] = "GANGLINGZHU_PLANVIEW_HIDE";
inline constexpr char GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE[] = "GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE";
inline constexpr char GANG_WARS_PRELIMINARY_SHOW_OR_HIDE_BUTTON[] = "GANG_WARS_PRELIMINARY_SHOW_OR_HIDE_BUTTON";
inline constexpr char GANG_WARS_UPDATE_BATTLE_SHOW_INFO[] = "GANG_WARS_UPDATE_BATTLE_SHOW_INFO";
inline constexpr char GANG_WARS_BATTLE_RESULT_CLOSE_UI[] = "GANG_WARS_BATTLE_RESULT_CLOSE_UI";
inline constexpr char CASH_CARRIER_START[] = "CASH_CARRIER_START";
inline constexpr char CASH_CARRIER_END[] = "CASH_CARRIER_END";
inline constexpr char SHOW_NEW_GANG_BATTLE_VIEW[] = "SHOW_NEW_GANG_BATTLE_VIEW";
inline constexpr char SHOW_NEW_GANG_BATTLE_MAP_VIEW[] = "SHOW_NEW_GANG_BATTLE_MAP_VIEW";

}  // namespace G::NotificationConstant
