/*
 * Declares the notifications of the activity features as typed constants, so that sender and
 * receiver share one name and one payload type. The template argument is what travels with the
 * notification, and empty brackets mean that nothing does. Each constant holds its own name as
 * text, odd spellings included.
 */
#pragma once

#include "framework/Notification.h"

namespace G::NotificationConstant {

// `inline` makes this one object for the whole program, however many sources include the header.
inline constexpr Notification<> UI_YULACTIVITY_PANEL_BOSSVIEW_REDPOINT{"UI_YULACTIVITY_PANEL_BOSSVIEW_REDPOINT"};
// OpenActivityHall sends the index of a panel here, or nullopt when it asks for none in
// particular. A receiver has to handle both.
inline constexpr Notification<std::optional<int>> UI_ACTIVITYHALLVIEW_OPEN{"UI_ACTIVITYHALLVIEW_OPEN"};
inline constexpr Notification<int> UI_ACTIVITYHALLVIEW_OPEN_BY_ID_N{"UI_ACTIVITYHALLVIEW_OPEN_BY_ID_N"};
inline constexpr Notification<> UI_ACTIVITYHALLVIEW_CLOSE{"UI_ACTIVITYHALLVIEW_CLOSE"};
inline constexpr Notification<> UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM{
    "UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM"};
inline constexpr Notification<int> UPDATE_ACTIVITY_STATE{"UPDATE_ACTIVITY_STATE"};
inline constexpr Notification<> ACTIVITY_NUMER_UPDATE{"ACTIVITY_NUMER_UPDATE"};
inline constexpr Notification<> UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CLOSE{
    "UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CLOSE"};
inline constexpr Notification<> LIVE_POINT_BOX_UPDATE{"LIVE_POINT_BOX_UPDATE"};
inline constexpr Notification<int> IMPERAIL_EXAMINATION_OPEN{"IMPERAIL_EXAMINATION_OPEN"};
inline constexpr Notification<int> ACTIVITY_NOTIFY_ADD{"ACTIVITY_NOTIFY_ADD"};
inline constexpr Notification<int> ACTIVITY_NOTIFY_DEL{"ACTIVITY_NOTIFY_DEL"};
inline constexpr Notification<int> UPDATE_ACTIVITY_NORMAL_OPEN{"UPDATE_ACTIVITY_NORMAL_OPEN"};
inline constexpr Notification<int> SHOW_ACTIVITY_OPEN{"SHOW_ACTIVITY_OPEN"};
inline constexpr Notification<int> HIDE_ACTIVITY_OPEN{"HIDE_ACTIVITY_OPEN"};
inline constexpr Notification<> HIDE_DEFEND_FB_NEW_INFO{"HIDE_DEFEND_FB_NEW_INFO"};

// Nobody hears these yet.
inline constexpr Notification<> SHOW_STOVE{"SHOW_STOVE"};

// Nobody sends these yet.
inline constexpr Notification<> CAMP_RED_POINT_INFO_UPDATE{"CAMP_RED_POINT_INFO_UPDATE"};

}  // namespace G::NotificationConstant
