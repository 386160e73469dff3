/*
 * Declares the notifications by which the bag and the pages around it are opened, closed and
 * updated. Each is a typed constant, and its template argument is the data sent along, so sender
 * and listener agree on the type at compile time. Being inline, each is one object for all the
 * files that include this header.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declared without its values, which is enough to pass it on, as the underlying type is int.
enum class HandbookGrowth;
struct ItemVO;
struct NewItemPo;

// The page, and the `HandbookType` that it is to show.
struct HandbookPage {
  Ref<SceneNode> page;
  int type;
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<> BAGPACK_OPEN{"BAGPACK_OPEN"};
inline constexpr Notification<> BAGPACK_OPEN_AND_RESOLVE{"BAGPACK_OPEN_AND_RESOLVE"};
inline constexpr Notification<Ptr<ItemVO>> PARCEL_TAB_OPEN{"PARCEL_TAB_OPEN"};
inline constexpr Notification<> BAGPACK_CLOSE{"BAGPACK_CLOSE"};
inline constexpr Notification<int> EQUIPMENT_LIST_OPEN_TYPE{"EQUIPMENT_LIST_OPEN_TYPE"};
inline constexpr Notification<> TEMP_OPEN{"TEMP_OPEN"};
inline constexpr Notification<> HIDE_QUICK_USE_VIEW{"HIDE_QUICK_USE_VIEW"};
inline constexpr Notification<> CLOSE_BAGPOPUP{"CLOSE_BAGPOPUP"};
inline constexpr Notification<Ref<SceneNode>> SHOW_FOOD_VIEW{"SHOW_FOOD_VIEW"};
inline constexpr Notification<Row<NewItemPo>> FOOD_CHANGE{"FOOD_CHANGE"};
// The number may be absent, so a listener has to check before reading it.
inline constexpr Notification<std::optional<int>> SHOW_FOOD_VIEW_BY_USE{"SHOW_FOOD_VIEW_BY_USE"};
inline constexpr Notification<HandbookPage> SHOW_HANDBOOK_VIEW{"SHOW_HANDBOOK_VIEW"};
inline constexpr Notification<HandbookGrowth> UPDATE_HANDBOOK_VIEW{"UPDATE_HANDBOOK_VIEW"};
inline constexpr Notification<> UPDATE_HANDBOOK_REDPOINT{"UPDATE_HANDBOOK_REDPOINT"};
inline constexpr Notification<> SHOW_COMPOSE_VIEW_PARCEL{"SHOW_COMPOSE_VIEW_PARCEL"};

// Nobody hears these yet.
inline constexpr Notification<> USE_TORVIN_ITEM{"USE_TORVIN_ITEM"};

// Nobody sends these yet.
inline constexpr Notification<> CLEARSTATCK{"CLEARSTATCK"};

}  // namespace G::NotificationConstant
