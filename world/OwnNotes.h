#pragma once

namespace G::NotificationConstant {

inline constexpr char IN_BATTLE[] = "IN_BATTLE";
inline constexpr char HIDE_STORY_BLACKCURTAIN[] = "HIDE_STORY_BLACKCURTAIN";
inline constexpr char STORY_PLAY_TALK[] = "STORY_PLAY_TALK";
inline constexpr char STORY_QTE_START[] = "STORY_QTE_START";
inline constexpr char STORY_QTE_END[] = "STORY_QTE_END";
inline constexpr char MARRY_WEDDING_VIEW_SHOW[] = "MARRY_WEDDING_VIEW_SHOW";
inline constexpr char MARRY_CONFIRM_VIEW_SHOW[] = "MARRY_CONFIRM_VIEW_SHOW";
inline constexpr char MARRY_DIVORCE[] = "MARRY_DIVORCE";
inline constexpr char MARRY_DANCING[] = "MARRY_DANCING";
inline constexpr char ON_ZOOMIN_CAMERA[] = "ON_ZOOMIN_CAMERA";
inline constexpr char OPEN_NPCDIALGOPANEL_BY_SCENARIO[] = "OPEN_NPCDIALGOPANEL_BY_SCENARIO";
inline constexpr char OPEN_NPCDIALOGPANEL_BY_NPC_NET[] = "OPEN_NPCDIALOGPANEL_BY_NPC_NET";
inline constexpr char SHOW_MONSTER_NEWLINE_MSG[] = "SHOW_MONSTER_NEWLINE_MSG";
inline constexpr char LEVELRUSH_DUNGEON[] = "LEVELRUSH_DUNGEON";
inline constexpr char UI_YULACTIVITY_PANEL_CAMPCHANGE_OPEN[] = "UI_YULACTIVITY_PANEL_CAMPCHANGE_OPEN";
inline constexpr char OPEN_GANGFLOWERPANEL[] = "OPEN_GANGFLOWERPANEL";
inline constexpr char SERVER_PK_STATUS_SWITCH[] = "SERVER_PK_STATUS_SWITCH";
inline constexpr char HERO_SHOW_COLLECT[] = "HERO_SHOW_COLLECT";
inline constexpr char HERO_CLICKSCENE_FINDROAD[] = "HERO_CLICKSCENE_FINDROAD";
inline constexpr char CHARACTOR_MOUSE_PICKUP[] = "CHARACTOR_MOUSE_PICKUP";
inline constexpr char UI_SCENE_ONDESTORY[] = "UI_SCENE_ONDESTORY";
inline constexpr char SKILL_BEHAVIOR_SEND[] = "SKILL_BEHAVIOR_SEND";
inline constexpr char DASH_SEND_BACK[] = "DASH_SEND_BACK";
inline constexpr char CAMERA_ROTATE[] = "CAMERA_ROTATE";
inline constexpr char ROLE_RELIVE[] = "ROLE_RELIVE";
inline constexpr char ROLE_SKILL_RELEASE[] = "ROLE_SKILL_RELEASE";
inline constexpr char PET_IN_BATTLE_HP_CHANGE[] = "PET_IN_BATTLE_HP_CHANGE";
inline constexpr char ROLE_CONTROL_DASH[] = "Role_Control_dash";
inline constexpr char ROLE_CONTROL_SWITCH_AUTO_BATTLE1[] = "ROLE_CONTROL_SWITCH_AUTO_BATTLE1";
inline constexpr char ROLE_BUFF_DEL[] = "ROLE_BUFF_DEL";
inline constexpr char SHOPPINGTIPS_CLOSE[] = "SHOPPINGTIPS_CLOSE";
inline constexpr char CLOSE_PICTUREDISPLAY[] = "CLOSE_PICTUREDISPLAY";
inline constexpr char HIDE_BOT_VIEW[] = "HIDE_BOT_VIEW";
inline constexpr char ENTER_BOT_AREA[] = "ENTER_BOT_AREA";
inline constexpr char LEAVE_BOT_AREA[] = "LEAVE_BOT_AREA";
inline constexpr char RANDOM_BOX_SHOW_UI[] = "RANDOM_BOX_SHOW_UI";
inline constexpr char RANDOM_BOX_CLOSE_UI[] = "RANDOM_BOX_CLOSE_UI";
inline constexpr char RANDOM_BOX_REFRESH_REWARD[] = "RANDOM_BOX_REFRESH_REWARD";
inline constexpr char CLOSE_TORVIN_POP[] = "CLOSE_TORVIN_POP";
inline constexpr char START_PLAYER_MOVE_CLICK_GROUD[] = "START_PLAYER_MOVE_CLICK_GROUD";

}  // namespace G::NotificationConstant
