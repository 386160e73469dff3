/*
 * Declares the notifications about loading progress, each typed by the payload that its senders
 * must pass.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

// The payload is the caption with its percentage, a bar and the bare number, as in "20%|20".
inline constexpr Notification<std::string> SHOW_LOADING_GAME_DATA{"SHOW_LOADING_GAME_DATA"};
inline constexpr Notification<> SHOW_LOADING_SCENE_VIEW{"SHOW_LOADING_SCENE_VIEW"};
inline constexpr Notification<> CLOSE_LOADING_SCENE_VIEW{"CLOSE_LOADING_SCENE_VIEW"};
inline constexpr Notification<bool> SHOW_LOADING_ONE_FILE{"SHOW_LOADING_ONE_FILE"};
inline constexpr Notification<std::string> SHOW_LOADING_ONE_FILE_NAME{"SHOW_LOADING_ONE_FILE_NAME"};
inline constexpr Notification<float> SHOW_LOADING_ONE_FILE_PROCESS{"SHOW_LOADING_ONE_FILE_PROCESS"};

}  // namespace G::NotificationConstant
