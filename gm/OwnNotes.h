/*
 * Declares notifications as constants that pair a name with the type of the value sent along. An
 * empty argument list means that nothing is sent along. Since the type is part of the constant,
 * changing it affects the code that sends or hears the notification. Being inline, the constants
 * can be included in many source files without clashing at link time.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<int> SELECT_GM_ITEM{"SELECT_GM_ITEM"};
inline constexpr Notification<int> ACTIVE_GM_ITEM_TEXT{"ACTIVE_GM_ITEM_TEXT"};
inline constexpr Notification<> UI_SETMONSTERVIEWC_OPEN{"UI_SETMONSTERVIEWC_OPEN"};
inline constexpr Notification<> UI_SENDREQUEST_OPEN{"UI_SENDREQUEST_OPEN"};
// The text lacks the SET of the constant's name, so a binding made by text has to use
// "UI_SENDREQUEST_DATA". SendRequestViewProxy sends it after rebuilding its list; the entries
// themselves are not sent along.
inline constexpr Notification<> UI_SENDREQUEST_SETDATA{"UI_SENDREQUEST_DATA"};
inline constexpr Notification<std::string> UI_SENDREQUEST_SETINPUTREQUEST{"UI_SENDREQUEST_SETINPUTREQUEST"};
inline constexpr Notification<> UI_SENDREQUEST_REQUESTRINPUTITEM{"UI_SENDREQUEST_REQUESTRINPUTITEM"};
inline constexpr Notification<> SETTINGUI_CLOSE{"SETTINGUI_CLOSE"};
// This one and the next three carry a reference to a scene node, so their senders must have one at
// hand.
inline constexpr Notification<Ref<SceneNode>> SETTINGUI_SYSTEMOPEN{"SETTINGUI_SYSTEMOPEN"};
inline constexpr Notification<Ref<SceneNode>> SETTINGUI_PERSONAGEOPEN{"SETTINGUI_PERSONAGEOPEN"};
inline constexpr Notification<Ref<SceneNode>> SHOW_RELATIONGM_VIEW{"SHOW_RELATIONGM_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SETTINGUI_COUPONOPEN{"SETTINGUI_COUPONOPEN"};
inline constexpr Notification<int> UPDATA_GIFTBAG_NUM{"UPDATA_GIFTBAG_NUM"};

// Nobody hears these yet.
inline constexpr Notification<bool> MAINUI_SHOW_SKILL_GENRE{"MAINUI_SHOW_SKILL_GENRE"};

// Nobody sends or hears these yet.
inline constexpr Notification<> PERFORMANCE_CONTROLLER_SHOW{"PERFORMANCE_CONTROLLER_SHOW"};
// Unlike SELECT_GM_ITEM, this and the three after it carry no int; telling listeners which row was
// picked would need another type here.
inline constexpr Notification<> SELECT_GM_TASK{"SELECT_GM_TASK"};
inline constexpr Notification<> SELECT_GM_MONSTER{"SELECT_GM_MONSTER"};
inline constexpr Notification<> SELECT_GM_SCENE{"SELECT_GM_SCENE"};
inline constexpr Notification<> SELECT_GM_DUNGEON{"SELECT_GM_DUNGEON"};
// The same holds for these four beside ACTIVE_GM_ITEM_TEXT.
inline constexpr Notification<> ACTIVE_GM_TASK_TEXT{"ACTIVE_GM_TASK_TEXT"};
inline constexpr Notification<> ACTIVE_GM_MONSTER_TEXT{"ACTIVE_GM_MONSTER_TEXT"};
inline constexpr Notification<> ACTIVE_GM_SCENE_TEXT{"ACTIVE_GM_SCENE_TEXT"};
inline constexpr Notification<> ACTIVE_GM_DUNGEON_TEXT{"ACTIVE_GM_DUNGEON_TEXT"};
inline constexpr Notification<> SETTINGUI_HANGUPOPEN{"SETTINGUI_HANGUPOPEN"};
inline constexpr Notification<> REQUEST_KEY_ROLEREMOTING_SYSTEMOPTIONS{"REQUEST_KEY_ROLEREMOTING_SYSTEMOPTIONS"};
inline constexpr Notification<> SETTINGUI_QUALITY{"SETTINGUI_QUALITY"};
inline constexpr Notification<> SETTINGUI_VIEW{"SETTINGUI_VIEW"};
inline constexpr Notification<> SETTINGUI_PEOPLENUM{"SETTINGUI_PEOPLENUM"};
inline constexpr Notification<> SETTINGUI_BGM{"SETTINGUI_BGM"};
inline constexpr Notification<> SETTINGUI_SOUNDEFFECT{"SETTINGUI_SOUNDEFFECT"};
inline constexpr Notification<> SETTINGUI_VOLUME{"SETTINGUI_VOLUME"};
inline constexpr Notification<> SETTINGUI_SYSTEM{"SETTINGUI_SYSTEM"};
inline constexpr Notification<> OPEN_CHOOSE_PAINTINGQUALITY{"OPEN_CHOOSE_PAINTINGQUALITY"};

}  // namespace G::NotificationConstant
