#pragma once

namespace G::NotificationConstant {

inline constexpr char WELFARE_AWARDGTDATA[] = "WELFARE_AWARDGTDATA";
inline constexpr char OPEN_SEVENRANK[] = "OPEN_SEVENRANK";
inline constexpr char CLOSE_SEVENRANK[] = "CLOSE_SEVENRANK";
inline constexpr char OnUpdate7RankInfo[] = "OnUpdate7RankInfo";
inline constexpr char SHOW_OPENSERVERGIFT_VIEW[] = "SHOW_OPENSERVERGIFT_VIEW";
inline constexpr char SHOW_OPENSERVERONLYBUY_VIEW[] = "SHOW_OPENSERVERONLYBUY_VIEW";
inline constexpr char WELFARE_RED_POINT[] = "WELFARE_RED_POINT";
inline constexpr char GROWTASK_RED_POINT[] = "GROWTASK_RED_POINT";
inline constexpr char SEVEN_DAY_ACTIVITY_SCORE_UPDATE[] = "SEVEN_DAY_ACTIVITY_SCORE_UPDATE";
inline constexpr char STRONG_OPEN[] = "STRONG_OPEN";
inline constexpr char SHOW_FULI_VIEW[] = "SHOW_FULI_VIEW";
inline constexpr char SHOW_EXPERIENCE_VIEW[] = "SHOW_EXPERIENCE_VIEW";
inline constexpr char UPDATE_EXPERIENCE_VIEW[] = "UPDATE_EXPERIENCE_VIEW";
inline constexpr char CLOSE_EXPERIENCE_VIEW[] = "CLOSE_EXPERIENCE_VIEW";
inline constexpr char SHOW_EXPERIENCE_OPEN_VIEW[] = "SHOW_EXPERIENCE_OPEN_VIEW";
inline constexpr char USER_MONEYTREE[] = "USER_MONEYTREE";
inline constexpr char SHOW_SEVEN_DAY_TARGET_VIEW[] = "SHOW_SEVEN_DAY_TARGET_VIEW";
inline constexpr char CLOSE_SEVEN_DAY_TARGET_VIEW[] = "CLOSE_SEVEN_DAY_TARGET_VIEW";
inline constexpr char REFRESH_SEVEN_DAY_TARGET_VIEW[] = "REFRESH_SEVEN_DAY_TARGET_VIEW";
inline constexpr char REFRESH_SEVEN_DAY_TARGET_TASK_VIEW[] = "REFRESH_SEVEN_DAY_TARGET_TASK_VIEW";
inline constexpr char SHOW_FOURTEEN_DAY_VIEW[] = "SHOW_FOURTEEN_DAY_VIEW";
inline constexpr char UPDATE_FOURTEEN_DAY_INFO[] = "UPDATE_FOURTEEN_DAY_INFO";
inline constexpr char SHOW_SPRINT_PANEL_VIEW[] = "SHOW_SPRINT_PANEL_VIEW";
inline constexpr char SHOW_SPRINT_LEVEL_VIEW[] = "SHOW_SPRINT_LEVEL_VIEW";
inline constexpr char SHOW_SPRINT_POWER_VIEW[] = "SHOW_SPRINT_POWER_VIEW";
inline constexpr char SHOW_AWARDFIND_VIEW[] = "SHOW_AWARDFIND_VIEW";
inline constexpr char SHOW_DARKSTEEL_VIEW[] = "SHOW_DARKSTEEL_VIEW";
inline constexpr char HIDE_DARKSTEEL_VIEW[] = "HIDE_DARKSTEEL_VIEW";

}  // namespace G::NotificationConstant
