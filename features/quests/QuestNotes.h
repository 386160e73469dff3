/*
 * Names the notifications that quests, guides and their panels exchange, each typed by what it
 * carries. The type arguments are the payload, so a notification with empty brackets carries
 * nothing. Each text equals the name of its constant, which keeps the two easy to match. Being
 * inline, a constant is one and the same object in all files that include it.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declarations are enough here, since these types appear only inside Ptr; code that builds or
// reads such a payload needs the full type.
struct DungeonInfoVO;
class ITriggerTask;
struct OpenNpcDialogVO;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<int> START_DO_NOVICE{"START_DO_NOVICE"};
inline constexpr Notification<> START_DO_FOCUS_MONSTER{"START_DO_FOCUS_MONSTER"};
inline constexpr Notification<bool> CHANGE_NEWTASKPANEL_SHOW_HIDE{"CHANGE_NEWTASKPANEL_SHOW_HIDE"};
inline constexpr Notification<int> ADD_ONE_NEWTASK{"ADD_ONE_NEWTASK"};
inline constexpr Notification<> RESUME_TASK_AUTOEXEC{"RESUME_TASK_AUTOEXEC"};
inline constexpr Notification<> CLEAR_ALL_TASKS{"CLEAR_ALL_TASKS"};
// Sent, among others, when the player declines an escort, after the script's cursor was reset.
inline constexpr Notification<> UPDATA_NEWUNSUMBITEDTASKLISTS{"UPDATA_NEWUNSUMBITEDTASKLISTS"};
inline constexpr Notification<> CLOSE_TASKFINISHPANEL{"CLOSE_TASKFINISHPANEL"};
inline constexpr Notification<int> TASK_COMPLETE{"TASK_COMPLETE"};
inline constexpr Notification<int> CLOSE_CHAPTER_PANEL_FROMTASKEND{"CLOSE_CHAPTER_PANEL_FROMTASKEND"};
inline constexpr Notification<Ptr<DungeonInfoVO>> ON_START_ENTER_DUNGEON{"ON_START_ENTER_DUNGEON"};
inline constexpr Notification<> OPEN_BOSS_COMING{"OPEN_BOSS_COMING"};
// GotoSchoolQuestAction sends this when there is no other Shi quest to start.
inline constexpr Notification<Ptr<OpenNpcDialogVO>> START_RUN2NPC_AND_DOING_ACITVITY{
    "START_RUN2NPC_AND_DOING_ACITVITY"};
inline constexpr Notification<> ToggleSkillGrow{"ToggleSkillGrow"};
inline constexpr Notification<> OPEN_PERSONLUCKPANEL{"OPEN_PERSONLUCKPANEL"};
inline constexpr Notification<> OPEN_RUMORTALKPANEL{"OPEN_RUMORTALKPANEL"};
inline constexpr Notification<> CLOSE_RUMORTALKPANEL{"CLOSE_RUMORTALKPANEL"};
inline constexpr Notification<int> HIDE_DECORATOR_NEWTASKMINI{"HIDE_DECORATOR_NEWTASKMINI"};
// With true after a tap on its target.
inline constexpr Notification<bool> ClOSE_NEW_GUIDE{"ClOSE_NEW_GUIDE"};
inline constexpr Notification<> CLOSE_ANGER_GUIDE{"CLOSE_ANGER_GUIDE"};
inline constexpr Notification<int> AUTO_SELECT_SKILL_SLOT{"AUTO_SELECT_SKILL_SLOT"};
inline constexpr Notification<Ptr<ITriggerTask>> SHOW_FRIST_VIEW{"SHOW_FRIST_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<> OPEN_LEARNJUMPFLYPANEL{"OPEN_LEARNJUMPFLYPANEL"};

}  // namespace G::NotificationConstant
