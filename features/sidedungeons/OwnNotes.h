/*
 * Defines notifications of the side dungeons as typed constants. The template argument is the body
 * that goes with the notification, so sender and listener have to agree on it, and an empty one
 * means that the listener fetches its data elsewhere. The constants are inline, so all files that
 * include this header share one object for each. Comments in between part the notifications in use
 * from those that lack a sender, a listener or both.
 */
#pragma once

#include "framework/Notification.h"

namespace msg {
// The payload types are only declared, which is enough to name them as template arguments. Code
// that looks inside a body has to include the type's own header.
struct S2CStoneroomRandom;
}  // namespace msg

namespace G {
class ItemCell;
struct DreamlandEndData;
struct TorvinRewardPo;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> UI_ACTIVITY_SCHOOL_CHALLENGE_UPDATE{"UI_ACTIVITY_SCHOOL_CHALLENGE_UPDATE"};
inline constexpr Notification<> UI_DREAMLAND_CLOSE{"UI_DREAMLAND_CLOSE"};
// Carries the whole draw, because no proxy keeps it: DreamlandMessage::RandomReward makes a new
// object for each message.
inline constexpr Notification<Ptr<DreamlandEndData>> UI_DREAMLAND_END_AWARD_RECV{"UI_DREAMLAND_END_AWARD_RECV"};
inline constexpr Notification<> UI_SHENYINMIJING_OPEN{"UI_SHENYINMIJING_OPEN"};
inline constexpr Notification<> UI_SHENYINMIJING_UPDATE{"UI_SHENYINMIJING_UPDATE"};
inline constexpr Notification<> UI_SHENYINMIJING_CLOSE{"UI_SHENYINMIJING_CLOSE"};
inline constexpr Notification<> UI_SHENYINMIJING_SHOW_ALL_BOX{"UI_SHENYINMIJING_SHOW_ALL_BOX"};
inline constexpr Notification<> UI_ENEMY_COUNT_OPEN{"UI_ENEMY_COUNT_OPEN"};
// Sent once dragonGetLastVO is stored; the listener reads it from DragonProxy.
inline constexpr Notification<> DRAGON_UPDATE_LOCK_INFO{"DRAGON_UPDATE_LOCK_INFO"};
// The number depends on the sender: DragonProxy passes a scene id when answering a challenge, but
// a dungeon id when a teammate wants to enter a gate. A listener can't take it for one or the
// other without checking.
inline constexpr Notification<int> DRAGON_CAN_SHOW_MANY_PLAYER_CONFIRM_UI{"DRAGON_CAN_SHOW_MANY_PLAYER_CONFIRM_UI"};
// By the time this goes out, both the member list and curRaidId are up to date.
inline constexpr Notification<> DRAGON_UPDATE_TEAM_JIN_DU_INFO{"DRAGON_UPDATE_TEAM_JIN_DU_INFO"};
// The choice itself is in dragonSelectOneVO, which holds only the latest one. When several members
// choose in turn, a listener has to read it at each notification.
inline constexpr Notification<> DRAGON_CHOOSE_ONE_CARD{"DRAGON_CHOOSE_ONE_CARD"};
// As with the card choice, dragonDropInfoVO holds just the latest drop and is overwritten by the
// next.
inline constexpr Notification<> DRAGON_DROP_INFO{"DRAGON_DROP_INFO"};
// The data is in dragonGetFirstTeamInfoVO, which names its gate in raidId, so a listener can tell
// which request it answers.
inline constexpr Notification<> DRAGON_UPDATE_FIRST_INFO{"DRAGON_UPDATE_FIRST_INFO"};
inline constexpr Notification<> CLOSE_STONEROOM_PANEL{"CLOSE_STONEROOM_PANEL"};
inline constexpr Notification<> REFRESH_STONEROOM_VIEW{"REFRESH_STONEROOM_VIEW"};
// The body is the server's message type itself, so a change to that message reaches the listeners
// of this notification directly.
inline constexpr Notification<Ptr<msg::S2CStoneroomRandom>> ON_STONEROOM_RANDOM_BACK{"ON_STONEROOM_RANDOM_BACK"};
inline constexpr Notification<> ON_STONEROOM_FRAGMENT_UPDATE{"ON_STONEROOM_FRAGMENT_UPDATE"};
inline constexpr Notification<> ON_STONEROOM_PROGRESS_AWARD_BACK{"ON_STONEROOM_PROGRESS_AWARD_BACK"};
inline constexpr Notification<int> SHOW_NEW_STONEROOM_OPEN_PANEL{"SHOW_NEW_STONEROOM_OPEN_PANEL"};
inline constexpr Notification<> UPDATE_TORVINBOSS_VIEW{"UPDATE_TORVINBOSS_VIEW"};
// The body is a configuration row, unlike the following ones, which hand over a scene node or an
// item cell.
inline constexpr Notification<Row<TorvinRewardPo>> SHOW_TORVINBOSS_REWARD{"SHOW_TORVINBOSS_REWARD"};
// The WAITREDEEM and WAITGET pairs are built alike: the VIEW notification takes a scene node and
// the ITEM one an item cell.
inline constexpr Notification<Ref<SceneNode>> SHOW_TORVINBOSS_WAITREDEEM_VIEW{"SHOW_TORVINBOSS_WAITREDEEM_VIEW"};
inline constexpr Notification<Ref<ItemCell>> SHOW_TORVINBOSS_WAITREDEEM_ITEM{"SHOW_TORVINBOSS_WAITREDEEM_ITEM"};
inline constexpr Notification<Ref<SceneNode>> SHOW_TORVINBOSS_WAITGET_VIEW{"SHOW_TORVINBOSS_WAITGET_VIEW"};
inline constexpr Notification<Ref<ItemCell>> SHOW_TORVINBOSS_WAITGET_ITEM{"SHOW_TORVINBOSS_WAITGET_ITEM"};
inline constexpr Notification<int> SHOW_TORVINBOSS_EQUIPLOG_VIEW{"SHOW_TORVINBOSS_EQUIPLOG_VIEW"};
inline constexpr Notification<> UPDATE_TORVINBOSS_CD{"UPDATE_TORVINBOSS_CD"};
inline constexpr Notification<> UPDATE_TORVINBOSS_DAMAGE{"UPDATE_TORVINBOSS_DAMAGE"};

// Nobody hears these yet.
inline constexpr Notification<> DRAGON_UPDATE_BOSS_INFO{"DRAGON_UPDATE_BOSS_INFO"};

// Nobody sends these yet.
inline constexpr Notification<> UI_ACTIVITY_SCHOOL_CHALLENGE_CLOSE{"UI_ACTIVITY_SCHOOL_CHALLENGE_CLOSE"};
// The HIDE notifications carry no body, even where the SHOW one of the same view does.
inline constexpr Notification<> HIDE_TORVINBOSS_PANEL_VIEW{"HIDE_TORVINBOSS_PANEL_VIEW"};
inline constexpr Notification<> HIDE_TORVINBOSS_VIEW{"HIDE_TORVINBOSS_VIEW"};
inline constexpr Notification<> HIDE_TORVINBOSS_WAITREDEEM_VIEW{"HIDE_TORVINBOSS_WAITREDEEM_VIEW"};
inline constexpr Notification<> HIDE_TORVINBOSS_WAITGET_VIEW{"HIDE_TORVINBOSS_WAITGET_VIEW"};
inline constexpr Notification<> HIDE_TORVINBOSS_EQUIPLOG_VIEW{"HIDE_TORVINBOSS_EQUIPLOG_VIEW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> OPEN_TORVINDAOENTRANCE_PANEL{"OPEN_TORVINDAOENTRANCE_PANEL"};
inline constexpr Notification<> CLOSE_TORVINDAOENTRANCE_PANEL{"CLOSE_TORVINDAOENTRANCE_PANEL"};
inline constexpr Notification<> OPEN_TORVINDAORESULT_PANEL{"OPEN_TORVINDAORESULT_PANEL"};
inline constexpr Notification<> UI_DREAMLAND_OPINT{"UI_DREAMLAND_OPINT"};
inline constexpr Notification<> KNIGHTISLAND_OPEN{"KNIGHTISLAND_OPEN"};
inline constexpr Notification<> KNIGHTISLAND_OPEN_SEARCH{"KNIGHTISLAND_OPEN_SEARCH"};
inline constexpr Notification<> KNIGHTISLAND_OPEN_DETAIL{"KNIGHTISLAND_OPEN_DETAIL"};
inline constexpr Notification<> KNIGHTISLAND_OPEN_DETAIL_ID{"KNIGHTISLAND_OPEN_DETAIL_ID"};
inline constexpr Notification<> KNIGHTISLAND_OPEN_MAIN{"KNIGHTISLAND_OPEN_MAIN"};
inline constexpr Notification<> KNIGHTISLAND_MAIN_ENTER{"KNIGHTISLAND_MAIN_ENTER"};
inline constexpr Notification<> KNIGHTISLAND_MAIN_RERANDOM{"KNIGHTISLAND_MAIN_ENTER"};
inline constexpr Notification<> KNIGHTISLAND_MAIN_RANDOM{"KNIGHTISLAND_MAIN_RANDOM"};
inline constexpr Notification<> KNIGHTISLAND_CANWU_OPEN{"KNIGHTISLAND_CANWU_OPEN"};
inline constexpr Notification<> KNIGHTISLAND_CANWU_OPEN_REWARD{"KNIGHTISLAND_CANWU_OPEN_REWARD"};
inline constexpr Notification<> KNIGHTISLAND_CANWU_SCENE{"KNIGHTISLAND_CANWU_SCENE"};
// These are local notifications in spite of their CMD_ prefix, and not the protocol numbers that
// CommandManager binds. The six names ending in _IN return below in the same order, ending in
// _OUT.
inline constexpr Notification<> CMD_KNIGHT_ISLAND_MESSAGE_BOARD_IN{"CMD_KNIGHT_ISLAND_MESSAGE_BOARD_IN"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_PRIZE_BOARD_IN{"CMD_KNIGHT_ISLAND_PRIZE_BOARD_IN"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_RANDOM_ROOM_IN{"CMD_KNIGHT_ISLAND_RANDOM_ROOM_IN"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_DRAW_IN{"CMD_KNIGHT_ISLAND_DRAW_IN"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_RERANDOM_ROOM_IN{"CMD_KNIGHT_ISLAND_RERANDOM_ROOM_IN"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_SEND_MESSAGE_IN{"CMD_KNIGHT_ISLAND_SEND_MESSAGE_IN"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_MESSAGE_BOARD_OUT{"CMD_KNIGHT_ISLAND_MESSAGE_BOARD_OUT"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_PRIZE_BOARD_OUT{"CMD_KNIGHT_ISLAND_PRIZE_BOARD_OUT"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_RANDOM_ROOM_OUT{"CMD_KNIGHT_ISLAND_RANDOM_ROOM_OUT"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_DRAW_OUT{"CMD_KNIGHT_ISLAND_DRAW_OUT"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_RERANDOM_ROOM_OUT{"CMD_KNIGHT_ISLAND_RERANDOM_ROOM_OUT"};
inline constexpr Notification<> CMD_KNIGHT_ISLAND_SEND_MESSAGE_OUT{"CMD_KNIGHT_ISLAND_SEND_MESSAGE_OUT"};
inline constexpr Notification<> UPDATE_TORVINBOSS_EQUIPLOG_VIEW{"UPDATE_TORVINBOSS_EQUIPLOG_VIEW"};

}  // namespace G::NotificationConstant
