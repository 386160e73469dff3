/*
 * Names the signals by which the code that stores a guild report tells the views to open, close or
 * redraw. Those of type `Notification<>` carry no value, so a listener has to fetch the data
 * itself, and the report must be stored before the signal goes out. The two of type
 * `Notification<bool>` carry their whole message.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> FACTION_BONFIRE_START{"FACTION_BONFIRE_START"};
inline constexpr Notification<> GANGLINGZHUVIEW_OPEN{"GANGLINGZHUVIEW_OPEN"};
inline constexpr Notification<> GANG_BOSS_RECORD{"GANG_BOSS_RECORD"};
inline constexpr Notification<> GANG_VIEWREFRESH{"GANG_VIEWREFRESH"};
inline constexpr Notification<> GANG_BOSS_RANK_UPDATE{"GANG_BOSS_RANK_UPDATE"};
inline constexpr Notification<> GANG_BOXNUM_UPFATE{"GANG_BOXNUM_UPFATE"};
inline constexpr Notification<> GANG_BOXVIEWHIDE{"GANG_BOXVIEWHIDE"};
inline constexpr Notification<> GANGLINGZHU_PLANVIEW_HIDE{"GANGLINGZHU_PLANVIEW_HIDE"};
// Sent for each kill report, after the score of the battle has been brought up to date.
inline constexpr Notification<> GANG_WARS_UPDATE_BATTLE_SHOW_INFO{"GANG_WARS_UPDATE_BATTLE_SHOW_INFO"};
inline constexpr Notification<> GANG_WARS_BATTLE_RESULT_UI{"GANG_WARS_BATTLE_RESULT_UI"};
inline constexpr Notification<> GANG_WARS_FINAL_OPEN_RESULT_UI{"GANG_WARS_FINAL_OPEN_RESULT_UI"};
// Goes out with the result of the day, beside the note that opens that view.
inline constexpr Notification<> GANG_WARS_BATTLE_RESULT_CLOSE_UI{"GANG_WARS_BATTLE_RESULT_CLOSE_UI"};
inline constexpr Notification<> CASH_CARRIER_START{"CASH_CARRIER_START"};
inline constexpr Notification<> CASH_CARRIER_END{"CASH_CARRIER_END"};
inline constexpr Notification<> SHOW_NEW_GANG_BATTLE_VIEW{"SHOW_NEW_GANG_BATTLE_VIEW"};
inline constexpr Notification<> SHOW_NEW_GANG_BATTLE_MAP_VIEW{"SHOW_NEW_GANG_BATTLE_MAP_VIEW"};
inline constexpr Notification<> UPDATE_NEW_GANG_BATTLE_SELFRANK_VIEW{"UPDATE_NEW_GANG_BATTLE_SELFRANK_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<bool> GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE{"GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE"};
// Sent with true on each waiting count.
inline constexpr Notification<bool> GANG_WARS_PRELIMINARY_SHOW_OR_HIDE_BUTTON{
    "GANG_WARS_PRELIMINARY_SHOW_OR_HIDE_BUTTON"};

}  // namespace G::NotificationConstant
