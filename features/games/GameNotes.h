#pragma once

namespace G::NotificationConstant {

inline constexpr char WELFARE_QUESTIONNAIREOPEN[] = "WELFARE_QUESTIONNAIREOPEN";
inline constexpr char SHOW_SMALL_GAME_VIEW[] = "SHOW_SMALL_GAME_VIEW";
inline constexpr char ANSWER_QUESTION[] = "ANSWER_QUESTION";
inline constexpr char SHOW_NAVIGATION[] = "SHOW_NAVIGATION";
inline constexpr char HIDEN_NAVIGATION[] = "HIDEN_NAVIGATION";
inline constexpr char GAME_NOTICE_ADD[] = "GAME_NOTICE_ADD";
inline constexpr char IMPERAIL_EXAMINATION_START_FINAL[] = "IMPERAIL_EXAMINATION_START_FINAL";
inline constexpr char IMPERAIL_EXAM_MOVE_TO_NPC[] = "IMPERAIL_EXAM_MOVE_TO_NPC";
inline constexpr char IMPERAIL_EXAM_UPDATE_MAIN[] = "IMPERAIL_EXAM_UPDATE_MAIN";
inline constexpr char PARKOUR_FINISH_VIEW_OPEN[] = "PARKOUR_FINISH_VIEW_OPEN";
inline constexpr char PARKOUR_MOVE_TO_NPC[] = "PARKOUR_MOVE_TO_NPC";
inline constexpr char PARKOUR_REFRESH_INFO[] = "PARKOUR_REFRESH_INFO";
inline constexpr char ANSWER_QUESTION_UI_OPEN[] = "ANSWER_QUESTION_UI_OPEN";
inline constexpr char LUCKY_ROUND_TABLE_OPEN[] = "LUCKY_ROUND_TABLE_OPEN";
inline constexpr char LUCKY_ROUND_TABLE_DRAW_INFO[] = "LUCKY_ROUND_TABLE_DRAW_INFO";
inline constexpr char OPEN_APPRAISAL_VIEW[] = "OPEN_APPRAISAL_VIEW";
inline constexpr char HIDE_APPRAISAL_VIEW[] = "HIDE_APPRAISAL_VIEW";
inline constexpr char SHOW_LUCKDRAW_VIEW[] = "SHOW_LUCKDRAW_VIEW";
inline constexpr char SHOW_LUCKYCHANCE_VIEW[] = "SHOW_LUCKYCHANCE_VIEW";
inline constexpr char UPDATE_LUCKYCHANCE_INFO[] = "UPDATE_LUCKYCHANCE_INFO";
inline constexpr char CLOSE_LUCKYCHANCE[] = "CLOSE_LUCKYCHANCE";
inline constexpr char SHOW_COLLECT_VIEW[] = "SHOW_COLLECT_VIEW";
inline constexpr char SHOW_KILL_BAD_PERSON[] = "SHOW_KILL_BAD_PERSON";
inline constexpr char SHOW_SS_FE_QD_ACTIVITY[] = "SHOW_SS_FE_QD_ACTIVITY";

}  // namespace G::NotificationConstant
