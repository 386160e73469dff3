#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<float> SHOW_LOADING_GAME_SMALL_TIP{"SHOW_LOADING_GAME_SMALL_TIP"};

// Nobody hears these yet.
inline constexpr Notification<> SHOW_JINGMAI_PANEL_EFFECT{"SHOW_JINGMAI_PANEL_EFFECT"};
inline constexpr Notification<> HIDE_JINGMAI_PANEL_EFFECT{"HIDE_JINGMAI_PANEL_EFFECT"};

// Nobody sends these yet.
inline constexpr Notification<> OPEN_MV_SHOW{"OPEN_MV_SHOW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> GAME_DATA_INIT_FINISHED{"GAME_DATA_INIT_FINISHED"};
inline constexpr Notification<> CLIENT_GET_STATIC_DATA_COMPLETE{"CLIENT_GET_STATIC_DATA_COMPLETE"};

}  // namespace G::NotificationConstant
