/*
 * Declares notification constants in the namespace `G::NotificationConstant`, so that users name
 * them all in the same way. What travels with one is fixed by its type: nothing, a bool, a number,
 * text, a vector, a list, a row or a `Ptr` to an object. To change a payload type means to change
 * the code at both ends.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// These five are named below only as arguments of `Row` and `Ptr`, so the header needs no
// definitions; whoever opens a payload has to include its type.
struct BattleWarning;
struct AutoFindVo;
struct NewTaskPo;
struct OpenNpcDialogVO;
struct ScenePo;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> STORY_PLAY_START{"STORY_PLAY_START"};
inline constexpr Notification<> STORY_PLAY_FINISHED{"STORY_PLAY_FINISHED"};
inline constexpr Notification<> CLOSE_STORY_VIEW{"CLOSE_STORY_VIEW"};
inline constexpr Notification<> ROLE_LOGIN_GAME_SERVER_SUCCESS{"ROLE_LOGIN_GAME_SERVER_SUCCESS"};
inline constexpr Notification<Row<ScenePo>> ON_SCENE_LOADED{"ON_SCENE_LOADED"};
inline constexpr Notification<> UpdateSceneNpcVisState{"UpdateSceneNpcVisState"};
// The text of the next constant begins with this one, yet the two are separate notifications.
inline constexpr Notification<> CLOSE_NPCDIALOGPANEL{"CLOSE_NPCDIALOGPANEL"};
inline constexpr Notification<> CLOSE_NPCDIALOGPANEL_DELETECONDI{"CLOSE_NPCDIALOGPANEL_DELETECONDI"};
// Not the same as `OPEN_NPCDIALOGPANEL_STATE` below. Both carry a bool, so the compiler would not
// notice if one were used for the other.
inline constexpr Notification<bool> NPCDIALOGPANEL_STATE{"NPCDIALOGPANEL_STATE"};
// Carries a task row, where the `_BY_NPC` form carries an object.
inline constexpr Notification<Row<NewTaskPo>> OPEN_NPCDIALOGPANEL{"OPEN_NPCDIALOGPANEL"};
inline constexpr Notification<Ptr<OpenNpcDialogVO>> OPEN_NPCDIALOGPANEL_BY_NPC{"OPEN_NPCDIALOGPANEL_BY_NPC"};
inline constexpr Notification<bool> OPEN_NPCDIALOGPANEL_STATE{"OPEN_NPCDIALOGPANEL_STATE"};
inline constexpr Notification<int> OPEN_NPCMINIDIALOGPANEL{"OPEN_NPCMINIDIALOGPANEL"};
inline constexpr Notification<List<int>> ON_COLLECTING_COMPLETE{"ON_COLLECTING_COMPLETE"};
inline constexpr Notification<> ROLE_BATTLEFINISH{"ROLE_BATTLEFINISH"};
inline constexpr Notification<Ptr<BattleWarning>> BATTLE_WARNING_ALERT{"BATTLE_WARNING_ALERT"};
inline constexpr Notification<Ptr<AutoFindVo>> CHARACTER_FINDROAD_FINISHED{"CHARACTER_FINDROAD_FINISHED"};
inline constexpr Notification<> CAMREA_DISTANCE_CHANGE{"CAMREA_DISTANCE_CHANGE"};
inline constexpr Notification<> ROLE_SKILL_RAGE_RELEASE{"ROLE_SKILL_RAGE_RELEASE"};
inline constexpr Notification<int> ROLE_KILLER{"ROLE_KILLER"};
inline constexpr Notification<> ROLE_HP_UPDATE{"ROLE_HP_UPDATE"};
inline constexpr Notification<> ROLE_CONTROL_RIDE_HORSE{"ROLE_CONTROL_RIDE_HORSE"};
// The text is in mixed case, unlike the name of the constant.
inline constexpr Notification<> ROLE_CONTROL_JUMP{"Role_Control_jump"};
// The bool is the payload of this one alone; the form ending in 0 carries nothing.
inline constexpr Notification<bool> ROLE_CONTROL_SWITCH_AUTO_BATTLE{"ROLE_CONTROL_SWITCH_AUTO_BATTLE"};
inline constexpr Notification<> ROLE_CONTROL_SWITCH_AUTO_BATTLE0{"ROLE_CONTROL_SWITCH_AUTO_BATTLE0"};
inline constexpr Notification<> ROLE_CONTROL_START_AUTO_ATTACK{"ROLE_CONTROL_START_AUTO_ATTACK"};
// Of the auto attack notifications here, only this one has a payload.
inline constexpr Notification<std::string> ROLE_CONTROL_STOP_AUTO_ATTACK{"ROLE_CONTROL_STOP_AUTO_ATTACK"};
inline constexpr Notification<> ROLE_CONTROL_PAUSE_AUTO_ATTACK{"ROLE_CONTROL_PAUSE_AUTO_ATTACK"};
inline constexpr Notification<> ROLE_CONTROL_RESUME_AUTO_ATTACK{"ROLE_CONTROL_RESUME_AUTO_ATTACK"};
inline constexpr Notification<> ROLE_CONTROL_AUTO_ATTACK_SEND_BACK{"ROLE_CONTROL_AUTO_ATTACK_SEND_BACK"};
inline constexpr Notification<> ROLE_CONTROL_MOVE_START{"ROLE_CONTROL_MOVE_START"};
inline constexpr Notification<> ROLE_CONTROL_MOVE_END{"ROLE_CONTROL_MOVE_END"};
// The start and the end of a move carry nothing; the vector comes with this one.
inline constexpr Notification<Vector2> ROLE_CONTROL_MOVE_IN{"ROLE_CONTROL_MOVE_IN"};
inline constexpr Notification<> ROLE_CHANGE_BATTLE_MODE_SEND{"ROLE_CHANGE_BATTLE_MODE_SEND"};
inline constexpr Notification<> ROLE_CHANGE_BATTLE_MODE_SEND_BACK{"ROLE_CHANGE_BATTLE_MODE_SEND_BACK"};
inline constexpr Notification<> POINTER_ON_NONE_UI{"POINTER_ON_NONE_UI"};
inline constexpr Notification<int> ROLE_CHANGE_SCENE{"ROLE_CHANGE_SCENE"};
inline constexpr Notification<> OnUseJumpfly4{"OnUseJumpfly4"};
inline constexpr Notification<> SHOW_BOT_VIEW{"SHOW_BOT_VIEW"};
inline constexpr Notification<> ENTER_BOTTING{"ENTER_BOTTING"};
inline constexpr Notification<> LEAVE_BOTTING{"LEAVE_BOTTING"};

}  // namespace G::NotificationConstant
