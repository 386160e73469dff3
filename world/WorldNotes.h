#pragma once

namespace G::NotificationConstant {

inline constexpr char STORY_PLAY_START[] = "STORY_PLAY_START";
inline constexpr char STORY_PLAY_FINISHED[] = "STORY_PLAY_FINISHED";
inline constexpr char CLOSE_STORY_VIEW[] = "CLOSE_STORY_VIEW";
inline constexpr char ROLE_LOGIN_GAME_SERVER_SUCCESS[] = "ROLE_LOGIN_GAME_SERVER_SUCCESS";
inline constexpr char ON_SCENE_LOADED[] = "ON_SCENE_LOADED";
inline constexpr char UpdateSceneNpcVisState[] = "UpdateSceneNpcVisState";
inline constexpr char CLOSE_NPCDIALOGPANEL[] = "CLOSE_NPCDIALOGPANEL";
inline constexpr char CLOSE_NPCDIALOGPANEL_DELETECONDI[] = "CLOSE_NPCDIALOGPANEL_DELETECONDI";
inline constexpr char NPCDIALOGPANEL_STATE[] = "NPCDIALOGPANEL_STATE";
inline constexpr char OPEN_NPCDIALOGPANEL[] = "OPEN_NPCDIALOGPANEL";
inline constexpr char OPEN_NPCDIALOGPANEL_BY_NPC[] = "OPEN_NPCDIALOGPANEL_BY_NPC";
inline constexpr char OPEN_NPCDIALOGPANEL_STATE[] = "OPEN_NPCDIALOGPANEL_STATE";
inline constexpr char OPEN_NPCMINIDIALOGPANEL[] = "OPEN_NPCMINIDIALOGPANEL";
inline constexpr char ON_COLLECTING_COMPLETE[] = "ON_COLLECTING_COMPLETE";
inline constexpr char ROLE_BATTLEFINISH[] = "ROLE_BATTLEFINISH";
inline constexpr char BATTLE_WARNING_ALERT[] = "BATTLE_WARNING_ALERT";
inline constexpr char CHARACTER_FINDROAD_FINISHED[] = "CHARACTER_FINDROAD_FINISHED";
inline constexpr char CAMREA_DISTANCE_CHANGE[] = "CAMREA_DISTANCE_CHANGE";
inline constexpr char ROLE_SKILL_RAGE_RELEASE[] = "ROLE_SKILL_RAGE_RELEASE";
inline constexpr char ROLE_KILLER[] = "ROLE_KILLER";
inline constexpr char ROLE_HP_UPDATE[] = "ROLE_HP_UPDATE";
inline constexpr char ROLE_CONTROL_RIDE_HORSE[] = "ROLE_CONTROL_RIDE_HORSE";
inline constexpr char ROLE_CONTROL_JUMP[] = "Role_Control_jump";
inline constexpr char ROLE_CONTROL_SWITCH_AUTO_BATTLE[] = "ROLE_CONTROL_SWITCH_AUTO_BATTLE";
inline constexpr char ROLE_CONTROL_SWITCH_AUTO_BATTLE0[] = "ROLE_CONTROL_SWITCH_AUTO_BATTLE0";
inline constexpr char ROLE_CONTROL_START_AUTO_ATTACK[] = "ROLE_CONTROL_START_AUTO_ATTACK";
inline constexpr char ROLE_CONTROL_STOP_AUTO_ATTACK[] = "ROLE_CONTROL_STOP_AUTO_ATTACK";
inline constexpr char ROLE_CONTROL_PAUSE_AUTO_ATTACK[] = "ROLE_CONTROL_PAUSE_AUTO_ATTACK";
inline constexpr char ROLE_CONTROL_RESUME_AUTO_ATTACK[] = "ROLE_CONTROL_RESUME_AUTO_ATTACK";
inline constexpr char ROLE_CONTROL_AUTO_ATTACK_SEND_BACK[] = "ROLE_CONTROL_AUTO_ATTACK_SEND_BACK";
inline constexpr char ROLE_CONTROL_MOVE_START[] = "ROLE_CONTROL_MOVE_START";
inline constexpr char ROLE_CONTROL_MOVE_END[] = "ROLE_CONTROL_MOVE_END";
inline constexpr char ROLE_CONTROL_MOVE_IN[] = "ROLE_CONTROL_MOVE_IN";
inline constexpr char ROLE_CHANGE_BATTLE_MODE_SEND[] = "ROLE_CHANGE_BATTLE_MODE_SEND";
inline constexpr char ROLE_CHANGE_BATTLE_MODE_SEND_BACK[] = "ROLE_CHANGE_BATTLE_MODE_SEND_BACK";
inline constexpr char POINTER_ON_NONE_UI[] = "POINTER_ON_NONE_UI";
inline constexpr char ROLE_CHANGE_SCENE[] = "ROLE_CHANGE_SCENE";
inline constexpr char OnUseJumpfly4[] = "OnUseJumpfly4";
inline constexpr char SHOW_BOT_VIEW[] = "SHOW_BOT_VIEW";
inline constexpr char ENTER_BOTTING[] = "ENTER_BOTTING";
inline constexpr char LEAVE_BOTTING[] = "LEAVE_BOTTING";

}  // namespace G::NotificationConstant
