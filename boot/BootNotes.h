#pragma once

namespace G::NotificationConstant {

inline constexpr char SHOW_LOADING_GAME_DATA[] = "SHOW_LOADING_GAME_DATA";
inline constexpr char SHOW_LOADING_SCENE_VIEW[] = "SHOW_LOADING_SCENE_VIEW";
inline constexpr char CLOSE_LOADING_SCENE_VIEW[] = "CLOSE_LOADING_SCENE_VIEW";
inline constexpr char SHOW_LOADING_ONE_FILE[] = "SHOW_LOADING_ONE_FILE";
inline constexpr char SHOW_LOADING_ONE_FILE_NAME[] = "SHOW_LOADING_ONE_FILE_NAME";
inline constexpr char SHOW_LOADING_ONE_FILE_PROCESS[] = "SHOW_LOADING_ONE_FILE_PROCESS";

}  // namespace G::NotificationConstant
