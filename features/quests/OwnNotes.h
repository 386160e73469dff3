/*
 * Names the notifications that quest, guide and rumour windows are told by. A constant is both the
 * key and the contract: its template arguments are the types a sender passes with it, as
 * ShowQuestAction passes the quest's row with OPEN_QUESTLOCALPANEL, and an empty list means that
 * nothing comes along. The comments between the groups tell which ones still lack a sender or a
 * listener. Nothing here holds state or depends on an order.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declaring the two records is enough here, as they only serve as arguments to Row. Code that
// reads a field of such a row has to include the record's own header, as QuestActions.cpp does for
// NewTaskPo.
struct NewGuidePo;
struct NewTaskPo;
}  // namespace G

namespace G::NotificationConstant {

// Being inline, a constant is one object for the whole program, however many sources include the
// header. Its string repeats the constant's name, here and below, so rename both together.
inline constexpr Notification<> START_DO_FOCUS_MONSTER_CONTINUE{"START_DO_FOCUS_MONSTER_CONTINUE"};
// An empty optional is distinct from 0, so a listener has to test it before it reads the number.
inline constexpr Notification<std::optional<int>> OPEN_TASKPANEL{"OPEN_TASKPANEL"};
inline constexpr Notification<> OPEN_TASKFINISHPANEL{"OPEN_TASKFINISHPANEL"};
// The row itself travels, so the listener needs no lookup by quest id.
inline constexpr Notification<Row<NewTaskPo>> OPEN_SUBMITITEMPANEL{"OPEN_SUBMITITEMPANEL"};
inline constexpr Notification<> OPEN_RUSHFINISHPANEL{"OPEN_RUSHFINISHPANEL"};
inline constexpr Notification<Row<NewTaskPo>> OPEN_TASKQUICKUSEPANEL{"OPEN_TASKQUICKUSEPANEL"};
// ShowQuestAction sends this and leaves its step open, so the sending alone doesn't move the
// script on.
inline constexpr Notification<Row<NewTaskPo>> OPEN_QUESTLOCALPANEL{"OPEN_QUESTLOCALPANEL"};
inline constexpr Notification<> ONRESPONSE_PERSONLUCK_FORTUNE{"ONRESPONSE_PERSONLUCK_FORTUNE"};
inline constexpr Notification<> CLOSE_RUMORPANEL{"CLOSE_RUMORPANEL"};
// The number comes along here, while the two rumour updates below carry nothing and leave it to
// the listener to fetch what has changed.
inline constexpr Notification<int> UPDATE_RUMORLEFTCOUNT{"UPDATE_RUMORLEFTCOUNT"};
inline constexpr Notification<> UPDATE_RUMORVENTUREINFO{"UPDATE_RUMORVENTUREINFO"};
inline constexpr Notification<> OPEN_RUMORV2PANEL{"OPEN_RUMORV2PANEL"};
inline constexpr Notification<> UPDATE_RUMORV2INFO{"UPDATE_RUMORV2INFO"};
// The one constant here that carries a guide's row; the closing one below carries only a number.
inline constexpr Notification<Row<NewGuidePo>> SHOW_NEW_GUIDE_VIEW{"SHOW_NEW_GUIDE_VIEW"};
inline constexpr Notification<int> CLOSE_NEW_GUIDE_BY_FINISH_BTN{"CLOSE_NEW_GUIDE_BY_FINISH_BTN"};

// Nobody hears these yet.
inline constexpr Notification<> FACTION_GANG_TASK_VIEW_SHOW{"FACTION_GANG_TASK_VIEW_SHOW"};
inline constexpr Notification<> CHAPTER_FORCAST_LOADED{"CHAPTER_FORCAST_LOADED"};
inline constexpr Notification<> OPEN_RUMORNEW{"OPEN_RUMORNEW"};
// A whole list goes with each sending; with no listener yet, a change of its type concerns only
// senders.
inline constexpr Notification<List<int>> UPDATE_REFRESHTIME{"UPDATE_REFRESHTIME"};
inline constexpr Notification<int> UPDATE_ONERUMOR_ACTIVE{"UPDATE_ONERUMOR_ACTIVE"};
inline constexpr Notification<> UPDATA_CAMPFIGHTINFO{"UPDATA_CAMPFIGHTINFO"};

// Nobody sends these yet.
inline constexpr Notification<> ROLE_FOCUS_ON_SELF{"ROLE_FOCUS_ON_SELF"};

// Nobody sends or hears these yet.
inline constexpr Notification<> START_NOVICE{"START_NOVICE"};
// Everything in this last group carries nothing. Whoever first needs data with one of them can
// change its type here without touching a call.
inline constexpr Notification<> END_NOVICE{"END_NOVICE"};
inline constexpr Notification<> RESET_NOVICE{"RESET_NOVICE"};
inline constexpr Notification<> DO_NOVICE_CONTINUE{"DO_NOVICE_CONTINUE"};
inline constexpr Notification<> CANCEL_ALL_NOVICE{"CANCEL_ALL_NOVICE"};
inline constexpr Notification<> IS_DOING_NOVICE{"IS_DOING_NOVICE"};
inline constexpr Notification<> UI_TASKVIEW_OPEN{"UI_TASKVIEW_OPEN"};
inline constexpr Notification<> UPDATE_NEWTASKLISTS{"UPDATE_NEWTASKLISTS"};
inline constexpr Notification<> OPEN_FIRSTPVP_PANEL{"OPEN_FIRSTPVP_PANEL"};
inline constexpr Notification<> UI_QUESTTASKVIEW_OPEN{"UI_QUESTTASKVIEW_OPEN"};
inline constexpr Notification<> UI_QUESTTEAMBUTTONSVIEW_OPEN{"UI_QUESTTEAMBUTTONSVIEW_OPEN"};
inline constexpr Notification<> UI_QUESTTEAMBUTTONSVIEW_CLOSE{"UI_QUESTTEAMBUTTONSVIEW_CLOSE"};
inline constexpr Notification<> UI_QUESTTASKVIEW_OPEN_TASK{"UI_QUESTTASKVIEW_OPEN_TASK"};
inline constexpr Notification<> UI_QUESTTASKVIEW_OPEN_TEAM{"UI_QUESTTASKVIEW_OPEN_TEAM"};
inline constexpr Notification<> SERVER_TASK_UPDATE_LIST{"SERVER_TASK_UPDATE_LIST"};
inline constexpr Notification<> SERVER_TASK_ACCEPT{"SERVER_TASK_ACCEPT"};
inline constexpr Notification<> SERVER_TASK_SUBMIT{"SERVER_TASK_SUBMIT"};
inline constexpr Notification<> SERVER_TASK_CANCEL{"SERVER_TASK_CANCEL"};
inline constexpr Notification<> SERVER_TASK_RING_SUBMIT{"SERVER_TASK_RING_SUBMIT"};
inline constexpr Notification<> SERVER_TASK_RING_QUALITY_UP{"SERVER_TASK_RING_QUALITY_UP"};
inline constexpr Notification<> SERVER_TASK_RING_ALL_FINISH{"SERVER_TASK_RING_ALL_FINISH"};
inline constexpr Notification<> SERVER_TASK_UPDATE_CONDITION{"SERVER_TASK_UPDATE_CONDITION"};
inline constexpr Notification<> SERVER_TASK_COLLECT_UPDATE{"SERVER_TASK_COLLECT_UPDATE"};
inline constexpr Notification<> SERVER_TASK_SPY_OR_PATROL_UPDATE{"SERVER_TASK_SPY_OR_PATROL_UPDATE"};
inline constexpr Notification<> SERVER_TASK_SPY_OR_PATROL_FLAW_VALUE{"SERVER_TASK_SPY_OR_PATROL_FLAW_VALUE"};
inline constexpr Notification<> SERVER_TASK_FIND_NPC_END{"SERVER_TASK_FIND_NPC_END"};
inline constexpr Notification<> SERVER_TASK_FETCHAHIEVEAWARD{"SERVER_TASK_FETCHAHIEVEAWARD"};
inline constexpr Notification<> SERVER_TASK_UPDATEMARTIALVOLUME{"SERVER_TASK_UPDATEMARTIALVOLUME"};
inline constexpr Notification<> OPEN_RUMORPANEL{"OPEN_RUMORPANEL"};
inline constexpr Notification<> CLOSE_RUMORV2PANEL{"CLOSE_RUMORV2PANEL"};
inline constexpr Notification<> UI_NPCTALK_OPEN{"UI_NPCTALK_OPEN"};
inline constexpr Notification<> UI_COMMERCEVIEW_OPEN{"UI_COMMERCEVIEW_OPEN"};
inline constexpr Notification<> UI_COMMERCEVIEW_DETAIL_OPEN{"UI_COMMERCEVIEW_DETAIL_OPEN"};
inline constexpr Notification<> SERVER_TASK_ACCEPTCOMMERCETASK{"SERVER_TASK_ACCEPTCOMMERCETASK"};
inline constexpr Notification<> SERVER_TASK_SUBMITCOMMERCETASK{"SERVER_TASK_SUBMITCOMMERCETASK"};
inline constexpr Notification<> SERVER_TASK_UADATECOMMERCETASK{"SERVER_TASK_UADATECOMMERCETASK"};
inline constexpr Notification<> SERVER_TASK_FETCHCOMMERCETASKSEEKHELPBYROLEID{
    "SERVER_TASK_FETCHCOMMERCETASKSEEKHELPBYROLEID"};
inline constexpr Notification<> SERVER_TASK_HELPCOMMERCETASK{"SERVER_TASK_HELPCOMMERCETASK"};
inline constexpr Notification<> STRONGCHENGRENGWU_OPEN{"STRONGCHENGRENGWU_OPEN"};
inline constexpr Notification<> SHOW_DECORATOR_NEWTASKMINI{"SHOW_DECORATOR_NEWTASKMINI"};

}  // namespace G::NotificationConstant
