/*
 * Names the notifications of the photo, decoration and appearance panels, and fixes by template
 * argument the body that each one carries, with empty brackets for none.
 */
#pragma once

#include "framework/Notification.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G::NotificationConstant {

inline constexpr Notification<int> OPEN_TAKE_PHOTOPANEL{"OPEN_TAKE_PHOTOPANEL"};
inline constexpr Notification<> CLOSE_TAKE_PHTOTPANEL{"CLOSE_TAKE_PHTOTPANEL"};
inline constexpr Notification<int> SET_DECORATE_TAB_PAGE{"SET_DECORATE_TAB_PAGE"};
inline constexpr Notification<Ref<SceneNode>> SHOW_DECORATE_VIEW{"SHOW_DECORATE_VIEW"};
inline constexpr Notification<> UPDATE_DECORATE_PHOTO_VIEW{"UPDATE_DECORATE_PHOTO_VIEW"};
// The index is optional, so a receiver must handle a body that names no panel.
inline constexpr Notification<std::optional<GlobalPanelEnum::ApperancePanelIndex>> APPERANCE_TAB_SHOW{
    "APPERANCE_TAB_SHOW"};
inline constexpr Notification<> APPERANCE_TAB_HIDE{"APPERANCE_TAB_HIDE"};
inline constexpr Notification<> UPDATE_APPERANCE_REDPOINT{"UPDATE_APPERANCE_REDPOINT"};

}  // namespace G::NotificationConstant
