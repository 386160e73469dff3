#pragma once

namespace G::NotificationConstant {

inline constexpr char MAINUI_SHOW_SKILL_GENRE[] = "MAINUI_SHOW_SKILL_GENRE";
inline constexpr char PERFORMANCE_CONTROLLER_SHOW[] = "PERFORMANCE_CONTROLLER_SHOW";
inline constexpr char SELECT_GM_ITEM[] = "SELECT_GM_ITEM";
inline constexpr char SELECT_GM_TASK[] = "SELECT_GM_TASK";
inline constexpr char SELECT_GM_MONSTER[] = "SELECT_GM_MONSTER";
inline constexpr char SELECT_GM_SCENE[] = "SELECT_GM_SCENE";
inline constexpr char SELECT_GM_DUNGEON[] = "SELECT_GM_DUNGEON";
inline constexpr char ACTIVE_GM_ITEM_TEXT[] = "ACTIVE_GM_ITEM_TEXT";
inline constexpr char ACTIVE_GM_TASK_TEXT[] = "ACTIVE_GM_TASK_TEXT";
inline constexpr char ACTIVE_GM_MONSTER_TEXT[] = "ACTIVE_GM_MONSTER_TEXT";
inline constexpr char ACTIVE_GM_SCENE_TEXT[] = "ACTIVE_GM_SCENE_TEXT";
inline constexpr char ACTIVE_GM_DUNGEON_TEXT[] = "ACTIVE_GM_DUNGEON_TEXT";
inline constexpr char UI_SETMONSTERVIEWC_OPEN[] = "UI_SETMONSTERVIEWC_OPEN";
inline constexpr char UI_SENDREQUEST_OPEN[] = "UI_SENDREQUEST_OPEN";
inline constexpr char UI_SENDREQUEST_SETDATA[] = "UI_SENDREQUEST_DATA";
inline constexpr char UI_SENDREQUEST_SETINPUTREQUEST[] = "UI_SENDREQUEST_SETINPUTREQUEST";
inline constexpr char UI_SENDREQUEST_REQUESTRINPUTITEM[] = "UI_SENDREQUEST_REQUESTRINPUTITEM";
inline constexpr char SETTINGUI_CLOSE[] = "SETTINGUI_CLOSE";
inline constexpr char SETTINGUI_SYSTEMOPEN[] = "SETTINGUI_SYSTEMOPEN";
inline constexpr char SETTINGUI_PERSONAGEOPEN[] = "SETTINGUI_PERSONAGEOPEN";
inline constexpr char SHOW_RELATIONGM_VIEW[] = "SHOW_RELATIONGM_VIEW";
inline constexpr char SETTINGUI_COUPONOPEN[] = "SETTINGUI_COUPONOPEN";
inline constexpr char UPDATA_GIFTBAG_NUM[] = "UPDATA_GIFTBAG_NUM";
inline constexpr char SETTINGUI_HANGUPOPEN[] = "SETTINGUI_HANGUPOPEN";
inline constexpr char REQUEST_KEY_ROLEREMOTING_SYSTEMOPTIONS[] = "REQUEST_KEY_ROLEREMOTING_SYSTEMOPTIONS";
inline constexpr char SETTINGUI_QUALITY[] = "SETTINGUI_QUALITY";
inline constexpr char SETTINGUI_VIEW[] = "SETTINGUI_VIEW";
inline constexpr char SETTINGUI_PEOPLENUM[] = "SETTINGUI_PEOPLENUM";
inline constexpr char SETTINGUI_BGM[] = "SETTINGUI_BGM";
inline constexpr char SETTINGUI_SOUNDEFFECT[] = "SETTINGUI_SOUNDEFFECT";
inline constexpr char SETTINGUI_VOLUME[] = "SETTINGUI_VOLUME";
inline constexpr char SETTINGUI_SYSTEM[] = "SETTINGUI_SYSTEM";
inline constexpr char OPEN_CHOOSE_PAINTINGQUALITY[] = "OPEN_CHOOSE_PAINTINGQUALITY";

}  // namespace G::NotificationConstant
