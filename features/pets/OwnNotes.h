#pragma once

namespace G::NotificationConstant {

inline constexpr char PET_TAB_HIDE[] = "PET_TAB_HIDE";
inline constexpr char SHOW_PET_ATTRIBUTE_VIEW[] = "SHOW_PET_ATTRIBUTE_VIEW";
inline constexpr char SHOW_PET_BATTLE_VIEW[] = "SHOW_PET_BATTLE_VIEW";
inline constexpr char SHOW_PET_SUMMON_VIEW[] = "SHOW_PET_SUMMON_VIEW";
inline constexpr char UPDATE_PET_SUMMON_VIEW_HIGH[] = "UPDATE_PET_SUMMON_VIEW_HIGH";
inline constexpr char SHOW_PET_PICTORIALBOOK_VIEW[] = "SHOW_PET_PICTORIALBOOK_VIEW";
inline constexpr char OPEN_PET_TIP_IN_PET_PANEL[] = "OPEN_PET_TIP_IN_PET_PANEL";
inline constexpr char SHOW_PET_TIP[] = "SHOW_PET_TIP";
inline constexpr char HIDE_PET_SKILL_TIP[] = "HIDE_PET_SKILL_TIP";
inline constexpr char UPDATE_PET_INFO[] = "UPDATE_PET_INFO";
inline constexpr char CHANGE_PET_NAME[] = "CHANGE_PET_NAME";
inline constexpr char PLAY_PET_UPDATE_EFFECT[] = "PLAY_PET_UPDATE_EFFECT";
inline constexpr char SEND_PET_USE_LEVEL_UP_ITEM[] = "SEND_PET_USE_LEVEL_UP_ITEM";
inline constexpr char SHOW_PET_RESULT[] = "SHOW_PET_RESULT";
inline constexpr char SHOW_PET_RESET_VIEW[] = "SHOW_PET_RESET_VIEW";
inline constexpr char REFRESH_PET_RESET_ITEM[] = "REFRESH_PET_RESET_ITEM";
inline constexpr char SHOW_PET_UNLOCK_POS[] = "SHOW_PET_UNLOCK_POS";
inline constexpr char SHOW_PET_TEAM_BUILD_VIEW[] = "SHOW_PET_TEAM_BUILD_VIEW";
inline constexpr char SHOW_PET_PROP_TIP_VIEW[] = "SHOW_PET_PROP_TIP_VIEW";
inline constexpr char HIDE_PET_PROP_TIP_VIEW[] = "HIDE_PET_PROP_TIP_VIEW";
inline constexpr char REFRESH_PET_BATTLE_RED_POINT[] = "REFRESH_PET_BATTLE_RED_POINT";
inline constexpr char REFRESH_PET_SUMMON_BTN[] = "REFRESH_PET_SUMMON_BTN ";
inline constexpr char SHOW_PET_SUMMON_RESULT_VIEW[] = "SHOW_PET_SUMMON_RESULT_VIEW";
inline constexpr char SHOW_PET_SUMMON_INFO_VIEW[] = "SHOW_PET_SUMMON_INFO_VIEW";
inline constexpr char HIDE_PET_SUMMON_INFO_VIEW[] = "HIDE_PET_SUMMON_INFO_VIEW";
inline constexpr char SHOW_PET_SUMMON_EXCHANGE_VIEW[] = "SHOW_PET_SUMMON_EXCHANGE_VIEW";
inline constexpr char CHANGE_EXCHANGE_SELECT_PET_INDEX[] = "CHANGE_EXCHANGE_SELECT_PET_INDEX";
inline constexpr char HIDE_PET_EXCHANGE_INFO_VIEW[] = "HIDE_PET_EXCHANGE_INFO_VIEW";
inline constexpr char EXCHANGE_PET_SUCCESS[] = "EXCHANGE_PET_SUCCESS";
inline constexpr char SHOW_PET_DECOMPOSE_VIEW[] = "SHOW_PET_DECOMPOSE_VIEW";
inline constexpr char REFRESH_PET_DECOMPOSE_POINT[] = "REFRESH_PET_DECOMPOSE_POINT";
inline constexpr char REFRESH_PET_DECOMPOSE[] = "REFRESH_PET_DECOMPOSE";
inline constexpr char CLICK_SOUL_ITEM[] = "CLICK_SOUL_ITEM";
inline constexpr char RESET_SOUL_INFO[] = "RESET_SOUL_INFO";
inline constexpr char SHOW_SOULSKILL_TIPS[] = "SHOW_SOULSKILL_TIPS";
inline constexpr char SELECT_SOULUP_PROPITEM[] = "SELECT_SOULUP_PROPITEM";

}  // namespace G::NotificationConstant
