/*
 * Declares the notifications by which the dungeon windows, their mediators and the proxies reach
 * one another without including each other. Each constant pairs a text name with the type of the
 * data it carries, so sender and listener agree on the payload through one declaration. Empty
 * angle brackets mean that nothing is carried, and the listener has to look up what it needs
 * elsewhere. Being `inline constexpr`, the constants can be included from many source files and
 * still be one object each.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declarations are enough here, because the payloads are named only as arguments of Ptr, List and
// Row. A file that reads their fields has to include the full types.
struct DragonCavePo;
struct DungeonAccountData;
struct DungeonDamageInfoData;
struct DungeonEnterReadyCaptainData;
struct DungeonEnterReadyMemberData;
struct DungeonInfoData;
struct JingSuWinData;
struct TianGangDiShaOpenData;
}  // namespace G

namespace G::NotificationConstant {

// The text repeats the identifier in each constant, so the two should be renamed together. A note
// sent by its bare name, as MainDungeonTimer does, carries an Any, and there the compiler cannot
// check the payload.
inline constexpr Notification<> UI_ENDLESS_CORRIDOR_OPEN{"UI_ENDLESS_CORRIDOR_OPEN"};
inline constexpr Notification<> UI_ENDLESS_CORRIDOR_CLOSE{"UI_ENDLESS_CORRIDOR_CLOSE"};
inline constexpr Notification<> UI_DAILY_REWARD_OPEN{"UI_DAILY_REWARD_OPEN"};
inline constexpr Notification<> UI_TIMECOUNT_UPDATE{"UI_TIMECOUNT_UPDATE"};
inline constexpr Notification<> UI_TIMECOUNT_OPEN{"UI_TIMECOUNT_OPEN"};
inline constexpr Notification<> UI_TIMECOUNT_CLOSE{"UI_TIMECOUNT_CLOSE"};
// Sent by MainDungeonMediator when the won dungeon is of the type EndlessCorridor. It hands over
// the settlement unchanged.
inline constexpr Notification<Ptr<DungeonAccountData>> UI_ENDLESS_CORRIDOR_WIN_OPEN{"UI_ENDLESS_CORRIDOR_WIN_OPEN"};
inline constexpr Notification<> UI_ENDLESS_CORRIDOR_WIN_CLOSE{"UI_ENDLESS_CORRIDOR_WIN_CLOSE"};
// This note and the two failures below share one payload type, so the name of the note, not the
// type of its data, tells a win from a failure.
inline constexpr Notification<Ptr<JingSuWinData>> UI_ENDLESS_CORRIDOR_JINGSU_WIN_OPEN{
    "UI_ENDLESS_CORRIDOR_JINGSU_WIN_OPEN"};
inline constexpr Notification<Ptr<JingSuWinData>> UI_ENDLESS_CORRIDOR_JINGSU_FAIL_OPEN{
    "UI_ENDLESS_CORRIDOR_JINGSU_FAIL_OPEN"};
inline constexpr Notification<Ptr<JingSuWinData>> UI_ENDLESS_CORRIDOR_CHUANGGUAN_FAIL_OPEN{
    "UI_ENDLESS_CORRIDOR_CHUANGGUAN_FAIL_OPEN"};
inline constexpr Notification<> UI_ENDLESS_CORRIDOR_DAILY_REWARD_CLOSE{"UI_ENDLESS_CORRIDOR_DAILY_REWARD_CLOSE"};
// The spelling DESTORY is part of the name and of the text. Correcting it in one place only would
// part the two.
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_CHALLENGE_DESTORY{"UI_MAIN_DUNGEON_PANEL_CHALLENGE_DESTORY"};
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_DESTORY{
    "UI_MAIN_DUNGEON_PANEL_LOSE_ACCOUNT_DESTORY"};
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_DESTORY{"UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_DESTORY"};
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_CREATE{
    "UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_CREATE"};
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_DESTORY{
    "UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_DESTORY"};
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_EXIT_DESTORY{"UI_MAIN_DUNGEON_PANEL_EXIT_DESTORY"};
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_CREATE{
    "UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_CREATE"};
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_DESTORY{
    "UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_DESTORY"};
// Creating carries the data to show, while the matching note that takes the panel away needs none.
inline constexpr Notification<Ptr<DungeonInfoData>> UI_MAIN_DUNGEON_PANEL_INFO_CREATE{
    "UI_MAIN_DUNGEON_PANEL_INFO_CREATE"};
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_INFO_DESTORY{"UI_MAIN_DUNGEON_PANEL_INFO_DESTORY"};
// Carries the data of the captain's side of the ready check. A change to a single member travels
// as UI_MAIN_DUNGEON_READY_ITEM_UPDATE, with a smaller type of its own.
inline constexpr Notification<Ptr<DungeonEnterReadyCaptainData>> UI_MAIN_DUNGEON_PANEL_ENTER_READY_CREATE{
    "UI_MAIN_DUNGEON_PANEL_ENTER_READY_CREATE"};
inline constexpr Notification<> UI_MAIN_DUNGEON_WUZHENGQIN_WIN_ACCOUNT_DESTORY{
    "UI_MAIN_DUNGEON_WUZHENGQIN_WIN_ACCOUNT_DESTORY"};
// Spelled DESTROY, unlike most of its neighbours, so a search for one spelling misses the other.
inline constexpr Notification<> UI_MAIN_DUNGEON_TIANGANGDISHA_EXIT_BUTTON_DESTROY{
    "UI_MAIN_DUNGEON_TIANGANGDISHA_EXIT_BUTTON_DESTROY"};
// MainDungeonMediator adds a second argument, "0" or "1", when it sends this. It travels beside
// the settlement and is not part of the type declared here.
inline constexpr Notification<Ptr<DungeonAccountData>> SHOW_ACTIVITY_PASS_LAYER_VIEW{"SHOW_ACTIVITY_PASS_LAYER_VIEW"};
// Carries no settlement, unlike the note above. A won Dreamland ends with it when there is no
// prize to draw.
inline constexpr Notification<> SHOW_ACTIVITY_PASS_LAYER_EXIT_VIEW{"SHOW_ACTIVITY_PASS_LAYER_EXIT_VIEW"};
inline constexpr Notification<> UI_MAIN_DUNGEON_REQUEST_CLOSE_READY_CAPTAIN{
    "UI_MAIN_DUNGEON_REQUEST_CLOSE_READY_CAPTAIN"};
// The answer carries the captain's data, whereas the request before it carries nothing.
inline constexpr Notification<Ptr<DungeonEnterReadyCaptainData>> UI_MAIN_DUNGEON_RESPONSE_CLOSE_READY_CAPTAIN{
    "UI_MAIN_DUNGEON_RESPONSE_CLOSE_READY_CAPTAIN"};
inline constexpr Notification<> UI_MAIN_DUNGEON_REQUEST_ENTER_READY_MEMBER{
    "UI_MAIN_DUNGEON_REQUEST_ENTER_READY_MEMBER"};
inline constexpr Notification<> UI_MAIN_DUNGEON_REQUEST_ENTER{"UI_MAIN_DUNGEON_REQUEST_ENTER"};
// Takes a whole list of damage records, the same type that MainDungeonProxy keeps in
// `dungeonDamageInfoDataList`.
inline constexpr Notification<List<DungeonDamageInfoData>> UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_CREATE{
    "UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_CREATE"};
inline constexpr Notification<> UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_DESTORY{"UI_MAIN_DUNGEON_ITEM_BATTLE_INFO_DESTORY"};
inline constexpr Notification<Ptr<DungeonEnterReadyMemberData>> UI_MAIN_DUNGEON_READY_ITEM_UPDATE{
    "UI_MAIN_DUNGEON_READY_ITEM_UPDATE"};
inline constexpr Notification<Ptr<TianGangDiShaOpenData>> RECV_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP{
    "RECV_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP"};
// The number may be left out, so a listener must test for it before use.
// ACTIVITY_GOLDCOPY_NEXT_FLOOR below requires one.
inline constexpr Notification<std::optional<int>> ACTIVITY_GOLDCOPY_OPEN_UI{"ACTIVITY_GOLDCOPY_OPEN_UI"};
inline constexpr Notification<int> ACTIVITY_GOLDCOPY_NEXT_FLOOR{"ACTIVITY_GOLDCOPY_NEXT_FLOOR"};
inline constexpr Notification<Ptr<DungeonAccountData>> ACTIVITY_GOLDCOPY_WIN{"ACTIVITY_GOLDCOPY_WIN"};
inline constexpr Notification<> ACTIVITY_GOLDCOPY_SHOW_PASS_UI{"ACTIVITY_GOLDCOPY_SHOW_PASS_UI"};
inline constexpr Notification<> FINISH_EXP_SHILIANRAID{"FINISH_EXP_SHILIANRAID"};
// NineTowersProxy sends this after a successful join, just after SHOW_NINETOWERS_INFO, so the info
// is asked for before the view is closed.
inline constexpr Notification<> HIDE_NINETOWERS_VIEW{"HIDE_NINETOWERS_VIEW"};
// Has no payload because the ranking is stored in NineTowersProxy before this goes out. Sent
// earlier, it would make listeners read the previous ranking.
inline constexpr Notification<> SHOW_NINETOWERS_ENDRANK{"SHOW_NINETOWERS_ENDRANK"};
// Carries a config row, and a Row can be empty, so it is worth testing before its fields are read.
inline constexpr Notification<Row<DragonCavePo>> SHOW_DRAGON_TOWER_FINISHED_VIEW{"SHOW_DRAGON_TOWER_FINISHED_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<> UI_SELECT_BLESSING_CLOSE{"UI_SELECT_BLESSING_CLOSE"};
inline constexpr Notification<> UI_DAILY_REWARD_UPDATE{"UI_DAILY_REWARD_UPDATE"};
// The `int` already binds both sides: a future listener has to accept a number.
inline constexpr Notification<int> UPDATE_GUANZHANNUM{"UPDATE_GUANZHANNUM"};
inline constexpr Notification<int> GANG_SEVEN_DAYS_TIME{"GANG_SEVEN_DAYS_TIME"};

// Nobody sends these yet.
inline constexpr Notification<> UI_MAIN_DUNGEON_PANEL_CHALLENGE_CREATE{"UI_MAIN_DUNGEON_PANEL_CHALLENGE_CREATE"};
inline constexpr Notification<> GANG_SEVEN_DAYS_GET_TIME{"GANG_SEVEN_DAYS_GET_TIME"};

// Nobody sends or hears these yet.
inline constexpr Notification<> INIT_FIGHTBOSSINFO{"INIT_FIGHTBOSSINFO"};
// The notes of this group declare no payload. A first use that has data to pass must change the
// type here too.
inline constexpr Notification<> UI_SELECT_BLESSING_OPEN{"UI_SELECT_BLESSING_OPEN"};
inline constexpr Notification<> UI_ENDLESS_CORRIDOR_WIN_COUNT{"UI_ENDLESS_CORRIDOR_WIN_COUNT"};
inline constexpr Notification<> ONCLICK_NPC_TIANGANGDISHA{"ONCLICK_NPC_TIANGANGDISHA"};
inline constexpr Notification<> UI_MAIN_DUNGEON_RESPONSE_ENTER_READY_CAPTAIN{
    "UI_MAIN_DUNGEON_RESPONSE_ENTER_READY_CAPTAIN"};
inline constexpr Notification<> UI_MAIN_DUNGEON_REQUEST_RESPONSE_READY_MEMBER{
    "UI_MAIN_DUNGEON_REQUEST_RESPONSE_READY_MEMBER"};
inline constexpr Notification<> ONRESPONSE_SEED_RANDOM_INFO{"ONRESPONSE_SEED_RANDOM_INFO"};
inline constexpr Notification<> UPDATE_PLANT_FLOWERS{"UPDATE_PLANT_FLOWERS"};
inline constexpr Notification<> REMOVE_PLANT_FLOWER{"REMOVE_PLANT_FLOWER"};
inline constexpr Notification<> MARRY_END_VIEW_OPEN{"MARRY_END_VIEW_OPEN"};
inline constexpr Notification<> CHALLENGEFAILUREVIEW_OPEN{"CHALLENGEFAILUREVIEW_OPEN"};
inline constexpr Notification<> OPEN_WITNESSABATTLEENTRANCEVIEW{"OPEN_WITNESSABATTLEENTRANCEVIEW"};

}  // namespace G::NotificationConstant
