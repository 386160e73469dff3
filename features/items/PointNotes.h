#pragma once

namespace G::NotificationConstant {

inline constexpr char RESOURCEPOINT_ALL_UPDATA[] = "RESOURCEPOINT_ALL_UPDATA";

}  // namespace G::NotificationConstant
