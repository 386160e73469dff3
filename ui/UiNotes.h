#pragma once

namespace G::NotificationConstant {

inline constexpr char UI_OPEN_FROM_UI_MANAGER[] = "UI_OPEN_FROM_UI_MANAGER";
inline constexpr char SMALL_KEYBOARD_VIEW_SHOW[] = "SMALL_KEYBOARD_VIEW_SHOW";
inline constexpr char SMALL_KEYBOARD_VIEW_SEND[] = "SMALL_KEYBOARD_VIEW_SEND";
inline constexpr char EQUIPMENT_TIPS_COMPARE[] = "EQUIPMENT_TIPS_COMPARE";
inline constexpr char SHOW_DARKVIEW[] = "SHOW_DARKVIEW";
inline constexpr char CLOSE_DARKVIEW[] = "CLOSE_DARKVIEW";
inline constexpr char SHOW_NEED_TIPS_VIEW[] = "SHOW_NEED_TIPS_VIEW";
inline constexpr char SHOW_MASK_VIEW[] = "SHOW_MASK_VIEW";
inline constexpr char HIDE_MASK_VIEW[] = "HIDE_MASK_VIEW";
inline constexpr char HIDE_RESOURCE_POINT_NAVI_VIEW[] = "HIDE_RESOURCE_POINT_NAVI_VIEW";

}  // namespace G::NotificationConstant
