/*
 * Typed constants through which senders and listeners of the role's notes meet without knowing
 * each other. Each ties a string to the payload that the note carries: empty angle brackets stand
 * for a bare signal, one type for a single argument on which both ends must agree. Being inline
 * constexpr, a constant is the same object in every source file that includes it. The groups below
 * sort the notes by who uses them, so one that gains its first sender or listener belongs in
 * another group.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// The parameter list has to match the definition's: redeclaring a template with another list
// doesn't compile. The arguments are chosen where the note is declared.
template <class...>
struct IdValueVO;
// Names alone are enough for these payloads, since the notes hold them through Ptr. Code that
// reads a payload's fields must include its full definition.
class CheckInforEntryVO;
struct ExpGainVO;
struct ServerLevelVO;
struct XingGeBuffVO;
}  // namespace G

namespace G::NotificationConstant {

// The notes that open the attribute, equipment list and detail panels hand over a scene node,
// while their closing partners carry nothing.
inline constexpr Notification<Ref<SceneNode>> ROLE_ATTRIBUTE_SHOW{"ROLE_ATTRIBUTE_SHOW"};
inline constexpr Notification<> ROLE_ATTRIBUTE_HIDE{"ROLE_ATTRIBUTE_HIDE"};
inline constexpr Notification<Ref<SceneNode>> ROLE_EQUIPLIST_PANEL_SHOW{"ROLE_EQUIPLIST_PANEL_SHOW"};
inline constexpr Notification<> ROLE_EQUIPLIST_PANEL_CLOSE{"ROLE_EQUIPLIST_PANEL_CLOSE"};
inline constexpr Notification<Ref<SceneNode>> ROLE_ATTRIBUTE_DETAIL_SHOW{"ROLE_ATTRIBUTE_DETAIL_SHOW"};
inline constexpr Notification<> ROLE_ATTRIBUTE_DETAIL_CLOSE{"ROLE_ATTRIBUTE_DETAIL_CLOSE"};
// A bare number as payload: the compiler can't tell a level from an id here, so sender and
// listener must agree on its meaning.
inline constexpr Notification<int> PLAYER_LEVEL_UP_UI_SHOW{"PLAYER_LEVEL_UP_UI_SHOW"};
inline constexpr Notification<Ref<SceneNode>> ROLE_TITLE_SHOW{"ROLE_TITLE_SHOW"};
inline constexpr Notification<> ROLE_TITLE_CHECK{"ROLE_TITLE_CHECK"};
inline constexpr Notification<Ptr<ServerLevelVO>> EXP_ADDREDUCE_SERVERLV{"EXP_ADDREDUCE_SERVERLV"};
inline constexpr Notification<int> ROLE_BUFF_ADD{"ROLE_BUFF_ADD"};
inline constexpr Notification<> ADVANCED_CMD_STAGE_ACTIVE{"ADVANCED_CMD_STAGE_ACTIVE"};
inline constexpr Notification<> ADVANCED_CMD_STAGE_WASH{"ADVANCED_CMD_STAGE_WASH"};
inline constexpr Notification<> ADVANCED_CMD_STAGE_WASH_SAVE{"ADVANCED_CMD_STAGE_WASH_SAVE"};
// Both values have 64 bits, as has the total power in the role's record. A narrower type would cut
// off large values on the way.
inline constexpr Notification<Ptr<IdValueVO<std::int64_t, std::int64_t>>> TOTAL_BATTLE_POWER_CHANGE_IN_CONDITION{
    "TOTAL_BATTLE_POWER_CHANGE_IN_CONDITION"};
inline constexpr Notification<> STRONGER_VIEW_UPDATE{"STRONGER_VIEW_UPDATE"};
inline constexpr Notification<Ref<SceneNode>> SHOW_STATE_LV_VIEW{"SHOW_STATE_LV_VIEW"};
// Unlike the note for the state level view, this one brings no node, so a listener can't expect
// one.
inline constexpr Notification<> SHOW_WORLD_LV_VIEW{"SHOW_WORLD_LV_VIEW"};
inline constexpr Notification<> UPDATE_STATE_LV{"UPDATE_STATE_LV"};
inline constexpr Notification<> UPDATE_STATE_RED_POINT{"UPDATE_STATE_RED_POINT"};
inline constexpr Notification<Ptr<CheckInforEntryVO>> SHOW_CHECK_INFO{"SHOW_CHECK_INFO"};

// Nobody hears these yet.
inline constexpr Notification<> ROLE_CARREER_TALENT_OPEN{"ROLE_CARREER_TALENT_OPEN"};
inline constexpr Notification<Ptr<ExpGainVO>> EXP_ADDREDUCE_TIP{"EXP_ADDREDUCE_TIP"};
inline constexpr Notification<> ADVANCED_CMD_STAGE_INFO{"ADVANCED_CMD_STAGE_INFO"};
inline constexpr Notification<> SHOW_ROLE_ATTR_CHANGE{"SHOW_ROLE_ATTR_CHANGE"};
inline constexpr Notification<> UPDATE_XINGGE_VALUE{"UPDATE_XINGGE_VALUE"};
inline constexpr Notification<int> CHANGE_XINGGE{"CHANGE_XINGE"};
inline constexpr Notification<Ptr<XingGeBuffVO>> UNLOCK_NEW_BUFF{"UNLOCK_NEW_BUFF"};
inline constexpr Notification<> UPDATE_XINGGEBUFF{"UPDATE_XINGGEBUFF"};
inline constexpr Notification<> UPDATE_XINGGEINFO{"UPDATE_XINGGEINFO"};

// Nobody sends these yet.
inline constexpr Notification<bool> TORVINGAINPANEL_OPEN_STATE{"TORVINGAINPANEL_OPEN_STATEs"};
inline constexpr Notification<> ROLE_ATTRIBUTE_TAB_HIDE{"ROLE_ATTRIBUTE_TAB_HIDE"};
inline constexpr Notification<> BATTLE_POWER_CHANGE{"BATTLE_POWER_CHANGE"};
inline constexpr Notification<> HIDE_STRONGER_VIEW{"HIDE_STRONGER_VIEW"};
inline constexpr Notification<> HIDE_CHECK_INFO{"HIDE_CHECK_INFO"};
inline constexpr Notification<int> SET_TITLE_VIEW_BUTTON_CURRENT{"SET_TITLE_VIEW_BUTTON_CURRENT"};

// Nobody sends or hears these yet.
inline constexpr Notification<> OPEN_LEVELUPSPANEL{"OPEN_LEVELUPSPANEL"};
inline constexpr Notification<> UI_ACHIEVEMENTVIEW_OPEN{"UI_ACHIEVEMENTVIEW_OPEN"};
inline constexpr Notification<> UI_HONORTITLEVIEW_OPEN{"UI_HONORTITLEVIEW_OPEN"};
inline constexpr Notification<> TITLE_UPGRADE{"TITLE_UPGRADE"};
inline constexpr Notification<> SEND_USERID{"SEND_USERID"};
inline constexpr Notification<> ROLE_GET_NUM{"ROLE_GET_NUM"};
inline constexpr Notification<> GROWSTRONGER_UPDATE_INFO{"GROWSTRONGER_UPDATE_INFO"};
inline constexpr Notification<> UPDATE_ROLE_ATTR_CHANGE{"UPDATE_ROLE_ATTR_CHANGE"};
inline constexpr Notification<> OPEN_XINGGE_VIEW{"OPEN_XINGGE_VIEW"};
inline constexpr Notification<> OPEN_XINGGE_BUFF_VIEW{"OPEN_XINGGE_BUFF_VIEW"};
inline constexpr Notification<> OPEN_XINGGE_RESET_VIEW{"OPEN_XINGGE_RESET_VIEW"};
inline constexpr Notification<> EXPANDRED{"EXPANDRED"};
inline constexpr Notification<> BATTLE_POWER_ATTRIBUTE_UPDATE{"BATTLE_POWER_ATTRIBUTE_UPDATE"};

}  // namespace G::NotificationConstant
