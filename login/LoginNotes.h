#pragma once

namespace G::NotificationConstant {

inline constexpr char MAIN_SCENE_BACK_TO_LOGIN[] = "MAIN_SCENE_BACK_TO_LOGIN";
inline constexpr char USER_CREATE_CLEARSCENE[] = "USER_CREATE_CLEARSCENE";
inline constexpr char GameNotice_OPEN[] = "GameNotice_OPEN";

}  // namespace G::NotificationConstant
