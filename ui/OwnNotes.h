/*
 * Names notifications as typed constants: the template argument is the type of what is sent along,
 * and empty brackets mean that nothing is.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

inline constexpr Notification<> SHOW_MSG_BOX_TOGGLE_VIEW{"SHOW_MSG_BOX_TOGGLE_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<int> OnClick_Task_Navigation{"OnClick_Task_Navigation"};
// The body is a whole list of strings, while `OnClick_Task_Navigation` takes a single int.
inline constexpr Notification<List<std::string>> ELFVIEW_OPENPIC{"ELFVIEW_OPENPIC"};
inline constexpr Notification<> HIDE_RESOURCE_POINT_NAVI_VIEW_CLEAN{"HIDE_RESOURCE_POINT_NAVI_VIEW_CLEAN"};

// Nobody sends these yet.
inline constexpr Notification<> HIDE_NEED_TIPS_VIEW{"HIDE_NEED_TIPS_VIEW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> CLOSE_ALL_OTHER_VIEW{"CLOSE_ALL_OTHER_VIEW"};
// The text repeats the constant's name, so a rename has to change both.
inline constexpr Notification<> UI_HELPINFOVIEW_OPEN{"UI_HELPINFOVIEW_OPEN"};
inline constexpr Notification<> UI_TIPSPOOLVIEW_ADDTOACTIVE{"UI_TIPSPOOLVIEW_ADDTOACTIVE"};
inline constexpr Notification<> UI_TIPSPOOLVIEW_DELAYADDTOACTIVE{"UI_TIPSPOOLVIEW_DELAYADDTOACTIVE"};
inline constexpr Notification<> CLOSE_NAVIGATION{"CLOSE_NAVIGATION"};

}  // namespace G::NotificationConstant
