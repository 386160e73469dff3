/*
 * Adds further typed notes to the namespace that hud/HudNotes.h also fills, grouped by whether
 * they have senders and listeners. Some pairs are split between the two headers, so code that uses
 * both halves needs both includes. The payload types are mostly just declared here, which keeps
 * the header light; whoever looks inside a payload has to include its definition.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// An enum class declared without a base has int beneath it, so it can be carried by value already.
// The definition has to keep that base.
enum class PhoneSignal;
struct BufferVO;
struct ElfPo;
struct NewTaskPo;

// Puts two values into one payload, so that ELFVIEW_ANSWER_OPEN delivers the node and the question
// together. ELFVIEW_QUESTION_OPEN needs no such struct, as it carries the node alone.
struct ElfAnswers {
  Ref<SceneNode> page;
  Str question;  // to be answered now; none: only what was said
};
}  // namespace G

namespace G::NotificationConstant {

// Nothing comes along to tell which one is meant, so the listener has to know that by itself.
inline constexpr Notification<> REMOVE_ONE_COMOUFLAGEMAINLINETASK{"REMOVE_ONE_COMOUFLAGEMAINLINETASK"};
inline constexpr Notification<int> MAIN_HINT_ALERT_MSG_BY_SCENE{"MAIN_HINT_ALERT_MSG_BY_SCENE"};
// Not the same note as MAIN_UI_READY in hud/HudNotes.h. Neither has a payload, so a mix-up still
// compiles.
inline constexpr Notification<> MAIN_UI_ALL_LOADED{"MAIN_UI_ALL_LOADED"};
// This note and the five after it all carry a node, so the compiler can't tell them apart. Take
// care with the name when copying a line that sends or hears one.
inline constexpr Notification<Ref<SceneNode>> MAIN_UI_SHOW_CHAT_BAR{"MAIN_UI_SHOW_CHAT_BAR"};
inline constexpr Notification<Ref<SceneNode>> MAIN_UI_SHOW_MINI_MAP{"MAIN_UI_SHOW_MINI_MAP"};
inline constexpr Notification<Ref<SceneNode>> MAIN_UI_SHOW_RIGHT_BOTTOM_ENTRY{"MAIN_UI_SHOW_RIGHT_BOTTOM_ENTRY"};
inline constexpr Notification<Ref<SceneNode>> MAIN_UI_SHOW_RIGHT_TOP_ENTRY{"MAIN_UI_SHOW_RIGHT_TOP_ENTRY"};
inline constexpr Notification<Ref<SceneNode>> MAIN_UI_SHOW_ROLE_INFO{"MAIN_UI_SHOW_ROLE_INFO"};
inline constexpr Notification<Ref<SceneNode>> MAIN_UI_SHOW_SKILL_AREA{"MAIN_UI_SHOW_SKILL_AREA"};
// A bare int: its scale isn't visible in the type, so sender and listener have to share it.
inline constexpr Notification<int> BATTERY_VALUE_CHANGE{"BATTERY_VALUE_CHANGE"};
// A scoped enum, so a plain int, such as a battery value, doesn't turn into it by itself.
inline constexpr Notification<PhoneSignal> SIGNAL_CHANGE{"SIGNAL_CHANGE"};
inline constexpr Notification<int> MAINUI_SYSTEM_OPEN_ANIM_START{"MAINUI_SYSTEM_OPEN_ANIM_START"};
inline constexpr Notification<int> MAINUI_SYSTEM_OPEN_SET_POS{"MAINUI_SYSTEM_OPEN_SET_POS"};
// Unlike the two notes before it, this one carries no int.
inline constexpr Notification<> MAINUI_SYSTEM_OPEN_SHOW{"MAINUI_SYSTEM_OPEN_SHOW"};
// The counterpart, ROLE_CAN_SHOW_REVIVE_VIEW, is in hud/HudNotes.h.
inline constexpr Notification<> ROLE_CAN_HIDE_REVIVE_VIEW{"ROLE_CAN_HIDE_REVIVE_VIEW"};
// Differs from USE_HP_BOTTLE in hud/HudNotes.h only by its ending, and neither carries anything.
inline constexpr Notification<> USE_HP_BOTTLE_TIP{"USE_HP_BOTTLE_TIP"};
// BUFF_LIST_UPDATE and BUFF_LIST_VIEW_CLOSE, which go with it, are in hud/HudNotes.h. The update
// brings a list of the same type, the closing brings nothing.
inline constexpr Notification<List<Ptr<BufferVO>>> BUFF_LIST_VIEW_OPEN{"BUFF_LIST_VIEW_OPEN"};
inline constexpr Notification<ElfAnswers> ELFVIEW_ANSWER_OPEN{"ELFVIEW_ANSWER_OPEN"};
inline constexpr Notification<Ref<SceneNode>> ELFVIEW_QUESTION_OPEN{"ELFVIEW_QUESTION_OPEN"};
inline constexpr Notification<Row<ElfPo>> ELFVIEW_QUESTION_TOGGLELEFT{"ELFVIEW_QUESTION_TOGGLELEFT"};
// MAPVIEW_CLOSE is in hud/HudNotes.h.
inline constexpr Notification<> MAPVIEW_OPEN{"MAPVIEW_OPEN"};
inline constexpr Notification<> MAPVIEW_SHOWSECONDARYMAP{"MAPVIEW_SHOWSECONDARYMAP"};
inline constexpr Notification<> SYSTEM_OPEN_UI_OPEN{"SYSTEM_OPEN_UI_OPEN"};
inline constexpr Notification<> SYSTEM_OPEN_UI_UPDATE{"SYSTEM_OPEN_UI_UPDATE"};
inline constexpr Notification<> SHOW_DIVINATIONVIEW{"SHOW_DIVINATIONVIEW"};
// Brings a node, while UPDATE_MAIN_ACTIVITY_TIPS_VIEW in hud/HudNotes.h brings nothing.
inline constexpr Notification<Ref<SceneNode>> SHOW_MAIN_ACTIVITY_TIPS_VIEW{"SHOW_MAIN_ACTIVITY_TIPS_VIEW"};
inline constexpr Notification<int> SHOW_GANG_BATTLE_TIP{"SHOW_GANG_BATTLE_TIP"};

// Nobody hears these yet.
inline constexpr Notification<> MARRY_DEMONSTRATION_CANDY_VIEW_SHOW{"MARRY_DEMONSTRATION_CANDY_VIEW_SHOW"};
inline constexpr Notification<Row<NewTaskPo>> OPEN_LEVELRUSHPANEL{"OPEN_LEVELRUSHPANEL"};
inline constexpr Notification<int> UI_YULACTIVITY_PANEL_BATTLE_INFO{"UI_YULACTIVITY_PANEL_BATTLE_INFO"};
// Takes an int just as the note above does; only HSZD in the name separates them.
inline constexpr Notification<int> UI_YULACTIVITY_PANEL_BATTLE_HSZD_INFO{"UI_YULACTIVITY_PANEL_BATTLE_HSZD_INFO"};
inline constexpr Notification<bool> SETFIHGTBOSSINFOVIS{"SETFIHGTBOSSINFOVIS"};
inline constexpr Notification<bool> SET_CAMPPVPBAR_VIS{"SET_CAMPPVPBAR_VIS"};
inline constexpr Notification<> MAINUI_SKILL_SEND{"MAINUI_SKILL_SEND"};
// The bool is part of the message: a listener has to read it and not go by SHOW in the name.
inline constexpr Notification<bool> MAIN_UI_TELL_DUNGEON_SHOW{"MAIN_UI_TELL_DUNGEON_SHOW"};
inline constexpr Notification<bool> MAIN_UI_MASK{"MAIN_UI_MASK"};
inline constexpr Notification<> UPDATE_TORVIN_GOON_DEAD_INFO{"UPDATE_TORVIN_GOON_DEAD_INFO"};
inline constexpr Notification<> STALL_ALL_FILTERVIEW_OPEN{"STALL_ALL_FILTERVIEW_OPEN"};
inline constexpr Notification<> CHALLENGEFAILUREVIEW_CLOSE{"CHALLENGEFAILUREVIEW_CLOSE"};
inline constexpr Notification<> SHOPPINGVIEW_OPEN{"SHOPPINGVIEW_OPEN"};
// Here the string differs from the identifier. Whatever works with the text of a note, such as a
// log or a search, meets SYSTEM_OPEN_MAIN_UI_UPDATE.
inline constexpr Notification<> LV_REWARD_UPDATE{"SYSTEM_OPEN_MAIN_UI_UPDATE"};
inline constexpr Notification<int> GUILD_CURRENT_BUILDING{"GUILD_CURRENT_BUILDING"};
inline constexpr Notification<bool> GANG_WARS_SHOW_OR_HIDE_INFO{"GANG_WARS_SHOW_OR_HIDE_INFO"};
inline constexpr Notification<bool> GANG_WARS_BATTLE_INFO_ACTIVE{"GANG_WARS_BATTLE_INFO_ACTIVE"};
inline constexpr Notification<int> GANG_WARS_FINAL_OPEN_BATTLE_INFO{"GANG_WARS_FINAL_OPEN_BATTLE_INFO"};
// Closing carries nothing, whereas the opening note above needs an int.
inline constexpr Notification<> GANG_WARS_FINAL_CLOSE_BATTLE_INFO{"GANG_WARS_FINAL_CLOSE_BATTLE_INFO"};
inline constexpr Notification<> GANG_WARS_FINAL_CLOSE_REVIVE_INFO{"GANG_WARS_FINAL_CLOSE_REVIVE_INFO"};
inline constexpr Notification<> GANG_SEVEN_DAYS_BATTLE_OPEN_UI{"GANG_SEVEN_DAYS_BATTLE_OPEN_UI"};
inline constexpr Notification<> GANG_SEVEN_DAYS_BATTLE_CLOSE_UI{"GANG_SEVEN_DAYS_BATTLE_CLOSE_UI"};
inline constexpr Notification<> DRAGON_SHOW_BATTLE_INFO_UI{"DRAGON_SHOW_BATTLE_INFO_UI"};
inline constexpr Notification<> DRAGON_HIDE_BATTLE_INFO_UI{"DRAGON_HIDE_BATTLE_INFO_UI"};
inline constexpr Notification<> OPEN_MGZD_MINI_MAP{"OPEN_MGZD_MINI_MAP"};

// Nobody sends these yet.
inline constexpr Notification<> ON_CLICK_SHARECIRCLE{"ON_CLICK_SHARECIRCLE"};
inline constexpr Notification<> MAIN_UI_FORCE_OPEN{"MAIN_UI_FORCE_OPEN"};
// The one note of this group with a payload.
inline constexpr Notification<bool> MAIN_UI_TRANSPARENT{"MAIN_UI_TRANSPARENT"};
inline constexpr Notification<> ROLE_ASSETS_UPDATE{"ROLE_ASSETS_UPDATE"};
inline constexpr Notification<> ADVANCEDREDPOINT{"ADVANCEDREDPOINT"};
inline constexpr Notification<> STRENGTHREDPOINT{"STRENGTHREDPOINT"};
inline constexpr Notification<> PERSONAL_GUILD_STATE_CHANGE{"PERSONAL_GUILD_STATE_CHANGE"};
inline constexpr Notification<> CLOSE_SIGN{"CLOSE_SIGN"};
inline constexpr Notification<> UPDATE_GANG_ACTIVITY{"UPDATE_GANG_ACTIVITY"};

// Nobody sends or hears these yet.
inline constexpr Notification<> MAINUI_ANI_OVER{"MAINUI_ANI_OVER"};
// From here to the end no note carries a payload. To give one a value, change its template
// argument here; senders and listeners then have to match the new type.
inline constexpr Notification<> SCENE_MAP_SHOW{"SCENE_MAP_SHOW"};
inline constexpr Notification<> SCENE_MAP_EXIT{"SCENE_MAP_EXIT"};
inline constexpr Notification<> SCENE_WORLD_MAP_SHOW{"SCENE_WORLD_MAP_SHOW"};
inline constexpr Notification<> SCENE_WORLD_MAP_EXIT{"SCENE_WORLD_MAP_EXIT"};
inline constexpr Notification<> SCENE_WORLD_MAP_CLICK{"SCENE_WORLD_MAP_CLICK"};
inline constexpr Notification<> UI_SKILL_SHOW_NAVIGATION_UI{"UI_SKILL_SHOW_NAVIGATION_UI"};
// Carries nothing, like MAIN_UI_OPEN in hud/HudNotes.h.
inline constexpr Notification<> MAIN_UI_CLOSE{"MAIN_UI_CLOSE"};
inline constexpr Notification<> SHOW_SKILL_AND_HIDE_SKILL_TOGGLE{"SHOW_SKILL_AND_HIDE_SKILL_TOGGLE"};
inline constexpr Notification<> MAINUI_MAINPART_OPEN{"MAINUI_MAINPART_OPEN"};
inline constexpr Notification<> MAINUI_RIGHT_TOP_SHOW{"MAINUI_RIGHT_TOP_SHOW"};
inline constexpr Notification<> SYSTEM_CLOSE_TRIGGER{"SYSTEM_CLOSE_TRIGGER"};
inline constexpr Notification<> MAINUI_SHOW_GROWTH_AREA{"MAINUI_SHOW_GROWTH_AREA"};
inline constexpr Notification<> HIDE_SECOND_RAW{"HIDE_SECOND_RAW"};
inline constexpr Notification<> RECHARGECHANGEDES{"RECHARGECHANGEDES"};
inline constexpr Notification<> REDPOINT_CONTROLLER_INIT{"REDPOINT_CONTROLLER_INIT"};
inline constexpr Notification<> REDPOINT_CONTROLLER_ADD{"REDPOINT_CONTROLLER_ADD"};
inline constexpr Notification<> REDPOINT_CONTROLLER_CHECK{"REDPOINT_CONTROLLER_CHECK"};
// No state comes along, whatever the name suggests.
inline constexpr Notification<> REDPOINT_CONTROLLER_SETSPECIALSTATE{"REDPOINT_CONTROLLER_SETSPECIALSTATE"};
inline constexpr Notification<> REDPOINT_TYPE_OFFLINEREWARDBTN{"REDPOINT_TYPE_OFFLINEREWARDBTN"};
inline constexpr Notification<> REDPOINT_TYPE_WELFARE{"REDPOINT_TYPE_WELFARE"};
inline constexpr Notification<> SHOW_GROW_UP_BTN{"SHOW_GROW_UP_BTN"};
inline constexpr Notification<> HIDE_GROW_UP_BTN{"HIDE_GROW_UP_BTN"};
inline constexpr Notification<> STRONG_RED_POINT{"STRONG_RED_POINT"};
// This note and the three after it are told apart by their endings alone: the template argument is
// empty, so no item arrives with them.
inline constexpr Notification<> REWARDTIPS_ADDNEWITEM_IDVO{"REWARDTIPS_ADDNEWITEM_IDVO"};
inline constexpr Notification<> REWARDTIPS_ADDNEWITEM_LISTIDVO{"REWARDTIPS_ADDNEWITEM_LISTIDVO"};
inline constexpr Notification<> REWARDTIPS_ADDNEWITEM_LISTIDVO2{"REWARDTIPS_ADDNEWITEM_LISTIDVO2"};
inline constexpr Notification<> REWARDTIPS_ADDNEWITEM_STRINGINT{"REWARDTIPS_ADDNEWITEM_STRINGINT"};
inline constexpr Notification<> GAME_ENVIRONMENT_VIEW_TIME_OPEN{"GAME_ENVIRONMENT_VIEW_TIME_OPEN"};
inline constexpr Notification<> GAME_ENVIRONMENT_TIME_CHANGE{"GAME_ENVIRONMENT_TIME_CHANGE"};
// A separate note from ELFVIEW_CLOSE in hud/HudNotes.h, so hearing one doesn't cover the other.
inline constexpr Notification<> ELFVIEW_HIDE{"ELFVIEW_HIDE"};
inline constexpr Notification<> SYSTEM_OPEN_UI_HIDE{"SYSTEM_OPEN_UI_HIDE"};
inline constexpr Notification<> DRESS_SHOW_RED_POINT{"DRESS_SHOW_RED_POINT"};
inline constexpr Notification<> HIDEMAINUIFIRSTRECHAGERBTN{"HIDEMAINUIFIRSTRECHAGERBTN"};
inline constexpr Notification<> HIDE_WELFARE_BUTTON{"HIDE_WELFARE_BUTTON"};
// Brings no number of seconds; a listener would have to get the time elsewhere.
inline constexpr Notification<> SHOW_DEATH_COUNT_DOWN_VIEW{"SHOW_DEATH_COUNT_DOWN_VIEW"};

}  // namespace G::NotificationConstant
