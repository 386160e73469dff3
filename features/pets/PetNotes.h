#pragma once

namespace G::NotificationConstant {

inline constexpr char PET_TAB_SHOW[] = "PET_TAB_SHOW";
inline constexpr char REFRESH_TEAM_POS[] = "REFRESH_TEAM_POS";
inline constexpr char SHOW_SOUL_VIEW[] = "SHOW_SOUL_VIEW";

}  // namespace G::NotificationConstant
