#pragma once

namespace G::NotificationConstant {

inline constexpr char OPEN_TAKE_PHOTOPANEL[] = "OPEN_TAKE_PHOTOPANEL";
inline constexpr char CLOSE_TAKE_PHTOTPANEL[] = "CLOSE_TAKE_PHTOTPANEL";
inline constexpr char SET_DECORATE_TAB_PAGE[] = "SET_DECORATE_TAB_PAGE";
inline constexpr char SHOW_DECORATE_VIEW[] = "SHOW_DECORATE_VIEW";
inline constexpr char UPDATE_DECORATE_PHOTO_VIEW[] = "UPDATE_DECORATE_PHOTO_VIEW";
inline constexpr char APPERANCE_TAB_SHOW[] = "APPERANCE_TAB_SHOW";
inline constexpr char APPERANCE_TAB_HIDE[] = "APPERANCE_TAB_HIDE";
inline constexpr char UPDATE_APPERANCE_REDPOINT[] = "UPDATE_APPERANCE_REDPOINT";

}  // namespace G::NotificationConstant
