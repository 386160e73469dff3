#pragma once

namespace G::NotificationConstant {

inline constexpr char UI_GMVIEW_OPEN[] = "UI_GMVIEW_OPEN";
inline constexpr char SETTINGUI_OPEN[] = "SETTINGUI_OPEN";
inline constexpr char OPEN_CHANGENAMEVIEW[] = "OPEN_CHANGENAMEVIEW";

}  // namespace G::NotificationConstant
