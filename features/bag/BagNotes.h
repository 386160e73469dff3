#pragma once

namespace G::NotificationConstant {

inline constexpr char USE_TORVIN_ITEM[] = "USE_TORVIN_ITEM";
inline constexpr char BAGPACK_OPEN[] = "BAGPACK_OPEN";
inline constexpr char BAGPACK_OPEN_AND_RESOLVE[] = "BAGPACK_OPEN_AND_RESOLVE";
inline constexpr char PARCEL_TAB_OPEN[] = "PARCEL_TAB_OPEN";
inline constexpr char BAGPACK_CLOSE[] = "BAGPACK_CLOSE";
inline constexpr char EQUIPMENT_LIST_OPEN_TYPE[] = "EQUIPMENT_LIST_OPEN_TYPE";
inline constexpr char CLEARSTATCK[] = "CLEARSTATCK";
inline constexpr char TEMP_OPEN[] = "TEMP_OPEN";
inline constexpr char HIDE_QUICK_USE_VIEW[] = "HIDE_QUICK_USE_VIEW";
inline constexpr char CLOSE_BAGPOPUP[] = "CLOSE_BAGPOPUP";
inline constexpr char SHOW_FOOD_VIEW[] = "SHOW_FOOD_VIEW";
inline constexpr char FOOD_CHANGE[] = "FOOD_CHANGE";
inline constexpr char SHOW_FOOD_VIEW_BY_USE[] = "SHOW_FOOD_VIEW_BY_USE";
inline constexpr char SHOW_HANDBOOK_VIEW[] = "SHOW_HANDBOOK_VIEW";
inline constexpr char UPDATE_HANDBOOK_VIEW[] = "UPDATE_HANDBOOK_VIEW";
inline constexpr char UPDATE_HANDBOOK_REDPOINT[] = "UPDATE_HANDBOOK_REDPOINT";
inline constexpr char SHOW_COMPOSE_VIEW_PARCEL[] = "SHOW_COMPOSE_VIEW_PARCEL";

}  // namespace G::NotificationConstant
