/*
 * Defines notifications by which recharge windows are opened, refreshed and closed, typed by
 * payload. Those with an int or a Ref<SceneNode> need that argument from the sender;
 * `Notification<>` takes none. RegisterRecharge ties several of them to the buttons of the main
 * screen.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> SHOW_EVERYDAY_FIRSTRECHARGE_VIEW{"SHOW_EVERYDAY_FIRSTRECHARGE_VIEW"};
inline constexpr Notification<Ref<SceneNode>> RECHARGE_OPEN{"RECHARGE_OPEN"};
// Two buttons send this: the one on the activities strip and the one beside the role's portrait,
// which first closes its tips.
inline constexpr Notification<> FIRSTRECHARGEVIEWOPEN{"FIRSTRECHARGEVIEWOPEN"};
inline constexpr Notification<> FIRSTRECHARGEVIEWUPDATE{"FIRSTRECHARGEVIEWUPDATE"};
inline constexpr Notification<> FIRST_RECHARGE_CLOSE_TIPS{"FIRST_RECHARGE_CLOSE_TIPS"};
inline constexpr Notification<> OnUpdateVipInfo{"OnUpdateVipInfo"};
// The VIP button of the activities strip sends this directly, the one at the role's portrait only
// when the arena check lets it.
inline constexpr Notification<> SHOW_VIP_VIEW{"SHOW_VIP_VIEW"};
inline constexpr Notification<> HIDE_VIP_VIEW{" HIDE_VIP_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_DAOZHU_VIEW{"SHOW_DAOZHU_VIEW"};
inline constexpr Notification<> REFRESH_EVERY_DAY_VIEW{"REFRESH_EVERY_DAY_VIEW"};
inline constexpr Notification<> SHOW_WEEKGIFT_VIEW{"SHOW_WEEKGIFT_VIEW"};
// The main screen's button sends 0 here, as it does for SHOW_NEW_EVERYDAY_RECHARGE.
inline constexpr Notification<int> SHOW_FREEBUY_VIEW{"SHOW_FREEBUY_VIEW"};
inline constexpr Notification<> UPDATE_FREEBUY_INFO{"UPDATE_FREEBUY_INFO"};
inline constexpr Notification<int> SHOW_NEW_EVERYDAY_RECHARGE{"SHOW_NEW_EVERYDAY_RECHARGE"};
inline constexpr Notification<Ref<SceneNode>> SHOW_LIMITGIFT_VIEW{"SHOW_LIMITGIFT_VIEW"};
inline constexpr Notification<> UPDATE_LIMITGIFT_ENTER{"UPDATE_LIMITGIFT_ENTER"};
inline constexpr Notification<Ref<SceneNode>> SHOW_NEWSERVER_RECHARGE_VIEW{"SHOW_NEWSERVER_RECHARGE_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_RECHARGE_TODAY_VIEW{"SHOW_RECHARGE_TODAY_VIEW"};
inline constexpr Notification<> HIDE_RECHARGE_TODAY_VIEW{"HIDE_RECHARGE_TODAY_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_OPTIONAL_GIFT_VIEW{"SHOW_OPTIONAL_GIFT_VIEW"};
inline constexpr Notification<> UPDATE_OPTIONAL_GIFT_VIEW{"UPDATE_OPTIONAL_GIFT_VIEW"};
inline constexpr Notification<> HIDE_OPTIONAL_GIFT_VIEW{"HIDE_OPTIONAL_GIFT_VIEW"};

}  // namespace G::NotificationConstant
