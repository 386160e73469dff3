#pragma once

namespace G::NotificationConstant {

inline constexpr char START_DO_NOVICE[] = "START_DO_NOVICE";
inline constexpr char START_DO_FOCUS_MONSTER[] = "START_DO_FOCUS_MONSTER";
inline constexpr char CHANGE_NEWTASKPANEL_SHOW_HIDE[] = "CHANGE_NEWTASKPANEL_SHOW_HIDE";
inline constexpr char ADD_ONE_NEWTASK[] = "ADD_ONE_NEWTASK";
inline constexpr char RESUME_TASK_AUTOEXEC[] = "RESUME_TASK_AUTOEXEC";
inline constexpr char CLEAR_ALL_TASKS[] = "CLEAR_ALL_TASKS";
inline constexpr char UPDATA_NEWUNSUMBITEDTASKLISTS[] = "UPDATA_NEWUNSUMBITEDTASKLISTS";
inline constexpr char CLOSE_TASKFINISHPANEL[] = "CLOSE_TASKFINISHPANEL";
inline constexpr char TASK_COMPLETE[] = "TASK_COMPLETE";
inline constexpr char CLOSE_CHAPTER_PANEL_FROMTASKEND[] = "CLOSE_CHAPTER_PANEL_FROMTASKEND";
inline constexpr char ON_START_ENTER_DUNGEON[] = "ON_START_ENTER_DUNGEON";
inline constexpr char OPEN_BOSS_COMING[] = "OPEN_BOSS_COMING";
inline constexpr char START_RUN2NPC_AND_DOING_ACITVITY[] = "START_RUN2NPC_AND_DOING_ACITVITY";
inline constexpr char ToggleSkillGrow[] = "ToggleSkillGrow";
inline constexpr char OPEN_PERSONLUCKPANEL[] = "OPEN_PERSONLUCKPANEL";
inline constexpr char OPEN_RUMORTALKPANEL[] = "OPEN_RUMORTALKPANEL";
inline constexpr char CLOSE_RUMORTALKPANEL[] = "CLOSE_RUMORTALKPANEL";
inline constexpr char OPEN_LEARNJUMPFLYPANEL[] = "OPEN_LEARNJUMPFLYPANEL";
inline constexpr char HIDE_DECORATOR_NEWTASKMINI[] = "HIDE_DECORATOR_NEWTASKMINI";
inline constexpr char ClOSE_NEW_GUIDE[] = "ClOSE_NEW_GUIDE";
inline constexpr char CLOSE_ANGER_GUIDE[] = "CLOSE_ANGER_GUIDE";
inline constexpr char AUTO_SELECT_SKILL_SLOT[] = "AUTO_SELECT_SKILL_SLOT";
inline constexpr char SHOW_FRIST_VIEW[] = "SHOW_FRIST_VIEW";

}  // namespace G::NotificationConstant
