/*
 * Declares typed notification constants: a text name plus the payload type in the template
 * argument, where empty brackets mean no payload. Code at both ends shares the constant and so
 * agrees on name and type at compile time. Being `inline constexpr`, a constant can sit in a
 * header that many sources include and still be one object.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// A declaration is enough to name the type inside `Row<NewTaskPo>`; code that reads the fields of
// such a row needs the full definition.
struct NewTaskPo;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> HIDE_STORY_BLACKCURTAIN{"HIDE_STORY_BLACKCURTAIN"};
inline constexpr Notification<List<std::string>> STORY_PLAY_TALK{"STORY_PLAY_TALK"};
inline constexpr Notification<int> STORY_QTE_START{"STORY_QTE_START"};
inline constexpr Notification<> STORY_QTE_END{"STORY_QTE_END"};
inline constexpr Notification<List<int>> OPEN_NPCDIALGOPANEL_BY_SCENARIO{"OPEN_NPCDIALGOPANEL_BY_SCENARIO"};
inline constexpr Notification<Str> OPEN_NPCDIALOGPANEL_BY_NPC_NET{"OPEN_NPCDIALOGPANEL_BY_NPC_NET"};
inline constexpr Notification<int> SHOW_MONSTER_NEWLINE_MSG{"SHOW_MONSTER_NEWLINE_MSG"};
inline constexpr Notification<> SKILL_BEHAVIOR_SEND{"SKILL_BEHAVIOR_SEND"};
// Differs from `ROLE_CONTROL_SWITCH_AUTO_BATTLE` by the final digit alone, but that one carries a
// bool and this one nothing.
inline constexpr Notification<> ROLE_CONTROL_SWITCH_AUTO_BATTLE1{"ROLE_CONTROL_SWITCH_AUTO_BATTLE1"};
inline constexpr Notification<> HIDE_BOT_VIEW{"HIDE_BOT_VIEW"};
// Its counterpart `ENTER_BOT_AREA` stands in the next group.
inline constexpr Notification<> LEAVE_BOT_AREA{"LEAVE_BOT_AREA"};
// Carries a number, while the refresh below carries a string and `RANDOM_BOX_CLOSE_UI` nothing.
inline constexpr Notification<int> RANDOM_BOX_SHOW_UI{"RANDOM_BOX_SHOW_UI"};
inline constexpr Notification<std::string> RANDOM_BOX_REFRESH_REWARD{"RANDOM_BOX_REFRESH_REWARD"};
inline constexpr Notification<> START_PLAYER_MOVE_CLICK_GROUD{"START_PLAYER_MOVE_CLICK_GROUD"};

// Nobody hears these yet.
inline constexpr Notification<> IN_BATTLE{"IN_BATTLE"};
inline constexpr Notification<> MARRY_WEDDING_VIEW_SHOW{"MARRY_WEDDING_VIEW_SHOW"};
inline constexpr Notification<> MARRY_CONFIRM_VIEW_SHOW{"MARRY_CONFIRM_VIEW_SHOW"};
inline constexpr Notification<> MARRY_DIVORCE{"MARRY_DIVORCE"};
inline constexpr Notification<bool> MARRY_DANCING{"MARRY_DANCING"};
inline constexpr Notification<> ON_ZOOMIN_CAMERA{"ON_ZOOMIN_CAMERA"};
inline constexpr Notification<Row<NewTaskPo>> LEVELRUSH_DUNGEON{"LEVELRUSH_DUNGEON"};
inline constexpr Notification<> UI_YULACTIVITY_PANEL_CAMPCHANGE_OPEN{"UI_YULACTIVITY_PANEL_CAMPCHANGE_OPEN"};
inline constexpr Notification<> OPEN_GANGFLOWERPANEL{"OPEN_GANGFLOWERPANEL"};
inline constexpr Notification<int> ROLE_SKILL_RELEASE{"ROLE_SKILL_RELEASE"};
inline constexpr Notification<float> PET_IN_BATTLE_HP_CHANGE{"PET_IN_BATTLE_HP_CHANGE"};
inline constexpr Notification<> SHOPPINGTIPS_CLOSE{"SHOPPINGTIPS_CLOSE"};
inline constexpr Notification<> CLOSE_PICTUREDISPLAY{"CLOSE_PICTUREDISPLAY"};
inline constexpr Notification<> ENTER_BOT_AREA{"ENTER_BOT_AREA"};
inline constexpr Notification<> CLOSE_TORVIN_POP{"CLOSE_TORVIN_POP"};

// Nobody sends these yet.
inline constexpr Notification<> ROLE_BUFF_DEL{"ROLE_BUFF_DEL"};
inline constexpr Notification<> RANDOM_BOX_CLOSE_UI{"RANDOM_BOX_CLOSE_UI"};

// Nobody sends or hears these yet.
inline constexpr Notification<> SERVER_PK_STATUS_SWITCH{"SERVER_PK_STATUS_SWITCH"};
inline constexpr Notification<> HERO_SHOW_COLLECT{"HERO_SHOW_COLLECT"};
inline constexpr Notification<> HERO_CLICKSCENE_FINDROAD{"HERO_CLICKSCENE_FINDROAD"};
inline constexpr Notification<> CHARACTOR_MOUSE_PICKUP{"CHARACTOR_MOUSE_PICKUP"};
inline constexpr Notification<> UI_SCENE_ONDESTORY{"UI_SCENE_ONDESTORY"};
inline constexpr Notification<> DASH_SEND_BACK{"DASH_SEND_BACK"};
inline constexpr Notification<> CAMERA_ROTATE{"CAMERA_ROTATE"};
inline constexpr Notification<> ROLE_RELIVE{"ROLE_RELIVE"};
// The text is in mixed case, unlike the name of the constant, so whatever matches by text has to
// use this exact spelling.
inline constexpr Notification<> ROLE_CONTROL_DASH{"Role_Control_dash"};

}  // namespace G::NotificationConstant
