/*
 * Names the notifications through which the welfare proxies and windows reach one another without
 * including each other. The template argument is the payload that a sender must pass and a handler
 * receives, and empty brackets mean that there is none. The string repeats the constant's name.
 */
#pragma once

#include "framework/Notification.h"

namespace msg {
// Declared only, which is enough because the payload is carried as a Ptr; code that reads its
// fields needs the full definition.
struct S2CUseMoneyTree;
}  // namespace msg

namespace G {
// Likewise used here only behind a Ptr, inside a List.
struct Rank7SVO;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<Ref<SceneNode>> WELFARE_AWARDGTDATA{"WELFARE_AWARDGTDATA"};
inline constexpr Notification<> OPEN_SEVENRANK{"OPEN_SEVENRANK"};
inline constexpr Notification<> CLOSE_SEVENRANK{"CLOSE_SEVENRANK"};
inline constexpr Notification<List<Ptr<Rank7SVO>>> OnUpdate7RankInfo{"OnUpdate7RankInfo"};
inline constexpr Notification<Ref<SceneNode>> SHOW_OPENSERVERGIFT_VIEW{"SHOW_OPENSERVERGIFT_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_OPENSERVERONLYBUY_VIEW{"SHOW_OPENSERVERONLYBUY_VIEW"};
// WelfareProxy::SetWelfwareRedPoint sends 1 when at least one tab that shows is red, otherwise 0.
// It is the sum over the tabs, while WELFAREREADPOINT goes out when the state of a single tab is
// set.
inline constexpr Notification<int> WELFARE_RED_POINT{"WELFARE_RED_POINT"};
inline constexpr Notification<int> GROWTASK_RED_POINT{"GROWTASK_RED_POINT"};
inline constexpr Notification<> SEVEN_DAY_ACTIVITY_SCORE_UPDATE{"SEVEN_DAY_ACTIVITY_SCORE_UPDATE"};
inline constexpr Notification<> STRONG_OPEN{"STRONG_OPEN"};
// The payload may be empty, but WelfareProxy::initData always fills it, with 0 when the caller has
// no tab in mind.
inline constexpr Notification<std::optional<int>> SHOW_FULI_VIEW{"SHOW_FULI_VIEW"};
inline constexpr Notification<> SHOW_EXPERIENCE_VIEW{"SHOW_EXPERIENCE_VIEW"};
inline constexpr Notification<> UPDATE_EXPERIENCE_VIEW{"UPDATE_EXPERIENCE_VIEW"};
inline constexpr Notification<> CLOSE_EXPERIENCE_VIEW{"CLOSE_EXPERIENCE_VIEW"};
inline constexpr Notification<int> SHOW_EXPERIENCE_OPEN_VIEW{"SHOW_EXPERIENCE_OPEN_VIEW"};
inline constexpr Notification<Ptr<msg::S2CUseMoneyTree>> USER_MONEYTREE{"USER_MONEYTREE"};
inline constexpr Notification<> SHOW_SEVEN_DAY_TARGET_VIEW{"SHOW_SEVEN_DAY_TARGET_VIEW"};
inline constexpr Notification<> CLOSE_SEVEN_DAY_TARGET_VIEW{"CLOSE_SEVEN_DAY_TARGET_VIEW"};
inline constexpr Notification<> REFRESH_SEVEN_DAY_TARGET_VIEW{"REFRESH_SEVEN_DAY_TARGET_VIEW"};
inline constexpr Notification<> REFRESH_SEVEN_DAY_TARGET_TASK_VIEW{"REFRESH_SEVEN_DAY_TARGET_TASK_VIEW"};
inline constexpr Notification<> SHOW_FOURTEEN_DAY_VIEW{"SHOW_FOURTEEN_DAY_VIEW"};
inline constexpr Notification<> UPDATE_FOURTEEN_DAY_INFO{"UPDATE_FOURTEEN_DAY_INFO"};
inline constexpr Notification<> SHOW_SPRINT_PANEL_VIEW{"SHOW_SPRINT_PANEL_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_SPRINT_LEVEL_VIEW{"SHOW_SPRINT_LEVEL_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_SPRINT_POWER_VIEW{"SHOW_SPRINT_POWER_VIEW"};
inline constexpr Notification<> SHOW_AWARDFIND_VIEW{"SHOW_AWARDFIND_VIEW"};
// Opens the window of DarksteelMediator, which starts on its reward page.
inline constexpr Notification<> SHOW_DARKSTEEL_VIEW{"SHOW_DARKSTEEL_VIEW"};
// The same window also hides itself once its countdown has run out, so a sender can't count on it
// still being open.
inline constexpr Notification<> HIDE_DARKSTEEL_VIEW{"HIDE_DARKSTEEL_VIEW"};

}  // namespace G::NotificationConstant
