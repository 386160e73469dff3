#pragma once

namespace G::NotificationConstant {

inline constexpr char MAIL_VIEW_OPEN[] = "MAIL_VIEW_OPEN";

}  // namespace G::NotificationConstant
