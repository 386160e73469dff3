#pragma once

namespace G::NotificationConstant {

inline constexpr char MAINUI_SHOW_SKILL_GENRE[] = "MAINUI_SHOW_SKILL_GENRE";
inline constexpr char SELECT_GM_ITEM[] = "SELECT_GM_ITEM";
inline constexpr char ACTIVE_GM_ITEM_TEXT[] = "ACTIVE_GM_ITEM_TEXT";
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

}  // namespace G::NotificationConstant
