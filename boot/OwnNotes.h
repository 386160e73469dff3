#pragma once

namespace G::NotificationConstant {

inline constexpr char GAME_DATA_INIT_FINISHED[] = "GAME_DATA_INIT_FINISHED";
inline constexpr char CLIENT_GET_STATIC_DATA_COMPLETE[] = "CLIENT_GET_STATIC_DATA_COMPLETE";
inline constexpr char OPEN_MV_SHOW[] = "OPEN_MV_SHOW";
inline constexpr char SHOW_LOADING_GAME_SMALL_TIP[] = "SHOW_LOADING_GAME_SMALL_TIP";
inline constexpr char SHOW_JINGMAI_PANEL_EFFECT[] = "SHOW_JINGMAI_PANEL_EFFECT";
inline constexpr char HIDE_JINGMAI_PANEL_EFFECT[] = "HIDE_JINGMAI_PANEL_EFFECT";

}  // namespace G::NotificationConstant
