/*
 * Declares the notifications that the PvP features use to tell the rest of the client about
 * changes. The type in angle brackets is the payload that senders pass, and empty brackets mean
 * that there is none. Listeners to those without a payload read the new state from a proxy, so
 * senders store it before notifying.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// A declaration is enough, since only a Ptr to it is named here.
struct CampFightResultVO;
// A scoped enum declared without a base has int beneath it and is complete at once, so
// std::optional can hold it. The full definition must keep int.
enum class MatchingKind;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<Ref<SceneNode>> UI_YULACTIVITY_PANEL_BATTLE_CREATE{"UI_YULACTIVITY_PANEL_BATTLE_CREATE"};
inline constexpr Notification<std::optional<MatchingKind>> UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI{
    "UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI"};
// MingGuangEndMatch sends its own kind; the optional also allows a sender to name none.
inline constexpr Notification<std::optional<MatchingKind>> UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING{
    "UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING"};
inline constexpr Notification<> UI_YULACTIVITY_PANEL_BATTLE_CLOSE_MATCHING_UI{
    "UI_YULACTIVITY_PANEL_BATTLE_CLOSE_MATCHING_UI"};
inline constexpr Notification<> UI_YULACTIVITY_PANEL_BATTLE_GOON_MATCHING_TIME{
    "UI_YULACTIVITY_PANEL_BATTLE_GOON_MATCHING_TIME"};
// MingGuangRankResult passes kMingGuang here, so the number is the kind of battle, not a result.
inline constexpr Notification<int> UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO{"UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO"};
inline constexpr Notification<int> UI_YULACTIVITY_PANEL_BATTLE_READY_TIME{"UI_YULACTIVITY_PANEL_BATTLE_READY_TIME"};
inline constexpr Notification<> UI_YULACTIVITY_PANEL_BATTLE_BOX_INFO{"UI_YULACTIVITY_PANEL_BATTLE_BOX_INFO"};
inline constexpr Notification<> UI_YULACTIVITY_PANEL_BATTLE_TASK_REDPOING_INFO{
    "UI_YULACTIVITY_PANEL_BATTLE_TASK_REDPOING_INFO"};
inline constexpr Notification<> UI_YULACTIVITY_PANEL_BATTLE_JIA_READY_UI{"UI_YULACTIVITY_PANEL_BATTLE_JIA_READY_UI"};
inline constexpr Notification<int> BATTLE_ARENA_EVENT{"BATTLE_ARENA_EVENT"};
inline constexpr Notification<> UI_YULACTIVITY_PANEL_CANCEL_MATCH{"UI_YULACTIVITY_PANEL_CANCEL_MATCH"};
inline constexpr Notification<int> OPEN_CAMPKILLCOUNTPANEL{"OPEN_CAMPKILLCOUNTPANEL"};
inline constexpr Notification<Ptr<CampFightResultVO>> OPEN_CAMPFIGHTRESULTPANEL{"OPEN_CAMPFIGHTRESULTPANEL"};
inline constexpr Notification<> UI_PEACH_ROBBERY_OPEN{"UI_PEACH_ROBBERY_OPEN"};
inline constexpr Notification<> UI_PEACH_ROBBERY_CLOSE{"UI_PEACH_ROBBERY_CLOSE"};
// Sent for a new ranking as well as for changed likes; listeners fetch the data from NewRankProxy
// and compare rankId.
inline constexpr Notification<> UPDATE_RANK{"UPDATE_RANK"};
inline constexpr Notification<> OPEN_RANK{"OPEN_RANK"};
inline constexpr Notification<int> OPEN_RANKBYRANKID{"OPEN_RANKBYRANKID"};
inline constexpr Notification<List<int>> OPEN_RANKBYID_TITLE{"OPEN_RANKBYID_TITLE"};
inline constexpr Notification<> SHOW_TIGER_DRAGON_VIEW{"SHOW_TIGER_DRAGON_VIEW"};
inline constexpr Notification<> HIDE_TIGER_DRAGON_BATTLE_VIEW{"HIDE_TIGER_DRAGON_BATTLE_VIEW"};
// The payload may be empty, so a listener must handle a missing number apart from 0.
inline constexpr Notification<std::optional<int>> ARENA_PANEL_TAB_SHOW{"ARENA_PANEL_TAB_SHOW"};
inline constexpr Notification<> HIDE_ARENA_END{"HIDE_ARENA_END"};
inline constexpr Notification<> SHOW_CROSS_SERVER_PANEL_VIEW{"SHOW_CROSS_SERVER_PANEL_VIEW"};
inline constexpr Notification<> SHOW_DEATH_FIGHT_VIEW{"SHOW_DEATH_FIGHT_VIEW"};
inline constexpr Notification<> SHOW_KUAFUBATTLE_VIEW{"SHOW_KUAFUBATTLE_VIEW"};
inline constexpr Notification<> SHOW_KUAFUBATTLE_INFO_VIEW{"SHOW_KUAFUBATTLE_INFO_VIEW"};
inline constexpr Notification<> HIDE_KUAFUBATTLE_INFO_VIEW{"HIDE_KUAFUBATTLE_INFO_VIEW"};
inline constexpr Notification<> CLOSE_UI{"CLOSE_UI"};
inline constexpr Notification<> DUEL_SETTING_UPDATE{"DUEL_SETTING_UPDATE"};

}  // namespace G::NotificationConstant
