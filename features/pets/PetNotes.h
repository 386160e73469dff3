/*
 * Declares typed notification constants for the pet pages, where the template argument fixes the
 * payload that travels with each name.
 */
#pragma once

#include "framework/Notification.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G::NotificationConstant {

inline constexpr Notification<std::optional<GlobalPanelEnum::PetPanelIndex>> PET_TAB_SHOW{"PET_TAB_SHOW"};
inline constexpr Notification<int> REFRESH_TEAM_POS{"REFRESH_TEAM_POS"};
inline constexpr Notification<> SHOW_SOUL_VIEW{"SHOW_SOUL_VIEW"};

}  // namespace G::NotificationConstant
