/*
 * Declares the typed notifications that the role features send and listen to. The template
 * argument of each constant is the payload that a sender has to pass, so a mismatch shows up when
 * compiling, and an empty one means the note itself is the whole message. The constants are
 * inline, so every source file that includes them shares the same objects.
 */
#pragma once

#include "framework/Notification.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {
// Forward declarations are enough here, because the payloads hold these types only through Ptr;
// code that reads their fields needs the full definitions.
template <class...>
struct IdValueVO;
struct RoleBaseInfoVO;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> SERVER_DAY_UPDATE{"SERVER_DAY_UPDATE"};
// RoleMessage::playerInfo sends this with every message, even if the level hasn't changed, so
// receiving it doesn't prove a gain.
inline constexpr Notification<int> NOVICE_ROLE_LEVEL_UP{"NOVICE_ROLE_LEVEL_UP"};
inline constexpr Notification<std::optional<GlobalPanelEnum::RolePanelIndex>> ROLE_ATTRIBUTE_TAB_SHOW{
    "ROLE_ATTRIBUTE_TAB_SHOW"};
inline constexpr Notification<bool> SET_ROLE_BTN_CLOSE_ACTIVE{"SET_ROLE_BTN_CLOSE_ACTIVE"};
inline constexpr Notification<> ROLE_EQUIPLIST_PANEL_UPDATE{"ROLE_EQUIPLIST_PANEL_UPDATE"};
inline constexpr Notification<Ptr<RoleBaseInfoVO>> ROLE_BASE_INFO_UPDATE{"ROLE_BASE_INFO_UPDATE"};
inline constexpr Notification<> ROLE_ATTRIBUTE_UPDATE{"ROLE_ATTRIBUTE_UPDATE"};
inline constexpr Notification<int> ROLE_ATTRIBUTE_UPDATE_LEVEL{"ROLE_ATTRIBUTE_UPDATE_LEVEL"};
inline constexpr Notification<> PLAYER_LEVEL_UP_UI_HIDE{"PLAYER_LEVEL_UP_UI_HIDE"};
inline constexpr Notification<> ROLE_TITLE_UPDATE{"ROLE_TITLE_UPDATE"};
inline constexpr Notification<> CHANGEVIEWOPEN{"CHANGEVIEWOPEN"};
inline constexpr Notification<bool> CHANGENAME_SHOW{"CHANGENAME_SHOW"};
inline constexpr Notification<> CHANGENAME_HIDE{"CHANGENAME_HIDE"};
inline constexpr Notification<int> UPDATE_ROELEQUIPMENT_ITEM{"UPDATE_ROELEQUIPMENT_ITEM"};
inline constexpr Notification<bool> GEM_SHOWREDPOINT{"GEM_SHOWREDPOINT"};
inline constexpr Notification<> SHOW_CHANGENAME_VIEW{"SHOW_CHANGENAME_VIEW"};
inline constexpr Notification<int> SHOW_PET_CHANGENAME_VIEW{"SHOW_PET_CHANGENAME_VIEW"};
inline constexpr Notification<> CLOSE_CHANGENAME_VIEW{"CLOSE_CHANGENAME_VIEW"};
inline constexpr Notification<int> GROWSTRONGER_OPEN{"GROWSTRONGER_OPEN"};
// The pair holds the power before and after the change, in that order.
inline constexpr Notification<Ptr<IdValueVO<std::int64_t, std::int64_t>>> TOTAL_BATTLE_POWER_CHANGE{
    "TOTAL_BATTLE_POWER_CHANGE"};
inline constexpr Notification<int> ROLE_DECORATE_TAB_PAGE_SHOW{"ROLE_DECORATE_TAB_PAGE_SHOW"};
inline constexpr Notification<std::optional<int>> CHANGE_FOOD_REDPOINT{"CHANGE_FOOD_REDPOINT"};
inline constexpr Notification<> SHOW_STRONGER_VIEW{"SHOW_STRONGER_VIEW"};
// Carries the module's type and not its power, which is read from StrongerProxy.
inline constexpr Notification<int> UPDATE_MODULE_POWER{"UPDATE_MODULE_POWER"};
inline constexpr Notification<> UPDATE_STATE_EXP{"UPDATE_STATE_EXP"};
inline constexpr Notification<> SHOW_WUZHESTATE_VIEW{"SHOW_WUZHESTATE_VIEW"};
inline constexpr Notification<> SHOW_WUZHESTATE_FINISHED_VIEW{"SHOW_WUZHESTATE_FINISHED_VIEW"};

}  // namespace G::NotificationConstant
