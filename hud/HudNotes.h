/*
 * Defines notes as typed constants: the template argument fixes what a note carries, and the
 * string gives its name. As inline constexpr variables they are one object each across all sources
 * that include the header. hud/OwnNotes.h adds to the same namespace, so a name may be defined in
 * only one of the two.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declared only, though its note carries it by value: code that makes or reads one needs the full
// definition.
struct NovicePos;
// The definition has to keep this variadic template header, or the two declarations conflict.
template <class...>
struct IdValueVO;
struct BufferVO;
struct DefendDungeonNewData;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> MAIN_UI_OPEN{"MAIN_UI_OPEN"};
inline constexpr Notification<Str> SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW{"SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW"};
// Carries the same type as its opening partner, so the compiler doesn't notice when the two are
// swapped.
inline constexpr Notification<Str> SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW{"SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW"};
inline constexpr Notification<Ref<SceneNode>> UI_SHOW_NEWTASKMINIBOX{"UI_SHOW_NEWTASKMINIBOX"};
inline constexpr Notification<Str> INTERRUPT_TASK_AUTO_EXECUTION{"INTERRUPT_TASK_AUTO_EXECUTION"};
inline constexpr Notification<bool> MAIN_UI_ANIM_ACTION{"MAIN_UI_ANIM_ACTION"};
inline constexpr Notification<> MAIN_UI_READY{"MAIN_UI_READY"};
inline constexpr Notification<bool> MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK{"MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK"};
inline constexpr Notification<Ptr<DefendDungeonNewData>> DEFEND_FB_NEW_INFO{"DEFEND_FB_NEW_INFO"};
// Carries an int, while SYSTEM_CLOSE_TRIGGER in hud/OwnNotes.h carries nothing.
inline constexpr Notification<int> SYSTEM_OPEN_TRIGGER{"SYSTEM_OPEN_TRIGGER"};
inline constexpr Notification<Ptr<IdValueVO<int, int>>> MAINUI_UPDATE_SKILL_CD{"MAINUI_UPDATE_SKILL_CD"};
inline constexpr Notification<int> SHOW_BOSS_INFO_BAR{"SHOW_BOSS_INFO_BAR"};
inline constexpr Notification<int> HIDE_BOSS_INFO_BAR{"HIDE_BOSS_INFO_BAR"};
// SHOW, HIDE and SWITCH all take a plain int, so only the name keeps them apart.
inline constexpr Notification<int> SWITCH_BOSS_INFO_BAR{"SWITCH_BOSS_INFO_BAR"};
inline constexpr Notification<List<int>> UPDATE_BOSS_INFO_BAR{"UPDATE_BOSS_INFO_BAR"};
// Floats here, but ints in UPDATE_BOSS_INFO_BAR. The type doesn't tell what each place in the list
// means, so sender and listener have to agree on the order.
inline constexpr Notification<List<float>> SET_BOSS_SKILL_STATE{"SET_BOSS_SKILL_STATE"};
inline constexpr Notification<> UPDATE_BOSS_WORLDBOSS_MAXDAMAGE{"UPDATE_BOSS_WORLDBOSS_MAXDAMAGE"};
inline constexpr Notification<bool> SHOW_OR_HIDE_CHAT_UI{"SHOW_OR_HIDE_CHAT_UI"};
inline constexpr Notification<NovicePos> OPEN_SKILL_IN_NEWBIE{"OPEN_SKILL_IN_NEWBIE"};
// Not the same note as MAIN_UI_ANIM_ACTION, though both carry a bool.
inline constexpr Notification<bool> MAIN_UI_ANIM{"MAIN_UI_ANIM"};
inline constexpr Notification<> REFRESH_MAIN_VIEW_STONEROOM_STATU{"REFRESH_MAIN_VIEW_STONEROOM_STATU"};
inline constexpr Notification<int> MAIN_UI_CHAT_SHOW{"MAIN_UI_CHAT_SHOW"};
inline constexpr Notification<> MAIN_UI_CHAT_HIDDEN{"MAIN_UI_CHAT_HIDDEN"};
inline constexpr Notification<> ROLE_CAN_SHOW_REVIVE_VIEW{"ROLE_CAN_SHOW_REVIVE_VIEW"};
inline constexpr Notification<bool> ROLE_REVIVE{"ROLE_REVIVE"};
inline constexpr Notification<> USE_HP_BOTTLE{"USE_HP_BOTTLE"};
inline constexpr Notification<> BUFF_LIST_VIEW_CLOSE{"BUFF_LIST_VIEW_CLOSE"};
// The same payload type as BUFF_LIST_VIEW_OPEN in hud/OwnNotes.h, so one list can serve both.
inline constexpr Notification<List<Ptr<BufferVO>>> BUFF_LIST_UPDATE{"BUFF_LIST_UPDATE"};
// With a question that it is to answer, or none.
inline constexpr Notification<Str> ELFVIEW_OPEN{"ELFVIEW_OPEN"};
inline constexpr Notification<> ELFVIEW_CLOSE{"ELFVIEW_CLOSE"};
inline constexpr Notification<> REFLUSHGMDATA{"REFLUSHGMDATA"};
inline constexpr Notification<int> OnSpriteJumpIntoLifeSkillUI{"OnSpriteJumpIntoLifeSkillUI"};
// Its partner MAPVIEW_OPEN is in hud/OwnNotes.h.
inline constexpr Notification<> MAPVIEW_CLOSE{"MAPVIEW_CLOSE"};
// Carries no value, so the note itself doesn't say which of the two is meant; SHOW_OR_HIDE_CHAT_UI
// has a bool for that.
inline constexpr Notification<> PARKOUR_OPEN_OR_CLOSE{"PARKOUR_OPEN_OR_CLOSE"};
inline constexpr Notification<> GANG_WARS_BATTLE_INFO_CLOSE_UI{"GANG_WARS_BATTLE_INFO_CLOSE_UI"};
inline constexpr Notification<> GANG_WARS_CLOSE_UI{"GANG_WARS_CLOSE_UI"};
inline constexpr Notification<> GANG_WARS_FINAL_CLOSE_RESULT_UI{"GANG_WARS_FINAL_CLOSE_RESULT_UI"};
inline constexpr Notification<int> GANG_WARS_FINAL_OPEN_MINI_MAP_UI{"GANG_WARS_FINAL_OPEN_MINI_MAP_UI"};
inline constexpr Notification<> GANG_WARS_FINAL_CLOSE_MINI_MAP_UI{"GANG_WARS_FINAL_CLOSE_MINI_MAP_UI"};
// Takes a std::string, where the other text notes here take a Str.
inline constexpr Notification<std::string> SYSTEM_BRAODCAST_UI_SHOW{"SYSTEM_BRAODCAST_UI_SHOW"};
inline constexpr Notification<> WITNESSABATTLEENTRANCE{"WITNESSABATTLEENTRANCE"};
inline constexpr Notification<> OPEN_GANG_ACTIVITY{"OPEN_GANG_ACTIVITY"};
inline constexpr Notification<> SWITCH_CAMREA_VIEW{"SWITCH_CAMREA_VIEW"};
// `CommonTipsType` says what comes along.
inline constexpr Notification<Any> SHOW_COMMON_TIPS_VIEW{"SHOW_COMMON_TIPS_VIEW"};
inline constexpr Notification<> HELD_COMMON_TIPS_VIEW{"HELD_COMMON_TIPS_VIEW"};
inline constexpr Notification<> UPDATE_MAIN_ACTIVITY_TIPS_VIEW{"UPDATE_MAIN_ACTIVITY_TIPS_VIEW"};
inline constexpr Notification<int> SHOW_COMMON_COUNT_TIME{"SHOW_COMMON_COUNT_TIME"};
// The l in ClOSE is a small letter in both the identifier and the string, which matters for a
// search that minds case.
inline constexpr Notification<> ELF_ClOSE_SECOND_VIEW{"ELF_ClOSE_SECOND_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<int> GET_LEVEL_REWARD{"GET_LEVEL_REWARD"};
inline constexpr Notification<bool> SET_CAMPFIGHTINFOPANEL_VIS{"SET_CAMPFIGHTINFOPANEL_VIS"};

}  // namespace G::NotificationConstant
