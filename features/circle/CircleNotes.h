#pragma once

namespace G::NotificationConstant {

inline constexpr char SHOW_PERINFO_VIEW[] = "SHOW_PERINFO_VIEW";
inline constexpr char RED_ENVELOPE_UI_OPEN[] = "RED_ENVELOPE_UI_OPEN";
inline constexpr char RED_ENVELOPE_SEND_UI_OPEN[] = "RED_ENVELOPE_SEND_UI_OPEN";
inline constexpr char RED_ENVELOPE_UPDATE_ALL[] = "RED_ENVELOPE_UPDATE_ALL";
inline constexpr char RED_ENVELOPE_UPDATE_ONE[] = "RED_ENVELOPE_UPDATE_ONE";
inline constexpr char RED_ENVELOPE_UPDATE_TAKE_NUM[] = "RED_ENVELOPE_UPDATE_TAKE_NUM";
inline constexpr char SHOW_MY_CIRCLE[] = "SHOW_MY_CIRCLE";
inline constexpr char SHOW_OTHER_CIRCLE[] = "SHOW_OTHER_CIRCLE";
inline constexpr char SHOW_PICTUREDISPLAY[] = "SHOW_PICTUREDISPLAY";

}  // namespace G::NotificationConstant
