#pragma once

namespace G::NotificationConstant {

inline constexpr char SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW[] = "SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW";
inline constexpr char SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW[] = "SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW";
inline constexpr char GET_LEVEL_REWARD[] = "GET_LEVEL_REWARD";
inline constexpr char UI_SHOW_NEWTASKMINIBOX[] = "UI_SHOW_NEWTASKMINIBOX";
inline constexpr char INTERRUPT_TASK_AUTO_EXECUTION[] = "INTERRUPT_TASK_AUTO_EXECUTION";
inline constexpr char SET_CAMPFIGHTINFOPANEL_VIS[] = "SET_CAMPFIGHTINFOPANEL_VIS";
inline constexpr char MAIN_UI_ANIM_ACTION[] = "MAIN_UI_ANIM_ACTION";
inline constexpr char MAIN_UI_READY[] = "MAIN_UI_READY";
inline constexpr char MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK[] = "MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK";
inline constexpr char DEFEND_FB_NEW_INFO[] = "DEFEND_FB_NEW_INFO";
inline constexpr char SYSTEM_OPEN_TRIGGER[] = "SYSTEM_OPEN_TRIGGER";
inline constexpr char MAINUI_UPDATE_SKILL_CD[] = "MAINUI_UPDATE_SKILL_CD";
inline constexpr char SHOW_BOSS_INFO_BAR[] = "SHOW_BOSS_INFO_BAR";
inline constexpr char HIDE_BOSS_INFO_BAR[] = "HIDE_BOSS_INFO_BAR";
inline constexpr char SWITCH_BOSS_INFO_BAR[] = "SWITCH_BOSS_INFO_BAR";
inline constexpr char UPDATE_BOSS_INFO_BAR[] = "UPDATE_BOSS_INFO_BAR";
inline constexpr char SET_BOSS_SKILL_STATE[] = "SET_BOSS_SKILL_STATE";
inline constexpr char UPDATE_BOSS_WORLDBOSS_MAXDAMAGE[] = "UPDATE_BOSS_WORLDBOSS_MAXDAMAGE";
inline constexpr char SHOW_OR_HIDE_CHAT_UI[] = "SHOW_OR_HIDE_CHAT_UI";
inline constexpr char OPEN_SKILL_IN_NEWBIE[] = "OPEN_SKILL_IN_NEWBIE";
inline constexpr char MAIN_UI_ANIM[] = "MAIN_UI_ANIM";
inline constexpr char REFRESH_MAIN_VIEW_STONEROOM_STATU[] = "REFRESH_MAIN_VIEW_STONEROOM_STATU";
inline constexpr char MAIN_UI_CHAT_SHOW[] = "MAIN_UI_CHAT_SHOW";
inline constexpr char MAIN_UI_CHAT_HIDDEN[] = "MAIN_UI_CHAT_HIDDEN";
inline constexpr char ROLE_CAN_SHOW_REVIVE_VIEW[] = "ROLE_CAN_SHOW_REVIVE_VIEW";
inline constexpr char ROLE_REVIVE[] = "ROLE_REVIVE";
inline constexpr char USE_HP_BOTTLE[] = "USE_HP_BOTTLE";
inline constexpr char BUFF_LIST_VIEW_CLOSE[] = "BUFF_LIST_VIEW_CLOSE";
inline constexpr char BUFF_LIST_UPDATE[] = "BUFF_LIST_UPDATE";
inline constexpr char ELFVIEW_OPEN[] = "ELFVIEW_OPEN";
inline constexpr char ELFVIEW_CLOSE[] = "ELFVIEW_CLOSE";
inline constexpr char REFLUSHGMDATA[] = "REFLUSHGMDATA";
inline constexpr char OnSpriteJumpIntoLifeSkillUI[] = "OnSpriteJumpIntoLifeSkillUI";
inline constexpr char MAPVIEW_CLOSE[] = "MAPVIEW_CLOSE";
inline constexpr char PARKOUR_OPEN_OR_CLOSE[] = "PARKOUR_OPEN_OR_CLOSE";
inline constexpr char GANG_WARS_BATTLE_INFO_CLOSE_UI[] = "GANG_WARS_BATTLE_INFO_CLOSE_UI";
inline constexpr char GANG_WARS_CLOSE_UI[] = "GANG_WARS_CLOSE_UI";
inline constexpr char GANG_WARS_FINAL_CLOSE_RESULT_UI[] = "GANG_WARS_FINAL_CLOSE_RESULT_UI";
inline constexpr char GANG_WARS_FINAL_OPEN_MINI_MAP_UI[] = "GANG_WARS_FINAL_OPEN_MINI_MAP_UI";
inline constexpr char GANG_WARS_FINAL_CLOSE_MINI_MAP_UI[] = "GANG_WARS_FINAL_CLOSE_MINI_MAP_UI";
inline constexpr char SYSTEM_BRAODCAST_UI_SHOW[] = "SYSTEM_BRAODCAST_UI_SHOW";
inline constexpr char WITNESSABATTLEENTRANCE[] = "WITNESSABATTLEENTRANCE";
inline constexpr char OPEN_GANG_ACTIVITY[] = "OPEN_GANG_ACTIVITY";
inline constexpr char SWITCH_CAMREA_VIEW[] = "SWITCH_CAMREA_VIEW";
inline constexpr char SHOW_COMMON_TIPS_VIEW[] = "SHOW_COMMON_TIPS_VIEW";
inline constexpr char HELD_COMMON_TIPS_VIEW[] = "HELD_COMMON_TIPS_VIEW";
inline constexpr char UPDATE_MAIN_ACTIVITY_TIPS_VIEW[] = "UPDATE_MAIN_ACTIVITY_TIPS_VIEW";
inline constexpr char SHOW_COMMON_COUNT_TIME[] = "SHOW_COMMON_COUNT_TIME";
inline constexpr char ELF_ClOSE_SECOND_VIEW[] = "ELF_ClOSE_SECOND_VIEW";

}  // namespace G::NotificationConstant
