/*
 * Declares notifications about companions, each with its payload type as the template argument.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
struct NewItemPo;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> OPENXIEKE_ZJPANEL{"OPENXIEKE_ZJPANEL"};
inline constexpr Notification<Row<NewItemPo>> OPEN_TORVINGAINPANEL{"OPEN_TORVINGAINPANEL"};
inline constexpr Notification<> CLOSE_RECPANEL{"CLOSE_RECPANEL"};
// Sent after a limited event is stored, and again once its award has been picked up.
inline constexpr Notification<> UPDATE_LIMIT_RECINFO{"UPDATE_LIMIT_RECINFO"};
// Sent once the free recruits' count and times are stored.
inline constexpr Notification<> UPDATE_RECINFO{"UPDATE_RECINFO"};
inline constexpr Notification<> UPDATE_TORVIN_REDPOINT{"UPDATE_TORVIN_REDPOINT"};
inline constexpr Notification<> QTD_MASK_CANCEL{"QTD_MASK_CANCEL"};
inline constexpr Notification<int> OPEN_TORVIN_SOMEONE_TAB{"OPEN_TORVIN_SOMEONE_TAB"};

}  // namespace G::NotificationConstant
