/*
 * Names the notifications by which the small games, quizzes and draws reach their windows, and
 * fixes the type of body that each carries. A sender and its listeners share the constant, so a
 * changed body type concerns both sides.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// An enum class declared without its values is already complete, so it can travel by value below;
// the two structs are named only inside Row and Ptr.
enum class GameNotice;
struct NewTaskPo;
struct QuizQuestion;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> WELFARE_QUESTIONNAIREOPEN{"WELFARE_QUESTIONNAIREOPEN"};
inline constexpr Notification<Row<NewTaskPo>> SHOW_SMALL_GAME_VIEW{"SHOW_SMALL_GAME_VIEW"};
inline constexpr Notification<> ANSWER_QUESTION{"ANSWER_QUESTION"};
// Carries the kind of notice but not the record, which the listener fetches with GameNoticeProxy's
// dequeue.
inline constexpr Notification<GameNotice> GAME_NOTICE_ADD{"GAME_NOTICE_ADD"};
// ExamVewCommand tells this one by its name and doesn't read the number.
inline constexpr Notification<int> IMPERAIL_EXAMINATION_START_FINAL{"IMPERAIL_EXAMINATION_START_FINAL"};
inline constexpr Notification<> IMPERAIL_EXAM_MOVE_TO_NPC{"IMPERAIL_EXAM_MOVE_TO_NPC"};
// Follows each state of the retrial, even one that is taken without notifying the examination
// window.
inline constexpr Notification<> IMPERAIL_EXAM_UPDATE_MAIN{"IMPERAIL_EXAM_UPDATE_MAIN"};
inline constexpr Notification<> PARKOUR_FINISH_VIEW_OPEN{"PARKOUR_FINISH_VIEW_OPEN"};
inline constexpr Notification<> PARKOUR_MOVE_TO_NPC{"PARKOUR_MOVE_TO_NPC"};
inline constexpr Notification<> PARKOUR_REFRESH_INFO{"PARKOUR_REFRESH_INFO"};
inline constexpr Notification<Ptr<QuizQuestion>> ANSWER_QUESTION_UI_OPEN{"ANSWER_QUESTION_UI_OPEN"};
inline constexpr Notification<> LUCKY_ROUND_TABLE_OPEN{"LUCKY_ROUND_TABLE_OPEN"};
inline constexpr Notification<> LUCKY_ROUND_TABLE_DRAW_INFO{"LUCKY_ROUND_TABLE_DRAW_INFO"};
inline constexpr Notification<Ref<SceneNode>> OPEN_APPRAISAL_VIEW{"OPEN_APPRAISAL_VIEW"};
inline constexpr Notification<> HIDE_APPRAISAL_VIEW{"HIDE_APPRAISAL_VIEW"};
inline constexpr Notification<> SHOW_LUCKDRAW_VIEW{"SHOW_LUCKDRAW_VIEW"};
inline constexpr Notification<> SHOW_LUCKYCHANCE_VIEW{"SHOW_LUCKYCHANCE_VIEW"};
inline constexpr Notification<> UPDATE_LUCKYCHANCE_INFO{"UPDATE_LUCKYCHANCE_INFO"};
inline constexpr Notification<int> CLOSE_LUCKYCHANCE{"CLOSE_LUCKYCHANCE"};
inline constexpr Notification<> SHOW_COLLECT_VIEW{"SHOW_COLLECT_VIEW"};
inline constexpr Notification<> SHOW_KILL_BAD_PERSON{"SHOW_KILL_BAD_PERSON"};
// The number may be absent, so a listener has to test it before use.
inline constexpr Notification<std::optional<int>> SHOW_SS_FE_QD_ACTIVITY{"SHOW_SS_FE_QD_ACTIVITY"};

// Nobody hears these yet.
inline constexpr Notification<std::string> SHOW_NAVIGATION{"SHOW_NAVIGATION"};
inline constexpr Notification<std::string> HIDEN_NAVIGATION{"HIDEN_NAVIGATION"};

}  // namespace G::NotificationConstant
