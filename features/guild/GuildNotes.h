/*
 * Names the notifications through which the guild's proxies and views reach each other without
 * direct calls. The template argument is the type of the value sent along, and an empty one means
 * that listeners fetch the data themselves. Being inline, each constant is a single object across
 * all the sources that include it.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> GANG_VIEW_REFRESH_INFO_BASE{"GANG_VIEW_REFRESH_INFO_BASE"};
inline constexpr Notification<> GUILD_ANSWER_UPDATE{"GUILD_ANSWER_UPDATE"};
inline constexpr Notification<> GUILD_ANSWER_END{"GUILD_ANSWER_END"};
inline constexpr Notification<> GANG_INSPIRE_REFRESH{"GANG_INSPIRE_REFRESH"};
// The text has no underscores, unlike the constant, so a search for one doesn't find the other.
inline constexpr Notification<> GANG_LINGZHU_BOSS_POPUP{"GANGLINGZHUBOSSPOPUP"};
inline constexpr Notification<> GANG_VIEW_OPEN_CREATE_UI{"GANG_VIEW_OPEN_CREATE_UI"};
// Sent by NewGangProxy once the invitation that the player accepted has led into that guild.
inline constexpr Notification<> GANG_VIEW_OPEN_GANG_UI{"GANG_VIEW_OPEN_GANG_UI"};
inline constexpr Notification<bool> GANG_VIEW_REFRESH_INFO{"GANG_VIEW_REFRESH_INFO"};
inline constexpr Notification<> GANG_VIEW_CLOSE_GANG_UI{"GANG_VIEW_CLOSE_GANG_UI"};
inline constexpr Notification<> GANG_VIEW_REFRESH_RED_POINT_DATA{"GANG_VIEW_REFRESH_RED_POINT_DATA"};
inline constexpr Notification<std::int64_t> GANG_VIEW_CHANGE_POSITION{"GANG_VIEW_CHANGE_POSITION"};
inline constexpr Notification<> GANG_VIEW_ON_CLICK_QUIT{"GANG_VIEW_ON_CLICK_QUIT"};
inline constexpr Notification<> SHOW_GUILD_TREASURE{"SHOW_GUILD_TREASURE"};
inline constexpr Notification<> SHOW_GUILD_SKILL{"SHOW_GUILD_SKILL"};
inline constexpr Notification<> REFRESH_GUILD_BUILDING_RED_POINT{"REFRESH_GUILD_BUILDING_RED_POINT"};
// NewGangProxy stores the reply in inernalForceInfo before it sends this, so listeners can read it
// there.
inline constexpr Notification<> GET_INERNAL_FORCEINFO{"GET_INERNAL_FORCEINFO"};
inline constexpr Notification<> SHOW_NEW_GANG_TASK_VIEW{"SHOW_NEW_GANG_TASK_VIEW"};

// Nobody sends these yet.
inline constexpr Notification<> GANG_VIEW_REFRESH_APPLY_LIST_DATA{"GANG_VIEW_REFRESH_APPLY_LIST_DATA"};
inline constexpr Notification<> REFRESH_GUILD_BUILDING_LV{"REFRESH_GUILD_BUILDING_LV"};

// Nobody sends or hears these yet.
inline constexpr Notification<> GUILD_ANSWER_START{"GUILD_ANSWER_START"};

}  // namespace G::NotificationConstant
