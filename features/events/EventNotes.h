/*
 * Gives the notifications that open, close and refresh event panels one constant each, so that
 * sender and listener refer to the same name. The template arguments are the payload types, and an
 * empty list means that nothing is carried. Each string repeats the name of its constant, so a
 * rename has to change both.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

// Carries an int, so a sender must supply one; the matching close carries nothing.
inline constexpr Notification<int> OPEN_NEWAREAACTIVITY{"OPEN_NEWAREAACTIVITY"};
inline constexpr Notification<> CLOSE_NEWAREAACTIVITY{"CLOSE_NEWAREAACTIVITY"};
inline constexpr Notification<> OPERATE_VIEW_SHOW{"OPERATE_VIEW_SHOW"};
inline constexpr Notification<> HIDE_ACTIVITY_HUNDRED_CAMPINFO{"HIDE_ACTIVITY_HUNDRED_CAMPINFO"};
inline constexpr Notification<> HIDE_ACTIVITY_HUNDRED_CAMPINFO_1{"HIDE_ACTIVITY_HUNDRED_CAMPINFO_1"};
inline constexpr Notification<> HIDE_ACTIVITY_HUNDRED_RAIDMATCH{"HIDE_ACTIVITY_HUNDRED_RAIDMATCH"};
inline constexpr Notification<> HIDE_ACTIVITY_HUNDRED_RANKINFO{"HIDE_ACTIVITY_HUNDRED_RANKINFO"};
inline constexpr Notification<> HIDE_ACTIVITY_HUNDRED_RESULTINFO{"HIDE_ACTIVITY_HUNDRED_RESULTINFO"};
inline constexpr Notification<> HIDE_ACTIVITY_HUNDRED_WAVEINFO{"HIDE_ACTIVITY_HUNDRED_WAVEINFO"};
inline constexpr Notification<> HIDE_ACTIVITY_HUNDRED_MONSTERINFO{"HIDE_ACTIVITY_HUNDRED_MONSTERINFO"};
inline constexpr Notification<> SHOW_MERGESERVER_PANEL_VIEW{"SHOW_MERGESERVER_PANEL_VIEW"};
// The optional tells "no number given" apart from 0, which a plain int couldn't do.
inline constexpr Notification<std::optional<int>> SHOW_ROTATEACTIVITYPLAN_PANEL_VIEW{
    "SHOW_ROTATEACTIVITYPLAN_PANEL_VIEW"};
inline constexpr Notification<> SHOW_ROTATE_TODAY_PAY_RANK_LIST{"SHOW_ROTATE_TODAY_PAY_RANK_LIST"};
inline constexpr Notification<> UPDATE_ROTATE_TODAY_PAY_RANK_LIST{"UPDATE_ROTATE_TODAY_PAY_RANK_LIST"};
// Takes a scene node along, as the two cumulative SHOW notifications below do; their CLOSE
// counterparts need none.
inline constexpr Notification<Ref<SceneNode>> SHOW_CARNIVAL_VIEW{"SHOW_CARNIVAL_VIEW"};
inline constexpr Notification<> CLOSE_CARNIVAL_VIEW{"CLOSE_CARNIVAL_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_CUMULATIVE_RECHARGE_VIEW{"SHOW_CUMULATIVE_RECHARGE_VIEW"};
inline constexpr Notification<> CLOSE_CUMULATIVE_RECHARGE_VIEW{"CLOSE_CUMULATIVE_RECHARGE_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_CUMULATIVE_COST_VIEW{"SHOW_CUMULATIVE_COST_VIEW"};
inline constexpr Notification<> CLOSE_CUMULATIVE_COST_VIEW{"CLOSE_CUMULATIVE_COST_VIEW"};
inline constexpr Notification<> SHOW_EXCITING_ACTIVITY_VIEW{"SHOW_EXCITING_ACTIVITY_VIEW"};

}  // namespace G::NotificationConstant
