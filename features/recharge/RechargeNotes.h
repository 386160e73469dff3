#pragma once

namespace G::NotificationConstant {

inline constexpr char SHOW_EVERYDAY_FIRSTRECHARGE_VIEW[] = "SHOW_EVERYDAY_FIRSTRECHARGE_VIEW";
inline constexpr char RECHARGE_OPEN[] = "RECHARGE_OPEN";
inline constexpr char FIRSTRECHARGEVIEWOPEN[] = "FIRSTRECHARGEVIEWOPEN";
inline constexpr char FIRSTRECHARGEVIEWUPDATE[] = "FIRSTRECHARGEVIEWUPDATE";
inline constexpr char FIRST_RECHARGE_CLOSE_TIPS[] = "FIRST_RECHARGE_CLOSE_TIPS";
inline constexpr char SHOW_VIP_VIEW[] = "SHOW_VIP_VIEW";
inline constexpr char HIDE_VIP_VIEW[] = " HIDE_VIP_VIEW";
inline constexpr char SHOW_DAOZHU_VIEW[] = "SHOW_DAOZHU_VIEW";
inline constexpr char REFRESH_EVERY_DAY_VIEW[] = "REFRESH_EVERY_DAY_VIEW";
inline constexpr char SHOW_WEEKGIFT_VIEW[] = "SHOW_WEEKGIFT_VIEW";
inline constexpr char SHOW_FREEBUY_VIEW[] = "SHOW_FREEBUY_VIEW";
inline constexpr char UPDATE_FREEBUY_INFO[] = "UPDATE_FREEBUY_INFO";
inline constexpr char SHOW_NEW_EVERYDAY_RECHARGE[] = "SHOW_NEW_EVERYDAY_RECHARGE";
inline constexpr char SHOW_LIMITGIFT_VIEW[] = "SHOW_LIMITGIFT_VIEW";
inline constexpr char UPDATE_LIMITGIFT_ENTER[] = "UPDATE_LIMITGIFT_ENTER";
inline constexpr char SHOW_NEWSERVER_RECHARGE_VIEW[] = "SHOW_NEWSERVER_RECHARGE_VIEW";
inline constexpr char SHOW_RECHARGE_TODAY_VIEW[] = "SHOW_RECHARGE_TODAY_VIEW";
inline constexpr char HIDE_RECHARGE_TODAY_VIEW[] = "HIDE_RECHARGE_TODAY_VIEW";
inline constexpr char SHOW_OPTIONAL_GIFT_VIEW[] = "SHOW_OPTIONAL_GIFT_VIEW";
inline constexpr char UPDATE_OPTIONAL_GIFT_VIEW[] = "UPDATE_OPTIONAL_GIFT_VIEW";
inline constexpr char HIDE_OPTIONAL_GIFT_VIEW[] = "HIDE_OPTIONAL_GIFT_VIEW";

}  // namespace G::NotificationConstant
