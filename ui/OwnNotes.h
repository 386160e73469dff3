#pragma once

namespace G::NotificationConstant {

inline constexpr char CLOSE_ALL_OTHER_VIEW[] = "CLOSE_ALL_OTHER_VIEW";
inline constexpr char OnClick_Task_Navigation[] = "OnClick_Task_Navigation";
inline constexpr char UI_HELPINFOVIEW_OPEN[] = "UI_HELPINFOVIEW_OPEN";
inline constexpr char UI_TIPSPOOLVIEW_ADDTOACTIVE[] = "UI_TIPSPOOLVIEW_ADDTOACTIVE";
inline constexpr char UI_TIPSPOOLVIEW_DELAYADDTOACTIVE[] = "UI_TIPSPOOLVIEW_DELAYADDTOACTIVE";
inline constexpr char CLOSE_NAVIGATION[] = "CLOSE_NAVIGATION";
inline constexpr char ELFVIEW_OPENPIC[] = "ELFVIEW_OPENPIC";
inline constexpr char HIDE_NEED_TIPS_VIEW[] = "HIDE_NEED_TIPS_VIEW";
inline constexpr char HIDE_RESOURCE_POINT_NAVI_VIEW_CLEAN[] = "HIDE_RESOURCE_POINT_NAVI_VIEW_CLEAN";
inline constexpr char SHOW_MSG_BOX_TOGGLE_VIEW[] = "SHOW_MSG_BOX_TOGGLE_VIEW";

}  // namespace G::NotificationConstant
