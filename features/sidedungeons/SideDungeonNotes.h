/*
 * Declares notifications through which side dungeon code signals its views. The template argument
 * is the payload that goes with one: none for a plain signal, int for a single number,
 * DreamlandRun for a finished run. Being inline, each constant is one object however many source
 * files include it.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Payload of SHOW_DREAMLAND_FINISHED_VIEW. The two numbers have no defaults, so a sender must set
// them.
struct DreamlandRun {
  int dungeon, seconds;
  Str award;
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> UI_ACTIVITY_SCHOOL_CHALLENGE_OPEN{"UI_ACTIVITY_SCHOOL_CHALLENGE_OPEN"};
inline constexpr Notification<int> UI_DREAMLAND_OPEN{"UI_DREAMLAND_OPEN"};
inline constexpr Notification<int> ResponseDreamlandPoint{"ResponseDreamlandPoint"};
inline constexpr Notification<> UI_DREAMLAND_END_CREATE{"UI_DREAMLAND_END_CREATE"};
inline constexpr Notification<> UI_DREAMLAND_END_DESTROY{"UI_DREAMLAND_END_DESTROY"};
inline constexpr Notification<> UI_ENEMY_COUNT_CLOSE{"UI_ENEMY_COUNT_CLOSE"};
inline constexpr Notification<> DRAGON_OPEN_ANIMATION_UI{"DRAGON_OPEN_ANIMATION_UI"};
inline constexpr Notification<> DRAGON_OPEN_INFO_UI{"DRAGON_OPEN_INFO_UI"};
inline constexpr Notification<> DRAGON_SEND_NPC_CMD{"DRAGON_SEND_NPC_CMD"};
inline constexpr Notification<> DRAGON_OPEN_RESULT_UI{"DRAGON_OPEN_RESULT_UI"};
inline constexpr Notification<> DRAGON_CLOSE_RESULT_UI{"DRAGON_CLOSE_RESULT_UI"};
// StoneRoomProxy sends this at once for a locked room, but for an opened one not before its data
// is there.
inline constexpr Notification<> SHOW_STONEROOM_PANEL{"SHOW_STONEROOM_PANEL"};
inline constexpr Notification<> CLOSE_NEW_STONEROOM_OPEN_PANEL{"CLOSE_NEW_STONEROOM_OPEN_PANEL"};
// StoneRoomTaskProxy sends this when its node goes from 1 or lower to above 1, so also when the
// first info after a reset names a later node.
inline constexpr Notification<> FINISH_FIRST_STONE_ROOM_TASK{"FINISH_FIRST_STONE_ROOM_TASK"};
inline constexpr Notification<DreamlandRun> SHOW_DREAMLAND_FINISHED_VIEW{"SHOW_DREAMLAND_FINISHED_VIEW"};
inline constexpr Notification<> SHOW_TORVINBOSS_PANEL_VIEW{"SHOW_TORVINBOSS_PANEL_VIEW"};
inline constexpr Notification<> SHOW_TORVINBOSS_VIEW{"SHOW_TORVINBOSS_VIEW"};
inline constexpr Notification<> UPDATE_TORVINBOSS_WAITGET_VIEW{"UPDATE_TORVINBOSS_WAITGET_VIEW"};
inline constexpr Notification<> UPDATE_TORVINBOSS_WAITREDEEM_VIEW{"UPDATE_TORVINBOSS_WAITREDEEM_VIEW"};
inline constexpr Notification<> SHOW_TORVINBOSS_BATTLE_VIEW{"SHOW_TORVINBOSS_BATTLE_VIEW"};
inline constexpr Notification<> HIDE_TORVINBOSS_BATTLE_VIEW{"HIDE_TORVINBOSS_BATTLE_VIEW"};

}  // namespace G::NotificationConstant
