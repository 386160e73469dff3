/*
 * Names the notifications that dungeon code sends and hears, each with the type of its body as
 * template argument; empty brackets mean that it carries none. Senders and listeners meet only
 * through these constants, and MainDungeonCommand picks its handler by comparing names, so the
 * strings have to stay distinct. Being inline constexpr, they can be included in many sources and
 * still be one object each.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
struct DungeonAccountData;
struct DungeonGuardData;
struct DungeonInfoVO;
struct MartialArtBossPo;
struct NewMonsterPo;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<bool> UI_TIMECOUNT_SHOW_OR_HIDE{"UI_TIMECOUNT_SHOW_OR_HIDE"};
inline constexpr Notification<> UI_ENDLESS_CORRIDOR_UPDATE_MAP_NAME{"UI_ENDLESS_CORRIDOR_UPDATE_MAP_NAME"};
inline constexpr Notification<> UI_MAIN_DUNGEON_IN_SCENE{"UI_MAIN_DUNGEON_IN_SCENE"};
// MainDungeonCommand answers this by closing the panels that belong to a run.
inline constexpr Notification<> UI_MAIN_DUNGEON_OUT_SCENE{"UI_MAIN_DUNGEON_OUT_SCENE"};
inline constexpr Notification<Ptr<DungeonInfoVO>> UI_MAIN_DUNGEON_PANEL_ENTER_CREATE{
    "UI_MAIN_DUNGEON_PANEL_ENTER_CREATE"};
inline constexpr Notification<Ptr<DungeonAccountData>> UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE{
    "UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_CREATE"};
// Sent at once for most wins, but only after a cooldown in the endless corridor.
inline constexpr Notification<Ptr<DungeonAccountData>> UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE{
    "UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE"};
inline constexpr Notification<> UI_MAIN_DUNGEON_PANLE_WIN_ACCOUNT_DEALY{"UI_MAIN_DUNGEON_PANLE_WIN_ACCOUNT_DEALY"};
inline constexpr Notification<Str> UI_MAIN_DUNGEON_PANEL_EXIT_CREATE{"UI_MAIN_DUNGEON_PANEL_EXIT_CREATE"};
// Sent when a run begins and also when the captain calls the team off.
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY{"UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY"};
inline constexpr Notification<> UI_MAIN_DUNGEON_JIA_READY_UI{"UI_MAIN_DUNGEON_JIA_READY_UI"};
inline constexpr Notification<> UI_MAIN_DUNGEON_REQUEST_ENTER_READY_CAPTAIN{
    "UI_MAIN_DUNGEON_REQUEST_ENTER_READY_CAPTAIN"};
// The exit request tests the body for truth and sends 1 or 0 to the server; it does not unpack the
// number.
inline constexpr Notification<std::optional<int>> UI_MAIN_DUNGEON_REQUEST_EXIT{"UI_MAIN_DUNGEON_REQUEST_EXIT"};
// The listener finds the dungeon through the monster row's fuBenID, so a row has to be given.
inline constexpr Notification<Row<NewMonsterPo>> SEND_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP{
    "SEND_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP"};
inline constexpr Notification<> CMD_RAID_FINISH_OUT{"CMD_RAID_FINISH_OUT"};
inline constexpr Notification<Ptr<DungeonGuardData>> CMD_RAID_GUARD_INFO_OUT{"CMD_RAID_GUARD_INFO_OUT"};
inline constexpr Notification<Row<MartialArtBossPo>> CHECK_ARTBOSS_INFO{"CHECK_ARTBOSS_INFO"};
inline constexpr Notification<> ACTIVITY_GOLDCOPY_ENTRY_CMD{"ACTIVITY_GOLDCOPY_ENTRY_CMD"};
inline constexpr Notification<> ACTIVITY_GOLDCOPY_CLOSE_UI{"ACTIVITY_GOLDCOPY_CLOSE_UI"};
// ExpTrialProxy sends this with kAnswered after it has stored the server's record.
inline constexpr Notification<std::optional<int>> OPEN_EXPTRIAL_VIEW{"OPEN_EXPTRIAL_VIEW"};
inline constexpr Notification<> EXP_SHILIAN_CUR_INFO{"EXP_SHILIAN_CUR_INFO"};
inline constexpr Notification<> SHOW_NINETOWERS_VIEW{"SHOW_NINETOWERS_VIEW"};
inline constexpr Notification<> SHOW_NINETOWERS_INFO{"SHOW_NINETOWERS_INFO"};
inline constexpr Notification<> HIDE_NINETOWERS_INFO{"HIDE_NINETOWERS_INFO"};
inline constexpr Notification<> UPDATE_NINETOWERS_SCORE{"UPDATE_NINETOWERS_SCORE"};
inline constexpr Notification<> SHOW_NINETOWERS_RESULT{"SHOW_NINETOWERS_RESULT"};
inline constexpr Notification<> SHOW_DRAGON_TOWER_VIEW{"SHOW_DRAGON_TOWER_VIEW"};
inline constexpr Notification<> UPDATE_DRAGON_TOWER_VIEW{"UPDATE_DRAGON_TOWER_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<bool> MAIN_UI_MOVE_UP{"MAIN_UI_MOVE_UP"};

}  // namespace G::NotificationConstant
